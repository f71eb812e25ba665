import type { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { firstValueFrom, timeout } from 'rxjs';
import { HttpStatusCode } from '@app/enum/http-status-code.enum';
import { InterceptorEnums } from '@app/enum/interceptor.enum';
import { DashboardService } from '@app/services/dashboard.service';
import { ReflectVehiclesService } from '@app/services/reflect-vehicles.service';
import { UserService } from '@app/services/user.service';
import { signInRefusal } from '@app/utilities/sign-in-refusal';
import { isTold } from '@app/utilities/told-failures';
import { MessagesService } from './messages.service';

const reflectionStamp = 'VehicleRegistrationReflectionCheck';
/** For one answer on the way into the app, where the user can only wait. */
export const longestWaitMs = 15_000;

/** The way into the signed-in area, at launch and after every sign-in. */
@Injectable({ providedIn: 'root' })
export class LoginService {
  private readonly dashboard = inject(DashboardService);
  private readonly vehicles = inject(ReflectVehiclesService);
  private readonly users = inject(UserService);
  private readonly navigation = inject(NavController);
  private readonly messages = inject(MessagesService);

  /** When the back end gives no answer the user stays on the page, and hears of it. */
  async goToClient(): Promise<void> {
    await this.openClientArea().catch(() => this.messages.showErrorToast('login.unableToSignIn'));
  }

  /** Opens the signed-in area or the maintenance page; fails when the back end gives no answer. */
  async openClientArea(): Promise<void> {
    const address = (await this.isUnderMaintenance(['loginId'])) ? '/under-maintenance' : '/client';
    await this.navigation.navigateRoot(address);
  }

  async isUnderMaintenance(containerIds?: string[]): Promise<boolean> {
    try {
      // The failure is told here, with a way on.
      const reply = await firstValueFrom(
        this.dashboard
          .isApplicationUnderMaintenance(containerIds, [InterceptorEnums.IgnoreError])
          .pipe(timeout(longestWaitMs)),
      );
      return !reply.isSuccess || reply.data === true;
    } catch (error) {
      if ((error as HttpErrorResponse).status === HttpStatusCode.ServiceUnavailable) {
        return true;
      }
      throw error;
    }
  }

  /** Whether the owner's vehicle registrations have yet to be taken over. */
  async isNeedRefelection(): Promise<boolean> {
    const reply = await firstValueFrom(this.users.getProfile(undefined, true).pipe(timeout(longestWaitMs)), {
      defaultValue: undefined,
    }).catch(() => undefined);
    const stamps = reply?.isSuccess ? reply.data?.additionalStamps : undefined;
    return !!stamps && !stamps.includes(reflectionStamp);
  }

  async reflectVehicles(goToClient = true): Promise<void> {
    const reply = await firstValueFrom(this.vehicles.getReflectVehicles().pipe(timeout(longestWaitMs))).catch(
      () => undefined,
    );
    if (reply?.isSuccess) {
      this.vehicles.reflectedVehicles.next();
    }
    if (goToClient) {
      await this.goToClient();
    }
  }

  loginErrorMessage(error: Pick<HttpErrorResponse, 'status' | 'error'>): void {
    if (isTold(error)) {
      return;
    }
    const refusal = signInRefusal(error.error, error.status);
    void ('message' in refusal
      ? this.messages.showApiError(refusal.message)
      : this.messages.showErrorToast(refusal.key));
  }
}
