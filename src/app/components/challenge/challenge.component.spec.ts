import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { provideTranslateService } from '@ngx-translate/core';
import { ChallengeWidget } from './challenge-widget.component';
import { ChallengeComponent } from './challenge.component';

it('says that the challenge could not be loaded, and tries again by a tap and at the next entry', () => {
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const fixture = TestBed.createComponent(ChallengeComponent);
  fixture.componentRef.setInput('for', 'resetPasswordEnabled');
  const page = document.createElement('div');
  page.className = 'ion-page';
  page.append(fixture.nativeElement);
  const widget = () => {
    fixture.changeDetectorRef.markForCheck();
    fixture.detectChanges();
    return fixture.debugElement.query(By.directive(ChallengeWidget))?.componentInstance as ChallengeWidget;
  };
  for (const again of [
    () => fixture.nativeElement.querySelector('ion-button').click(),
    () => page.dispatchEvent(new Event('ionViewWillEnter')),
  ]) {
    widget().failed.emit();
    expect(widget()).toBeUndefined();
    expect(fixture.nativeElement.querySelector('[role=alert]').textContent).toBe('login.challengeFailed');
    again();
    expect(widget()).toBeDefined();
  }
});
