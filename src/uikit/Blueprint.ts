import type { Controller } from './Controller';
import type { BoxData, ComponentData, ConditionData } from './format';
import type { Box } from './layout/Box';
import { compileLayout } from './layout/recipe';
import { ChangingChild } from './pages';

/** What all components of one design share, worked out when the first of them is made. */
export class Blueprint {
  readonly changing: readonly ChangingChild[];
  /** Texts and the pictures that they stand on, by their indices. */
  readonly standing: readonly (readonly [text: number, picture: number])[];
  /** Controllers that places and sizes depend on, by their indices. */
  readonly placing = new Set<number>();
  /** Children that hold their room while they are hidden, by their indices. */
  readonly keeping = new Set<number>();
  /** Children that need not be made before they are shown or somebody asks for them, by their indices. */
  readonly patient = new Set<number>();
  private readonly spare: Box[] = [];

  constructor(readonly data: ComponentData) {
    const { children, controllers = [], box } = data;
    const around = conditionsAround(box);
    this.noteKeeping(box, false);
    this.changing = children.flatMap((child, index) => {
      const shown = [...(around.get(index) ?? []), ...(child.shown ? [child.shown] : [])];
      return shown.length || child.when ? [new ChangingChild(index, child, shown, controllers)] : [];
    });
    this.standing = children.flatMap((child, index) =>
      'on' in child && typeof child.on === 'number' ? [[index, child.on] as const] : [],
    );
    this.notePatient();
    this.spare.push(compileLayout(data, this.placing));
  }

  /** Whether a child waits to be made while the pages are like this. */
  isPatient(index: number, controllers: readonly Controller[]): boolean {
    if (!this.patient.has(index)) return false;
    const changing = this.changing.find((each) => each.index === index);
    return this.data.children[index]!.visible === false || !(changing?.isShown(controllers) ?? true);
  }

  /** Others look at the rest, or at its place among its siblings. */
  private notePatient(): void {
    const { children, controllers = [], mask } = this.data;
    const known = new Set([
      ...this.keeping,
      ...this.standing.map(([, below]) => below),
      ...controllers.flatMap(({ leads = [] }) => leads),
    ]);
    const names = children.map(({ name }) => name);
    for (const [index, { name, order }] of children.entries())
      if (!known.has(index) && index !== mask && !order && (!name || names.indexOf(name) === names.lastIndexOf(name)))
        this.patient.add(index);
  }

  private noteKeeping({ items, keep, skin }: BoxData, around: boolean): void {
    if (skin !== undefined && (keep || around)) this.keeping.add(skin);
    for (const item of items)
      if ('items' in item) this.noteKeeping(item, around || !!keep);
      else if (item.keep || keep || around) this.keeping.add(item.child);
  }

  /**
   * The cells of the layout, to be given back after use. There are more than one set only when a component holds others
   * of its own design, in a list, and asks for their size meanwhile.
   */
  takeLayout(): Box {
    return this.spare.pop() ?? compileLayout(this.data, this.placing);
  }

  returnLayout(layout: Box): void {
    this.spare.push(layout);
  }
}

/** Conditions of the boxes around each child. */
function conditionsAround(box: BoxData): Map<number, ConditionData[]> {
  const found = new Map<number, ConditionData[]>();
  const walk = ({ shown, skin, items }: BoxData, outer: ConditionData[]): void => {
    const conditions = shown ? [...outer, shown] : outer;
    if (!conditions.length && !items.some((item) => 'items' in item)) return;
    if (skin !== undefined) found.set(skin, conditions);
    for (const item of items)
      if ('items' in item) walk(item, conditions);
      else found.set(item.child, conditions);
  };
  walk(box, []);
  return found;
}

const blueprints = new WeakMap<ComponentData, Blueprint>();

export function blueprintOf(data: ComponentData): Blueprint {
  let blueprint = blueprints.get(data);
  if (!blueprint) blueprints.set(data, (blueprint = new Blueprint(data)));
  return blueprint;
}
