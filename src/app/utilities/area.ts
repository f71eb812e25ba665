/** The two areas in which the public services open. */
export interface Area {
  home: string;
  publicServices: string;
}

export function areaOf(address: string): Area {
  return address.includes('client')
    ? { home: 'client/home', publicServices: 'client/publicServices' }
    : { home: 'public/login', publicServices: 'public/public-services' };
}
