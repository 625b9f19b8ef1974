// The base of the offers' pages. A page asks for its offer's state when it is made, and shows each that
// comes.
#pragma once
#include "gamecore/modules/activities/event_window.h"
#include "gamecore/modules/activities/promotionActivities/promotion_activities_model.h"

class BaseActivityView : public TimedEventPage {
 protected:
  using Info = m_new_server_tehui_info_toc;
  enum Status { notEarned, claimable, claimed };

  BaseActivityView(int actType, std::string_view layout);

  virtual void updateView(const Info& info) = 0;
  /// At the point "endTime" of the layout.
  void createEndTimeLabel(Vec2 anchor);
  void claim(int id) const;
  static Status statusOf(const Info& info, int id);
  void removeRedPointUnlessClaimable(const Info& info) const;

 private:
  std::int64_t endTime() const override;
  void onTimeOver() override;

  int actType_;
};

namespace PromotionActNodeFactory {
/// Null for a type without a page.
Own<TimedEventPage> newInstance(int type);

Own<TimedEventPage> newRechargeKuangHuanView();
Own<TimedEventPage> newOpenServerFundView();
Own<TimedEventPage> newFirstKillBossView();
}  // namespace PromotionActNodeFactory
