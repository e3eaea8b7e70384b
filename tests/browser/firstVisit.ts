import { browserReady } from '../../tools/browser';
import { launch } from './browser';
import { newVisitor } from './visitor';

/** Opens the client at an address, and fails unless it comes to its account form without a fault. */
export async function main([address]: string[]): Promise<void> {
  await browserReady();
  const browser = await launch();
  try {
    const visitor = await newVisitor(browser);
    await visitor.page.goto(address!);
    await visitor.see('按钮_注册');
    const faults = await visitor.allFaults();
    if (faults.length) throw new Error(faults.join('\n'));
    console.log('The account form is there');
  } finally {
    await browser.close();
  }
}
