import { platform } from '../../engine';
import { logSink } from '../../framework/base/log';
import { EngineUtil } from '../../framework/EngineUtil';
import { later } from '../later';
import type { ServerRecord } from '../later';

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
  !EngineUtil.onQQOrWxGame && !(later.channel.isSdkKelvo && platform.weiXin) && later.channel.isChannelConnectIp();

/** Where a server is reached: directly by IP address where the channel asks for it. */
export function addressOf({ address, port, extra }: ServerRecord): SocketAddress {
  const isSSL = later.channel.isNetSSL();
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
