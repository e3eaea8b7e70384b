import { clock, stage } from '../../src/engine';
import type { EntityMainCityBuilding } from '../../src/script/controller/mainCity/entity/EntityMainCityBuilding';
import type { MainCity } from '../../src/script/controller/mainCity/MainCity';
import { randomFrom } from '../../localserver/game/world/random';
import { isWithin } from '../kit/sight';
import type { Spot } from '../kit/sight';
import { FW, Game } from '../../tools/tour/client';
import { pass, STEP } from '../../tools/tour/time';

// Runs in the page of the running game, beside it

/** What a player means by a drag. */
interface Wish {
  readonly entity: EntityMainCityBuilding;
  /** What it is to merge with. */
  readonly partner?: EntityMainCityBuilding;
  /** Place of the map to which it is dragged, and what the server is asked for then. */
  readonly to: Spot;
  readonly asked: string;
}

const MERGE = 'CmdBaseBuildingComposeReqMsg';
const MOVE = 'CmdBaseBuildingMoveReqMsg';

/** Milliseconds. */
const FRAME = 1000 / 30;
/** In which what was dropped glides to its place. */
const REST = 300;
/** Frames on the way, and until the finger is lifted. */
const WAY = { least: 8, more: 16 };
const PAUSE = 6;
/** Stage pixels by which a finger trembles, and from the edges, where it would leave the screen. */
const TREMBLE = 5;
const INSIDE = 12;

/** Most things lie too far apart, or under the HUD. */
const TRIES = 100;

const random = randomFrom(11);
const below = (limit: number): number => Math.floor(random() * limit);
const pick = <T>(list: readonly T[]): T | undefined => list[below(list.length)];

/** As fast as the game can follow: a drag waits neither for the server nor for files. */
async function frames(count: number): Promise<void> {
  for (; count > 0; count--) {
    clock.advance(FRAME);
    await Promise.resolve();
  }
}

/** What a drop asks the server for. */
interface Request {
  readonly tlBaseBuildingIds?: readonly number[];
  readonly cmdBaseBuildingLocation?: Spot;
}

/** Refuses it, so that the city stays as it is, and tells of it. */
function refuseDrops(tell: (asked: string) => void): void {
  const { AppNetwork } = Game;
  const send = AppNetwork.send.bind(AppNetwork) as (name: string, request: Request) => Promise<unknown>;
  const answer = async (name: string, request: Request): Promise<unknown> => {
    if (name !== MERGE && name !== MOVE) return send(name, request);
    const { x, y } = request.cmdBaseBuildingLocation ?? {};
    tell(name === MERGE ? `merge ${request.tlBaseBuildingIds![0]}` : `move ${x},${y}`);
    return undefined;
  };
  Object.assign(AppNetwork, { send: answer });
}

const movable = (city: MainCity): EntityMainCityBuilding[] =>
  city.building!.getEntityList().filter(({ com, isFixed, kind }) => {
    if (isFixed || kind === 'decorate') return false;
    return Game.ModelMgr.ModelBaseBuilding.isCanMoveBuild(com.refId, com.id);
  });

function wishMerge(city: MainCity): Wish | undefined {
  const { ModelBaseBuilding } = Game.ModelMgr;
  const ready = movable(city).filter(
    ({ com }) =>
      ModelBaseBuilding.isCanComposeBuilding(com.refId, com.id) && ModelBaseBuilding.isCanComposeBuildTech(com.refId, com.level),
  );
  const entity = pick(ready);
  const { com } = entity ?? {};
  const partner = pick(ready.filter((each) => each !== entity && each.com.refId === com!.refId && each.com.level === com!.level));
  return partner && { entity: entity!, partner, to: { x: partner.com.x, y: partner.com.y }, asked: `merge ${partner.com.id}` };
}

function wishMove(city: MainCity): Wish | undefined {
  const { mainCityHelp } = city;
  const entity = pick(movable(city));
  if (!entity) return undefined;
  const { gx, gy, id, refId } = entity.com;
  const [x, y] = [gx + below(15) - 7, gy + below(15) - 7];
  const isFree = (x !== gx || y !== gy) && mainCityHelp.isGridCanMoveBuilding1(x, y, refId, id);
  return isFree ? { entity, to: { ...mainCityHelp.getBuildingCenterPos(x, y, refId) }, asked: `move ${x},${y}` } : undefined;
}

/** Whether a finger reaches the map there, and not the HUD. */
const isFree = (city: MainCity, { x, y }: Spot): boolean =>
  Math.min(x, y, stage.width - x, stage.height - y) > INSIDE && isWithin(stage.hit(x, y), city.mapCom);

/** From the middle of a thing to where the guiding hand takes hold of it. */
function gripOf(city: MainCity, { com }: EntityMainCityBuilding, partner: EntityMainCityBuilding): Spot {
  const { guideFinger } = city;
  guideFinger!.showGuideFinger(com.gx, com.gy, partner.com.gx, partner.com.gy);
  const { x, y } = guideFinger!.getGCompont()!.children[0]!;
  guideFinger!.removeGuideFinger();
  return { x: x - com.x, y: y - com.y };
}

/** Has the way end anywhere on the screen. Answers its ends on the stage if the player can go it. */
async function look(city: MainCity, { entity, partner, to }: Wish): Promise<readonly [Spot, Spot] | undefined> {
  const scale = city.mapCom.scaleX;
  const { height, width } = city.stageCom!;
  city.cameraAtMapPos(to.x + (0.5 - random()) * (width / scale), to.y + (0.5 - random()) * (height / scale));
  await pass(4 * STEP);
  const grip = partner ? gripOf(city, entity, partner) : { x: 0, y: 0 };
  const onStage = ({ x, y }: Spot): Spot => ({ ...city.getStageXYByMapXY(x + grip.x, y + grip.y) });
  const way = [onStage(entity.com), onStage(to)] as const;
  const isHeld = !!partner || city.building!.checkSelectEntity(way[0].x, way[0].y) === entity.id;
  return isHeld && way.every((spot) => isFree(city, spot)) ? way : undefined;
}

async function drag(from: Spot, to: Spot): Promise<void> {
  const { fingers } = stage;
  const moveTo = async (share: number): Promise<void> => {
    const [x, y] = [from.x + (to.x - from.x) * share, from.y + (to.y - from.y) * share];
    fingers.move(x + (random() * 2 - 1) * TREMBLE, y + (random() * 2 - 1) * TREMBLE);
    await frames(1);
  };
  fingers.press(from.x, from.y);
  await frames(1);
  const steps = WAY.least + below(WAY.more);
  for (let step = 1; step <= steps; step++) await moveTo(step / steps);
  for (let pause = below(PAUSE); pause; pause--) await moveTo(1);
  fingers.release(to.x, to.y);
}

/** Drags things onto their like, as the guiding hand does, and to free ground by turns, wherever on the screen. Answers what went wrong. */
export async function tryDrags(city: MainCity, count: number, isAtRest: () => boolean): Promise<string[]> {
  let asked = '';
  refuseDrops((request) => (asked = request));
  const failures: string[] = [];
  let done = 0;
  for (let tries = count * TRIES; done < count && tries; tries--) {
    const wish = (done % 2 ? wishMove : wishMerge)(city);
    const ends = wish && (await look(city, wish));
    if (!ends) continue;
    const [from, to] = ends;
    asked = 'nothing';
    await drag(from, to);
    await pass(REST);
    while (!isAtRest()) await pass(STEP);
    await pass(REST);
    done++;
    const way = [from, to].map(({ x, y }) => `${Math.round(x)},${Math.round(y)}`).join(' to ');
    if (asked !== wish.asked) failures.push(`${way}: ${asked} instead of ${wish.asked}`);
    // What the shop offers, or a new level
    await FW.GamePanelMgr.removeAllGamePanel();
  }
  return done < count ? [...failures, `only ${done} drags were possible`] : failures;
}
