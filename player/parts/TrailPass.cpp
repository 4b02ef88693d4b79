// The awards of the trial's pass, a further part of Quests.
#include "player/Change.h"
#include "player/PlayerData.h"
#include "player/Post.h"
#include "player/Pushes.h"
#include "player/Reports.h"
#include "player/parts/Bag.h"
#include "player/parts/Quests.h"
#include "proto/Daily.pb.h"
#include "proto/Maps.h"

namespace player {

// Takes in the server's answer to a claim on the trial's pass: the awards go into the bag, the
// claim's new state is stored under its id in LootQuests2, and the welfare tab is told to refresh.
ACCEPTED(LoopQuest2AwardGetA) {
    auto& player = PlayerData::instance();
    player.bag->GainObjects(msg.awardlist(), Msg::EObjectSourceType_BattlePass);
    auto& claims = *Change(player.quests->LootQuests2).mutable_loopquest2moneyget();
    proto::EntryFor(&claims, msg.id())->set_value(msg.loopquest2moneyget());
    // State 1 reports gain_free_ward and 2 gain_adv_award. Other states send no report, and the
    // check keeps them from indexing past the array.
    const char* const kinds[] = {"", "gain_free_ward", "gain_adv_award"};
    if (msg.loopquest2moneyget() == 1 || msg.loopquest2moneyget() == 2)
        Reports::Current().SendEvent("trail_pass", {kinds[msg.loopquest2moneyget()], msg.id()});
    Post(NotificationMsg::RefreshWelfareTabRp);
}

}  // namespace player
