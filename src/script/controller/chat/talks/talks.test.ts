/*
 * Plays whole conversations through the private and the group panel against the local server,
 * whose hosts write to the player. `begin` enters the game and makes three hosts his friends,
 * `hear` lets one of them whisper, `write` sends from the open panel and `said` reads what it
 * shows. `misbehaviour` makes the server refuse or delay answers, which brings lines and lists in
 * an awkward order. Time moves by `advance`, so the tests have to step past delays themselves.
 */
import { expect, it, vi } from 'vitest';
import { befriend } from '../../../../../localserver/game/people/friends';
import { found, write as writeTo } from '../../../../../localserver/game/people/groups';
import type { Person } from '../../../../../localserver/game/people/persons';
import { registerOf } from '../../../../../localserver/game/people/register';
import { whisper } from '../../../../../localserver/game/people/whispers';
import { advance, tap, texts, type, until } from '../../../../../tests/kit';
import { enterGame, panel, settled } from '../../../../../tests/kit/game';
import { FW } from '../../../../framework/FW';
import { CmdChatSubType } from '../../../../netProto/CmdInterface';
import { Game } from '../../../Game';
import type { ViewAt } from '../../../../uikit';
import { PanelChat } from '../PanelChat';
import { PanelChatGroup } from './PanelChatGroup';
import { PanelChatProvate } from './PanelChatProvate';

const typed = (content: string) => ({ content, cmdChatSubType: CmdChatSubType.chatroom_player });

async function begin() {
  const client = await enterGame();
  const { player, server } = client;
  // The order matters: a test below expects the second host to be called Isolde.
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
  // Each line that a test wants to read back therefore has to end in '!'.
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
  // 'One!' was whispered before the panel opened, so only the list can bring it, and the first
  // request for that is refused.
  misbehaviour.refuse = { name: 'CmdChatPrivateListReqMsg', content: '' };
  await Game.CtrlMgr.CtrlChat.showPanelChatPrivate(bram.player);
  await settled();
  expect(await said(PanelChatProvate)).toEqual([]);

  // The next line asks for the others again, and more come meanwhile
  delete misbehaviour.refuse;
  // The two `hear` calls advance 100 each, less than the delay of 500. 'Two!' sends the request
  // and 'Three!' arrives while it is under way; both are kept, but nothing is drawn until the list
  // has come. The 1000 below goes past the delay.
  misbehaviour.delay = 500;
  await hear(bram, 'Two!');
  await hear(bram, 'Three!');
  expect(await said(PanelChatProvate)).toEqual([]);
  await advance(1000);
  misbehaviour.delay = 0;
  expect(await said(PanelChatProvate)).toEqual(['One!', 'Two!', 'Three!']);

  await hear(isolde, 'Not for this room!');
  // The time is the largest of a signed 32-bit number, so the line sorts after all the others
  // whatever the server's clock says.
  const cmdChatItem = { id: 900n, playerId: bram.player.id, sendTime: 2 ** 31 - 1, cmdChatContent: typed('Four!') };
  // Pushed twice with the same id; `hear` in `PrivateTalk` refuses the second, so 'Four!' stands
  // there once.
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
  // The panel is open already and only changes its partner. The request to leave must still name
  // Bram, which it does because `leave` runs before the talk is replaced.
  await CtrlChat.showPanelChatPrivate(isolde.player);
  await settled();
  expect([await said(PanelChatProvate), server.lastRequest('CmdChatPrivateRoomExitReqMsg')]).toEqual([
    [],
    { chatPrivatePlayerId: bram.player.id },
  ]);
  // Were the former talk still in use, this would go to Bram; the test checks both the id in the
  // request and the line on the screen.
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
  // This line is broadcast to the player as well. The panel asks for the lines of 'One', doesn't
  // find it there and marks nothing as read, so 'Other' stays unread. 'Here!' is found, and 'One'
  // is marked.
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
  const { com } = await panel(PanelChatGroup);
  expect(texts(com)).toContain('Other');
  // Changed on the server behind the panel's back. Closing the settings brings the panel to the
  // top again, where it asks for the group anew and takes the name from the answer.
  other.name = 'Bakers';
  await Game.CtrlMgr.CtrlChat.showPanelChatGroupConfig(other.id);
  await FW.GamePanelMgr.getRunningGamePanel()!.closePanel();
  await settled();
  expect(texts(com)).toContain('Bakers');
});

it.each(['private', 'group'])('lets the player read on while others write: %s', async (kind) => {
  const { bram, hear, self, server } = await begin();
  const group = found(server, self, 'One');
  group.members.set(bram.player.id, 1);
  const isPrivate = kind === 'private';
  // A private line can be drawn from the broadcast itself, while the group panel first has to ask
  // for its list; group lines therefore get 300 instead of 100.
  const say = async (words: string): Promise<void> => {
    if (isPrivate) return hear(bram, words);
    writeTo(server, group, bram, typed(words));
    await advance(300);
  };
  const { CtrlChat } = Game.CtrlMgr;
  await (isPrivate ? CtrlChat.showPanelChatPrivate(bram.player) : CtrlChat.showPanelChatGroup(group.id));
  const { com } = await panel<PanelChatGroup | PanelChatProvate>(isPrivate ? PanelChatProvate : PanelChatGroup);
  await settled();
  for (let i = 0; i < 12; i++) await say(`A story about a ladder, part ${i}!`);
  await advance(1000);
  const pane = com.tm('聊天_世界', 'list').scrollPane!;
  // Twelve lines have to overflow the pane by more than 300, or there would be no room for the
  // step back that follows.
  expect([pane.atBottom, pane.scrollY > 300]).toEqual([true, true]);
  pane.scrollY -= 300;
  const { scrollY } = pane;
  await say('The end!');
  await advance(1000);
  // A line of somebody else must leave the place where the player reads as it is.
  expect(pane.scrollY).toBe(scrollY);
  // What he says himself he sees
  await write(isPrivate ? PanelChatProvate : PanelChatGroup, 'Thank you!');
  await advance(1000);
  // `onClickSend` scrolls to the end after a successful message, even from further up.
  expect(pane.atBottom).toBe(true);
});

it('goes on ending conversations when the list of them does not come', async () => {
  const { bram, hear, server } = await begin();
  await hear(bram, 'One!');
  await Game.CtrlMgr.CtrlChat.showPanelChat('TabChatPrivate');
  const chat = await panel(PanelChat);
  const list = chat.com.tm('聊天_私聊');
  await until(() => list.tmc('状态').selectedPage === '删除');
  await tap(list, '按钮_删除');
  // From here on the list of conversations can't be renewed, so the row that is closed below has
  // to be one drawn earlier.
  server.misbehaviour.refuse = { name: 'CmdChatPrivateRoomListReqMsg', content: '' };
  await hear(bram, 'Two!');
  await settled();
  await tap(list.tm('list').itemAt(0) as ViewAt<'ui://chat/组件_聊天_私聊行'>, '按钮_关闭');
  // Both whispers belong to one conversation, so ending it leaves none.
  await until(() => list.tmc('状态').selectedPage === '无');
});

it('takes as many letters as a message has room for', async () => {
  const { bram, tips } = await begin();
  await Game.CtrlMgr.CtrlChat.showPanelChatPrivate(bram.player);
  const input = (await panel(PanelChatProvate)).com.tm('文本_输入');
  // Goes through the input of the field, where the limit applies. Each letter is one unit of
  // `length`, so 76 typed ones become 75, with a single tip.
  await type(input, '长'.repeat(76));
  expect([input.text.length, tips]).toEqual([75, ['字数限制75个...']]);
});

it('shows the lines of a group that has no name', async () => {
  const { bram, self, server } = await begin();
  // The former answer is kept under `list` before it is replaced; the new one calls it and takes
  // only the name away.
  const { CmdChatFlockContentListReqMsg: list } = server.answers;
  server.answers.CmdChatFlockContentListReqMsg = (...request) => ({ ...list!(...request), name: undefined });
  // Without a row in the panel table the title can only come from `defaultTitle`, and that is the
  // '群聊' expected below. The lines have to be drawn all the same.
  vi.spyOn(Game.RefMgr.RefPanelConfig, 'getData').mockReturnValue(undefined);
  const group = found(server, self, '');
  group.members.set(bram.player.id, 1);
  writeTo(server, group, bram, typed('Here!'));
  await Game.CtrlMgr.CtrlChat.showPanelChatGroup(group.id);
  await settled();
  expect([texts((await panel(PanelChatGroup)).com).includes('群聊'), await said(PanelChatGroup)]).toEqual([true, ['Here!']]);
});
