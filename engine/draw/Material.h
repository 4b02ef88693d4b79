#pragma once

#include <algorithm>
#include <cstdint>
#include <memory>
#include <string_view>
#include <vector>

#include "engine/core/Math.h"

namespace engine {

class Material;
using MaterialRef = std::shared_ptr<Material>;

// How a picture is coloured on its way to the screen: a look (see Looks.h) with named values. A
// value that the material doesn't have is the global one, else the look's own.
class Material {
 public:
    // The one that all share who ask for this look: "Plain", "Grey", "Additive", "Shine" ... An
    // unknown look is one line in the log and draws plainly.
    static MaterialRef Shared(std::string_view look);
    // One of its own, to change values without touching others.
    static MaterialRef New(std::string_view look);
    MaterialRef Copy() const { return std::make_shared<Material>(*this); }

    void Set(std::string_view name, float value) { Put(name, Vec4(value)); }
    void Set(std::string_view name, const Color& value);
    void Switch(std::string_view name, bool isOn) { Set(name, isOn ? 1.0f : 0.0f); }
    float Number(std::string_view name) const { return Get(Id(name)).x; }
    Color ColorOf(std::string_view name) const;
    bool IsOn(std::string_view name) const { return Number(name) != 0; }

    static void SetGlobal(std::string_view name, float value);
    static void SetGlobal(std::string_view name, const Color& value);

    // For the drawing side: names as numbers.
    static int Id(std::string_view name);
    const Vec4& Get(int id) const;
    int Look() const { return _look; }
    bool Moves() const;  // looks different in each frame
    // Higher than that of all materials before, whenever one of its values or a global one changes.
    uint32_t Version() const { return std::max(_version, _globalVersion); }
    static uint32_t GlobalVersion() { return _globalVersion; }

 private:
    struct Value {
        int id;
        Vec4 value;
    };
    using Values = std::vector<Value>;
    static Values& Globals();
    static const Vec4* Find(const Values& values, int id);
    static bool Put(Values& values, int id, const Vec4& value);  // false: it was so
    void Put(std::string_view name, const Vec4& value) {
        if (Put(_values, Id(name), value)) _version = ++_lastVersion;
    }
    static void PutGlobal(std::string_view name, const Vec4& value) {
        if (Put(Globals(), Id(name), value)) _globalVersion = ++_lastVersion;
    }

    static inline uint32_t _lastVersion = 0, _globalVersion = 0;
    uint32_t _version = 0;
    int _look = 0;
    Values _values;
};

}  // namespace engine
