import { EngineUtil } from '../../../../../framework/EngineUtil';
import { FW } from '../../../../../framework/FW';
import { later } from '../../../../later';
import type { Words } from './words';

const onWeiXin = (work: () => unknown) => (): unknown => EngineUtil.onWeiXinMiniGame && work();

export const words: Words = {
  removecache: onWeiXin(later.miniGame.removeDownloads),
  removecache2: onWeiXin(later.miniGame.clearFileCache),
  gcui: () => FW.PackageMgr.clearTextureResAll(),
};
