/*
 * Lists the guild's notices, turning the stored order round so that the last one stands on top.
 * ShowEntries only sets the number of rows; FillRow is called back for a row and gets its
 * sentence, icon and time by TextOf, KSentences and TimeOf. The entries aren't copied, so FillRow
 * must reckon with a list that has shrunk since it was counted.
 */
#include "ui/guild/GuildJournalUI.h"

#include <map>

#include "config/GameConfigManager.h"
#include "config/LanguageManager.h"
#include "config/TimeHelper.h"
#include "engine/ui/RecyclingList.h"
#include "framework/Fill.h"
#include "framework/Plain.h"
#include "player/PlayerData.h"
#include "player/parts/Guild.h"
#include "proto/Guild.pb.h"

namespace ui {

using namespace engine;
using framework::GetString;
using framework::Plain;
using player::Guild;
using player::PlayerData;

COMPONENT(GuildJournalUI) {}

namespace {

struct Sentence {
    const char *key, *icon;
};
// A kind that isn't listed here gets an empty text and no icon. A new kind needs an entry here
// and, if its text takes other arguments, a case in TextOf.
const std::map<int, Sentence> KSentences = {{Msg::GM_down, {"UI_GuildDemoted", "arrow-down"}},
                                            {Msg::GM_up, {"UI_GuildPromotion", "arrow-up"}},
                                            {Msg::GM_expel, {"UI_GuildCleanUp", "cross"}},
                                            {Msg::GM_exit, {"UI_GuildLeave", "door-out"}},
                                            {Msg::GM_gave, {"UI_GuildGave", "boss-crown"}},
                                            {Msg::GM_add, {"UI_GuildWelcome", "newcomer"}}};

std::string TextOf(const Msg::GuildNotifyInfo& entry) {
    const auto sentence = KSentences.find(entry.msginfo().msg_type());
    if (sentence == KSentences.end()) return "";
    const auto format = GetString(sentence->second.key);
    const auto who = Plain(entry.p_name()), whom = Plain(entry.r_name());
    const auto post = Guild::GetGuildPositionName(entry.p_lv());
    // The order of the arguments must fit the placeholders of each text: expelling gives the post
    // of the one who acts, then both names; leaving and joining give only the one concerned; the
    // others give both names and then both posts.
    switch (entry.msginfo().msg_type()) {
        case Msg::GM_expel:
            return config::Format(format, post, who, whom);
        case Msg::GM_exit:
        case Msg::GM_add:
            return config::Format(format, whom);
        default:
            return config::Format(format, who, whom, post,
                                  Guild::GetGuildPositionName(entry.r_lv()));
    }
}

// The maker's own builds show the time of his country.
config::CalendarTime TimeOf(const Msg::GuildNotifyInfo& entry) {
    const bool isMakers = config::GameConfigManager::instance().IsChannelTarn();
    // The shift is 8 hours, or 28800 seconds: 20:00 UTC is shown as 4:00 of the next day.
    return config::TimeHelper::GetUtcTime(entry.msginfo().msgtime() + (isMakers ? 8 * 3600 : 0));
}

}  // namespace

void GuildJournalUI::OnCreate() {
    BaseUIForm::OnCreate();
    Need<RecyclingList>("Entries")->filled.Add(this, &GuildJournalUI::FillRow);
    Listen(framework::NotificationMsg::PlayerInfoChange, [this] {
        if (!PlayerData::instance().guild->guildSelf) CloseUIForm();  // he was sent away
    });
    Draw(&GuildJournalUI::ShowEntries);
}

void GuildJournalUI::ShowEntries() {
    const auto count = PlayerData::instance().guild->guildNotifies.size();
    Need<RecyclingList>("Entries")->SetCount(count);
    framework::Fill(this).Shown("NoJournal", count == 0);
}

void GuildJournalUI::FillRow(Ref<Node> row, int index) {
    const auto& all = PlayerData::instance().guild->guildNotifies;
    if (index >= std::ssize(all)) return;  // the player has just left the guild
    // Of five entries, row 0 shows number 4 and row 4 shows number 0. The size is unsigned, so
    // without the check above an index too high would wrap round.
    const auto& entry = *all[all.size() - 1 - index];
    const auto time = TimeOf(entry);
    const auto sentence = KSentences.find(entry.msginfo().msg_type());
    framework::Fill(row)
        .Text("NewsTxt", TextOf(entry))
        .Text("YmTimeText", fmt::format("{}.{}.{}", time.year, time.month, time.day))
        .Text("TimeTxt", fmt::format("{}:{}:{}", time.hour, time.minute, time.second))
        .Shown("Icon", sentence != KSentences.end());
    if (sentence != KSentences.end())
        framework::Fill(row).Picture("Icon", "Icons", sentence->second.icon);
}

}  // namespace ui
