/*
 * Paints a small badge from the model's answer: the constructor lays out the pieces and updateView
 * fills them, at once and whenever a host calls it again.
 */
#include "gamecore/modules/services/systemOpen/system_open_tip_view.h"

#include "gamecore/modules/services/systemOpen/system_open_model.h"
#include "gamecore/ui/ui.h"

SystemOpenTipView::SystemOpenTipView() : BaseLayer(ui::Touches::swallowed, {175, 72}) {
  ui::addChildEx(*this, ui::newSpr("#mainui/mainui_system_tip_bg.png"), {1, 0.5f}, {}, anchored(1, 0.5f));
  icon_ = ui::addChild(*this, ui::newSpr(), at(38, 36));
  icon_->setScale(0.85f);
  missing_ = ui::addChild(*this, ui::newLabelAtlas("", "number/system_notice_num.png", {17, 24}),
                          at(120, 50).anchor(0.5f, 0.5f));
  words_ = ui::addChild(*this, ui::newSpr("#mainui/text_level_open.png"), at(120, 22));
  updateView();
}

void SystemOpenTipView::updateView() {
  const auto locked = SystemOpenModel::getInstance().getDataByAll();
  // Without an answer the old picture and number stay; hiding the badge is the host's part.
  if (!locked) return;
  // A grade lock shows just the icon. With kind DAY and 3 missing, the badge shows 3 and the
  // lettering for days.
  const bool counted = locked->kind != LockedSystem::GRADE;
  icon_->setImage(SystemOpenModel::iconOf(*locked->row));
  missing_->setString(counted ? std::to_string(locked->missing) : "");
  words_->setImage(locked->kind == LockedSystem::DAY ? "#mainui/text_day_open.png"
                                                     : "#mainui/text_level_open.png");
  words_->setVisible(counted);
}

bool SystemOpenTipView::onTouchBegan(const Touch& touch) {
  if (!containsWorldPoint(touch.location)) return false;
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_SYSTEM_OPEN_DETAIL_VIEW);
  return true;
}
