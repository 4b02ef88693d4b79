#include "ui/bag/ThingTexts.h"

#include "config/ThingKinds.h"

namespace ui {

ThingTexts TextsOf(Msg::TObjectType kind) {
    const auto known = config::ThingKind::Find(kind);
    if (!known) return {};
    return {std::string("UI_Name_") + known->word, std::string("UI_Desc_") + known->word};
}

}  // namespace ui
