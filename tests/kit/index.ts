export { speak } from '../../boot/gallery/language';
export { advance, drag, tap, type, until } from './player';
export { expectReport } from './reports';
export { show } from './screen';
export { texts } from './texts';
export { leftovers } from './traces';
