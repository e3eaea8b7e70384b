/*
 * Names the ways to the windows about members. Some are a single call of CtrlLeague; others go on
 * from there by pressing buttons, so that rank passes through manage, and manage through the list.
 */
import type { LEAGUE_RANkTYPE } from './PanelLeagueRank';
import type { MemberStep } from './PanelLeagueMember';
import { Game } from '../../script/Game';
import { press } from '../../script/press.tour';
import type { Screens } from '../../script/screens';

const league = async () => (await Game.CtrlMgr.getCtrlLeague())!;

/**
 * Both enums are imported as types only and have no values here, so their numbers are written out
 * and must be kept in step with them.
 */
const [MANAGE, CROWN, TALK, INVITE] = [1, 2, 3, 4] as MemberStep[];
const [POWER, CONTRIBUTION] = [1, 2] as LEAGUE_RANkTYPE[];

/** The members, with a step for each; about the league's first fort if it has to be about one. */
const list = (step: MemberStep | undefined) => async () => (await league()).showPanelLeagueMemberByParam(step!, 1);

async function several(): Promise<void> {
  await list(MANAGE)();
  await press('按钮_批量管理');
}

async function manage(): Promise<void> {
  await list(MANAGE)();
  await press('按钮_操作');
}

async function rank(): Promise<void> {
  // The button pressed next is in the manage window, which therefore has to be open first.
  await manage();
  await press('按钮_权限');
}

export const screens: Screens = {
  menu: async () => (await league()).showPanelLeagueMemberMenu(),
  list: list(MANAGE),
  several,
  crown: list(CROWN),
  talk: list(TALK),
  invite: list(INVITE),
  manage,
  rank,
  applications: async () => (await league()).showPanelLeagueApply(),
  strongest: async () => (await league()).showPanelLeagueRank(POWER),
  busiest: async () => (await league()).showPanelLeagueRank(CONTRIBUTION),
};
