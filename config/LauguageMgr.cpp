/*
 * Looks up a text by its id; one that is not found gives the missing text, and a warning unless
 * the id is empty.
 */
#include "config/LauguageMgr.h"

#include "engine/core/Log.h"

namespace config {

LauguageMgr& LauguageMgr::GetInstance() {
    static LauguageMgr manager;
    return manager;
}

Text LauguageMgr::ShowText(const std::string& lauguageID) const {
    auto text = _texts.AppSetting().find(lauguageID);
    if (text != _texts.AppSetting().end()) return text->second;
    if (!lauguageID.empty()) engine::Log::Warning("no text for the id " + lauguageID);
    return Text::Missing();
}

}  // namespace config
