import { sortBy } from '../../../src/script/utils/sortBy';
import { isTold, namesOf } from '../../interpreter';
import type { Role } from '../../accounts';
import type { GameServer } from '../GameServer';
import { leagueRecords } from './leagueRecords';
import { LEADER } from './leagues';
import { areAlike, nameFrom } from './names';
import { personOf } from './persons';
import type { Person } from './persons';
import type { Resident } from './Resident';
import { settle } from './settling';

/** All who live on a server, whether somebody plays them or not. */
export class Register {
  /** Those whom nobody plays. */
  readonly residents: readonly Resident[];
  /** The neighbours who talk, in the order in which they are known. */
  readonly hosts: readonly Resident[];
  private readonly byId: ReadonlyMap<bigint, Resident>;

  constructor(private readonly game: GameServer) {
    this.residents = settle(game.id);
    this.hosts = this.residents.filter(({ isHost }) => isHost);
    this.byId = new Map(this.residents.map((resident) => [resident.player.id, resident]));
    for (const [id, league] of leagueRecords(game).moved) this.byId.get(id)!.league = league;
  }

  find(id: bigint): Person | undefined {
    const resident = this.byId.get(id);
    if (resident) return resident;
    const role = this.game.roles.find((each) => each.id === id);
    return role && personOf(this.game, role);
  }

  all(): Person[] {
    return [...this.game.roles.map((role) => personOf(this.game, role)), ...this.residents];
  }

  /** Whether somebody else here has a name that others could take for this one, or some would read another one in its place. */
  hasNamed(name: string, own?: bigint): boolean {
    const nameOf = ({ store }: Role): string => store.get('CmdPlayer')!.name;
    const self = this.game.roles.find(({ id }) => id === own);
    if (self && namesOf(nameOf(self)).includes(name)) return false;
    const players = this.game.roles.filter((role) => role !== self).map(nameOf);
    const others = [...players, ...this.residents.map(({ player }) => player.name)].flatMap(namesOf);
    return isTold(name) || others.some((each) => areAlike(each, name));
  }

  /** The name that somebody comes with, with a number behind it if another one has it already. */
  freeName(wanted: string): string {
    // Lists and cards that name people are told in other languages whatever number follows
    const plain = isTold(wanted) ? nameFrom(wanted.replace(/[,#{]/g, ' '))! : wanted;
    let name = plain;
    for (let number = 2; this.hasNamed(name); number++) {
      const letters = Array.from(plain);
      do name = letters.join('') + number;
      while (!nameFrom(name) && letters.pop());
    }
    return name;
  }

  /** Those whom nobody plays, in some zones. */
  livingIn(...zones: readonly number[]): Resident[] {
    return this.residents.filter(({ zone }) => zones.includes(zone));
  }

  /** By their ranks, the leader first. */
  membersOf(league: bigint): Person[] {
    const members = this.all().filter((person) => person.league?.leagueId === league);
    return sortBy(members, (person) => [-person.league!.leagueLevel, -person.power]);
  }

  /** Somebody who plays leads a league from now on. */
  makeRoom(league: bigint): void {
    for (const resident of this.residents)
      if (resident.league?.leagueId === league && resident.league.leagueLevel === LEADER)
        resident.league = { ...resident.league, leagueLevel: LEADER - 1 };
  }
}

const registers = new WeakMap<GameServer, Register>();

export function registerOf(game: GameServer): Register {
  const register = registers.get(game) ?? new Register(game);
  registers.set(game, register);
  return register;
}
