import { join } from 'node:path';
import { Worker } from 'node:worker_threads';

import { minBy } from 'es-toolkit';

import type { Answer, Order, Papers } from './draw';

interface Waiting {
  resolve: (bytes: Uint8Array) => void;
  reject: (failure: unknown) => void;
}

/** Draws one paper after the other. It begins with the first one. */
class Thread {
  waiting: Waiting[] = [];
  private worker?: Worker;

  draw(order: Order): Promise<Uint8Array> {
    return new Promise((resolve, reject) => {
      this.worker ??= this.start();
      this.worker.postMessage(order);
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

/** As many papers are drawn side by side. */
const THREADS = 3;

/**
 * Draws papers in threads of their own: hundreds of lines in an Indian script take seconds, and neither other requests nor a
 * short paper are to wait for them.
 */
export class Press {
  private readonly threads = Array.from({ length: THREADS }, () => new Thread());

  draw<Name extends keyof Papers>(name: Name, ...content: Parameters<Papers[Name]>): Promise<Uint8Array> {
    const idlest = minBy(this.threads, ({ waiting }) => waiting.length)!;
    return idlest.draw({ name, content } as Order);
  }

  async close(): Promise<void> {
    await Promise.all(this.threads.map((thread) => thread.close()));
  }
}
