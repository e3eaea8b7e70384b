/*
 * Checks the static services of `FW` without building the singletons: translation, file names,
 * switches and the fitting of views to a notch. These keep their state in static fields, so
 * `afterEach` and the tests themselves put back what they change.
 */
import { afterEach, describe, expect, it, onTestFinished, vi } from 'vitest';
import { faults, forgetComplaints } from '../engine';
import { Component } from '../uikit';
import { EngineUtil } from './EngineUtil';
import { FW } from './FW';
import { SdkConfig } from './sdk/SdkConfig';

afterEach(() => {
  FW.tmLanguageTranslate = {};
  FW.tmVersionFileInfo = FW.tmVersionFile = {};
  EngineUtil.isFullPhone = false;
  EngineUtil.liuhaiHeight = 0;
});

it('tells developers once which words lack a translation, and not in the Chinese edition', () => {
  const complain = vi.spyOn(faults, 'complain').mockImplementation(() => {});
  onTestFinished(() => complain.mockRestore());
  forgetComplaints();
  FW.G_W('没有');
  // No texts are set yet, so the setter has not switched complaints on.
  expect(complain).not.toHaveBeenCalled();
  // There are thousands of them
  const walk = vi.fn(Reflect.ownKeys);
  FW.tmLanguageTranslate = new Proxy<Record<string, string>>({ 确定: 'OK' }, { ownKeys: walk });
  for (const text of ['确定', '没有', 'VIP', '没有']) FW.G_W(text);
  // Only the setter walks the keys, to look for Chinese ones; each `G_W` looks up a single key.
  expect(walk).toHaveBeenCalledOnce();
  expect(complain.mock.calls).toEqual([['"没有" has no translation in data/texts']]);

  vi.stubGlobal('publishedVersion', 'rv_1');
  onTestFinished(() => void vi.unstubAllGlobals());
  // The setter decides whether to complain, so texts must be assigned again after the version is
  // stubbed. The next word is a new one, since a repeated one would stay silent anyway.
  FW.tmLanguageTranslate = { 确定: 'OK' };
  FW.G_W('也没有');
  expect(complain).toHaveBeenCalledOnce();
});

it.each([
  ['确定', 'OK'],
  ['没有', '没有'],
  ['constructor', 'constructor'],
  ['__proto__', '__proto__'],
])('translates "%s" to "%s"', (text, translated) => {
  // Only own properties count as translations, so names that every object inherits come back
  // unchanged.
  FW.tmLanguageTranslate = { 确定: 'OK' };
  expect(FW.G_W(text)).toBe(translated);
});

it('puts values in their places of a translation, whose order may be another', () => {
  FW.tmLanguageTranslate = { '{0}的{1}': '{1} of {0}' };
  // The number 0 must be filled in like any other value, not taken for a missing one.
  expect(FW.G_W('{0}的{1}', 'Mira', 0)).toBe('0 of Mira');
});

it('prefers the files that the boot knows', () => {
  FW.tmVersionFileInfo = { 'a.json': 'a_1.json' };
  FW.tmVersionFile = { 'a.json': 'a_2.json', 'b.json': 'b_2.json' };
  expect(['a.json', 'b.json', 'c.json'].map((name) => FW.getFilePathFormat(name))).toEqual(['a_1.json', 'b_2.json', 'c.json']);
});

it('reads test mode only where the channel allows it', () => {
  FW.SdkConfig = new SdkConfig();
  FW.testMode = true;
  // `testMode` also needs the channel's consent, while `customTestMode` shows the bare switch.
  expect([FW.testMode, FW.customTestMode]).toEqual([false, true]);
  FW.SdkConfig.gameConfig = { extendChannelConfig: { testMode: 1 } };
  expect(FW.testMode).toBe(true);
  FW.testMode = false;
});

it('hands out a network failure once', () => {
  FW.errorLog = 'Request failed';
  // Reading clears it, so the second read finds nothing.
  expect([FW.errorLog, FW.errorLog]).toEqual(['Request failed', undefined]);
});

describe('the notch', () => {
  const view = (): Component => {
    const whole = new Component();
    for (const [name, height] of Object.entries({ 组件_通用_全面屏适配: 0, 组件_通用_全面屏适配_延展: 1000 })) {
      const part = whole.addChild(new Component());
      part.name = name;
      part.setSize(640, height);
    }
    return whole;
  };
  const heights = (whole: Component): number[] => whole.children.map((child) => child.height);

  it('takes its room once, however often a view is fitted', () => {
    EngineUtil.isFullPhone = true;
    EngineUtil.liuhaiHeight = 44;
    const whole = view();
    FW.adjustViewFullPhone(whole);
    FW.adjustViewFullPhone(whole, 6);
    // The spacer is set anew each time, to 44 and then 44 + 6 = 50. The stretching part is marked
    // once shortened, so it loses only the first 44: 1000 - 44 = 956.
    expect(heights(whole)).toEqual([50, 956]);
    whole.dispose();
  });
});
