import { column, loader, picture } from './blocks';

/** A building that has fallen into ruin. */
export default {
  com: column({ width: 256, height: 192 }, [
    loader('loader', undefined, { color: 'dust', pin: {} }),
    column({ width: 0, height: 0, pin: { left: 66, top: 118 } }, [picture('zc_build_damage/rubble_0', undefined, { pin: {} })]),
    column({ width: 0, height: 0, pin: { left: 186, top: 122 } }, [picture('zc_build_damage/rubble_1', undefined, { pin: {} })]),
  ]),
};
