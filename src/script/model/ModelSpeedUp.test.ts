/*
 * Checks the price in diamonds of finishing something at once, with rates given as seconds per
 * diamond, one for the first hour and one for the time beyond it. No game is entered: tables are
 * filled by hand and the log is replaced by a spy.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { useTables } from '../../../tests/kit/tables';
import { logSink } from '../../framework/base/log';
import { ModelSpeedUp } from './ModelSpeedUp';

afterEach(() => void vi.restoreAllMocks());

// A part of a diamond costs a whole one: 3601 seconds of kind 1 are 3600 / 60 = 60 and one second
// more, so 61. Kind 4 has no rates.
it.each([
  { seconds: 0, type: 1, diamonds: 0 },
  { seconds: -30, type: 1, diamonds: 0 },
  { seconds: 30, type: 1, diamonds: 1 },
  { seconds: 3600, type: 1, diamonds: 60 },
  { seconds: 3601, type: 1, diamonds: 61 },
  { seconds: 7200, type: 2, diamonds: 60 },
  { seconds: 3601, type: 3, diamonds: 37 },
  { seconds: 3601, type: 4, diamonds: 0 },
])('finishes $seconds seconds of kind $type for $diamonds diamonds', ({ seconds, type, diamonds }) => {
  const write = vi.spyOn(logSink, 'write').mockReturnValue();
  useTables({
    RefGameConfig: [
      { key: 'soldierProductSpeedUpConsume', value: 60 },
      { key: 'soldierProductSpeedUpOverHourConsume', value: 120 },
      { key: 'soldierFixSpeedUpConsume', value: 90 },
      { key: 'soldierFixSpeedUpOverHourConsume', value: 180 },
    ],
    RefTechConfig: [
      { key: 'techSpeedUpConsume', value: 100 },
      { key: 'techSpeedUpOverHourConsume', value: 200 },
    ],
  });
  expect(new ModelSpeedUp().calcSpeedUpCostDiamond(seconds, type)).toBe(diamonds);
  // Missing rates are logged once and cost 0; the other kinds must log nothing, even when their
  // price is 0 too.
  expect(write).toHaveBeenCalledTimes(type === 4 ? 1 : 0);
});
