import { Game } from '../../../Game';
import type { Screens } from '../../../screens';

const player = () => Game.CtrlMgr.CtrlPlayer;

export const screens: Screens = {
  ways: () => player().showPanelPlayerSettingMain(),
  switches: () => player().showPanelPlayerSetting(),
  name: () => player().showPanelPlayerChangeName(1),
  gender: () => player().showPanelPlayerChangeGender(0),
  portrait: () =>
    player().showPanelPlayerChangeHead(Game.ModelMgr.ModelPlayer.getTlCmdOrnament().filter(({ type }) => type === 8)),
  homeRegion: () => player().showPanelPlayerChangeZone(Game.ModelMgr.ModelPlayer.getCmdPlayer()!.zoneId, 1),
  newHome: () => player().showPanelPlayerChangeZoneSure({ zoneId: 4004, changeZoneIdTimes: 1 }),
  stamina: () => player().showPanelPlayerStaminaRecover(),
  cityInfo: () => player().showPanelPlayerCityInfo(),
  soldiers: async () => (await player().showPanelPlayerCityInfo())?.swithTo('TabCitySoldierInfo'),
  giftCode: () => player().showPanelActivityCdKey(),
  questionnaire: () => player().showPanelPlayerQuestionnaire(),
  linkAccount: () => player().showPanelPlayerBindAccount(),
  switchAccount: () => player().showPanelPlayerSwitchAccount(),
  language: () => Game.CtrlMgr.CtrlLanguage.showPanelLanguageSwitch(),
};
