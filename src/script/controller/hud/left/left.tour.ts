import { FW } from '../../../../framework/FW';
import type { Screens } from '../../../screens';
import { UIMainMainCityLeft } from './UIMainMainCityLeft';

export const screens: Screens = {
  leftColumn: () => FW.GameUIMgr.getOrAddGameUI(UIMainMainCityLeft),
};
