import { expect, it } from 'vitest';
import { Emitter } from './Emitter';
import { faults } from './faults';

interface Events {
  tap: number;
}

it('calls listeners on their owner with what was bound first', () => {
  const emitter = new Emitter<Events>();
  const calls: unknown[] = [];
  const owner = { name: 'owner' };
  function note(this: { name: string }, bound: string, event: number): void {
    calls.push([this.name, bound, event]);
  }
  emitter.on('tap', owner, note, 'a').emit('tap', 1);
  emitter.off('tap', owner, note).emit('tap', 2);
  expect([calls, emitter.hearsAny]).toEqual([[['owner', 'a', 1]], false]);
});

it('skips a listener that an earlier one has taken off, and lets a new one wait for the next event', () => {
  const emitter = new Emitter<Events>();
  const view = {};
  const calls: string[] = [];
  emitter.on('tap', null, () => {
    emitter.offAll(view).on('tap', null, () => calls.push('new'));
  });
  emitter.on('tap', view, () => calls.push('closed view'));
  emitter.on('tap', null, () => calls.push('last'));
  emitter.emit('tap', 1);
  expect(calls).toEqual(['last']);
});

it('goes on after a listener that throws', () => {
  const { handle } = faults;
  const reports: unknown[] = [];
  faults.handle = (error) => reports.push(error);
  const emitter = new Emitter<Events>();
  const heard: number[] = [];
  emitter.on('tap', null, () => {
    throw new Error('broken');
  });
  emitter.on('tap', null, (event) => heard.push(event));
  emitter.emit('tap', 1);
  faults.handle = handle;
  expect([heard, reports]).toEqual([[1], [new Error('broken')]]);
});
