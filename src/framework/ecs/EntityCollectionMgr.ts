import { BaseImpl } from '../base/BaseImpl';
import { TDic } from '../collection/TDic';
import type { ComClass } from './Com';
import type { Entity, EntityId } from './Entity';
import { EntityCollection } from './EntityCollection';

/** The applied entities of a world, and its collections by the names of their component classes. */
export class EntityCollectionMgr extends BaseImpl {
  static override readonly __cname: string = 'EntityCollectionMgr';

  private readonly entityCollectionMap = new TDic<EntityCollection>();
  private readonly entityMap = new TDic<Entity>();
  /** Changes that the collections haven't heard of, in their order: whoever hears of one may make others at once. */
  private readonly changes: (() => void)[] = [];
  private isTelling = false;

  /** Sorts the list by class names. A new collection sees only the entities that come later. */
  getEntityCollection(classes: ComClass[]): EntityCollection {
    classes.sort((a, b) => (a.__cname < b.__cname ? -1 : 1));
    const names = classes.map((each) => each.__cname);
    const key = names.join('');
    let collection = this.entityCollectionMap.get(key);
    if (!collection) this.entityCollectionMap.set(key, (collection = new EntityCollection(names)));
    return collection;
  }

  addEntity(entity: Entity): void {
    this.assert(!this.entityMap.has(entity.id), ` addEntity exist: ${entity.id}`);
    this.entityMap.set(entity.id, entity);
    this.tell(() => this.entityCollectionMap.work((collection) => collection.addEntity(entity)));
  }

  removeEntity(id: EntityId): void {
    const entity = this.entityMap.get(id);
    this.assert(entity, ` removeEntity null: ${id}`);
    if (!entity) return;
    this.entityMap.remove(id);
    this.tell(() => {
      this.entityCollectionMap.work((collection) => collection.removeEntity(id));
      entity.destroy();
    });
  }

  private tell(change: () => void): void {
    this.changes.push(change);
    if (this.isTelling) return;
    this.isTelling = true;
    try {
      while (this.changes.length) this.changes.shift()!();
    } finally {
      this.isTelling = false;
    }
  }

  getEntity(id: EntityId): Entity | undefined {
    return this.entityMap.get(id);
  }

  getEntityMap(): TDic<Entity> {
    return this.entityMap;
  }

  override destroy(): void {
    this.entityCollectionMap.work((collection) => collection.destroy());
    this.entityCollectionMap.clear();
    this.entityMap.work((entity) => entity.destroy());
    this.entityMap.clear();
    super.destroy();
  }
}
