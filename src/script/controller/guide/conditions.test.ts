import { beforeEach, expect, it, vi } from 'vitest';
import { expectReport } from '../../../../tests/kit';
import { enterGame } from '../../../../tests/kit/game';
import type { Player } from '../../../../tests/kit/game';
import { FW } from '../../../framework/FW';
import { Game } from '../../Game';
import type { ConditionParams, GuideCondition } from '../../ref/rows/guide';
import { allHold, firstOfAny, getIsTrigger, lastOfAll, noPanel, onScene } from './conditions';

let game: Player;

beforeEach(async () => void (game = await enterGame()));

const yes: GuideCondition = { type: 'isHaveLeague', params: { isNot: 1 } };
const no: GuideCondition = { type: 'isHaveLeague' };

it('goes by lists of conditions, and stops at the one that decides', () => {
  const asked = vi.spyOn(Game.ModelMgr.ModelLeague, 'isHaveLeague');
  const last = { type: 'isMinGame', params: { isNot: 1 } };
  expect([undefined, [], [{}], [yes, last], [no, yes]].map(allHold)).toEqual([true, true, true, true, false]);
  expect([undefined, [], [{}], [yes, last], [yes, no, last]].map(lastOfAll)).toEqual([
    undefined,
    undefined,
    undefined,
    last,
    undefined,
  ]);
  asked.mockClear();
  expect([undefined, [{}], [no, last, yes]].map(firstOfAny)).toEqual([undefined, undefined, last]);
  expect(asked.mock.calls).toHaveLength(1);
});

// A new player has two barracks of level 1, two dwellings, and two soldiers
it.each<[type: string, params: ConditionParams, holds: boolean, report?: string]>([
  ['checkProperty', { key: 'level', value: 0, minValue: 1 }, false],
  ['checkProperty', { key: 'level', minValue: 1, maxValue: 0 }, true],
  ['checkProperty', { key: 'level' }, false, 'checkValue'],
  ['checkBuildCount', { key: 'bingying', level: 1, value: 2 }, true],
  ['checkBuildCount', { key: 'bingying', level: 1, value: '2' as unknown as number }, true],
  ['checkBuildCount', { key: 'bingying', level: 2, minValue: 1 }, false],
  ['checkBuildLevel', { key: 'kongjunjidi', minValue: 1, isNot: 1 }, false],
  ['checkSoldierCount', { minValue: 1 }, true],
  ['checkSoldierCount', { tlRefId: [200_009, 200_001], minValue: 2 }, true],
  ['checkSoldierCountByStatus', { status: 2, minValue: 2 }, true],
  ['checkItem', { refId: 500_108, maxValue: 0 }, false],
  ['checkItemByKey', { typeKey: 'hero', key: 'a', minValue: 0, isNot: 1 }, false, '引导条件还没处理: checkItemByKey'],
  ['haveDamageBuilding', { buildKey: 'yaoqianshu', count: 1 }, true],
  ['haveDamageBuilding', { buildKey: 'yaoqianshu' }, false],
  ['isMassCanBattle', {}, true],
  ['finishSection', { guideSectionRefId: 500 }, true],
  ['onScene', { sceneName: 'SceneWorld', isNot: 1 }, true],
  ['isHaveCreatWorldBuild', {}, false],
  ['of a newer game', { isNot: 1 }, false, '引导条件还没处理: of a newer game'],
])('%s %j: %s', (type, params, holds, report) => {
  expect(getIsTrigger(type, params)).toBe(holds);
  // In the next frame, too, but nobody has to read that again
  getIsTrigger(type, params);
  if (report) expectReport(report);
});

it('knows when the screen is free', async () => {
  const seen = (): boolean[] => [
    noPanel(),
    noPanel({ except: 'PanelNotice' }),
    onScene({ sceneName: 'SceneMainCity' }),
    onScene({ sceneName: 'SceneMainCity', except: 'PanelNotice' }),
    onScene({ sceneName: 'SceneMainCity', hadPanel: 1 }),
  ];
  expect([seen(), game.tips]).toEqual([[true, true, true, true, true], []]);
  const open = vi.spyOn(FW.GamePanelMgr, 'getAllRunningGamePanel');
  const panels = (...names: string[]): unknown => open.mockReturnValue(names.map((className) => ({ className })) as never);
  panels('PanelRequestAnswer');
  expect(noPanel()).toBe(true);
  panels('PanelNotice', 'PanelLeagueGuide');
  expect(seen()).toEqual([false, true, false, true, true]);
  panels('PanelNotice', 'PanelBuildingBuild');
  expect(seen()).toEqual([false, false, true, true, true]);
  open.mockRestore();
  Game.CtrlMgr.CtrlGuide.isLeagueManorFortAwait = true;
  expect(noPanel()).toBe(false);
});
