#pragma once

#include <string>
#include <string_view>

#include "engine/core/Routine.h"

namespace boot {

// The files that the start brings up to date beside tables and script: the resource archive and
// the patch. The resources' floor fills it; until then the server is asked, and nothing is fetched.
class GameFiles {
 public:
    virtual ~GameFiles() = default;

    // The built-in data has been unpacked, where that is needed.
    virtual bool IsUnpacked() { return true; }

    // ---- the resource archive
    // Asks the server, and fetches and unpacks what is new. IsReady or HasFailed tells the end.
    virtual engine::Routine UpdateArchive();
    virtual bool IsReady() const { return _isReady; }
    virtual bool HasFailed() const { return false; }
    virtual std::string Progress() const { return ""; }  // for the player
    // Only asks: whether another archive is wanted.
    virtual engine::Routine CheckArchive(bool& isOutdated);

    // ---- the patch, a file of code
    virtual std::string PatchName() const { return "tavern.patch.bytes"; }
    virtual std::string PatchDigest() const { return ""; }  // empty when there is none
    virtual void DeletePatch() {}
    // Throws Error when the signature is none of the build's key; then the old one stays.
    virtual void SavePatch(std::string_view bytes, const std::string& signature);
    virtual void LoadPatch() {}

    static GameFiles& Current();
    static void SetCurrent(GameFiles* files);  // none: nothing to update

 private:
    bool _isReady = false;
};

}  // namespace boot
