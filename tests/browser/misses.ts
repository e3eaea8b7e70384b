import type { Container } from 'pixi.js';
import { clock, stage } from '../../src/engine';
import type { MainCity } from '../../src/script/controller/mainCity/MainCity';
import type { Touch } from '../../src/script/controller/mainCity/TouchState/TouchFSM';
import type { UIObject } from '../../src/uikit';
import { INSTANT } from '../../tools/tour/time';
import { isWithin } from '../kit/sight';
import type { Spot } from '../kit/sight';
import { silhouettes } from './silhouettes';

type Kind = 'soldier' | 'building' | 'sign' | 'witch' | 'land';

/** How many touches of each kind have reached something else, and of how many. */
export type Misses = Partial<Record<Kind, { wrong: number; of: number }>>;

interface Drawn {
  readonly kind: Kind;
  readonly object: UIObject;
  /** Of what answers a drag, if anything does. */
  readonly id?: string;
}

const SIGNS = ['buildingTopHandleFlag', 'buildStatusFlag_progress', 'buildStatusFlag_img'];
/** Stage pixels by which a finger must move on to drag. */
const DRAG = 25;
/** Pixels of a thing that must be seen for anybody to aim at it. */
const VISIBLE = 200;

/** All that is drawn in a city, by its display objects. */
function drawnIn({ baseMass, building, npc }: MainCity): Map<Container, Drawn> {
  const signs = SIGNS.flatMap((layer) => building!.getGCompont(layer)!.children);
  const things: Drawn[] = building!.getEntityList().flatMap((entity) => {
    const id = entity.isCanClick() ? entity.id : undefined;
    const sub = building!.getSub(entity.id)!;
    return [
      { kind: entity.kind === 'soldier' ? 'soldier' : 'building', object: sub.comBase, id },
      ...signs.filter((sign) => sub.owns(sign)).map((object) => ({ kind: 'sign' as const, object, id })),
    ];
  });
  for (const object of npc!.getGCompont()!.children) things.push({ kind: 'witch', object });
  things.push({ kind: 'land', object: baseMass!.getGCompont('mapGridMassBlockFlag')! });
  return new Map(things.map((each) => [each.object.displayObject!, each]));
}

/** Touches each thing that is seen at so many of its points. */
export function missesIn(city: MainCity, points: Readonly<Record<Kind, number>>, random: () => number): Misses {
  const things = drawnIn(city);
  const foremost = silhouettes([...things.keys()]);
  const places = new Map<Container, Spot[]>([...things.keys()].map((node) => [node, []]));
  for (let y = 1; y < stage.height - 1; y++)
    for (let x = 1; x < stage.width - 1; x++) {
      const node = foremost(x, y);
      const isInside = [-1, 1].every((by) => foremost(x + by, y) === node && foremost(x, y + by) === node);
      if (node && isInside) places.get(node)!.push({ x, y });
    }

  const misses: Misses = {};
  const drag = watchDrags(city);
  for (const [node, spots] of places) {
    const { id, kind, object } = things.get(node)!;
    for (let i = 0; i < points[kind] && spots.length > VISIBLE; i++) {
      const spot = spots[Math.floor(random() * spots.length)]!;
      const hit = stage.hit(spot.x, spot.y);
      // Buttons of the HUD are a little larger than they look
      if (!hit || !isWithin(hit, city.stageCom!)) continue;
      const hears = isWithin(hit, object) || (kind !== 'witch' && hit === city.mapCom);
      const dragged = kind === 'witch' ? undefined : drag(spot);
      const isRight = hears && (kind === 'land' ? !city.building!.getEntity(dragged) : dragged === id);
      const count = (misses[kind] ??= { wrong: 0, of: 0 });
      count.of++;
      if (!isRight) count.wrong++;
    }
  }
  drag.end();
  return misses;
}

/** Drags from a place, and answers what that has taken; nothing moves. */
function watchDrags(city: MainCity): { (from: Spot): string | undefined; end(): void } {
  const machine = city.scroll!.touchFSM!;
  let taken: string | undefined;
  const watching = { touchBegin: ({ entityId }: Touch) => void (taken = entityId), touchMove() {}, touchCancel() {} };
  Object.assign(machine, watching);
  const drag = ({ x, y }: Spot): string | undefined => {
    taken = undefined;
    stage.fingers.press(x, y);
    const to = x < stage.width / 2 ? x + DRAG : x - DRAG;
    // The second step reaches a camera that has just taken over from a button
    for (let step = 0; step < 2; step++) stage.fingers.move(to, y);
    clock.advance(INSTANT);
    stage.fingers.lose();
    clock.advance(INSTANT);
    return taken;
  };
  return Object.assign(drag, { end: () => Object.keys(watching).forEach((name) => Reflect.deleteProperty(machine, name)) });
}
