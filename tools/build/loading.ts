import { createHash, randomUUID } from 'node:crypto';
import { existsSync } from 'node:fs';
import { mkdir, readFile, rename, writeFile } from 'node:fs/promises';
import path from 'node:path';
import type { SpritesheetFrameData } from 'pixi.js';
import sharp from 'sharp';
import type { OverlayOptions } from 'sharp';
import type { SheetData } from '../../src/uikit/format';
import { root } from '../paths';
import { drawn } from '../pictures/drawings';
import type { Drawing } from '../pictures/drawings';
import { loadTexts } from '../views/load';
import { readTexts } from '../views/texts';
import { copy, write } from './made';

/** Drawn unscaled, so it covers the widest stage. */
const LOGIN = { width: 868, height: 1536 };
/** Pixels to a design pixel of the backdrop. */
const LOGIN_SCALE = 1.085;
const TITLE_TOP = 350;

/** Digits are small, so that they need more pixels than they take. */
const DIGIT_SCALE = 2;

/** The horseman trots along the progress bar; this point of the picture lies between his horse's feet. */
const RUNNER = { atlas: 'soldier-cavalry-1', frames: [1, 2, 3, 4, 5, 6].map((frame) => `cavalry_1_0_${frame}`) };
const RUNNER_SIZE = { w: 260, h: 240 };
const RUNNER_FEET = { x: 185, y: 172 };

const cache = path.join(root, 'build/cache/loading');

/** Makes everything that the first loading screen shows, and the script with the texts of the game. */
export async function buildLoading(site: string): Promise<void> {
  const folder = path.join(site, 'loading');
  const [pictures, chinese, parts] = await Promise.all([
    loginPictures(),
    loginBackground('zh'),
    drawn(['ring', 'bar', 'barFill'].map((name) => drawing(name))),
  ]);
  const [ring, bar, fill] = parts as [string, string, string];
  const files: [name: string, file: string][] = [
    ...pictures,
    ['img_login_bg_1_zh-CN.jpg', chinese],
    ['img_first_loading_round.png', ring],
    ['img_login_jindutiao_001.png', bar],
    ['img_login_jindutiao_001$bar.png', fill],
  ];
  await Promise.all([
    ...files.map(([name, file]) => copy(file, path.join(folder, name))),
    digits().then((pictures) => writeAtlas(folder, 'loading_num', DIGIT_SCALE, pictures)),
    runner().then((pictures) => writeAtlas(folder, 'loading_ma', 1, pictures)),
    writeTexts(site),
  ]);
}

/** The login scene finds them among the game's pictures too. Answers where each file lies, by its name. */
export async function loginPictures(): Promise<Map<string, string>> {
  const [background, [emblem]] = await Promise.all([loginBackground('en'), drawn([drawing('emblem')])]);
  return new Map([
    ['img_login_bg_1.jpg', background],
    ['img_login_logo.png', emblem!],
  ]);
}

const drawing = (name: string, scale = 1): Drawing => ({ file: `assets/loading/${name}.svg`, scale });

/** The backdrop with the title in a language. */
async function loginBackground(language: 'en' | 'zh'): Promise<string> {
  const layers = await drawn([
    { file: 'assets/ui/backdrops/login.svg', scale: LOGIN_SCALE },
    { file: `assets/ui/title/${language}.svg`, scale: 1 },
  ]);
  const [backdrop, title] = layers as [string, string];
  const recipe = [LOGIN, TITLE_TOP, ...layers.map((layer) => path.basename(layer))];
  const target = path.join(cache, `${createHash('sha256').update(JSON.stringify(recipe)).digest('hex').slice(0, 32)}.jpg`);
  if (existsSync(target)) return target;

  const { width } = await sharp(title).metadata();
  const picture = sharp(backdrop)
    .extract({ left: 0, top: 0, ...LOGIN })
    .composite([{ input: title, left: Math.round((LOGIN.width - width) / 2), top: TITLE_TOP }])
    .flatten()
    .jpeg({ quality: 88, mozjpeg: true });
  await mkdir(cache, { recursive: true });
  // Whoever builds at the same time never reads half a file
  const whole = `${target}.${randomUUID()}`;
  await writeFile(whole, await picture.toBuffer());
  await rename(whole, target);
  return target;
}

interface Picture {
  name: string;
  image: Buffer;
  /** Where it lies in a larger one, whose edges are empty. */
  within?: { x: number; y: number };
}

async function digits(): Promise<Picture[]> {
  const names = [...Array.from({ length: 10 }, (_, digit) => String(digit)), 'percent'];
  const files = await drawn(names.map((name) => drawing(`digits/${name}`, DIGIT_SCALE)));
  return Promise.all(
    names.map(async (name, i) => ({
      name: `img_word_${name === 'percent' ? '%' : name}.png`,
      image: await readFile(files[i]!),
    })),
  );
}

/** Takes the frames out of the atlas of the city's soldiers. */
async function runner(): Promise<Picture[]> {
  const folder = path.join(root, 'assets/world');
  const { frames } = JSON.parse(await readFile(path.join(folder, `${RUNNER.atlas}.json`), 'utf8')) as SheetData;
  const sheet = sharp(path.join(folder, `${RUNNER.atlas}.webp`));
  return Promise.all(
    RUNNER.frames.map(async (name) => {
      const { frame, anchor } = frames[name] ?? {};
      if (!frame || !anchor) throw new Error(`assets/world/${RUNNER.atlas}.json has no ${name}`);
      const { x, y, w, h } = frame;
      return {
        name,
        image: await sheet.clone().extract({ left: x, top: y, width: w, height: h }).png().toBuffer(),
        within: { x: Math.round(RUNNER_FEET.x - anchor.x * w), y: Math.round(RUNNER_FEET.y - anchor.y * h) },
      };
    }),
  );
}

/** Between pictures, so that no neighbour shows when they are scaled. */
const GAP = 4;

/** These few lie in one row. Names and image are those that the login scene frees. */
async function writeAtlas(folder: string, name: string, scale: number, pictures: readonly Picture[]): Promise<void> {
  const frames: Record<string, SpritesheetFrameData> = {};
  const parts: OverlayOptions[] = [];
  let left = 0;
  let height = 0;
  for (const { name: picture, image, within } of pictures) {
    const { width: w, height: h } = await sharp(image).metadata();
    frames[picture] = { frame: { x: left, y: 0, w, h } };
    if (within) Object.assign(frames[picture], { trimmed: true, spriteSourceSize: { ...within, w, h }, sourceSize: RUNNER_SIZE });
    parts.push({ input: image, left, top: 0 });
    left += w + GAP;
    height = Math.max(height, h);
  }
  const size = { w: left - GAP, h: height };
  const empty = sharp({ create: { width: size.w, height, channels: 4, background: '#0000' } });
  const image = await empty.composite(parts).png({ palette: true, effort: 8 }).toBuffer();
  await Promise.all([
    write(path.join(folder, `${name}.png`), image),
    write(path.join(folder, `${name}.atlas`), JSON.stringify({ frames, meta: { image: `${name}.png`, scale, size } })),
  ]);
}

/** The texts of the boot are there already, and those of the game join them. */
async function writeTexts(site: string): Promise<void> {
  const faults: string[] = [];
  const texts = readTexts(await loadTexts(), (file, fault) => faults.push(`${file}: ${fault}`));
  if (faults.length) throw new Error(faults.join('\n'));
  const script = `globalThis._language_translate_ = Object.assign(globalThis._language_translate_ || {}, ${JSON.stringify(texts)});\nglobalThis.texts_LibReadyFlag = 1;\n`;
  await write(path.join(site, 'texts_en-US.js'), script);
}
