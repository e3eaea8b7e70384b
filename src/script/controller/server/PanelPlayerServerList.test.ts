/*
 * Tests the role list of a player who is already in the game, from its marks to switching,
 * creating and deleting. The setup gives four servers with a role on each and makes the first role
 * the current one. Taps on the rows then lead through the real panels that follow, while the
 * answers of the servers are mocked.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { tap, texts } from '../../../../tests/kit';
import { open, panel, settled } from '../../../../tests/kit/game';
import { freshServers, role, server } from '../../../../tests/kit/servers';
import { useTables } from '../../../../tests/kit/tables';
import { FW } from '../../../framework/FW';
import { TimeUtil } from '../../../framework/utils/TimeUtil';
import type { CmdPlayer } from '../../../netProto/messages';
import type { Component } from '../../../uikit';
import { Game } from '../../Game';
import { PanelTip } from '../tip/boxes/PanelTip';
import type { ViewPlayerHead } from '../../view/ViewPlayerHead';
import { PanelPlayerDeletTips } from './PanelPlayerDeletTips';
import { PanelPlayerServerList } from './PanelPlayerServerList';
import { PanelServerList } from './PanelServerList';

/**
 * The big channel is the one the panel counts as WeChat, and the small channel differs from that
 * of the current role, so one role can show both effects.
 */
const otherChannel = { bigChannel: 'tarnmoor', smallChannel: 'mobile', smallChannelPack: 'mobile-01' };

let world: Awaited<ReturnType<typeof freshServers>>;
beforeEach(async () => {
  world = await freshServers();
  // Server 4 is in state 3, maintenance, so its role can be listed but not entered.
  world.servers = [1, 2, 3, 4].map((id) => server(id, { state: id === 4 ? 3 : 1 }));
  world.roles = [role(1), role(2), role(3, { cmdUserChannel: otherChannel }), role(4, { cmdUserChannel: null })];
  // The player is in the game with the first role
  await world.model.getServerList(true);
  await world.model.updateCmdUserPlayerInfo();
  // The panel takes the current player's id from here when it is constructed, so this has to come
  // before any opening.
  vi.spyOn(Game.ModelMgr.ModelPlayer, 'getCmdPlayer').mockReturnValue({ id: 1n } as CmdPlayer);
});

async function openRoles() {
  const { com } = await open(PanelPlayerServerList);
  const list = com.tm('列表_服务器列表');
  return { com, rows: () => list.children as Component[], row: (index: number) => list.itemAt(index) as Component };
}

it('marks the role of the player, and offers to delete those of his channel', async () => {
  // He has made it since the account server was last asked
  world.model.tlCmdUserPlayer = [];
  const { rows } = await openRoles();
  const marks = rows().map((row) =>
    ['类型', '当前服', '微信', '可以删除'].map((name) => row.getController(name)?.selectedPage).join(' '),
  );
  // Role 1 is the current one and can't be deleted. Role 2 shares its channel and can. Role 3
  // belongs to another channel, role 4 has none and counts as the same. The last row has no role,
  // so just its type is set.
  expect(marks).toEqual(['角色 是 no 否', '角色 否 no 是', '角色 否 yes 否', '角色 否 no 是', '添加 否 no 否']);
  expect(texts(rows()[1]!)).toEqual(['Role 2', 'Lv. 12', 'S2']);
});

it('shows each role in its own frame', async () => {
  useTables({ RefOrnament: [{ id: 5, type: 4, icon: 'frames/iron.webp' }] });
  world.roles = [role(1), role(2, { frameRefId: 5 })];
  const { row } = await openRoles();
  // A role without a frame id leaves the frame empty, while id 5 is looked up in the table for its
  // icon.
  const frames = [0, 1].map((index) => (row(index).getChild('组件_头像') as ViewPlayerHead).tm('头像框').url);
  expect(frames).toEqual(['', 'res/public/frames/iron.webp']);
});

it('goes over to another role, unless the account server refuses it', async () => {
  const { row } = await openRoles();
  // Row 0 is the current role, row 3 the one on the server in maintenance. Both end in a tip, and
  // no request goes out.
  for (const index of [0, 3]) await tap(row(index), '按钮_点击');
  expect(world.tips).toEqual(['这是你当前的账号', '服务器维护中']);

  const { model, sendHttp, exitGameAndEnterNewRole } = world;
  const { selectServerId } = model;
  // An empty answer counts as a refusal: the chosen server stays as it was and the game goes on.
  sendHttp.mockResolvedValueOnce(undefined);
  await tap(row(1), '按钮_点击');
  expect([model.selectServerId, exitGameAndEnterNewRole.mock.calls.length]).toEqual([selectServerId, 0]);
  await tap(row(1), '按钮_点击');
  expect(sendHttp).toHaveBeenLastCalledWith('CmdUserSelectServerReqMsg', { userId: 7n, lastSelectServerId: 2 });
  // Both ids are set by the time the game is left, so the new entry can go by them.
  expect([model.selectServerId, model.selectPlayerId]).toEqual([2, 2n]);
  expect(exitGameAndEnterNewRole).toHaveBeenCalledOnce();
});

it('leads to the servers for a new role', async () => {
  // The list opens with the recommended group, so a server marked as recommended becomes its first
  // row.
  world.servers!.push(server(5, { commend: 1 }));
  const { row } = await openRoles();
  // Index 4 follows the four roles and is the row for a new one.
  await tap(row(4), '按钮_点击');
  const { com } = await panel(PanelServerList);
  await tap(com.tm('列表_服务器列表').itemAt(0)!);
  await settled();
  // A server chosen alone carries no role, so the player id is cleared.
  expect([world.model.selectServerId, world.model.selectPlayerId]).toEqual([5, undefined]);
  expect(FW.GamePanelMgr.getGamePanelByClass(PanelServerList)).toBeUndefined();
});

it('deletes a role that the player has given up twice', async () => {
  const { row, rows } = await openRoles();
  await tap(row(1), '按钮_删除');
  await tap((await panel(PanelPlayerDeletTips)).com, '按钮_确定');
  const { com } = await panel(PanelTip);
  expect(texts(com)).toContain('删除角色后(Lv.12)的数据将无法恢复，是否确认删除？');
  // Declining the second question leaves the first panel open, and its confirm button can be
  // tapped again.
  await tap(com, '按钮_取消');
  await tap((await panel(PanelPlayerDeletTips)).com, '按钮_确定');

  // The panel asks for the roles anew after a deletion, so the account server must no longer know
  // this one either.
  world.roles = world.roles!.filter(({ serverId }) => serverId !== 2);
  world.send.mockResolvedValueOnce({ result: true });
  await tap((await panel(PanelTip)).com, '按钮_确定');
  await panel(PanelPlayerServerList);
  const request = { serverId: 2, playerId: 2n, sdkUserType: 1, sdkLinkKey: 'key' };
  expect(world.send.mock.calls).toEqual([['CmdPlayerDeleteReqMsg', request]]);
  expect(world.tips).toEqual(['角色删除成功']);
  expect(rows().flatMap((each) => texts(each))).not.toContain('Role 2');
  // The second tap of a double one
  await tap(row(0), '按钮_点击');
  // Row 0 is the current role, and a tap that got through would have added a tip of its own.
  expect(world.tips).toHaveLength(1);
});

it.each([
  { last: '2030-05-01T00:10+08:00', now: '2030-05-01T23:50+08:00', isAllowed: false },
  { last: '2030-05-01T23:50+08:00', now: '2030-05-02T00:10+08:00', isAllowed: true },
  { last: '1970-01-01T00:00Z', now: '1970-01-01T01:00Z', isAllowed: true },
])('deletes one role a day of the server: $last, $now', async ({ last, now, isAllowed }) => {
  // Makes the day break at UTC+8 wherever the test runs. On a machine in UTC the offset is 0 and
  // the difference 480 minutes; on one already at UTC+8 it is -480 and the difference 0.
  TimeUtil.localTimeDifference = (8 * 60 + new Date(now).getTimezoneOffset()) * 60_000;
  // The account server gives seconds, the game's clock milliseconds. The third case yields 0,
  // which means that nothing was ever deleted.
  Object.assign(world.model.cmdUser!, { lastDeleteTime: Date.parse(last) / 1000 });
  Game.ModelMgr.ModelTime.millisecondServerTime = Date.parse(now);
  const { row } = await openRoles();
  await tap(row(1), '按钮_删除');
  await settled();
  expect(!!FW.GamePanelMgr.getGamePanelByClass(PanelPlayerDeletTips)).toBe(isAllowed);
  // The day counts, not the hours between: 23 hours 40 minutes within one day are refused, 20
  // minutes across midnight are allowed.
  expect(world.tips).toEqual(isAllowed ? [] : ['今天删除角色已经达到上限，请明天再删除']);
});
