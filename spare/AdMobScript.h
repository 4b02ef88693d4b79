/*
 * Two sources of rewarded films that never have one ready: IsReady is false for every kind, and
 * loading or showing starts nothing beyond a log line. The first one also takes the notices of a
 * network and logs them. Its reward goes through shared state: IsReWard has to be set before the
 * film closes, and the closing then calls CompleteCallback.
 */
#pragma once

#include <array>
#include <functional>
#include <string>

#include "engine/core/Log.h"

namespace spare {

// Films of a further network, which doesn't bring any yet.
class AdMobScript {
 public:
    enum Kind {
        AdTypeRandomAward,
        AdTypeStoreDiamond,
        AdTypeDaily,
        AdTypeTreasureHuntQuest,
        AdTypeAlchemy
    };
    // Both lists follow the order of Kind, so a new kind needs an entry at the same place in each.
    static constexpr std::array<const char*, 5> ad_type_string = {
        "随机奖励广告", "商城钻石广告", "每日广告", "寻宝任务广告", "炼金广告"};
    static constexpr std::array<const char*, 5> ad_type_scene = {"主界面", "商城", "主界面",
                                                                 "寻宝任务", "炼金"};
    std::array<std::string, 5> ad_type_ary;  // the network's ids of each kind
    std::string cur_ad_type;
    bool IsReqLoad = false, IsReWard = false, IsLoadFromStoreFree = false;
    std::function<void()> CompleteCallback;

    bool IsReady(int) const { return false; }
    void LoadAd() {}
    void ShowAd() { engine::Log::Info("ShowAd"); }

    // ---- the network's notices
    void HandleRewardBasedVideoLoaded() { Tell("Loaded"); }
    void HandleRewardBasedVideoOpened() { Tell("Opened"); }
    void HandleRewardBasedVideoStarted() { Tell("Started"); }
    void HandleRewardBasedVideoClosed() {
        Tell("Closed");
        // The flag is cleared before the callback runs, so one reward is paid at most once, even
        // if the callback leads to another closing. Without a callback the flag is cleared all the
        // same.
        if (std::exchange(IsReWard, false) && CompleteCallback) CompleteCallback();
        if (!cur_ad_type.empty()) LoadAd();
    }

 private:
    static void Tell(const char* what) {
        engine::Log::Info("HandleRewardBasedVideo{} event received", what);
    }
};

// And of another one.
class ADOrrel {
 public:
    std::string gameId, cur_ad_type;
    std::array<std::string, 5> ad_type_ary;  // rewarded video, store, progressive, hunt, gold
    std::function<void()> CompleteCallback;

    void Init() {}
    void ShowAd() {}
    bool IsReady(int) const { return false; }
};

}  // namespace spare
