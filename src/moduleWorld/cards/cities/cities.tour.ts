import { FW } from '../../../framework/FW';
import type { WorldItem } from '../../../script/controller/worldCommon/WorldItem';
import { Game } from '../../../script/Game';
import { needed } from '../../../script/press.tour';
import type { Screens } from '../../../script/screens';

/** Milliseconds until the map has gone there. */
const MOVING = 100;

type Relation = 'own' | 'ally' | 'stranger';

function relationTo(player: bigint, league: bigint | undefined): Relation {
  const { ModelLeague, ModelPlayer } = Game.ModelMgr;
  if (player === ModelPlayer.getCmdPlayer()!.id) return 'own';
  return league && league === ModelLeague.getMyLeagueId() ? 'ally' : 'stranger';
}

/** Opens the card of something on the map, with that in the middle. */
async function visit(
  open: 'showPanelWorldPlayerInfo' | 'showPanelWorldLeagueFortInfo',
  isWanted: (item: WorldItem) => boolean,
): Promise<void> {
  await Game.CtrlMgr.CtrlUI.goToWorld();
  const { world } = Game.CtrlMgr.CtrlWorld!;
  const worldItem = [...Game.ModelMgr.ModelWorldItem.getWorldItems()].find(isWanted)!;
  const { minX: gx, minY: gy, worldType } = worldItem.getCmdWorldPoint();
  world!.cameraAtGridPos(gx, gy);
  await FW.Task.delay(MOVING);
  const middle = world!.getBuildingCenterPos(gx, gy, worldType);
  const { x, y } = world!.getStageXYByMapXY(middle.x, middle.y);
  await Game.CtrlMgr.CtrlWorld![open]({ minX: x - 64, minY: y - 32, maxX: x + 64, maxY: y + 32, worldItem });
}

const visitCity = (relation: Relation): Promise<void> =>
  visit('showPanelWorldPlayerInfo', (item) => {
    const city = item.getCmdWorldPlayerExtend();
    return !!city && relationTo(city.cmdBasePlayer.id, city.cmdPlayerLeagueInfo?.leagueId) === relation;
  });

export const screens: Screens = {
  own: () => visitCity('own'),
  ally: () => visitCity('ally'),
  stranger: () => visitCity('stranger'),
  fort: () => visit('showPanelWorldLeagueFortInfo', (item) => !!item.getCmdWorldLeagueZoneExtend()),
  async garrison() {
    await Game.CtrlMgr.CtrlUI.goToWorld();
    const { ModelMarch, ModelWorldItem } = Game.ModelMgr;
    const targets = ModelMarch.getMyCmdMarch()!.values.map(({ toX, toY }) => ModelWorldItem.getWorldItemByRange(toX, toY));
    const field = targets.find((item) => item?.getCmdWorldResFieldExtend());
    await Game.CtrlMgr.CtrlWorld!.showPanelDefendInfo(needed(field, 'field with soldiers'));
  },
};
