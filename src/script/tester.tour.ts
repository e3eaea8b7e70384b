import { FW } from '../framework/FW';

/** Opens what browsers show to testers only, since other hosts have it. */
export async function asTester(open: () => Promise<unknown> | undefined): Promise<void> {
  const { SdkConfig } = FW;
  const { isTestQuDao } = SdkConfig;
  Object.assign(SdkConfig, { isTestQuDao: () => true });
  try {
    await open();
  } finally {
    Object.assign(SdkConfig, { isTestQuDao });
  }
}
