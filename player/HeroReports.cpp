/*
 * Tells the analytics of heroes who gain a star or are decomposed. ReportNewStar feeds the
 * counters of DesignReports, while the other two each turn one server answer into one event of
 * Reports, with the amounts written out as text.
 */
#include "player/HeroReports.h"

#include "player/DesignReports.h"
#include "player/PlayerData.h"
#include "player/Reports.h"
#include "player/parts/ServerTime.h"
#include "proto/Heroes.pb.h"

namespace player {
namespace {

template <class Ids>
std::string ListOf(const Ids& ids) {
    // The ids 7 and 9 give [ "7", "9" ], and no ids give [ ].
    std::string list;
    for (int64_t id : ids) list += (list.empty() ? "\"" : ", \"") + std::to_string(id) + '"';
    return list.empty() ? "[ ]" : "[ " + list + " ]";
}

// The name brings its own sign: "金币+" with 50 gives "金币+50,".
std::string Entry(const char* name, int64_t amount) {
    return name + std::to_string(amount) + ",";
}

}  // namespace

void ReportNewStar(int32_t star) {
    auto& reports = DesignReports::Current();
    const int32_t day = PlayerData::instance().serverTime->GetDayFromCreate();
    // Told for each star; 4, 5 and 6 are also told with the player's day.
    reports.StarUp(star);
    if (star == 4) reports.Star4Up(day);
    if (star == 5) reports.Star5Up(day);
    if (star == 6) reports.Star6Up(day);
}

void ReportStarUp(const Msg::HeroStarUpA& answer) {
    // The star before is reckoned, not sent: a new star of 5 is told as 4, then 5.
    Reports::Current().SendEvent(
        "hero_upgrade",
        {answer.heroid(), int64_t{answer.newstar()} - 1, answer.newstar(), "StarUp",
         std::vector{Entry("金币返还+", answer.money()), Entry("进阶点返还+", answer.advanceexp()),
                     Entry("魔法尘返还+", answer.magicdust()),
                     Entry("升级点返还+", answer.upgradepoint()),
                     "材料英雄列表+" + ListOf(answer.materialheroidlist()) + ",",
                     Entry("进阶点消耗-", answer.advanceexpconsume())}});
}

void ReportDecomposition(const Msg::HeroDecomposeA& answer) {
    Reports::Current().SendEvent(
        "hero_decompose",
        {ListOf(answer.heroidlist()), "",
         std::vector{Entry("进阶点+", answer.advanceexp()), Entry("灵魂石+", answer.soulstone()),
                     Entry("升级点+", answer.upgradepoint()), Entry("金币+", answer.money()),
                     Entry("魔法尘+", answer.magicdust())}});
}

}  // namespace player
