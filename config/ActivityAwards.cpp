/*
 * Takes the awards listed in a quest's record and multiplies gold and upgrade points by the
 * player's level: 100 gold at level 30 become 3000, while other things keep their number.
 */
#include "config/ActivityAwards.h"

#include "config/AwardsOf.h"
#include "config/tables/activity_quest.pb.h"
#include "proto/Enums.pb.h"
#include "proto/Records.pb.h"

namespace config {

std::vector<Msg::LootObject> ActivityAwards(const Config::activity_quest_Record& quest,
                                            int32_t playerLevel) {
    auto awards = AwardsOf(quest);
    for (auto& award : awards)
        if (award.objtype() == Msg::EObject_Money || award.objtype() == Msg::EObject_UpgradePoint)
            award.set_num(award.num() * playerLevel);
    return awards;
}

}  // namespace config
