/*
 * Holds the soul level last taken from the server and derives from the config tables what the
 * window shows about it. Both setters store the level before they emit, so listeners already read
 * the new one, and both end in updateNotice(). Soul power is not stored here: it is read from the
 * exchange shop's scores at each call.
 */
#include "gamecore/modules/growth/lianHun/lian_hun_model.h"

#include "gamecore/common/main_notice.h"
#include "gamecore/config/cells.h"
#include "gamecore/config/misc_settings.h"
#include "gamecore/config/tables/system_open_level.h"
#include "gamecore/modules/commerce/exchangeShop/exchange_shop_model.h"
#include "gamecore/stores/my_role.h"

int LianHunModel::getStartLevel(int type) {
  for (const SoulVoRow& row : gameconfig::soulVO)
    if (row.type == type && row.layer == 1) return row.level;
  return -1;
}

std::vector<AttributeLine> LianHunModel::getAtrConfig(const SoulVoRow& row) {
  // Life and inner power are arrays indexed by class; the other values are the same for each
  // class.
  return {{"生命", std::to_string(row.hp[myRole.category])},
          AttributeLine::range("攻击", row.min_attack, row.max_attack),
          AttributeLine::range("物防", row.min_defence, row.max_defence),
          AttributeLine::range("魔防", row.min_mofang, row.max_mofang),
          {"内功", std::to_string(row.neigong[myRole.category])},
          {"减免", shareText(row.immune)}};
}

int LianHunModel::soulPower() {
  return ExchangeShopModel::getInstance().getScoreByType(ExchangeShopModel::HUNLI);
}

int LianHunModel::getLianHunLevel() {
  const SystemOpenLevelRow* gate = gameconfig::systemOpenLevel[53];
  return gate ? gate->openLevel : 80;
}

int LianHunModel::exchangeLevel() {
  const auto values = GameUtil::miscNumbers("shenli_exchange_level");
  return values.empty() ? 111 : static_cast<int>(values.front());
}

void LianHunModel::setData(int level) {
  level_ = level;
  lian_hun_info.emit();
  updateNotice();
}

void LianHunModel::setUpData(int level) {
  // Differs from setData() only in the signal, by which the window plays its effect before it
  // redraws.
  level_ = level;
  lian_hun_upgrade.emit();
  updateNotice();
}

void LianHunModel::updateNotice() {
  notice.emit();
  Dispatcher::dispatchEvent(EventType::UPDATE_MAINUI_RED_POINT, "role");
}
