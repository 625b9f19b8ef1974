// A slot machine with eight digits. The server draws; the digits roll and settle from right to left.
#include <random>

#include "gamecore/common/button_effects.h"
#include "gamecore/common/common_events.h"
#include "gamecore/modules/activities/jieRiActivity/views/festival_page.h"
#include "gamecore/modules/commerce/vip/vip_events.h"

namespace {

// A pull of the lever only sends a request. The result comes as a new record in the model;
// recordArrived stores its digits as the goal, and the timer then rolls random digits until each
// place reaches its own.
class MillionGoldView : public BaseJieRiView {
 public:
  explicit MillionGoldView(FestivalEvent event) : BaseJieRiView(event, "MillionGoldView") {
    constexpr const char* placeNames[] = {"千万", "百万", "十万", "万", "千", "百", "十", "个"};
    form.centred("title", ui::newSpr("#jieRiAll/10.png"));
    form.centred("top", ui::newSpr("#jieRiAll/tou.png"));
    form.centred("machine", ui::newSpr("#jieRiAll/10_5.png"));
    for (std::size_t i = 0; i < kPlaces; ++i) {
      const Vec2 middle = form["firstDigit"] + Vec2{66 * static_cast<float>(i), 0};
      ui::addChild(*this, ui::newSpr("#jieRiAll/10_1.png"), at(middle));
      ui::addChild(*this, ui::newLabel(placeNames[i], {.size = 18, .color = ui::color::grey}),
                   at(middle - Vec2{0, 60}));
      digits_[i] = ui::addChild(*this, newDigits(), at(middle).anchor(0.5f, 0.5f));
    }
    lever_ = form.centred("lever", ui::newSpr("#jieRiAll/shoubing.png"));
    form.add("draws", ui::newSpr("#jieRiAll/10_2.png"), anchored(1, 0.5f));
    draws_ = form.left("draws", newDigits());
    button_ = form.centred("btn", ui::newYellowButton("前往充值"));

    button_->onClick([this] { pullLever(); });
    using Record = m_festival_activity_silver_lottery_info_toc;
    // The watcher gets the new record and the former one, and a grown total is the sign of a draw:
    // from 500 to 800 rolls, while a recharge that changes only the remaining draws does not.
    keep(model.millionGoldInfo.watch([this](const Record& now, const Record& before) {
      recordArrived(now.total_silver > before.total_silver);
    }));
    // Shows the record that the model already holds, without a roll, while the request is under
    // way.
    showRecord();
    const auto ask = [] { ProtoManager::send(m_festival_activity_silver_lottery_info_tos{}); };
    listen(EventType::CHANGE_VIP_RECHARGE_INFO, ask);  // a recharge brings draws
    ask();
  }

 private:
  static constexpr std::size_t kPlaces = 8;

  static Own<engine::AtlasLabel> newDigits() {
    return ui::newLabelAtlas(0, "number/millonGoldNum.png", {24, 36});
  }

  /// The first place takes whatever the others can't hold.
  static std::array<int, kPlaces> getNums(int amount) {
    // An amount of 1234567 gives 0 1 2 3 4 5 6 7. With 1234567890 the last seven places take
    // 4567890 and the first holds 123.
    std::array<int, kPlaces> nums{};
    for (std::size_t i = kPlaces - 1; i > 0; --i, amount /= 10) nums[i] = amount % 10;
    nums[0] = amount;
    return nums;
  }

  // The last place stops at tick 10 and each one to its left 3 ticks later, so the first stops at
  // 31. With a tick of 0.1 seconds the roll lasts about 3.1 seconds.
  static int stopTick(std::size_t digit) { return 10 + 3 * static_cast<int>(kPlaces - 1 - digit); }

  void showRecord() {
    // These are also the digits on which a roll settles, so this must run before the roll starts.
    // Negative totals show as 0.
    nowNums_ = getNums(std::max(0, model.millionGoldInfo->total_silver));
    for (std::size_t i = 0; i < kPlaces; ++i) digits_[i]->setString(std::to_string(nowNums_[i]));
    draws_->setString(std::to_string(std::max<int>(0, model.millionGoldInfo->remain_times)));
  }

  void recordArrived(bool drawn) {
    showRecord();
    // Tested before drawsLeft_ is set: the first record to reach this page never rolls, even if
    // its total has grown since the model's last one.
    if (drawsLeft_ && drawn) playYaoGanAction();
    drawsLeft_ = model.millionGoldInfo->remain_times;
    const bool mayDraw = *drawsLeft_ > 0;
    button_->setString(mayDraw ? "摇奖" : "前往充值");
    GameUtil::setRedEffOnBtn(*button_, mayDraw);
    if (!mayDraw) removeSelfRedPoint();
  }

  void pullLever() {
    // roll_ has a value from the start of the roll until the first digit settles, and blocks
    // further requests for that time.
    if (roll_) return ui::showTip("摇奖进行中");
    // Before the first record the number of draws is unknown, so the request goes out and the
    // server decides.
    if (drawsLeft_ && *drawsLeft_ <= 0) return Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_RECHARGE_VIEW);
    ProtoManager::send(m_festival_activity_silver_lottery_lotto_tos{});
  }

  void playYaoGanAction() {
    setLever("#jieRiAll/shoubing2.png", "leverDown");
    after(0.15f, [this] { setLever("#jieRiAll/shoubing.png", "lever"); });
    // Another draw may arrive during a roll. The old timer has to stop, or two would advance tick_
    // at once.
    if (roll_) stopTimer(*roll_);
    tick_ = 0;
    roll_ = every(0.1f, [this] { rollOn(); });
  }

  void setLever(const char* picture, std::string_view key) {
    lever_->setImage(picture);
    lever_->setPosition(form[key]);
  }

  void rollOn() {
    ++tick_;
    for (std::size_t i = 0; i < kPlaces; ++i)
      digits_[i]->setString(
          std::to_string(tick_ < stopTick(i) ? static_cast<int>(dice_() % 10) : nowNums_[i]));
    // The first place settles last, so its stop ends the whole roll. The exchange also empties
    // roll_, which lets the lever be pulled again.
    if (tick_ >= stopTick(0)) stopTimer(*std::exchange(roll_, std::nullopt));
  }

  std::array<int, kPlaces> nowNums_{};
  std::optional<int> drawsLeft_;  // none until a record has come for this page
  std::optional<TimerId> roll_;
  int tick_ = 0;
  // Serves only the look of the rolling digits; the result comes from the record.
  std::minstd_rand dice_;
  std::array<Ref<engine::AtlasLabel>, kPlaces> digits_;
  Ref<engine::AtlasLabel> draws_;
  Ref<Sprite> lever_;
  Ref<ui::Button> button_;
};

}  // namespace

Own<TimedEventPage> ActNodeFactory::newMillionGoldView(FestivalEvent event) {
  return make<MillionGoldView>(event);
}
