/*
 * Builds the offer to open a plot of land, and the marker that floats over one while it is being
 * opened. Both are driven by pages: the offer changes its look with `等级` and can drop its price,
 * while the marker shows either a sign with progress or a cloud of dust. The frames of that dust
 * are defined here too, and the marker reaches them by their path in the package, so key and path
 * must change together.
 */
import { all, clip, column, frames, icon, loader, pages, part, progress, row, tapArea, text, use, view } from '../blocks';

// Over land that isn't the player's yet, in pixels of the map: the city is shown at four fifths of its size

const 等级 = pages('等级', '足够', '不足');
/**
 * On `没有` the price goes, and the line with the level stays.
 */
const 消耗 = pages('消耗', '有', '没有');

/**
 * Not enough by itself: the bar also needs `特效显示` to be on `no`.
 */
const 进度 = pages('进度', '是', '否');
/**
 * On `是` a tap area covers the entire marker. It comes last, and so lies over the rest.
 */
const 新手 = pages('新手', '否', '是');
/**
 * On `yes` the dust takes the place of both the round sign and the bar.
 */
const 特效显示 = pages('特效显示', 'no', 'yes');

/**
 * In the offer, `不足` changes just the skin of the button and its icon, from `unlock` to `lock`. It
 * sets nothing about touch.
 */
export default {
  /** What the next plot costs; its place is the middle of that. */
  组件_地块开启信息: view(
    { pivot: [0.5, 1], anchor: true, moves: { t0: [{ ms: 260, scale: [0.5, 1], ease: 'backOut' }] } },
    column({ gap: -6, across: 'center' }, [
      row({ skin: 'ribbon.gold', along: 'center' }, [text('', 'heading', '解锁土地')]),
      part(
        '按钮_地块解锁',
        column(
          {
            press: 'button.primary',
            minWidth: 230,
            height: 118,
            gap: 2,
            along: 'center',
            across: 'center',
            when: [[等级('不足'), { skin: 'button.primary.disabled' }]],
          },
          [
            row({ gap: 8, shown: 消耗('有') }, [
              use('组件_通用_资源', 'ui://common/组件_通用_资源', { width: 44, height: 44 }),
              text('文本_资源数量', 'title'),
            ]),
            row({ gap: 6 }, [
              icon('unlock', 30, { when: [[等级('不足'), { icon: 'lock' }]] }),
              text('文本_等级', 'button', '需要等级{level}'),
            ]),
          ],
        ),
      ),
    ]),
  ),

  /** Battles for a plot are on. */
  组件_地块开启中: view(
    {
      pivot: [0.5, 0.5],
      anchor: true,
      moves: { t0: [{ ms: 900, y: [0, -12], ease: 'sineInOut', times: -1, yoyo: true }] },
    },
    column({ width: 200, height: 190, gap: 10, along: 'center', across: 'center' }, [
      clip('', 'ui://mainCity/地块_揭开', { playing: true, pin: { top: -30 }, shown: 特效显示('yes') }),
      row({ skin: 'button.round.normal', width: 116, height: 116, along: 'center', shown: 特效显示('no') }, [
        part('effect', row({ width: 0, height: 0 }, []), { pin: {} }),
        loader('icon', 74),
      ]),
      progress('pogress_open', 'coral', { title: 'valueAndMax', max: 3, width: 150, shown: all(进度('是'), 特效显示('no')) }),
      tapArea('按钮_透明', { pin: 0, shown: 新手('是') }),
    ]),
  ),
  地块_揭开: frames('effect-dust', 'effect_dust_', 190),
};
