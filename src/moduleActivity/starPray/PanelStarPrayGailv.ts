/*
 * Lists the chances of prayers: one line for each star, one for each colour and, where it is
 * known, one for raising the ball. init flattens all of this into a single array of titles and
 * values, bringing the different units to per cent, and renderLine draws either kind of line.
 */
import { FW } from '../../framework/FW';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import type { ViewAt } from '../../uikit';
import { nameOf } from './balls';
import type { BallChance } from './balls';

interface Line {
  /**
   * Page of the row's title controller: 1 for the first title, 2 for later ones and 0 for a value.
   */
  readonly kind: '0' | '1' | '2';
  readonly words: string;
  /** In per cent; titles have none. */
  readonly chance?: number;
}

/**
 * TabActivityStarPray passes its whole tables here. A raiseChance that is undefined or 0 drops the
 * last section with its title.
 */
interface Chances {
  readonly chances: readonly BallChance[];
  /** That a paid prayer raises the ball, of 1. */
  readonly raiseChance?: number | undefined;
}

/** One row for each star, or for each colour. */
const firstOf = (chances: readonly BallChance[], key: 'star' | 'color'): BallChance[] =>
  chances.filter((chance, i) => chances.findIndex((each) => each[key] === chance[key]) === i);

/** How likely stars and colours are. */
export class PanelStarPrayGailv extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelStarPrayGailv';

  getPoolUrl() {
    return 'ui://activityStarPray/组件_星辰祈福_概率' as const;
  }

  init({ chances, raiseChance }: Chances): void {
    // A star can occur in rows of several colours, and a colour with several stars. firstOf keeps
    // the first row of each, so rows that share a star are expected to share its starWeight, and
    // likewise for colours.
    const lines: Line[] = [
      { kind: '1', words: FW.G_W('星辉星级概率') },
      ...firstOf(chances, 'star').map(({ star, starWeight }) => {
        // starWeight counts in thousandths, so 125 is shown as 12.50. colorWeight below is in per
        // cent already.
        return { kind: '0', words: FW.G_W('{0}星', star), chance: starWeight / 10 } as const;
      }),
      { kind: '2', words: FW.G_W('星辉颜色概率') },
      ...firstOf(chances, 'color').map(({ color, colorWeight }) => {
        return { kind: '0', words: nameOf(color), chance: colorWeight } as const;
      }),
      ...(raiseChance
        ? ([
            { kind: '2', words: FW.G_W('提升星辉') },
            { kind: '0', words: FW.G_W('每次成功'), chance: raiseChance * 100 },
          ] as const)
        : []),
    ];
    this.com.tm('列表').initVirtualList(this, this.renderLine)(lines);
  }

  private renderLine(
    _index: number,
    row: ViewAt<'ui://activityStarPray/组件_星辰祈福_概率行'>,
    { chance = 0, kind, words }: Line,
  ): void {
    // Rows of a virtual list are used again for other lines, so everything is set for each kind. A
    // title gets 0.00 for the chance it lacks.
    row.tmc('title').selectedPage = kind;
    row.tm('title').text = words;
    row.tm('文本_描述').text = words;
    row.tm('文本_数值').fill({ num: chance.toFixed(2) });
  }
}
