import type { CmdLeagueZone, CmdPlayerLeagueZoneInfo } from '../../../src/netProto/messages';
import type { Role } from '../../people';
import { keyed, Refusal } from '../requests';
import { rowsOf } from '../../tables';
import { leaguesOf } from '../people/LeagueBook';
import { gridIdOf, zoneAt } from './land';
import type { Cell } from './land';
import { firstForts, landOf } from './leagueLand';
import type { Fort } from './leagueLand';
import { LEAGUE_FORT, sizeOf } from './things';
import type { Homeless } from './things';
import type { World } from './World';

/** Those that leagues can build, beside what they have from the start. */
const numbers = new Set(rowsOf<{ id: number }>('leagueZone').map(({ id }) => id));

const BUILT = { level: 1, buildProgress: 100, maxProgress: 100 };

function thingOf(fort: Fort): Homeless & Cell {
  const { league, refId, x, y } = fort;
  const { code, id: leagueId, name } = league;
  return {
    worldType: LEAGUE_FORT,
    level: 1,
    x,
    y,
    name,
    isGuest: true,
    extension: ['CmdWorldLeagueZoneExtend', { ...BUILT, refId, leagueId, code, name, tlCmdWorldLeagueZoneCover: landOf(fort) }],
  };
}

/** Those of leagues. Each may stand elsewhere once its league has taken it down. */
export class Forts {
  private all = firstForts;

  constructor(private readonly world: World) {}

  in(zone: number): (Homeless & Cell)[] {
    return this.all.filter(({ x, y }) => zoneAt(x, y) === zone).map(thingOf);
  }

  private ownedBy(league: bigint): Fort[] {
    return this.all.filter((fort) => fort.league.id === league);
  }

  /** Those of a league, as its members always know them. */
  of(league: bigint): CmdPlayerLeagueZoneInfo[] {
    return this.ownedBy(league).map(({ refId, x, y }) => ({ refId, gridId: gridIdOf(x, y) }));
  }

  /** The same with what they are like. */
  infosOf(league: bigint): CmdLeagueZone[] {
    return this.ownedBy(league).map(({ refId, x, y }) => ({ ...BUILT, refId, x, y, leagueZoneId: this.world.at(x, y)!.id }));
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

  build(league: bigint, refId: number, cell: Cell): void {
    const owner = leaguesOf(this.world.game).find(league);
    const isKnown = numbers.has(refId) || this.find(league, refId, firstForts);
    if (!owner || !isKnown || this.find(league, refId)) throw new Refusal(keyed('no_such'));
    const fort = { league: owner, refId, x: cell.x, y: cell.y };
    const taken = new Set(this.all.flatMap(landOf).map(({ x, y }) => gridIdOf(x, y)));
    const isFree = !this.world.at(fort.x, fort.y) && this.world.isFree(fort, sizeOf({ worldType: LEAGUE_FORT }));
    if (!isFree || landOf(fort).some(({ x, y }) => taken.has(gridIdOf(x, y)))) throw new Refusal(keyed('no_room'));
    this.all = [...this.all, fort];
    this.world.place(thingOf(fort));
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
