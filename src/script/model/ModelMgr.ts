/*
 * Gathers the models when the module loads, sorts them, and hangs each on the manager both as a
 * property and as a module, so that the inherited hooks can reach it. Around two of those hooks it
 * also looks after what the models keep in `asked`: entering a game forgets it first, and a
 * successful reconnect follows it up at the end.
 */
import { only } from '../../framework/base/only';
import { settled } from '../../framework/base/result';
import { GameMgrImpl } from '../utils/AppMgrImpl';
import type { ModuleClass } from '../utils/AppMgrImpl';
import { ModelImpl } from './ModelImpl';

/** The hooks reach models in this order. */
const ORDER = [
  'ModelServer',
  'ModelPlayer',
  'ModelRedDot',
  'ModelBaseMass',
  'ModelBaseBuilding',
  'ModelSoldier',
  'ModelTech',
  'ModelChat',
  'ModelTime',
  'ModelTask',
  'ModelItem',
  'ModelMail',
  'ModelLeague',
  'ModelRecharge',
  'ModelFunctionLimit',
  'ModelNotice',
  'ModelSkill',
  'ModelSystemEffectSub',
  'ModelActivity',
  'ModelScrollNotice',
  'ModelActivityEquipRecast',
  'ModelGetWay',
  'ModelCommon',
  'ModelGuide',
  'ModelGuideHelp',
  'ModelSpeedUp',
  'ModelLeagueZoneInfo',
  'ModelMarch',
  'ModelHero',
  'ModelHeroLimitTimeRecruit',
  'ModelWorldExporer',
  'ModelSacredAnimalDraw',
  'ModelLuckyTreasure',
  'ModelWorldItem',
  'ModelTower',
  'ModelCapital',
  'ModelShop',
  'ModelPoolCache',
  'ModelLantern',
  'ModelCharm',
  'ModelCrossService',
  'ModelTreasureFever',
  'ModelRank',
  'ModelTranslate',
  'ModelTrail',
  'ModelMultiLanguage',
  'ModelBag',
  'ModelCommandCollege',
  'ModelLaunchTown',
  'ModelPowerUp',
  'ModelWorldDragonBoat',
  'ModelActivityOpenTime',
  'ModelChristMas2020',
  'ModelActivityNewYear',
  'ModelExpedition',
  'ModelTaxCenter',
  'ModelLocalGameCache',
  'ModelTimeChange',
];

/**
 * Without the check, the -1 of an unlisted name would quietly sort that model before ModelServer,
 * which has 0. A new model therefore needs an entry in ORDER.
 */
function place({ __cname }: ModuleClass): number {
  const at = ORDER.indexOf(__cname);
  if (at < 0) throw new Error(`${__cname} has no place in the order of the models`);
  return at;
}

/** Each file of a model exports it by this name, and makes its type known here. */
const built = import.meta.glob<ModuleClass | undefined>(['./**/*.ts', '!./**/*.test.ts'], { eager: true, import: 'model' });

/** All models of the game, each under its class name. */
export class ModelMgr extends GameMgrImpl {
  static override readonly __cname: string = 'ModelMgr';

  static get instance(): ModelMgr {
    return only(ModelMgr);
  }

  constructor() {
    super();
    // Files that match but export no `model` come as undefined, so helpers can lie beside the
    // models.
    const models = Object.values(built).filter((model) => model !== undefined);
    for (const model of models.sort((a, b) => place(a) - place(b))) {
      // Read once, so that the property and the module list share one object.
      const { instance } = model;
      Object.assign(this, { [model.__cname]: instance });
      this.addModule(instance);
    }
  }

  /**
   * Collected anew on each access, so it includes what models have added since.
   */
  private get asked(): ModelImpl['asked'] {
    return this.tlModule.flatMap((model) => (model instanceof ModelImpl ? model.asked : []));
  }

  override async onEnterGame(): Promise<void> {
    // Has to come before `super`: what the models' own hooks ask there would otherwise be
    // forgotten again.
    for (const each of this.asked) each.forget();
    await super.onEnterGame();
  }

  override async onReconnectEnd(success: boolean): Promise<void> {
    await super.onReconnectEnd(success);
    // These start together rather than in ORDER, and only after the models' own hooks.
    if (success) await Promise.all(this.asked.map((each) => settled(() => each.afterReconnect())));
  }
}
