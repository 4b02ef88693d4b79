#include "config/tables/CfgMgr.h"

#include <algorithm>
#include <filesystem>
#include <map>
#include <mutex>

#include "config/tables/TableKey.h"
#include "config/tables/Tables.h"
#include "config/tables/Xxtea.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"

using google::protobuf::Message;

namespace config {
namespace {

using Tables = std::map<std::string, std::shared_ptr<Message>>;

std::string CachedPath(const std::string& name) {
    return engine::Folders::writable + "/staticdata0_9/" + name;
}

std::string BuiltInPath(const std::string& name) {
    return engine::Folders::builtIn + "/Config/" + name;
}

std::shared_ptr<Message> Parsed(const std::string& name, std::string_view file) {
    const auto plain = XxteaDecipher(file, KTableKey);
    if (!plain) throw engine::Error("table {}: the file is cut or has another key", name);
    std::shared_ptr<Message> table = NewTable(name);
    if (!table->ParseFromString(*plain))
        throw engine::Error("table {}: the file holds no such table", name);
    return table;
}

// An empty file is a whole one to the parser, of a table without records.
std::shared_ptr<Message> ParsedDownload(const std::string& name, std::string_view file) {
    if (file.empty()) throw engine::Error("table {}: the file is empty", name);
    return Parsed(name, file);
}

// Nothing when there is no downloaded file. A damaged one is set aside, so that the built-in table
// serves now and at later starts.
std::shared_ptr<Message> LoadCached(const std::string& name) {
    const auto path = CachedPath(name);
    const auto file = engine::Files::Read(path);
    if (!file) return nullptr;
    try {
        return ParsedDownload(name, *file);
    } catch (const engine::Error& error) {
        engine::Log::Warning("{}; set aside, the built-in one serves", error.what());
        std::error_code ignored;  // where it can't be moved, it is only read in vain again
        std::filesystem::rename(path, path + ".bad", ignored);
        return nullptr;
    }
}

std::shared_ptr<Message> LoadBuiltIn(const std::string& name) {
    const auto file = engine::Files::Read(BuiltInPath(name));
    if (!file) throw engine::Error("table {}: no file {}", name, BuiltInPath(name));
    return Parsed(name, *file);
}

Tables LoadAll() {
    Tables tables;
    for (const auto& name : TableNames()) {
        auto table = LoadCached(name);
        tables[name] = table ? table : LoadBuiltIn(name);
    }
    return tables;
}

Tables& Store() {
    static Tables tables;
    return tables;
}

Tables& Loaded() {
    if (Store().empty()) Store() = LoadAll();
    return Store();
}

engine::Error NoTable(const std::string& name) {
    return engine::Error("no static config table:{}", name);
}

// Names also come from the server: only those of the 72 tables ever become a path.
std::shared_ptr<Message>& Known(const std::string& name) {
    const auto table = Loaded().find(name);
    if (table == Loaded().end()) throw NoTable(name);
    return table->second;
}

void WriteCached(const std::string& name, std::string_view file) {
    static std::mutex lock;
    std::lock_guard guard(lock);
    engine::Files::Write(CachedPath(name), file);
}

}  // namespace

std::shared_ptr<Message> CfgMgr::TableNamed(const std::string& name) {
    return Known(name);
}

int64_t CfgMgr::GetTableVersion(const std::string& name) {
    return VersionOf(*Known(name));
}

void CfgMgr::SaveTable(const std::string& name, std::string_view file) {
    auto& table = Known(name);
    table = ParsedDownload(name, file);
    WriteCached(name, file);
}

void CfgMgr::SaveTableEncrypt(const std::string& name, std::string_view encoded) {
    if (!std::ranges::binary_search(TableNames(), name)) throw NoTable(name);
    WriteCached(name, XxteaEncipher(encoded, KTableKey));
}

void CfgMgr::Unload() {
    Store().clear();
}

}  // namespace config
