import { beforeEach, describe, expect, it } from 'vitest';
import { advance, expectReport } from '../../../tests/kit';
import { freshFramework } from '../../../tests/kit/framework';
import { stage } from '../../engine';
import { FW } from '../FW';
import { GamePanel } from './GamePanel';
import { GameScene } from './GameScene';
import { GameSceneMgrEventType } from './GameSceneMgr';
import { GameUI } from './GameUI';

let calls: string[];
let broken: string;

class City extends GameScene {
  static override readonly __cname: string = 'City';
  init(param?: string): void {
    this.tell('init', param);
  }
  override release(): void {
    this.tell('release');
  }
  override updateLoop(): void {
    calls.push('loop');
  }
  override updateFrameLoop(): void {
    calls.push('frame');
  }
  private tell(hook: string, param = ''): void {
    calls.push(`${this.className} ${hook} ${param}`.trim());
    if (broken === `${this.className} ${hook}`) throw new Error('broken hook');
  }
}
class World extends City {
  static override readonly __cname: string = 'World';
}

beforeEach(async () => {
  await freshFramework();
  calls = [];
  broken = '';
  const { eventProxy } = FW.GameSceneMgr;
  eventProxy.addFunctionListener(GameSceneMgrEventType.eventLoadScene, (...names) => calls.push(['load', ...names].join(' ')));
  eventProxy.addFunctionListener(GameSceneMgrEventType.eventDestroyScene, (...names) => calls.push(['end', ...names].join(' ')));
});

describe('scenes', () => {
  it('end before the next begins, also where it is the same class', async () => {
    const manager = FW.GameSceneMgr;
    const first = await manager.loadGameScene(City, 'first');
    expect([manager.getRunningGameScene(), manager.getGameSceneByClass(City)]).toEqual([first, first]);
    await manager.loadGameScene(World);
    await manager.loadGameScene(World);
    expect(await manager.destroyGameScene()).toBeInstanceOf(World);
    expect(await manager.destroyGameScene()).toBeUndefined();
    expect(calls).toEqual(
      [
        ['City init first', 'load City '],
        ['City release', 'end World City', 'World init', 'load World City'],
        ['World release', 'end World World', 'World init', 'load World World'],
        ['World release', 'end  '],
      ].flat(),
    );
  });

  it('that fail to start or to end leave the way free for others', async () => {
    const manager = FW.GameSceneMgr;
    broken = 'World init';
    expect(await manager.loadGameScene(World)).toBeUndefined();
    expect([manager.getRunningGameScene(), manager.gcomponent.numChildren]).toEqual([undefined, 0]);
    await manager.loadGameScene(City);
    broken = 'City release';
    await manager.loadGameScene(World);
    expect([manager.getGameSceneByName('World'), manager.gcomponent.numChildren]).toEqual([manager.getRunningGameScene(), 1]);
    expectReport('broken hook');
    expectReport('broken hook');
  });

  it('loop at the last interval until they end', async () => {
    const scene = (await FW.GameSceneMgr.loadGameScene(City))!;
    scene.startLoop(100);
    scene.startLoop(1000);
    scene.startFrameLoop();
    calls = [];
    await advance(1050);
    expect(calls.filter((call) => call === 'loop')).toHaveLength(1);
    expect(calls.length).toBeGreaterThan(30);
    scene.startTestFrameLoop(10);
    calls = [];
    await advance(700);
    expect(calls).toEqual(['frame', 'frame']);
    await FW.GameSceneMgr.destroyGameScene();
    calls = [];
    await advance(2000);
    expect(calls).toEqual([]);
  });
});

it('opens layers above all views when they are first wanted, as large as the screen now and later', () => {
  const manager = FW.GameSceneMgr;
  const { topRoot, guideRoot, loadingRoot } = manager;
  expect(manager.topRoot).toBe(topRoot);
  expect(manager.getGRoot().children.map(({ name }) => name)).toEqual(
    [
      ['GameSceneMgr', 'GameUIMgr', 'GamePanelMgr'],
      ['guideRoot', 'loadingRoot', 'topRoot'],
    ].flat(),
  );
  stage.set({ width: 640, height: 1300 });
  const sizes = [topRoot, loadingRoot, FW.GamePanelMgr.gcomponent.getChild('背景')!, guideRoot].map(({ height }) => height);
  stage.set({ width: stage.designWidth, height: stage.designHeight });
  expect(sizes).toEqual([1300, 1300, 1300, 0]);
});

describe('parts of the HUD', () => {
  class Part extends GameUI {
    static override readonly __cname: string = 'Part';
    getComUrl(): undefined {}
    init(param: string): void {
      calls.push(`init ${param}`);
      if (broken) throw new Error(broken);
    }
    override release(): void {
      calls.push('release');
    }
  }

  it('are made once, however many ask for them', async () => {
    const manager = FW.GameUIMgr;
    const [one, other] = await Promise.all([manager.getOrAddGameUI(Part, 'one'), manager.getOrAddGameUI(Part, 'other')]);
    expect([other, await manager.getOrAddGameUI(Part, 'late'), manager.getGameUI(Part)]).toEqual([one, one, one]);
    manager.setVisibleAll(false);
    expect(one!.isVisible()).toBe(false);
    expect(await manager.removeGameUI(Part)).toBe(one);
    expect([await manager.removeGameUI(Part), manager.getGameUI(Part)]).toEqual([undefined, undefined]);
    expect(calls).toEqual(['init one', 'release']);
  });

  it('can be asked for again when they have failed to start', async () => {
    broken = 'broken hook';
    expect(await FW.GameUIMgr.getOrAddGameUI(Part, '')).toBeUndefined();
    expect(FW.GameUIMgr.gcomponent.numChildren).toBe(0);
    broken = '';
    expect(await FW.GameUIMgr.getOrAddGameUI(Part, '')).toBeInstanceOf(Part);
    expectReport('broken hook');
  });
});

it('finds a view by its name: a panel, else a visible part of the HUD, else the scene', async () => {
  class SamePanel extends GamePanel {
    static override readonly __cname: string = 'Same';
    getComUrl(): undefined {}
    init(): void {}
  }
  class SamePart extends GameUI {
    static override readonly __cname: string = 'Same';
    getComUrl(): undefined {}
    init(): void {}
  }
  class SameScene extends City {
    static override readonly __cname: string = 'Same';
  }
  const search = () => FW.GameSceneMgr.searchGameActivity('Same');
  const scene = await FW.GameSceneMgr.loadGameScene(SameScene);
  const part = await FW.GameUIMgr.getOrAddGameUI(SamePart);
  const panel = await FW.GamePanelMgr.addGamePanel(SamePanel);
  const found = [search()];
  await panel!.closePanel();
  found.push(search());
  part!.setVisible(false);
  found.push(search());
  expect(found.map((each) => [panel, part, scene].indexOf(each as never))).toEqual([0, 1, 2]);
});
