// The five wing talents along a bar, with the reward for all of them at its end.
#include "gamecore/common/game_names.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/activities/activityPlay/box_tip_view.h"
#include "gamecore/modules/opening/growth_progress.h"
#include "gamecore/modules/opening/openServerAthletics/athletics_pages.h"
#include "gamecore/proto/open_skill_act.h"

namespace {

class OpenSkillActView : public Opening::Laid<> {
 public:
  // The bar has to come before the final reward, whose place is measured from the bar's width.
  // That reward is added once to the page itself, outside nodes_, so refresh does not remove it.
  OpenSkillActView() : Laid("OpenSkillActView", Opening::kPage) {
    form_.centred("banner", ui::newSpr("#openServerAthletics/skill_race.png"));
    bar_ = form_.centred(
        "bar", ui::newProgress("#sevenDayLogin/probar.png", {.background = "#sevenDayLogin/probj.png"}));
    nodes_ = addChild(ui::newNode());
    time_ = form_.left("time", ui::newLabel("", {.size = 18}));
    button_ = form_.centred("actionBtn", ui::newRed2Button("前 往"));
    addFinalReward();
    button_->onClick([this] { act(); });
    keep(model_.changed.listen([this] { refresh(); }));
    refresh();
  }

 private:
  static constexpr int kSkills = 5, kFinal = OpenSkillActModel::kNodes;
  // Node n stands at entry n - 1, from 0 for the first to 100 for the final one. Entry n is how
  // far the bar fills once talent n is at its top, which is where the next node stands: topping
  // talent 2 fills it to 35, the place of node 3.
  static constexpr float kPercentAt[] = {0, 15, 35, 55, 80, 100};

  // The layout gives the bar's centre, hence the 0.5 taken off. On a bar 800 wide, node 2 at 15
  // percent lies 280 left of the centre.
  Vec2 placeOf(int node) const {
    return form_["bar"] + Vec2{bar_->getContentSize().width * (kPercentAt[node - 1] / 100 - 0.5f), 0};
  }

  static void claim(int node) {
    if (const auto* row = OpenSkillActModel::getConfigByIndex(node))
      ProtoManager::send(m_open_skill_act_fetch_tos{row->id});
  }

  // Without a row, goods or an item row, the end of the bar is left without a reward.
  void addFinalReward() {
    const auto* row = OpenSkillActModel::getConfigByIndex(kFinal);
    const auto goods = row ? Opening::rewardsOf(*row) : std::vector<GoodsPtr>();
    const auto* item = goods.empty() ? nullptr : gameconfig::itemVO[goods.front()->typeid_];
    if (!item) return;
    ui::addChild(*this, newGoodsItem(goods.front(), RewardRowOptions().cell),
                 at(placeOf(kFinal)).anchor(0.5f, 0.5f));
    ui::addChild(
        *this,
        ui::newLabel(item->name,
                     {.size = 18, .color = ui::goodsColor(GameUtil::getIndexByItemColor(item->color))}),
        at(placeOf(kFinal) - Vec2{0, 62}).anchor(0.5f, 0.5f));
  }

  // addNode counts up reached_ and moves the bar, so both go back to zero and the old nodes are
  // removed before the loop.
  void refresh() {
    Opening::countDown(*time_, model_.end_time);
    nodes_->removeAllChildren();
    bar_->setPercentage(0);
    reached_ = 0;
    const auto talents = GrowthProgress::talents();
    for (int node = 1; node <= std::min<int>(kSkills, static_cast<int>(talents.size())); ++node)
      addNode(node, talents[node - 1]);

    // With all five talents at their top the button claims the final reward, until that is claimed
    // too. Before that it leads to the wings.
    const bool done = reached_ == kSkills && model_.isClaimed(kFinal);
    Opening::dress(*button_,
                   reached_ < kSkills ? "前 往"
                   : done             ? "已领取"
                                      : "领取奖励",
                   done ? Opening::Look::plain : Opening::Look::glowing);
    button_->setGreyEffect(done);
  }

  // A talent without a level is drawn grey with a red count from 0, and can be neither at its top
  // nor claimed.
  void addNode(int node, const GrowthProgress::Talent& talent) {
    const bool top = talent.level && *talent.level >= talent.top, claimed = top && model_.isClaimed(node);
    reached_ += top;
    // Nodes are added in order, so the last talent that has a level decides where the bar ends.
    if (talent.level) bar_->setPercentage(kPercentAt[top ? node : node - 1]);
    const auto button = ui::addChild(
        nodes_, ui::newCustomButton({fmt::format("#newServerTeHui/100{}.png", node)}), at(placeOf(node)));
    button->setGreyEffect(!talent.level);
    button->redPoint().show(top && !claimed);
    // ready is fixed when the node is built; a new status takes effect because changed rebuilds
    // the nodes. A node that is not ready shows what it would give.
    button->onClick([this, node, button, ready = top && !claimed] {
      ready ? claim(node) : showNodeReward(node, *button);
    });
    if (claimed) ui::addChild(nodes_, ui::newSpr("#common/statu_get.png"), at(placeOf(node)));
    ui::addChild(nodes_,
                 ui::newLabel(top ? "已满级" : fmt::format("{}/{}", talent.level.value_or(0), talent.top),
                              {.color = talent.level ? ui::color::green : ui::color::red}),
                 at(placeOf(node) - Vec2{0, 62}).anchor(0.5f, 0.5f));
  }

  void showNodeReward(int node, const Node& button) {
    if (const auto* row = OpenSkillActModel::getConfigByIndex(node))
      showBoxTip(*this, button, GameUtil::parseReward(Opening::rewardCell(*row)));
  }

  // Follows the same count as the caption set by refresh, so the click does what the button says.
  void act() {
    if (reached_ == kSkills) return model_.isClaimed(kFinal) ? ui::showTip("已领取") : claim(kFinal);
    GrowthProgress::openWindowOf(GrowthProgress::wings);
    AthleticsPages::closeWindow();
  }

  OpenSkillActModel& model_ = OpenSkillActModel::getInstance();
  int reached_ = 0;
  Ref<ui::ProgressBar> bar_;
  Ref<> nodes_;
  Ref<Label> time_;
  Ref<ui::Button> button_;
};

}  // namespace

Own<Node> AthleticsPages::newOpenSkillActView() { return make<OpenSkillActView>(); }
