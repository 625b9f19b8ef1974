// First kills: whoever kills one of the listed bosses before anybody else may claim its reward.
#include "gamecore/common/button_effects.h"
#include "gamecore/common/calendar.h"
#include "gamecore/common/game_names.h"
#include "gamecore/common/travel.h"
#include "gamecore/config/open_server_config.h"
#include "gamecore/config/tables/map_client_vo.h"
#include "gamecore/config/tables/npc_base_vo.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/activities/promotionActivities/promotion_activities_events.h"
#include "gamecore/modules/activities/promotionActivities/views/offer_page.h"
#include "gamecore/modules/opening/openServerAct/open_server_act_events.h"
#include "gamecore/scene/scene_module.h"

namespace {

// Sends the player to the boss in one of two ways. A row with a nonzero Npc_ID goes through the
// NPC, by the operation text "103|" and the id, so an id of 12 gives "103|12". A row with 0 there
// is a transfer to the live coordinates of its map. The two are not tried in turn: an NPC id that
// the table lacks sends nothing, even if the row's map is known.
void challengeBoss(const NewServerFirstKillBossRow& row) {
  if (row.Npc_ID != 0) {
    if (gameconfig::npcBaseVo[row.Npc_ID]) GameUtil::onHandleOperate(fmt::format("103|{}", row.Npc_ID));
  } else if (const MapClientVoRow* map = gameconfig::mapClientVO[row.mapID]) {
    SceneModule::startTransfer2(row.mapID, map->liveMapX, map->liveMapY, 0);
  }
  // Both windows are told to close whether or not a trip was started.
  ActivityUi::closeWindow(EventType::OPEN_CLOSE_OPEN_SERVER_ACT_VIEW);
  ActivityUi::closeWindow(EventType::OPEN_CLOSE_PROMOTION_ACTIVITY_VIEW);
}

// The rows come from the configuration and the kills from the server's last info, and a cell is
// built from the two together. Until the first info arrives the kill list is empty, so the bosses
// show as not yet killed.
class FirstKillBossView : public BaseActivityView {
 public:
  FirstKillBossView() : BaseActivityView(PromotionActConstants::FIRST_KILL_BOSS, "FirstKillBossView") {
    ui::addBackground(*this, "#common/panel0_2.png");
    form.centred("banner", ui::newSpr("#newServerTeHui/firstKillBossTop.png"));
    form.centred("slogan", ui::newSpr("#newServerTeHui/slogan_first_kill.png"));
    createEndTimeLabel({0.5f, 1});
    // The headings take their x from middle(), as the cells do in createItem, so a changed column
    // moves both together.
    for (const Column& column : kColumns) {
      const auto head = ui::addChild(*this, ui::new9Spr("#common/btn_blank_1.png", {column.width, 42}),
                                     at(column.middle(), form["head"].y));
      ui::addChildEx(head, ui::newLabel(column.title, {.size = 18, .color = ui::color::orange3}),
                     {0.5f, 0.5f});
    }
    // The table hands fill an index that starts at 1. The row count is fixed here, which works
    // because rows_ is set before the constructor's body runs.
    list_ = form.corner(
        "list", ui::newSimpleTableview({.count = rows_.size(),
                                        .view = {kSize.width, 395},
                                        .cell = {kSize.width, 88},
                                        .fill = [this](Node& cell, int index) { createItem(cell, index); }}));
  }

 private:
  struct Column {
    const char* title;
    float from, width;
    // Halfway across the column: from 4 with width 140 gives 74.
    constexpr float middle() const { return from + width / 2; }
  };
  static constexpr Column kColumns[] = {{"击杀BOSS", 4, 140},
                                        {"所在地图", 143, 150},
                                        {"首杀时间", 292, 140},
                                        {"首杀勇士", 431, 140},
                                        {"奖励预览", 571, 105}};

  void createItem(Node& cell, int index) {
    // The index counts from 1 and the vector from 0.
    const NewServerFirstKillBossRow& row = *rows_[index - 1];
    const p_new_server_boss* kill = killOf(row.bossID);
    const auto addText = [&cell](int column, const Text& text, Color color) {
      return ui::addChild(cell, ui::newLabel(text, {.size = 16, .color = color}),
                          at(kColumns[column].middle(), 44));
    };
    const Color killColor = kill ? ui::color::green : ui::color::def;

    ui::addBackground(cell, "#common/right_item_bg.png", 3);
    const auto name = addText(0, GameUtil::getMonsterName(row.bossID), ui::color::red);
    addText(1, GameUtil::getMapName(row.map), ui::color::def);
    addText(2, kill ? PromotionActivitiesModel::getFormatDate(kill->kill_time) : "未击杀", killColor);
    addText(3, kill ? kill->role_name : "未击杀", killColor);
    // The cell has room for one icon, so the first reward stands for the rest. A count below 1 is
    // shown as 1, and a row without rewards leaves the column empty.
    const auto rewards = ActivityUi::classRewards(row.reward1, row.reward2, row.reward3, row.reward4);
    if (!rewards.empty())
      ui::addChild(
          cell,
          newGoodsItem(rewards[0].item, 0,
                       {.clickEnable = true, .isShowNum = true, .bgImgPath = "#common/goodsBj4.png"}),
          at(kColumns[4].middle(), 44))
          ->setItemNum(static_cast<double>(std::max<std::int64_t>(1, rewards[0].num)));
    if (myStatus(row.bossID) == claimed)
      ui::addChild(cell, ui::newSpr("#common/yilingqu2.png"), at(kColumns[4].middle(), 44));

    // A boss nobody has killed gets the challenge control, and the player's own unclaimed kill
    // gets the claim button. In the other cases, killed by somebody else or already claimed, the
    // cell ends here and the name stays at mid-height.
    if (kill && myStatus(row.bossID) != claimable) return;
    // The name was placed at 44, the middle of the cell. It moves up to make room for the control
    // at 30.
    name->setPositionY(66);
    ui::addChild(cell, kill ? newClaim(row.bossID) : newChallenge(row, index),
                 at(kColumns[0].middle(), 30).anchor(0.5f, 0.5f));
  }

  Own<Node> newClaim(int bossId) {
    auto button = ui::newBlueButtonSmall("领取奖励");
    GameUtil::addLightEffToBtn(*button);
    button->onClick([this, bossId] { claim(bossId); });
    return button;
  }

  /// The way to the boss, or the time until it may be challenged.
  Own<Node> newChallenge(const NewServerFirstKillBossRow& row, int index) {
    // Days until the boss opens. With countdown 3 and a day number of 2 this is 3 + 1 - 2 = 2, so
    // a timer is shown. On day 4 it is 0 and the link appears.
    const int daysClosed = row.countdown + 1 - GameUtil::getFewDaysAfterOpenServer();
    // A countdown of 0 or less means there is no wait at all. The link captures the row by
    // reference, which refers to the configuration's row behind rows_ and not to a local of this
    // function.
    if (row.countdown <= 0 || daysClosed <= 0)
      return make<ui::LblBtnLineView>(
          "前往挑战", [&row] { challengeBoss(row); }, ui::LineButtonOptions{16, ui::color::green});
    auto label = ui::newLabel("", {.size = 16, .color = ui::color::red});
    // When the time is up the cell is built again, and this method then returns the link. The
    // refresh goes through after(0) so that the label is not replaced while its own callback is
    // still running.
    ui::countDownTo(*label, GameUtil::daysConvertToEndSec(daysClosed),
                    {.show = PromotionActivitiesModel::getFormatTimes2,
                     .done = [this, index] { after(0, [this, index] { list_->updateCell(index); }); }});
    return label;
  }

  // The info must be stored before the table is flushed, because createItem reads the kills and
  // statuses from info_. Afterwards the list moves to the first boss whose reward waits for this
  // player.
  void updateView(const Info& info) override {
    info_ = info;
    list_->flushView();
    // myStatus is asked rather than the raw status, so a boss killed by another player does not
    // attract the scroll. A claimable third row has offset 2 and is scrolled to as index 3. An id
    // without a configured row causes no scroll.
    const auto mine = std::ranges::find_if(info.ids, [this](int id) { return myStatus(id) == claimable; });
    if (mine != info.ids.end())
      if (const auto row = std::ranges::find(rows_, *mine, &NewServerFirstKillBossRow::bossID);
          row != rows_.end())
        list_->scrollToIndex(static_cast<int>(row - rows_.begin()) + 1);
    removeRedPointUnlessClaimable(info);
  }

  // Null while the boss is not killed. The pointer leads into info_.boss_list and is good until
  // updateView replaces info_, so it should not be kept in a callback.
  const p_new_server_boss* killOf(int bossId) const {
    const auto found = std::ranges::find(info_.boss_list, bossId, &p_new_server_boss::boss_id);
    return found == info_.boss_list.end() ? nullptr : &*found;
  }

  // The server's status counts for the killer alone. For anybody else the answer is notEarned,
  // whatever the info says about that boss.
  Status myStatus(int bossId) const {
    const p_new_server_boss* kill = killOf(bossId);
    return kill && kill->role_id == myRole.role_id ? statusOf(info_, bossId) : notEarned;
  }

  // A list of pointers to configuration rows, in display order. It does not change while the page
  // lives, so the table's count stays right.
  const std::vector<const NewServerFirstKillBossRow*> rows_ =
      gameconfig::openServerConfig().new_server_first_kill_boss2;
  Info info_;
  Ref<ui::TableView> list_;
};

}  // namespace

Own<TimedEventPage> PromotionActNodeFactory::newFirstKillBossView() { return make<FirstKillBossView>(); }
