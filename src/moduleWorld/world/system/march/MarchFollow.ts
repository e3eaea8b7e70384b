import { ComWorldMarch } from '../../com/ComWorldMarch';
import { MarchLabel } from './MarchLabel';
import type { SystemWorldMarch } from './SystemWorldMarch';

/** Keeps the camera on a march, which tells about itself meanwhile. */
export class MarchFollow {
  id: number | undefined;
  private label: MarchLabel | undefined;

  constructor(private readonly system: SystemWorldMarch) {}

  follow(id?: number): void {
    if (id !== this.id) this.removeLabel();
    this.id = id;
  }

  /** In each frame. While the march waits for its rally, or isn't known yet, the camera stays where it is. */
  update(): void {
    const { id, system } = this;
    if (id === undefined) return;
    const sub = system.getSub(ComWorldMarch.getEntityId(id));
    if (!sub) this.removeLabel();
    else if (sub.hasArrived) this.follow();
    else {
      system.ecs.cameraAtMapPos(sub.x, sub.y);
      this.label ??= new MarchLabel(sub.march, () => this.follow());
      this.label.update(sub.route);
    }
  }

  private removeLabel(): void {
    this.label?.remove();
    this.label = undefined;
  }
}
