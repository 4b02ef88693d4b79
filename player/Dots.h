#pragma once

#include "engine/core/Engine.h"
#include "engine/core/Routine.h"
#include "framework/RedDots.h"

// What may wait for the player. A screen names it:
//     Dot("BtnMail/RedDot", Dots::Mail);
// The table in Dots.cpp has a row for each.
enum class framework::Dots : int {
    None,
    // ---- the main screen
    Profile,
    Portraits,
    Frames,
    Mail,
    Friends,
    FriendGifts,
    FriendRequests,
    Chat,
    Notices,
    Milestones,
    Quests,
    DailyQuests,
    WeeklyQuests,
    Achievements,
    Heroes,
    FreePlace,
    HeroLevels,
    GodSkill,
    Book,
    HeroStories,
    HeroBook,
    Leader,
    LeaderStar,
    LeaderArmour,
    Titles,
    Bag,
    StarterPack,
    VipAward,
    Alchemy,
    Guild,
    GuildApplicants,
    GuildMill,
    GuildMillGoods,
    GuildBoss,
    GuildSign,
    GuildMonster,
    GuildMonsterAward,
    WayToTown,
    // ---- the town
    StarHall,
    Tavern,
    Forge,
    Arena,
    Tower,
    EventCopies,
    Colossus,
    Altar,
    Errands,
    Trial,
    Rankings,
    Pets,
    Dragon,
    MythicalCopies,
    College,
    Count,
};

namespace player {

using framework::Dots;

bool Shines(Dots dot);

// Tells the screens when to look at their dots again: after each message to or from the server, and
// every few seconds, as time brings some. Whoever changes what no message tells calls TellForms.
class DotWatch final : public engine::System, framework::RedDots {
 public:
    DotWatch();

 private:
    engine::Routine LookAtTheClock();
    bool Shines(Dots dot) const override { return player::Shines(dot); }
};

}  // namespace player
