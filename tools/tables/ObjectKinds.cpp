/*
 * Translates kinds of objects between the words of award cells and numbers, with the list in
 * ThingKind as the source of the words.
 */
#include "tools/tables/ObjectKinds.h"

#include <algorithm>

#include "config/ThingKinds.h"

using config::ThingKind;

int ObjectKind(const std::string& word) {
    const auto kinds = ThingKind::All();
    const auto found = std::ranges::find(kinds, word, &ThingKind::cell);
    if (found != kinds.end()) return found->kind;
    // Six digits at most keep std::stoi within range: "999999" is read, "1000000" gives -1.
    const bool number = !word.empty() && word.size() < 7 &&
                        word.find_first_not_of("0123456789") == std::string::npos;
    return number ? std::stoi(word) : -1;
}

bool HasParameters(int kind) {
    return kind != Msg::EObject_NULL && ThingKind::Of(Msg::TObjectType(kind)).word.empty();
}

std::string ObjectWord(int kind) {
    return Msg::TObjectType_IsValid(kind) ? std::string(ThingKind::Of(Msg::TObjectType(kind)).cell)
                                          : std::to_string(kind);
}
