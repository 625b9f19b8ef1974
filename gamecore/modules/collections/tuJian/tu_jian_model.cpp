/*
 * Holds the stars of the activated cards and derives from them, the bag and the experience what
 * can be improved or broken down. A card missing from stars_ is not activated. setInfoList alone
 * writes the stars and ends in initNotice, which renews the stored red points and then tells the
 * listeners. Other queries work out their answers on each call.
 */
#include "gamecore/modules/collections/tuJian/tu_jian_model.h"

#include <algorithm>

#include "gamecore/common/main_notice.h"
#include "gamecore/log/log.h"
#include "gamecore/modules/commerce/exchangeShop/exchange_shop_model.h"
#include "gamecore/stores/bag_model.h"

int TuJianModel::getExp() {
  return ExchangeShopModel::getInstance().getScoreByType(ExchangeShopModel::TU_JIAN_EXP);
}

bool TuJianModel::hasCardItem(const TujianBaseRow& card) {
  return BagModel::getInstance().hasBagGoodsNumByTypeid(card.cost_item_id);
}

void TuJianModel::setInfoList(std::span<const p_tujian_info> list) {
  for (const p_tujian_info& record : list) {
    const TujianBaseRow* card = gameconfig::tujian_base[record.type_id];
    // Later code relies on this test: getTotalPower looks up each stored star with at(), and
    // canImprove dereferences the row.
    if (card && record.level >= 1 && record.level <= card->max_level &&
        gameconfig::tujian2[record.type_id][record.level])
      stars_[record.type_id] = record.level;
    else
      Log::warn("tuJian", "card {} has no star {}", record.type_id, record.level);
  }
  initNotice();
}

int TuJianModel::getStar(const TujianBaseRow& card) const {
  const auto found = stars_.find(card.type_id);
  return found == stars_.end() ? 0 : found->second;
}

const TujianRow* TuJianModel::getTuJianConfig(const TujianBaseRow& card) const {
  // Star 0 is read as star 1, so a card that is not activated gives the row it would start with.
  return gameconfig::tujian2[card.type_id][std::max(getStar(card), 1)];
}

bool TuJianModel::canImprove(const TujianBaseRow& card) const {
  if (getStar(card) == 0) return hasCardItem(card);
  // The price of the next star stands in the row of the current one: a card at star 2 needs the
  // need_exp of row 2. Having exactly that much is enough.
  return !isMaxLevel(card) && getTuJianConfig(card)->need_exp <= getExp();
}

std::vector<const TujianBaseRow*> TuJianModel::getSortedCards(int type) const {
  const auto series = gameconfig::tujian_base2[type];
  std::vector<const TujianBaseRow*> cards(series.begin(), series.end());
  std::ranges::sort(cards, {}, [this](const TujianBaseRow* card) {
    // false sorts before true, so both tests are negated to bring the wanted cards forward. The
    // type_id settles ties and keeps the order fixed.
    return std::tuple(getStar(*card) == 0, !hasCardItem(*card), card->type_id);
  });
  return cards;
}

int TuJianModel::getFetchCardNum(int type) const {
  return static_cast<int>(std::ranges::count_if(
      gameconfig::tujian_base2[type], [this](const TujianBaseRow* card) { return getStar(*card) > 0; }));
}

int TuJianModel::getTotalPower() const {
  int power = 0;
  for (const auto& [card, star] : stars_) power += gameconfig::tujian2.at(card, star).combat_power;
  return power;
}

std::vector<GoodsPtr> TuJianModel::getSurplusGoods() const {
  return BagModel::getInstance().goodsInCells([this](const GoodsModel& goods) {
    // Card items without a card in the table count as surplus too; those of a card not yet
    // activated are kept back.
    const TujianBaseRow* card = gameconfig::tujian_base3[goods.typeid_];
    return goods.itemConfig->kind == cardKind && (!card || getStar(*card) > 0);
  });
}

void TuJianModel::initNotice() {
  // The loop only adds marks, so the old ones have to go first.
  noticedSeries_.clear();
  canFenJie_ = false;
  for (const TujianBaseRow& card : gameconfig::tujian_base) {
    if (canImprove(card)) noticedSeries_.insert(card.type);
    if (getStar(card) > 0 && hasCardItem(card)) canFenJie_ = true;
  }
  // Sent after the loop, so that listeners find the new marks complete.
  changed.emit();
  Dispatcher::dispatchEvent(EventType::UPDATE_MAINUI_RED_POINT, "zhanli");
}
