/*
 * Reads the player's skill books from the cache and answers from the table of books whether one
 * has a higher level to merge into. The two are independent: the merge check takes a bare refId
 * and doesn't look at how many copies the player has.
 */
import { only } from '../../framework/base/only';
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import type { CmdBook } from '../../netProto/messages';
import { Game } from '../Game';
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
    // For an unknown refId `book` is missing, so no row matches and the answer is false. Any
    // higher level counts: for a book of level 3, a matching row of level 5 is enough.
    return RefSkillBook.getTlRef().some(
      ({ data: { heroRefId, level, skillType, type } }) =>
        !!book && type === book.type && heroRefId === book.heroRefId && skillType === book.skillType && level > book.level,
    );
  }
}

export const model = ModelSkill;

declare module './ModelMgr' {
  interface ModelMgr {
    readonly ModelSkill: ModelSkill;
  }
}
