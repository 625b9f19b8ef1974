/*
 * Keeps the scores, exchange limits, claimed rewards and exchange log that the server reports, and
 * works out which offers can be taken. Setters store first and signal afterwards, so a listener
 * that reads back gets the new state. Costs and rewards are cells of several numbers, from which
 * fieldOfCell() picks one.
 */
#include "gamecore/modules/commerce/exchangeShop/exchange_shop_model.h"

#include "gamecore/common/main_notice.h"
#include "gamecore/config/cells.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/stores/role_model.h"

namespace {

// Counts from 0 and gives 0 past the end: with the fields 2 and 50, index 1 gives 50 and index 2
// gives 0.
std::int64_t fieldOfCell(std::string_view cell, std::size_t index) {
  const auto fields = gameconfig::numbers(cell);
  return index < fields.size() ? fields[index] : 0;
}

}  // namespace

// Changes pass through here as well, so every new score sends the same notices, even if the value
// is equal to the old one.
void ExchangeShopModel::setScore(int type, int score) {
  scores_[type] = score;
  Dispatcher::dispatchEvent(EventType::EXCHANGE_SCORE_CHANGE, {type, score});
  update_score.emit({type, score});
  if (type == RING_TYPE) RoleModel::getInstance().strongerNotice.emit(0);
  Dispatcher::dispatchEvent(EventType::REFRESH_MAINICON_RED_NOTICES, "baozang");
}

void ExchangeShopModel::changeScore(int type, int by) {
  // Adds in 64 bits and clamps, so the sum cannot overflow: 2147483000 + 1000 stays at 2147483647.
  setScore(type, static_cast<int>(std::clamp<std::int64_t>(std::int64_t{by} + getScoreByType(type), INT32_MIN,
                                                           INT32_MAX)));
}

int ExchangeShopModel::getScoreByType(int type) const {
  const auto found = scores_.find(type);
  return found == scores_.end() ? 0 : found->second;
}

std::vector<const NpcExchangeRow*> ExchangeShopModel::getCategoryData(std::string_view category) {
  std::vector<const NpcExchangeRow*> offers;
  // Material offers are listed whatever the player's grade and level.
  for (const NpcExchangeRow* offer : getItemListByType(category))
    if (category == TYPES::CAILIAO || (myRole.grade >= offer->jingjie && myRole.level >= offer->level))
      offers.push_back(offer);
  // The stable sort keeps table order among equal colours, and an unknown item counts as colour 0.
  // The excepted category stays in table order.
  if (category != TYPES::NANVHUHUAN)
    std::ranges::stable_sort(offers, std::greater(), [](const NpcExchangeRow* offer) {
      const ItemVoRow* item = getItemInfo(offer->exchangeId);
      return item ? item->color : 0;
    });
  return offers;
}

const ItemVoRow* ExchangeShopModel::getItemInfo(int id) {
  // Items come first: an id found in both tables means the item, not the offer.
  if (const ItemVoRow* item = gameconfig::itemVO[id]) return item;
  const NpcExchangeRow* offer = gameconfig::npcExchange[id];
  return offer ? gameconfig::itemVO[static_cast<int>(fieldOfCell(offer->reward1, 0))] : nullptr;
}

ExchangeShopModel::Costs ExchangeShopModel::getItemConsumeInfo(int id) {
  using gameconfig::numbers;
  const NpcExchangeRow* offer = gameconfig::npcExchange[id];
  return offer ? Costs{numbers(offer->deduct1), numbers(offer->deduct2), numbers(offer->deduct3)} : Costs{};
}

std::int64_t ExchangeShopModel::costOf(const NpcExchangeRow& offer) { return fieldOfCell(offer.deduct1, 1); }

int ExchangeShopModel::equipmentFor(const NpcExchangeRow& offer) {
  return static_cast<int>(fieldOfCell(offer.deduct2, 1));
}

ExchangeShopModel::Verdict ExchangeShopModel::isEquipCanExchange(int id) const {
  const NpcExchangeRow* offer = gameconfig::npcExchange[id];
  // A limit not yet reported is an empty optional, which does not equal 0, so only a known 0
  // refuses the offer.
  if (!offer || getLimitData(id) == 0) return {};

  // The score must cover the cost times num: 50 with num 3 needs 150. Equipment starts as met, for
  // offers that ask for none.
  Verdict verdict{.score = getScoreByType(BAOZHANG) >= treasureScoreFor(*offer), .equipment = true};
  if (const int needed = equipmentFor(*offer)) {
    const ItemVoRow* item = gameconfig::itemVO[needed];
    const GoodsPtr worn = item ? RoleModel::getInstance().getEquipsByLoadPosition(item->kind) : nullptr;
    // The very item must be worn; another one of the same kind does not count.
    verdict.equipment = worn && worn->typeid_ == needed;
  }
  return verdict;
}

bool ExchangeShopModel::isExitCanDuiHuanCaioLiao() const {
  return std::ranges::any_of(getItemListByType(TYPES::CAILIAO), [this](const NpcExchangeRow* offer) {
    return static_cast<bool>(isEquipCanExchange(offer->exchangeId));
  });
}

void ExchangeShopModel::updateLimitData(std::span<const p_k_v> counts) {
  // Merges into the known limits: offers not mentioned keep theirs, and ids without a row are
  // skipped.
  for (const auto& [id, left] : counts)
    if (gameconfig::npcExchange[id]) limits_[id] = left;
  limitsChanged.emit();
  Dispatcher::dispatchEvent(EventType::REFRESH_MAINICON_RED_NOTICES, "baozang");
}

std::optional<int> ExchangeShopModel::getLimitData(int id) const {
  const auto found = limits_.find(id);
  return found == limits_.end() ? std::nullopt : std::optional(found->second);
}

void ExchangeShopModel::updateZhangongHasGotExchangeId(std::span<const int> claimed) {
  // Claims are only added, and a repeated id changes nothing in the set.
  for (const int id : claimed)
    if (gameconfig::npcExchange[id]) claimed_.insert(id);
  update_zhangong_exchange_log.emit();
}

bool ExchangeShopModel::hasZhangongReward() const {
  return std::ranges::any_of(getItemListByType(TYPES::ZHANGONG), [this](const NpcExchangeRow* offer) {
    // A score equal to the cost is enough: 100 merit covers a cost of 100.
    return !claimed_.contains(offer->exchangeId) && costOf(*offer) <= getScoreByType(ZHANGONG);
  });
}

void ExchangeShopModel::updateExchangeLogs(const m_exchange_npc_log_toc& reply) {
  // Replaces the whole log rather than adding to it.
  log_ = reply.deal_logs;
  update_exchange_log.emit();
}
