import { cleanup } from '@testing-library/react';
import { afterEach } from 'vitest';

afterEach(cleanup);

/** The browser of the tests has dialogs, but can't open them over the page: here they only show and hide. */
HTMLDialogElement.prototype.showModal = function () {
  this.open = true;
};
HTMLDialogElement.prototype.close = function () {
  this.open = false;
};

/** It draws nothing either. */
HTMLElement.prototype.checkVisibility = function () {
  return this.isConnected;
};
