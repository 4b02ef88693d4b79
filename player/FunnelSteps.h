/*
 * Holds the fixed texts that name a newcomer's steps to the publisher's services, each as a
 * constant pair of name and value. A caller hands one constant to SendEvent of ChannelReports; the
 * pairs keep no state, and nothing here depends on their order. The first block belongs to the
 * game itself, the second to loading, and their headings say how often each is told. The constants
 * are inline, so that the sources which include them share one object for each.
 */
#pragma once

#include <string_view>

namespace player {

// One of the steps by which the publisher counts how far newcomers come:
//     ChannelReports::Current().SendEvent(KTypeIdleBox);
struct FunnelStep {
    // Both are views onto string literals, which last as long as the program; a step built from a
    // temporary string would point at memory already freed. These letters are what identifies the
    // step, so a changed spelling is a changed step.
    std::string_view name, value;  // as his services know it
};

// ---- in the game: told each time
inline constexpr FunnelStep KTypeAnimationStart{"Starter Guide", "Animation Start"};
inline constexpr FunnelStep KTypeAnimationEnd{"Starter Guide", "Animation End"};
inline constexpr FunnelStep KTypeFirstDialogue{"Starter Guide", "First Dialogue"};
inline constexpr FunnelStep KTypeFirstClickGodSkill{"Starter Guide", "First Click GodSkill"};
inline constexpr FunnelStep KTypeSecondTimeDialogue{"Starter Guide", "Second time Dialogue"};
// The constant's number is written apart in the text: 101 becomes 1-1, and 108 becomes 1-8. Each
// of these eight stages has a Start and an OK, so that fights begun are counted apart from the
// others.
inline constexpr FunnelStep KTypeChallenge101Boss{"Starter Guide", "1-1BOSS Start"};
inline constexpr FunnelStep KTypeClickHeroHead{"Starter Guide", "Click Hero Head"};
inline constexpr FunnelStep KTypeChallenge101BossOk{"Starter Guide", "1-1BOSS OK"};
// Formation 1 has this step and its Save; formations 2 and 3 have only the Save.
inline constexpr FunnelStep KTypeChangeFormation1{"Starter Guide", "Change Foramtion1"};
inline constexpr FunnelStep KTypeChangeFormation1Save{"Starter Guide", "Change Formation1 Save"};
inline constexpr FunnelStep KTypeChallenge102Boss{"Starter Guide", "1-2BOSS Start"};
inline constexpr FunnelStep KTypeChallenge102BossOk{"Starter Guide", "1-2BOSS OK"};
inline constexpr FunnelStep KTypeIdleBox{"Starter Guide", "Idle Box"};
inline constexpr FunnelStep KTypeChallenge103Boss{"Starter Guide", "1-3BOSS Start"};
inline constexpr FunnelStep KTypeChallenge103BossOk{"Starter Guide", "1-3BOSS OK"};
inline constexpr FunnelStep KTypeChangeFormation2Save{"Starter Guide", "Change Formation2 Save"};
inline constexpr FunnelStep KTypeGuideHeroLvUp{"Starter Guide", "Hero LvUp"};
// Shares its name with Hero LvUp, so only the value tells the two apart.
inline constexpr FunnelStep KTypeGuideHeroContinuousLvUp{"Starter Guide", "Hero ContinuousLvUp"};
inline constexpr FunnelStep KTypeGuideHeroEquip{"Starter Guide", "Hero Equip"};
inline constexpr FunnelStep KTypeChallenge104Boss{"Starter Guide", "1-4BOSS Start"};
inline constexpr FunnelStep KTypeChallenge104BossOk{"Starter Guide", "1-4BOSS OK"};
inline constexpr FunnelStep KTypeReceiveCopyBox{"Starter Guide", "Receive CopyBox"};
inline constexpr FunnelStep KTypeChallenge105Boss{"Starter Guide", "1-5BOSS Start"};
inline constexpr FunnelStep KTypeChallenge105BossOk{"Starter Guide", "1-5BOSS OK"};
inline constexpr FunnelStep KTypeChallenge106Boss{"Starter Guide", "1-6BOSS Start"};
inline constexpr FunnelStep KTypeChallenge106BossOk{"Starter Guide", "1-6BOSS OK"};
inline constexpr FunnelStep KTypeChallenge107Boss{"Starter Guide", "1-7BOSS Start"};
inline constexpr FunnelStep KTypeChallenge107BossOk{"Starter Guide", "1-7BOSS OK"};
inline constexpr FunnelStep KTypeChangePlayerName{"Starter Guide", "Change Player Name"};
inline constexpr FunnelStep KTypeChallenge108Boss{"Starter Guide", "1-8BOSS Start"};
inline constexpr FunnelStep KTypeChallenge108BossOk{"Starter Guide", "1-8BOSS OK"};
inline constexpr FunnelStep KTypeGuideHeroSummon{"Starter Guide", "Hero Summon"};
inline constexpr FunnelStep KTypeChangeFormation3Save{"Starter Guide", "Change Formation3 Save"};
// The one step of this block outside Starter Guide: name and value are the same text.
inline constexpr FunnelStep KTypeClickAds{"Click Ads", "Click Ads"};

// ---- on the way there: told until the first entry on this device
inline constexpr FunnelStep KTypeGameBoot{"GameLoading", "ExGameBoot"};
// The values of this block begin with Ex, which the constants leave out: this one is told as
// ExConnectServer.
inline constexpr FunnelStep KTypeConnectServer{"GameLoading", "ExConnectServer"};
inline constexpr FunnelStep KTypeVersionCheck{"GameLoading", "ExVersionCheck"};
inline constexpr FunnelStep KTypeSDKLogin{"GameLoading", "ExSDKLogin"};
inline constexpr FunnelStep KTypeAccountLogin{"GameLoading", "ExAccountLogin"};
inline constexpr FunnelStep KTypeResourceUpdate{"GameLoading", "ExResourceUpdate"};
inline constexpr FunnelStep KTypePlayerLogin{"GameLoading", "ExPlayerLogin"};
inline constexpr FunnelStep KTypeGetHeroList{"GameLoading", "ExGetHeroList"};
inline constexpr FunnelStep KTypeGetPlayerData{"GameLoading", "ExGetPlayerData"};
inline constexpr FunnelStep KTypePlayCartoon{"GameLoading", "ExPlayCartoon"};
inline constexpr FunnelStep KTypeLoadScene{"GameLoading", "ExLoadScene"};
inline constexpr FunnelStep KTypeEnterGame{"GameLoading", "ExEnterGame"};

}  // namespace player
