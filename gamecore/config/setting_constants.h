// Keys of the settings that the server keeps for each character; each is the `macro` of a row of the table
// sysConfig. docs/services.md says what else a new setting needs.
#pragma once
#include <array>
#include <string>
#include <string_view>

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
inline constexpr std::array<Key, 4> PROT_HP = {"prot_hp1", "prot_hp2", "prot_hp3", "prot_hp4"};
/// What lies on hotkey 1 to 8; 0 is nothing.
inline std::string JIANWEI(int slot) { return "jianwei" + std::to_string(slot); }
/// Skill slot 1 to 10 of the main role (1) or a hero (2, 3).
inline std::string JINENG(int slot, int role) {
  return "jineng" + std::to_string(slot) + "_" + std::to_string(role);
}

}  // namespace SettingConstants
