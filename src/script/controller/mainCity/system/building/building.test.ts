/*
 * Drives the city's building system as a player would and checks what then stands, shows or
 * sounds. Rows are changed on the local server side, or fingers move on the stage. Time then has
 * to pass before anything is looked at, since the system takes up changes in its frames. The
 * client, city and system are shared by the helpers and replaced before each test. Entities are
 * addressed by their entity id, because the system may put a new entity in place of an old one
 * under the same id.
 */
import { beforeEach, expect, it } from 'vitest';
import { addBuilding, addSoldier, STORED } from '../../../../../../localserver/game/city/buildings';
import { texts } from '../../../../../../tests/kit';
import { enterEmptyCity, place } from '../../../../../../tests/kit/city';
import type { Player } from '../../../../../../tests/kit/game';
import type { Spot } from '../../../../../../tests/kit/sight';
import type { BuildFaceAni } from '../../../BuildFace/BuildFaceAni';
import { advance, nextFrame, tap, until } from '../../../../../../tests/kit/player';
import { stage } from '../../../../../engine';
import { CmdBaseBuildingStatus, CmdSoldierStatus } from '../../../../../netProto/CmdInterface';
import { Game } from '../../../../Game';
import { EventCenterEventType } from '../../../EventCenter';
import { EntityMainCityBuilding } from '../../entity/EntityMainCityBuilding';
import type { MainCity } from '../../MainCity';
import type { SystemMainCityBuilding } from './SystemMainCityBuilding';

const BARRACKS = 100_001;
const CAMP = 100_004;
const DWELLING = 110_002;
const FLOWERS = 120_001;
const PAVING = 130_001;
const SWORDHAND = 200_003;
const MONEY_TREE = 140_001;
const TOWER = 110_008;

/**
 * Helpers read these when they are called, so they follow the fresh city of each test. A value
 * kept from an earlier test would belong to a city that is gone.
 */
let client: Player;
let city: MainCity;
let building: SystemMainCityBuilding;

beforeEach(async () => {
  client = await enterEmptyCity();
  city = Game.CtrlMgr.CtrlMainCity.mainCity!;
  building = city.building!;
  await advance(100);
});

/** What stands somewhere, by the id of its row. */
async function put(refId: number, x: number, y: number, level = 1): Promise<string> {
  const id = place(client.player, refId, x, y, level);
  // The row must reach the client and a frame must run before an entity can exist. Outside the
  // camera's view there is still none afterwards, and then only the returned id may be used, not
  // comOf or subOf.
  await advance(100);
  return EntityMainCityBuilding.getBuildEntityId(refId, id);
}

/**
 * Looked up at each call on purpose: a new level or status removes the entity and adds another, so
 * one held from before would be stale. Without an entity this throws.
 */
const comOf = (entityId: string) => building.getEntity(entityId)!.com;
const subOf = (entityId: string) => building.getSub(entityId)!;

/** On the stage, some pixels of the map from its middle. */
const spotOf = (entityId: string, dx = 0) => city.getStageXYByMapXY(comOf(entityId).x + dx, comOf(entityId).y);

/** The finger comes down on something and moves on to a place, where it stays. */
async function hold(entityId: string, to: Spot): Promise<void> {
  const { x, y } = spotOf(entityId);
  stage.fingers.press(x, y);
  // The press gets a frame of its own, so that it is not taken together with the first move.
  await nextFrame();
  await moveOn(to);
}

async function moveOn({ x, y }: Spot): Promise<void> {
  // The first step only tells that it is a drag
  stage.fingers.move(x - 1, y);
  await nextFrame();
  stage.fingers.move(x, y);
  // The finger rests here long enough for the preview of a merge, which the tests look at right
  // after this.
  await advance(450);
}

async function release(): Promise<void> {
  // Lifts at one fixed place, wherever the finger was moved last.
  stage.fingers.release(320, 500);
  await nextFrame();
}

/** What players see of two things of which one is dragged over the other. */
const look = (dragged: string, target: string) => ({
  level: (building.getSub(target)?.getPlayFace() as BuildFaceAni | undefined)?.level,
  label: texts(building.getGCompont('buildingInfoFlag')!),
  opacity: subOf(dragged).comBase.alpha,
});

// Each way ends the preview while two equal things lie over each other. The level is the one the
// target must show afterwards; it is left out where the target is gone, as look then finds no
// face.
it.each<{ way: string; end: (target: string) => unknown; level?: number }>([
  { way: 'the player moves on', end: () => moveOn({ x: 320, y: 300 }), level: 3 },
  {
    way: 'the server refuses',
    // The refusal is set before the finger is lifted, since lifting it sends the request. The
    // release at the end of the test then finds no finger down.
    end: async () => {
      client.server.misbehaviour.refuse = { name: 'CmdBaseBuildingComposeReqMsg', content: 'No' };
      await release();
      await until(() => client.tips.includes('No'));
    },
    level: 3,
  },
  { way: 'one of them rises', end: (id) => client.player.put('CmdBaseBuilding', { level: 9 }, comOf(id).id), level: 9 },
  { way: 'one of them goes', end: (id) => client.player.remove('CmdBaseBuilding', { id: comOf(id).id }, comOf(id).id) },
])('shows what two things become, and them as they are when $way', async ({ end, level }) => {
  const [target, dragged] = [await put(DWELLING, 57, 35, 3), await put(DWELLING, 59, 37, 3)];
  await hold(dragged, spotOf(target));
  // Nothing has been merged yet: two of level 3 only show the level 4 they would become, on the
  // target, while the dragged one is invisible.
  expect(look(dragged, target)).toEqual({ level: 4, label: ['Dwelling(Lv.4)'], opacity: 0 });
  await end(target);
  await advance(500);
  expect(look(dragged, target)).toEqual({ level, label: [], opacity: 1 });
  await release();
});

/** Looks at it in each frame until the server's word has come. */
async function watch(entityId: string, hasCome: () => boolean): Promise<void> {
  // The check also runs in the very frame in which the change arrives, where a missing face would
  // be a blink. After 60 frames without the change the test fails instead of running on.
  for (let frames = 0; !hasCome(); frames++) {
    expect(frames).toBeLessThan(60);
    await nextFrame();
    expect(subOf(entityId).getPlayFace()?.container.parent).toBe(subOf(entityId).comBase);
  }
}

it('never blinks when a level or state changes', async () => {
  const id = await put(DWELLING, 57, 35);
  const change = (row: object) => client.player.put('CmdBaseBuilding', row, comOf(id).id);
  const face = () => subOf(id).getPlayFace() as BuildFaceAni;
  // Level and status are sent one after the other because the system answers only the first of
  // them that it finds in an update.
  change({ level: 2 });
  await watch(id, () => face().level === 2);
  change({ status: CmdBaseBuildingStatus.CmdBaseBuildingStatus_Damage });
  await watch(id, () => face().isDamage);
});

it('shows a unit that leaves the store although the camera stands still', async () => {
  const id = await put(SWORDHAND, 57, 35);
  const moveTo = async (x: number, y: number) => {
    client.player.put('CmdBaseBuilding', { cmdBaseBuildingLocation: { x, y } }, comOf(id).id);
    await advance(100);
    return !!subOf(id).getPlayFace();
  };
  // In the store the unit keeps its worker but has no face; a new location alone must bring the
  // face back.
  expect([await moveTo(STORED.x, STORED.y), await moveTo(58, 36)]).toEqual([false, true]);
});

it('begins with what the camera comes to, once', async () => {
  // A building, a unit and a decoration, as the system keeps unseen buildings and unseen
  // decorations in separate lists.
  const refIds = [BARRACKS, SWORDHAND, FLOWERS];
  const ids: string[] = [];
  for (const [i, refId] of refIds.entries()) ids.push(await put(refId, 49 + 2 * i, 55));
  const count = () => ids.map((id) => building.getEntityList().filter((entity) => entity.id === id).length);
  expect(count()).toEqual([0, 0, 0]);
  // There, away and back again: a row that stayed among the unseen ones would get a second entity
  // on the return.
  for (const y of [55, 35, 55]) {
    city.cameraAtGridPos(51, y);
    await advance(100);
  }
  expect(count()).toEqual([1, 1, 1]);
});

it('keeps a ruin until its building may be repaired', async () => {
  const ruined = CmdBaseBuildingStatus.CmdBaseBuildingStatus_Damage;
  const { x, y } = building.getFixBuildPos(MONEY_TREE)!;
  const tapRuin = () => {
    const spot = city.getStageXYByMapXY(x, y);
    return building.chekTouchTempFixBuild(spot.x, spot.y);
  };
  const id = client.player.change(() => addBuilding(client.player.store, MONEY_TREE, 1, { x: 54, y: 28 }, ruined));
  await advance(100);
  const find = () => building.getEntity(EntityMainCityBuilding.getBuildEntityId(MONEY_TREE, id));
  // Level 2 is needed, so the damaged row gets no entity, and a tap on its place is answered with
  // a tip.
  expect([find(), tapRuin(), client.tips]).toEqual([undefined, true, ['2级解锁Money Tree']]);
  client.player.put('CmdPlayer', { level: 2 });
  await advance(100);
  // This makes the system go through its rows again, which is when the level is compared anew.
  Game.dispatchEvent(EventCenterEventType.playerLvUp);
  city.cameraAtMapPos(x, y);
  await advance(100);
  // The entity stands at the fixed place, not at the cell 54, 28 of its row, and the tap is no
  // longer taken for a missing building.
  expect([find()?.com.x, tapRuin()]).toEqual([x, false]);
  building.resetFixBuideData();
  expect([find()?.com.x, tapRuin()]).toEqual([x, false]);
});

it('finds a floor only where nothing stands on it', async () => {
  const [floor, unit] = [await put(PAVING, 57, 35), await put(SWORDHAND, 57, 35)];
  const other = await put(PAVING, 58, 35);
  const found = [floor, other].map((id) => {
    const { x, y } = spotOf(id);
    return building.checkSelectEntity(x, y);
  });
  expect(found).toEqual([unit, other]);
});

it('finds things by their pictures, the foremost first, and by the ground only between them', async () => {
  const ids = [await put(TOWER, 57, 35), await put(SWORDHAND, 56, 34), await put(SWORDHAND, 59, 37)];
  const [tower, behind, before] = ids as [string, string, string];
  // Until the pictures are there, a touch could only be answered by the ground.
  await until(() => ids.every((id) => !!subOf(id).getPlayFace()?.playObj));
  /** Some pixels of the map beside and above its middle. */
  const at = (id: string, dx: number, above: number): string | undefined => {
    const { x, y } = spotOf(id, dx);
    // The stage counts downwards, so above means less. The height is in pixels of the map and must
    // be scaled, while spotOf has already converted the sideways part.
    return building.checkSelectEntity(x, y - above * city.mapCom.scaleY);
  };
  expect([at(tower, 0, 60), at(behind, 0, 60), at(before, 0, 60)]).toEqual([tower, behind, before]);
  // High above the tower there is nothing, but 120 pixels above the front unit the tower behind it
  // is seen.
  expect([at(tower, 0, 400), at(before, 0, 120)]).toEqual([undefined, tower]);
  client.player.put('CmdSoldier', { status: CmdSoldierStatus.damaging }, comOf(before).id);
  await advance(100);
  // The same spot now belongs to the unit. Touches asks the layers of signs before those of
  // pictures.
  expect(at(before, 0, 120)).toBe(before);
});

it('names what is selected, with its level if that counts and the time that is left', async () => {
  const plate = () => texts(building.getGCompont('buildingLongPressFlag')!);
  const camp = await put(CAMP, 53, 35);
  await tap(spotOf(camp));
  expect(plate()).toEqual(['Soldier Camp']);
  await tap(spotOf(await put(DWELLING, 57, 35, 7)));
  expect(plate()).toEqual(['Dwelling', 'Lv. 7']);
  const flowers = await put(FLOWERS, 55, 33);
  const { ModelTime } = Game.ModelMgr;
  const now = ModelTime.serverTime!;
  // Starts right after the clock has ticked. Otherwise a second could end before the plate is
  // read, and it would show 00:01:04 instead of 00:01:05.
  await until(() => ModelTime.serverTime! > now);
  client.player.put('CmdDecorateBuilding', { continueTime: ModelTime.serverTime! + 65 }, comOf(flowers).id);
  await advance(100);
  await tap(spotOf(flowers));
  const [, , time] = plate();
  await advance(1000);
  expect([time, plate()[2]]).toEqual(['00:01:05', '00:01:04']);
});

it.each([
  // Pixels of the map between the middles of two large buildings
  { distance: 110, swaps: true },
  { distance: 114, swaps: false },
])('marks what would change places $distance pixels away: $swaps', async ({ distance, swaps }) => {
  const [other, dragged] = [await put(BARRACKS, 57, 35), await put(DWELLING, 59, 37)];
  await hold(dragged, spotOf(other, distance));
  // Read while the finger is still down. The limit lies between the two distances, which are
  // measured on the map and not on the stage.
  expect(building.select.selectToId).toBe(swaps ? other : undefined);
  await release();
});

it('marks no equal unit, since those merge or stay apart', async () => {
  const [other, dragged] = [await put(SWORDHAND, 57, 35), await put(SWORDHAND, 59, 35)];
  client.player.put('CmdSoldier', { status: CmdSoldierStatus.building }, comOf(other).id);
  await hold(dragged, spotOf(other));
  expect(building.select.selectToId).toBeUndefined();
  await release();
});

it('goes on offering to tear down equal buildings when one of them has gone', async () => {
  client.player.put('CmdPlayer', { level: 30 });
  const [pressed, equal, camp] = [await put(DWELLING, 57, 35), await put(DWELLING, 59, 37), await put(CAMP, 53, 35)];
  const remove = async (entityId: string) => {
    const { id } = comOf(entityId);
    client.player.remove('CmdBaseBuilding', { id }, id);
    await advance(100);
  };
  const { x, y } = spotOf(pressed);
  stage.fingers.press(x, y);
  // One second without a move makes this a long press and not a tap or drag.
  await advance(1000);
  stage.fingers.release(x, y);
  await nextFrame();
  // The pressed building itself goes, yet the system keeps what the press offered, because its
  // equal still needs it.
  await remove(pressed);
  expect(subOf(equal).handle.isShowDelete()).toBe(true);
  // The camp is not one of the equal buildings, so its removal ends the long press and the offer
  // with it.
  await remove(camp);
  expect(subOf(equal).handle.isShowDelete()).toBe(false);
});

it('repairs no decoration that has the number of a building', async () => {
  const { id } = comOf(await put(DWELLING, 57, 35));
  const row = { id, refId: FLOWERS, level: 1, cmdBaseBuildingLocation: { x: 59, y: 37 } };
  client.player.change(() => client.player.store.put('CmdDecorateBuilding', row, id));
  await advance(100);
  // Both rows share a number, but entity ids are made from the refId as well, so two entities
  // stand side by side.
  expect(building.getEntityList().filter(({ com }) => com.id === id)).toHaveLength(2);
  Game.ModelMgr.ModelSoldier.setSoldierFixProgressInfo(id);
  await advance(100);
  // One sign, not two: progress set by number must reach the building alone.
  expect(building.getGCompont('buildStatusFlag_progress')!.numChildren).toBe(1);
});

it('changes with the era, and lets that be seen', async () => {
  const ids = [await put(CAMP, 53, 35), await put(FLOWERS, 57, 35)];
  const shines = () =>
    ids.map((id) => subOf(id).comBase.children.some(({ resourceURL }) => resourceURL === 'ui://mainCity/组件_建筑升级_特效'));
  client.player.put('CmdPlayer', { socialTimes: 2 });
  await advance(100);
  // The camp shines when the era changes and the flowers don't; two seconds later the effect must
  // be gone again.
  expect(shines()).toEqual([true, false]);
  await advance(2000);
  expect(shines()).toEqual([false, false]);
});

it.each([
  { where: 'on the screen', cells: 0, sounds: 1 },
  { where: 'beyond its edge', cells: 5, sounds: 0 },
])('tells of a soldier whose training ends $where', async ({ cells, sounds }) => {
  const { store } = client.player;
  const id = client.player.change(() => addSoldier(store, SWORDHAND, { x: 57, y: 35 }, { status: CmdSoldierStatus.building }));
  city.cameraAtGridPos(57, 35);
  await advance(500);
  // The unit has been in view during its training, and the camera returns at the end. Only where
  // it stands when the status changes differs between the two cases.
  city.cameraAtGridPos(57 + cells, 35 - cells);
  await advance(500);
  client.player.put('CmdSoldier', { status: CmdSoldierStatus.remaining }, id);
  await advance(500);
  city.cameraAtGridPos(57, 35);
  await advance(500);
  // Counted exactly, so that a second sound on the camera's return would fail as well.
  expect(client.sounds.filter((each) => each === 'shibingzhaomuwancheng')).toHaveLength(sounds);
});
