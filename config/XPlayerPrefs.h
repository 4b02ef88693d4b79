#pragma once

#include "config/StoredValue.h"

namespace Msg {
enum TLoginType : int;
}

namespace config {

// The player's settings on this device, shared by all accounts and servers.
//     if (XPlayerPrefs::instance().PictureQuality == 1) ...
//     XPlayerPrefs::instance().MusicVolume = 0.5f;
class XPlayerPrefs {
 public:
    enum EFightAccelerationState : int32_t { AccelerationClose = 1, AccelerationOpen = 5 };
    enum ESkadaState : int32_t { SkadaClose = 0, SkadaOpen = 1 };

    static XPlayerPrefs& instance();

    StoredValue<float> GlobalVolume{"GlobalVolume", 1};
    StoredValue<float> SoundVolume{"SoundVolume", 1};  // of the sounds Noisy, UI and Skill
    StoredValue<float> MusicVolume{"MusicVolume", 1};
    StoredValue<int32_t> PictureQuality{"PictureQuality", 1};  // 1 high, 0 low
    StoredValue<Msg::TLoginType> LoginType{"LoginType", Msg::TLoginType(0)};
    const StoredFlag IsFirstBoot{"IsFirstBoot", 0, 1};
    StoredFlag IsStoryWatched{"IsStoryWatched", 1, 0};
    StoredFlag IsFirstEnterGame{"IsFirstEnterGame", 0, 1};
    // The time scale of the battle.
    StoredValue<EFightAccelerationState> FightAccelerationState{"FightAccelerationState",
                                                                AccelerationClose};
    StoredValue<ESkadaState> SkadaState{"SkadaState", SkadaClose};  // the hub's battle statistics

    // The language's number (LanguageManager::TLanguageType). The first read takes the device's
    // language and keeps it.
    int32_t RecordLanguage();
    void SetRecordLanguage(int32_t language);

    // The hub's battle controls: 1 as designed, else mirrored.
    int32_t GetControlMethod() const { return _controlMethod; }
    void SetControlMethod(int32_t method) { _controlMethod = method; }
    // 0 fixed, 1 following from behind.
    int32_t GetIdleCameraMode() const;
    void SetIdleCameraMode(int32_t mode);

    // The developers' test bench.
    std::string GetHeroData() const { return _heroData; }
    void SetHeroData(const std::string& data) { _heroData = data; }
    std::string GetEnemyData() const { return _enemyData; }
    void SetEnemyData(const std::string& data) { _enemyData = data; }
    void DeleteKey(const std::string& key) { engine::Settings::Remove(key); }

    // Kept on the device, read by nothing yet.
    StoredValue<std::string> language{"language", ""}, KEY_UUID{"KEY_UUID", ""};
    StoredFlag MusicState{"MusicState", 0, 1}, SfxState{"SfxState", 0, 1};  // yes: on
    StoredFlag NotificationSetting{"NotificationSetting", 0, 1},
        AutoSkillState{"AutoSkillState", 0, 1};
    StoredFlag ReplaykitState{"ReplaykitState", 1, 0},
        ReplaykitVoiceState{"ReplaykitVoiceState", 1, 0};
    StoredFlag ReplaykitCameraState{"ReplaykitCameraState", 1, 0};
    StoredValue<int32_t> NotificationDialogTimes{"NotificationDialogTimes", 0};
    StoredValue<int32_t> IsCampGuide{"IsCampGuide", 0}, IsFBLogin{"IsFBLogin", 0};

    // The room that a notch takes at the top and the bottom of the screen.
    bool bool_isIphoneX() const;
    float float_TopOffset() const;
    float float_BottomOffset() const;

 private:
    StoredValue<int32_t> _controlMethod{"ControlMethod", 1};
    StoredValue<std::string> _heroData{"KEY_Hero", ""}, _enemyData{"KEY_Enemy", ""};
};

}  // namespace config
