#pragma once

namespace boot {

// Pixels and the like go back to the system as soon as they are freed, in place of leaving holes
// that small things keep open.
void ReturnLargeBlocks();

// What small things have left between others that stay goes back, too. Takes some milliseconds.
void ReturnHoles();

// What was read of the program and its libraries goes back: most of it only the start needs. Only
// what nobody can have written to; what is still needed comes back by itself.
void ReturnProgram();

}  // namespace boot
