import { beforeEach, expect, it, vi } from 'vitest';
import { tap, until } from '../../../tests/kit';
import { enterGame, panel, settled, sleep } from '../../../tests/kit/game';
import type { Player } from '../../../tests/kit/game';
import { CARE } from '../../../localserver/game/leagueGoods/presents';
import { giveToAll } from '../../../localserver/game/leagueGoods/sharing';
import { joinLeague, OAK } from '../../../localserver/game/people/leagues';
import type { CmdLeaguePresent } from '../../netProto/messages';
import { PanelShowReward } from '../../script/controller/tip/rewards/PanelShowReward';
import { Game } from '../../script/Game';
import { HOUR, midnight, serverNow } from '../../script/utils/serverCalendar';
import type { ViewAt } from '../../uikit';
import { PanelLeagueGift } from './PanelLeagueGift';
import { commonLeft, leftOf, Shelf } from './Shelf';

const [COMMON, RARE] = [1, 2];
const SECOND = 1000;

let game: Player;
beforeEach(async () => {
  game = await enterGame();
  const { player } = game;
  player.change(() => {
    joinLeague(player.store);
    player.store.put('CmdPlayer', { level: 10 });
  });
});

const present = (id: number, type = COMMON, createTime = serverNow()): CmdLeaguePresent => ({
  id,
  CmdLeaguePresentType: type,
  resourceId: 1,
  tlParams: ['Bram'],
  createTime,
});

it('claims one, a range and all, and goes on with the next page', async () => {
  void (await Game.CtrlMgr.getCtrlLeague())!.showPanelLeagueGift();
  const { com } = await panel(PanelLeagueGift);
  const list = com.tm('列表_普通');
  await until(() => list.numItems === 8);
  await settled();
  const claim = async (index = 0): Promise<void> => {
    await tap(list.itemAt(index) as ViewAt<'ui://leagueGift/组件_联盟_礼物_行'>, '按钮_领取');
    await (await panel(PanelShowReward)).closePanel();
    await settled();
  };
  await claim(1);
  expect(list.numItems).toBe(7);
  for (let i = 0; i < 4; i++) await claim();
  // With less than four the next page has come
  await until(() => list.numItems === 11);
  expect(game.server.lastRequest('CmdLeaguePresentInfoReqMsg')?.lastPresentId).toBe(8);
  await tap(com, '按钮_一键领取');
  await (await panel(PanelShowReward)).closePanel();
  await until(() => com.tmc('空').selectedPage === '是');
  await tap(com, '按钮_一键领取');
  expect([game.tips.at(-1), com.tm('按钮_一键领取').greyed]).toEqual(['当前没有可领取的礼物', true]);
  // What comes then is there at once
  giveToAll(game.server, OAK.id, CARE[0], 'Bram');
  await until(() => list.numItems === 1 && com.tmc('空').selectedPage === '否');
  expect(com.tm('按钮_一键领取').greyed).toBe(false);
  // Twenty presents have brought keys for chests
  await until(() => com.tm('按钮_宝箱', '文本_数量').text !== 'x0');
  await tap(com, '按钮_宝箱');
  await (await panel(PanelShowReward)).closePanel();
});

it('empties the shelf of common presents at their hour, and lets rare ones go one by one', async () => {
  void (await Game.CtrlMgr.getCtrlLeague())!.showPanelLeagueGift();
  const { com } = await panel(PanelLeagueGift);
  await until(() => com.tm('列表_普通').numItems > 0);
  expect(com.tmc('一键领取').selectedPage).toBe('有');
  sleep(17 * HOUR * SECOND);
  await until(() => com.tm('列表_普通').numItems === 0);
  await tap(com, '按钮_稀有');
  await until(() => com.tm('列表_稀有').numItems === 3);
  // Too few to be taken together
  expect(com.tmc('一键领取').selectedPage).toBe('无');
  sleep(7 * HOUR * SECOND);
  await until(() => com.tmc('空').selectedPage === '是');
});

it('knows how long presents stay', () => {
  const now = vi.spyOn(Game.ModelMgr.ModelTime, 'serverTime', 'get');
  const leftAt = (hour: number, minute = 0, second = 0): number => {
    now.mockReturnValue(midnight(1_900_000_000) + hour * HOUR + minute * 60 + second);
    return commonLeft();
  };
  expect([leftAt(3), leftAt(4, 59, 59), leftAt(5), leftAt(6)]).toEqual([2 * HOUR - 1, 0, 24 * HOUR, 23 * HOUR]);
  const ago = (seconds: number): number => serverNow() - seconds;
  expect([leftOf(present(1, RARE, ago(24 * HOUR - 10))), leftOf(present(2, COMMON, ago(2 * HOUR)))]).toEqual([10, 0]);
});

it.each([
  { answer: { minPresentId: 2, maxPresentId: 2 }, asked: 2, stay: [1, 3, 4] },
  { answer: { minPresentId: 2, maxPresentId: 3 }, asked: undefined, stay: [1, 4] },
  { answer: { minPresentId: 0, maxPresentId: 0 }, asked: undefined, stay: [] },
  { answer: {}, asked: 3, stay: [1, 2, 4] },
])('keeps $stay after a claim of $asked is answered with $answer', ({ answer, asked, stay }) => {
  const shelf = new Shelf();
  shelf.take(answer, asked);
  expect(shelf.isKnown).toBe(false);
  shelf.add([1, 2, 3, 4].map((id) => present(id)));
  shelf.take(answer, asked);
  expect([shelf.all.map(({ id }) => id), shelf.cursor]).toEqual([stay, 4]);
});
