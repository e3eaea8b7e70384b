import { expect, it, vi } from 'vitest';
import type { GameServer } from '../localserver/game/GameServer';
import { Refusal } from '../localserver/game/requests';
import { FW } from '../src/framework/FW';
import { List } from '../src/uikit';
import type { UIObject } from '../src/uikit';
import { tap } from './kit';
import { enterGame, settled } from './kit/game';
import type { Player } from './kit/game';
import { see } from './kit/sights';
import { features, leave, pass, rest, serveConsole } from './kit/tour';
import { stepsOnTop } from './kit/ways';

/** Screens with a button that leads to what they show already, or that name things by tables which were refused. */
const OTHERS = ['explorer/monsters', 'treasureFever/records'];

/** Milliseconds after which whoever waits only does so for what was refused. */
const PATIENCE = 3000;

/** Milliseconds in which what floats over the last screen comes again. */
const ECHO = 5000;

const onTop = () => FW.GamePanelMgr.getRunningGamePanel();

/** Refuses all requests but one that runs by the clock. Answers what tells how many there were, and what ends it. */
function refuseAll({ answers }: GameServer) {
  const { CmdSystemSyncTimeReqMsg: _clock, ...others } = answers;
  let count = 0;
  const refuse = (): never => {
    count++;
    throw new Refusal('');
  };
  for (const name of Object.keys(others)) Object.assign(answers, { [name]: refuse });
  return { asked: () => count, end: () => void Object.assign(answers, others) };
}

/** Ways that need what was refused fail. */
async function open(way: () => unknown): Promise<void> {
  await leave();
  await Promise.resolve()
    .then(way)
    .catch(() => {});
  await rest();
}

const placeOf = (object: UIObject): string =>
  object.parent ? `${placeOf(object.parent)}/${object.name || object.parent.getChildIndex(object)}` : '';

/** Rows may be chosen already, and then do nothing. */
const buttons = (): Map<string, UIObject> =>
  new Map(stepsOnTop().flatMap((each) => (each.parent instanceof List ? [] : [[placeOf(each), each]])));

/** By their places, whether buttons of the panel on top do anything. All is refused meanwhile, so that they change nothing. */
async function tapAll({ server, tips }: Player, places = [...buttons().keys()]): Promise<Map<string, boolean>> {
  const { asked, end } = refuseAll(server);
  const panel = onTop();
  const found = new Map<string, boolean>();
  for (const place of places) {
    while (onTop() && onTop() !== panel) await FW.GamePanelMgr.removeGamePanel(onTop()!);
    const button = buttons().get(place);
    if (!button) continue;
    // Its list would still glide to it when the next one is tapped, and take that tap for its stop
    for (let { parent } = button; parent; { parent } = parent) if (parent instanceof List) parent.revealsTapped = false;
    const state = (): string => JSON.stringify([asked(), tips.length, see()]);
    const before = state();
    // Some lie under others
    const isTapped = await tap(button).then(
      () => true,
      () => false,
    );
    await rest();
    await settled();
    if (isTapped) found.set(place, state() !== before);
  }
  end();
  return found;
}

it('no button falls silent because the requests of its screen were refused once', { timeout: 300_000 }, async () => {
  const game = await enterGame('veteran');
  serveConsole(game);
  const { waitUntil } = FW.Task;
  vi.spyOn(FW.Task, 'waitUntil').mockImplementation((isMet, caller, frames) => waitUntil(isMet, caller, frames, PATIENCE));
  const silent: Record<string, string[]> = {};
  for (const { feature, load } of features) {
    const { screens = {} } = await load();
    for (const [name, way] of Object.entries(screens)) {
      const screen = `${feature}/${name}`;
      if (OTHERS.includes(screen)) continue;
      const { asked, end } = refuseAll(game.server);
      await open(way);
      end();
      if (!asked()) continue;
      const dead = [...(await tapAll(game))].flatMap(([place, works]) => (works ? [] : [place]));
      if (!dead.length) continue;
      await open(way);
      const usual = await tapAll(game, dead);
      const lost = dead.filter((place) => usual.get(place));
      if (lost.length) silent[screen] = lost;
    }
  }
  await leave();
  await pass(ECHO);
  expect(silent).toEqual({});
});
