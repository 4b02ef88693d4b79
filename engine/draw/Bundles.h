#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "engine/draw/DrawList.h"
#include "engine/draw/Material.h"

namespace engine {

// Puts neighbours in a list together that the graphics card draws in one call: it knows several
// textures and materials at once, and each corner says which of them are its own.
class Bundles {
 public:
    static constexpr size_t KTextures = 8;  // every card takes as many
    static constexpr size_t KMaterials = 16;

    struct Bundle {
        std::vector<TextureRef> textures;
        std::vector<MaterialRef> materials;
        Rect clip;
        uint32_t firstIndex, indexCount;
    };
    // What a corner takes of its bundle.
    struct Choice {
        uint8_t texture = 0, material = 0;
        uint16_t unused = 0;  // cards like places that can be divided by four
    };

    // Whether neighbours come together; else each command stays alone.
    explicit Bundles(bool joins = true) : _joins(joins) {}

    void Clear();
    void Collect(const std::vector<DrawList::Command>& commands,
                 const std::vector<uint32_t>& indices, size_t cornerCount);

    std::span<const Bundle> All() const { return {_all.data(), _count}; }
    const std::vector<Choice>& Choices() const { return _choices; }  // by corner

 private:
    Bundle& Add(const DrawList::Command& first);

    bool _joins;
    std::vector<Bundle> _all;  // those behind the count keep their memory for the next list
    size_t _count = 0;
    std::vector<Choice> _choices;
};

}  // namespace engine
