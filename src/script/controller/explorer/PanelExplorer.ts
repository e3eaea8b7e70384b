/*
 * Lets the player pick a kind of target and a level on three pages, then hands the choice to
 * search() in ./search. open() first works out the lists, the chosen kind of each page and the
 * levels, and only then lets showPage() draw them. After that a click, a button or the slider
 * changes one stored value and the panel is drawn again from it: page and chosen give refId, and
 * range and level are derived from these. Monsters and fields go by a level, beasts by a step
 * counted from 1, while the slider counts from 0.
 */
import { TimeUtil } from '../../../framework/utils/TimeUtil';
import { FW } from '../../../framework/FW';
import type { List, ViewAt } from '../../../uikit';
import { AppGamePanelUsePool } from '../../base/AppGamePanelUsePool';
import { Game } from '../../Game';
import { ExporerMonsterId } from '../../model/ModelWorldExporer';
import { ModelJungleAttackLevel } from '../../model/ModelJungleAttackLevel';
import { countdown } from '../../utils/countdown';
import { ViewBuildWorldItemShowType } from '../../view/faces/ViewBuildWorldItem';
import { beatableLevel } from './beatable';
import { BEASTS, ExplorerShowType, FIELDS, findBeasts, findKind, firstStep, isSpringBeastThere, lastStep } from './kinds';
import { MONSTERS, stepsOf, yieldOf } from './kinds';
import { nextRefresh } from './refresh';
import { search } from './search';
import type { Wanted } from './search';

export interface Exploration {
  /** A world type, or goods or a property of which the player needs more. Without one it is what he looked for last. */
  readonly refId?: number | undefined;
  readonly data?: ExplorerOptions | undefined;
}

export interface ExplorerOptions {
  /** Of monsters. */
  readonly lv?: number | undefined;
  /** Looks for it at once. */
  readonly autoGo?: boolean;
}

type Item = 'ui://world2/组件_世界_搜索_对象';

const { enemy, f24k, res } = ExplorerShowType;
/**
 * The values in these three tables are names inside the UI component, so they have to match it
 * exactly. Keying them by type lets one showPage() serve all pages.
 */
const PAGES = { [enemy]: '敌人', [res]: '资源田', [f24k]: '洪荒巨兽' } as const;
const LISTS = { [enemy]: '列表_敌人', [res]: '列表_资源田', [f24k]: '列表_洪荒巨兽' } as const;
const TABS = { [enemy]: '按钮_敌人', [res]: '按钮_资源田', [f24k]: '按钮_洪荒巨兽' } as const;

const clamp = (value: number, low: number, high: number): number => Math.max(low, Math.min(high, value));

/** Finds monsters, fields and beasts near the player's city. */
export class PanelExplorer extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelExplorer';

  /**
   * Undefined when open() was given nothing that findKind() knows. refId is then undefined too,
   * and search() returns at once.
   */
  private page: ExplorerShowType | undefined;
  private kinds!: Record<ExplorerShowType, readonly number[]>;
  /** The kind that is chosen on each page. */
  private chosen!: Record<ExplorerShowType, number>;
  private _minEnemyValue = 1;
  private _maxEnemyValue = 1;
  private enemyLevel = 1;
  /** By the player himself, since the panel has opened. */
  private hasChosenLevel = false;
  private fieldLevel = 1;
  /** The step of each beast. */
  private _currentF24kIndex!: Record<number, number>;

  getPoolUrl() {
    return 'ui://world2/组件_世界_搜索' as const;
  }

  /**
   * Loads the timed activities unless the model has them already. findBeasts() in open() asks the
   * same model which events are running.
   */
  override async initAsync(): Promise<void> {
    const { ModelActivity } = Game.ModelMgr;
    if (!ModelActivity.refActivityLimitTime) await ModelActivity.getRefActivityLimitTime();
  }

  init(wanted: Exploration): void {
    const { com } = this;
    for (const page of [enemy, res, f24k]) com.tm(TABS[page]).setClick(this, this.showPage, [page]);
    com.tm('按钮_减').setClick(this, this.step, [-1]);
    com.tm('按钮_加').setClick(this, this.step, [1]);
    com.tm('滑动条').on('change', this, this.slide);
    com.tm('按钮_搜索').setClick(this, this.search);
    this.open(wanted);
  }

  /** It may be opened for something else. */
  override becomeTop(opened: boolean, wanted?: Exploration): void {
    // init() handles the first opening, so this covers a panel that is already there. Without a
    // wish it keeps its present choice.
    if (!opened && wanted) this.open(wanted);
  }

  private open({ data = {}, refId = Game.CtrlMgr.CtrlExplorer.lastRefId }: Exploration): void {
    const found = findKind(refId);
    if (!found) this.log('not explorer type');
    this.kinds = { [enemy]: MONSTERS, [res]: FIELDS, [f24k]: findBeasts() };
    // findBeasts() ends with HONGHUANGJUSHOU even when no event is running, so its first entry
    // exists.
    this.chosen = { [enemy]: MONSTERS[0]!, [res]: FIELDS[0]!, [f24k]: this.kinds[f24k][0]! };
    // findKind() knows every beast in BEASTS, but findBeasts() lists just those that are there
    // now. The chosen beast can therefore be missing from the list.
    if (found) this.chosen[found.page] = found.kind;
    this.initLevels(data.lv);
    this.page = undefined;
    if (!found) return;
    this.showPage(found.page);
    if (data.autoGo) this.search();
  }

  override release(): void {
    // Undoes the on() of init(). Otherwise the slider would go on calling this panel after its
    // release.
    this.com.tm('滑动条').offAll(this);
  }

  private initLevels(wanted?: number): void {
    const { worldExporerPlayerSelectedLevel: last } = Game.ModelMgr.ModelWorldExporer;
    const [low, , high] = ModelJungleAttackLevel.instance.getPlayerRange();
    // The level that he last chose himself holds until the lower bound has risen above it. From
    // then on beatableLevel() proposes one.
    const usual = last > 0 && last >= low ? last : beatableLevel();
    this._minEnemyValue = low;
    this._maxEnemyValue = high;
    // At player level 14 the range ends at 16, so a wanted 99 becomes 16.
    this.enemyLevel = clamp(wanted ?? usual, low, high);
    this.hasChosenLevel = false;
    // Nobody has to be beaten there
    this.fieldLevel = high;
    // Beasts that are not listed now get a step as well, because open() may still choose one of
    // them.
    this._currentF24kIndex = Object.fromEntries(BEASTS.map((beast) => [beast, firstStep(beast)]));
  }

  // ---- Pages ----

  /** What the player looks for. */
  private get refId(): number | undefined {
    // The enum starts at 1, so undefined is the only page that stops here.
    return this.page && this.chosen[this.page];
  }

  private listOf(page: ExplorerShowType): List<Item> {
    return this.com.tm(LISTS[page]);
  }

  private showPage(page: ExplorerShowType): void {
    this.page = page;
    this.com.tmc('分页状态').selectedPage = PAGES[page];
    this.showKinds();
    const at = this.kinds[page].indexOf(this.chosen[page]);
    // 0 is the head of the list and -1 means that the kind is not in it. Neither needs scrolling.
    if (at > 0) this.listOf(page).scrollToView(at);
  }

  private showKinds(): void {
    const page = this.page!;
    this.listOf(page).initVirtualList(this, this.renderKind, this.clickKind)(this.kinds[page]);
    this.showLevel();
    this.showRefresh();
  }

  private renderKind(_index: number, item: ViewAt<Item>, kind: number): void {
    const goods = yieldOf(kind);
    item.tm('组件_展台', '组件_通用_建筑_世界').updateByRefId(kind, ViewBuildWorldItemShowType.explorer_center);
    item.tm('文本_名字').text = Game.RefMgr.RefWorldType.getData(kind)?.name ?? '';
    // yieldOf() gives at most two goods, which is what makes the cast to these three pages hold.
    item.tmc('可获得数').selectedPage = String(goods.length) as '0' | '1' | '2';
    item.tmc('选中状态').isOn = kind === this.refId;
    for (const [i, name] of (['组件_物品1', '组件_物品2'] as const).entries())
      if (goods[i]) item.tm(name).updateByRefId(goods[i]);
  }

  private clickKind(_item: object, _index: number, kind: number): void {
    this.chosen[this.page!] = kind;
    // Drawing everything again moves the selection mark, and also brings the level and countdown
    // in line with the new kind.
    this.showKinds();
  }

  // ---- Levels ----

  /** Where the slider stands, and how far it goes. */
  private get range(): readonly [value: number, most: number] {
    const { _maxEnemyValue: high, _minEnemyValue: low, page, refId } = this;
    // Step 2 of four puts the slider at 1 of 3. For levels from 1 to 7, level 5 puts it at 4 of 6.
    return page === f24k ? [this._currentF24kIndex[refId!]! - 1, lastStep(refId!) - 1] : [this.level - low, high - low];
  }

  private get level(): number {
    const step = this.page === f24k ? stepsOf(this.refId!)[this._currentF24kIndex[this.refId!]! - 1] : undefined;
    if (step) return ModelJungleAttackLevel.instance.levelOfStep(step);
    return this.page === enemy ? this.enemyLevel : this.fieldLevel;
  }

  private showLevel(): void {
    const [value, most] = this.range;
    const slider = this.com.tm('滑动条');
    slider.max = most;
    slider.value = value;
    this.com.tm('文本_等级').fill({ level: this.level });
  }

  private slide(): void {
    this.choose(this.com.tm('滑动条').value);
  }

  private step(by: number): void {
    const [value, most] = this.range;
    // At either end the value stays as it is, but on the enemy page choose() still counts the tap
    // as the player's own choice.
    this.choose(clamp(value + by, 0, most));
  }

  /**
   * Takes a slider position and turns it back into a level or step, the reverse of range. Each
   * page keeps its own value, so changing pages loses nothing.
   */
  private choose(value: number): void {
    if (this.page === enemy) {
      this.enemyLevel = this._minEnemyValue + value;
      this.hasChosenLevel = true;
    }
    if (this.page === res) this.fieldLevel = this._minEnemyValue + value;
    if (this.page === f24k) this._currentF24kIndex[this.refId!] = value + 1;
    this.showLevel();
  }

  // ---- New behemoths ----

  private showRefresh(): void {
    this.com.tmc('倒计时').isOn = this.hasRefresh;
    countdown(this, {
      // A function, so that the time can be worked out afresh once a refresh has passed, and so
      // that it follows the kind chosen at that moment.
      until: () => (this.hasRefresh ? nextRefresh() : undefined),
      tick: (seconds) => this.com.tm('文本_倒计时').fill({ time: TimeUtil.timeSec2HMSStr(seconds) }),
    });
  }

  private get hasRefresh(): boolean {
    return this.refId === ExporerMonsterId.HONGHUANGJUSHOU;
  }

  // ---- The search ----

  private search(): void {
    const { refId: type } = this;
    if (!type || !Game.ModelMgr.ModelFunctionLimit.isFunctionLimitByKey('world', true)) return;
    // This beast can be chosen by its id after it has left, or leave while the panel is open, so
    // it is checked again here.
    if (type === ExporerMonsterId.XINNIANRUISHOU && !isSpringBeastThere()) {
      Game.showTip(FW.G_W('活动已结束'));
      return;
    }
    Game.CtrlMgr.CtrlExplorer.lastRefId = type;
    search(this.remember(type), this);
  }

  private remember(type: number): Wanted {
    const { ModelWorldExporer } = Game.ModelMgr;
    if (this.page === res) return { type, level: this.fieldLevel };
    if (this.page === enemy) {
      // A level that was merely proposed is not stored. If it were, initLevels() would take it for
      // his choice and stop following his strength.
      if (this.hasChosenLevel) ModelWorldExporer.worldExporerPlayerSelectedLevel = this.enemyLevel;
      return { type, level: this.enemyLevel };
    }
    const step = this._currentF24kIndex[type]!;
    // firstStep() prefers this step the next time. What is returned as level is the step too, not
    // the level shown on the panel.
    ModelWorldExporer.lastCurrentF24kIndex[type] = step;
    return { type, level: step };
  }

  // ---- The tutorial ----

  /** Looks for monsters of a level. */
  explorerEnemy(level: number): void {
    // A level below the range is ignored and the present one stays. hasChosenLevel is left alone,
    // so this does not count as the player's choice.
    if (level >= this._minEnemyValue) this.enemyLevel = level;
    this.showPage(enemy);
    Game.CtrlMgr.CtrlExplorer.lastRefId = this.refId!;
  }

  /** Looks for fields, of one of these kinds if there are any. */
  explorerResource(kinds?: readonly number[]): void {
    // A field that is on show and among the kinds is kept. With 401 showing, [501, 401] leaves
    // 401, while from another page it would choose 501.
    if (kinds?.length && !(this.page === res && kinds.includes(this.refId!))) this.chosen[res] = kinds[0]!;
    this.showPage(res);
    Game.CtrlMgr.CtrlExplorer.lastRefId = this.refId!;
  }
}
