/*
 * Turns loot into report texts: the kind's report name, a plus sign, the amount and a closing
 * comma, with one text for each thing.
 */
#include "player/RewardReports.h"

#include "config/ThingKinds.h"

namespace player {

std::string RewardText(const Msg::LootObject& thing) {
    return std::string(config::ThingKind::Of(thing.objtype()).report) + "+" +
           std::to_string(thing.num()) + ",";
}

std::vector<std::string> RewardTexts(
    const google::protobuf::RepeatedPtrField<Msg::LootObject>& awards) {
    std::vector<std::string> texts;
    for (auto& thing : awards) texts.push_back(RewardText(thing));
    return texts;
}

}  // namespace player
