import type { WorldItem } from '../../../../script/controller/worldCommon/WorldItem';
import { labelOf } from './label/labels';
import { Pinned } from './Pinned';

/** The map is seen from near as a rule. */
const SCALE = 0.65;

/** What is written below a thing. */
export class Caption extends Pinned {
  fill(item: WorldItem, x: number, y: number, redraw: () => void): void {
    const label = labelOf(item);
    const about = label?.about(item);
    if (!label || about === undefined) return this.remove();
    const view = this.show(label.address, x, y, SCALE);
    if (view) label.fill(view, about, item, redraw);
  }
}
