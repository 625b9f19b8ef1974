// Digging at the spot that a treasure map names, and the boxes and side panel of the room below.
#include <algorithm>

#include "gamecore/common/feature.h"
#include "gamecore/common/formats.h"
#include "gamecore/common/game_names.h"
#include "gamecore/common/item_looks.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/grid.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/modules/activities/commonTimingActivity/common_timing_activity_events.h"
#include "gamecore/modules/instances/boss/boss.h"
#include "gamecore/modules/instances/boss/boss_base_view.h"
#include "gamecore/modules/instances/boss/boss_events.h"
#include "gamecore/modules/instances/dungeon/leaving.h"
#include "gamecore/modules/missions/mission/collect_mod.h"
#include "gamecore/modules/pvp/crossTreasure/cross_treasure_events.h"
#include "gamecore/modules/pvp/crossTreasure/cross_treasure_model.h"
#include "gamecore/modules/pvp/pvp_widgets.h"
#include "gamecore/proto/copy.h"
#include "gamecore/proto/cross_box_room.h"
#include "gamecore/proto/map.h"
#include "gamecore/proto/records/map.h"
#include "gamecore/scene/elements/monster.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/elements_manager.h"
#include "gamecore/scene/scene_events.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/role_events.h"
#include "gamecore/stores/store_events.h"
#include "gamecore/ui/side_panel.h"

namespace {

// Takes the player from a treasure map's spot into the box room and through its boxes. Standing on
// the spot sends a dig request, the server's answer starts a progress bar, and a full bar asks to
// enter the room. There mapChanged places the boxes and the side panel, walkToBox leads the player
// next to a box and asks about it, and boxDescribed opens the window that fits the answer.
// CrossTreasureModel carries the end time, the box last described and the boxes taken between
// these steps.
class CrossTreasureTaskView : public BossBaseView {
 public:
  CrossTreasureTaskView()
      : BossBaseView({.title = "远洋宝阁", .size = {255, 225}, .exit = [this] {
                        Instances::askToLeave(*this, BossController::m_copy_quit_tos);
                      }}) {
    const ui::Form form(*layer(), "CrossTreasureTaskView");
    form.paragraph("rules",
                   markup("每日前两个宝箱可以{}<br/>花费元宝可以获得多倍奖励",
                          Pvp::tinted("免费领取", ui::color::green, 16)),
                   {.width = 225, .size = 16, .color = ui::color::grey, .lineGap = 12});
    form.box("divider", {231, 2}, "#common/line.png");
    time_ = form.label("time", "剩余时间:00:00", {.size = 16, .color = ui::color::red});
    keep(CrossTreasureModel::getInstance().end_time.watch([this] { countDown(); }));
    // The watch above reports later changes; this call covers an end time that was set before the
    // panel existed.
    countDown();
    listen(EventType::LEAVING_MAP, [](Instances::Loss& loss) {
      // The question is set while fewer boxes are known as taken than there are places. Once all
      // are taken it is left as it came.
      if (CrossTreasureModel::getInstance().boxesTaken.size() < CrossTreasureModel::posList().size())
        loss.question = "离开后，尚未领取的宝箱将消失，是否离开？";
    });
  }

 private:
  void countDown() {
    const std::int64_t end = CrossTreasureModel::getInstance().end_time;
    if (end <= GameGlobal.serverTime) return;  // of an earlier map: this room's has yet to come
    // The lambda runs long after this method returns, so end is copied into it. At 31 seconds left
    // nothing is sent, from 30 down to 1 the tip is requested at each tick, and at 0 no more.
    ui::countDownTo(*time_, end, {.before = "剩余时间:", .show = [end](int left) {
                                    if (left > 0 && left <= 30)
                                      Dispatcher::dispatchEvent(
                                          EventType::OPEN_CLOSE_TIMING_ACTIVITY_END_TIP_VIEW, {.data = end});
                                    return GameUtil::getFormatTimes2(left);
                                  }});
  }

  Ref<Label> time_;
};

// Lives outside the room as well as in it, so its handlers check inRoom() where the two differ.
class CrossTreasureController : public Feature {
  using Model = CrossTreasureModel;

  void init() override {
    on<m_cross_box_room_start_dig_toc>([this](const auto&) { collectStart(); });
    on<m_cross_box_room_box_info_toc>(boxDescribed);
    on<m_cross_box_room_fetch_toc>([](const auto&) { rewardTaken(); });
    listen(EventType::RESUME_NORMAL, [this] { digIfOnSpot(); });
    // A map may name the very spot the player is standing on, and then no movement would ever
    // start the dig.
    listen(EventType::BAG_GOODS_ADD, [this](const GoodsModel& goods) {
      if (goods.typeid_ == Model::treasureMapItem) digOnArrival();
    });
    // Moving breaks off a dig, and so does losing health. Both events also come when nobody is
    // digging, and collectStop then does nothing.
    listen(EventType::MYPLAYER_POINT_UPDATE, [this] { collectStop(); });
    listen(EventType::ROLE_MP_HP_CHANGED, [this](const AttributeChange& change) {
      // A fall from 100 to 90 stops the dig; healing from 90 to 100 doesn't.
      if (change.fieldName == "hp" && change.newValue < change.oldValue) collectStop();
    });
    onGameEnter(
        [this] {
          // Attempts before this moment were turned away by mayDig_, so the check is made once
          // more for a player who already stands on a spot.
          mayDig_ = true;
          digOnArrival();
        },
        4);
    listen(EventType::CHANGED_MAP_A, [this] { mapChanged(); });
    listen(EventType::ON_TOUCH_CROSS_TREASURE_BOX, walkToBox);
    // Despite its name, countdown is used as a moment in server time: the panel compares it with
    // serverTime and counts down to it.
    listen(EventType::UPDATE_SPARE_TIME,
           [](const m_map_option_toc& push) { Model::getInstance().end_time.setModel(push.countdown); });
  }

  static bool inRoom() { return GameGlobal.map.mapId == Model::roomMap; }

  // --- Digging ---

  void digIfOnSpot() const {
    // bar_ is set while a dig is in progress, so a second request isn't sent on top of it.
    if (!mayDig_ || bar_) return;
    const MapCell here = ElementsManager::getMyPlayer().lastCell;
    const auto namesThisSpot = [here](const GoodsPtr& map) {
      const auto& spot = map->use_pos;
      // A spot is a map id followed by the two cell coordinates, and all three must match. The
      // size test comes first so that a shorter list is never indexed.
      return spot.size() >= 3 && spot[0] == GameGlobal.map.mapId && spot[1] == here.tx && spot[2] == here.ty;
    };
    // One matching map is enough, however many the bag holds; the request itself doesn't say
    // which.
    if (std::ranges::any_of(BagModel::getInstance().getBagGoodsByTypeid(Model::treasureMapItem),
                            namesThisSpot))
      ProtoManager::send(m_cross_box_room_start_dig_tos{});
  }

  /// Whoever is put on the spot, by a change of maps or after a lost connection, stands there already, and so
  /// may one who gets the map.
  void digOnArrival() const {
    // This can run from a timer, when there may be no player on the map, hence the null test.
    // Somebody walking across the spot doesn't start a dig.
    const MyPlayer* me = ElementsManager::justGetMyPlayer();
    if (me && !me->isWalkOrRun()) digIfOnSpot();
  }

  void collectStart() {
    if (inRoom()) return;
    removeBar();
    bar_ = CollectMod::showProgressBar(5, "挖掘中...", [this] {
      // The bar goes before the room is requested. With bar_ empty, a later move or wound finds
      // nothing to stop and no failure is reported for a finished dig.
      removeBar();
      BossController::m_copy_enter_tos(Model::roomMap);
    });
  }

  void collectStop() {
    if (!bar_) return;
    ui::showTip("挖掘失败");
    removeBar();
  }

  void removeBar() { ui::removeSelf(bar_); }

  // --- The room ---

  void mapChanged() {
    // Removed without the failure tip that collectStop would show.
    removeBar();
    // Delayed by 1, so the new map has a moment to place the player. Keeping the timer in arrival_
    // lets a further change of maps put its own in place of this one.
    arrival_ = TimerManager::after(1, [this] { digOnArrival(); });
    if (!inRoom()) {
      // The next visit uses the same box ids again, so old entries would make its boxes count as
      // taken.
      Model::getInstance().boxesTaken.clear();
      Pvp::close(EventType::OPEN_CLOSE_TREASURE_OPEN_VIEW);
      Pvp::close(EventType::OPEN_CLOSE_TREASURE_FETCH_VIEW);
      return;
    }
    // Built while there is no panel yet, so repeated map events in the room don't stack several.
    if (!panel_) {
      auto panel = Pvp::makeWithSheet<CrossTreasureTaskView>(Model::sheet);
      if (!panel) return;
      panel_ = ui::showSidePanel(std::move(panel));
    }
    // The boxes are placed by the client under the ids of posList, the same ids that the server's
    // box messages use, so boxDescribed can find the element by box_id.
    for (const auto& [id, cell] : Model::posList()) {
      // Coordinates are narrowed to 8 bits, so cells must stay below 256: 300 would become 44.
      const p_pos pos{static_cast<std::uint8_t>(cell.tx), static_cast<std::uint8_t>(cell.ty), 1};
      ElementsManager::add(make<Monster>(p_map_monster{.monsterid = id,
                                                       .monster_type = Monster::gathered,
                                                       .typeid_ = Model::boxMonster,
                                                       .state = 1,
                                                       .hp = 1,
                                                       .max_hp = 1,
                                                       .pos = pos}));
    }
  }

  static void walkToBox(int id) {
    const auto places = Model::posList();
    if (!places.contains(id)) return;
    MyPlayer& me = ElementsManager::getMyPlayer();
    // Steps one cell from the box towards the player on each axis. For a box at 20, a player at 27
    // gets 21, one at 15 gets 19, and one at 20 stays at 20, so the goal is the neighbouring cell
    // on the player's side.
    const auto beside = [](int box, int mine) { return box + std::clamp(mine - box, -1, 1); };
    const MapCell goal{beside(places.at(id).tx, me.lastCell.tx), beside(places.at(id).ty, me.lastCell.ty)};
    const auto ask = [id] { ProtoManager::send(m_cross_box_room_box_info_tos{id}); };
    // There is no walk here whose end could call back, so the question is sent directly.
    if (goal == me.lastCell) return ask();
    me.runToPoint(goal.tx, goal.ty, {.considerEnd = true, .callBack = ask});
  }

  static void boxDescribed(const m_cross_box_room_box_info_toc& box) {
    // Stored before any window opens, and needed again by rewardTaken, whose message is not read.
    Model::getInstance().box.setModel(box, true);
    // An answer may come after the player has left; it must not open a window on another map.
    if (!inRoom()) return;
    // Also catches boxes emptied before this client kept count, for instance before a
    // reconnection.
    if (box.box_status == Model::taken) Model::getInstance().boxesTaken.insert(box.box_id);
    const bool closed = box.box_status == Model::closed;
    // The element may be absent from the map, so it is tested before its stance is changed.
    if (Monster* element = ElementsManager::alreadyHave<Monster>(box.box_id); element && !closed)
      element->stand(3);
    // The two windows exclude each other, so the one that no longer fits is closed before the
    // other opens. A closed box leads to the opening window, any other state to the fetching one.
    Pvp::close(closed ? EventType::OPEN_CLOSE_TREASURE_FETCH_VIEW : EventType::OPEN_CLOSE_TREASURE_OPEN_VIEW);
    Pvp::open(closed ? EventType::OPEN_CLOSE_TREASURE_OPEN_VIEW : EventType::OPEN_CLOSE_TREASURE_FETCH_VIEW);
  }

  static void rewardTaken() {
    auto& room = Model::getInstance();
    // The reward belongs to the box last stored by boxDescribed, so that message has to come
    // first.
    room.boxesTaken.insert(room.box->box_id);
    // An item_num of 50 is announced as 100 when doubled. It is widened to 64 bits before the
    // multiplication, so a large amount can't overflow.
    const std::int64_t count = std::int64_t{room.box->item_num} * (room.isDoubleFetch ? 2 : 1);
    ui::showTipOnTop("获得" +
                     Pvp::tinted(fmt::format("{}*{}", GameUtil::getItemName(room.box->item_id), count),
                                 GameUtil::qualityColor(room.box->item_id)));
    Pvp::close(EventType::OPEN_CLOSE_TREASURE_FETCH_VIEW);
  }

  bool mayDig_ = false;  // not in the first seconds of play
  Subscription arrival_;
  // Doubles as the sign that a dig is running.
  Ref<> bar_;
  Ref<ui::SidePanel> panel_;
};

const FeatureOf<CrossTreasureController> treasureController{"crossTreasure"};

}  // namespace
