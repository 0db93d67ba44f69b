/**
 * Builds the path of a request. Each inserted value is encoded as one path segment or one query value, so that no id or
 * search text can change where the request goes:
 *
 *   path`/i-companies/${companyId}/accounts/page/${page}?searchText=${text}`
 */
export const path = (literals: TemplateStringsArray, ...values: (string | number | boolean)[]): string =>
  literals.reduce((built, literal, index) => {
    const value = String(values[index - 1]);
    // Browsers and servers read "." and ".." as folders, even when they are encoded.
    if (!/[?&]/.test(built) && /^\.{1,2}$/.test(value)) throw new Error('Not a path segment');
    return built + encodeURIComponent(value) + literal;
  });

/** Joins ids into one query value. */
export const joinIds = (ids: readonly (string | number)[]): string => ids.map((id) => encodeURIComponent(id)).join(',');

/** The query parameter for the chosen rows, such as "&branchId=1,2". Empty if none are chosen. */
export const idsClause = (key: string, rows?: readonly { id: string | number }[] | null): string =>
  rows?.length ? path`&${key}=` + joinIds(rows.map(({ id }) => id)) : '';
