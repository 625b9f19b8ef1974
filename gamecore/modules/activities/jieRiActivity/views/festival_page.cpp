/*
 * Builds what festival pages share and picks the page for an event type. The constructor takes the
 * background, end time and rule from the event's table row, then listens to the model, whose
 * signal reaches updateView only for the page's own class and type. Requests and claims go out as
 * messages carrying that same pair and return nothing to the caller, so a page redraws when the
 * signal fires.
 */
#include "gamecore/modules/activities/jieRiActivity/views/festival_page.h"

#include "gamecore/common/button_effects.h"
#include "gamecore/common/formats.h"
#include "gamecore/config/tables/jieri_client.h"
#include "gamecore/modules/activities/jieRiActivity/jie_ri_activity_events.h"

BaseJieRiView::BaseJieRiView(FestivalEvent event, std::string_view layout)
    : TimedEventPage(layout), param(event) {
  const JieriClientRow* row = model.getActConfigByActType(param.actType, param.act_class).row;
  // "0" in ad2 means no picture at all, while a missing row still gets bg_normal.
  if (!row || row->ad2 != "0")
    ui::addBackground(*this, fmt::format("#jieRiAll/{}.png", row ? row->ad2 : "bg_normal"));

  const ui::Form frame(*this, "BaseJieRiView");
  frame.centred("endTime", ui::new9Spr("#common/tishitiaoBJ.png", {250, 32}));
  frame.centred("endTime", newEndTimeLabel("剩余时间：", GameUtil::getFormatTimes3));
  if (row && row->rule != "0") {
    ruleText = row->rule;
    frame.centred("rule", ui::new9Spr("#common/panel0_2.png", {kSize.width - 8, 70}));
  }
  // Made even when there is no rule, with empty text, so that ruleLabel exists on each page. It
  // comes after the panel because both stand on the same spot.
  ruleLabel = frame.centred("rule", ui::newLabel(ruleText, {.size = 15,
                                                            .color = ui::color::orange,
                                                            .width = kSize.width - 28,
                                                            .align = Align::center}));

  // This calls a virtual method, so the signal must not fire until the derived constructor has
  // made the nodes that its updateView touches.
  keep(model.update_view.listen([this](int actClass, int type) {
    if (actClass == param.act_class && type == param.actType) updateView(info());
  }));
}

void BaseJieRiView::onHandledRedPoint() {
  if (remove_red_point) removeSelfRedPoint();
}

void BaseJieRiView::requestInfo() const {
  ProtoManager::send(m_festival_activity_info_tos{param.bigType(), param.subType()});
}

// The id is the page's own choice: the wing page sends a reward's id, the recharge page a tier.
void BaseJieRiView::claim(int id) const {
  ProtoManager::send(m_festival_activity_fetch_tos{param.bigType(), param.subType(), id});
}

void BaseJieRiView::addSelfRedPoint() { model.addRedPointInfo(param.act_class, {param.actType}); }
void BaseJieRiView::removeSelfRedPoint() { model.removeRedPoint(param.act_class, param.actType); }

void BaseJieRiView::showStatus(ui::Button& button, int status, std::array<const char*, 3> captions,
                               bool grey) {
  // The caption is clamped but the glow is not: a status of 3 shows the third caption and does not
  // glow.
  button.setString(captions[std::clamp(status, 0, 2)]);
  button.setGreyEffect(grey);
  GameUtil::setRedEffOnBtn(button, status == claimable);
}

void BaseJieRiView::leaveFor(WindowEvent& window) {
  ActivityUi::closeWindow(EventType::OPEN_CLOSE_JIE_RI_ACTIVITY_VIEW);
  Dispatcher::dispatchEvent(window);
}

std::int64_t BaseJieRiView::endTime() const {
  return model.getActConfigByActType(param.actType, param.act_class).end_time;
}

void BaseJieRiView::onTimeOver() { model.removeRedPoint(param.act_class, param.actType, true); }

Own<TimedEventPage> ActNodeFactory::newInstance(FestivalEvent event) {
  using namespace JieRiActConstants;
  // Both recharge types share one maker, and the page tells them apart by actType. A new type
  // needs an entry here, or its page is null.
  static const std::map<int, Own<TimedEventPage> (*)(FestivalEvent)> makers = {
      {SHEN_BING_JIANG_LIN, newShenBingJiangLinView},
      {ALL_DOUBLE_EXP, newAllDoubleExpView},
      {TIME_LIMIT_BUY, newTimeLimitBuyView},
      {MYSTERIOUS_STORE, newMysteriousStoreView},
      {WEALTH_RANK, newWealthRankView},
      {BOSS_COMING, newBossComingView},
      {SAND_BAKE, newKingcityView},
      {GUANG_YI_SHENG_DIAN, newGuangYiShengDianView},
      {HAO_LI, newHaoLiView},
      {XIAO_FEI_KUANG_HUAN, newXiaoFeiKuangHuanView},
      {MILLION_GOLD, newMillionGoldView},
      {HAO_LI_2, newHaoLiView},
  };
  return makers.contains(event.actType) ? makers.at(event.actType)(event) : Own<TimedEventPage>();
}
