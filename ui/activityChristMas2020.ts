import { backdrop, column, loginPage, snowfall, view } from './blocks';

/** The window of the festival shows its night. */
const scene = [] as const;

export default {
  组件_圣诞夜: view({ cut: true }, column({ width: 640, height: 1136 }, [backdrop('backdrops/winterNight'), snowfall()])),

  组件_圣诞节2020_福利: loginPage('圣诞好礼', '天天来，天天有礼物', { scene }),
};
