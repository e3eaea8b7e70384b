/*
 * Shows a hero by id and level without asking for the player's own stars, which would be wrong for
 * somebody else's hero.
 */
import type { Classes } from '../ViewMgr';
import { ViewHeroItem } from './ViewHeroItem';

declare module '../../../uikit/views' {
  interface ViewClasses {
    'ui://common/组件_排行榜_英雄_头像': ViewHeroRankHead;
  }
}

/** The same on ranking lists, where heroes are others'. */
export class ViewHeroRankHead extends ViewHeroItem {
  override updateByCmdX({ refId, level }: { readonly refId: number; readonly level: number }): void {
    this.updateByRefId(refId, level);
  }

  override setLevel(level?: number): void {
    // Selects the pages by name, where the parent class switches `isOn`.
    this.getController('显示等级')!.select(level === undefined ? '否' : '1');
    this.tm('文本_等级').text = `Lv. ${level}`;
  }
}

export const classes: Classes = { 'ui://common/组件_排行榜_英雄_头像': ViewHeroRankHead };
