/*
 * Checks the word filter in two ways: masking forbidden words in a text, and knowing names that
 * sound like a protected one. `filter` sets language and tables and hands out the table object to
 * be asked. The lists contain rows that can't be read on purpose, as one bad row must not spoil
 * the others.
 */
import { expect, it, onTestFinished, vi } from 'vitest';
import { useTables } from '../../../tests/kit/tables';
import { logSink } from '../../framework/base/log';
import { boot } from '../../framework/boot';
import { FW } from '../../framework/FW';
import { SdkConfig } from '../../framework/sdk/SdkConfig';
import { Game } from '../Game';
import type { RefForbidWord } from './RefForbidWord';

/**
 * Puts a fresh `SdkConfig` in place, so that the mocked language touches no other test, and keeps
 * the log quiet about unreadable rows. Both are undone when the test ends.
 */
function filter(language: string, names: readonly string[], pairs: readonly Record<string, string>[] = []): RefForbidWord {
  const { SdkConfig: former } = FW;
  FW.SdkConfig = new SdkConfig();
  vi.spyOn(FW.SdkConfig, 'getLanguage').mockReturnValue(language);
  vi.spyOn(logSink, 'write').mockReturnValue();
  onTestFinished(() => {
    FW.SdkConfig = former;
    vi.restoreAllMocks();
  });
  useTables({ RefForbidWord: names.map((name) => ({ name })), RefForbidWord2: pairs });
  return Game.RefMgr.RefForbidWord;
}

// One star stands for each hidden character. In English 'x abc y' gets five, since the spaces on
// both sides go too, while 'abcd' stays as another word; in Chinese 'abc' is found inside 'xabcy'
// and gets three. Of two words that overlap the longer one is hidden whole.
it.each([
  { language: 'en-US', text: 'x abc y', masked: 'x*****y' },
  { language: 'en-US', text: 'ABC abcd', masked: '*** abcd' },
  { language: 'zh-CN', text: 'xabcy', masked: 'x***y' },
  { language: 'zh-CN', text: '你这个大坏蛋', masked: '你这个***' },
  { language: 'zh-CN', text: 'what? (a+b)', masked: 'what? *****' },
  { language: 'zh-CN', text: 'call 8964 now', masked: 'call **** now' },
  // Words of a pair only count together, and a group ends with its first gap
  { language: 'zh-CN', text: 'free diamonds', masked: '**** ********' },
  { language: 'zh-CN', text: 'free gold', masked: 'free gold' },
  { language: 'zh-CN', text: 'cheap diamonds', masked: 'cheap diamonds' },
  { language: 'zh-CN', text: '', masked: '' },
])('hides "$text" as "$masked" in $language, whatever rows can’t be read', ({ language, text, masked }) => {
  // One whole pair, one row that is no valid pattern, and one with a first word but no second,
  // which must hide nothing.
  const pairs = [{ nameA1: 'free', nameB1: 'diamonds' }, { nameA2: '[' }, { nameA1: 'cheap' }] as Record<string, string>[];
  const words = filter(language, ['abc', '[', '坏蛋', '大坏蛋', '(a+b)', 8964 as never, 'abc'], pairs);
  expect([words.forbidWordStr(text), words.isHaveForbidWord(text)]).toEqual([masked, masked.includes('*')]);
});

it('finds words between whose letters stand others, where the edition is strict', () => {
  boot._isNeedStrictForbidWord_ = 1;
  onTestFinished(() => void Reflect.deleteProperty(boot, '_isNeedStrictForbidWord_'));
  const words = filter('en-US', ['abc', 'o?']);
  // 'a-b 1c' is hidden whole, strangers included: six characters, six stars. The question mark of
  // 'o?' counts as a letter like others, not as part of a pattern.
  expect(words.forbidWordStr('a-b 1c, o.? abd')).toBe('******, *** abd');
});

// Blanks of several kinds don't disguise a name, nor do other characters of the same sound. In
// Latin letters only the whole name counts. The talk at the end must pass, though some of it comes
// close.
it.each([
  { name: '岑琼蕊', isIllegal: true },
  { name: ' 岑 琼\u3000蕊\u3164 ', isIllegal: true },
  { name: 'cenqiongrui', isIllegal: true },
  { name: '我是涔穷瑞呀', isIllegal: true },
  { name: 'my cenqiongrui', isIllegal: false },
  { name: '', isIllegal: false },
  ...[
    ['奥菈', '沈大河', '加入联盟赠大礼', '官方大力支持新服', '客服什么时候上班？', '充大值送小礼，退款找客服', '解小风波'],
    ['今晚八点打要塞，都来', '谁有多余的木头，换点矿石', '小心，河对岸有龙', '我去接小峰，十分钟后回来', '运小营的兵去前线'],
  ].flatMap((talk) => talk.map((name) => ({ name, isIllegal: false }))),
])('knows "$name" for an impostor by its sound: $isIllegal', ({ name, isIllegal }) => {
  // The table of words is empty here, so the verdict can't come from its rows.
  expect(filter('zh-CN', []).isHaveIllegalName(name)).toBe(isIllegal);
});
