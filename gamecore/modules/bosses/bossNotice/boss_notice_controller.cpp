/*
 * Lets the player switch the notices of boss groups on and off, and turns a boss's appearance into
 * a bubble. A click in the settings window only sends the wish; the model changes when the
 * server's message passes through store(). updateBossNotice() reads those switches and records in
 * `announced` which group the bubble names, so that the end of another group leaves the bubble
 * alone.
 */
#include "gamecore/modules/bosses/bossNotice/boss_notice.h"

#include "gamecore/common/feature.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/modules/bosses/bossFB/boss_fb_events.h"
#include "gamecore/modules/bosses/bossNotice/boss_notice_model.h"
#include "gamecore/modules/hud/mainUI/main_screen_events.h"
#include "gamecore/proto/boss_notice.h"
#include "gamecore/ui/form.h"
#include "gamecore/ui/ui.h"

namespace {

class BossNoticeSettingView : public ui::BasePanel {
 public:
  explicit BossNoticeSettingView(const OpenClose& how)
      : BasePanel({.style = ui::PanelStyle::medium, .size = {460, 560}, .title = "BOSS提醒"}),
        type_(how.type) {
    // The pointers lead into the model's static map, which is not changed once built, so they stay
    // good while the window is open.
    for (const auto& [group, entry] : BossNoticeModel::getBossListByType(type_)) rows_.push_back(&entry);
    // Puts the groups within reach first and keeps the order by id inside both parts. Of groups 1,
    // 2 and 3 with 2 out of reach, the rows become 1, 3, 2.
    std::ranges::stable_partition(rows_, &BossNoticeEntry::isInReach);

    const ui::Form form{*this, "BossNoticeSettingView"};
    ui::addDimming(*this);
    ui::closeOnTouchOutside(*this);
    const auto heads = form.centred("heads", ui::new9Spr("#common/itemtitle1.png", {420, 36}));
    for (const auto& [head, x] : {std::pair{"BOSS", nameX}, {"等级", levelX}, {"提醒状态", switchX}})
      ui::addChild(heads, ui::newLabel(head, {.color = ui::color::orange2}), at(x, 18));
    form.corner(
        "list",
        ui::newSimpleTableview(
            {.count = rows_.size(), .view = {420, 444}, .cell = {420, 52}, .fill = [this](Node& cell, int i) {
               // Cells count from 1, the rows from 0.
               fill(cell, *rows_.at(i - 1));
             }}));
  }

 private:
  // Column centres for both the heads and the cells. Both are 420 wide, so the same x puts a value
  // under its head.
  static constexpr float nameX = 95, levelX = 215, switchX = 335;

  void fill(Node& cell, const BossNoticeEntry& entry) const {
    ui::addBackground(cell, "#common/itemBG.png", 2);
    ui::addChild(cell, ui::newLabel(entry.boss_name, {.size = 18, .color = ui::color::white2}),
                 at(nameX, 26));
    ui::addChild(cell, ui::newLabel(entry.level, {.size = 18}), at(levelX, 26));
    const At last = at(switchX, 26).anchor(0.5f, 0.5f);
    if (!entry.isInReach()) {
      ui::addChild(cell, ui::newLabel("未满足挑战等级", {.size = 18, .color = ui::color::red}), last);
      return;
    }

    // It acts on a click and not on touch-down, so that scrolling the list switches nothing.
    const bool on = BossNoticeModel::getInstance().isOn({type_, entry.group_id});
    ui::addChild(cell, ui::newCheckBoxButton("复活提醒", {.selected = on}), last)
        ->onClick([type = type_, group = entry.group_id](bool wanted) {
          ProtoManager::send(m_boss_notice_update_tos{static_cast<std::uint8_t>(type), group, wanted});
        });
  }

  int type_;
  std::vector<const BossNoticeEntry*> rows_;
};

// Takes the switches from a whole list or a single update, both through store(), and withdraws the
// bubble after a reconnect.
struct BossNoticeFeature : Feature {
  void init() override {
    window<BossNoticeSettingView>(EventType::OPEN_CLOSE_BOSS_NOTICE_SETTING_VIEW);
    on<m_boss_notice_list_toc>([](const m_boss_notice_list_toc& list) {
      for (const p_boss_notice& notice : list.group_list) store(list.type, notice);
    });
    on<m_boss_notice_update_toc>([](auto& update) { store(update.type, update.boss_notice); });
    // The boss may be dead by now, and no list says so of every kind.
    listen(EventType::GAME_RECONNECTED, [] {
      // `boss` is a copy, because the call resets `announced`. Passing the announced group itself
      // with state 0 is what gets past the check there.
      if (const auto boss = BossNoticeModel::getInstance().announced)
        BossNoticeController::updateBossNotice(boss->first, boss->second, 0);
    });
  }

  static void store(int type, const p_boss_notice& notice) {
    // A state other than 0 counts as on.
    BossNoticeModel::getInstance().setSwitch({type, notice.id}, notice.state != 0);
  }
};
const FeatureOf<BossNoticeFeature> bossNoticeFeature{"bossNotice"};

}  // namespace

// The latest appearance takes the bubble over. If group 3 and then group 5 of one type appear, the
// end of 3 changes nothing and the end of 5 clears the bubble.
void BossNoticeController::updateBossNotice(int type, int groupId, int state) {
  BossNoticeModel& model = BossNoticeModel::getInstance();
  const BossNoticeModel::Group group{type, groupId};
  if (state != 1) {
    // An empty optional differs from every group, so this also returns when nothing is announced.
    if (model.announced != group) return;
    model.announced.reset();
    return Dispatcher::dispatchEvent(EventType::QIPAO_TIPS_ACTIVITY, BossBubble{.qiPaoId = -1});
  }
  const auto& entries = BossNoticeModel::getBossListByType(type);
  const auto entry = entries.find(groupId);
  // The group must be known, switched on and within the player's reach. An appearance that fails
  // here leaves an earlier bubble and its record as they were.
  if (entry == entries.end() || !model.isOn(group) || !entry->second.isInReach()) return;
  model.announced = group;
  // boss_name is only a view, so the event gets a string of its own.
  Dispatcher::dispatchEvent(EventType::QIPAO_TIPS_ACTIVITY,
                            BossBubble{2, std::string(entry->second.boss_name)});
}
