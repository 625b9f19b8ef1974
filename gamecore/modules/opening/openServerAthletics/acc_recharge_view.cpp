// Today's recharge as a bar with four boxes on it.
#include "gamecore/animation/animation_manager.h"
#include "gamecore/common/common_events.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/opening/openServerAthletics/athletics_pages.h"
#include "gamecore/proto/acc_recharge.h"

namespace {

// Draws the state of AccRechargeModel and keeps just one thing of its own, the index of the
// selected box. A click on a box changes that index, a signal from the model brings new data, and
// both end in refresh, which draws everything from the current values.
class AccRechargeView : public Opening::Laid<> {
 public:
  AccRechargeView() : Laid("AccRechargeView", Opening::kPage) {
    form_.centred("banner", ui::newSpr("#openServerAct/ad.png"));
    form_.centred("rewardsBg", ui::new9Spr("#openServerAct/bossbj.png", {860, 200}));
    form_.add("desc1", ui::newSpr("#openServerAct/recharge_desc1.png"), anchored(1, 0.5f));
    form_.left("desc2", ui::newSpr("#openServerAct/recharge_desc2.png"));
    form_.left("totalCaption", ui::newLabel("今日已充值："));
    total_ = form_.left("total", ui::newLabel("", {.color = ui::color::green}));
    time_ = form_.add("time", ui::newLabel("", {.size = 18}), anchored(1, 0.5f));
    bar_ = form_.centred(
        "bar", ui::newProgress("#sevenDayLogin/probar.png", {.background = "#sevenDayLogin/probj.png"}));
    boxes_ = addChild(ui::newNode());
    button_ = form_.centred("actionBtn", ui::newRed2Button("前往充值"));

    const auto ready =
        std::ranges::find(model_.tiers, Opening::claimable, &OpeningTier<AccRechargeRow>::status);
    // Starts on the first box that can be claimed, or on the first box if there is none.
    if (ready != model_.tiers.end()) selected_ = static_cast<int>(ready - model_.tiers.begin());
    button_->onClick([this] { act(); });
    keep(model_.changed.listen([this] { refresh(); }));
    refresh();
    // Only the first opening finds viewed false and emits, which tells the model's listeners of
    // the change. This page listens already, so it refreshes once more.
    if (!std::exchange(model_.viewed, true)) model_.changed.emit();
  }

 private:
  // Null when the index lies outside the list, as with no tiers. The list may change with the
  // model, so ask again instead of keeping the pointer.
  const OpeningTier<AccRechargeRow>* selected() const {
    return selected_ < std::ssize(model_.tiers) ? &model_.tiers[selected_] : nullptr;
  }

  void refresh() {
    total_->setString(fillText("%s 元宝", model_.acc_gold));
    Opening::countDown(*time_, model_.end_time);
    bar_->setPercentage(model_.percent());
    // addBox only appends, so without this each refresh would pile new boxes on the old ones.
    boxes_->removeAllChildren();
    for (int place = 0; place < std::ssize(model_.tiers); ++place) addBox(place);

    const auto* tier = selected();
    // With no tiers the total, time and bar are up to date by now, but the amount, rewards and
    // button stay as they are.
    if (!tier) return;
    replace(amount_, Opening::newBigDigits(tier->row->acc_gold, "number/recharge_num.png", {24, 34}),
            "amount");
    replace(rewards_,
            make<ShowGoodsTableView>(
                ShowGoodsTableView::Options{.rewardStr = Opening::rewardCell(*tier->row), .showNum = 7}),
            "rewards");
    if (tier->status == Opening::notMet) return Opening::dress(*button_, "前往充值", Opening::Look::plain);
    Opening::dress(*button_, "领取奖励",
                   tier->status == Opening::claimable ? Opening::Look::glowing : Opening::Look::grey);
  }

  void addBox(int place) {
    // One picture name for each place, so the model must not hold more than four tiers.
    constexpr const char* sizes[] = {"two", "three", "four", "five"};
    const auto [row, status] = model_.tiers[place];
    // The form's point is the middle of the bar, hence the - 0.5. On a bar 400 wide the boxes lie
    // at -100, 0, 100 and 200 from it, the last at the right end. The spacing is even and does not
    // follow the amounts. Without the cast, the integer division would give 0 for the first three.
    const Vec2 point =
        form_["bar"] + Vec2{bar_->getContentSize().width * (static_cast<float>(place + 1) / 4 - 0.5f), 6};
    if (place == selected_) AnimationManager::showEffect("newGuide_tx", "newGuide_tx", *boxes_, point);
    const auto box = ui::addChild(boxes_,
                                  ui::newCustomButton({fmt::format("#meirimubiao/box_{}_{}.png", sizes[place],
                                                                   status == Opening::claimed ? 2 : 1)}),
                                  at(point));
    box->redPoint().show(status == Opening::claimable);
    if (status == Opening::claimed) ui::addChild(boxes_, ui::newSpr("#common/statu_get.png"), at(point));
    ui::addChild(boxes_, ui::newLabel(fillText("%d元宝", row->acc_gold), {.color = ui::color::white}),
                 at(point - Vec2{0, 62}).anchor(0.5f, 0.5f));
    box->onClick([this, place] {
      selected_ = place;
      refresh();
    });
  }

  // The handler is set once, so the tier's status is read at the click. A claim only sends the
  // tier's id; the page changes when the model signals.
  void act() {
    if (!selected()) return;
    if (selected()->status == Opening::claimable)
      ProtoManager::send(m_acc_recharge_fetch_tos{selected()->row->id});
    else
      Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_RECHARGE_VIEW);
  }

  AccRechargeModel& model_ = AccRechargeModel::getInstance();
  int selected_ = 0;
  Ref<Label> total_, time_;
  Ref<ui::ProgressBar> bar_;
  Ref<> boxes_, amount_, rewards_;
  Ref<ui::Button> button_;
};

}  // namespace

Own<Node> AthleticsPages::newAccRechargeView() { return make<AccRechargeView>(); }
