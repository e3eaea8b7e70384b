import { reportFault } from '../../engine';
import { BaseImpl } from '../base/BaseImpl';
import { TDic } from '../collection/TDic';
import { FW } from '../FW';
import type { Entity, EntityClass, EntityId } from './Entity';
import { EntityCollectionMgr } from './EntityCollectionMgr';
import type { Phase, System, SystemClass } from './System';

/**
 * A world of entities and the systems that work on them. Its owner runs the pipelines in each frame, in an order of its own.
 * Entities come and go in a step of the frame unless asked for at once. `E` is the class that all of them have in common.
 */
export class ECS<E extends Entity = Entity> extends BaseImpl {
  static override readonly __cname: string = 'ECS';

  protected readonly systemList: System[] = [];
  /** Those that take part in a phase. */
  private readonly taking = new Map<Phase, System[]>();
  private readonly systemMap = new TDic<System>();
  private readonly entityCollectionMgr = new EntityCollectionMgr();
  private readonly entityAddMap = new TDic<E>();
  private readonly entityRemoveMap = new TDic<E>();

  constructor(classes: readonly SystemClass[]) {
    super();
    for (const type of classes) {
      const system = new (type as SystemClass<System, this>)(this);
      this.systemList.push(system);
      this.systemMap.set(type.__cname, system);
      system.join(this.entityCollectionMgr);
    }
  }

  // ---- Entities ----

  /** Answers nothing when the id is taken. */
  addEntity<T extends E>(entity: T, atOnce = false): T | undefined {
    const { id } = entity;
    const queued = this.entityAddMap.get(id);
    if (queued) this.warn(`addEntity exist entityAddMap: ${id}`);
    if (this.entityRemoveMap.has(id)) this.warn(`addEntity exist entityRemoveMap: ${id}`);
    if (queued === entity) this.entityAddMap.remove(id);
    else this.removeEntityAddList(id);
    // The very one that waits to leave stays
    const stays = this.entityRemoveMap.get(id) === entity;
    this.removeEntityRemoveList(id, !stays);
    if (stays) return entity;
    if (this.getEntity(id)) {
      this.error(`addEntity exist entityCollectionMgr: ${id}`);
      return undefined;
    }
    if (atOnce) this.entityCollectionMgr.addEntity(entity);
    else this.entityAddMap.set(id, entity);
    return entity;
  }

  addEntity2<T extends E, A>(type: EntityClass<T, this, A>, argument: NoInfer<A>, atOnce = false): T | undefined {
    return this.addEntity(new type(this, argument), atOnce);
  }

  addEntity3<T extends E, A>(type: EntityClass<T, this, A>, argument: NoInfer<A>, atOnce = false): T | undefined {
    return this.addEntity2(type, argument, atOnce);
  }

  removeEntity(id: EntityId, atOnce = false): void {
    if (this.entityRemoveMap.has(id)) this.warn(`removeEntity exist entityRemoveMap: ${id}`);
    this.removeEntityAddList(id);
    this.removeEntityRemoveList(id, false);
    const entity = this.getEntity(id);
    if (!entity) return;
    if (atOnce) this.entityCollectionMgr.removeEntity(id);
    else this.entityRemoveMap.set(id, entity);
  }

  getEntity(id: EntityId): E | undefined {
    return this.entityCollectionMgr.getEntity(id) as E | undefined;
  }

  /** Also one that waits to be added. */
  getEntityOrAdd(id: EntityId): E | undefined {
    return this.getEntity(id) ?? this.entityAddMap.get(id);
  }

  getEntityMap(): TDic<E> {
    return this.entityCollectionMgr.getEntityMap() as TDic<E>;
  }

  getSystem<S extends System>(type: SystemClass<S>): S | undefined {
    return this.systemMap.get(type.__cname) as S | undefined;
  }

  setVisible(visible: boolean): void {
    for (const system of this.systemList) system.setVisible(visible);
  }

  /** Drops a removal that waits; or carries it out at once. */
  removeEntityRemoveList(id: EntityId, apply = true): void {
    if (!this.entityRemoveMap.has(id)) return;
    this.entityRemoveMap.remove(id);
    if (apply) this.entityCollectionMgr.removeEntity(id);
  }

  /** Drops an addition that waits, with its entity. */
  removeEntityAddList(id: EntityId): void {
    const entity = this.entityAddMap.get(id);
    this.entityAddMap.remove(id);
    entity?.destroy();
  }

  removeAllEntity(): void {
    for (const id of this.entityAddMap.keys) this.removeEntityAddList(id);
    this.entityRemoveMap.clear();
    for (const id of this.getEntityMap().keys) this.entityCollectionMgr.removeEntity(id);
  }

  /** Tells what a world still holds that should be empty. */
  checkBeforeInit(): void {
    const { entityAddMap, entityRemoveMap } = this;
    this.assert(!this.getEntityMap().length, 'checkBeforeInit entity not empty');
    this.assert(!entityAddMap.length, `checkBeforeInit entityAddList length: ${entityAddMap.length}`);
    this.assert(!entityRemoveMap.length, `checkBeforeInit entityRemoveList length: ${entityRemoveMap.length}`);
    for (const system of this.systemList.toReversed())
      this.assert(!system.getSubMap().length, `checkBeforeInit systemList: ${system.className}`);
  }

  // ---- Frame ----

  /** Applies the additions and then the removals that wait. What comes up meanwhile waits for the next step. */
  addOrRemovePipeline(): void {
    if (!this.entityAddMap.length && !this.entityRemoveMap.length) return;
    for (const id of this.entityAddMap.keys) {
      const entity = this.entityAddMap.get(id);
      this.entityAddMap.remove(id);
      if (entity) this.entityCollectionMgr.addEntity(entity);
    }
    for (const id of this.entityRemoveMap.keys) this.removeEntityRemoveList(id);
  }

  alwaysUpdatePipeline(): void {
    this.run('alwaysUpdate');
  }

  touchUpdatePipeline(): void {
    this.run('touchUpdate');
  }

  beforeDelayUpdatePipeline(): void {
    this.run('delayBeforeUpdate');
  }

  beforeUpdatePipeline(): void {
    this.run('beforeUpdate');
  }

  delayUpdatePipeline(): void {
    this.run('delayUpdate');
  }

  updatePipeline(): void {
    this.run('update');
  }

  lateUpdatePipeline(): void {
    this.run('lateUpdate');
  }

  defaultPipline(): void {
    this.touchUpdatePipeline();
    this.addOrRemovePipeline();
    this.beforeUpdatePipeline();
    this.updatePipeline();
    this.lateUpdatePipeline();
  }

  private systemsOf(phase: Phase): readonly System[] {
    let systems = this.taking.get(phase);
    if (!systems) this.taking.set(phase, (systems = this.systemList.filter((system) => system.takesPart(phase))));
    return systems;
  }

  private run(phase: Phase): void {
    const closed = FW.closeFunctionCode;
    for (const system of this.systemsOf(phase)) {
      if (closed.length && closed.includes(system.className)) continue;
      const begun = FW.isOpenSystemTime ? performance.now() : 0;
      // One that fails must not stand in the way of the others
      try {
        system[phase]();
      } catch (error) {
        reportFault(error);
      }
      if (begun) FW.saveSysRunTime(system.className, performance.now() - begun);
    }
  }

  override destroy(): void {
    for (const system of this.systemList.toReversed()) system.destroy();
    this.entityAddMap.work((entity) => entity.destroy());
    this.entityCollectionMgr.destroy();
    this.systemList.length = 0;
    this.taking.clear();
    this.systemMap.clear();
    this.entityAddMap.clear();
    this.entityRemoveMap.clear();
    super.destroy();
  }
}
