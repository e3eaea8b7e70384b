/*
 * Builds the pieces of a loading screen and puts each on its layer: the background lowest, then
 * bar, runner and number. Places come from the stage's size at the time of the call, and the
 * caller gets the piece back to fill or move it. A last function reports 100 to the native loading
 * view, if there is one.
 */
import { Bar, FrameClip, loader, Sprite, stage } from '../../src/engine';
import { logSink } from '../../src/framework/base/log';
import { boot } from '../../src/framework/boot';
import { NumberPictures } from './NumberPictures';

const BAR_LAYER = 2;
const RUNNER_LAYER = 3;
const NUMBER_LAYER = 4;

const BAR_HEIGHT = 32;
/** Where the runner's feet and the percentage stand, above the bottom of the stage. */
const TRACK_HEIGHT = 48;

/** Nothing for a picture that can't be had. */
export function addBackground(address: string): Sprite | undefined {
  // The caller has to load the picture first, since nothing here waits for it.
  if (!loader.texture(address)) return undefined;
  const sprite = new Sprite();
  sprite.drawPicture(address);
  const { _loadingBgAlign_: align } = boot;
  // One share serves for both pivot and place, so the same point of picture and stage meet. With
  // 'bottom' the lower edges meet and a picture higher than the stage loses its top; any value but
  // the two named centres it.
  const share = align === 'top' ? 0 : align === 'bottom' ? 1 : 0.5;
  sprite.pivot.set(sprite.width / 2, sprite.height * share);
  sprite.position.set(stage.width / 2, stage.height * share);
  stage.addLayer(sprite, 0);
  return sprite;
}

export function addBar(): Bar {
  const skin = 'loading/img_login_jindutiao_001.png';
  const bar = new Bar(skin, { top: 10, right: 10, bottom: 5, left: 5 }, stage.width, BAR_HEIGHT);
  bar.y = stage.height - BAR_HEIGHT;
  stage.addLayer(bar, BAR_LAYER);
  return bar;
}

/** The horseman that rides along the bar. */
export function addRunner(): FrameClip {
  const runner = new FrameClip('loading/loading_ma.atlas').setScale(0.6);
  // This point of the frames, not their corner, comes to lie at x and y; x is left to the caller.
  runner.pivot.set(220, 150);
  runner.y = stage.height - TRACK_HEIGHT;
  stage.addLayer(runner, RUNNER_LAYER);
  return runner;
}

/** The percentage above the bar. */
export function addNumber(): NumberPictures {
  const label = new NumberPictures();
  label.sprite.position.set(stage.width / 2, stage.height - TRACK_HEIGHT);
  stage.addLayer(label.sprite, NUMBER_LAYER);
  return label;
}

export function closeNativeView(): void {
  if (!boot.loadingView) return;
  logSink.write('log', 'loadingView=close');
  boot.loadingView.loading(100);
}
