/*
 * Plays the friend screens against the local server: the order of the list, requests that are
 * refused, accepted, searched for and sent, and the panel for the friends' help. Each case enters
 * the game anew and sets the stage on the server's side, with a canned answer, an application or
 * data put into the player's store. It then taps buttons and reads texts, pages and tips. Where an
 * answer or a timer has to come in first, `settled` or `advance` stands in between.
 */
import { expect, it, vi } from 'vitest';
import { applyTo } from '../../../../localserver/game/people/friends';
import { registerOf } from '../../../../localserver/game/people/register';
import { advance, tap, texts } from '../../../../tests/kit';
import { enterGame, open, panel, settled } from '../../../../tests/kit/game';
import { FW } from '../../../framework/FW';
import type { CmdFriendInfo } from '../../../netProto/messages';
import type { Component, List } from '../../../uikit';
import { Game } from '../../Game';
import { PanelShowReward } from '../tip/rewards/PanelShowReward';
import { PanelAddFriendList } from './PanelAddFriendList';
import { PanelFriend } from './PanelFriend';
import { PanelFriendAddFriend } from './PanelFriendAddFriend';
import { PanelFriendAskList } from './PanelFriendAskList';
import { PanelFriendHelp } from './PanelFriendHelp';

it('lists those who are there by their levels, then those who have left last', async () => {
  const { server } = await enterGame();
  const { player } = registerOf(server).hosts[0]!;
  const now = Game.ModelMgr.ModelTime.serverTime!;
  // `away` is in seconds, and 0 means online: `away && now - away` then gives 0 as the time of
  // logout.
  const friend = (name: string, level: number, away = 0): CmdFriendInfo => ({
    basePlayer: { ...player, name, level },
    worldZoneId: 0,
    isOnline: !away,
    lastLogoutTime: away && now - away,
  });
  // This order fits neither level nor time away, so the panel has to sort. Days has the highest
  // level, 90, and must still come last, because those who have left follow those who are there.
  const tlCmdFriendInfo = [
    friend('Days', 90, 25 * 3600),
    friend('Nine', 9),
    friend('Hours', 1, 3 * 3600 - 60),
    friend('Ten', 10),
    friend('Minute', 1, 90),
  ];
  server.answers.CmdFriendListReqMsg = () => ({ tlCmdFriendInfo });
  const { com } = await open(PanelFriend);
  await settled();
  const rows = texts(com.tm('list')).filter((words) => !/^(Lv|在线|\()/.test(words));
  // Times away are rounded down: 90 seconds read as 1 minute, 10,740 seconds as 2 hours though
  // only a minute is missing to 3, and 25 hours as 1 day.
  expect(rows.join(' ')).toMatch(/^Ten .*Nine .*Minute .*1分钟前.*Hours .*2小时前.*Days .*1天前/);
});

const first = <A extends string>(list: List<A>): Component => list.itemAt(0) as Component;

it('makes friends of those who ask, and of those who are asked', async () => {
  const { player, server, tips } = await enterGame();
  const { hosts, residents } = registerOf(server);
  // Two are needed, as one will be refused and the other accepted.
  const strangers = residents.filter(({ isHost }) => !isHost).slice(0, 2);
  for (const stranger of strangers) applyTo(server, player.role!, stranger, 'Hello from next door');
  await advance(100);
  const { com } = await open(PanelFriend);
  await settled();
  expect([com.tmc('有好友').isOn, com.tmc('红点').selectedPage, com.tm('文本_请求数').text]).toEqual([false, 'yes', '2']);

  await tap(com, '按钮_好友申请');
  const requests = await panel(PanelFriendAskList);
  await tap(first(requests.com.tm('list')), '按钮_拒绝');
  await settled();
  // The refused request has left the list, so the first row is now the other stranger,
  // `strangers[1]`, whose name the friend list must show further down.
  await tap(first(requests.com.tm('list')), '按钮_同意');
  await settled();
  expect(requests.com.tmc('有').isOn).toBe(false);
  // Remembers how many messages the server has had, so that the slice below holds just those sent
  // from here on. With no request left both buttons are greyed but still take a tap: it brings a
  // tip and sends nothing.
  const asked = server.received.length;
  for (const button of ['按钮_全部忽略', '按钮_全部通过'] as const) {
    await tap(requests.com, button);
    expect([requests.com.tm(button).greyed, tips.at(-1)]).toEqual([true, '没有新的好友请求']);
  }
  expect(server.received.slice(asked)).not.toContain('CmdFriendApplyOperateReqMsg');
  await requests.closePanel();
  await advance(1000);
  expect([com.tmc('红点').selectedPage, texts(com.tm('list')).includes(strangers[1]!.player.name)]).toEqual(['no', true]);

  await tap(com, '按钮_好友添加');
  const search = await panel(PanelAddFriendList);
  await settled();
  // Gives the page that the search ends on: '空' when nobody was found, '非空' otherwise. The array
  // below awaits its two searches one after the other, so they don't disturb each other. The
  // second also shows that 'yara' in small letters finds Yara.
  const find = async (words: string) => {
    search.com.tm('文本_搜索').text = words;
    await tap(search.com, '按钮_搜索');
    await settled();
    return search.com.tmc('搜索').selectedPage;
  };
  expect([await find('nobody at all'), await find('yara')]).toEqual(['空', '非空']);
  await tap(first(search.com.tm('list')), '按钮_添加');
  await settled();
  expect(tips.at(-1)).toBe('申请成功');
  await search.closePanel();
  await settled();
  expect(texts(com.tm('list'))).toContain('Yara');

  // Some words don't get through
  await Game.CtrlMgr.CtrlFriend.showPanelAddFriend(hosts[0]!.player.id);
  // Refused words leave the panel open, which is why the same one can be used again for the next
  // try.
  const request = await panel(PanelFriendAddFriend);
  request.com.tm('文本_输入').text = '***';
  await tap(request.com, '按钮_确定');
  expect(tips.at(-1)).toBe('不能包含敏感字!');
  // An empty message is allowed: the request goes out, and the panel closes by itself.
  request.com.tm('文本_输入').text = '';
  await tap(request.com, '按钮_确定');
  await settled();
  expect([tips.at(-1), request.destroyed]).toEqual(['发送成功', true]);
});

it('tells of the help of friends when it begins, as soon as the screen is free, and pays for it once', async () => {
  const { player, tips } = await enterGame();
  vi.spyOn(Game.AppSdk, 'isOpenInvite', 'get').mockReturnValue(true);
  const { CtrlFriend } = Game.CtrlMgr;
  // Puts the state of the help into the player's store, then gives the client a second to notice
  // it. Status 1 means that the help runs, 0 that it doesn't.
  const begin = async (status: number, helpers: number): Promise<void> => {
    const tlCmdFriendHelp = Array.from({ length: helpers }, (_, i) => ({ userId: BigInt(i), img: 'heads/avatar05.png' }));
    player.put('CmdShareFriendHelp', { status, tlCmdFriendHelp });
    await advance(1000);
  };
  const isOpen = (): boolean => FW.GamePanelMgr.isRunningGamePanelByClass(PanelFriendHelp);
  // The quiet state has to be there before `onEnterInApp`, so that the later status 1 is a change
  // and counts as a beginning.
  await begin(0, 0);
  CtrlFriend.onEnterInApp();
  // This panel keeps the screen busy. The help that begins meanwhile must wait, and comes up once
  // it is closed.
  const friends = await open(PanelFriend);
  await begin(1, 4);
  expect(isOpen()).toBe(false);
  await friends.closePanel();
  await advance(1000);
  const { com } = await panel(PanelFriendHelp);
  // Four helpers leave one of the five places free, so the panel is still inviting. The fifth
  // makes the reward ready.
  expect([com.tm('list2').numItems, com.tmc('状态').selectedPage]).toEqual([5, '邀请中']);
  await begin(1, 5);
  // A known amount to start from: the reward of 50 turns 10 diamonds into 60.
  player.put('CmdPlayer', { diamond: 10 });
  await tap(com, '按钮_领取');
  await settled();
  expect([isOpen(), player.store.get('CmdPlayer')!.diamond]).toEqual([false, 60]);
  await (await panel(PanelShowReward)).closePanel();
  // Once the help is over, asking for its panel brings only a tip.
  await begin(0, 0);
  CtrlFriend.showPanelFriendHelp();
  await advance(1000);
  expect([isOpen(), tips.at(-1)]).toEqual([false, '今日活动已经结束']);
  CtrlFriend.onExitInApp();
});
