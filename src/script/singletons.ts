import { FW } from '../framework/FW';
import { RefFW } from '../framework/ref/RefFW';
import '../framework/singletons';
import { AppGameCacheMgr } from './AppGameCacheMgr';
import { CtrlMgr } from './controller/CtrlMgr';
import { EventCenter } from './controller/EventCenter';
import { Game } from './Game';
import { GameUtil } from './GameUtil';
import { ModelMgr } from './model/ModelMgr';
import { ModuleMgr } from './ModuleMgr';
import { AppNetwork } from './net/AppNetwork';
import { AppNetwork1 } from './net/AppNetwork1';
import { RefGame } from './ref/RefGame';
import { RefMgr } from './ref/RefMgr';
import { AppSdk } from './sdk/AppSdk';
import { TaskQueueMgr } from './utils/TaskQueueMgr';

/** UI packages that every screen may show something of. */
const KEPT_PACKAGES = ['commonFirst', 'commonAhead', 'uncompressed', 'async'];

/** Builds all singletons of the client. Models and controllers may rely on what stands before them here. */
export function preload(): void {
  Game.TaskQueueMgr = TaskQueueMgr.instance;
  FW.instance = new FW(Game.TaskQueueMgr.taskQueue);
  FW.PackageMgr.setIgnoreCleanPackageName(KEPT_PACKAGES);
  Game.ModuleMgr = ModuleMgr.instance;
  RefFW.resPath = RefGame.resPath;
  FW.tmLoaderClearTextureIgnore = RefGame.tmLoaderClearTextureIgnore;
  Game.EventCenter = EventCenter.instance;
  Game.RefMgr = RefMgr.instance;
  Game.ModelMgr = ModelMgr.instance;
  Game.CtrlMgr = CtrlMgr.instance;
  Game.AppSdk = AppSdk.instance;
  Game.AppNetwork = AppNetwork.instance;
  Game.AppNetwork1 = AppNetwork1.instance;
  // What renews the state after a reconnect goes out before everything else
  Game.AppNetwork.setCanSendMessag([
    'CmdPlayerLoginReqMsg',
    'CmdPlayerEnterReqMsg',
    'CmdPlayerRegistReqMsg',
    'CmdCacheSubReqMsg',
  ]);
  Game.AppNetwork1.setCanSendMessag(['CmdPlayerLoginReqMsg', 'CmdRankBattleCrossServerInfoReqMsg']);
  Game.AppGameCacheMgr = AppGameCacheMgr.instance;
  Game.GameUtil = GameUtil.instance;
}
