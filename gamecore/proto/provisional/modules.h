// Messages of dormant features that the live protocol lacks. They travel only while Dormant::awake is set.
//
// A district keeps its own in <district>.h and <district>.cpp of this folder, written like any other, under
// its module below and with methods of its own choice:
//   struct m_carnival_info_tos { static constexpr MessageKey messageKey{provisional::welfare, 1}; };
#pragma once
#include "gamecore/proto/codec.h"

namespace provisional {

/// The live server uses none of these.
enum Module : std::uint8_t {
  start = 230,
  hud,
  services,
  missions,
  items,
  characters,
  skills,
  commerce,
  social,
  family,
  instances,
  bosses,
  idle,
  pvp,
  activities,
  opening,
  collections,
  forge,
  growth,
  welfare,
};

constexpr bool holds(MessageKey key) { return key.module >= start && key.module <= welfare; }

}  // namespace provisional
