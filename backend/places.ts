/** An address as its row has it. */
export interface Placed {
  lat: number;
  lng: number;
}

/** An address as it is answered. */
export const toPlace = <Row extends Placed>({ lat, lng, ...row }: Row) => ({
  ...row,
  geoLoc: { lat, lng },
});
