/*
 * Builds the banner page that the opening pages derive from and fills in its period and countdown.
 * The constructor sets only captions, and a derived page supplies the times later, at once or when
 * the server has sent them.
 */
#include "gamecore/modules/opening/openServerGift/dormant/rules_page.h"

#include "gamecore/common/calendar.h"
#include "gamecore/manager/game_global.h"

OpeningRulesPage::OpeningRulesPage(const OpenClose& how, const Markup& rules)
    : Laid("OpeningRulesPage", how) {
  form_.centred("banner", ui::newSpr("#openServerGift/banner.png"));
  form_.centred("shade", ui::new9Spr("#openServerGift/shade.png", {820, 106}));
  form_.left("rulesCaption", ui::newLabel("活动规则:", {.color = ui::color::yellow}));
  form_.left("rules", ui::newHtmlLabel(rules));
  period_ = form_.left("period", ui::newLabel("活动时间:"));
  timeLeft_ = form_.left("timeLeft", ui::newLabel("活动剩余时间:", {.color = ui::color::green}));
}

void OpeningRulesPage::showPeriod(std::int64_t from, std::int64_t to) {
  period_->setString("活动时间:" + Opening::formatYearMonthDay(from) + "-" + Opening::formatYearMonthDay(to));
}

void OpeningRulesPage::showTimeLeft(std::int64_t from, std::int64_t to, const Text& notYet,
                                    std::function<void()> done) {
  const auto show = [=](int left) {
    return GameGlobal.serverTime < from ? notYet : left > 0 ? Opening::secondFormatTime(left) : "已结束";
  };
  // With the end already past, no callback is handed over, so a page opened late isn't closed at
  // once.
  ui::countDownTo(*timeLeft_, to,
                  {"活动剩余时间:", show, to > GameGlobal.serverTime ? std::move(done) : nullptr});
}

bool OpeningRulesPage::showFirstThreeDays() {
  // Two days are added, not three, because both ends are shown: opened on the 1st, it reads 1st to
  // 3rd.
  showPeriod(GameGlobal.openedTime, GameGlobal.openedTime + 2 * 86400);
  showTimeLeft(GameGlobal.openedTime, GameUtil::getEndTimeByDays(3), "未开启");
  return GameGlobal.serverTime < GameUtil::getEndTimeByDays(3);
}
