/*
 * Runs BakePuppets on the command line's arguments; too few of them exit with 2, a thrown error
 * with 1, and a missing or unreadable THREADS counts as 0.
 */
#include <cstdio>
#include <cstdlib>
#include <string>

#include "tools/puppets/Baker.h"

int main(int count, char** words) {
    if (count < 3) {
        std::fprintf(stderr, "Use: bake_puppets CONTENT OUTPUT [THREADS]\n");
        return 2;
    }
    try {
        auto result = BakePuppets(words[1], words[2], count > 3 ? std::atoi(words[3]) : 0);
        std::printf("%d of %d puppets baked\n", result.baked, result.figures);
        return 0;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}
