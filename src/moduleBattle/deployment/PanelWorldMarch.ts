/*
 * Lets the player place an army, compares it with the enemy and sends it off. init() keeps the
 * server's answer in `march` and its troop info in `told`, and builds the deployment, the traps
 * and, for a rally, the Rally from them. askWorth() later replaces both fields and rebuilds the
 * troops, so they change while the screen is open. changed() turns the placed troops into figures
 * and sets `isWeak`, which clickFight() reads to decide whether to ask first. From there doFight()
 * and doFight1() either hand the request to `march.callback` or send it and close the screen.
 */
import { FW } from '../../framework/FW';
import { BigNumberUtil } from '../../framework/utils/BigNumberUtil';
import { TimeUtil } from '../../framework/utils/TimeUtil';
import { CmdHeroStateEnum, CmdMarchType } from '../../netProto/CmdInterface';
import type { CmdBaseSaveFormation, CmdFormationBatch } from '../../netProto/messages';
import { PanelFullBase } from '../../script/controller/common/PanelFullBase';
import { askUnlessTold } from '../../script/controller/tip/askUnlessTold';
import { bigTypeKey } from '../../script/controller/worldCommon/WorldItem';
import { Game } from '../../script/Game';
import { cellText } from '../../script/utils/cellText';
import { countdown } from '../../script/utils/countdown';
import { serverNow } from '../../script/utils/serverCalendar';
import type { Component } from '../../uikit';
import { aimOf, isAid, placeOf, readOpponent } from './aims';
import type { Aim, Opponent } from './aims';
import { Deployment } from './Deployment';
import type { Screen } from './Deployment';
import type { HeroRules } from './heroChoice';
import { Rally } from './Rally';
import { SavedArmies } from './SavedArmies';
import { Traps } from './Traps';
import { ordersOf, Troops } from './Troops';
import type { Unit } from './Troops';
import { figuresOf, isEven } from './figures';
import type { MarchRequest, TroopInfo, WorldMarch } from './worldMarch';
import { unitsFor } from './units';
import { Worth } from './worth';

const SWITCH = 'marchOneSet';
/** Nobody is attacked there. */
const HELPING: readonly Aim['page'][] = ['采集', '援助'];

/** Has the player set up an army that marches over the map, or fights elsewhere for whoever has opened the screen. */
export class PanelWorldMarch extends PanelFullBase implements Screen {
  static override readonly __cname: string = 'PanelWorldMarch';
  override isIgnoreCloseToBecomeTopOther = true;

  readonly switchKey = SWITCH;
  heroRules: HeroRules = {};
  areLent = false;
  private march!: WorldMarch;
  private told: TroopInfo = {};
  private aim: Aim = { page: '空' };
  private opponent: Opponent = {};
  /** Of all enemies, where the server doesn't tell their power. */
  private enemyLife = '0';
  private deployment!: Deployment;
  private rally: Rally | undefined;
  private traps!: Traps;
  private saved: SavedArmies | undefined;
  /** The server has refused to tell more of a rally. */
  private isOver = false;
  private isFighting = false;
  /** The enemy is stronger. */
  private isWeak = false;

  getPoolUrl() {
    return 'ui://battle/组件_战场_出征_世界' as const;
  }

  /**
   * Fields are set before what reads them: newTroops() needs `march` and `told`, and roomFor() and
   * changed() give other results once `rally` is set. That is why the rally is built and showAim()
   * has run before the deployment is updated.
   */
  init(march: WorldMarch): void {
    const { com } = this;
    const { paramEx = {} } = march;
    Game.CtrlMgr.CtrlMusic.playMusic('zhandouyinyue');
    this.areLent = !!paramEx.isStaticSoldier;
    this.heroRules = {
      limitType: paramEx.limitHeroType,
      isNoCheckHeroState: paramEx.isNoCheckHeroState,
      isExercise: paramEx.isWarExercise || paramEx.warExerciseNationalKey === 'all',
      useConfigHeroKey: paramEx.warExerciseNationalKey === 'hero' ? 'exerciseHeroLimit' : undefined,
    };
    this.march = march;
    this.told = march.cmdMarchInfoRspMsg;
    const board = com.tm('组件_布阵');
    this.deployment = new Deployment(board, this.newTroops(), this);
    this.deployment.worth = new Worth(this.told.cmdSoldierAttribute);
    this.deployment.heroes.set(this.told.cmdMarchFormation?.cmdHeroFormation?.tlHeroRefId ?? []);
    this.deployment.heroes.settle();
    this.traps = new Traps(board, this.told.cmdMarchFormation?.cmdTrapFormation?.index);
    if (march.isMultiple) this.rally = new Rally(com.tm('组件_集结'), this.told, march);
    com.tmc('行军时间').selectedPage = march.isMultiple ? '集结' : '0';
    this.showEnemies();
    this.showAim();
    this.checkTimeCountDown();
    board.tmc('去向').selectedPage = march.callback ? '比试' : '出征';
    board.tm('按钮_战斗').setClick(this, this.clickFight);
    // This is a mere warning: the player can still place troops and click to fight.
    if (!march.callback && !this.told.canMarch) Game.showTip(FW.G_W('当前行军时间大于对方运送时间，无法进行阻击，请谨慎出征'));
    this.deployment.update();
    this.prepare();
  }

  override release(): void {
    this.deployment.release();
  }

  /** The hero picker has closed. */
  override becomeTop(opened: boolean): void {
    if (opened) return;
    this.deployment.heroes.updateHero();
    void this.deployment.updateChangeHero();
  }

  /** The cell of a kind of soldiers, at which the tutorial points. */
  getGuideCom({ index }: { readonly index: number }): Component | undefined {
    return this.com.tm('组件_布阵', 'list').itemAt(index) as Component | undefined;
  }

  // ---- What the server tells ----

  private newTroops(): Troops {
    // Sorts a copy, so the server's list keeps its order. The capacities then follow the site
    // numbers: site 2 with 50 and site 1 with 80 give [80, 50], which fits the zero-based sites
    // that prepare() uses.
    const sites = this.told.cmdMarchFormation?.tlCmdMarchFormationSite ?? [];
    const capacities = [...sites].sort((a, b) => a.site - b.site).map(({ number }) => number);
    return new Troops(this.units(), capacities, (placed) => this.roomFor(placed));
  }

  units(): readonly Unit[] {
    return unitsFor(this.march.paramEx);
  }

  /** Rallies and cities take a certain number. Whoever calls a rally takes nobody's room. */
  private roomFor(placed: number): number | undefined {
    // Undefined means that this march has no such limit. With a maximum of 1000, 600 already there
    // and 150 placed, a player who joins or aids has room for 250 more. For his own rally the
    // result stays 400, whatever he has placed. It never drops below 0, even if the place is
    // overfull.
    const { curSoldierNum = 0, maxSoldierNum = 0 } = this.told;
    if (!this.march.isMultiple && !isAid(this.march)) return undefined;
    return Math.max(0, maxSoldierNum - curSoldierNum - (this.rally?.isOwn ? 0 : placed));
  }

  /** Loads what a battle will show, and fills the places that the player or the server wants filled. */
  private prepare(): void {
    const { deployment, told: info, march } = this;
    const { isAutoSetLstSoldier, isShowOneSet, isShowSaveFormation } = march.paramEx ?? {};
    for (const [first] of deployment.troops.groups) Game.CtrlMgr.CtrlBattle!.skills.loadSkillResBySoldierRefId(first!.refId);
    // An absent flag counts as yes; the saved armies are left out just when it is explicitly
    // false. The same holds for isShowOneSet below.
    if (isShowSaveFormation !== false)
      this.saved = new SavedArmies(deployment.board, info.tlCmdBaseSaveFormation ?? [], {
        apply: (batch) => this.apply(batch),
        current: () => this.getTlCmdFormationBatch(),
      });
    // The server's proposal is used if initOneSet() returns false and the caller has asked for
    // automatic filling. Otherwise the places stay as they are by now.
    if (deployment.initOneSet(isShowOneSet !== false) || !isAutoSetLstSoldier) return;
    const proposed = (info.cmdMarchFormation?.tlCmdMarchFormationSite ?? []).filter(({ soldierRefId }) => soldierRefId);
    // The server counts sites from 1, the troops from 0. Sites without a kind of soldier were
    // dropped above.
    const orders = proposed.map(({ number, site, siteNum, soldierRefId: refId }) => ({ site: site - 1, refId, number, siteNum }));
    // Two passes over the same sites: the first asks for siteNum on each, the second for number.
    // With siteNum 200 and number 500, a site is asked to hold 200 first and 500 afterwards.
    deployment.troops.complete(orders.map(({ siteNum, ...order }) => ({ ...order, number: siteNum })));
    deployment.troops.complete(orders);
    deployment.update();
  }

  /** Asks anew what soldiers are worth. Those who stand on sites that are still open stay there. */
  async askWorth(former?: readonly number[]): Promise<void> {
    const { deployment, march } = this;
    // Copied before the wait, so that settle() and the tips below work with the heroes the
    // question was about, even if the choice changes meanwhile.
    const tlHeroRefId = [...deployment.heroes.ids];
    const index = this.told.cmdMarchFormation?.cmdHeroFormation?.index ?? 1;
    const change = { ...march, cmdHeroFormation: { index, tlHeroRefId }, isLeagueMass: !!march.isMultiple };
    const CtrlBattle = Game.CtrlMgr.CtrlBattle!;
    // The opener may answer the question itself; otherwise the battle controller does.
    const answer = await (march.callbackUpdateChangeHero?.(change) ?? CtrlBattle.getPanelWorldMarch_(change));
    if (this.isDestroyed()) return;
    // For a rally an empty answer means that it is gone, and refusal() then gives the reason. A
    // later answer clears the flag again. Without an answer, the rest of the screen keeps its
    // former state.
    this.isOver = !answer && !!march.isMultiple;
    if (!answer) return;
    // The answer doesn't replace the callback, since that decides in doFight1() whether a march is
    // sent at all. The extra parameters survive if the answer has none.
    this.march = { ...march, ...answer, callback: march.callback, paramEx: answer.paramEx ?? march.paramEx };
    this.told = answer.cmdMarchInfoRspMsg;
    // Has to be read before the troops are replaced, as the new ones start without the player's
    // placement. arrange() then puts these orders back.
    const { orders } = deployment.troops;
    deployment.heroes.settle(tlHeroRefId);
    deployment.troops = this.newTroops();
    deployment.troops.arrange(orders);
    deployment.worth = new Worth(this.told.cmdSoldierAttribute);
    this.rally?.update(this.told);
    this.showAim();
    deployment.update();
    if (former) void CtrlBattle.showHeroAttrAddTips(tlHeroRefId, former, this.heroRules.useConfigHeroKey);
  }

  // ---- Saved armies ----

  private async apply(batch: CmdFormationBatch | undefined): Promise<void> {
    // Heroes come first and are awaited; the soldiers are then placed on whatever troops the
    // deployment holds by that time. For a slot without a saved army the batch is undefined, and
    // the heroes are set to an empty list.
    const { deployment } = this;
    // A hero on the march can't be used twice. One that the model doesn't know isn't taken for
    // being away.
    const isAway = (id: number): boolean =>
      Game.ModelMgr.ModelHero.getCmdHero(id)?.cmdHeroStateEnum === CmdHeroStateEnum.HeroState_march;
    deployment.heroes.set((batch?.cmdHeroFormation?.tlHeroRefId ?? []).filter((id) => !isAway(id)));
    await deployment.updateChangeHero(false);
    if (this.isDestroyed()) return;
    deployment.troops.clear();
    deployment.troops.arrange(ordersOf(batch));
    deployment.update();
  }

  /** The war hall has saved an army. */
  updateTlFormationData(saved: CmdBaseSaveFormation): void {
    this.saved?.keep(saved);
  }

  private getTlCmdFormationBatch(): CmdFormationBatch | undefined {
    // Undefined if the deployment has no army, so that SavedArmies has nothing to save. Traps
    // aren't part of a saved army.
    const tlCmdFormationSite = this.deployment.army;
    return tlCmdFormationSite && { tlCmdFormationSite, cmdHeroFormation: this.heroFormation, cmdTrapFormation: null };
  }

  private get heroFormation() {
    // Null where heroes aren't shown. The ids are copied, so a later choice doesn't alter a
    // request already built.
    const { heroes } = this.deployment;
    const index = this.told.cmdMarchFormation?.cmdHeroFormation?.index ?? 1;
    return heroes.isShown ? { index, tlHeroRefId: [...heroes.ids] } : null;
  }

  // ---- What is shown ----

  private showEnemies(): void {
    const { deployment, told: info, march } = this;
    const formation = info.targetCmdFormation;
    deployment.field.showEnemies(formation, march.paramEx?.isWarExercise);
    // Sites are counted in the first batch alone, and not at all if the server gives a
    // formationSiteNum.
    const sites = formation?.formationSiteNum ? [] : (formation?.tlCmdFormationBatch[0]?.tlCmdFormationSite ?? []);
    // Adds up number times life: 100 soldiers with 20 life and 50 with 30 give 3500. changed()
    // treats '0' as unknown.
    this.enemyLife = BigNumberUtil.sum(
      ...sites.map(({ number, soldierLife }) => BigNumberUtil.multipliedBy(soldierLife, number)),
    );
  }

  private showAim(): void {
    // Runs at the start and after each answer in askWorth(). It renews `aim` and `opponent`, which
    // changed() reads, so it has to come before the figures are shown.
    const { com, told: info, march } = this;
    this.aim = aimOf(march);
    this.opponent = readOpponent(info.cmdGameExtend);
    com.tmc('出征类型').selectedPage = this.aim.page;
    // The view may have told of another march before
    for (const name of ['敌情', '难料'] as const) com.tmc(name).selectedIndex = 0;
    this.isWeak = false;
    com.tm('文本_行军时间').text = march.worldType ? TimeUtil.timeSec2HMSStr(info.marchTime ?? 0) : '';
    com.tm('文本_规模').text = `${info.curSoldierNum}/${info.maxSoldierNum}`;
    const place = placeOf(march, this.opponent);
    // A fight through a callback shows its target as present, without a march to it.
    com.tmc('目标').selectedPage = place ? (march.callback ? '在场' : '有') : '无';
    if (!place) return;
    const { headFrameRefId = 0 } = place.player ?? {};
    com.tm('组件_玩家头像').updateHead(place.icon, place.player?.gender ?? 1, headFrameRefId > 0, headFrameRefId);
    com.tm('文本_名字').text = place.name;
    com.tm('文本_目的地').text = cellText(march.toX!, march.toY!);
  }

  isComplete(): boolean {
    return this.deployment.troops.isFull;
  }

  refusal(): string | undefined {
    return this.isOver ? FW.G_W('集结不存在') : undefined;
  }

  noRoom(): string {
    return this.march.isMultiple ? FW.G_W('集结部队数量达到上限') : FW.G_W('目标玩家无法再容纳下更多部队！');
  }

  changed(): void {
    const { com, deployment, told: info, march, opponent } = this;
    const { troops, worth } = deployment;
    // A total that is missing, zero or not a number becomes undefined, so figuresOf() never gets 0
    // or NaN here.
    const figures = figuresOf(troops.orders, worth, march.worldType, Number(opponent.totalProduct) || undefined);
    const { curSoldierNum = 0, maxSoldierNum = 0 } = info;
    const { shotNumber } = BigNumberUtil;
    com.tm('文本_战斗力1').text = shotNumber(figures.power);
    com.tm('文本_负重').text = shotNumber(figures.load);
    com.tm('文本_采集时间').text = TimeUtil.timeSec2HMSStr(figures.seconds);
    const gold = Number(opponent.gold ?? 0);
    // Nobody knows yet how much a rally will carry
    com.tm('文本_资源数量').text = shotNumber(this.rally ? gold : Math.min(gold, figures.goldLoad));
    com.tmc('资源').isOn = !!(gold && (this.rally?.isOwn || this.aim.page === '玩家'));
    // Capped for display: with 900 of 1000 there and 250 placed, it shows 1000/1000.
    com.tm('文本_规模').text = `${Math.min(maxSoldierNum, curSoldierNum + troops.placed)}/${maxSoldierNum}`;
    this.rally?.showCount(troops.placed);
    const { enemyPower, rival } = march.paramEx ?? {};
    const { page } = this.aim;
    // What the server has told of the opponent goes before the power given by the opener, and that
    // before the rival's.
    const known = opponent.fightPower ?? enemyPower ?? rival?.fightPower;
    // The summed life stands in for power just on this page, and just if it isn't '0'.
    const enemy = known ?? (page === '野怪弱' && this.enemyLife !== '0' ? this.enemyLife : undefined);
    // With nothing to compare, the page is blanked instead of calling the monsters weak.
    if (page === '野怪弱' && enemy === undefined) com.tmc('出征类型').selectedPage = '空';
    // No comparison without a figure, when helping, or for a march with a nonzero type. `isWeak`
    // then stays false, as showAim() left it, and clickFight() doesn't ask about strength.
    if (enemy === undefined || HELPING.includes(page) || march.paramEx?.isHelp || march.cmdMarchType) return;
    com.tm('文本_敌方战斗力').fill({ power: shotNumber(enemy) });
    // Nobody fights those alone
    const isDuel = page !== 'Boss';
    // An equal enemy isn't stronger: 5000 against 5000 gives false, 5001 against 5000 true. An
    // empty army isn't called weak, so there is no warning before the first soldier is placed.
    this.isWeak = isDuel && troops.placed > 0 && BigNumberUtil.isGreaterThan(enemy, figures.power);
    // Changes the shown page but not `aim.page`. The test therefore still holds at the next
    // change, and the display can go back once the army has grown.
    if (page === '野怪弱') com.tmc('出征类型').selectedPage = this.isWeak ? '野怪强' : '野怪弱';
    else com.tmc('敌情').selectedPage = this.isWeak ? '强' : '弱';
    com.tmc('难料').isOn = isDuel && isEven(figures.power, enemy);
  }

  private checkTimeCountDown(): void {
    // When the time is up, the screen closes by itself, after the opener's tip if there is one.
    const { endTime, endTip, isTimeCountDown } = this.march.paramEx ?? {};
    this.com.tmc('倒计时').isOn = !!isTimeCountDown;
    if (!isTimeCountDown) return;
    countdown<PanelWorldMarch>(this, {
      until: () => endTime,
      tick: (seconds) => (this.com.tm('文本_倒计时').text = TimeUtil.timeSec2HMSStr(seconds)),
      end: () => {
        if (endTip) Game.showTip(endTip);
        void this.leave();
      },
    });
  }

  // ---- Setting out ----

  private clickFight(): void {
    // At most one of the three questions is asked, in this order: being late for a rally, a
    // stronger enemy, too little time. Whoever is late for a rally isn't asked about the enemy as
    // well.
    const { CtrlTip } = Game.CtrlMgr;
    const { told: info, march, rally } = this;
    const { endTime = 0, isNoShowPanelLife, isTimeCountDown } = march.paramEx ?? {};
    const marchTime = info.marchTime ?? 0;
    // The screen may be gone by the time the player answers, for instance when its countdown has
    // ended.
    const rightCallback = (): unknown => !this.isDestroyed() && this.doFight();
    // For a rally of others getTime() is what remains until it leaves. If it leaves in 120 seconds
    // and the march takes 300, the player is asked. Whoever calls the rally can't be late for it.
    if (rally && !rally.isOwn && rally.getTime() < marchTime) {
      // A rally that has already left would give a negative time; it is shown as zero.
      const clock = (seconds: number): string => TimeUtil.timeSec2HMSStr(Math.max(0, seconds));
      const way = FW.G_W(
        '行军需要{0}，集结{1}后出发。出征后点击自己的部队，就能加速赶上。',
        clock(marchTime),
        clock(rally.getTime()),
      );
      const question = FW.G_W('您的行军时间超过集结时间，是否继续参与集结');
      void askUnlessTold('late for a rally', `${way}\n${question}`, rightCallback);
    } else if (this.isWeak && !isNoShowPanelLife) {
      const tip = FW.G_W('敌我实力悬殊，确定挑战他吗?(盲目进攻会造成无谓的牺牲，望您三思)');
      void CtrlTip.showPanelTip({ tip, rightCallback });
    } else if (isTimeCountDown && endTime - serverNow() < marchTime) {
      // With 200 seconds left and a march of 300, the army would arrive after the end unless it is
      // sped up.
      const tip = FW.G_W('达到所需时间不足，需要加速，是否继续出征');
      void CtrlTip.showPanelTip({ tip, isDouble: true, btn1Text: FW.G_W('否'), btn2Text: FW.G_W('是'), rightCallback });
    } else this.doFight();
  }

  private doFight(): void {
    // Without an army nothing happens, and the player isn't asked about traps in vain.
    if (!this.deployment.army) return;
    if (!this.traps.formation) return void this.doFight1();
    const tip = FW.G_W('是否确定配置陷阱开战(陷阱无论是否在战斗中触发，都会被消耗)');
    void Game.CtrlMgr.CtrlTip.showPanelTip({ tip, rightCallback: () => !this.isDestroyed() && this.doFight1() });
  }

  private async doFight1(): Promise<void> {
    // Built now and not at the click, because the questions before may have left time for changes.
    const request = this.request();
    if (!request) return;
    const { callback, isMultiple } = this.march;
    // The opener handles the fight: nothing is sent from here, no statistics are told, and the
    // screen stays open.
    if (callback) return this.fight(callback, request);
    const event = isMultiple ? 'Alliance_Rally' : eventOf(request);
    if (event) Game.AppSdk.sendAdjustEvent(event);
    for (const hero of this.deployment.heroes.ids) Game.CtrlMgr.CtrlBattle!.skills.loadSkillResByHeroRefId(hero);
    const isSent = await this.deployment.send(() => Game.AppNetwork.send('CmdMarchReqMsg', request, this));
    // If the march wasn't sent, the player stays here with his army and can try again.
    if (!isSent || this.isDestroyed()) return;
    if (this.aim.tip) Game.showTip(FW.G_W(this.aim.tip));
    await this.leave();
    Game.CtrlMgr.CtrlMusic.playSound('chenggongchuzheng_yunbing_jihe');
  }

  /** Once at a time: each fight costs an attempt. */
  private async fight(callback: NonNullable<WorldMarch['callback']>, request: MarchRequest): Promise<void> {
    if (this.isFighting) return;
    this.isFighting = true;
    try {
      await callback(request);
    } finally {
      // Also runs when the callback fails, or the button would stay dead until the screen is
      // opened anew. The error itself still goes on to the caller.
      this.isFighting = false;
    }
  }

  private request(): MarchRequest | undefined {
    const { deployment, march, rally, traps } = this;
    const sites = deployment.army;
    if (!sites) return undefined;
    const { cmdMarchType, isVirtualJunger, leagueMassId, paramEx = {}, targetMarchId, toX = 0, toY = 0, worldType = 0 } = march;
    // Lent soldiers are named by kind with an empty list of ids, the player's own by their ids
    // without the kind.
    const tlCmdFormationSite = sites.map(({ number, site, soldierRefId, tlSoldierId }) =>
      paramEx.isStaticSoldier ? { site, number, soldierRefId, tlSoldierId: [] } : { site, number, tlSoldierId },
    );
    const batch = { tlCmdFormationSite, cmdHeroFormation: this.heroFormation, cmdTrapFormation: traps.formation ?? null };
    // The caller of a rally sends the gathering time he has chosen; whoever joins sends the id of
    // the existing rally. Without a rally neither is spread into the request.
    const called = rally?.isOwn ? { isLeagueMass: true, waitTime: rally.getTime() } : { leagueMassId };
    return {
      toX,
      toY,
      worldType,
      cmdFormation: { formationSiteNum: 0, tlCmdFormationBatch: [batch] },
      cmdMarchType,
      isVirtualJunger,
      targetMarchId,
      ...(rally && called),
      ...paramEx.sendParamsEx,
    };
  }

  // ---- Leaving ----

  override async clickBack(): Promise<void> {
    const rightCallback = (): unknown => !this.isDestroyed() && this.leave();
    await Game.CtrlMgr.CtrlTip.showPanelTip({ tip: FW.G_W('是否确定退出战斗?'), rightCallback });
  }

  private async leave(): Promise<void> {
    // init() started the battle music, so each way out through here brings the background music
    // back before closing.
    Game.playMusicBg();
    await this.closePanel();
  }
}

/** What the statistics are told. */
function eventOf({ cmdMarchType, worldType }: MarchRequest): string | undefined {
  // Returns undefined for other kinds of targets, and doFight1() then reports nothing. Rallies
  // don't get this far, as they have an event of their own.
  const kind = bigTypeKey(worldType);
  if (kind === 'player') return cmdMarchType === CmdMarchType.march_aid ? 'March_Reinforce' : 'March_Player';
  return { jungle: 'March_Monster', resfield: 'March_Gather' }[kind ?? ''];
}
