import type { UIEventName, UIObject } from '../../uikit';
import { BaseImpl } from '../base/BaseImpl';
import { only } from '../base/only';
import type { destroyable } from '../base/destroyable';
import { TMap } from '../collection/TMap';

export interface UIEventRecord {
  type: UIEventName;
  /** The object that listens. */
  caller: object | undefined;
  listener: (...args: never[]) => unknown;
}

/** Remembers listeners on objects of the kit, one for each event, to take off those that nobody needs after a scene. */
export class UIEventMgr extends BaseImpl {
  static override readonly __cname: string = 'UIEventMgr';

  static get instance(): UIEventMgr {
    return only(UIEventMgr);
  }

  private readonly records = new TMap<UIObject, UIEventRecord[]>();

  /** Remembers a listener in place of the one that the object had for the same event, which is taken off. */
  setEvent(object: UIObject, record: UIEventRecord): void {
    const former = this.records.get(object) ?? [];
    for (const { type, caller, listener } of former) if (type === record.type) object.off(type, caller ?? null, listener);
    this.records.set(object, [...former.filter(({ type }) => type !== record.type), record]);
  }

  /** Takes off the listeners of objects that have left the stage, except where the one who listens is alive. */
  offAll(): void {
    this.records.work((records, object) => {
      if (object.onStage) return;
      const kept = object.destroyed ? [] : records.filter(({ caller }) => (caller as Partial<destroyable>)?.destroyed === false);
      for (const record of records) if (!kept.includes(record)) takeOff(object, record);
      if (kept.length) this.records.set(object, kept);
      else this.records.remove(object);
    });
  }

  override destroy(): void {
    this.offAll();
    this.records.clear();
    super.destroy();
  }
}

function takeOff(object: UIObject, { type, caller, listener }: UIEventRecord): void {
  const key = `setOnData${type}`;
  if (object.getUserData<{ listener: unknown }>(key)?.listener === listener) object.deleteUserData(key);
  object.off(type, caller ?? null, listener);
}
