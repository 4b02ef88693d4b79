#include "config/GameConfigManager.h"
#include "engine/core/Files.h"
#include "engine/web/Web.h"
#include "framework/GetString.h"
#include "resources/Asset.h"

namespace resources {

using namespace engine;

namespace {

// The archive's address after this prefix; empty when the list has none.
std::string AddressIn(const std::string& list, const std::string& prefix) {
    size_t begin = list.find(prefix);
    if (begin == list.npos) return "";
    begin += prefix.size();
    size_t end = list.find("]]", begin);
    return end == list.npos ? "" : list.substr(begin, end - begin);
}

std::string Prefix() {
    auto& build = config::GameConfigManager::instance();
    return "[[" + std::to_string(build.MainVersion) + "_" + std::to_string(build.MinorVersion) +
           "_" + std::to_string(build.BuildVersion) + "=";
}

}  // namespace

Routine Asset::UpdateCheck() {
    if (!Begin()) co_return;
    auto& answer = co_await Web::Get(verUrl);
    if (!answer.IsOk()) {
        Fail(answer.error);
        co_return;
    }
    UpdateDataStr = framework::GetString("UI_UpdateDataCheck");
    auto address = AddressIn(answer.body, Prefix());
    verStr = Prefix() + address;
    if (address.empty() || Files::Read(VersionPath()) == verStr)
        EndWithNothing();
    else
        _update = Run(UpdateZip(address));
}

}  // namespace resources
