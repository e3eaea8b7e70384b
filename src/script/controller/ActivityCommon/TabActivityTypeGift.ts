import { Game } from '../../Game';
import type { ActivitySetting, RefActivityData } from '../../model/activity/RefActivityData';
import { showSkinOnSale, USUAL_SKIN } from './skins';
import { TabBoxes } from './TabBoxes';

/** Base of pages that sell boxes, and show a skin that belongs to what is in them. */
export abstract class TabActivityTypeGift extends TabBoxes {
  static override readonly __cname: string = 'TabActivityTypeGift';

  /** Its row "skinId" names the skin. */
  protected abstract readonly settingsTable: string;

  protected override loadTables(): Promise<RefActivityData | undefined> {
    return Game.ModelMgr.ModelActivity.getActivityTables(this.activityId, [this.packTable, this.settingsTable]);
  }

  protected showMore(tables: RefActivityData): void {
    const skin = tables.getData<ActivitySetting>(this.settingsTable, 'key')?.get('skinId')?.value;
    this.showSkin(Number(skin) || USUAL_SKIN);
  }

  protected showSkin(id: number): void {
    showSkinOnSale(this.com, id);
  }
}
