/* oxlint-disable typescript/no-unsafe-declaration-merging -- the constructor fills the slots */
import { GameMgrImpl } from '../utils/AppMgrImpl';
import type { GameModule } from '../utils/AppMgrImpl';
import { ModelPoolCache } from './ModelPoolCache';
import { ModelServer } from './ModelServer';
import { ModelTime } from './ModelTime';
import { only } from '../../framework/base/only';

/** The hooks reach them in this order. */
const MODELS = { ModelServer, ModelTime, ModelPoolCache };

type Models = { [N in keyof typeof MODELS]: (typeof MODELS)[N]['instance'] };

/** All models of the game, each under its class name. */
export class ModelMgr extends GameMgrImpl {
  static override readonly __cname: string = 'ModelMgr';

  static get instance(): ModelMgr {
    return only(ModelMgr);
  }

  constructor() {
    super();
    for (const [name, { instance }] of Object.entries(MODELS)) {
      (this as unknown as Record<string, GameModule>)[name] = instance;
      this.addModule(instance);
    }
  }
}

export interface ModelMgr extends Models {}
