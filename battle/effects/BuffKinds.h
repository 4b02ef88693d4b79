#pragma once

#include "battle/effects/Buff.h"

namespace battle {

// What one kind of buff does beside its ailment, its particle and its time. Each may be none.
struct BuffKind {
    void (*start)(Buff& buff, bool hasGrown);  // also when it is given again; grown: by a stack
    void (*tick)(const Buff& buff, Hero& hero);
    void (*end)(const Buff& buff, Hero& hero);
};

// None for a type that no table knows.
const BuffKind* KindOf(const Config::buff_new_Record& record);

}  // namespace battle
