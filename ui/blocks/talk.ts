import { column, loader, part } from '../language';
import type { Piece } from '../language';

/** Width of a speech bubble's pointer. It is a part of the bubble, on the side of the speaker. */
export const POINTER = 22;

/** A speech bubble below what is said. Code gives the picture that the speaker has chosen. */
export const speech = <N extends string>(name: N, own = false): Piece<N> =>
  part(
    name,
    column([
      part(
        '组件_聊天气泡',
        column([loader('icon', undefined, { fit: 'stretch', pin: 0, shows: 'ui://uncompressed/img_icon_liaotianqipao01' })]),
        { pin: 0 },
      ),
    ]),
    { pin: 0, scale: own ? [-1, 1] : undefined },
  );
