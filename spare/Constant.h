/*
 * Keeps fixed texts as compile-time constants, without any state. They come in three shapes that
 * need different handling: complete paths and names, folders that end in a slash and want a name
 * behind them, and patterns with a slot {0} that has to be filled before use.
 */
#pragma once

namespace spare {

// Names of layers, scenes and templates.
struct Constant {
    static constexpr const char* SelectBuffUI = "SelectBuffSkill";
    static constexpr const char* LockScreenUI = "UIForm/LockScreenUI";
    static constexpr const char* UI_HpAndText = "UIForm/UI_HpAndText";
    static constexpr const char* mBattleCanvasUIForm = "UIForm/BattleCanvas";
    static constexpr const char* mMainCanvasUIForm = "UIForm/MainCanvas";
    static constexpr const char* mUIFormsConfigInfo = "UIFormsConfigInfo";
    static constexpr const char* mSysConfigInfo = "SysConfigInfo";
    // With "Coin" in its slot this becomes "PoolGo/Coin". Used unfilled, the braces would stay in
    // the path.
    static constexpr const char* mGameObjPoolPath = "PoolGo/{0}";
    static constexpr const char* mLoadModelName = "Battle/HeroModel/{0}";
    static constexpr const char* mBattleBriefUI = "Battle/BattleBriefUI";
    static constexpr const char* mShadow = "Battle/Shadow";
    static constexpr const char* mRedShadow = "Battle/RedShadow";
    static constexpr const char* mXminiMapPath = "Battle/XMiniMap/{0}";
    static constexpr const char* mMiniMapUIPath = "XMiniMapUI";
    static constexpr const char* mMiniMapGOPath = "XMiniMapGO";
    static constexpr const char* mBattlePath = "Battle/{0}";
    // Begins with the text of mN_BattleUIForm, which stands on its own below; a renamed form has
    // to be changed in both.
    static constexpr const char* mSkillParent = "Normal/BattleUIForm/SkillUI/Grid";
    static constexpr const char* mN_BattleUIForm = "Normal/BattleUIForm";
    static constexpr const char* mSpriteName = "Images/BattleImage/{0}";
    static constexpr const char* mBuffTimeUI = "BuffTimeUI/Group";
    static constexpr const char* mCanvas = "MainCanvas";
    static constexpr const char* mHp = "Hp";
    // The two paths above that begin with "Normal/" spell the word out, so a change here doesn't
    // reach them.
    static constexpr const char* mNormal = "Normal";
    static constexpr const char* mFixed = "Fixed";
    static constexpr const char* mPopUp = "PopUp";
    static constexpr const char* mScriptMgr = "_ScriptMgr";
    // The slash belongs to the text: a name is put right behind it, as in "Hero/" and "7" for
    // "Hero/7".
    static constexpr const char* HeroPrefabs = "Hero/";
    static constexpr const char* HeroModelPrefabs = "HeroModel/";
    static constexpr const char* PetPrefabs = "Pet/";
    static constexpr const char* PetModelPrefabs = "PetModel/";
    // Not ASCII, so its bytes depend on the encoding that this file is compiled with.
    static constexpr const char* SkillParticlePrefabs = "技能粒子/";
    static constexpr const char* CameraPrefab = "Camera/CameraController";
    static constexpr const char* SkillImage = "Image/Skill/";
    static constexpr const char* HpImage = "Image/Hp/";
    // This and the next are bare names without a folder, unlike UI_HpAndText above, which is a
    // path.
    static constexpr const char* Pool_GoldAnim = "GoldAnim";
    static constexpr const char* Pool_HpAndText = "HpAndText";
    static constexpr const char* Atlas = "Atlas/";
    static constexpr const char* UIEffectPath = "UIEffect/";
    static constexpr const char* Layer_Particle = "Particle";
    static constexpr const char* Scene_Boot = "BootScene";
    static constexpr const char* Scene_Login = "LoginScene";
};

}  // namespace spare
