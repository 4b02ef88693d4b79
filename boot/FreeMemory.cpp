#include "boot/FreeMemory.h"

#include <link.h>
#include <malloc.h>
#include <sys/mman.h>
#include <unistd.h>

#include <fstream>
#include <span>
#include <string>
#include <string_view>

namespace boot {

// What each frame frees and wants again stays: new memory is slow.
constexpr int KKept = 1 << 20;

namespace {

// It writes its breakpoints into the code, and they would go, too.
bool HasDebugger() {
    std::ifstream status("/proc/self/status");
    constexpr std::string_view KTracer = "TracerPid:\t";
    for (std::string line; std::getline(status, line);)
        if (line.starts_with(KTracer)) return line.substr(KTracer.size()) != "0";
    return false;
}

}  // namespace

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

void ReturnProgram() {
    if (HasDebugger()) return;
    auto giveBack = [](dl_phdr_info* file, size_t, void*) {
        const auto page = static_cast<uintptr_t>(getpagesize());
        for (auto& part : std::span(file->dlpi_phdr, file->dlpi_phnum)) {
            if (part.p_type != PT_LOAD || part.p_flags & PF_W) continue;
            const uintptr_t start = (file->dlpi_addr + part.p_vaddr) / page * page;
            const uintptr_t end = (file->dlpi_addr + part.p_vaddr + part.p_memsz) / page * page;
            madvise(reinterpret_cast<void*>(start), end - start, MADV_DONTNEED);
        }
        return 0;
    };
    dl_iterate_phdr(giveBack, nullptr);
}

}  // namespace boot
