#pragma once

namespace boot {

// Pixels and the like go back to the system as soon as they are freed, in place of leaving holes
// that small things keep open.
void ReturnLargeBlocks();

// What small things have left between others that stay goes back, too. Takes some milliseconds.
void ReturnHoles();

}  // namespace boot
