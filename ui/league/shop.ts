import { chooser, column, countdown, goods, icon, list, part, popup, row, text } from '../blocks';

export default {
  组件_联盟_商店: popup('联盟商店', { width: 600, height: 960 }, [
    row({ gap: 10, along: 'between' }, [
      row({ gap: 6 }, [icon('medal', 36), text('文本_贡献', 'heading')]),
      row({ gap: 8 }, [text('', 'note', '刷新倒计时', { ink: 'inkSoft' }), countdown()]),
    ]),
    list('列表_商品列表', 'ui://league/组件_联盟_商品', { grow: 1, columns: 3, gap: 10, lineGap: 10, along: 'stretch' }),
  ]),
  组件_联盟_商品: column({ press: 'card', width: 165, gap: 6, across: 'center' }, [
    text('文本_名称', 'note', '', { align: 'center', wrap: true, height: 50 }),
    goods(),
    text('文本_剩余数量', 'note', '', { ink: 'inkSoft' }),
    row({ gap: 6 }, [icon('medal', 28), text('文本_需要贡献', 'label')]),
  ]),
  组件_联盟_商店购买: popup('购买', { width: 540 }, [
    row({ skin: 'panel.parchment', gap: 16 }, [
      goods(),
      column({ grow: 1, gap: 6 }, [text('文本_名称', 'heading'), text('文本_单价', 'body'), text('文本_总价', 'body')]),
    ]),
    chooser(),
    row({ along: 'center' }, [
      part(
        '按钮_购买',
        row({ press: 'button.primary', height: 74, minWidth: 240, gap: 8, along: 'center' }, [
          text('', 'button', '购买'),
          icon('medal', 36),
          text('文本_价格', 'button'),
        ]),
      ),
    ]),
  ]),
};
