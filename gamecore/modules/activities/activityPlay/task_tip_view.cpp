#include "gamecore/modules/activities/activityPlay/task_tip_view.h"

#include "gamecore/common/formats.h"
#include "gamecore/common/item_looks.h"

std::string DailyGoalUi::pictureOf(const ActiveTaskInfoRow& task) {
  if (!ActivityPlayModel::isTimed(task))
    return task.icon == "-1" ? "" : fmt::format("#activityPlay/{}.png", task.icon);
  const auto ids = gameconfig::numbers(task.huodong);
  const ActivityRow* activity = ids.empty() ? nullptr : gameconfig::activity[static_cast<int>(ids[0])];
  return activity ? fmt::format("#mainui/{}.png", activity->icon) : "";
}

Markup DailyGoalUi::countOf(const ActivityPlayModel::Task& task) {
  return HtmlUtil::font(fmt::format("{}/{}", task.progress, task.row->total_num),
                        task.progress >= task.row->total_num ? ui::color::green : ui::color::red, 18);
}

namespace {
constexpr float kTipWidth = 365, kTipTop = 100, kTipRow = 85;
constexpr int kItemsPerRow = 3;
}  // namespace

TaskTipView::TaskTipView(const ActivityPlayModel::Task& task) : BaseLayer(ui::Touches::swallowed) {
  auto desc =
      ui::newHtmlLabel(Markup::of(std::string(task.row->desc)), {.width = 315, .size = 18, .lineGap = 10});
  const auto goods = goodsOfTypes(task.row->rewardsId);
  const float bottom =
      50 + kTipRow * static_cast<float>(GameUtil::getCountRow(static_cast<int>(goods.size()), kItemsPerRow));
  setContentSize({kTipWidth, kTipTop + desc->getContentSize().height + 20 + bottom});

  ui::addBackground(*this, "#common/tipsPanel.png");
  initTop(task);
  ui::addChild(*this, std::move(desc), at(25, bottom + 10).anchor(0, 0));
  initBottom(goods, bottom);
  ui::addChildEx(*this, ui::newSmallCloseButton(), {1, 1}, {-12, -12})->onClick([this] {
    removeFromParent();
  });
}

void TaskTipView::initTop(const ActivityPlayModel::Task& task) {
  const float top = getContentSize().height;
  if (const std::string picture = DailyGoalUi::pictureOf(*task.row); !picture.empty())
    ui::addChild(*this, ui::newSpr(picture), at(58, top - 54));
  ui::addChild(*this, ui::newLabel(task.row->event, {.color = ui::color::orange}),
               at(106, top - 38).anchor(0, 0.5f));
  ui::addChild(*this, ui::newHtmlLabel(DailyGoalUi::countOf(task)), at(106, top - 72).anchor(0, 0.5f));
  ui::addChild(*this,
               ui::newHtmlLabel("奖励活跃度:" + HtmlUtil::font(task.row->proceeds, ui::color::green, 18),
                                {.size = 18}),
               at(kTipWidth - 25, top - 72).anchor(1, 0.5f));
  ui::addChild(*this, ui::newSpr("#common/bottom_line.png"), at(kTipWidth / 2, top - kTipTop));
}

void TaskTipView::initBottom(const std::vector<GoodsPtr>& goods, float height) {
  ui::addChild(*this, ui::newSpr("#common/bottom_line.png"), at(kTipWidth / 2, height));
  ui::addChild(*this, ui::newLabel("活动奖励：", {.size = 18, .color = ui::color::yellow}),
               at(25, height - 20).anchor(0, 0.5f));
  for (std::size_t i = 0; i < goods.size(); ++i)
    ui::addChild(*this, newGoodsItem(goods[i], {.clickEnable = true}),
                 at(68 + 110 * static_cast<float>(i % kItemsPerRow),
                    height - 78 - kTipRow * static_cast<float>(i / kItemsPerRow)));
}

bool TaskTipView::onTouchBegan(const Touch& touch) {
  if (!containsWorldPoint(touch.location)) removeFromParent();
  return true;
}
