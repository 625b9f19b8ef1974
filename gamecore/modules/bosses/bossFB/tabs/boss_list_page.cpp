/*
 * Draws the frame that the boss tabs share: a menu of bosses, and beside it the figure, drops and
 * details of the chosen one. A tab supplies the content through count(), entryAt(), bossAt() and
 * addDetails(), and calls updateView() once its data is ready. index_ is the chosen place in the
 * menu, shownMonster_ the boss whose figure is up; keeping both lets the choice follow a boss when
 * the list changes order.
 */
#include "gamecore/modules/bosses/bossFB/tabs/boss_list_page.h"

#include "gamecore/common/figures.h"
#include "gamecore/common/game_names.h"
#include "gamecore/config/tables/map_server_vo.h"
#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/modules/bosses/bossFB/boss_fb_events.h"
#include "gamecore/modules/bosses/bossFB/boss_fb_model.h"
#include "gamecore/modules/instances/dungeon/instance_costs.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/value_line.h"

BossListPage::BossListPage(std::optional<int> noticeType) : BossHallPage("CanFightBossView") {
  form_.centred("menuBg", ui::new9Spr("#common/panel0_2.png", {424, 520}));
  form_.centred("monsterBg", ui::new9Spr("#tiaozhanboss/monterAniBg.png", {690, 310}));
  form_.centred("dropsBg", ui::new9Spr("#tiaozhanboss/dropsBg.png", {690, 104}));
  menu_ = form_.corner(
      "menu",
      ui::newSimpleTableview(
          {.view = {412, 508}, .cell = {412, 65}, .fill = [this](Node& cell, int i) { fillCell(cell, i); }}));
  menu_->setSelectItemHandler([this](int index) { select(index); });
  keep(BossFBModel::getInstance().rewardNotice.listen([this] { updateView(); }));
  // Tabs without a notice type get no link to the settings.
  if (!noticeType) return;
  const auto openSettings = [type = *noticeType] {
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_BOSS_NOTICE_SETTING_VIEW, {.type = type});
  };
  form_.add("noticeLink", BossWidgets::newLink("设置提醒", openSettings), anchored(0.5f, 0.5f).z(5));
}

void BossListPage::updateView() {
  // Read before the flush changes the count. Only the first filling scrolls to the chosen cell, so
  // later updates don't pull the menu away from where the player left it.
  const bool wasEmpty = menu_->count() == 0;
  // Settled before the flush, since fillCell() compares with index_ to mark the chosen cell.
  if (count() > 0) index_ = placeOfShown();
  menu_->flushView(count());
  if (wasEmpty && count() > 0) menu_->scrollToIndex(index_);
  updateRightView();
}

// Finds where the shown boss stands now: if it moved from place 2 to 4, the result is 4. If it is
// gone, or none was shown yet, the old place is kept within the list, so 6 in a list of five
// becomes 5. The list must not be empty, which updateView() makes sure of.
int BossListPage::placeOfShown() const {
  const int last = count(), before = std::min(index_, last);
  const auto isShown = [this](int index) { return bossAt(index).monsterId == shownMonster_; };
  if (shownMonster_ == 0 || isShown(before)) return before;
  for (int index = 1; index <= last; ++index)
    if (isShown(index)) return index;
  return before;
}

void BossListPage::addMapLines(const ui::Form& form, int mapId, bool inShort) {
  const auto* map = gameconfig::mapServerVO[mapId];
  if (!map) return;
  const int level = map->enter_min_level, grade = map->enter_min_grade;
  // The short form drops a level of 0 when a grade is required: level 0 and grade 3 give "3转" in
  // short and "0级3转" otherwise. Level 80 without a grade gives "80级" either way.
  std::string needed = inShort && level == 0 && grade > 0 ? "" : fmt::format("{}级", level);
  if (grade > 0) needed += fmt::format("{}转", grade);
  form.left("mapName", ui::newValueLine("BOSS所在地图:", map->map_name));
  form.left("mapLevel", ui::newValueLine("最低挑战等级:", needed,
                                         ui::greenOrRed(myRole.level >= level && myRole.grade >= grade)));

  const auto cost = Instances::EntryCost::ofMap(mapId);
  // Maps that cost nothing to enter get no cost line.
  if (cost.num <= 0) return;
  const auto line = form.left("cost", ui::newHtmlLabel("", {.size = 18}));
  // Captures copies, because it is called again by the watch after this method has returned.
  const auto show = [line, cost] {
    line->setString("消耗" + HtmlUtil::font(GameUtil::getItemName(cost.item), "#d804da", 18) + ": " +
                    HtmlUtil::font(fmt::format("{}/{}", cost.held(), cost.num),
                                   cost.isMet() ? "#0edb34" : "#f3100a", 18));
  };
  show();
  // The line itself holds the watch, so the updates are tied to its life and not to the page's.
  line->keep(cost.watch(show));
}

Ref<ui::Button> BossListPage::addFightButton(const ui::Form& form, std::function<void()> work) {
  const auto button =
      form.centred("fightBtn", ui::newCustomButton({"#tiaozhanboss/funcBtnImg.png"}, "进入挑战"));
  button->onClick(std::move(work));
  return button;
}

// A name with a status beside it starts at the left edge; without one it is centred. The status is
// moved into the cell, so its last test has to come before that.
void BossListPage::fillCell(Node& cell, int index) {
  Entry entry = entryAt(index);
  const bool chosen = index == index_;
  ui::addBackground(cell, chosen ? "#common/longBtn1.png" : "#common/longBtn2.png", 2);
  ui::addChild(
      cell, ui::newLabel(entry.name, {.size = 22, .color = chosen ? ui::color::orange : ui::color::white2}),
      entry.status ? at(28, 33).anchor(0, 0.5f) : at(206, 33));
  if (entry.status) ui::addChild(cell, std::move(entry.status), at(376, 33).anchor(1, 0.5f));
  if (entry.redPoint) ui::addChild(cell, ui::newRedPoint(), at(396, 51));
}

void BossListPage::select(int index) {
  if (index == index_) return;
  // The exchange stores the new index before the old cell is redrawn. Going from 2 to 5, cell 2 is
  // filled while index_ is already 5 and so loses its mark; then cell 5 gets it.
  menu_->updateCell(std::exchange(index_, index));
  menu_->updateCell(index);
  updateRightView();
}

void BossListPage::updateRightView() {
  if (count() == 0) {
    // Zero stands for no boss, so the figure is built anew once the list fills again, even for the
    // same boss.
    shownMonster_ = 0;
    ui::removeSelf(figure_);
    return ui::removeSelf(details_);
  }
  const Boss boss = bossAt(index_);
  // The exchange yields the boss shown before and stores the new one. The figure is rebuilt only
  // if they differ, the details below at every call.
  if (std::exchange(shownMonster_, boss.monsterId) != boss.monsterId) showFigure(boss);

  const ui::Form form = form_.renew(details_);
  // A monster missing from the table just has no level line; the rest is still shown.
  if (const auto* monster = gameconfig::monsterVO[boss.monsterId]; monster && boss.showsLevel) {
    const auto level = form.left("level", make<ui::AutoCenterPanel>(2));
    level->addNode(ui::newLabelAtlas(monster->level, "number/bossfb_level_num.png", {14, 18}));
    level->addNode(ui::newSpr("#tiaozhanboss/levelImg.png"));
  }
  form.left("attack", ui::newValueLine("推荐攻击:", boss.attack, ui::color::orange));
  form.left("refresh", ui::newLabel(boss.refresh, {.size = 18, .color = ui::color::red}));
  addDetails(form, index_);
}

/// The figure goes on moving, and the drops keep their place, for as long as the same boss is shown.
void BossListPage::showFigure(const Boss& boss) {
  const ui::Form form = form_.renew(figure_);
  ui::createMonsterAnimation(boss.monsterId, *figure_, form["monster"])
      ->setScale(static_cast<float>(boss.scale));
  form.centred("dropTitle",
               ui::newSpr(boss.dropsAreSure ? "#tiaozhanboss/bidiao.png" : "#tiaozhanboss/droptitle.png"));
  const auto strip = form.left("drops", make<ui::AutoCenterPanel>());
  // Sure drops go into a goods table that shows six at a time and gets only their type ids; the
  // others go into a plain reward row.
  if (boss.dropsAreSure) {
    std::vector<gameconfig::Reward> items;
    for (const GoodsPtr& goods : BossWidgets::dropsOf(boss.drops)) items.push_back({.item = goods->typeid_});
    strip->addNode(
        make<ShowGoodsTableView>(ShowGoodsTableView::Options{.item_list = items, .showNum = 6, .space = 4}));
  } else {
    strip->addNode(newRewardRow(BossWidgets::dropsOf(boss.drops), {.step = 84, .width = 544}));
  }
}
