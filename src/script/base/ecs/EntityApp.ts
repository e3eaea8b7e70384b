import { Entity } from '../../../framework/ecs/Entity';

/** A thing of a scene's world. */
export class EntityApp extends Entity {
  static override readonly __cname: string = 'EntityApp';
}
