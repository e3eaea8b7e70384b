import { beforeEach, describe, expect, it, vi } from 'vitest';
import { activity } from '../../../localserver/game/festivals/summer/activity';
import { count } from '../../../localserver/game/tasks/deeds';
import { keepOn } from '../../../localserver/game/activities';
import { advance, tap, until } from '../../../tests/kit';
import { enterGame, panel, settled, sleep } from '../../../tests/kit/game';
import type { Player } from '../../../tests/kit/game';
import { FW } from '../../framework/FW';
import { PanelExchageMore } from '../../script/controller/ActivityCommon/PanelExchageMore';
import { Game } from '../../script/Game';
import { DAY, HOUR, serverNow } from '../../script/utils/serverCalendar';
import type { ViewAt } from '../../uikit';
import { PanelAcitivitySunmer } from './PanelAcitivitySunmer';
import { PanelSunmerMelonList } from './PanelSunmerMelonList';
import { PanelSunmerSeedTips } from './PanelSunmerSeedTips';
import type { TabSunmerExchange } from './TabSunmerExchange';
import type { TabSunmerMelon } from './TabSunmerMelon';
import type { TabSunmerSuprise } from './TabSunmerSuprise';
import type { TabSunmerTask } from './TabSunmerTask';
import { SEED, SHELL, SUMMER } from '../../../localserver/game/festivals/summer/goods';

let game: Player;

beforeEach(async () => {
  game = await enterGame('veteran');
  game.player.change(() => keepOn(game.player.store, activity));
  await settled();
  vi.spyOn(Game.CtrlMgr.CtrlTip, 'showPanelShowReward').mockResolvedValue(undefined);
});

async function running<T>(name: string): Promise<T> {
  const hub = await panel(PanelAcitivitySunmer);
  await until(() => !!hub.getRunningGameTab()?.className.startsWith(name));
  await settled();
  return hub.getRunningGameTab() as T;
}

async function page<T>(name: string): Promise<T> {
  await (await Game.CtrlMgr.getCtrlActivitySunmer())!.showActivityPanel(name);
  return running(name);
}

const owned = (id: number): number => game.player.store.get('CmdItem', String(id))?.number ?? 0;

it('still pays for what was done when its time is over, until the server removes it', async () => {
  const cmdActivityTime = { startTime: serverNow() - 9 * DAY, endTime: serverNow() - DAY };
  game.player.put('CmdActivitySimple', { cmdActivityTime }, SUMMER);
  const before = owned(SHELL);
  const tasks = await page<TabSunmerTask>('TabSunmerTask');
  const { com } = tasks;
  count(game.player.store, 'league_help', 10);
  await tasks.updateView();
  const first = () => com.tm('list').children[0] as ViewAt<'ui://common/组件_通用_节日任务'>;
  expect([first().tm('文本_登入').text, first().tm('文本_条件').text]).toEqual(['帮盟友抹10次防晒油', '10/10']);
  await tap(first(), '按钮_领取');
  await until(() => first().tmc('领取状态').selectedPage === '未完成');
  expect(owned(SHELL)).toBe(before + 5);
  game.player.remove('CmdActivitySimple', { id: SUMMER }, SUMMER);
  await until(() => !FW.GamePanelMgr.getGamePanelByClass(PanelAcitivitySunmer));
  count(game.player.store, 'league_help', 10);
  const claim = { activityId: SUMMER, refId: 6 };
  expect(await Game.AppNetwork.sendQuiet('CmdActivityCoolSummerTaskRewardReqMsg', claim)).toBeUndefined();
  expect(owned(SHELL)).toBe(before + 5);
});

it('takes seashells, and leads whoever wants more to the baskets, which bring a bonus with each surprise', async () => {
  const before = owned(SHELL);
  const { com } = await page<TabSunmerExchange>('TabSunmerExchange');
  await tap(com.tm('list').children[3] as ViewAt<'ui://common/组件_通用_兑换'>, '按钮_兑换');
  await tap((await panel(PanelExchageMore)).com, '按钮_兑换');
  await until(() => owned(SHELL) === before - 5);
  await tap(com, '按钮_获取兑换券');
  await running('TabSunmerGift');

  const surprises = await page<TabSunmerSuprise>('TabSunmerSuprise');
  // Whether packs come anew each day, only the server knows
  expect([surprises.com.tmc('状态').selectedPage, surprises.com.tm('文本_刷新时间').visible]).toEqual(['未激活', false]);
  const buy = (contentId: number, product: number) =>
    Game.AppNetwork.send('CmdSystemGmReqMsg', {
      cmd: `recharge ${product} ${JSON.stringify({ fromType: 'activity', id: SUMMER, contentId })}`,
    });
  await buy(11, 11);
  await surprises.updateView();
  expect(surprises.com.tmc('状态').selectedPage).toBe('已激活');
  await buy(4, 12);
  expect(owned(SHELL)).toBe(before - 5 + 75);
});

describe('melons', () => {
  type Field = ViewAt<'ui://activitySummer/组件_夏日活动_西瓜田'>;
  const fieldsIn = ({ com }: PanelSunmerMelonList) => com.tm('list').children as Field[];
  const stagesIn = (list: PanelSunmerMelonList) => fieldsIn(list).map((row) => row.tmc('状态').selectedPage);

  async function open(): Promise<PanelSunmerMelonList> {
    await tap((await page<TabSunmerMelon>('TabSunmerMelon')).com, '按钮_我的西瓜');
    return panel(PanelSunmerMelonList);
  }

  it('lists ripe ones first, for longer than a day if need be, and asks quietly what has become of the others', async () => {
    const at = (status: number, left: number) => ({
      status,
      changeTime: serverNow() + left,
      cmdWorldPosition: { x: status, y: 9 },
    });
    const told = [at(1, 2), at(0, 0), at(3, 30 * HOUR), at(2, HOUR)];
    game.server.answers.CmdActivityWatermelonInfoReqMsg = () => ({ tlCmdActivityWatermelon: told });
    const list = await open();
    expect(stagesIn(list)).toEqual(['成熟', '瓜藤', '瓜苗']);
    expect(fieldsIn(list)[0]!.tm('文本_时间').text).toMatch(/^1天0(6:00:00|5:59:5\d)$/);
    told[0] = at(2, HOUR);
    await until(() => stagesIn(list)[2] === '瓜藤');
    told.length = 0;
  });

  it.each([
    { name: 'no time', ripe: () => 0 },
    { name: 'the time at which they got ripe', ripe: () => serverNow() - HOUR },
  ])('waits for those that grow, also where ripe ones have $name', async ({ ripe }) => {
    const at = (status: number, changeTime: number) => ({ status, changeTime, cmdWorldPosition: { x: status, y: 9 } });
    const told = [at(3, ripe()), at(1, serverNow() + 70)];
    game.server.answers.CmdActivityWatermelonInfoReqMsg = () => ({ tlCmdActivityWatermelon: told });
    const list = await open();
    await advance(69_000);
    expect(stagesIn(list)).toEqual(['成熟', '瓜苗']);
    told[1] = at(2, serverNow() + HOUR);
    await advance(3000);
    expect(stagesIn(list)).toEqual(['成熟', '瓜藤']);
  });

  it('are only for those who have a city on the map', async () => {
    game.player.put('CmdPlayer', { worldZoneId: 0 });
    game.server.answers.CmdActivityWatermelonInfoReqMsg = () => ({});
    await tap((await page<TabSunmerMelon>('TabSunmerMelon')).com, '按钮_我的西瓜');
    await tap((await panel(PanelSunmerSeedTips)).com, '按钮_确定');
    expect(game.tips).toEqual(['请先进入世界']);
  });

  it('closes the list with the last harvest, and then offers to sow', async () => {
    const before = owned(SHELL);
    const seeds = owned(SEED);
    const list = await open();
    expect(stagesIn(list)).toEqual(['成熟', '瓜藤', '瓜苗']);
    await tap(fieldsIn(list)[0]!, '按钮_采摘');
    await until(() => fieldsIn(list).length === 2);
    sleep(HOUR * 1000);
    for (const left of [1, 0]) {
      await until(() => stagesIn(list).every((stage) => stage === '成熟'));
      await tap(fieldsIn(list)[0]!, '按钮_采摘');
      await until(() => list.isDestroyed() || fieldsIn(list).length === left);
    }
    expect([list.isDestroyed(), owned(SHELL)]).toEqual([true, before + 30]);

    await tap((await running<TabSunmerMelon>('TabSunmerMelon')).com, '按钮_我的西瓜');
    await tap((await panel(PanelSunmerSeedTips)).com, '按钮_确定');
    await until(() => Game.onWorld && !FW.GamePanelMgr.getAllRunningGamePanel().length);
    const { tlCmdActivityWatermelon: sown } = (await Game.AppNetwork.send('CmdActivityWatermelonInfoReqMsg', {}))!;
    expect([owned(SEED), sown.map(({ status }) => status)]).toEqual([seeds - 1, [1]]);
    const { x, y } = sown[0]!.cmdWorldPosition;
    await Game.AppNetwork.send('CmdActivityWatermelonSpeedReqMsg', { x, y });
    const [watered] = (await Game.AppNetwork.send('CmdActivityWatermelonInfoReqMsg', {}))!.tlCmdActivityWatermelon;
    expect(watered!.changeTime - serverNow()).toBeLessThanOrEqual(300);
  });
});
