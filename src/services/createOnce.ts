import { isEqual } from 'es-toolkit';

const holds = <Made>(record: Made, data: Partial<Made>): boolean =>
  Object.entries(data).every(([name, value]) => value === undefined || isEqual(record[name as keyof Made], value));

/**
 * A request that creates a record. When its answer gets lost, the record may be there all the same: whoever then asks
 * for the same again gets the one that the list holds, and no second one.
 */
export const createOnce = <Made, Data extends Partial<Made>, Reply>(
  create: (companyId: string, data: Data) => Promise<Reply>,
  list: (companyId: string) => Promise<Made[]>,
) => {
  let unanswered: { companyId: string; data: Data } | undefined;
  return async (companyId: string, data: Data): Promise<Reply | Made> => {
    const isRepeated = isEqual(unanswered, { companyId, data });
    const made = isRepeated ? (await list(companyId)).find((record) => holds(record, data)) : undefined;
    unanswered = { companyId, data };
    const reply = made ?? (await create(companyId, data));
    unanswered = undefined;
    return reply;
  };
};
