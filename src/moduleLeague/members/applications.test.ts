/*
 * Plays one race in the list of applications: a finger goes down on the second row's accept
 * button, the first applicant withdraws, the list gets shorter, and only then does the finger
 * lift. The league must gain the applicant who was under the finger when it went down.
 */
import { expect, it } from 'vitest';
import { leaguesOf } from '../../../localserver/game/people/LeagueBook';
import { joinLeague, LEADER, OAK } from '../../../localserver/game/people/leagues';
import { registerOf } from '../../../localserver/game/people/register';
import { until } from '../../../tests/kit';
import { enterGame, open, settled } from '../../../tests/kit/game';
import { stage } from '../../engine';
import { RedDotType } from '../../script/controller/redDot/RedDotType';
import { Game } from '../../script/Game';
import type { ViewAt } from '../../uikit';
import { PanelLeagueApply } from './PanelLeagueApply';

type Row = ViewAt<'ui://league/组件_联盟_申请_行'>;

it('accepts whom the finger was on, though another applicant has gone meanwhile', async () => {
  const { player, server } = await enterGame();
  player.change(() => joinLeague(player.store, LEADER));
  registerOf(server).makeRoom(OAK.id);
  const leagues = leaguesOf(server);
  const free = registerOf(server).residents.filter(({ league }) => !league?.leagueId);
  for (const each of free.slice(0, 2)) leagues.apply(each.player.id, OAK);
  await settled();
  const { com } = await open(PanelLeagueApply);
  const list = com.tm('列表');
  // The second row is needed below, so at least two have to be there.
  await until(() => list.numItems > 1);
  const count = list.numItems;
  const name = (index: number): string => (list.itemAt(index) as Row).tm('文本_名字').text;
  const second = name(1);
  const button = (list.itemAt(1) as Row).tm('按钮_同意');
  // The middle of the button on the stage. The release uses the same point, though the list has
  // changed by then.
  const { x, y } = button.localToGlobal(button.width / 2, button.height / 2);
  stage.fingers.press(x, y);
  const gone = free.find(({ player: { name: own } }) => own === name(0))!;
  leagues.withdraw(gone.player.id, OAK);
  Game.CtrlMgr.CtrlRedDot.eventProxy.dispatchEvent(RedDotType.RDLeagueMember);
  // The finger may lift only once the row has gone from the list; earlier, the test would be no
  // more than a plain tap.
  await until(() => list.numItems === count - 1);
  stage.fingers.release(x, y);
  await settled();
  expect(leagues.membersOf(OAK).map(({ player: { name: own } }) => own)).toContain(second);
});
