import type { WorldItem } from '../../../script/controller/worldCommon/WorldItem';
import { Game } from '../../../script/Game';
import { needed } from '../../../script/press.tour';
import type { Screens } from '../../../script/screens';
import { see } from '../mapCards.tour';

type Relation = 'own' | 'ally' | 'stranger';

function relationTo(player: bigint, league: bigint | undefined): Relation {
  const { ModelLeague, ModelPlayer } = Game.ModelMgr;
  if (player === ModelPlayer.getCmdPlayer()!.id) return 'own';
  return league && league === ModelLeague.getMyLeagueId() ? 'ally' : 'stranger';
}

async function visit(isWanted: (item: WorldItem) => boolean): Promise<void> {
  await Game.CtrlMgr.CtrlUI.goToWorld();
  const { minX, minY } = [...Game.ModelMgr.ModelWorldItem.getWorldItems()].find(isWanted)!.getCmdWorldPoint();
  await see(minX, minY);
}

const visitCity = (relation: Relation): Promise<void> =>
  visit((item) => {
    const city = item.getCmdWorldPlayerExtend();
    return !!city && relationTo(city.cmdBasePlayer.id, city.cmdPlayerLeagueInfo?.leagueId) === relation;
  });

export const screens: Screens = {
  own: () => visitCity('own'),
  ally: () => visitCity('ally'),
  stranger: () => visitCity('stranger'),
  fort: () => visit((item) => !!item.getCmdWorldLeagueZoneExtend()),
  async garrison() {
    await Game.CtrlMgr.CtrlUI.goToWorld();
    const { ModelMarch, ModelWorldItem } = Game.ModelMgr;
    const targets = ModelMarch.getMyCmdMarch()!.values.map(({ toX, toY }) => ModelWorldItem.getWorldItemByRange(toX, toY));
    const field = targets.find((item) => item?.getCmdWorldResFieldExtend());
    await Game.CtrlMgr.CtrlWorld!.showPanelDefendInfo(needed(field, 'field with soldiers'));
  },
};
