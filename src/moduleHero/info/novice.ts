import type { CmdHero } from '../../netProto/messages';

/** What the tutorial asks of a hero whom it leads the player to. */
export interface Novice {
  /** He has at least this level. */
  readonly level?: number;
  /** He knows no more skills. */
  readonly skillLength?: number;
}

export const isNovice = (hero: CmdHero | undefined, { level = 0, skillLength = Infinity }: Novice): boolean =>
  !!hero && hero.level >= level && hero.tlCmdHeroSkill.length <= skillLength;
