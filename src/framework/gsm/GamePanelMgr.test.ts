import { beforeEach, describe, expect, it } from 'vitest';
import { advance, expectReport } from '../../../tests/kit';
import { freshFramework } from '../../../tests/kit/framework';
import { stage } from '../../engine';
import { FW } from '../FW';
import { GamePanel } from './GamePanel';
import { GamePanelMgrEventType } from './GamePanelMgr';
import type { PanelClass } from './GamePanelMgr';

let calls: string[];

/** A panel without a view that tells of its hooks. */
abstract class Telling extends GamePanel {
  override notLoadCom = true;
  getComUrl(): undefined {}
  init(param?: string): void {
    this.tell('init', param);
  }
  override release(): void {
    this.tell('release');
  }
  override becomeTop(opened: boolean, param?: string): void {
    this.tell(opened ? 'becomeTop' : 'becomeTop again', param);
  }
  override resignTop(): void {
    this.tell('resignTop');
  }
  private tell(hook: string, param?: string): void {
    calls.push([this.className, hook, param].filter(Boolean).join(' '));
  }
}
class A extends Telling {
  static override readonly __cname: string = 'A';
}
class B extends Telling {
  static override readonly __cname: string = 'B';
}
class C extends Telling {
  static override readonly __cname: string = 'C';
}

class D extends Telling {
  static override readonly __cname: string = 'D';
}
class E extends Telling {
  static override readonly __cname: string = 'E';
}

const manager = () => FW.GamePanelMgr;
const open = (panelClass: PanelClass<Telling>, param?: string) => manager().addGamePanel(panelClass, param);
const stack = () =>
  manager()
    .getAllRunningGamePanel()
    .map(({ className }) => className)
    .join(' ');

beforeEach(async () => {
  await freshFramework();
  calls = [];
  for (const [name, event] of Object.entries(GamePanelMgrEventType))
    if (typeof event === 'number')
      manager().eventProxy.addFunctionListener(event, (...args: string[]) => calls.push([name, ...args].join(' ')));
});

it('tells panels and listeners in order when panels open and close', async () => {
  await open(A, 'first');
  await open(B);
  await manager().getGamePanelByClass(B)!.closePanel();
  expect(calls).toEqual([
    'startOpenPanel A',
    'A init first',
    'A becomeTop first',
    'finishOpenPanel A',
    'panelChangeState',
    'startOpenPanel B',
    'B init',
    'A resignTop',
    'B becomeTop',
    'finishOpenPanel B',
    'panelChangeState',
    'eventAdjustPanelByFull',
    'B release',
    'A becomeTop again',
    'panelChangeState',
  ]);
});

it('brings an open panel to the top instead of opening it again', async () => {
  for (const panelClass of [A, B, C]) await open(panelClass);
  calls = [];
  await open(A, 'again');
  expect(stack()).toBe('C B A');
  expect(calls).toEqual(['startOpenPanel A', 'C resignTop', 'A becomeTop again again', 'finishOpenPanel A', 'panelChangeState']);
  calls = [];
  await open(A, 'once more');
  expect(calls).toEqual(['startOpenPanel A', 'A becomeTop again once more', 'finishOpenPanel A']);
});

it('opens a second panel of a class that is not unique, and finds the lower one', async () => {
  class Many extends A {
    override isUnique = false;
  }
  const first = await open(Many);
  await open(Many);
  expect(stack()).toBe('A A');
  expect(manager().getGamePanelByClass(Many)).toBe(first);
});

describe('a hook that throws never locks the player out:', () => {
  const fail = (): never => {
    throw new Error('broken hook');
  };
  const onScreen = () => manager().gcomponent.children.filter(({ name }) => name === 'Broken').length;

  function broken(breakIt: (panel: GamePanel) => void): PanelClass<Telling> {
    return class Broken extends A {
      static override readonly __cname: string = 'Broken';
      constructor(...args: ConstructorParameters<PanelClass>) {
        super(...args);
        breakIt(this);
      }
    };
  }

  it.each<[string, number, (panel: GamePanel) => void]>([
    ['the constructor', 1, fail],
    ['initAsync', 1, (panel) => (panel.initAsync = async () => fail())],
    ['init', 1, (panel) => (panel.init = fail)],
    ['init and release', 2, (panel) => (panel.init = panel.release = fail)],
  ])('%s: nothing opens, the veil goes, and the next panel comes', async (_, reports, breakIt) => {
    const Broken = broken(breakIt);
    expect(await open(Broken)).toBeUndefined();
    expect(calls).toEqual(expect.arrayContaining(['startOpenPanel Broken', 'finishOpenPanel Broken']));
    manager().addGamePanelAwaitList(Broken);
    manager().addGamePanelAwaitList(B);
    await advance(300);
    expect([stack(), manager().isHaveAwaitList(), onScreen()]).toEqual(['B', false, 0]);
    for (let i = 0; i < reports * 2; i++) expectReport('broken hook');
  });

  it.each<[string, (panel: GamePanel) => void]>([
    ['becomeTop', (panel) => (panel.becomeTop = fail)],
    ['resignTop', (panel) => (panel.resignTop = fail)],
    ['release', (panel) => (panel.release = fail)],
    ['releaseAsync', (panel) => (panel.releaseAsync = async () => fail())],
    ['destroy', (panel) => (panel.destroy = fail)],
    ['the close callback', (panel) => panel.setCloseCallback(fail)],
  ])('%s: the panel comes and goes all the same', async (_, breakIt) => {
    const panel = await open(broken(breakIt));
    await open(B);
    expect([stack(), onScreen()]).toEqual(['Broken B', 1]);
    await panel!.closePanel();
    expect([stack(), onScreen(), calls.at(-1)]).toEqual(['B', 0, 'panelChangeState']);
    expectReport('broken hook');
  });
});

it('lets panels wait for a free screen, the highest weight first', async () => {
  await open(A);
  manager().addGamePanelAwaitList(B, 'low');
  manager().addGamePanelAwaitList(C, 'high', 1000);
  manager().addGamePanelAwaitList(D, 'low');
  manager().addGamePanelAwaitList(E);
  expect([manager().removeGamePanelAwaitListByClassName('E'), manager().removeGamePanelAwaitListByClassName('E')]).toEqual([
    true,
    false,
  ]);
  const seen: string[] = [];
  for (let i = 0; i < 4; i++) {
    await advance(100);
    seen.push(stack());
    await manager().getRunningGamePanel()!.closePanel();
  }
  expect(seen).toEqual(['A', 'C', 'B', 'D']);
  expect(manager().isHaveAwaitList()).toBe(false);
});

it('puts waiting panels aside while all are closed, and lets them wait again', async () => {
  await open(A);
  manager().addGamePanelAwaitList(B);
  await manager().removeAllGamePanelToTemp();
  await advance(100);
  expect(stack()).toBe('');
  manager().recoverAwaitListPanel();
  await advance(100);
  expect(stack()).toBe('B');
});

describe('closing many panels', () => {
  it('runs every close callback and tells nobody that it is on top', async () => {
    for (const panelClass of [A, B, C]) (await open(panelClass))!.setCloseCallback((name) => calls.push(name), panelClass.name);
    calls = [];
    await manager().removeAllGamePanel();
    expect(calls.filter((call) => !/^(panel|event)/.test(call))).toEqual(['C release', 'C', 'B release', 'B', 'A release', 'A']);
  });

  it.each(['removeAllGamePanel', 'removeAllGamePanelToTemp'] as const)(
    '%s takes one along that is still opening',
    async (close) => {
      await open(A);
      const opening = open(B);
      await manager()[close]();
      expect([stack(), (await opening)?.destroyed]).toEqual(['', true]);
    },
  );

  it('ends although somebody has destroyed one of them', async () => {
    await open(A);
    (await open(B))!.destroy();
    await manager().removeAllGamePanel();
    expect(stack()).toBe('');
  });

  it('spares those that are named', async () => {
    for (const panelClass of [A, B, C, D]) await open(panelClass);
    await manager().removeAllGamePanelEx(['B', 'D']);
    expect(stack()).toBe('B D');
  });
});

describe('order and visibility', () => {
  const orders = () => [
    ...manager()
      .getAllRunningGamePanel()
      .map(({ container }) => container.sortingOrder),
    dim().sortingOrder,
  ];
  const dim = () => manager().gcomponent.getChild('背景')!;

  it.each<[string, (a: GamePanel, b: GamePanel) => void, number[], boolean]>([
    ['lies beneath the highest', () => {}, [2, 4, 3], true],
    ['lies beneath the highest that wants it', (_, b) => (b.hasBackground = false), [2, 3, 1], true],
    ['is hidden when nobody wants it', (a, b) => (a.hasBackground = b.hasBackground = false), [1, 2, 3], false],
    ['follows a pinned one', (a) => (a.isSetTop = true), [1000, 2, 1], true],
    ['stays where a pinned one wants none', (a, b) => ((b.isSetTop = true), (b.hasBackground = false)), [2, 1000, 1], true],
    ['lies beneath the highest pinned one', (a, b) => (a.isSetTop = b.isSetTop = true), [1000, 1002, 1001], true],
    ['follows one at the bottom', (a) => (a.isSetButtom = true), [1, 2, 1], true],
  ])('the background %s', async (_, change, expected, visible) => {
    change((await open(A))!, (await open(B))!);
    manager().updateGamePanelOrder();
    expect([orders(), dim().visible]).toEqual([expected, visible]);
  });

  it('a panel at the bottom never stays on top', async () => {
    await open(A);
    const bottom = (await open(B))!;
    bottom.isSetButtom = true;
    manager().updateGamePanelOrder();
    expect(stack()).toBe('B A');
  });

  it('a pinned panel that a full-screen one hides takes its background along, and brings it back', async () => {
    const pinned = (await open(A))!;
    pinned.isSetTop = true;
    const full = (await open(B))!;
    full.isFull = true;
    full.hasBackground = false;
    await advance(10);
    expect(dim().visible).toBe(false);
    await full.closePanel();
    expect([dim().visible, dim().sortingOrder]).toEqual([true, 999]);
  });

  it('a full-screen panel hides what lies beneath it from the end of the frame until it closes', async () => {
    const below = (await open(A))!;
    const full = (await open(B))!;
    full.isFull = true;
    const above = (await open(C))!;
    const elsewhere = (await open(D))!;
    elsewhere.sceneName = 'SceneWorld';
    calls = [];
    expect(below.isVisible()).toBe(true);
    await advance(10);
    expect([below, full, above].map((panel) => panel.isVisible())).toEqual([false, true, true]);
    expect([calls, manager().existFullPanel()]).toEqual([['eventAdjustPanelByFull'], true]);
    await full.closePanel();
    expect([below.isVisible(), manager().existFullPanel()]).toEqual([true, false]);
  });
});

it('opens none that waits while the player drags something', async () => {
  stage.fingers.press(10, 10);
  manager().addGamePanelAwaitList(B);
  await advance(300);
  expect(stack()).toBe('');
  stage.fingers.release(10, 10);
  await advance(100);
  expect(stack()).toBe('B');
});
