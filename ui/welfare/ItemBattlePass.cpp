/*
 * Draws one level of a pass and claims its awards. SetData stores the level and redraws; Show
 * compares the player's medals and earlier claims with it and leaves the awards and the bars to
 * ShowAwards and ShowBars. Claim explains a refusal with a tip or goes on to Take, which sends the
 * request that fits the pass. The pass is looked up anew through ThePass each time, so only the
 * level is kept here.
 */
#include "ui/welfare/ItemBattlePass.h"

#include <algorithm>

#include "config/AwardsOf.h"
#include "config/QuestAwards.h"
#include "config/tables/CfgMgr.h"
#include "engine/ui/Image.h"
#include "framework/Fill.h"
#include "framework/FillRows.h"
#include "framework/GetString.h"
#include "framework/TipsMgr.h"
#include "player/Ask.h"
#include "player/PlayerData.h"
#include "proto/Daily.pb.h"
#include "ui/widgets/ItemCommonObjectLock.h"

namespace ui {

using namespace engine;
using framework::Fill;
using framework::GetString;
using framework::TipsMgr;
using Pass = player::Quests::Pass;

COMPONENT(ItemBattlePass) {}

void ItemBattlePass::OnCreate() {
    OnClick("BtnGet", &ItemBattlePass::Claim);
    Draw(&ItemBattlePass::Show);
}

void ItemBattlePass::SetData(const Level& level) {
    if (!level) return;
    _level = level;
    Redraw();
}

Pass ItemBattlePass::ThePass() const {
    return player::PlayerData::instance().quests->PassOf(_level->type());
}

void ItemBattlePass::Show() {
    // Show may be called before SetData has given a level, and ThePass needs one to read its type.
    if (!_level) return;
    const auto pass = ThePass();
    const int32_t claimed = pass.claims.Get(_level->id());
    const bool isReached = pass.medals >= _level->require_score();
    // A level can be claimed in two goes: the free award first, the paid ones once the pass is
    // bought. After Free, something is owed again only to a buyer.
    const bool isOwed = claimed == config::Nothing || (claimed == config::Free && pass.isBought);
    auto medal = Need<Image>("Medal");
    medal->SetSprite(_level->type() == config::TrailPass ? "Icons/medal-trial" : "Icons/medal");
    medal->SetGrey(!isReached);
    Need<Button>("BtnGet")->SetGrey(false);  // the sprite that it gets now is its usual one
    Need<Image>("BtnGet")->SetSprite(isOwed ? "Kit/small-leaf" : "Kit/small-plain");
    Need<Button>("BtnGet")->SetGrey(!isReached);
    Fill(this)
        .Text("Medals/Text", std::to_string(_level->require_score()))
        .Shown("Ready", isReached && isOwed)
        .Shown("BtnGet", claimed != config::All)
        .Shown("BtnGet/Lock", isReached && !isOwed)
        .Shown("Complete", claimed == config::All);
    ShowAwards(pass, claimed);
    ShowBars(pass.medals);
}

void ItemBattlePass::ShowAwards(const Pass& pass, int32_t claimed) {
    const auto awards = config::AwardsOf(*_level);
    const auto show = [&](const char* place, auto begin, auto end, bool isLocked, bool isTaken) {
        // The parentheses matter: braces would make a vector of the two iterators instead of the
        // awards between them.
        framework::FillRows(Need<Node>(place), "UIForm/Offers/PassAward", std::vector(begin, end),
                            [&](const Ref<Node>& cell, auto& award) {
                                auto item = cell->Need<ItemCommonObjectLock>("");
                                item->SetData(award);
                                item->SetLock(isLocked);
                                item->SetMask(isTaken);
                            });
    };
    // The first award is the free one, all after it are paid. The minimum keeps the iterator
    // within the list when a level has no awards.
    const auto paid = awards.begin() + std::min<std::ptrdiff_t>(1, std::ssize(awards));
    // Any claim includes the free award, whereas the paid ones count as taken only at All.
    show("Free", awards.begin(), paid, false, claimed != config::Nothing);
    show("Paid", paid, awards.end(), !pass.isBought, claimed == config::All);
    Need<Image>("Cloth")->SetSprite(pass.isBought ? "Offers/cloth" : "Offers/cloth-off");
}

// Each half of the way to a neighbour belongs to one level.
void ItemBattlePass::ShowBars(int64_t medals) {
    // Neighbours are found by id, one lower and one higher. A missing record or one of another
    // type means that this level is an end of its pass, and the bar on that side is hidden.
    const auto neighbour = [&](int32_t id) {
        const auto level = config::CfgMgr::GetRecordById<Config::quest_award>(id);
        return level && level->type() == _level->type() ? level : nullptr;
    };
    const auto show = [&](std::string_view bar, const auto& other, int32_t from, int32_t half) {
        Fill(this).Shown(bar, bool(other));
        const auto earned = static_cast<float>(medals - from);
        if (other)
            Need<Image>(std::string(bar) + "/Fill")
                ->SetFilled(std::clamp(earned / static_cast<float>(std::max(half, 1)), 0.f, 1.f));
    };
    const int32_t here = _level->require_score();
    const auto before = neighbour(_level->id() - 1), next = neighbour(_level->id() + 1);
    // With levels at 100 and 200 and 170 medals, the half is 50: the first level's lower bar runs
    // from 100 to 150 and is full, the second's upper bar runs from 150 to 200 and is filled to 20
    // / 50 = 0.4.
    const int32_t up = before ? (here - before->require_score()) / 2 : 0;
    const int32_t down = next ? (next->require_score() - here) / 2 : 0;
    show("ProgressUp", before, here - up, up);
    show("ProgressDown", next, here, down);
}

Routine ItemBattlePass::Claim() {
    const auto pass = ThePass();
    if (pass.medals < _level->require_score())
        co_return TipsMgr::ShowTips(
            GetString("UI_BattlePassMedalNotEnough", _level->require_score()));
    // Someone who took the free award and then bought the pass gets past this check and can claim
    // the rest.
    if (pass.claims.Get(_level->id()) == config::Free && !pass.isBought)
        co_return TipsMgr::ShowTips(GetString("UI_BattlePassIapUnlockTips"));
    co_await Take();
}

Routine ItemBattlePass::Take() {
    // Each pass has its own request; the trial one is told only the id, the other needs the type
    // as well.
    if (_level->type() == config::TrailPass) {
        Msg::LoopQuest2AwardGetR wish;
        wish.set_id(_level->id());
        const auto end = co_await player::Answer<Msg::LoopQuest2AwardGetA>(wish);
        if (end) TipsMgr::ShowObjectTips(end->awardlist());
        co_return;
    }
    Msg::LoopQuestAwardGetR wish;
    wish.set_id(_level->id());
    wish.set_type(_level->type());
    const auto end = co_await player::Answer<Msg::LoopQuestAwardGetA>(wish);
    if (end) TipsMgr::ShowObjectTips(end->awardlist());
}

}  // namespace ui
