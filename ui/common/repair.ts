import { button, column, icon, pages, popup, row, text, troops } from '../blocks';

const 广告 = pages('广告', '否', '是');

const WIDTH = 226;

export default {
  组件_专属维修弹窗: popup('专属治疗', {}, [
    row({ skin: 'card.normal', gap: 18 }, [
      troops('组件_士兵', 112),
      column({ grow: 1, gap: 4 }, [text('文本_名称', 'heading'), text('文本_等级', 'body', '', { ink: 'inkSoft' })]),
    ]),
    row({ gap: 14, shown: 广告('是') }, [
      icon('healed', 56),
      text('', 'label', '观看视频，由荨萝亲自治疗，等级不降。', { grow: 1, wrap: true }),
    ]),
    row({ gap: 14 }, [icon('down', 56), text('', 'body', '普通治疗会降低1级。', { grow: 1, wrap: true, ink: 'inkSoft' })]),
    row({ gap: 16, along: 'center' }, [
      button('按钮_左', 'secondary', '普通治疗', { width: WIDTH }),
      button('按钮_右', 'primary', '观看', { sign: 'adVideo', width: WIDTH }),
    ]),
  ]),
};
