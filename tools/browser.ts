/*
 * Looks for Chromium and a Chinese font, and installs both where it may. A wrong CHROMIUM ends it
 * at once, even if another browser could be found. If nothing is missing it returns without a
 * word; without root or apt-get it throws and names the packages.
 */
import { execFile } from 'node:child_process';
import { existsSync } from 'node:fs';
import { promisify } from 'node:util';
import { findChromium } from '../tests/browser/browser';

const PACKAGES = ['chromium', 'fontconfig', 'fonts-noto-cjk'];

const run = promisify(execFile);

/** Only Linux comes without Chinese fonts. */
async function hasChinese(): Promise<boolean> {
  if (process.platform !== 'linux') return true;
  // A missing or failing fc-list counts as no font.
  const fonts = await run('fc-list', [':lang=zh']).catch(() => ({ stdout: '' }));
  return fonts.stdout.trim() !== '';
}

/** Makes sure of a browser and a Chinese font: installs them on Debian as root, else says what is missing. */
export async function browserReady(): Promise<void> {
  const { CHROMIUM } = process.env;
  if (CHROMIUM && !existsSync(CHROMIUM)) throw new Error(`CHROMIUM names ${CHROMIUM}, which isn't there`);
  if (findChromium() && (await hasChinese())) return;
  // Windows has no getuid, so it ends up here, too.
  if (process.getuid?.() !== 0 || !existsSync('/usr/bin/apt-get'))
    throw new Error(
      `Chromium (on the path, or named by CHROMIUM) and a Chinese font are needed. On Debian: sudo apt-get install ${PACKAGES.join(' ')}`,
    );
  console.log('Installing Chromium and a Chinese font, which takes about a minute ...');
  const env = { ...process.env, DEBIAN_FRONTEND: 'noninteractive' };
  await run('apt-get', ['update', '-q'], { env });
  // Output beyond maxBuffer would end apt-get midway: the default is 1 MiB, this is 64.
  await run('apt-get', ['install', '-qy', '--no-install-recommends', ...PACKAGES], { env, maxBuffer: 2 ** 26 });
}
