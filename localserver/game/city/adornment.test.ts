import { beforeEach, expect, it, vi } from 'vitest';
import { enterOpenCity } from '../../../tests/kit/city';
import { until } from '../../../tests/kit';
import { sleep } from '../../../tests/kit/game';
import type { Player } from '../../../tests/kit/game';
import type { CmdDecorateBuilding } from '../../../src/netProto/messages';
import { Game } from '../../../src/script/Game';
import { garrisonOf } from '../fights/defence';
import { fighterOf } from '../fights/fighters';
import { kitOf } from '../fights/kits';
import { noteRelic } from '../player/relics';
import type { Store } from '../Store';
import { now } from '../../protocol';
import { FLOWER_ITEM } from '../goods';
import { addBuilding, findBuilding, setInfo, soldiers } from './buildings';
import { freeCell } from './ground';
import { goldAMinute } from './work';

const RECRUIT = 200_001;
const FLOWERS = 120_001;
const FOUNTAIN = 120_002;
const WELL = 121_001;
const SNOWMAN = 120_013;
/** Seconds. */
const WEEK = 604_800;
const HARVESTER = 110_003;
/** The first era, whose relics raise the attack or speed up training. */
const RELICS = [150_001, 150_002, 150_003, 150_004];

let client: Player;
let store: Store;

beforeEach(async () => {
  client = await enterOpenCity();
  ({ store } = client.player);
});

/** Of a recruit who defends the city, against one without any help. */
function gain(what: 'life' | 'attack'): number {
  const [wave] = garrisonOf(client.player.role!).waves;
  return Number((fighterOf(RECRUIT, wave!.helpers)[what] / soldiers.get(RECRUIT)![what]).toFixed(4));
}

it('counts in fights and reports what a decoration promises, as long as it stands', async () => {
  client.player.put('CmdItem', { refId: FLOWER_ITEM, number: 1 }, FLOWER_ITEM);
  const power = () => Number(store.get('CmdPlayer')!.fightPower);
  const before = power();
  const place = { refId: FLOWERS, level: 1, cmdBaseBuildingLocation: freeCell(store, FLOWERS), isConsumeGold: false };
  await Game.AppNetwork.send('CmdDecorateBuildingBuildReqMsg', place);
  const [bed] = store.rows('CmdDecorateBuilding');
  expect([gain('life'), power() >= before]).toEqual([1.005, true]);
  const { tlCmdBaseCityEffect = [] } = kitOf(garrisonOf(client.player.role!));
  const life = tlCmdBaseCityEffect.find(({ effectId }) => effectId === 2)!;
  expect([life.num, life.tlCmdBaseCityEffectSource!.find(({ num }) => num === '5')]).toMatchObject(['5', { num: '5' }]);

  await Game.AppNetwork.send('CmdDecorateBuildingDeleteReqMsg', { buildingId: bed!.id });
  expect([gain('life'), power()]).toEqual([1, before]);
});

it('has a snowman for a week, who can’t be packed away', async () => {
  client.player.put('CmdPlayer', { gold: '20000' });
  const place = { refId: SNOWMAN, level: 1, cmdBaseBuildingLocation: freeCell(store, SNOWMAN), isConsumeGold: true };
  await Game.AppNetwork.send('CmdDecorateBuildingBuildReqMsg', place);
  const standing = () => store.rows('CmdDecorateBuilding');
  const [{ continueTime, id }] = standing() as [CmdDecorateBuilding];
  expect([continueTime - now(), gain('life')]).toEqual([WEEK, 1.02]);
  expect(await Game.AppNetwork.send('CmdDecorateBuildingRecycleReqMsg', { tlDecorateBuildingId: [id] })).toBeUndefined();
  sleep((WEEK + 1) * 1000);
  expect(gain('life')).toBe(1);
  // The client clears him away
  await until(() => !standing().length);
});

it('brings more gold as soon as a fountain stands', async () => {
  const before = goldAMinute(store);
  client.player.put('CmdPlayer', { gold: '1000000' });
  const place = { refId: FOUNTAIN, level: 1, cmdBaseBuildingLocation: freeCell(store, FOUNTAIN), isConsumeGold: true };
  await Game.AppNetwork.send('CmdDecorateBuildingBuildReqMsg', place);
  expect([store.get('CmdEffect')!.baseGoldAdd, goldAMinute(store) >= before]).toEqual([20, true]);
});

it('counts relics that stand, and the wisdom of an era once all of its relics are found', () => {
  client.player.change(() => addBuilding(store, RELICS[0]!, 1, freeCell(store, RELICS[0]!)));
  noteRelic(store, RELICS[0]!);
  expect(gain('attack')).toBe(1.02);
  for (const id of RELICS) noteRelic(store, id);
  expect(gain('attack')).toBe(1.05);
});

it('multiplies a lucky harvest by what the best well promises', async () => {
  client.player.change(() => {
    store.put('CmdBase', { tlCmdBaseDwellings: [] });
    for (const level of [1, 2]) addBuilding(store, WELL, level, freeCell(store, WELL));
    addBuilding(store, HARVESTER, 1, freeCell(store, HARVESTER));
    setInfo(store, findBuilding(store, 'zidongshougeji')!, 'zidongshougeji', { num: '1000' });
  });
  const before = Number(store.get('CmdPlayer')!.gold);
  vi.spyOn(Math, 'random').mockReturnValue(0.05);
  const baseBuildingId = Number(findBuilding(store, 'zidongshougeji')!.id);
  const answer = (await Game.AppNetwork.send('CmdBaseBuildingProductGetReqMsg', { baseBuildingId }))!;
  expect(answer.tlBaseBuildingType).toEqual([WELL]);
  expect(Number(store.get('CmdPlayer')!.gold) - before).toBe(answer.isDouble ? 2800 : 1400);
});
