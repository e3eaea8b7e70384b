import { expect, it } from 'vitest';
import { addBuilding } from '../../../localserver/game/city/buildings';
import { freeCell } from '../../../localserver/game/city/ground';
import { putHero } from '../../../localserver/game/heroes';
import { tap, until } from '../../../tests/kit';
import { enterGame, panel, settled } from '../../../tests/kit/game';
import { FW } from '../../framework/FW';
import { Game } from '../../script/Game';
import { HeroMeasure, PowerUpType } from '../../script/model/ModelPowerUp';
import { PowerUpLevel } from '../../script/model/powerUp/grades';
import type { ViewAt } from '../../uikit';
import { PanelTechLevelUp } from '../tech/centre/PanelTechLevelUp';
import { PanelPowerUp } from './PanelPowerUp';
import type { TabPowerUp } from './TabPowerUp';

const { A, D, Lock, S } = PowerUpLevel;
const [ACADEMY, DRILL] = [110_001, 300_001];
const HERO = 1_200_001;

const open = async () => {
  void (await Game.CtrlMgr.getCtrlPowerUp())!.showPanel();
  const guide = await panel(PanelPowerUp);
  await until(() => !!guide.getRunningGameTab());
  await settled();
  return guide;
};

it('grades what the player has, and tells what is still closed', async () => {
  const { player } = await enterGame();
  const { ModelPowerUp } = Game.ModelMgr;
  const gradeOf = async (type: PowerUpType) => (await ModelPowerUp.getDataByType(type)).powerUpLevel;
  const heroes = async () => {
    const items = await ModelPowerUp.getDataSubType(PowerUpType.hero, 1);
    return Object.fromEntries(items.map(({ curValue, powerUpLevel, ref }) => [ref.value, [powerUpLevel, curValue]]));
  };
  expect(await Promise.all([0, 1, 2, 3].map(gradeOf))).toEqual([D, Lock, Lock, Lock]);

  player.put('CmdPlayer', { level: 11 });
  await settled();
  const none = { [HeroMeasure.stars]: [D, 0], [HeroMeasure.equipment]: [D, 0], [HeroMeasure.skills]: [undefined, 0] };
  expect(await heroes()).toEqual({ ...none, [HeroMeasure.talents]: [D, -1] });
  player.change(() => {
    putHero(player.store, HERO);
    player.store.put('CmdHero', { starRefId: 25 }, HERO);
  });
  await settled();
  expect(await heroes()).toMatchObject({ [HeroMeasure.stars]: [PowerUpLevel.B, 5], [HeroMeasure.talents]: [D, 0] });

  // Without a row of his own he has never researched it
  const drill = async () => {
    const items = await ModelPowerUp.getDataSubType(PowerUpType.tech, 1);
    const { curValue, maxValue, powerUpLevel } = items.find(({ ref }) => ref.value === DRILL)!;
    return [powerUpLevel, curValue, maxValue];
  };
  await Game.ModelMgr.ModelTech.onEnterGame();
  expect(await drill()).toEqual([D, 5, 8]);
  for (const [level, grade] of [
    [7, A],
    [8, S],
  ] as const) {
    player.put('CmdTech', { refId: DRILL, level, levelUpTime: 0 }, DRILL);
    await settled();
    expect(await drill()).toEqual([grade, level, 8]);
  }
});

it('leads to research and shows the new grade afterwards', async () => {
  const { player, tips } = await enterGame();
  player.change(() => {
    player.store.put('CmdPlayer', { level: 9, gold: '900000' });
    player.store.put('CmdItem', { refId: 504_003, number: 50 }, 504_003);
    addBuilding(player.store, ACADEMY, 1, freeCell(player.store, ACADEMY));
  });
  await settled();
  const guide = await open();
  const tab = guide.getRunningGameTab() as TabPowerUp;
  tab.swithToTab('1');
  const row = () => tab.com.tm('list').itemAt(0) as ViewAt<'ui://powerUp/组件_实力提升_项'>;
  const [before] = [row().tm('desc').text];
  await tap(row(), '按钮_前往');
  const { com } = await panel(PanelTechLevelUp);
  await tap(com, '按钮_研究');
  await settled();
  await FW.GamePanelMgr.removeGamePanelByClass(PanelTechLevelUp);
  await until(() => row().tm('desc').text !== before);
  expect([before, row().tm('desc').text].map((text) => /\d+/.exec(text)![0])).toEqual(['5', '6']);

  // Machines and the parts of soldiers come later
  tab.swithToTab('3');
  guide.swithToTab('2');
  await settled();
  expect([tips.slice(-2), guide.getRunningGameTab() === tab]).toEqual([['玩家等级16级解锁', expect.any(String)], true]);
});

it('says what closed categories wait for', async () => {
  const { tips } = await enterGame();
  const guide = await open();
  const told = [1, 2, 3].map((category) => {
    guide.swithToTab(String(category));
    return tips.at(-1)!;
  });
  expect(told[0]).toContain('Heroes open at level 4');
  expect(new Set(told).size).toBe(3);
});

it('says what the buildings of closed categories need, where their rows tell nothing', async () => {
  const { tips } = await enterGame();
  const guide = await open();
  for (const { data } of guide._tlBtnList)
    for (const { ref } of data?.sub.flatMap(({ sub }) => sub) ?? [])
      Object.assign(ref, { condition: [{ type: 'isHavebuild', params: { buildKey: 'buduizhongxin' } }] });
  const told = [2, 3].map((category) => {
    const before = tips.length;
    guide.swithToTab(String(category));
    return tips.slice(before);
  });
  expect(told).toEqual([[expect.stringMatching(/^玩家等级\d+级解锁$/)], [expect.stringMatching(/^玩家等级\d+级解锁$/)]]);
});
