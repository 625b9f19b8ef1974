// The pages that reward spending: the ranking of those who spend most, and the tiers that anybody can reach.
#include "gamecore/animation/animation_manager.h"
#include "gamecore/config/tables/jieri_xiaofei_kuanghuan.h"
#include "gamecore/config/tables/jieri_xiaofei_rank.h"
#include "gamecore/manager/date_util.h"
#include "gamecore/modules/activities/jieRiActivity/views/festival_page.h"
#include "gamecore/ui/value_line.h"
#include "gamecore/util/replace.h"
#include "gamecore/util/strings.h"

namespace {

// The constructor lays out what the table decides, the rewards and the rule text, once. What the
// server knows is redrawn by updateView: who holds the places, the player's own rank and the gold
// spent. Until then the page shows empty places, no rank and 0 gold.
class WealthRankView : public BaseJieRiView {
 public:
  explicit WealthRankView(FestivalEvent event) : BaseJieRiView(event, "WealthRankView") {
    const DateUtil::Date today = DateUtil::getDate();
    // The rows are chosen for the day on which the page is built and are not looked up again while
    // it stays open.
    const auto rows = gameconfig::wealthRanking(param.act_class, {today.year, today.month, today.day});

    form.centred("head", ui::new9Spr("#common/common_bg1.png", {660, 42}));
    // Headings take their x from the form keys that cellAt also uses, so moving a column in the
    // form moves its heading and its cells together.
    for (const auto& [key, title] : {std::pair{"rank", "消费榜"}, {"rewards", "奖励"}, {"name", "领取名单"}})
      ui::addChild(*this, ActivityUi::newHeading(title), at(form[key].x, form["head"].y));
    for (int rank = 1; rank <= kRanks; ++rank) {
      ui::addChild(*this, ui::new9Spr("#common/itemBG.png", {660, 96}), cellAt("row", rank));
      ui::addChild(*this, ui::newSpr(fmt::format("#common/title_{}.png", rank)), cellAt("rank", rank))
          ->setScale(1.4f);
    }
    for (const JieriXiaofeiRankRow* row : rows) {
      const auto rewards = ActivityUi::classRewards(row->categoryReward1, row->categoryReward2,
                                                    row->categoryReward3, row->reward_list);
      ui::addChild(*this, ActivityUi::newRewardStrip(rewards, 4), cellAt("rewards", row->rank));
    }
    // Names get a node of their own because showNames clears all its children, which would
    // otherwise take the rewards and backgrounds with them.
    names_ = ui::addChild(*this, ui::newNode());
    form.centred("mineBg", ui::new9Spr("#common/tishitiaoBJ.png", {660, 44}));
    myRank_ = form.left("myRank", ui::newValueLine("我的排名:", "未上榜"));
    myGold_ = form.left("myGold", ui::newValueLine("我消费的元宝:", 0));

    // The word "gold" in the rule text becomes the least spending for first place, or 0 when no
    // row has rank 1.
    const auto first = std::ranges::find(rows, 1, &JieriXiaofeiRankRow::rank);
    ruleLabel->setString(
        replaceAll(ruleText, "gold", StringUtil::formatNum(first == rows.end() ? 0 : (*first)->rank_min)));
    showNames({});
    requestInfo();
  }

 private:
  static constexpr int kRanks = 3;

  // Rank 1 sits where the form puts the column and each further rank 100 lower, so rank 3 is 200
  // below it. The backgrounds are 96 high, which leaves a gap of 4.
  At cellAt(std::string_view column, int rank) const {
    return at(form[column] - Vec2{0, 100 * static_cast<float>(rank - 1)});
  }

  void showNames(const std::vector<p_festival_consume_rank>& list) {
    names_->removeAllChildren();
    // Holders are sought by rank, so the list may be unordered or have holes: with only rank 2 in
    // it, places 1 and 3 get the picture instead of a name.
    for (int rank = 1; rank <= kRanks; ++rank) {
      const auto holder = std::ranges::find(list, rank, &p_festival_consume_rank::rank);
      if (holder == list.end())
        ui::addChild(names_, ui::newSpr("#jieRiAll/7_1.png"), cellAt("name", rank));
      else
        ui::addChild(names_, ui::newLabel(holder->role_name, {.color = ui::color::yellow}),
                     cellAt("name", rank));
    }
  }

  void updateView(const JieRiActModel::Info& info) override {
    const auto mine = std::ranges::find(info.list, myRole.role_id, &p_festival_consume_rank::role_id);
    myRank_->setString(mine == info.list.end() ? Text("未上榜") : Text(mine->rank));
    // On this page the first id carries the gold spent; on the page of tiers the ids are tier
    // numbers and the gold comes from the first list entry.
    myGold_->setString(info.ids.empty() ? 0 : info.ids[0]);
    showNames(info.list);
  }

  Ref<> names_;
  Ref<ui::MultiLabel> myRank_, myGold_;
};

// statuses_ and chosen_ are the state that the cells and the button are drawn from. Both a tap on
// a tier and a reply end in select, which redraws everything that depends on the choice.
class XiaoFeiKuangHuanView : public BaseJieRiView {
 public:
  explicit XiaoFeiKuangHuanView(FestivalEvent event) : BaseJieRiView(event, "XiaoFeiKuangHuanView") {
    keep(ui::addPlist("allPlist/sevenDayLogin.plist"));
    form.centred("bar", ui::new9Spr("#common/panel0_2.png", {664, 160}));
    bar_ = form.centred(
        "bar", ui::newProgress("#sevenDayLogin/probar.png", {.background = "#sevenDayLogin/probj.png"}));
    // Cells are 110 wide, so 550 is the distance from the middle of the first cell to the middle
    // of the sixth.
    bar_->setScaleX(550 / bar_->getContentSize().width);
    tiers_ = form.centred(
        "bar", ui::newSimpleTableview({.dir = ui::Dir::HOR,
                                       .count = count_,
                                       .view = {660, 156},
                                       .cell = {110, 156},
                                       .fill = [this](Node& cell, int id) { createItem(cell, id); }}));
    preview_ = form.centred("preview", ui::newSpr());
    button_ = form.centred("btn", ui::newYellowButton("未达成"));
    form.centred("spent", ui::new9Spr("#common/tishitiaoBJ.png", {320, 36}));
    spent_ = form.centred("spent", ui::newValueLine("我消费的元宝：", 0));

    button_->onClick([this] {
      if (statusOf(chosen_) == claimable) claim(chosen_);
    });
    // select needs the table, the button and the preview, so it comes after they are made. It
    // shows tier 1 as not reached until updateView brings the real statuses.
    select(1);
    requestInfo();
  }

 private:
  int statusOf(int id) const { return statuses_.contains(id) ? statuses_.at(id) : notYet; }

  void createItem(Node& cell, int id) {
    const JieriXiaofeiKuanghuanRow* row = gameconfig::jieri_xiaofei_kuanghuan[id];
    if (!row) return;
    const Vec2 middle = {55, 78};
    const auto button = ui::addChild(cell, ui::newCustomButton({"#common/goodsBj.png"}), at(middle));
    button->onClick([this, id] { select(id); });
    if (const auto rewards = ActivityUi::classRewards(row->reward); !rewards.empty())
      ui::addChildEx(button, newGoodsItem(rewards[0].item, 0, {.bgImgPath = "", .size = {70, 70}}),
                     {0.5f, 0.5f});
    ui::addChild(cell, ui::newLabel(row->title, {.size = 18, .color = ui::color::orange}), at(55, 136));
    ui::addChild(cell, ui::newLabel(fmt::format("{}元宝", row->gold), {.size = 16, .color = ui::color::grey}),
                 at(55, 22));
    if (id == chosen_) AnimationManager::showEffect("sevenDayLogin", "sevenDayLogin", cell, middle);
    if (statusOf(id) == claimed) ui::addChild(cell, ui::newSpr("#common/yilingqu2.png"), at(middle));
  }

  void select(int id) {
    // The choice must be stored before the flush, since createItem compares each id with chosen_
    // to place the effect.
    chosen_ = id;
    tiers_->flushView();
    showStatus(*button_, statusOf(id), {"未达成", "领取奖励", "已领取"}, statusOf(id) != claimable);
    const JieriXiaofeiKuanghuanRow* row = gameconfig::jieri_xiaofei_kuanghuan[id];
    if (!row) return;
    preview_->setImage(fmt::format("#jieRiAll/{}.png", row->icon));
    // Each call makes a new strip at the same spot, so the last one has to go first or they would
    // pile up.
    ui::removeSelf(rewards_);
    rewards_ = form.centred("rewards", ActivityUi::newRewardStrip(ActivityUi::classRewards(row->reward), 4));
  }

  /// The first that can be claimed, else the one after the last claimed.
  int tierToShow() const {
    // The map runs in ascending order of tiers. With 1 and 2 claimed and 3 not reached, the result
    // is 3; if 3 can be claimed, the loop returns it at once. When the last tier is claimed, min
    // keeps the result within the table, and with nothing claimed or claimable the choice stays.
    int next = chosen_;
    for (const auto& [id, status] : statuses_) {
      if (status == claimable) return id;
      if (status == claimed) next = std::min(id + 1, count_);
    }
    return next;
  }

  void updateView(const JieRiActModel::Info& info) override {
    statuses_.clear();
    // Ids that the table lacks are skipped, so every key of statuses_ has a row.
    for (std::size_t i = 0; i < info.ids.size(); ++i)
      if (gameconfig::jieri_xiaofei_kuanghuan[info.ids[i]]) statuses_[info.ids[i]] = info.statusAt(i);
    select(tierToShow());
    statusOf(chosen_) == claimable ? addSelfRedPoint() : removeSelfRedPoint();

    spent_->setString(info.list.empty() ? 0 : info.list[0].gold);
    int listed = 0;
    while (statuses_.contains(listed + 1)) ++listed;
    // The bar ends at the middle of the last tier in the unbroken run from 1: with six tiers and
    // three listed, 2 * 100 / 5 gives 40, and 40% of 550 is two cells. Listed tiers are all in the
    // table, so more than one listed means count_ is at least 2 and the divisor is not 0.
    bar_->setPercentage(listed > 1 ? static_cast<float>((listed - 1) * 100 / (count_ - 1)) : 0);
  }

  const int count_ = static_cast<int>(gameconfig::jieri_xiaofei_kuanghuan.size());
  std::map<int, int> statuses_;  // by tier
  int chosen_ = 1;
  Ref<ui::ProgressBar> bar_;
  Ref<ui::TableView> tiers_;
  Ref<Sprite> preview_;
  Ref<> rewards_;
  Ref<ui::Button> button_;
  Ref<ui::MultiLabel> spent_;
};

}  // namespace

Own<TimedEventPage> ActNodeFactory::newWealthRankView(FestivalEvent event) {
  return make<WealthRankView>(event);
}
Own<TimedEventPage> ActNodeFactory::newXiaoFeiKuangHuanView(FestivalEvent event) {
  return make<XiaoFeiKuangHuanView>(event);
}
