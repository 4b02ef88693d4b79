// Feeds the reader of the server's frames with whatever may break it:
//     ninja fuzz_frames && tests/fuzz_frames NEW_FOLDER tests/net/corpus -max_total_time=300
// What it finds goes into the corpus, which the tests read.
#include "tests/net/ReadFrames.h"

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* bytes, size_t size) {
    net::ReadFrames({reinterpret_cast<const char*>(bytes), size});
    return 0;
}
