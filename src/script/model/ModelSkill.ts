import { only } from '../../framework/base/only';
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import type { CmdBook } from '../../netProto/messages';
import { Game } from '../Game';
import { nextBook } from '../ref/books';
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

  /** Whether copies of a book can become one of the next level. */
  canMerge(refId: number): boolean {
    const { RefSkillBook } = Game.RefMgr;
    const book = RefSkillBook.getData(refId);
    return !!book && !!nextBook(book, (id) => RefSkillBook.getData(id, false));
  }
}

export const model = ModelSkill;

declare module './ModelMgr' {
  interface ModelMgr {
    readonly ModelSkill: ModelSkill;
  }
}
