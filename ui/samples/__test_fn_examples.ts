/*
 * Shows the kit at work, one function per example view, each wiring up the view it is given. State
 * such as counters lives in closures, so every call starts afresh. The stopwatch is the exception:
 * it is a component class registered for its URL. Listeners are mostly bound to the view, and
 * several examples run their handler once by hand so that the first picture is right before any
 * event arrives.
 */
import { clock, dispatch, StageEvent } from '../../src/engine';
import { Component, dragAgent, registerClass } from '../../src/uikit';
import type { ShapeAt } from '../../src/uikit';
import type { Samples } from '.';

const HEROES = ['brannoc', 'lisbet', 'okoru', 'zubari'];

const STOPWATCH = 'ui://__test_fn_examples/stopwatch';

/**
 * Counts seconds in its text. The field is not reset when the component is added again, so the
 * count goes on from where it stood.
 */
class Stopwatch extends Component<ShapeAt<typeof STOPWATCH>> {
  private seconds = 0;

  /** Runs whenever it comes into a parent; the timer ends by itself when it leaves. */
  override initByAddChild(): void {
    // Counts once at once, so that 0 shows straight away and not only after the first second.
    this.count();
    this.loop(1000, this, this.count);
  }

  private count(): void {
    // The old value is shown and then raised: the first call writes 0 and leaves 1.
    this.tm('seconds').text = this.seconds++;
  }
}
// Ties the class to the URL; the declaration below tells the type checker the same, so both must
// name the same class.
registerClass(STOPWATCH, Stopwatch);

declare module '../../src/uikit/views' {
  interface ViewClasses {
    [STOPWATCH]: Stopwatch;
  }
}

/** How each part of the kit is used. */
export default {
  'ui://__test_fn_examples/texts': (view) => {
    view.tm('markup').text =
      'Costs [color=bad]500[/color] <img src="res/public/icons/gold.png" width="26"/>,<br/>you have [color=good]1,200[/color]';
    view.tm('variables').fill({ done: 3, all: 8 });
  },

  'ui://__test_fn_examples/inputs': (view) => {
    for (const name of ['name', 'amount', 'secret', 'letter'] as const)
      view.tm(name).on('input', null, () => (view.tm('written').text = view.tm(name).getText()));
  },

  'ui://__test_fn_examples/pictures': (view) => {
    // The label itself is the counter, so its text has to be a number; other words would turn it
    // into NaN.
    view.tm('area').setClick(view, () => (view.tm('taps').text = Number(view.tm('taps').text) + 1));
  },

  'ui://__test_fn_examples/loaders': (view) => {
    view.tm('component').component!.text = 7;
    const once = view.tm('once');
    // Plays twice and is started again a second after 'ended', so it goes on without end. The
    // listener is added before the first play.
    const play = (): void => once.play({ from: 0, times: 2, rest: 4 });
    once.on('ended', view, () => clock.once(1000, view, play));
    play();
  },

  'ui://__test_fn_examples/buttons': (view) => {
    let count = 0;
    view.tm('press').setClick(view, () => (view.tm('count').text = ++count));
    // Two ways to press from code: through the component's own method, and by sending a click
    // event to it.
    view.tm('byCode').setClick(view, () => {
      view.tm('press').fireClick();
      dispatch(new StageEvent('click', view.tm('press'), 0, 0));
    });
  },

  'ui://__test_fn_examples/controllers': (view) => {
    const chest = view.tmc('chest');
    // The remainder wraps round: with three pages the index goes 0, 1, 2 and back to 0.
    view.tm('next').setClick(view, () => (chest.selectedIndex = (chest.selectedIndex + 1) % chest.pages.length));
  },

  'ui://__test_fn_examples/transitions': (view) => {
    const appear = view.getTransition('appear');
    const shine = view.getTransition('shine');
    let marks = 0;
    appear.onMark('landed', () => (view.tm('marks').text = ++marks));
    // The shine is passed as the callback, so it starts when the first transition is done. The
    // 'first' button passes none, so nothing follows it.
    view.tm('play').setClick(view, () => appear.play(() => shine.play()));
    view.tm('first').setClick(view, () => appear.play(undefined, 1, 0, 0, 200));
    view.tm('shine').setClick(view, () => shine.play());
  },

  'ui://__test_fn_examples/bars': (view) => {
    view.tm('running').tweenValue(80, 2000, { ease: 'quadOut' });
    view.tm('slider').on('change', view, () => (view.tm('chosen').text = view.tm('slider').value));
  },

  'ui://__test_fn_examples/lists': (view) => {
    for (const name of ['column', 'row', 'flowRow', 'flowColumn', 'pages', 'columns'] as const) {
      const list = view.tm(name);
      // The renderer is set before the number of items, so it is ready when cells are needed.
      // Index 0 is labelled 1.
      list.itemRenderer = (index, cell) => (cell.text = index + 1);
      list.numItems = 20;
    }
  },

  'ui://__test_fn_examples/fitted': (view) => {
    const list = view.tm('list');
    // Hides the second of four cells, leaving 1, 3 and 4. Folding closes the gap it would leave,
    // and the list is fitted last, once count and visibility are known.
    list.itemRenderer = (index, cell) => {
      cell.text = index + 1;
      cell.visible = index !== 1;
    };
    list.foldInvisibleItems = true;
    list.numItems = 4;
    list.resizeToFit();
  },

  'ui://__test_fn_examples/longList': (view) => {
    const list = view.tm('list');
    // Texts of one to seven sentences: index 0 gets one, 6 gets seven, 7 gets one again. This
    // gives the virtual list rows of differing length.
    const rows = Array.from({ length: 10_000 }, (_, i) => 'And so on and on. '.repeat(1 + (i % 7)));
    const show = list.initVirtualList(view, (index, row, words: string) => {
      row.tm('number').text = index + 1;
      row.tm('title').text = words;
    });
    show(rows);
    // Compares the rows that exist with the rows counted, and is called once below because no
    // scroll has happened yet.
    const tell = (): void => void (view.tm('shown').text = `Only ${list.numChildren} of ${list.numItems} rows are there`);
    list.on('scroll', view, tell);
    tell();
    view.tm('top').setClick(view, () => list.scrollPane!.scrollTop(true));
    // Index 4999 is the row labelled 5000.
    view.tm('middle').setClick(view, () => list.scrollToView(4999, false, true));
    view.tm('bottom').setClick(view, () => list.scrollPane!.scrollBottom());
  },

  'ui://__test_fn_examples/loopedList': (view) => {
    const list = view.tm('list');
    list.setVirtual(true);
    list.itemRenderer = (index, card) => (card.icon = `res/public/cards/${HEROES[index]}.webp`);
    list.numItems = HEROES.length;
    // The card in the middle is the largest and lies above the others
    const grow = (): void => {
      // The middle of the visible part, in the same coordinates as the cards' x.
      const middle = list.scrollPane!.scrollX + list.width / 2;
      for (const card of list.children) {
        // Distance from the middle as a share of the list's width. A card 150 pixels off in a list
        // 500 wide gives 0.3 and so scale 0.7; the cap of 0.4 keeps the scale at 0.6 or more.
        const away = Math.abs(card.x + card.width / 2 - middle) / list.width;
        card.setScale(1 - Math.min(away, 0.4));
        // The scale doubles as the order, so a larger card lies above a smaller one.
        card.sortingOrder = card.scaleX;
      }
    };
    list.on('scroll', view, grow);
    grow();
  },

  'ui://__test_fn_examples/pulling': (view) => {
    const list = view.tm('list');
    let rows = 20;
    list.initVirtualList(view, (index, row) => {
      row.tm('number').text = index + 1;
    });
    list.numItems = rows;
    const pane = list.scrollPane!;
    // Releases the header, puts its hint back and adds ten rows, so 20 becomes 30.
    const more = (): void => {
      pane.lockHeader(0);
      pane.header!.tmc('c1')!.selectedPage = '下拉提示';
      list.numItems = rows += 10;
    };
    // Holds the header open at 60 pixels with the loading page for a second, standing in for a
    // real request.
    list.on('pullDown', view, () => {
      pane.lockHeader(60);
      pane.header!.tmc('c1')!.selectedPage = '加载中';
      clock.once(1000, view, more);
    });
  },

  'ui://__test_fn_examples/dragging': (view) => {
    view.tm('horn').draggable = true;
    const potion = view.tm('potion');
    // The name 'potionRed' travels as cargo, and the touch id ties the drag to the finger that
    // pressed.
    potion.on('press', view, (event) => dragAgent.start(potion, 'res/public/icons/potionRed.png', 'potionRed', event.touchId));
    for (const slot of [1, 2, 3, 4] as const)
      view.tm(`slot${slot}`).on('release', view, () => {
        // A release without a drag changes nothing. Otherwise the cargo becomes part of the
        // picture's path, so it must be an icon name.
        if (dragAgent.dragging) view.tm(`slot${slot}`).url = `res/public/icons/${dragAgent.cargo as string}.png`;
      });
  },
} satisfies Samples;
