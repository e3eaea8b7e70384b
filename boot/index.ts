/*
 * Shows a still screen of backdrop and title, and marks the page as ready once stage, fonts and
 * both pictures are there.
 */
import { Sprite, fontsReady, reportFault, stage } from '../src/engine';

/** Pixels to a design pixel, as the build draws them. */
const BACKDROP = 1.4;
const TITLE = 2;

async function main(): Promise<void> {
  const picture = (file: string, scale: number, y: number): Promise<Sprite> =>
    new Promise((resolve) => {
      const sprite = new Sprite();
      stage.addLayer(sprite, 0);
      // A picture 1400 pixels wide at scale 1.4 takes up 1000 design pixels.
      sprite.setScale(1 / scale);
      sprite.position.set(stage.width / 2, y);
      sprite.drawPicture(`res/public/${file}`, () => {
        // Done in the callback, when the picture has arrived.
        sprite.centerPivot();
        resolve(sprite);
      });
    });
  await Promise.all([
    stage.start({ background: '#2b2140' }),
    fontsReady(),
    picture('backdrops/login.webp', BACKDROP, stage.height / 2),
    picture('title/en.png', TITLE, 300),
  ]);
  document.body.dataset.ready = 'yes';
}

main().catch(reportFault);
