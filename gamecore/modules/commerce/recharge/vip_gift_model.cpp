/*
 * Stores what the server sends about VIP and announces it to the views and the red tips. A full
 * record passes through setVipInfo, which hands its gifts to initVipGifts; a list of gifts alone
 * can go there directly.
 */
#include "gamecore/modules/commerce/recharge/vip_gift_model.h"

#include "gamecore/modules/commerce/recharge/recharge_events.h"
#include "gamecore/modules/commerce/vip/vip_events.h"
#include "gamecore/modules/hud/mainUI/main_screen_events.h"
#include "gamecore/stores/my_role.h"

int VIPModel::nextLevel() { return std::min(shownLevel(myRole.super_vip_level) + 1, topLevel()); }

const SuperVipVoRow& VIPModel::getSuperVipByLevel(int level) {
  static const SuperVipVoRow none{};
  // The fallback may itself be missing, so an empty static row keeps the returned reference valid.
  const SuperVipVoRow* row = gameconfig::superVipVO[gameconfig::superVipVO[level] ? level : 2];
  return row ? *row : none;
}

void VIPModel::setVipInfo(const m_super_vip_info_toc& record) {
  vipInfo_ = record;
  initVipGifts(record.level_gift);
  Dispatcher::dispatchEvent(EventType::CHANGE_VIP_RECHARGE_INFO);
}

void VIPModel::initVipGifts(const std::vector<int>& levels) {
  vipGifts_ = {levels.begin(), levels.end()};
  // The set has already removed duplicates and sorted the levels, which lets getMinNotifyVipLevel
  // take the first.
  std::erase_if(vipGifts_, [](int level) { return level < 1 || !gameconfig::superVipVO[level]; });
  update_vip_gifts.emit();
  Dispatcher::dispatchEvent(EventType::VIP_NOTIFY_RED_TIP, {RechargeTab::vip, checkHasNotify()});
}

std::optional<int> VIPModel::getMinNotifyVipLevel() const {
  return vipGifts_.empty() ? std::nullopt : std::optional(*vipGifts_.begin());
}
