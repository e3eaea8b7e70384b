/*
 * Fills the rows of exercise rankings and opens reports of past fights. `showRank` takes its
 * player from an entry of the ranking and `showOwnRank` from the player's own model, but both draw
 * through `renderItemRank1`. `showReport` asks the server for a record and hands its mail to the
 * mail controller.
 */
import { FW } from '../../../framework/FW';
import type { CmdExerciseRecordType } from '../../../netProto/CmdInterface';
import type { CmdRankingListPlayerLevelInfo } from '../../../netProto/messages';
import type { AppGamePanelUsePool } from '../../../script/base/AppGamePanelUsePool';
import { Game } from '../../../script/Game';
import type { ViewAt } from '../../../uikit';

type RankRow = ViewAt<'ui://warHall/组件_战争演习_伤害_行' | 'ui://warHall/组件_战争演习_积分_行'>;

/** Rankings tell nothing of who is a man. */
const GENDER = 1;

export function showRank(
  row: RankRow,
  { cmdRankPlayerInfo: player, level }: CmdRankingListPlayerLevelInfo,
  score: string | number,
) {
  Game.CtrlMgr.CtrlCommon.renderItemRank1(row, { ...player, gender: GENDER }, player.ranking, `Lv. ${level}`, score);
}

/** The player's own place, below 0 for none. */
export function showOwnRank(row: RankRow, rank: number, score: string | number): void {
  const player = Game.ModelMgr.ModelPlayer.getCmdPlayer()!;
  // A rank of 0 counts as none, too: 3 shows the level, while 0 and -1 show the words.
  const words = rank > 0 ? `Lv. ${player.level}` : FW.G_W('未上榜');
  Game.CtrlMgr.CtrlCommon.renderItemRank1(row, player, rank, words, score);
}

/** Opens what is told of a fight of the past. */
export async function showReport(panel: AppGamePanelUsePool, cmdExerciseRecordType: CmdExerciseRecordType, id: number) {
  const answer = await Game.AppNetwork.send('CmdExerciseRecordInfoReqMsg', { id, cmdExerciseRecordType }, panel);
  const CtrlMail = answer && (await Game.CtrlMgr.getCtrlMail());
  // The panel may have been closed during either wait, and then no mail may open.
  if (!CtrlMail || panel.isDestroyed()) return;
  const mail = { ...answer.cmdMail, isExerciseMail: true };
  await CtrlMail.showPanelBattleMail(mail);
}
