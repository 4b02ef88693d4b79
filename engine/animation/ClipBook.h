#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/animation/Clip.h"

namespace engine {

// All clips, by the kind of figure ("warrior", "monster") that they belong to. As text:
//
//     ## Warrior                        the kind; "Everybody" for what all others fall back on
//     attack-1 640                      name, [loop or hold,] length in milliseconds
//       0                               a key: its time and what differs from the stance
//       240  x -12 arm -66 !wind        words with a "!" are events
//       640  !end
class ClipBook : public std::enable_shared_from_this<ClipBook> {
 public:
    // Throws Error naming the source and the line.
    static std::shared_ptr<const ClipBook> Parse(std::string_view text, std::string_view source);

    // The clip of that kind, else the one for everybody; null when there is none. Whoever holds one
    // keeps its book.
    std::shared_ptr<const Clip> Find(std::string_view kind, std::string_view name) const;

    struct Entry {
        std::string kind;  // empty for everybody
        Clip clip;
    };
    const std::vector<Entry>& Entries() const { return _entries; }

 private:
    std::vector<Entry> _entries;
};

}  // namespace engine
