/*
 * Opens the cards of a monster, a behemoth and a camp in a test client and compares their texts,
 * pages and reward counts with the tables. Taps are checked by the requests sent and by the
 * arguments that reach the march panel, which is mocked.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { Refusal } from '../../../../localserver/game/requests';
import { tap, texts, until } from '../../../../tests/kit';
import { panel, settled } from '../../../../tests/kit/game';
import type { Player } from '../../../../tests/kit/game';
import { enterWorld, worldPoint } from '../../../../tests/kit/world';
import { FW } from '../../../framework/FW';
import { WorldItem } from '../../../script/controller/worldCommon/WorldItem';
import { Game } from '../../../script/Game';
import { serverNow } from '../../../script/utils/serverCalendar';
import { PanelWorldFight24Info } from './PanelWorldFight24Info';
import { PanelWorldJungleInfo } from './PanelWorldJungleInfo';
import { PanelWorldRefugee } from './PanelWorldRefugee';

const [X, Y] = [7, 9];
const OTHER = 9n;

let client: Player;
let marches: unknown[][];
// The mock records its arguments in `marches` instead of opening a panel, so a test can tell both
// that a march was asked for and how. The power 1234567 is what the cards shorten to 1.23M.
beforeEach(async () => {
  client = await enterWorld();
  client.server.answers.CmdWorldNpcInfoReqMsg = () => ({ fightPower: '1234567' });
  marches = [];
  const CtrlBattle = (await Game.CtrlMgr.getCtrlBattle())!;
  vi.spyOn(CtrlBattle, 'showPanelWorldMarch').mockImplementation(async (...march) => void marches.push(march));
});

/**
 * The four numbers are the box of the tapped thing on the screen; its top at 700 is what the first
 * test measures the card against.
 */
const tapped = (worldType: number, level: number, ...extension: [string, object]) => {
  const worldItem = new WorldItem();
  worldItem.setCmdWorldPoint(worldPoint(worldType, X, Y, { level }, extension));
  return { minX: 200, minY: 700, maxX: 300, maxY: 800, worldItem };
};

/**
 * The start lies 3590 seconds back because the card adds the monster's lifetime to it, and the
 * first test waits for the countdown to run out.
 */
const monster = (level: number, more: object = {}) =>
  tapped(201, level, 'CmdWorldJungleNpcExtend', { refreshTime: serverNow() - 3590, ...more });

/**
 * The level has to be in place before a card opens, since the card derives its own level from it.
 */
async function setLevel(level: number): Promise<void> {
  client.player.put('CmdPlayer', { level, stamina: 50 });
  await settled();
}

// Levels outside the player's range are moved by 8, the number of levels from 5 to 12: 14 becomes
// 6, and 4 becomes 12.
it('tells of a monster as the player finds it, and sends an army', async () => {
  await setLevel(10);
  // He can fight those of the levels 5 to 12
  const target = monster(14, { playerId: 1n });
  void Game.CtrlMgr.CtrlWorld!.showPanelWorldJungleInfo(target);
  const { com } = await panel(PanelWorldJungleInfo);
  const body = com.tm('组件_弹窗');
  expect(texts(body)).toEqual(expect.arrayContaining(['6', '1.23M']));
  // It ends above the monster, however much it tells
  expect([body.y + body.height > 670, body.y + body.height < 700]).toEqual([true, true]);
  // `virtualJunger` is true because the monster was given the `playerId` 1.
  expect(client.server.lastRequest('CmdWorldNpcInfoReqMsg')).toEqual({ x: X, y: Y, virtualJunger: true });
  expect(body.tm('list').numItems).toBe(Game.RefMgr.RefJungleNpc.getData({ type: 201, level: 6 })!.dropGoods.length);
  await until(() => body.tm('文本_时间').text === '00:00:00');
  const noted: unknown[] = [];
  const favorites = (await Game.CtrlMgr.getCtrlFavorites())!;
  // Keeps just the third argument, the level to be noted.
  vi.spyOn(favorites, 'showPanelFavoritesOperateByWordItem').mockImplementation(async (...place) => void noted.push(place[2]));
  await tap(body, '按钮_攻击');
  await until(() => FW.GamePanelMgr.isNoPanel());
  // The fourth argument is false for a lone army and true for a rally, as the behemoth's test
  // shows.
  expect(marches).toEqual([[X, Y, 201, false, undefined, { worldItem: target.worldItem }]]);

  void Game.CtrlMgr.CtrlWorld!.showPanelWorldJungleInfo(monster(4));
  await tap((await panel(PanelWorldJungleInfo)).com.tm('组件_弹窗'), '按钮_收藏');
  await until(() => FW.GamePanelMgr.isNoPanel());
  expect(noted).toEqual([12]);
});

// The first card is filled and closed before the server starts to refuse, so any text in the
// second would be left over from it. The button for favorites must stay, as it needs no answer.
it('shows nothing of the last monster when the server tells nothing of this one', async () => {
  const open = async () => {
    void Game.CtrlMgr.CtrlWorld!.showPanelWorldJungleInfo(monster(3));
    return panel(PanelWorldJungleInfo);
  };
  const first = await open();
  expect(texts(first.com)).toContain('1.23M');
  await first.closePanel();
  client.server.answers.CmdWorldNpcInfoReqMsg = () => {
    throw new Refusal('');
  };
  const { com } = await open();
  expect([texts(com), com.tm('组件_弹窗', '按钮_收藏').visible]).toEqual([[], true]);
});

// The cases lie below, inside and above the behemoth's range: 5 is raised to 11, 17 stays, and 40
// is lowered to 20. The 12 on the map item has no influence.
it.each([
  { own: 5, level: 11 },
  { own: 17, level: 17 },
  { own: 40, level: 20 },
])('gives a behemoth the level $level for a player of level $own, and calls the league', async ({ level, own }) => {
  await setLevel(own);
  const behemoth = tapped(204, 12, 'CmdWorldPrimitiveMonsterExtend', { refId: 2, refreshTime: serverNow() + 60 });
  void Game.CtrlMgr.CtrlWorld!.showPanelWorldFight24Info(behemoth);
  const { com } = await panel(PanelWorldFight24Info);
  const body = com.tm('组件_弹窗');
  expect([body.tm('文本_等级').text, body.tmc('类型').selectedPage]).toEqual([String(level), '巨兽']);
  await tap(body, '按钮_集结');
  await settled();
  expect(marches).toEqual([[X, Y, 204, true, undefined, undefined]]);
});

// A stamina of 9 is less than the rally costs, so the tap ends in a tip, no march is recorded and
// the card stays open.
it('has no rally for whoever is tired', async () => {
  client.player.put('CmdPlayer', { stamina: 9 });
  const behemoth = tapped(204, 12, 'CmdWorldPrimitiveMonsterExtend', { refId: 2, refreshTime: serverNow() + 60 });
  void Game.CtrlMgr.CtrlWorld!.showPanelWorldFight24Info(behemoth);
  const { com } = await panel(PanelWorldFight24Info);
  await tap(com.tm('组件_弹窗'), '按钮_集结');
  await settled();
  expect([marches, client.tips.slice(0, 1), FW.GamePanelMgr.isNoPanel()]).toEqual([[], ['Stamina不足'], false]);
});

const LEADER = { id: 50, playerId: OTHER };

// An undefined `finder` stands for the player himself, whose id is known only once the test runs.
it.each([
  { who: 'its finder', finder: undefined, page: '难民参与', rewards: 'teamLeaderReward' },
  { who: 'whoever joins his rally', finder: OTHER, page: '难民参与', rewards: 'teamMateReward' },
  { who: 'nobody else', finder: 8n, page: '难民非参与' },
] as const)('promises the rewards of a camp to $who', async ({ finder, page, rewards }) => {
  const { id } = client.player.role!;
  const way = { fromX: 1, fromY: 1, toX: 2, toY: 2, toType: 901, startTime: serverNow(), endTime: serverNow() + 99 };
  // March 50 belongs to the other player, and 52 has joined it, which makes the player a member of
  // that rally. March 51 has joined none and must not count. Nobody here marches for finder 8, so
  // his camp promises nothing.
  client.player.change(() => {
    for (const march of [LEADER, { id: 51, playerId: id }, { id: 52, playerId: id, massMarchId: LEADER.id }])
      client.player.put('CmdMarch', { ...way, cmdMarchStatus: 1, ...march }, march.id);
  });
  await settled();
  const camp = { refId: 2, refreshTime: serverNow() + 60, playerId: finder ?? id };
  void Game.CtrlMgr.CtrlWorld!.showPanelWorldRefugee(tapped(901, 10, 'CmdWorldRefugeeExtend', camp));
  const body = (await panel(PanelWorldRefugee)).com.tm('组件_弹窗');
  // The card takes its level from the row of `refId` 2, not from the 10 on the map item; the
  // expected count is read from row 10 of the formations.
  const promised = rewards ? Game.RefMgr.RefRefugeeFormation.getData(10)![rewards].length : 0;
  expect([body.tmc('类型').selectedPage, body.tm('list').numItems]).toEqual([page, promised]);
});
