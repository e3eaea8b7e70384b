import { boot } from '../boot';
import { EngineUtil } from '../EngineUtil';
import type { HostApi } from '../hostApi';

/** The API object of the mini-game host that the client runs on: WeiXin's or QQ's. */
export function ownHost(): HostApi | undefined {
  if (EngineUtil.onQQMiniGame) return boot.qq;
  return EngineUtil.onWeiXinMiniGame ? boot.wx : undefined;
}
