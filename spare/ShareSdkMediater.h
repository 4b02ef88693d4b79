#pragma once

#include <string>

namespace spare {

// The account of a social network that is linked to this installation, and a login that only tries
// it out.
class ShareSdkMediater {
 public:
    static constexpr int FbLoginItemId = 110066;  // the gift for a linked account
    bool is_fb_test = false;

    void Login();
    void LogOut();
    bool IsLogin() const;
    static std::string GetFBLoginName();
    void SendFBLoginReward();
    void OnRecvFBLoginReward();
};

}  // namespace spare
