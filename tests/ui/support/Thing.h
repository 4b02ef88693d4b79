#pragma once

#include "proto/Enums.pb.h"
#include "proto/Records.pb.h"

// What a bag holds or an award gives. What its params say depends on its kind.
inline Msg::LootObject Thing(Msg::TObjectType kind, int num, int param1 = 0, int param2 = 0,
                             int param3 = 0) {
    Msg::LootObject thing;
    thing.set_objtype(kind);
    thing.set_num(num);
    thing.set_param1(param1);
    thing.set_param2(param2);
    thing.set_param3(param3);
    return thing;
}
