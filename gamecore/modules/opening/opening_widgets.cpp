/*
 * Supplies the pieces that the opening pages share: reward rows, showcases, button looks,
 * countdowns, date texts, the hub's header and a frame for guest pages. Most functions build a
 * node and hand its ownership to the caller, while dress and countDown change a widget that the
 * caller already has. Reward rows start from the configuration text of a tier, which rewardsOf
 * parses into goods for the player's own class and sex.
 */
#include "gamecore/modules/opening/opening_widgets.h"

#include "gamecore/animation/animation_manager.h"
#include "gamecore/common/button_effects.h"
#include "gamecore/common/formats.h"
#include "gamecore/common/system_open.h"
#include "gamecore/common/wire_goods.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/manager/date_util.h"
#include "gamecore/util/strings.h"

namespace Opening {

std::vector<GoodsPtr> rewardsOf(const OpenServerActivityRow& tier) {
  std::vector<GoodsPtr> goods;
  // The reward of the player's class comes first, then the one common to all.
  for (const auto cell :
       {ofMyClass(tier.categoryReward1, tier.categoryReward2, tier.categoryReward3), tier.reward1})
    for (const auto& [number, fields] : gameconfig::braces(cell)) {
      // Both layouts below read the second field, so a shorter group is skipped.
      if (fields.size() < 2) continue;
      const auto& bySex = fields[1].items;  // for men, for women, how many
      // Three items in the second field mean an item for each sex and a shared count: {101, 102,
      // 5} gives five of 101 if sex is 1, otherwise five of 102. In the other layout the fields
      // are item and count, and the mere presence of a third field sets the last argument.
      if (bySex.size() == 3)
        goods.push_back(goodsFrom(static_cast<int>(bySex[myRole.sex == 1 ? 0 : 1].number),
                                  static_cast<double>(bySex[2].number)));
      else
        goods.push_back(goodsFrom(static_cast<int>(fields[0].number), static_cast<double>(fields[1].number),
                                  fields.size() > 2));
    }
  return goods;
}

Own<Node> createAwardInfo(const OpenServerActivityRow& tier, AwardLook look) {
  constexpr float step = 88, height = 84;
  const auto goods = rewardsOf(tier);
  const float width = step * static_cast<float>(goods.size());
  auto row = ui::newNode({width, height});
  // x is the centre of the current cell and moves on by one step each time: 44, 132, 220.
  for (float x = step / 2; const GoodsPtr& item : goods) {
    const auto cell = ui::addChild(*row, newGoodsItem(item, RewardRowOptions().cell),
                                   at(std::exchange(x, x + step), height / 2).anchor(0.5f, 0.5f));
    cell->showEff();
    cell->showIconMask(look.masked);
    const auto* type = gameconfig::itemVO[item->typeid_];
    // The plus mark goes only on items whose table row has type 1; an item without a row gets
    // none.
    if (look.plusLevel != 0 && type && type->type == 1)
      ui::addChildEx(
          cell, ui::newLabel(fmt::format("+{}", look.plusLevel), {.size = 15, .color = ui::color::green}),
          {1, 1}, {-6, -4}, anchored(1, 1).z(50));
  }
  // A row that fits is returned as it is, a wider one goes into a horizontal scroll view. Five
  // goods take 440, so a look.width of 400 makes them scroll.
  if (width <= look.width) return row;
  return ui::newScrollview(ui::Dir::HOR, std::move(row), {look.width, height});
}

// For type 2, `what` names an effect. For type 1 it holds item numbers by class, and the role's
// sex and the item's picture name make up the effect: sex 1 and "abc" give "1abc_1". For other
// types it is part of an icon's name. An item missing from the table leaves the stage empty.
Own<Node> newShowcase(int showType, std::string_view what) {
  auto stage = ui::newNode();
  if (showType == 2) {
    AnimationManager::showEffect(what, what, *stage, {12, 12});
  } else if (showType != 1) {
    stage->addChild(ui::newSpr(fmt::format("#consumegift/icon_{}.png", what)));
  } else if (const auto* item =
                 gameconfig::itemVO[wholeNumber(gameconfig::forClass(what, myRole.category))]) {
    const std::string look = fmt::format("{}{}_1", myRole.sex, item->s5picName);
    const bool weapon = item->kind == 101 || item->kind == 198;
    AnimationManager::showEffect(look, look, *stage, weapon ? Vec2{70, -130} : Vec2{});
  }
  return stage;
}

Own<Node> newBigDigits(const Text& number, std::string_view picture, Size digit) {
  return ui::newLabelAtlas(number, picture, digit);
}

// An empty caption keeps the present text. Grey and glow are both set on every call, so the
// previous look is undone.
void dress(ui::Button& button, const Text& caption, Look look) {
  if (!caption.empty()) button.setString(caption);
  button.setGrey(look == Look::grey);
  GameUtil::setRedEffOnBtn(button, look == Look::glowing);
}

void countDown(Label& label, std::int64_t endTime, const Text& before, std::function<void()> done) {
  // The lambda keeps a reference to the label and colours it at each update: green while time is
  // left, red at the end. Above 60 seconds the first format is used, from 60 down to 1 the second.
  const auto show = [&label](int left) -> Text {
    label.setColor(left > 0 ? ui::color::green : ui::color::red);
    return left > 60 ? GameUtil::getFormatTimes(left) : left > 0 ? GameUtil::getFormatTimes2(left) : "已结束";
  };
  ui::countDownTo(label, endTime, {before, show, std::move(done)});
}

std::string formatYearMonthDay(std::int64_t time) {
  const DateUtil::Date date = DateUtil::getDate(time);
  // Month and day are padded to two digits, so 5 March reads 03月05日.
  return fmt::format("{}年{:02}月{:02}日", date.year, date.month, date.day);
}

std::string secondFormatTime(std::int64_t seconds) {
  const auto left = GameUtil::convertTimeFormTSFM(seconds);
  // Days and hours are left out when they are 0, minutes and seconds always stay: 90 gives 1分30秒,
  // 3600 gives 1时0分0秒.
  return fmt::format("{}{}{}分{}秒", left.days > 0 ? fmt::format("{}天", left.days) : "",
                     left.hours > 0 ? fmt::format("{}时", left.hours) : "", left.minutes, left.seconds);
}

Header::Header() : Laid("OpenServerHeader", Size{kPage.width, kHeight}) {
  // Sets the header against the top edge, as y grows upwards from the bottom of the page.
  setPosition({0, kPage.height - kHeight});
  form_.centred("banner", ui::newSpr("#openServerAct/ad.png"));
  form_.centred("shade", ui::new9Spr("#openServerAct/shade.png", {700, 106}));
  for (const char* caption : {"remainTime", "actTime", "actDesc"})
    form_.left(caption, ui::newSpr(fmt::format("#openServerAct/{}.png", caption)));
  // This text and the two after it are placeholders, and the labels are kept so that they can be
  // filled later.
  timeLeft = form_.left("timeLeft", ui::newLabel("剩余时间", {.size = 18, .color = ui::color::green}));
  period = form_.left("period", ui::newLabel("活动时间", {.size = 18, .color = ui::color::green}));
  description = form_.add("description",
                          ui::newHtmlLabel("活动说明", {.width = 570, .size = 18, .color = ui::color::grey}),
                          anchored(0, 1));
}

Own<Node> newGuestPage(WindowEvent& event, OpenClose how) {
  constexpr Size kGuest = {680, 560};
  // The guest is centred and the couplets stand in the middle of the margins. A page 880 wide
  // would have margins of 100 and couplets at 50 and 830.
  constexpr float margin = (kPage.width - kGuest.width) / 2;
  auto page = ui::newNode(kPage);
  ui::addChild(*page, ui::newHostedPage(event, std::move(how), kGuest), at(margin, 0).anchor(0, 0));
  // The guests are narrower than the hub's own pages: a couplet hangs on each side.
  for (const auto& [side, x] : {std::pair{"left", margin / 2}, {"right", kPage.width - margin / 2}}) {
    ui::addChild(*page, ui::newSpr("#openingHub/scroll.png"), at(x, kPage.height / 2));
    ui::addChild(*page, ui::newSpr(fmt::format("#openingHub/couplet_{}.png", side)), at(x, kPage.height / 2));
  }
  return page;
}

// Besides answering, it shows a tip with the required level when the system is still closed, so it
// suits a click better than a silent check.
bool mayRefineExp() {
  constexpr int refiningSystem = 71;
  if (GameUtil::hasOpenLevel(refiningSystem)) return true;
  ui::showTip(fmt::format("经验炼制{}级开启", GameUtil::getOpenLevel(refiningSystem)));
  return false;
}

}  // namespace Opening
