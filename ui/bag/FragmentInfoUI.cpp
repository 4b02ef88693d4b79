/*
 * Tells what pieces of heroes are good for and turns those of the bag into heroes. SetData keeps
 * the kind and number of the pieces, takes stars and the number needed back from its widgets, and
 * shows the parts that fit. Combine weighs the count entered against the free places for heroes
 * and asks the player if they are too few. Make then sends the request and shows the new heroes.
 */
#include "ui/bag/FragmentInfoUI.h"

#include <algorithm>

#include "config/HeroLimits.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/heroes.pb.h"
#include "framework/Confirmed.h"
#include "framework/Fill.h"
#include "framework/TipsMgr.h"
#include "framework/UIManager.h"
#include "framework/XConsts.h"
#include "player/Ask.h"
#include "player/PlayerData.h"
#include "player/ShownHero.h"
#include "player/parts/Bag.h"
#include "player/parts/Summons.h"
#include "proto/Summons.pb.h"
#include "ui/heroes/HeroBriefUI_New.h"
#include "ui/summons/HeroSummonRetUI.h"
#include "ui/widgets/CountEntry.h"
#include "ui/widgets/ItemFragmentList.h"

namespace ui {

using namespace engine;
using namespace framework;
using config::CfgMgr;

COMPONENT(FragmentInfoUI) {}

void FragmentInfoUI::OnCreate() {
    BaseUIForm::OnCreate();
    OnClick("BtnUse", &FragmentInfoUI::Combine);
    OnClick("BtnInfo", &FragmentInfoUI::ShowHero);
}

void FragmentInfoUI::ShowObject(const Msg::LootObject& object) {
    // For pieces the loot's params are type, param and stars, in this order. Pieces shown this way
    // can't be used here.
    SetData(object.param1(), object.param2(), object.param3(), object.num(), false);
}

void FragmentInfoUI::SetData(int32_t fragmentType, int32_t param, int32_t star, int32_t num,
                             bool isCanUse) {
    _fragmentType = fragmentType;
    _param = param;
    _num = num;
    auto item = Need<ItemFragment>("Item");
    item->SetData(fragmentType, param, star, 0);
    auto row = Need<ItemFragmentList>("ItemSlider");
    row->SetData(fragmentType, param, star, num);
    // Read back from the widgets, so both need their SetData first. Most() and ShowTexts() rely on
    // these two fields and come later for that reason.
    _star = item->Star();
    _reqNum = row->Needed();

    const bool isHero = fragmentType == Msg::EFragmentType_Hero;
    // Too few pieces for one hero count as no use: the slider row still shows how many there are,
    // but the description takes the place of count and button.
    const bool makesHeroes = isCanUse && Most() > 0;
    Fill(this)
        .Shown("Item", !isCanUse)
        .Shown("ItemSlider", isCanUse)
        .Shown("TextDesc", !makesHeroes)
        .Shown("ObjUseNum", makesHeroes)
        .Shown("BtnUse", makesHeroes)
        .Shown("BtnInfo", isHero)
        .Shown("TextSale", !isHero && !makesHeroes);
    constexpr float KUsual = 640, KWithCount = 690;
    Need<Widget>("ObjectBg")->SetHeight(makesHeroes ? KWithCount : KUsual);
    if (makesHeroes) {
        Need<CountEntry>("ObjUseNum")->SetLimits(0, Most());
        Need<CountEntry>("ObjUseNum")->SetCount(Most());
    }
    ShowTexts();
}

int32_t FragmentInfoUI::Most() const {
    // Whole heroes only: 130 pieces at 50 each make 2. If no number is needed the result is 0,
    // which also avoids a division by zero.
    return _reqNum ? _num / _reqNum : 0;
}

void FragmentInfoUI::ShowTexts() {
    std::string kind, what;
    switch (_fragmentType) {
        case Msg::EFragmentType_ClassesRandom:
            kind = "UI_FragmentClasses";
            what = GetString(XConsts::KClassesName[_param]);
            break;
        case Msg::EFragmentType_CampRandom:
            kind = "UI_FragmentCamp";
            what = GetString(XConsts::KCampName[_param]);
            break;
        case Msg::EFragmentType_Random:
            kind = _param ? "UI_FragmentAdvance" : "UI_Fragment";
            break;
        case Msg::EFragmentType_Hero:
            kind = "UI_FragmentHero";
            if (auto hero = CfgMgr::GetRecordById<Config::heroes>(_param))
                what = GetString(hero->name());
            break;
        default:
            break;
    }
    // kind is the stem of two keys: "UI_FragmentHero" leads to "UI_FragmentHeroName" and
    // "UI_FragmentHeroDesc". It stays empty for a type not listed above, and then both texts are
    // blank.
    Fill(this)
        .Text("Name", kind.empty() ? "" : GetString(kind + "Name", _star, what))
        .Text("TextDesc", kind.empty() ? "" : GetString(kind + "Desc", _reqNum, _star, what));
}

// ---------------------------------------------------------------- into heroes

int32_t FragmentInfoUI::FreeRoom() {
    auto& player = player::PlayerData::instance();
    // Goes below 0 if there are more heroes than places; Combine takes that for full, too.
    return player.bag->GetBagMaxNum() - static_cast<int32_t>(player.HeroesList().Size());
}

Routine FragmentInfoUI::Combine() {
    // Read before anything closes the form, since the count belongs to its entry.
    const auto wanted = static_cast<int32_t>(Need<CountEntry>("ObjUseNum")->Count());
    const int32_t room = FreeRoom();
    if (room <= 0) {
        CloseUIForm();
        TipsMgr::ShowErrDialog(Msg::ERR_HeroBagMaxNum);
    } else if (wanted < 1) {
        TipsMgr::ShowTips(GetString("UI_NumberHint"));
    } else if (wanted <= room) {
        co_await Make(wanted);
    } else {
        CloseUIForm();
        if (!co_await Confirmed(GetString("UI_FragmentPrompt", room, room))) co_return;
        // There may be another number of heroes by now.
        const int32_t heroes = std::min(wanted, FreeRoom());
        // With 5 wanted and 3 places at first, a yes given when 2 are left makes 2 heroes. If none
        // is left, nothing is sent.
        if (heroes > 0) co_await Make(heroes);
    }
}

Routine FragmentInfoUI::Make(int32_t heroes) {
    Msg::UseFragmentR wish;
    wish.set_fragmenttype(static_cast<Msg::TFragmentType>(_fragmentType));
    wish.set_param(_param);
    wish.set_star(_star);
    wish.set_heronum(heroes);
    auto end = co_await player::Answer<Msg::UseFragmentA>(wish);
    // Without an answer the form is not closed here and no heroes are shown.
    if (!end) co_return;
    CloseUIForm();
    // The heroes are taken from the player's summons and not from the answer, so they have to be
    // there by now.
    UIManager::instance().Show<HeroSummonRetUI>()->SetData(
        player::PlayerData::instance().summons->Newcomers);
}

// At his best with the stars that he begins with.
void FragmentInfoUI::ShowHero() {
    // _param is the id of a hero only for EFragmentType_Hero, the one type for which "BtnInfo" is
    // shown. An id without a row leaves the form as it is.
    const auto row = CfgMgr::GetRecordById<Config::heroes>(_param);
    if (!row) return;
    const int32_t tier = config::MostTier(row->star());
    const auto& levels = config::LuaFunc::instance().KHeroMaxLevelForTier;
    CloseUIForm();
    UIManager::instance().Show<HeroBriefUI_New>()->SetData(
        player::ShownHero(_param, tier, ShownAt(levels, tier)), false);
}

}  // namespace ui
