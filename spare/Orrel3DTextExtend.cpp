/*
 * Turns the template's link and name into one anchor with the name in brackets, and opens the
 * address when it is clicked.
 */
#include "spare/Orrel3DTextExtend.h"

#include "engine/core/Log.h"
#include "engine/device/Device.h"

namespace spare {

using namespace engine;

COMPONENT(Orrel3DTextExtend) {
    it.Has("link", &Orrel3DTextExtend::mLink);
    it.Has("name", &Orrel3DTextExtend::mName);
}

void Orrel3DTextExtend::OnCreate() {
    LinkText::OnCreate();
    SetText("<a href=" + mLink + ">[" + mName + "]</a>");
    onHrefClick.Add(this, [](const std::string& target) {
        Device::OpenAddress(target);
        Log::Info("超链接信息：{}", target);
    });
}

}  // namespace spare
