import type { Component } from './Component';
import { compileCondition } from './conditions';
import type { Condition } from './conditions';
import type { Controller } from './Controller';
import type { ChildBase, ConditionData, ControllerData, Look } from './format';
import type { UIObject } from './UIObject';

type Key = keyof Look;

/** What pages have changed on one child, to be put back when they no longer do. */
export interface Changed {
  /** The looks that hold, as bits. */
  looks: number;
  /** Values of the child before pages changed them, and those that pages gave it. */
  readonly before: Partial<Record<Key, unknown>>;
  readonly given: Partial<Record<Key, unknown>>;
}

/** A child that pages show, hide or make look different. All components of one design share it. */
export class ChangingChild {
  /** Controllers that it depends on, by their indices. */
  readonly asked = new Set<number>();
  private readonly shown: Condition | undefined;
  private readonly looks: readonly (readonly [Condition, Look])[];
  /** Looks that hold at the same time, put together. */
  private readonly combined = new Map<number, Look>();

  constructor(
    readonly index: number,
    private readonly design: ChildBase,
    /** Its own condition and those of the boxes around it. */
    shown: ConditionData[],
    controllers: readonly ControllerData[],
  ) {
    if (shown.length) this.shown = compileCondition({ all: shown }, controllers, this.asked);
    this.looks = (design.when ?? []).map(([condition, look]) => [compileCondition(condition, controllers, this.asked), look]);
  }

  isShown(controllers: readonly Controller[]): boolean {
    return !this.shown || this.shown(controllers);
  }

  /** Shows what the current pages want. Only what they change is written, and what code has set comes back after them. */
  update(child: UIObject, controllers: readonly Controller[], changed: Changed | undefined): Changed | undefined {
    if (this.shown) child.shownByPage = this.shown(controllers);
    let looks = 0;
    for (let i = 0; i < this.looks.length; i++) if (this.looks[i]![0](controllers)) looks |= 1 << i;
    if (looks === (changed?.looks ?? 0)) return changed;

    changed ??= { looks: 0, before: {}, given: {} };
    const { before, given } = changed;
    const former = this.combine(changed.looks);
    const look = this.combine(looks);
    changed.looks = looks;
    for (const key of keys(former)) {
      const now = read(child, key, former);
      if (!same(now, given[key])) before[key] = now;
      if (!(key in look)) this.putBack(child, key, before[key]);
    }
    const fresh = Object.fromEntries(Object.entries(look).filter(([key, value]) => former[key as Key] !== value)) as Look;
    for (const key of keys(fresh)) if (!(key in former)) before[key] = read(child, key, look);
    child.apply(fresh);
    for (const key of keys(fresh)) given[key] = read(child, key, look);
    return changed;
  }

  private putBack(child: UIObject, key: Key, value: unknown): void {
    if (key === 'words') {
      // The designed words are also the template for variables
      if (this.design.words !== undefined) child.apply({ words: this.design.words });
      if (child.text !== value) child.text = value as string;
    } else child.apply({ [key]: value ?? this.design[key] });
  }

  private combine(looks: number): Look {
    let look = this.combined.get(looks);
    if (!look) {
      look = Object.assign({}, ...this.looks.filter((_, i) => looks & (1 << i)).map((each) => each[1])) as Look;
      this.combined.set(looks, look);
    }
    return look;
  }
}

const keys = (look: Look): Key[] => Object.keys(look) as Key[];

/** The present value of what a look sets. Style, ink and size are only designed and never read. */
function read(child: UIObject, key: Key, look: Look): unknown {
  if (key === 'words') return child.text;
  if (key === 'style' || key === 'ink' || key === 'size') return undefined;
  if (key !== 'pages') return (child as Partial<Record<Key, unknown>>)[key];
  const pages: Record<string, string | undefined> = {};
  for (const name in look.pages) pages[name] = (child as Component).getController(name)?.selectedPage;
  return pages;
}

function same(a: unknown, b: unknown): boolean {
  if (a === b || !a || typeof a !== 'object') return a === b;
  return Object.entries(a).every(([name, page]) => (b as Record<string, unknown>)[name] === page);
}
