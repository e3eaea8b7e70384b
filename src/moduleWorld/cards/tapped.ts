import type { Target } from '../../script/controller/common/floating/placing';
import type { WorldItem } from '../../script/controller/worldCommon/WorldItem';

/** Something on the map that the player has tapped, and where it is on the screen: so are cards opened. */
export interface Tapped extends Target {
  readonly worldItem: WorldItem;
}
