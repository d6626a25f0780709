import { Injectable } from '@angular/core';
import type { CashInSplitTarget } from './endpoints/creditcard';

/** `user:idle`: the session has run out. `user:maxTriesWrongPassword`: the customer wants a new password. `dashboard:go`: the home page opens an area. `cartoes-credito:go`: the credit-card menu opens an entry, for the account of whoever is named. `user:gone`: nothing of the customer may stay in memory. */
export interface AppEvents {
  'user:idle': [];
  'user:maxTriesWrongPassword': [];
  'dashboard:go': [key: string];
  'cartoes-credito:go': [key: string, split?: CashInSplitTarget];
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
