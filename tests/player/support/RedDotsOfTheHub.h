#pragma once

// How many of the red dots burn that the hub asks for every few seconds.
int RedDotsOfTheHub();
