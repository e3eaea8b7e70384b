import { beforeEach, expect, it, onTestFinished } from 'vitest';
import { Com } from '../../../framework/ecs/Com';
import type { ComClass } from '../../../framework/ecs/Com';
import { Component, Root } from '../../../uikit';
import { ECSApp } from './ECSApp';
import { EntityApp } from './EntityApp';
import { SubApp } from './SubApp';
import { SystemApp } from './SystemApp';

class ComFlag extends Com {
  static override readonly __cname: string = 'ComFlag';
}
class Soldier extends EntityApp {
  static override readonly __cname: string = 'Soldier';
  constructor(ecs: Field, id: number) {
    super(ecs, id);
    this.addCom(ComFlag, undefined);
  }
}
class SubFight extends SubApp<SystemFight, Soldier> {
  static override readonly __cname: string = 'SubFight';
  override update(): void {
    calls.push(`${this.entity.id} fights on ${this.ecs.ground}`);
    this.ecs.removeEntity(this.entity.id);
    this.ecs.addEntity2(Soldier, this.entity.getId() + 1);
  }
  override lateUpdate(): void {
    calls.push(`${this.entity.id} rests`);
  }
}
class SystemFight extends SystemApp<Field> {
  static override readonly __cname: string = 'SystemFight';
  override enableUpdate = true;
  override enableLateUpdate = true;
  override async init(): Promise<void> {
    await Promise.resolve();
    calls.push(`fight on ${this.ecs.ground}`);
  }
  override getComOfInterest(): ComClass[] {
    return [ComFlag];
  }
  override getSubConstructor(): typeof SubFight {
    return SubFight;
  }
}
class SystemSmoke extends SystemApp {
  static override readonly __cname: string = 'SystemSmoke';
  override async init(): Promise<void> {
    calls.push('smoke');
  }
  override alwaysUpdate(): void {
    calls.push('smoke rises');
  }
}
class Field extends ECSApp {
  static override readonly __cname: string = 'Field';
  readonly ground = 'grass';
}

let calls: string[];
let field: Field;

beforeEach(() => {
  calls = [];
  field = new Field([SystemFight, SystemSmoke]);
  field.createStageCom();
  field.createRootCom(2000, 1000);
  field.createUICom();
  onTestFinished(() => {
    if (!field.destroyed) field.destroy();
    field.destroyCom();
    Root.instance.dispose();
  });
});

it('prepares its systems one after the other, until one fails', async () => {
  await field.initSystem();
  expect(calls).toEqual(['fight on grass', 'smoke']);
  field.getSystem(SystemFight)!.init = () => Promise.reject(new Error('no army'));
  await expect(field.initSystem()).rejects.toThrow('no army');
  expect(calls).toHaveLength(2);
});

it('lets entities come and go at the end of a frame', () => {
  field.addEntity2(Soldier, 1, true);
  field.updateFrameLoop();
  expect(calls).toEqual(['smoke rises', '1 fights on grass', '1 rests']);
  expect([field.getEntity(1), field.getEntity(2)?.className]).toEqual([undefined, 'Soldier']);
});

it('gives each system layers of its own, in the world or above it', () => {
  const [fight, smoke] = [field.getSystem(SystemFight)!, field.getSystem(SystemSmoke)!];
  const high = fight.createGComponent(5);
  const low = smoke.createGComponent(3);
  const bars = smoke.createUIGComponent(1, 'bars');
  expect(field.rootCom!.children).toEqual([low, high]);
  expect(field.uiCom!.children).toEqual([bars]);
  // A name stands for one layer, wherever it is asked for
  expect([smoke.createUINode(7), smoke.getNode(), smoke.getGCompont('bars')]).toEqual([
    low.displayObject,
    low.displayObject,
    bars,
  ]);
  expect(field.rootCom!.children).toEqual([high, low]);
  field.destroy();
  expect([high, low, bars].map(({ destroyed }) => destroyed)).toEqual([true, true, true]);
  expect(smoke.getGCompont()).toBeUndefined();
});

it('is shown, scaled and taken away as a whole', () => {
  const parent = Root.instance.addChild(new Component());
  const stage = field.stageCom!;
  const other = new Component();
  field.addToParent(parent, true);
  parent.addChild(other);
  expect([parent.children, stage.children]).toEqual([
    [other, stage],
    [field.rootCom, field.uiCom],
  ]);
  expect([stage.width, stage.height, field.uiCom!.width, field.rootCom!.width]).toEqual([
    Root.instance.width,
    Root.instance.height,
    Root.instance.width,
    2000,
  ]);
  field.rootCom!.setScale(0.8);
  field.setVisible(false);
  expect([field.getScale(), field.isVisible()]).toEqual([0.8, false]);
  field.destroyCom();
  field.destroyCom();
  expect([stage.destroyed, parent.children, field.stageCom, field.isVisible()]).toEqual([true, [other], undefined, false]);
});
