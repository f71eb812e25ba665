/** An entry of the side menu. */
export interface MenuEntry {
  title: string;
  url: string;
  /** Names the icon: "vehicles" shows "vehiclesIcon", whose glyph `layout.page.scss` names. */
  name: string;
  /** 1: the tiles, 4: the rows below them, 5: the round entries at the foot. */
  level: 1 | 4 | 5;
}

export const menuEntries: MenuEntry[] = [
  { title: 'pages.vehicles', url: '/client/vehicles', name: 'vehicles', level: 1 },
  { title: 'pages.transactions', url: '/client/transactions', name: 'transactions', level: 1 },
  { title: 'pages.mapPage', url: '/client/add-traffic-number', name: 'map', level: 1 },
  { title: 'pages.finePage', url: '/client/fines', name: 'fines', level: 1 },
  { title: 'pages.requests', url: '/client/requests', name: 'chat', level: 1 },
  { title: 'pages.paymentsPage', url: '/client/payments', name: 'payments', level: 1 },
  { title: 'pages.wallets', url: '/client/wallets', name: 'wallets', level: 1 },
  { title: 'pages.notificationPage', url: '/client/notifications', name: 'notifications', level: 1 },
  { title: 'pages.tollingPolicies', url: '/client/rules-regulations', name: 'tollingPolicies', level: 1 },
  { title: 'pages.permits', url: '/client/all-permits', name: 'permits', level: 1 },
  { title: 'tickets.tickets', url: '/client/tickets', name: 'tickets', level: 1 },
  { title: 'pages.faq', url: '/client/faq', name: 'faq', level: 4 },
  { title: 'pages.helpCenter', url: '/client/help-center', name: 'helpCenter', level: 4 },
  { title: 'pages.publicServices', url: '/client/publicServices', name: 'public-services', level: 4 },
  { title: 'pages.homePage', url: '/client/home', name: 'home', level: 5 },
];

export const roadServiceEntries: MenuEntry[] = [
  { title: 'pages.roadService', url: '/client/roadService', name: 'roadService', level: 1 },
  {
    title: 'pages.vehicleObstruction',
    url: '/client/vehicleObstruction',
    name: 'vehicleObstruction',
    level: 1,
  },
];

export const tabs = [
  { url: 'vehicles', title: 'menu.vehicles', icon: 'icon-vehicles' },
  { url: 'fines', title: 'menu.fines', icon: 'icon-fines1' },
  { url: 'home', title: 'menu.home', icon: 'icon-Home' },
  { url: 'payments', title: 'menu.payments', icon: 'icon-payments1' },
  { url: 'requests', title: 'menu.chat', icon: 'icon-chat' },
];
