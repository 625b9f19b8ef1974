/*
 * Keeps the ids of the raised hints and turns them into rows for the list. A report passes through
 * setNotifyDataById, which changes the set, signals an open list to fetch again, and lets
 * checkHasNotify tell the main screen whether the set holds anything. The rows are a static table,
 * so pointers to them stay valid for the whole run.
 */
#include "gamecore/modules/services/strong/strong_model.h"

#include <algorithm>

#include "gamecore/modules/hud/mainUI/main_screen_events.h"

std::span<const StrongHint> StrongModel::allHints() {
  constexpr std::string_view college = "OPEN_CLOSE_COLLEGE_VIEW";
  static constexpr StrongHint hints[] = {
      {1, "技能", "OPEN_CLOSE_SKILL_VIEW"},
      {2, "内功", "OPEN_CLOSE_NEIGONG_VIEW"},
      {3, "转生", "OPEN_CLOSE_REALM_VIEW"},
      {.id = 4, .name = "血符", .view = college, .type = 601},
      {.id = 5, .name = "护盾", .view = college, .type = 602},
      {.id = 6, .name = "魂珠", .view = college, .type = 603},
      {.id = 7, .name = "宝石", .view = college, .type = 604},
      {.id = 8, .name = "玉佩", .view = college, .type = 610},
      {9, "成就勋章", "OPEN_CLOSE_ACHIEVEMENT_VIEW", 2},
      {10, "光翼", "OPEN_CLOSE_GUANGYI_VIEW"},
      {11, "官位", "OPEN_CLOSE_GUANWEI_VIEW"},
      {12, "官位", "OPEN_CLOSE_GUANWEI_VIEW", 2},
      {.id = 13, .name = "吊坠", .view = college, .type = 607},
      {.id = 14, .name = "魔盾", .view = college, .type = 606},
      {15, "坐骑", "OPEN_CLOSE_MOUNT_VIEW"},
      {16, "异火", "OPEN_CLOSE_XFIRE_VIEW"},
      {17, "神器", "OPEN_CLOSE_SHENQISYSTEM_VIEW"},  // without a type the window chooses the generation
      {28, "强化", "OPEN_CLOSE_DUANZAO_VIEW", 1},
      {29, "注灵", "OPEN_CLOSE_DUANZAO_VIEW", 2},
  };
  return hints;
}

const StrongHint* StrongModel::getNotifyDataById(int id) {
  const auto hints = allHints();
  const auto found = std::ranges::find(hints, id, &StrongHint::id);
  return found == hints.end() ? nullptr : &*found;
}

void StrongModel::setNotifyDataById(int id, bool hasNotice) {
  // An id outside the table, such as 18, is not stored, which is why getHasNotifyList needs no
  // null check. The main screen is still told the current state.
  if (getNotifyDataById(id)) {
    if (hasNotice)
      flagged_.insert(id);
    else
      flagged_.erase(id);
    update_strong_list_view.emit();
  }
  checkHasNotify();
}

std::vector<const StrongHint*> StrongModel::getHasNotifyList() const {
  std::vector<const StrongHint*> hints;
  // The set runs in ascending order, so the rows are sorted by id: 28 comes after 3 even if it was
  // reported first.
  for (const int id : flagged_) hints.push_back(getNotifyDataById(id));
  return hints;
}

void StrongModel::checkHasNotify() const {
  Dispatcher::dispatchEvent(EventType::HIDE_SHOW_STRONG_BTN, !flagged_.empty());
}
