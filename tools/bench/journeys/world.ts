/*
 * Measures panning over a crowded world map. `arrive` takes a visitor to the map, has `populate`
 * send things and marches through his server session, and waits until enough of them have become
 * display objects in the page. Then the pictures in the map's tree are counted and the number goes
 * to `comparePans` with the page, so the count has to come after the arrival. The constants set
 * how dense the map is and how much must be there before measuring.
 */
import type { Page } from 'playwright-core';
import type { Container } from 'pixi.js';
import type { Session } from '../../../localserver/game/Session';
import { worldOf } from '../../../localserver/game/world/World';
import { CITY, FIELDS, MONSTER } from '../../../localserver/game/world/things';
import { now } from '../../../localserver/protocol';
import { routes } from '../../../localserver/routes';
import type { boot } from '../../../src/framework/boot';
import { CmdMarchStatus } from '../../../src/netProto/CmdInterface';
import type * as Client from '../../../src/script/Game';
import type { Visitor } from '../../../tests/browser/visitor';
import type { Journey } from '../journey';
import { comparePans } from '../panning';
import { visitVeteran } from '../visit';

// In the page
declare const myrequireObj: NonNullable<typeof boot.myrequireObj>;

/**
 * Not the number placed, which is 880: together with `MARCHES` it gives the 400 display objects
 * that must be there before measuring starts.
 */
const THINGS = 300;
const MARCHES = 100;
const KINDS = [CITY, MONSTER, FIELDS.gold, MONSTER, FIELDS.food, MONSTER, FIELDS.oil];
/** Seconds for which armies march. */
const LONG = 3600;

/** So tall that there are cells for all, and small, since filling pixels is not the script's work. */
const TALL = {
  viewport: { width: 64, height: 204 },
  hasTouch: true,
  isMobile: true,
  userAgent: 'Mozilla/5.0 (Linux; Android 13) AppleWebKit/537.36 Chrome/120.0 Mobile Safari/537.36',
};

/** Something stands on each cell around the player's city, and armies march there. */
function populate(session: Session): void {
  const world = worldOf(session.game);
  const { x, y } = world.homeOf(session.role!)!;
  // Eleven columns by 80 rows, from x - 5 to x + 5 and from y - 40 to y + 39. Cell 25, for
  // example, is in column 3 of row 2, so it lies at x - 2, y - 38.
  const cells = Array.from({ length: 11 * 80 }, (_, i) => ({ x: x - 5 + (i % 11), y: y - 40 + Math.floor(i / 11) }));
  const things = cells.map((cell, i) => ({
    ...cell,
    id: BigInt(i + 1),
    worldType: KINDS[i % KINDS.length]!,
    level: 1 + (i % 9),
  }));
  session.push('CmdWorldPointBroMsg', { worldPointGridId: [], tlCmdWorldPoint: things.map((thing) => world.pointOf(thing)) });
  for (let id = 1; id <= MARCHES; id++) {
    // Start and end mirror each other around the city, so the lines all cross there: id 10 goes
    // from (x - 3, y - 10) to (x + 3, y + 10). After 40 ids the same lines come again.
    const ends = { fromX: x - 3, fromY: y - 20 + (id % 40), toX: x + 3, toY: y + 20 - (id % 40), toType: MONSTER };
    // Spreads the armies from about 20 to 80 percent of their way: id 50 started 1800 of its 3600
    // seconds ago. Even the one furthest ahead, id 100, has 720 seconds left, so none arrives in
    // that time.
    const startTime = now() - Math.round(LONG * (0.2 + (0.6 * id) / MARCHES));
    const rest = { cmdMarchStatus: CmdMarchStatus.march_to, marchSkin: 0, relationType: 2 + (id % 3), speedUpTimes: 0 };
    session.put('CmdMarch', { id, playerId: 1n, ...ends, ...rest, startTime, endTime: startTime + LONG }, id);
  }
}

/** Whether so many things and armies have come into sight. */
const areThere = (least: number): boolean => {
  const { Game } = myrequireObj.modules['script/Game']!.exports as typeof Client;
  const { building, march } = Game.CtrlMgr.CtrlWorld!.world!;
  return building!.getGCompont()!.children.length + march!.getGCompont()!.children.length >= least;
};

/** Pictures that the map is made of: ground, things, armies and their lines, and what is written there. */
const countPictures = (page: Page): Promise<number> =>
  page.evaluate(() => {
    const { Game } = myrequireObj.modules['script/Game']!.exports as typeof Client;
    // An invisible node counts as 0 together with all below it. A plain container adds nothing
    // itself, only what its children add; what has a `renderPipeId` adds 1.
    const count = (node: Container): number =>
      node.visible ? node.children.reduce((sum, child) => sum + count(child), 'renderPipeId' in node ? 1 : 0) : 0;
    return count(Game.CtrlMgr.CtrlWorld!.world!.rootNode!);
  });

/** Brings a player before such a map. */
async function arrive(visitor: Visitor): Promise<void> {
  const { page } = visitor;
  await page.evaluate(async () => {
    const { Game } = myrequireObj.modules['script/Game']!.exports as typeof Client;
    await Game.CtrlMgr.CtrlUI.goToWorld();
    Game.CtrlMgr.CtrlWorld!.world!.setNodeScaleAni(1);
  });
  // The map is filled only after this panel has gone, and the wait for the display objects comes
  // after that.
  await visitor.gone('PanelMainWorldChange');
  const { games } = await routes.servers();
  populate([...games[0]!.sessions].at(-1)!);
  await page.waitForFunction(areThere, THINGS + MARCHES);
}

export const journey: Journey = {
  name: `A frame while panning over ${THINGS} things and ${MARCHES} armies on the map of the world, on a phone`,
  aim: 3,
  async begin(browser, address) {
    const visitor = await visitVeteran(browser, address, TALL);
    const { page } = visitor;
    await arrive(visitor);
    return comparePans(browser, address, page, await countPictures(page));
  },
};
