import { expect, it } from 'vitest';
import { addBuilding, addSoldier, kinds } from '../../../../localserver/game/city/buildings';
import { freeCell } from '../../../../localserver/game/city/ground';
import { namesOf, randomDrag, randomFrom, shownIn } from '../../../../tests/kit/cityDrags';
import { enterGame } from '../../../../tests/kit/game';
import { advance, drag } from '../../../../tests/kit/player';
import { holdings } from '../../../../tests/kit/traces';
import { clock } from '../../../engine';
import { FW } from '../../../framework/FW';
import { Game } from '../../Game';

const MINUTE = 60_000;
/** Some effects are seen for the first time. What some hundred drags leave behind is more. */
const FEW = 4;
/** Two of each, and some that don't merge. */
const THINGS = [100_001, 100_001, 110_002, 110_002, 110_003, 120_001, 130_001, ...Array.from({ length: 8 }, () => 200_001)];

const REQUESTS = [
  'CmdBaseBuildingComposeReqMsg',
  'CmdBaseBuildingMoveReqMsg',
  'CmdBaseLocationExchangeReqMsg',
  'CmdDecorateBuildingMoveReqMsg',
];

it('stands whatever is dragged wherever, and keeps nothing of it', async () => {
  const { player, server } = await enterGame();
  const { store } = player;
  const city = Game.CtrlMgr.CtrlMainCity.mainCity!;
  const random = randomFrom(7);
  const clear = (): void => {
    for (const { id } of store.rows('CmdSoldier')) store.remove('CmdSoldier', { id }, id);
    for (const { id, refId } of store.rows('CmdBaseBuilding'))
      if (kinds.get(refId)?.massType !== 3) store.remove('CmdBaseBuilding', { id: Number(id) }, id);
    for (const { id } of store.rows('CmdDecorateBuilding')) store.remove('CmdDecorateBuilding', { id }, id);
  };
  const fill = (): void => {
    for (const refId of THINGS)
      if (refId > 200_000) addSoldier(store, refId, freeCell(store, refId));
      else addBuilding(store, refId, 1, freeCell(store, refId));
  };
  const begin = async () => {
    player.change(clear);
    player.change(fill);
    // Higher levels show more signs
    player.put('CmdPlayer', { level: 12, exp: '0' });
    city.cameraAtGridPos(57, 35);
    await advance(5000);
    return holdings();
  };
  const play = async (minutes: number): Promise<void> => {
    for (const end = clock.now + minutes * MINUTE; clock.now < end;) {
      const { from, to } = randomDrag(city, random);
      await drag(from, to, 200 + 600 * random());
      await advance(random() * 1500);
      // New levels are presented
      await FW.GamePanelMgr.removeAllGamePanel();
    }
    await advance(3000);
    const rows = [...store.rows('CmdBaseBuilding'), ...store.rows('CmdDecorateBuilding')];
    const { ModelBaseBuilding } = Game.ModelMgr;
    const cached = [...ModelBaseBuilding.getTlCmdBaseBuilding(), ...ModelBaseBuilding.getTlCmdDecorateBuilding()];
    expect(namesOf(cached)).toEqual(namesOf(rows));
    expect(shownIn(city)).toEqual(namesOf(rows));
    expect([city.building!.select.isBusy, ModelBaseBuilding.isHaveAwaitbuildle]).toEqual([false, false]);
  };
  // The ground stays once it has been seen
  for (let x = 0; x < city.mapWidth; x += 600)
    for (let y = 0; y < city.mapHight; y += 900) {
      city.cameraAtMapPos(x, y);
      await advance(50);
    }
  await begin();
  await play(1);
  const before = await begin();
  for (let minute = 1; minute < 10; minute++) {
    await play(1);
    await begin();
  }
  expect(server.received).toEqual(expect.arrayContaining(REQUESTS));
  const after = await begin();
  const grown = Object.entries(after).filter(([what, count]) => count > before[what as keyof typeof before] + FEW);
  expect(grown).toEqual([]);
});
