/*
 * Collects the functions that open the panels for settings, accounts and identity, and adds their
 * types to `CtrlPlayer`. Most of them are made by `opens` from a panel class; where a panel needs
 * data, a second function turns the arguments into the object that it gets. Stamina is the
 * exception, because the map has to be entered before its panel opens.
 */
import { opens } from '../../../../framework/gsm/opens';
import type { CmdOrnament } from '../../../../netProto/messages';
import { Game } from '../../../Game';
import { PanelActivityCdKey } from '../accounts/PanelActivityCdKey';
import { PanelPlayerBindAccount } from '../accounts/PanelPlayerBindAccount';
import { PanelPlayerQuestionnaire } from '../accounts/PanelPlayerQuestionnaire';
import { PanelPlayerSwitchAccount } from '../accounts/PanelPlayerSwitchAccount';
import { PanelPlayerCityInfo } from '../cityInfo/PanelPlayerCityInfo';
import { PanelPlayerChangeGender } from '../identity/PanelPlayerChangeGender';
import { PanelPlayerChangeHead } from '../identity/PanelPlayerChangeHead';
import { PanelPlayerChangeName } from '../identity/PanelPlayerChangeName';
import { PanelPlayerSetting } from '../settings/PanelPlayerSetting';
import { PanelPlayerSettingMain } from '../settings/PanelPlayerSettingMain';
import { PanelPlayerStaminaRecover } from '../settings/PanelPlayerStaminaRecover';

/** What the player decides about himself, his account and the game. */
export const openers = {
  showPanelPlayerSettingMain: opens(PanelPlayerSettingMain),
  showPanelPlayerSetting: opens(PanelPlayerSetting),

  showPanelPlayerChangeName: opens(PanelPlayerChangeName, (changeNameTimes: number, isUserItem: boolean = false) => ({
    changeNameTimes,
    isUserItem,
  })),
  showPanelPlayerChangeGender: opens(PanelPlayerChangeGender, (changeGenderTimes: number) => ({ changeGenderTimes })),
  showPanelPlayerChangeHead: opens(PanelPlayerChangeHead, (tlCmdHeadOrnamentCache: readonly CmdOrnament[]) => ({
    tlCmdHeadOrnamentCache,
  })),

  showPanelPlayerCityInfo: opens(PanelPlayerCityInfo),

  showPanelPlayerBindAccount: opens(PanelPlayerBindAccount),
  showPanelPlayerSwitchAccount: opens(PanelPlayerSwitchAccount),
  showPanelActivityCdKey: opens(PanelActivityCdKey),
  showPanelPlayerQuestionnaire: opens(PanelPlayerQuestionnaire),

  /** On the map, where stamina is spent. */
  async showPanelPlayerStaminaRecover(): Promise<void> {
    // The panel must not open before the change to the map is over.
    await Game.CtrlMgr.CtrlUI.goToWorld();
    // The way to the map can end elsewhere, and then no panel opens.
    if (Game.onWorld) await show();
  },
};

/**
 * It is read only when the opener above is called, so it may stand below it. Outside `openers` it
 * doesn't become a member of `CtrlPlayer`.
 */
const show = opens(PanelPlayerStaminaRecover);

/**
 * Taken from the object itself, so a new opener shows up in the type without further work.
 */
type Settings = typeof openers;

/**
 * This merges types only and puts no function on the class at run time.
 */
declare module '../CtrlPlayer' {
  interface CtrlPlayer extends Settings {}
}
