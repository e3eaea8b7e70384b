import { Game } from '../../script/Game';

/** How many flowers the player may still give today; nothing where his rank sets no limit. */
export async function leftToGive(): Promise<number | undefined> {
  const { ModelCharm, ModelPlayer } = Game.ModelMgr;
  const { charmNumber } = Game.RefMgr.RefVipLevel.getData(ModelPlayer.getCmdPlayer()?.vipLevel ?? 0, false) ?? {};
  const activityId = ModelCharm.getCmdActivity()?.id;
  if (charmNumber === undefined || activityId === undefined) return charmNumber;
  const answer = await Game.AppNetwork.send('CmdActivityCharmSendInfoReqMsg', { activityId });
  return charmNumber - (answer?.number ?? 0);
}
