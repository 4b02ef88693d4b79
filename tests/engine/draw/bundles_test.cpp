/*
 * Checks which neighbouring draw commands are collected into one bundle and which stay apart. Add
 * appends one quad with its command to the list, and Collected bundles the whole list anew.
 */
#include "engine/draw/Bundles.h"

#include "tests/engine/draw/DrawTest.h"

using namespace engine;

namespace {

struct BundlesTest : DrawTest {
    void Add(const TextureRef& texture, const MaterialRef& material = nullptr,
             const Rect& clip = {0, 0, 1000, 2000}) {
        const auto corner = static_cast<uint32_t>(list.vertices.size());
        const auto index = static_cast<uint32_t>(list.indices.size());
        list.vertices.resize(corner + 4);
        // Two triangles share corners 0 and 2; the second quad gets 4 5 6 4 6 7.
        for (uint32_t i : {0, 1, 2, 0, 2, 3}) list.indices.push_back(corner + i);
        list.commands.push_back({texture, material, clip, index, 6});
    }
    std::span<const Bundles::Bundle> Collected() {
        bundles.Collect(list.commands, list.indices, list.vertices.size());
        return bundles.All();
    }

    DrawList list;
    Bundles bundles;
};

}  // namespace

TEST_F(BundlesTest, NeighboursComeTogetherUntilNoTextureIsFree) {
    std::vector<TextureRef> textures;
    for (size_t i = 0; i < Bundles::KTextures + 1; ++i)
        textures.push_back(std::make_shared<Texture>());
    for (size_t i = 0; i < Bundles::KTextures; ++i) Add(textures[i]);
    // Its texture is already in the bundle, so it joins in spite of its other material. The next
    // quad needs one texture too many and opens the second bundle.
    Add(textures[3], Material::New("Grey"));
    Add(textures.back());
    auto all = Collected();
    ASSERT_EQ(all.size(), 2u);
    EXPECT_EQ(all[0].indexCount, 6 * (Bundles::KTextures + 1));
    EXPECT_EQ(all[1].firstIndex, all[0].indexCount);
    // Choices are kept per vertex, four to a quad.
    const auto& grey = bundles.Choices()[4 * Bundles::KTextures];
    EXPECT_EQ(all[0].textures[grey.texture], textures[3]);
    EXPECT_EQ(all[0].materials[grey.material]->Number("_Grey"), 1);
}

TEST_F(BundlesTest, AnotherClipOrWayOfPaintingStaysApart) {
    Add(nullptr);
    Add(nullptr, nullptr, {0, 0, 5, 5});
    EXPECT_EQ(Collected().size(), 2u);
    Add(nullptr, Material::New("Shine"), {0, 0, 5, 5});
    Add(nullptr, Material::New("Shine"), {0, 0, 5, 5});
    // The two Shine quads don't even join each other: 2 + 2.
    EXPECT_EQ(Collected().size(), 4u);
}
