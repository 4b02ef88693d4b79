/*
 * Turns repeated protobuf entries into ordered maps and back.
 */
#include "proto/Maps.h"

#include <gtest/gtest.h>

#include "proto/Heroes.pb.h"
#include "tests/proto/support/Schema.h"

using Places = engine::OrderedMap<int64_t, int>;

TEST(Maps, KeepTheOrderOfArrivalAndTheLaterValue) {
    Msg::FormationInfo formation;
    // Key 9 arrives first with 1 and last with 4: it keeps its first place and takes the 4. The
    // third entry has no key, which reads as 0.
    ASSERT_TRUE(formation.ParseFromString(
        Bytes("12 04 08 09 10 01 12 04 08 03 10 02 12 02 10 05 12 04 08 09 10 04")));
    EXPECT_EQ(proto::ToMap(formation.formation()), (Places{{9, 4}, {3, 2}, {0, 5}}));
}

TEST(Maps, ReplaceTheEntries) {
    Msg::FormationInfo formation;
    formation.add_formation()->set_key(1);
    Places places = {{8, 1}, {2, 3}};
    // The entry with key 1 has to be gone afterwards, not joined by the new ones.
    proto::FromMap(places, formation.mutable_formation());
    EXPECT_EQ(proto::ToMap(formation.formation()), places);

    Msg::HeroStarUpMultiR request;
    engine::OrderedMap<int64_t, Msg::HeroIDs> materials;
    materials[5].add_heroidlist(7);
    proto::FromMap(materials, request.mutable_heroandmaterial());
    EXPECT_EQ(request.heroandmaterial(0).value().heroidlist(0), 7);
}
