#include "resources/Bundle.h"

#include <charconv>

#include "engine/core/Error.h"
#include "engine/core/MappedFile.h"
#include "engine/draw/Names.h"

namespace resources {
namespace {

constexpr std::string_view KFirstLine = "bundle\n";

// Cuts the first line off; an empty one when there is none.
std::string_view TakeLine(std::string_view& text) {
    auto line = text.substr(0, text.find('\n'));
    text.remove_prefix(std::min(line.size() + 1, text.size()));
    return line;
}

}  // namespace

BundleRef Bundle::Open(const std::string& path) {
    auto file = std::make_shared<engine::MappedFile>(path);
    std::shared_ptr<Bundle> bundle(new Bundle);
    bundle->Read(file->Bytes(), path);
    bundle->_owner = file;
    return bundle;
}

BundleRef Bundle::FromBytes(std::string bytes, std::string_view source) {
    auto kept = std::make_shared<const std::string>(std::move(bytes));
    std::shared_ptr<Bundle> bundle(new Bundle);
    bundle->Read(*kept, source);
    bundle->_owner = kept;
    return bundle;
}

void Bundle::Read(std::string_view bytes, std::string_view source) {
    auto check = [&](bool isGood) {
        if (!isGood) throw engine::Error("{}: no whole bundle", source);
    };
    check(bytes.starts_with(KFirstLine));
    auto rest = bytes.substr(KFirstLine.size());
    std::vector<size_t> sizes;
    for (auto line = TakeLine(rest); !line.empty(); line = TakeLine(rest)) {
        size_t size = 0;
        auto [end, error] = std::from_chars(line.data(), line.data() + line.size(), size);
        size_t digits = static_cast<size_t>(end - line.data());
        check(error == std::errc() && digits + 1 < line.size() && line[digits] == ' ');
        sizes.push_back(size);
        _entries.push_back({std::string(line.substr(digits + 1)), {}});
    }
    for (size_t i = 0; i < sizes.size(); ++i) {
        check(sizes[i] <= rest.size());
        _entries[i].bytes = rest.substr(0, sizes[i]);
        rest.remove_prefix(sizes[i]);
    }
    check(rest.empty());
}

std::string Bundle::Pack(const std::vector<Entry>& entries) {
    std::string file(KFirstLine);
    for (auto& entry : entries)
        file += std::to_string(entry.bytes.size()) + " " + entry.name + "\n";
    file += "\n";
    for (auto& entry : entries) file += entry.bytes;
    return file;
}

const Bundle::Entry* Bundle::Find(std::string_view name) const {
    auto wanted = engine::LowerCase(name);
    for (auto& entry : _entries)
        if (engine::LowerCase(entry.name) == wanted) return &entry;
    return nullptr;
}

std::string BundleNameOf(std::string_view assetPath) {
    size_t name = assetPath.size() - LastPart(assetPath).size();
    return engine::LowerCase(assetPath.substr(0, assetPath.find('.', name)));
}

std::string_view LastPart(std::string_view path) {
    return path.substr(path.rfind('/') + 1);
}

}  // namespace resources
