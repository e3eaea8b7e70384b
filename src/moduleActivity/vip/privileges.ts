import { Game } from '../../script/Game';

/** What a VIP level brings. */
export interface Privilege {
  readonly words: string;
  /** How much it is; often empty. */
  readonly value: string;
  /** The level before doesn't have it. */
  readonly isNew: boolean;
}

const linesOf = (level: number): string[][] => {
  const { desc = '' } = Game.RefMgr.RefVipLevel.getData(level, false) ?? {};
  return desc ? desc.split('\n').map((line) => (line.indexOf('+') > 0 ? line.split('+') : [line])) : [];
};

export function privilegesOf(level: number): Privilege[] {
  const before = linesOf(level - 1).map(([words]) => words);
  return linesOf(level).map(([words = '', value]) => ({
    words,
    value: value === undefined ? '' : `+${value}`,
    isNew: before.length > 0 && !before.includes(words),
  }));
}
