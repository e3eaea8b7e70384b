import { only } from '../../framework/base/only';
import type { CmdExpeditionHero, CmdExpeditionInfoRspMsg } from '../../netProto/messages';
import { Game } from '../Game';
import { expeditionWorth, oneDecimal } from '../ref/expeditionWorth';
import type { ExpeditionCheckpoint } from '../ref/rows/contests';
import { sortBy } from '../utils/sortBy';
import { ModelImpl } from './ModelImpl';

/** `next` of the last checkpoint. */
const NONE = -1;

/** A place of the maps, and of the last one that the player has looked at. */
class Place {
  private last: number | undefined;

  constructor(readonly current: number | undefined) {}

  /** The same with a new place, which counts as seen if none was before. */
  to(current: number | undefined): Place {
    const next = new Place(current);
    next.last = this.last ?? current;
    return next;
  }

  /** Never beyond where he is: the server may have set him back. */
  get seen(): number | undefined {
    if (this.last === undefined || (this.current !== undefined && this.last > this.current)) this.last = this.current;
    return this.last;
  }
  set seen(place: number | undefined) {
    this.last = place;
  }
}

/** Where the player's expedition is, as the server has told it last: nothing until its screen has asked. */
export class ModelExpedition extends ModelImpl {
  static override readonly __cname: string = 'ModelExpedition';

  static get instance(): ModelExpedition {
    return only(ModelExpedition);
  }

  private passedId: number | undefined;
  private currentId: number | undefined;
  private map = new Place(undefined);
  private chapter = new Place(undefined);
  private hasNewMap = false;
  private weekHeroes: readonly number[] = [];
  private heroes: readonly CmdExpeditionHero[] = [];
  private fastBattles = 0;

  onEnterGame(): void {
    this.passedId = undefined;
    this.currentId = undefined;
    this.map = new Place(undefined);
    this.chapter = new Place(undefined);
    this.hasNewMap = false;
    this.weekHeroes = [];
    this.heroes = [];
    this.fastBattles = 0;
  }

  setData({ checkpointId, fastBattleTimes, tlCmdExpeditionHero, tlWeekHeroId }: CmdExpeditionInfoRspMsg): void {
    this.setDataMap(checkpointId);
    this.weekHeroes = sortBy([...tlWeekHeroId], (id) => [-(Game.RefMgr.RefHero.getData(id)?.quality ?? 0)]);
    this.fastBattles = fastBattleTimes;
    this.heroes = tlCmdExpeditionHero;
  }

  // ---- Where it is ----

  /** Takes the last checkpoint that the player has passed; 0 before the first. */
  setDataMap(passedId: number): void {
    this.passedId = passedId;
    const passed = checkpointOf(passedId);
    this.currentId = passed ? passed.next : Game.RefMgr.RefExpeditionCheckpoint.getTlRef()[0]?.data.id;
    const current = checkpointOf(this.currentId);
    // Beyond the last one all maps and their chapters are passed
    const [area, level] = current ? [current.area, current.level] : passed ? [passed.area + 1, passed.level + 1] : [];
    this.map = this.map.to(area);
    this.chapter = this.chapter.to(level);
    if (this.map.seen === area) return;
    this.hasNewMap = true;
    this.chapter.seen = level;
  }

  /** The checkpoint that comes next or, once all are passed, the last one. */
  getDataMap(): ExpeditionCheckpoint | undefined {
    return checkpointOf(this.currentId) ?? checkpointOf(this.passedId);
  }

  /** 0 before the first. */
  getRefIdPass(): number | undefined {
    return this.passedId;
  }

  isAllPass(): boolean {
    return this.currentId === NONE;
  }

  /** Which one it is of all, from 1. */
  getIndex(checkpoint: Pick<ExpeditionCheckpoint, 'id'> | undefined): number {
    return Game.RefMgr.RefExpeditionCheckpoint.getTlRef().findIndex(({ data }) => data.id === checkpoint?.id) + 1;
  }

  /** The first checkpoint of the map after this one. */
  getRefNextMap(): ExpeditionCheckpoint | undefined {
    const here = this.getDataMap();
    return here && Game.RefMgr.RefExpeditionCheckpointByArea.get(here.area + 1, false)?.[0]?.data;
  }

  // ---- What the player has seen of it ----

  /** He has come to a map that he hasn't been shown yet. */
  isNewMap(): boolean {
    return this.hasNewMap;
  }

  clearNewMapFlag(): void {
    this.hasNewMap = false;
  }

  getCurMapIndex(): number | undefined {
    return this.map.current;
  }

  getLstMapIndex(): number | undefined {
    return this.map.seen;
  }

  setLstMapIndex(map: number | undefined): void {
    this.map.seen = map;
  }

  getCurChapterIndex(): number | undefined {
    return this.chapter.current;
  }

  getLstChapterIndex(): number | undefined {
    return this.chapter.seen;
  }

  setLstChapterIndex(chapter: number | undefined): void {
    this.chapter.seen = chapter;
  }

  // ---- Heroes ----

  /** Those who are worth more this week, the rarest first. */
  getWeekHero(): readonly number[] {
    return this.weekHeroes;
  }

  isWeekHero(id: number): boolean {
    return this.weekHeroes.includes(id);
  }

  /** Those who go, each with a place from 1 to 3. */
  getSelHero(): readonly CmdExpeditionHero[] {
    return this.heroes;
  }

  setSelHero(heroes: readonly CmdExpeditionHero[]): void {
    this.heroes = heroes;
  }

  /** What an own hero is worth there. */
  calcValueHero(id: number): number {
    const { ModelHero } = Game.ModelMgr;
    const hero = ModelHero.getCmdHero(id);
    if (!hero) return 0;
    const { RefExpeditionConfig, RefExpeditionHeroBookFp, RefExpeditionHeroLevelFp, RefExpeditionHeroQualityFp, RefGoods } =
      Game.RefMgr;
    const scale = {
      levels: RefExpeditionHeroLevelFp.getTlRef().map(({ data }) => data),
      ofStars(known: Pick<typeof hero, 'quality' | 'starRefId'>) {
        const star = ModelHero.getRefHeroStarConsumeByCmdHero(known)?.starNumber;
        if (star === undefined) return undefined;
        return RefExpeditionHeroQualityFp.getData({ quality: known.quality, star }, false)?.addFightPower;
      },
      ofBook(refId: number) {
        const level = RefGoods.getRef(refId)?.level;
        return level === undefined ? undefined : RefExpeditionHeroBookFp.getData(level, false)?.addFightPower;
      },
    };
    return expeditionWorth(hero, scale, this.isWeekHero(id) ? RefExpeditionConfig.setting('selectedHeroFpRate') : 0);
  }

  calcValueSelHero(heroes: readonly Pick<CmdExpeditionHero, 'heroRefId'>[]): number {
    return heroes.reduce((sum, { heroRefId }) => oneDecimal(sum + this.calcValueHero(heroRefId)), 0);
  }

  // ---- Fast battles ----

  /** How many the player has had today. */
  getFightIndex(): number {
    return this.fastBattles;
  }

  setFightIndex(count: number): void {
    this.fastBattles = count;
  }
}

const checkpointOf = (id: number | undefined): ExpeditionCheckpoint | undefined =>
  id === undefined ? undefined : Game.RefMgr.RefExpeditionCheckpoint.getData(id, false);

export const model = ModelExpedition;

declare module './ModelMgr' {
  interface ModelMgr {
    readonly ModelExpedition: ModelExpedition;
  }
}
