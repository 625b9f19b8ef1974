// The board of the newcomer guide: what the main mission asks of the player just now. Missions write it;
// windows read it to point an arrow at the right button.
#pragma once
#include <optional>

/// The kind of guide that the current main mission asks for; guideNeedValue says how much, or of what.
struct GuideFlags {
  bool isGuideEquipStrong = false, isGuideZhuLing = false, isGuideEquipReplace = false;
  bool isGuideShenQiSuiPian = false, isGuideShenQi = false;
  bool isGuideUpgradeSkill = false, isGuideUpgradeNeiGong = false;
  bool isGuideGuanWei = false, isGuideChengJiu = false;
  bool isGuideBoss = false, isGuideYeWaiBoss = false, isGuideCaiLiaoFB = false, isGuideFengShenGu = false;
  bool isGuideNearPlayer = false, isGuideWangZheJieTi = false;
  bool operator==(const GuideFlags&) const = default;
};

/// Another role finds it blank.
struct PlayerGuideModule : GuideFlags {
  static PlayerGuideModule& getInstance() {
    static PlayerGuideModule board;
    return board;
  }

  /// Lowers all GuideFlags.
  void resetGuideState(std::optional<int> value) {
    static_cast<GuideFlags&>(*this) = {};
    guideNeedValue = value;
  }
  std::optional<int> guideNeedValue;

  /// Automatic running stands back while a guide covers the screen. No guide does so at present.
  static bool isGuideInView() { return false; }
  /// The main mission asks for something that a window guides through.
  bool isInGuideMission() const { return static_cast<const GuideFlags&>(*this) != GuideFlags{}; }

  bool isEnterGuaJi = false;   // the player has confirmed entering the idle stage at its NPC
  bool isWelcomeShow = false;  // the welcome panel of the first login is up
  bool isGuideSet = false;     // the settings are to point at the switch of the combined skill
  bool isGuideAutoChuangGuan = false,
       isAutoChuangGuanGuiding = false;  // advancing idle stages automatically
  bool isAutoRunMainMission = false;
  bool isGuideGuangYi = false, isEquipRecycle = false, isGuideShow = false, STOP_AUTO_DO_MISSION = false;
  int currGuideBuyGoodsID = 0;  // of a guided purchase in the market
};
