/*
 * Fills two tables: players who can be invited or joined, and team requests that wait for an
 * answer. One class serves several sources of players: those around are gathered from the scene,
 * the others are asked of the server. Its rows change through UPDATE_TEAM_NEAR_BY alone, and a
 * page ignores lists from a source that is not its own. The request table reads the model's list
 * directly, and an answer both goes out and takes the request off that list.
 */
#include "gamecore/modules/social/social/team/team_tables.h"

#include "gamecore/manager/constants.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/elements_manager.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/stores/role_events.h"
#include "gamecore/ui/empty_hint.h"
#include "gamecore/util/strings.h"

namespace {

constexpr std::size_t mostPlayerRows = 20;

/// The nearest first.
std::vector<p_role_summary> playersAround() {
  // Counted in cells along each axis, which makes a square of 33 by 33 cells around the player.
  constexpr int reach = 16;
  const MapCell here = ElementsManager::getMyPlayer().gridPosition();
  // A multimap, because several players can be equally far away and none of them may be lost.
  std::multimap<int, const p_map_role*> byDistance;
  for (const Player& other : ElementsManager::getAll<Player>()) {
    const MapCell there = other.gridPosition();
    const int across = std::abs(there.tx - here.tx), down = std::abs(there.ty - here.ty);
    const bool somebody =
        other.mdata.role_id != myRole.role_id && other.mdata.actor_type != ElementsManager::TYPE_HERO;
    // The order goes by the sum of both axes: 3 across and 4 down counts as 7 and comes after 5
    // straight across. The limit does not use the sum, so 16 and 16 is within reach while 17 and 0
    // is not.
    if (somebody && across <= reach && down <= reach) byDistance.emplace(across + down, &other.mdata);
  }
  std::vector<p_role_summary> players;
  for (const auto& [distance, role] : byDistance)
    players.push_back({role->role_id, static_cast<std::uint8_t>(role->category),
                       static_cast<std::int16_t>(role->level), role->team_id, role->family_id,
                       role->role_name, role->family_name});
  return players;
}

void shieldRequest(const p_team_request& request) {
  Dispatcher::dispatchEvent(EventType::REQUEST_TEAM_SHIELD, request);
}

void refuseRequest(const p_team_request& request) {
  // The type tells who asked for what: an invitation is answered to the inviter by its own
  // message, while an application goes back through the apply request with a refusal in it.
  if (request.type == teamInvitation)
    ProtoManager::send(m_team_refuse_tos{request.role_id});
  else
    Dispatcher::dispatchEvent(EventType::REQUEST_TEAM_APPLY, {TeamApply::refuse, request.role_id});
}

void acceptRequest(const p_team_request& request) {
  if (request.type == teamInvitation)
    ProtoManager::send(m_team_accept_tos{request.role_id});
  else
    Dispatcher::dispatchEvent(EventType::REQUEST_TEAM_APPLY, {TeamApply::accept, request.role_id});
}

}  // namespace

NearByPlayerView::NearByPlayerView(InviteSource source) : TeamPage("NearByPlayerView"), source_(source) {
  rows_ = addTable({"玩家名称", "职业", "等级", "帮会", "操作"},
                   {.cell = {listSize.width, 52},
                    .fill = [this](Node& cell, int row) { fill(cell, row); },
                    .highlight = showSelection});
  rows_->setSelectItemHandler([this](int row) {
    const p_role_summary& player = players_.at(row - 1);
    // A record without a name or a role id has nobody to act on, so touching it opens nothing.
    if (!player.role_name.empty() && player.role_id != 0)
      openPlayerActions({player.role_name, player.role_id, player.team_id, player.family_id});
  });
  form_.add("refreshBtn", ui::newBlueButton("刷新列表"))->onClick([this] { refresh(); });
  // Has to be in place before the refresh() that ends the constructor, since for nearby players
  // that call dispatches this very event.
  listen(EventType::UPDATE_TEAM_NEAR_BY,
         [this](InviteSource from, const std::vector<p_role_summary>& players) {
           if (from == source_) show(players);
         });
  const auto teamChanged = [this] { rows_->flushView(players_.size()); };  // what a row offers depends on it
  listen(EventType::ROLE_TEAM_ID_CHANGED, teamChanged);
  keep(social_.team_member_list.listen(teamChanged));
  refresh();
}

void NearByPlayerView::refresh() const {
  if (source_ == InviteSource::NearByPlayer)
    Dispatcher::dispatchEvent(EventType::UPDATE_TEAM_NEAR_BY, source_, playersAround());
  else
    ProtoManager::send(m_team_can_invite_list_tos{static_cast<std::uint8_t>(source_)});
}

void NearByPlayerView::show(const std::vector<p_role_summary>& players) {
  // The highlight goes before the rows change, as the same row may now hold another player.
  rows_->removeCurHighlight();
  // Keeps a copy, because fill() and the touch handler read the players long after the event. Of
  // 25 players the first 20 stay, which for those around are the nearest.
  players_.assign(players.begin(), players.begin() + std::min(players.size(), mostPlayerRows));
  rows_->flushView(players_.size());
  ui::hintIfEmpty(*rows_, "暂无可邀请的玩家");
}

void NearByPlayerView::fill(Node& cell, int row) const {
  const p_role_summary& player = players_.at(row - 1);
  fillTableRow(cell, row,
               {player.role_name, GameConstants::categoryName(player.category), player.level,
                player.family_name.empty() ? "无" : player.family_name});
  addSelectionFrame(cell, 0);
  // A team mate's row ends here, without a button but with its texts and selection frame.
  if (social_.isInMyteam(player.role_id)) return;
  // Applying makes sense just for a player without a team facing one who has a team. With own team
  // 0 and theirs 7 the button applies; with 3 and 7, or 0 and 0, it invites.
  const bool joins = myRole.team_id == 0 && player.team_id != 0;
  ui::addChild(cell, ui::newBlueButtonSmall(joins ? "申请入队" : "邀请入队", {.size = 18, .box = {112, 38}}),
               at(column(cell, 5)))
      ->onClick([joins, roleId = player.role_id] {
        // Settled when the row was filled, like the caption. The flush on a team change fills the
        // rows anew and so keeps both up to date.
        if (joins)
          return Dispatcher::dispatchEvent(EventType::REQUEST_TEAM_APPLY, {TeamApply::apply, roleId});
        Dispatcher::dispatchEvent(EventType::REQUEST_TEAM_INVITE, roleId);
      });
}

TeamNotifyView::TeamNotifyView() : TeamPage("NearByPlayerView") {
  const auto rows = addTable({"玩家名称", "职业", "等级", "请求", "操作"},
                             {.count = social_.getTeamNotifyList().size(),
                              .cell = {listSize.width, 52},
                              .fill = [this](Node& cell, int row) { fill(cell, row); }});
  form_.add("refreshBtn", ui::newBlueButton("刷新列表"))->onClick([] {
    Dispatcher::dispatchEvent(EventType::REQUEST_TEAM_NOTIFY_LIST);
  });
  keep(social_.team_notify_list.listen([this, rows] {
    rows->flushView(social_.getTeamNotifyList().size());
    ui::hintIfEmpty(*rows, "暂无组队请求");
  }));
  // The table starts with its count already set, so the hint for an empty list needs this one call
  // by hand.
  ui::hintIfEmpty(*rows, "暂无组队请求");
}

void TeamNotifyView::fill(Node& cell, int row) const {
  const p_team_request& request = social_.getTeamNotifyList().at(row - 1);
  fillTableRow(cell, row,
               {request.role_name, GameConstants::categoryName(request.category), request.level,
                request.type == teamInvitation ? "邀请你加入队伍" : "请求加入队伍"});
  const auto addAnswer = [&](std::string_view text, Color color, float x, auto answer) {
    constexpr int fontSize = 18;
    const Size target{84, cell.getContentSize().height};  // wide enough for a finger
    const auto button =
        ui::addChild(cell, ui::newCustomButton({}, text, {.size = fontSize, .color = color, .box = target}),
                     at(column(cell, 5) + Vec2{x, 0}));
    // Estimates the underline by characters, not bytes, each as wide as the font size: four
    // characters give 72, two give 36.
    const auto width = static_cast<float>(fontSize * utf8len(text));
    ui::addChildEx(button, ui::drawLine({width, 1}, color), {0.5f, 0.5f}, {0, -12});
    // Captures a copy of the request, since the reference points into the list that delTeamNotify
    // is about to change.
    button->onClick([request, answer] {
      answer(request);
      // The row goes without waiting for a reply from the server.
      SocialModel::getInstance().delTeamNotify(request);
    });
  };
  // The offsets fit targets 84 wide: they cover -128 to -44, -40 to 44 and 44 to 128 around the
  // column's middle, so no touch area overlaps another.
  addAnswer("暂时屏蔽", {188, 179, 162}, -86, shieldRequest);
  addAnswer("拒绝", {243, 16, 10}, 2, refuseRequest);
  addAnswer("接受", {14, 219, 52}, 86, acceptRequest);
}
