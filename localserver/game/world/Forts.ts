import type { CmdLeagueZone, CmdPlayerLeagueZoneInfo } from '../../../src/netProto/messages';
import type { LeagueZone, LeagueZoneLevel } from '../../../src/script/ref/rows/league';
import type { Role } from '../../accounts';
import { rowsOf } from '../../tables';
import type { Helper } from '../fights/captains';
import { gathering } from '../fights/troops';
import { lanternsOf } from '../festivals/halloween/lanterns';
import { holdingsOf } from '../leagueGoods/holdings';
import { leaguesOf } from '../people/LeagueBook';
import { leagueOn } from '../people/leagues';
import type { League } from '../people/leagues';
import { registerOf } from '../people/register';
import { keyed, Refusal } from '../requests';
import { gridIdOf, zoneAt } from './land';
import type { Cell } from './land';
import { firstForts, landOf } from './leagueLand';
import type { Fort } from './leagueLand';
import { LEAGUE_FORT, sizeOf } from './things';
import type { Homeless, Thing } from './things';
import type { World } from './World';

/** Those that leagues can build, beside what they have from the start. */
const slots = new Map(rowsOf<LeagueZone>('leagueZone').map((row) => [row.id, row]));
const levels = rowsOf<LeagueZoneLevel>('leagueZoneLevel');
/** What can change about a fort that stands. */
const SEEN = ['code', 'name', 'buildProgress', 'halloweenProgress'] as const;
/** Percent in thousandths. */
const PERCENT = 10;

/** A fort with progress 0 is still to be built: it has level 0. */
function stateOf(progress: number) {
  const level = levels.filter(({ needProgress }) => needProgress <= progress).length;
  const maxProgress = (levels[level] ?? levels.at(-1)!).needProgress;
  return { level, buildProgress: Math.min(progress, maxProgress), maxProgress };
}

/** Those of leagues. Each may stand elsewhere once its league has taken it down. */
export class Forts {
  private readonly first: readonly Fort[];
  private all: readonly Fort[];

  constructor(private readonly world: World) {
    this.all = this.first = firstForts.map((fort) => ({ ...fort, league: leagueOn(world.game.id, fort.league) }));
  }

  private stateOf({ league, refId }: Fort): ReturnType<typeof stateOf> {
    return stateOf(holdingsOf(this.world.game, league.id).forts.get(refId) ?? 0);
  }

  /** As it is called now. */
  private ownerOf({ league }: Fort): League {
    return leaguesOf(this.world.game).find(league.id) ?? league;
  }

  private extensionOf(fort: Fort): NonNullable<Thing['extension']> {
    const { code, id: leagueId, name } = this.ownerOf(fort);
    const { refId } = fort;
    return [
      'CmdWorldLeagueZoneExtend',
      {
        ...this.stateOf(fort),
        refId,
        leagueId,
        code,
        name,
        tlCmdWorldLeagueZoneCover: landOf(fort),
        halloweenProgress: lanternsOf(this.world.game, leagueId),
      },
    ];
  }

  private thingOf(fort: Fort): Homeless & Cell {
    const { x, y } = fort;
    return { worldType: LEAGUE_FORT, level: 1, x, y, isGuest: true, extension: this.extensionOf(fort) };
  }

  in(zone: number): (Homeless & Cell)[] {
    return this.all.filter(({ x, y }) => zoneAt(x, y) === zone).map((fort) => this.thingOf(fort));
  }

  private ownedBy(league: bigint): Fort[] {
    return this.all.filter((fort) => fort.league.id === league).sort((a, b) => a.refId - b.refId);
  }

  /** Those of a league, as its members always know them. */
  of(league: bigint): CmdPlayerLeagueZoneInfo[] {
    return this.ownedBy(league).map(({ refId, x, y }) => ({ refId, gridId: gridIdOf(x, y) }));
  }

  /** The same with what they are like. */
  infosOf(league: bigint): CmdLeagueZone[] {
    return this.ownedBy(league).map((fort) => {
      const { refId, x, y } = fort;
      return { ...this.stateOf(fort), refId, x, y, leagueZoneId: this.world.at(x, y)!.id };
    });
  }

  private find(league: bigint, refId: number, forts = this.all): Fort | undefined {
    return forts.find((fort) => fort.league.id === league && fort.refId === refId);
  }

  /** Its land is free then. */
  takeDown(league: bigint, refId: number): void {
    const fort = this.find(league, refId);
    const thing = fort && this.world.at(fort.x, fort.y);
    if (!thing) throw new Refusal(keyed('no_such'));
    this.all = this.all.filter((each) => each !== fort);
    this.world.remove(thing);
  }

  /** Refuses a fort for which the league is too small. */
  private checkSize(league: bigint, refId: number): void {
    const { levelNumCondition = 0, memberLevelCondition = 0, memberNumCondition = 0 } = slots.get(refId) ?? {};
    const members = registerOf(this.world.game).membersOf(league);
    const grown = members.filter(({ player }) => player.level >= memberLevelCondition);
    if (members.length < memberNumCondition || grown.length < levelNumCondition) throw new Refusal(keyed('league_small'));
  }

  build(league: bigint, refId: number, cell: Cell): void {
    const owner = leaguesOf(this.world.game).find(league);
    const isKnown = slots.has(refId) || this.find(league, refId, this.first);
    if (!owner || !isKnown || this.find(league, refId)) throw new Refusal(keyed('no_such'));
    this.checkSize(league, refId);
    const fort = { league: owner, refId, x: cell.x, y: cell.y };
    const taken = new Set(this.all.flatMap(landOf).map(({ x, y }) => gridIdOf(x, y)));
    const isFree = !this.world.at(fort.x, fort.y) && this.world.isFree(fort, sizeOf({ worldType: LEAGUE_FORT }));
    if (!isFree || landOf(fort).some(({ x, y }) => taken.has(gridIdOf(x, y)))) throw new Refusal(keyed('no_room'));
    this.all = [...this.all, fort];
    this.world.place(this.thingOf(fort));
  }

  // ---- Growing ----

  /** The one that needs gifts most: the first of the lowest. */
  growing(league: bigint): CmdLeagueZone | undefined {
    return this.infosOf(league).sort((a, b) => a.level - b.level)[0];
  }

  checkGrowing(league: bigint, refId: number): void {
    const fort = this.find(league, refId);
    if (!fort) throw new Refusal(keyed('no_such'));
    const { buildProgress, maxProgress } = this.stateOf(fort);
    if (buildProgress >= maxProgress) throw new Refusal(keyed('max_level'));
  }

  /** Somebody has given to it. Answers whether it has a new level. */
  grow(league: bigint, refId: number, progress: number): boolean {
    const fort = this.find(league, refId)!;
    const { buildProgress, level } = this.stateOf(fort);
    holdingsOf(this.world.game, league).forts.set(refId, buildProgress + progress);
    this.refresh(fort);
    return this.stateOf(fort).level > level;
  }

  /** Members of its league gather faster in the region of a fort. */
  helpAt(field: Cell, league: bigint): Helper[] {
    const zone = zoneAt(field.x, field.y);
    const near = league ? this.ownedBy(league).filter(({ x, y }) => zoneAt(x, y) === zone) : [];
    const best = Math.max(0, ...near.map((fort) => levels[this.stateOf(fort).level - 1]?.gatherAdd ?? 0));
    return best ? [{ helps: new Map([...gathering.values()].map((attribute) => [attribute, best * PERCENT])) }] : [];
  }

  // ---- Time ----

  /** Leagues may have other names by now. */
  step(): void {
    for (const fort of this.all) this.refresh(fort);
  }

  private refresh(fort: Fort): void {
    const thing = this.world.known(fort);
    if (thing?.extension?.[0] !== 'CmdWorldLeagueZoneExtend') return;
    const [, shown] = thing.extension;
    const extension = this.extensionOf(fort);
    const now = extension[1] as typeof shown;
    if (SEEN.every((key) => shown[key] === now[key])) return;
    this.world.change(thing, { extension });
  }

  /** Somebody has joined or left a league, or it has other forts. */
  tell(role: Role): void {
    const league = role.store.get('CmdPlayerLeagueInfo');
    const forts = league ? this.of(league.leagueId) : [];
    const ids = (all: readonly CmdPlayerLeagueZoneInfo[] = []): string => all.map(({ gridId }) => gridId).join();
    if (ids(league?.tlCmdPlayerLeagueZoneInfo) === ids(forts)) return;
    (this.world.sessionOf(role) ?? role.store).put('CmdPlayerLeagueInfo', { tlCmdPlayerLeagueZoneInfo: forts });
  }
}
