import { only } from '../../framework/base/only';
import type { CmdSoldierCompoment } from '../../netProto/messages';
import { Game } from '../Game';
import type { SoldierCompoment } from '../ref/rows/army';
import { ModelImpl } from './ModelImpl';

/** So many components of a kind. */
export type Stack = Pick<CmdSoldierCompoment, 'refId' | 'number'>;

/** Components that differ in their levels only. */
export interface PartKind {
  readonly soldierType: number;
  readonly type: number;
  readonly name: string;
}

/** Lower ones can't be recast. */
const LEAST_LEVEL = 3;

const partOf = (refId: number): SoldierCompoment | undefined => Game.RefMgr.RefSoldierCompoment.getData(refId);

/** Which components the player has chosen to recast: those of one type of soldiers, or universal ones. */
export class ModelActivityEquipRecast extends ModelImpl {
  static override readonly __cname: string = 'ModelActivityEquipRecast';

  static get instance(): ModelActivityEquipRecast {
    return only(ModelActivityEquipRecast);
  }

  /** Of soldiers, whose components the player has looked at last. */
  branch = 1;
  private stacks: readonly Stack[] = [];

  onEnterGame(): void {
    this.branch = 1;
    this.clear();
  }

  /** In the order in which they were chosen. */
  get chosen(): readonly Stack[] {
    return this.stacks;
  }

  /** Of the soldiers that can carry them; nothing while none are chosen. */
  get soldierType(): number | undefined {
    return this.stacks[0] && partOf(this.stacks[0].refId)?.soldierType;
  }

  clear(): void {
    this.stacks = [];
  }

  /** Some may have been used since they were chosen. */
  cutToOwned(): void {
    this.stacks = this.stacks
      .map(({ number, refId }) => ({ refId, number: Math.min(number, Game.ModelMgr.ModelTech.getTypeNumber(refId)) }))
      .filter(({ number }) => number > 0);
  }

  countOf(refId: number): number {
    return this.stacks.find((stack) => stack.refId === refId)?.number ?? 0;
  }

  /** Changes how many of a kind are chosen. Those for other soldiers give way to them. */
  choose(refId: number, number: number): void {
    if (this.soldierType !== partOf(refId)?.soldierType) this.clear();
    const others = this.stacks.filter((stack) => stack.refId !== refId);
    if (number <= 0) this.stacks = others;
    else if (this.countOf(refId)) this.stacks = this.stacks.map((stack) => (stack.refId === refId ? { refId, number } : stack));
    else this.stacks = [...others, { refId, number }];
  }

  /** All of them, or none if all were chosen. Universal ones count where there are no others. */
  toggleAll(stacks: readonly Stack[]): void {
    const own = stacks.filter(({ refId }) => partOf(refId)!.soldierType > 0);
    const all = own.length ? own : stacks;
    const isAll = all.every(({ refId }) => this.countOf(refId));
    this.stacks = isAll ? [] : all.map(({ number, refId }) => ({ refId, number }));
  }

  /** What the player has for a type of soldiers, universal ones included, or of one kind. */
  owned(soldierType: number, kind?: PartKind): readonly Stack[] {
    const stacks = Game.ModelMgr.ModelTech.getCmdSoldierCompomentList(soldierType, LEAST_LEVEL);
    if (!kind) return stacks;
    return stacks.filter(({ refId }) => {
      const part = partOf(refId)!;
      return part.soldierType === kind.soldierType && part.type === kind.type;
    });
  }

  kindsFor(soldierType: number): PartKind[] {
    const parts = Game.RefMgr.RefSoldierCompoment.getTlRef().map(({ data }) => data);
    return parts.filter((part, i) => part.soldierType === soldierType && parts.findIndex((each) => isSameKind(each, part)) === i);
  }
}

const isSameKind = (a: PartKind, b: PartKind): boolean => a.soldierType === b.soldierType && a.type === b.type;

export const model = ModelActivityEquipRecast;

declare module './ModelMgr' {
  interface ModelMgr {
    readonly ModelActivityEquipRecast: ModelActivityEquipRecast;
  }
}
