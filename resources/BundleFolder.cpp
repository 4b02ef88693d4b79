#include "resources/BundleFolder.h"

#include <filesystem>

#include "engine/core/Error.h"
#include "engine/core/Files.h"

namespace resources {

using engine::Files;

namespace {

constexpr const char *KDigestFile = "/archive.md5", *KStartFile = "/start";

// A set moves through folders beside the one in use: ".part" while it is made, ".whole" until it
// takes its place, ".old" while it is deleted.
std::string Whole() {
    return BundleFolder::Path() + ".whole";
}

std::string Old() {
    return BundleFolder::Path() + ".old";
}

void Rename(const std::string& from, const std::string& to) {
    std::error_code error;
    std::filesystem::rename(from, to, error);
    if (error) throw engine::Error("{}: {}", to, error.message());
}

void PutAside(const std::string& folder) {
    Files::Remove(Old());
    if (Files::Exists(folder)) Rename(folder, Old());
}

void UseWhole() {
    PutAside(BundleFolder::Path());
    Rename(Whole(), BundleFolder::Path());
    Files::Remove(Old());
}

}  // namespace

std::string BundleFolder::Path() {
    return engine::Folders::writable + "/AssetBundle";
}

std::string BundleFolder::PathOfNext() {
    return Path() + ".part";
}

std::string BundleFolder::ArchiveMd5() {
    return Files::Read(Path() + KDigestFile).value_or("");
}

void BundleFolder::Replace(const std::string& archiveMd5) {
    Files::Write(PathOfNext() + KDigestFile, archiveMd5);
    PutAside(Whole());
    Rename(PathOfNext(), Whole());
    UseWhole();
}

void BundleFolder::Remove() {
    PutAside(Path());
    Files::Remove(Old());
}

void BundleFolder::ForgetArchive() {
    Files::Remove(Path() + KDigestFile);
}

bool BundleFolder::BeginStart() {
    if (!Files::Exists(Path())) return false;
    const bool isBegun = Files::Exists(Path() + KStartFile);
    Files::Write(Path() + KStartFile, "");
    return isBegun;
}

void BundleFolder::EndStart() {
    Files::Remove(Path() + KStartFile);
}

void BundleFolder::TidyUp() {
    if (Files::Exists(Whole())) UseWhole();
    Files::Remove(PathOfNext());
    Files::Remove(Old());
}

}  // namespace resources
