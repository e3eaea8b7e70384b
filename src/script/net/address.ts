import { platform } from '../../engine';
import { logSink } from '../../framework/base/log';
import { EngineUtil } from '../../framework/EngineUtil';
import { FW } from '../../framework/FW';
import { Game } from '../Game';
import type { ServerInfo } from '../model/serverList';

export interface SocketAddress {
  readonly host: string;
  readonly port: number;
  readonly isSSL: boolean;
}

interface Direct {
  host2?: string;
  port2?: string | number;
}

/** Mini-game hosts and WeChat's browser allow registered names only. */
const isConnectIp = (): boolean =>
  !EngineUtil.onQQOrWxGame && !(platform.weiXin && Game.AppSdk.isSdkKelvo) && FW.SdkConfig.isChannelConnectIp();

/** Where a server is reached: directly by IP address where the channel asks for it. */
export function addressOf({ address, port, extra }: Pick<ServerInfo, 'address' | 'port' | 'extra'>): SocketAddress {
  const isSSL = FW.SdkConfig.isNetSSL();
  if (!extra || !isConnectIp()) return { host: address, port: Number(port), isSSL };
  const { host2, port2 } = readExtra(extra);
  if (!host2) logSink.write('warn', 'onNative wss host2 = null');
  const hasPort = port2 && String(port2) !== '0';
  if (!hasPort) logSink.write('warn', 'onNative wss port2 = null');
  return { host: host2 || address, port: Number(hasPort ? port2 : port), isSSL: !host2 && isSSL };
}

function readExtra(extra: string): Direct {
  try {
    return (JSON.parse(extra) ?? {}) as Direct;
  } catch {
    // The server list is written by hand; the plain address still leads there
    logSink.write('error', 'extra of the server record is no JSON');
    return {};
  }
}
