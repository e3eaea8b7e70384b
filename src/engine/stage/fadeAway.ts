import { Container, Matrix, RenderTexture, Sprite, Texture, WebGLRenderer } from 'pixi.js';
import { clock } from '../Clock';
import { tween } from '../tween';
import { stage } from './Stage';

/** Above all that the game shows. */
const ORDER = 10_000;
const MILLISECONDS = 140;
/** Size at its end. */
const SMALL = 0.95;

let last = -1;
let fading = 0;

/** Whether something has just gone, and still lies over what comes in its place. */
export const isFading = (): boolean => fading > 0;

/**
 * Leaves a picture of what is about to go, which fades while the node itself may be gone at once. It takes no touches.
 * `veil` is how dark the stage was around it. Of several that go together only the first one is seen.
 */
export function fadeAway(node: Container, veil = 0): void {
  const { renderer, width, height } = stage;
  const isLost = renderer instanceof WebGLRenderer && renderer.context.isLost;
  if (!renderer || isLost || last === clock.now) return;
  last = clock.now;
  // It moves and fades: finer than the stage would be lost on it
  const texture = RenderTexture.create({ width, height, antialias: false });
  renderer.render({ container: node, target: texture, transform: new Matrix(), clear: true });
  const picture = new Sprite({ texture, anchor: 0.5, x: width / 2, y: height / 2 });
  const layer = new Container();
  if (veil) layer.addChild(new Sprite({ texture: Texture.WHITE, tint: 0, alpha: veil, width, height }));
  layer.addChild(picture);
  stage.addLayer(layer, ORDER);
  fading++;
  tween(picture.scale, { x: SMALL, y: SMALL }, MILLISECONDS, { ease: 'quadIn' });
  const done = (): void => {
    fading--;
    layer.destroy({ children: true });
    texture.destroy(true);
  };
  tween(layer, { alpha: 0 }, MILLISECONDS, { done });
}
