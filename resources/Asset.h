#pragma once

#include <string>
#include <string_view>

#include "engine/core/Component.h"

namespace resources {

// Keeps the two things current that the client downloads beside its tables: the resource archive,
// which brings new bundles, and the patch file. A template puts it into the boot scene; it survives
// scene changes.
//
//     asset->Run(asset->UpdateCheckNew());     // asset = Asset::Ins; then read every 0.1 seconds:
//     UpdateDataRet                            // go on with the login
//     UpdateDataFailed                         // tell the player, then log in anew
//     UpdateDataStr                            // until one of them is set, show this
class Asset : public engine::Component {
 public:
    static inline engine::Ref<Asset> Ins;

    // ---- the resource archive
    // Asks the server whether the archive is current, and fetches and unpacks another one if not.
    // An update goes on when the login that began it ends; the next check then waits for it.
    engine::Routine UpdateCheckNew();
    bool UpdateDataRet = false;     // there is nothing more to do
    bool UpdateDataFailed = false;  // no answer, a failed download, a damaged archive
    std::string UpdateDataStr;      // how far it is, for the player

    // While playing it only looks: whether the server wants another archive or none. Without an
    // answer haveUpdate keeps its value.
    engine::Routine UpdateCheckNewCheck(bool& haveUpdate);

    // ---- the patch file
    static constexpr const char* KIFixFileName = "tavern.patch.bytes";
    std::string KIFixMD5;  // of the stored one; empty when there is none
    // Throws Error when it isn't signed, and the old one stays, or when it can't be written.
    void SaveIFix(std::string_view data, const std::string& signature);
    // Hands the stored one to the hot-patch runtime, if its signature still holds.
    void LoadIFix();
    void DeleteIFix();

    // Set in the scene: no archive is asked for.
    bool isUpdateDataClose = false;

    void OnCreate() override;
};

}  // namespace resources
