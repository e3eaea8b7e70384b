/*
 * Plays the explorer through its panels against a test server, from opening a panel to the place
 * where the camera goes. watch() stands between the two ends: it records what the server was asked
 * for and which columns the player was led to. Most cases call explore() and then compare both
 * records, so an empty list of requests proves that the map alone was enough. The others read
 * levels, pages and tips directly from the panels, or call findKind() and beatableLevel()
 * themselves.
 */
import { expect, it, vi } from 'vitest';
import { advance, tap, until } from '../../../../tests/kit';
import { addSoldier } from '../../../../localserver/game/city/buildings';
import { enterGame, panel, settled } from '../../../../tests/kit/game';
import type { Player } from '../../../../tests/kit/game';
import { CITY, enterWorld, foundCity, worldPoint } from '../../../../tests/kit/world';
import { FW } from '../../../framework/FW';
import { CmdSoldierStatus } from '../../../netProto/CmdInterface';
import { Game } from '../../Game';
import { beatableLevel } from './beatable';
import { findKind, MONSTERS } from './kinds';
import { PanelCoordinateExplorer } from './PanelCoordinateExplorer';
import { PanelExplorer } from './PanelExplorer';

const [WOLF, BEHEMOTH, GOLD_FIELD, GOLD] = [201, 204, 301, 12];

/** As a server tells of it. */
const pointOf = (worldType: number, column: number, level = 5) => {
  // World types without an entry count as monsters and get the JungleNpc extension.
  const kind = { [BEHEMOTH]: 'PrimitiveMonster', [GOLD_FIELD]: 'ResField' }[worldType] ?? 'JungleNpc';
  return worldPoint(worldType, CITY.x + column, CITY.y, { level }, [`CmdWorld${kind}Extend`, { refId: 1, refreshTime: 1 }]);
};

/** What the map shows beside the player's city, at the level of the player. */
const putNear = (worldType: number, ...columns: number[]): void =>
  Game.ModelMgr.ModelWorldItem.addCmdWorldPoints(
    columns.map((column) => pointOf(worldType, column, worldType === BEHEMOTH ? 1 : 5)),
  );

/** Columns beside the city that the player was led to, and those that the server was asked for. */
async function watch({ player, server }: Player) {
  // Enough for all monsters of his level
  player.put('CmdPlayer', { fightPower: '1000' });
  const camera = vi.spyOn((await Game.CtrlMgr.getCtrlWorld())!, 'doGoWorldScene').mockImplementation(() => {
    void FW.GamePanelMgr.removeAllGamePanel();
    return true;
  });
  const asked: unknown[] = [];
  server.answers.CmdWorldPointSearchReqMsg = ({ level, type }) => {
    asked.push([type, level]);
    // Column 50 marks an answer to the common search and 60 one to the private search, so led()
    // shows which of them was used.
    return { cmdWorldPoint: pointOf(type, 50) };
  };
  server.answers.CmdWorldSearchProduceJungerReqMsg = ({ level, type }) => {
    asked.push(['private', type, level]);
    return { cmdWorldPoint: pointOf(type, 60) };
  };
  // asked is the live array and grows with each request, while led() reads the calls anew. Columns
  // are relative to the city, so CITY.x + 3 becomes 3.
  return { asked, led: () => camera.mock.calls.map(([x]) => x - CITY.x) };
}

/**
 * Without a kind the panel falls back on the one looked for last.
 */
async function explore(kind?: number): Promise<void> {
  await Game.CtrlMgr.CtrlExplorer.showPanelExplorer(kind);
  const { com } = await panel(PanelExplorer);
  await tap(com, '按钮_搜索');
  await settled();
}

it.each([
  { wanted: WOLF, kind: WOLF, page: 1 },
  // A speed-up, which only brutes drop
  { wanted: 500_201, kind: 206, page: 1 },
  { wanted: GOLD, kind: GOLD_FIELD, page: 2 },
  { wanted: BEHEMOTH, kind: BEHEMOTH, page: 3 },
  { wanted: 101 },
])('looks for $kind where the player needs $wanted', async ({ wanted, ...found }) => {
  // Gold (12) leads to its field although monsters may drop it too, as findKind() tries fields
  // first. 101 is neither a kind nor dropped by a monster in reach, so the result is undefined.
  await enterGame();
  expect(findKind(wanted)).toEqual('kind' in found ? found : undefined);
});

it('finds what the map shows near the city, and asks the server for all else', async () => {
  const client = await enterWorld();
  const { asked, led } = await watch(client);
  putNear(WOLF, 3, 2, 4);
  // An army is on its way to the nearest one
  client.player.put('CmdMarch', { id: 1, playerId: client.player.role!.id, toX: CITY.x + 2, toY: CITY.y }, 1);
  await settled();
  await explore(WOLF);
  // Column 2 is nearest but has a march going to it, so 3 comes next and the server is not asked.
  expect([led(), asked]).toEqual([[3], []]);
  putNear(GOLD_FIELD, 5);
  await explore(GOLD_FIELD);
  // A field is on show at column 5, yet fields always go to the server. 7 is the top of the range,
  // which is what the panel proposes for them.
  expect([led(), asked]).toEqual([[3, 50], [[GOLD_FIELD, 7]]]);
  // The city is out of sight
  Game.CtrlMgr.CtrlWorld!.world!.cameraAtGridPos(CITY.x + 80, CITY.y);
  await advance(100);
  await explore(WOLF);
  expect([led().length, asked.at(-1)]).toEqual([3, [WOLF, 5]]);
});

it('asks the server from the city, and for a monster of the player’s own while the server is young', async () => {
  // The map is not open here, so findNear() has nothing to look through even though the city
  // exists.
  const client = await enterGame();
  foundCity(client);
  await settled();
  const { asked, led } = await watch(client);
  await explore(WOLF);
  expect([led(), asked]).toEqual([[50], [[WOLF, 5]]]);
  vi.spyOn(Game.ModelMgr.ModelWorldExporer, 'isSearchWorldJungleVirtual').mockReturnValue(true);
  await explore();
  expect([led().at(-1), asked.at(-1)]).toEqual([60, ['private', WOLF, 5]]);
});

it('has a player without a city found one first', async () => {
  const client = await enterGame();
  client.player.put('CmdPlayer', { level: 5 });
  await settled();
  const { asked, led } = await watch(client);
  vi.spyOn(Game.ModelMgr.ModelWorldExporer, 'isSearchWorldJungleVirtual').mockReturnValue(true);
  const found = vi.spyOn(Game.CtrlMgr.CtrlPlayer, 'showPanelPlayerRegisterZone').mockResolvedValue(undefined);
  await explore(WOLF);
  expect([found.mock.calls.length, asked]).toEqual([1, []]);
  // Plays the player finishing the registration. Only this callback sends the request, and with
  // true it goes on to the private search.
  found.mock.lastCall![0]!(true);
  await settled();
  expect([led(), asked]).toEqual([[60], [['private', WOLF, 5]]]);
});

it('never leads to the same behemoth twice running', async () => {
  const { asked, led } = await watch(await enterWorld());
  // By distance these are 3, -4, 6 and 12. The choice is among the nearest three, so 12 must never
  // turn up, and leaving out the last one found still leaves two.
  putNear(BEHEMOTH, 3, 6, -4, 12);
  for (let i = 0; i < 10; i++) await explore(BEHEMOTH);
  const places = led();
  expect([asked, places.length, places.includes(12)]).toEqual([[], 10, false]);
  // The first place is compared with undefined, so it cannot count as a repeat.
  expect(places.filter((place, i) => place === places[i - 1])).toEqual([]);
});

it('chooses among the levels that the player can fight, and tells when new behemoths come', async () => {
  const client = await enterGame();
  client.player.put('CmdPlayer', { level: 14 });
  await settled();
  await Game.CtrlMgr.CtrlExplorer.showPanelExplorer(MONSTERS[3], { lv: 99 });
  const { com } = await panel(PanelExplorer);
  const level = (): string => com.tm('文本_等级').text.replace(/\D/g, '');
  // The wanted 99 is cut to 16, two above the player's level, and there the plus button has no
  // further effect.
  expect([level(), com.tm('列表_敌人').numItems]).toEqual(['16', 4]);
  await tap(com, '按钮_加');
  expect(level()).toBe('16');
  await tap(com, '按钮_减');
  expect(level()).toBe('15');
  // Fields rise as far, and the best ones are proposed
  await tap(com, '按钮_资源田');
  await tap(com, '按钮_减');
  expect(level()).toBe('15');
  // Steps start at different levels, and the last one that starts at or below the player's level
  // is proposed.
  await tap(com, '按钮_洪荒巨兽');
  // The second of four steps suits him. There behemoths are as strong as he is
  expect([level(), com.tmc('倒计时').selectedPage]).toEqual(['14', '是']);
  const left = (): string => com.tm('文本_倒计时').text.slice(0, 5);
  // Both values are allowed because a moment may pass between opening the panel and reading it.
  expect(['07:59', '08:00']).toContain(left());
  // Passing the first refresh must make the countdown take up the next one, four hours later,
  // rather than stop at zero.
  Game.ModelMgr.ModelTime.serverTime! += 8 * 3600;
  await advance(1100);
  expect(['03:59', '04:00']).toContain(left());
});

it('begins with monsters that the player can beat, until he chooses others himself', async () => {
  const client = await enterGame();
  foundCity(client);
  const { asked } = await watch(client);
  const strength = async (fightPower: string): Promise<void> => {
    client.player.put('CmdPlayer', { level: 5, fightPower });
    await settled();
  };
  // Those of level 5 have 90
  for (const power of ['1000', '100', '1']) {
    await strength(power);
    await explore(WOLF);
  }
  const { id } = client.player.store.rows('CmdSoldier')[0]!;
  // One of his two soldiers can no longer fight but still counts in the total. Of 200 only 100 is
  // left, so level 4 is proposed again.
  client.player.put('CmdSoldier', { status: CmdSoldierStatus.damaging }, id);
  await strength('200');
  await explore(WOLF);
  await Game.CtrlMgr.CtrlExplorer.showPanelExplorer(WOLF);
  const { com } = await panel(PanelExplorer);
  await tap(com, '按钮_加');
  await tap(com, '按钮_搜索');
  await settled();
  // His strength is unchanged, but the level 5 that he chose with the plus button was stored by
  // the search and now comes before the proposal.
  await explore(WOLF);
  expect(asked.map((each) => (each as number[]).at(-1))).toEqual([5, 4, 1, 4, 5, 5]);
});

it.each([
  { beaten: 9, level: 9 },
  { beaten: 0, level: 39 },
])('begins with $level after $beaten where nobody knows how strong monsters are', async ({ beaten, level }) => {
  const client = await enterGame();
  client.player.put('CmdPlayer', { level: 39 });
  await settled();
  const { RefJungleConfig } = Game.RefMgr;
  // Bound before the spy replaces the method, so that the other keys still reach the real one
  // instead of calling the spy again.
  const setting = RefJungleConfig.setting.bind(RefJungleConfig);
  vi.spyOn(RefJungleConfig, 'setting').mockImplementation((key, warn) =>
    key === 'playerPowers' ? undefined : setting(key, warn),
  );
  Game.ModelMgr.ModelWorldExporer.worldExporerHighestLevel = beaten;
  // Without the powers the highest level beaten is taken, even far below his own. 0 means none,
  // and his own level 39 is used.
  expect(beatableLevel()).toBe(level);
});

it('counts only as many soldiers as an army takes', async () => {
  const client = await enterGame();
  foundCity(client);
  const { asked } = await watch(client);
  const { store } = client.player;
  client.player.change(() => {
    // With the two that he has already this makes 60.
    for (let i = 0; i < 58; i++) addSoldier(store, 200_001, { x: -1, y: -1 });
  });
  // 15 of 60 can go: a quarter of it
  client.player.put('CmdPlayer', { level: 5, fightPower: '400' });
  await settled();
  await explore(WOLF);
  // A quarter of 400 is 100, short of the 135 that level 5 asks for. Had all 60 counted, the
  // answer would be 5.
  expect((asked[0] as number[]).at(-1)).toBe(4);
});

it('looks for what the tutorial asks', async () => {
  const client = await enterGame();
  client.player.put('CmdPlayer', { level: 9 });
  await settled();
  await Game.CtrlMgr.CtrlExplorer.showPanelExplorer(WOLF);
  const explorer = await panel(PanelExplorer);
  const level = (): string => explorer.com.tm('文本_等级').text.replace(/\D/g, '');
  const chosen = (): unknown[] => [explorer.com.tmc('分页状态').selectedPage, Game.CtrlMgr.CtrlExplorer.lastRefId];
  explorer.explorerResource([401, 501]);
  expect(chosen()).toEqual(['资源田', 401]);
  // 401 is on show and in the list, so it stays although 501 now comes first.
  explorer.explorerResource([501, 401]);
  expect(chosen()).toEqual(['资源田', 401]);
  explorer.explorerEnemy(6);
  // The monsters' page has kept its own kind, so WOLF is back without being named.
  expect([...chosen(), level()]).toEqual(['敌人', WOLF, '6']);
});

it('goes to a cell that the player names, and remembers it', async () => {
  const { tips } = await enterWorld();
  // Only watched, not replaced, so the map really moves.
  const camera = vi.spyOn(Game.CtrlMgr.CtrlWorld!.world!, 'cameraAtGridPos');
  const openSearch = async () => {
    await Game.CtrlMgr.CtrlExplorer.showPanelCoordinateExplorer();
    return (await panel(PanelCoordinateExplorer)).com;
  };
  const com = await openSearch();
  expect([com.tm('输入_x').text, com.tm('输入_y').text]).toEqual([`${CITY.x}`, `${CITY.y}`]);
  const { gridHeightCount: rows, gridWidthCount: columns } = Game.CtrlMgr.CtrlWorld!.world!.tileMap;
  // X is checked before Y, a blank counts as missing, and the last two lie one cell beyond the
  // edge of the map.
  for (const [x, y, tip] of [
    ['', '', '请输入 X坐标'],
    ['5', ' ', '请输入 Y坐标'],
    ['0', '5', 'X坐标 应为正整数'],
    ['012', '5', 'X坐标 应为正整数'],
    ['5', '-3', 'Y坐标 应为正整数'],
    [columns + 1, '5', 'X坐标 超出地图范围'],
    ['5', rows + 1, 'Y坐标 超出地图范围'],
  ] as const) {
    com.tm('输入_x').text = String(x);
    com.tm('输入_y').text = String(y);
    await tap(com, '按钮_前往');
    expect(tips.at(-1)).toBe(tip);
  }
  expect(camera).not.toHaveBeenCalled();
  // Spaces around the number and a plus sign are accepted, unlike the leading zero above.
  com.tm('输入_x').text = ' +12 ';
  com.tm('输入_y').text = '5';
  await tap(com, '按钮_前往');
  await until(() => FW.GamePanelMgr.isNoPanelNew(true));
  // Seven tips for the seven refused inputs, and none for the accepted one.
  expect([camera.mock.calls, tips.length]).toEqual([[[12, 5]], 7]);
  const again = await openSearch();
  expect([again.tm('输入_x').text, again.tm('输入_y').text]).toEqual(['12', '5']);
});
