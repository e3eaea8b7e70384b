// Draws one SVG file after the other into picture files. Plain JavaScript, since Node starts it itself.
import { randomUUID } from 'node:crypto';
import { readFile, rename, writeFile } from 'node:fs/promises';
import path from 'node:path';
import { Resvg } from '@resvg/resvg-js';
import sharp from 'sharp';

/** @param {import('./drawings').Drawing & { target: string }} drawing */
async function draw({ file, scale, corner, quality, target }) {
  const svg = await readFile(file);
  const image = new Resvg(svg, { fitTo: { mode: 'zoom', value: scale }, font: { loadSystemFonts: false } }).render();
  const png = corner ? await round(image, corner * scale) : image.asPng();
  // Whoever builds at the same time never reads half a file
  const whole = `${target}.${randomUUID()}`;
  await writeFile(whole, await encode(png, path.extname(target), quality));
  await rename(whole, target);
}

/** Cuts the corners of a picture. */
const round = (image, radius) => {
  const shape = `<svg width="${image.width}" height="${image.height}"><rect width="100%" height="100%" rx="${radius}"/></svg>`;
  return sharp(image.asPng())
    .composite([{ input: Buffer.from(shape), blend: 'dest-in' }])
    .png()
    .toBuffer();
};

function encode(png, ending, quality) {
  if (ending === '.jpg')
    return sharp(png)
      .flatten()
      .jpeg({ quality: quality ?? 90 })
      .toBuffer();
  if (ending === '.webp')
    return sharp(png)
      .webp(quality ? { quality, smartSubsample: true } : { lossless: true })
      .toBuffer();
  return png;
}

process.on('message', (drawing) => {
  draw(drawing).then(
    () => process.send(null),
    (error) => process.send(String(error.message ?? error)),
  );
});
