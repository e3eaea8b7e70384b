import { expect, it } from 'vitest';
import { befriend } from '../../../../../localserver/game/people/friends';
import { registerOf } from '../../../../../localserver/game/people/register';
import { tap, texts } from '../../../../../tests/kit';
import { enterGame, panel, settled } from '../../../../../tests/kit/game';
import type { Component } from '../../../../uikit';
import { Game } from '../../../Game';
import { PanelChatGroup } from '../talks/PanelChatGroup';
import { PanelChatProvate } from '../talks/PanelChatProvate';
import { letterOf, NameSearch } from './names';
import { PanelChatGroupConfig } from './PanelChatGroupConfig';
import { PanelChatGroupMemberDel } from './PanelChatGroupMemberDel';
import { PanelChatGroupSelect } from './PanelChatGroupSelect';

it('finds names by how they are written and spoken', () => {
  expect(['Bram', '张三', 'élan', '7 Dwarves', '(.)', ''].map(letterOf)).toEqual(['B', 'Z', '#', '#', '#', '#']);
  const search = new NameSearch();
  const names = ['张三', 'Bram (old)', 'Bramble', '李四'];
  const found = (typed: string) => names.filter((name) => search.matches(name, typed));
  expect(['三', 'zhangs', 'BRAM', '(', '.'].map(found)).toEqual([
    ['张三'],
    ['张三'],
    ['Bram (old)', 'Bramble'],
    ['Bram (old)'],
    [],
  ]);
});

/** Taps the row of a player. */
async function choose(com: Component, ...names: string[]): Promise<void> {
  for (const name of names) {
    const list = com.getChild('list') as Component;
    const row = list.children.find((each) => texts(each as Component).includes(name)) as Component;
    await tap(row);
  }
}

it('begins a group with several friends, but a talk with one, and ends when nobody is left', async () => {
  const { player, server, tips } = await enterGame();
  const { hosts } = registerOf(server);
  for (const host of hosts) befriend(server, player.role!, host.player.id);
  const { CtrlChat } = Game.CtrlMgr;
  const open = async (roomId?: number) => {
    await CtrlChat.showPanelChatGroupSelect(roomId);
    const { com } = await panel(PanelChatGroupSelect);
    await settled();
    return com;
  };
  let com = await open();
  expect(texts(com.tm('list')).filter((words) => words !== '已选')).toEqual([
    'B',
    'Bram',
    'I',
    'Isolde',
    'T',
    'Tomko',
    'Y',
    'Yara',
  ]);
  await tap(com, '按钮_确定');
  expect(tips).toEqual(['请选择要邀请加入群聊的玩家']);
  await choose(com, 'Bram');
  await tap(com, '按钮_确定');
  await (await panel(PanelChatProvate)).closePanel();
  await choose(com, 'Yara');
  await tap(com, '按钮_确定');
  await panel(PanelChatGroup);
  const roomId = server.lastRequest('CmdChatFlockContentListReqMsg')!.roomId;
  expect(server.lastRequest('CmdChatFlockRoomCreateReqMsg')!.tlPlayerId).toEqual([hosts[0]!.player.id, hosts[2]!.player.id]);

  // Whoever is in it isn't offered again
  com = await open(roomId);
  expect(texts(com.tm('list'))).not.toContain('Bram');
  await (await panel(PanelChatGroupSelect)).closePanel();

  await CtrlChat.showPanelChatGroupConfig(roomId);
  const { com: settings } = await panel(PanelChatGroupConfig);
  await settled();
  const rename = async (name: string) => {
    settings.tm('文本_名称').text = name;
    await tap(settings, '按钮_确定');
    await settled();
    return tips.at(-1);
  };
  expect([await rename('a#b'), await rename('x'.repeat(21)), await rename('Cooks'), await rename('')]).toEqual([
    '群聊名称不能包含违规字!',
    '群聊名称不能超过20个字符！',
    '修改成功',
    '群聊名称不能为空！',
  ]);
  const { tlCmdChatPlayerInfo } = (await Game.AppNetwork.send('CmdChatFlockRoomInfoReqMsg', { roomId }))!;
  await CtrlChat.showPanelChatGroupMemberDel(roomId, tlCmdChatPlayerInfo);
  const { com: removal } = await panel(PanelChatGroupMemberDel);
  await choose(removal, 'Bram', 'Yara');
  await tap(removal, '按钮_确定');
  await settled();
  expect([tips.at(-1), (await Game.AppNetwork.send('CmdChatFlockRoomListReqMsg', {}))!.tlCmdChatFlockRoom]).toEqual([
    '群聊已解散',
    [],
  ]);
});

it('is called after its members until somebody names it, in words that stay as they are, and is left in silence', async () => {
  const { player, server, tips } = await enterGame();
  const { hosts } = registerOf(server);
  const tlPlayerId = hosts.slice(0, 3).map((host) => host.player.id);
  for (const id of tlPlayerId) befriend(server, player.role!, id);
  const { CtrlChat } = Game.CtrlMgr;
  const { roomId } = (await Game.AppNetwork.send('CmdChatFlockRoomCreateReqMsg', { tlPlayerId }))!;
  await CtrlChat.showPanelChatGroup(roomId);
  const { com } = await panel(PanelChatGroup);
  await settled();
  const listed = async () =>
    (await Game.AppNetwork.send('CmdChatFlockRoomListReqMsg', {}))!.tlCmdChatFlockRoom.map(({ name }) => name);
  const called = async () => [await listed(), texts(com).find((words) => /[A-Z]\w+, /.test(words))];
  // Long ones are cut, as in the list
  expect(await called()).toEqual([['Mira, Bram, Isolde, Yara'], 'Mira, Bram, Isolde,...']);

  // A reader of Chinese would know these two by other names
  player.language = player.store.language = 'zh';
  await CtrlChat.showPanelChatGroupConfig(roomId);
  const { com: settings } = await panel(PanelChatGroupConfig);
  await settled();
  settings.tm('文本_名称').text = 'Bram, Yara';
  await tap(settings, '按钮_确定');
  await (await panel(PanelChatGroupConfig)).closePanel();
  await settled();
  expect(await called()).toEqual([['Bram, Yara'], 'Bram, Yara']);

  await CtrlChat.showPanelChatGroupConfig(roomId);
  await tap((await panel(PanelChatGroupConfig)).com, '按钮_删除');
  await settled();
  expect([tips, await listed()]).toEqual([['修改成功', '退出群聊成功'], []]);
});
