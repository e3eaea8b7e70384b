/*
 * Picks the icon of a player's property: a key leads to the property's id, and that id to the
 * goods that carry the icon. It runs by itself when the view is added with custom data, or on call
 * with a key or an id.
 */
import { complain } from '../../engine';
import { Component } from '../../uikit';
import type { ShapeAt } from '../../uikit';
import { Game } from '../Game';
import type { Classes } from './ViewMgr';

declare module '../../uikit/views' {
  interface ViewClasses {
    'ui://common/组件_通用_资源': ViewPropertyItem;
    'ui://common/组件_通用_资源小': ViewPropertyItem;
  }
}

/** The icon of something that every player has, such as gold. Views name it by the key in their custom data. */
export class ViewPropertyItem extends Component<ShapeAt<'ui://common/组件_通用_资源'>> {
  override initByAddChild(): void {
    if (this.data) this.updateByKey(this.data);
  }

  updateByKey(key: string): void {
    const property = Game.RefMgr.RefPlayerPropertyKey.getData(key, false);
    if (property) this.updateByRefId(property.id);
    else complain(`ViewPropertyItem updateByKey: ${key}`);
  }

  updateByRefId(refId: number): void {
    // Goods that are unknown leave the icon as it is, whereas an unknown key is complained about.
    const goods = Game.RefMgr.RefGoods.getRef(refId);
    if (!goods) return;
    const isSmall = this.item?.data.data === 'small';
    // The small variant takes the small icon, but the normal one where the goods have none.
    this.tm('icon').url = (isSmall && goods.smallicon) || goods.icon;
  }
}

export const classes: Classes = {
  'ui://common/组件_通用_资源': ViewPropertyItem,
  'ui://common/组件_通用_资源小': ViewPropertyItem,
};
