/*
 * Lets the player look through one kind of ornaments, and shows for the look in sight its texts,
 * effects, remaining time and the way to get it. `init` wires list and buttons and puts the worn
 * look in sight; from then on clicks and changes of the cache set `selectInfo` and call
 * `updateView`, which redraws pane and list. Both pass a look through `cityLooks.shown`, so that a
 * member of a family on trial takes the place of its family. Subclasses name the kind in
 * `ornamentType` and draw the pictures in the hooks at the end.
 */
import { EventType } from '../../../../framework/cache/GameCache';
import { GameCacheMgr } from '../../../../framework/cache/GameCacheMgr';
import { TimeUtil } from '../../../../framework/utils/TimeUtil';
import type { Component, ShowRows, ViewAt } from '../../../../uikit';
import { AppGameTabUsePool } from '../../../base/AppGameTabUsePool';
import { Game } from '../../../Game';
import { RefGame } from '../../../ref/RefGame';
import type { EffectText, Ornament } from '../../../ref/rows/ornaments';
import type { RechargePack } from '../../../ref/rows/payment';
import { serverNow } from '../../../utils/serverCalendar';
import { sortBy } from '../../../utils/sortBy';
import { countdown } from '../../../utils/countdown';
import { isEarned, offerOf } from './offers';
import type { Offer } from './offers';
import { wear } from './wear';

/** All pages have the same parts, and differ in how they show a look. */
type Page = ViewAt<'ui://playerInfo/组件_分页_头像框'>;
type Cell = ViewAt<'ui://playerInfo/组件_外观_头像框'>;

/** Seconds: what lasts longer is the player's for good. */
const FOR_GOOD = 10 * 365 * 86_400;

/** The default one leads. */
enum Rank {
  /**
   * The order of the members is both the sort order of the list and the index into `BADGES`.
   */
  default,
  using,
  own,
  other,
}
/** Whether there are some for those who wear it (1) and for those who have it (2). */
const EFFECTS = ['无', '使用属性', '拥有属性', '使用拥有'] as const;
/**
 * Indexed by `Rank`, so both must change together; the default look gets the page for no badge,
 * even while it is worn.
 */
const BADGES = ['无', '使用中', '已拥有', '未拥有'] as const;

/** Base of pages on which the player looks through one kind of ornaments, puts them on, and learns how to get others. */
export abstract class TabPlayerBase extends AppGameTabUsePool {
  static override readonly __cname: string = 'TabPlayerBase';

  // Subclasses set these as fields of their own

  /** As in `RefOrnamentType`. */
  ornamentType = 'baseSkin';
  /** Keys of looks for which there is `onClickSpecial`. */
  tlSpecialKey: readonly string[] = [];

  /** The look in sight. */
  protected selectInfo: Ornament | undefined;
  /** All that suit the player, as the list shows them. */
  protected listed: readonly Ornament[] = [];
  /**
   * Made in `init`; calling it with the rows fills the list.
   */
  private showLooks!: ShowRows<Ornament>;

  private get page(): Page {
    return this.com;
  }

  private get pane() {
    return this.page.tm('组件_详情');
  }

  init(_param?: unknown): void {
    const { page, pane } = this;
    this.showLooks = page
      .tm('list')
      .initVirtualList(this, this.renderListItem, this.onClickItem)
      .keyedBy(({ id }) => id);
    pane.tm('按钮_使用').setClick(this, this.onUse);
    pane.tm('按钮_切换').setClick(this, this.onSwitch);
    // Each change of the player's ornaments runs `updateInfo`, which brings the worn look back in
    // sight, whatever was selected before.
    GameCacheMgr.instance.getCache('CmdOrnament').eventProxy.addListener(EventType.onChange, this, this.updateInfo);
    this.updateInfo();
  }

  override becomeTop(opened: boolean): void {
    // When the page has just been opened, `init` has drawn it already; this redraws it when it
    // comes back to the top.
    if (!opened && this.isInit) this.updateView();
  }

  /** What the player wears is in sight first. */
  protected updateInfo(): void {
    const { ModelPlayer } = Game.ModelMgr;
    const worn = ModelPlayer.getCmdOrnamentUseByTypeKey(this.ornamentType);
    // With nothing worn of this kind it becomes undefined: the pane is hidden, and the list still
    // shows.
    this.selectInfo = worn && Game.RefMgr.RefOrnament.getData(worn.refId);
    this.updateView();
  }

  protected updateView(): void {
    const { selectInfo } = this;
    this.pane.visible = !!selectInfo;
    // The member on trial is stored back into `selectInfo`, as the list marks its cell by
    // comparing ids with that.
    if (selectInfo) this.setInfo((this.selectInfo = Game.CtrlMgr.CtrlPlayer.cityLooks.shown(selectInfo)));
    this.updateList();
  }

  // ---- List ----

  private updateList(): void {
    const { ModelPlayer } = Game.ModelMgr;
    const { gender } = ModelPlayer.getCmdPlayer() ?? {};
    const looks = ModelPlayer.refOrnamentMap.get(this.ornamentType) ?? [];
    // Looks without `sex` suit everyone; as long as there is no player data, they are the only
    // ones listed.
    const suitable = looks.filter(({ sex }) => !sex || sex === gender);
    this.listed = sortBy([...suitable], (look) => [this.rankOf(look)]);
    this.showLooks(this.listed);
  }

  private rankOf(look: Ornament): Rank {
    const { ModelPlayer } = Game.ModelMgr;
    // The order of these checks matters: a default look that is also worn ranks as default and
    // keeps its lead.
    if (look.defaultType) return Rank.default;
    if (ModelPlayer.getCmdOrnamentUseByTypeKey(this.ornamentType)?.refId === look.id) return Rank.using;
    // A look may count as own without an entry in the cache, if `isEarned` says so.
    return ModelPlayer.getCmdOrnament(look.id) || isEarned(look, this.tlSpecialKey) ? Rank.own : Rank.other;
  }

  private renderListItem(_index: number, cell: Cell, ornament: Ornament): void {
    const look = Game.CtrlMgr.CtrlPlayer.cityLooks.shown(ornament);
    cell.tm('文本_名字').text = look.name;
    // Ranked by the row itself, not by `look`: `refId` of what is worn is compared with the id of
    // the family, which a member on trial doesn't have.
    cell.tmc('状态').selectedPage = BADGES[this.rankOf(ornament)]!;
    cell.tmc('选择框').selectedPage = look.id === this.selectInfo?.id ? '有' : '无';
    this.renderListItemOther(cell, look);
  }

  private onClickItem(_cell: unknown, _index: number, ornament: Ornament): void {
    const look = Game.CtrlMgr.CtrlPlayer.cityLooks.shown(ornament);
    if (look.id === this.selectInfo?.id) return;
    this.selectInfo = look;
    // The hook gets the row of the list, while `selectInfo` may hold another member of its family.
    this.onClickOther(ornament);
    this.updateView();
  }

  // ---- The look in sight ----

  private setInfo(look: Ornament): void {
    const { pane } = this;
    const { desc, effectOwnedDesc = [], effectUsedDesc = [], name, showDesc } = look;
    pane.tm('文本_名字').text = name;
    pane.tm('文本_描述').text = showDesc || desc;
    pane.tmc('切换').isOn = !!look.belonesId;
    const box = pane.tm('组件_属性');
    box.tm('列表_使用属性').initVirtualList(this, this.renderEffect)(effectUsedDesc);
    box.tm('列表_拥有属性').initVirtualList(this, this.renderEffect)(effectOwnedDesc);
    // One for effects of wearing plus two for effects of owning: two of the first and none of the
    // second give 1 + 0, page 使用属性; some of both give 3, page 使用拥有.
    box.tmc('属性_显示').selectedPage = EFFECTS[Number(!!effectUsedDesc.length) + 2 * Number(!!effectOwnedDesc.length)]!;
    const special = this.tlSpecialKey;
    // What is earned needs no offer, so this is asked before `offerOf`.
    this.showOffer(isEarned(look, special) ? { page: '已拥有' } : offerOf(look, special), look);
    this.showTime(look);
    this.setInfoOther(look);
  }

  private renderEffect(_index: number, row: ViewAt<'ui://playerInfo/组件_外观_属性'>, { desc, value }: EffectText): void {
    row.tm('desc').text = desc;
    row.tm('value').text = value;
  }

  /**
   * Turns an offer into what the pane shows: its page, the state of the use button, the fragments
   * if the offer has some, and then the parts that belong to the page alone. Pages without a case,
   * such as 已拥有, need nothing more.
   */
  private showOffer(offer: Offer, look: Ornament): void {
    const { pane } = this;
    const { completeCondition = [], gotoKey = '', key = '' } = look;
    const goThere = (): void => void this.clockGoToKey(gotoKey);
    pane.tmc('状态').selectedPage = offer.page;
    // Greyed on every page but 已拥有, thus also for the look already in use.
    pane.tm('按钮_使用').tmc('变灰').isOn = offer.page !== '已拥有';
    const fragments = 'fragments' in offer ? offer.fragments : undefined;
    // Set apart from the page, since offers of several pages can carry fragments.
    pane.tmc('碎片').isOn = !!fragments;
    if (fragments) {
      pane.tm('文本_碎片').text = `${fragments.owned}/${fragments.needed}`;
      pane.tm('组件_通用_物品').updateByRefId(fragments.refId);
    }
    switch (offer.page) {
      case '特殊处理':
        pane.tm('文本_特殊').text = offer.words;
        pane.tm('按钮_特殊处理', 'title').text = offer.button;
        pane.tm('按钮_特殊处理').setClick(this, offer.isSpecial ? () => this.onClickSpecial(key) : goThere);
        return;
      case '未拥有_道具': {
        const owned = Game.ModelMgr.ModelPlayer.getNumPropertyByKey(offer.property.key);
        pane.tm('图片_属性').url = RefGame.urlOf(offer.property.smallicon);
        pane.tm('文本_属性').text = `${owned}/${offer.needed}`;
        return;
      }
      case '未拥有_等级':
        pane.tm('文本_条件').text = offer.words;
        return;
      case '未拥有_合成':
        // The handler keeps `look`, so that `onCompose` can return to it even if the selection
        // changes meanwhile.
        pane.tm('按钮_合成').setClick(this, () => this.onCompose(offer.fragments.refId, look));
        return;
      case '活动获取':
        pane.tm('按钮_活动获取').setClick(this, goThere);
        return;
      case '未拥有_充值': {
        const { pack } = offer;
        // Covers the recharge part when there is no pack or the platform shows no pay button.
        pane.tmc('充值屏蔽').isOn = !pack || !Game.AppSdk.isShowPayBtn();
        if (pack) pane.tm('按钮_充值').setClick(this, () => openPack(pack));
        return;
      }
      case '前往':
        pane.tm('按钮_前往').setClick(this, () => Game.CtrlMgr.CtrlCondition.onClickGo('PanelPlayer', completeCondition));
        return;
    }
  }

  /** Some are the player's for a while only. */
  private showTime(look: Ornament): void {
    const { endTime = 0 } = Game.ModelMgr.ModelPlayer.getCondictionResult(look) ?? {};
    // In seconds. Without an end time this is negative, and no countdown shows.
    const left = endTime - serverNow();
    // With 60 seconds left the countdown shows; with more than 315,360,000, which is ten years, it
    // doesn't.
    const ends = look.condition?.[0]?.type === 'keepTime' && left > 0 && left <= FOR_GOOD;
    this.pane.tmc('倒计时').isOn = ends;
    countdown(this, {
      until: () => (ends ? endTime : undefined),
      tick: (seconds) => this.pane.tm('文本_倒计时').fill({ time: TimeUtil.timeSec2HMSStr(seconds) }),
      end: this.updateView,
    });
  }

  // ---- Steps ----

  protected onUse(): void {
    if (this.selectInfo) void wear(this.selectInfo);
  }

  private async clockGoToKey(key: string): Promise<void> {
    // The profile closes only if the jump succeeded; otherwise the player stays where he is.
    if (await Game.CtrlMgr.CtrlCondition.onClickGotoKey(key)) await Game.CtrlMgr.CtrlPlayer.hidePanelPlayer();
  }

  /** Makes it of its fragments. */
  private async onCompose(refId: number, look: Ornament): Promise<void> {
    if (!(await Game.AppNetwork.send('CmdItemProduceOrnamentReqMsg', { refId }, this))) return;
    // A change of the ornament cache puts the worn look in sight through `updateInfo`; this brings
    // the one just made back.
    this.selectInfo = look;
    this.updateView();
  }

  // ---- For subclasses ----

  protected setInfoOther(_look: Ornament): void {}
  /** `cell` is the row of the subclass's own list. */
  protected renderListItemOther(_cell: Component, _look: Ornament): void {}
  /**
   * Called for offers marked `isSpecial`, with the key of the look.
   */
  protected onClickSpecial(_key: string): void {}
  protected onClickOther(_look: Ornament): void {}
  protected onSwitch(): void {}
}

/**
 * Opens the gift window of the shop for a pack; if there is no shop controller, nothing happens.
 */
async function openPack({ id: giftId, payChannelKey, rewards }: RechargePack): Promise<void> {
  const payChannel = Game.RefMgr.RefPayChannel.getData(payChannelKey)!;
  await (await Game.CtrlMgr.getCtrlShopl())?.showPanelOrmamentGift({ rewards, payChannel, giftId });
}
