import { FW } from '../../../../framework/FW';
import type { Target } from '../../../../script/controller/common/floating/placing';
import { isSelf } from '../../../../script/controller/common/rows/players';
import { bigTypeKey } from '../../../../script/controller/worldCommon/WorldItem';
import type { WorldItem } from '../../../../script/controller/worldCommon/WorldItem';
import { Game } from '../../../../script/Game';
import type { Tapped } from '../../../cards/tapped';
import type { World } from '../../World';

/** Functions of `CtrlWorld` by the keys of big types. */
const CARDS = new Map([
  ['player', 'showPanelWorldPlayerInfo'],
  ['jungle', 'showPanelWorldJungleInfo'],
  ['resfield', 'checkShowPanelWorldResourceInfo'],
  ['boss', 'showPanelWorldBossInfo'],
  ['league_zone', 'showPanelWorldLeagueFortInfo'],
  ['primitive_monster', 'showPanelWorldFight24Info'],
  ['refugee', 'showPanelWorldRefugee'],
  ['major_city', 'showPanelWorldMajorCityInfo'],
  ['capital', 'showPanelWorldCapitalInfo'],
  ['santa_claus', 'showPanelChristmasJungleInfo'],
  ['treasure', 'showPanelWorldTreasureInfo'],
  ['lantern_envoy', 'showPanelWorldLanternInfo'],
  ['launch_town', 'showPanelWorldLaunchTownInfo'],
  ['myth_benevolent', 'showPanelWoldSpringFestivalBeastInfo'],
  ['halloween_ghost', 'showPanelWorldHalloweenGhostInfo'],
  ['olbitherium', 'showPanelWoldActivityBeastInfo'],
  ['guardian', 'showPanelWoldActivityBeastInfo'],
  ['battle_fort', 'showPanelCrossServiceWorldInfo'],
  ['magic_dragon', 'showPanelWorldMagicDragon'],
  ['lost_land', 'showPanelYiluomijingInfo'],
]);

type Openers = { readonly [name in string]?: (tapped: Tapped) => unknown };

/** They have buttons of their own on the map, or none. */
const SILENT = ['dragon_boat_envoy', 'watermelon'];

/** Opens the card of something that the player has tapped. */
export function showCard(world: World, item: WorldItem): void {
  const kind = bigTypeKey(item.getCmdWorldPoint().worldType);
  if (kind && SILENT.includes(kind)) return;
  const lair = item.getCmdWorldMagicDragonExtend();
  const open = isReadable(item, kind) ? CARDS.get(kind) : undefined;
  if (lair && !isSelf(lair.playerId)) Game.showTip(FW.G_W('无法查看他人的魔龙巢穴信息'));
  else if (open) (Game.CtrlMgr.CtrlWorld as unknown as Openers)[open]!({ ...placeOf(world, item), worldItem: item });
  else Game.showTipWait1();
}

/** Cards of these kinds tell what only the server's own words about the thing say. */
function isReadable(item: WorldItem, kind: string | undefined): kind is string {
  if (kind === 'major_city') return !!item.getCmdWorldMajorCityExtend();
  if (kind === 'league_zone') return !!item.getCmdWorldLeagueZoneExtend();
  return !!kind;
}

/** The middle half of its ground, as large as on a map that isn't scaled. Until its picture comes, it is as high as that is wide. */
function placeOf(world: World, item: WorldItem): Target {
  const { minX: gx, minY: gy, worldType } = item.getCmdWorldPoint();
  const { gridHeight, gridWidth } = world.tileMap;
  const { range = 1 } = Game.RefMgr.RefWorldType.getData(worldType) ?? {};
  const middle = world.getBuildingCenterPos(gx, gy, worldType);
  const { x, y } = world.getStageXYByMapXY(middle.x, middle.y);
  const [width, height] = [(range * gridWidth) / 4, (range * gridHeight) / 4];
  const picture = world.building?.getSubBuild(gx, gy)?.buildFace?.playObj;
  const minY = y - height;
  const rise = picture ? minY - picture.localToGlobal().y : 4 * width;
  return { minX: x - width, minY, maxX: x + width, maxY: y + height, rise };
}
