/*
 * Sets the player's army against that of a plot's defenders, judges which is stronger, and takes
 * the fight from the button through the server's answer to the battle scene. init looks up the
 * chapter first, then builds a Deployment around Troops and hands itself over as the Screen, whose
 * methods read chapter, march and deployment, so all three have to be set before those run. A
 * chapter with soldiers of its own turns isFixed on, and this one flag decides capacities, units,
 * first orders and what is sent. When the heroes change, askWorth fetches a new Worth and updates
 * the deployment.
 */
import { FW } from '../../framework/FW';
import { BigNumberUtil } from '../../framework/utils/BigNumberUtil';
import type { CmdBattleWrap } from '../../netProto/messages';
import { PanelFullBase } from '../../script/controller/common/PanelFullBase';
import { Game } from '../../script/Game';
import { GameCollect } from '../../script/GameCollect';
import type { Answer } from '../../script/net/messages';
import type { BassOpenChapter } from '../../script/ref/rows/town';
import { watchDeparture } from '../../script/stay/leaving';
import { Deployment } from './Deployment';
import type { Screen } from './Deployment';
import { figuresOf, isEven } from './figures';
import { Troops } from './Troops';
import type { Order, Unit } from './Troops';
import { unitsFor } from './units';
import { Worth } from './worth';

/** A fight for a plot of land. */
export interface PlotMarch {
  readonly baseMassId: number;
  readonly chapterId: number;
  readonly cmdBaseMassBattleRspMsg: Answer<'CmdBaseMassBattleReqMsg'>;
  /** Who stands there at first. */
  readonly tlDefaultSelect?: readonly Order[];
}

/** Has the player set up an army that fights for a plot of land. Some fights bring soldiers of their own. */
export class PanelBaseMassMarch extends PanelFullBase implements Screen {
  static override readonly __cname: string = 'PanelBaseMassMarch';

  readonly heroRules = {};
  readonly isAskedFor = true;
  switchKey = '';
  private march!: PlotMarch;
  private heroIndex = 1;
  private massIndex = 0;
  private chapter!: BassOpenChapter;
  isFixed = false;
  private deployment!: Deployment;

  getPoolUrl() {
    return 'ui://battle/组件_战场_出征' as const;
  }

  init(march: PlotMarch): void {
    const { com } = this;
    const { baseMassId, chapterId, cmdBaseMassBattleRspMsg: info, tlDefaultSelect = [] } = march;
    const { ModelBaseMass, ModelPlayer } = Game.ModelMgr;
    this.march = march;
    this.massIndex = ModelBaseMass.getCmdBattlingMass(baseMassId)?.index ?? 0;
    this.chapter = ModelBaseMass.getBassOpenChapterData(baseMassId, this.massIndex, chapterId)!;
    const guests = guestsOf(this.chapter);
    this.isFixed = guests.length > 0;
    this.heroIndex = info.cmdHeroFormation?.index ?? 1;
    // The key contains the player's id, so two players don't share one switch: id 12 gives
    // marchOneSet12.
    this.switchKey = `marchOneSet${ModelPlayer.getCmdPlayer()!.id}`;
    const board = com.tm('组件_布阵');
    const { atkFormation, atkFormationNumber, chapterName } = this.chapter;
    // Guests get sites exactly as large as their groups: groups of 3 and 2 soldiers give
    // capacities [3, 2]. Otherwise the chapter's list is cut to its first atkFormationNumber
    // entries.
    const capacities = this.isFixed ? guests.map(({ length }) => length) : atkFormation.slice(0, atkFormationNumber);
    const units = this.isFixed ? guests.flat() : this.units();
    this.deployment = new Deployment(board, new Troops(units, capacities), this);
    this.deployment.heroes.set(info.cmdHeroFormation?.tlHeroRefId ?? []);
    this.deployment.heroes.settle();
    board.tm('按钮_战斗').setClick(this, this.clickFight);
    com.tm('文本_名字').text = chapterName;
    this.deployment.field.showEnemies(info.cmdFormation);
    com.tm('文本_敌方战斗力').fill({ power: BigNumberUtil.shotNumber(this.enemyPower) });
    // A site without soldiers gets no order but keeps its number, because site is the position in
    // guests: with groups of 2, 0 and 1 the orders are for sites 0 and 2.
    const guestOrders = guests.flatMap(([first], site) => (first ? { site, refId: first.refId } : []));
    this.deployment.troops.arrange(this.isFixed ? guestOrders : tlDefaultSelect);
    this.deployment.worth = new Worth(info.cmdSoldierAttribute);
    this.deployment.update();
    // Units are listed man by man, so the Set keeps a kind with fifty soldiers from being loaded
    // fifty times.
    for (const kind of new Set(units.map(({ refId }) => refId))) Game.CtrlMgr.CtrlBattle!.skills.loadSkillResBySoldierRefId(kind);
    Game.CtrlMgr.CtrlMusic.playMusic('zhandouyinyue');
    this.deployment.initOneSet(!this.isFixed && !Game.CtrlMgr.CtrlGuide.isGuideRunning);
  }

  override release(): void {
    this.deployment.release();
  }

  /** The hero picker has closed. */
  override becomeTop(opened: boolean): void {
    // This runs on opening as well as on return, so init has to have created the deployment by
    // then.
    this.deployment.heroes.updateHero();
    if (!opened) void this.deployment.updateChangeHero();
  }

  units(): readonly Unit[] {
    return unitsFor();
  }

  // ---- What is shown ----

  isComplete(): boolean {
    // Heroes count just where the board shows them; without hero slots, full troops are enough.
    const { heroes, troops } = this.deployment;
    return troops.isFull && (heroes.isFull || !heroes.isShown);
  }

  /**
   * Puts both sides on one scale: if the chapter has a fightPower, the army's power is compared
   * with it, otherwise lives with lives. The page selected on 出征类型 is also what clickFight reads
   * to decide whether to ask, so a page renamed here has to be renamed there.
   */
  changed(): void {
    const { com, deployment } = this;
    const { troops, worth } = deployment;
    const power = this.chapter.fightPower ? figuresOf(troops.orders, worth).power : this.lives;
    // An empty army isn't called weak: with nobody placed, occupied is 0 and the page is 野怪弱,
    // whatever the enemy has.
    const isWeak = troops.occupied > 0 && BigNumberUtil.isGreaterThan(this.enemyPower, power);
    com.tm('文本_战斗力1').text = BigNumberUtil.shotNumber(power);
    com.tmc('出征类型').selectedPage = isWeak ? '野怪强' : '野怪弱';
    com.tmc('难料').isOn = isEven(power, this.enemyPower);
  }

  /** Where the table doesn't tell it, lives are compared. */
  private get enemyPower(): string | number {
    // The first batch alone counts. With no fightPower and sites of '50' and '70' lives the sum is
    // '120'; without a batch it is the leading '0'.
    const [batch] = this.march.cmdBaseMassBattleRspMsg.cmdFormation.tlCmdFormationBatch;
    return (
      this.chapter.fightPower || BigNumberUtil.sum('0', ...(batch?.tlCmdFormationSite ?? []).map((site) => site.soldierLife))
    );
  }

  /** Of full sites. */
  private get lives(): string {
    const { troops, worth } = this.deployment;
    // A kind for which worth gives 0 takes its life from the table, and counts 0 if it is missing
    // there too. A life of 40 on a site for 5 adds 200, however many stand there.
    const lifeOf = (refId: number) => worth.life(refId) || (Game.RefMgr.RefSoldier.getData(refId)?.life ?? 0);
    return BigNumberUtil.sum(
      '0',
      ...troops.orders.map(({ refId, site }) => BigNumberUtil.multipliedBy(lifeOf(refId), troops.capacities[site])),
    );
  }

  /** Those who are placed stay. */
  async askWorth(former?: readonly number[]): Promise<void> {
    const { deployment, march } = this;
    const { baseMassId, chapterId } = march;
    // A copy, because the choice may change while the server answers. settle and the tips then get
    // the very heroes for whom the new worth was told.
    const tlHeroRefId = [...deployment.heroes.ids];
    const request = { baseMassId, chapterId, cmdHeroFormation: { index: this.heroIndex, tlHeroRefId } };
    const answer = await Game.AppNetwork.send('CmdBaseMassBattleReqMsg', request, this);
    if (!answer || this.isDestroyed()) return;
    deployment.heroes.settle(tlHeroRefId);
    deployment.worth = new Worth(answer.cmdSoldierAttribute);
    deployment.update();
    if (former) void Game.CtrlMgr.CtrlBattle!.showHeroAttrAddTips(tlHeroRefId, former);
  }

  private get heroFormation() {
    const { heroes } = this.deployment;
    return heroes.isShown ? { index: this.heroIndex, tlHeroRefId: [...heroes.ids] } : null;
  }

  // ---- The fight ----

  private clickFight(): void {
    if (this.com.tmc('出征类型').selectedPage !== '野怪强') return void this.doFight();
    const tip = FW.G_W('敌我实力悬殊，确定挑战他吗?(盲目进攻会造成无谓的牺牲，望您三思)');
    // The question can outlast the panel, so isDestroyed is checked before a fight begins.
    void Game.CtrlMgr.CtrlTip.showPanelTip({ tip, rightCallback: () => !this.isDestroyed() && this.doFight() });
  }

  /**
   * What is needed once the panel has closed is read up front: both powers, the mass index and the
   * chapter. The end of the stage is reported before the check for a closed panel, so a reported
   * start gets its end even if the panel has gone meanwhile or no answer came.
   */
  private async doFight(): Promise<void> {
    const { chapter, deployment, enemyPower, massIndex, march } = this;
    const { baseMassId, chapterId } = march;
    const { CtrlUI } = Game.CtrlMgr;
    const CtrlBattle = Game.CtrlMgr.CtrlBattle!;
    const power = { own: this.com.tm('文本_战斗力1').text, enemy: BigNumberUtil.shotNumber(enemyPower) };
    // With guests an empty list is sent, and as [] is truthy it passes the next check. If the
    // deployment yields no army, the fight stops here, before anything is recorded or sent.
    const sites = this.isFixed ? [] : deployment.army;
    if (!sites) return;
    if (!this.isFixed) CtrlBattle.lastFight = deployment.troops.orders.map(({ refId, site }) => ({ site, refId }));
    for (const hero of deployment.heroes.ids) CtrlBattle.skills.loadSkillResByHeroRefId(hero);
    GameCollect.onStageStart(massIndex, chapterId);
    const tlCmdFormationSite = sites.map(({ number, site, tlSoldierId }) => ({ site, tlSoldierId, number }));
    const cmdFormation = { tlCmdFormationBatch: [{ tlCmdFormationSite, cmdHeroFormation: this.heroFormation }] };
    const request = { baseMassId, chapterId, cmdFormation };
    // Taken before the request, so that the check after closePanel covers the whole wait.
    const isLeft = watchDeparture();
    const answer = await deployment.send(() => Game.AppNetwork.send('CmdBaseMassBattleStartReqMsg', request, this));
    const isWon = !!answer && isWonByPlayer(answer.cmdBattleWrap);
    GameCollect.onStageEnd(massIndex, chapterId, isWon, answer ? (isWon ? '战力胜利' : '战力不足') : '战斗错误');
    if (!answer || this.isDestroyed()) return;
    await CtrlUI.showChangeLoadingAni();
    await this.closePanel();
    if (isLeft()) return;
    Game.ModelMgr.ModelBaseMass.setOpenMassGetRewards(answer.cmdBaseBuildingCacheAppMsg);
    const plot = { baseMassId, chapterId: chapter.chapterId, massIndex, power };
    await CtrlBattle.playBaseMassBattle(answer.cmdBattleWrap, plot);
  }

  // ---- Leaving ----

  override async clickBack(): Promise<void> {
    if (Game.ModelMgr.ModelBaseMass.checkFirstOpenNewMass(this.march.baseMassId)) return this.leave();
    const rightCallback = (): unknown => !this.isDestroyed() && this.leave();
    return Game.CtrlMgr.CtrlTip.showPanelTip({ tip: FW.G_W('是否确定退出战斗?'), rightCallback });
  }

  private async leave(): Promise<void> {
    // Merging makes them stronger
    if (!this.isFixed) Game.CtrlMgr.CtrlMainCity.hint.isPlayHeChengGuild = true;
    await this.closePanel();
    Game.playMusicBg();
  }
}

/** Soldiers who come with the fight, by the sites on which they stand. */
const guestsOf = ({ attackArmy: [sites = []] = [] }: BassOpenChapter): Unit[][] =>
  sites.map((site) =>
    Object.entries(site).flatMap(([id, number]) => {
      // Object keys are strings, hence Number(id). What the tables lack becomes refId 0 or level 0
      // instead of throwing.
      const { soldierRefId: refId = 0 } = Game.RefMgr.RefArmyBase.getData(Number(id)) ?? {};
      const { level = 0 } = Game.RefMgr.RefSoldier.getData(refId) ?? {};
      // An entry of 3 becomes three units, one for each man. They share the kind as their id, so
      // these ids don't tell men apart.
      return Array.from({ length: number }, () => ({ id: refId, refId, level }));
    }),
  );

/**
 * A player who isn't found on the field counts as not having won.
 */
function isWonByPlayer({ cmdBattleField, cmdBattleFinish }: CmdBattleWrap): boolean {
  const { id } = Game.ModelMgr.ModelPlayer.getCmdPlayer()!;
  const own = cmdBattleField.tlCmdBattlePlayer.find(({ cmdBasePlayer }) => cmdBasePlayer.id === id);
  return !!own && own.group === cmdBattleFinish.winGroup;
}
