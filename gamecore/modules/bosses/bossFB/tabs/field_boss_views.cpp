// The two tabs of the field bosses: those that are alive, with the ways to them, and all of them.
#include "gamecore/common/game_names.h"
#include "gamecore/common/guide.h"
#include "gamecore/common/travel.h"
#include "gamecore/modules/bosses/bossFB/boss_fb_model.h"
#include "gamecore/modules/bosses/bossFB/tabs/boss_list_page.h"
#include "gamecore/modules/bosses/bossFB/tabs/boss_tabs.h"
#include "gamecore/modules/bosses/bossNotice/boss_notice.h"
#include "gamecore/modules/instances/dungeon/dungeon.h"
#include "gamecore/modules/missions/mission/player_guide_module.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/util/strings.h"

namespace {

// Builds both pages from rows of one boss table: AllBossView lists the model's full list,
// CanFightBossView only groups that are alive or that the guide wants. FieldBossPage turns a row
// into a menu entry and boss details, so a page adds just its count, its row lookup and what
// stands below the drops. The live page has to fill groups_ before updateView(), because count()
// and rowAt() read it. Its place buttons lead to travelTo(), which picks the way to the boss.
bool guidesToFieldBoss() { return PlayerGuideModule::getInstance().isGuideYeWaiBoss; }

class FieldBossPage : public BossListPage {
 protected:
  FieldBossPage() : BossListPage(BossNoticeType::field) {}
  virtual const YewaiBossVoRow& rowAt(int index) const = 0;

  Entry entryAt(int index) override { return {rowAt(index).boss_name}; }

  /// The first boss stands for its group.
  Boss bossAt(int index) const override {
    const YewaiBossVoRow& row = rowAt(index);
    const auto homes = gameconfig::homesOf(row);
    // A row without homes gives monster 0, since front() must not be called on an empty list.
    const int monster = homes.empty() ? 0 : homes.front().monster;
    return {monster, row.Scale, row.commend_attack, BossWidgets::refreshText(monster, false),
            row.rewardsId[myRole.category]};
  }
};

class AllBossView : public FieldBossPage {
 public:
  // Called here and not in the base constructor, where count() and rowAt() would still be pure
  // virtual.
  AllBossView() { updateView(); }

 private:
  int count() const override { return static_cast<int>(BossFBModel::getAllBossList().size()); }
  const YewaiBossVoRow& rowAt(int index) const override {
    return *BossFBModel::getAllBossList().at(index - 1);
  }

  void addDetails(const ui::Form& form, int index) override {
    const auto maps = form.centred("places", make<ui::AutoCenterPanel>(70));
    for (const auto& home : gameconfig::homesOf(rowAt(index)))
      maps->addNode(ui::newLabel(GameUtil::getMapName(home.map), {.size = 22, .color = ui::color::grey}));
  }
};

class CanFightBossView : public FieldBossPage {
 public:
  CanFightBossView() {
    empty_ =
        form_.centred("menuBg", ui::newLabel("暂无可击败的BOSS", {.size = 22, .color = ui::color::grey}));
    keep(BossFBModel::getInstance().curBossListChanged.listen([this] { readGroups(); }));
    readGroups();
  }

 private:
  /// The guide shows its own boss in place of the server's.
  void readGroups() {
    // With the guide on nothing is assigned below, so without this the guide's rows would pile up
    // at each change of the list.
    groups_.clear();
    if (!guidesToFieldBoss()) groups_ = BossFBModel::getInstance().getCurBossList();
    // A guide group holds just the one monster named in its row, so addDetails() offers only that
    // monster's homes.
    for (const YewaiBossVoRow& row : gameconfig::yewaiBossVO)
      if (guidesToFieldBoss() && row.ismission_fb == 1)
        groups_.push_back({row.group_id, {wholeNumber(row.boss_list)}});
    empty_->setVisible(groups_.empty());
    updateView();
  }

  int count() const override { return static_cast<int>(groups_.size()); }
  const YewaiBossVoRow& rowAt(int index) const override {
    // The position leads to a group, and the group's id, not the position, is the key of the row.
    return gameconfig::yewaiBossVO.at(groups_.at(index - 1).group_id);
  }

  void addDetails(const ui::Form& form, int index) override {
    // In UTF-8 a Chinese character takes three bytes: four make 12 and fit, five make 15 and get
    // the other image.
    constexpr std::size_t shortName = 14;  // bytes that the narrow button has room for
    const auto buttons = form.centred("places", make<ui::AutoCenterPanel>(12));
    for (const auto& home : gameconfig::homesOf(rowAt(index))) {
      // A group can be partly alive. With homes of monsters 11 and 12 and a boss_list of {12},
      // only the second home gets a button.
      if (std::ranges::count(groups_[index - 1].boss_list, home.monster) == 0) continue;
      const std::string_view name = GameUtil::getMapName(home.map);
      auto button = ui::newCustomButton(
          {name.size() <= shortName ? "#tiaozhanboss/funcBtnImg.png" : "#tiaozhanboss/16.png"}, name);
      // The home is copied into the handler, because the loop's reference is gone by the time of a
      // click.
      button->onClick([home] { travelTo(home); });
      if (guidesToFieldBoss())
        ui::newGuideTip(*button, {.touchType = GuideTouch::onTarget, .type = GuideSide::left});
      buttons->addNode(std::move(button));
    }
  }

  // Reads the guide's flag again at the click. A home without an NPC returns through teleportTo()
  // and does not reach closeHall() here.
  static void travelTo(gameconfig::FieldBossHome home) {
    if (guidesToFieldBoss())
      DungeonController::requestEnterFB(home.map);
    else if (home.npc != 0)
      GameUtil::onHandleOperate(fmt::format("103|{}", home.npc));
    else
      return BossWidgets::teleportTo(home.map);
    BossWidgets::closeHall();
  }

  std::vector<p_yewai_boss> groups_;
  Ref<> empty_;
};

}  // namespace

Own<Node> newCanFightBossView() { return make<CanFightBossView>(); }
Own<Node> newAllBossView() { return make<AllBossView>(); }
