import { host } from './net/host';
import { platform } from './platform';

/** Size of the page in its own pixels, and how many real ones each has. */
export const client = {
  /** A phone that lies on its side counts as held upright, since so the stage is shown. */
  get width(): number {
    return platform.mobile ? Math.min(host.surface.width, host.surface.height) : host.surface.width;
  },
  get height(): number {
    return platform.mobile ? Math.max(host.surface.width, host.surface.height) : host.surface.height;
  },
  get pixelRatio(): number {
    return host.surface.pixelRatio;
  },
  get physicalWidth(): number {
    return client.width * host.surface.pixelRatio;
  },
  get physicalHeight(): number {
    return client.height * host.surface.pixelRatio;
  },
};
