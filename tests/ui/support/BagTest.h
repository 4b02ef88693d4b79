/*
 * Fills the client's bag with things of many kinds, so that tests of the bag have something to
 * show.
 */
#pragma once

#include "player/parts/Bag.h"
#include "tests/ui/support/GameTest.h"
#include "tests/ui/support/Thing.h"

struct BagTest : GameTest {
    // Only the client gains it; GameTest::Have gives to the server as well.
    void Gain(const Msg::LootObject& thing) {
        player().bag->GainObject(thing, Msg::EObjectSourceType_NULL);
    }
    // One of everything that the bag can show, or much of it.
    void Fill(int of) {
        // Fragments change with i: the fourth value runs from 1 to 5 again and again, the fifth is
        // 3 for the first fifteen and 4 for the next.
        for (int i = 0; i < of; ++i) {
            Gain(Thing(Msg::EObject_Equip, i + 1, i * 3 + 1));
            Gain(Thing(Msg::EObject_Fragment, i * 7 + 3, Msg::EFragmentType_CampRandom, i % 5 + 1,
                       i / 15 + 3));
        }
        for (int id : {1, 2, 5, 11, 12, 13, 21}) Gain(Thing(Msg::EObject_UsableItem, 3, id));
        for (int kind = Msg::EObject_MagicDust; kind < Msg::EObject_UsableItem && of > 1; ++kind)
            Gain(Thing(static_cast<Msg::TObjectType>(kind), 1234 * kind));
    }
};
