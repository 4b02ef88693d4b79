// The part of QuickSdkMediator that tries out what else the aggregator offers.
#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "sdk/maker/QuickSdkMediator.h"

namespace sdk {
namespace {

// Stands in for a player's name in both test roles below, so that no real role is needed to try
// the calls.
constexpr const char* KTestName = "Hazel";
constexpr const char* KTestAddress = "https://example.com/";

// Has internal linkage, like the function of the same name beside the login code, so the two don't
// clash. This one takes its title from the caller.
void showLog(std::string_view title, std::string_view message) {
    engine::Log::Info("title: {}, message: {}", title, message);
}

}  // namespace

// Replaces the whole of role_info, which BuyProductID sends with each payment. A purchase made
// afterwards carries this test role until DoCreatRole, DoEnterGame or DoUpdateRoleInfo stores
// another. The aggregator isn't told of it here.
void QuickSdkMediator::InitTestRoleInfo() {
    role_info = {.ServerName = "火星服务器",
                 .ServerID = "1",
                 .gameRoleName = KTestName,
                 .gameRoleID = "000001",
                 .gameRoleBalance = "0",
                 .VipLevel = "1",
                 .gameRoleLevel = "1",
                 .partyName = "同济会",
                 .roleCreateTime = "roleCreateTime",
                 .gameRoleGender = "男",
                 .gameRolePower = "38",
                 .partyId = "1100",
                 .professionId = "11",
                 .profession = "法师",
                 .partyRoleId = "1",
                 .partyRoleName = "帮主",
                 .friendlist = "无"};
}

// Leaves IsInitOk as it is: after one successful start, DoLogin goes on signing in directly while
// this one runs. Its result arrives in OnInitSuccess or OnInitFailed like that of the first.
void QuickSdkMediator::reInit() {
    Aggregator::Current().Init();
}

void QuickSdkMediator::onEnterUserCenter() {
    Aggregator::Current().Call(Aggregator::EnterUserCenter);
}

void QuickSdkMediator::onEnterBBS() {
    Aggregator::Current().Call(Aggregator::EnterForum);
}

void QuickSdkMediator::onEnterCustomer() {
    Aggregator::Current().Call(Aggregator::EnterCustomerCenter);
}

void QuickSdkMediator::onGetGoodsInfos() {
    showLog("onGetGoodsInfos", "onGetGoodsInfos 方法已被调用");
    // The call returns nothing, so the line logged above shows only that it was made, not that
    // goods were found.
    Aggregator::Current().Call(Aggregator::QueryGoods);
}

void QuickSdkMediator::onEnterYunKeFuCenter() {
    // This role is built on the spot and leaves role_info alone, so payments aren't affected.
    // Fields after roleCreateTime aren't named and keep their defaults.
    Aggregator::Current().EnterCloudCustomerCenter({.ServerName = "火星服务器",
                                                    .ServerID = "1",
                                                    .gameRoleName = KTestName,
                                                    .gameRoleID = "11111",
                                                    .gameRoleBalance = "0",
                                                    .VipLevel = "1",
                                                    .gameRoleLevel = "1",
                                                    .partyName = "同济会",
                                                    .roleCreateTime = "roleCreateTime"});
}

void QuickSdkMediator::onCallSDKShare() {
    // One address serves as image path, image address and link, since all three fields need some
    // text for a trial.
    Aggregator::Current().CallShare({.title = "这是标题",
                                     .content = "这是描述",
                                     .imagePath = KTestAddress,
                                     .imageAddress = KTestAddress,
                                     .link = KTestAddress,
                                     .type = "url_link",
                                     .target = "0",
                                     .extra = "extenal"});
}

void QuickSdkMediator::onShowToolbar() {
    constexpr int32_t KLowerLeft = 5;
    // The place is a plain number to the aggregator; the constant only gives it a name.
    Aggregator::Current().ShowToolbar(KLowerLeft);
}

void QuickSdkMediator::onHideToolbar() {
    Aggregator::Current().HideToolbar();
}

void QuickSdkMediator::onPauseGame() {
    // The game's clock is stopped here by hand, before the aggregator is asked for its own pause,
    // so the game halts even where that call does nothing.
    engine::Clock::SetScale(0);
    Aggregator::Current().Call(Aggregator::PauseGame);
}

// Sets the scale to 1 whatever it was before the pause, so another speed isn't restored. The
// aggregator isn't told, as its list of functions has a pause but no counterpart.
void QuickSdkMediator::onResumeGame() {
    engine::Clock::SetScale(1);
}

// Ids stay out of the log: these tell only whether there is one.
void QuickSdkMediator::onUserId() {
    // The aggregator's default answer is an empty text, so "none" also appears where no store
    // stands behind it.
    showLog("userId", Aggregator::Current().UserId().empty() ? "none" : "known");
}

void QuickSdkMediator::ongetDeviceId() {
    showLog("deviceId", Aggregator::Current().DeviceId().empty() ? "none" : "known");
}

void QuickSdkMediator::onChannelType() {
    showLog("channelType", std::to_string(Aggregator::Current().ChannelType()));
}

void QuickSdkMediator::onFuctionSupport(int32_t function) {
    // Function has a fixed underlying type, so any int32_t can be cast to it. 105 becomes
    // RegisterRealName, while a number outside the list is passed on as it is and left to the
    // aggregator to judge.
    const auto asked = static_cast<Aggregator::Function>(function);
    showLog("fuctionSupport", Aggregator::Current().IsSupported(asked) ? "yes" : "no");
}

void QuickSdkMediator::onGetConfigValue(const std::string& key) {
    // A key without a value still gives a line, with nothing after the colon.
    showLog("onGetConfigValue", key + ": " + Aggregator::Current().ConfigValue(key));
}

}  // namespace sdk
