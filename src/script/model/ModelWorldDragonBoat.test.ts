/*
 * Checks that the boat is kept while the server's answer to the final report still carries one.
 * Such an answer is reported as an error and changes nothing; an empty one clears the boat and its
 * events and tells the listeners.
 */
import { expect, it, vi } from 'vitest';
import { expectReport } from '../../../tests/kit';
import { enterGame } from '../../../tests/kit/game';
import { EventCenterEventType } from '../controller/EventCenter';
import { Game } from '../Game';

it('keeps the boat on its course until the server has ended the race', async () => {
  const { server } = await enterGame();
  const model = Game.ModelMgr.ModelWorldDragonBoat;
  const told = vi.fn();
  Game.addListener(EventCenterEventType.updateDragonBoatData, told, told);
  // Without the world map removeFromMap would stop at its first condition.
  vi.spyOn(Game, 'onWorld', 'get').mockReturnValue(true);
  const cmdActivityDragonBoat = { position: 4, tlCmdActivityDragonBoatEvent: [{ type: 1 }] };
  server.answers.CmdActivityDragonBoatGetReqMsg = () => ({ cmdActivityDragonBoat });
  server.answers.CmdActivityDragonBoatEventReqMsg = () => ({ cmdActivityDragonBoat });
  await model.getCmdActivityDragonBoat(7);
  await model.manualEndDragonBoat(7);
  expectReport('龙舟结束不了');
  const state = (): unknown[] => [
    model.playerCmdActivityDragonBoat?.position,
    model.tlManualCmdActivityDragonBoatEvent?.length,
    told.mock.calls.length,
  ];
  // One event came from fetching the boat, none from the end that failed.
  expect(state()).toEqual([4, 1, 1]);
  server.answers.CmdActivityDragonBoatEventReqMsg = () => ({});
  await model.manualEndDragonBoat(7);
  expect(state()).toEqual([undefined, undefined, 2]);
});
