import type { CmdHero } from '../../netProto/messages';

interface Step {
  readonly level: number;
  readonly addFightPower: number;
}

/** What expeditions say a hero's levels, stars and books are worth. */
interface Scale {
  /** Each goes for all levels after the one before. */
  readonly levels: readonly Step[];
  ofStars(hero: Pick<CmdHero, 'quality' | 'starRefId'>): number | undefined;
  ofBook(refId: number): number | undefined;
}

type Known = Pick<CmdHero, 'level' | 'quality' | 'starRefId' | 'tlCmdHeroSkill'>;

const WHOLE = 1000;

/** With one decimal at most. `bonus` is in thousandths. */
export function expeditionWorth(hero: Known, { levels, ofBook, ofStars }: Scale, bonus = 0): number {
  const parts = [
    levels.find(({ level }) => level >= hero.level)?.addFightPower,
    ofStars(hero),
    ...hero.tlCmdHeroSkill.map(({ itemRefId }) => ofBook(itemRefId)),
  ];
  // Whole numbers as long as they are added
  const sum = parts.reduce<number>((all, part = 0) => all + Math.round(part * WHOLE), 0);
  return oneDecimal((sum * (WHOLE + bonus)) / WHOLE / WHOLE);
}

export const oneDecimal = (value: number): number => Math.round(value * 10) / 10;
