import { clock, reportFault } from '../../engine';
import { BaseImpl } from '../base/BaseImpl';
import type { NamedClass } from '../base/BaseImpl';
import { TDic } from '../collection/TDic';
import type { Com, ComClass } from './Com';
import type { ECS } from './ECS';
import type { Entity, EntityId } from './Entity';
import type { EntityCollection } from './EntityCollection';
import { EntityCollectionEventType } from './EntityCollection';
import type { EntityCollectionMgr } from './EntityCollectionMgr';
import type { Sub, SubClass } from './Sub';

export type Phase =
  | 'alwaysUpdate'
  | 'touchUpdate'
  | 'delayBeforeUpdate'
  | 'beforeUpdate'
  | 'update'
  | 'delayUpdate'
  | 'lateUpdate';

export type SystemClass<S extends System = System, W extends ECS = never> = (new (ecs: W) => S) & NamedClass;

const SWITCHES = {
  alwaysUpdate: 'enableAlwaysUpdate',
  touchUpdate: 'enableTouchUpdate',
  delayBeforeUpdate: 'enableDelayBeforeUpdate',
  beforeUpdate: 'enableBeforeUpdate',
  update: 'enableUpdate',
  delayUpdate: 'enableDelayUpdate',
  lateUpdate: 'enableLateUpdate',
} as const;

/** What a system makes for an entity, and the entities that this is for. */
type SubOf<S extends System> = InstanceType<NonNullable<ReturnType<S['getSubConstructor']>>>;
type EntityOf<S extends System> = SubOf<S>['entity'];
type EntityIn<W extends ECS> = NonNullable<ReturnType<W['getEntity']>>;

/** Works on all entities of a world that have the components it names. `W` is the class of its world. */
export class System<W extends ECS = ECS> extends BaseImpl {
  static override readonly __cname: string = 'System';

  // The phases in which its subs take part
  enableAlwaysUpdate = false;
  enableTouchUpdate = false;
  enableDelayBeforeUpdate = false;
  enableBeforeUpdate = false;
  enableUpdate = false;
  enableDelayUpdate = false;
  enableLateUpdate = false;

  protected entityCollectionMgr!: EntityCollectionMgr;
  protected entityCollection!: EntityCollection;
  private readonly subMap = new TDic<Sub>();
  /** In the order in which their entities came. */
  private subs: Sub[] = [];
  /** The components of interest in the order in which the system lists them. */
  private interest: readonly ComClass[] = [];

  constructor(readonly ecs: W) {
    super();
  }

  /** Joins its world. Runs the hooks, so the world calls it once the system is built completely. */
  join(manager: EntityCollectionMgr): void {
    this.initEnableUpdate();
    this.entityCollectionMgr = manager;
    this.interest = this.getComOfInterest();
    this.entityCollection = manager.getEntityCollection([...this.interest]);
    const { eventProxy } = this.entityCollection;
    eventProxy.addListener(EntityCollectionEventType.add, this, this.onAdd);
    eventProxy.addListener(EntityCollectionEventType.remove, this, this.onRemove);
  }

  getSubMap(): TDic<SubOf<this>> {
    return this.subMap as TDic<SubOf<this>>;
  }

  getSub(id: EntityId): SubOf<this> | undefined {
    return this.subMap.get(id) as SubOf<this> | undefined;
  }

  /** Switches on the phases that the subs need. */
  initEnableUpdate(): void {}

  destroySub(): void {
    this.subMap.work((sub) => sub.destroy());
    this.subMap.clear();
    this.subs.length = 0;
  }

  override destroy(): void {
    this.entityCollection.eventProxy.removeCallerListener(this);
    this.destroySub();
    super.destroy();
  }

  getEntityList(): readonly EntityOf<this>[] {
    return this.entityCollection.getEntityList();
  }

  getEntity(id: EntityId | undefined): EntityOf<this> | undefined {
    return id === undefined ? undefined : this.entityCollection.getEntity(id);
  }

  /** Classes of the components that an entity must have; none match no entity. */
  getComOfInterest(): ComClass[] {
    return [];
  }

  /** Class of what the system does for an entity, if anything. */
  getSubConstructor(_entity: EntityIn<W>): SubClass<EntityIn<W>> | undefined {
    return undefined;
  }

  onAdd(entity: Entity): void {
    const type = this.getSubConstructor(entity as EntityIn<W>) as
      | (new (system: this, entity: Entity, coms: Com[]) => Sub)
      | undefined;
    if (!type) return;
    const sub = new type(this, entity, this.interest.map((each) => entity.getCom(each)) as Com[]);
    this.subMap.set(entity.id, sub);
    this.subs.push(sub);
  }

  onRemove(entity: Entity): void {
    const sub = this.subMap.get(entity.id);
    if (!sub) return;
    this.subMap.remove(entity.id);
    // A phase that runs must not pass over anybody: it skips the destroyed ones, which leave the list later
    clock.defer(this, this.forgetRemoved);
    sub.destroy();
  }

  private forgetRemoved(): void {
    this.subs = this.subs.filter((sub) => this.subMap.get(sub.entity.id) === sub);
  }

  setVisible(_visible: boolean): void {}

  /** Has something to do in a phase, by itself or by its subs. */
  takesPart(phase: Phase): boolean {
    return this[phase] !== System.prototype[phase] || this[SWITCHES[phase]];
  }

  alwaysUpdate(): void {
    if (this.enableAlwaysUpdate) this.updateSubs('alwaysUpdate');
  }

  touchUpdate(): void {
    if (this.enableTouchUpdate) this.updateSubs('touchUpdate');
  }

  delayBeforeUpdate(): void {
    if (this.enableDelayBeforeUpdate) this.updateSubs('delayBeforeUpdate');
  }

  beforeUpdate(): void {
    if (this.enableBeforeUpdate) this.updateSubs('beforeUpdate');
  }

  update(): void {
    if (this.enableUpdate) this.updateSubs('update');
  }

  delayUpdate(): void {
    if (this.enableDelayUpdate) this.updateSubs('delayUpdate');
  }

  lateUpdate(): void {
    if (this.enableLateUpdate) this.updateSubs('lateUpdate');
  }

  private updateSubs(phase: Phase): void {
    // A sub may add entities at once
    for (let i = 0; i < this.subs.length; i++) {
      const sub = this.subs[i]!;
      if (sub.destroyed || sub.entity.destroyed) continue;
      // One that fails must not stand in the way of the others
      try {
        sub[phase]();
      } catch (error) {
        reportFault(error);
      }
    }
  }
}
