/*
 * Plays fingers on the city and checks what comes of them: selecting, merging, healing, taking a
 * present, long presses and scrolling at the edge. Each test gets a fresh game, puts buildings or
 * soldiers into the server's store, lets time pass until the client shows them, and then works out
 * their stage positions to touch. Results are read from MainCitySelectData, from the city itself
 * or from the requests that reached the server.
 */
import { beforeEach, expect, it } from 'vitest';
import { addBuilding, addSoldier } from '../../../../../localserver/game/city/buildings';
import { masses } from '../../../../../localserver/game/city/ground';
import { enterGame } from '../../../../../tests/kit/game';
import type { Player } from '../../../../../tests/kit/game';
import { advance, drag, nextFrame, tap, until } from '../../../../../tests/kit/player';
import { stage } from '../../../../engine';
import { CmdBaseBuildingStatus, CmdSoldierStatus } from '../../../../netProto/CmdInterface';
import { Game } from '../../../Game';
import type { ComMainCityBuilding } from '../com/ComMainCityBuilding';
import { MainCityNpcType } from '../com/ComMainCityNpc';
import { EntityMainCityBuilding } from '../entity/EntityMainCityBuilding';
import type { MainCity } from '../MainCity';
import { MainCitySelectData } from '../MainCitySelectData';

const DWELLING = 110_002;
const LAD = 200_001;
const { fingers } = stage;

let client: Player;
let city: MainCity;

beforeEach(async () => {
  client = await enterGame();
  // Opens every plot of the ground, so the cells used below don't depend on how far a new player
  // has come.
  client.player.put('CmdBase', { tlOpenMassId: masses.map(({ id }) => id) });
  city = Game.CtrlMgr.CtrlMainCity.mainCity!;
  // Cell 62, 40 lies amid the cells that the tests build on, x from 61 to 63 and y from 39 to 43.
  city.cameraAtGridPos(62, 40);
});

/**
 * Changes only the server's side and returns the new id. The client needs a moment to follow, so
 * tests advance before they ask for comOf or spotOf.
 */
const put = (x: number, y: number): number => client.player.change(() => addBuilding(client.player.store, DWELLING, 1, { x, y }));
const comOf = (id: number): ComMainCityBuilding =>
  city.building!.getEntity(EntityMainCityBuilding.getBuildEntityId(DWELLING, id))!.com;
/**
 * Holds only for the present camera and place of the building; after either moves it has to be
 * asked again.
 */
const spotOf = (id: number) => {
  const { x, y } = comOf(id);
  return city.getStageXYByMapXY(x, y);
};

it('goes on after a finger has slid off the screen', async () => {
  const [target, dragged] = [put(61, 39), put(63, 41)];
  await advance(200);
  const { x, y } = spotOf(dragged);
  fingers.press(x, y);
  // Three moves in separate frames make this a real drag of 90 pixels before the finger is lost.
  for (const away of [30, 60, 90]) {
    await nextFrame();
    fingers.move(x + away, y);
  }
  // The finger vanishes without a release, so the touch has to be wound up without its usual end.
  fingers.lose(0);
  await advance(1500);
  expect(city.isDefaultTouch()).toBe(true);
  await drag(spotOf(dragged), spotOf(target));
  await until(() => !client.player.store.get('CmdBaseBuilding', String(dragged)));
  // The order matters: the target comes first, the dragged one, whose row is gone by now, second.
  expect(client.server.lastRequest('CmdBaseBuildingComposeReqMsg')).toMatchObject({ tlBaseBuildingIds: [target, dragged] });
});

it('selects what is tapped, however short', async () => {
  const ids = [put(61, 39), put(63, 41)];
  await advance(200);
  const selected = [];
  // The third tap goes back to the first building, which shows that a selection can also return.
  for (const id of [...ids, ids[0]!]) {
    const { x, y } = spotOf(id);
    // Press and release fall into the same frame, so no update runs between them.
    fingers.press(x, y);
    fingers.release(x, y);
    await advance(100);
    selected.push(MainCitySelectData.instance.selectEntityId);
  }
  expect(selected).toEqual([...ids, ids[0]!].map((id) => EntityMainCityBuilding.getBuildEntityId(DWELLING, id)));
});

it('names what is selected while others still merge', async () => {
  const [target, dragged, other] = [put(61, 39), put(63, 41), put(61, 43)];
  await advance(200);
  await drag(spotOf(dragged), spotOf(target));
  await tap(spotOf(other));
  const plates = city.building!.getGCompont('buildingLongPressFlag')!;
  // Just one plate may show, at the building tapped last; the pair still merging must have none.
  expect(plates.children.map(({ x }) => x)).toEqual([comOf(other).x]);
  // Lets the merge run out before the test ends.
  await advance(1500);
});

it('heals a soldier who is tapped while the camera is on its way', async () => {
  const { player } = client;
  const status = CmdSoldierStatus.damaging;
  const id = player.change(() => addSoldier(player.store, LAD, { x: 61, y: 39 }, { status }));
  city.cameraAtGridPos(55, 33);
  await advance(200);
  // The soldier at 61, 39 lies exactly halfway between 55, 33 and 67, 45, so the camera passes
  // over him on its way.
  city.cameraAtGridPos(67, 45, true);
  await nextFrame();
  // Taken after a frame of travel, as the spot on the stage shifts with the camera.
  const { x, y } = city.building!.getEntity(EntityMainCityBuilding.getBuildEntityId(LAD, id))!.com;
  await tap(city.getStageXYByMapXY(x, y));
  expect(city.npc!.getNpc(MainCityNpcType.witch)!.awaitBuildId).toBe(id);
});

it('takes the present of a building instead of selecting it', async () => {
  const { player } = client;
  const id = put(61, 39);
  // The status is set on the server's row before the client is given time, so the building is
  // first tapped with its present ready.
  player.change(() => player.store.put('CmdBaseBuilding', { status: CmdBaseBuildingStatus.CmdBaseBuildingStatus_Present }, id));
  await advance(200);
  await tap(spotOf(id));
  expect(MainCitySelectData.instance.selectEntityId).toBeUndefined();
  await until(() => client.server.received.includes('CmdBaseBuildingTimeChangeReqMsg'));
});

it('takes a finger that trembles for one that presses long', async () => {
  const id = put(61, 39);
  await advance(200);
  const { x, y } = spotOf(id);
  fingers.press(x, y);
  // 25 frames of 4 fill the progress to 100. The finger jumps between 0 and 19 pixels from its
  // start, which must not count as a move.
  for (let i = 0; i < 25; i++) {
    fingers.move(x + (i % 2 ? 19 : 0), y);
    await nextFrame();
  }
  const { longPressOKEntityData: pressed } = MainCitySelectData.instance;
  expect(pressed).toMatchObject({ refId: DWELLING, level: 1 });
  // The building hasn't followed the finger, so the trembling was no drag either.
  expect(spotOf(id)).toEqual({ x, y });
  fingers.release(x, y);
});

it('scrolls the map while something is held at its edge, which stays under the finger', async () => {
  const id = put(61, 39);
  await advance(200);
  const from = spotOf(id);
  const start = { x: city.rootCom!.x, y: city.rootCom!.y };
  fingers.press(from.x, from.y);
  // Goes halfway first, then to 60, 60 exactly, near the upper left corner of the stage.
  for (const share of [0.5, 1]) {
    await nextFrame();
    fingers.move(from.x + (60 - from.x) * share, from.y + (60 - from.y) * share);
  }
  await advance(500);
  const { x, y } = spotOf(id);
  // Near that corner the map has to shift right and down, by more than 50 pixels each way within
  // the half second.
  expect([city.rootCom!.x > start.x + 50, city.rootCom!.y > start.y + 50]).toEqual([true, true]);
  // Rounded, since scrolling and converting between map and stage leave fractions.
  expect([Math.round(x), Math.round(y)]).toEqual([60, 60]);
  fingers.release(60, 60);
  await advance(1500);
});
