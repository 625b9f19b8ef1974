// The switches by which the server turns icons of the main screen on and off (m_icon_list_toc,
// m_icon_switch_toc). The numbers must be those of the game server; the practice server reads them here.
#pragma once

namespace ActIconConstant {
enum : int {
  // Recharge offers, in the order in which they follow each other.
  FIRST_RECHARGE = 1,
  SECOND_RECHARGE = 2,
  DAILY_FIRST_RECHARGE = 3,
  DAILY_RECHARGE = 4,

  // Events of a whole server.
  SERVER_OPEN_ACTIVITY = 10,  // its first days
  HE_FU = 11,                 // a merge of servers
  QING_DIAN = 12,             // a festival

  // Icons of the upper rows.
  OPEN_COMPETITIVE = 20,  // the competition of a new server
  NEW_SERVER_TEHUI = 21,  // its offers
  HEROMUBIAO = 22,        // role goals
  CONSUME_GIFT = 23,      // gifts for spending
  YUANYANGDAO = 24,       // the cross-server island
  BATUBIBEI = 25,         // the conqueror's pack

  // Limited-time purchases.
  ICON_XIANSHIQIANGGOU = 30,
  ICON_XIANSHIQIANGGOU_TALENT = 31,
  ICON_XIANSHIQIANGGOU_DISILLUSION = 32,

  // Recharge competitions, the carnival, the showcase of activities.
  SHENHUATAOZHUANG_ICON = 40,
  LEISHEN_ICON_BIPING = 41,
  CARNIVAL_ICON = 42,
  ACTIVITY_SHOW = 43,
};
}  // namespace ActIconConstant
