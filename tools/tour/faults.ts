import { hiddenWords } from '../../boot/gallery/hiddenWords';
import { smallTexts } from '../../boot/gallery/smallTexts';
import { Button, Component, services, Text } from '../../src/uikit';
import type { UIObject } from '../../src/uikit';
import { coverOf, whyUnseen } from '../../tests/kit/sight';
import type { Spot } from '../../tests/kit/sight';
import { texts } from '../../tests/kit/texts';
import { FW } from './client';
import { pass } from './time';

/** Milliseconds of the game: the number of a hit stands still for a part of it. */
const LATELY = 500;
/** How often words must be found hidden: fighters run over the numbers of others. */
const LOOKS = 4;
/** Pixels by which words that stay may move, such as those of a button that breathes. */
const BREATH = 8;

/**
 * Other players write in any language, and name their leagues so. Each language is offered by its own name, and the tools of
 * testers aren't translated.
 */
const ANY_LANGUAGE = /^((UIMain|Panel)Chat|PanelLanguageSwitch|Panel(GM(Btn)?|Browser|Test(2|Visible)?))$/;
const LEAGUE = /^\[[A-Z]+\]/;

/** The Chinese edition has no translations. */
const isEnglish = FW.SdkConfig.getLanguage() === 'en-US';

/** What a player couldn't read or reach. */
export async function faultsOf(views: readonly UIObject[]): Promise<string[]> {
  const hidden = await hiddenForLong(views);
  return [...hidden, ...views.flatMap((view) => [...smallTexts(view), ...chineseWords(view), ...coveredButtons(view)])];
}

async function hiddenForLong(views: readonly UIObject[]): Promise<string[]> {
  let found: string[] | undefined;
  for (let look = 0; look < LOOKS && (!found || found.length); look++) {
    const moving = await movingTexts(views);
    const now = without(moving, () => views.flatMap(hiddenWords));
    found = found ? found.filter((fault) => now.includes(fault)) : now;
  }
  return found!;
}

/** Those that have come or moved lately, such as news and the numbers of hits: what lies under them is seen in a moment. */
async function movingTexts(views: readonly UIObject[]): Promise<Text[]> {
  const before = new Map(views.flatMap(textsIn).map((text) => [text, text.localToGlobal()]));
  await pass(LATELY);
  return views.flatMap(textsIn).filter((text) => !isNear(text.localToGlobal(), before.get(text)));
}

const textsIn = (view: UIObject): Text[] =>
  view instanceof Text ? [view] : view instanceof Component ? view.children.flatMap(textsIn) : [];

const isNear = ({ x, y }: Spot, other: Spot | undefined): boolean => !!other && Math.hypot(x - other.x, y - other.y) < BREATH;

/** Looks while some texts can't be seen. */
function without<T>(hidden: readonly Text[], look: () => T): T {
  const alphas = hidden.map(({ alpha }) => alpha);
  for (const text of hidden) text.alpha = 0;
  const seen = look();
  for (const [i, text] of hidden.entries()) text.alpha = alphas[i]!;
  return seen;
}

const chineseWords = (view: UIObject): string[] =>
  (ANY_LANGUAGE.test(view.name) ? [] : texts(view))
    .filter((words) => isEnglish && /\p{Script=Han}/u.test(words) && !LEAGUE.test(words))
    .map((words) => `"${words}" isn't English`);

function coveredButtons(view: UIObject): string[] {
  // It takes no taps, nor does anything in it
  if (!view.touchable) return [];
  const inside = view instanceof Component ? view.children.flatMap(coveredButtons) : [];
  if (!(view instanceof Button) || whyUnseen(view)) return inside;
  const cover = view.localToGlobal().y < services.notchHeight() ? 'the notch' : coverOf(view);
  return cover ? [...inside, `${view.describe} can't be tapped under ${cover}`] : inside;
}
