import { FW } from '../../../framework/FW';
import { Component, Loader } from '../../../uikit';
import type { UIObject } from '../../../uikit';
import { Game } from '../../Game';
import { ModelPoolCache } from '../../model/ModelPoolCache';
import { ViewBuildWorldItemShowType } from '../../view/faces/ViewBuildWorldItem';
import { Face, PoolCacheFace } from '../faces/Face';
import { FacePart, placeAsDesigned } from '../faces/FacePart';

/** What a player's city looks like now, and looked like before. */
interface Skins {
  readonly baseSkinRefId?: number;
  readonly oldSkinRefId?: number;
}

/** The state of a fort, the stage of a field, or what else there is to know. */
export type WorldParam = number | { readonly noUseRefScale?: boolean; readonly params?: Skins } | undefined;

type Wanted = [worldType: number, param?: WorldParam];

/** Players' cities are as large as their row says, in panels too. */
const PLAYER = 100;
/** Of a fort: it belongs to nobody. */
const USUAL_STATE = 2;
/** Milliseconds between two looks at whether a view has loaded. */
const FRAME = 16;

/** Something that stands on the map of the world. */
export class WorldBuildFaceAni extends Face {
  static override readonly __cname: string = 'WorldBuildFaceAni';

  showType: ViewBuildWorldItemShowType | undefined;
  private param: WorldParam;
  private readonly object = new FacePart(this.container);

  static getAniObjUrl(worldType: number, param?: WorldParam): string | undefined {
    const { bigType, faceUrl: told, key = '' } = Game.RefMgr.RefWorldType.getData(worldType) ?? {};
    const group = (bigType && Game.RefMgr.RefWorldBigType.getData(bigType)?.key) || '';
    const faceUrl = FW.PackageMgr.getUIPackageProxyByUrl(told) ? told : (ownView(key, group) ?? told);
    const number = typeof param === 'number' ? param : undefined;
    switch (group) {
      case 'battle_fort':
        return `${faceUrl}_${number ?? USUAL_STATE}`;
      case 'watermelon':
        return `${faceUrl}0${number || 1}`;
      case 'player':
        return (typeof param === 'object' && skinSwitch(param.params)) || faceUrl;
      default:
        return faceUrl;
    }
  }

  get playObj(): UIObject | undefined {
    return this.object.object;
  }

  /** Its package is still on its way. */
  get isLoading(): boolean {
    return this.object.isLoading;
  }

  init(...[worldType, param]: Wanted): void {
    this.begin(worldType);
    this.param = param;
    this.showType = undefined;
  }

  play(): void {
    const url = WorldBuildFaceAni.getAniObjUrl(this.refId, this.param);
    if (!url) return this.clear();
    this.object.show(url, (object) => {
      const isSearched = this.showType === ViewBuildWorldItemShowType.explorer_center;
      const isPlaced = placeAsDesigned(object, isSearched ? 'com_explorer_center' : 'com_world_offset');
      this.container.setScale(isPlaced ? 1 : this.scale);
      if (object instanceof Component) switchSkins(object);
    });
  }

  protected override clear(): void {
    this.object.leave();
  }

  private get scale(): number {
    const { scale, bigType } = Game.RefMgr.RefWorldType.getData(this.refId) ?? {};
    const isPanel = typeof this.param === 'object' && this.param.noUseRefScale;
    return isPanel && bigType !== PLAYER ? 1 : scale || 1;
  }
}

/** A view of this client, for tables that name a package that it lacks. Forts and fields have one for each state. */
function ownView(key: string, group: string): string | undefined {
  const name = [key, group, `${group}1`].find((each) => FW.PackageMgr.getUIPackageProxy(`sj_build_${each}`));
  const ends: Readonly<Record<string, string>> = { battle_fort: 'com', watermelon: 'com_' };
  return name && `ui://sj_build_${name}/${ends[group] ?? 'com_1'}`;
}

/** The view in which one skin of a group takes the place of another, if somebody has made one. */
function skinSwitch({ baseSkinRefId, oldSkinRefId }: Skins = {}): string | undefined {
  if (!baseSkinRefId || !oldSkinRefId) return undefined;
  const { RefOrnament } = Game.RefMgr;
  const [coming, former] = [RefOrnament.getData(baseSkinRefId), RefOrnament.getData(oldSkinRefId)];
  if (!coming?.belonesId || coming.belonesId !== former?.belonesId) return undefined;
  const name = `sj_build_switch_${coming.belonesId}`;
  return FW.PackageMgr.getUIPackageProxy(name) && `ui://${name}/com_${former.id}_${coming.id}`;
}

/** Plays it once what changes is there. */
function switchSkins(view: Component): void {
  const change = view.getChild('switch');
  if (!(change instanceof Loader)) return;
  const changing = view.getController('ing');
  if (changing) changing.selectedPage = 'yes';
  view.loop(FRAME, view, () => {
    if (!change.component) return;
    view.stopLoop();
    change.component.getTransition('t0' as never)?.play(() => {
      if (changing) changing.selectedPage = 'no';
    });
  });
}

export class PoolCacheWorldBuildFaceAni extends PoolCacheFace<WorldBuildFaceAni, Wanted> {
  static override readonly __cname: string = 'PoolCacheWorldBuildFaceAni';

  protected override onCreate(): WorldBuildFaceAni {
    return new WorldBuildFaceAni();
  }
}

ModelPoolCache.poolClasses.push(PoolCacheWorldBuildFaceAni);
