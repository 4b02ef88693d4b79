#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace framework {

// Links and pictures in a text, which may come from other players:
//     <a href=TARGET>text</a>      <quad name=SPRITE size=36 width=1 />
// What is neither stays as it stands. Places are code points of the text that is shown.
struct LinkMarkup {
    struct Link {
        size_t first, end;
        std::string target;
    };
    struct Picture {
        size_t place;
        std::string sprite;  // a plain name
        float size;
    };
    std::string shown;  // with links in their colour and room for the pictures
    std::vector<Link> links;
    std::vector<Picture> pictures;

    static LinkMarkup Read(std::string_view text, std::string_view linkColor);
};

}  // namespace framework
