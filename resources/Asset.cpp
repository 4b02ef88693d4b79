#include "resources/Asset.h"

#include "engine/core/Digest.h"
#include "engine/core/Files.h"

namespace resources {

using namespace engine;

COMPONENT(Asset) {
    it.Has("isUpdateDataClose", &Asset::isUpdateDataClose);
}

void Asset::OnCreate() {
    Ins = this;
    Host().SurviveSceneChanges();
    if (auto patch = Files::Read(Folders::writable + "/" + KIFixFileName)) KIFixMD5 = Md5(*patch);
}

// Until the archive's reader stands, there is nothing to update.
Routine Asset::UpdateCheckNew() {
    UpdateDataFailed = false;
    UpdateDataRet = true;
    co_return;
}

Routine Asset::UpdateCheckNewCheck(bool& haveUpdate) {
    haveUpdate = false;
    co_return;
}

}  // namespace resources
