import { EngineUtil } from '../EngineUtil';
import { QQUtil } from '../utils/QQUtil';
import { WxUtil } from '../utils/WxUtil';
import type { MiniGameHost } from './MiniGameHost';

/** The mini-game host that the client runs on, if it is WeiXin or QQ. */
export function miniGame(): MiniGameHost | undefined {
  if (EngineUtil.onQQMiniGame) return QQUtil.instance;
  return EngineUtil.onWeiXinMiniGame ? WxUtil.instance : undefined;
}

/** Whether the player lets the game know who he is on the host. */
export const isProfileShared = async (): Promise<boolean> => (await miniGame()?.getSetting()) ?? false;
