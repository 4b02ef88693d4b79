#pragma once

#include <string>

#include "engine/core/Component.h"
#include "player/Records.h"

namespace ui {

// One place of a line-up: free, locked, at rest, or with a hero or the player's own unit. On
// UIForm/ItemFormationGrid it is a card and a button as a whole, also as a row of a list; on
// Form/Slab a living figure.
class ItemFormationGrid : public engine::Component {
 public:
    void SetEmpty();     // then, if it is more than free:
    void SetEmptyImg();  // plain
    void SetLockImg();
    void SetAddImg();                 // somebody may go there
    void SetCDTime(int32_t seconds);  // nobody may, for so long
    void SetHero(const player::HeroRef& hero, bool showsClasses = false, bool refreshesRP = false);
    void SetRole(int32_t staticID, int32_t level);
    void SetIsRP(bool shown);
    void SetIsStar(bool shown);  // of whoever stands there

    bool IsRole() const { return _content == Content::Role; }
    bool IsHero() const { return _content == Content::Hero; }
    bool IsEmpty() const { return _content != Content::NobodyYet; }  // not at rest, taken or not
    const player::HeroRef& HeroData() const { return _hero; }        // none but for a hero

    void SetLooksLeft(bool looksLeft) { _looksLeft = looksLeft; }

    // A slab's: they may hang above all figures, as long as they stay where they are seen. None on
    // a card.
    const engine::Ref<engine::Node>& Marks();
    void OnCreate() override;

 private:
    enum class Content { Nobody, NobodyYet, Hero, Role };
    void Take(Content content, const player::HeroRef& hero);
    void ShowSign(std::string_view sprite);
    void ShowFigure(int32_t staticID, int32_t level);
    bool IsSlab() { return bool(Marks()); }

    engine::Ref<engine::Node> _marks;
    bool _looksLeft = false;
    Content _content = Content::Nobody;
    player::HeroRef _hero;
    int32_t _figure = 0;  // the static id of who is shown
};

}  // namespace ui
