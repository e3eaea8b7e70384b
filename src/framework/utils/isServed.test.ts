import { afterEach, beforeEach, expect, it, onTestFinished } from 'vitest';
import { advance } from '../../../tests/kit';
import { host } from '../../engine';
import { FWEventCenter, FWEventCenterEventType } from '../event/FWEventCenter';
import { FW } from '../FW';
import { isServed } from './isServed';

const { fetch } = host;
let gone: string[];

beforeEach(() => {
  gone = [];
  const { eventProxy } = (FW.EventCenter = FWEventCenter.instance);
  eventProxy.addFunctionListener(FWEventCenterEventType.fileGone, (file) => gone.push(file));
  // The listener adds to whichever list `gone` holds at the time, so one left from an earlier test
  // would record each address twice.
  onTestFinished(() => eventProxy.removeAll());
});
afterEach(() => void (host.fetch = fetch));

it.each([
  { status: 200, served: true, told: false },
  { status: 404, served: false, told: true },
  { status: 410, served: false, told: true },
  // Some don't answer such questions
  { status: 405, served: true, told: false },
  { status: 503, served: true, told: false },
])('finds out what has become of a file: $status', async ({ served, status, told }) => {
  host.fetch = async () => new Response(null, { status });
  expect([await isServed('a.js'), gone]).toEqual([served, told ? ['a.js'] : []]);
});

it('waits five seconds at most, and gives the connection back', async () => {
  let signal: AbortSignal | null | undefined;
  host.fetch = (_, options) => {
    ({ signal } = options!);
    // Never settles, so the time limit alone can end the wait. The checks at 4900 and 5100
    // milliseconds enclose the limit of 5000.
    return new Promise(() => {});
  };
  const answer = isServed('a.js');
  await advance(4900);
  expect(signal!.aborted).toBe(false);
  await advance(200);
  expect([await answer, signal!.aborted, gone]).toEqual([true, true, []]);
});
