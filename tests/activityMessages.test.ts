import { beforeAll, expect, it } from 'vitest';
import { readProtocol } from '../localserver/protocol';
import type { Schema } from '../src/framework/net/Schema';

let game: Schema;
beforeAll(async () => {
  ({ game } = await readProtocol());
});

it.each([
  ['CmdActivityInfoReqMsg', { activityId: 0 }, '0800'],
  ['CmdActivityCalendarInfoReqMsg', {}, ''],
  [
    'CmdActivityJsonReqMsg',
    { activityId: 5, tlJsonName: ['laborSign', 'laborConfig'] },
    '080512096c61626f725369676e120b6c61626f72436f6e666967',
  ],
  ['CmdActivityNewYearInfoReqMsg', { activityId: 1 }, '0801'],
  ['CmdActivityNewYearInfoReqMsg', { activityId: 1, isRead: true }, '08011001'],
  ['CmdActivityCharmSendReqMsg', { targetPlayerId: 300n, refId: 501_019, number: 2, activityId: 7 }, '08ac02109bca1e18022007'],
  [
    'CmdActivityDragonBoatEventReqMsg',
    { activityId: 5, type: 3, consumeTime: 10, eventIndex: 7, signIndex: 4 },
    '08051003180a20074004',
  ],
  ['CmdActivityWatermelonInfoReqMsg', {}, ''],
  ['CmdActivityQuestionnaireSignReqMsg', {}, '0a0012001a0022002a0032003a00'],
])('writes %s with %o as servers know it', (name, fields, bytes) =>
  expect(Buffer.from(game.encode(name, fields)).toString('hex')).toBe(bytes),
);
