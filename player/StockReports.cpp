/*
 * Describes the player's materials and heroes as texts for the analytics, only reading from
 * PlayerData. Amounts come from PlayerInfo, except the skill books, which the bag holds, and the
 * PVP tickets, which the pvp part holds. Each hero writes his own text.
 */
#include "player/StockReports.h"

#include "player/PlayerData.h"
#include "player/parts/Bag.h"
#include "player/parts/Heroes.h"
#include "player/parts/Pvp.h"
#include "player/units/HeroData.h"
#include "proto/Player.pb.h"

namespace player {

static std::string SkillBooks() {
    std::string text;
    // Two of book 7 and one of book 9 give 7:2,9:1. The comma goes before each entry but the
    // first, and no books give an empty text.
    for (auto& [id, count] : PlayerData::instance().bag->SkillBookList)
        text += (text.empty() ? "" : ",") + std::to_string(id) + ":" + std::to_string(count);
    return text;
}

std::vector<std::string> GetItemDataStr() {
    auto& player = PlayerData::instance();
    auto& info = *player.PlayerInfo;
    const auto entry = [](const char* name, int64_t amount) {
        return name + std::to_string(amount);
    };
    // Materials at zero are listed too, so the number and order of the texts stay the same.
    return {entry("英雄经验:", info.heroupgradeexp()),
            entry("进阶石:", info.heroadvanceexp()),
            entry("魔法尘:", info.magicdust()),
            entry("高级召唤卷轴:", info.heroicsummonscroll()),
            entry("普通任务卷轴:", info.basicheromissionscroll()),
            entry("高级任务卷轴:", info.heroicheromissionscroll()),
            entry("灵魂石:", info.soulstone()),
            entry("神秘宝珠:", info.miraclegem()),
            entry("神秘碎片:", info.miracleshard()),
            "技能书:" + SkillBooks(),
            entry("竞技场门票:", player.pvp->PVPTicket),
            entry("普通筹码:", info.normalchip()),
            entry("高级筹码:", info.advancedchip()),
            entry("幸运硬币:", info.luckycoin()),
            entry("勇气点数:", info.trailpoint()),
            entry("公会币:", info.guildgold()),
            entry("宠物经验:", info.petexp()),
            entry("宠物进阶石:", info.petstone())};
}

std::vector<std::string> GetHeroCurStr() {
    std::vector<std::string> texts;
    // Empty references in the sorted list are passed over.
    for (auto& hero : PlayerData::instance().heroes->SortedHeroList())
        if (hero) texts.push_back(hero->GetAnalyticsString());
    return texts;
}

}  // namespace player
