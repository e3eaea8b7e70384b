import { expect, it } from 'vitest';
import { befriend } from '../../../../../localserver/game/people/friends';
import { found, write as writeTo } from '../../../../../localserver/game/people/groups';
import type { Person } from '../../../../../localserver/game/people/persons';
import { registerOf } from '../../../../../localserver/game/people/register';
import { whisper } from '../../../../../localserver/game/people/whispers';
import { advance, tap, texts } from '../../../../../tests/kit';
import { enterGame, panel, settled } from '../../../../../tests/kit/game';
import { CmdChatSubType } from '../../../../netProto/CmdInterface';
import { Game } from '../../../Game';
import { PanelChatGroup } from './PanelChatGroup';
import { PanelChatProvate } from './PanelChatProvate';

const typed = (content: string) => ({ content, cmdChatSubType: CmdChatSubType.chatroom_player });

async function begin() {
  const client = await enterGame();
  const { player, server } = client;
  const [bram, isolde, yara] = registerOf(server).hosts as unknown as [Person, Person, Person];
  for (const friend of [bram, isolde, yara]) befriend(server, player.role!, friend.player.id);
  const self = registerOf(server).find(player.role!.id)!;
  const hear = async (from: Person, words: string): Promise<void> => {
    whisper(server, from, self, typed(words));
    await advance(100);
  };
  return { ...client, bram, isolde, yara, self, hear };
}

/** What is said in an open panel, without names and times. */
async function said(type: typeof PanelChatGroup | typeof PanelChatProvate): Promise<string[]> {
  const { com } = await panel<PanelChatGroup | PanelChatProvate>(type);
  return texts(com.tm('聊天_世界')).filter((words) => words.endsWith('!'));
}

async function write(type: typeof PanelChatGroup | typeof PanelChatProvate, words: string): Promise<void> {
  const { com } = await panel<PanelChatGroup | PanelChatProvate>(type);
  com.tm('文本_输入').text = words;
  await tap(com, '按钮_发送');
  await settled();
  await advance(100);
}

it('has each line once, whether it comes before, with or after the former ones', async () => {
  const { bram, hear, isolde, player, server } = await begin();
  const { misbehaviour } = server;
  await hear(bram, 'One!');
  misbehaviour.refuse = { name: 'CmdChatPrivateListReqMsg', content: '' };
  await Game.CtrlMgr.CtrlChat.showPanelChatPrivate(bram.player);
  await settled();
  expect(await said(PanelChatProvate)).toEqual([]);

  // The next line asks for the others again, and more come meanwhile
  delete misbehaviour.refuse;
  misbehaviour.delay = 500;
  await hear(bram, 'Two!');
  await hear(bram, 'Three!');
  expect(await said(PanelChatProvate)).toEqual([]);
  await advance(1000);
  misbehaviour.delay = 0;
  expect(await said(PanelChatProvate)).toEqual(['One!', 'Two!', 'Three!']);

  await hear(isolde, 'Not for this room!');
  const cmdChatItem = { id: 900n, playerId: bram.player.id, sendTime: 2 ** 31 - 1, cmdChatContent: typed('Four!') };
  for (let times = 2; times; times--) player.push('CmdChatPrivateBroMsg', { cmdChatPrivate: { cmdChatItem } });
  await advance(100);
  expect(await said(PanelChatProvate)).toEqual(['One!', 'Two!', 'Three!', 'Four!']);
});

it('writes to whom the player has turned to, and leaves the other one', async () => {
  const { bram, hear, isolde, server } = await begin();
  const { CtrlChat } = Game.CtrlMgr;
  await hear(bram, 'I am Bram!');
  await CtrlChat.showPanelChatPrivate(bram.player);
  await settled();
  await CtrlChat.showPanelChatPrivate(isolde.player);
  await settled();
  expect([await said(PanelChatProvate), server.lastRequest('CmdChatPrivateRoomExitReqMsg')]).toEqual([
    [],
    { chatPrivatePlayerId: bram.player.id },
  ]);
  await write(PanelChatProvate, 'Hello, Isolde!');
  expect([await said(PanelChatProvate), server.lastRequest('CmdChatPrivateSendReqMsg')?.chatPlayerId]).toEqual([
    ['Hello, Isolde!'],
    isolde.player.id,
  ]);
  // She writes back
  await advance(5000);
  const { com } = await panel(PanelChatProvate);
  expect([texts(com).includes('Isolde'), com.tm('文本_输入').prompt]).toEqual([true, '写给Isolde']);
});

it('shows the lines of the open group only, and reads no other', async () => {
  const { bram, isolde, player, self, server, yara } = await begin();
  const [one, other] = [found(server, self, 'One'), found(server, self, 'Other')];
  for (const group of [one, other]) for (const each of [bram, isolde, yara]) group.members.set(each.player.id, 1);
  await Game.CtrlMgr.CtrlChat.showPanelChatGroup(one.id);
  await settled();
  writeTo(server, other, bram, typed('Elsewhere!'));
  writeTo(server, one, isolde, typed('Here!'));
  await advance(500);
  expect(await said(PanelChatGroup)).toEqual(['Here!']);
  const { tlCmdChatFlockRoom } = (await Game.AppNetwork.send('CmdChatFlockRoomListReqMsg', {}))!;
  expect(tlCmdChatFlockRoom.map(({ name, unread }) => [name, unread])).toEqual([
    ['One', false],
    ['Other', true],
  ]);
  expect(player.store.get('CmdRemind', '602')?.number).toBe(1);
  // Opened for the other one, it shows that
  await Game.CtrlMgr.CtrlChat.showPanelChatGroup(other.id);
  await settled();
  await write(PanelChatGroup, 'I am here now!');
  expect(await said(PanelChatGroup)).toEqual(['Elsewhere!', 'I am here now!']);
});
