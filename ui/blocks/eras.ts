import { column, icon, loader, pages, row, text } from '../language';
import type { Piece } from '../language';

const 最高时代 = pages('最高时代', '否', '是');

type Era = '当前时代' | '下一时代' | '最高时代';
type EraNames<E extends Era> = `图片_${E}` | `文本_${E}` | `文本_${E}描述` | `文本_${E}效果`;

/** What a city looks like in an era, and what that brings. */
const era = <E extends Era>(name: E): Piece<EraNames<E>> =>
  column({ grow: 1, width: 0, gap: 4, across: 'center' }, [
    loader(`图片_${name}`, [230, 190]),
    text(`文本_${name}`, 'heading', '', { align: 'center' }),
    text(`文本_${name}描述`, 'note', '', { ink: 'inkSoft', wrap: true, align: 'center' }),
    text(`文本_${name}效果`, 'note', '', { ink: 'good', wrap: true, align: 'center' }),
  ]);

/** The player's era beside the next one, or by itself when it is the last. */
export const eras = (): Piece<EraNames<Era>> =>
  column([
    row({ gap: 6, across: 'start', shown: 最高时代('否') }, [
      era('当前时代'),
      column({ height: 190, along: 'center' }, [icon('right', 44)]),
      era('下一时代'),
    ]),
    row({ shown: 最高时代('是') }, [era('最高时代')]),
  ]);
