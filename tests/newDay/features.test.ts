/*
 * Runs the same comparison for all features that `isActivity` turns down.
 */
import { isActivity, leaveOpen } from './screens';

leaveOpen((file) => !isActivity(file));
