/*
 * Sends the picture, name and gender of the host's user to the server. The requests start one
 * after another without waiting, and the answer about the picture alone decides whether success is
 * told.
 */
import { FW } from '../../../framework/FW';
import type { HostUser } from '../../../framework/hostApi';
import { Game } from '../../Game';

/** Gives the role the face and the name that its player has on the host. */
export async function synAvatar(user: HostUser | undefined, linkKey: unknown, callback?: () => unknown): Promise<void> {
  if (!user) return;
  const { avatarUrl: imgUrl, nickName: changeName, gender: changeGender } = user;
  const { AppNetwork, AppSdk, ModelMgr, RefMgr } = Game;
  void AppSdk.updateSdkLinkKeyAndSync(linkKey);
  // An ornament that is owned but not worn is put on together with the picture. If it is worn
  // already or not owned, only the picture is refreshed.
  const face = ModelMgr.ModelPlayer.getCmdOrnament(RefMgr.RefOrnamentKey.getData('ornament_wx', false)?.id ?? 0);
  const answer =
    face && !face.isUsed
      ? AppNetwork.send('CmdOrnamentUseReqMsg', { type: face.type, refId: face.refId, imgUrl })
      : AppNetwork.sendQuiet('CmdOrnamentChannelRefreshReqMsg', { imgUrl });
  void AppNetwork.sendQuiet('CmdPlayerSyncWxInfoReqMsg', { changeName, changeGender });
  // A failed request ends here, with neither the callback nor the tip.
  if (!(await answer)) return;
  if (callback) callback();
  else Game.showTip(FW.G_W('同步成功'));
}
