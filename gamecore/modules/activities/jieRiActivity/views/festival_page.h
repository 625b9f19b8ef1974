// The base of a festival's pages: the background, the time that is left, the rule, and the event's state.
#pragma once
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/activities/event_window.h"
#include "gamecore/modules/activities/jieRiActivity/jie_ri_act_model.h"

struct FestivalEvent {
  int act_class = JieRiActConstants::CELEBRATION;
  int actType = 0;

  std::uint8_t bigType() const { return static_cast<std::uint8_t>(act_class); }
  std::int16_t subType() const { return static_cast<std::int16_t>(actType); }
};

class BaseJieRiView : public TimedEventPage {
 public:
  void onHandledRedPoint() override;

 protected:
  enum Status { notYet, claimable, claimed };

  BaseJieRiView(FestivalEvent event, std::string_view layout);

  /// The server has sent the state of this event.
  virtual void updateView(const JieRiActModel::Info&) {}
  const JieRiActModel::Info& info() const { return model.getActInfo(param.act_class, param.actType); }
  void requestInfo() const;
  void claim(int id) const;

  void addSelfRedPoint();
  void removeSelfRedPoint();
  /// The caption of that status, and a glow while there is something to take.
  static void showStatus(ui::Button& button, int status, std::array<const char*, 3> captions, bool grey);
  /// Closes the festival, and then opens that window.
  static void leaveFor(WindowEvent& window);

  JieRiActModel& model = JieRiActModel::getInstance();
  const FestivalEvent param;
  bool remove_red_point = false;  // choosing the tab is all there is to do
  std::string_view ruleText;
  Ref<Label> ruleLabel;

 private:
  std::int64_t endTime() const override;
  void onTimeOver() override;
};

namespace ActNodeFactory {
/// Null for a type without a page.
Own<TimedEventPage> newInstance(FestivalEvent event);

Own<TimedEventPage> newShenBingJiangLinView(FestivalEvent);
Own<TimedEventPage> newAllDoubleExpView(FestivalEvent);
Own<TimedEventPage> newTimeLimitBuyView(FestivalEvent);
Own<TimedEventPage> newMysteriousStoreView(FestivalEvent);
Own<TimedEventPage> newWealthRankView(FestivalEvent);
Own<TimedEventPage> newBossComingView(FestivalEvent);
Own<TimedEventPage> newKingcityView(FestivalEvent);
Own<TimedEventPage> newGuangYiShengDianView(FestivalEvent);
Own<TimedEventPage> newHaoLiView(FestivalEvent);  // of one tier or two
Own<TimedEventPage> newXiaoFeiKuangHuanView(FestivalEvent);
Own<TimedEventPage> newMillionGoldView(FestivalEvent);
}  // namespace ActNodeFactory
