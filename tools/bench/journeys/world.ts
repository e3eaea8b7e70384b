import type { Session } from '../../../localserver/game/Session';
import { worldOf } from '../../../localserver/game/world/World';
import { CITY, FIELDS, MONSTER } from '../../../localserver/game/world/things';
import { now } from '../../../localserver/protocol';
import { routes } from '../../../localserver/routes';
import type { Operator } from '../../../localserver/routes';
import type { boot } from '../../../src/framework/boot';
import { CmdMarchStatus } from '../../../src/netProto/CmdInterface';
import type * as Client from '../../../src/script/Game';
import { newVisitor } from '../../../tests/browser/visitor';
import type { Visitor } from '../../../tests/browser/visitor';
import type { Journey } from '../journey';
import { comparePans } from '../panning';

// In the page
declare const myrequireObj: NonNullable<typeof boot.myrequireObj>;

const THINGS = 300;
const MARCHES = 100;
const KINDS = [CITY, MONSTER, FIELDS.gold, MONSTER, FIELDS.food, MONSTER, FIELDS.oil];
/** Seconds for which armies march. */
const LONG = 3600;

/** So tall that there are cells for all, and small, since filling pixels is not the script's work. */
export const TALL = {
  viewport: { width: 64, height: 204 },
  hasTouch: true,
  isMobile: true,
  userAgent: 'Mozilla/5.0 (Linux; Android 13) AppleWebKit/537.36 Chrome/120.0 Mobile Safari/537.36',
};

/** Something stands on each cell around the player's city, and armies march there. */
export function populate(session: Session): void {
  const world = worldOf(session.game);
  const { x, y } = world.homeOf(session.role!)!;
  const cells = Array.from({ length: 11 * 80 }, (_, i) => ({ x: x - 5 + (i % 11), y: y - 40 + Math.floor(i / 11) }));
  const things = cells.map((cell, i) => ({
    ...cell,
    id: BigInt(i + 1),
    worldType: KINDS[i % KINDS.length]!,
    level: 1 + (i % 9),
  }));
  session.push('CmdWorldPointBroMsg', { worldPointGridId: [], tlCmdWorldPoint: things.map((thing) => world.pointOf(thing)) });
  for (let id = 1; id <= MARCHES; id++) {
    const ends = { fromX: x - 3, fromY: y - 20 + (id % 40), toX: x + 3, toY: y + 20 - (id % 40), toType: MONSTER };
    const times = { startTime: now() - LONG * (0.2 + (0.6 * id) / MARCHES), endTime: 0 };
    times.startTime = Math.round(times.startTime);
    times.endTime = times.startTime + LONG;
    const rest = { cmdMarchStatus: CmdMarchStatus.march_to, marchSkin: 0, relationType: 2 + (id % 3), speedUpTimes: 0 };
    session.put('CmdMarch', { id, playerId: 1n, ...ends, ...times, ...rest }, id);
  }
}

/** What can be seen there: all things and armies, once they have come into sight. */
const ARRIVED = (least: number): boolean => {
  const { Game } = myrequireObj.modules['script/Game']!.exports as typeof Client;
  const { building, march } = Game.CtrlMgr.CtrlWorld!.world!;
  return building!.getGCompont()!.children.length + march!.getGCompont()!.children.length >= least;
};

/** Brings a player before such a map. */
export async function arrive(visitor: Visitor, operator: Operator): Promise<void> {
  const { page } = visitor;
  await visitor.logIn('veteran');
  await visitor.enter();
  await page.evaluate(async () => {
    const { Game } = myrequireObj.modules['script/Game']!.exports as typeof Client;
    await Game.CtrlMgr.CtrlUI.goToWorld();
    Game.CtrlMgr.CtrlWorld!.world!.setNodeScaleAni(1);
  });
  await visitor.gone('PanelMainWorldChange');
  const { games } = await operator.servers();
  populate([...games[0]!.sessions].at(-1)!);
  await page.waitForFunction(ARRIVED, THINGS + MARCHES);
}

export const journey: Journey = {
  name: `A frame while panning over ${THINGS} things and ${MARCHES} armies on the map of the world, on a phone`,
  aim: 3,
  async run(browser, address) {
    const visitor = await newVisitor(browser, TALL);
    await visitor.page.goto(address);
    await arrive(visitor, routes);
    return comparePans(visitor.page, address, THINGS + MARCHES);
  },
};
