/*
 * Runs the bake from the command line and answers 2 for wrong use, 1 after an error, else 0.
 */
#include <exception>
#include <iostream>

#include "tools/bake/Atlas.h"

int main(int count, char** arguments) {
    if (count != 3) {
        std::cerr << "Use: bake FOLDER-OF-DRAWINGS OUTPUT-FOLDER\n";
        return 2;
    }
    try {
        int baked = BakeAtlases(arguments[1], arguments[2]);
        // Stays quiet when no atlas was baked.
        if (baked > 0) std::cout << "Baked " << baked << (baked == 1 ? " atlas\n" : " atlases\n");
        return 0;
    } catch (const std::exception& error) {
        std::cerr << "bake: " << error.what() << '\n';
        return 1;
    }
}
