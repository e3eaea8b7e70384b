import { FW } from '../../framework/FW';
import type { CmdBattleWrap } from '../../netProto/messages';
import { Game } from '../../script/Game';
import { damageIn } from '../../script/model/battle/report';
import { BattleType } from '../../script/model/ModelBattle';
import { watchDeparture } from '../../script/stay/leaving';
import { Battle } from '../battle/Battle';
import type { BattleParam, BattleStart } from '../battle/Battle';
import { playDecidedFight } from '../decidedFight';
import { SceneBattle } from '../SceneBattle';

/** In the ids of reports of personal exercises. */
const EXERCISE = 'exercisePersonal';

/** The plot of land that is fought for, the stage, and the number of the plot among all. */
type PlotFight = Required<Pick<BattleParam, 'baseMassId' | 'chapterId' | 'massIndex'>> & Pick<BattleParam, 'power'>;

/** The ways into a battle. */
export const openers = {
  /** Completes once it is shown. What can't be shown leaves the player where he was. */
  async loadBattle(start: BattleStart): Promise<void> {
    const isLeft = watchDeparture();
    const { CtrlBattle, CtrlScene, CtrlUI } = Game.CtrlMgr;
    if (CtrlScene.onBattle) {
      // The next one often begins while the last is still on its way out
      Battle.instance!.isNeedExit = true;
      await FW.Task.waitUntil(() => !CtrlScene.onBattle);
      if (isLeft()) return;
    }
    CtrlBattle!.showTestInfo = false;
    CtrlUI.setBattleUI();
    if ((await FW.GamePanelMgr.addGamePanel(SceneBattle, start)) || isLeft()) return;
    CtrlUI.closeChangeLoadingAni();
    Game.showTip(FW.G_W('无法打开战斗'));
  },

  /** One that is over, with the eyes of a player. */
  async playReportBattle(battleId: string | undefined, observerPlayerId: bigint = ownId()): Promise<void> {
    if (!battleId) return Game.showTip('error battleId null');
    const isLeft = watchDeparture();
    const answer = await Game.AppNetwork.send('CmdBattleReportReqMsg', { battleId });
    if (!answer?.cmdBattleWrap) return;
    await Game.CtrlMgr.CtrlUI.showChangeLoadingAni();
    if (isLeft()) return;
    const { cmdBattleWrap } = answer;
    const isExercise = battleId.includes(EXERCISE);
    const battleType = isExercise ? BattleType.exercise : BattleType.world;
    const param = isExercise ? { curDamage: String(damageIn(cmdBattleWrap)) } : undefined;
    await Game.CtrlMgr.CtrlBattle!.loadBattle({ cmdBattleWrap, battleType, observerPlayerId, param });
  },

  /** One that the server makes up; the text may say how. */
  async playTestBattle(cmd = ''): Promise<void> {
    const isLeft = watchDeparture();
    const answer = await Game.AppNetwork.send('CmdBattleTestReqMsg', { cmd });
    if (answer?.cmdBattleWrap && !isLeft()) await openers.playBattleCmdBattleWrap(answer.cmdBattleWrap, BattleType.test);
  },

  playBattleCmdBattleWrap: (cmdBattleWrap: CmdBattleWrap, battleType: BattleType, param?: BattleParam): Promise<void> =>
    Game.CtrlMgr.CtrlBattle!.loadBattle({ cmdBattleWrap, battleType, observerPlayerId: ownId(), param }),

  playBaseMassBattle: (report: CmdBattleWrap, plot: PlotFight): Promise<void> =>
    openers.playBattleCmdBattleWrap(report, BattleType.mass, plot),

  /** In place of the screen on which its army was chosen. */
  playDecidedFight,
};

const ownId = (): bigint => Game.ModelMgr.ModelPlayer.getCmdPlayer()!.id;

type Fights = typeof openers;

declare module '../CtrlBattle' {
  interface CtrlBattle extends Fights {}
}
