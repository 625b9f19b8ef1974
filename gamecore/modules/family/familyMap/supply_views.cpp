/*
 * Builds the transport's three dialogs and its map panel from config table rows and the record in
 * FamilyMapModel. Taking a cart and claiming the reward send the same message with different
 * operation numbers, and the dialog closes at once without waiting for a reply. The finish dialog
 * and the map panel read the record once, in their constructors, so it must be in the model before
 * they are built. The task dialog instead follows taskChanged, and the cart's position reaches the
 * panel only through refreshMyCarPos.
 */
#include "gamecore/modules/family/familyMap/supply_views.h"

#include "gamecore/common/calendar.h"
#include "gamecore/common/formats.h"
#include "gamecore/common/game_names.h"
#include "gamecore/common/reward_strip.h"
#include "gamecore/common/wire_goods.h"
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/family_yunsong.h"
#include "gamecore/config/tables/map_client_vo.h"
#include "gamecore/config/tables/npc_base_vo.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/family/familyMap/family_map_model.h"
#include "gamecore/modules/missions/mission/tracker/tracker_place.h"
#include "gamecore/scene/combat/journey.h"
#include "gamecore/scene/scene_module.h"
#include "gamecore/stores/my_role.h"

namespace {

// The values go out in m_family_yabiao_do_tos, so they are part of the protocol. claimSupplyReward
// is 2 because it follows 1; a new entry placed before it would change what is sent.
enum SupplyOperation : std::uint8_t { takeSupplyTask = 1, claimSupplyReward };

// Hands out a reference into the table, and FamilyYunSongTaskView keeps it in a listener, so the
// row has to outlive that dialog.
const FamilyYunsongRow& supplySettings() { return gameconfig::family_yunsong.at(1); }

// An NPC without a table row gives empty text, so the dialogs can still be built.
Markup wordsOfNpc(int npcId) {
  const NpcBaseVoRow* npc = gameconfig::npcBaseVo[npcId];
  return Markup::of(std::string(npc ? npc->content : ""));
}

// Reads the cell as a flat list of pairs, an item id and then its amount: 101, 5, 102, 3 gives two
// goods. Ids that are not in the item table are left out of the row.
Own<Node> newSupplyRewards(std::string_view cell) {
  std::vector<GoodsPtr> goods;
  const auto numbers = gameconfig::numbers(cell);
  // A last number without a partner is ignored: with five numbers the pairs at 0 and 2 are read,
  // and 4 + 2 > 5 ends the loop. Adding to the index, rather than subtracting from the unsigned
  // size, also keeps an empty cell from wrapping around.
  for (std::size_t pair = 0; pair + 2 <= numbers.size(); pair += 2)
    if (const ItemVoRow* item = gameconfig::itemVO[static_cast<int>(numbers[pair])])
      goods.push_back(goodsFrom(item->typeid_, static_cast<double>(numbers[pair + 1]), item->bind));
  return newRewardRow(goods);
}

// Both ends of the period count as inside. A cell that does not split into exactly two times means
// there is no happy hour.
bool isSupplyHappyHour() {
  const auto times = gameconfig::pieces(supplySettings().act_time, ',');
  return times.size() == 2 && GameUtil::getTimeByStr(times[0]) <= GameGlobal.serverTime &&
         GameGlobal.serverTime <= GameUtil::getTimeByStr(times[1]);
}

}  // namespace

FamilyMapView::FamilyMapView() : Dialog("FamilyMapView", "帮会地图", {680, 470}) {
  form_.picture("picture", "#familyMap/bg.png");
  form_.paragraph("description", wordsOfNpc(FamilyMapModel::entryNpc), {.width = 600, .size = 21});
  form_.button("goBtn", ui::newYellowButton("立即前往"), [this] {
    const MapClientVoRow* map = gameconfig::mapClientVO[FamilyMapModel::familyMap];
    // Without a row for the map there is nowhere to go, and the dialog stays open.
    if (!map) return;
    SceneModule::startChangeMap(map->mapId, map->liveMapX, map->liveMapY);
    onCloseClickedHandler();
  });
}

FamilyYunSongTaskView::FamilyYunSongTaskView() : Dialog("FamilyYunSongTaskView", "物资运送", {860, 520}) {
  constexpr Color paleYellow = {252, 250, 175};
  const FamilyYunsongRow& row = supplySettings();
  form_.add("helpBtn", ui::newWenHaoButton(136));
  form_.line("descriptionHeading", "任务说明", {.size = 22, .color = ui::color::orange4});
  form_.add("description",
            ui::newHtmlLabel(wordsOfNpc(FamilyMapModel::taskNpc), {.width = 800, .color = {127, 196, 255}}),
            anchored(0, 1));
  form_.line("costHeading", "任务消耗", {.size = 22, .color = ui::color::orange4});
  form_.line("cost", fmt::format("{}元宝(优先绑钻)、{}帮会贡献", row.pay, row.gongxian),
             {.color = ui::color::green});
  form_.add("line", ui::new9Spr("#common/splitline.png", {800, 4}));
  form_.line("rewardHeading", "任务奖励", {.size = 22, .color = ui::color::orange4});
  form_.line("plainCaption", "非活动时间:", {.color = paleYellow});
  form_.add("plainRewards", newSupplyRewards(row.reward), anchored(0, 0));
  form_.line("activityCaption", "活动时间:", {.color = paleYellow});
  form_.add("activityRewards", newSupplyRewards(row.act_reward), anchored(0, 0));
  const auto button = form_.button("takeBtn", ui::newYellowButton("运  送"), [this] {
    ProtoManager::send(m_family_yabiao_do_tos{takeSupplyTask});
    onCloseClickedHandler();
  });
  // One unmet condition is enough to grey the button: no transports left, a family level below the
  // row's, or a player grade below the row's level. row already refers to the table, so its
  // capture does not depend on the constructor's locals.
  keep(FamilyMapModel::getInstance().taskChanged.listen([this, button, &row] {
    button->setGrey(FamilyMapModel::getInstance().getYunSongData().remain_times <= 0 ||
                    model_.getFamilyInfo().level < row.family_level || myRole.grade < row.level);
  }));
}

FamilyYunSongTaskFinishView::FamilyYunSongTaskFinishView()
    : Dialog("FamilyYunSongTaskFinishView", "物资输送点", {650, 475}) {
  // Decided once for the whole dialog, so the note and the rewards below always agree, even if the
  // period begins or ends while it is open.
  const bool doubled = isSupplyHappyHour();
  form_.richLine(
      "times",
      "今日运送剩余次数:" +
          FamilyUi::green(fmt::format("{}次", FamilyMapModel::getInstance().getYunSongData().remain_times),
                          24),
      20);
  form_.add("upperLine", ui::new9Spr("#common/splitline.png", {570, 4}));
  form_.paragraph("description", wordsOfNpc(FamilyMapModel::deliveryNpc), {.width = 555, .size = 20});
  form_.add("lowerLine", ui::new9Spr("#common/splitline.png", {570, 4}));
  form_.line("rewardCaption", "运送奖励:", {.color = ui::color::orange4});
  if (doubled) form_.line("note", "(活动时间内奖励双倍)", {.color = ui::color::green});
  // The activity rewards come from their own cell; nothing is multiplied here.
  form_.add("rewards", newSupplyRewards(doubled ? supplySettings().act_reward : supplySettings().reward),
            anchored(0, 0));
  form_.button("claimBtn", ui::newYellowButton("领取奖励"), [this] {
    // Set before the request leaves, so the flag already stands when the answering record is
    // handled.
    FamilyMapModel::getInstance().isSuccess = true;
    ProtoManager::send(m_family_yabiao_do_tos{claimSupplyReward});
    onCloseClickedHandler();
  });
}

FamilyMapYunSongTaskInfoView::FamilyMapYunSongTaskInfoView()
    : MapPanel("FamilyMapYunSongTaskInfoView", "物资运送", {290, 200}) {
  const auto& task = FamilyMapModel::getInstance().getYunSongData();
  replaceTracker(*this);
  ui::countDownTo(*form_.line("time", "", {.size = 16, .color = ui::color::white}), task.end_time,
                  {.before = "剩余时间：", .show = GameUtil::getFormatTimes6});
  form_.line("goalCaption", "送往地点：", {.size = 16});
  // Without a row for the delivery NPC, the caption above stays without a link.
  if (const NpcBaseVoRow* npc = gameconfig::npcBaseVo[FamilyMapModel::deliveryNpc])
    addLink("goal", fmt::format("{}_{}", GameUtil::getMapName(npc->mapid), npc->name),
            [] { walkToSupplyNpc(FamilyMapModel::deliveryNpc); });
  // The number left comes from the record and the allowance from the table: 2 left of 3 reads
  // "剩余次数:2 /" followed by a green 3.
  form_.richLine("times",
                 fmt::format("剩余次数:{} /", task.remain_times) + FamilyUi::green(supplySettings().time, 16),
                 16);
  form_.line("hint", "请护送物资车到达指定地点", {.size = 16, .color = ui::color::green});
  form_.line("cartCaption", "您的物资车在:", {.size = 16});
}

// The new position must be in the model's myCarPos before this is called. The old link is removed
// first, so repeated calls leave a single link on the panel.
void FamilyMapYunSongTaskInfoView::refreshMyCarPos() {
  // A copy, which the link captures by value: a click walks to the place the link shows, even if
  // the model has moved on since.
  const m_family_yabiao_pos_toc place = FamilyMapModel::getInstance().myCarPos;
  ui::removeSelf(cartLink_);
  addLink(
      "cart", fmt::format("{}  ({},{})", GameUtil::getMapName(place.map_id), place.tx, place.ty),
      [place] {
        SkillModule::mapMove(
            {.mapId = place.map_id, .to = {place.tx, place.ty}, .onArrive = [] {}, .distance = 1});
      },
      &cartLink_);
}

// A caller that wants to replace its link later passes a Ref to receive it. The link to the
// delivery NPC passes none, as it stays for the panel's lifetime.
void FamilyMapYunSongTaskInfoView::addLink(std::string_view key, const Text& text, std::function<void()> work,
                                           Ref<>* link) {
  const Ref<> added = form_.add(
      key, make<ui::LblBtnLineView>(text, std::move(work), ui::LineButtonOptions{16, ui::color::green}),
      anchored(0, 0.5f));
  if (link) *link = added;
}
