/*
 * Adapts to the device, then creates the version check; a second run keeps the existing one.
 */
import { platform } from '../../src/engine';
import { boot } from '../../src/framework/boot';
import { adaptToDevice } from '../version/device';
import { VersionInfo } from '../version/VersionInfo';

if (!boot.AppVersionInfo) {
  adaptToDevice(platform);
  boot.AppVersionInfo = new VersionInfo();
}
