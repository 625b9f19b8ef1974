/*
 * Holds buffs, icon switches and pushes, and tells the views when they change. The buff map mixes
 * two sources, the server's records and one entry made from the world level, so the server's share
 * is counted apart in buffCount_. All three kinds of switch message end in announceSwitches().
 * State is changed before the signal or event goes out, so listeners can read it back at once.
 */
#include "gamecore/modules/hud/mainUI/main_ui_model.h"

#include <algorithm>

#include "gamecore/modules/hud/mainUI/main_screen_events.h"

void MainUIModel::updateActorBuffs(std::span<const p_actor_buf> list) {
  if (!differsFromBuffs(list)) return;
  buffs_.clear();
  for (const p_actor_buf& buff : list) buffs_[buff.buff_id] = buff;
  buffCount_ = static_cast<int>(list.size());
  // clear() also dropped the world level's entry, so it is put back before listeners look.
  applyWorldLevel();
  p_actor_buffs.emit();
  Dispatcher::dispatchEvent(EventType::QIPAO_TIPS_BAG);
}

// With equal counts, an exchanged buff shows up as an unknown id: stored 1 and 2 against 1 and 3
// differs at 3. The map's size would not do for the count: three records plus the bonus make 4,
// and every list would seem new.
bool MainUIModel::differsFromBuffs(std::span<const p_actor_buf> list) const {
  return std::ssize(list) != buffCount_ || std::ranges::any_of(list, [this](const p_actor_buf& buff) {
           const auto found = buffs_.find(buff.buff_id);
           if (found == buffs_.end()) return true;
           const p_actor_buf& stored = found->second;
           return stored.buff_lv != buff.buff_lv || stored.end_time != buff.end_time ||
                  stored.buff_hp != buff.buff_hp || stored.buff_value != buff.buff_value;
         });
}

void MainUIModel::delActorBuffs(std::span<const int> ids) {
  std::vector<p_actor_buf> removed;
  for (const int id : ids) {
    if (id == worldLevelBuffId) continue;  // it follows the world level alone
    if (auto stored = buffs_.extract(id)) removed.push_back(std::move(stored.mapped()));
  }
  // Counts what was really removed: of 5 records, three ids with one unknown leave 3. The signal
  // goes out even if nothing was removed.
  buffCount_ -= static_cast<int>(removed.size());
  p_actor_buffs_del.emit(removed);
  Dispatcher::dispatchEvent(EventType::QIPAO_TIPS_BAG);
}

std::vector<p_actor_buf> MainUIModel::getActorBuffsByType(int type) const {
  std::vector<p_actor_buf> found;
  for (const auto& [id, buff] : buffs_)
    if (buff.buff_type == type) found.push_back(buff);
  return found;
}

bool MainUIModel::hasMoFaDunBuff() const {
  return std::ranges::any_of(buffs_,
                             [](const auto& entry) { return entry.second.buff_type == magicShieldBuffType; });
}

void MainUIModel::setWorldLevel(const m_role2_world_lv_info_toc& record) {
  worldLevel_ = record;
  applyWorldLevel();
}

// Leaves buffCount_ alone, as this entry is not the server's. An exp_add of 50 becomes a
// buff_value of 50.
void MainUIModel::applyWorldLevel() {
  if (worldLevel_.is_actived)
    buffs_[worldLevelBuffId] = {.buff_id = worldLevelBuffId,
                                .buff_value = static_cast<double>(worldLevel_.exp_add)};
  else
    buffs_.erase(worldLevelBuffId);
}

void MainUIModel::onSaveIconList(std::span<const int> switchedOn) {
  // A full list replaces everything, so an id missing from it becomes unnamed, not 0.
  switches_.clear();
  for (const int id : switchedOn) switches_[id] = 1;
  announceSwitches();
}

void MainUIModel::onIconSwitch(const m_icon_switch_toc& change) {
  // The value is kept as sent, but isIconOn() accepts only 1.
  switches_[change.icon_id] = change.op_type;
  announceSwitches();
}

void MainUIModel::onIconListSwitch(const m_icon_switch_list_toc& changes) {
  for (const p_icon_switch& change : changes.list) switches_[change.icon_id] = change.op_type;
  // Announced once, after the whole list is in.
  announceSwitches();
}

void MainUIModel::announceSwitches() {
  icon_list.emit();
  // Floors 1 and 2 are sent noUpdateHideIcon true, floor 3 false.
  for (const int floor : {1, 2, 3})
    Dispatcher::dispatchEvent(EventType::REQUEST_MODIFY_MAINUI_ICON,
                              {.floor = floor, .noUpdateHideIcon = floor < 3});
}

std::optional<int> MainUIModel::getIconStatusById(int id) const {
  const auto found = switches_.find(id);
  return found == switches_.end() ? std::nullopt : std::optional(found->second);
}

int MainUIModel::getNowHuoDongType() const {
  using namespace ActIconConstant;
  // The order is the priority: with HE_FU and QING_DIAN both on, HE_FU is returned.
  for (const int id : {SERVER_OPEN_ACTIVITY, HE_FU, QING_DIAN})
    if (isIconOn(id)) return id;
  return 0;
}

void MainUIModel::setLightonClicked(std::string_view key, bool clicked) {
  if (clicked)
    lightonClicked_.emplace(key);
  else
    lightonClicked_.erase(std::string(key));
}

void MainUIModel::addPush(PushEntry entry) {
  // The waiting push keeps its callback and the new one is dropped; to replace it, remove it
  // first.
  if (hasPush(entry.type)) return;
  pushes_.push_back(std::move(entry));
  Dispatcher::dispatchEvent(EventType::UPDATE_MAINUI_PUSH_VIEW);
}

void MainUIModel::removePush(int type) {
  if (std::erase_if(pushes_, [type](const PushEntry& entry) { return entry.type == type; }) > 0)
    Dispatcher::dispatchEvent(EventType::UPDATE_MAINUI_PUSH_VIEW);
}

bool MainUIModel::hasPush(int type) const {
  return std::ranges::find(pushes_, type, &PushEntry::type) != pushes_.end();
}

// With pushes 9, 95 and 96 waiting, type 9 gives 3.
int MainUIModel::getTuiSongNumByType(int type) const {
  return static_cast<int>(std::ranges::count_if(pushes_, [type](const PushEntry& entry) {
    return entry.type == type ||
           (entry.type >= PushType::furtherMergeFirst && entry.type <= PushType::furtherMergeLast);
  }));
}

// Reserves nothing; the type is taken once addPush() is called with it. With 9 and 95 waiting, the
// answer is 96.
std::optional<int> MainUIModel::freeMergePushType() const {
  if (!hasPush(PushType::familyMerge)) return PushType::familyMerge;
  for (int type = PushType::furtherMergeFirst; type <= PushType::furtherMergeLast; ++type)
    if (!hasPush(type)) return type;
  return std::nullopt;
}
