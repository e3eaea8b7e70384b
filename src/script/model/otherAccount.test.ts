/*
 * Plays as one account, loads its mail and league data, then switches to a new account and checks
 * that none of it is left.
 */
import { expect, it } from 'vitest';
import { enterGame, settled } from '../../../tests/kit/game';
import { FW } from '../../framework/FW';
import { CmdEnumChatRoom } from '../../netProto/CmdInterface';
import { MAIL_TYPE } from '../controller/CtrlUtil';
import { Game } from '../Game';

it('shows another account neither the letters of the former one nor his league’s room', async () => {
  const { accounts } = await enterGame('veteran');
  const { ModelChat, ModelLeague, ModelMail } = Game.ModelMgr;
  // Each entry is true while something of the account is present. The models are taken once,
  // before the switch, so both calls ask the same objects.
  const seen = (): unknown[] => {
    const room = ModelChat.getOrCreateObjChatRoom(CmdEnumChatRoom.ChatRoom_UNION);
    const { length } = ModelMail.getTlCmdMailView(MAIL_TYPE.MAIL_BATTLE);
    return [length, room.getChatRoomId(), room.getTlCmdChatContent().length, ModelLeague.cmdLeagueMemberTechInfo].map(Boolean);
  };
  await (await Game.CtrlMgr.getCtrlMail())!.showPanelMail(MAIL_TYPE.MAIL_BATTLE);
  await (await Game.CtrlMgr.getCtrlLeague())!.showPanelLeagueTech();
  await settled();
  await FW.GamePanelMgr.removeAllGamePanel();
  // Proves that there was something to lose; without it, the false values after the switch would
  // mean nothing.
  expect(seen()).toEqual([true, true, true, true]);
  Game.AppSdk.sdk.accountInfo = { openId: accounts.add('Noor').key, userType: 0, token: '' };
  await Game.GameUtil.changeAccount(false);
  expect([Game.ModelMgr.ModelPlayer.getCmdPlayer()?.name, ...seen()]).toEqual(['Noor', false, false, false, false]);
});
