// The achievements of a new server: the reward steps above, the tasks below.
#include "gamecore/animation/animation_manager.h"
#include "gamecore/common/button_effects.h"
#include "gamecore/common/game_names.h"
#include "gamecore/common/travel.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/config/tables/open_achievement.h"
#include "gamecore/config/tables/open_achievement_reward.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/opening/openServerAct/achievement_act_model.h"
#include "gamecore/modules/opening/openServerAct/hub/open_server_activity_view.h"
#include "gamecore/proto/open_achievement.h"

namespace {

// Redraws steps, bar and tasks as a whole from the model whenever `changed` is emitted; nothing is
// updated in place. The list's rows are filled from `tasks_`, a sorted copy.
class AchievementActView : public Opening::Laid<> {
 public:
  AchievementActView() : Laid("AchievementActView", Opening::kPage) {
    form_.centred("banner", ui::newSpr("#openServerAct/ad_bg_2.png"));
    bar_ = form_.centred("bar", ui::newProgress("#openServerAct/progress.png",
                                                {.background = "#openServerAct/progress_bg.png"}));
    steps_ = addChild(ui::newNode());
    count_ = form_.left("count", ui::newLabel("", {.color = ui::color::orange4}));
    list_ = form_.corner(
        "list",
        ui::newSimpleTableview({.view = {860, 270}, .cell = {860, 45}, .fill = [this](Node& row, int index) {
                                  fillTask(row, index);
                                }}));
    keep(model_.changed.listen([this] { refresh("下列成就已完成%d个"); }));
    refresh("下列成就已完成数量:%d个");
  }

 private:
  static bool isDone(const p_progress& task) { return task.progress == task.max_progress; }

  void refresh(std::string_view heading) {
    const int steps = static_cast<int>(gameconfig::open_achievement_reward.size());
    // The steps divide the bar into one gap fewer than their number; at least 1, so that a single
    // step does not divide by zero.
    const float gaps = static_cast<float>(std::max(1, steps - 1)), width = bar_->getContentSize().width;
    // Counts the steps that have a status, from 1 up to the first one missing: keys 1, 2 and 4
    // give 2. The bar then ends at the last step counted: with 6 steps and 3 known it stands at
    // 100 * 2 / 5 = 40 percent. None known gives 0.
    int known = 0;
    while (model_.rewardStatus.contains(known + 1)) ++known;
    bar_->setPercentage(100 * static_cast<float>(std::max(0, known - 1)) / gaps);
    // Clears the old steps along with the light effects, which `addStep` puts on the same node.
    steps_->removeAllChildren();
    // Spreads the steps evenly around the bar's centre, which needs ids running from 1 without
    // gaps. With 6 steps and a width of 500, step 1 lies at -250, step 3 at -50 and step 6 at 250,
    // matching the bar's percentage.
    for (const OpenAchievementRewardRow& step : gameconfig::open_achievement_reward)
      addStep(step, form_["bar"] + Vec2{width * (static_cast<float>(step.id - 1) / gaps - 0.5f), 0});

    // Sorting a copy leaves the model's order alone. It has to be ready before the list is
    // flushed, because `fillTask` reads it by index.
    tasks_ = model_.tasks;
    // False sorts before true, so open tasks come first and done ones last, each group by key.
    std::ranges::sort(tasks_, {}, [](const p_progress& task) { return std::pair(isDone(task), task.key); });
    count_->setString(fillText(heading, std::ranges::count_if(tasks_, isDone)));
    // The list is as long as the table, which can be more than the tasks told; `fillTask` leaves
    // the surplus rows without text.
    list_->flushView(gameconfig::open_achievement.size());
  }

  // Stacks one step's parts around `place`: frame and goods in the middle, the name 62 above, the
  // condition 62 below and the button 100 below.
  void addStep(const OpenAchievementRewardRow& step, Vec2 place) {
    const auto put = [&](auto node, float up) {
      return ui::addChild(steps_, std::move(node), at(place + Vec2{0, up}).anchor(0.5f, 0.5f));
    };
    put(ui::newSpr(fmt::format("#openServerAct/frame{}.png", step.id)), 0);
    // A class reward of "0" means that there is none, and the common reward is shown instead.
    const std::string_view own = ofMyClass(step.reward1, step.reward2, step.reward3);
    const auto goods = goodsOf(GameUtil::parseReward(own == "0" ? step.common_reward : own));
    // Shows the first of the goods alone. With no goods, or an item without a row, the frame stays
    // empty but condition and button still appear.
    if (const auto* item = goods.empty() ? nullptr : gameconfig::itemVO[goods.front()->typeid_]) {
      put(newGoodsItem(goods.front(),
                       {.clickEnable = true, .isShowNum = true, .bgImgPath = {}, .size = {80, 80}}),
          0);
      put(ui::newLabel(item->name, {.size = 18,
                                    .color = ui::goodsColor(GameUtil::getIndexByItemColor(item->color)),
                                    .stroke = true}),
          62);
    }
    put(ui::newLabel(fillText("完成成就:%d个", step.condition),
                     {.size = 18, .color = ui::color::def, .stroke = true}),
        -62);

    // A step the server has not told of counts as status 0 and reads as not reached.
    const auto known = model_.rewardStatus.find(step.id);
    const int status = known == model_.rewardStatus.end() ? 0 : known->second;
    const bool ready = status == Opening::claimable, taken = status == Opening::claimed;
    const auto button =
        put(ui::newBlueButtonSmall(ready   ? "可领取"
                                   : taken ? "已领取"
                                           : "未达成",
                                   {.size = 18, .color = ready ? ui::color::yellow : ui::color::white2}),
            -100);
    button->setGreyEffect(!ready);
    // A step already taken gets no handler. The id is copied, so the handler does not depend on
    // `step`.
    if (!taken) button->onClick([id = step.id] { ProtoManager::send(m_open_achievement_fetch_tos{id}); });
    if (!ready) return;
    GameUtil::addLingQuEffToBtn(*button);
    // The effect's name carries the step: step 2 uses "chengjiujiangli2". It is added for
    // claimable steps alone, hence the return above.
    const std::string light = fmt::format("chengjiujiangli{}", step.id);
    AnimationManager::showEffect(light, light, *steps_, place);
  }

  // Rows count from 1, so row 3 shows `tasks_[2]`. The stripe comes before the lookup, so that
  // rows without a task keep the pattern.
  void fillTask(Node& row, int index) {
    if (index % 2 == 1) ui::addBackground(row, "#openServerAct/item_bg.png");
    const OpenAchievementRow* about =
        index <= std::ssize(tasks_) ? gameconfig::open_achievement[tasks_[index - 1].key] : nullptr;
    // Null either because the row lies past the tasks or because the task's key has no row in the
    // table.
    if (!about) return;
    const p_progress& task = tasks_[index - 1];
    ui::addChild(row, ui::newLabel(about->des, {.color = ui::color::grey}), at(24, 22).anchor(0, 0.5f));
    ui::addChild(row,
                 ui::newLabel(fillText("(%d/%d)", task.progress, task.max_progress),
                              {.color = isDone(task) ? ui::color::green : ui::color::red}),
                 at(540, 22).anchor(0.5f, 0.5f));
    if (isDone(task))
      ui::addChild(row, ui::newLabel("已达成", {.color = ui::color::green}), at(770, 22).anchor(0.5f, 0.5f));
    else
      ui::addChild(row, ui::newBlueButtonSmall("前 往"), at(770, 22))->onClick([about] {
        GameUtil::onHandleOperate(about->operate);
      });
  }

  AchievementActModel& model_ = AchievementActModel::getInstance();
  std::vector<p_progress> tasks_;
  Ref<ui::ProgressBar> bar_;
  Ref<> steps_;
  Ref<Label> count_;
  Ref<ui::TableView> list_;
};

}  // namespace

Own<Node> OpenServerPages::newAchievementActView() { return make<AchievementActView>(); }
