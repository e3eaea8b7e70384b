import type { CmdTower, CmdTowerBlock } from '../../netProto/messages';
import { Game } from '../../script/Game';
import type { TowerBlock, TowerType } from '../../script/ref/rows/contests';

export enum TowerBlockType {
  guai = 1,
  box,
  buff,
}

/** Of a block, as the server has it. */
export enum BlockStatus {
  null,
  fail,
  suc,
}

export enum BlockState {
  /** Not to be reached from here. */
  far,
  /** Can be taken. */
  open,
  /** The player stands there. */
  here,
  won,
  /** Passed by. */
  gone,
}

export interface Block {
  readonly cmd: CmdTowerBlock;
  readonly refTowerBlock: TowerBlock;
  readonly refTowerType: TowerType;
  /** Its place among all of the floor, which gives it its looks. */
  readonly index: number;
}

/** The blocks of one floor, and where the player stands among them. */
export class Floor {
  readonly blocks: readonly Block[];
  /** From the highest section down. */
  readonly sections: readonly (readonly Block[])[];
  readonly isDead: boolean;
  /** None at the start. */
  readonly current: Block | undefined;
  private readonly next: ReadonlySet<number>;

  constructor({ tlCmdTowerBlock }: CmdTower) {
    const { RefTowerBlock, RefTowerType } = Game.RefMgr;
    this.blocks = tlCmdTowerBlock
      .toSorted((a, b) => a.blockRefId - b.blockRefId)
      .flatMap((cmd, index) => {
        const refTowerBlock = RefTowerBlock.getData(cmd.blockRefId);
        const refTowerType = RefTowerType.getData(cmd.towerType);
        return refTowerBlock && refTowerType ? { cmd, refTowerBlock, refTowerType, index } : [];
      });
    const numbers = new Set(this.blocks.map(({ refTowerBlock }) => refTowerBlock.section));
    this.sections = [...numbers]
      .sort((a, b) => b - a)
      .map((section) => this.blocks.filter(({ refTowerBlock }) => refTowerBlock.section === section));
    this.isDead = this.blocks.some(({ cmd }) => cmd.status === BlockStatus.fail);
    this.current = this.blocks.findLast(({ cmd }) => cmd.status === BlockStatus.suc);
    const first = this.sections.at(-1)?.map(({ refTowerBlock }) => refTowerBlock.id);
    this.next = new Set(this.current ? this.current.refTowerBlock.next : first);
  }

  /** Whether its last section is taken. */
  get isDone(): boolean {
    return !!this.current && this.current.refTowerBlock.section === this.sections[0]![0]!.refTowerBlock.section;
  }

  /** Whether there is another one above it. */
  get hasNext(): boolean {
    const floor = this.blocks[0]?.refTowerBlock.floor ?? Infinity;
    return Game.RefMgr.RefTowerBlock.getTlRef().some(({ data }) => data.floor > floor);
  }

  blockOf(id: number): Block | undefined {
    return this.blocks.find(({ refTowerBlock }) => refTowerBlock.id === id);
  }

  stateOf(block: Block): BlockState {
    const { current, next } = this;
    const { id, section } = block.refTowerBlock;
    if (block === current) return BlockState.here;
    const place = current?.refTowerBlock.section ?? 0;
    if (section > place) return next.has(id) ? BlockState.open : BlockState.far;
    return section < place && block.cmd.status === BlockStatus.suc ? BlockState.won : BlockState.gone;
  }
}
