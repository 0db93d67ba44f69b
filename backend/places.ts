import { stateNameOf } from '../src/utils/states';

/** An address as its row has it. */
export interface Placed {
  state: string;
  lat: number;
  lng: number;
}

/** An address as it is answered: "MAHARASHTRA", as somebody has typed it, is Maharashtra to everybody. */
export const toPlace = <Row extends Placed>({ lat, lng, ...row }: Row) => ({
  ...row,
  state: stateNameOf(row.state),
  geoLoc: { lat, lng },
});
