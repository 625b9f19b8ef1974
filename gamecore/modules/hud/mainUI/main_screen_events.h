// What features tell the main screen, and what it tells them. Red points and icon rows: common/main_notice.h.
#pragma once
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/types.h"
#include "gamecore/common/common_events.h"
#include "gamecore/common/main_notice.h"
#include "gamecore/ui/text.h"

namespace TipsConstant {
enum Verb { GAIN, LOST, USE_ITEM };
enum Kind { ITEM, EXP, NEI_EXP, BGOLD, GOLD, BSILVER, SILVER, SKILL_EXP, WEI_WANG, XIU_WEI };
}  // namespace TipsConstant

/// A line that says what was gained, lost or used up.
struct GainTip {
  TipsConstant::Kind kind = TipsConstant::ITEM;
  double num = 1;  // below 0: a loss
  int id = 0;      // the item type
  TipsConstant::Verb tag = TipsConstant::GAIN;
  int skill_id = 0;
  int changeWay = 0;  // the line is also shown as: 101 a tip, 102 a rolling notice, 103 a tip on top
};

/// A line for the chat strip, at font size 16.
struct ChatStripLine {
  Text channel;                       // its name
  Markup title = {};                  // who speaks
  Markup content = {};                // what is said
  bool isBroadCast = false;           // the content brings its own colours
  std::optional<int> voice_len = {};  // seconds of a voice message
};

/// What a player says over the loudspeaker.
struct LoudspeakerLine {
  Markup title, content;
  int vip = 0;  // the level of the sender's month card
};

/// A boss has come back (an id above 0, with its name), or that is no news any more (an id of 0 or less).
struct BossBubble {
  int qiPaoId = 0;
  std::string tipText = {};
};

/// A guide arrow for an icon; "lixianguaji" leads to the idle stages, or with `out` away from them.
struct IconGuide {
  std::string_view key;
  bool out = false;
};

struct VipRedTip {
  int index = 0;  // the tab of the recharge window
  int hasTip = 0;
};

/// A skill was learned: its icon flies to the ring.
struct NewSkillFlight {
  int skill_id = 0;
  bool is_hero = false;
  std::optional<engine::Vec2> pos = {};  // where on the screen it starts
};

struct GuideButton {
  std::string name;
  engine::Node& button;
};

/// A finger on a voice button of the chat strip.
struct PushToTalk {
  enum Step { pressed, inside, outside, released } step;  // inside, outside: where it has moved
  int channel;                                            // 2 the world, 3 the family
};

enum class IdleButtonRequest { enter, leaveInstance, leaveCheckpoint };

namespace EventType {

// The main screen as a whole.
inline Event<int> CHANGE_MAINUI_STATE{
    "CHANGE_MAINUI_STATE"};  // 1 normal, 2 an instance's panels, 3 a welcome
inline Event<const std::vector<int>&> UPDATE_ICON_LIST{"UPDATE_ICON_LIST"};  // the switches that are on
inline Event<> WORLDLEVEL_INFO{"WORLDLEVEL_INFO"};
inline WindowEvent OPEN_CLOSE_PK_VALUE_CLEAR_VIEW{"OPEN_CLOSE_PK_VALUE_CLEAR_VIEW"};  // dormant
inline Event<> MAINUI_ENTERED{"MAINUI_ENTERED"};  // it stands, and the player's mode is to be applied to it

// The player's head.
inline Event<int> REQUEST_PKMODE_CHANGE{"REQUEST_PKMODE_CHANGE"};
inline WindowEvent OPEN_CLOSE_BUFF_LIST_VIEW{"OPEN_CLOSE_BUFF_LIST_VIEW"};
inline Event<bool> HEAD_NOTIFY_RED_TIP{"HEAD_NOTIFY_RED_TIP"};
inline Event<VipRedTip> VIP_NOTIFY_RED_TIP{"VIP_NOTIFY_RED_TIP"};
inline Event<> UPDATE_OPEN_SERVER_RED_POINT{"UPDATE_OPEN_SERVER_RED_POINT"};
inline Event<> FLUSH_FIRST_RECHARGE_GUIDE{"FLUSH_FIRST_RECHARGE_GUIDE"};  // the first recharge has new data
inline Event<> REMOVE_FIRST_CHARGE_GUIDE{"REMOVE_FIRST_CHARGE_GUIDE"};

// The upper right corner. Without a boss, QIPAO_TIPS_ACTIVITY has the running activity announced.
inline Event<const std::optional<BossBubble>&> QIPAO_TIPS_ACTIVITY{"QIPAO_TIPS_ACTIVITY"};
inline Event<const IconGuide&> GUIDE_ONCLICK_MAINACTIVITY_BTN{"GUIDE_ONCLICK_MAINACTIVITY_BTN"};
inline Event<bool> GONGLUE_MAINUI_NOTICE{"GONGLUE_MAINUI_NOTICE"};
inline Event<> SHOW_HIDE_REWARD_ICON{"SHOW_HIDE_REWARD_ICON"};
inline Event<> FLUSH_GUAJI_BTN_LOCK_STATE{"FLUSH_GUAJI_BTN_LOCK_STATE"};
inline Event<> CHANGE_GUA_JI_ROUND{"CHANGE_GUA_JI_ROUND"};  // another idle stage
inline Event<IdleButtonRequest> MAINUI_IDLE_BUTTON{"MAINUI_IDLE_BUTTON"};

// The skill ring.
inline Event<> MAINUI_SKILL_REFRESH{"MAINUI_SKILL_REFRESH"};
inline Event<const NewSkillFlight&> SKILL_AUTO_LOAD{"SKILL_AUTO_LOAD"};
inline Event<bool> HIDE_SHOW_STRONG_BTN{"HIDE_SHOW_STRONG_BTN"};
inline Event<bool> SHOW_HIDE_MAINUI_SKILL_BTN_VISIBLE{"SHOW_HIDE_MAINUI_SKILL_BTN_VISIBLE"};

// The lower edge.
inline Event<> OPEN_MAIN_UI_FUNC_VIEW{"OPEN_MAIN_UI_FUNC_VIEW"};
inline Event<const GuideButton&> REG_GUIDE_BTN{"REG_GUIDE_BTN"};  // guides may point at it by this name
inline Event<const GainTip&> MAINUI_ADD_TIPS{"MAINUI_ADD_TIPS"};
inline Event<const ChatStripLine&> MAINUI_CHATMESSAGE_ADD{"MAINUI_CHATMESSAGE_ADD"};
inline Event<const LoudspeakerLine&> CHAT_LABA_DISPLAY{"CHAT_LABA_DISPLAY"};
inline Event<PushToTalk> MAINUI_PUSH_TO_TALK{"MAINUI_PUSH_TO_TALK"};
inline Event<> CLOSE_CHAT_VIEW{"CLOSE_CHAT_VIEW"};  // the chat window has gone
inline Event<> UPDATE_MAINUI_PUSH_VIEW{"UPDATE_MAINUI_PUSH_VIEW"};
inline Event<bool> SHOW_HIDE_MAINUI_PUSH_VIEW_VISIBLE{"SHOW_HIDE_MAINUI_PUSH_VIEW_VISIBLE"};

}  // namespace EventType
