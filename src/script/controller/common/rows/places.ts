import { FW } from '../../../../framework/FW';
import type { UIObject } from '../../../../uikit';
import { Game } from '../../../Game';

/** Where something lies in a view, from its middle, and how it is turned and scaled around its pivot. */
export type Position = Pick<UIObject, 'x' | 'y' | 'pivotX' | 'pivotY' | 'pivotAsAnchor' | 'scaleX' | 'scaleY'>;

export const places = {
  getStringAreaName1: (worldZoneId: number): string => `(${Game.ModelMgr.ModelPlayer.getStringAreaName(worldZoneId)})`,

  /** A place that the package of a view holds for it, such as "com_battle". */
  getUIPackageCfg(view: UIObject, key: string): Position | undefined {
    const { PackageMgr } = FW;
    const name = view.resourcePkgName ?? '';
    const item = PackageMgr.getUIPackage(name);
    const config = [`${name}_${key}_config`, `${key}_config`].find((each) => item?.getItemByName(each));
    const places = config && PackageMgr.getOrCreateCom2(`ui://${name}/${config}`);
    if (!places) return undefined;
    const place = places.getChild(key) ?? places.getChild('pos_config');
    const position = place && {
      x: place.x + (place.width - view.width) / 2,
      y: place.y + (place.height - view.height) / 2,
      pivotX: place.pivotX,
      pivotY: place.pivotY,
      pivotAsAnchor: place.pivotAsAnchor,
      scaleX: place.scaleX,
      scaleY: place.scaleY,
    };
    places.dispose();
    return position;
  },
};
