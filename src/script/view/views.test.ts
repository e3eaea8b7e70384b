/*
 * Checks common views by what can be seen of them: font sizes, shifts, picture addresses and
 * texts. Time moves only through `advance`, so the moments at which something is measured are
 * exact. Two of the tests take a view out of its parent, set its `data` and put it back, since the
 * views read their data on entry.
 */
import { expect, it } from 'vitest';
import { advance, expectReport, show, texts } from '../../../tests/kit';
import { useViewClasses } from '../../../tests/kit/viewClasses';
import { useTables } from '../../../tests/kit/tables';
import { stage } from '../../engine';
import type { Text } from '../../uikit';

it('writes all tabs as small as the longest needs it, and large again when that is gone', async () => {
  useViewClasses();
  const tabs = await show('ui://common/组件_分页列表5');
  tabs.width = 130;
  const sizes = (...words: string[]): number[] => {
    // Returns the font size of each tab after the same view was filled with these words.
    tabs.showTabs(words, null!, () => {});
    return words.map((_, index) => (tabs.getComTab(index)!.getChild('title') as Text).fontSize);
  };
  // One short word gives the full size that the others are compared with.
  const [size] = sizes('Bag');
  const [first, ...others] = sizes('Bag', 'Everything that glitters', 'Map');
  expect([first! < size!, others]).toEqual([true, [first, first]]);
  // The long word is gone, so the reused tabs must be back at full size.
  expect(sizes('Bag', 'Map')).toEqual([size, size]);
});

it('moves words that are longer than their place, and rests at both ends', async () => {
  useViewClasses();
  const line = await show('ui://common/组件_通用_文本_自动滚动');
  const title = line.tm('title');
  line.updateText('Short');
  await advance(3000);
  expect(title.shiftX).toBe(0);
  line.updateText('These words are quite a bit longer than their place');
  // The place is 200 wide; this is how far the text reaches beyond it.
  const beyond = title.textWidth - 200;
  const shares: number[] = [];
  // The waits fit a rest of one second at either end and 10 ms for each unit of the way. With 100
  // beyond, the way takes 1000 ms: measured at 900 it hasn't begun, at 1500 it is half done, at
  // 2100 and 2900 it rests at the far end, and at 3200 it is back.
  for (const wait of [900, 100 + beyond * 5, 100 + beyond * 5, 800, 300]) {
    await advance(wait);
    shares.push(Math.round(Math.abs(title.shiftX / beyond) * 10) / 10);
  }
  expect(shares).toEqual([0, 0.5, 1, 1, 0]);
});

it('draws what a view names by its key, small where there is a small picture', async () => {
  useViewClasses();
  useTables({
    RefPlayerProperty: [
      { id: 11, key: 'diamond', icon: 'icons/diamond.png' },
      { id: 12, key: 'gold', icon: 'icons/gold.png', smallicon: 'icons/time.png' },
    ],
  });
  const shown: string[] = [];
  for (const address of ['ui://common/组件_通用_资源', 'ui://common/组件_通用_资源小'] as const) {
    const property = await show(address);
    const screen = property.parent!;
    property.removeFromParent();
    // Set while the view has no parent, so that its entry draws it.
    property.data = 'gold';
    screen.addChild(property);
    shown.push(property.tm('icon').url);
    property.updateByKey('diamond');
    // No row has this key: the picture before it stays and the key is reported.
    property.updateByKey('silver');
    shown.push(property.tm('icon').url);
  }
  expectReport('silver');
  // The small view takes `smallicon` for gold, and falls back to `icon` for diamond, which has no
  // small one.
  expect(shown).toEqual(['gold', 'diamond', 'time', 'diamond'].map((name) => `res/public/icons/${name}.png`));
});

it('explains something as long as a finger holds it', async () => {
  useViewClasses();
  const tip = await show('ui://common/组件_通用_点击_气泡tip');
  const screen = tip.parent!;
  tip.removeFromParent();
  tip.data = '提示';
  screen.addChild(tip);
  const shown = [texts(tip)];
  const { x, y } = tip.localToGlobal(32, 32);
  stage.fingers.press(x, y);
  await advance(50);
  shown.push(texts(tip));
  // The finger is still down but has left the view, which is enough to hide the words.
  stage.fingers.move(x, y + 100);
  await advance(50);
  shown.push(texts(tip));
  stage.fingers.release(x, y + 100);
  expect(shown).toEqual([[], ['提示'], []]);
});
