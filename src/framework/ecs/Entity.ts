import { BaseImpl } from '../base/BaseImpl';
import { TDic } from '../collection/TDic';
import type { Com, ComClass } from './Com';
import type { ECS } from './ECS';

/** 5, 5n and "5" are one id. */
export type EntityId = string | number | bigint;

/** `A` is what an entity is built from, its id as a rule. */
export type EntityClass<E extends Entity = Entity, W extends ECS = ECS, A = EntityId> = new (ecs: W, argument: A) => E;

/** A thing of a world, made of its components. */
export class Entity extends BaseImpl {
  static override readonly __cname: string = 'Entity';

  readonly comMap = new TDic<Com>();

  constructor(
    readonly ecs: ECS,
    public id: EntityId,
  ) {
    super();
  }

  /** The id as a whole number. */
  getId(): number {
    return Math.trunc(Number(this.id));
  }

  /** An earlier component of the same class is replaced, not destroyed. */
  addCom<C extends Com, A>(type: ComClass<C, A>, argument: NoInfer<A>): C {
    const com = new type(argument);
    this.comMap.set(type.__cname, com);
    return com;
  }

  getCom<C extends Com>(type: ComClass<C>): C | undefined {
    return this.comMap.get(type.__cname) as C | undefined;
  }

  getComByName(name: string): Com | undefined {
    return this.comMap.get(name);
  }

  override destroy(): void {
    this.comMap.work((com) => com.destroy());
    super.destroy();
  }
}
