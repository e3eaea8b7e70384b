/** Lets only so many run at a time; the others wait by priority, equal ones in the order of asking. */
export class Slots {
  private busy = 0;
  private readonly waiting: { readonly priority: number; readonly begin: () => void }[] = [];

  constructor(public most: number) {}

  /** 0 is served first. Whoever took a slot gives it back. */
  take(priority: number): Promise<void> {
    if (this.busy < this.most) {
      this.busy++;
      return Promise.resolve();
    }
    return new Promise((begin) => {
      const next = this.waiting.findIndex((each) => each.priority > priority);
      this.waiting.splice(next < 0 ? this.waiting.length : next, 0, { priority, begin });
    });
  }

  give(): void {
    this.busy--;
    while (this.busy < this.most && this.waiting.length) {
      this.busy++;
      this.waiting.shift()!.begin();
    }
  }
}
