// Purchases with real money. No money moves here: a test purchase is paid at once, an order by the command
// "paid".
#pragma once

namespace practice {

class Player;

/// The event of a gold package that was paid, after its ingots were given. They are given twice when at least
/// one listener doubles them.
struct PaidGold {
  int gold = 0;
  bool doubled = false;
};

/// The event of a month card that was paid: 1 the supreme card, 2 the ingot card. Other features read when a
/// card ends from `kept<m_tequan_vip_info_toc>()` and `kept<m_yuanbao_yueka_info_toc>()`.
struct PaidCard {
  int type = 0, gold = 0;
};
/// After that: the card runs, and what it brings is there.
struct CardBegun {};

/// The privilege card's tier for trials.
inline constexpr int kPrivilegeTrial = 4;
/// Of the privilege card that runs now, 0 without one.
int privilegeTierOf(Player&);

}  // namespace practice
