#pragma once

#include <string_view>

namespace resources {

// The runtime that replaces operations of the client by those of a patch file. This build has none:
// the stand-in reports the file and replaces nothing.
class HotPatch {
 public:
    virtual ~HotPatch() = default;
    virtual void Load(std::string_view patch);

    static HotPatch& Current();
    static void SetCurrent(HotPatch* runtime);  // none: the stand-in
};

}  // namespace resources
