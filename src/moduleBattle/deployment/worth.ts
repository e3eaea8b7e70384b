import type { CmdSoldierAttribute, CmdSoldierAttributeValue } from '../../netProto/messages';
import { Game } from '../../script/Game';

/** What soldiers of each kind are worth with the heroes who lead them, by the ids of attributes. */
export class Worth {
  private readonly kinds: ReadonlyMap<number, ReadonlyMap<number, CmdSoldierAttributeValue>>;

  constructor(attributes: CmdSoldierAttribute | null | undefined) {
    this.kinds = new Map(
      (attributes?.tlCmdSoldierAttributeValueList ?? []).map(({ refId, tlCmdSoldierAttributeValue }) => [
        refId,
        new Map(tlCmdSoldierAttributeValue.map((value) => [value.attributeRefId, value])),
      ]),
    );
  }

  /** Of one soldier. */
  life(kind: number): bigint {
    return this.valueOf(kind, idOf('life'));
  }

  /** Of one soldier: decimal, as amounts may be large. */
  power(kind: number): string {
    const text = this.textOf(kind, idOf('fight_power'));
    return Number(text) ? text : String(this.life(kind));
  }

  /** The amount as such, or else as the share that is added to it. */
  amount(kind: number, whole: number, share: number): number {
    return Number(this.textOf(kind, whole)) || Number(this.valueOf(kind, share));
  }

  /** The last one that any kind has. */
  last(whole: number, share: number): number {
    const found = [...this.kinds.keys()].findLast((kind) => this.amount(kind, whole, share));
    return found === undefined ? 0 : this.amount(found, whole, share);
  }

  textOf(kind: number, id: number): string {
    return this.kinds.get(kind)?.get(id)?.valueStr || '0';
  }

  private valueOf(kind: number, id: number): bigint {
    return this.kinds.get(kind)?.get(id)?.value ?? 0n;
  }
}

const idOf = (key: string): number => Game.RefMgr.RefAttributeKey.getData(key)?.id ?? 0;
