import { FW } from '../../../framework/FW';
import { opens } from '../../../framework/gsm/opens';
import { CmdActivityTypeEnum } from '../../../netProto/CmdInterface';
import type { CmdGoodsList } from '../../../netProto/messages';
import { Game } from '../../../script/Game';
import { PanelChristmasJungleInfo } from '../festivals/PanelChristmasJungleInfo';
import { PanelChristmasJungleInfo2020 } from '../festivals/PanelChristmasJungleInfo2020';
import { PanelSpringFestivalFirewordsEff } from '../festivals/PanelSpringFestivalFirewordsEff';
import { PanelWoldActivityBeastInfo } from '../festivals/PanelWoldActivityBeastInfo';
import { PanelWoldSpringFestivalBeastInfo } from '../festivals/PanelWoldSpringFestivalBeastInfo';
import { PanelWorldHalloweenGhostInfo } from '../festivals/PanelWorldHalloweenGhostInfo';
import { PanelWorldLanternInfo } from '../festivals/PanelWorldLanternInfo';
import { PanelWorldMagicDragon } from '../festivals/PanelWorldMagicDragon';
import { PanelWorldTreasureInfo } from '../festivals/PanelWorldTreasureInfo';
import type { Tapped } from '../tapped';

export const openers = {
  /** Of the winter guest. Some belong to an activity, which must be on. */
  async showPanelChristmasJungleInfo(tapped: Tapped): Promise<void> {
    const { ModelActivity, ModelCrossService } = Game.ModelMgr;
    const activityId = tapped.worldItem.getCmdWorldSantaClausExtend()?.activityId;
    const activity = activityId ? ModelActivity.getCmdAcivityById(activityId) : undefined;
    if (activity && !ModelActivity.isActivityOpen(activity)) Game.showTip(FW.G_W('活动已结束'));
    else if (activity?.cmdActivityTypeEnum !== CmdActivityTypeEnum.chrismas_2020)
      await FW.GamePanelMgr.addGamePanel(PanelChristmasJungleInfo, tapped);
    else if (ModelCrossService.isCrossServer) Game.showTip(FW.G_W('无法查看，请回本服'));
    else await FW.GamePanelMgr.addGamePanel(PanelChristmasJungleInfo2020, { ...tapped, activityId: activity.id });
  },

  /** Of beasts, for which a league gathers. */
  showPanelWoldSpringFestivalBeastInfo: opens(PanelWoldSpringFestivalBeastInfo),

  showPanelWoldActivityBeastInfo: opens(PanelWoldActivityBeastInfo),

  showPanelWorldHalloweenGhostInfo: opens(PanelWorldHalloweenGhostInfo),

  showPanelWorldTreasureInfo: opens(PanelWorldTreasureInfo),

  /** Of an envoy who asks questions, unless somebody is on his way to him. */
  async showPanelWorldLanternInfo(tapped: Tapped): Promise<void> {
    const { minX, minY } = tapped.worldItem.getCmdWorldPoint();
    if (Game.ModelMgr.ModelMarch.isHaveMarchGoingToXY(minX, minY)) return Game.showTip(FW.G_W('部队已经在路上'));
    const told = await Game.ModelMgr.ModelLantern.getWorldLanternEnvoyInfo(minX, minY);
    if (told) await FW.GamePanelMgr.addGamePanel(PanelWorldLanternInfo, { ...tapped, ...told });
  },

  /** Of the player's own lair, from which a dragon attacks him. */
  showPanelWorldMagicDragon: opens(PanelWorldMagicDragon, (lair: Pick<Tapped, 'worldItem'>) => lair),

  /** Of the door to the lost meadow. */
  async showPanelYiluomijingInfo({ worldItem }: Pick<Tapped, 'worldItem'>): Promise<void> {
    const { worldType } = worldItem.getCmdWorldPoint();
    await (await Game.CtrlMgr.getCtrlActivityChildrensDay())?.showPanelYiluomijingInfo(worldType);
  },

  /** The player has lit some: over the map, and then he sees what they have brought. */
  showPanelSpringFestivalFirewordsEff: opens(PanelSpringFestivalFirewordsEff, (cmdGoodsList?: CmdGoodsList | null) => ({
    cmdGoodsList,
  })),
};

type Festivals = typeof openers;

declare module '../../world/CtrlWorld' {
  interface CtrlWorld extends Festivals {}
}
