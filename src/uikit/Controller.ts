import { complain } from '../engine';
import type { Component } from './Component';
import type { ControllerData } from './format';

const NONE: readonly number[] = [];

/** Pairs of pages that mean yes and no. */
type Pair =
  | ['是', '否']
  | ['yes', 'no']
  | ['有', '无']
  | ['显示', '隐藏']
  | ['勾选', '不勾选']
  | ['选中', '未选中']
  | ['true', 'false'];

const NO = new Map<string, string>([
  ['是', '否'],
  ['yes', 'no'],
  ['有', '无'],
  ['显示', '隐藏'],
  ['勾选', '不勾选'],
  ['选中', '未选中'],
  ['true', 'false'],
] satisfies Pair[]);

/** Takes `isOn` from controllers whose pages `P` have no such pair. */
export type Switchable<P extends string> = true extends (
  Pair extends infer T ? (T extends [infer Yes, infer No] ? ([Yes | No] extends [P] ? true : never) : never) : never
)
  ? unknown
  : { isOn: never };

/** Switches between named pages, on which the children of its component depend. `P` is the union of their names. */
export class Controller<P extends string = string> {
  private selected: number;

  constructor(
    private readonly data: ControllerData,
    /** Its place among the controllers of its component. */
    private readonly index: number,
    private readonly owner: Component,
  ) {
    this.selected = data.start ?? 0;
  }

  get name(): string {
    return this.data.name;
  }

  get pages(): readonly P[] {
    return this.data.pages as P[];
  }

  get selectedPage(): P {
    return this.pages[this.selected] ?? ('' as P);
  }
  set selectedPage(page: P) {
    this.select(page);
  }

  /** The same as a call, for a controller that a view may lack: `tmc('状态')?.setSelectedPage('已领取')`. */
  setSelectedPage(page: P): void {
    this.select(page);
  }

  /** For controllers with a page for yes and one for no, whatever these are called. */
  get isOn(): boolean {
    return NO.has(this.selectedPage);
  }
  set isOn(on: boolean) {
    const yes = this.data.pages.find((page) => NO.has(page)) ?? '';
    this.select(on ? yes : NO.get(yes)!);
  }

  get selectedIndex(): number {
    return this.selected;
  }
  set selectedIndex(index: number) {
    if (index === this.selected) return;
    if (this.data.pages[index] === undefined) this.complain(`page number ${index}`);
    else {
      this.selected = index;
      this.owner.pageChanged(this.index);
      for (const child of this.data.leads ?? NONE) {
        const part = this.owner.piece(child) as Component;
        if (!part.destroyed) part.getController(this.name)?.select(this.selectedPage);
      }
    }
  }

  hasPage(page: string): boolean {
    return this.data.pages.includes(page);
  }

  /** For pages that data names; an unknown one leaves the controller as it is. */
  select(page: string): void {
    const index = this.data.pages.indexOf(page);
    if (index < 0) this.complain(`page "${page}"`);
    else this.selectedIndex = index;
  }

  private complain(missing: string): void {
    complain(`Controller "${this.name}" of ${this.owner.describe} has no ${missing}`);
  }
}
