import { only } from '../../framework/base/only';
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import type { CmdBook } from '../../netProto/messages';
import { ModelImpl } from './ModelImpl';

/** Skill books that the player has. */
export class ModelSkill extends ModelImpl {
  static override readonly __cname: string = 'ModelSkill';

  static get instance(): ModelSkill {
    return only(ModelSkill);
  }

  getTlBook(): CmdBook[] {
    return GameCacheMgr.instance.getValues('CmdBook') ?? [];
  }
}

export const model = ModelSkill;

declare module './ModelMgr' {
  interface ModelMgr {
    readonly ModelSkill: ModelSkill;
  }
}
