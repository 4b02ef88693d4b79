/*
 * Builds both keys from the kind's word: "Gold" would give "UI_Name_Gold" and "UI_Desc_Gold".
 * Without a word both are empty.
 */
#include "ui/bag/ThingTexts.h"

#include "config/ThingKinds.h"

namespace ui {

ThingTexts TextsOf(Msg::TObjectType kind) {
    const std::string word(config::ThingKind::Of(kind).word);
    if (word.empty()) return {};
    return {"UI_Name_" + word, "UI_Desc_" + word};
}

}  // namespace ui
