import { expect, it, onTestFinished, vi } from 'vitest';
import { advance } from '../../../tests/kit';
import { useModels, useTables } from '../../../tests/kit/tables';
import { faults, host } from '../../engine';
import { boot } from '../../framework/boot';
import { FW } from '../../framework/FW';
import { RefCache } from '../../framework/ref/RefCache';
import { RefListCache } from '../../framework/ref/RefListCache';
import { RefLoader } from '../../framework/ref/RefLoader';
import { SdkConfig } from '../../framework/sdk/SdkConfig';
import { Game } from '../Game';
import { ModuleMgr } from '../ModuleMgr';
import { RefMgr } from './RefMgr';

/** Has the game read the tables of `data/tables`. */
async function useArchive(): Promise<string[]> {
  await RefLoader.init();
  const archive = RefLoader.getRefJson();
  useTables({});
  RefLoader.refJson = archive;
  const { SdkConfig: former } = FW;
  // Prices are shown in the language of the client
  FW.SdkConfig = new SdkConfig();
  onTestFinished(() => void (FW.SdkConfig = former));
  return Object.keys(archive);
}

it('reads each table in data/tables, and has a place for each row', async () => {
  const unread = new Set(await useArchive());
  expect(unread.size).toBeGreaterThan(10);
  for (const table of Object.values(Game.RefMgr)) {
    if (!(table instanceof RefCache || table instanceof RefListCache) || !unread.delete(table.name)) continue;
    const rows = table.getAll().values.flat();
    expect(rows, table.name).toHaveLength(RefLoader.getRef(table.name)!.length);
  }
  for (const { data: section } of Game.RefMgr.RefGuideSection.getTlRef()) {
    // One that a fight itself shows
    if (section.key === 'battleSpeed') continue;
    expect(Game.RefMgr.getRefGuideStepByName(section.stepJsonName!), section.name).not.toEqual([]);
    unread.delete(section.stepJsonName!);
  }
  expect([...unread]).toEqual([]);
});

it('knows what soldiers merge into, and which technology allows it', async () => {
  await useArchive();
  const next = Game.RefMgr.RefSoldierTypeLevel.getData({ type: 2, level: 3 });
  expect(next).toMatchObject({ id: 201_003, condition: [{ refId: 300_002, number: 3 }] });
});

it('tells of all goods in full', async () => {
  await useArchive();
  useModels({ ModelHero: { getCmdHero: () => undefined } });
  const { RefMgr } = Game;
  const { RefGoods } = RefMgr;
  const ids = (['RefItemDaoJu', 'RefItemSoldier', 'RefItemBuilding', 'RefItem3', 'RefItemProp', 'RefSoldierCompoment'] as const)
    .flatMap((name) => RefMgr[name].getTlRef().map((row) => row.getData().id))
    .concat(RefMgr.RefHero.getTlRef().flatMap(({ data }) => [data.id, data.id + 100_000]))
    .concat(RefMgr.RefHeroEquip.getTlRef().map(({ data }) => data.id));
  const books = RefMgr.RefSkillBook.getTlRef().map(({ data }) => data);
  const texts = [
    ...ids.map((id) => [id, RefGoods.getRef(id)?.desc]),
    ...books.map((book) => [book.id, RefGoods.getSkillDesc(book)]),
  ];
  expect(texts.length).toBeGreaterThan(500);
  // A place that no effect fills keeps its number in braces
  expect(texts.filter(([, text]) => !text || /[{}]/.test(String(text)))).toEqual([]);
});

it('answers what is wrong with an archive, and loads it anew for the next who asks', async () => {
  const { ref, refJson } = RefLoader;
  const former = Game.ModuleMgr;
  RefLoader.ref = RefLoader.refJson = undefined;
  Game.ModuleMgr = new ModuleMgr();
  vi.spyOn(faults, 'handle').mockImplementation(() => {});
  onTestFinished(() => {
    Object.assign(RefLoader, { ref, refJson });
    Game.ModuleMgr = former;
    vi.restoreAllMocks();
  });
  const fetch = vi.spyOn(host, 'fetch').mockResolvedValueOnce(new Response('<p>Log in to the network</p>'));
  const tables = new RefMgr();
  const init = async (): Promise<unknown> => {
    const both = Promise.all([tables.init(), tables.init()]);
    await advance(100);
    return both;
  };
  const failure = expect.stringContaining('Error') as string;
  expect([await init(), tables.isRefOK]).toEqual([[failure, failure], false]);
  expect([await init(), tables.isRefOK]).toEqual([[undefined, undefined], true]);
  await init();
  expect(fetch).toHaveBeenCalledTimes(2);
});

it('knows what may share a cell, and what may be done with it', () => {
  useTables({
    RefBaseBuildingType: [
      { id: 100_001, key: 'bingying', capacity: 1, delete: 0 },
      { id: 100_002, key: 'shibing', capacity: 1 },
      { id: 130_001, key: 'diban', capacity: 2, delete: 1 },
      { id: 140_001, key: 'yaoqianshu', capacity: -1 },
    ],
  });
  const [barracks, floor, landmark, soldier, unknown] = [100_001, 130_001, 140_001, 200_001, 190_009];
  const tables = Game.RefMgr;
  const puts = [
    [barracks, floor],
    [floor, soldier],
    [barracks, soldier],
    [floor, landmark],
    [landmark, floor],
    [unknown, floor],
  ].map(([present, coming]) => tables.isBuildCanPut(present!, coming!));
  expect(puts).toEqual([true, true, false, false, false, false]);
  const all = [barracks, floor, soldier];
  expect(all.map((id) => tables.isBuildCanDelete(id))).toEqual([false, true, true]);
  expect(all.map((id) => tables.isBuildCanCompose(id))).toEqual([true, false, true]);
});

it.each([
  { id: 1, level: 2, era: 1, image: 'second' },
  { id: 1, level: 1, era: 5, image: 'new' },
  { id: 1, level: 1, era: 2, image: 'middle' },
  { id: 2, level: 1, era: 2, image: 'only' },
  { id: 3, level: 1, era: 2, image: 'soldier' },
  { id: 4, level: 1, era: 2, image: undefined },
])('shows building $id of level $level in era $era as $image', ({ id, level, era, image }) => {
  useTables({
    RefBaseBuildingLevel: [{ id: 1, level: 2, icon2: 'second' }],
    RefBaseBuildingType: [
      { id: 1, icon2: ['old', 'middle', 'new'] },
      { id: 2, icon2: ['only'] },
    ],
    RefSoldier: [{ id: 3, imageDef: 'soldier' }],
  });
  useModels({ ModelPlayer: { era } });
  expect(Game.RefMgr.getBuildingZhuChengImage(id, level)).toBe(image);
});

it('takes the picture of a technology from its level when it has none', () => {
  useTables({
    RefTech: [
      { id: 1, icon: 'own.png' },
      { id: 2, icon: '' },
    ],
    RefTechLevel: [{ id: 2, level: 3, icon: 'level.png' }],
  });
  const icons = [1, 2].map((id) => Game.RefMgr.getTechIcon(id, 3));
  expect(icons).toEqual(['res/public/own.png', 'res/public/level.png']);
});

it('finds the start page of a language, which its edition may have changed', () => {
  useTables({});
  const row = { key: 'en-US', language: 'en', url: 'https://game/haiwai/native/en' };
  Object.assign(boot, { _res_url_version_code_: 3 });
  onTestFinished(() => {
    for (const name of ['_res_url_version_code_', '_custom_language_info']) Reflect.deleteProperty(boot, name);
  });
  expect(Game.RefMgr.getAppLanguageUrlByRef(row)).toBe('https://game/haiwai/native3/en');
  boot._custom_language_info = { 'en-US': { url: 'https://own' } };
  expect(Game.RefMgr.getAppLanguageUrlByRef(row)).toBe('https://own');
});
