/** Parameters may contain records, lists and callbacks of the opening screen, so they are never stored. */
export type RouteParams = Record<string, unknown>;

/**
 * The parameters of each screen, by the name of its route. Every screen declares its own, in its own file:
 *
 *   declare module '@/navigation/screenParams' {
 *     interface ScreenParams {
 *       PartySearchScreen: { onRowSelect: (party: Party) => void; mode?: string };
 *     }
 *   }
 *
 * `navigationActions` then accepts exactly these, and `ScreenProps<'PartySearchScreen'>` passes them to the screen.
 */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type -- filled by the screens
export interface ScreenParams {}

/** A screen without a declaration accepts any parameters. */
export type ParamsOf<Name extends string> = Name extends keyof ScreenParams ? ScreenParams[Name] : RouteParams;
