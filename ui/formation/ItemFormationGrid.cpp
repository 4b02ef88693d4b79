/*
 * Shows one place of a line-up in either of two layouts, told apart by whether the node has Marks.
 * The setters go through Take, which records the content and switches the nodes that belong to it,
 * and then fill in the hero, the role or the countdown. A card hands the details to ItemHero and
 * ItemKnight, while a slab keeps a living figure and rebuilds it only when somebody else comes.
 * SetIsRP and SetIsStar act on the current content, so they come after the setter.
 */
#include "ui/formation/ItemFormationGrid.h"

#include "config/tables/CfgMgr.h"
#include "config/tables/heroes.pb.h"
#include "engine/puppet/Puppet.h"
#include "engine/ui/Image.h"
#include "framework/Fill.h"
#include "framework/GetString.h"
#include "framework/XConsts.h"
#include "player/PlayerData.h"
#include "player/Post.h"
#include "player/parts/ServerTime.h"
#include "player/units/HeroData.h"
#include "ui/widgets/Countdown.h"
#include "ui/widgets/ItemHero.h"
#include "ui/widgets/ItemKnight.h"
#include "ui/widgets/UIModelManager.h"

namespace ui {

using namespace engine;
using framework::Fill;
using framework::XConsts;

COMPONENT(ItemFormationGrid) {
    it.Has("looksLeft", &ItemFormationGrid::SetLooksLeft);
}

const Ref<Node>& ItemFormationGrid::Marks() {
    // Searched for below this node and then kept, because FormationBoard moves the marks to
    // another parent, where this search would no longer find them.
    if (!_marks) _marks = Host().Find("Marks");
    return _marks;
}

void ItemFormationGrid::OnCreate() {
    // The countdown belongs to the card. When it ends, the forms are told, so that they can draw
    // the place anew.
    if (IsSlab()) return;
    Need<Countdown>("TimePanel")->ended.Add(this, player::TellForms);
}

// ---------------------------------------------------------------- who stands there

void ItemFormationGrid::Take(Content content, const player::HeroRef& hero) {
    _content = content;
    _hero = hero;
    if (IsSlab()) {
        // The empty name means the marks themselves. The role shows them without a camp.
        Fill(Marks()).Shown("", IsHero() || IsRole()).Shown("Camp", IsHero());
        return;
    }
    Fill(this)
        .Shown("NodeEmpty", !IsHero() && !IsRole())
        .Shown("NodeHero", IsHero())
        .Shown("NodeRole", IsRole())
        .Shown("TimePanel", content == Content::NobodyYet);
}

// Needs a hero; a free place is set with SetEmpty. The two flags matter only on a card, and
// without refreshesRP its red point is left as it was.
void ItemFormationGrid::SetHero(const player::HeroRef& hero, bool showsClasses, bool refreshesRP) {
    Take(Content::Hero, hero);
    if (IsSlab()) {
        ShowFigure(hero->StaticID(), hero->Level());
        Fill(Marks()).Picture("Camp", XConsts::KAtlasCommon,
                              XConsts::KCampSpriteName[hero->Camp()]);
        return;
    }
    auto card = Need<ItemHero>("NodeHero");
    card->SetData(hero, true);
    card->SetIsShowClasses(showsClasses);
    if (refreshesRP) card->SetIsRp(hero->CheckRP());
}

void ItemFormationGrid::SetRole(int32_t staticID, int32_t level) {
    Take(Content::Role, nullptr);
    if (IsSlab()) return ShowFigure(staticID, level);
    Need<ItemKnight>("NodeRole")->SetData(staticID, level);
}

// The same figure lives on, in whatever it is doing.
void ItemFormationGrid::ShowFigure(int32_t staticID, int32_t level) {
    // Written before the early return, so a new level is seen even when the figure stays.
    Fill(Marks()).Text("Level/Text", framework::GetString("UI_LevelShort", level));
    if (std::exchange(_figure, staticID) == staticID) return;
    const auto row = config::CfgMgr::GetRecordById<Config::heroes>(staticID);
    if (!row) return;
    auto figure = UIModelManager::ShowHero(row->prefab(), Need<Node>("Figure"));
    // The facing is applied only to a newly made figure, so SetLooksLeft has to come before the
    // hero or role is shown.
    if (figure && _looksLeft) figure->Host().Need<Puppet>("")->SetFacing(Puppet::Facing::Left);
}

// ---------------------------------------------------------------- nobody does

void ItemFormationGrid::SetEmpty() {
    Take(Content::Nobody, nullptr);
    if (!IsSlab()) return;
    // Forgotten together with the figure. Otherwise the same hero coming back would pass for
    // already shown, and the slab would stay bare.
    _figure = 0;
    Need<Node>("Figure")->DestroyChildren();
}

void ItemFormationGrid::SetEmptyImg() {
    ShowSign("Kit/nothing");
}

void ItemFormationGrid::SetLockImg() {
    ShowSign("Icons/lock");
}

void ItemFormationGrid::SetAddImg() {
    ShowSign("Kit/cell-add");
}

void ItemFormationGrid::ShowSign(std::string_view sprite) {
    Need<engine::Image>("NodeEmpty/Sign")->SetSprite(sprite);
}

void ItemFormationGrid::SetCDTime(int32_t seconds) {
    // Replaces a lock or plus sign left from earlier use, as the empty node stays visible under
    // the countdown.
    SetEmptyImg();
    Take(Content::NobodyYet, nullptr);
    const auto& clock = *player::PlayerData::instance().serverTime;
    // The seconds left become a point in time on the server's clock, and the countdown runs
    // towards that.
    Need<Countdown>("TimePanel")->SetEnd(clock.EndOf(seconds));
}

// ---------------------------------------------------------------- marks

void ItemFormationGrid::SetIsRP(bool shown) {
    if (IsHero()) Need<ItemHero>("NodeHero")->SetIsRp(shown);
    if (IsRole()) Need<ItemKnight>("NodeRole")->SetIsRP(shown);
    // The place's own mark is for a free place only; once somebody stands there it goes out and
    // his card carries the mark instead.
    Fill(this).Shown("RP", shown && !IsHero() && !IsRole());
}

void ItemFormationGrid::SetIsStar(bool shown) {
    if (IsHero()) Need<ItemHero>("NodeHero")->SetIsStar(shown);
    if (IsRole()) Need<ItemKnight>("NodeRole")->SetIsStar(shown);
}

}  // namespace ui
