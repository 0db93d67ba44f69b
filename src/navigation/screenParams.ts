/** Parameters carry records, lists and callbacks of the opening screen: they never leave the memory of the app. */
export type RouteParams = Record<string, unknown>;

/**
 * What each screen is opened with, under the name of its route. Every screen adds its own line, in its own file:
 *
 *   declare module '@/navigation/screenParams' {
 *     interface ScreenParams {
 *       PartySearchScreen: { onRowSelect: (party: Party) => void; mode?: string };
 *     }
 *   }
 *
 * `navigationActions` then takes exactly these, and `ScreenProps<'PartySearchScreen'>` hands them to the screen.
 */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type -- filled by the screens
export interface ScreenParams {}

/** A screen that has declared nothing may be given anything. */
export type ParamsOf<Name extends string> = Name extends keyof ScreenParams ? ScreenParams[Name] : RouteParams;
