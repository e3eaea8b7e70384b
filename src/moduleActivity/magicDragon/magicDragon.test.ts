/*
 * Runs the dragon and beast pages against the local server. The first test follows one dragon from
 * the refused call through two waves to a claimed chest and the battle mail, so its steps build on
 * each other. The second trims the server's ranking to see free places, and the third ends and
 * reopens the beast's activity under an open page.
 */
import { expect, it, vi } from 'vitest';
import { activity as beast } from '../../../localserver/game/activities/luckyBeast';
import { addSoldier } from '../../../localserver/game/city/buildings';
import { mailsOf } from '../../../localserver/game/people/mails';
import { BIRTH_ZONE } from '../../../localserver/game/world/land';
import { worldOf } from '../../../localserver/game/world/World';
import { tap, texts, until } from '../../../tests/kit';
import { enterGame, panel, settled, sleep } from '../../../tests/kit/game';
import { visit } from '../../../tests/kit/pages';
import { RefLoader } from '../../framework/ref/RefLoader';
import { CmdMailType } from '../../netProto/CmdInterface';
import { PanelBattleMail } from '../../modulePrevious/mail/PanelBattleMail';
import { PanelExplorer } from '../../script/controller/explorer/PanelExplorer';
import { Game } from '../../script/Game';
import type { ViewAt } from '../../uikit';
import { PanelMagicDragonRank } from './PanelMagicDragonRank';
import type { TabActivityBeast } from './TabActivityBeast';
import type { TabMagicDragon } from './TabMagicDragon';

const DRAGON = 161;
/**
 * 1,200,000 ms, or twenty minutes.
 */
const WAVE = 20 * 60 * 1000;

/**
 * The first three chests as text, with state and progress, such as '可领取 100/100'.
 */
const chests = ({ com }: TabMagicDragon) =>
  (com.tm('list').children as ViewAt<'ui://async/组件_宝箱_阶段'>[]).slice(0, 3).map((step) => {
    const { max, value } = step.tm('进度条');
    return `${step.tm('组件_宝箱').tmc('状态').selectedPage} ${value}/${max}`;
  });

it('calls a dragon to the map, whose waves bring points and chests', async () => {
  const { player, server, tips } = await enterGame();
  const letters = () => mailsOf(player.store).filter(({ cmdMailType }) => cmdMailType === CmdMailType.CmdMailType_battle);
  // Keeps the reward panel from opening over the page when the chest is claimed.
  vi.spyOn(Game.CtrlMgr.CtrlTip, 'showPanelShowReward').mockResolvedValue(undefined);
  const page = await visit<TabMagicDragon>('TabMagicDragon');
  // With this level the tap gets past the check for the world function and fails at the next one,
  // for not being in the world.
  player.put('CmdPlayer', { level: 20 });
  await tap(page.com, '按钮_开启活动');
  expect([tips.at(-1), server.received.includes('CmdActivityMagicDragonOpenReqMsg')]).toEqual(['请先进入世界', false]);
  // Settles the player in the world and places three soldiers; only then can the dragon be called.
  player.change(() => {
    worldOf(server).settle(player.role!, BIRTH_ZONE);
    for (const x of [50, 52, 54]) addSoldier(player.store, 200_015, { x, y: 50 });
  });
  expect([page.com.tmc('状态').selectedPage, chests(page)[0]]).toEqual(['未开启', '未解锁 0/100']);
  await tap(page.com, '按钮_开启活动');
  await until(() => page.com.tmc('状态').selectedPage === '已开启');
  expect(tips.at(-1)).toBe('活动开启成功');
  // The server refuses a second call while the dragon is there.
  expect(await Game.AppNetwork.sendQuiet('CmdActivityMagicDragonOpenReqMsg', { activityId: DRAGON })).toBeUndefined();
  const { cmdWorldPosition: place } = (await Game.AppNetwork.send('CmdActivityMagicDragonWorldPointReqMsg', {}))!;
  const lair = await Game.AppNetwork.send('CmdWorldMagicDragonInfoReqMsg', place);
  expect([lair!.curOrder, lair!.point, Game.ModelMgr.ModelActivity.cmdGameActivity!.magicDragon]).toEqual([1, 0, true]);

  // Fifty minutes: two waves are over and the third is half way, hence two letters.
  sleep(2.5 * WAVE);
  await until(() => letters().length === 2);
  // Asks for the new points, which the open page would otherwise not show yet.
  await page.updateView();
  await settled();
  // The waves brought 300 points in all. That fills the first stretch of 100 and the next of 200,
  // and leaves nothing for the third of 300.
  expect([page.com.tm('文本_积分').text, ...chests(page)]).toEqual([
    expect.stringContaining('300'),
    '可领取 100/100',
    '可领取 200/200',
    '未解锁 0/300',
  ]);
  await tap(page.com.tm('list').itemAt(0) as ViewAt<'ui://async/组件_宝箱_阶段'>, '组件_宝箱');
  await until(() => chests(page)[0] === '已领取 100/100');
  // A second tap on the same chest gives a tip and no further reward.
  await tap(page.com.tm('list').itemAt(0) as ViewAt<'ui://async/组件_宝箱_阶段'>, '组件_宝箱');
  expect(tips.at(-1)).toBe('奖励已领取');

  await (await Game.CtrlMgr.getCtrlMail())!.showPanelBattleMail(letters()[0]!);
  const { com } = await panel(PanelBattleMail);
  expect(texts(com)).toContain('魔龙积分：200');
});

it('fills the ranking up with free places', async () => {
  const { server } = await enterGame();
  const { answers } = server;
  const ask = answers.CmdActivityMagicDargonRankReqMsg!;
  // Wraps the server's own answer: it keeps at most 12 players, so that place 13 is free, and
  // takes the player's own rank away.
  answers.CmdActivityMagicDargonRankReqMsg = (question, session) => {
    const told = ask(question, session) as { tlCmdMagicDragonRankItem: object[]; cmdMagicDragonRankItem: object };
    return {
      tlCmdMagicDragonRankItem: told.tlCmdMagicDragonRankItem.slice(0, 12),
      cmdMagicDragonRankItem: { ...told.cmdMagicDragonRankItem, index: -1 },
    };
  };
  void (await Game.CtrlMgr.getCtrlActivity())!.showPanelMagicDragonRank(DRAGON);
  const { com } = await panel(PanelMagicDragonRank);
  await settled();
  const list = com.tm('list');
  // The list is virtual, so a row has to be scrolled into view before it can be found among the
  // children.
  list.scrollToView(12);
  await settled();
  const free = list.children.find(
    (row) => (row as ViewAt<'ui://activityMagicDragon/组件_活动_魔龙排行榜_行'>).tmc('积分').selectedPage === '无',
  ) as ViewAt<'ui://activityMagicDragon/组件_活动_魔龙排行榜_行'>;
  // All 50 places are listed although 12 are taken, and index -1 reads as not ranked.
  expect([list.numItems, free.tm('文本_排名').text, com.tm('组件_排行_自己', '文本_排名').text]).toEqual([50, '13', '未上榜']);
});

it('leads to a lucky beast until it has gone', async () => {
  // It may have any key
  const { getRefJson } = RefLoader;
  // The original function was taken out beforehand; calling it through `RefLoader` in here would
  // call the mock again without end. The tables have to be changed before the game is entered.
  vi.spyOn(RefLoader, 'getRefJson').mockImplementation(() => {
    const { worldType, ...tables } = getRefJson();
    // Renames the beast's key and leaves all other values alone, so code that looked the beast up
    // by that key would fail.
    return { ...tables, worldType: worldType!.map((value) => (value === 'olbitherium' ? 'brass' : value)) };
  });
  const { player, tips } = await enterGame('veteran');
  const page = await visit<TabActivityBeast>('TabActivityBeast');
  const row = player.store.get('CmdActivitySimple', String(beast.id))!;
  const { startTime } = row.cmdActivityTime;
  // An activity that ends when it starts is over.
  player.put('CmdActivitySimple', { cmdActivityTime: { startTime, endTime: startTime } }, beast.id);
  await tap(page.com, '按钮_驱逐年兽');
  expect([tips.at(-1), Game.onWorld]).toEqual(['活动已结束', false]);
  player.put('CmdActivitySimple', { cmdActivityTime: row.cmdActivityTime }, beast.id);
  await tap(page.com, '按钮_驱逐年兽');
  const search = await panel(PanelExplorer);
  // With the old period back, the same button leads to the world and opens the search at the
  // beasts.
  expect([Game.onWorld, search.com.tmc('分页状态').selectedPage]).toEqual([true, '洪荒巨兽']);
});
