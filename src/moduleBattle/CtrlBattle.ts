import { clock } from '../engine';
import { only } from '../framework/base/only';
import { FW } from '../framework/FW';
import type { PanelClass } from '../framework/gsm/GamePanelMgr';
import { opens } from '../framework/gsm/opens';
import type { CmdBattleWrap } from '../netProto/messages';
import { Game } from '../script/Game';
import { BattleType } from '../script/model/ModelBattle';
import { watchDeparture } from '../script/stay/leaving';
import { Battle } from './battle/Battle';
import type { BattleParam, BattleStart } from './battle/Battle';
import { playDecidedFight } from './decidedFight';
import { tellHeroChange } from './heroAttributes';
import type { HeroMode } from './heroAttributes';
import { Marching } from './march/Marching';
import { PanelBattleFinishExercise } from './results/PanelBattleFinishExercise';
import { PanelBattleFinishFail } from './results/PanelBattleFinishFail';
import { PanelBattleFinishFailExpedition } from './results/PanelBattleFinishFailExpedition';
import { PanelBattleFinishWin } from './results/PanelBattleFinishWin';
import { PanelBattleFinishWinExpedition } from './results/PanelBattleFinishWinExpedition';
import { PanelBattleFinishWinMass } from './results/PanelBattleFinishWinMass';
import { PanelBattleGetSoldier } from './results/PanelBattleGetSoldier';
import type { ResultPanel } from './results/ResultPanel';
import { SceneBattle } from './SceneBattle';

declare module '../script/controller/bundles' {
  interface Built {
    CtrlBattle: CtrlBattle;
  }
}

/** In the ids of reports of personal exercises. */
const EXERCISE = 'exercisePersonal';

/** The plot of land that is fought for, the stage, and the number of the plot among all. */
type PlotFight = Required<Pick<BattleParam, 'baseMassId' | 'chapterId' | 'massIndex'>>;

/** Shows battles, and prepares those that the player fights. */
export class CtrlBattle extends Marching {
  static override readonly __cname: string = 'CtrlBattle';

  static get instance(): CtrlBattle {
    return only(CtrlBattle);
  }

  /** Tells testers more about rounds and armies. */
  showTestInfo = false;

  /** The captives of a plot. */
  showPanelBattleGetSoldier = opens(PanelBattleGetSoldier);

  override onExitGame(): void {
    super.onExitGame();
    clock.clearAll(this);
    Battle.destroyBattle();
  }

  // ---- Ways into a battle ----

  /** Completes once it is shown. What can't be shown leaves the player where he was. */
  async loadBattle(start: BattleStart): Promise<void> {
    const isLeft = watchDeparture();
    const { CtrlScene, CtrlUI } = Game.CtrlMgr;
    if (CtrlScene.onBattle) {
      // The next one often begins while the last is still on its way out
      Battle.instance!.isNeedExit = true;
      await FW.Task.waitUntil(() => !CtrlScene.onBattle);
      if (isLeft()) return;
    }
    this.showTestInfo = false;
    CtrlUI.setBattleUI();
    if ((await FW.GamePanelMgr.addGamePanel(SceneBattle, start)) || isLeft()) return;
    CtrlUI.closeChangeLoadingAni();
    Game.showTip(FW.G_W('无法打开战斗'));
  }

  /** One that is over, with the eyes of a player. */
  async playReportBattle(battleId: string | undefined, observerPlayerId = ownId()): Promise<void> {
    this.log(`battleId: ${battleId || 'null'}`);
    if (!battleId) return Game.showTip('error battleId null');
    const isLeft = watchDeparture();
    const answer = await Game.AppNetwork.send('CmdBattleReportReqMsg', { battleId });
    if (!answer?.cmdBattleWrap) return this.warn('请求战斗数据失败');
    await Game.CtrlMgr.CtrlUI.showChangeLoadingAni();
    if (isLeft()) return;
    const battleType = battleId.includes(EXERCISE) ? BattleType.exercise : BattleType.world;
    await this.loadBattle({ cmdBattleWrap: answer.cmdBattleWrap, battleType, observerPlayerId });
  }

  /** One that the server makes up; the text may say how. */
  async playTestBattle(cmd = ''): Promise<void> {
    const isLeft = watchDeparture();
    const answer = await Game.AppNetwork.send('CmdBattleTestReqMsg', { cmd });
    if (!answer?.cmdBattleWrap) return this.warn('请求战斗数据失败');
    if (!isLeft()) await this.playBattleCmdBattleWrap(answer.cmdBattleWrap, BattleType.test);
  }

  playBattleCmdBattleWrap(cmdBattleWrap: CmdBattleWrap, battleType: BattleType, param?: BattleParam): Promise<void> {
    return this.loadBattle({ cmdBattleWrap, battleType, observerPlayerId: ownId(), param });
  }

  playBaseMassBattle(report: CmdBattleWrap, plot: PlotFight): Promise<void> {
    return this.playBattleCmdBattleWrap(report, BattleType.mass, plot);
  }

  /** In place of the screen on which its army was chosen. */
  readonly playDecidedFight = playDecidedFight;

  // ---- How it went ----

  showPanelBattleFinishWin(battle: Battle): void {
    if (battle.battleType === BattleType.mass) void showResult(PanelBattleFinishWinMass, battle);
    else void showResult(isExpedition(battle) ? PanelBattleFinishWinExpedition : PanelBattleFinishWin, battle);
  }

  showPanelBattleFinishFail(battle: Battle): void {
    void showResult(isExpedition(battle) ? PanelBattleFinishFailExpedition : PanelBattleFinishFail, battle);
  }

  /** It looks the same whoever has won. */
  showPanelBattleFinishExercise(battle: Battle, _isWin: boolean): void {
    void showResult(PanelBattleFinishExercise, battle);
  }

  // ---- Before a fight ----

  /** Tells how much stronger or weaker the player's choice of heroes has become. */
  showHeroAttrAddTips(now: readonly number[], before: readonly number[], mode?: HeroMode): Promise<void> {
    return tellHeroChange(this, now, before, mode);
  }

  // ---- Testers ----

  setTestInfo(shown: boolean): void {
    this.showTestInfo = shown;
    const battle = Battle.instance;
    if (battle?.running && battle.nowCmdBattleRound) battle.ui.updateRound(battle.nowCmdBattleRound.roundIndex);
  }
}

const ownId = (): bigint => Game.ModelMgr.ModelPlayer.getCmdPlayer()!.id;

const isExpedition = ({ otherParam }: Battle): boolean => otherParam?.battleType === 'expedition';

/** Without the panel nothing would lead out of the fight. */
async function showResult(panel: PanelClass<ResultPanel>, battle: Battle): Promise<void> {
  if (!(await FW.GamePanelMgr.addGamePanel(panel, battle))) battle.isNeedExit = true;
}
