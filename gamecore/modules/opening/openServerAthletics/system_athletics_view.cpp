// A ceremony: a box for each of its days along a bar, and above them the selected day's prize.
#include "gamecore/animation/animation_manager.h"
#include "gamecore/animation/animation_table.h"
#include "gamecore/common/button_effects.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/opening/growth_progress.h"
#include "gamecore/modules/opening/openServerAthletics/athletics_pages.h"
#include "gamecore/proto/open_ceremony.h"
#include "gamecore/stores/role_model.h"

namespace {

class SystemAthleticsView : public Opening::Laid<> {
 public:
  // The selection moves to today only on renewed, while changed just redraws. After a claim the
  // player therefore stays on the chosen day.
  SystemAthleticsView() : Laid("SystemAthleticsView", Opening::kPage) {
    form_.centred("bg", ui::newSpr("#openServerAthletics/ceremony.png"));
    description_ = form_.add("desc", ui::newSpr(), anchored(1, 0.5f));
    form_.centred("strip", ui::new9Spr("#openServerAthletics/gift_bg.png", {860, 190}));
    title_ = form_.left("title", ui::newSpr());
    bar_ = form_.centred(
        "bar", ui::newProgress("#sevenDayLogin/probar.png", {.background = "#sevenDayLogin/probj.png"}));
    boxes_ = addChild(ui::newNode());
    button_ = form_.centred("actionBtn", ui::newRed2Button("前往升阶"));

    button_->onClick([this] { act(); });
    keep(model_.renewed.listen([this] { selected_ = model_.today(); }));
    keep(model_.changed.listen([this] { refresh(); }));
    refresh();
  }

 private:
  using Tier = OpeningTier<OpenCeremonyRow>;
  // The cast relies on Ladder numbering its values as actType does.
  GrowthProgress::Ladder ladder() const { return static_cast<GrowthProgress::Ladder>(model_.actType); }
  // Null when there are no tiers, or when a shorter list has left the selection beyond its end.
  const Tier* selected() const {
    return selected_ < std::ssize(model_.tiers) ? &model_.tiers[selected_] : nullptr;
  }
  /// Of the way along the bar; a single box stands in the middle.
  float shareOf(int place) const {
    // Of five boxes the one at place 3 stands at 3 / 4 = 0.75. The fixed middle for a single box
    // also avoids dividing by zero.
    return model_.tiers.size() > 1 ? static_cast<float>(place) / static_cast<float>(model_.tiers.size() - 1)
                                   : 0.5f;
  }

  static void claim(const OpenCeremonyRow& row) { ProtoManager::send(m_open_ceremony_fetch_tos{row.id}); }
  /// The server takes the same request for a past day's prize, and charges for it.
  void askToClaimLate(const OpenCeremonyRow& row) {
    // The handler keeps a reference to the config row, not to a tier in the model, so a new tier
    // list arriving while the question is open does not affect it.
    ui::createAlertView(*this, {.desc = "是否花费" + HtmlUtil::font(row.gold, "#e5d508", 18) + "元宝补领?",
                                .btns = {{"取消"}, {"确定", [&row] { claim(row); }}}});
  }

  // Redraws everything from the model and selected_. The boxes are rebuilt each time, since their
  // marks and buttons depend on both.
  void refresh() {
    description_->setImage(fmt::format("#openServerAthletics/desc_{}.png", model_.actType));
    title_->setImage(fmt::format("#openServerAthletics/title_{}.png", model_.actType));
    // The bar fills up to today's box: with five days and today at place 2, that is 50.
    bar_->setPercentage(model_.tiers.empty() ? 0 : 100 * shareOf(model_.today()));
    boxes_->removeAllChildren();
    for (int place = 0; place < std::ssize(model_.tiers); ++place) addBox(place);
    showPrize();
    showButtonAndTime();
  }

  void addBox(int place) {
    const auto [row, status] = model_.tiers[place];
    // A past day is missed if it was neither reached nor claimed. With today at place 2, a box at
    // place 0 with status 0 is missed, while status 1 offers the late claim.
    const bool past = place < model_.today(), ready = status == Opening::claimable;
    const bool claimed = status == Opening::claimed, missed = past && !ready && !claimed;
    const Vec2 point = form_["bar"] + Vec2{bar_->getContentSize().width * (shareOf(place) - 0.5f), 0};
    const auto box = ui::addChild(boxes_, ui::newCustomButton({"#openServerAthletics/box.png"}), at(point));
    // A box stays without its effect if the ladder has no look for this level or the animation
    // gives no node. Offset and scale come from the row.
    if (const std::string look = GrowthProgress::lookOf(ladder(), row->condition); !look.empty())
      if (const auto effect = AnimationManager::showEffect(
              look, look, *box, form_["look"] + Vec2{0, static_cast<float>(row->offsetY)}))
        effect->setScale(static_cast<float>(row->scale));
    box->setGreyEffect(claimed || missed);
    box->redPoint().show(ready);
    // Selecting a day is local to the page: no request is sent, and the refresh moves the frame
    // and changes the prize, time and button.
    box->onClick([this, place] {
      selected_ = place;
      refresh();
    });
    if (place == selected_)
      ui::addChild(boxes_, ui::newSpr("#openServerAthletics/box_select.png"), at(point));
    if (claimed || missed)
      ui::addChild(boxes_, ui::newSpr(claimed ? "#common/statu_get.png" : "#openServerAthletics/missed.png"),
                   at(point));
    if (!past || !ready) return;  // today's is claimed with the window's own button
    const auto late = ui::addChild(boxes_, ui::newRedSmallButton("补领"), at(point - Vec2{0, 66}));
    GameUtil::addLightEffToBtn(*late);
    // Captures the table pointer by value, as the local names of this call are gone by the time of
    // the click.
    late->onClick([this, row = row] { askToClaimLate(*row); });
  }

  // The old reward list, showcase and name are removed before the early return, so a day without
  // goods does not keep those of the day selected before. The level digits are replaced in any
  // case, with 0 for no row.
  void showPrize() {
    const OpenCeremonyRow* row = selected() ? selected()->row : nullptr;
    const auto goods = row ? Opening::rewardsOf(*row) : std::vector<GoodsPtr>();
    replace(level_, Opening::newBigDigits(row ? row->condition : 0), "level");
    for (const Ref<>& shown : {rewards_, showcase_, name_}) ui::removeSelf(shown);
    if (goods.empty()) return;
    rewards_ = form_.centred(
        "rewards",
        make<ShowGoodsTableView>(ShowGoodsTableView::Options{
            .rewardStr = Opening::rewardCell(*row), .showNum = 6, .customJiaoBiao = row->jiaobiao}));
    showcase_ = form_.centred("showcase", newShowcase(*goods.front()));
    showcase_->setScale(static_cast<float>(row->ziwawa_scale));
    // Picks the cell for the player's class, which may hold a name for each sex: the first for sex
    // 1, the last for the other. A single name serves both.
    const auto names = gameconfig::pieces(
        ofMyClass(row->categoryReward_name1, row->categoryReward_name2, row->categoryReward_name3));
    if (!names.empty())
      name_ = form_.centred("name", ui::newSpr(fmt::format("#openServerAthletics/{}.png",
                                                           myRole.sex == 1 ? names.front() : names.back())));
  }

  // An item for either sex has sex 0 and takes the player's: sex 2 with picture name 1203 gives
  // the look 21203_1. Without an item row, a picture name or an animation, the goods' still
  // picture is shown.
  static Own<Node> newShowcase(const GoodsModel& prize) {
    const auto* item = gameconfig::itemVO[prize.typeid_];
    const std::string look =
        item ? fmt::format("{}{}_1", item->sex != 0 ? item->sex : myRole.sex, item->s5picName) : "";
    if (!item || item->s5picName == "0" || !animationTable(look)) return ui::newSpr(prize.getImgPath());
    return AnimationManager::newEffect(look, look);
  }

  void showButtonAndTime() {
    const int today = model_.today(), status = selected() ? selected()->status : Opening::notMet;
    ui::removeSelf(time_);
    // A new label each time, because the one before may still carry a countdown or the colour of
    // another day.
    time_ = form_.add("time", ui::newLabel("", {.size = 18}), anchored(1, 0.5f));
    button_->redPoint().show(selected() && selected_ == today && status == Opening::notMet);
    // For days other than today, the button and the time just say that the day is over or yet to
    // come; a past day's prize has its own button under the box.
    if (selected_ != today) {
      const char* when = selected_ < today ? "活动已结束" : "活动未开始";
      time_->setString(fmt::format("剩余时间: {}", when));
      time_->setColor(selected_ < today ? ui::color::red : ui::color::grey);
      return Opening::dress(*button_, when, Opening::Look::grey);
    }
    Opening::countDown(*time_, model_.end_time);
    if (status == Opening::claimed) return Opening::dress(*button_, "已领取", Opening::Look::grey);
    Opening::dress(*button_, status == Opening::claimable ? "领取奖励" : "前往升阶",
                   status == Opening::claimable ? Opening::Look::glowing : Opening::Look::plain);
  }

  void act() {
    if (!selected()) return;
    if (selected()->status == Opening::claimable) {
      const OpenCeremonyRow& row = *selected()->row;
      // Until the end time the prize is requested at once. After it the same request costs ingots,
      // so the player is asked first.
      return GameGlobal.serverTime < model_.end_time ? claim(row) : askToClaimLate(row);
    }
    GrowthProgress::openWindowOf(ladder());
    AthleticsPages::closeWindow();
  }

  SystemAthleticsModel& model_ = SystemAthleticsModel::getInstance();
  // The model may have been filled before the page is made, so the selection starts from it
  // instead of waiting for renewed. model_ has to be declared above, as members are initialised in
  // that order.
  int selected_ = model_.today();
  Ref<Sprite> description_, title_;
  Ref<ui::ProgressBar> bar_;
  Ref<> boxes_, level_, rewards_, showcase_, name_;
  Ref<Label> time_;
  Ref<ui::Button> button_;
};

}  // namespace

Own<Node> AthleticsPages::newSystemAthleticsView() { return make<SystemAthleticsView>(); }
