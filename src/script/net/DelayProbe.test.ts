import { expect, it, onTestFinished, vi } from 'vitest';
import { advance } from '../../../tests/kit';
import { startGame } from '../../../tests/kit/game';
import { clock } from '../../engine';
import { FW } from '../../framework/FW';
import { MsgResult } from '../../framework/net/MsgResult';
import { Game } from '../Game';

it('measures the delay at the addresses of the channel, soon and then every minute', async () => {
  await startGame();
  FW.SdkConfig.gameConfig = { extendChannelConfig: { delayTestUrl: 'http://test', delayRecordUrl: 'http://record' } };
  const asked: string[] = [];
  vi.spyOn(FW.Http, 'get2').mockImplementation((url) => {
    asked.push(url);
    const record = new MsgResult(url);
    record.onReceive({ time: 40 }, true);
    return record.done;
  });
  const { delayProbe } = Game.GameUtil;
  // It goes on for as long as the client runs
  onTestFinished(() => clock.clearAll(delayProbe));
  delayProbe.netDelayCheckLogic();
  await advance(3100);
  expect(asked).toEqual(['http://test', 'http://record?time=40']);
  await advance(60_000);
  expect(asked).toHaveLength(4);
});
