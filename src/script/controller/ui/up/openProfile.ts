/*
 * Opens the profile at once, unless one of two editions has no link key yet. Then a profile that
 * is already shared is fetched and synchronised before the panel opens; otherwise the player is
 * asked for it.
 */
import { FW } from '../../../../framework/FW';
import { Game } from '../../../Game';
import { later } from '../../../later';
import { veiled } from '../../loading/veiled';
import type { HostUser } from '../synAvatar';

/** Two editions must first know who the player is on the mini-game host that they run on. */
export async function openProfile(): Promise<void> {
  const { AppSdk } = Game;
  const { CtrlPlayer, CtrlTip, CtrlUI } = Game.CtrlMgr;
  const isAsked = (AppSdk.isSdkKelvo_QORV || AppSdk.isSdkKelvo_QORV_TAVI_GOSA) && AppSdk.getSdkLinkey() === undefined;
  if (!isAsked) return void CtrlPlayer.showPanelPlayer();
  if (await veiled('checkGetUserInfo', later.miniGame.isProfileShared)) {
    await AppSdk.updateSdkLinkKeyAndSync(await later.miniGame.getUserInfo());
    return void CtrlPlayer.showPanelPlayer();
  }
  // The profile doesn't open on this way: consent leads to `synAvatar` instead.
  await CtrlTip.showPanelPrivilegeAsk({
    tips: FW.G_W('为了让你的好友知道你是谁，我们需要你的授权'),
    succeed: (profile, data) => CtrlUI.synAvatar(profile as HostUser, data),
  });
}
