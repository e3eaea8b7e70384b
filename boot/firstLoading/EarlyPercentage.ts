import { Caption, clock, Sprite, stage } from '../../src/engine';
import { published } from './published';

const RING = 'loading/img_first_loading_round.png';
/** Above the bottom of the stage. */
const HEIGHT = 350;
const RING_LAYER = 99_999_986;
const TEXT_LAYER = 99_999_987;

/** Shows that something goes on before there is a picture. It never reaches its end. */
export class EarlyPercentage {
  private percent = 1;
  private readonly ring = new Sprite();
  private readonly text = new Caption('', { size: 20, align: 'center', valign: 'middle' });

  constructor() {
    for (const each of [this.ring, this.text]) each.position.set(stage.width / 2, stage.height - HEIGHT);
    this.ring.drawPicture(published(RING), (ring) => ring.centerPivot());
    stage.addLayer(this.ring, RING_LAYER);
    stage.addLayer(this.text, TEXT_LAYER);
    clock.loop(80, this, this.rise);
  }

  hide(): void {
    clock.clearAll(this);
    this.ring.visible = this.text.visible = false;
  }

  private rise(): void {
    this.percent = this.percent < 99 ? this.percent + 1 : 80;
    this.text.text = `${this.percent}%`;
  }
}
