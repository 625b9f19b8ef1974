// Names, texts and codes that several features share with each other and with the server.
#pragma once
#include <string>
#include <string_view>

namespace GameConstants {

/// The name of a class, or of what an item's class restriction asks for: 0 is any class, 10 the special
/// equipment. "" when there is none.
constexpr std::string_view categoryName(int category) {
  constexpr std::string_view names[] = {"通用", "侠客", "幻术师", "魔剑士"};
  if (category == 10) return "法神装备";
  return category >= 0 && category <= 3 ? names[category] : std::string_view();
}

inline constexpr std::string_view MONEY_GOLD_NAME = "元宝", MONEY_BGOLD_NAME = "绑定元宝";
inline constexpr std::string_view MONEY_SILVER_NAME = "金币", MONEY_BSILVER_NAME = "绑定金币";
inline constexpr std::string_view NOT_ENOUGH_GOLD = "元宝不足", NOT_ENOUGH_BGOLD = "绑定元宝不足";
inline constexpr std::string_view NOT_ENOUGH_SILVER = "金币不足", NOT_ENOUGH_BSILVER = "绑定金币不足";

enum qiPaoType { firstCharge = 34 };

/// Pages of the reward hall.
namespace onlineRewardType {
enum { sevenDay = 1, checkIn, libao, actCode, vipKeFu, qidao, meirimubiao };
}

/// Activities of a new server, as the server numbers them.
namespace openServerType {
enum {
  ROLE = 1,
  WING = 2,
  GEM = 3,
  JEWEL = 4,
  JOB = 5,
  GUANWEI = 6,
  BOSS = 22,
  DOMINATE = 23,
  GOD = 30,
  GIFT = 31,
  CONSUME = 32,
  RECHARGE_KUANG_HUAN = 1001,
  OPEN_SERVER_FUND = 1002,
  FIRST_KILL_BOSS = 1003,
  EXP_LIAN_ZHI = 2001,
  CHENG_JIU_ACT = 2011
};
}

/// Slots of the furnace.
namespace furnaceType {
enum { Blood = 601, Shield = 602, SoulBead = 603, Gem = 604, Jade = 610 };
}

// Kinds of monsters and items that the client treats in a way of their own.
inline constexpr int bonfireMonster = 300002001;
inline constexpr int fishMonster = 500000004, fishMonster2 = 500000005;
inline constexpr int mirrorMineMonster = 900001002;
inline constexpr int highNeiGongYu = 20010047;
inline constexpr int fishStatus = 11;

}  // namespace GameConstants

/// The tabs of the open-server competition window, by which it is opened (OpenClose::type).
namespace ActConstant {
enum {
  SYSTEM_ATHLETICS = 1,
  OPEN_SKILL_ACT,
  TYPE_ATHLETICS,
  TYPE_OPEN_SERVER_SHOP,
  ACC_RECHARGE,
  EXP_LIANZHI
};
}

/// The number under which a channel's build asks the update, notice and log servers. "arpg": it has none of
/// its own, and whoever needs one uses the channel's name instead.
inline std::string ChannelNumber = "arpg";
