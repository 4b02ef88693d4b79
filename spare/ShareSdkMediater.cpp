/*
 * Keeps the linked account as two texts in the device's settings, so the login state is read from
 * there and not from a field. Login writes its fixed test account only while is_fb_test is set;
 * the reward methods just log.
 */
#include "spare/ShareSdkMediater.h"

#include "engine/core/Log.h"
#include "engine/device/Settings.h"

namespace spare {

using engine::Settings;

constexpr const char *FBIdKey = "fb_id_key", *FBNameKey = "fb_name_key";

void ShareSdkMediater::Login() {
    if (!is_fb_test) return;
    Settings::SetText(FBIdKey, "facebooktest id");
    Settings::SetText(FBNameKey, "facebooknameaaa");
}

void ShareSdkMediater::LogOut() {
    Settings::SetText(FBIdKey, "");
    Settings::SetText(FBNameKey, "");
}

bool ShareSdkMediater::IsLogin() const {
    // The id alone decides; the name isn't looked at.
    return !Settings::Text(FBIdKey).empty();
}

std::string ShareSdkMediater::GetFBLoginName() {
    return Settings::Text(FBNameKey);
}

void ShareSdkMediater::SendFBLoginReward() {
    engine::Log::Info("SendFBLoginReward");
}

void ShareSdkMediater::OnRecvFBLoginReward() {
    engine::Log::Info("OnRecvFBLoginReward");
}

}  // namespace spare
