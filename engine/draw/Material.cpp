/*
 * Keeps the named values of materials and finds the one that counts. Names become numbers through
 * Id; Get looks in the material, then in the globals, then in Plain's values, and gives zeros if
 * none has it. Changes go through Put, whose answer decides whether a version goes up.
 */
#include "engine/draw/Material.h"

#include <string>
#include <unordered_map>

#include "engine/core/Log.h"
#include "engine/draw/Looks.h"

namespace engine {
namespace {

Color ToColor(const Vec4& value) {
    return {value.r, value.g, value.b, value.a};
}
Vec4 ToVector(const Color& color) {
    return {color.r, color.g, color.b, color.a};
}

}  // namespace

MaterialRef Material::Shared(std::string_view look) {
    static std::unordered_map<std::string, MaterialRef> shared;
    auto& material = shared[std::string(look)];
    // An unknown look is kept under its own name too, so it is logged here only once.
    if (!material) material = New(look);
    return material;
}

MaterialRef Material::New(std::string_view look) {
    auto material = std::make_shared<Material>();
    material->_look = Look::Find(look);
    if (material->_look < 0) {
        Log::Error("material look {} is unknown", look);
        material->_look = 0;
    }
    // Plain's values stay out, so that global ones reach them.
    if (material->_look > 0)
        for (auto& [name, value] : Look::All()[material->_look].values) material->Put(name, value);
    return material;
}

void Material::Set(std::string_view name, const Color& value) {
    Put(name, ToVector(value));
}
Color Material::ColorOf(std::string_view name) const {
    return ToColor(Get(Id(name)));
}

void Material::SetGlobal(std::string_view name, float value) {
    PutGlobal(name, Vec4(value));
}
void Material::SetGlobal(std::string_view name, const Color& value) {
    PutGlobal(name, ToVector(value));
}

int Material::Id(std::string_view name) {
    static std::unordered_map<std::string, int> ids;
    // The number is the count of names before this one. It never changes, so callers may keep it.
    return ids.try_emplace(std::string(name), static_cast<int>(ids.size())).first->second;
}

const Vec4& Material::Get(int id) const {
    static const Vec4 none(0);
    static const Values plain = [] {
        Values values;
        for (auto& [name, value] : Look::All()[0].values) Put(values, Id(name), value);
        return values;
    }();
    // A "Grey" material has its own _Grey, which a global one doesn't reach; its _Bright, unless
    // set, is the global one, else Plain's 1. The reference points into a vector and may not
    // outlast the next change.
    for (const Values* values : {&_values, static_cast<const Values*>(&Globals()), &plain})
        if (auto value = Find(*values, id)) return *value;
    return none;
}

bool Material::Moves() const {
    return Look::All()[static_cast<size_t>(_look)].moves;
}

Material::Values& Material::Globals() {
    static Values globals;
    return globals;
}

const Vec4* Material::Find(const Values& values, int id) {
    for (auto& value : values)
        if (value.id == id) return &value.value;
    return nullptr;
}

bool Material::Put(Values& values, int id, const Vec4& value) {
    auto known = const_cast<Vec4*>(Find(values, id));
    // An equal value counts as no change, so the version stays as it was.
    if (known && *known == value) return false;
    if (known)
        *known = value;
    else
        values.push_back({id, value});
    return true;
}

}  // namespace engine
