#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "engine/core/Component.h"
#include "net/MainClient.h"
#include "proto/Login.pb.h"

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
    static constexpr const char* KResourceUpdateZipName = "resourceUpdate.zip";
    // Asks the server whether the archive is current, and fetches and unpacks another one if not.
    // An update goes on when the login that began it ends; the next check then waits for it.
    engine::Routine UpdateCheckNew();
    bool UpdateDataRet = false;     // there is nothing more to do
    bool UpdateDataFailed = false;  // no answer, a failed download, a damaged archive
    std::string UpdateDataStr;      // how far it is, for the player

    // While playing it only looks: whether the server wants another archive or none.
    engine::RoutineOf<bool> UpdateCheckNewCheck();

    // The same by a list on the web, which has "[[MAIN_MINOR_BUILD=ADDRESS]]" for each build of the
    // client. No login asks for it.
    engine::Routine UpdateCheck();
    std::string verUrl;  // of the list; set in the scene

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

 private:
    struct Question {
        net::Request request;
        std::shared_ptr<Msg::ResourceUpdateZipCheckA> answer;
        double end;  // real time until which it waits
        bool IsOver() const;
    };
    Question Ask();
    void Obey(const Msg::ResourceUpdateZipCheckA& answer);
    void DeleteRUZ();

    static std::string VersionPath();
    bool Begin();
    void EndWithNothing();
    engine::Routine UpdateZip(std::string address);
    engine::Routine Download(std::string address);
    engine::Routine DeBuildZip();
    void Fail(std::string_view reason);

    engine::RoutineRef _update;  // one at a time
    std::string verStr;          // the list's entry that it follows, stored once it is unpacked
};

}  // namespace resources
