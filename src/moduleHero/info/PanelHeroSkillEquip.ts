import { EventType } from '../../framework/cache/GameCache';
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import { FW } from '../../framework/FW';
import { BigNumberUtil } from '../../framework/utils/BigNumberUtil';
import type { CmdHero } from '../../netProto/messages';
import { PanelFullBase } from '../../script/controller/common/PanelFullBase';
import { describe } from '../../script/controller/tip/goods/PanelItemInfo';
import { Game } from '../../script/Game';
import type { ShowRows, ViewAt } from '../../uikit';
import { booksOf, fragmentsOf } from './shelf';
import type { ShelfEntry } from './shelf';
import { HeroSkillIndex, whyNot } from './skillSites';

/** Tabs, which are the types of books. */
enum HeroSkillEquipTabIndex {
  lu = 1,
  QiXie,
  kong,
  other,
  exclusive,
}

/** Which tabs can be chosen. */
enum HeroSkillShowType {
  /** Those for one hero and those for all. */
  zhuanshufuzhu,
  /** All but those for one hero. */
  bingzhongfuzhu,
  all,
}

/** A place of a hero that is to get a book. */
export interface Lesson {
  readonly heroRefId?: number;
  readonly site?: number;
  /** Another one stands there. */
  readonly replaceBook?: boolean;
}

/** Without a lesson, books are only looked at. */
export type Wanted = [isGrey: boolean, lesson?: Lesson];

const { lu, QiXie, kong, other, exclusive } = HeroSkillEquipTabIndex;
/** In the order of their buttons. */
const TABS = [lu, QiXie, kong, exclusive, other];

const OPEN: Record<HeroSkillShowType, readonly HeroSkillEquipTabIndex[]> = {
  [HeroSkillShowType.zhuanshufuzhu]: [exclusive, other],
  [HeroSkillShowType.bingzhongfuzhu]: [lu, QiXie, kong, other],
  [HeroSkillShowType.all]: TABS,
};

/** From this quality on heroes study their own books first. */
const NOBLE = 5;

const SECTIONS = ['组件_技能', '组件_碎片'] as const;

type Cell = ViewAt<'ui://heroSkillEquip/组件_英雄_技能'>;

/** All skill books: to look at, to make better ones of them, and to have a hero learn one. */
export class PanelHeroSkillEquip extends PanelFullBase {
  static override readonly __cname: string = 'PanelHeroSkillEquip';

  private lesson: Lesson | undefined;
  private tab: HeroSkillEquipTabIndex | undefined;
  private chosen: ShelfEntry | undefined;
  /** Whom the tutorial wants to stand first. */
  private guideBook: number | undefined;
  /** By sections of the shelf. */
  private showEntries!: readonly ShowRows<ShelfEntry>[];

  getPoolUrl() {
    return 'ui://heroSkillEquip/组件_英雄_技能装备' as const;
  }

  init(wanted: Wanted): void {
    const { com } = this;
    com.tm('分解').setClick(this, this.resolve);
    com.tm('合成').setClick(this, this.compose);
    com.tm('获取技能').setClick(this, this.showSources);
    com.tm('装备').setClick(this, this.learn);
    this.showEntries = SECTIONS.map((section) =>
      com
        .tm('组件_书架', section, 'list')
        .initVirtualList(this, this.renderItem, this.choose)
        .keyedBy(({ id }) => id),
    );
    com.tm('组件_书架', '组件_技能', '按钮_前往').setClick(this, this.showSources);
    GameCacheMgr.instance.getCache('CmdBook').eventProxy.addListener(EventType.onChange, this, this.refresh);
    this.open(wanted);
  }

  /** It may be opened for another place. */
  override becomeTop(opened: boolean, wanted?: Wanted): void {
    if (!opened && wanted) this.open(wanted);
  }

  private open([isGrey, lesson]: Wanted): void {
    const { com } = this;
    this.lesson = isGrey ? undefined : lesson;
    com.tmc('只看').isOn = isGrey;
    const [showType, first] = this.openTabs();
    TABS.forEach((tab, i) => {
      const button = com.tm(`pbtn_${i}` as 'pbtn_0');
      const isOpen = OPEN[showType].includes(tab);
      button.tmc('未开启').isOn = !isOpen;
      button.touchable = isOpen;
      if (tab < other) button.text = Game.RefMgr.RefHeroType.getData(tab)?.name ?? '';
      button.setClick(this, this.clickTab, [tab]);
    });
    this.tab = undefined;
    this.clickTab(first);
  }

  private get hero(): CmdHero | undefined {
    const { heroRefId } = this.lesson ?? {};
    return heroRefId === undefined ? undefined : Game.ModelMgr.ModelHero.getCmdHero(heroRefId);
  }

  /** Those that suit the place which is to get a book, and the one to begin with. */
  private openTabs(): [HeroSkillShowType, HeroSkillEquipTabIndex] {
    const { hero, lesson } = this;
    if (lesson?.site === HeroSkillIndex.HeroList2)
      return hero && hero.quality < NOBLE ? [HeroSkillShowType.all, other] : [HeroSkillShowType.zhuanshufuzhu, exclusive];
    const type = hero && Game.RefMgr.RefHero.getData(hero.refId)?.type;
    return [lesson?.site ? HeroSkillShowType.bingzhongfuzhu : HeroSkillShowType.all, type ?? lu];
  }

  // ---- The shelf ----

  private clickTab(tab: HeroSkillEquipTabIndex): void {
    if (tab === this.tab) return;
    this.tab = tab;
    this.chosen = undefined;
    this.com.tmc('选中').selectedIndex = TABS.indexOf(tab);
    this.com.tm('组件_书架').scrollPane?.scrollTo(0, 0);
    this.refresh();
  }

  /** Keeps what is chosen, as long as the player has it. */
  private refresh(): void {
    const { chosen, com, hero, tab = lu } = this;
    const books = booksOf(tab, hero?.refId);
    const first = books.findIndex(({ id }) => id === this.guideBook);
    if (first > 0) books.unshift(...books.splice(first, 1));
    const fragments = fragmentsOf(tab, hero?.refId);
    const all = [...books, ...fragments];
    const kept = all.find(({ held, id }) => held > 0 && id === chosen?.id);
    const shelf = com.tm('组件_书架');
    shelf.tm('组件_技能').tmc('提示').isOn = !books.length;
    shelf.tm('组件_技能', '文本_提示').fill({ type: tab === exclusive ? FW.G_W('此英雄专属') : FW.G_W('此类型') });
    this.show(kept ?? all[0]);
    [books, fragments].forEach((entries, i) => this.showEntries[i]!(entries));
  }

  private renderItem(_index: number, cell: Cell, entry: ShelfEntry): void {
    const { book, held, id, isFragment, needed } = entry;
    const goods = cell.tm('组件_通用_物品');
    goods.updateByRefId(id, isFragment ? `${held}/${needed}` : held);
    goods.setLevel(isFragment ? undefined : book.level);
    goods.notShowTips = true;
    goods.greyed = !held;
    cell.tm('组件_名字').text = book.name;
    cell.tmc('选择框').isOn = id === this.chosen?.id;
  }

  private choose(_cell: object, _index: number, entry: ShelfEntry): void {
    this.show(entry);
    for (const section of SECTIONS) this.com.tm('组件_书架', section, 'list').updateShowItem();
  }

  // ---- The book that is chosen ----

  private show(entry: ShelfEntry | undefined): void {
    const { com } = this;
    this.chosen = entry;
    com.tmc('详情').isOn = !!entry;
    if (!entry) return;
    const { book, held, id, isFragment, needed } = entry;
    const power = Game.RefMgr.RefSkill.getData(book.skillRefId)?.fightPower;
    const words = describe(book.id);
    com.tm('组件_通用_物品').updateByRefId(id);
    com.tm('title').text = `${book.name} Lv. ${book.level}`;
    com.tm('content').text = power === undefined ? words : `${words}\n${FW.G_W('战斗力:')}${BigNumberUtil.shotNumber(power)}`;
    com.tmc('显示分解').isOn = !isFragment;
    com.tm('装备').tmc('变灰').isOn = isFragment;
    com.tm('合成').tmc('变灰').isOn = !!refusalOf(entry);
    com.tm('文本_数量').fill({ num: held, max: needed });
  }

  private resolve(): void {
    if (this.chosen) void Game.CtrlMgr.CtrlHero!.showPanelSkillResolve([this.chosen.id, this.chosen.held]);
  }

  /** Fragments become a book, and books one of the next level. */
  private async compose(): Promise<void> {
    const { chosen } = this;
    if (!chosen) return;
    const refusal = refusalOf(chosen);
    if (refusal) return Game.showTip(refusal);
    const { book, id: refId, isFragment } = chosen;
    const { AppNetwork, CtrlMgr } = Game;
    if (isFragment) {
      if (!(await AppNetwork.send('CmdBookComposeReqMsg', { refId, number: 1 }))) return;
      await CtrlMgr.CtrlTip.showPanelShowReward([{ refId: book.id, number: 1 }]);
    } else {
      const answer = await AppNetwork.send('CmdBookLevelUpReqMsg', { refId, number: 1 });
      await CtrlMgr.CtrlTip.showPanelShowReward(answer?.cmdGoodsList?.tlCmdGoods);
    }
  }

  private async learn(): Promise<void> {
    const { chosen, hero, lesson } = this;
    if (!chosen || chosen.isFragment || !hero || !lesson?.site) return;
    const { book } = chosen;
    const { replaceBook, site } = lesson;
    const refusal = whyNot(hero, site, book);
    if (refusal) return Game.showTip(refusal);
    const request = { heroRefId: hero.refId, bookRefId: book.id, site, ...(replaceBook && { replaceBook: 1 }) };
    if (!(await Game.AppNetwork.send('CmdHeroSkillUpReqMsg', request))) return;
    Game.AppSdk.sendAdjustEvent('Hero_SkillEquip');
    await this.closePanel();
  }

  private showSources(): void {
    const { hero, tab } = this;
    const key = tab === exclusive && hero ? Game.RefMgr.RefHero.getData(hero.refId)?.skillGetType : undefined;
    void Game.CtrlMgr.CtrlHero!.showPanelHeroSkillSource(key);
  }

  // ---- Tutorial ----

  selectGuideCom({ refId, type }: { readonly refId: number; readonly type: HeroSkillEquipTabIndex }): void {
    this.tab = undefined;
    this.guideBook = refId;
    this.clickTab(type);
  }
}

/** Why nothing can be made of these, if that is so. */
function refusalOf({ held, id, isFragment, needed }: ShelfEntry): string {
  if (!isFragment && !Game.ModelMgr.ModelSkill.canMerge(id)) return FW.G_W('已经满级');
  return held < needed ? FW.G_W('数量不足') : '';
}
