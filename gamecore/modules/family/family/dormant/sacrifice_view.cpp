// Offerings to the family's statue, whose souls unlock gifts for all members.
#include "gamecore/animation/animation_manager.h"
#include "gamecore/common/feature.h"
#include "gamecore/common/guide.h"
#include "gamecore/common/reward_strip.h"
#include "gamecore/common/rewards.h"
#include "gamecore/config/tables/family_pay.h"
#include "gamecore/config/tables/family_point.h"
#include "gamecore/modules/family/family/dormant/dormant_events.h"
#include "gamecore/modules/family/family/dormant/family_extras_model.h"
#include "gamecore/modules/family/family/family_widgets.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/value_bar.h"

namespace {

/// 380000 is 38万, 38000 is 3.8万, 1500 is 1.5千.
std::string shortContribution(int value) {
  // Values below 1000, negative ones included, are printed as they are.
  if (value < 1000) return std::to_string(value);
  // The division keeps its decimals: 1234 becomes 1.234千.
  if (value < 10000) return fmt::format("{}千", value / 1000.0);
  // Exact multiples of 10000 are printed without a decimal; others are rounded to one, so 12345
  // becomes 1.2万 and 99960 becomes 10.0万.
  return value % 10000 == 0 ? fmt::format("{}万", value / 10000) : fmt::format("{:.1f}万", value / 10000.0);
}

// Draws itself from the watched state_: a change rebuilds the log and the tiers, and the cards too
// unless an offering is being animated. The cards and the tiers each hang on a container node of
// their own, so a redraw removes that node and builds it afresh instead of updating labels one by
// one.
class FamilySacrificeView : public ui::BasePanel {
 public:
  FamilySacrificeView() : BasePanel({.title = "帮会祭祀"}) {
    // Only pointers are kept, so the rows must stay in the config table for as long as the panel
    // lives.
    for (const FamilyPointRow& tier : gameconfig::family_point) tiers_.push_back(&tier);
    // showTiers measures each segment from the threshold before it and numbers the tiers by
    // position, so the ascending order is required.
    std::ranges::sort(tiers_, {}, &FamilyPointRow::needPoint);
    form_.box("statueBox", {400, 360}, "#common/middleBj.png");
    statue_ = form_.picture("statue", "#familySacrifice/statue.png");
    form_.button("helpBtn", ui::newWenHaoButton(), [] { ui::showRuleDesc(134); });
    form_.box("logBox", {400, 192}, "#common/middleBj.png");
    log_ = form_.add("log", make<FamilyUi::LogView>(Size{392, 180}, 26.0f, false));
    form_.box("barBox", {710, 192}, "#common/middleBj.png");
    form_.line("totalCaption", "神魂总量", {.color = ui::color::orange4});

    // Cards and tiers are drawn at once from what the model already holds, before any answer to
    // the request below.
    showCards();
    showTiers();
    keep(state_.watch([this] {
      showLog();
      showTiers();
      // During an offering the cards keep their greyed buttons; offered() redraws them when its
      // animation is over, which catches up with changes passed over here.
      if (!offering_) showCards();
    }));
    listen(EventType::UPDATE_SACRIFICE_LOG, [this](int kind) { offered(kind); });
    // Sent last, when the watch and the listener are already in place to notice what comes back.
    ProtoManager::send(m_family_consume_info_tos{});
  }

 private:
  static constexpr float segmentWidth = 128;

  // --- Offerings ---

  void showCards() {
    ui::removeSelf(cards_);
    cards_ = ui::addChild(*this, ui::newNode());
    ui::Form form(*cards_, "FamilySacrificeView");
    for (int kind = 1; kind <= 3; ++kind) {
      const auto card =
          form.add(fmt::format("card{}", kind), ui::new9Spr("#familySacrifice/itembg.png", {230, 360}));
      // A kind without a config row keeps its bare background, with no texts or button.
      if (const FamilyPayRow* row = gameconfig::family_pay[kind]) fillCard(*card, *row);
    }
  }

  void fillCard(Node& card, const FamilyPayRow& row) {
    // Indexed by row.id, which is clamped to 1..4 and lowered by one: id 3 takes the third
    // picture, while 0 and 9 take the first and the last instead of reading outside the array.
    constexpr const char* currencies[] = {"#common/bgold.png", "#common/gold.png", "#common/bsilver.png",
                                          "#common/silver.png"};
    // pay_list maps an offering's number to the uses left. A number that is not listed counts as
    // zero, which colours the count red and greys the button.
    const auto uses = std::ranges::find(state_->pay_list, row.number, &p_k_v::key);
    const int left = uses == state_->pay_list.end() ? 0 : uses->val;
    ui::Form form(card, "FamilySacrificeCard");
    // Titles and icons share one numbering, three apart: offering 2 has icon 2.png and title
    // 5.png.
    form.picture("title", fmt::format("#familySacrifice/{}.png", row.number + 3));
    form.picture("icon", fmt::format("#familySacrifice/{}.png", row.number));
    form.label("contribution", "+" + shortContribution(row.gongxian) + "帮会贡献",
               {.size = 18, .color = ui::color::yellow});
    form.label("souls", fmt::format("+{}神魂", row.point), {.size = 18, .color = ui::color::yellow});
    form.add("price",
             ui::newHtmlLabel(fmt::format("消耗{}", row.pay) +
                                  HtmlUtil::image(currencies[std::clamp(row.id, 1, 4) - 1], 0.8),
                              {.size = 18, .color = ui::color::yellow}),
             anchored(0.5f, 0.5f));
    form.label("uses", fmt::format("剩余次数：{}", left),
               {.size = 18, .color = left > 0 ? ui::color::green : ui::color::red});
    // The handler keeps a reference to the row, which lives in the config table and not in the
    // card, so it outlasts the redraws. The button is also grey while offering_ is set, which is
    // why offered() redraws the cards at its start and at its end.
    form.button(
            "offerBtn", ui::newYellowButton("献祭"),
            [&row] { ProtoManager::send(m_family_consume_pay_tos{static_cast<std::int16_t>(row.number)}); })
        ->setGrey(left <= 0 || offering_);
  }

  // The row's showoff text is the template for the line, filled with the player's name and the
  // points. A kind without a row adds nothing.
  void addLogLine(int kind, const std::string& name) {
    if (const FamilyPayRow* row = gameconfig::family_pay[kind])
      log_->add(fillMarkup(row->showoff, name, row->point));
  }

  void showLog() {
    log_->clear();
    const auto& logs = state_->logs;
    // std::span::last is undefined for more elements than there are, so the count is capped by the
    // size of the log. A longer log shows just its tail, in the stored order.
    for (const auto& entry : std::span(logs).last(std::min(logs.size(), FamilyUi::LogView::linesAtOpening)))
      addLogLine(entry.id, entry.role_name);
  }

  /// The statue lights up, and a soul flies to the end of the bar.
  void offered(int kind) {
    constexpr float glow = 0.7f;
    // Added before the check below, so an offering that arrives during the animation still gets
    // its line in the log.
    addLogLine(kind, myRole.role_name);
    // The flag is read and set in one step. A second offering finds it true and returns, leaving
    // the running animation to clear it.
    if (std::exchange(offering_, true)) return;
    showCards();
    AnimationManager::showEffect("xianji", "xianji", *statue_, ui::pointIn(*statue_, {0.5f, 0.5f}),
                                 {.loop = false});
    // The steps run by timers: 0.7 s of glow, then a flight of 0.5 s, and the clean-up 0.6 s after
    // the flight began, so that the soul has landed before it is removed. The whole takes 1.3 s.
    after(glow, [this] {
      const auto soul = ui::addChild(*this, ui::newSpr("#familySacrifice/effect.png"),
                                     at(statue_->getPosition() + Vec2{-8, -3}).z(10));
      soul->setScale(0.6f);
      // barEnd_ is read only now, so if the tiers were redrawn during the glow, the soul flies to
      // the new end of the bar.
      soul->runAction(action::easeOut(action::moveTo(0.5f, barEnd_)));
      after(0.6f, [this, soul] {
        ui::removeSelf(soul);
        offering_ = false;
        // offering_ must be cleared first, or the redrawn buttons would stay grey.
        showCards();
      });
    });
  }

  // --- Tiers ---

  void showTiers() {
    const int total = state_->total;
    ui::removeSelf(bar_);
    bar_ = ui::addChild(*this, ui::newNode());
    ui::Form form(*bar_, "FamilySacrificeView");
    form.add("total", ui::newLabelAtlas(std::max(total, 0), "number/sacrifice.png", {20, 28}),
             anchored(0, 0.5f));
    const auto segments = form.add("segments", ui::newNode());
    // Starts at the left end of the bar and grows by the filled part of each segment in the loop.
    barEnd_ = segments->getPosition();
    int previous = 0, number = 0;
    bool guided = false;
    for (const FamilyPointRow* tier : tiers_) {
      // The position uses the number before the increment, from 0; from here on number counts from
      // 1, as the reward entries and the claim request expect.
      const float left = segmentWidth * static_cast<float>(number++);
      // All segments are equally wide, whatever span of points they cover. With thresholds 100 and
      // 300 and a total of 150, the first is full (100 of 100) and the second holds 50 of 200, a
      // quarter, so barEnd_ lies 128 + 32 = 160 from the start. std::clamp needs previous not to
      // exceed needPoint, which the sorting provides.
      const int span = tier->needPoint - previous,
                reached = std::clamp(total, previous, tier->needPoint) - previous;
      const auto segment =
          ui::addChild(segments, ui::newValueBar(reached, span, {.size = {segmentWidth, 16}}),
                       at(left, 0).anchor(0, 0.5f));
      segment->setString("");
      barEnd_.x += segmentWidth * segment->getPercentage() / 100;
      ui::addChild(segments, ui::newLabel(tier->needPoint, {.size = 18, .color = ui::color::yellow}),
                   at(left + segmentWidth, -22));
      const auto cell = ui::addChild(segments, newGoodsItem(tier->reward, 0, {.isShowNum = true}),
                                     at(left + segmentWidth, 50).anchor(0.5f, 0.5f));
      // The exchange is evaluated only for a tier that can be claimed, so the first such tier gets
      // the guide tip and later ones do not.
      if (dressTier(*cell, *tier, number) && !std::exchange(guided, true))
        ui::addChild(segments, ui::newGuideTip(6, "点击领取"), at(left + segmentWidth, 86).z(5));
      previous = tier->needPoint;
    }
  }

  /// True when the tier can be claimed.
  bool dressTier(GoodsItem& cell, const FamilyPointRow& tier, int number) {
    // Entries are matched by the tier's number, not by position. A tier without one is judged by a
    // default-constructed reward.
    const auto found = std::ranges::find(state_->rewards, number, &p_family_consume_reward::id);
    const p_family_consume_reward reward =
        found == state_->rewards.end() ? p_family_consume_reward{} : *found;
    // A reward can be offered before its threshold is reached. Such a cell can already be clicked,
    // but the box it opens has a grey claim button.
    const bool offered = reward.fetch_num > 0 && !reward.is_fetched,
               reached = tier.needPoint <= state_->total;
    cell.setItemNum(std::max<int>(reward.fetch_num, 0));
    cell.setGrey(!offered);
    cell.setClickEnable(offered);
    // tier refers to a row of the config table, so it outlives the cell; reached is copied, and
    // stays right because a change of state rebuilds the cells.
    cell.setClickCallback(
        [this, &tier, number, reached](const GoodsPtr&) { showRewardBox(tier, number, reached); });
    if (reward.is_fetched)
      ui::addChildEx(cell, ui::newSpr("#familySacrifice/yilingqu.png"), {0.5f, 0.5f}, {}, At().z(50));
    if (offered && reached) cell.addSelectEff();
    return offered && reached;
  }

  void showRewardBox(const FamilyPointRow& tier, int number, bool reached) {
    ui::AlertSpec box = {.content = newRewardRow(goodsOf(GameUtil::getGiftItem(tier.reward)), {.width = 352}),
                         .title = "奖励：",
                         .size = {400, 240}};
    auto claim = ui::newYellowButton("领 取");
    claim->setGrey(!reached);
    claim->onClick(
        [number] { ProtoManager::send(m_family_consume_reward_tos{static_cast<std::int16_t>(number)}); });
    box.customButtons.push_back(ui::newBlueButton("取 消"));
    box.customButtons.push_back(std::move(claim));
    // The previous box goes first, so that clicks on several tiers don't stack boxes.
    ui::removeSelf(rewardBox_);
    rewardBox_ = ui::createAlertView(*this, std::move(box));
  }

  const Watched<m_family_consume_info_toc>& state_ = FamilyExtrasModel::getInstance().sacrifice;
  ui::Form form_{*this, "FamilySacrificeView"};
  std::vector<const FamilyPointRow*> tiers_;
  Ref<> statue_, cards_, bar_, rewardBox_;
  Ref<FamilyUi::LogView> log_;
  // Written by showTiers as the end of the filled bar, and read by offered() as the target of the
  // soul.
  Vec2 barEnd_;
  bool offering_ = false;  // the animation of an offering runs
};

struct FamilySacrificeWindow : Feature {
  void init() override {
    // The event opens and closes the panel, so other code needs no access to the class.
    window<FamilySacrificeView>(EventType::OPEN_CLOSE_FAMILY_SACRIFICE_VIEW, {.dormant = true});
  }
};
const FeatureOf<FamilySacrificeWindow> familySacrificeWindow{"family"};

}  // namespace
