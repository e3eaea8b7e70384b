import { transform } from '@swc/core';
import type { Options } from '@swc/core';

/** The oldest that play the game, and so the WebViews and hosts of their age. The README names them, too. */
export const OLDEST = { chrome: '80', safari: '14.1', firefox: '78' } as const;

/** No older browser can read it: `?.` is new in Chrome 80, `static` in Safari 14.1 and `\\p` in Firefox 78. */
const PROOF = 'class A { static a = /\\p{L}/u } A.a?.b';

const shown = Object.entries(OLDEST).map(([name, version]) => `${name[0]!.toUpperCase()}${name.slice(1)} ${version}`);

/**
 * Begins each page, and tells browsers that are too old. All must be able to read it, whatever their age. It turns the rest of
 * the page into text that nobody sees, so that nothing else is loaded. Its type tells it from the page's first own script,
 * before which publishers put theirs.
 */
export const tooOld = `<script type="text/javascript">
      try {
        new Function(${JSON.stringify(PROOF)});
      } catch (error) {
        if (error instanceof SyntaxError)
          document.write(
            '<body style="background: #2b2140; color: #fff; font: 18px/1.5 sans-serif; margin: 15% 8%; text-align: center">' +
              '<p>Your browser is too old for this game. Please update it, or the system of your device: the game needs ${shown.join(', ')} or newer. Apps use the browser of the device, too.</p>' +
              '<p>您的浏览器版本过低，无法运行本游戏。请更新浏览器或设备的系统，需要 ${shown.join('、')} 或更高版本。应用也使用设备的浏览器。</p>' +
              '<plaintext style="display: none">'
          );
      }
    </script>`;

/** The same as rolldown names them. */
export const TARGETS = Object.entries(OLDEST).map(([name, version]) => name + version);

/** Sources become what these browsers read. */
export const READABLE: Options = {
  configFile: false,
  swcrc: false,
  sourceMaps: true,
  env: {
    targets: OLDEST,
    // They know these but for private members and rare faults. It would write all of them anew: a tenth more to load
    exclude: ['transform-class-properties', 'transform-optional-chaining', 'transform-parameters'],
  },
  jsc: {
    parser: { syntax: 'typescript' },
    transform: { verbatimModuleSyntax: true, useDefineForClassFields: true },
  },
};

/** For rolldown: makes readable what sources and packages have that is newer. */
export const older = {
  name: 'older',
  transform: {
    filter: { code: /(\?\?|\|\||&&)=/ },
    handler: (code: string, file: string) => transform(code, { ...READABLE, filename: file, sourceFileName: file }),
  },
};
