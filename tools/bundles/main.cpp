/*
 * Takes the command line apart for WriteArchive and answers 2 for wrong use, 1 after an error,
 * else 0.
 */
#include <iostream>

#include "tools/bundles/Archive.h"

int main(int count, char** words) {
    if (count < 3) {
        std::cerr << "pack_bundles ASSETS ARCHIVE [ASSET...]\n"
                     "    writes a resource archive of the assets that the build has made, all of\n"
                     "    them or those named and what they need\n";
        return 2;
    }
    try {
        // With no assets named both pointers are equal, and the empty list stands for all.
        WriteArchive(words[1], words[2], {words + 3, words + count});
        return 0;
    } catch (const std::exception& error) {
        std::cerr << "pack_bundles: " << error.what() << '\n';
        return 1;
    }
}
