import { complain, guarded } from '../faults';
import { loader } from '../load/ResourceLoader';
import { host } from '../net/host';
import { Channel } from './Channel';

/** Two kinds of sound and the sum of both, each with a volume of its own. */
type Line = 'music' | 'effects' | 'all';

interface Output extends Record<Line, GainNode> {
  readonly context: AudioContext;
}

/** Milliseconds that an effect may wait for the sound to wake: later it would fit nothing that is seen. */
const LATEST = 300;

/**
 * Music and effects. Until the first touch browsers keep silent: music begins with it, effects before it are lost.
 * Where there is no sound at all, each playing is over at once.
 */
export class SoundPlayer {
  private readonly volumes: Record<Line, number> = { music: 1, effects: 1, all: 1 };
  private readonly playing = new Set<Channel>();
  private readonly buffers = new Map<string, Promise<AudioBuffer | undefined>>();
  private music?: Channel;
  private output?: Output | null;
  private waking?: Promise<void>;

  get musicVolume(): number {
    return this.volumes.music;
  }
  set musicVolume(volume: number) {
    this.setVolume('music', volume);
  }

  get soundVolume(): number {
    return this.volumes.effects;
  }
  set soundVolume(volume: number) {
    this.setVolume('effects', volume);
  }

  get muted(): boolean {
    return this.volumes.all === 0;
  }
  set muted(muted: boolean) {
    this.setVolume('all', muted ? 0 : 1);
  }

  /** New music replaces the old. 0 loops are endless. */
  playMusic(file: string, loops = 0): Channel {
    this.stopMusic();
    this.music = this.play(file, 'music', loops, true);
    return this.music;
  }

  /** `done` runs when it has played to its end, not when it was stopped. `release` frees the samples then. */
  playSound(file: string, loops = 1, done?: () => void, release = false): Channel {
    return this.play(file, 'effects', loops, release, done);
  }

  stopMusic(): void {
    this.music?.stop();
    this.music = undefined;
  }

  /** Stops what plays from a file. */
  stopSound(file: string): void {
    for (const channel of this.playing) if (channel.file === file && channel !== this.music) channel.stop();
  }

  /** All but the music. */
  stopSounds(): void {
    for (const channel of this.playing) if (channel !== this.music) channel.stop();
  }

  stopAll(): void {
    for (const channel of this.playing) channel.stop();
    this.music = undefined;
  }

  private play(file: string, line: 'music' | 'effects', loops: number, release: boolean, done?: () => void): Channel {
    const channel = new Channel(file, loops, (playedOut) => {
      this.playing.delete(channel);
      if (release && ![...this.playing].some((other) => other.file === file)) this.buffers.delete(file);
      if (playedOut && done) guarded(done, null);
    });
    this.playing.add(channel);
    void this.begin(channel, line);
    return channel;
  }

  private async begin(channel: Channel, line: 'music' | 'effects'): Promise<void> {
    const output = this.open();
    const buffer = output && (await this.samples(channel.file, output.context));
    if (!buffer) this.buffers.delete(channel.file);
    if (!buffer || (line === 'effects' && !(await this.isAwake(output.context)))) channel.stop(true);
    else channel.begin(buffer, output[line]);
  }

  private async isAwake(context: AudioContext): Promise<boolean> {
    if (context.state !== 'running') await Promise.race([this.waking, new Promise((late) => setTimeout(late, LATEST))]);
    return context.state === 'running';
  }

  private samples(file: string, context: AudioContext): Promise<AudioBuffer | undefined> {
    let buffer = this.buffers.get(file);
    if (!buffer) {
      buffer = decode(file, context);
      this.buffers.set(file, buffer);
    }
    return buffer;
  }

  private setVolume(line: Line, volume: number): void {
    this.volumes[line] = volume;
    if (this.output) this.output[line].gain.value = volume;
  }

  private open(): Output | null {
    if (this.output !== undefined) return this.output;
    const context = host.openAudio();
    if (!context) return (this.output = null);
    const add = (line: Line, to: AudioNode): GainNode => {
      const gain = context.createGain();
      gain.gain.value = this.volumes[line];
      gain.connect(to);
      return gain;
    };
    const all = add('all', context.destination);
    this.output = { context, all, music: add('music', all), effects: add('effects', all) };
    const wake = (): void => {
      // Refused during a phone call; the next touch tries again
      if (context.state !== 'running') this.waking = context.resume().catch(() => {});
    };
    wake();
    host.surface.onTouch(wake);
    return this.output;
  }
}

async function decode(file: string, context: AudioContext): Promise<AudioBuffer | undefined> {
  await loader.load(file, 'sound');
  const bytes = loader.get<Uint8Array<ArrayBuffer>>(file);
  if (!bytes) return undefined;
  try {
    // Decoding takes the bytes away
    return await context.decodeAudioData(bytes.slice().buffer);
  } catch (error) {
    complain(`Can't play ${file}: ${(error as Error).message}`);
    return undefined;
  }
}

export const sound = new SoundPlayer();
