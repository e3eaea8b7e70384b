import type { CmdWorldCapitalInfoRspMsg } from '../../../src/netProto/messages';
import type { Sent } from '../../../src/script/net/messages';
import { now } from '../../protocol';
import { settingsIn } from '../../tables';
import { landmarks } from './population';
import { pick } from './random';
import { LEAGUES } from './settlers';
import { kindOf } from './things';
import type { Thing } from './things';
import type { World } from './World';

/** `status` of a place for so many seconds each, over and over. */
type Round = readonly (readonly [status: number, seconds: number])[];

// Those of both kinds
const [PEACE, FOUGHT_FOR, HELD] = [0, 1, 2];
const CAPITAL: Round = [
  [FOUGHT_FOR, 600],
  [HELD, 1200],
  [PEACE, 1800],
];
const TOWN: Round = [
  [FOUGHT_FOR, 300],
  [HELD, 1200],
  [PEACE, 300],
];
/** Seconds by which each town is ahead of the one before it. */
const SHIFT = 450;

const reload = settingsIn<{ attackCapital: number }>('capitalConfig').attackCapital;
/** Types of soldiers that a shot hits, and the most that it does. */
const KINDS = [1, 2, 3];
const WORST = 900;

interface Place {
  /** As it is while nobody has told of it. */
  readonly thing: Thing;
  readonly round: Round;
  readonly shift: number;
}

const places = landmarks.flatMap((thing, i): Place[] => {
  const kind = kindOf(thing.worldType)?.key;
  if (kind === 'capital') return [{ thing, round: CAPITAL, shift: 0 }];
  return kind === 'launch_town' ? [{ thing, round: TOWN, shift: i * SHIFT }] : [];
});
const capital = places.find(({ round }) => round === CAPITAL)!;

interface State {
  readonly status: number;
  /** When it began, and when the next one does. In seconds. */
  readonly since: number;
  readonly time: number;
}

export function stateOf({ round, shift }: Pick<Place, 'round' | 'shift'>, time = now()): State {
  const length = round.reduce((sum, [, seconds]) => sum + seconds, 0);
  let since = time - ((time + shift) % length);
  for (const [status, seconds] of round) {
    if (since + seconds > time) return { status, since, time: since + seconds };
    since += seconds;
  }
  throw new Error('A round has no end');
}

export const capitalState = (): State => stateOf(capital);

/** Shots that a town has fired by now, one after each reloading. */
const shotsOf = ({ shift }: Place): number => Math.floor((now() + shift) / reload);

/** Who holds the capital or a town, and since when: leagues of the made-up players take turns. */
export function holderOf(worldType = capital.thing.worldType): Sent<CmdWorldCapitalInfoRspMsg> {
  const place = places.find(({ thing }) => thing.worldType === worldType);
  const { since, status } = place ? stateOf(place) : { since: 0, status: PEACE };
  if (status !== HELD) return { leagueId: 0n };
  const { code, icon, id, name } = LEAGUES[(since + worldType) % LEAGUES.length]!;
  return { leagueId: id, leagueName: name, leaguecCode: code, leaguecIcon: icon, occupyTime: since };
}

/** When a town fires next, in seconds. */
export function nextShot(worldType: number): number {
  const town = places.find(({ thing }) => thing.worldType === worldType);
  return town ? (shotsOf(town) + 1) * reload - town.shift : 0;
}

/** Lets the capital and its towns go on from peace to war and back, and towns shoot that are held. */
export class Sieges {
  private readonly things = new Map(places.map((place) => [place, place.thing]));
  /** Until when players know how things are. */
  private readonly told = new Map<Place, number>();
  private readonly shots = new Map(places.map((place) => [place, shotsOf(place)]));

  constructor(private readonly world: World) {}

  step(): void {
    for (const place of places) {
      this.tell(place);
      if (shotsOf(place) === this.shots.get(place)) continue;
      this.shots.set(place, shotsOf(place));
      if (place !== capital && stateOf(place).status === HELD && capitalState().status !== PEACE)
        this.shoot(place.thing.worldType);
    }
  }

  private tell(place: Place): void {
    const { status, time } = stateOf(place);
    if (this.told.get(place) === time) return;
    this.told.set(place, time);
    const name = place === capital ? 'CmdWorldCapitalExtend' : 'CmdWorldLaunchTownExtend';
    this.things.set(place, this.world.change(this.things.get(place)!, { extension: [name, { status, time }] }));
    if (place === capital) this.world.game.pushAll('CmdCapitalStatusBroMsg', { status: status === PEACE ? 0 : 1 });
  }

  /** All who look at the map hear of it. */
  shoot(worldType: number): void {
    const { random } = this.world;
    const lost = { type: pick(KINDS, random), number: Math.ceil(random() * WORST) };
    for (const session of this.world.watching.keys())
      session.push('CmdCapitalBeAttackBroMsg', { worldType, tlCmdCapitalDamage: [lost] });
  }
}
