/*
 * Checks ModelCharm against a simulated server: pushed gift broadcasts run through its listener to
 * a spied panel, and sending a gift depends on whether an activity is found. The spy counts calls
 * over the whole test, so its totals add up, and time has to advance before a put or push shows
 * its effect.
 */
import { expect, it, vi } from 'vitest';
import { advance } from '../../../tests/kit';
import { enterGame } from '../../../tests/kit/game';
import { CmdActivityTypeEnum } from '../../netProto/CmdInterface';
import { Game } from '../Game';

it('tells grown players of large gifts, and sends some while the contest is on', async () => {
  const { player, server, tips } = await enterGame();
  const model = Game.ModelMgr.ModelCharm;
  const show = vi.spyOn((await Game.CtrlMgr.getCtrlActivityCharm())!, 'showPanelCharmSendShow').mockResolvedValue(undefined);
  const running = model.getCmdActivity()!.id;
  // Without the contest the first send below finds no activity. News of gifts doesn't depend on
  // it.
  player.change(() => player.store.remove('CmdActivitySimple', { id: running }, running));
  const give = async (number: number, level: number): Promise<number> => {
    player.put('CmdPlayer', { level });
    await advance(50);
    const someone = { id: 5n };
    const tlCmdGoods = [{ refId: 501_019, number }];
    const cmdCharmSend = { sendCmdBasePlayer: someone, receiveCmdBasePlayer: someone, cmdGoodsList: { tlCmdGoods } };
    server.pushAll('CmdCharmSendBroMsg', { cmdCharmSend });
    await advance(50);
    return show.mock.calls.length;
  };
  // One short in level, one short in number, then both just enough: only the third opens the
  // panel.
  expect([await give(10, 9), await give(9, 10), await give(10, 10)]).toEqual([0, 0, 1]);
  model.delReceiveBroMsg();
  expect(await give(10, 10)).toBe(1);

  server.answers.CmdActivityCharmSendReqMsg = () => ({});
  await model.sendCmdActivityCharmSendReqMsg(5n, 501_019, 2);
  const cmdActivityTime = { startTime: 0, endTime: 0 };
  player.put('CmdActivitySimple', { id: 6, cmdActivityTypeEnum: CmdActivityTypeEnum.charm, cmdActivityTime }, 6);
  await advance(50);
  await model.sendCmdActivityCharmSendReqMsg(5n, 501_019, 3);
  expect(tips).toEqual(['活动已结束', '赠送成功']);
  expect(server.lastRequest('CmdActivityCharmSendReqMsg')).toMatchObject({ targetPlayerId: 5n, number: 3, activityId: 6 });
});
