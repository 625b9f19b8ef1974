// Contacts of the customer service, by channel. The server sends the player's own.
#pragma once
#include "gamecore/config/table.h"

struct FrechangeinfoRow {
  std::string_view platform;  // the key
  std::string_view qq, group_qq;
  std::string_view vip_qq;  // a QQ number and a WeChat id, joined by "|"
  std::string_view url;
  int issupport;      // 1: login by QR code
  int showcondition;  // recharged ingots from which vip_qq is shown
};

namespace gameconfig {

extern const Table<&FrechangeinfoRow::platform> frechangeinfo;

}  // namespace gameconfig
