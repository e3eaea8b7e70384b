/*
 * Ties console words to what frees space: downloaded files or textures.
 */
import { EngineUtil } from '../../../../../framework/EngineUtil';
import { FW } from '../../../../../framework/FW';
import { neighbours } from '../../../../../framework/neighbours';
import type { Words } from './words';

/**
 * Does nothing outside the WeChat mini game or where there is no file cache.
 */
const removeDownloads = (): unknown => EngineUtil.onWeiXinMiniGame && neighbours.fileCache?.removeAll();

export const words: Words = {
  removecache: removeDownloads,
  removecache2: removeDownloads,
  gcui: () => FW.PackageMgr.clearTextureResAll(),
};
