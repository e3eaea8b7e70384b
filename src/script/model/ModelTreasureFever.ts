import { only } from '../../framework/base/only';
import type { RefActivityData } from './activity/RefActivityData';
import { ModelImpl } from './ModelImpl';

/** What the pages and windows of the old treasure share. */
export class ModelTreasureFever extends ModelImpl {
  static override readonly __cname: string = 'ModelTreasureFever';

  static get instance(): ModelTreasureFever {
    return only(ModelTreasureFever);
  }

  /** Of the activity that was shown last. */
  tables: RefActivityData | undefined;
  /** The player's own, for the ranking. */
  point = 0;

  onEnterGame(): void {
    this.forget();
  }

  onExitGame(): void {
    this.forget();
  }

  private forget(): void {
    this.tables = undefined;
    this.point = 0;
  }
}

export const model = ModelTreasureFever;

declare module './ModelMgr' {
  interface ModelMgr {
    readonly ModelTreasureFever: ModelTreasureFever;
  }
}
