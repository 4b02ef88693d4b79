#pragma once

#include "engine/core/Routine.h"

// The player's next fight in each special mode, with the campaign's team: what the screens ask of
// the server, without tapping through them. A refusal says why.
//     NextCopies::Start(NextCopies::Arena());
struct NextCopies {
    static engine::Routine EventCopy();
    static engine::Routine ChallengeTower();
    static engine::Routine MythicalCopy();
    static engine::Routine Trial();
    static engine::Routine ElderDragon();
    static engine::Routine Arena();
    static engine::Routine Ladder();
    static engine::Routine GuildBoss();
    static engine::Routine GuildMonster();  // woken by a gift, if it sleeps

    static void Start(engine::Routine fight);
};
