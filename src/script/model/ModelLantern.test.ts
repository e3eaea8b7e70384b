import { expect, it, vi } from 'vitest';
import { advance } from '../../../tests/kit';
import { enterGame } from '../../../tests/kit/game';
import { CmdActivityTypeEnum } from '../../netProto/CmdInterface';
import { EventCenterEventType } from '../controller/EventCenter';
import { Game } from '../Game';

const HOUR = 3600;
/** A midnight of the servers, which are 8 hours ahead of Greenwich. */
const MIDNIGHT = Date.UTC(2030, 4, 14, 16) / 1000;

it('counts to the envoys of the lantern festival, and asks their question again after a reconnect', async () => {
  const { server, player } = await enterGame();
  const { ModelLantern: model, ModelTime } = Game.ModelMgr;
  const settings = [{ key: 'refreshTime', value: [12, 20] }];
  const lanternConfig = [...settings, { key: 'aliveInterval', value: 2 }];
  server.answers.CmdActivityLanternFestivalQuestionInfoReqMsg = () => ({ data: JSON.stringify({ lanternConfig }) });
  const refreshed = vi.fn();
  Game.addListener(EventCenterEventType.updateMainUI_Lantern, refreshed, refreshed);
  expect([model.checkIsOpen(), model.getTimeActivityPlaying()]).toEqual([false, 0]);
  // The envoys are there for another second
  ModelTime.serverTime = MIDNIGHT + 14 * HOUR - 1;
  const cmdActivityTime = { startTime: MIDNIGHT, endTime: MIDNIGHT + 48 * HOUR };
  player.put('CmdActivitySimple', { id: 9, cmdActivityTypeEnum: CmdActivityTypeEnum.lantern_festival, cmdActivityTime }, 9);
  await advance(500);
  expect([model.checkIsOpen(), model.getCmdActivity()?.id, refreshed.mock.calls.length]).toEqual([true, 9, 0]);
  await advance(4000);
  expect(refreshed).toHaveBeenCalledOnce();

  const left = (): number[] =>
    [11, 12, 13.5, 15, 22.5].map((hour) => {
      ModelTime.serverTime = MIDNIGHT + hour * HOUR;
      return model.getTimeActivityPlaying() / HOUR;
    });
  expect(left()).toEqual([1, -2, -0.5, 5, 0]);
  lanternConfig.pop();
  await model.doGetCmdActivityInfo();
  expect(left()).toEqual([1, -1, 6.5, 5, 0]);

  const lantern = (await Game.CtrlMgr.getCtrlActivityLantern())!;
  const show = vi.spyOn(lantern, 'checkReShowAnswer').mockResolvedValue();
  model.onReconnectEnd(true);
  model.setAnswerData({ id: 3, endTime: 5 });
  model.onReconnectEnd(false);
  model.onReconnectEnd(true);
  await advance(100);
  expect(show).toHaveBeenCalledOnce();
  player.remove('CmdActivitySimple', { id: 9 }, 9);
  await advance(100);
  expect([model.checkIsOpen(), model.getCmdActivity(), model.getRefData()]).toEqual([false, undefined, undefined]);
});
