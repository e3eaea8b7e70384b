/*
 * Covers the chat line of the HUD and two things that reach the player from others: requests for
 * friendship and invitations to move. The first test calls lineOf directly with records made here,
 * while the others put rows as the server would and look at what the client shows. Players come
 * from the local server's own settling, so they have the full data that speakers and portraits
 * need.
 */
import { expect, it, vi } from 'vitest';
import { advance, tap, texts, until } from '../../../../../tests/kit';
import { enterGame } from '../../../../../tests/kit/game';
import { EVERYBODY } from '../../../../../localserver/game/people/chat';
import { speaker } from '../../../../../localserver/game/people/speakers';
import { settle } from '../../../../../localserver/game/people/settling';
import { GameCacheMgr } from '../../../../framework/cache/GameCacheMgr';
import { FW } from '../../../../framework/FW';
import { CmdChatSubType, CmdEnumChatRoom } from '../../../../netProto/CmdInterface';
import type { CmdBasePlayer, CmdFlowMessageLeagueMoveInvite } from '../../../../netProto/messages';
import { Game } from '../../../Game';
import type { ChatRecord } from '../../../model/chat/records';
import { lineOf } from './lineOf';
import type { UIMainChat } from './UIMainChat';

const view = () => (FW.GameUIMgr.getGameUIByClassName('UIMainChat') as UIMainChat).com;
const hosts = settle(1).flatMap(({ isHost, player }) => (isHost ? player : []));
/**
 * The first two hosts; the names here are only handles, and `record` puts its own name over that
 * of the player.
 */
const [bram, isolde] = hosts as [CmdBasePlayer, CmdBasePlayer];

function record(content: string, name: string | undefined = 'Bram'): ChatRecord {
  const cmdChatPlayerInfo = name === undefined ? null : speaker({ ...bram, name });
  const cmdChatContent = { content, cmdChatSubType: CmdChatSubType.chatroom_player };
  const cmdChatItem = { id: 1n, playerId: cmdChatPlayerInfo ? 1n : 0n, sendTime: 1, cmdChatPlayerInfo, cmdChatContent };
  return { id: 1n, chatRoomId: EVERYBODY, cmdEnumChatRoom: CmdEnumChatRoom.ChatRoom_World, cmdChatItem };
}

it('has a line for each message', async () => {
  await enterGame();
  // These stand for characters that belong to the message. They are turned back last, after the
  // line's own brackets have been cut out, so that a bracket typed by a player survives into the
  // comparison.
  const marks: Record<string, string> = { '&#91;': '[', '&lt;': '<', '&gt;': '>' };
  /** Without the line's own markup; its pictures are "*". */
  const shown = (each: ChatRecord): string =>
    lineOf(each)
      .replace(/<img src='res\/public\/.*?\/>/g, '*')
      .replace(/\[.*?\]/g, '')
      .replace(/&#?\w+;/g, (mark) => marks[mark]!);
  // Six characters more than the 44 that stay before the dots. Markup typed by a player counts as
  // text: the 15 characters of [color=#ff0000] leave room for 29 of these. Pictures don't count:
  // three of the four are kept, with 44 characters after them.
  const fifty = 'abcdefghijklmnopqrstuvwxyz1234567890abcdefghijklmn';
  // Each of these takes the room of two, so 22 of the 30 fill the same 44.
  const chinese = '城'.repeat(30);
  const tag = '<img src="http://evil.test/a.png"/>';
  expect(
    [
      record('Hello\r\nall'),
      record(fifty),
      record(`#6##6##6##6#${fifty}`),
      record(`[color=#ff0000]${fifty}[/color]`),
      record('Hi', ''),
      record(tag, tag),
      record(chinese),
      // The server's own words stay whole
      { ...record(fifty), cmdChatItem: { ...record(fifty).cmdChatItem, playerId: 0n, cmdChatPlayerInfo: null } },
    ].map(shown),
  ).toEqual([
    'Bram：Helloall',
    `Bram：${fifty.slice(0, 44)}...`,
    `Bram：***${fifty.slice(0, 44)}...`,
    'Bram：[color=#ff0000]abcdefghijklmnopqrstuvwxyz123...',
    'Hi',
    `${tag}：${tag}`,
    `Bram：${chinese.slice(0, 22)}...`,
    fifty,
  ]);
});

it('shows the last words of the world, and the newest of those who want to be friends', async () => {
  const { player } = await enterGame();
  const ask = vi.spyOn(Game.CtrlMgr.CtrlFriend, 'showPanelAsk');
  // Isolde is put first but has the later applyTime, 9 against 8. Her portrait is therefore
  // expected only if the time decides, not the order of arrival.
  for (const [i, basePlayer] of [isolde, bram].entries())
    player.put('CmdFriendApply', { basePlayer, applyPlayerId: basePlayer.id, applyTime: 9 - i }, basePlayer.id);
  await until(() => view().tmc('新好友').selectedPage === '有');
  expect(view().tm('组件_好友头像', '组件_通用_头像').tm('组件_头像').url).toContain(isolde.img);
  await tap(view(), '组件_好友头像');
  expect(ask).toHaveBeenCalledOnce();
  for (const { id } of [isolde, bram]) player.remove('CmdFriendApply', { applyPlayerId: id }, id);
  await until(() => view().tmc('新好友').selectedPage === '无');

  const { cmdChatItem } = record('Anybody there?');
  const line = { chatRoomId: EVERYBODY, cmdEnumChatRoom: CmdEnumChatRoom.ChatRoom_World, serverId: 0 };
  // The time of the server in place of the 1 that `record` sets, so the message is as recent as
  // one just sent.
  const sendTime = Game.ModelMgr.ModelTime.serverTime!;
  player.put('CmdChatPublic', { ...line, id: 9999n, cmdChatItem: { ...cmdChatItem, id: 9999n, sendTime } }, 9999n);
  await until(() => texts(view()).join().includes('Anybody there?'));
});

// Each case after the first changes one thing about it, and that alone must be enough to keep the
// panel away.
it.each([
  { who: 'a member of a league', level: 12, leagueId: 5n, isInvited: true },
  { who: 'somebody who is to hear of leagues first', level: 12, leagueId: 0n, isInvited: false },
  { who: 'a beginner', level: 9, leagueId: 5n, isInvited: false },
  { who: 'somebody who would have to pay', level: 12, leagueId: 5n, isFree: false, isInvited: false },
  { who: 'the inviting player himself', level: 12, leagueId: 5n, isOwn: true, isInvited: false },
])('invites $who to move: $isInvited', async ({ level, leagueId, isFree = true, isOwn = false, isInvited }) => {
  const { player } = await enterGame();
  const { store, role } = player;
  // Set alike for all cases, before the message comes, so that the outcome hangs on the case
  // alone.
  Game.ModelMgr.ModelLeague.needShowMoveTips = true;
  player.put('CmdPlayer', { level });
  player.put('CmdPlayerLeagueInfo', { leagueId });
  const { clazz, data } = store.pack('CmdFlowMessageLeagueMoveInvite', {
    isFree,
  } satisfies Partial<CmdFlowMessageLeagueMoveInvite>);
  // The player's own message differs by its id only; the rest is still Bram.
  const cmdBasePlayer = isOwn ? { ...bram, id: role!.id } : bram;
  // The end is the largest signed number of 32 bits, so the message doesn't run out during the
  // test.
  player.put('CmdFlowMessage', { type: 2, refId: 2, cmdBasePlayer, extend: { clazz, data }, endTime: 2 ** 31 - 1 }, 2);
  await until(() => !!GameCacheMgr.instance.get('CmdFlowMessage', 2));
  // In four of the five cases nothing is to open, so there is nothing to wait for. Half a second
  // gives a panel the time to appear if it wrongly would.
  await advance(500);
  expect(!!FW.GamePanelMgr.getGamePanelByClassName('PanelLeagueMoveCtiyTips')).toBe(isInvited);
});
