import { boot } from '../../../src/framework/boot';
import '../qudaoConfig';

// The page may name another edition of the publisher's
boot.__sdkType ??= 'Dravo';
