/*
 * Checks before which lines `withTimes` puts a time, using lines that have nothing but `sendTime`.
 */
import { beforeEach, expect, it } from 'vitest';
import { Game } from '../../../Game';
import { ModelChat } from '../../../model/ModelChat';
import type { ChatLine } from './message';
import { withTimes } from './times';

// Made from the prototype without running the constructor, so no game has to be started.
beforeEach(() => void Object.assign(Game, { ModelMgr: { ModelChat: Object.create(ModelChat.prototype) as ModelChat } }));

// 599 lies in slot 0, 600 and 1199 both in slot 1, so 1199 gets no time of its own.
it.each([
  { times: [599, 600, 1199], rows: ['at 599', 599, 'at 600', 600, 1199] },
  { times: [599, 600], mayHaveOlder: true, rows: [599, 'at 600', 600] },
  { times: [], rows: [] },
])('tells the time once in ten minutes of the server: $rows', ({ times, mayHaveOlder, rows }) => {
  const lines = times.map((sendTime) => ({ cmdChatItem: { sendTime } }) as ChatLine);
  const shown = withTimes(lines, mayHaveOlder).map(({ cmdChatItem: { isTime, sendTime } }) =>
    isTime ? `at ${sendTime}` : sendTime,
  );
  expect(shown).toEqual(rows);
});
