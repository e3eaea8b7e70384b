/*
 * Keeps the entities that carry a given set of components, in a map for lookup by id and a list in
 * order of arrival, and tells listeners of each that joins or leaves. Membership is decided once,
 * in addEntity; components added later don't change it.
 */
import { BaseImpl } from '../base/BaseImpl';
import { TDic } from '../collection/TDic';
import { EventProxy } from '../event/EventProxy';
import type { Entity, EntityId } from './Entity';

export enum EntityCollectionEventType {
  add,
  remove,
}

interface CollectionEvents {
  [EntityCollectionEventType.add]: [entity: Entity];
  /** With the entity's former position in the list. */
  [EntityCollectionEventType.remove]: [entity: Entity, index: number];
}

/** The entities that had a set of components when they were added. All systems interested in the same set share it. */
export class EntityCollection extends BaseImpl {
  static override readonly __cname: string = 'EntityCollection';

  readonly eventProxy = new EventProxy<CollectionEvents>();
  private readonly entityMap = new TDic<Entity>();
  private readonly entityList: Entity[] = [];

  constructor(readonly tlComName: readonly string[]) {
    super();
  }

  checkEntity(entity: Entity): boolean {
    // The length test is needed because every is true for an empty list, which would match all
    // entities.
    return this.tlComName.length > 0 && this.tlComName.every((name) => entity.getComByName(name));
  }

  addEntity(entity: Entity): void {
    if (!this.checkEntity(entity)) return;
    this.entityMap.set(entity.id, entity);
    this.entityList.push(entity);
    this.eventProxy.dispatchEvent(EntityCollectionEventType.add, entity);
  }

  removeEntity(id: EntityId): void {
    const entity = this.entityMap.get(id);
    if (!entity) return;
    this.entityMap.remove(id);
    const index = this.entityList.indexOf(entity);
    if (index >= 0) this.entityList.splice(index, 1);
    // Sent after the map and the list have let go, so a listener finds the entity already gone.
    this.eventProxy.dispatchEvent(EntityCollectionEventType.remove, entity, index);
  }

  getEntity(id: EntityId): Entity | undefined {
    return this.entityMap.get(id);
  }

  getEntityMap(): TDic<Entity> {
    return this.entityMap;
  }

  getEntityList(): readonly Entity[] {
    return this.entityList;
  }

  /**
   * Listeners go first, so they hear nothing of the clearing. The entities themselves are not
   * destroyed here.
   */
  override destroy(): void {
    this.eventProxy.destroy();
    this.entityMap.clear();
    this.entityList.length = 0;
    super.destroy();
  }
}
