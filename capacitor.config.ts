import type { CapacitorConfig } from '@capacitor/cli';

const config: CapacitorConfig = {
  appId: 'travel.orvo.app',
  appName: 'ORVO Travel',
  webDir: 'dist',
  plugins: {
    // The app hides it once its first page stands.
    SplashScreen: { launchAutoHide: false },
  },
};

export default config;
