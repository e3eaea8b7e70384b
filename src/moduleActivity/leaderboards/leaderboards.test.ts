import { expect, it } from 'vitest';
import { payForContests } from '../../../localserver/game/contests/prizeDay';
import { mailsOf } from '../../../localserver/game/people/mails';
import { count } from '../../../localserver/game/tasks/deeds';
import { until } from '../../../tests/kit';
import { enterGame, panel, sleep } from '../../../tests/kit/game';
import { visit } from '../../../tests/kit/pages';
import { Game } from '../../script/Game';
import type { ViewAt } from '../../uikit';
import { PanelActivity2 } from '../activity/PanelActivity2';
import type { TabActivityRankDrawcard } from './TabActivityRankDrawcard';

const GOLDEN_TICKET = 500_407;
const TEN_DRAWS = 4;

it('ranks players by their draws, and pays those at the end who have enough', async () => {
  const { player, server } = await enterGame();
  const { store } = player;
  void (await Game.CtrlMgr.getCtrlActivity())!.showActivityPanel('TabActivityRankDrawcard');
  const hub = await panel(PanelActivity2);
  await until(() => server.received.includes('CmdActivityDrawcardLimitRankReqMsg'));
  const page = hub.getRunningGameTab() as TabActivityRankDrawcard;
  const own = page.com.tm('组件_我的排行');
  await until(() => own.tm('文本_排名').text === '未上榜');
  expect(own.tm('list').numItems).toBe(0);

  player.put('CmdItem', { refId: GOLDEN_TICKET, number: 10 }, GOLDEN_TICKET);
  await Game.AppNetwork.send('CmdDrawcardActionReqMsg', { id: TEN_DRAWS });
  await page.updateView();
  expect([own.tm('文本_数值').text, Number(own.tm('文本_排名').text) > 3]).toEqual(['10', true]);

  // The best by far, but with too few diamonds for a reward
  count(store, 'hero_recruit_high', 500);
  count(store, 'diamond_consume', 20);
  await page.updateView();
  expect(own.tmc('排名').selectedPage).toBe('1');
  sleep(7 * 86_400_000);
  payForContests(server);
  const news = mailsOf(store).map(({ content }) => content);
  expect([news.some((each) => each.includes('mail_recruiters')), news.some((each) => each.includes('mail_spenders'))]).toEqual([
    true,
    false,
  ]);
});

it('names who has a place of its own, and tells what others take', async () => {
  const { server } = await enterGame();
  const bands = [1, 2, 3, 4, 5].map((rank) => ({ startRank: rank, endRank: rank, condition: 100 - rank, reward: [] }));
  const drawcardHighRank = [...bands, { startRank: 6, endRank: 10, condition: 50, reward: [] }];
  server.answers.CmdActivityJsonReqMsg = () => ({ content: JSON.stringify({ drawcardHighRank }) });
  const cmdBasePlayer = { ...Game.ModelMgr.ModelPlayer.getCmdPlayer()!, name: 'Wren' };
  server.answers.CmdActivityDrawcardLimitRankReqMsg = () => ({
    tlCmdActivityCommonRankItem: [{ index: 4, value: 97, cmdBasePlayer }],
  });
  const { com } = await visit<TabActivityRankDrawcard>('TabActivityRankDrawcard');
  const rows = com.tm('list').children as ViewAt<'ui://activityRankCommon/组件_活动_通用排行榜_行'>[];
  const shown = rows.map((row) => [row.tm('文本_排名').text, row.tm('文本_名字').text, row.tmc('详细信息').isOn]);
  expect(shown).toEqual([
    ['4', 'Wren', true],
    ['5', '', false],
    ['6-10', '', false],
  ]);
});
