/*
 * Joins the pieces with bars, so each row shows where a line may break.
 */
import { expect, it } from 'vitest';
import { pieces } from './breaking';

// The hyphen in "well-made" stands between letters and breaks; that of "-5" doesn't.
it.each([
  ['Go to the hall', 'Go |to |the |hall'],
  ['领取奖励', '领|取|奖|励'],
  ['胜利，前进！', '胜|利，|前|进！'],
  ['（可选）完成《任务》', '（可|选）|完|成|《任|务》'],
  ['剩余10/20个', '剩|余|10/20|个'],
  ['Lv.5兵营', 'Lv.5|兵|营'],
  ['他说"好"', '他|说"好"'],
  ['well-made -5 units', 'well-|made |-5 |units'],
  ['10\u00a0km 远', '10\u00a0km |远'],
  ['one\ntwo', 'one|\n|two'],
  ['好👍🏽的👨‍👩‍👧', '好|👍🏽|的|👨‍👩‍👧'],
  ['获得\ufffc5，\ufffc', '获|得|\ufffc5，|\ufffc'],
])('%j breaks into %j', (text, cut) => expect(pieces(text).join('|')).toBe(cut));
