/** The coordinates of an address in its database row. */
export interface Placed {
  lat: number;
  lng: number;
}

/** Puts the coordinates of an address into `geoLoc`, where the app expects them. */
export const toPlace = <Row extends Placed>({ lat, lng, ...row }: Row) => ({
  ...row,
  geoLoc: { lat, lng },
});
