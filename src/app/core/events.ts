import { Injectable } from '@angular/core';
import type { CashInSplitTarget } from './endpoints/creditcard';

interface AppEvents {
  /** The session has run out. */
  'user:idle': [];
  /** The customer wants a new password. */
  'user:maxTriesWrongPassword': [];
  /** The home page opens an area. */
  'dashboard:go': [key: string];
  /** The credit-card menu opens an entry, for the account of whoever is named. */
  'cartoes-credito:go': [key: string, split?: CashInSplitTarget];
  /** Nothing of the customer may stay in memory. */
  'user:gone': [];
}

/** The app's own bus, between services and pages that do not know each other. */
@Injectable({ providedIn: 'root' })
export class Events {
  private readonly listeners = new Map<string, Set<(...args: never[]) => unknown>>();

  /** Gives the function that ends the subscription. */
  subscribe<K extends keyof AppEvents>(event: K, listener: (...args: AppEvents[K]) => unknown): () => void {
    const listeners = this.listeners.get(event) ?? new Set();
    this.listeners.set(event, listeners.add(listener));
    return () => listeners.delete(listener);
  }

  publish<K extends keyof AppEvents>(event: K, ...args: AppEvents[K]) {
    for (const listener of [...(this.listeners.get(event) ?? [])]) listener(...(args as never[]));
  }
}
