import { parentPort } from 'node:worker_threads';

import { drawLabels } from '../labels';
import { drawVoucher } from '../vouchers/paper/drawVoucher';

/** Everything that can be drawn as a PDF, by name. */
const papers = { labels: drawLabels, voucher: drawVoucher };

export type Papers = typeof papers;

export type Order = { [Name in keyof Papers]: { name: Name; content: Parameters<Papers[Name]> } }[keyof Papers];
export type Answer = { bytes: Uint8Array } | { failure: unknown };

const draw = ({ name, content }: Order): Answer => {
  try {
    return { bytes: (papers[name] as (...parts: unknown[]) => Buffer)(...content) };
  } catch (failure) {
    return { failure };
  }
};

parentPort?.on('message', (order: Order) => parentPort!.postMessage(draw(order)));
