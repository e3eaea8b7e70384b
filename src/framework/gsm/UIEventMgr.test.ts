/*
 * Checks when `UIEventMgr` takes listeners off. Three objects differ in whether they stay on the
 * root and whether their caller is alive, and only the one that has lost both may fall silent.
 */
import { expect, it } from 'vitest';
import { Component, Root } from '../../uikit';
import { UIEventMgr } from './UIEventMgr';

it('keeps one listener for each event, and takes off those whose object and caller are gone', () => {
  const root = new Root();
  const manager = new UIEventMgr();
  const alive = { destroyed: false };
  const gone = { destroyed: false };
  const calls: string[] = [];
  const listen = (object: Component, caller: object, name: string): void => {
    const listener = () => void calls.push(name);
    object.on('click', caller, listener);
    manager.setEvent(object, { type: 'click', caller, listener });
  };
  const [shown, taken, held] = ['shown', 'taken', 'held'].map((name) => {
    const object = root.addChild(new Component());
    listen(object, gone, `former ${name}`);
    // The second listener for the same object and event must displace the "former" one, even where
    // the caller differs, as for held.
    listen(object, name === 'held' ? alive : gone, name);
    return object;
  }) as [Component, Component, Component];
  const click = () => {
    for (const object of [shown, taken, held]) object.emit('click', undefined as never);
    // Returns the names and empties the list for the next round.
    return calls.splice(0);
  };

  expect(click()).toEqual(['shown', 'taken', 'held']);
  gone.destroyed = true;
  taken.removeFromParent();
  held.removeFromParent();
  manager.offAll();
  // shown keeps its listener because it is still on the root, held because its caller is alive.
  expect(click()).toEqual(['shown', 'held']);
  for (const object of [taken, held, root]) object.dispose();
});
