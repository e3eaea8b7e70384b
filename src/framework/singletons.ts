import { GameCacheMgr } from './cache/GameCacheMgr';
import { FWEventCenter } from './event/FWEventCenter';
import { KitExtends } from './packages/KitExtends';
import { PackageMgr } from './packages/PackageMgr';
import { FW } from './FW';
import { GamePanelMgr } from './gsm/GamePanelMgr';
import { GameSceneMgr } from './gsm/GameSceneMgr';
import { GameUIMgr } from './gsm/GameUIMgr';
import { Http } from './net/Http';
import { PoolMgr } from './pool/PoolMgr';
import { SdkConfig } from './sdk/SdkConfig';
import { Task } from './task/Task';

// The singletons of the framework in the order in which the facade takes them. They reach each other through the facade,
// which knows them as types only; so whoever builds it imports this module.
FW.parts.push(
  () => (FW.PoolMgr = PoolMgr.instance),
  () => (FW.Task = Task.instance),
  () => (FW.Http = Http.instance),
  () => {
    FW.KitExtends = KitExtends.instance;
    KitExtends.init();
  },
  () => (FW.PackageMgr = PackageMgr.instance),
  () => (FW.EventCenter = FWEventCenter.instance),
  (queue) => {
    FW.GameSceneMgr = GameSceneMgr.instance;
    FW.GameSceneMgr.taskQueue = queue;
  },
  (queue) => {
    FW.GamePanelMgr = GamePanelMgr.instance;
    FW.GamePanelMgr.taskQueue = queue;
  },
  (queue) => {
    FW.GameUIMgr = GameUIMgr.instance;
    FW.GameUIMgr.taskQueue = queue;
  },
  () => (FW.SdkConfig = SdkConfig.instance),
  () => (FW.GameCacheMgr = GameCacheMgr.instance),
);
