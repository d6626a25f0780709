import { readFileSync } from 'node:fs';
import type { CapacitorConfig } from '@capacitor/cli';

const settings = readFileSync(`editions/${process.env['EDITION'] ?? 'orvane'}/edition.json`, 'utf8');
const { appId, appName } = JSON.parse(settings) as { appId: string; appName: string };
// Debug builds would log what the phone's services are given, secrets too.
const config: CapacitorConfig = { appId, appName, webDir: 'www', loggingBehavior: 'none' };
export default config;
