/*
 * Draws the player's figures, head and red dots from cached data, and answers taps with a panel or
 * a short description. init binds the widgets and listeners, then calls the same update methods
 * that the listeners use, so the first draw and later ones take one path. An update of CmdPlayer
 * brings the current player, the changed fields and their earlier values; the earlier ones serve
 * to report spent diamonds and to hand a change of level to reachLevel. init has to run before
 * anything is drawn, since showPlayer needs the amounts created there.
 */
import { EventType } from '../../../../framework/cache/GameCache';
import { GameCacheMgr } from '../../../../framework/cache/GameCacheMgr';
import { FW } from '../../../../framework/FW';
import { BigNumberUtil } from '../../../../framework/utils/BigNumberUtil';
import type { Amount } from '../../../../framework/utils/BigNumberUtil';
import type { CmdPlayer } from '../../../../netProto/messages';
import { AppGameUI } from '../../../base/AppGameUI';
import { Game } from '../../../Game';
import { RefGame } from '../../../ref/RefGame';
import { EventCenterEventType } from '../../EventCenter';
import { RedDotType } from '../../redDot/RedDotType';
import { sortingOrders } from '../hud';
import { openProfile } from './openProfile';
import { reachLevel } from './reachLevel';
import { RunningAmount } from './RunningAmount';

/** What the player has, at the upper edge of the screen. It is the one that tells the game of his new levels. */
export class UIMainUp extends AppGameUI {
  static override readonly __cname: string = 'UIMainUp';

  /**
   * Its get() may yield nothing, so the methods that read it check for a player first.
   */
  private readonly player = GameCacheMgr.instance.getCache('CmdPlayer');
  /**
   * Assigned in init, because the text fields it wraps belong to the loaded component.
   */
  private amounts!: Readonly<Record<'gold' | 'diamond' | 'fightPower', RunningAmount>>;

  getComUrl() {
    return 'ui://main/组件_主UI_上UI' as const;
  }

  override getLiuhaiHeightAdjust(): number {
    return FW.SdkConfig.mainUIAdjustLH;
  }

  init(): void {
    const { com, player } = this;
    this.container.sortingOrder = sortingOrders.up;
    com.toFullCenterParent(this.container);
    // Gold and fight power are shortened; diamonds are written out in full through String.
    const short = (amount: Amount): string => BigNumberUtil.shotNumber(amount);
    this.amounts = {
      gold: new RunningAmount(com.tm('金币', '文本'), short),
      diamond: new RunningAmount(com.tm('钻石', '文本'), String),
      fightPower: new RunningAmount(com.tm('战斗力', '文本'), short),
    };
    this.bindTaps();

    player.eventProxy.addListener(EventType.onUpdate, this, this.updateCmdPlayerInfo);
    Game.addListener(EventCenterEventType.hitPropertyAni, this, this.playHitPropertyAni);
    Game.addListener(EventCenterEventType.subPlayerData, this, this.updatePay);
    Game.addListener(EventCenterEventType.updateMainUIUp, this, this.updateView);
    const { eventProxy: badges } = Game.CtrlMgr.CtrlRedDot;
    badges.addListener(RedDotType.RDHead, this, this.updateRDHead);
    badges.addListener(RedDotType.RDVIPExclusive, this, this.updateRDVIPGift);
    GameCacheMgr.instance.getCache('CmdOrnament').eventProxy.addListener(EventType.onChange, this, this.updateHead);
    GameCacheMgr.instance.getCache('CmdCapitalBuff').eventProxy.addListener(EventType.onChange, this, this.updateBuff);
    // Listeners report later changes only, so what is cached by now is drawn here. updateView
    // covers neither the pay mark nor the buff, hence the two extra calls.
    this.updatePay();
    this.updateBuff();
    this.updateView();
  }

  private bindTaps(): void {
    const { com } = this;
    com.tm('头像').setClick(this, openProfile);
    com.tm('经验').setClick(this, this.onShowExp);
    com.tm('战斗力').setClick(this, this.onShowFightPower);
    // Page '无' puts away the description that describe() has opened.
    com.tm('按钮_透明').setClick(this, () => (com.tmc('描述').selectedPage = '无'));
    com.tm('金币').setClick(this, this.onAddGold);
    com.tm('钻石').setClick(this, this.onAddDiamond);
    com.tm('体力').setClick(this, () => Game.CtrlMgr.CtrlPlayer.showPanelPlayerStaminaRecover());
    com.tm('VIP').setClick(this, this.onShowVip);
    com.tm('buff').setClick(this, async () => (await Game.CtrlMgr.getCtrlActivityCapital())?.showPanelCapitalBuff());
  }

  // ---- What it shows ----

  private updateView(): void {
    // Without a cached player the figures stay as they are, but the red dots are still refreshed,
    // as they come from other models.
    const player = this.player.get();
    if (player) this.showPlayer(player);
    this.updateRDHead();
    this.updateRDVIPGift();
  }

  /**
   * The third argument holds the values from before the update, with unchanged fields absent.
   * Going from 50 diamonds to 20 compares 50 > 20 and sends the event; going from 20 to 50 does
   * not. If diamonds did not change, the default 0 keeps the comparison false.
   */
  private updateCmdPlayerInfo(
    player: CmdPlayer,
    values: Readonly<Partial<CmdPlayer>>,
    { level, diamond = 0 }: Readonly<Partial<CmdPlayer>>,
  ): void {
    this.showPlayer(player);
    if (values.vipLevel !== undefined) {
      // The read mark is reset before the redraw, which asks the same model whether to show the
      // dot.
      Game.ModelMgr.ModelActivity.setRDVIPGiftReadrd(false);
      this.updateRDVIPGift();
    }
    if (diamond > player.diamond) Game.AppSdk.sendAdjustEvent('Store_Purchase');
    if (level !== undefined) reachLevel(player.level, level);
  }

  /**
   * Rewrites the whole strip whichever field changed, so callers need not tell what is new.
   */
  private showPlayer({ gold, diamond, fightPower, stamina, staminaLimit, level, vipLevel }: CmdPlayer): void {
    const { com, amounts } = this;
    amounts.gold.show(gold);
    amounts.diamond.show(diamond);
    amounts.fightPower.show(fightPower);
    com.tm('体力', '文本').text = String(stamina);
    com.tm('体力', '进度条_体力').max = staminaLimit;
    com.tm('体力', '进度条_体力').value = stamina;
    com.tm('VIP', '文本_VIP等级').fill({ level: vipLevel });
    com.tm('经验', '文本').fill({ level });
    // The bar's value is worked out by ModelPlayer, not taken from the player passed in.
    com.tm('经验', '进度条_升级').value = Game.ModelMgr.ModelPlayer.getPlayerExpInfo().prgValue;
    this.updateHead();
  }

  private updateHead(): void {
    // Reads the player anew, because the CmdOrnament listener calls this without passing one.
    const player = this.player.get();
    if (player) this.com.tm('头像', '组件_通用_玩家头像').updateHead(player.img, player.gender);
  }

  private updateRDHead(): void {
    const isActive = Game.ModelMgr.ModelRedDot.getRD(RedDotType.RDHead).getIsActive();
    this.com.tm('头像').tmc('红点').isOn = isActive;
  }

  private updateRDVIPGift(): void {
    const isActive = Game.ModelMgr.ModelActivity.getRDVIPGiftUIUp();
    this.com.tm('VIP').tmc('红点').isOn = isActive;
  }

  private updateBuff(): void {
    this.com.tmc('buff').isOn = !!Game.ModelMgr.ModelCapital.getCmdCapitalBuff();
  }

  private updatePay(): void {
    this.com.tm('钻石').tmc('可充值').isOn = Game.AppSdk.isShowPayBtn();
  }

  /** Something won has arrived. The map shows none of it. */
  private playHitPropertyAni(key: string): void {
    if (!Game.onMainCity) return;
    // Keys other than these two play nothing.
    if (key === RefGame.keyGold) this.com.tm('金币').getTransition('t0').play();
    if (key === RefGame.keyFightPower) this.com.tm('战斗力').getTransition('t0').play();
  }

  // ---- Taps ----

  private onShowExp(): void {
    const { isMax, exp, nextExp } = Game.ModelMgr.ModelPlayer.getPlayerExpInfo();
    // At the highest level the pair of figures gives way to a fixed text.
    const progress = isMax
      ? FW.G_W('已满级')
      : FW.G_W('经验：{0}/{1}', BigNumberUtil.shotNumber(exp), BigNumberUtil.shotNumber(nextExp));
    // Two lines: the progress, then the property's description. The inner describe is the function
    // at the end of the module, not the method of that name.
    this.describe('经验', `${progress}\n${describe(RefGame.keyExp)}`);
  }

  private onShowFightPower(): void {
    this.describe('战力', describe(RefGame.keyFightPower));
  }

  /**
   * Fills in the text before switching the page, so the description does not open with the words
   * of the previous tap.
   */
  private describe(page: '战力' | '经验', words: string): void {
    const { com } = this;
    com.tm('组件_描述', '描述_文本').text = words;
    com.tmc('描述').selectedPage = page;
    com.tm('组件_描述').getTransition('t0').play();
  }

  private onAddGold(): void {
    Game.CtrlMgr.CtrlMusic.playSound('dianjijinbizuanshi');
    void Game.CtrlMgr.CtrlUI.showPanelGetGolds(false);
  }

  private async onAddDiamond(): Promise<void> {
    // Without payment the tap ends in a tip, before any sound or panel.
    if (!Game.AppSdk.isShowPayBtn()) return Game.showTipNotOpenNow();
    Game.CtrlMgr.CtrlMusic.playSound('dianjijinbizuanshi');
    await (await Game.CtrlMgr.getCtrlShopl())?.showPanelShop('TabDiamondShop', false);
  }

  private async onShowVip(): Promise<void> {
    if (!Game.AppSdk.isShowPayBtn()) return Game.showTipNotOpenNow();
    const { ModelActivity } = Game.ModelMgr;
    // Marked as read only while the dot is due. The redraw follows at once instead of waiting for
    // the activity controller to be fetched.
    if (ModelActivity.getRDVIPGiftUIUp()) ModelActivity.setRDVIPGiftReadrd(true);
    this.updateRDVIPGift();
    await (await Game.CtrlMgr.getCtrlActivity())?.showPanelVip();
  }
}

/**
 * A property without reference data gives empty text, so that "undefined" never gets into the
 * description.
 */
const describe = (key: string): string => Game.RefMgr.RefPlayerPropertyKey.getData(key)?.describe ?? '';
