import { FW } from '../../../framework/FW';
import { Game } from '../../../script/Game';
import type { Screens } from '../../../script/screens';

/** Milliseconds until the map has gone there. */
const MOVING = 100;

type Relation = 'own' | 'ally' | 'stranger';

function relationTo(player: bigint, league: bigint | undefined): Relation {
  const { ModelLeague, ModelPlayer } = Game.ModelMgr;
  if (player === ModelPlayer.getCmdPlayer()!.id) return 'own';
  return league && league === ModelLeague.getMyLeagueId() ? 'ally' : 'stranger';
}

/** Opens the card of a city near that of the visitor. */
async function visitCity(relation: Relation): Promise<void> {
  await Game.CtrlMgr.CtrlUI.goToWorld();
  const { world } = Game.CtrlMgr.CtrlWorld!;
  const worldItem = [...Game.ModelMgr.ModelWorldItem.getWorldItems()].find((item) => {
    const city = item.getCmdWorldPlayerExtend();
    return city && relationTo(city.cmdBasePlayer.id, city.cmdPlayerLeagueInfo?.leagueId) === relation;
  })!;
  const { minX: gx, minY: gy, worldType } = worldItem.getCmdWorldPoint();
  world!.cameraAtGridPos(gx, gy);
  await FW.Task.delay(MOVING);
  const middle = world!.getBuildingCenterPos(gx, gy, worldType);
  const { x, y } = world!.getStageXYByMapXY(middle.x, middle.y);
  await Game.CtrlMgr.CtrlWorld!.showPanelWorldPlayerInfo({ minX: x - 64, minY: y - 32, maxX: x + 64, maxY: y + 32, worldItem });
}

export const screens: Screens = {
  own: () => visitCity('own'),
  ally: () => visitCity('ally'),
  stranger: () => visitCity('stranger'),
  async fort() {
    await Game.CtrlMgr.CtrlUI.goToWorld();
    const worldItem = [...Game.ModelMgr.ModelWorldItem.getWorldItems()].find((item) => item.getCmdWorldLeagueZoneExtend())!;
    await Game.CtrlMgr.CtrlWorld!.showPanelWorldLeagueFortInfo({ minX: 270, minY: 500, maxX: 370, maxY: 560, worldItem });
  },
  async garrison() {
    await Game.CtrlMgr.CtrlUI.goToWorld();
    const { ModelMarch, ModelWorldItem } = Game.ModelMgr;
    const targets = ModelMarch.getMyCmdMarch()!.values.map(({ toX, toY }) => ModelWorldItem.getWorldItemByRange(toX, toY));
    await Game.CtrlMgr.CtrlWorld!.showPanelDefendInfo(targets.find((item) => item?.getCmdWorldResFieldExtend())!);
  },
};
