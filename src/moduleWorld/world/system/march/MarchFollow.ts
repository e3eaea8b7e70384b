import { ComWorldMarch } from '../../com/ComWorldMarch';
import { MarchLabel } from './MarchLabel';
import type { SystemWorldMarch } from './SystemWorldMarch';

/** Keeps the camera on a march until it arrives; meanwhile it tells about itself. */
export class MarchFollow {
  id: number | undefined;
  private label: MarchLabel | undefined;
  private status: number | undefined;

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
    if (!sub) return this.removeLabel();
    this.status ??= sub.march.cmdMarchStatus;
    // The server may send it on before it has arrived by our clock
    if (sub.hasArrived || sub.march.cmdMarchStatus !== this.status) return this.follow();
    system.ecs.cameraAtMapPos(sub.x, sub.y);
    this.label ??= new MarchLabel(sub.march, () => this.follow());
    this.label.update();
  }

  /** It tells nothing until the next frame of the map, which may lie below a full screen. */
  hide(): void {
    this.label?.remove();
    this.label = undefined;
  }

  private removeLabel(): void {
    this.hide();
    this.status = undefined;
  }
}
