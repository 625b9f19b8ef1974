/*
 * Shows teams as horizontal lists of player cards, one page for the own team and one for teams
 * nearby. Cells are filled by index from the lists in the social model, and when a watched list
 * changes, the table is flushed so that its cells are filled again. The buttons change no team
 * data themselves: they dispatch requests, and the pages follow once the model's list has changed.
 * The own team is drawn at once from what the model holds, while the nearby page requests its list
 * as it opens.
 */
#include "gamecore/modules/social/social/team/team_cards.h"

#include "gamecore/config/tables/misc_config.h"
#include "gamecore/manager/constants.h"
#include "gamecore/modules/social/social/player_head.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/stores/role_events.h"
#include "gamecore/ui/empty_hint.h"

namespace {

constexpr Size cardSize{231, TeamPage::listSize.height};
constexpr float cardMargin = 6;

// The limit stays text because it is just printed beside a count; without a config row it reads
// 15.
std::string_view teamLimit() {
  const MiscConfigRow* row = gameconfig::misc_config["team_max_number"];
  return row ? row->value : "15";
}

/// For a member's record or a nearby team's, which describes its leader.
template <class Record>
void fillCard(const ui::Form& form, Node& card, const Record& player, bool leads) {
  ui::addBackground(card, "#common/itemBG.png", cardMargin);
  form.in(card).add("head", ui::newSpr("#team/headRing.png"));
  form.in(card).add("head", newPlayerHead(player.category, player.sex, 112));
  if (leads) form.in(card).add("leader", ui::newSpr("#team/leader.png"));
  form.in(card).add("powerIcon", ui::newSpr("#common/headPowerTitle.png"));
  // A negative power is shown as 0, so there is at least one digit to measure below.
  const auto power = form.in(card).left(
      "power", ui::newLabelAtlas(std::max(player.combat_power, 0), "number/team_power.png", {14, 20}));
  constexpr float powerRoom = 120;
  // Shrinks a long number and leaves a short one alone: a label 160 wide is scaled to 0.75, one 80
  // wide stays at 1.
  power->setScale(std::min(1.0f, powerRoom / power->getContentSize().width));
  form.in(card).add("name", ui::newLabel(player.role_name, {.size = 22, .color = ui::color::yellow}));
  form.in(card).left("category",
                     ui::newLabel(fmt::format("职业：{}", GameConstants::categoryName(player.category))));
  form.in(card).left("level", ui::newLabel(fmt::format("等级：{}", player.level)));
}

}  // namespace

MyTeamView::MyTeamView() : TeamPage("MyteamView") {
  const auto fill = [this](Node& card, int index) {
    // Cells count from 1 and the list from 0, so cell 1 shows member 0. The count given to
    // flushView has to match this list, or at() throws.
    const p_team_role& member = social_.getTeamMemberList().at(index - 1);
    fillCard(form_, card, member, member.is_leader);
    // Needed in each fill whose list highlights with showSelection, which looks the frame up in
    // the cell.
    addSelectionFrame(card, cardMargin);
  };
  cards_ = addList({.dir = ui::Dir::HOR, .cell = cardSize, .fill = fill, .highlight = showSelection});
  cards_->setSelectItemHandler([this](int index) { touchMember(index); });
  count_ = form_.left("memberCount", ui::newLabel(""));
  disband_ = form_.add("leftBtn", ui::newRed2Button("解散队伍"));
  disband_->onClick([] { Dispatcher::dispatchEvent(EventType::REQUEST_TEAM_DISBAND); });
  leaveOrCreate_ = form_.add("rightBtn", ui::newBlueButton("创建队伍"));
  // The team is checked at the moment of the click. refresh() picks the caption by the same test,
  // so the two must change together.
  leaveOrCreate_->onClick([this] {
    Dispatcher::dispatchEvent(social_.getTeamMemberList().empty() ? EventType::REQUEST_TEAM_CREATE
                                                                  : EventType::REQUEST_TEAM_LEAVE);
  });
  keep(social_.team_member_list.listen([this] { refresh(); }));
  // The first drawing waits for no change, as the members may be in the model before the page
  // opens.
  refresh();
}

void MyTeamView::refresh() {
  const std::size_t members = social_.getTeamMemberList().size();
  cards_->flushView(members);
  ui::hintIfEmpty(*cards_, "还没有加入队伍");
  count_->setString(fmt::format("当前队员：{}/{}", members, teamLimit()));
  // Without a team the hint takes the place of a count such as 0/15.
  count_->setVisible(members > 0);
  leaveOrCreate_->setString(members > 0 ? "退出队伍" : "创建队伍");
  leaveOrCreate_->setGlow(members == 0);
  disband_->setVisible(social_.isTeamLeader());
}

void MyTeamView::touchMember(int index) {
  const p_team_role& member = social_.getTeamMemberList().at(index - 1);
  // The own card opens no menu. The others on this list share the player's team, so the team id is
  // taken from myRole.
  if (member.role_id != myRole.role_id)
    openPlayerActions({member.role_name, member.role_id, myRole.team_id, member.family_id});
}

NearByTeamView::NearByTeamView() : TeamPage("MyteamView") {
  const auto fill = [this](Node& card, int index) {
    const p_team_nearby& team = social_.getTeamNearbyList().at(index - 1);
    fillCard(form_, card, team, true);
    form_.in(card).left("members",
                        ui::newLabel(fmt::format("队员：{}/{}", team.cur_team_number, teamLimit())));
    addSelectionFrame(card, cardMargin);
  };
  const auto ask = [] { Dispatcher::dispatchEvent(EventType::REQUEST_TEAM_NEARBY_LIST); };
  cards_ = addList({.dir = ui::Dir::HOR, .cell = cardSize, .fill = fill, .highlight = showSelection});
  cards_->setSelectItemHandler([](int) {});  // the list keeps the choice until it is asked for
  form_.add("leftBtn", ui::newBlueButton("加入队伍"))->onClick([this] { join(); });
  form_.add("rightBtn", ui::newBlueButton("刷新列表"))->onClick(ask);
  keep(social_.team_nearby_list.listen([this] {
    cards_->flushView(social_.getTeamNearbyList().size());
    ui::hintIfEmpty(*cards_, "附近没有队伍");
  }));
  listen(EventType::ROLE_TEAM_ID_CHANGED, ask);  // the own team is none to join
  ask();
}

void NearByTeamView::join() {
  const int chosen = cards_->getCurrentIndex();
  // Refuses a missing choice and one beyond the present list, such as card 5 when 3 teams are
  // left; at() below relies on both checks.
  if (chosen < 1 || chosen > cards_->count()) return ui::showTip("请先选中队伍");
  // The application is addressed by the leader's role id, not by a team id.
  Dispatcher::dispatchEvent(EventType::REQUEST_TEAM_APPLY,
                            {TeamApply::apply, social_.getTeamNearbyList().at(chosen - 1).role_id});
}
