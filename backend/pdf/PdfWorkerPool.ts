import { join } from 'node:path';
import { Worker } from 'node:worker_threads';

import { pull } from 'es-toolkit';

import { invalid } from '../errors';
import type { DrawResult, DrawRequest, Drawings } from './draw';

interface Requester {
  companyId: string;
  /** Calls `act` when the request ends, even if the user has left before the PDF was drawn. */
  whenDone: (act: () => void) => void;
}

interface Job {
  companyId: string;
  order: DrawRequest;
  resolve: (bytes: Uint8Array) => void;
  reject: (failure: unknown) => void;
}

/** PDFs drawn at the same time: in all, and for one company, so that no company can occupy all threads. */
const THREADS = 3;
const OF_ONE_COMPANY = 2;

/** Milliseconds. A PDF that takes longer is refused. The longest voucher takes three seconds. */
const LONGEST = 30_000;
/**
 * Milliseconds. After its request was cancelled, a PDF may still take this long, because a new thread would not be
 * ready sooner.
 */
const LAST_MOMENT = 1000;
const MEMORY = { maxOldGenerationSizeMb: 1024 };

const tooLong = () => invalid('This is too long to be printed. Please shorten its texts or divide it');

/** Draws one PDF at a time. If a PDF exceeds a limit, its worker is stopped, and the next PDF starts a new one. */
class Thread {
  job?: Job;
  private worker?: Worker;
  private overdue?: NodeJS.Timeout;

  constructor(private readonly onFree: () => void) {}

  take(job: Job): void {
    this.job = job;
    this.worker ??= this.start();
    this.worker.postMessage(job.order);
    this.endWithin(LONGEST);
  }

  endWithin(time: number): void {
    const { worker } = this;
    clearTimeout(this.overdue);
    this.overdue = setTimeout(() => this.giveUp(worker!, tooLong()), time);
  }

  async close(): Promise<void> {
    const { worker } = this;
    this.worker = this.job = undefined;
    clearTimeout(this.overdue);
    await worker?.terminate();
  }

  private start(): Worker {
    const worker = new Worker(join(__dirname, 'thread.cjs'), { execArgv: [], resourceLimits: MEMORY });
    worker.on('message', (answer: DrawResult) => this.worker === worker && this.finish(answer));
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

  private finish(answer: DrawResult): void {
    const { resolve, reject } = this.job!;
    clearTimeout(this.overdue);
    this.job = undefined;
    if ('bytes' in answer) resolve(answer.bytes);
    else reject(answer.failure);
    this.onFree();
  }
}

/**
 * Draws PDFs in worker threads. Hundreds of lines in an Indian script take seconds, which would block all other
 * requests.
 */
export class PdfWorkerPool {
  private readonly threads = Array.from({ length: THREADS }, () => new Thread(() => this.next()));
  private readonly waiting: Job[] = [];

  draw<Name extends keyof Drawings>(
    { companyId, whenDone }: Requester,
    name: Name,
    ...content: Parameters<Drawings[Name]>
  ): Promise<Uint8Array> {
    return new Promise((resolve, reject) => {
      const job = { companyId, order: { name, content } as DrawRequest, resolve, reject };
      whenDone(() => this.drop(job));
      this.waiting.push(job);
      this.next();
    });
  }

  /** Stops all threads. PDFs that are not finished are lost. */
  async close(): Promise<void> {
    await Promise.all(this.threads.map((thread) => thread.close()));
  }

  private drop(job: Job): void {
    pull(this.waiting, [job]);
    this.threads.find((thread) => thread.job === job)?.endWithin(LAST_MOMENT);
  }

  private next(): void {
    const free = this.threads.find(({ job }) => !job);
    const isTurnOf = ({ companyId }: Job) =>
      this.threads.filter(({ job }) => job?.companyId === companyId).length < OF_ONE_COMPANY;
    const job = free && this.waiting.find(isTurnOf);
    if (!job) return;
    pull(this.waiting, [job]);
    free.take(job);
  }
}
