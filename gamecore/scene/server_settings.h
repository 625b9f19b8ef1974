// What the game server has set for everybody on it.
#pragma once
#include "gamecore/manager/dispatcher.h"
#include "gamecore/proto/system.h"

struct ServerSettings {
  m_system_setting_toc system_setting;  // addresses of its services, among others
  bool box_pay_limit = false;           // the payment box is closed
};
inline ServerSettings serverSettings;

namespace EventType {
inline Event<> GET_SYSTEM_INFOR{"GET_SYSTEM_INFOR"};  // they have arrived
}
