/*
 * Turns the team in the social store into a list of touchable rows, and builds the whole list anew
 * when that store signals a change. A row carries its own work as a closure: a member's row opens
 * a menu beside it, while the other rows open a team page or send a request. List and menu are
 * held separately, and a new one takes the place of the old.
 */
#include "gamecore/modules/missions/mission/tracker/team_rows.h"

#include "gamecore/modules/missions/mission/tracker/mission_rows.h"
#include "gamecore/modules/social/social/social_events.h"
#include "gamecore/modules/social/social/social_model.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/ui.h"

namespace {

constexpr float teamRowStep = 52;

struct TeamRow {
  std::string icon;
  Text text;
  std::function<void()> work;
  Color color = ui::color::orange2;
  bool isLeader = false;
};

void fillTeamRow(Node& cell, const TeamRow& row) {
  ui::addBackground(cell, "#mainui/missteam8.png", 1);
  ui::addChildEx(cell, ui::newSpr(row.icon), {0, 0.5f}, {26, 0});
  ui::addChildEx(cell, ui::newLabel(row.text, {.color = row.color}), {0, 0.5f}, {50, 0}, anchored(0, 0.5f));
  if (row.isLeader) ui::addChildEx(cell, ui::newSpr("#mainui/missteam5.png"), {1, 0.5f}, {-22, 0});
}

std::function<void()> opensTeamPage(int page) {
  return [page] { Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_TEAM_VIEW, {.index = page}); };
}

// The event is held by reference, so it must outlive the closure. The arguments are copied, so a
// role id stays good after the member list has changed.
template <class... Args>
std::function<void()> asks(Event<Args...>& request, Args... args) {
  return [&request, args...] { Dispatcher::dispatchEvent(request, args...); };
}

}  // namespace

TeamRows::TeamRows() : Node(MissionRows::area) {
  keep(SocialModel::getInstance().team_member_list.listen([this] { showTeamList(); }));
  showTeamList();
}

void TeamRows::showTeamList() {
  constexpr int nearbyTeams = 2, nearbyPlayers = 3;
  std::vector<TeamRow> rows;
  for (const p_team_role& member : SocialModel::getInstance().getTeamMemberList()) {
    // Taken before the push, so the first member gets 1, matching the 1-based index that the table
    // view hands to its callbacks.
    const int index = static_cast<int>(rows.size()) + 1;
    // The category is clamped because it picks the image: 0 gives missteamZhi1, 5 gives
    // missteamZhi3. The closure copies the member, as the store's list may change while the row is
    // shown.
    rows.push_back({fmt::format("#mainui/missteamZhi{}.png", std::clamp<int>(member.category, 1, 3)),
                    member.role_name, [this, member, index] { showTeamBtnTips(member, index); },
                    ui::color::green, member.is_leader});
  }
  if (rows.empty()) {
    rows.push_back({"#mainui/missteam3.png", "附近队伍", opensTeamPage(nearbyTeams)});
    rows.push_back({"#mainui/missteam4.png", "创建队伍", asks(EventType::REQUEST_TEAM_CREATE)});
  } else {
    rows.push_back({"#mainui/missteam4.png", "邀请玩家", opensTeamPage(nearbyPlayers)});
  }

  const auto [width, fullHeight] = getContentSize();
  // The area is 208 high, which is four rows. Two rows give a height of 104 and an offset of 208 -
  // 104 = 104, so a short list hangs from the top; five would need 260 and are cut to 208.
  const float height = std::min(fullHeight, teamRowStep * static_cast<float>(rows.size()));
  auto list = ui::newSimpleTableview({.count = rows.size(),
                                      .view = {width, height},
                                      .cell = {width, teamRowStep},
                                      .fill = [rows](Node& cell, int i) { fillTeamRow(cell, rows[i - 1]); }});
  list->setSelectItemHandler([rows](int index) { rows[index - 1].work(); });
  ui::removeSelf(list_);
  list_ = ui::addChild(*this, std::move(list), at(0, fullHeight - height));
}

void TeamRows::showTeamBtnTips(const p_team_role& member, int rowIndex) {
  using namespace EventType;
  // What the menu offers depends first on whether the player leads, not on the row touched: anyone
  // else can only leave. A leader gets disbanding on their own row, and handing over or kicking on
  // another's.
  const bool leads = std::ranges::any_of(SocialModel::getInstance().getTeamMemberList(), [](const auto& one) {
    return one.is_leader && one.role_id == myRole.role_id;
  });
  std::vector<TrackerMenu::Entry> entries;
  if (!leads)
    entries = {{"退出队伍", asks(REQUEST_TEAM_LEAVE)}};
  else if (member.role_id == myRole.role_id)
    entries = {{"解散队伍", asks(REQUEST_TEAM_DISBAND)}};
  else
    entries = {{"转让队长", asks(REQUEST_TEAM_CHANGE_LEADER, member.role_id)},
               {"踢出队伍", asks(REQUEST_TEAM_KICK, member.role_id)}};

  ui::removeSelf(menu_);
  // Row 3 puts the menu 104 down. From row 4 on it stays at 156, since only four rows fit in view.
  const float below = teamRowStep * static_cast<float>(std::min(rowIndex, 4) - 1);
  menu_ = ui::addChildEx(
      *this, make<TrackerMenu>(std::move(entries), TrackerMenu::Options{170, 20, "#mainui/missteam6.png"}),
      {1, 1}, {2, -below}, At().z(1));
}
