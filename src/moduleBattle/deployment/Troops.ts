import type { CmdFormationBatch, CmdSoldier } from '../../netProto/messages';
import { sortBy } from '../../script/utils/sortBy';

export type Unit = Pick<CmdSoldier, 'id' | 'refId' | 'level'>;

/** Soldiers of one kind on a site, which counts from 0. */
export interface Order {
  readonly site: number;
  readonly refId: number;
  /** As many as the site takes, unless it says so. */
  readonly number?: number;
}

/** As the server keeps them. */
export const ordersOf = (batch: CmdFormationBatch | undefined): Order[] =>
  (batch?.tlCmdFormationSite ?? []).map(({ number, site, soldierRefId: refId }) => ({ site: site - 1, refId, number }));

/** Why nobody can be placed. */
export type Refusal = 'sites' | 'room';

/** Soldiers at home, and those who stand on the sites of an army: one kind on each. */
export class Troops {
  /** Those at home, by kind: the highest level first. */
  groups: Unit[][] = [];

  private sites: Unit[][];

  /** `capacities` has how many each site takes. */
  constructor(
    private units: readonly Unit[],
    readonly capacities: readonly number[],
    /** How many more may come; nothing limits them where it answers nothing. */
    private readonly roomFor: (placed: number) => number | undefined = () => undefined,
  ) {
    this.sites = capacities.map(() => []);
    this.gather();
  }

  /** How many are placed. */
  get placed(): number {
    return this.sites.reduce((sum, site) => sum + site.length, 0);
  }

  /** How many there is place for. */
  get most(): number {
    return this.capacities.reduce((sum, each) => sum + each, 0);
  }

  get occupied(): number {
    return this.sites.filter((site) => site.length).length;
  }

  get isFull(): boolean {
    return this.occupied >= this.capacities.length;
  }

  get orders(): Required<Order>[] {
    return this.sites.flatMap(([first, ...more], site) => (first ? [{ site, refId: first.refId, number: more.length + 1 }] : []));
  }

  at(site: number): readonly Unit[] {
    return this.sites[site] ?? [];
  }

  /** Sends all home. */
  clear(): void {
    this.sites = this.capacities.map(() => []);
    this.gather();
  }

  /** Others are there now. Answers whether somebody has gone who was placed. */
  renew(units: readonly Unit[]): boolean {
    const { placed } = this;
    const kinds = new Map(units.map(({ id, refId }) => [id, refId]));
    this.units = units;
    this.sites = this.sites.map((site) => site.filter(({ id, refId }) => kinds.get(id) === refId));
    this.gather();
    return this.placed < placed;
  }

  // ---- One at a time ----

  /** The first free site gets as many of them as it takes. */
  place(group: Unit[]): Refusal | undefined {
    const site = this.sites.findIndex(({ length }) => !length);
    if (site < 0) return 'sites';
    return this.add(site, group) ? undefined : 'room';
  }

  /** Those who stood there go home. */
  takeBack(site: number): void {
    const units = this.sites[site];
    if (!units?.length) return;
    this.sites[site] = [];
    const group = this.groups.findLast(([first]) => first!.refId === units[0]!.refId);
    if (group) group.push(...units);
    else this.groups.push(units);
    this.sort();
  }

  /** Those who stood there make room. */
  put(refId: number, site: number): void {
    this.takeBack(site);
    this.arrange([{ site, refId }]);
  }

  /** Two sites change places, as far as each takes those of the other. */
  swap(from: number, to: number): void {
    const [a, b] = [this.orders.find(({ site }) => site === from), this.orders.find(({ site }) => site === to)];
    this.takeBack(from);
    this.takeBack(to);
    this.arrange([a && { ...a, site: to }, b && { ...b, site: from }].filter((order) => !!order));
  }

  /** Answers whether anybody could come. */
  private add(site: number, group: Unit[], most = Infinity): boolean {
    const room = this.roomFor(this.placed) ?? Infinity;
    const free = this.capacities[site]! - this.sites[site]!.length;
    const count = Math.min(free, most, room, group.length);
    if (count <= 0) return false;
    this.sites[site]!.push(...group.splice(-count));
    this.sort();
    return true;
  }

  // ---- Many at once ----

  /**
   * Free sites get those who make the strongest army, by the power of one of each kind. Where sites are few, many weak ones
   * may be worth more than a strong one; where room is, nobody is. The first sites may take more than the last ones, which a few
   * strong ones needn't.
   */
  fill(powerOf: (refId: number) => number): void {
    const whole = (refId: number, count: number): number => count * powerOf(refId);
    const sum = (sites: readonly Unit[][]): number => sites.flat().reduce((total, { refId }) => total + powerOf(refId), 0);
    const ways = [whole, powerOf].flatMap((rank) => [this.filled(rank), this.filled(rank, true)]);
    this.sites = sortBy(ways, (sites) => [-Math.round(sum(sites))])[0]!;
    this.gather();
  }

  /** The sites with, one after the other, those who rank first. */
  private filled(rank: (refId: number, count: number) => number, isFromLast = false): Unit[][] {
    const sites = this.sites.map((site) => [...site]);
    const groups = this.groups.map((group) => [...group]);
    let placed = sites.flat().length;
    const order = [...sites.entries()];
    for (const [at, site] of isFromLast ? order.toReversed() : order) {
      if (site.length) continue;
      const most = Math.min(this.capacities[at]!, this.roomFor(placed) ?? Infinity);
      const countOf = ({ length }: readonly Unit[]): number => Math.min(most, length);
      const [best] = sortBy(
        groups.filter((group) => countOf(group) > 0),
        (group) => [-rank(group[0]!.refId, countOf(group))],
      );
      if (!best) break;
      site.push(...best.splice(-countOf(best)));
      placed += site.length;
    }
    return sites;
  }

  /** Leaves out sites that aren't open, and kinds that aren't at home. */
  arrange(orders: readonly Order[]): void {
    for (const { number, refId, site } of orders) {
      const group = this.groupOf(refId);
      if (group && this.sites[site]?.length === 0) this.add(site, group, number);
    }
  }

  /** Brings kinds that sites ask for, up to a number, from all that there are of them. */
  complete(orders: readonly Required<Order>[]): void {
    for (const { number, refId, site } of orders) {
      const group = this.groupOf(refId);
      const [first] = this.at(site);
      const missing = number - this.at(site).length;
      if (group && missing > 0 && (first?.refId ?? refId) === refId) this.add(site, group, missing);
    }
  }

  private groupOf(refId: number): Unit[] | undefined {
    return this.groups.find(([first]) => first!.refId === refId);
  }

  private gather(): void {
    const kinds = new Map<number, Unit[]>();
    const isPlaced = new Set(this.sites.flatMap((site) => site.map(({ id }) => id)));
    for (const unit of this.units) {
      if (isPlaced.has(unit.id)) continue;
      const group = kinds.get(unit.refId);
      if (group) group.push(unit);
      else kinds.set(unit.refId, [unit]);
    }
    this.groups = [...kinds.values()];
    this.sort();
  }

  private sort(): void {
    this.groups = sortBy(
      this.groups.filter(({ length }) => length),
      ([first]) => [-first!.level, first!.refId],
    );
  }
}
