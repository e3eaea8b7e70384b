import { stage } from '../../engine';
import type { StageEvent } from '../../engine';
import { FingerWatch } from '../drag/FingerWatch';

/** A finger may shake this far before it moves anything. Design pixels. */
export const SHAKE = 10;

export type Axis = 'x' | 'y';

/** What can be scrolled by a finger that came down on it. */
export interface Follower {
  /** Whether it can go anywhere along an axis. */
  wants(axis: Axis): boolean;
  /** The finger is its own from this place of the stage on. */
  follow(x: number, y: number): void;
  moved(event: StageEvent): void;
  /** The finger has gone, or does something else. */
  released(): void;
}

interface Finger {
  readonly watch: FingerWatch;
  /** Its press, once a follower has seen it. */
  press?: StageEvent;
  /** Innermost first. */
  followers: Follower[];
  leader?: Follower;
  /** Something else keeps it until its release: a slider, an object that is dragged. */
  taken: boolean;
}

/** One finger scrolls at a time. */
let finger: Finger | undefined;

/**
 * Called by each follower that a press passes on its way up. The first real move decides who follows. False for a
 * finger that does something else.
 */
export function offerFinger(event: StageEvent, follower: Follower): boolean {
  if (finger?.press && finger.press !== event) {
    if (finger.watch.id !== event.touchId) return false;
    // Somebody stopped its release
    finger.watch.stop();
    end();
  }
  const offered = fingerOf(event.touchId);
  if (!offered || offered.taken) return false;
  offered.press = event;
  offered.followers.push(follower);
  return true;
}

/** From now until this finger's release nothing is scrolled by it. */
export function takeFinger(id: number): void {
  const taken = fingerOf(id);
  if (!taken) return;
  taken.taken = true;
  letGo(taken);
}

/** A follower that leaves its view follows nothing. */
export function forgetFollower(follower: Follower): void {
  if (!finger?.followers.includes(follower)) return;
  finger.followers = finger.followers.filter((each) => each !== follower);
  if (finger.leader !== follower) return;
  finger.leader = undefined;
  finger.taken = true;
}

/** Nothing while another finger is busy. */
function fingerOf(id: number): Finger | undefined {
  finger ??= { watch: new FingerWatch(id, moved, end), followers: [], taken: false };
  return finger.watch.id === id ? finger : undefined;
}

function moved(event: StageEvent): void {
  if (!finger || finger.taken) return;
  finger.leader ??= choose(finger, event);
  finger.leader?.moved(event);
}

function end(): void {
  const ended = finger;
  finger = undefined;
  if (ended) letGo(ended);
}

function letGo(from: Finger): void {
  const { followers } = from;
  from.followers = [];
  from.leader = undefined;
  for (const follower of followers) follower.released();
}

function choose(from: Finger, event: StageEvent): Follower | undefined {
  if (!from.press) return undefined;
  const { x, y } = from.press;
  const dx = Math.abs(event.x - x);
  const dy = Math.abs(event.y - y);
  const [mostly, other]: [Axis, Axis] = dx > dy ? ['x', 'y'] : ['y', 'x'];
  const leader =
    (Math.max(dx, dy) > SHAKE && from.followers.find((each) => each.wants(mostly))) ||
    (Math.min(dx, dy) > SHAKE && from.followers.find((each) => each.wants(other))) ||
    undefined;
  if (!leader) return undefined;
  const others = from.followers.filter((each) => each !== leader);
  from.followers = [leader];
  for (const each of others) each.released();
  stage.fingers.cancelClick(from.watch.id);
  // However far a fast finger has come meanwhile, no more is lost than the shake
  const lost = SHAKE / Math.max(dx, dy);
  leader.follow(x + (event.x - x) * lost, y + (event.y - y) * lost);
  return leader;
}
