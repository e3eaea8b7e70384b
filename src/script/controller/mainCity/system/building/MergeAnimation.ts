import { tween } from '../../../../../engine';
import { FW } from '../../../../../framework/FW';
import type { EntityMainCityBuilding } from '../../entity/EntityMainCityBuilding';
import type { SystemMainCityBuilding } from './SystemMainCityBuilding';

/** How far two swing apart before they meet, in pixels of the map, and the milliseconds of each way. */
const APART = { x: 100, y: 38 };
const SWING_TIME = 200;
/** Many only come together. */
const GATHER_TIME = 100;
/** What comes of it pops up. */
const POP = 1.4;
const GROW_TIME = 180;
const SHRINK_TIME = 100;

/** Shows how things come together. Time alone ends its steps, since any of these things may go meanwhile. */
export class MergeAnimation {
  isBroken = false;
  private endStep: (() => void) | undefined;

  /** The first one stays, the last one was dragged. */
  constructor(
    private readonly system: SystemMainCityBuilding,
    private readonly merging: readonly EntityMainCityBuilding[],
  ) {}

  shows(entityId: string): boolean {
    return this.merging.some(({ id }) => id === entityId);
  }

  async play(): Promise<void> {
    const { merging } = this;
    if (merging.length === 2) await this.swing(merging[0]!, merging[1]!);
    else await this.gather();
    if (!this.isBroken) await this.pop(merging.length === 2 ? merging[1]! : merging[0]!);
  }

  /** Ends it at once. */
  break(): void {
    this.isBroken = true;
    this.endStep?.();
  }

  private step(milliseconds: number): Promise<void> {
    return Promise.race([FW.Task.delay(milliseconds), new Promise<void>((resolve) => (this.endStep = resolve))]);
  }

  private async swing(first: EntityMainCityBuilding, second: EntityMainCityBuilding): Promise<void> {
    const { x, y } = first.com;
    for (const [{ com }, side] of [
      [first, -1],
      [second, 1],
    ] as const) {
      Object.assign(com, { x, y });
      const meet = (): void => void tween(com, { x, y }, SWING_TIME, { ease: 'strongIn' });
      const apart = { x: x + side * APART.x, y: y + side * APART.y };
      tween(com, apart, SWING_TIME, { ease: 'strongIn', replace: true, done: meet });
    }
    await this.step(2 * SWING_TIME);
  }

  private async gather(): Promise<void> {
    const { x, y } = this.merging[0]!.com;
    for (const { com } of this.merging) tween(com, { x, y }, GATHER_TIME, { replace: true });
    await this.step(GATHER_TIME);
    for (const { id } of this.merging) this.system.showSubBuildVisible(id, false);
  }

  private async pop({ id }: EntityMainCityBuilding): Promise<void> {
    this.system.showSubBuildVisible(id, true);
    const face = this.system.getSub(id)?.getPlayFace()?.container;
    if (!face) return;
    const shrink = (): void => void tween(face, { scaleX: 1, scaleY: 1 }, SHRINK_TIME, { ease: 'strongIn' });
    tween(face, { scaleX: POP, scaleY: POP }, GROW_TIME, { ease: 'strongIn', done: shrink });
    await this.step(GROW_TIME + SHRINK_TIME);
  }
}
