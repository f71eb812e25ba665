import type { EnvironmentProviders, Provider } from '@angular/core';

export const deviceProviders: (Provider | EnvironmentProviders)[] = [];
