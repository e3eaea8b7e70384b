/*
 * Tests which groups and rows the server list shows, what a tap reports and how the list behaves
 * while requests fail. The servers and roles of the mocked world are set first, then openList
 * opens the panel and gives back readers for both lists. They read the lists anew at each call, so
 * a test can change the world, let time pass and compare again.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { advance, expectReport, tap, texts } from '../../../../tests/kit';
import { open } from '../../../../tests/kit/game';
import { freshServers, role, server } from '../../../../tests/kit/servers';
import type { ServerState } from '../../model/serverList';
import { PanelServerList } from './PanelServerList';

let world: Awaited<ReturnType<typeof freshServers>>;
const callback = vi.fn();
beforeEach(async () => {
  callback.mockClear();
  world = await freshServers();
});

async function openList(serverTypeIndex?: number) {
  const { com } = await open(PanelServerList, { callback, callbackCaller: world, serverTypeIndex });
  const [groups, rows] = [com.tm('列表_服务器选择列表'), com.tm('列表_服务器列表')];
  return {
    groups,
    rows,
    names: () => texts(groups),
    // Keeps server and role names and drops the other texts of a row, such as levels and states.
    shown: () => texts(rows).filter((text) => /^(S|Role )\d/.test(text)),
  };
}

/**
 * Both ends are included: 1 to 3 gives 1, 2, 3.
 */
const range = (from: number, to: number): number[] => Array.from({ length: to - from + 1 }, (_, i) => from + i);

// Areas hold ten ids and the newest comes first. Ids 1 to 5 and 21 give no area for 11 to 20, and
// id 10 still belongs to the first ten. The two groups before the areas are there even when empty.
it.each([
  { case: '25 servers', ids: range(1, 25), areas: ['21-30区', '11-20区', '1-10区'], shown: ['S25', 'S24', 'S23', 'S22', 'S21'] },
  { case: 'a gap', ids: [...range(1, 5), 21], areas: ['21-30区', '1-10区'], shown: ['S21'] },
  { case: 'one at the edge of its area', ids: [10], areas: ['1-10区'], shown: ['S10'] },
  { case: 'none', ids: [], areas: [], shown: [] },
])('lists servers by areas: $case', async ({ ids, areas, shown }) => {
  world.servers = ids.map((id) => server(id));
  const list = await openList();
  expect(list.names()).toEqual(['我的服务器', '推荐服务器', ...areas]);
  expect(list.shown()).toEqual(shown);
});

// Without a wish group 0 is tried. If it is empty, as for a player without roles, the recommended
// server 3 is shown. Group 2 is the area of all three servers, and 9 lies past the end, so the
// first group with rows takes its place.
it.each([
  { wanted: undefined, roles: [role(2)], shown: ['Role 2', 'S2'] },
  { wanted: undefined, roles: [], shown: ['S3'] },
  { wanted: 1, roles: [role(2)], shown: ['S3'] },
  { wanted: 2, roles: [role(2)], shown: ['S3', 'S2', 'S1'] },
  { wanted: 9, roles: [role(2)], shown: ['Role 2', 'S2'] },
])('begins with the group $wanted, or with the first that has anything', async ({ wanted, roles, shown }) => {
  world.servers = [server(1), server(2), server(3, { commend: 3 })];
  world.roles = roles;
  expect((await openList(wanted)).shown()).toEqual(shown);
});

it('tells which server or role the player has chosen, unless that server is closed', async () => {
  world.servers = [
    server(1, { state: 3, warning: 'Back at noon' }),
    server(2, { state: 7 as ServerState }),
    server(3, { pid: 1 }),
  ];
  world.roles = [role(2, { playerId: 900n })];
  const { groups, rows } = await openList();
  await tap(rows.itemAt(0)!);
  await tap(groups.itemAt(2)!);
  // The first was merged into the closed one
  expect(texts(rows)).toEqual(['S3', '流畅', 'S2', '流畅']);
  // Server 3 looks open, but it is checked by the server it was merged into, so the tap brings
  // that one's warning and no callback.
  await tap(rows.itemAt(0)!);
  await tap(rows.itemAt(1)!);
  expect(callback.mock.calls).toEqual([
    [2, 900n],
    [2, undefined],
  ]);
  expect(callback.mock.contexts).toEqual([world, world]);
  expect(world.tips).toEqual(['Back at noon']);
});

it('stays up to date, and keeps what it shows while anything fails', async () => {
  world.servers = [server(1)];
  const list = await openList();
  // The look at 10 seconds finds nothing and tries again 1.5 seconds later. Until then the old
  // rows stay.
  world.servers = undefined;
  await advance(10_000);
  world.servers = [server(1), server(2)];
  expect(list.shown()).toEqual(['S1']);
  await advance(1600);
  expect(list.shown()).toEqual(['S2', 'S1']);
  // An empty server list is a valid answer. The rows stay only because the roles fail after it,
  // and the groups are built once both have come.
  world.servers = [];
  world.roles = undefined;
  await advance(10_000);
  expect([list.shown(), world.tips]).toEqual([['S2', 'S1'], ['获取角色信息失败']]);
  expectReport('获取用户角色信息失败');
});

it('asks for nothing more once it is closed', async () => {
  world.servers = undefined;
  const panel = await open(PanelServerList, { callback, callbackCaller: world });
  // The first look was in vain and another try is pending. It sees that the panel is gone and ends
  // the loop before any request.
  await panel.closePanel();
  world.servers = [server(1)];
  await advance(1600);
  expect(world.sendHttp).not.toHaveBeenCalled();
});
