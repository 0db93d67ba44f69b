import type { Company } from './types';

/** The user has asked to join, and the company's owner has not answered yet. */
export const isWaitingForApproval = ({ status }: Pick<Company, 'status'>) => status === 'pending-join-approval';
