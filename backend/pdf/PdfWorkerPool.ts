import { type ChildProcess, fork } from 'node:child_process';
import { join } from 'node:path';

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

/** PDFs drawn at the same time: in all, and for one company, so that no company can occupy all workers. */
const WORKERS = 3;
const OF_ONE_COMPANY = 2;

/** Milliseconds. A PDF that takes longer is refused. The longest voucher takes three seconds. */
const LONGEST = 30_000;
/**
 * Milliseconds. After its request was cancelled, a PDF may still take this long, because a new process would not be
 * ready sooner.
 */
const LAST_MOMENT = 1000;
const MEMORY = '--max-old-space-size=1024';

/**
 * In `npm run dev`, Node also reports the files that a worker loads. These messages are passed on to the process that
 * restarts the backend when a file changes.
 */
const isAnswer = (message: object): message is DrawResult => 'bytes' in message || 'failure' in message;

const tooLong = () => invalid('This is too long to be printed. Please shorten its texts or divide it');

/** Draws one PDF at a time. If a PDF exceeds a limit, its process is ended, and the next PDF starts a new one. */
class Worker {
  job?: Job;
  private child?: ChildProcess;
  private overdue?: NodeJS.Timeout;

  constructor(private readonly onFree: () => void) {}

  take(job: Job): void {
    this.job = job;
    this.child ??= this.start();
    this.child.send(job.order);
    this.endWithin(LONGEST);
  }

  endWithin(time: number): void {
    const { child } = this;
    clearTimeout(this.overdue);
    this.overdue = setTimeout(() => this.giveUp(child!, tooLong()), time);
  }

  close(): void {
    const { child } = this;
    this.child = this.job = undefined;
    clearTimeout(this.overdue);
    child?.kill();
  }

  private start(): ChildProcess {
    const child = fork(join(__dirname, 'worker.cjs'), { execArgv: [MEMORY], serialization: 'advanced' });
    child.on('message', (message: object) => {
      if (!isAnswer(message)) process.send?.(message);
      else if (this.child === child) this.finish(message);
    });
    child.on('error', (failure) => this.giveUp(child, failure));
    // It ends by itself when its memory is used up. The system may also end it, even if it has no job.
    child.on('exit', () => this.giveUp(child, tooLong()));
    return child;
  }

  private giveUp(child: ChildProcess, failure: unknown): void {
    if (this.child !== child) return;
    this.child = undefined;
    child.kill();
    this.finish({ failure });
  }

  private finish(answer: DrawResult): void {
    const { job } = this;
    clearTimeout(this.overdue);
    this.job = undefined;
    if ('bytes' in answer) job?.resolve(answer.bytes);
    else job?.reject(answer.failure);
    this.onFree();
  }
}

/**
 * Draws PDFs in processes of their own. Hundreds of lines in an Indian script take seconds, which would block all other
 * requests. Threads are not safe: if one is ended while it compresses a page, Node 24 and older can crash as a whole.
 */
export class PdfWorkerPool {
  private readonly workers = Array.from({ length: WORKERS }, () => new Worker(() => this.next()));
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

  /** Ends all processes. PDFs that are not finished are lost. */
  close(): void {
    for (const worker of this.workers) worker.close();
  }

  private drop(job: Job): void {
    pull(this.waiting, [job]);
    this.workers.find((worker) => worker.job === job)?.endWithin(LAST_MOMENT);
  }

  private next(): void {
    const free = this.workers.find(({ job }) => !job);
    const isTurnOf = ({ companyId }: Job) =>
      this.workers.filter(({ job }) => job?.companyId === companyId).length < OF_ONE_COMPANY;
    const job = free && this.waiting.find(isTurnOf);
    if (!job) return;
    pull(this.waiting, [job]);
    free.take(job);
  }
}
