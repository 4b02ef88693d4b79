#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace resources {

class Bundle;
using BundleRef = std::shared_ptr<const Bundle>;

// Everything of one asset in one file: the bundle "atlas/icons" of the asset "atlas/Icons" holds
// "Icons.txt" and "Icons.png". The file begins with the line "bundle" and a line "SIZE NAME" for
// each of its entries; after an empty line their bytes follow.
class Bundle {
 public:
    struct Entry {
        std::string name;
        std::string_view bytes;
    };

    // Throws Error naming the file when it can't be read or is damaged.
    static BundleRef Open(const std::string& path);
    static BundleRef FromBytes(std::string bytes, std::string_view source);
    static std::string Pack(const std::vector<Entry>& entries);

    // In any letter case; null when the bundle has no such entry.
    const Entry* Find(std::string_view name) const;
    const std::vector<Entry>& Entries() const { return _entries; }

 private:
    Bundle() = default;
    void Read(std::string_view bytes, std::string_view source);

    std::shared_ptr<const void> _owner;  // of the bytes
    std::vector<Entry> _entries;
};

// "atlas/icons" for "atlas/Icons", and for each of its files: "atlas/Icons.png".
std::string BundleNameOf(std::string_view assetPath);

// "Icons" for "atlas/Icons".
std::string_view LastPart(std::string_view path);

}  // namespace resources
