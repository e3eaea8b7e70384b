import { beforeEach, expect, it } from 'vitest';
import { texts } from '../../../../../tests/kit';
import { advance } from '../../../../../tests/kit/player';
import { CITY, enterWorld, worldPoint } from '../../../../../tests/kit/world';
import { NetSocket } from '../../../../framework/net/NetSocket';
import type { CmdWorldPoint } from '../../../../netProto/messages';
import { serverNow } from '../../../../script/utils/serverCalendar';
import type { Component } from '../../../../uikit';
import { World } from '../../World';
import type { SystemWorldBuilding } from './SystemWorldBuilding';

const SOON = 200;

let building: SystemWorldBuilding;

beforeEach(async () => {
  await enterWorld();
  building = World.instance!.building!;
  await advance(SOON);
});

const push = (...tlCmdWorldPoint: CmdWorldPoint[]): void =>
  NetSocket.msgEventProxy.dispatchEvent('CmdWorldPointBroMsg', { tlCmdWorldPoint, worldPointGridId: [] }, 'game');

const capital = (status: number): CmdWorldPoint =>
  worldPoint(801, CITY.x, CITY.y - 9, { range: 3 }, ['CmdWorldCapitalExtend', { status, time: serverNow() + 10 }]);
const town = (status: number, worldType = 1001, row = 3): CmdWorldPoint =>
  worldPoint(worldType, CITY.x, CITY.y + row, { range: 2 }, ['CmdWorldLaunchTownExtend', { status, time: serverNow() + 10 }]);

const views = (layer: string): Component[] => building.getGCompont(layer)!.children as Component[];
const ends = (layer: string): string[] => views(layer).map((com) => (com.resourceURL2 ?? '').replace(/.*_/, ''));

/** What its label tells, and whether a shield covers it. */
async function seen(point?: CmdWorldPoint): Promise<unknown[]> {
  if (point) push(point);
  await advance(SOON);
  const label = views('showBuildingInfo').find((com) => com.resourceURL2?.endsWith('皇城信息'))!;
  return [
    label.getController('状态')!.selectedPage,
    texts(label).find((text) => text.includes(':')),
    ends('showBarrierInfo').length > 0,
  ];
}

it.each([
  { name: 'capital', point: capital, status: 0, is: ['和平', '00:00:09', true] },
  { name: 'capital', point: capital, status: 1, is: ['争夺', '00:00:09', false] },
  { name: 'capital', point: capital, status: 2, is: ['占领', '00:00:09', false] },
  { name: 'capital', point: capital, status: 3, is: ['和平', undefined, true] },
  { name: 'town', point: town, status: 1, is: ['争夺', '00:00:09', false] },
  { name: 'town', point: town, status: 2, is: ['占领', '00:00:09', false] },
  { name: 'town', point: town, status: 4, is: ['和平', undefined, true] },
])('tells how a $name with the status $status is', async ({ point, status, is }) => {
  expect(await seen(point(status))).toEqual(is);
});

it('shows the same state after the map was scrolled away and back', async () => {
  await seen(capital(1));
  const { instance: world } = World;
  world!.cameraAtGridPos(CITY.x + 10, CITY.y);
  await advance(SOON);
  expect(views('showBuildingInfo')).toEqual([]);
  world!.cameraAtGridPos(CITY.x, CITY.y);
  expect((await seen())[0]).toBe('争夺');
});

it('shows the shot of the town that attacks, and what it does to the capital', async () => {
  push(capital(1), town(2), town(2, 1002, -4));
  await advance(SOON);
  const attack = (worldType: number): void =>
    NetSocket.msgEventProxy.dispatchEvent(
      'CmdCapitalBeAttackBroMsg',
      { worldType, tlCmdCapitalDamage: [{ type: 1, number: 480 }] },
      'game',
    );
  attack(1002);
  await advance(700);
  const layer = building.getGCompont('showEffectFlag')!;
  expect([ends('showEffectFlag').toSorted(), texts(layer)]).toEqual([['', '1002', 'shouji'], ['-480']]);
  await advance(3000);
  expect(layer.numChildren).toBe(0);
  // Nobody is there to see it
  World.instance!.cameraAtGridPos(CITY.x + 10, CITY.y);
  await advance(SOON);
  attack(1001);
  await advance(SOON);
  expect(layer.numChildren).toBe(0);
});
