import { Com } from '../../../framework/ecs/Com';
import type { Point } from '../../../framework/utils/DiamondMap';
import type { CmdBattleArmy } from '../../../netProto/messages';

/** An army on the battlefield: what is left of it and how it moves. */
export class ComBattleSoldier extends Com {
  static override readonly __cname: string = 'ComBattleSoldier';

  /** How far an army sways. Pixels. */
  static readonly moveMaxDistance = 20;

  static getEntityId(army: number): string {
    return `ComBattleSoldier${army}`;
  }

  /** Wave that it fights in now, from 1. Whoever survives goes on to the next. */
  batchIndex: number;
  soldierNumber: bigint;
  readonly soldierNumberMax: bigint;
  attack = true;
  /** It stands in front on its site, so it is shown. */
  isPlaying = false;
  visible = true;

  // Its place, from which it sways along its side's forward direction
  initX = 0;
  initY = 0;
  moveNormalizePos: Readonly<Point> = { x: 0, y: 0 };
  moveMaxDis = 0;
  moveDistance = 0;
  moveDir = 1;

  // How far it is behind that, pushed back by a blow or still stepping up; undefined while it isn't
  beAttackMoveDistance: number | undefined;
  beAttackMoveDir = 0;
  beAttackMoveSpeed = 0;

  // Its part in the current action
  isBattleActionAtk = false;
  isBattleActionDef = false;
  /** Where it stands meanwhile; 0 is where it always does. */
  moveToOffsetX = 0;
  moveToOffsetY = 0;

  constructor(readonly cmdBattleArmy: CmdBattleArmy) {
    super();
    const { batchIndex, soldierLife } = cmdBattleArmy;
    this.batchIndex = batchIndex;
    this.soldierNumber = this.soldierNumberMax = soldierLife;
  }

  get id(): number {
    return this.cmdBattleArmy.id;
  }
  get soldierRefId(): number {
    return this.cmdBattleArmy.soldierRefId;
  }
  get site(): number {
    return this.cmdBattleArmy.site;
  }
  get tier(): number {
    return this.cmdBattleArmy.tier;
  }

  setSoldierNumber(number: bigint): void {
    this.soldierNumber = number;
  }

  isOver(): boolean {
    return this.soldierNumber <= 0n;
  }

  /** Not in step with the others. */
  startSwaying(): void {
    this.moveMaxDis = ComBattleSoldier.moveMaxDistance;
    this.moveDistance = Math.ceil(Math.random() * this.moveMaxDis);
    this.moveDir = Math.random() < 0.5 ? 1 : -1;
  }

  /** The action has ended. */
  resetActionInfo(): void {
    this.isBattleActionAtk = this.isBattleActionDef = false;
    this.moveToOffsetX = this.moveToOffsetY = 0;
    this.visible = true;
  }
}
