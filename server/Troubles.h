#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace server {

// What the server does wrong because it was told to. Each happens once.
//
//     cut MESSAGE              ends the connection instead of taking or sending the message
//     withhold MESSAGE         never sends this answer
//     refuse MESSAGE ERR_NAME  answers with this result code
//     damage MESSAGE or FILE   sends it broken
//     missing FILE             answers 404 to this download
//     split N                  from now on sends each frame in two parts, the first of N bytes
class Troubles {
 public:
    void Add(std::string_view line);  // throws Error for one that it doesn't know
    // The rest of the line if there is such a trouble for this name; it is over then.
    std::optional<std::string> Take(std::string_view kind, std::string_view name);
    size_t SplitAt() const { return _splitAt; }
    bool IsEmpty() const { return _troubles.empty(); }
    void Clear();

 private:
    struct Trouble {
        std::string kind, name, rest;
    };
    std::vector<Trouble> _troubles;
    size_t _splitAt = 0;  // 0: whole frames
};

}  // namespace server
