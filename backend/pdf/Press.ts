import { join } from 'node:path';
import { Worker } from 'node:worker_threads';

import { invalid } from '../errors';
import type { Answer, Order, Papers } from './draw';

interface Job {
  companyId: string;
  order: Order;
  resolve: (bytes: Uint8Array) => void;
  reject: (failure: unknown) => void;
}

/** As many papers are drawn side by side, and of one company so many that others always find a thread. */
const THREADS = 3;
const OF_ONE_COMPANY = 2;

/** The longest voucher takes three seconds. What needs ten times as long, or more memory, is no paper of a shop. */
const LONGEST = 30_000;
const MEMORY = { maxOldGenerationSizeMb: 1024 };

const tooLong = () => invalid('This is too long to be printed. Please shorten its texts or divide it');

/** Draws one paper at a time. It begins with the first one, and anew after one that was too much for it. */
class Thread {
  job?: Job;
  private worker?: Worker;
  private overdue?: NodeJS.Timeout;

  constructor(private readonly onFree: () => void) {}

  take(job: Job): void {
    this.job = job;
    const worker = (this.worker ??= this.start());
    worker.postMessage(job.order);
    this.overdue = setTimeout(() => this.giveUp(worker, tooLong()), LONGEST);
  }

  async close(): Promise<void> {
    clearTimeout(this.overdue);
    await this.worker?.terminate();
  }

  private start(): Worker {
    const worker = new Worker(join(__dirname, 'thread.cjs'), { execArgv: [], resourceLimits: MEMORY });
    worker.on('message', (answer: Answer) => this.worker === worker && this.finish(answer));
    worker.on('error', (error: NodeJS.ErrnoException) =>
      this.giveUp(worker, error.code === 'ERR_WORKER_OUT_OF_MEMORY' ? tooLong() : error),
    );
    return worker;
  }

  private giveUp(worker: Worker, failure: unknown): void {
    if (this.worker !== worker) return;
    this.worker = undefined;
    void worker.terminate();
    this.finish({ failure });
  }

  private finish(answer: Answer): void {
    const { resolve, reject } = this.job!;
    clearTimeout(this.overdue);
    this.job = undefined;
    if ('bytes' in answer) resolve(answer.bytes);
    else reject(answer.failure);
    this.onFree();
  }
}

/**
 * Draws papers in threads of their own: hundreds of lines in an Indian script take seconds, and neither other requests nor the
 * papers of others are to wait for them.
 */
export class Press {
  private readonly threads = Array.from({ length: THREADS }, () => new Thread(() => this.next()));
  private readonly waiting: Job[] = [];

  draw<Name extends keyof Papers>(
    companyId: string,
    name: Name,
    ...content: Parameters<Papers[Name]>
  ): Promise<Uint8Array> {
    return new Promise((resolve, reject) => {
      this.waiting.push({ companyId, order: { name, content } as Order, resolve, reject });
      this.next();
    });
  }

  /** Whoever still waits for a paper gets none. */
  async close(): Promise<void> {
    await Promise.all(this.threads.map((thread) => thread.close()));
  }

  private next(): void {
    const free = this.threads.find(({ job }) => !job);
    const isTurnOf = ({ companyId }: Job) =>
      this.threads.filter(({ job }) => job?.companyId === companyId).length < OF_ONE_COMPANY;
    const job = free && this.waiting.find(isTurnOf);
    if (!job) return;
    this.waiting.splice(this.waiting.indexOf(job), 1);
    free.take(job);
  }
}
