import { expect, it, onTestFinished, vi } from 'vitest';
import { advance } from '../../../tests/kit';
import { clock } from '../../engine';
import { logSink } from '../../framework/base/log';
import { FW } from '../../framework/FW';
import { Http } from '../../framework/net/Http';
import { MsgResult } from '../../framework/net/MsgResult';
import { SdkConfig } from '../../framework/sdk/SdkConfig';
import { Game } from '../Game';
import { AppNetwork } from './AppNetwork';
import { DelayProbe } from './DelayProbe';

it('measures the delay at the addresses of the channel, soon and then every minute', async () => {
  const { SdkConfig: config, Http: http } = FW;
  const { AppNetwork: network } = Game;
  const probe = new DelayProbe();
  vi.spyOn(logSink, 'write').mockReturnValue();
  onTestFinished(() => {
    clock.clearAll(probe);
    Game.AppNetwork.destroy();
    Object.assign(FW, { SdkConfig: config, Http: http });
    Game.AppNetwork = network;
    vi.restoreAllMocks();
  });
  FW.SdkConfig = new SdkConfig();
  FW.SdkConfig.gameConfig = { extendChannelConfig: { delayTestUrl: 'http://test', delayRecordUrl: 'http://record' } };
  FW.Http = new Http();
  Game.AppNetwork = new AppNetwork();
  const asked: string[] = [];
  vi.spyOn(FW.Http, 'get2').mockImplementation((url) => {
    asked.push(url);
    const record = new MsgResult(url);
    record.onReceive({ time: 40 }, true);
    return record.done;
  });
  probe.netDelayCheckLogic();
  await advance(3100);
  expect(asked).toEqual(['http://test', 'http://record?time=40']);
  await advance(60_000);
  expect(asked).toHaveLength(4);
});
