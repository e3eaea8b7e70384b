import { only } from '../../framework/base/only';
import { Game } from '../Game';
import type { TimeTaskChange } from '../ref/rows/tasks';
import { ModelImpl } from './ModelImpl';

/** Tells the advertising service of the chapters that a player completes, each once in a stay. */
export class ModelTimeChange extends ModelImpl {
  static override readonly __cname: string = 'ModelTimeChange';

  static get instance(): ModelTimeChange {
    return only(ModelTimeChange);
  }

  private readonly sent = new Set<string>();

  onExitGame(): void {
    this.sent.clear();
  }

  /** Takes a task of the chapter. */
  adjustTimeChangeStr(task: TimeTaskChange | undefined): void {
    if (!task) return;
    const era = Game.RefMgr.RefTimeTaskChange.getTlRef().filter(({ data }) => data.time === task.time);
    const chapters = [...new Set(era.map(({ data }) => data.timeChapterRefId))];
    const event = `Era${task.time}-${Math.max(chapters.indexOf(task.timeChapterRefId), 0) + 1}`;
    if (this.sent.has(event)) {
      this.log(`${event} is sent already`);
      return;
    }
    this.sent.add(event);
    Game.AppSdk.sendAdjustEvent(event);
  }
}

export const model = ModelTimeChange;

declare module './ModelMgr' {
  interface ModelMgr {
    readonly ModelTimeChange: ModelTimeChange;
  }
}
