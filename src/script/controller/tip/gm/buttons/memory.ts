/*
 * Logs which loaders and textures are in use, and clears unused textures on demand; none of these
 * steps needs a typed text.
 */
import { statistics } from '../../../../../engine';
import { logSink } from '../../../../../framework/base/log';
import { Game } from '../../../../Game';
import type { GmButton } from './button';

export const memory: readonly GmButton[] = [
  { name: '装载器使用资源', run: () => Game.CtrlMgr.CtrlLoaderResMgr.showLog() },
  { name: '手动GC图片资源', run: () => Game.ModelMgr.ModelPoolCache.clearUnusedResourcesTex() },
  { name: '正在使用的纹理', run: () => logSink.write('log', statistics.resources()) },
];
