import { execFileSync, spawnSync } from 'node:child_process';
import { findChromium } from '../tests/browser/browser';

const hasChinese = (): boolean => spawnSync('fc-list', [':lang=zh'], { encoding: 'utf8' }).stdout?.trim() !== '';

/** Makes sure of a browser and a Chinese font: installs them on Debian as root, else says what is missing. */
export function browserReady(): void {
  if (findChromium() && hasChinese()) return;
  const packages = ['chromium', 'fonts-noto-cjk'];
  if (process.getuid?.() !== 0)
    throw new Error(`The browser tests need Chromium and a Chinese font. On Debian: sudo apt-get install ${packages.join(' ')}`);
  console.log(`Installing ${packages.join(' and ')}, which takes about a minute ...`);
  const install = (...args: string[]): void =>
    void execFileSync('apt-get', args, {
      stdio: ['ignore', 'ignore', 'inherit'],
      env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
    });
  install('update', '-q');
  install('install', '-qy', '--no-install-recommends', ...packages);
}
