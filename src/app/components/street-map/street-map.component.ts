import {
  type AfterViewInit,
  Component,
  ElementRef,
  type EmbeddedViewRef,
  EventEmitter,
  inject,
  Input,
  NgZone,
  type OnChanges,
  type OnDestroy,
  Output,
  type SimpleChanges,
  type TemplateRef,
  ViewContainerRef,
  ViewEncapsulation,
} from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { environment } from '@environments/environment';
import * as leaflet from 'leaflet';
import type { Position } from '@app/device/location';
import { nameByLanguage } from '@app/utilities/name-by-language';

/** A mark on the map; a tap opens the map's `popup` for it. */
export interface MapPlace extends Position {
  name: string;
}

// Both pictures are 40 by 40 with the tip at the foot. The style sheet adds 2 px on each side for the finger.
const iconSize: leaflet.PointTuple = [40, 40];
const iconAnchor: leaflet.PointTuple = [22, 41];
// A map that is hidden or not laid out yet has no room for places, and would jump to its largest scale.
const smallestPx = 150;

/**
 * The operator's street map. It shows `places` to tap, or one `pin` that the user drags. It fills its host, and is
 * loaded with the pages that show it.
 */
@Component({
  selector: 'app-street-map',
  template: '',
  styleUrls: ['./leaflet.scss', './street-map.component.scss'],
  encapsulation: ViewEncapsulation.None,
})
export class StreetMapComponent<P extends MapPlace> implements AfterViewInit, OnChanges, OnDestroy {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly zone = inject(NgZone);
  private readonly translate = inject(TranslateService);
  private readonly popupViews = inject(ViewContainerRef);

  /** Of the first view. */
  @Input({ required: true }) center!: Position;
  @Input({ required: true }) zoom!: number;
  /** The first ones that arrive come into view together; later ones leave the view to the user. */
  @Input() places?: P[];
  /** What opens at a place, which it gets as `$implicit`. */
  @Input() popup?: TemplateRef<{ $implicit: P }>;
  /** The name of the pin that stands at the centre. */
  @Input() pin?: string;
  @Output() readonly pinMoved = new EventEmitter<Position>();

  private map?: leaflet.Map;
  private readonly markers = leaflet.layerGroup();
  private popupView?: EmbeddedViewRef<{ $implicit: P }>;
  private unseen?: leaflet.LatLngBounds;
  private readonly sizes = new ResizeObserver(() => this.fit());

  ngAfterViewInit(): void {
    // The map listens to every move of the finger.
    this.zone.runOutsideAngular(() => {
      const language = this.translate.getCurrentLang() ?? '';
      const text = (key: string): string => this.translate.instant(key);
      const { center, zoom } = this;
      this.map = leaflet.map(this.host, { attributionControl: false, zoomControl: false });
      // So that a screen reader tells what opens there.
      this.map.getPane('popupPane')?.setAttribute('aria-live', 'polite');
      this.map.setView([center.latitude, center.longitude], zoom);
      leaflet.tileLayer(tileAddress(language), { maxZoom: 19 }).addTo(this.map);
      leaflet.control
        .zoom({
          position: nameByLanguage(language, 'bottomleft', 'bottomright'),
          zoomInTitle: text('maps.zoomIn'),
          zoomOutTitle: text('maps.zoomOut'),
        })
        .addTo(this.map);
      this.markers.addTo(this.map);
      if (this.pin !== undefined) {
        this.addPin(this.map, this.pin);
      }
      this.sizes.observe(this.host);
    });
  }

  ngOnChanges({ places }: SimpleChanges): void {
    if (places && this.places) {
      this.zone.runOutsideAngular(() => this.showPlaces(this.places ?? [], places.previousValue as P[]));
    }
  }

  ngOnDestroy(): void {
    this.sizes.disconnect();
    this.map?.remove();
  }

  private showPlaces(places: P[], before?: P[]): void {
    const isSame = ({ latitude, longitude, name }: P, at: number): boolean =>
      before?.[at]?.latitude === latitude && before[at].longitude === longitude && before[at].name === name;
    if (before?.length === places.length && places.every(isSame)) {
      // Read anew, only what is told of them may have changed: a popup stays open.
      const { context } = this.popupView ?? {};
      if (context) {
        context.$implicit = places[before.indexOf(context.$implicit)] ?? context.$implicit;
      }
      return;
    }
    this.markers.clearLayers();
    places.forEach((place, at) => {
      const marker = leaflet.marker([place.latitude, place.longitude], {
        icon: icon('assets/images/toll-gate-icon.png'),
        alt: place.name,
        // It would change the scale, too, and the popup brings itself into view.
        autoPanOnFocus: false,
      });
      const popup = (): HTMLElement => this.popupFor(this.places?.[at] ?? place);
      marker.bindPopup(popup, { closeButton: false, offset: [0, -32], minWidth: 220 });
      this.markers.addLayer(marker);
    });
    if (!before && places.length) {
      this.unseen = leaflet.latLngBounds(places.map(({ latitude, longitude }) => [latitude, longitude]));
      this.fit();
    }
  }

  private fit(): void {
    if (!this.map || Math.min(this.host.clientWidth, this.host.clientHeight) < smallestPx) {
      return;
    }
    this.map.invalidateSize({ animate: false });
    if (this.unseen) {
      // On a narrow screen whole steps would leave the places in a heap. The user's own ones are whole again.
      this.map.options.zoomSnap = 0.5;
      this.map.fitBounds(this.unseen, {
        paddingTopLeft: [32, 56],
        paddingBottomRight: [32, 24],
        animate: false,
      });
      this.map.options.zoomSnap = 1;
      this.unseen = undefined;
    }
  }

  private popupFor(place: P): HTMLElement {
    const content = document.createElement('div');
    this.zone.run(() => {
      this.popupViews.clear();
      if (this.popup) {
        this.popupView = this.popupViews.createEmbeddedView(this.popup, { $implicit: place });
        this.popupView.detectChanges();
        content.append(...(this.popupView.rootNodes as Node[]));
      }
    });
    return content;
  }

  private addPin(map: leaflet.Map, name: string): void {
    const pin = leaflet.marker(map.getCenter(), {
      icon: icon('assets/images/map-pin.png', 'dropping'),
      alt: name,
      draggable: true,
      autoPan: true,
    });
    let last = pin.getLatLng();
    pin.on('dragend', () => {
      const position = pin.getLatLng();
      map.setView(position, position.equals(last, 0) ? this.zoom : map.getZoom());
      last = position;
      this.zone.run(() => this.pinMoved.emit({ latitude: position.lat, longitude: position.lng }));
    });
    pin.addTo(map);
  }
}

function icon(iconUrl: string, className = ''): leaflet.Icon {
  return leaflet.icon({ iconUrl, iconSize, iconAnchor, className });
}

function tileAddress(language: string): string {
  const { tileLayerBaseURL, tileRequestPattern } = environment;
  return tileLayerBaseURL.replace('{{language}}', nameByLanguage(language, 'Ar', 'En')) + tileRequestPattern;
}
