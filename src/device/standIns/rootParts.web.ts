// The package names it together with all that phones' own code needs.
export { default as registerRootComponent } from '../../../node_modules/expo/build/launch/registerRootComponent.web';
