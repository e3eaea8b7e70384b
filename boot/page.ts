/*
 * Shows one picture centred at (320, 400) on a 640 x 1136 canvas and drives the engine's clock
 * from Pixi's ticker.
 */
import { Application, Assets, Sprite } from 'pixi.js';
import { clock } from '../src/engine';

async function main(): Promise<void> {
  const app = new Application();
  await app.init({ width: 640, height: 1136, background: '#2b2140' });
  document.body.append(app.canvas);
  const picture = new Sprite(await Assets.load('assets/ui/title/en.svg'));
  picture.anchor.set(0.5);
  picture.position.set(320, 400);
  app.stage.addChild(picture);
  app.ticker.add((ticker) => clock.advance(ticker.elapsedMS));
  // Set only when the picture is on the stage, so a watcher can wait for it.
  document.body.dataset.ready = 'yes';
}

main().catch(reportError);
