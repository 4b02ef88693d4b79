// Defines one global integer that starts at 0.
int enginePlaceholder = 0;
