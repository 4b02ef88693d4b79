#pragma once

#include <filesystem>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Signature.h"
#include "proto/Login.pb.h"

namespace server {

// What clients fetch: the files of one folder, signed when they are code.
class Downloads {
 public:
    Downloads(std::string folder, const std::string& keyFile);

    std::optional<std::string> Read(std::string_view name) const;
    std::string SignatureOf(std::string_view name, std::string_view bytes) const;
    const std::string& OpenKey() const { return _keys.open; }  // what clients check it with

    // Which of the client's files are not those of the folder.
    void Compare(const Msg::TableCheckR& client, Msg::TableCheckA& answer) const;
    void Compare(const Msg::ResourceUpdateZipCheckR& client,
                 Msg::ResourceUpdateZipCheckA& answer) const;

 private:
    std::vector<std::string> NamesWith(std::string_view ending) const;
    std::string DigestOf(const std::string& name) const;  // "" for a file that isn't there

    std::string _folder;
    engine::Signature::Keys _keys;

    // A file is digested once, however often clients ask.
    struct Known {
        std::filesystem::file_time_type changedAt;
        uintmax_t size = 0;
        std::string digest;
    };
    mutable std::map<std::string, Known> _known;
};

}  // namespace server
