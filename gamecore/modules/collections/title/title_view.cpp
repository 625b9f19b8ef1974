/*
 * Shows the owned titles in a list, the sum of their attributes, and the attributes of the chosen
 * one. The constructor builds the fixed parts, shows what the model already holds, and then asks
 * the server for the list, whose reply arrives through title_info. showTitles refreshes the list
 * and the sums and ends in showSelected, which a tap or a change of the worn title calls directly.
 * The choice is kept as a pointer to its table row, so it survives a list in another order.
 */
#include "gamecore/modules/collections/title/title_view.h"

#include "gamecore/animation/animation_manager.h"
#include "gamecore/config/attributes.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/collections/collection_widgets.h"
#include "gamecore/proto/title.h"
#include "gamecore/ui/empty_hint.h"

namespace {

constexpr int titleFrameTag = 1;

/// What the titles give the player's class together, in two columns.
Own<Node> newTitleAttributes(std::span<const TitleVoRow* const> titles) {
  // std::invoke accepts both a member pointer, such as &Row::crit, and a lambda, which the values
  // that depend on the player's class need. Without titles each sum is 0.
  const auto sum = [titles](auto column) {
    int total = 0;
    for (const TitleVoRow* row : titles) total += std::invoke(column, *row);
    return total;
  };
  // Lower and upper bounds are summed apart: titles with 10 - 20 and 5 - 8 give "15 - 28".
  const auto range = [&](auto lowest, auto highest) {
    return fmt::format("{} - {}", sum(lowest), sum(highest));
  };
  using Row = TitleVoRow;
  const std::pair<const char*, Text> lines[] = {
      {"攻 击：", range([](const Row& row) { return gameconfig::attackOf(row, myRole.category).min; },
                        [](const Row& row) { return gameconfig::attackOf(row, myRole.category).max; })},
      {"物 防：", range(&Row::min_defence, &Row::max_defence)},
      {"魔 防：", range(&Row::min_mofang, &Row::max_mofang)},
      {"生 命：", sum([](const Row& row) { return row.hp[myRole.category]; })},
      {"暴 击：", shareText(sum(&Row::crit))},
      {"暴 伤：", sum(&Row::crit_damage)},
      {"PK伤害：", shareText(sum(&Row::pk_amplify))},
      {"PK减免：", shareText(sum(&Row::pk_immune))}};
  auto block = ui::newNode({370, 128});
  for (int i = 0; const auto& [label, value] : lines) {
    const Vec2 place = {i < 4 ? 0.0f : 220.0f, 112 - 32 * static_cast<float>(i % 4)};
    ui::addChild(*block, Collections::newAttributeLabel(label, value), at(place).anchor(0, 0.5f));
    ++i;
  }
  return block;
}

}  // namespace

TitleView::TitleView() : BasePanel({.style = ui::PanelStyle::medium, .size = {840, 560}, .title = "称 号"}) {
  TitleModel& model = TitleModel::getInstance();
  ui::addDimming(*this);
  ui::closeOnTouchOutside(*this);
  for (const char* key : {"leftBg", "rightBg"})
    form_.add(key, ui::new9Spr("#common/panel0_2.png", {396, 486}));
  form_.add("hint", ui::newLabel("不同称号属性叠加，佩戴只影响外观", {.size = 18, .color = ui::color::green}),
            Collections::centred);
  form_.add("sumTitle", ui::newBiaoTiFrame("总属性加成", 380));
  form_.add("detailTitle", ui::newBiaoTiFrame("称号属性", 380));
  // The table counts its cells from 1, the vector from 0. The cell reads the model's list
  // directly, so the table has to be flushed whenever that list changes.
  const auto fill = [this, &model](Node& cell, int index) {
    const std::string emblem = std::to_string(model.titles[index - 1]->id);
    ui::addBackground(cell, "#common/bg4.png", 2);
    AnimationManager::showEffect(emblem, emblem, cell, form_["emblem"]);
    // The tag is how the highlight callback finds this frame again; it relies on each cell having
    // one.
    ui::addBackground(cell, "ui/selectHighlight.png", 2)->setTag(titleFrameTag);
  };
  const auto highlight = [](Node& cell, bool on) { cell.getChildByTag(titleFrameTag)->setVisible(on); };
  list_ = form_.add(
      "list",
      ui::newSimpleTableview({.view = {380, 436}, .cell = {380, 109}, .fill = fill, .highlight = highlight}));
  list_->setSelectItemHandler([this, &model](int index) {
    selected_ = model.titles[index - 1];
    showSelected();
  });
  details_ = addChild(ui::newNode());

  showTitles();
  keep(model.title_info.listen([this] { showTitles(); }));
  keep(model.cur_title_change.listen([this] { showSelected(); }));
  ProtoManager::send(m_title_get_titles_tos{});
}

void TitleView::showTitles() {
  const auto& titles = TitleModel::getInstance().titles;
  // Rows are compared by address, which works because the model stores pointers into the title
  // table. A chosen title that is no longer owned is dropped here, before showSelected can show
  // it.
  const auto chosen = std::ranges::find(titles, selected_);
  if (chosen == titles.end()) selected_ = nullptr;
  list_->flushView(titles.size());
  ui::hintIfEmpty(*list_, "还没有获得称号");
  // Turns the position into the table's count from 1: the third title, at offset 2, becomes 3. 0
  // belongs to no cell and means no choice.
  list_->setDefaultIndex(selected_ ? static_cast<int>(chosen - titles.begin()) + 1 : 0);
  ui::removeSelf(sums_);
  sums_ = form_.add("sums", newTitleAttributes(titles));
  // An empty list may only mean that the reply has not come yet, and then the zeros would mislead.
  if (titles.empty()) ui::showOnceAnswered(*sums_);
  showSelected();
}

void TitleView::showSelected() {
  details_->removeAllChildren();
  if (!selected_) {
    form_.in(details_).add("noChoice", ui::newLabel("点击左侧称号查看属性", {.color = ui::color::grey3}),
                           Collections::centred);
    return;
  }
  const int id = selected_->id;
  // A span of one title, so the same block shows a single title and the sum of all.
  form_.in(details_).add("details", newTitleAttributes({&selected_, 1}));
  // The label is right when drawn, and a change of the worn title draws it anew. The click tests
  // again which title is worn, and holds the id by value because selected_ may have changed.
  form_.in(details_)
      .add("wearBtn", ui::newBlueButton(TitleModel::isPuton(id) ? "取 消" : "穿 戴"))
      ->onClick([id] {
        if (TitleModel::isPuton(id))
          ProtoManager::send(m_title_unload_title_tos{id});
        else
          ProtoManager::send(m_title_load_title_tos{id});
      });
}
