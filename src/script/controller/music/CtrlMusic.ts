import { clock, sound, storage } from '../../../engine';
import type { Channel } from '../../../engine';
import { EngineUtil } from '../../../framework/EngineUtil';
import { Func } from '../../../framework/Func';
import { Game } from '../../Game';
import { CtrlImpl } from '../CtrlImpl';
import { only } from '../../../framework/base/only';

/** The player hears it, or has switched it off. */
export type SoundSwitch = 0 | 1;

const SOUND_KEY = 'soundVolume';
const MUSIC_KEY = 'musicVolume';

// What can be heard before the tables are loaded
const LOGIN_MUSIC = { key: 'dengluyinyue', file: 'res/public/dengluyinyue.mp3' };
const EARLY_SOUNDS = new Map([
  ['fuwuqiliebiaoxuanze', 'res/public/fuwuqiliebiaoxuanze.wav'],
  ['jiemiandakai', 'res/public/jiemiandakai.wav'],
]);

/** Milliseconds in which a sound doesn't start a second time. */
const SHORTEST_REPEAT = 200;

/** Plays music and sounds by the keys of their table, as far as the player wants to hear them. */
export class CtrlMusic extends CtrlImpl {
  static override readonly __cname: string = 'CtrlMusic';

  static get instance(): CtrlMusic {
    return only(CtrlMusic);
  }

  /** Silences all sounds of the table. */
  noSound = false;

  private _soundVolume: SoundSwitch | undefined;
  private _musicVolume: SoundSwitch | undefined;
  private _LastSoundChannel: Channel | undefined;
  /** When each sound was last started, by the engine's clock. */
  private readonly tmSoundTime = new Map<string, number>();

  onInitGame(): void {
    this.setSoundVolume(this.getSoundVolume());
    this.setMusicVolume(this.getMusicVolume(), false);
  }

  onExitGame(): void {
    this.stopAll();
  }

  // ---- Music ----

  /** Plays it until other music comes. What plays already goes on undisturbed. */
  playMusic(key: string | undefined): void {
    if (!key || !this.getMusicVolume()) return;
    const isEarly = key === LOGIN_MUSIC.key && !Game.RefMgr.isRefOK;
    const file = isEarly ? LOGIN_MUSIC.file : this.getPath(key);
    const playing = this._LastSoundChannel;
    if (file && (playing?.file !== file || playing.isOver)) this._LastSoundChannel = sound.playMusic(file);
  }

  stopMusic(): void {
    this._LastSoundChannel = undefined;
    sound.stopMusic();
  }

  playLastMusic(): void {
    this._LastSoundChannel?.resume();
  }

  pauseLastMusic(): void {
    this._LastSoundChannel?.pause();
  }

  // ---- Sounds ----

  /** 0 loops are endless. */
  playSound(key: string | undefined, loops = 1): Channel | undefined {
    if (!key || !this.getSoundVolume()) return undefined;
    const early = EARLY_SOUNDS.get(key);
    const file = early ?? (this.noSound ? undefined : this.getPath(key));
    if (!file || clock.now - (this.tmSoundTime.get(key) ?? -Infinity) < SHORTEST_REPEAT) return undefined;
    this.tmSoundTime.set(key, clock.now);
    return sound.playSound(file, loops, undefined, !early);
  }

  stopSound(key: string): void {
    const early = EARLY_SOUNDS.get(key);
    for (const file of early ? [early] : this.filesOf(key)) sound.stopSound(file);
  }

  stopAll(): void {
    this._LastSoundChannel = undefined;
    sound.stopAll();
  }

  /** One of the key's files, as chance has it. */
  getPath(key: string): string | undefined {
    const files = this.filesOf(key);
    return files[Func.random(0, files.length - 1)];
  }

  private filesOf(key: string): readonly string[] {
    const { isRefOK, RefMusic } = Game.RefMgr;
    const { path, path2 } = (isRefOK && RefMusic.getData(key, false)) || {};
    return (path2?.length && !EngineUtil.onNative ? path2 : path) ?? [];
  }

  // ---- What the player wants to hear ----

  getSoundVolume(): SoundSwitch {
    return (this._soundVolume ??= readSwitch(SOUND_KEY));
  }

  setSoundVolume(volume: SoundSwitch): void {
    this._soundVolume = volume;
    sound.soundVolume = volume;
    storage.set(SOUND_KEY, String(volume));
  }

  getMusicVolume(): SoundSwitch {
    return (this._musicVolume ??= readSwitch(MUSIC_KEY));
  }

  /** Switched on, the music of the place begins unless the caller wants it otherwise. */
  setMusicVolume(volume: SoundSwitch, startBackground = true): void {
    this._musicVolume = volume;
    sound.musicVolume = volume;
    storage.set(MUSIC_KEY, String(volume));
    if (!volume) this.stopMusic();
    else if (startBackground) Game.playMusicBg();
  }

  // ---- Silence for a time; the player's choice stays ----

  /** At once, or after so many frames. */
  setMuted(muted: boolean, frames = 0): void {
    clock.clear(this, this.mute);
    if (frames) clock.frameOnce(frames, this, this.mute, [muted]);
    else this.mute(muted);
  }

  private mute(muted: boolean): void {
    sound.muted = muted;
  }

  justNoVolume(): void {
    this.noSound = true;
    sound.soundVolume = 0;
    sound.musicVolume = 0;
  }
}

/** On, unless a number below 1 is stored. */
const readSwitch = (key: string): SoundSwitch => (Func.toNum(storage.get(key), 1) >= 1 ? 1 : 0);
