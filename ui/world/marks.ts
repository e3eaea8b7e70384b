import { column, icon, pages, part, rectangle, row, view } from '../blocks';
import type { Colour } from '../blocks';

const 类型 = pages('类型', '其他', '同盟', '自己');

const 状态 = pages('状态', '浇水', '施肥', '采摘');

const ring = (page: '其他' | '同盟' | '自己', lineColor: Colour) =>
  rectangle('', { line: 4, lineColor, corner: 30, pin: 0, shown: 类型(page) });

export default {
  /** Somebody gathers there: who it is, the colour tells. */
  组件_世界_采集状态: view(
    {
      pivot: [0.5, 0.5],
      anchor: true,
      moves: { t0: [{ of: '镐', ms: 500, rotation: [-14, 14], ease: 'sineInOut', times: -1, yoyo: true }] },
      always: 't0',
    },
    row({ skin: 'button.round.normal', width: 56, height: 56, along: 'center' }, [
      icon('gather', 36, { name: '镐', pivot: [0.5, 0.5] }),
      ring('其他', 'bad'),
      ring('同盟', 'link'),
      ring('自己', 'good'),
    ]),
  ),
  /** What a field of melons wants. */
  组件_世界_西瓜田操作: view(
    {
      pivot: [0.5, 0.5],
      anchor: true,
      start: [状态('浇水')],
      moves: { t0: [{ of: '按钮_操作', ms: 200, rotation: [0, 35], ease: 'sineInOut', times: 4, yoyo: true }] },
    },
    row([
      part(
        '按钮_操作',
        row({ press: 'button.round', width: 68 }, [
          icon('potionBlue', 42, {
            when: [
              [状态('施肥'), { icon: 'growth' }],
              [状态('采摘'), { icon: 'gather' }],
            ],
          }),
        ]),
        { pivot: [0.5, 0.5] },
      ),
    ]),
  ),
  /** Points at what the player has looked for. */
  组件_世界_路标: view(
    {
      pivot: [0.5, 1],
      anchor: true,
      moves: { t0: [{ of: '标志', ms: 450, y: [0, -18], ease: 'sineInOut', times: -1, yoyo: true }] },
      always: 't0',
    },
    column({ width: 76, height: 96, along: 'end', across: 'center' }, [icon('location', 76, { name: '标志' })]),
  ),
};
