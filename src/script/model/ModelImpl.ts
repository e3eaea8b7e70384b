import { GameImpl } from '../utils/GameImpl';

/** Turns caches and tables into answers for the views. One of each class, reached through `Game.ModelMgr`. */
export class ModelImpl extends GameImpl {
  static override readonly __cname: string = 'ModelImpl';
}
