#include "boot/FreeMemory.h"

#include <malloc.h>

namespace boot {

// What each frame frees and wants again stays: new memory is slow.
constexpr int KKept = 1 << 20;

void ReturnLargeBlocks() {
#ifdef __GLIBC__
    constexpr int KLarge = 80 << 10;  // below it lies what the driver wants for each frame
    mallopt(M_MMAP_THRESHOLD, KLarge);
    mallopt(M_TRIM_THRESHOLD, KKept);
#endif
}

void ReturnHoles() {
#ifdef __GLIBC__
    malloc_trim(KKept);
#endif
}

}  // namespace boot
