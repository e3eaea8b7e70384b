import { expect, it } from 'vitest';
import { beat } from '../../../localserver/game/life';
import { payForContests } from '../../../localserver/game/contests/prizeDay';
import { mailsOf } from '../../../localserver/game/people/mails';
import { count } from '../../../localserver/game/tasks/deeds';
import { advance, tap, texts, until } from '../../../tests/kit';
import { enterGame, panel, sleep } from '../../../tests/kit/game';
import { PanelShowHelp } from '../../script/controller/tip/help/PanelShowHelp';
import { Game } from '../../script/Game';
import type { ViewAt } from '../../uikit';
import { PanelActivity } from '../activity/PanelActivity';
import { PanelActivityNewServerFightRank } from '../newServerRace/PanelActivityNewServerFightRank';
import { TabNewServerFightRankHistory } from '../newServerRace/TabNewServerFightRankHistory';
import type { TabCommander } from './TabCommander';

const DAY = 86_400_000;

type Step = ViewAt<'ui://commander/组件_最强指挥官_任务'>;
type Line = ViewAt<'ui://newServerFight/组件_新区备战_历史_行'>;

const pageOf = async (name: string) => {
  void (await Game.CtrlMgr.getCtrlActivity())!.showActivityPanel(name);
  const hub = await panel(PanelActivity);
  await until(() => hub.getRunningGameTab()?.className === name);
  return (hub.getRunningGameTab() as TabCommander).com;
};

it('pays commanders for the points of the day and, when it is over, for their places', async () => {
  const client = await enterGame();
  const { player, server } = client;
  player.put('CmdPlayer', { level: 48 });
  // On Wednesdays each recruited hero counts 300
  count(player.store, 'hero_recruit', 10);
  const com = await pageOf('TabCommander');
  const steps = () => com.tm('list').children as Step[];
  const rows = () => steps().map((row) => [row.tm('文本_登入').text, row.tmc('领取状态').selectedPage]);
  await until(() => rows().length > 2);
  expect(com.tm('文本_主题').text).toContain('Recruit heroes');
  expect(
    rows()
      .slice(0, 3)
      .map(([, state]) => state),
  ).toEqual(['领取', '领取', '未完成']);
  const gold = player.store.get('CmdPlayer')!.gold;
  await tap(steps()[0]!, '按钮_领取');
  await until(() => rows()[1]![1] === '未完成');
  // Above the highest level of the table
  expect(Number(player.store.get('CmdPlayer')!.gold) - Number(gold)).toBe(5_000_000);

  const mails = () => mailsOf(player.store).filter(({ content }) => /mail_(commander|race)/.test(content)).length;
  const before = mails();
  payForContests(server);
  expect(mails()).toBe(before);
  sleep(DAY);
  payForContests(server);
  payForContests(server);
  // A stage of the newcomers' race has ended, too
  expect(mails() - before).toBe(3);
});

it('says that the race of the new server is over to whoever looks at it then', async () => {
  const { player, server, tips } = await enterGame();
  player.put('CmdPlayer', { level: 20 });
  await pageOf('TabActivityNewServerFight');
  const hub = await panel(PanelActivity);
  // Four weeks are its age
  sleep(9 * DAY);
  beat(server);
  await until(() => !hub.has('TabActivityNewServerFight'));
  expect(tips.filter((tip) => tip === '活动已结束')).toHaveLength(1);
});

it('lists the days of the new server, the latest first, with its own theme in the tip', async () => {
  const { player, server } = await enterGame();
  Object.assign(Game.RefMgr.RefTaskPrepareConfig.getData('titleHelp')!, { value: 'Rules' });
  player.put('CmdPlayer', { level: 20 });
  const com = await pageOf('TabActivityNewServerFight');
  await until(() => com.tm('list').children.length > 2);
  const theme = Game.RefMgr.RefTaskPrepareType.getTlRef().find(({ data }) => com.tm('文本_主题').text.includes(data.desc));
  expect(theme).toBeDefined();
  await tap(com, '按钮_通用_问号');
  const rules = await panel(PanelShowHelp);
  expect(texts(rules.com)).toContain('Rules');
  await rules.closePanel();
  void (await Game.CtrlMgr.getCtrlActivity())!.showPanelActivityNewServerFightRank();
  const ranks = await panel(PanelActivityNewServerFightRank);
  server.misbehaviour.refuse = { name: 'CmdTaskPrepareRankReqMsg', content: '' };
  ranks.swithToTab('TabNewServerFightRankHistory');
  await until(() => ranks.getRunningGameTab() instanceof TabNewServerFightRankHistory);
  await advance(3000);
  const asked = () => server.received.filter((name) => name === 'CmdTaskPrepareRankReqMsg').length;
  expect(asked()).toBeLessThan(4);
  delete server.misbehaviour.refuse;
  const history = ranks.getRunningGameTab() as TabNewServerFightRankHistory;
  await tap(history.com, '按钮_历史总排行');
  await until(() => history.com.tm('list').children.length > 3);
  expect((history.com.tm('list').children[0] as Line).tmc('类型').selectedPage).toBe('总榜');
});
