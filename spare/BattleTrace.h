#pragma once

#include <string_view>
#include <vector>

namespace spare {

// Log lines about what chosen heroes do in an arena battle, between printStart and printEnd.
class BattleTrace {
 public:
    struct Unit {
        int staticId;
        std::string_view side;  // "Left" or "Right"
        bool isMonster;
    };
    static inline std::vector<int> destId = {5083301, 510140199};  // who is traced
    static inline std::string_view faction;                        // empty: on any side

    // Called at each stage of a skill; a place for a breakpoint.
    static void printP(std::string_view /*value*/) {}

    static void print(std::string_view value);
    static void printStart(const Unit& hero, std::string_view action);
    static void printOnce(const Unit& hero, std::string_view action, std::string_view text);
    static void printEnd(std::string_view value);
    static void printF(std::string_view value);  // always

 private:
    static bool IsTraced(const Unit& hero);
    static inline bool _isPrint = false;
};

}  // namespace spare
