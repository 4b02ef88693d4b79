/*
 * Loads the older texts once, when GetInstance is first called, and looks them up by id.
 */
#include "spare/LauguageMgr.h"

#include "engine/core/Log.h"
#include "spare/ConfigManagerByJson.h"

namespace spare {

LauguageMgr::LauguageMgr() {
    // If loading fails the map stays empty, and each look-up ends as missing.
    engine::Guard("the older texts",
                  [this] { _texts = ConfigManagerByJson("LauguageJSONConfig").AppSetting(); });
}

LauguageMgr& LauguageMgr::GetInstance() {
    static LauguageMgr manager;
    return manager;
}

config::Text LauguageMgr::ShowText(const std::string& lauguageID) const {
    auto text = _texts.find(lauguageID);
    if (text != _texts.end()) return text->second;
    // An empty id is missing without a log line; an unknown one is logged.
    if (!lauguageID.empty())
        engine::Log::Error(
            "Mirelow.LauguageMgr/ShowText()/ Query is Null!  Parameter lauguageID: {}", lauguageID);
    return config::Text::Missing();
}

}  // namespace spare
