import { expect, it } from 'vitest';
import { befriend } from '../../../../localserver/game/people/friends';
import { registerOf } from '../../../../localserver/game/people/register';
import { Refusal } from '../../../../localserver/game/requests';
import { joinLeague } from '../../../../localserver/game/people/leagues';
import { addRole } from '../../../../localserver/roles';
import { tap, until } from '../../../../tests/kit';
import { enterGame, panel, settled } from '../../../../tests/kit/game';
import type { Player } from '../../../../tests/kit/game';
import { FW } from '../../../framework/FW';
import { Game } from '../../Game';
import { PanelFriendAddFriend } from '../friend/PanelFriendAddFriend';
import { PanelPlayerInfo } from './PanelPlayerInfo';

const someone = ({ server }: Player, hasLeague = true) =>
  registerOf(server).residents.find(({ league }) => !!league?.leagueId === hasLeague)!;

async function cardOf(id: bigint) {
  void Game.CtrlMgr.CtrlPlayerInfo.showPanel(id);
  const { com } = await panel(PanelPlayerInfo);
  await settled();
  return com;
}

it('opens for players of this server only, and not for the player himself', async () => {
  const client = await enterGame();
  const { id } = someone(client).player;
  const { CtrlPlayerInfo } = Game.CtrlMgr;
  await CtrlPlayerInfo.showPanel(client.player.role!.id);
  await CtrlPlayerInfo.showPanelByServerId(id, 2);
  expect([client.tips, client.server.lastRequest('CmdPlayerBaseInfoReqMsg')]).toEqual([['非本服玩家'], undefined]);
  await CtrlPlayerInfo.showPanel(7n);
  expect([client.tips.length, FW.GamePanelMgr.getRunningGamePanel()]).toEqual([2, undefined]);
  await CtrlPlayerInfo.showPanelByServerId(id, client.server.id);
  expect(FW.GamePanelMgr.getRunningGamePanel()).toBeInstanceOf(PanelPlayerInfo);
});

it.each([
  { theirs: true, own: false, words: '查看联盟', does: 'PanelLeagueDeclar' },
  { theirs: true, own: true, words: '查看联盟', does: 'PanelLeagueDeclar' },
  { theirs: false, own: true, words: '邀请入盟', does: '邀请成功' },
  { theirs: false, own: false, words: '查看联盟', does: '该玩家没有加入联盟' },
])('has $words where they have a league: $theirs, and the player has one: $own', async ({ does, own, theirs, words }) => {
  const client = await enterGame();
  client.player.change(() => (own ? joinLeague(client.player.store) : undefined));
  const com = await cardOf(someone(client, theirs).player.id);
  expect(com.tm('按钮_查看联盟', 'title').text).toBe(words);
  await tap(com, '按钮_查看联盟');
  if (does === 'PanelLeagueDeclar') await panel(does);
  else await until(() => client.tips.includes(does));
});

it('invites somebody who plays without a league', async () => {
  const client = await enterGame();
  const { player, server } = client;
  player.change(() => joinLeague(player.store));
  const other = addRole(server, server.accounts.add('Ada'), {} as never, { level: 20 });
  const com = await cardOf(other.id);
  expect(com.tm('按钮_查看联盟', 'title').text).toBe('邀请入盟');
});

it('takes a block back that the server has refused', async () => {
  const client = await enterGame();
  const com = await cardOf(someone(client).player.id);
  await tap(com, '按钮_屏蔽');
  await until(() => client.tips.length === 1);
  expect([com.tmc('屏蔽').isOn, client.tips]).toEqual([true, ['屏蔽成功']]);
  client.server.answers.CmdBlackOperateReqMsg = () => {
    throw new Refusal('');
  };
  await tap(com, '按钮_已屏蔽');
  await settled();
  expect([com.tmc('屏蔽').isOn, client.tips.length]).toEqual([true, 1]);
});

it('knows a friend who has been made from it', async () => {
  const client = await enterGame();
  const { id } = registerOf(client.server).hosts[0]!.player;
  const com = await cardOf(id);
  expect(com.tmc('好友').isOn).toBe(false);
  await tap(com, '按钮_加好友');
  const question = await panel(PanelFriendAddFriend);
  client.player.change(() => befriend(client.server, client.player.role!, id));
  await question.closePanel();
  await until(() => com.tmc('好友').isOn);
});
