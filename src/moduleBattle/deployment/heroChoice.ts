import { CmdHeroStateEnum } from '../../netProto/CmdInterface';
import type { CmdHero } from '../../netProto/messages';
import { Game } from '../../script/Game';
import type { HeroMode } from '../heroAttributes';

/** With an army. */
export const MOST_HEROES = 2;

/** Who may lead an army. */
export interface HeroRules {
  /** Their profession. */
  readonly limitType?: number;
  /** Those that an exercise lends, in place of the player's own. */
  readonly useConfigHeroKey?: HeroMode;
  // Those on a march may, too
  readonly isExercise?: boolean;
  readonly isNoCheckHeroState?: boolean;
}

export interface HeroChoice extends HeroRules {
  /** The heroes so far. The picker changes this very list. */
  readonly tlMarchHeroRefId: number[];
  /** The slot that was tapped, 1 or 2. */
  readonly clickIdx?: number;
}

export type Candidate = Pick<CmdHero, 'refId' | 'level' | 'quality' | 'starRefId'> & { readonly star?: number };

/** The best first. */
export function candidates({ isExercise, isNoCheckHeroState, limitType, useConfigHeroKey }: HeroRules): Candidate[] {
  const { ModelHero } = Game.ModelMgr;
  if (useConfigHeroKey) return ModelHero.getTlCmdHeroConfigByKey(useConfigHeroKey);
  const isFree = ({ cmdHeroStateEnum }: CmdHero): boolean => cmdHeroStateEnum === CmdHeroStateEnum.HeroState_idle;
  return ModelHero.getTlCmdHero(true).filter(
    (hero) =>
      (isExercise || isNoCheckHeroState || isFree(hero)) &&
      (!limitType || Game.RefMgr.RefHero.getData(hero.refId)?.zhiye === limitType),
  );
}
