/*
 * Checks `CtrlMusic` against a small table of its own, with the engine's play calls replaced by a
 * recorder. What has begun is read from `begun`, and `channels` lets a test end a channel by hand.
 * Time passes only through `clock.advance`, and each test gets a new controller, so no volume or
 * start time carries over from the one before.
 */
import { existsSync } from 'node:fs';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import musicTable from '../../../../data/tables/music.json';
import { packTable } from '../../../../tools/tables/pack';
import { clock, sound, storage } from '../../../engine';
import type { Channel } from '../../../engine';
import { EngineUtil } from '../../../framework/EngineUtil';
import { RefLoader } from '../../../framework/ref/RefLoader';
import { Game } from '../../Game';
import { RefMgr } from '../../ref/RefMgr';
import { CtrlMusic } from './CtrlMusic';

const { refJson } = RefLoader;
const refMgr = Game.RefMgr;
/** What has begun, and what plays of it until it is stopped. */
let begun: string[];
let channels: Record<string, { file: string; isOver: boolean }>;
let music: CtrlMusic;

const begin = (file: string): Channel => {
  begun.push(file);
  return (channels[file] = { file, isOver: false }) as Channel;
};

beforeEach(() => {
  begun = [];
  channels = {};
  RefLoader.refJson = {
    music: packTable([
      { key: 'dengluyinyue', path: ['res/public/dengluyinyue.mp3'], path2: [] },
      { key: 'zhuchengyinyue', path: ['city'], path2: null },
      { key: 'bujianhecheng', path: ['made'], path2: ['made.ogg'] },
      { key: 'yanhua', path: ['bang', 'boom'], path2: null },
      { key: 'silence', path: [], path2: [] },
    ]),
  };
  // A new manager reads the packed rows above instead of tables that the old one may hold.
  Game.RefMgr = new RefMgr();
  Game.RefMgr.isRefOK = true;
  vi.spyOn(sound, 'playMusic').mockImplementation(begin);
  vi.spyOn(sound, 'playSound').mockImplementation(begin);
  music = new CtrlMusic();
});

afterEach(() => {
  vi.restoreAllMocks();
  RefLoader.refJson = refJson;
  Game.RefMgr = refMgr;
  // Setting a volume also stores it, and the next controller would read it back.
  for (const key of ['soundVolume', 'musicVolume']) storage.remove(key);
  Object.assign(sound, { soundVolume: 1, musicVolume: 1, muted: false });
});

it('starts a sound again only after 200 ms', () => {
  music.playSound('bujianhecheng');
  clock.advance(150);
  expect(music.playSound('bujianhecheng')).toBeUndefined();
  // Start times are kept per key, so another sound may begin within the 200 ms of the first.
  music.playSound('yanhua');
  expect(begun).toHaveLength(2);
  clock.advance(50);
  // 150 + 50 is exactly 200, which is enough. `made.ogg` comes from `path2`, which is preferred
  // outside the native app.
  expect(music.playSound('bujianhecheng')?.file).toBe('made.ogg');
});

it('leaves music alone that plays already, and starts it again once it is over', () => {
  const play = (): number => {
    music.playMusic('zhuchengyinyue');
    return begun.length;
  };
  expect([play(), play()]).toEqual([1, 1]);
  // Stopping forgets the channel, so the same file counts as new. Leaving the game does so too.
  music.stopMusic();
  expect([play(), play()]).toEqual([2, 2]);
  music.onExitGame();
  expect([play(), play()]).toEqual([3, 3]);
  // Its file could not be loaded
  channels['city']!.isOver = true;
  expect(play()).toBe(4);
});

it('knows the music of the login and two sounds before there are tables', () => {
  Game.RefMgr.isRefOK = false;
  const { refJson } = RefLoader;
  RefLoader.refJson = undefined;
  // `noSound` silences only sounds from the table; the two early ones are looked up before it is
  // asked.
  music.noSound = true;
  for (const key of ['zhuchengyinyue', 'dengluyinyue']) music.playMusic(key);
  for (const key of ['fuwuqiliebiaoxuanze', 'bujianhecheng', 'jiemiandakai']) music.playSound(key);
  music.stopSound('bujianhecheng');
  const early = ['dengluyinyue.mp3', 'fuwuqiliebiaoxuanze.wav', 'jiemiandakai.wav'].map((file) => `res/public/${file}`);
  expect(begun).toEqual(early);
  RefLoader.refJson = refJson;
  Game.RefMgr.isRefOK = true;
  // The table names the same file that already plays from the early entry, so nothing starts anew.
  // The sound after it stays silent because `noSound` is still set.
  music.playMusic('dengluyinyue');
  music.playSound('bujianhecheng');
  expect(begun).toEqual(early);
});

it('picks among the files of a key, those for the native app where it runs in that', () => {
  const stopped = vi.spyOn(sound, 'stopSound').mockReturnValue();
  // With 50 draws from two files, missing one of them is practically impossible.
  const picked = new Set(Array.from({ length: 50 }, () => music.getPath('yanhua')));
  expect(picked).toEqual(new Set(['bang', 'boom']));
  // Which file was picked isn't remembered, so each file of the key is stopped.
  music.stopSound('yanhua');
  expect(stopped.mock.calls).toEqual([['bang'], ['boom']]);
  vi.spyOn(EngineUtil, 'onNative', 'get').mockReturnValue(true);
  // In the native app `path` counts even where `path2` has files. An empty list and an unknown key
  // both give undefined.
  expect(['bujianhecheng', 'silence', 'unknown'].map((key) => music.getPath(key))).toEqual(['made', undefined, undefined]);
});

describe("the player's choice", () => {
  // What isn't a number counts as on. Numbers are on from 1 upwards, so 0.5 is off and 2 becomes
  // 1.
  it.each([
    [undefined, 1],
    ['', 1],
    ['loud', 1],
    ['0.5', 0],
    ['0', 0],
    ['1', 1],
    ['2', 1],
  ])('stored as %j is %i', (text, volume) => {
    for (const key of ['soundVolume', 'musicVolume']) if (text !== undefined) storage.set(key, text);
    music.onInitGame();
    expect([music.getSoundVolume(), music.getMusicVolume(), sound.soundVolume, sound.musicVolume]).toEqual(
      Array.from({ length: 4 }, () => volume),
    );
  });

  it('silences music until it is changed, and lasts', () => {
    const background = vi.spyOn(Game, 'playMusicBg').mockReturnValue();
    music.setMusicVolume(0);
    music.setSoundVolume(0);
    music.playMusic('zhuchengyinyue');
    music.playSound('jiemiandakai');
    expect([begun, background.mock.calls.length]).toEqual([[], 0]);
    // A new controller has no volume in memory and must read the stored 0.
    music = new CtrlMusic();
    expect([music.getMusicVolume(), music.getSoundVolume()]).toEqual([0, 0]);
    music.setMusicVolume(1);
    expect(background).toHaveBeenCalledOnce();
  });
});

it('mutes after some frames, unless it is told otherwise meanwhile', () => {
  music.setMuted(true, 2);
  // Each advance passes one frame, whatever its milliseconds, so the second one mutes.
  clock.advance(1);
  expect(sound.muted).toBe(false);
  clock.advance(1);
  expect(sound.muted).toBe(true);
  music.setMuted(true, 2);
  // Unmutes at once and drops the waiting call. Three frames outlast its two, so it would show if
  // it still came.
  music.setMuted(false);
  for (let i = 0; i < 3; i++) clock.advance(1);
  expect(sound.muted).toBe(false);
});

it('has a file for each key of the table', () => {
  // Only `path` is checked, each file below `assets/sound` from the working directory.
  const files = musicTable.flatMap(({ path }) => path);
  expect(files.filter((file) => !existsSync(file.replace('res/public', 'assets/sound')))).toEqual([]);
});
