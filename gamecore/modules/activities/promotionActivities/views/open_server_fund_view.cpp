// The opening fund: every recharge brings a share, which pays back at certain levels and grades.
#include "gamecore/common/button_effects.h"
#include "gamecore/common/common_events.h"
#include "gamecore/config/tables/new_server_funds.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/activities/promotionActivities/views/offer_page.h"

namespace {

// The page shows the first step's configured figures at once, and updateView then replaces what
// the server knows better: the remaining shares, the player's shares and the income. The button
// leads to the recharge window; nothing is claimed from this page.
class OpenServerFundView : public BaseActivityView {
 public:
  OpenServerFundView() : BaseActivityView(PromotionActConstants::OPEN_SERVER_FUNDS, "OpenServerFundView") {
    const auto& steps = gameconfig::new_server_funds[GameGlobal.iosPlat ? 1 : 2];
    // A copy, with an empty row in place of a missing first step, so that the figures below can be
    // filled without further checks.
    const NewServerFundsRow first = steps[1] ? *steps[1] : NewServerFundsRow{};

    form.centred("bg", ui::newSpr("#newServerTeHui/bg_fund.png"));
    createEndTimeLabel({0, 1});
    form.centred("helpBtn", ui::newWenHaoButton(GameGlobal.iosPlat ? 189 : 188));
    form.add("percent", newNumber(200), anchored(1, 0.5f));
    form.left("percent", ui::newSpr("#newServerTeHui/8_1.png"));
    form.centred("figuresBg", ui::new9Spr("#common/panel0_2.png", {640, 392}));
    addFigure("gold", "充值金额", first.gold);
    addFigure("fund", "获赠基金", first.fund);
    remaining_ = addFigure("remaining", "剩余份数", first.total_num);
    // Spreads the steps 130 apart, centred on the layout's point. With three steps the offsets are
    // -130, 0 and 130; with four they are -195, -65, 65 and 195. The steps must be numbered from 1
    // without a gap, since the loop ends at the first missing one.
    for (int step = 1; steps[step]; ++step)
      createStepNode(*steps[step], 130 * static_cast<float>(2 * step - steps.highest() - 1) / 2);
    shares_ = form.left("shares", newCount("已获赠", "份", ui::color::green));
    income_ = form.left("income", newCount("已领收益:", "元宝", ui::color::blue));
    btn_ = form.centred("btn", ui::newYellowButton("前往充值"));

    // sharesLeft_ is read at the click, so the button follows the latest info without a new
    // handler.
    btn_->onClick([this] {
      sharesLeft_ ? Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_RECHARGE_VIEW)
                  : ui::showTip("获取已达上限");
    });
    updateBtnStatus();
  }

 private:
  static Own<engine::AtlasLabel> newNumber(int number) {
    return ui::newLabelAtlas(number, "number/openServerFundNum.png", {20, 31});
  }

  // The number is a part of its own between two fixed words, so it can have its own colour and
  // change alone. It starts at 0.
  static Own<ui::MultiLabel> newCount(const Text& before, const Text& after, Color color) {
    using Part = ui::MultiLabel::Part;
    return ui::newMultiLabel({.size = 18, .color = ui::color::blue, .value = 2, .stroke = true}, Part{before},
                             Part{0, color}, Part{after});
  }

  // Puts the caption 38 above the number and returns the number's label. The caller keeps it if
  // the figure is to change later, as with the remaining shares.
  Ref<engine::AtlasLabel> addFigure(std::string_view key, const Text& caption, int number) {
    ui::addChild(*this, ActivityUi::newHeading(caption), at(form[key] + Vec2{0, 38}));
    return form.centred(key, newNumber(number));
  }

  // The caption below the icon joins the value and its unit: type 1 is a level and other types a
  // grade, so 80 with type 1 reads "80级".
  void createStepNode(const NewServerFundsRow& row, float aside) {
    const Vec2 middle = form["steps"] + Vec2{aside, 0};
    ui::addChild(*this, ui::newSpr("#newServerTeHui/9.png"), at(middle));
    ui::addChild(*this,
                 ui::newLabel(fmt::format("{}{}", row.val, row.type == 1 ? "级" : "转"),
                              {.size = 18, .color = ui::color::orange4, .stroke = true}),
                 at(middle - Vec2{0, 62}));
  }

  void updateView(const Info& info) override {
    const p_new_server_funds& funds = info.funds_misc;
    // A negative remainder is shown as 0, and the button treats it as sold out too.
    remaining_->setString(std::to_string(std::max(0, funds.remain_num)));
    shares_->setString(funds.fund_num);
    income_->setString(funds.fetch_num);
    sharesLeft_ = funds.remain_num > 0;
    updateBtnStatus();
  }

  // Needs sharesLeft_ to be up to date, so updateView sets that first. The grey look and the red
  // mark are opposites: one of them is on at a time.
  void updateBtnStatus() {
    btn_->setGreyEffect(!sharesLeft_);
    GameUtil::setRedEffOnBtn(*btn_, sharesLeft_);
  }

  // True until the server says otherwise, so the button invites a recharge while the first info is
  // on its way.
  bool sharesLeft_ = true;
  Ref<engine::AtlasLabel> remaining_;
  Ref<ui::MultiLabel> shares_, income_;
  Ref<ui::Button> btn_;
};

}  // namespace

Own<TimedEventPage> PromotionActNodeFactory::newOpenServerFundView() { return make<OpenServerFundView>(); }
