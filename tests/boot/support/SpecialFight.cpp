/*
 * Keeps one table of what sets the special modes apart: the routine that starts a fight, the names
 * of the report and its answer, and how an end by time or defeat counts. All hands out the whole
 * table and Of picks one row by name. Both return references into the same static list, which
 * stays until the program ends.
 */
#include "tests/boot/support/SpecialFight.h"

#include <algorithm>

#include "tests/boot/support/NextCopies.h"

using battle::Outcome;

const std::vector<SpecialFight>& SpecialFight::All() {
    // Built on the first call. A row names only what differs from the defaults in the struct, in
    // the order of its fields: Trial names no outcome, so it is a Draw when time is up and Lost
    // when lost.
    static const std::vector<SpecialFight> all = {
        {.name = "EventCopy",
         .next = &NextCopies::EventCopy,
         .report = "PassEventCopyR",
         .answer = "PassEventCopyA",
         .whenTimeIsUp = Outcome::Lost,
         .isLossReported = false},
        {.name = "Tower",
         .next = &NextCopies::ChallengeTower,
         .report = "EndChallengeCopyR",
         .answer = "EndChallengeCopyA",
         .whenTimeIsUp = Outcome::Lost,
         .canBeSkipped = true},
        {.name = "MythicalCopy",
         .next = &NextCopies::MythicalCopy,
         .report = "MythicalCopyBattleEndR",
         .answer = "MythicalCopyBattleEndA",
         .whenTimeIsUp = Outcome::Lost,
         .isLossReported = false},
        {.name = "Trial",
         .next = &NextCopies::Trial,
         .report = "EndTrailBattleR",
         .answer = "EndTrailBattleA"},
        {.name = "Arena",
         .next = &NextCopies::Arena,
         .report = "EndPVPBattleR",
         .answer = "EndPVPBattleA"},
        {.name = "Ladder",
         .next = &NextCopies::Ladder,
         .report = "EndLadderBattleR",
         .answer = "EndLadderBattleA",
         .canBeSkipped = true,
         .canBeQuit = false},
        {.name = "GuildBoss",
         .next = &NextCopies::GuildBoss,
         .report = "GuildBossEndR",
         .answer = "GuildBossEndA",
         .whenTimeIsUp = Outcome::Won,
         .whenLost = Outcome::Won,
         .canBeWon = false},
        {.name = "Dragon",
         .next = &NextCopies::ElderDragon,
         .report = "EndHuntingBossBattleR",
         .answer = "EndHuntingBossBattleA",
         .whenTimeIsUp = Outcome::Won,
         .whenLost = Outcome::Won,
         .canBeWon = false},
        {.name = "GuildMonster",
         .next = &NextCopies::GuildMonster,
         .report = "GuildMonsterBattleR",
         .answer = "GuildMonsterBattleA",
         .whenTimeIsUp = Outcome::Won,
         .whenLost = Outcome::Won},
    };
    return all;
}

const SpecialFight& SpecialFight::Of(const std::string& name) {
    // The name has to be one of the table, case included, for the iterator is dereferenced as it
    // is. The key is a std::string, so characters are compared and not addresses.
    return *std::ranges::find(All(), name, &SpecialFight::name);
}
