import { Directive, ElementRef, inject, type OnDestroy, type OnInit } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';

/** The framework speaks English where it is given no text. A text of the template goes before these. */
@Directive()
abstract class FrameworkText {
  protected readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly translate = inject(TranslateService);

  protected set(attribute: string, key: string, element: Element = this.host): void {
    element.setAttribute(attribute, this.translate.instant(key));
  }
}

@Directive({ selector: 'ion-back-button' })
export class BackButtonTextDirective extends FrameworkText {
  constructor() {
    super();
    this.set('aria-label', 'general.back');
  }
}

@Directive({ selector: 'ion-refresher-content' })
export class RefresherTextDirective extends FrameworkText {
  constructor() {
    super();
    this.set('pulling-text', 'general.pullingText');
    this.set('refreshing-text', 'general.refresh');
  }
}

/** The cross comes and goes with the state of the field. */
@Directive({ selector: 'ion-input[clearInput]' })
export class ClearButtonTextDirective extends FrameworkText implements OnInit, OnDestroy {
  private readonly changes = new MutationObserver(() => {
    const cross = this.host.querySelector('.input-clear-icon');
    if (cross) {
      this.set('aria-label', 'general.clear', cross);
    }
  });

  ngOnInit(): void {
    this.changes.observe(this.host, { childList: true, subtree: true });
  }

  ngOnDestroy(): void {
    this.changes.disconnect();
  }
}
