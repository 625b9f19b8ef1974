#include "gamecore/modules/bosses/bossFB/tabs/boss_list_page.h"

#include "gamecore/common/figures.h"
#include "gamecore/common/game_names.h"
#include "gamecore/config/tables/map_server_vo.h"
#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/modules/bosses/bossFB/boss_fb_events.h"
#include "gamecore/modules/instances/dungeon/instance_costs.h"
#include "gamecore/stores/my_role.h"

BossListPage::BossListPage(std::optional<int> noticeType) : BossHallPage("CanFightBossView") {
  put_(ui::new9Spr("#common/panel0_2.png", {424, 520}), "menuBg");
  put_(ui::new9Spr("#tiaozhanboss/monterAniBg.png", {690, 310}), "monsterBg");
  put_(ui::new9Spr("#tiaozhanboss/dropsBg.png", {690, 104}), "dropsBg");
  menu_ = put_.corner(
      ui::newSimpleTableview(
          {.view = {412, 508}, .cell = {412, 65}, .fill = [this](Node& cell, int i) { fillCell(cell, i); }}),
      "menu");
  menu_->setSelectItemHandler([this](int index) { select(index); });
  if (!noticeType) return;
  const auto openSettings = [type = *noticeType] {
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_BOSS_NOTICE_SETTING_VIEW, {.type = type});
  };
  put_(BossWidgets::newLink("设置提醒", openSettings), "noticeLink", anchored(0.5f, 0.5f).z(5));
}

void BossListPage::updateView() {
  const bool wasEmpty = menu_->count() == 0;
  if (count() > 0) index_ = std::min(index_, count());
  menu_->flushView(count());
  if (wasEmpty && count() > 0) menu_->scrollToIndex(index_);
  updateRightView();
}

void BossListPage::addMapLines(const LayoutPlacer& put, int mapId, bool inShort) {
  const auto* map = gameconfig::mapServerVO[mapId];
  if (!map) return;
  const int level = map->enter_min_level, grade = map->enter_min_grade;
  std::string needed = inShort && level == 0 && grade > 0 ? "" : fmt::format("{}级", level);
  if (grade > 0) needed += fmt::format("{}转", grade);
  put.left(BossWidgets::newLine("BOSS所在地图:", map->map_name), "mapName");
  put.left(BossWidgets::newLine("最低挑战等级:", needed,
                                BossWidgets::colorOf(myRole.level >= level && myRole.grade >= grade)),
           "mapLevel");

  const auto cost = Instances::EntryCost::ofMap(mapId);
  if (cost.num <= 0) return;
  const auto line = put.left(ui::newHtmlLabel("", {.size = 18}), "cost");
  const auto show = [line, cost] {
    line->setString("消耗" + HtmlUtil::font(GameUtil::getItemName(cost.item), "#d804da", 18) + ": " +
                    HtmlUtil::font(fmt::format("{}/{}", cost.held(), cost.num),
                                   cost.isMet() ? "#0edb34" : "#f3100a", 18));
  };
  show();
  line->keep(cost.watch(show));
}

Ref<ui::Button> BossListPage::addFightButton(const LayoutPlacer& put, std::function<void()> work) {
  const auto button = put(ui::newCustomButton({"#tiaozhanboss/funcBtnImg.png"}, "进入挑战"), "fightBtn");
  button->onClick(std::move(work));
  return button;
}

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
  menu_->updateCell(std::exchange(index_, index));
  menu_->updateCell(index);
  updateRightView();
}

void BossListPage::updateRightView() {
  if (count() == 0) {
    shownMonster_ = 0;
    ui::removeSelf(figure_);
    return ui::removeSelf(details_);
  }
  const Boss boss = bossAt(index_);
  if (std::exchange(shownMonster_, boss.monsterId) != boss.monsterId) showFigure(boss);

  const LayoutPlacer put = put_.renew(details_);
  if (const auto* monster = gameconfig::monsterVO[boss.monsterId]; monster && boss.showsLevel) {
    const auto level = put.left(make<ui::AutoCenterPanel>(2), "level");
    level->addNode(ui::newLabelAtlas(monster->level, "number/bossfb_level_num.png", {14, 18}));
    level->addNode(ui::newSpr("#tiaozhanboss/levelImg.png"));
  }
  put.left(BossWidgets::newLine("推荐攻击:", boss.attack, ui::color::orange), "attack");
  put.left(ui::newLabel(boss.refresh, {.size = 18, .color = ui::color::red}), "refresh");
  addDetails(put, index_);
}

/// The figure goes on moving, and the drops keep their place, for as long as the same boss is shown.
void BossListPage::showFigure(const Boss& boss) {
  const LayoutPlacer put = put_.renew(figure_);
  ui::createMonsterAnimation(boss.monsterId, *figure_, put["monster"])
      ->setScale(static_cast<float>(boss.scale));
  put(ui::newSpr(boss.dropsAreSure ? "#tiaozhanboss/bidiao.png" : "#tiaozhanboss/droptitle.png"),
      "dropTitle");
  const auto strip = put.left(make<ui::AutoCenterPanel>(), "drops");
  if (boss.dropsAreSure) {
    std::vector<gameconfig::Reward> items;
    for (const GoodsPtr& goods : BossWidgets::dropsOf(boss.drops)) items.push_back({.item = goods->typeid_});
    strip->addNode(
        make<ShowGoodsTableView>(ShowGoodsTableView::Options{.item_list = items, .showNum = 6, .space = 4}));
  } else {
    strip->addNode(newRewardRow(BossWidgets::dropsOf(boss.drops), {.step = 84, .width = 544}));
  }
}
