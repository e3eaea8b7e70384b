import { complain } from '../engine';
import type { ControllerData } from './format';

/** Switches between named pages, on which the children of its component depend. `P` is the union of their names. */
export class Controller<P extends string = string> {
  readonly name: string;
  private index: number;

  constructor(
    private readonly data: ControllerData,
    /** Told after the page has changed, with the former page. */
    private readonly changed: (controller: Controller, former: string) => void,
  ) {
    this.name = data.name;
    this.index = data.start ?? 0;
  }

  get pages(): readonly P[] {
    return this.data.pages as P[];
  }

  get selectedPage(): P {
    return this.pages[this.index] ?? ('' as P);
  }
  set selectedPage(page: P) {
    this.select(page);
  }

  get selectedIndex(): number {
    return this.index;
  }
  set selectedIndex(index: number) {
    if (index === this.index) return;
    if (this.pages[index] === undefined) {
      complain(`Controller "${this.name}" has no page number ${index}`);
      return;
    }
    const former = this.selectedPage;
    this.index = index;
    this.changed(this, former);
  }

  hasPage(page: string): boolean {
    return this.data.pages.includes(page);
  }

  /** For pages that data names; an unknown one leaves the controller as it is. */
  select(page: string): void {
    const index = this.data.pages.indexOf(page);
    if (index < 0) complain(`Controller "${this.name}" has no page "${page}"`);
    else this.selectedIndex = index;
  }
}
