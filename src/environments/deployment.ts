/** The settings that follow from a deployment's back-end host, with the values that deployments share. */
export function deployment(backEnd: string) {
  const apiUrl = `${backEnd}TvrApp/api/mobile/`;
  return {
    production: true,
    name: 'PRODUCTION',
    apiUrl,
    imagesUrl: `${backEnd}TvrWeb/assets/images/carBrands/`,
    paymentsuccesUrl: `${backEnd}TvrWeb/payment-result`,
    walletTopUpsuccesUrl: `${backEnd}TvrWeb/payment-result`,
    appManifest: 'Wayl_Prod',
    appManifestUrl: `${apiUrl}mobile-application-settings-by-name?name=`,
    newAppStoreUrl: 'https://www.toll.example/app',
    newAppAndroidPackageId: 'com.vsk.newapp',
    // The pages of `video-player/`. They must lie on another origin than the app's own.
    videoPlayerUrl: `${backEnd}TvrWeb/videos/`,
    operatorWebsite: 'https://www.toll.example/',
    /** How the website is called where its address would be too long. */
    operatorDomain: 'www.toll.example',
    tileLayerBaseURL:
      'https://maps.toll.example/arcgis/rest/services/BaseMaps/YRK_StreetMap_{{language}}/MapServer',
    tileRequestPattern: '/tile/{z}/{y}/{x}',

    enableLogging: true,
    enableFingerPrint: true,
    biometricClientSecret: 'quillbox',
    showVersion: false,
    showCopyright: false,
    showCloseAccount: true,
    showRoadService: false,

    showAndroidUAEPass: true,
    uaePassHost: 'https://identity.toll.example/',
    uaePassClientId: 'zuzuv_ero_vere',
    uaePassScope: 'urn:uae:digitalid:profile:general',
    uaePassScheme: 'uaepass://',
    redirectUaePassScheme: 'uaepass://',
    uaePassPackageName: 'ae.uaepass.mainapp',
    waylScheme: 'riruduv://wayl-mobile-login',
    waylUriKeyScheme: 'riruduv://',

    recaptchaSiteKey: '',
    recaptcha: {
      loginEnabled: false,
      resetPasswordEnabled: true,
      walletTopupEnabled: true,
      walletIdentificationEnabled: false,
      publicTopupEnabled: false,
      registerEnabled: true,
    },
    permitsAttachmentsMaxSize: 5,
  };
}
