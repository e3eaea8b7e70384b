/*
 * Draws the battle that a mail carries, as seen by the player whose mail it is. `init` binds the
 * buttons once and hands over to `show`, which `becomeTop` calls again when another mail is to be
 * seen in the same panel. `show` unpacks the report, derives a `BattleView` from it and keeps both
 * in fields before it fills the lists, because the row renderers and the taps read those fields
 * later. Paging, collecting and deleting come from `MailPanel`, which works on `cmdMail`.
 */
import { FW } from '../../framework/FW';
import { BigNumberUtil } from '../../framework/utils/BigNumberUtil';
import { TimeUtil } from '../../framework/utils/TimeUtil';
import { CmdEnumChatRoom } from '../../netProto/CmdInterface';
import type { CmdMail, CmdMailBattle, CmdMailBattlePlayer } from '../../netProto/messages';
import type { Received } from '../../script/controller/tip/rewards/Received';
import { Game } from '../../script/Game';
import { ChatShareType } from '../../script/model/chat/shares';
import { rewardsLeft } from '../../script/model/rewardsLeft';
import { cellText } from '../../script/utils/cellText';
import type { ViewGoodsItem } from '../../script/view/goods/ViewGoodsItem';
import type { ViewPlayerHead } from '../../script/view/ViewPlayerHead';
import type { ViewAt } from '../../uikit';
import { isComparable, troopsOf, viewBattle } from './battleReport';
import type { BattleView, Troop } from './battleReport';
import { ownId, placeOf, tabOf } from './handling';
import { MailPanel } from './MailPanel';
import { payload } from './payloads';

// `battleType`: the dragon is worth points, and comrades are rewarded so many times a day
const DRAGON = 7;
const TOGETHER = [8, 9];

/** Of a mail that tells of no battle. */
const NOTHING = { tlCmdMailBattlePlayer: [], leaderId: [], strongestId: [] } as unknown as CmdMailBattle;

/** One of an exercise stands in no list. */
type BattleMail = CmdMail & { readonly isExerciseMail?: boolean };

interface Param {
  readonly info: BattleMail;
  /** Whose mail it is; 0 for the player's own. */
  readonly sharePlayerId?: bigint;
}

/** Tells how a battle has ended, what it has brought and what became of all soldiers. */
export class PanelBattleMail extends MailPanel<BattleMail> {
  static override readonly __cname: string = 'PanelBattleMail';

  /**
   * The report as it was unpacked, or `NOTHING`. The replay takes its `battleId` from here.
   */
  private cmdMailBattle!: CmdMailBattle;
  /**
   * Derived from the report for one viewer. It must be replaced together with the report, since
   * soldier rows, replay and sharing all rely on it.
   */
  private battle!: BattleView;
  private sharePlayerId = 0n;

  getPoolUrl() {
    return 'ui://mail/组件_邮件_战报' as const;
  }

  init({ info, sharePlayerId = 0n }: Param): void {
    const { com } = this;
    const content = com.tm('组件_邮件_战报内容');
    // Has to be set before `show`, which uses it to choose the viewer and to hide the buttons of a
    // shared mail.
    this.sharePlayerId = sharePlayerId;
    com.tm('按钮_收藏').setClick(this, this.onCollect);
    com.tm('按钮_删除').setClick(this, this.onDelete);
    com.tm('按钮_战斗回放').setClick(this, this.onPlayVideo);
    com.tm('按钮_分享').setClick(this, this.onShare);
    content.tm('按钮_左翻页').setClick(this, this.onPageLeft);
    content.tm('按钮_右翻页').setClick(this, this.onpageRight);
    content.tm('按钮_培养英雄').setClick(this, this.onHero);
    content.tm('按钮_兵种克制').setClick(this, this.onSoldierKeZhi);
    content.tm('按钮_强化部件').setClick(this, this.onCompoment);
    this.show(info);
  }

  /** It may be opened for another mail. */
  override becomeTop(opened: boolean, { info, sharePlayerId = 0n }: Partial<Param> = {}): void {
    // The owner is compared as well as the id, so the same id from another player is drawn anew.
    // Coming back to the same mail changes nothing, which also keeps the scroll position that
    // `show` would reset.
    if (opened || !info || (info.id === this.cmdMail.id && sharePlayerId === this.sharePlayerId)) return;
    this.sharePlayerId = sharePlayerId;
    this.show(info);
  }

  // ---- The mail ----

  private show(mail: BattleMail): void {
    const { com, sharePlayerId } = this;
    const content = com.tm('组件_邮件_战报内容');
    this.cmdMail = mail;
    content.scrollPane!.scrollTop();
    content.tm('文本_时间').text = TimeUtil.time2String3(mail.sendTime * 1000);
    com.tmc('翻页类型').selectedPage = placeOf(mail).pages;
    // These buttons are for the player's own mails: an owner other than 0n or an exercise turns
    // them off. '收藏' below is on while the mail can still be collected, not once it has been.
    com.tmc('显示按钮').isOn = !(sharePlayerId || mail.isExerciseMail);
    com.tmc('收藏').isOn = !(mail.collection || mail.isExerciseMail);
    const carried = payload(mail.cmdGameExtend, 'CmdMailBattle');
    // `NOTHING` has empty lists, so the code below can run without a check for a missing report.
    // `carried` still tells the two cases apart and hides the result.
    const report = carried ?? NOTHING;
    com.tmc('回放').isOn = !!report.battleId;
    content.tm('组件_战斗结果').visible = !!carried;
    content.tm('组件_双方信息').visible = !!report.tlCmdMailBattlePlayer.length;
    this.cmdMailBattle = report;
    this.battle = viewBattle(report, this.viewer);
    this.showBattle(report, this.battle);
  }

  /**
   * A shared report is read from the side of its owner, not of whoever opens it. 0n is falsy, so
   * the player's own mail falls through to his own id.
   */
  private get viewer(): bigint {
    return this.sharePlayerId || ownId();
  }

  private showBattle(report: CmdMailBattle, battle: BattleView): void {
    const content = this.com.tm('组件_邮件_战报内容');
    // Comes before the sides and the soldier rows are drawn, as those read `cmdBasePlayer.name`
    // directly.
    for (const { cmdBasePlayer } of battle.players)
      Game.ModelMgr.ModelMultiLanguage.parseLanguageContentPlayerName(cmdBasePlayer);
    content.tmc('战斗结果').selectedPage = battle.isWin ? '胜利' : '失败';
    this.showGoods(report);
    this.showExtras(report);
    this.showSides(report, battle);
    content.tm('列表_士兵').initVirtualList(this, this.rendSoldierList)(battle.players);
  }

  private showGoods({ cmdGoodsList, failCmdGoodsList }: CmdMailBattle): void {
    const content = this.com.tm('组件_邮件_战报内容');
    const won = cmdGoodsList?.tlCmdGoods ?? [];
    // Losses count only when nothing was won. With 2 goods won and 3 lost, just the 2 are listed,
    // under '奖励'; with none won and 3 lost, the 3 are listed under '损失'. If both are empty, the
    // title says '没有奖励' and the controller is off.
    const lost = won.length ? [] : (failCmdGoodsList?.tlCmdGoods ?? []);
    const goods = [...won, ...lost];
    content.tmc('战利品').isOn = !!goods.length;
    content.tm('文本_物品标题').text = FW.G_W(lost.length ? '损失' : goods.length ? '奖励' : '没有奖励');
    content.tm('列表_奖励道具').initVirtualList(this, this.renderGoods)(goods);
  }

  private renderGoods(_index: number, cell: ViewGoodsItem, { number, numberStr, refId }: Received): void {
    // An amount that already comes as text is preferred; an empty or missing one gives way to the
    // number.
    cell.updateByRefId(refId, numberStr || number);
  }

  private showExtras(battle: CmdMailBattle): void {
    const { battleType, cmdGameExtend, leaderId, tlCmdMailBattlePlayer: players } = battle;
    const content = this.com.tm('组件_邮件_战报内容');
    // This is the extension inside the battle, not the one of the mail from which the battle
    // itself was unpacked.
    const dragon = battleType === DRAGON ? payload(cmdGameExtend, 'CmdMailBattleMagicDragonExtend') : undefined;
    content.tmc('魔龙').isOn = !!dragon;
    if (dragon) content.tm('文本_魔龙积分').fill({ count: dragon.point });
    // A comrade is a viewer who isn't among the leaders. A mail without players never counts,
    // which also covers `NOTHING`.
    const isComrade = TOGETHER.includes(battleType) && !!players.length && !leaderId.includes(this.viewer);
    const left = isComrade ? rewardsLeft(battle) : undefined;
    // Undefined means that no count applies and differs from 0: undefined selects '否', 2 selects
    // '是', and 0 selects '是0次' and is still written out.
    content.tmc('奖励剩余次数').selectedPage = left === undefined ? '否' : left > 0 ? '是' : '是0次';
    if (left !== undefined) content.tm('文本_奖励剩余次数').fill({ count: left });
  }

  // ---- Who has fought ----

  private showSides({ attackX, attackY, x, y }: CmdMailBattle, { attacker, defender }: BattleView): void {
    const sides = this.com.tm('组件_邮件_战报内容', '组件_双方信息');
    sides.tmc('坐标').isOn = !this.cmdMail.isExerciseMail;
    showHead(sides.tm('组件_通用_进攻方头像'), attacker);
    showHead(sides.tm('组件_通用_防守方头像'), defender);
    sides.tm('文本_进攻方名字1').text = attacker?.cmdBasePlayer.name ?? '';
    sides.tm('文本_防守方名字1').text = defender?.cmdBasePlayer.name ?? '';
    // Both coordinates must be there and differ from 0. Otherwise the attacker's place stays blank
    // and a tap on it does nothing. The defender's place depends on there being a defender
    // instead.
    const isFrom = !!attackX && !!attackY;
    sides.tm('文本_进攻方坐标').text = isFrom ? cellText(attackX, attackY) : '';
    sides.tm('文本_防守方坐标').text = defender ? cellText(x, y) : '';
    sides.tm('按钮_进攻方跳转').setClick(this, () => isFrom && this.onLinkto(attackX, attackY));
    sides.tm('按钮_防守方跳转').setClick(this, () => defender && this.onLinkto(x, y));
    sides.tm('文本_战场坐标').text = this.cmdMail.isExerciseMail ? '' : FW.G_W('战场 X:{0} Y:{1}', x, y);
  }

  private rendSoldierList(_index: number, item: ViewAt<'ui://mail/组件_邮件_战报士兵'>, player: CmdMailBattlePlayer): void {
    // When the defence is hidden, rows of defenders keep name, head and power but get an empty
    // troop list. Rows of attackers are unaffected.
    const { isDefenceHidden, own, rival } = this.battle;
    const isHidden = isDefenceHidden && !player.attack;
    // The viewer's own row is compared with his rival, each other row with the player shown in it.
    // If A is `own` and B is `rival`, the row of A and the row of B both compare A with B.
    const other = player === own ? rival : player;
    item.tmc('队伍类型').selectedPage = player.attack ? '进攻' : '防守';
    item.tmc('显示兵').isOn = !isHidden;
    item.tm('文本_名字').text = player.cmdBasePlayer.name;
    showHead(item.tm('组件_通用_头像'), player);
    // Whoever wasn't there has nobody to compare with
    item.tm('按钮_属性对比').visible = !!own;
    item.tm('按钮_属性对比').setClick(this, this.onClickAttrCompare, [own, other, isComparable(own, other)]);
    const { total, troops } = isHidden ? { total: 0, troops: [] } : troopsOf(player);
    if (!isHidden) item.tm('文本_数量').text = total;
    // Who was stronger tells most of why a battle ended so
    item.tmc('战力').isOn = Number(player.fightPower) > 0;
    item.tm('文本_战力').text = BigNumberUtil.shotNumber(player.fightPower);
    item.tm('列表_兵种信息').initVirtualList(this, this.renderTroop)(troops);
  }

  private renderTroop(_index: number, cell: ViewGoodsItem, { number, refId, state = 0 }: Troop): void {
    cell.updateByRefId(refId, number);
    cell.setState(state);
  }

  // ---- Taps ----

  private onClickAttrCompare(own?: CmdMailBattlePlayer, other?: CmdMailBattlePlayer, isAllowed = true): void {
    // The gap in power is tested first, so its tip wins even if a side is missing as well. The
    // last branch is reached only with both players present.
    if (!isAllowed) Game.showTip(FW.G_W('双方战力值差距过大，无法查看属性对比'));
    else if (!own || !other) Game.showTip(FW.G_W('该战斗没有防守方，无法查看属性对比'));
    else void Game.CtrlMgr.CtrlMail!.showPanelAttrCompare(own, other);
  }

  private async onPlayVideo(): Promise<void> {
    // `battle` has already been worked out for the viewer, so the refusal needs no request.
    if (this.battle.isDefenceHidden) return Game.showTip(FW.G_W('双方差距悬殊，无法查看回放'));
    const { battleId } = this.cmdMailBattle;
    // The player's own mail passes undefined rather than 0n as its owner.
    await (await Game.CtrlMgr.getCtrlBattle())?.playReportBattle(battleId, this.sharePlayerId || undefined);
  }

  private async onLinkto(x: number, y: number): Promise<void> {
    // Panels are removed before the map is asked to go to the cell, so this one is gone by the
    // time it gets there.
    await FW.GamePanelMgr.removeAllGamePanel();
    await (await Game.CtrlMgr.getCtrlWorld())?.checkLoadScene(x, y);
  }

  private onShare(): void {
    const { battle, cmdMail } = this;
    const playerId = ownId();
    const rival = battle.opponent?.cmdBasePlayer;
    const { mail } = ChatShareType;
    // Without an opponent the name is empty and the icon undefined, but the mail can still be
    // shared. `mailType` is the bare tab, while the requests in `MailPanel` send the tab plus 1.
    const mailName = rival ? Game.ModelMgr.ModelMultiLanguage.getRawPlayerName(rival) : '';
    void Game.CtrlMgr.CtrlChat.sendShareChatMessage(CmdEnumChatRoom.ChatRoom_UNION, {
      type: mail,
      icon: rival?.img,
      mailId: cmdMail.id,
      playerId,
      param: [{ shareType: mail, mailType: tabOf(cmdMail), mailName, isWin: battle.isWin ? '胜利' : '失败' }],
    });
  }

  // ---- Ways to do better ----

  private async onHero(): Promise<void> {
    (await Game.CtrlMgr.getCtrlHero())?.showPanelHeroList();
  }

  private async onSoldierKeZhi(): Promise<void> {
    // The limit is asked before the controller is fetched, so nothing is loaded for a tab that is
    // closed. `onCompoment` does the same with its own key and tab.
    if (isOpen('bingzhongkezhi')) await (await Game.CtrlMgr.getCtrlTech())?.showPanelTechBuduiCenter('TabTechKeZhi');
  }

  private async onCompoment(): Promise<void> {
    if (isOpen('qianghuabujian')) await (await Game.CtrlMgr.getCtrlTech())?.showPanelTechBuduiCenter('TabTechBuJian');
  }
}

const isOpen = (key: string): boolean => Game.ModelMgr.ModelFunctionLimit.isFunctionLimitByKey(key, true);

function showHead(head: ViewPlayerHead, player: CmdMailBattlePlayer | undefined): void {
  // An absent player still needs a call, as the head would otherwise keep what it showed before.
  if (!player) return head.updateHeadBg();
  const { gender, headFrameRefId, img } = player.cmdBasePlayer;
  // The third argument tells whether there is a frame at all: a `headFrameRefId` of 0 gives false.
  head.updateHead(img, gender, headFrameRefId > 0, headFrameRefId);
}
