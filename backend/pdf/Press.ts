import { join } from 'node:path';
import { Worker } from 'node:worker_threads';

import type { Answer, Order, Papers } from './draw';

interface Waiting {
  resolve: (bytes: Uint8Array) => void;
  reject: (failure: unknown) => void;
}

/**
 * Draws papers one after the other in a thread of its own: hundreds of lines in an Indian script take seconds, and nobody
 * else's requests are to wait for them. The thread begins with the first paper.
 */
export class Press {
  private worker?: Worker;
  private waiting: Waiting[] = [];

  draw<Name extends keyof Papers>(name: Name, ...content: Parameters<Papers[Name]>): Promise<Uint8Array> {
    return new Promise((resolve, reject) => {
      this.worker ??= this.start();
      this.worker.postMessage({ name, content } as Order);
      this.waiting.push({ resolve, reject });
    });
  }

  async close(): Promise<void> {
    await this.worker?.terminate();
  }

  private start(): Worker {
    const worker = new Worker(join(__dirname, 'thread.cjs'), { execArgv: [] });
    worker.on('message', (answer: Answer) => {
      const { resolve, reject } = this.waiting.shift()!;
      if ('bytes' in answer) resolve(answer.bytes);
      else reject(answer.failure);
    });
    // One that ends, for lack of memory for instance, takes along what it was asked for. The next paper starts another.
    const end = (failure: Error) => {
      const lost = this.waiting;
      this.waiting = [];
      this.worker = undefined;
      for (const { reject } of lost) reject(failure);
    };
    worker.on('error', end);
    worker.on('exit', () => this.worker === worker && end(new Error('The thread that draws papers has ended')));
    return worker;
  }
}
