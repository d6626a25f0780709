import { Injectable } from '@angular/core';
import { PageLife } from '@core/page-life';
import { UtilAlerts } from '@core/util-alerts';
import { UtilToasts } from '@core/util-toasts';
import { Diagnostic } from '@native/diagnostic';
import { Geolocation } from '@native/geolocation';

interface PositionRequest {
  options?: { enableHighAccuracy?: boolean; timeout?: number; maximumAge?: number };
  /** Why the position is needed, as markup for an alert that leads to the app's settings. Without it, none shows. */
  alert?: string;
  /** Waits until the customer comes back from the settings, and then asks for the position again. */
  retryOnReturn?: boolean;
}

/** Where the phone is. */
@Injectable({ providedIn: 'root' })
export class Position {
  constructor(
    private readonly geolocation: Geolocation,
    private readonly diagnostic: Diagnostic,
    private readonly life: PageLife,
    private readonly utilAlerts: UtilAlerts,
    private readonly utilToasts: UtilToasts,
  ) {}

  /** Returns undefined if the position is not available. */
  async get(request: PositionRequest): Promise<{ lat: number; lng: number } | undefined> {
    const answer = this.geolocation.getCurrentPosition(request.options).catch(() => undefined);
    const found = await this.life.here(answer);
    if (found) return { lat: found.latitude, lng: found.longitude };
    if (!request.alert) return undefined;
    const returned = this.offerSettings(request.alert);
    return request.retryOnReturn && (await returned) ? this.get(request) : undefined;
  }

  /** Offers to open the app's settings. Returns true once the customer is back from there. */
  offerSettings(message: string): Promise<boolean> {
    return new Promise((answer) =>
      this.utilAlerts.create({
        message,
        okButton: { label: 'Alterar configurações', action: () => answer(this.visitSettings()) },
        cancelButton: { label: 'Não habilitar', action: () => answer(false) },
        tapOnly: true,
      }),
    );
  }

  private async visitSettings(): Promise<boolean> {
    try {
      await this.diagnostic.switchToSettings();
      return true;
    } catch {
      void this.utilToasts.say('error', 'Não foi possível obter sua localização. Por favor, tente novamente.', 6000);
      return false;
    }
  }
}
