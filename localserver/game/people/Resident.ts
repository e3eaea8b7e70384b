import { CmdHeroStateEnum } from '../../../src/netProto/CmdInterface';
import type { CmdBasePlayer, CmdHero, CmdPlayerLeagueInfo } from '../../../src/netProto/messages';
import { now } from '../../protocol';
import { HOUR } from '../calendar';
import { attributesOf, heroes } from '../heroes';
import { settingOf } from '../settings';
import { randomFrom } from '../world/random';
import { playerPowerAt } from '../world/strength';
import { fineryOf } from './finery';
import type { Person } from './persons';

/** Steps from one star of a hero to the next. */
const STAR = 5;
const MOST_STARS = 5;
/** Levels of a player that bring him another hero, and by which each hero is behind the one before. */
const PER_HERO = 3;
const BEHIND = 2;

/** Once in so many seconds people look in, or don't, and stay for a part of them. */
const VISIT = 3 * HOUR;
const LONGEST = 0.6;
/** Visits that somebody has missed who has left for good. */
const ABSENT = 240;

interface Life {
  readonly player: CmdBasePlayer;
  readonly zone: number;
  readonly flag: number;
  readonly baseSkin: number;
  /** Talks and gives advice, and is always there. */
  readonly isHost: boolean;
}

/** Lives on a server though nobody plays him. All that he has comes from his id and level: it is the same after each start. */
export class Resident implements Person {
  /** Before all who play. */
  readonly strongSince = 0;
  league: CmdPlayerLeagueInfo | null = null;

  constructor(private readonly life: Life) {}

  get player(): CmdBasePlayer {
    return this.life.player;
  }

  get zone(): number {
    return this.life.zone;
  }

  get flag(): number {
    return this.life.flag;
  }

  get isHost(): boolean {
    return this.life.isHost;
  }

  /** Nobody is exactly as strong as his neighbour. */
  get power(): number {
    return playerPowerAt(this.player.level + this.chance(0)());
  }

  wears(kind: string): number {
    const { baseSkin } = this.life;
    return { baseSkin, headFrame: this.player.headFrameRefId }[kind] ?? fineryOf(kind, this.chance(3));
  }

  /** His best hero has his own level. */
  get heroes(): readonly CmdHero[] {
    const { level } = this.player;
    const random = this.chance(1);
    const met = [...heroes.values()].map((hero) => ({ hero, turn: random() })).sort((a, b) => a.turn - b.turn);
    const own = met.slice(0, Math.ceil(level / PER_HERO)).map(({ hero }) => hero);
    return own.sort((a, b) => b.quality - a.quality).map(({ id }, i) => heroAt(id, Math.max(1, level - i * BEHIND)));
  }

  get lastSeen(): number {
    if (this.isHost) return 0;
    const latest = Math.floor(now() / VISIT);
    // Some come several times a day, others once in a while
    const eagerness = 0.05 + 0.6 * this.chance(2)();
    for (let visit = latest; visit > latest - ABSENT; visit--) {
      const random = this.chance(visit);
      if (random() > eagerness) continue;
      const begun = (visit + random() * (1 - LONGEST)) * VISIT;
      const end = Math.ceil(begun + random() * LONGEST * VISIT);
      if (begun <= now()) return end > now() ? 0 : end;
    }
    return (latest - ABSENT) * VISIT;
  }

  private chance(what: number): () => number {
    return randomFrom(Number(this.player.id) + 7919 * what);
  }
}

function heroAt(refId: number, level: number): CmdHero {
  const { book, quality } = heroes.get(refId)!;
  const stars = Math.ceil(Math.max(0, level - settingOf('heroLevelInitStarLimit')) / settingOf('heroStarLevelRatio'));
  const hero = {
    refId,
    quality,
    level,
    exp: 0,
    starRefId: Math.min(MOST_STARS, stars) * STAR,
    cmdHeroStateEnum: CmdHeroStateEnum.HeroState_idle,
    tlCmdHeroSkill: [{ site: 1, itemRefId: book }],
    tlCmdHeroTalent: [],
  };
  return { ...hero, tlCmdHeroAttribute: attributesOf(hero) };
}
