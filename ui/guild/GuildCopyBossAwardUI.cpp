/*
 * Lets the player draw a prize from each fallen monster of the guild's current level, and shows
 * the stock and the winners. _tab picks the monster; Chosen turns it into the id that the drawings
 * and the request share. DrawPrize raises _isSpinning, asks the server, has Spin run the mark
 * round to the slot that was won, then lowers the flag and redraws. As long as the flag is up,
 * ShowAward stops early and leaves the slots to Spin.
 */
#include "ui/guild/GuildCopyBossAwardUI.h"

#include <algorithm>

#include "config/AwardsOf.h"
#include "config/MessageExtend.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/guild_monster.pb.h"
#include "engine/ui/RecyclingList.h"
#include "framework/Fill.h"
#include "framework/FillRows.h"
#include "framework/Plain.h"
#include "framework/UIManager.h"
#include "framework/XConsts.h"
#include "player/Ask.h"
#include "player/MessageExtend.h"
#include "player/PlayerData.h"
#include "player/parts/Guild.h"
#include "player/parts/GuildMonster.h"
#include "proto/Guild.pb.h"
#include "proto/Maps.h"
#include "proto/PlayerRecords.pb.h"
#include "ui/gains/GainObjectOneUI.h"
#include "ui/guild/GuildRanking.h"
#include "ui/widgets/ItemCommonObject.h"

namespace ui {

using namespace engine;
using config::CfgMgr;
using framework::Fill;
using framework::GetString;
using framework::UIManager;

COMPONENT(GuildCopyBossAwardUI) {}

namespace {

constexpr int KMonsters = 9, KSlots = 6, KIdsOfLevel = 100;

const Msg::GuildMonsterGInfo& Hunt() {
    return player::PlayerData::instance().guild->Monsters();
}

int32_t MonsterOf(int tab) {
    // Tabs count from 0, the monsters of a level from 1: at level 5, tab 0 is 501 and tab 8 is
    // 509.
    return Hunt().guildmonsterlv() * KIdsOfLevel + tab + 1;
}

// Which prize the player got from a monster; none: -1.
int PrizeFrom(int32_t monster) {
    const auto own = player::PlayerData::instance().guildMonster->GuildMonsterPInfo;
    if (!own) return -1;
    const auto drawn = proto::EntryOf(own->awardstate(), monster);
    // The value is a slot, and 0 is the first one, so only a negative number can stand for
    // "nothing drawn yet".
    return drawn ? drawn->value() : -1;
}

// Null, a monster that the hunt does not list, counts as not fallen: its tab stays locked and its
// prize cannot be drawn.
bool HasFallen(const Msg::GuildMonsterBoss* monster) {
    return monster && monster->state() == Msg::Passed;
}

std::string SlotName(int slot) {
    return "Slot" + std::to_string(slot);
}

}  // namespace

int32_t GuildCopyBossAwardUI::Chosen() const {
    return MonsterOf(_tab);
}

void GuildCopyBossAwardUI::OnCreate() {
    BaseUIForm::OnCreate();
    OnRowClick("Tabs", "", [this](int tab) {
        _tab = tab;
        Redraw();
    });
    for (int slot = 0; slot < KSlots; ++slot)
        OnClick(SlotName(slot) + "/Prize", [this, slot] {
            // The object is looked up at the click, because the prize in a slot changes with the
            // tab.
            UIManager::instance().OnItemClicked(
                Need<ItemCommonObject>(SlotName(slot) + "/Prize")->Obj());
        });
    OnClick("GetBtn", &GuildCopyBossAwardUI::DrawPrize);
    Need<RecyclingList>("Winners")->filled.Add(this, [this](const Ref<Node>& row, int index) {
        // Both lists run side by side: the same index is a winner and what he got.
        Fill(row).Text("Name", _winners[index]).Text("Prize", _won[index]);
    });
    Draw(&GuildCopyBossAwardUI::ShowTabs);
    Draw(&GuildCopyBossAwardUI::ShowAward);
}

void GuildCopyBossAwardUI::OnOpen() {
    BaseUIForm::OnOpen();
    _tab = 0;
    // DrawPrize returns without lowering the flag if the form is closed during the draw, so it has
    // to be lowered here, or the button would stay unusable.
    _isSpinning = false;
}

// ---------------------------------------------------------------- what it shows

void GuildCopyBossAwardUI::ShowTabs() {
    std::vector<int32_t> monsters;
    for (int tab = 0; tab < KMonsters; ++tab) monsters.push_back(MonsterOf(tab));
    framework::FillRows(
        Need<Node>("Tabs"), "UIForm/ItemGuildBossTab", monsters,
        [this](const Ref<Node>& tab, int32_t id) {
            // These two give three states: the lock before the monster has fallen, then the red
            // point until the prize is drawn, then AwardGet.
            const bool isFallen = HasFallen(player::MessageExtend::GetMonsterByID(Hunt(), id)),
                       isClaimed = PrizeFrom(id) >= 0;
            Fill(tab)
                .Shown("BgSelected", id == Chosen())
                .Shown("Lock", !isFallen)
                .Shown("AwardGet", isFallen && isClaimed)
                .Shown("RedPoint", isFallen && !isClaimed);
            if (const auto monster = CfgMgr::GetRecordById<Config::guild_monster>(id))
                Fill(tab).Picture("HeroBoss", framework::XConsts::KAtlasHeroIcon, monster->image());
        });
}

void GuildCopyBossAwardUI::ShowAward() {
    if (!player::PlayerData::instance().guild->guildSelf) return CloseUIForm();
    const auto monster = player::MessageExtend::GetMonsterByID(Hunt(), Chosen());
    const int won = PrizeFrom(Chosen());
    Fill(this)
        .Text("Wave/Text", config::Format(GetString("UI_WaveNum"), _tab + 1))
        .Usable("GetBtn", HasFallen(monster) && won < 0 && !_isSpinning)
        .Shown("Shield", _isSpinning);
    if (_isSpinning) return;  // the stock and the winners would tell the prize before the drum does
    ShowPrizes(monster);
    ShowWinners(monster);
    Mark(won);
}

void GuildCopyBossAwardUI::ShowPrizes(const Msg::GuildMonsterBoss* monster) {
    const auto record = CfgMgr::GetRecordById<Config::guild_monster>(Chosen());
    if (!record) return;
    const auto prizes = config::AwardsOf(*record, "luck");
    for (int slot = 0; slot < KSlots; ++slot) {
        const bool isThere = slot < std::ssize(prizes);
        Fill(this).Shown(SlotName(slot), isThere);
        if (!isThere) continue;
        // The stock is kept by slot. Without an entry it is unknown, which hides the number and
        // leaves the prize in colour; only a known 0 turns it grey.
        const auto stock = monster ? proto::EntryOf(monster->awardnum(), slot) : nullptr;
        const bool isGone = stock && stock->value() == 0;
        const auto cell = Need<ItemCommonObject>(SlotName(slot) + "/Prize");
        cell->SetData(prizes[slot], true);
        cell->SetGrey(isGone);
        Fill(this)
            .Shown(SlotName(slot) + "/Num", stock != nullptr)
            .Text(SlotName(slot) + "/Num/Text", std::string(GetString("UI_Surplus")) + ": " +
                                                    std::to_string(stock ? stock->value() : 0));
    }
}

void GuildCopyBossAwardUI::ShowWinners(const Msg::GuildMonsterBoss* monster) {
    _winners.clear();
    _won.clear();
    const auto record = CfgMgr::GetRecordById<Config::guild_monster>(Chosen());
    if (monster && record) {
        const auto prizes = config::AwardsOf(*record, "luck");
        for (auto& [who, slot] : proto::ToMap(monster->playeraward())) {
            // Such a slot would read past the prizes; the entry is left out of both lists, so they
            // stay equally long.
            if (slot < 0 || slot >= std::ssize(prizes)) continue;
            const auto& prize = prizes[slot];
            _winners.push_back(framework::Plain(RankedMember(who).name()));
            _won.push_back(config::MessageExtend::GetObjectName(prize.objtype(), prize.param1(),
                                                                prize.param2(), prize.param3()) +
                           " x" + std::to_string(prize.num()));
        }
    }
    Need<RecyclingList>("Winners")->SetCount(_winners.size());
    Fill(this).Shown("NoWinners", _winners.empty());
}

// With -1, the answer of PrizeFrom for no prize, no slot matches and the mark goes out everywhere.
void GuildCopyBossAwardUI::Mark(int slot) {
    for (int i = 0; i < KSlots; ++i) Fill(this).Shown(SlotName(i) + "/TheSelected", i == slot);
}

// ---------------------------------------------------------------- the draw

// What was won is booked already: the drum only shows it.
Routine GuildCopyBossAwardUI::DrawPrize() {
    // Raised before the request, so that a drawing during the wait already keeps quiet about what
    // was won.
    _isSpinning = true;
    Msg::GuildMonsterAwardR wish;
    wish.set_bossid(Chosen());
    const auto end = co_await player::Answer<Msg::GuildMonsterAwardA>(wish);
    if (end && IsStillOpen()) {
        // With the flag up, this drawing makes the button unusable and shows the shield before the
        // drum starts.
        Redraw();
        co_await Spin(end->indexaward());
    }
    if (!IsStillOpen()) co_return;
    // Also reached without an answer: the drum is skipped then, and the button can be used again
    // if the monster's prize is still to be had.
    _isSpinning = false;
    Redraw();
    if (end && !end->lootlist().empty())
        UIManager::instance().Show<GainObjectOneUI>()->SetData(end->lootlist(0));
}

// Three times round, slower and slower from the third on, and then on to the prize.
Routine GuildCopyBossAwardUI::Spin(int won) {
    constexpr int KRounds = 3;
    // A slot outside the drum would never be met, and the loop below has no other end while the
    // form is open.
    if (won < 0 || won >= KSlots) co_return;
    double pause = 0;
    for (int slot = 0, rounds = 0;; slot = (slot + 1) % KSlots) {
        Mark(slot);
        // Read before the count goes up, so the last slot of the second round does not slow down
        // yet.
        const bool isSlowing = rounds >= KRounds - 1;
        if (slot == KSlots - 1) {
            // The third round waits 0, 0.1, 0.2, 0.3 and 0.4 seconds at slots 0 to 4, and slot 5
            // raises the pause to 0.6. Slot 0 adds nothing, so the pause carries over into the
            // next round.
            ++rounds;
            if (isSlowing) pause += 0.2;
        } else if (slot > 0 && isSlowing) {
            pause += 0.1;
        }
        // The count reaches 3 at slot 5. A prize there ends the run at once; for slot 2 it goes on
        // through 0 and 1, waiting 0.6 and 0.7 seconds, and stops on 2 with the mark left there.
        if (slot == won && rounds == KRounds) co_return;
        co_await RealSeconds(pause);
        // Once the form is closed, its slots are no longer to be marked.
        if (!IsStillOpen()) co_return;
    }
}

}  // namespace ui
