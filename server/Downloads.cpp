/*
 * Serves the files of one folder and tells a client which of its own differ from them. The
 * constructor reads the signing keys or makes them, and SignatureOf signs with the secret one.
 * Both Compare methods build on DigestOf and IsOther, the first also on the versions inside the
 * tables. An empty digest stands for no file: it asks for no update, at most for the deletion of
 * what the client still holds.
 */
#include "server/Downloads.h"

#include <filesystem>

#include "config/LuaFunc.h"
#include "config/SignedDownload.h"
#include "config/tables/TableKey.h"
#include "config/tables/Tables.h"
#include "config/tables/Xxtea.h"
#include "engine/core/Digest.h"
#include "engine/core/Error.h"
#include "engine/core/Files.h"
#include "engine/core/Signature.h"

namespace server {
namespace {

constexpr std::string_view KArchive = "resourceUpdate.zip";
constexpr std::string_view KPatchEnding = ".patch.bytes";
constexpr std::string_view KTableEnding = ".bytes";

int64_t VersionOf(const std::string& name, std::string_view file) {
    // The whole file is deciphered and parsed to learn its version. An unknown table name and
    // content that can't be deciphered or parsed end in the same error.
    auto plain = XxteaDecipher(file, KTableKey);
    auto table = config::NewTable(name);
    if (!plain || !table || !table->ParseFromString(*plain))
        throw engine::Error("{}.bytes holds no such table", name);
    return config::VersionOf(*table);
}

// The key pair with which downloads are signed, made at the first start: one key a line.
engine::Signature::Keys KeysIn(const std::string& path) {
    auto file = engine::Files::Read(path);
    if (!file) {
        auto keys = engine::Signature::MakeKeys();
        engine::Files::Write(path, keys.secret + "\n" + keys.open + "\n");
        std::filesystem::permissions(path, std::filesystem::perms::owner_read);
        return keys;
    }
    size_t end = file->find('\n');
    // The 2 stands for both line ends: in a file of 6 characters with the first line end at 2, the
    // second key starts at 3 and is 2 long.
    return {file->substr(0, end), file->substr(end + 1, file->size() - end - 2)};
}

// Whether the client lacks a file that is offered.
bool IsOther(const std::string& offered, const std::string& held) {
    return !offered.empty() && offered != held;
}

}  // namespace

Downloads::Downloads(std::string folder, const std::string& keyFile)
    : _folder(std::move(folder)), _keys(KeysIn(keyFile)) {}

std::optional<std::string> Downloads::Read(std::string_view name) const {
    // A refused name gives the same empty result as a file that isn't there.
    if (!engine::Files::IsSafeName(name)) return std::nullopt;
    return engine::Files::Read(_folder + "/" + std::string(name));
}

std::string Downloads::SignatureOf(std::string_view name, std::string_view bytes) const {
    return engine::Signature::Sign(config::SignedContent(name, bytes), _keys.secret);
}

std::vector<std::string> Downloads::NamesWith(std::string_view ending) const {
    std::vector<std::string> names;
    std::error_code isMissing;
    // With the error code, a missing folder gives an empty list instead of an exception.
    for (auto& file : std::filesystem::directory_iterator(_folder, isMissing)) {
        auto name = file.path().filename().string();
        if (name.ends_with(ending)) names.push_back(name);
    }
    // Directories are listed in no fixed order; sorting makes the first patch the same one at each
    // check.
    std::sort(names.begin(), names.end());
    return names;
}

std::string Downloads::DigestOf(const std::string& name) const {
    const std::string path = _folder + "/" + name;
    std::error_code isMissing;
    const auto changedAt = std::filesystem::last_write_time(path, isMissing);
    if (isMissing) return "";
    const auto size = std::filesystem::file_size(path, isMissing);
    auto& known = _known[name];
    // Time and size decide whether the kept digest still holds. An empty one, as after a failed
    // read, is worked out again.
    if (known.digest.empty() || known.changedAt != changedAt || known.size != size) {
        const auto file = Read(name);
        known = {changedAt, size, file ? engine::Md5(*file) : ""};
    }
    return known.digest;
}

void Downloads::Compare(const Msg::TableCheckR& client, Msg::TableCheckA& answer) const {
    for (auto& file : NamesWith(KTableEnding)) {
        // Patch files end in ".bytes" as well, but aren't compared as tables.
        if (file.ends_with(KPatchEnding)) continue;
        auto name = file.substr(0, file.size() - KTableEnding.size());
        auto version = VersionOf(name, *Read(file));
        // Any other version counts, older or newer; a table that the client doesn't list isn't
        // named.
        for (auto& held : client.tableversionlist())
            if (held.key() == name && held.value() != version) answer.add_needupdatetablelist(name);
    }
    answer.set_isluaneedupdate(IsOther(DigestOf(config::LuaFunc::KLuaCFileName), client.luamd5()));
    auto patches = NamesWith(KPatchEnding);
    const auto patch = patches.empty() ? "" : DigestOf(patches.front());
    answer.set_isifixneedupdate(IsOther(patch, client.ifixmd5()));
    answer.set_isifixneeddelete(!client.ifixmd5().empty() && patch.empty());
}

void Downloads::Compare(const Msg::ResourceUpdateZipCheckR& client,
                        Msg::ResourceUpdateZipCheckA& answer) const {
    const auto archive = DigestOf(std::string(KArchive));
    answer.set_isruzneedupdate(IsOther(archive, client.ruzmd5()));
    answer.set_isruzneeddelete(!client.ruzmd5().empty() && archive.empty());
}

}  // namespace server
