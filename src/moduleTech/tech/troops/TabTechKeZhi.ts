/*
 * Lists technologies two to a line, each with its level, effect and badge, and links neighbours
 * where the right one needs the left one. updateView hands the sorted list to showTechs and
 * dispatches techKeZhiTabRed; it runs on init, on coming to the top and on CmdTech changes.
 * renderTech then fills a cell from ModelTech and the steps of its technology, and a click opens
 * the panel for that technology.
 */
import { EventType } from '../../../framework/cache/GameCache';
import { GameCacheMgr } from '../../../framework/cache/GameCacheMgr';
import { AppGameTabUsePool } from '../../../script/base/AppGameTabUsePool';
import { EventCenterEventType } from '../../../script/controller/EventCenter';
import { showBadge } from '../../../script/controller/hud/badges';
import { Game } from '../../../script/Game';
import { RefGame } from '../../../script/ref/RefGame';
import type { Tech } from '../../../script/ref/rows/technology';
import type { ShowRows, ViewAt } from '../../../uikit';
import { missingFor, nextOf, obstacleTo, playerLevel, stepOf } from '../centre/standing';

/** `type` of technologies against a kind of soldiers. */
const COUNTERS = 2;
/** In a line of the list. */
const COLUMNS = 2;

/** What each kind of soldiers has learned against the others. */
export class TabTechKeZhi extends AppGameTabUsePool {
  static override readonly __cname: string = 'TabTechKeZhi';

  override _explainKey = 'bingzhongkezhi';

  private showTechs!: ShowRows<Tech>;

  getPoolUrl() {
    return 'ui://techKeZhi/组件_科技_克制分页' as const;
  }

  init(): void {
    this.showTechs = this.com
      .tm('list')
      .initVirtualList(this, this.renderTech, this.onClickTech)
      .keyedBy(({ id }) => id);
    GameCacheMgr.instance.getCache('CmdTech').eventProxy.addListener(EventType.onChange, this, this.updateView);
    this.updateView();
    // The listener is in place before this call, so a CmdTech change during it redraws the list.
    void Game.ModelMgr.ModelTech.onEnterGame();
  }

  override becomeTop(): void {
    this.updateView();
  }

  private updateView(): void {
    this.showTechs(Game.ModelMgr.ModelTech.getRefSortList(COUNTERS));
    Game.dispatchEvent(EventCenterEventType.techKeZhiTabRed);
  }

  private renderTech(index: number, item: ViewAt<'ui://techKeZhi/组件_科技_克制项'>, tech: Tech): void {
    const { ModelTech } = Game.ModelMgr;
    const level = ModelTech.levelOf(tech.id);
    // By which lessons point at it
    item.name = `组件_科技_${index}`;
    item.tm('title').text = tech.name;
    item.tm('icon').url = RefGame.urlOf(tech.icon);
    item.tm('文本_等级').text = level ? `Lv. ${level}` : '';
    item.tm('文本_描述').text = stepOf(tech.id, level)?.desc ?? '';
    // At level 0 the cell tells what stands in the way of the first step; once learned, it shows
    // the level instead.
    item.tm('文本_条件').text = level ? '' : obstacleTo(nextOf(tech.id));
    item.tmc('状态').selectedPage = level > 0 ? '点亮' : '未点亮';
    item.tmc('研究中').isOn = ModelTech.getCurrentLevelUpCmdTech()?.refId === tech.id;
    showBadge(item, isResearchable(tech));
    // The left cell owns the link: index 0 looks at 1, index 1 at nothing. A last cell without a
    // right neighbour gets undefined too. The index fits as long as this is the same list that
    // updateView has shown.
    const beside = index % COLUMNS ? undefined : ModelTech.getRefSortList(COUNTERS)[index + 1];
    // No link unless the right one needs this one; broken while its next step still lacks
    // something, whole otherwise.
    item.tmc('连线').selectedPage = !beside || !needs(beside, tech) ? '无' : missingFor(nextOf(beside.id)) ? '断' : '通';
  }

  private onClickTech(_item: object, _index: number, { id }: Tech): void {
    void Game.CtrlMgr.CtrlTech!.showPanelTechLevelUpKeZhi(id);
  }
}

/** Whether one follows another. At the top it's the last step that tells. */
function needs({ id }: Tech, former: Tech): boolean {
  // Without the fallback a neighbour at its top level would have no step to look at, and its link
  // would vanish.
  const step = nextOf(id) ?? stepOf(id, Game.ModelMgr.ModelTech.levelOf(id));
  return !!step?.needPlayerTechLevel?.some(({ refId }) => refId === former.id);
}

/** One is researched at a time. */
function isResearchable({ id }: Tech): boolean {
  const next = nextOf(id);
  const [cost] = next?.consume ?? [];
  // A step without a cost gets no badge, and while something is being researched no cell gets one.
  // Holding exactly the cost is enough.
  if (!next || !cost || Game.ModelMgr.ModelTech.getCurrentLevelUpCmdTech()) return false;
  const isHeld = Game.ModelMgr.ModelPlayer.getNumPropertyById(cost.refId) >= cost.number;
  return isHeld && playerLevel() >= next.needPlayerLevel && !missingFor(next);
}
