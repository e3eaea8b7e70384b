/*
 * Runs the main expedition screen: the current place, the three hero slots, the loot timer, the
 * gift packs and the buttons to the panels around them. Opening wires the buttons, draws what the
 * model already holds, subscribes to network messages and then asks the server, whose answer fills
 * the model and causes another drawing. The fights in the background belong to an IdleBattle,
 * which reads the model through callbacks, and while it rushes the buttons guarded by
 * `unlessRushing` do nothing. The packs are kept here, whereas place and heroes are read from the
 * model at each drawing.
 */
import { clock } from '../../engine';
import { FW } from '../../framework/FW';
import { NetSocket } from '../../framework/net/NetSocket';
import { TimeUtil } from '../../framework/utils/TimeUtil';
import type { CmdExpeditionGiftbag } from '../../netProto/messages';
import { PanelFullBase } from '../../script/controller/common/PanelFullBase';
import { RedDotType } from '../../script/controller/redDot/RedDotType';
import { Game } from '../../script/Game';
import { countdown } from '../../script/utils/countdown';
import { renews } from '../../script/utils/renews';
import { Gathered, gathered, gatheringSince } from './gathering';
import { runningGift } from './gifts';
import { IdleBattle } from './IdleBattle';
import { chapterName, placeName, rateOf } from './names';

/**
 * The order counts: position i shows the hero whose `index` is i + 1, so the first name belongs to
 * index 1.
 */
const SLOTS = ['组件_英雄1', '组件_英雄2', '组件_英雄3'] as const;
const TRAINING = [RedDotType.RDTechQiangHua, RedDotType.RDTechKezhi] as const;

const AWAY = 0.45;

/** The player's expedition: where it is, who goes, and what it has gathered while he was away. */
export class PanelExpedition extends PanelFullBase {
  static override readonly __cname: string = 'PanelExpedition';

  /**
   * The info answer and the pack broadcast replace this list, while a battle's answer adds to it.
   * The running pack is picked from it anew at each drawing and each click.
   */
  private gifts: readonly CmdExpeditionGiftbag[] = [];
  private battle!: IdleBattle;

  getPoolUrl() {
    return 'ui://expedition/组件_远征行动_界面' as const;
  }

  init(): void {
    const { com } = this;
    const { CtrlExpedition, CtrlRedDot, CtrlTip } = Game.CtrlMgr;
    com.tm('按钮_通用_问号').setClick(CtrlTip, CtrlTip.showPanelShowHelpByKey, ['yuanzhengxingdong']);
    // This button and the help button answer even during a fast battle, unlike those in the table
    // below.
    com.tm('按钮_挂机奖励').setClick(this, this.compare);
    const buttons = {
      按钮_地图: () => this.openMap(),
      按钮_buff: () => Game.CtrlMgr.CtrlExpedition!.showPanelExpeditionBuff(),
      按钮_排行榜: () => Game.CtrlMgr.CtrlExpedition!.showPanelExpeditionRank(),
      按钮_战斗: () => Game.CtrlMgr.CtrlExpedition!.showPanelExpeditionFight(),
      按钮_挑战: () => this.challenge(),
      按钮_强化: () => Game.CtrlMgr.CtrlExpedition!.showPanelExpeditionQianghua(),
      按钮_商店: () => Game.CtrlMgr.CtrlExpedition!.showPanelExpeditionShop(),
      按钮_挂机: () => this.collect(),
      按钮_礼包: () => this.openGift(),
    } as const;
    for (const [name, open] of Object.entries(buttons))
      com.tm(name as keyof typeof buttons).setClick(this, this.unlessRushing, [open]);
    for (const [i, slot] of SLOTS.entries())
      com.tm(slot).setClick(this, this.unlessRushing, [
        () => {
          // Read at the click rather than in init, so that the choice starts from the heroes as
          // they are by then.
          const tlHero = Game.ModelMgr.ModelExpedition.getSelHero();
          return CtrlExpedition!.showPanelExpeditionHeroSel({
            index: i + 1,
            tlHero,
            // Only sends the choice. The slots are redrawn once CmdExpeditionHeroSetRspMsg comes
            // back.
            callback: (heroes) => CtrlExpedition!.doSendChangeHero(heroes),
          });
        },
      ]);

    this.battle = new IdleBattle({
      stage: com.tm('组件_地图'),
      sky: com.tm('组件_收集'),
      chest: com.tm('宝箱'),
      // A function, because the place changes while the panel is open. Until a place is known,
      // area 1 is taken.
      area: () => Game.ModelMgr.ModelExpedition.getDataMap()?.area ?? 1,
      isGathering: () => !!gatheringSince(),
      onWon: () => this.updateBattle(),
      onBegin: () => this.callOut(),
    });
    com.tm('组件_地图').tmc('英雄').isOn = false;
    this.updateView();
    for (const badge of TRAINING) CtrlRedDot.eventProxy.addListener(badge, this, this.updateRedDots);
    if (Game.AppSdk.isShowPayBtn())
      NetSocket.msgEventProxy.addListener('CmdExpeditionGiftBagBroMsg', this, ({ tlCmdExpeditionGiftbag }) => {
        this.gifts = tlCmdExpeditionGiftbag;
        this.updateGift();
        this.offer(tlCmdExpeditionGiftbag);
      });
    // Also for whoever goes back right after the fight
    NetSocket.msgEventProxy.addListener('CmdExpeditionBattleRspMsg', this, ({ tlCmdExpeditionGiftbag }) => {
      // Nothing is redrawn here. The added packs appear with the next `updateGift`, for example
      // when the panel becomes the top one again.
      this.gifts = [...this.gifts, ...tlCmdExpeditionGiftbag];
    });
    // The answer reaches the model only after this
    NetSocket.msgEventProxy.addListener('CmdExpeditionHeroSetRspMsg', this, () => clock.defer(this, this.updateView));
    // Not awaited, so the panel opens with what the model has and is corrected when the answer
    // arrives.
    void this.ask();
    // Fast battles are counted by the day
    renews(this, this.ask);
    void this.battle.begin();
  }

  override release(): void {
    Game.CtrlMgr.CtrlGuide.removeCustomGuideCom();
    // The battle works on parts of this panel's view, so it ends before the base class releases
    // the panel.
    this.battle.release();
    super.release();
  }

  override becomeTop(opened: boolean): void {
    if (!opened) this.updateView();
  }

  /** What a fight has changed. If packs have come with it, they are offered. */
  showProgress(gifts: readonly CmdExpeditionGiftbag[]): void {
    this.updateView();
    if (gifts.length) this.offer(gifts);
  }

  /** For the tutorial, which may go on to the map. */
  checkGuideData({ type }: { readonly type?: string }): boolean {
    if (type === 'clickMap') this.unlessRushing(() => this.openMap());
    return true;
  }

  /** Plays a fast battle before its loot is shown. */
  rush(done: () => unknown): void {
    // The slots regain full opacity before `done` runs, so what it opens finds them restored.
    this.showHeroes(false);
    this.battle.rush(() => {
      this.showHeroes(true);
      done();
    });
  }

  /**
   * A click during a fast battle is dropped, not put off until its end.
   */
  private unlessRushing(open: () => unknown): void {
    if (!this.battle.isRushing) open();
  }

  private async ask(): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdExpeditionInfoReqMsg', {}, this);
    if (!answer) return;
    // The model has to be filled first, since the battle's `area` callback and `updateView` read
    // the place from it. Without an answer, the old data and packs stay.
    Game.ModelMgr.ModelExpedition.setData(answer);
    this.gifts = answer.tlCmdExpeditionGiftbag;
    this.battle.showArea();
    this.updateView();
    if (gathered() === Gathered.enough) this.pointAtLoot();
  }

  // ---- Where it is ----

  private updateView(): void {
    const { com } = this;
    const { ModelExpedition } = Game.ModelMgr;
    const place = ModelExpedition.getDataMap();
    com.tm('文本_名字').text = placeName(place);
    com.tm('按钮_挂机奖励').text = rateOf(place);
    com.tmc('奖励提升').isOn = !!ModelExpedition.getRefNextMap();
    com.tm('按钮_挑战').text = ModelExpedition.isAllPass() ? FW.G_W('已通过') : FW.G_W('挑战{0}', chapterName(place));
    this.updateBattle();
    this.updateGift();
    this.updateLoot();
    this.updateRedDots();
    if (!ModelExpedition.isNewMap()) return;
    // Cleared before the map opens. Otherwise each later `updateView`, such as the one on coming
    // back to the top, would open the map again.
    ModelExpedition.clearNewMapFlag();
    void Game.CtrlMgr.CtrlExpedition!.showPanelExpeditionMap();
  }

  private updateRedDots(): void {
    const { com } = this;
    const isLit = TRAINING.some((badge) => Game.ModelMgr.ModelRedDot.getRD(badge).getIsActive());
    com.tm('按钮_战斗').tmc('红点').isOn = !Game.ModelMgr.ModelExpedition.getFightIndex();
    com.tm('按钮_强化').tmc('红点').isOn = isLit;
  }

  /** The world while there is nothing to see on a map yet, or no longer. */
  private openMap(): void {
    const { ModelExpedition } = Game.ModelMgr;
    const { CtrlExpedition } = Game.CtrlMgr;
    // Index 1 still leads to the world map; from index 2 on the chapter opens, until everything is
    // passed.
    const isUnderWay = !ModelExpedition.isAllPass() && ModelExpedition.getIndex(ModelExpedition.getDataMap()) > 1;
    void (isUnderWay ? CtrlExpedition!.showPanelExpeditionChapter() : CtrlExpedition!.showPanelExpeditionMap());
  }

  private challenge(): void {
    const { ModelExpedition } = Game.ModelMgr;
    // Asked before the place, because a place can still be there after the last checkpoint.
    if (ModelExpedition.isAllPass()) Game.showTip(FW.G_W('已全部通过'));
    else if (ModelExpedition.getDataMap()) void Game.CtrlMgr.CtrlExpedition!.showPanelExpeditionChapterInfo();
    // An answer that was lost is asked for again
    else void this.ask();
  }

  // ---- Who goes ----

  private updateBattle(): void {
    const { com } = this;
    const { ModelExpedition } = Game.ModelMgr;
    const heroes = ModelExpedition.getSelHero();
    for (const [i, name] of SLOTS.entries()) {
      // Slot i looks for index i + 1. If nobody has it, id 0 is looked up, and a slot without a
      // hero hides its picture.
      const hero = Game.ModelMgr.ModelHero.getCmdHero(heroes.find(({ index }) => index === i + 1)?.heroRefId ?? 0);
      const slot = com.tm(name);
      slot.tmc('英雄').isOn = !!hero;
      if (hero) slot.tm('组件_通用_英雄').updateByCmdX(hero);
      slot.tm('组件_通用_英雄').notShowTips = true;
    }
    for (const { heroRefId, index } of heroes) this.battle.setHero(index, heroRefId);
    const place = ModelExpedition.getDataMap();
    // Reaching the demand is enough: with a `fightPower` of 1000, heroes worth exactly 1000 light
    // the buff. Without a place it stays off.
    com.tmc('buff').isOn = !!place && place.fightPower <= ModelExpedition.calcValueSelHero(heroes);
  }

  /** They fade while they are away. */
  private showHeroes(areHere: boolean): void {
    for (const slot of SLOTS) this.com.tm(slot).alpha = areHere ? 1 : AWAY;
  }

  /** Before every other fight one of them does. */
  private callOut(): void {
    const heroes = Game.ModelMgr.ModelExpedition.getSelHero();
    // Three heroes give an index from 0 to 2. With none the result is undefined, which the next
    // line catches along with half of the other calls.
    const hero = heroes[Math.floor(Math.random() * heroes.length)];
    if (!hero || Math.random() < 0.5) return;
    const stage = this.com.tm('组件_地图');
    const banner = stage.tm('组件_英雄');
    const known = Game.RefMgr.RefGoods.getRef(hero.heroRefId);
    banner.tm('icon').url = known?.icon ?? '';
    banner.tm('title').text = known?.name ?? '';
    stage.tmc('英雄').isOn = true;
    banner.getTransition('t0').play(() => (stage.tmc('英雄').isOn = false));
  }

  // ---- What it has gathered ----

  private updateLoot(): void {
    const { com } = this;
    const most = Game.RefMgr.RefExpeditionConfig.setting('maxHangingTime') ?? 0;
    const bar = com.tm('进度条_挂机');
    bar.max = most;
    // The countdown tells the time left, but the bar shows the time passed: with a limit of 3600
    // and 600 left it reads 3000. Before any gathering it reads 0.
    const show = (left: number): void => {
      const passed = gatheringSince() ? Math.max(0, most - left) : 0;
      bar.value = passed;
      com.tm('文本_时间').text = TimeUtil.timeSec2HMSStr(passed);
    };
    show(most);
    com.tm('文本_说明').text = FW.G_W(gatheringSince() ? '英雄昼夜不停地收集荣誉。' : '请先进行挑战');
    // The end is the start plus the limit, so 1000 and 3600 give 4600. A start of 0 is passed on
    // as it is, not taken for an end at 0 + 3600.
    countdown(bar, { until: () => gatheringSince() && gatheringSince() + most, tick: show });
  }

  /**
   * The mark is removed by `collect`, or by `release` if the player leaves without collecting.
   */
  private pointAtLoot(): void {
    const button = this.com.tm('按钮_挂机');
    Game.CtrlMgr.CtrlGuide.addCustomGuideCom(button);
  }

  private compare(): void {
    if (Game.ModelMgr.ModelExpedition.getRefNextMap()) void Game.CtrlMgr.CtrlExpedition!.showPanelExpeditionColl();
    else Game.showTip(FW.G_W('没有下一张地图了'));
  }

  private async collect(): Promise<void> {
    Game.CtrlMgr.CtrlGuide.removeCustomGuideCom();
    const state = gathered();
    if (state === Gathered.nothing) return Game.showTip(FW.G_W('请先进行挑战'));
    if (state === Gathered.tooLittle) return Game.showTip(FW.G_W('收取速度太快'));
    const answer = await Game.AppNetwork.send('CmdExpeditionRewardReqMsg', {}, this);
    if (!answer) return;
    this.updateLoot();
    await Game.CtrlMgr.CtrlExpedition!.showPanelExpeditionCollReward(answer);
  }

  // ---- Packs ----

  private updateGift(): void {
    const { com } = this;
    const button = com.tm('按钮_礼包');
    const gift = Game.AppSdk.isShowPayBtn() ? runningGift(this.gifts) : undefined;
    com.tmc('礼包').isOn = !!gift;
    countdown(button, {
      // One second is added here and taken off again in the label. A pack ending at 100 counts
      // down to 101, so its end time is already past when `end` looks for another running pack.
      until: () => gift && gift.endTime + 1,
      tick: (seconds) => (button.text = TimeUtil.timeSec2HMSStr(Math.max(0, seconds - 1))),
      end: () => this.updateGift(),
    });
  }

  /** By itself, what has just come. */
  private offer(gifts: readonly CmdExpeditionGiftbag[]): void {
    // Judges only the packs passed in, so an older one in `this.gifts` does not pop up again.
    const gift = Game.AppSdk.isShowPayBtn() ? runningGift(gifts) : undefined;
    if (gift) void Game.CtrlMgr.CtrlExpedition!.showPanelExpeditionGift({ ...gift, isAutoPopup: true });
  }

  private openGift(): void {
    // The pack may have run out since the button was drawn. In that case the button is refreshed
    // instead.
    const gift = runningGift(this.gifts);
    if (gift) void Game.CtrlMgr.CtrlExpedition!.showPanelExpeditionGift(gift);
    else this.updateGift();
  }
}
