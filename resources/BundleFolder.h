#pragma once

#include <string>

namespace resources {

// The folder of unpacked bundles. It always holds one whole set or none: another set is made beside
// it and takes its place in one step. The program may end anywhere in between.
struct BundleFolder {
    static std::string Path();
    static std::string PathOfNext();  // where another set is made

    // The digest of the archive that the set came from; empty when there is no set.
    static std::string ArchiveMd5();

    // Puts the next set in place. Throws Error when the system doesn't allow it.
    static void Replace(const std::string& archiveMd5);
    static void Remove();
    // The next login fetches the set anew.
    static void ForgetArchive();
    // At program start: ends what was begun and cut off.
    static void TidyUp();

    // Between these two the set could keep the client from ever fetching another one. True when
    // the last start came to no end.
    static bool BeginStart();
    static void EndStart();
};

}  // namespace resources
