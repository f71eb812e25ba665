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

/** On the profile of an account whose vehicle registrations have been taken over. */
export const reflectionStamp = 'VehicleRegistrationReflectionCheck';
// Where the user can only wait. What the way in can do without ends earlier and leaves the rest its time.
const longestWayMs = 15_000;
const forTheRestMs = 5_000;

/** When the way into the app that begins now must have ended. */
export function endOfWayIn(): Date {
  return new Date(Date.now() + longestWayMs);
}

/** The limit of a step that isn't needed. */
export function optionalUntil(end: Date): { first: Date } {
  return { first: new Date(end.getTime() - forTheRestMs) };
}

/** The way into the signed-in area, at launch and after every sign-in. */
@Injectable({ providedIn: 'root' })
export class LoginService {
  private readonly dashboard = inject(DashboardService);
  private readonly vehicles = inject(ReflectVehiclesService);
  private readonly users = inject(UserService);
  private readonly navigation = inject(NavController);
  private readonly messages = inject(MessagesService);

  /** Opens the signed-in area or the maintenance page; fails when the back end gives no answer. */
  async goToClient(end = endOfWayIn()): Promise<void> {
    const address = (await this.isUnderMaintenance(end)) ? '/under-maintenance' : '/client';
    await this.navigation.navigateRoot(address);
  }

  async isUnderMaintenance(end = endOfWayIn()): Promise<boolean> {
    try {
      // The failure is told here, with a way on.
      const reply = await firstValueFrom(
        this.dashboard
          .isApplicationUnderMaintenance(undefined, [InterceptorEnums.IgnoreError])
          .pipe(timeout({ first: end })),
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
  async isNeedRefelection(end = endOfWayIn()): Promise<boolean> {
    const reply = await firstValueFrom(
      this.users.getProfile(undefined, true).pipe(timeout(optionalUntil(end))),
      {
        defaultValue: undefined,
      },
    ).catch(() => undefined);
    const stamps = reply?.isSuccess ? reply.data?.additionalStamps : undefined;
    return !!stamps && !stamps.includes(reflectionStamp);
  }

  async reflectVehicles(goToClient = true, end = endOfWayIn()): Promise<void> {
    const reply = await firstValueFrom(
      this.vehicles.getReflectVehicles().pipe(timeout(optionalUntil(end))),
    ).catch(() => undefined);
    if (reply?.isSuccess) {
      this.vehicles.reflectedVehicles.next();
    }
    if (goToClient) {
      await this.goToClient(end);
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
