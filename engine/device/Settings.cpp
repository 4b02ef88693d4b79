/*
 * Keeps the settings in a map in memory and mirrors each change to a file. Opening a store replays
 * the file's lines in order, so later writes replace earlier ones; after that, reads are answered
 * from the map alone. A change goes into the map first and is then appended, with a rewrite of the
 * whole file when appending fails. The static functions share one store, made on first use and
 * made anew when the writable folder changes.
 */
#include "engine/device/Settings.h"

#include <fcntl.h>
#include <unistd.h>

#include <filesystem>
#include <memory>

#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/core/OrderedMap.h"
#include "engine/device/SettingLine.h"

namespace engine {
namespace {

// The file is a list of writes, of which the last one for a key counts: a write is one short
// append, cheap enough for a slider that moves.
class Store {
 public:
    explicit Store(const std::string& path) : _path(path) {
        std::string content = Files::Read(path).value_or("");
        size_t lines = 0, brokenLines = 0;
        for (size_t start = 0, end; start < content.size(); start = end + 1, ++lines) {
            // A last line without a line break ends where the content does.
            end = std::min(content.find('\n', start), content.size());
            auto setting = ParseSettingLine(std::string_view(content).substr(start, end - start));
            // A line cut short can still parse: of "int 123" perhaps "int 12" is left. Only the
            // line break proves that it is complete.
            bool isWhole = end < content.size();
            if (isWhole && setting) {
                Keep(setting->first, setting->second);
            } else {
                ++brokenLines;
            }
        }
        if (brokenLines > 0) Log::Warning("{}: left out {} broken lines", path, brokenLines);
        // Done before the rewrite, so that later appends start on a fresh line even if that fails.
        // Without any line break, npos + 1 is 0 and the file is emptied.
        if (!content.empty() && !content.ends_with('\n')) CutTo(content.rfind('\n') + 1);
        // With 10 keys left, the 211th line brings a rewrite, which drops the outdated writes.
        if (brokenLines > 0 || lines > _values.Size() + KStaleLines) Rewrite();
    }

    const std::string& Path() const { return _path; }

    const SettingValue* Find(std::string_view key) const { return _values.Find(std::string(key)); }

    void Set(std::string_view key, const SettingValue& value) {
        auto known = Find(key);
        // The same value again, or removing a missing key, writes nothing. The kind counts too:
        // the integer 1 differs from the float 1.
        if (known ? *known == value : value.index() == 0) return;
        // The map must change before the file does: Append may fall back to Rewrite, which writes
        // what the map holds.
        Keep(std::string(key), value);
        Append(SettingLine(key, value));
    }

 private:
    static constexpr size_t KStaleLines = 200;

    void Keep(const std::string& key, const SettingValue& value) {
        if (value.index() == 0) {
            _values.Remove(key);
        } else {
            _values.Set(key, value);
        }
    }

    void Append(const std::string& line) {
        if (_path.empty()) return;
        int file = ::open(_path.c_str(), O_WRONLY | O_APPEND | O_CREAT | O_CLOEXEC, 0600);
        if (file < 0) return Rewrite();  // its folder may be missing yet
        // The size before the write, to which the file is cut back if only a part of the line gets
        // in.
        const off_t end = ::lseek(file, 0, SEEK_END);
        bool isWritten =
            ::write(file, line.data(), line.size()) == static_cast<ssize_t>(line.size());
        ::close(file);
        if (isWritten) return;
        CutTo(static_cast<size_t>(end));
        Rewrite();
    }

    // On a full disk half a line may stand at the end, to which the next one would be glued.
    void CutTo(size_t size) const {
        std::error_code ignored;
        std::filesystem::resize_file(_path, size, ignored);
    }

    void Rewrite() {
        if (_path.empty()) return;
        std::string content;
        // Keep takes removed keys out of the map, so no "none" lines are written here.
        for (auto& [key, value] : _values) content += SettingLine(key, value);
        Guard("settings", [&] { Files::Write(_path, content); });
    }

    std::string _path;
    OrderedMap<std::string, SettingValue> _values;
};

Store& TheStore() {
    static std::unique_ptr<Store> store;
    // Without a folder, as in many tests, settings last as long as the program.
    std::string path = Folders::writable.empty() ? "" : Folders::writable + "/settings";
    if (!store || store->Path() != path) store = std::make_unique<Store>(path);
    return *store;
}

template <class Value>
Value Read(std::string_view key, Value fallback) {
    auto value = TheStore().Find(key);
    // Kinds aren't converted: a stored float read as an integer gives the fallback.
    auto found = value ? std::get_if<Value>(value) : nullptr;
    return found ? *found : fallback;
}

}  // namespace

int32_t Settings::Int(std::string_view key, int32_t fallback) {
    return Read(key, fallback);
}
float Settings::Float(std::string_view key, float fallback) {
    return Read(key, fallback);
}
std::string Settings::Text(std::string_view key, std::string_view fallback) {
    return Read(key, std::string(fallback));
}
bool Settings::Has(std::string_view key) {
    // The kind doesn't matter here, so Int may still give its fallback for a key that this finds.
    return TheStore().Find(key);
}

void Settings::SetInt(std::string_view key, int32_t value) {
    TheStore().Set(key, value);
}
void Settings::SetFloat(std::string_view key, float value) {
    TheStore().Set(key, value);
}
void Settings::SetText(std::string_view key, std::string_view value) {
    TheStore().Set(key, std::string(value));
}
void Settings::Remove(std::string_view key) {
    // The empty value becomes a "none" line, which undoes the key's earlier lines at the next
    // start.
    TheStore().Set(key, {});
}

}  // namespace engine
