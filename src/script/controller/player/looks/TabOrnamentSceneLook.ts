/*
 * Shows scene skins as a carousel of three pictures above the list of the base class. Arrows and
 * swipes go through `choose`, which moves the selection, turns the three slots and then redraws.
 * The slots change their order in `slots` while `places` stays as it was read at the start, so
 * slot i is always to stand at place i. `release` puts the slots back where they were.
 */
import { stage, stopTweens, tween } from '../../../../engine';
import type { StageEvent } from '../../../../engine';
import { FingerWatch } from '../../../../uikit';
import type { Loader, ViewAt } from '../../../../uikit';
import { RefGame } from '../../../ref/RefGame';
import type { Ornament } from '../../../ref/rows/ornaments';
import { TabPlayerBase } from './TabPlayerBase';

/** Milliseconds of a turn. */
const TURN = 500;
/** Pixels that a finger must go for one. */
const SWIPE = 150;

const SLOTS = ['iconL', 'iconM', 'iconR'] as const;
const MIDDLE = 1;

type Place = Readonly<Record<'x' | 'y' | 'alpha' | 'scaleX' | 'scaleY', number>>;

const placeOf = ({ alpha, scaleX, scaleY, x, y }: Loader): Place => ({ x, y, alpha, scaleX, scaleY });
/**
 * Keeps a finger that leaves the stage at its edge, so that a swipe can't count for more than the
 * stage's width.
 */
const within = (x: number): number => Math.min(Math.max(x, 0), stage.width);
/**
 * By 1, [L, M, R] becomes [M, R, L]; by -1 it becomes [R, L, M]. The result is a new array.
 */
const turned = <T>(all: readonly T[], by: 1 | -1): T[] =>
  by > 0 ? [...all.slice(1), all[0]!] : [all.at(-1)!, ...all.slice(0, -1)];

/** Skins of the HUD. The one in sight stands between its neighbours in the list; a swipe or an arrow brings one of them to the middle. */
export class TabOrnamentSceneLook extends TabPlayerBase {
  static override readonly __cname: string = 'TabOrnamentSceneLook';

  override ornamentType = 'sceneSkin';

  /** From left to right. */
  private slots: Loader[] = [];
  /**
   * Copied as plain numbers before anything moves, so tweens and drags can't change them.
   */
  private places: readonly Place[] = [];
  private swipe: FingerWatch | undefined;

  getPoolUrl() {
    return 'ui://playerInfo/组件_装饰城堡_场景皮肤' as const;
  }

  override init(): void {
    const { com } = this;
    const carousel = com.tm('mainCom');
    // Slots and places must be there before `super.init()`, which already draws the page through
    // `updateView`.
    this.slots = SLOTS.map((name) => carousel.tm(name));
    this.places = this.slots.map(placeOf);
    com.tm('左箭头').setClick(this, this.clickLeft);
    com.tm('右箭头').setClick(this, this.clickRight);
    carousel.setOn('press', this, this.startSwipe);
    super.init();
  }

  override release(): void {
    this.swipe?.stop();
    this.swipe = undefined;
    this.com.tm('mainCom').removeOn('press');
    // Goes by the names in `SLOTS`, not by `this.slots`, whose order may have turned; `places`
    // still has the original order.
    for (const [i, slot] of SLOTS.map((name) => this.com.tm('mainCom', name)).entries()) {
      // A tween still running would move the slot away from its place again.
      stopTweens(slot);
      Object.assign(slot, this.places[i]);
    }
    super.release();
  }

  protected override updateView(): void {
    // The base sorts `listed` anew here, and `neighbours` reads it.
    super.updateView();
    const shown = this.neighbours;
    for (const [i, slot] of this.slots.entries()) slot.url = pictureOf('img_bg_ui_', shown[i]);
  }

  protected override renderListItemOther(cell: ViewAt<'ui://playerInfo/组件_外观_场景'>, look: Ornament): void {
    const icon = cell.tm('icon');
    icon.url = pictureOf('img_icon_', look);
    icon.setScale(look.iconScale ?? 1);
  }

  protected override onClickOther(look: Ornament): void {
    const [, middle] = this.neighbours;
    if (middle) this.turn(this.listed.indexOf(look) > this.listed.indexOf(middle) ? 1 : -1);
  }

  /** The look in sight between the one before and the one after it; the list goes round. */
  private get neighbours(): (Ornament | undefined)[] {
    const { listed } = this;
    const at = Math.max(
      listed.findIndex(({ id }) => id === this.selectInfo?.id),
      0,
    );
    // With A, B, C and A in sight, `at(-1)` gives C, so the slots show C, A, B. An empty list
    // gives three times undefined, and a list of one the same look three times.
    return [listed.at(at - 1), listed[at], listed[(at + 1) % listed.length]];
  }

  private clickLeft(): void {
    this.choose(-1);
  }

  private clickRight(): void {
    this.choose(1);
  }

  private choose(by: 1 | -1): void {
    const next = this.neighbours[MIDDLE + by];
    if (!next) return;
    this.selectInfo = next;
    // Turning first keeps the pictures in step: from A, B, C with D next, the slots then stand as
    // B, C, A, and `updateView` changes just the last one to D.
    this.turn(by);
    this.updateView();
  }

  /** The slot that has come to the middle brings its picture along. */
  private turn(by: 1 | -1): void {
    this.slots = turned(this.slots, by);
    for (const [i, slot] of this.slots.entries()) tween(slot, this.places[i]!, TURN, { replace: true });
    const carousel = this.com.tm('mainCom');
    // As the last child it is drawn over its neighbours.
    carousel.setChildIndex(this.slots[MIDDLE]!, carousel.children.length - 1);
  }

  private startSwipe({ touchId, x }: StageEvent): void {
    // A second finger is ignored while the first is being followed.
    if (this.swipe) return;
    const [from, middle] = [within(x), this.slots[MIDDLE]!];
    const home = this.places[MIDDLE]!.x;
    this.swipe = new FingerWatch(
      touchId,
      (event) => (middle.x = home + (within(event.x) - from) * (home / stage.width)),
      (event) => {
        // Cleared first, so that the next press can start a new swipe.
        this.swipe = undefined;
        const way = within(event.x) - from;
        // Up to 149 pixels count as no swipe, and the picture goes back home.
        if (Math.abs(way) < SWIPE) middle.x = home;
        else this.choose(way < 0 ? -1 : 1);
      },
    );
  }
}

/**
 * Without a look or its `icon2` the url is empty, so a slot doesn't keep an old picture.
 */
const pictureOf = (kind: string, look: Ornament | undefined): string =>
  look?.icon2 ? `${RefGame.resPath}${kind}${look.icon2}.png` : '';
