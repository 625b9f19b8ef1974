// Dialogs for players who lack gold, a VIP level or a month card. Each leads to the window that sells it.
#pragma once
#include "gamecore/ui/alert_view.h"

namespace ui {

/// The player's gold does not suffice.
Ref<AlertView> createVipAlertView();

/// Something is for those who have recharged at all.
Ref<AlertView> createBecomeVipAlertView(Node& owner, const Markup& text);

/// A material of the divine furnace is missing, and the daily discounts have it on sale.
Ref<AlertView> createShenLuoAlertView(const Text& material);

/// What a VIP level or a month card would allow.
enum class VipFunction { map = 1, upgrade, finishAtOnce, doubleReward };
/// `id` is the map or the feature, as the game data numbers them in `tipsview`. Empty: it has no such text.
Ref<AlertView> createVipFuncAlertView(VipFunction kind, int id);

}  // namespace ui
