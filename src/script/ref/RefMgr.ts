import { BaseImpl } from '../../framework/base/BaseImpl';
import { only } from '../../framework/base/only';
import { settled } from '../../framework/base/result';
import { boot } from '../../framework/boot';
import { TDic } from '../../framework/collection/TDic';
import { EngineUtil } from '../../framework/EngineUtil';
import { FW } from '../../framework/FW';
import { neighbours } from '../../framework/neighbours';
import { RefCache } from '../../framework/ref/RefCache';
import { RefJson } from '../../framework/ref/RefJson';
import { RefLoader } from '../../framework/ref/RefLoader';
import { AsyncUtil } from '../../framework/utils/AsyncUtil';
import { timed } from '../../framework/utils/timed';
import { promised } from '../../netProto/promised';
import { Game } from '../Game';
import type { BaseBuildingType } from './rows/town';
import { RefGame } from './RefGame';
import { RefGoods } from './RefGoods';
import { RefItemHelp } from './RefItemHelp';
import type { Soldier } from './rows/army';
import type { GoodsList } from './rows/goods';
import type { GuideStep } from './rows/guide';
import type { Skill } from './rows/heroes';
import type { MLInfo } from './rows/platform';
import { tableName } from './table';
import type { Declared } from './table';

/** By theme. */
const declared = import.meta.glob<Declared>(['./rows/*.ts', '!./rows/*.test.ts'], { eager: true, import: 'tables' });

/** The layer of what shares its cell with nothing. */
const ALONE = -1;

/** The tables of the game's designers, which the files in `rows` declare. They can be read once `init` is done. */
export class RefMgr extends BaseImpl {
  static override readonly __cname: string = 'RefMgr';

  static get instance(): RefMgr {
    return only(RefMgr);
  }

  static getBigNumTlRef(): ReturnType<RefMgr['RefBigNum']['getTlRef']> {
    return Game.RefMgr.RefBigNum.getTlRef();
  }

  isRefOK = false;
  readonly RefGoods = new RefGoods();
  readonly RefItem = new RefItemHelp();
  /** Steps of the tutorial, by the names of their tables. */
  readonly RefTmGuideStep = new TDic<RefCache<RefJson<GuideStep>>>();

  private running: Promise<string | undefined> | undefined;

  constructor() {
    super();
    for (const tables of Object.values(declared))
      for (const [name, make] of Object.entries(tables)) {
        const table = make(tableName(name));
        table.promised = promised[name] ?? {};
        Object.assign(this, { [name]: table });
      }
  }

  // ---- Loading ----

  /** Loads the archive, once for all who ask, and answers what failed. After a failure the next who asks tries again. */
  init(): Promise<string | undefined> {
    return (this.running ??= this.load().then((failure) => {
      if (failure) this.running = undefined;
      return failure;
    }));
  }

  private async load(): Promise<string | undefined> {
    FW.setLoadTimeStart('RefMgr_init');
    const failure = await AsyncUtil.runTlPromise(
      [timed('RefMgr_loadJSZipLib', () => Game.instance.loadJSZipLib()), this.loadConfigFile()],
      false,
    );
    return failure ?? settled(() => this.open());
  }

  private open(): undefined {
    RefLoader.getRefJson();
    neighbours.bigNumbers = RefMgr.getBigNumTlRef;
    this.isRefOK = true;
    FW.setLoadTimeEnd('RefMgr_init');
  }

  loadConfigFile(): Promise<string | undefined> {
    return timed('RefMgr_loadConfigFile', () => RefLoader.init());
  }

  release(): void {
    this.RefTmGuideStep.clear();
  }

  // ---- Tutorial ----

  /** The steps of a section, which names their table. */
  getRefGuideStepByName(name: string): RefJson<GuideStep>[] {
    let steps = this.RefTmGuideStep.get(name);
    if (!steps) this.RefTmGuideStep.set(name, (steps = new RefCache(name, ['id'], RefJson<GuideStep>)));
    return steps.getTlRef();
  }

  getGuideRewardByRefGuideStep({ guideSectionRefId, rewards = -1 }: GuideStep): GoodsList | undefined {
    return this.RefGuideSection.getData(guideSectionRefId)?.stepRewards?.[rewards];
  }

  // ---- What stands in the city ----

  getRefBuildingData(refId: number): Readonly<BaseBuildingType | Soldier> | undefined {
    return this.RefBaseBuildingType.getData(refId, false) ?? this.RefSoldier.getData(refId);
  }

  /** A building may look different at each level, or in each era. */
  getBuildingZhuChengImage(refId: number, level: number): string | undefined {
    const ofLevel = this.RefBaseBuildingLevel.getData({ id: refId, level }, false)?.icon2;
    if (ofLevel) return ofLevel;
    const ofEras = this.RefBaseBuildingType.getData(refId, false)?.icon2;
    if (!ofEras?.length) return this.RefSoldier.getData(refId, false)?.imageDef;
    const { era } = Game.ModelMgr.ModelPlayer;
    return ofEras[Math.min(Math.max(era, 1), ofEras.length) - 1];
  }

  isBuildCanDelete(refId: number): boolean {
    return this.RefBaseBuildingType.get(refId, false)?.isCanDelete() ?? true;
  }

  isBuildCanMove(_refId: number): boolean {
    return true;
  }

  isBuildCanCompose(refId: number): boolean {
    return this.RefBaseBuildingType.get(refId, false)?.isCanCompose() ?? true;
  }

  getSoldierCapacity(): number | undefined {
    return this.RefBaseBuildingTypeKey.getData('shibing')?.capacity;
  }

  /** The layer in which something stands. */
  getBuildCapacity(refId: number): number | undefined {
    return this.RefGoods.isBuildSoldier(refId) ? this.getSoldierCapacity() : this.RefBaseBuildingType.getData(refId)?.capacity;
  }

  /** Whether something may come to a cell where something else stands: a cell has one of each layer. */
  isBuildCanPut(present: number, coming: number): boolean {
    // A newer server may know buildings that the tables lack
    const layer = this.getBuildCapacity(present) ?? ALONE;
    const other = this.getBuildCapacity(coming) ?? ALONE;
    return layer !== ALONE && other !== ALONE && layer !== other;
  }

  isSoldierActionTypeStandIdle(refId: number): boolean {
    return this.RefSoldier.getData(refId)?.standUseIdle === 1;
  }

  // ---- Others ----

  getTechIcon(id: number, level: number): string {
    return RefGame.urlOf(this.RefTech.getData(id)?.icon || this.RefTechLevel.getData({ id, level })?.icon);
  }

  getRefSkillByHeroRefId(hero: number): Skill | undefined {
    const { skillRefId } = this.RefGoods.getRef(hero) ?? {};
    return skillRefId === undefined ? undefined : this.RefSkill.getData(skillRefId);
  }

  /** The start page of the client in another language. */
  getAppLanguageUrlByRef({ key, url, iosUrl, testUrl, testIosUrl }: MLInfo): string | undefined {
    const own = boot._custom_language_info?.[key]?.url;
    if (own) return own;
    const { onIOS } = EngineUtil;
    const ofTest = FW.isAppRunRealse ? undefined : (onIOS && testIosUrl) || testUrl;
    if (ofTest) return versioned(ofTest, 'haiwai/test', boot._res_url_version_code_test_);
    const ofGame = (onIOS && iosUrl) || url;
    const code = (onIOS ? boot._res_url_version_code_ios_ : undefined) ?? boot._res_url_version_code_;
    if (ofGame) return versioned(ofGame, 'haiwai/native', code);
    this.error('getAppLanguageUrlByRef url null');
    return undefined;
  }
}

/** Each version of a package lies in a folder of its own. */
const versioned = (address: string, folder: string, code: number | undefined): string =>
  code === undefined ? address : address.replace(folder, folder + code);
