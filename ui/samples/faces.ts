import type { Loader } from '../../src/uikit';
import type { Samples } from '.';

/** By its file: no package is loaded for views that stand alone. */
const house = (view: { getChild(name: string): unknown }): void => {
  (view.getChild('loader') as Loader).url = 'res/public/world/dwelling_5.png';
};

/** Buildings with something around them. */
export default {
  'ui://zc_build_damage/com': house,
  'ui://zc_build_effect_shidailihe04/com_shidaishengjilihe04': house,
  'ui://zc_build_effect_shidailihe04/com_2': house,
  'ui://zc_build_effect_shidailihe04/com_3': house,
  'ui://zc_build_effect_shidailihe04/com_4': house,
  'ui://zc_build_effect_shidailihe04/com_5': house,
} satisfies Samples;
