import { Injectable } from '@angular/core';
import { PageLife } from '@core/page-life';
import { UtilAlerts } from '@core/util-alerts';
import { UtilToasts } from '@core/util-toasts';
import { Diagnostic } from '@native/diagnostic';
import { Geolocation } from '@native/geolocation';

interface PositionRequest {
  options?: { enableHighAccuracy?: boolean; timeout?: number; maximumAge?: number };
  /** Markup; says why the position is needed, above the way to the app's settings. Without it a refusal is silent. */
  alert?: string;
  /** Asks once more when the customer comes back from the settings; the answer waits for that. */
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

  /** Nothing when there is no position to be had. */
  async get(request: PositionRequest): Promise<{ lat: number; lng: number } | undefined> {
    const answer = this.geolocation.getCurrentPosition(request.options).catch(() => undefined);
    const found = await this.life.here(answer);
    if (found) return { lat: found.latitude, lng: found.longitude };
    if (!request.alert) return undefined;
    const returned = this.offerSettings(request.alert);
    return request.retryOnReturn && (await returned) ? this.get(request) : undefined;
  }

  /** True once the customer has been to the settings and is back. */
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
