import { FW } from '../../framework/FW';
import type { BattleParam } from '../../moduleBattle/battle/Battle';
import type { CmdExpeditionBattleRspMsg } from '../../netProto/messages';
import { Game } from '../../script/Game';
import { BattleType } from '../../script/model/ModelBattle';
import type { ExpeditionCheckpoint } from '../../script/ref/rows/contests';
import { watchDeparture } from '../../script/stay/leaving';
import { chapterName, placeName, rateOf } from './names';

interface Fight {
  readonly answer: CmdExpeditionBattleRspMsg;
  /** For which it was. */
  readonly checkpoint: ExpeditionCheckpoint;
  /** The map with its checkpoints was open, and comes back. */
  readonly openChapter: boolean;
  /** The win has ended a map: the main screen shows them all when it comes back. */
  readonly endsMap: boolean;
  /** It has led to another one, where the expedition gathers more. */
  readonly opensMap: boolean;
}

/** Has the player set up the soldiers of the next checkpoint behind his heroes, and fight. */
export async function chooseArmy(
  { isShowOneSet, openChapter }: { readonly openChapter: boolean; readonly isShowOneSet: boolean },
  closeInfo: () => Promise<void>,
): Promise<void> {
  const { AppNetwork, CtrlMgr, ModelMgr } = Game;
  const checkpoint = ModelMgr.ModelExpedition.getDataMap()!;
  const CtrlBattle = await CtrlMgr.getCtrlBattle();
  await CtrlBattle?.showPanelContest({
    options: {
      rival: rivalAt(checkpoint),
      tlSoldier: soldiersOf(checkpoint),
      isShowSaveFormation: false,
      isStaticSoldier: true,
      isAutoSetLstSoldier: true,
      isShowOneSet,
      isNoCheckHeroState: true,
      isNoShowPanelLife: true,
    },
    async ask(cmdHeroFormation) {
      const answer = await AppNetwork.send('CmdExpeditionBattleInfoReqMsg', { cmdHeroFormation });
      return answer && { ...answer, targetCmdFormation: answer.cmdFormation };
    },
    async fight(cmdFormation) {
      const answer = await AppNetwork.send('CmdExpeditionBattleReqMsg', { cmdFormation });
      if (!answer) return;
      await closeInfo();
      const isLeft = watchDeparture();
      await CtrlMgr.CtrlUI.showChangeLoadingAni();
      await CtrlBattle.hidePanelWorldMarch();
      if (openChapter) await CtrlMgr.CtrlExpedition!.hidePanelExpeditionChapter();
      if (isLeft()) return;
      // Not before the main screen was uncovered: it would show a new map at once, and not after the fight
      if (answer.checkpointId) ModelMgr.ModelExpedition.setDataMap(answer.checkpointId);
      const endsMap = ModelMgr.ModelExpedition.isNewMap();
      await show({ answer, checkpoint, openChapter, endsMap, opensMap: endsMap && !ModelMgr.ModelExpedition.isAllPass() });
    },
  });
}

/** The first hero of the enemies stands for all. */
function rivalAt({ area, enemyPower, heros: [leader], level }: ExpeditionCheckpoint) {
  const icon = Game.RefMgr.RefHero.getData(leader?.refId ?? 0, false)?.icon ?? '';
  return { name: placeName({ area, level }), icon, fightPower: enemyPower?.toString() };
}

/** One for each, with ids of their own. */
function soldiersOf({ attackSoldier }: ExpeditionCheckpoint) {
  const kinds = attackSoldier.flatMap(({ number, refId }) => Array.from({ length: number }, () => refId));
  return kinds.map((refId, i) => ({ id: i + 1, refId, level: Game.RefMgr.RefSoldier.getData(refId)?.level ?? 0 }));
}

async function show(fight: Fight): Promise<void> {
  const { answer, checkpoint, opensMap } = fight;
  const rate = rateOf(checkpoint);
  const won: BattleParam = {
    strName: chapterName(checkpoint),
    tlCmdGoods: checkpoint.passReward,
    tlCmdGoods2: checkpoint.extraReward ?? [],
    strColl: rate,
    isNewMap: opensMap,
    strCollNew: opensMap ? rateOf(Game.ModelMgr.ModelExpedition.getDataMap()) : rate,
  };
  await Game.CtrlMgr.CtrlBattle!.playBattleCmdBattleWrap(answer.cmdBattleWrap, BattleType.world, {
    isShowBtnTiaoguo: true,
    battleType: 'expedition',
    ...(answer.checkpointId && won),
    callbackReshow: () => replay(fight),
    callback: () => goOn(fight),
  });
}

async function replay(fight: Fight): Promise<void> {
  const isLeft = watchDeparture();
  await Game.CtrlMgr.CtrlUI.showChangeLoadingAni();
  if (!isLeft()) await show(fight);
}

/** Back to where the fight began, unless there is something else to see: the maps, or a pack that is offered. */
async function goOn({ answer: { tlCmdExpeditionGiftbag: gifts }, endsMap, openChapter }: Fight): Promise<void> {
  const isLeft = watchDeparture();
  await FW.Task.waitUntil(() => !Game.CtrlMgr.CtrlScene.onBattle);
  if (isLeft()) return;
  const CtrlExpedition = Game.CtrlMgr.CtrlExpedition!;
  CtrlExpedition.showProgress(gifts);
  if (endsMap || (gifts.length && Game.AppSdk.isShowPayBtn())) return;
  if (openChapter) await CtrlExpedition.showPanelExpeditionChapter();
  if (!isLeft()) await CtrlExpedition.showPanelExpeditionChapterInfo({ openChapter });
}
