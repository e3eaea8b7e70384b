import { boot } from '../boot';
import { EngineUtil } from '../EngineUtil';
import type { HostApi } from '../hostApi';

/** Mini-game hosts draw no faster: phones would grow hot. */
const FRAME_RATE = 30;

/** The API object of the mini-game host that the client runs on: WeiXin's or QQ's. */
export function ownHost(): HostApi | undefined {
  if (EngineUtil.onQQMiniGame) return boot.qq;
  return EngineUtil.onWeiXinMiniGame ? boot.wx : undefined;
}

/** To be called once the stage runs. */
export const calmHost = (): void => ownHost()?.setPreferredFramesPerSecond?.(FRAME_RATE);
