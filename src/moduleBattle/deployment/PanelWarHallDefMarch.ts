/*
 * Sets up an army that is saved rather than sent to fight, with one panel for three purposes told
 * apart by tabWarhall. The board stays hidden until the server has told capacities and worth; then
 * updateView builds the deployment and puts the saved heroes and soldiers back. When the heroes
 * change, askWorth asks again and replaces the troops. onSet sends the army with the request that
 * belongs to the tab and closes the panel once it is saved. Until the first answer deployment is
 * undefined, so whatever may run earlier has to allow for that.
 */
import { FW } from '../../framework/FW';
import type { CmdFormationBatch } from '../../netProto/messages';
import { PanelFullBase } from '../../script/controller/common/PanelFullBase';
import { TAB_WARHALL } from '../../script/controller/CtrlUtil';
import { Game } from '../../script/Game';
import { Deployment } from './Deployment';
import type { Screen } from './Deployment';
import type { HeroRules } from './heroChoice';
import { ordersOf, Troops } from './Troops';
import type { Unit } from './Troops';
import { unitsFor } from './units';
import { Worth } from './worth';
import type { TroopInfo } from './worldMarch';

/** An army of the war hall, and what it is for. */
export interface HallPlan {
  /** As it was saved. */
  readonly cmdFormationBatch: CmdFormationBatch | undefined;
  readonly tabWarhall: TAB_WARHALL;
  /** Where a team is saved. */
  readonly formationId: number;
  /** An exercise for which all get the same heroes. */
  readonly isHeroLimitExersice: boolean;
}

/** Has the player set up an army that stays: the defence of his city or in an exercise, or a team for later marches. */
export class PanelWarHallDefMarch extends PanelFullBase implements Screen {
  static override readonly __cname: string = 'PanelWarHallDefMarch';

  readonly switchKey = 'marchOneSet';
  readonly isLasting = true;
  heroRules: HeroRules = {};
  areLent = false;
  private plan!: HallPlan;
  /** Once the server has told what soldiers are worth. */
  private deployment: Deployment | undefined;

  getPoolUrl() {
    return 'ui://battle/组件_战场_战争大厅' as const;
  }

  init(plan: HallPlan): void {
    const { com } = this;
    this.plan = plan;
    // isExercise reads the plan, so the plan has to be stored before this.
    this.areLent = this.isExercise;
    this.heroRules = { isExercise: true, useConfigHeroKey: plan.isHeroLimitExersice ? 'exerciseHeroLimit' : undefined };
    Game.CtrlMgr.CtrlMusic.playMusic('zhandouyinyue');
    com.tm('文本_描述').text = wordsFor(plan);
    com.tm('组件_布阵', '按钮_战斗').setClick(this, this.onSet);
    com.tm('组件_布阵').visible = false;
    void this.updateView();
  }

  override release(): void {
    this.deployment?.release();
  }

  /** The hero picker has closed. */
  override becomeTop(opened: boolean): void {
    if (opened) return;
    this.deployment?.heroes.updateHero();
    void this.deployment?.updateChangeHero();
  }

  // ---- What the server tells ----

  private async updateView(): Promise<void> {
    const { com, plan } = this;
    const heroes = plan.cmdFormationBatch?.cmdHeroFormation?.tlHeroRefId ?? [];
    const told = await this.ask(heroes);
    if (!told) return;
    const board = com.tm('组件_布阵');
    board.visible = true;
    const deployment = new Deployment(board, this.newTroops(told), this);
    // Stored before the update, because isComplete reads this field and answers false while it is
    // unset.
    this.deployment = deployment;
    deployment.worth = new Worth(told.cmdSoldierAttribute);
    deployment.heroes.set(heroes);
    deployment.heroes.settle();
    deployment.troops.arrange(ordersOf(plan.cmdFormationBatch));
    deployment.update();
    deployment.initOneSet();
  }

  /** Nothing when the player has left meanwhile, either. */
  private async ask(heroes: readonly number[]): Promise<TroopInfo | undefined> {
    const cmdHeroFormation = { index: 0, tlHeroRefId: [...heroes] };
    const told = await (this.isExercise
      ? Game.AppNetwork.send('CmdExerciseNationalSoldierInfoReqMsg', { cmdHeroFormation }, this)
      : Game.AppNetwork.send('CmdSoldierAttributeInfoReqMsg', { cmdHeroFormation }, this));
    // A closed panel looks like a failed request to both callers, so one check is enough for them
    // before they touch the view.
    return this.isDestroyed() ? undefined : told;
  }

  private get isExercise(): boolean {
    return this.plan.tabWarhall === TAB_WARHALL.WAR;
  }

  units(): readonly Unit[] {
    const tlSoldier = Game.ModelMgr.ModelSoldier.getCanSetDefineTlCmdSoldier();
    // For an exercise none of the player's own soldiers are passed on, just the flag.
    return unitsFor(this.isExercise ? { warExerciseNational: true } : { tlSoldier });
  }

  private newTroops({ cmdMarchFormation }: TroopInfo): Troops {
    const sites = cmdMarchFormation?.tlCmdMarchFormationSite ?? [];
    // Troops takes capacities by position, so the sites are put in order first: site 2 with 5 and
    // site 1 with 8 give [8, 5]. toSorted makes a new array and leaves the answer as it came.
    return new Troops(
      this.units(),
      sites.toSorted((a, b) => a.site - b.site).map(({ number }) => number),
    );
  }

  /** Other heroes begin with empty sites. */
  async askWorth(former?: readonly number[]): Promise<void> {
    const deployment = this.deployment!;
    const heroes = [...deployment.heroes.ids];
    const told = await this.ask(heroes);
    if (!told) return;
    // Nothing is replaced before the answer is there, so after a failure the former troops and
    // their worth remain. The capacities come from the answer too, which is why the troops are
    // built anew instead of being kept.
    deployment.heroes.settle(heroes);
    deployment.troops = this.newTroops(told);
    deployment.worth = new Worth(told.cmdSoldierAttribute);
    deployment.update();
    if (former) void Game.CtrlMgr.CtrlBattle!.showHeroAttrAddTips(heroes, former, this.heroRules.useConfigHeroKey);
  }

  isComplete(): boolean {
    return !!this.deployment?.troops.isFull;
  }

  /**
   * This panel compares no powers, so a change leaves nothing of its own to redraw.
   */
  changed(): void {}

  // ---- Saving ----

  /** An army without anybody, too. */
  private async onSet(): Promise<void> {
    const { deployment, isExercise, plan } = this;
    if (!deployment) return;
    // An exercise sends kinds and numbers, the other two the ids of single soldiers.
    const tlCmdFormationSite = deployment.sites.map(({ number, site, soldierRefId, tlSoldierId }) =>
      isExercise ? { site, soldierRefId, number } : { site, tlSoldierId },
    );
    const cmdFormationBatch = { tlCmdFormationSite, cmdHeroFormation: { index: 0, tlHeroRefId: [...deployment.heroes.ids] } };
    const formationSiteNum = deployment.troops.capacities.length;
    const cmdFormation = { tlCmdFormationBatch: [cmdFormationBatch], formationSiteNum };
    const { AppNetwork } = Game;
    // The sends are wrapped in functions so that just the one for this tab goes out; bare calls
    // would send all three while the object is built. A team is saved as a single batch under its
    // id, the two defences as a whole formation with its number of sites.
    const isSaved = await {
      [TAB_WARHALL.DEFENSE]: () => AppNetwork.send('CmdBaseDefendDeployReqMsg', { cmdFormation }, this),
      [TAB_WARHALL.FORMATION]: () =>
        AppNetwork.send(
          'CmdBaseSaveFormationReqMsg',
          { cmdBaseSaveFormation: { id: plan.formationId, cmdFormationBatch } },
          this,
        ),
      [TAB_WARHALL.WAR]: () => AppNetwork.send('CmdExerciseNationalSetDefendReqMsg', { cmdFormation }, this),
    }[plan.tabWarhall]();
    // If saving fails the panel stays open, and the army is still there for another try.
    if (!isSaved || this.isDestroyed()) return;
    Game.showTip(FW.G_W(DONE[plan.tabWarhall]));
    await this.clickBack();
  }

  override async clickBack(): Promise<void> {
    Game.playMusicBg();
    await this.closePanel();
  }
}

const DONE = {
  [TAB_WARHALL.DEFENSE]: '城防部队设置成功！',
  [TAB_WARHALL.FORMATION]: '已保存编队设置',
  [TAB_WARHALL.WAR]: '防守阵容设置成功！',
} as const;

function wordsFor({ formationId, tabWarhall }: HallPlan): string {
  if (tabWarhall === TAB_WARHALL.FORMATION) return FW.G_W('编队{0}', formationId);
  return tabWarhall === TAB_WARHALL.WAR ? FW.G_W('演习防守队伍') : FW.G_W('第一守城部队设置\n部队出征，守城英雄和士兵自动补充');
}
