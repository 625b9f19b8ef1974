// The card handbook. A card is activated with its item and gains stars for handbook experience, which the
// items of activated cards yield. Cards are known by their `type_id`, their series by `type`.
#pragma once
#include <map>
#include <set>
#include <span>
#include <vector>

#include "gamecore/config/tables/tujian.h"
#include "gamecore/config/tables/tujian_base.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/proto/tujian.h"
#include "gamecore/stores/goods_model.h"

class TuJianModel : public BaseModel<TuJianModel> {
 public:
  static constexpr int cardKind = 301;  // of their items
  static int getExp();
  static bool hasCardItem(const TujianBaseRow& card);

  /// Cards that the list does not name stay as they are. Cards and stars without a row are left out.
  void setInfoList(std::span<const p_tujian_info> list);

  /// 0: not activated.
  int getStar(const TujianBaseRow& card) const;
  /// What the card gives, or will give once it is activated. Null where the table has no row.
  const TujianRow* getTuJianConfig(const TujianBaseRow& card) const;
  bool isMaxLevel(const TujianBaseRow& card) const { return getStar(card) >= card.max_level; }
  /// It can be activated, or gain a star.
  bool canImprove(const TujianBaseRow& card) const;
  /// Activated cards first, then those whose item is in the bag.
  std::vector<const TujianBaseRow*> getSortedCards(int type) const;
  int getFetchCardNum(int type) const;
  int getTotalPower() const;
  /// The card items in the bag that activate nothing.
  std::vector<GoodsPtr> getSurplusGoods() const;

  /// Works the red points out anew, after a change of the cards, their items or the experience.
  void initNotice();
  Signal<> changed;  // after that
  bool hasNoticeByType(int type) const { return noticedSeries_.contains(type); }
  bool hasFenJieRedPoint() const { return canFenJie_; }
  bool isNotice() const { return canFenJie_ || !noticedSeries_.empty(); }

 private:
  std::map<int, int> stars_;  // by card
  std::set<int> noticedSeries_;
  bool canFenJie_ = false;
};
