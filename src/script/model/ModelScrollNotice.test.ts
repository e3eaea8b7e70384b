/*
 * Checks when texts run over the screen, by noting the server's second at which each event
 * arrives. Notices come from three sides: added directly, by a key of the tables, or from the
 * operator's answer, which a spy on the HTTP client supplies. The model looks for due notices
 * every two seconds, so later times are compared with closeTo(…, -1), which allows less than five
 * seconds either way.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { advance } from '../../../tests/kit';
import { enterGame } from '../../../tests/kit/game';
import { FW } from '../../framework/FW';
import { EventCenterEventType } from '../controller/EventCenter';
import { Game } from '../Game';
import type { ModelScrollNotice } from './ModelScrollNotice';

const MINUTE = 60_000;

let notices: ModelScrollNotice;
let now: number;
/** Seconds after the start at which each text was shown. */
let shown: Record<string, number[]>;

beforeEach(async () => {
  await enterGame();
  // There is a siege at noon
  vi.spyOn(Game.ModelMgr.ModelCapital, 'showNoticeActivityOpen').mockReturnValue();
  notices = Game.ModelMgr.ModelScrollNotice;
  now = Game.ModelMgr.ModelTime.serverTime!;
  shown = {};
  Game.addListener(EventCenterEventType.showScrollNotice, {}, ({ content }) => {
    (shown[content] ??= []).push(Game.ModelMgr.ModelTime.serverTime! - now);
  });
});

/**
 * Start and end are relative to the beginning of the test; a negative one lies in the past.
 */
const add = (id: number, content: string, startTime: number, intervalSecond = 60, endTime = 1000): void =>
  notices.addNotice({ id, content, intervalSecond, startTime: now + startTime, endTime: now + endTime });

it('shows what has just begun at once, and a late one at its next turn', async () => {
  add(1, 'new', -1);
  add(2, 'late', -10);
  add(3, 'soon', 20);
  add(4, 'over', -100, 60, -1);
  await advance(1.7 * MINUTE);
  // 'new' is 1 second old, below the limit of 3, and counts as due. 'late' is 10 seconds old, so
  // its turn comes 60 after its start, at about 50.
  expect(shown).toEqual({
    new: [0, expect.closeTo(60, -1)],
    late: [expect.closeTo(51, -1)],
    soon: [expect.closeTo(21, -1), expect.closeTo(81, -1)],
  });
  notices.delNotice(1);
  expect([notices.getNoticeIndex(1), notices.getNoticeIndex(4)]).toEqual([-1, -1]);
  await Game.ModelMgr.onExitGame();
  await advance(MINUTE);
  expect(shown.late).toHaveLength(1);
});

it('shows a text of the tables now, and then at whole intervals of the server’s clock', async () => {
  // Both have a copy that is shown in this same second. The copies need different ids, or the
  // second would find the turn of the first and stay silent.
  notices.addNoticeByKey('chat_leagueInvite', 5);
  notices.addNoticeByKey('capital_start', 7);
  notices.addNoticeByKey('nothing', 8);
  await advance(11 * MINUTE);
  const { content } = Game.RefMgr.RefSystemMessageKey.getData('capital_start')!;
  // Tests begin at noon
  expect(shown[content]).toEqual([0, expect.closeTo(300, -1), expect.closeTo(600, -1)]);
});

it('takes the operator’s notices over by their ids, and drops what comes after the player has left', async () => {
  const written = { id: 5, content: 'first', intervalSecond: 0, startTime: String(now), endTime: String(now + 1000) };
  const ask = vi
    .spyOn(FW.Http, 'get')
    .mockResolvedValueOnce('<html>')
    .mockResolvedValue({ noticeList: [written] });
  await Promise.all([notices.requerstScrollNotice(), notices.requerstScrollNotice()]);
  await advance(5000);
  // Two requests at once share one run, so the second call is the retry after the page that was no
  // list.
  expect([ask.mock.calls.length, ask.mock.lastCall![0]]).toEqual([2, expect.stringMatching(/\/notice\/server\/1\/zh-CN$/)]);
  const keyed = '{"content":{"fileName":"mL","key":"too_often"}}';
  const others = [null, { id: 6 }, { ...written, id: 7, content: null }, { ...written, id: '8', content: 2030 }];
  ask.mockResolvedValue({ noticeList: [...others, { ...written, id: 9, content: keyed }, { ...written, content: 'second' }] });
  await notices.requerstScrollNotice();
  await advance(5000);
  // Id 5 is replaced rather than added, and the entries without content are dropped.
  expect(Object.keys(shown).sort()).toEqual(['2030', 'A little slower, please', 'first', 'second']);
  expect((await Game.ModelMgr.ModelNotice.requestNotice())![0]).toMatchObject({ id: '8', content: '2030' });

  let answer: (reply: unknown) => void;
  ask.mockReturnValue(new Promise((resolve) => (answer = resolve)));
  const late = notices.requerstScrollNotice();
  // Puts a new list in place of the one being filled, by which the late answer is recognised and
  // dropped.
  notices.clearNotice();
  answer!({ noticeList: [written] });
  await late;
  expect(notices.getNoticeIndex(5)).toBe(-1);
});
