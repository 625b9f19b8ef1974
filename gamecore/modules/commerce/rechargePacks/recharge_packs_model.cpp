/*
 * Keeps the last record of each rebate type and of the recommended pack, and works out from them
 * which gold packages a running offer adds to. The setters replace the record first and signal
 * afterwards, so a listener reads the new state. The package lists come from the config and are
 * built once, while the Spring Festival offers are picked anew by each call of
 * setChunjieDoubleList.
 */
#include "gamecore/modules/commerce/rechargePacks/recharge_packs_model.h"

#include "gamecore/common/main_notice.h"
#include "gamecore/config/cells.h"
#include "gamecore/config/lookup.h"
#include "gamecore/config/tables/pay_recommend.h"
#include "gamecore/config/tables/pay_spring.h"
#include "gamecore/manager/date_util.h"
#include "gamecore/manager/game_global.h"

namespace {

// Picks the rows whose column `offer` is 1, in ascending id. Rows of type 1 are for iOS and rows
// of type 2 for the rest, so the other platform's rows drop out.
RechargePacksModel::Packages packagesWith(int PayShopGoodsRow::*offer) {
  auto rows =
      gameconfig::choose(gameconfig::payShopGoods, {.order = gameconfig::ascending<&PayShopGoodsRow::id>});
  std::erase_if(rows, [&](const PayShopGoodsRow* row) {
    return row->*offer != 1 || row->type != (GameGlobal.iosPlat ? 1 : 2);
  });
  return rows;
}

bool holdsPackage(const RechargePacksModel::Packages& rows, int gold) {
  return std::ranges::count(rows, gold, &PayShopGoodsRow::pay_gold) > 0;
}

}  // namespace

void RechargePacksModel::setRechargeData(const m_pay_rebate_info_toc& record) {
  // A later record is assigned into the same map entry, so a pointer got from getRechargeData
  // stays valid and sees the new contents.
  rebates_[record.pay_type] = record;
  rebateChanged.emit(record.pay_type);
}

const m_pay_rebate_info_toc* RechargePacksModel::getRechargeData(int payType) const {
  const auto found = rebates_.find(payType);
  return found == rebates_.end() ? nullptr : &found->second;
}

bool RechargePacksModel::isUnfinished(int payType) const {
  const auto* record = getRechargeData(payType);
  return record && !record->not_finish_list.empty();
}

bool RechargePacksModel::canFetch(int payType) const {
  const auto* record = getRechargeData(payType);
  return record && !record->can_fetch_list.empty();
}

void RechargePacksModel::setBaFuBiBeiInfor(std::optional<m_pay_recommend_info_toc> record) {
  baFuBiBeiData_ = record;
  baFuBiBeiChanged.emit();
  // The main icon's notice is read back from this record, so the refresh has to follow the store.
  Dispatcher::dispatchEvent(EventType::REFRESH_MAINICON_RED_NOTICES, "bafubibei");
}

const RechargePacksModel::Packages& RechargePacksModel::getFirstDoubleList() {
  // Filled on the first call and then kept, so GameGlobal.iosPlat must be set before anyone asks.
  static const Packages rows = packagesWith(&PayShopGoodsRow::first_double);
  return rows;
}

const RechargePacksModel::Packages& RechargePacksModel::getSecondRechargeTripleList() {
  static const Packages rows = packagesWith(&PayShopGoodsRow::sec_double);
  return rows;
}

bool RechargePacksModel::goldItemIsDouble(int gold) const {
  return isUnfinished(ReChargePacksConstant::TYPE_SHOUCHONG) && holdsPackage(getFirstDoubleList(), gold);
}

bool RechargePacksModel::goldItemIsTriple(int gold) const {
  return isUnfinished(ReChargePacksConstant::TYPE_LIANCHONG) &&
         holdsPackage(getSecondRechargeTripleList(), gold);
}

bool RechargePacksModel::earnsRecommendedPack(int gold) const {
  const PayRecommendRow* pack = baFuBiBeiData_ ? gameconfig::payRecommend[baFuBiBeiData_->pay_id] : nullptr;
  // needPay is in a unit worth 100 gold: a needPay of 30 takes a package of at least 3000 gold. An
  // id that isn't in the table earns nothing.
  return pack && baFuBiBeiData_->over_time > GameGlobal.serverTime && gold >= pack->needPay * 100;
}

void RechargePacksModel::setChunjieDoubleList() {
  chunjieDoubleList_.clear();
  for (const PaySpringRow& row : gameconfig::paySpring) {
    const auto first = gameconfig::date(row.start_time), last = gameconfig::date(row.end_time);
    if (!first || !last) continue;
    const std::int64_t start = DateUtil::getSecondsByDate({first->year, first->month, first->day});
    const std::int64_t end = DateUtil::getSecondsByDate({last->year, last->month, last->day, 23, 59, 59});
    // `end` is 23:59:59 of the last day, and the comparison is strict, so that very second is
    // already outside the offer.
    if (start <= GameGlobal.serverTime && GameGlobal.serverTime < end)
      chunjieDoubleList_.push_back({row.pay_gold, end});
  }
}

bool RechargePacksModel::isHaveDoubleOfChunJie(int gold) const {
  return std::ranges::any_of(chunjieDoubleList_, [&](const SpringDouble& offer) {
    // The end is tested again because the list still holds an offer that has run out since it was
    // built.
    return offer.gold == gold && offer.end > GameGlobal.serverTime;
  });
}

std::int64_t RechargePacksModel::getChunJieDoubleTime() const {
  return chunjieDoubleList_.empty() ? 0 : chunjieDoubleList_.front().end;
}
