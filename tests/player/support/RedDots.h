#pragma once

// How many of the red dots shine, after each has been asked.
int RedDots();
