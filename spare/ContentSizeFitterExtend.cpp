/*
 * Sets the least and the most size between which a panel follows its content. Enabling resets
 * these bounds, SetMaxWidth changes them, and both then rebuild the host.
 */
#include "spare/ContentSizeFitterExtend.h"

#include <algorithm>

#include "engine/core/Log.h"

namespace spare {

using namespace engine;

COMPONENT(ContentSizeFitterExtend) {
    it.Inherits<Fitter>();
}

void ContentSizeFitterExtend::OnEnable() {
    SetFits(Side::Both);
    SetLeast({KWidth, KLeastHeight});
    SetMost({KWidth, 1e9f});
    Fitter::OnEnable();
    Rebuild(Host());
}

void ContentSizeFitterExtend::SetMaxWidth(float value) {
    Log::Info(std::to_string(value));
    // The least width must not exceed the most: 300 gives exactly 300, while 800 gives 560 to 800.
    SetLeast({std::min(value, KWidth), KLeastHeight});
    SetMost({value, 1e9f});
    Rebuild(Host());
}

}  // namespace spare
