#include "gamecore/modules/opening/openServerGift/dormant/rules_page.h"

#include "gamecore/common/calendar.h"
#include "gamecore/manager/game_global.h"

OpeningRulesPage::OpeningRulesPage(const OpenClose& how, const Markup& rules)
    : Laid("OpeningRulesPage", how) {
  add(ui::newSpr("#openServerGift/banner.png"), "banner");
  add(ui::new9Spr("#openServerGift/shade.png", {820, 106}), "shade");
  addLeft(ui::newLabel("活动规则:", {.color = ui::color::yellow}), "rulesCaption");
  addLeft(ui::newHtmlLabel(rules), "rules");
  period_ = addLeft(ui::newLabel("活动时间:"), "period");
  timeLeft_ = addLeft(ui::newLabel("活动剩余时间:", {.color = ui::color::green}), "timeLeft");
}

void OpeningRulesPage::showPeriod(std::int64_t from, std::int64_t to) {
  period_->setString("活动时间:" + Opening::formatYearMonthDay(from) + "-" + Opening::formatYearMonthDay(to));
}

void OpeningRulesPage::showTimeLeft(std::int64_t from, std::int64_t to, const Text& notYet,
                                    std::function<void()> done) {
  const auto show = [=](int left) {
    return GameGlobal.serverTime < from ? notYet : left > 0 ? Opening::secondFormatTime(left) : "已结束";
  };
  ui::countDownTo(*timeLeft_, to,
                  {"活动剩余时间:", show, to > GameGlobal.serverTime ? std::move(done) : nullptr});
}

bool OpeningRulesPage::showFirstThreeDays() {
  showPeriod(GameGlobal.openedTime, GameGlobal.openedTime + 2 * 86400);
  showTimeLeft(GameGlobal.openedTime, GameUtil::getEndTimeByDays(3), "未开启");
  return GameGlobal.serverTime < GameUtil::getEndTimeByDays(3);
}
