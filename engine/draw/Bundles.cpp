/*
 * Joins neighbouring draw commands into bundles and notes for each corner which of its bundle's
 * textures and materials it uses. Only the newest bundle is tried for a command, so the drawing
 * order stays as it was. A bundle is one run of indices, which needs commands whose indices follow
 * one another without gaps.
 */
#include "engine/draw/Bundles.h"

#include <algorithm>

#include "engine/draw/Looks.h"

namespace engine {
namespace {

// Other ways of painting have values that a call has only once.
bool IsPlain(const MaterialRef& material) {
    return !material || Look::All()[static_cast<size_t>(material->Look())].paint == "Plain";
}

// The place of one among them; behind the last for a new one.
template <class Ref>
size_t PlaceOf(const Ref& one, const std::vector<Ref>& all) {
    return static_cast<size_t>(std::find(all.begin(), all.end(), one) - all.begin());
}

template <class Ref>
uint8_t Take(const Ref& one, std::vector<Ref>& all) {
    const size_t place = PlaceOf(one, all);
    // Fits has left room in a joined bundle, and a new one is empty, so the place fits into a
    // byte.
    if (place == all.size()) all.push_back(one);
    return static_cast<uint8_t>(place);
}

bool Fits(const DrawList::Command& command, const Bundles::Bundle& bundle) {
    // The first material speaks for all: a bundle holds either plain ones or a single other one.
    const auto& material = bundle.materials.front();
    return command.clip == bundle.clip &&
           (command.material == material || (IsPlain(command.material) && IsPlain(material))) &&
           PlaceOf(command.texture, bundle.textures) < Bundles::KTextures &&
           PlaceOf(command.material, bundle.materials) < Bundles::KMaterials;
}

}  // namespace

void Bundles::Clear() {
    // Clearing lets go of the textures and materials, also in bundles behind the count, while the
    // vectors keep their memory.
    for (auto& bundle : _all) {
        bundle.textures.clear();
        bundle.materials.clear();
    }
    _count = 0;
    _choices.clear();
}

Bundles::Bundle& Bundles::Add(const DrawList::Command& first) {
    if (_count == _all.size()) _all.emplace_back();
    Bundle& bundle = _all[_count++];
    bundle.clip = first.clip;
    bundle.firstIndex = first.firstIndex;
    bundle.indexCount = 0;
    return bundle;
}

void Bundles::Collect(const std::vector<DrawList::Command>& commands,
                      const std::vector<uint32_t>& indices, size_t cornerCount) {
    Clear();
    _choices.resize(cornerCount);
    for (auto& command : commands) {
        const bool joins = _joins && _count > 0 && Fits(command, _all[_count - 1]);
        Bundle& bundle = joins ? _all[_count - 1] : Add(command);
        bundle.indexCount += command.indexCount;
        const Choice choice{Take(command.texture, bundle.textures),
                            Take(command.material, bundle.materials)};
        // A corner has room for one choice: if two commands shared it, the later one would win.
        for (uint32_t i = 0; i < command.indexCount; ++i)
            _choices[indices[command.firstIndex + i]] = choice;
    }
}

}  // namespace engine
