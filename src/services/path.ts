/**
 * Builds the path of a request. What stands between the braces is one segment or one query value and is
 * encoded as such, so that no id and no search text can change where a request goes:
 *
 *   path`/i-companies/${companyId}/accounts/page/${page}?searchText=${text}`
 */
export const path = (literals: TemplateStringsArray, ...values: (string | number | boolean)[]): string =>
  literals.reduce((built, literal, index) => {
    const value = String(values[index - 1]);
    // Dots alone mean "this folder" or "one up" to whatever reads the address, encoded or not.
    if (!/[?&]/.test(built) && /^\.{1,2}$/.test(value)) throw new Error('Not a path segment');
    return built + encodeURIComponent(value) + literal;
  });

/** Several ids as one value of a query. */
export const joinIds = (ids: readonly (string | number)[]): string => ids.map((id) => encodeURIComponent(id)).join(',');

/** A query value that names the chosen rows, "&branchId=1,2"; nothing when none are chosen. */
export const idsClause = (key: string, rows?: readonly { id: string | number }[] | null): string =>
  rows?.length ? path`&${key}=` + joinIds(rows.map(({ id }) => id)) : '';
