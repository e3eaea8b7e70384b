import type { WxUtil } from '../utils/WxUtil';

const ENTRY = 'orderQueryId';

/**
 * Numbers of the orders that the player has paid, or is paying, until the payment service has confirmed them. The host keeps
 * them over a restart. As long as nobody knows what it has kept, nothing is written over it.
 */
export class PendingOrders {
  private ids: readonly string[] = [];
  private isRead = false;
  private isSaved = true;
  /** Confirmed before the stored ones were read. */
  private readonly done = new Set<string>();
  private last: Promise<unknown> = Promise.resolve();

  constructor(private readonly host: WxUtil) {}

  list(): Promise<readonly string[]> {
    return this.next(async () => {
      await this.save();
      return this.ids;
    });
  }

  /** Answers whether the order would outlast a restart. */
  add(id: string): Promise<boolean> {
    return this.change((ids) => [...ids.filter((each) => each !== id), id]);
  }

  remove(id: string): Promise<boolean> {
    this.done.add(id);
    return this.change((ids) => ids.filter((each) => each !== id));
  }

  private change(change: (ids: readonly string[]) => readonly string[]): Promise<boolean> {
    return this.next(() => {
      this.ids = change(this.ids);
      this.isSaved = false;
      return this.save();
    });
  }

  /** Each change waits for the one before. */
  private next<Result>(work: () => Promise<Result>): Promise<Result> {
    const result = this.last.then(work);
    this.last = result.catch(() => {});
    return result;
  }

  private async save(): Promise<boolean> {
    if (!this.isRead) await this.read();
    if (this.isRead && !this.isSaved) this.isSaved = (await this.host.setStorage(ENTRY, this.ids)) === undefined;
    return this.isRead && this.isSaved;
  }

  private async read(): Promise<void> {
    const { isRead, data } = await this.host.getStorage(ENTRY);
    if (!isRead) return;
    this.isRead = true;
    const stored = Array.isArray(data) ? data.filter((id) => /string|number/.test(typeof id)).map(String) : [];
    this.ids = [...new Set([...stored.filter((id) => !this.done.has(id)), ...this.ids])];
  }
}
