/*
 * Keeps the pool, the records and the depot of the hunt as server replies change them. Each change
 * is completed before huntData or depotGoodsData is emitted, so listeners find a finished state.
 * The record lists are cut to mostRecords both when loaded and when a find is added.
 */
#include "gamecore/modules/commerce/findTreasure/find_treasure_model.h"

#include <unordered_map>

#include "gamecore/config/tables/item_vo.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/my_role.h"

namespace {

// Takes the front of the history, so the reply must list the newest first. Of 250 entries 100
// remain; 30 stay 30.
FindTreasureModel::Records latestFinds(const std::vector<p_hunt_history>& history) {
  return {history.begin(),
          history.begin() + std::min<std::ptrdiff_t>(std::ssize(history), FindTreasureModel::mostRecords)};
}

void addFind(FindTreasureModel::Records& records, const p_hunt_history& find) {
  records.push_front(find);
  if (records.size() > FindTreasureModel::mostRecords) records.pop_back();
}

}  // namespace

void FindTreasureModel::setHuntData(const m_hunt_info_toc& reply) {
  items_ = reply.items;
  std::erase_if(items_, [](int typeId) { return !gameconfig::itemVO[typeId]; });
  freeTimes_ = reply.free_times;
  special_ = reply.special_hunt;
  own_ = latestFinds(reply.self_history);
  announced_ = latestFinds(reply.pub_history);
  huntData.emit();
}

void FindTreasureModel::changeRecord(const m_hunt_fetch_toc& reply) {
  // Pushing to the front from last to first keeps the reply's order: A, B, C end up as A, B, C
  // ahead of the older finds.
  for (auto item = reply.item.rbegin(); item != reply.item.rend(); ++item) {
    const p_hunt_history find{static_cast<double>(DataGlobal.myId), *item, 1, myRole.role_name};
    addFind(own_, find);
    if (std::ranges::count(reply.pub_items, *item) > 0) addFind(announced_, find);
  }
  huntData.emit();
}

void FindTreasureModel::setHuntDepotBagData(const m_hunt_depot_info_toc& reply) {
  depot_ = reply.goods_lst;
  depotGoodsData.emit();
}

void FindTreasureModel::updateHuntDepotGoodsList(std::span<const p_goods> goods,
                                                 std::span<const int> delList) {
  // Each mention of an id removes one record, the last in the list.
  std::unordered_map<int, int> mentions;
  for (const int id : delList) ++mentions[id];
  std::vector<p_goods> kept;
  kept.reserve(depot_.size() + goods.size());
  // Walking backwards lets a mention hit the last record with its id; the reversal below restores
  // the order. Ids 1, 2, 2, 3 with 2 mentioned once become 1, 2, 3, and new goods 4, 5 are
  // appended as 5, 4.
  for (auto one = depot_.rbegin(); one != depot_.rend(); ++one)
    if (const auto named = mentions.find(one->id); named == mentions.end() || named->second-- <= 0)
      kept.push_back(std::move(*one));

  std::ranges::reverse(kept);
  kept.insert(kept.end(), goods.rbegin(), goods.rend());
  depot_ = std::move(kept);
  depotGoodsData.emit();
}

// With 1 and 2 of the two items in the bag and 3 free hunts left the result is 6.
double FindTreasureModel::getFreeTimes() const {
  const BagModel& bag = BagModel::getInstance();
  return bag.getBagGoodsNumByTypeid(ITEM1) + bag.getBagGoodsNumByTypeid(ITEM2) + freeTimes_;
}
