import { BaseImpl } from '../base/BaseImpl';
import type { RefRecord } from './RefLoader';

/** One row of a table. Classes of its own give a table's rows more than their values. */
export class RefJson<Row extends object = RefRecord> extends BaseImpl {
  static override readonly __cname: string = 'RefJson';

  data!: Readonly<Row>;

  load(data: Readonly<Row>): void {
    this.data = data;
  }

  /** Rows that aren't valid are left out of their table. */
  check(): boolean {
    return true;
  }

  /** Derives what the row holds beyond its values. */
  reset(): void {}

  getData(): Readonly<Row> {
    return this.data;
  }
}
