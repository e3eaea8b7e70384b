import type { Unsettled } from '../settle';

interface Content {
  readonly parent: Unsettled | undefined;
  readonly name: string;
  placeContent(): void;
}

/** Has a text place its own content, or take its own size, when all around it has been placed. */
export class Pending implements Unsettled {
  waits = false;
  run = 0;

  constructor(private readonly text: Content) {}

  get parent(): Unsettled | undefined {
    return this.text.parent;
  }

  get describe(): string {
    return `text "${this.text.name}"`;
  }

  arrange(): void {
    this.text.placeContent();
  }

  arranged(): void {}
}
