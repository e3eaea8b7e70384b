/*
 * Tries the rankings in a whole client, with server answers that a test can replace before it
 * opens a panel. `beforeEach` enters a game for each test, and `open` brings up `PanelRank` on a
 * tab and waits until it has settled. The tests then read rows and texts from the running tab.
 * They cover paging, the order of leagues, the way from a hero's row to his panel, and the room a
 * window takes on different screens.
 */
import { beforeEach, expect, it, onTestFinished, vi } from 'vitest';
import { tap, texts } from '../../../tests/kit';
import { enterGame, panel, settled } from '../../../tests/kit/game';
import type { Client } from '../../../tests/kit/game';
import { stage } from '../../engine';
import { EngineUtil } from '../../framework/EngineUtil';
import { Game } from '../../script/Game';
import type { Component, ViewAt } from '../../uikit';
import { PanelRank } from './PanelRank';
import { PanelRankLevel } from './PanelRankSingle';
import type { TabRankHero } from './TabRankHero';
import type { TabRankLeague } from './TabRankLeague';
import type { TabRankPlayer } from './TabRankPlayer';

let game: Client;
beforeEach(async () => {
  game = await enterGame();
});

/**
 * A name that is missing or belongs to no tab leads to the players' page.
 */
async function open(tabName?: string): Promise<PanelRank> {
  await (await Game.CtrlMgr.getCtrlRank())!.showPanelRank(tabName);
  const rank = await panel(PanelRank);
  await settled();
  return rank;
}

it('grows by a page for each pull, however quickly they come', async () => {
  const asked: number[] = [];
  // The usual answer is kept and called, so the replacement does no more than note which page was
  // asked for.
  const { CmdRankPlayerFPListReqMsg: answer } = game.server.answers;
  game.server.answers.CmdRankPlayerFPListReqMsg = (question, session) => {
    asked.push(question.page);
    return answer!(question, session);
  };
  const { com } = (await open()).getRunningGameTab() as TabRankPlayer;
  const list = com.tm('list');
  expect(list.numItems).toBe(10);
  // The second pull comes before the first has its answer. It must neither ask for page 2 again
  // nor skip to page 3: the list ends with 10 + 10 = 20 rows.
  list.emit('pullUp');
  list.emit('pullUp');
  await settled();
  expect([asked, list.numItems]).toEqual([[1, 2], 20]);
  expect(texts(com.tm('组件_排行榜_当前玩家'))).toContain(Game.ModelMgr.ModelPlayer.getCmdPlayer()!.name);
});

it('ranks leagues by power, the older one first where that is equal, and says when the player has none', async () => {
  const league = (leagueId: bigint, fightPower: string) => ({
    leagueId,
    fightPower,
    leagueName: `L${leagueId}`,
    leaderName: '',
    icon: '',
  });
  // Sent out of order on purpose. League 5 leads by power, and 3 comes before 9 because their
  // power is equal and its id is lower. The player is in none of them, so his row shows 0.
  game.server.answers.CmdLeagueFPInfoListReqMsg = () => ({
    tlCmdLeagueFPInfo: [league(9n, '500'), league(3n, '500'), league(5n, '12000')],
  });
  const { com } = (await open('TabRankLeague')).getRunningGameTab() as TabRankLeague;
  const rows = com.tm('list').children as ViewAt<'ui://rank/组件_排行榜_联盟'>[];
  expect(rows.map((row) => row.tm('文本_名字').text)).toEqual(['L5', 'L3', 'L9']);
  expect(texts(com.tm('组件_排行榜_联盟列表单项'))).toEqual(['0', '暂无排名', '0']);
});

it('goes on with heroes until a page isn’t full, whatever the server counts', async () => {
  const hero = { playerId: 5n, playerName: '', level: 1, star: 1, fightPower: 1n, refId: 1_200_003 };
  // Two full pages and a short one make 20 + 20 + 4 = 44 rows. `totalSize` is 0 throughout, so
  // paging that relied on it would stop too early.
  const PAGES = [20, 20, 4];
  game.server.answers.CmdRankHeroReqMsg = ({ page }) => ({
    tlCmdRankingHeroInfo: Array.from({ length: PAGES[page - 1] ?? 0 }, (_, i) => ({ ...hero, ranking: 20 * page + i })),
    totalSize: 0,
  });
  const { com } = (await open('TabRankHero')).getRunningGameTab() as TabRankHero;
  // The first page comes with the opening, so two pulls reach the end. The third must add nothing.
  for (const _ of PAGES) {
    com.tm('list').emit('pullUp');
    await settled();
  }
  expect(com.tm('list').numItems).toBe(44);
});

it('shows a hero of the ranking as his owner has him', async () => {
  const { com } = (await open('TabRankHero')).getRunningGameTab() as TabRankHero;
  await tap(com.tm('list').itemAt(0) as Component);
  // Named by a string, as the panel is opened by another controller and its class isn't imported
  // here.
  const hero = await panel('PanelHero');
  await settled();
  expect(texts(hero.com as Component)).toContain(
    (com.tm('list').itemAt(0) as ViewAt<'ui://rank/组件_排行榜_英雄'>).tm('文本_英雄').text,
  );
});

it('has more room for players on a tall screen, all of it below the notch, and no more than there is on the next', async () => {
  const { height, width } = stage;
  const { isFullPhone, liuhaiHeight } = EngineUtil;
  vi.spyOn(EngineUtil, 'isNeedLiuHaiAdjust', 'get').mockReturnValue(true);
  // Registered before the stage changes, so that size and notch are put back even if an
  // expectation fails.
  onTestFinished(() => {
    stage.set({ width, height });
    Object.assign(EngineUtil, { isFullPhone, liuhaiHeight });
    vi.restoreAllMocks();
  });
  const places: unknown[] = [];
  // The lower screen comes last, so that a height kept from the taller ones would show.
  for (const [tall, notch] of [
    [1386, 0],
    [1386, 54],
    [1136, 0],
  ] as const) {
    stage.set({ width: 640, height: tall });
    Object.assign(EngineUtil, { isFullPhone: notch > 0, liuhaiHeight: notch });
    await (await Game.CtrlMgr.getCtrlRank())!.showPanelRankLevel();
    const ranking = await panel(PanelRankLevel);
    await settled();
    places.push([ranking.com.y, ranking.com.height]);
    // Closed so that the next round opens it anew at the next size.
    await ranking.closePanel();
  }
  // The notch of 54 moves the top from 118 to 172 and is taken off the height, 1150 - 54 = 1096,
  // so the bottom stays at 1268. The last screen is 250 lower, and so is the window: 1150 - 250 =
  // 900.
  expect(places).toEqual([
    [118, 1150],
    [172, 1096],
    [118, 900],
  ]);
});
