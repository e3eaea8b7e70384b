import { only } from '../../framework/base/only';
import { EventType } from '../../framework/cache/GameCache';
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import type { TDic } from '../../framework/collection/TDic';
import { CmdActivityTypeEnum } from '../../netProto/CmdInterface';
import type { CmdActivitySimple, CmdHeroConfig } from '../../netProto/messages';
import { EventCenterEventType } from '../controller/EventCenter';
import { Game } from '../Game';
import type { Goods } from '../ref/rows/goods';
import type { Hero } from '../ref/rows/heroes';
import { serverNow } from '../utils/serverCalendar';
import type { ActivitySetting, RefActivityData } from './activity/RefActivityData';
import { ModelImpl } from './ModelImpl';

const { drawcard_limit: NEW, drawcard_limit_old: OLD } = CmdActivityTypeEnum;
/** Begins the names of the activity's tables. */
const TABLES = 'drawcardLimit';

/** A hero whom players can recruit for a time only, and since when each such hero is there. */
export class ModelHeroLimitTimeRecruit extends ModelImpl {
  static override readonly __cname: string = 'ModelHeroLimitTimeRecruit';

  static get instance(): ModelHeroLimitTimeRecruit {
    return only(ModelHeroLimitTimeRecruit);
  }

  /** False for the older kind of the activity, whose tables have other names. */
  isNew = false;

  private activity: CmdActivitySimple | undefined;
  private tables: RefActivityData | undefined;
  private hero = 0;
  private ticket = 0;

  onEnterGame(): void {
    const caches = GameCacheMgr.instance;
    caches.getCache('CmdHeroConfig').eventProxy.addListener(EventType.onChange, this, this.updateOpenFlag);
    caches.getCache('CmdActivitySimple').eventProxy.addListener(EventType.onAdd, this, this.onChangeActivity);
    caches.getCache('CmdActivitySimple').eventProxy.addListener(EventType.onRemove, this, this.forget);
    Game.addListener(EventCenterEventType.theNextDay, this, this.updateOpenFlag);
    void this.updateOpenFlag();
  }

  async onReconnectEnd(success: boolean): Promise<void> {
    if (success) await this.updateOpenFlag();
  }

  onExitGame(): void {
    GameCacheMgr.instance.removeCallerListenerAll(this);
    Game.removeCallerListener(this);
  }

  private onChangeActivity({ cmdActivityTypeEnum }: CmdActivitySimple): void {
    if (cmdActivityTypeEnum === NEW || cmdActivityTypeEnum === OLD) void this.updateOpenFlag();
  }

  private forget({ id }: CmdActivitySimple): void {
    if (id === this.activity?.id) this.activity = undefined;
  }

  // ---- Heroes that aren't always there ----

  getTlCmdHeroConfig(): CmdHeroConfig[] {
    return GameCacheMgr.instance.getValues('CmdHeroConfig') ?? [];
  }

  getCmdHeroConfig(hero: number): CmdHeroConfig | undefined {
    return GameCacheMgr.instance.get('CmdHeroConfig', hero) ?? undefined;
  }

  /** Whether a hero may be shown: most always, some only once they have been offered. */
  isHeroLimitAndHaveActivityByRefHero(hero: Pick<Hero, 'id' | 'limitShow'> | undefined): boolean {
    if (!hero?.limitShow) return true;
    const time = this.getCmdHeroConfig(hero.id)?.time;
    return time !== undefined && time <= serverNow();
  }

  isHeroLimitAndHaveActivity(hero: number | undefined): boolean {
    return !hero || this.isHeroLimitAndHaveActivityByRefHero(Game.RefMgr.RefHero.getData(hero));
  }

  // ---- The activity ----

  getCmdActivity1(): CmdActivitySimple | undefined {
    const { ModelActivity } = Game.ModelMgr;
    return ModelActivity.getCmdAcivityByType(NEW) ?? ModelActivity.getCmdAcivityByType(OLD);
  }

  /** The one that was last found open. */
  getCmdActivity(): CmdActivitySimple | undefined {
    return this.activity;
  }

  /** Also has the city and this model hear of its next beginning or end. */
  checkIsOpen(): boolean {
    const activity = this.getCmdActivity1();
    if (!activity) return false;
    return Game.ModelMgr.ModelActivity.checkActivityOpenTimerByType(activity.cmdActivityTypeEnum, {
      centerType: EventCenterEventType.updateMainUIRight,
      callback: this.updateOpenFlag,
      callbackCaller: this,
      isNeedEnd: true,
    });
  }

  checkIsNew(): void {
    this.isNew = !!Game.ModelMgr.ModelActivity.getCmdAcivityByType(NEW);
  }

  /** Finds out who is offered. */
  async updateOpenFlag(): Promise<void> {
    this.log('updateOpenFlag');
    if (!this.checkIsOpen()) return;
    const activity = this.getCmdActivity1()!;
    this.activity = activity;
    this.checkIsNew();
    const question = { activityId: activity.id };
    const answer = await Game.AppNetwork.sendQuiet('CmdActivityDrawcardLimitInfoReqMsg', question, this);
    if (answer?.content) this.takeTables(answer.content);
  }

  private takeTables(content: string): void {
    const tables = Game.ModelMgr.ModelActivity.parseActivityInfoRef(this.tables, content);
    this.tables = tables;
    const settings = this.getActivityInfoRef<ActivitySetting>(tables, 'Config', 'key');
    this.hero = Number(settings?.get('heroId')?.value ?? 0);
    this.ticket = (settings?.get('consumeItem')?.value as readonly Goods[] | undefined)?.[0]?.refId ?? 0;
  }

  get refActivityData(): RefActivityData | undefined {
    return this.tables;
  }

  getActivityInfoRef<Row extends object>(data: RefActivityData, table: string, column?: 'index'): readonly Row[] | undefined;
  getActivityInfoRef<Row extends object>(data: RefActivityData, table: string, column: string): TDic<Row> | undefined;
  getActivityInfoRef(data: RefActivityData, table: string, column = 'index'): unknown {
    return Game.ModelMgr.ModelActivity.getActivityInfoRef(data, `${TABLES}${this.isNew ? '' : 'Old'}${table}`, column);
  }

  /** The hero offered, and the ticket that a try costs; 0 until they are known. */
  getHeroRefId(): number {
    return this.hero;
  }

  getItemRefId(): number {
    return this.ticket;
  }
}

export const model = ModelHeroLimitTimeRecruit;

declare module './ModelMgr' {
  interface ModelMgr {
    readonly ModelHeroLimitTimeRecruit: ModelHeroLimitTimeRecruit;
  }
}
