import { button, column, factRow, icon, loader, part, popup, row, skin, text, view } from './blocks';

const HEIGHT = 280;

export default {
  组件_摇钱树_界面: popup('摇钱树', {}, [
    row({ skin: 'panel.well', height: HEIGHT, along: 'center' }, [
      skin('', 'rays', { width: HEIGHT, height: HEIGHT, pin: {}, pivot: [0.5, 0.5], alpha: 0.8 }),
      part(
        '组件_树',
        view(
          {
            moves: {
              t0: [
                { of: 'icon', ms: 120, rotation: [0, 5], times: 6, yoyo: true, ease: 'sineInOut' },
                { of: '金币', at: 200, ms: 500, y: [0, 90], alpha: [1, 0], ease: 'quadIn' },
              ],
            },
          },
          column({ width: 230, height: 230 }, [
            loader('icon', 230, { pin: 0, pivot: [0.5, 0.9] }),
            icon('gold', 44, { name: '金币', pin: { left: 60, top: 90 }, alpha: 0 }),
          ]),
        ),
      ),
    ]),
    column({ gap: 6 }, [
      factRow('每次收获', '文本_基地产量'),
      factRow('民居效率', '文本_民居增益'),
      row({ skin: 'row.odd', minHeight: 50, along: 'center' }, [text('文本_次数', 'label', '今日已征收 {count}/{limit}')]),
    ]),
    row({ along: 'center' }, [button('按钮_摇一摇', 'primary', '摇一摇', { sign: 'gold', width: 226 })]),
  ]),
};
