/*
 * Tests when SdkBaseApp offers purchases and how it copies text. Spies catch tips and log output,
 * so the tests compare the list of tips with what the player should have read. The cases replace
 * global state, the channel's settings and the quick-game host, which is put back after each test.
 */
import { beforeEach, expect, it, onTestFinished, vi } from 'vitest';
import { logSink } from '../../../framework/base/log';
import { boot } from '../../../framework/boot';
import { EngineUtil } from '../../../framework/EngineUtil';
import { FW } from '../../../framework/FW';
import type { ExtendChannelConfig } from '../../../framework/sdk/channelDocument';
import { SdkConfig } from '../../../framework/sdk/SdkConfig';
import { Game } from '../../Game';
import { SdkBaseApp } from './SdkBaseApp';

const tips: string[] = [];

beforeEach(() => {
  tips.length = 0;
  vi.spyOn(Game, 'showTip').mockImplementation((text) => void tips.push(text));
  vi.spyOn(logSink, 'write').mockReturnValue();
  // Kept because the payment cases put a fresh SdkConfig in its place.
  const { SdkConfig: channel } = FW;
  onTestFinished(() => {
    FW.SdkConfig = channel;
    vi.restoreAllMocks();
  });
});

const APPLE_GAME = ['onWeiXinMiniGame', 'onIOS'] as const;

// A case without refusal expects open purchases; otherwise refusal is the exact tip. Switches come
// as text or number, so '1' and 1 both hide payment. In the fourth case the test switch wins over
// hidePay, and in the last iosShowPay opens what an Apple device in WeiXin refuses by default.
it.each<{ switches: ExtendChannelConfig; on?: readonly (typeof APPLE_GAME)[number][]; testing?: boolean; refusal?: string }>([
  { switches: {} },
  { switches: { hidePay: '1' }, refusal: '暂未开放!' },
  { switches: { iosHidePay: 1, iosPayTip: 'Not on this phone' }, on: ['onIOS'], refusal: 'Not on this phone' },
  { switches: { hidePay: 1 }, testing: true },
  { switches: {}, on: APPLE_GAME, refusal: '暂未开放!' },
  { switches: { iosShowPay: 2 }, on: APPLE_GAME },
])('offers purchases where one can pay: $switches on $on', ({ switches, on = [], testing = false, refusal }) => {
  for (const test of on) vi.spyOn(EngineUtil, test, 'get').mockReturnValue(true);
  FW.SdkConfig = new SdkConfig();
  FW.SdkConfig.parseBackgroundData({ gameConfig: { extendChannelConfig: switches }, updateConfig: {} });
  FW.SdkConfig.isCanPayTest = testing;
  const sdk = new SdkBaseApp();
  // Asked without an argument, isCanPay must refuse silently, so there are no tips yet.
  expect([sdk.isShowPayBtn(), sdk.isCanPay(), tips]).toEqual([!refusal, !refusal, []]);
  sdk.isCanPay(true);
  expect(tips).toEqual(refusal ? [refusal] : []);
});

it('copies through the host, and says so when it is done', () => {
  const sdk = new SdkBaseApp();
  expect(sdk.copyContent('code')).toBe(false);
  onTestFinished(() => void (boot.qg = undefined));
  boot.qg = {};
  // A host that lacks setClipboardData is refused just like no host at all.
  expect(sdk.copyContent('code')).toBe(false);
  const copied: string[] = [];
  // This host succeeds at once, so the tip is there as soon as copyContent returns.
  boot.qg.setClipboardData = ({ data, text, success }) => (copied.push(data, text), success?.({ errMsg: '' }));
  expect(sdk.copyContent('code')).toBe(true);
  expect([copied, tips]).toEqual([['code', 'code'], ['复制成功']]);
});
