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

/// Maps that the client treats in a way of their own.
namespace MapType {
inline constexpr int JIA_LAN_MAP_ID = 780002;      // the temple whose bosses give tokens
inline constexpr int FENG_MO_LING_MAP_ID = 52102;  // where a tower is guarded
}  // namespace MapType

/// Keys of the game settings that the server keeps; each is the `macro` of a row of the table sysConfig.
namespace SettingConstants {

using Key = std::string_view;

inline constexpr Key BACKGROUND_MUSIC_VOLUME = "background_music_volume";  // 0 to 100; 0 is off
inline constexpr Key GAME_MUSIC_VOLUME = "game_music_volume";              // of sound effects, the same
inline constexpr Key BACKGROUND_MUSIC = "background_music";
inline constexpr Key GAME_MUSIC = "game_music";  // of sound effects
inline constexpr Key PRIVATE_CHAT = "private_chat";
inline constexpr Key FAMILY_CHAT = "family_chat";
inline constexpr Key WORLD_CHAT = "world_chat";
inline constexpr Key TEAM_CHAT = "team_chat";
inline constexpr Key CENTER_BROADCAST = "center_broadcast";
inline constexpr Key AUTO_TEAM = "auto_team";        // joining teams: 0 by hand, 1 by itself, 2 never
inline constexpr Key AUTO_PICK_1 = "auto_pick_1";    // equipment of level 1
inline constexpr Key AUTO_PICK_35 = "auto_pick_35";  // equipment of level 35
inline constexpr Key AUTO_PICK_MONEY = "auto_pick_money";
inline constexpr Key GUDINGYAOGANG = "gudingyaogang";      // the joystick stays in its place
inline constexpr Key HUODONGTUISONG = "huodongtuisong";    // notices of activities
inline constexpr Key JUJUEBANGHUI = "jujuebanghui";        // refuse family invitations
inline constexpr Key JUJUEHAOYOU = "jujuehaoyou";          // refuse friend invitations
inline constexpr Key BANGHUIYUYIN = "banghuiyuyin";        // play voice messages of the family by themselves
inline constexpr Key SHIJIEYUYIN = "shijieyuyin";          // the same for the world's
inline constexpr Key DUIWUYUYIN = "duiwuyuyin";            // the same for the team's
inline constexpr Key YINCANGWANJIA = "yincangwanjia";      // hide other players
inline constexpr Key YINCANGGUAIWU = "yincangguaiwu";      // hide monsters
inline constexpr Key YINCANGJINENG = "yincangjineng";      // hide skill effects
inline constexpr Key YINCANGFASHEN = "yincangfashen";      // hide what other players summoned
inline constexpr Key YINCANGCHIBANG = "yincangchibang";    // hide wings
inline constexpr Key YINCANGSHENJIAN = "yincangshenjian";  // hide the own divine sword
inline constexpr Key YINCANGSHENJIA = "yincangshenjia";    // hide the own divine armour
inline constexpr Key TEQUAN = "tequan";                    // icon of the privilege card over players
inline constexpr Key GUANWEI = "guanwei";                  // icon of the official rank over players
inline constexpr Key LONGZHUANG = "longzhuang";            // icon of the dragon equipment over players
inline constexpr Key SHIQU = "shiqu";                      // pick up drops
inline constexpr Key DAOJU = "daoju";                      // pick up items
inline constexpr Key JINBI = "jinbi";                      // pick up coins
inline constexpr Key YAOCAI = "yaocai";                    // pick up potions
inline constexpr Key CAILIAO = "cailiao";                  // pick up materials
inline constexpr Key PICKUP_LEVEL = "pickup_level";        // lowest level of equipment that is picked up
inline constexpr Key HEJI_AUTO = "heji_auto";              // cast the combined ultimate skill by itself
inline constexpr Key HERO_CHUCHAN = "herochuzhan";         // heroes fight again after the main role revives

/// Health protection, entries 1 to 4: the percentage times 10, plus which item of the entry's list.
inline std::string PROT_HP(int entry) { return "prot_hp" + std::to_string(entry); }
/// What lies on hotkey 1 to 8; 0 is nothing.
inline std::string JIANWEI(int slot) { return "jianwei" + std::to_string(slot); }
/// Skill slot 1 to 10 of the main role (1) or a hero (2, 3).
inline std::string JINENG(int slot, int role) {
  return "jineng" + std::to_string(slot) + "_" + std::to_string(role);
}

}  // namespace SettingConstants

/// The number under which a channel's build asks the update, notice and log servers. "arpg": it has none of
/// its own, and whoever needs one uses the channel's name instead.
inline std::string ChannelNumber = "arpg";
