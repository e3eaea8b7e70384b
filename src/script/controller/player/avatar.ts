import { EngineUtil } from '../../../framework/EngineUtil';
import { FW } from '../../../framework/FW';
import { isProfileShared } from '../../../framework/sdk/miniGame';
import { Game } from '../../Game';
import { veiled } from '../loading/veiled';

/** Whether the player's friends on a mini-game host would not know him yet. */
export async function isAvatarMissing(): Promise<boolean> {
  const { AppNetwork, AppSdk, ModelMgr, RefMgr } = Game;
  if (!EngineUtil.onQQOrWxGame) return false;
  const answer = await AppNetwork.send('CmdPlayerFirstInWorldReqMsg', {});
  if (!answer || answer.firstInWorld) return false;
  const face = ModelMgr.ModelPlayer.getCmdOrnament(RefMgr.RefOrnamentKey.getData('ornament_wx', false)?.id ?? 0);
  if (face && !face.extend) return true;
  return AppSdk.isSdkKelvo_QORV_TAVI_GOSA && !(await veiled('checkGetUserInfo', isProfileShared));
}

/** Gives the role his picture and name, if he agrees. False when that has failed. `done` runs only if he has them now. */
export const askForAvatar = (done?: () => unknown): Promise<boolean> =>
  new Promise((resolve) => {
    const { CtrlTip, CtrlUI } = Game.CtrlMgr;
    void CtrlTip.showPanelPrivilegeAsk({
      tips: FW.G_W('为了让你的好友知道你是谁，我们需要你的授权'),
      async succeed(profile, data) {
        const finish = (): void => {
          resolve(true);
          done?.();
        };
        if (profile) await CtrlUI.synAvatar(profile, data, finish);
        resolve(!profile);
      },
      fail: () => resolve(true),
    });
  });
