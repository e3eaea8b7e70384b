/*
 * Lays these texts over translations already present; equal keys take the new text.
 */
import texts from '../../data/texts/boot.json';
import { boot } from '../../src/framework/boot';

boot._language_translate_ = { ...boot._language_translate_, ...texts };
Object.assign(boot, { firstLanguage_LibReadyFlag: 1 });
