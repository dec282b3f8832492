/** The ids of the top-level categories that the client names. */
export const departments = {
  beauty: 'fc6804de53f521320153f5e836180124',
  baby: 'fc6804de53f521320153f5d2061c00ba',
  health: 'fc6804de53f521320153f640690c039c',
  household: 'fc6804de53f521320153f62fc01a034b',
  luxury: 'fc6804de53f521320153f5f19690019c',
}
