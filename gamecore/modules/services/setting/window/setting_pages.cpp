/*
 * Fills the pages on which settings are changed, largely from tables: a row pairs a caption with a
 * setting key, a page makes a check box from it, and the same keys go to SettingPage to be
 * restored. The constructors put titles and labels straight on the page and end with rebuild(),
 * which leads to addControls(). Controls take their starting value from the store and their
 * callbacks write to it, so a rebuild shows whatever the store holds. ShowSettingView also
 * overrides changed() to pass its switches on to the scene.
 */
#include "gamecore/modules/services/setting/window/setting_pages.h"

#include <algorithm>

#include "gamecore/common/guide.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/manager/voice_sdk_config.h"
#include "gamecore/modules/missions/mission/player_guide_module.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/elements_manager.h"
#include "gamecore/scene/scene_events.h"

namespace {

// One row of the tables below. Where `shows` stays null, a change of the box is stored but sends
// no event to the map.
struct SettingBox {
  std::string_view text, key;
  Event<bool>* shows = nullptr;  // of a box that hides something on the map
};

constexpr SettingBox basicBoxes[] = {{"固定摇杆", SettingConstants::GUDINGYAOGANG},
                                     {"活动推送", SettingConstants::HUODONGTUISONG},
                                     {"拒绝帮会邀请", SettingConstants::JUJUEBANGHUI},
                                     {"拒绝好友邀请", SettingConstants::JUJUEHAOYOU},
                                     {"自动释放绝招技能", SettingConstants::HEJI_AUTO}};
constexpr SettingBox voiceBoxes[] = {{"自动播放帮会语音", SettingConstants::BANGHUIYUYIN},
                                     {"自动播放世界语音", SettingConstants::SHIJIEYUYIN},
                                     {"自动播放队伍语音", SettingConstants::DUIWUYUYIN}};
constexpr SettingBox displayBoxes[] = {
    {"隐藏玩家以及英雄", SettingConstants::YINCANGWANJIA, &EventType::SCENE_ISSHOW_PLAYER},
    {"隐藏怪物", SettingConstants::YINCANGGUAIWU, &EventType::SCENE_ISSHOW_MONSTER},
    {"隐藏技能特效", SettingConstants::YINCANGJINENG, &EventType::SCENE_ISSHOW_SKILL_EFFECT},
    {"隐藏翅膀特效", SettingConstants::YINCANGCHIBANG, &EventType::SCENE_ISSHOW_SWING},
    {"隐藏其他玩家召唤物", SettingConstants::YINCANGFASHEN, &EventType::SCENE_ISSHOW_ZHANSHEN},
    {"主角复活后，英雄及召唤物出战", SettingConstants::HERO_CHUCHAN},
    {"显示官位图标", SettingConstants::GUANWEI}};
constexpr SettingBox pickupKindBoxes[] = {{"拾取道具", SettingConstants::DAOJU},
                                          {"拾取金币", SettingConstants::JINBI},
                                          {"拾取药品", SettingConstants::YAOCAI},
                                          {"拾取材料", SettingConstants::CAILIAO}};

// Must stay in ascending order, because addLevelMenu() searches it with upper_bound. The menu's
// entries follow the same order, so a new level needs no other change.
constexpr int pickupLevels[] = {0, 20, 40, 50, 60, 70, 80};

// Appends the boxes' keys to those passed in, which lets calls be nested: the basic page gets the
// two volumes first, then basicBoxes, then voiceBoxes.
std::vector<std::string_view> keysOf(std::span<const SettingBox> boxes,
                                     std::vector<std::string_view> keys = {}) {
  for (const SettingBox& box : boxes) keys.push_back(box.key);
  return keys;
}

Own<ui::DropDownMenu2> newSettingMenu(std::vector<Text> labels, int selected,
                                      std::function<void(int)> chosen) {
  return make<ui::DropDownMenu2>(ui::DropDownOptions{.labels = std::move(labels),
                                                     .callback = std::move(chosen),
                                                     .defaultIndex = selected,
                                                     .headsize = {170, 30}});
}

}  // namespace

// --- Basic ---

BasicSettingView::BasicSettingView(Ref<> closeButton)
    : SettingPage("BasicSettingView",
                  keysOf(voiceBoxes, keysOf(basicBoxes, {SettingConstants::BACKGROUND_MUSIC_VOLUME,
                                                         SettingConstants::GAME_MUSIC_VOLUME}))),
      closeButton_(std::move(closeButton)) {
  addTitle("声音", "soundTitle");
  addLabel("背景音", "musicLabel");
  addLabel("特效音", "effectLabel");
  addTitle("其他", "otherTitle");
  rebuild();
}

void BasicSettingView::addControls() {
  addVolume(SettingConstants::BACKGROUND_MUSIC_VOLUME);
  addVolume(SettingConstants::GAME_MUSIC_VOLUME);
  for (const SettingBox& row : basicBoxes) {
    const auto box = addBox(row.text, row.key);
    // The newcomer guide points at this one box, so it needs the box that has just been built.
    if (row.key == SettingConstants::HEJI_AUTO) guideTo(*box);
  }
  // Without voice playback the boxes are left out, yet their keys were given to the constructor,
  // so restoring the defaults still resets them.
  if (!VoiceSDKConfig.isNeedAutoPlayVoice) return;
  for (const SettingBox& row : voiceBoxes) addBox(row.text, row.key);
}

// The slider writes straight to the store and doesn't call changed(), unlike a box made by
// addBox().
void BasicSettingView::addVolume(std::string_view key) {
  form_.in(controls_).add(
      key, make<ui::UIProgress>(ui::UIProgress::Options{.value = static_cast<float>(valueOf(key)),
                                                        .callback = [key](int volume) { store(key, volume); },
                                                        .bg1 = "#setting/7.png",
                                                        .bg2 = "#setting/8.png",
                                                        .icon = "#setting/4.png"}));
}

// Leads the player in two steps: a tip under the box, and, once that has been clicked, a tip at
// the close button. `guiding` refers to the flag in PlayerGuideModule itself, so the click handler
// can still use it after this method has returned.
void BasicSettingView::guideTo(SettingCheckBtn& box) {
  bool& guiding = PlayerGuideModule::getInstance().isGuideSet;
  // A box that is already on needs no guide, and clearing the flag here also spares
  // SettingPanel::onExit() its work.
  if (box.state() == 1) guiding = false;
  if (!guiding) return;
  const auto onToClose = [this, &guiding] {
    // Cleared at the first click, so a later rebuild() doesn't start the guide again.
    guiding = false;
    ui::newGuideTip(*closeButton_, {.touchType = GuideTouch::onTarget, .type = GuideSide::left});
  };
  ui::newGuideTip(box,
                  {.touchType = GuideTouch::onTarget, .type = GuideSide::below, .clickHandler = onToClose});
}

// --- Display ---

ShowSettingView::ShowSettingView() : SettingPage("ShowSettingView", keysOf(displayBoxes)) {
  addTitle("场景资源", "sceneTitle");
  addTitle("特权图标", "iconTitle");
  rebuild();
}

void ShowSettingView::addControls() {
  for (const SettingBox& row : displayBoxes) addBox(row.text, row.key);
}

void ShowSettingView::changed(std::string_view key) {
  // The boxes say "hide" while the events say "show", hence the reversal: a stored 1 sends false,
  // a stored 0 sends true. The result of find() is used without a test for the end, so `key` must
  // come from displayBoxes; the constructor's keys and the boxes both do.
  if (Event<bool>* shows = std::ranges::find(displayBoxes, key, &SettingBox::key)->shows)
    Dispatcher::dispatchEvent(*shows, valueOf(key) == 0);
  // The player's own figure can be absent, in which case the setting is stored and there is no
  // icon to refresh.
  MyPlayer* me = ElementsManager::justGetMyPlayer();
  if (key == SettingConstants::GUANWEI && me) me->headCharacterNode->updateHeadIcon(me->mdata);
}

// --- Pickup ---

PickupSettingView::PickupSettingView()
    : SettingPage("PickupSettingView",
                  keysOf(pickupKindBoxes, {SettingConstants::SHIQU, SettingConstants::PICKUP_LEVEL})) {
  addTitle("拾取装备过滤", "filterTitle");
  addLabel("拾取", "beforeLevel");
  addLabel("以上的装备", "afterLevel");
  rebuild();
}

void PickupSettingView::addControls() {
  // The kinds are built before the main switch because its callback keeps references to their
  // boxes. Switching the pickup off leaves the kinds as they are.
  std::vector<Ref<SettingCheckBtn>> kinds;
  for (const SettingBox& row : pickupKindBoxes) kinds.push_back(addBox(row.text, row.key));
  // Switching the pickup on switches on every kind.
  const auto toggled = [kinds](int state) {
    store(SettingConstants::SHIQU, state);
    if (state == 0) return;
    for (const SettingBox& row : pickupKindBoxes) store(row.key, 1);
    for (const auto& box : kinds) box->changeState(1);
  };
  form_.in(controls_).add(
      SettingConstants::SHIQU,
      make<SettingCheckBtn>("自动拾取", SettingCheckBtn::Options{valueOf(SettingConstants::SHIQU), toggled}));
  addLevelMenu();
}

void PickupSettingView::addLevelMenu() {
  std::vector<Text> labels;
  for (const int level : pickupLevels) labels.push_back(fmt::format("{}级", level));
  // Counts the levels not above the stored one, which is also the menu's index, as that starts at
  // 1. A stored 45 has 0, 20 and 40 below it, so entry 3, "40级", is selected. A value below 0
  // would give 0 and is raised to 1.
  const auto reached =
      std::ranges::upper_bound(pickupLevels, valueOf(SettingConstants::PICKUP_LEVEL)) - pickupLevels;
  form_.in(controls_).left(
      "levelMenu", newSettingMenu(std::move(labels), std::max(1, static_cast<int>(reached)), [](int index) {
        store(SettingConstants::PICKUP_LEVEL, pickupLevels[index - 1]);
      }));
}

// --- Protection ---

ProtSettingView::ProtSettingView()
    : SettingPage("ProtSettingView",
                  {SettingModel::getProtKeys().begin(), SettingModel::getProtKeys().end()}) {
  rebuild();
}

void ProtSettingView::addControls() {
  // Key and item list are matched by position, so getAutoUseConfig() needs an entry for each
  // protection key, in the same order. Row numbers start at 1, the index at 0.
  for (int i = 0; const std::string_view key : SettingModel::getProtKeys()) {
    addRow(i + 1, key, SettingModel::getAutoUseConfig()[i]);
    ++i;
  }
}

// Builds one row with a slider for the percentage and a menu for the item. Both share the single
// number stored under `key`, which Protection splits and joins.
void ProtSettingView::addRow(int number, std::string_view key, const std::vector<int>& items) {
  const Protection start = Protection::of(valueOf(key));
  // An open list covers the rows below it.
  const auto row = form_.in(controls_).add(key, ui::newNode({413, 110}), At().z(10 - number));
  form_.in(row).left("words", ui::newLabel("生命值低于        时使用", {.size = 20}));
  const auto percent = form_.in(row).add(
      "percent", ui::newLabel(fmt::format("{}%", start.percent), {.size = 18, .color = ui::color::green}));

  // The choice is read afresh from the store. Taking it from `start` would undo a choice made in
  // the menu since the row was built; the menu's callback rereads the percentage for the same
  // reason.
  const auto moved = [key, percent](int to) {
    percent->setString(fmt::format("{}%", to));
    store(key, Protection{to, Protection::of(valueOf(key)).choice}.value());
  };
  form_.in(row).add("slider", make<ui::UIProgress>(ui::UIProgress::Options{
                                  .value = static_cast<float>(start.percent),
                                  .callback = moved,
                                  .bg1 = "#setting/1.png",
                                  .bg2 = number == 2 ? "#setting/3.png" : "#setting/2.png",
                                  .icon = "#setting/4.png"}));

  std::vector<Text> names;
  // An id without a row in the item table appears as "无", so the names keep the same positions as
  // the ids.
  for (const int id : items) names.push_back(gameconfig::itemVO[id] ? gameconfig::itemVO[id]->name : "无");
  // The last entry is also the fallback: with 3 items a stored choice of 2 stays 2, while 0 or 5
  // selects 3.
  const int last = static_cast<int>(items.size());
  const auto chosen = [key](int choice) {
    store(key, Protection{Protection::of(valueOf(key)).percent, choice}.value());
  };
  form_.in(row).left("menu", newSettingMenu(std::move(names),
                                            start.choice >= 1 ? std::min(start.choice, last) : last, chosen));
}
