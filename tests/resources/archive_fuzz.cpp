// Feeds the readers of resource archives and bundles with whatever may break them:
//     ninja fuzz_archive && tests/fuzz_archive NEW_FOLDER tests/resources/corpus
//     -max_total_time=300
// What it finds goes into the corpus, which the tests read.
#include "tests/resources/ReadAnything.h"

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* bytes, size_t size) {
    resources::ReadAnything({reinterpret_cast<const char*>(bytes), size});
    return 0;
}
