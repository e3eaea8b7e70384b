import { guarded, stage } from '../../engine';
import type { StageEvent } from '../../engine';
import type { UIObject } from '../../uikit';
import { isGone } from '../base/destroyable';
import { logSink } from '../base/log';
import { TMap } from '../collection/TMap';
import { only } from '../base/only';

/** A small pop-up that wants to know whether a press fell outside or inside its views. */
export interface PopItem {
  readonly caller: object;
  readonly fOutSide: () => void;
  readonly fInside?: (() => void) | undefined;
}

/** Tells small pop-ups of every press on the screen, so that they close when the player presses beside them. */
export class PopUtil {
  static getInstance(): PopUtil {
    return only(PopUtil);
  }

  readonly tmPopItem = new TMap<PopItem, readonly UIObject[]>();

  constructor() {
    stage.on('press', this, this.onPress);
  }

  add<T extends object>(views: readonly UIObject[], caller: T, outside: (this: T) => void, inside?: (this: T) => void): PopItem {
    if (!views?.length) logSink.write('error', 'PopUtil add tlGobject null or length <= 0');
    const item: PopItem = { caller, fOutSide: outside, fInside: inside };
    this.tmPopItem.set(item, views ?? []);
    return item;
  }

  remove(item: PopItem): void {
    this.tmPopItem.remove(item);
  }

  private onPress({ x, y }: StageEvent): void {
    // A pop-up that opens now must not hear of the press that opened it
    for (const item of this.tmPopItem.keys) {
      const views = this.tmPopItem.get(item);
      if (!views) continue;
      const alive = views.filter((view) => view && !isGone(view) && view.displayObject);
      const inside = alive.some((view) => isInside(view, x, y));
      const told = inside ? item.fInside : item.fOutSide;
      if (told && !isGone(item.caller)) guarded(told, item.caller);
      if (!alive.length) this.remove(item);
    }
  }
}

/** Edges included; views aren't turned. */
function isInside(view: UIObject, x: number, y: number): boolean {
  const corner = view.localToGlobal();
  return x >= corner.x && y >= corner.y && x <= corner.x + view.width && y <= corner.y + view.height;
}
