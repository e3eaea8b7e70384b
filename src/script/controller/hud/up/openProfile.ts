/*
 * Opens the profile panel, first fetching user data from the mini-game host where two editions
 * still lack a link key. If sharing is not yet permitted, a panel asks for it instead, and the
 * profile is not opened from here.
 */
import { FW } from '../../../../framework/FW';
import { isProfileShared, miniGame } from '../../../../framework/sdk/miniGame';
import { Game } from '../../../Game';
import { veiled } from '../../loading/veiled';

/** Two editions must first know who the player is on the mini-game host that they run on. */
export async function openProfile(): Promise<void> {
  const { AppSdk } = Game;
  const { CtrlPlayer, CtrlTip, CtrlUI } = Game.CtrlMgr;
  const isAsked = (AppSdk.isSdkKelvo_QORV || AppSdk.isSdkKelvo_QORV_TAVI_GOSA) && AppSdk.getSdkLinkey() === undefined;
  if (!isAsked) return void CtrlPlayer.showPanelPlayer();
  if (await veiled('checkGetUserInfo', isProfileShared)) {
    const host = miniGame();
    // The plain call is made only when the first one yields null or undefined.
    await AppSdk.updateSdkLinkKeyAndSync((await host?.getUserInfo(true)) ?? (await host?.getUserInfo()));
    return void CtrlPlayer.showPanelPlayer();
  }
  await CtrlTip.showPanelPrivilegeAsk({
    tips: FW.G_W('为了让你的好友知道你是谁，我们需要你的授权'),
    succeed: (profile, data) => CtrlUI.synAvatar(profile, data),
  });
}
