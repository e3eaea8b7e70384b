import { expect, it, vi } from 'vitest';
import { listPackages } from '../../../../boot/packages';
import { enterGame, settled, startGame } from '../../../../tests/kit/game';
import { holdings } from '../../../../tests/kit/traces';
import { loader } from '../../../engine';
import { FW } from '../../../framework/FW';
import { PackageMgr } from '../../../framework/packages/PackageMgr';
import { RefLoader } from '../../../framework/ref/RefLoader';
import { Component } from '../../../uikit';
import type { PackageData, UIObject } from '../../../uikit';
import { Game } from '../../Game';
import { RefMgr } from '../../ref/RefMgr';
import { SoldierActionType, SoldierType } from '../../view/faces/soldierLook';
import { BuildFaceAni } from '../BuildFace/BuildFaceAni';
import { lookups } from '../SoldierFace/lookups';
import { SoldierFace } from '../SoldierFace/SoldierFace';
import { WorldBuildFaceAni } from '../WorldBuildFace/WorldBuildFaceAni';

const [BARRACKS, DWELLING, FORGE, MUSEUM, CASTLE, RELIC] = [100_001, 110_002, 110_006, 110_007, 110_009, 150_001];
const [FORT, MELONS] = [1601, 2301];
const [RECRUIT, BALLOON] = [200_001, 202_001];
const { idle, move, attack } = SoldierActionType;

/** Addresses of all that a container shows. */
function shownIn({ container }: { container: Component }): string[] {
  const search = (object: UIObject): string[] =>
    object.resourceURL ? [object.resourceURL] : object instanceof Component ? childrenOf(object).flatMap(search) : [];
  return search(container);
}
const childrenOf = (view: Component): UIObject[] => Array.from({ length: view.numChildren }, (_, i) => view.getChildAt(i)!);

it('shows only what it was taken for last, however late pictures arrive', async () => {
  await enterGame();
  const { CtrlBuildFace, CtrlSoldierFace, CtrlWorldBuildFace } = Game.CtrlMgr;
  const building = CtrlBuildFace.getFromPool(FORGE);
  building.play();
  expect(shownIn(building)).toEqual([]);
  CtrlBuildFace.returnToPool(building);
  expect(CtrlBuildFace.getFromPool(MUSEUM)).toBe(building);
  building.play();

  const soldier = CtrlSoldierFace.getFromPool(RECRUIT, idle, SoldierType.def);
  soldier.play(idle, SoldierType.def);
  soldier.play(move, SoldierType.attack);

  const object = CtrlWorldBuildFace.getFromPool(201);
  object.play();
  CtrlWorldBuildFace.returnToPool(object);
  await settled();
  expect([building, soldier, object].map(shownIn)).toEqual([
    ['ui://zc_build_museum/com_1'],
    ['ui://soldier_200001_move/ani_move_dir6'],
    [],
  ]);
  CtrlBuildFace.returnToPool(building);
  CtrlSoldierFace.returnToPool(soldier);
});

it('has pictures of all that tables know', async () => {
  await startGame();
  const { RefBaseBuildingLevel, RefBaseBuildingType, RefSoldier, RefWorldType } = Game.RefMgr;
  const wanted = [
    ...RefBaseBuildingLevel.getTlRef().map(({ data }) => BuildFaceAni.getAniObjUrl(data.id, data.level)),
    ...RefBaseBuildingType.getTlRef().flatMap(({ data }) => data.faceUrl),
    ...RefWorldType.getTlRef().map(({ data }) => WorldBuildFaceAni.getAniObjUrl(data.id)),
    ...[0, 1, 2].map((state) => WorldBuildFaceAni.getAniObjUrl(FORT, state)),
    ...[1, 2, 3, 4].map((stage) => WorldBuildFaceAni.getAniObjUrl(MELONS, stage)),
  ];
  const packages = await listPackages();
  await Promise.all(packages.map(({ key }) => loader.load(`${key}.txt`)));
  const items = packages.flatMap(({ name, key }) =>
    Object.keys((JSON.parse(loader.get<string>(`${key}.txt`)!) as PackageData).items).map((item) => `ui://${name}/${item}`),
  );
  const there = new Set<string | undefined>(items);
  expect([...new Set(wanted)].filter((url) => !there.has(url))).toEqual([]);
  const soldiers = RefSoldier.getTlRef().filter(({ data }) => data.level);
  expect(soldiers.filter(({ data }) => !SoldierFace.isHaveAniByPkgName(SoldierFace.getPkgName(data.id, 'idle')))).toEqual([]);
});

it('shows views of its own where tables name packages that it lacks', async () => {
  const { getRefJson } = RefLoader;
  const faces = () => {
    const { RefBaseBuildingLevel, RefBaseBuildingType, RefWorldType } = Game.RefMgr;
    const levels = RefBaseBuildingLevel.getTlRef().map(({ data }) => [data.id, data.level] as const);
    const buildings = [...levels, ...RefBaseBuildingType.getTlRef().map(({ data }) => [data.id, 1] as const)];
    return new Map([
      ...buildings.map((each) => [each.join(), BuildFaceAni.getAniObjUrl(...each)] as const),
      ...RefWorldType.getTlRef().map(({ data }) => [data.key, WorldBuildFaceAni.getAniObjUrl(data.id, 1)] as const),
    ]);
  };
  await startGame();
  const ours = faces();
  vi.spyOn(RefLoader, 'getRefJson').mockImplementation(() => {
    const { baseBuildingLevel, baseBuildingType, worldType, ...others } = getRefJson.call(RefLoader);
    const own = JSON.stringify({ baseBuildingLevel, baseBuildingType, worldType }).replace(/ui:\/\/.._build_/g, 'ui://theirs_');
    return { ...others, ...JSON.parse(own) };
  });
  Game.RefMgr = new RefMgr();
  Game.RefMgr.isRefOK = true;
  const known = new Set([...ours.values(), 'ui://sj_build_dragon_boat_envoy/com_1']);
  const theirs = [...faces()];
  // Every operator has decorations and floors of his own
  const lost = theirs.filter(([key, url]) => !/^1[23]/.test(key) && !known.has(url));
  const built = theirs.filter(([key, url]) => /^1[01]/.test(key) && ours.get(key) !== url);
  expect([theirs.length, lost, built]).toEqual([ours.size, [], []]);
});

it('leaves nothing behind after many uses', async () => {
  // Nothing else comes and goes
  await startGame();
  const { CtrlBuildFace, CtrlSoldierFace, CtrlWorldBuildFace } = Game.CtrlMgr;
  const use = async (): Promise<void> => {
    const buildings = [BARRACKS, CASTLE].map((id) => CtrlBuildFace.getFromPool(id));
    buildings.push(CtrlBuildFace.getFromPool(DWELLING, 1, true), CtrlBuildFace.getFromPool(DWELLING, 1, false, true));
    const soldiers = [RECRUIT, BALLOON].map((id) => CtrlSoldierFace.getFromPool(id, idle, SoldierType.def));
    const object = CtrlWorldBuildFace.getFromPool(201);
    for (const face of [...buildings, object]) {
      FW.GameUIMgr.gcomponent.addChild(face.container);
      face.play();
    }
    for (const face of soldiers) face.play(idle, SoldierType.def);
    await settled();
    buildings.forEach((face) => CtrlBuildFace.returnToPool(face));
    soldiers.forEach((face) => CtrlSoldierFace.returnToPool(face));
    CtrlWorldBuildFace.returnToPool(object);
  };
  const left = (): object => {
    let pooled = 0;
    PackageMgr.getUIPool().work((views) => (pooled += views.length));
    return { pooled, ...holdings() };
  };
  await use();
  const before = left();
  for (let i = 0; i < 50; i++) await use();
  expect(left()).toEqual(before);
});

it('shows buildings as their level or era is, and what surrounds them', async () => {
  await enterGame();
  const { CtrlBuildFace } = Game.CtrlMgr;
  vi.spyOn(Game.ModelMgr.ModelPlayer, 'getCmdPlayer').mockReturnValue({ socialTimes: 3 } as never);
  const faces = [
    CtrlBuildFace.getFromPool(BARRACKS, 7),
    CtrlBuildFace.getFromPool(CASTLE),
    CtrlBuildFace.getFromPool(CASTLE, 1, true),
    CtrlBuildFace.getFromPool(RELIC, 1, true),
    CtrlBuildFace.getFromPool(CASTLE, 1, false, true),
  ];
  for (const face of faces) face.play();
  await settled();
  expect(faces.map(shownIn)).toEqual([
    ['ui://zc_build_barracks/com_7'],
    ['ui://zc_build_castle/com_9'],
    ['ui://zc_build_damage/com'],
    ['ui://zc_build_effect_baozang/com_baozang'],
    ['ui://zc_build_effect_shidailihe04/com_3'],
  ]);
  const opened = vi.fn();
  for (const face of faces) face.playGetPresentAni(opened);
  expect((faces[4]!.playFaceObj!.getChild('loader') as { url?: string }).url).toBe('ui://zc_build_castle/com_9');
  await vi.waitFor(() => expect(opened).toHaveBeenCalledOnce());
  for (const face of faces) CtrlBuildFace.returnToPool(face);
});

it('closes a present again for the next building', async () => {
  await enterGame();
  const { CtrlBuildFace } = Game.CtrlMgr;
  const seen = [];
  for (let i = 0; i < 2; i++) {
    const face = CtrlBuildFace.getFromPool(CASTLE, 1, false, true);
    FW.GameUIMgr.gcomponent.addChild(face.container);
    face.play();
    await settled();
    seen.push(face.playFaceObj!.getChild('盒')!.alpha);
    await new Promise<void>((opened) => face.playGetPresentAni(opened));
    CtrlBuildFace.returnToPool(face);
  }
  expect(seen).toEqual([1, 1]);
});

it('lets a soldier wait again after his attack, unless he was sent away', async () => {
  await enterGame();
  const { CtrlSoldierFace } = Game.CtrlMgr;
  const faces = [RECRUIT, BALLOON, RECRUIT].map((id) => CtrlSoldierFace.getFromPool(id, attack, SoldierType.attack));
  for (const face of faces) {
    FW.GameUIMgr.gcomponent.addChild(face.container);
    face.play(attack, SoldierType.attack);
  }
  await settled();
  CtrlSoldierFace.returnToPool(faces[2]);
  await FW.Task.delay(1000);
  await settled();
  expect(faces.map(shownIn)).toEqual([['ui://soldier_200001_idle/com_idle_dir6'], ['ui://soldier_202001/ani_move_dir6'], []]);
  CtrlSoldierFace.returnToPool(faces[0]);
  CtrlSoldierFace.returnToPool(faces[1]);
});

it.each([
  // Packages of the soldier, what he does, and where it is looked for
  [
    ['', '_idle'],
    'move',
    ['s: move2 move6', 's_idle: move2 move6 idle2', 's: move2 move6 idle2 idle6', 's_idle: move2 move6 idle2 idle6'],
  ],
  [['_idle'], 'attack', ['s_idle: attack2 attack6 move2 move6 idle2 idle6']],
  [['', '_attack'], 'attack', ['s_attack: attack2', 's: attack2', 's_attack: attack2 attack6 move2 move6 idle2 idle6']],
  [['_move'], 'move', ['s_move: move2 move6 idle2 idle6']],
  [[''], 'idle', ['s: idle2 idle6 move2 move6']],
] as const)('finds pictures of a soldier with the packages %j who is to %s', (packages, action, expected) => {
  const found = lookups('s', action, 2, (name) => packages.includes(name.slice(1) as never));
  expect(found.map(([name, looks]) => `${name}: ${looks.map((look) => look.join('')).join(' ')}`)).toEqual(expected);
});
