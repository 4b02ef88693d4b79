#pragma once

#include "engine/core/Component.h"
#include "player/Records.h"

namespace ui {

// A kind of hero in the book: his picture, and what can be done with his page. It only shows.
class ItemHeroForBook_New : public engine::Component {
 public:
    // isActiveUI: his page has just been opened, and its level is all that is told.
    void SetData(const Config::heroes_Record& record, bool isActiveUI);
};

}  // namespace ui
