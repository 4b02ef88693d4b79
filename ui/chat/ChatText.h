#pragma once

#include <optional>
#include <string>

namespace Msg {
class NotifyChat;
}

namespace ui {

// What a line of the chat shows. Players write into it whatever they like, so all of it is drawn
// letter for letter, but for two links that the game itself writes: a hero whom somebody shows, and
// the guild at the end of a call to join it.
struct ChatText {
    struct Hero {
        int32_t staticID, tier, level;
    };
    std::string text;          // with the client's own markup
    std::optional<Hero> hero;  // a known one

    static ChatText Of(const Msg::NotifyChat& line);
    // The target of a hero's link.
    static std::optional<Hero> ReadHero(std::string_view target);
};

// The pictures of Atlas_Face: "emoji0" and so on.
constexpr int KFaces = 24;
std::string FaceName(int number);
bool IsFace(std::string_view name);

}  // namespace ui
