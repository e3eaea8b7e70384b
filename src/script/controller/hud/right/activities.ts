import { GameCacheMgr } from '../../../../framework/cache/GameCacheMgr';
import { FW } from '../../../../framework/FW';
import { CmdButtonType } from '../../../../netProto/CmdInterface';
import { Game } from '../../../Game';
import { RedDotType } from '../../redDot/RedDotType';
import { counted, told, waiting } from '../badges';
import type { SideRule } from '../SideColumn';
import { showBoss, showMagicDragon } from './places';

/** What the view knows besides the models. */
export interface Now {
  readonly isBossOpen: boolean;
  /** Nothing else is told beside the button of activities, so that its bubble may invite to a vote. */
  readonly mayInvite: boolean;
}

const NEVER: SideRule = { isShown: () => false };

const activities = () => Game.ModelMgr.ModelActivity;

const showActivity = async (page?: string): Promise<void> => (await Game.CtrlMgr.getCtrlActivity())?.showActivityPanel(page);

/** `status` of a button that the server switches on. */
const ON = 1;

const isOn = (type: CmdButtonType): boolean => GameCacheMgr.instance.get('CmdButton', type)?.status === ON;

/** Flags that aren't about newcomers. */
const FOR_ALL = ['OfficialAccounts', 'magicDragon'];

/** Newcomers have some offers of their own, and compete for a time. */
function isForNewcomers(): boolean {
  const flags = Object.entries(activities().cmdGameActivity ?? {});
  const { ModelRank } = Game.ModelMgr;
  return (
    FW.SdkConfig.isShowNewCrazyBtn() &&
    (flags.some(([name, isOn]) => isOn === true && !FOR_ALL.includes(name)) ||
      ModelRank.chekRankLevelIsOpen() ||
      ModelRank.chekRankHeroIsOpen() ||
      ModelRank.chekRankSoldierCompomentIsOpen())
  );
}

/** Friends whom the player has invited may help him. */
const areFriendsAsked = (): boolean => Game.AppSdk.isOpenInvite && GameCacheMgr.instance.get('CmdShareFriendHelp')?.status === 1;

export const activitiesOf = (now: Now) =>
  ({
    btn_huodong: {
      tap: () => showActivity(activities().getOpenTimeTab()),
      hears: [RedDotType.RDActivityAll, RedDotType.RDActivityWicketCapital, RedDotType.RDActivityWicketTreasure],
      waits: () => waiting(RedDotType.RDActivityAll),
      speaks: () => now.mayInvite && activities().isHaveOpenTime(),
    },
    btn_xinren: {
      isShown: isForNewcomers,
      tap: async () => (await Game.CtrlMgr.getCtrlActivity())?.showPanelNewerCarnival(),
      ...counted(RedDotType.RDNewercarnival),
    },
    btn_huodong2: {
      isShown: () => activities().isHaveActivity2(),
      tap: async () => (await Game.CtrlMgr.getCtrlActivity())?.showLimitActivityPanel(),
      ...counted(RedDotType.RDActivityAll2),
    },
    btn_boss: { isShown: () => now.isBossOpen, tap: showBoss },
    btn_molongruqin: { isShown: () => !!activities().cmdGameActivity?.magicDragon, tap: showMagicDragon },
    btn_huangchengzhendunzhan: {
      isShown: () => isOn(CmdButtonType.button_capital),
      tap: () => showActivity('TabCapital'),
    },
    btn_julongbaozang: {
      isShown: () => isOn(CmdButtonType.button_treasure),
      tap: () => showActivity('TabDragonTreasure'),
    },
    btn_kuafuzhan: {
      isShown: () => Game.ModelMgr.ModelCrossService.checkIsOpen(),
      tap: async () => (await Game.CtrlMgr.getCtrlActivityCrossService())?.showActivityPanel(),
    },
    btn_help: {
      isShown: areFriendsAsked,
      tap: () => Game.CtrlMgr.CtrlFriend.showPanelFriendHelp(),
      ...told(RedDotType.RDFriendHelp),
    },
    btn_diaochawenjuan: {
      isShown: () => !!FW.SdkConfig.getQuestionnaireUrl(),
      tap: () => Game.CtrlMgr.CtrlPlayer.showPanelPlayerQuestionnaire(),
    },
    // Their places are elsewhere, or they are no more
    btn_libao: NEVER,
    btn_everydayBuy: NEVER,
    btn_gongzhonghao: NEVER,
  }) satisfies Record<string, SideRule>;
