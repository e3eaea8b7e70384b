/*
 * Plays the chat window against the local server. The tests enter the game, open the window
 * through its controller, then change the server's store or let a host of the server speak, and
 * read the view after moving the time on. openChat and enterLeague hold the shared steps. Waiting
 * matters throughout: a view read before the time has been advanced or things have settled would
 * still show the old state.
 */
import { expect, it } from 'vitest';
import { beat } from '../../../../localserver/game/life';
import { say, EVERYBODY, wordsOf } from '../../../../localserver/game/people/chat';
import { findTreasure } from '../../../../localserver/game/people/flowMessages';
import { joinLeague, LEAGUES, LEVEL, NO_MEMBERSHIP, OAK } from '../../../../localserver/game/people/leagues';
import { registerOf } from '../../../../localserver/game/people/register';
import { advance, tap, texts, until } from '../../../../tests/kit';
import { enterGame, panel, reconnect, settled } from '../../../../tests/kit/game';
import type { Player } from '../../../../tests/kit/game';
import { stage } from '../../../engine';
import { boot } from '../../../framework/boot';
import { CmdEnumChatRoom } from '../../../netProto/CmdInterface';
import type { CmdFlowMessage } from '../../../netProto/messages';
import type { ViewAt } from '../../../uikit';
import { Game } from '../../Game';
import { PanelChat } from './PanelChat';

const { ChatRoom_UNION: LEAGUE, ChatRoom_World: WORLD } = CmdEnumChatRoom;

/**
 * Waits for the panel and for things to settle, so that the returned view can be read at once.
 * Without a tab the window picks its own.
 */
async function openChat(client: Player, tab?: string) {
  await Game.CtrlMgr.CtrlChat.showPanelChat(tab);
  const { com } = await panel(PanelChat);
  await settled();
  const [host] = registerOf(client.server).hosts;
  // Speaks as the first host of the server to everybody in the world room, then leaves a second
  // for the words to arrive and the list to scroll.
  const hear = async (words: string): Promise<void> => {
    say(client.server, WORLD, EVERYBODY, wordsOf(host!, words));
    await advance(1000);
  };
  // Goes through the field and the button as a player does, so the checks before sending are
  // covered too.
  const write = async (words: string): Promise<void> => {
    com.tm('文本_输入').text = words;
    await tap(com, '按钮_发送');
    await advance(100);
  };
  // This is the world list's pane, whichever tab was opened.
  return { com, hear, write, pane: com.tm('聊天_世界', 'list').scrollPane! };
}

/**
 * Sets the level before joining, and returns only when the client's own model knows of the league,
 * as the tabs depend on that.
 */
async function enterLeague({ player }: Player): Promise<void> {
  player.put('CmdPlayer', { level: LEVEL });
  player.change(() => joinLeague(player.store));
  await until(() => Game.ModelMgr.ModelLeague.isHaveLeague());
}

it('follows the talk, but not while the player reads what was said before', async () => {
  const { com, hear, pane } = await openChat(await enterGame());
  const button = () => com.tm('聊天_世界').tmc('底部按钮').selectedPage;
  await hear('Hello');
  expect([pane.atBottom, texts(com).includes('Hello'), button()]).toEqual([true, true, '隐藏']);
  // Moves away from the end, as a player does who reads older words.
  pane.scrollY -= 600;
  const { scrollY } = pane;
  // Repeated five times so that the message is long enough to shift the list visibly if it still
  // followed the talk.
  await hear('A long story about a ladder. '.repeat(5));
  expect([pane.scrollY, button()]).toEqual([scrollY, '显示']);
  await tap(com.tm('聊天_世界'), '按钮_向下');
  await advance(1000);
  expect([pane.atBottom, button()]).toEqual([true, '隐藏']);
});

it('brings older messages when it is pulled down, until there are none', async () => {
  const { com, pane } = await openChat(await enterGame());
  const list = com.tm('聊天_世界', 'list');
  // The header tells by its page whether older messages remain.
  const page = () => (pane.header as ViewAt<'ui://chat/组件_聊天_更早'>).tmc('c1').selectedPage;
  // Imitates the gesture: goes to the top, fires the list's event, then waits for the answer and
  // the movement of the list.
  const pull = async (): Promise<void> => {
    pane.scrollTop();
    list.emit('pullDown');
    await settled();
    await advance(500);
  };
  await pull();
  expect(texts(com)).toContain('Good morning, all! The bakery on my east side is open again.');
  // The first pull has brought all the older messages there are, so the second finds none.
  await pull();
  expect(page()).toBe('没有更多');
});

it('says why something is not sent, and leaves it in its field', async () => {
  // Makes the word a console code. Typed in capitals below, it is neither sent nor answered with a
  // tip.
  boot._consoleCodes_ = ['sesame'];
  const client = await enterGame();
  const { com, write } = await openChat(client);
  // Counts what reached the server, so a message that the client holds back doesn't count.
  const sent = (): number => client.server.received.filter((name) => name === 'CmdChatSendContentReqMsg').length;
  // Each line has the words, the pause before them in milliseconds and the tip expected. "Hello"
  // goes out; "Again" is refused at once, refused with another tip a little over 3 seconds after
  // it, and sent after more than 6.
  const tries: [words: string, pause: number, tip?: string][] = [
    ['', 0, '请输入......'],
    ['SESAME', 0],
    ['a <b>', 0, '聊天内容不能含有特殊字符'],
    ['Hello', 0],
    ['Again', 0, '操作过于频繁,请稍后再试'],
    ['Again', 3000, '发送太频繁，请稍后再试'],
    ['Again', 3000],
  ];
  const told = [];
  for (const [words, pause] of tries) {
    await advance(pause);
    // Taken before writing, so that the tip at the old length is the first new one, or undefined
    // if none came.
    const before = [client.tips.length, sent()] as const;
    await write(words);
    told.push([words, client.tips[before[0]], sent() > before[1], com.tm('文本_输入').text]);
  }
  // Entries 3 and 6, the first "Hello" and the last "Again", are sent and empty the field. All
  // others stay in it unchanged.
  expect(told).toEqual(tries.map(([words, , tip], i) => [words, tip, [3, 6].includes(i), [3, 6].includes(i) ? '' : words]));
});

it('opens where the player wants, unless that room is closed to him', async () => {
  const client = await enterGame();
  // Saves the setting on the server, opens the window without naming a tab and reads the page.
  // Closing it makes the next call start with a new window.
  const chosen = async (type: number) => {
    await Game.AppNetwork.send('CmdChatSetingAlterReqMsg', { type });
    const { com } = await openChat(client);
    const page = com.tmc('分页').selectedPage;
    await (await panel(PanelChat)).closePanel();
    return page;
  };
  const without = [await chosen(2), await chosen(3)];
  const { com } = await openChat(client, 'TabChatLeague');
  expect(texts(com)).toContain('Rally against the golem in an hour. Who is in?');
  await (await panel(PanelChat)).closePanel();
  await enterLeague(client);
  // The setting 2 appears twice: it leads to the world page before the player joins a league, and
  // to the league page afterwards.
  expect([...without, await chosen(2)]).toEqual(['世界', '世界', '联盟']);
});

it.each(['in sight', 'cut off'])('shows whoever changes his league while %s the talk of the next one', async (state) => {
  const client = await enterGame();
  const { player, server } = client;
  const [, other] = LEAGUES;
  const [host] = registerOf(server).hosts;
  await enterLeague(client);
  let { com } = await openChat(client, 'TabChatLeague');
  // Said in the other league's room before the player belongs to it, so he can see them only if
  // the room's earlier talk is fetched.
  for (let i = 0; i < 3; i++) say(server, LEAGUE, String(other!.id), wordsOf(host!, `Said before ${i}`));
  // Reads com at the time of the call, so it follows the new window that one branch assigns below.
  // The first line belongs to the old league, the second to the next one.
  const known = (): boolean[] =>
    ['Rally against the golem in an hour. Who is in?', 'Said before 0'].map((line) => texts(com).includes(line));
  if (state === 'in sight') {
    // Between the two leagues the open tab must show the talk of neither.
    player.put('CmdPlayerLeagueInfo', NO_MEMBERSHIP);
    await advance(500);
    expect(known()).toEqual([false, false]);
    player.change(() => joinLeague(player.store, 1, other));
  } else {
    // The league changes while the connection is down, so the client gets no message about the
    // change itself.
    await reconnect(client, () => joinLeague(player.store, 1, other));
    // Windows have closed
    ({ com } = await openChat(client, 'TabChatLeague'));
  }
  await advance(500);
  expect(known()).toEqual([false, true]);
});

it('shows a treasure of the league until it is taken or its time is over', async () => {
  const client = await enterGame();
  const { player, server } = client;
  const [host] = registerOf(server).hosts;
  await enterLeague(client);
  const { com } = await openChat(client, 'TabChatLeague');
  const find = async (): Promise<void> => {
    findTreasure(server, host!);
    await advance(200);
  };
  player.put('CmdPlayer', { diamond: 10 });
  // Fills the list, so that the treasure's window really takes room from it and the last line
  // could slip out of sight.
  for (let i = 0; i < 9; i++) say(server, LEAGUE, String(OAK.id), wordsOf(host!, `${i}`));
  await advance(1000);
  await find();
  expect([com.tmc('悬浮窗').isOn, com.tm('文本_描述2').text]).toEqual([true, '剩余12个奖励待领取']);
  // It takes room from the talk, of which the last words are still to be seen
  expect(com.tm('聊天_联盟', 'list').scrollPane!.atBottom).toBe(true);
  // Taking the treasure closes its window and raises the diamonds from 10 to 15.
  await tap(com, '按钮_透明');
  await settled();
  expect([com.tmc('悬浮窗').isOn, player.store.get('CmdPlayer')!.diamond]).toEqual([false, 15]);
  await Game.CtrlMgr.CtrlChat.showPanelChat('TabChatLeague');
  await find();
  const [{ extend, type }] = player.store.rows('CmdFlowMessage') as [CmdFlowMessage];
  // Stores the same message under another class name and tells whether the window still shows it.
  const isShownAs = async (clazz: string): Promise<boolean> => {
    player.put('CmdFlowMessage', { extend: { ...extend!, clazz } }, type);
    await advance(200);
    return com.tmc('悬浮窗').isOn;
  };
  // A class that the client doesn't know hides the window without breaking it, and the old name
  // brings it back.
  expect([await isShownAs('CmdOfTomorrow'), await isShownAs(extend!.clazz)]).toEqual([false, true]);
  // With the 600 ms already spent since the find, this makes 299.2 seconds: still shown. The next
  // 5 seconds pass the limit of 300.
  await advance(298_600);
  expect(com.tmc('悬浮窗').isOn).toBe(true);
  await advance(5000);
  expect(com.tmc('悬浮窗').isOn).toBe(false);
  await (await panel(PanelChat)).closePanel();
  // With the window closed, only the model's flag can tell whether something calls the player to
  // the chat.
  const isCalled = async (): Promise<boolean> => {
    beat(server);
    await advance(200);
    return Game.ModelMgr.ModelChat.RDFlowMsgHave();
  };
  expect(await isCalled()).toBe(true);
  await advance(300_000);
  expect(await isCalled()).toBe(false);
});

it.each(['rally', 'trade'] as const)(
  'takes a tap for the %s that the finger is on, not for another one of the same second',
  async (kind) => {
    const client = await enterGame();
    const { player, server, tips } = client;
    const [host] = registerOf(server).hosts;
    await enterLeague(client);
    const { com } = await openChat(client, 'TabChatLeague');
    // Both calls get the same second, so the time alone can't tell them apart.
    const sendTime = Math.floor(Date.now() / 1000);
    const call = (id: number): void => {
      const by = { cmdBasePlayer: host!.player, zoneId: 0, flag: 0 };
      const place = { toX: 4, toY: 5, worldType: 101, level: 7, name: '', img: '', canJoin: true };
      if (kind === 'rally') player.put('CmdLeagueMassChat', { ...by, ...place, leagueMassId: id, startTime: sendTime }, id);
      const goods = { exchangeRefId: 500_106, beExchangeRefId: 500_108, exchangeType: 1, cmdExchangeStatus: 1 };
      if (kind === 'trade') player.put('CmdExchange', { ...by, ...goods, exchangeId: id, exchangeTime: sendTime }, id);
    };
    for (const id of [1, 2]) call(id);
    await advance(1000);
    const list = com.tm('聊天_联盟', 'list');
    // Counts rows from the end: 2 is the last but one. The callback runs between press and
    // release, while the finger rests on the button.
    const tapOn = async (fromEnd: number, meanwhile?: () => void): Promise<readonly string[]> => {
      const row = list.itemAt(list.numItems - fromEnd) as ViewAt<'ui://chat/组件_聊天_消息'>;
      const button = kind === 'rally' ? row.tm('按钮_集结加入') : row.tm('组件_交换_左').tm('按钮_确定');
      // The middle of the button on the stage. Press and release use this one point, even if the
      // rows have moved meanwhile.
      const { x, y } = button.localToGlobal(button.width / 2, button.height / 2);
      stage.fingers.press(x, y);
      meanwhile?.();
      await advance(100);
      stage.fingers.release(x, y);
      await settled();
      // Empties the list of tips, so each tap returns only its own.
      return tips.splice(0);
    };
    const told = kind === 'rally' ? '10级解锁战争大厅可开启' : '道具不足';
    // An undisturbed tap must reach its button; the tip of the refusal proves it. Without this,
    // the empty result below would prove nothing.
    expect(await tapOn(2)).toEqual([told]);
    const room = Game.ModelMgr.ModelChat.getOrCreateObjChatRoom(LEAGUE);
    expect(
      await tapOn(2, () => {
        // Removes the very message under the finger, so that another row can slide into its place
        // before the release. The dispatch makes the list redraw.
        room.removeEntry(room.getTlCmdChatContent().at(-2)!);
        room.dispatchNewChatContet();
      }),
    ).toEqual([]);
  },
);
