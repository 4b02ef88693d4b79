#pragma once

#include "proto/Enums.pb.h"
#include "proto/Records.pb.h"

namespace config {

// What a bag holds, an award gives or a price takes. What its params say depends on its kind: the
// id of an item or a piece of equipment; a hero's static id and level.
inline Msg::LootObject Thing(Msg::TObjectType kind, int32_t num, int32_t param1 = 0,
                             int32_t param2 = 0, int32_t param3 = 0) {
    Msg::LootObject thing;
    thing.set_objtype(kind);
    thing.set_num(num);
    thing.set_param1(param1);
    thing.set_param2(param2);
    thing.set_param3(param3);
    return thing;
}

}  // namespace config
