/* oxlint-disable typescript/no-unsafe-declaration-merging -- the constructor and the loop below fill the slots */
import { boot } from '../../framework/boot';
import { Game } from '../Game';
import { watchDeparture } from '../stay/leaving';
import { GameMgrImpl } from '../utils/AppMgrImpl';
import type { GameModule, ModuleClass } from '../utils/AppMgrImpl';
import { CtrlActivityCommon } from './ActivityCommon/CtrlActivityCommon';
import { CtrlAppSwitch } from './appSwitch/CtrlAppSwitch';
import { CtrlBuildFace } from './BuildFace/CtrlBuildFace';
import { BUNDLES, gettersOf } from './bundles';
import type { BundleControllers, BundleGetters, BundleName } from './bundles';
import { CtrlBuildingBuild } from './building/CtrlBuildingBuild';
import { CtrlChat } from './chat/CtrlChat';
import { CtrlCondition } from './condition/CtrlCondition';
import { CtrlCommon } from './common/CtrlCommon';
import { CtrlUtil } from './CtrlUtil';
import { CtrlEvent } from './event/CtrlEvent';
import { CtrlExplorer } from './explorer/CtrlExplorer';
import { CtrlGuide } from './guide/CtrlGuide';
import { CtrlFriend } from './friend/CtrlFriend';
import { CtrlLanguage } from './language/CtrlLanguage';
import { CtrlGetCoinsAuto } from './getCoinsAuto/CtrlGetCoinsAuto';
import { CtrlLoaderResMgr } from './loading/CtrlLoaderResMgr';
import { CtrlLoading } from './loading/CtrlLoading';
import { CtrlLogin } from './login/CtrlLogin';
import { CtrlMainCity } from './mainCity/CtrlMainCity';
import { CtrlMusic } from './music/CtrlMusic';
import { CtrlPlayer } from './player/CtrlPlayer';
import { CtrlRedDot } from './redDot/CtrlRedDot';
import { CtrlPlayerInfo } from './playerInfo/CtrlPlayerInfo';
import { CtrlServer } from './server/CtrlServer';
import { CtrlSoldierFace } from './SoldierFace/CtrlSoldierFace';
import { CtrlTaxCenter } from './taxCenter/CtrlTaxCenter';
import { CtrlTip } from './tip/CtrlTip';
import { CtrlScene } from './hud/CtrlScene';
import { CtrlUI } from './hud/CtrlUI';
import { CtrlMajorCity } from './worldCommon/garrison/CtrlMajorCity';
import { CtrlWorldBuildFace } from './WorldBuildFace/CtrlWorldBuildFace';
import { only } from '../../framework/base/only';

/** Those of the main code. The hooks reach them in this order. */
const CORE = {
  CtrlUtil,
  CtrlLoading,
  CtrlLoaderResMgr,
  CtrlRedDot,
  CtrlLogin,
  CtrlServer,
  CtrlMainCity,
  CtrlTip,
  CtrlUI,
  CtrlScene,
  CtrlBuildingBuild,
  CtrlGetCoinsAuto,
  CtrlTaxCenter,
  CtrlChat,
  CtrlPlayer,
  CtrlExplorer,
  CtrlSoldierFace,
  CtrlPlayerInfo,
  CtrlMusic,
  CtrlFriend,
  CtrlEvent,
  CtrlCondition,
  CtrlBuildFace,
  CtrlWorldBuildFace,
  CtrlGuide,
  CtrlMajorCity,
  CtrlCommon,
  CtrlActivityCommon,
  CtrlLanguage,
  CtrlAppSwitch,
};

type CoreControllers = { [N in keyof typeof CORE]: (typeof CORE)[N]['instance'] };

/** Each controller under its class name. Those of a feature bundle are there once the bundle is loaded. */
type Slots = CoreControllers & Partial<BundleControllers>;

/** All controllers of the game. */
export class CtrlMgr extends GameMgrImpl {
  static override readonly __cname: string = 'CtrlMgr';

  static get instance(): CtrlMgr {
    return only(CtrlMgr);
  }

  constructor() {
    super();
    for (const type of Object.values(CORE)) this.initCtrl<GameModule>(type);
  }

  /** Takes up a controller; the main module of a feature bundle calls it for each of its own. */
  initCtrl<M extends GameModule>(type: ModuleClass<M>): M | undefined {
    const slots = this as unknown as Record<string, GameModule | undefined>;
    const name = type.__cname;
    if (slots[name]) {
      this.error(`initCtrl not null:${name}`);
      return undefined;
    }
    const { instance } = type;
    slots[name] = instance;
    this.addModule(instance);
    return instance;
  }
}

export interface CtrlMgr extends Slots, BundleGetters {}

for (const bundle of Object.keys(BUNDLES) as BundleName[])
  for (const [getter, name] of gettersOf(bundle))
    Object.defineProperty(CtrlMgr.prototype, getter, {
      async value(this: Record<string, unknown>) {
        // It would be awaited for ever
        if (!boot.featureBundles?.includes(bundle)) return undefined;
        const isLeft = watchDeparture();
        if (!Game.ModuleMgr.isModuleReady(bundle)) await Game.ModuleMgr.loadModule(bundle);
        // What was to be opened is none of the next stay's business
        return isLeft() ? undefined : this[name];
      },
    });
