// The tab of the personal bosses, and of the two that come with a card.
#include "gamecore/common/button_effects.h"
#include "gamecore/common/common_events.h"
#include "gamecore/common/game_names.h"
#include "gamecore/common/guide.h"
#include "gamecore/config/tables/map_server_vo.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/bosses/bossFB/boss_fb_model.h"
#include "gamecore/modules/bosses/bossFB/personal_boss_model.h"
#include "gamecore/modules/bosses/bossFB/tabs/boss_list_page.h"
#include "gamecore/modules/bosses/bossFB/tabs/boss_tabs.h"
#include "gamecore/modules/instances/dungeon/dungeon.h"
#include "gamecore/modules/instances/dungeon/dungeon_model.h"
#include "gamecore/modules/instances/dungeon/instance_costs.h"
#include "gamecore/modules/missions/mission/player_guide_module.h"
#include "gamecore/modules/missions/npcOfEnterMap/enter_map.h"
#include "gamecore/stores/my_role.h"

namespace {

// Lists the rows that PersonalBossModel gives at construction and shows for each what still bars
// the player from it, or when the boss is back. The small static tests on a row serve the red
// point, the button and the entry alike, so these judge by the same rules. A timer compares the
// number of cooling bosses with that of a second ago and has the tips refreshed when it falls. The
// button leads to enter(), which tests the conditions once more, or to offerCard() when the card
// is missing.
class PersonBossView : public BossListPage {
 public:
  PersonBossView() : BossListPage(std::nullopt) {
    const auto guided = std::ranges::find_if(rows_, [](const Row* row) { return isGuided(*row); });
    // The distance counts from 0 and rows from 1, so a guided row at distance 2 starts the page at
    // row 3. This has to come before updateView().
    if (guided != rows_.end()) startAt(1 + static_cast<int>(guided - rows_.begin()));
    every(1, [this] {
      // Stores the new count and keeps the old one for the comparison. When 3 were cooling and now
      // 2 are, a boss has come back and the tips change; an equal or higher count needs no refresh
      // here.
      const auto before = std::exchange(cooling_, countCooling());
      if (cooling_ < before) BossFBModel::getInstance().updateTipNum();
    });
    updateView();
  }

 private:
  using Row = EveryDayFbVoRow;

  static int backAt(const Row& row) { return DungeonModel::getInstance().getCDByMapId(row.mapId); }
  // At the very second of its return a boss no longer counts as cooling: back at 100 with server
  // time 100 gives false.
  static bool isCooling(const Row& row) { return backAt(row) > GameGlobal.serverTime; }
  // Leaves out the entry cost, so the button can glow for a player who lacks the item; enter()
  // finds that out.
  static bool canFight(const Row& row) {
    return PersonalBossModel::hasCardFor(row) && PersonalBossModel::isOpen(row.mapId) && !isCooling(row);
  }
  static bool isOfMonthCard(const Row& row) { return row.copyType == CopyType::monthCardBoss; }
  static bool isGuided(const Row& row) {
    const PlayerGuideModule& guide = PlayerGuideModule::getInstance();
    return guide.isGuideBoss && guide.guideNeedValue == row.mapId;
  }
  std::ptrdiff_t countCooling() const {
    return std::ranges::count_if(rows_, [](const Row* row) { return isCooling(*row); });
  }

  int count() const override { return static_cast<int>(rows_.size()); }

  Entry entryAt(int index) override {
    const Row& row = *rows_.at(index - 1);
    // Rows that need a card show the point whenever they can be fought. Of the personal bosses
    // only the one the model picks for the role's level may show it, and it is recognised by its
    // address, so both sides must point into the same table.
    const bool redPoint = row.copyType != CopyType::personalBoss
                              ? canFight(row)
                              : &row == PersonalBossModel::getMaxLevelBossByRoleLevel() &&
                                    PersonalBossModel::isReady(row.mapId);
    return {row.name, redPoint, newStatus(row)};
  }

  // The first obstacle found is the one shown: card, then grade, then level. A role of grade 2 on
  // a map that needs 3 reads about the grade even if its level is too low as well. Without a map
  // row the grade and level tests are skipped.
  static Own<Label> newStatus(const Row& row) {
    const auto lacking = [](const Text& what) { return ui::newLabel(what, {.color = ui::color::red}); };
    const auto* map = gameconfig::mapServerVO[row.mapId];
    if (!PersonalBossModel::hasCardFor(row)) return lacking(isOfMonthCard(row) ? "元宝月卡" : "至尊特权");
    if (map && myRole.grade < map->enter_min_grade)
      return lacking(fmt::format("需要{}转", map->enter_min_grade));
    if (map && myRole.level < map->enter_min_level)
      return lacking(fmt::format("{}级开启", map->enter_min_level));
    return BossWidgets::newRespawnLabel(backAt(row), "可击败");
  }

  Boss bossAt(int index) const override {
    const Row& row = *rows_.at(index - 1);
    return {row.monster1, 1, row.commend_attack, BossWidgets::refreshText(row.monster1, true),
            row.dropShowId};
  }

  void addDetails(const ui::Form& form, int index) override {
    const Row& row = *rows_.at(index - 1);
    addMapLines(form, row.mapId);
    const bool hasCard = PersonalBossModel::hasCardFor(row);
    // The row belongs to the table and not to this call, so the handler may refer to it later.
    // hasCard is a copy from the moment the button was made.
    const auto button = addFightButton(form, [&row, hasCard] { hasCard ? enter(row) : offerCard(row); });
    if (!hasCard) button->setString("购 买");
    if (canFight(row)) GameUtil::addLingQuEffToBtn(*button);
    if (isGuided(row)) ui::newGuideTip(*button, {.touchType = GuideTouch::onTarget, .type = GuideSide::left});
  }

  static void offerCard(const Row& row) {
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_RECHARGE_VIEW, {.index = isOfMonthCard(row) ? 4 : 3});
    BossWidgets::closeHall();
  }

  // Stops at the first condition that fails, and the hall stays open then. Only after the request
  // has been sent is it closed, without waiting for an answer.
  static void enter(const Row& row) {
    if (!EnterMapController::isOpenDaysEnoughEnterMap(row.mapId)) return;
    if (!PersonalBossModel::isOpen(row.mapId)) return ui::showTip("等级或转生等级不足");
    if (isCooling(row)) return ui::showTip("boss未刷新");
    // The card may have run out since the button was made.
    if (!PersonalBossModel::hasCardFor(row))
      return ui::showTip(isOfMonthCard(row) ? "您尚未拥有元宝月卡,无法挑战" : "您尚未拥有至尊特权,无法挑战");
    // Tested last, so the missing item is offered only to a player who meets all the other
    // conditions.
    if (const auto cost = Instances::EntryCost::ofMap(row.mapId); !cost.isMet()) {
      ui::showTip(fmt::format("{}不足", GameUtil::getItemName(cost.item)));
      return cost.offer(true);
    }
    DungeonController::requestEnterFB(row.mapId);
    BossWidgets::closeHall();
  }

  // Must stay above cooling_: members are initialised in the order of their declaration, and
  // countCooling() reads rows_.
  const std::vector<const Row*> rows_ = PersonalBossModel::getPersonalFBVO();
  std::ptrdiff_t cooling_ = countCooling();  // bosses that were not back a second ago
};

}  // namespace

Own<Node> newPersonBossView() { return make<PersonBossView>(); }
