// The tab of the mutant bosses: a table of when each is back, with a teleport to its map.
#include "gamecore/config/tables/map_server_vo.h"
#include "gamecore/config/tables/vary_boss_vo.h"
#include "gamecore/modules/bosses/bossFB/boss_fb_model.h"
#include "gamecore/modules/bosses/bossFB/tabs/boss_tabs.h"
#include "gamecore/modules/bosses/boss_widgets.h"

namespace {

// Sets a row of headings above a table that is filled from the list in BossFBModel. Headings and
// cells both go through addToColumn(), which keeps them in line. A cell joins what the server says
// of a boss, its state and time, with the configured name and map found by typeid_. When the model
// reports a change, the table is flushed with the new number of rows.
class VaryBossView : public BossHallPage {
 public:
  VaryBossView() : BossHallPage("VaryBossView") {
    form_.centred("bg", ui::new9Spr("#common/panel0_2.png", {1120, 484}));
    const auto titles = form_.centred("titles", ui::new9Spr("#common/itemtitle1.png", {rowSize.width, 35}));
    int column = 0;
    for (const char* title : {"刷新状态", "BOSS名称", "所在地图", "操作"})
      addToColumn(*titles, ui::newLabel(title, {.color = ui::color::orange2}), column++);
    form_.centred("hint", ui::newLabel("变异BOSS可以产出大量绑元", {.color = ui::color::green}));

    // Both handlers below use this reference after the constructor has ended, so they rely on the
    // model keeping one list object and changing it in place.
    const auto& bosses = BossFBModel::getInstance().getVaryBossList();
    // The table counts its cells from 1, so cell 1 shows bosses.at(0).
    const auto list = form_.corner(
        "list",
        ui::newSimpleTableview({.count = bosses.size(),
                                .view = {rowSize.width, 438},
                                .cell = rowSize,
                                .fill = [&bosses](Node& cell, int i) { fill(cell, i, bosses.at(i - 1)); }}));
    keep(BossFBModel::getInstance().varyBossListChanged.listen(
        [list, &bosses] { list->flushView(bosses.size()); }));
  }

 private:
  static constexpr Size rowSize = {1112, 65};

  template <class T>
  static Ref<T> addToColumn(Node& row, Own<T> widget, int column) {
    // Four columns of equal width have their centres at 1/8, 3/8, 5/8 and 7/8 of the row; column 2
    // gives 5/8.
    return ui::addChildEx(row, std::move(widget), {static_cast<float>(2 * column + 1) / 8, 0.5f});
  }

  static void fill(Node& cell, int index, const p_vary_boss& boss) {
    const VaryBossVoRow& row = gameconfig::varyBossVO.at(boss.typeid_);
    if (index % 2 == 0) ui::addBackground(cell, "#common/itemBG.png");
    // A living boss passes 0, so a time left in its entry does not matter.
    addToColumn(cell,
                BossWidgets::newRespawnLabel(boss.state == BossFBModel::alive ? 0 : boss.time, "可消灭"), 0);
    addToColumn(cell, ui::newLabel(row.boss_name, {.color = ui::color::white2}), 1);
    // Without a map row this column stays empty, and the others keep their places because each is
    // set by its number.
    if (const auto* map = gameconfig::mapServerVO[row.map_id])
      addToColumn(cell, ui::newLabel(map->map_name), 2);
    // The handler refers to the configured row and not to the server's entry, which may be gone
    // after the list changes.
    addToColumn(cell, ui::newBlueButton("传送"), 3)->onClick([&row] { BossWidgets::teleportTo(row.map_id); });
  }
};

}  // namespace

Own<Node> newVaryBossView() { return make<VaryBossView>(); }
