/*
 * Opens both trees, and the details of one open and one locked technology, as named screens.
 */
import type { CmdLeagueTechType } from '../../netProto/CmdInterface';
import type { LEAGUE_TECHTYPE } from './PanelLeagueTech';
import { Game } from '../../script/Game';
import { needed } from '../../script/press.tour';
import type { Screens } from '../../script/screens';

const league = async () => (await Game.CtrlMgr.getCtrlLeague())!;

/**
 * The enums are imported as types only, so their values are written out here, and the types hold
 * them to the right numbers.
 */
const WAR: LEAGUE_TECHTYPE.TECH_BATTLE = 2;
const GROWTH: CmdLeagueTechType.CmdLeagueTechType_develop = 1;
const [WEALTH, LOCKED] = [3, 17];

/** One that the league has opened. */
async function open(): Promise<void> {
  const answer = await Game.AppNetwork.send('CmdLeagueTechListReqMsg', { cmdLeagueTechType: GROWTH });
  // The details read the member's counts from the model, which a tree would have filled before.
  Game.ModelMgr.ModelLeague.cmdLeagueMemberTechInfo = answer?.cmdLeagueMemberTechInfo;
  const record = answer?.tlCmdLeagueTechInfo.find(({ techId }) => techId === WEALTH);
  await (await league()).showPanelLeagueDetailTech(needed(record, 'such technology'), GROWTH);
}

export const screens: Screens = {
  growth: async () => (await league()).showPanelLeagueTech(),
  war: async () => (await league()).showPanelLeagueTech(WAR),
  open,
  // A bare id in place of a record makes the panel show the technology as locked.
  locked: async () => (await league()).showPanelLeagueDetailTech(LOCKED, GROWTH),
};
