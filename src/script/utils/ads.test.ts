/*
 * Checks how the video ads of two hosts turn what the host reports into exactly one answer for
 * each request. A `Place` plays the host's video object, and the tests call its listeners by hand,
 * let time pass and compare what was collected. In the expected answers 100 goes with a video that
 * was watched, 405 with one that was closed early or met a fault, and 404 with none that could be
 * shown. Everything shared is made anew before each test, as the utilities are single instances
 * that would carry requests over.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { advance, expectReport } from '../../../tests/kit';
import { freshFramework } from '../../../tests/kit/framework';
import { forgetAll } from '../../framework/base/only';
import { boot } from '../../framework/boot';
import { EventCenter } from '../controller/EventCenter';
import type { HostFailure } from '../../framework/hostApi';
import { Game } from '../Game';
import { VideoAdType } from '../sdk/videos';
import { GameVivoQGAdUtil } from './GameVivoQGAdUtil';
import { GameWxAdUtil } from './GameWxAdUtil';

const { videoAdType_mfzs: DIAMONDS, videoAdType_wyjb: GOLD, videoAdType_qd: SIGN_IN } = VideoAdType;

/** A place for videos whose host does what a test says. */
class Place {
  /**
   * Listeners pile up and none is removed, so one call of `close` reaches all that were ever
   * registered.
   */
  loaded: (() => void)[] = [];
  failed: ((fault?: HostFailure) => void)[] = [];
  closed: ((result?: { isEnded?: boolean }) => void)[] = [];
  shown = 0;
  /**
   * Tests replace this and `show` to let the host refuse, stay silent or return nothing.
   */
  load = (): Promise<unknown> | undefined => Promise.resolve();
  show = (): Promise<unknown> | undefined => {
    this.shown++;
    return Promise.resolve();
  };
  onLoad = (callback: () => void) => void this.loaded.push(callback);
  onError = (callback: (fault?: HostFailure) => void) => void this.failed.push(callback);
  onClose = (callback: (result?: { isEnded?: boolean }) => void) => void this.closed.push(callback);

  close(result?: { isEnded?: boolean }): void {
    for (const callback of this.closed) callback(result);
  }

  fail(errCode: number): void {
    for (const callback of this.failed) callback({ errCode });
  }
}

let places: Map<string, Place>;
let answers: unknown[][];
let tips: string[];
let music: string[];
let canSend: boolean;

beforeEach(async () => {
  vi.restoreAllMocks();
  forgetAll();
  await freshFramework();
  places = new Map();
  answers = [];
  tips = [];
  music = [];
  canSend = true;
  const createRewardedVideoAd = (place: object): Place => {
    const made = new Place();
    // Filed under the first value of the argument, so the name of the property that holds the id
    // doesn't matter.
    places.set(Object.values(place)[0] as string, made);
    return made;
  };
  Object.assign(boot, { wx: { createRewardedVideoAd }, qg: { createRewardedVideoAd } });
  vi.spyOn(Game, 'showTip').mockImplementation((text) => void tips.push(text));
  // Only the diamonds have an id of their own. The other types fall back on entry 0 and share the
  // place `any`. `canSend` is read at each call, so a test can cut the connection midway.
  Object.assign(Game, {
    EventCenter: EventCenter.instance,
    AppNetwork: { isCanSend: () => canSend },
    AppSdk: { getRefSDKConfig: () => ({ AdUnitId: { 0: 'any', [DIAMONDS]: 'diamonds' } }) },
    CtrlMgr: { CtrlMusic: { pauseLastMusic: () => music.push('pause'), playLastMusic: () => music.push('play') } },
  });
});

const ask = (type: VideoAdType, param: unknown, ads = GameWxAdUtil.instance): Promise<void> =>
  ads.showAd(
    type,
    answers,
    function (this: unknown[][], ...answer) {
      // `this` is the list handed to `showAd`, so answers arrive only if the callback runs with
      // that owner.
      this.push(answer);
    },
    param,
  );

it('answers each request once, whatever place its video has', async () => {
  void ask(DIAMONDS, 'diamonds');
  await advance(50);
  places.get('diamonds')!.close({ isEnded: true });
  places.get('diamonds')!.close({ isEnded: true });
  await advance(200);
  void ask(GOLD, 'gold');
  await advance(50);
  // Late, of the video before
  places.get('diamonds')!.close({ isEnded: true });
  places.get('any')!.close({ isEnded: false });
  // Old hosts tell no more than that
  void ask(SIGN_IN, 'signIn');
  await advance(50);
  // A close without a result counts as watched, hence 100 for `signIn`.
  places.get('any')!.close();
  await advance(200);
  expect(answers).toEqual([
    [100, 'diamonds'],
    [405, 'gold'],
    [100, 'signIn'],
  ]);
  // Gold and sign-in used the same place one after the other, which makes two showings there.
  expect([...places].map(([name, { shown }]) => `${name} ${shown}`)).toEqual(['diamonds 1', 'any 2']);
});

it('holds what can be claimed until the connection is back, but no refusal', async () => {
  canSend = false;
  void ask(GOLD, 'watched');
  await advance(50);
  // Watched, but nothing is answered even after a second, as the connection is down.
  places.get('any')!.close();
  await advance(1000);
  expect(answers).toEqual([]);
  void ask(GOLD, 'closed');
  await advance(50);
  // A result without `isEnded` is a refusal. It has nothing to claim and is answered while still
  // offline, before the older request.
  places.get('any')!.close({});
  expect(answers).toEqual([[405, 'closed']]);
  canSend = true;
  await advance(200);
  expect(answers).toEqual([
    [405, 'closed'],
    [100, 'watched'],
  ]);
});

it('lets the player go on when the host finds no video, or never answers', async () => {
  // Creates the place `any`, whose methods can then be replaced. Its own answer is cut off below
  // by `slice(1)`.
  await ask(GOLD, 'first');
  places.get('any')!.close();
  places.get('any')!.load = () => Promise.reject({ errMsg: 'none' });
  await ask(GOLD, 'none');
  places.get('any')!.load = () => new Promise(() => {});
  const endless = ask(GOLD, 'endless');
  // Longer than the utility waits for a host that never settles.
  await advance(16_000);
  await endless;
  await advance(200);
  places.get('any')!.load = () => Promise.resolve();
  let refuse = (): void => {};
  places.get('any')!.show = () => new Promise((_, reject) => (refuse = reject));
  void ask(GOLD, 'late');
  await advance(16_000);
  // The request was given up before this refusal, which must not add a second answer.
  refuse();
  await advance(200);
  expect(answers.slice(1)).toEqual([
    [404, 'none'],
    [404, 'endless'],
    [404, 'late'],
  ]);
  expect(tips).toEqual(Array(3).fill('暂未找到新的广告'));
  expectReport('showAd fail');
  expectReport('showAd fail');
  expectReport('showAd fail');
});

it.each([
  { code: -3, told: ['调用太频繁,暂未找到新的广告'] },
  { code: -4, told: ['操作太频繁'] },
  { code: 30008, told: [] },
])('tells of the fault $code of vivo, and that nothing was watched', async ({ code, told }) => {
  const ads = GameVivoQGAdUtil.instance;
  void ask(GOLD, 'fault', ads);
  // The fault comes before the video is shown, so `shown` stays 0, and the close that follows must
  // not answer again.
  places.get('any')!.fail(code);
  await advance(200);
  places.get('any')!.close();
  expect([answers, tips, places.get('any')!.shown]).toEqual([[[405, 'fault']], told, 0]);
});

it('shows a video of vivo once, whether the host tells by answers or by listeners', async () => {
  const ads = GameVivoQGAdUtil.instance;
  void ask(GOLD, 'answers', ads);
  const place = places.get('any')!;
  // The host tells of the loading twice, by its promise and by its listeners. A single `pause`
  // proves that it was shown once.
  for (const loaded of place.loaded) loaded();
  await advance(50);
  expect(music).toEqual(['pause']);
  place.close({ isEnded: true });
  await advance(200);

  place.load = () => undefined;
  place.show = () => {
    place.shown++;
  };
  void ask(GOLD, 'listeners', ads);
  await advance(50);
  // Still the showing from the first half: without a promise, the video waits for the listener.
  expect(place.shown).toBe(1);
  for (const loaded of place.loaded) loaded();
  await advance(50);
  place.close({ isEnded: true });
  await advance(200);
  expect([answers.map(([code]) => code), place.shown]).toEqual([[100, 100], 2]);
});
