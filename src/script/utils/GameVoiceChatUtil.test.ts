import { beforeEach, expect, it, onTestFinished, vi } from 'vitest';
import { Manners } from '../../../localserver/hosts/Manners';
import { Phone } from '../../../localserver/hosts/miniGame';
import { qqHost } from '../../../localserver/hosts/qq';
import { advance } from '../../../tests/kit';
import { freshFramework } from '../../../tests/kit/framework';
import { clock, sound } from '../../engine';
import { forgetAll } from '../../framework/base/only';
import { boot } from '../../framework/boot';
import { EngineUtil } from '../../framework/EngineUtil';
import { Http } from '../../framework/net/Http';
import { Game } from '../Game';
import { GameVoiceChatUtil, VoiceType } from './GameVoiceChatUtil';

const RECORDING = { duration: 1000, fileSize: 6, tempFilePath: 'tmp/1.mp3' };
/** Sound that looks like something else. */
const SAID = 'failAAAA';
const SPOKEN = Uint8Array.from(atob(SAID), (each) => each.charCodeAt(0)).buffer;

let music: string[];
let events: string[];
let phone: Phone;
let recorder: Record<string, (value?: unknown) => void>;

beforeEach(async () => {
  vi.restoreAllMocks();
  forgetAll();
  await freshFramework();
  music = [];
  events = [];
  recorder = {};
  const on = (name: string) => (callback: unknown) => void (recorder[name] = callback as () => void);
  vi.spyOn(EngineUtil, 'onQQOrWxGame', 'get').mockReturnValue(true);
  const CtrlMusic = { pauseLastMusic: () => music.push('pause'), playLastMusic: () => music.push('play') };
  Object.assign(Game, { CtrlMgr: { CtrlMusic } });
  // The host lives by the time of the game
  vi.stubGlobal('setTimeout', (work: () => void) => clock.once(1, null, work));
  phone = new Phone();
  phone.files.set(RECORDING.tempFilePath, SPOKEN);
  boot.wx = {
    ...qqHost(phone, new Manners()).api,
    getRecorderManager: () => ({
      start: () => recorder.start!(),
      stop: () => recorder.stop!(RECORDING),
      onStart: on('start'),
      onPause: on('pause'),
      onStop: on('stop'),
      onError: on('error'),
    }),
  };
  for (const type of Object.values(VoiceType).filter((each) => typeof each === 'number'))
    GameVoiceChatUtil.eventProxy.addFunctionListener(type, (...about: unknown[]) => {
      const key = typeof about[0] === 'string' ? ` ${about[0]}` : '';
      events.push(VoiceType[type] + key);
    });
  onTestFinished(() => {
    vi.unstubAllGlobals();
    GameVoiceChatUtil.instance.destroy();
  });
});

it('keeps what the player says, and lets him hear it', async () => {
  const save = vi.spyOn(Http.instance, 'posBuffer').mockResolvedValue('k1');
  const play = vi.spyOn(sound, 'playSound').mockImplementation((_file, _loops, done) => done?.() as never);
  GameVoiceChatUtil.recorderStart();
  GameVoiceChatUtil.recorderStop();
  await advance(200);
  expect([events, save.mock.calls.length, phone.files.get('usr://k1.mp3')]).toEqual([
    ['recorderStart', 'recorderStop', 'uploadVoice', 'uploadVoiceSucceed k1', 'recorderEnd k1'],
    1,
    SPOKEN,
  ]);
  events = [];
  GameVoiceChatUtil.playVoice('k1');
  await advance(200);
  expect([events, play.mock.calls[0]![0], music.at(-1)]).toEqual([['playVoice', 'playVoiceEnd'], 'usr://k1.mp3', 'play']);
});

it.each([
  { what: 'is cancelled', end: () => GameVoiceChatUtil.recorderCancel(), told: ['recorderStop', 'recorderCancel'] },
  { what: 'the host interrupts', end: () => recorder.pause!(), told: ['recorderPause', 'recorderStop', 'recorderCancel'] },
  { what: 'fails', end: () => recorder.error!(), told: ['recorderError'] },
])('sends nothing of a recording that $what, and the music goes on', async ({ end, told }) => {
  const save = vi.spyOn(Http.instance, 'posBuffer');
  GameVoiceChatUtil.recorderStart();
  end();
  await advance(200);
  expect([events, save.mock.calls.length, music.at(-1)]).toEqual([['recorderStart', ...told], 0, 'play']);
});

it('plays the last one that was asked for, and nothing that leads out of its folder', async () => {
  const play = vi.spyOn(sound, 'playSound').mockReturnValue(undefined as never);
  const fetch = vi.spyOn(Http.instance, 'post').mockResolvedValue(SAID);
  GameVoiceChatUtil.playVoice('a');
  GameVoiceChatUtil.playVoice('b&c');
  await advance(200);
  expect([play.mock.calls.map(([file]) => file), fetch.mock.calls[1]![0]]).toEqual([
    ['usr://b&c.mp3'],
    expect.stringContaining('file_name=b%26c'),
  ]);
  GameVoiceChatUtil.playVoice('../../save');
  await advance(200);
  expect([fetch.mock.calls.length, events.at(-1), music.at(-1)]).toEqual([2, 'playVoiceFail', 'play']);
});
