/*
 * Runs the player and its channels against a fake audio context, and judges them by the nodes they
 * start: from which second, whether looped and until when. Decoding takes a few turns of the event
 * loop, so the tests wait for `settled` before they look.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { loader } from '../load/ResourceLoader';
import { host } from '../net/host';
import { SoundPlayer } from './SoundPlayer';

const own = { ...host };

/** What a browser's node does as far as the player counts on it: sounds of 10 seconds that a test ends by hand. */
class Node extends EventTarget {
  readonly gain = { value: 1 };
  loop = false;
  from?: number;
  until?: number;
  constructor(readonly context: object) {
    super();
  }
  connect(): void {}
  disconnect(): void {}
  start(_when: number, from: number): void {
    this.from = from;
    started.push(this);
  }
  stop(at = 0): void {
    this.until = at;
  }
}

let started: Node[];
let audio: { currentTime: number };
let sound: SoundPlayer;

const settled = (): Promise<void> => new Promise((done) => setTimeout(done, 5));

beforeEach(() => {
  started = [];
  // One byte is enough, since the fake decoder ignores what it gets.
  for (const file of ['a.mp3', 'b.mp3']) loader.put(file, new Uint8Array(1));
  const context = {
    currentTime: 0,
    state: 'running',
    createGain: () => new Node(context),
    createBufferSource: () => new Node(context),
    decodeAudioData: async () => ({ duration: 10 }),
  };
  audio = context;
  host.openAudio = () => context as unknown as AudioContext;
  sound = new SoundPlayer();
});

afterEach(() => {
  Object.assign(host, own);
  loader.drop('a.mp3');
  loader.drop('b.mp3');
});

it('goes on with music where it was paused, also when it was paused before it began', async () => {
  const music = sound.playMusic('a.mp3');
  music.pause();
  await settled();
  expect(started).toHaveLength(0);
  music.resume();
  // Of a sound of 10 seconds, 13 have been played, so it goes on at 13 % 10 = 3. The time from 13
  // to 20 was paused and doesn't count.
  audio.currentTime = 13;
  music.pause();
  audio.currentTime = 20;
  music.resume();
  expect(started.map((node) => [node.loop, node.from])).toEqual([
    [true, 0],
    [true, 3],
  ]);
});

it('replaces music by new music, and leaves effects alone', async () => {
  sound.playMusic('a.mp3');
  const effect = sound.playSound('a.mp3');
  const next = sound.playMusic('b.mp3');
  await settled();
  // The first music was stopped before its samples came, so only the effect and the new music
  // start.
  expect(started).toHaveLength(2);
  expect([effect.isOver, next.isOver]).toEqual([false, false]);
});

it('tells of a sound that has played out, not of a stopped one', async () => {
  const over: string[] = [];
  sound.playSound('a.mp3', 3, () => over.push('played'));
  sound.playSound('b.mp3', 1, () => over.push('stopped'));
  await settled();
  // Three rounds of 10 seconds from time 0.
  expect(started[0]!.until).toBe(30);
  sound.stopSound('b.mp3');
  // The stopped channel has let go of its node, so this event no longer reaches its callback.
  for (const node of started) node.dispatchEvent(new Event('ended'));
  expect(over).toEqual(['played']);
});
