#include "gamecore/modules/social/social/team/team_cards.h"

#include "gamecore/config/tables/misc_config.h"
#include "gamecore/manager/constants.h"
#include "gamecore/modules/social/social/player_head.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/empty_hint.h"

namespace {

constexpr Size cardSize{231, TeamPage::listSize.height};
constexpr float cardMargin = 6;

std::string_view teamLimit() {
  const MiscConfigRow* row = gameconfig::misc_config["team_max_number"];
  return row ? row->value : "15";
}

/// For a member's record or a nearby team's, which describes its leader.
template <class Record>
void fillCard(const Layout& layout, Node& card, const Record& player, bool leads) {
  ui::addBackground(card, "#common/itemBG.png", cardMargin);
  ui::addChildAuto(layout, card, ui::newSpr("#team/headRing.png"), "head");
  ui::addChildAuto(layout, card, newPlayerHead(player.category, player.sex, 112), "head");
  if (leads) ui::addChildAuto(layout, card, ui::newSpr("#team/leader.png"), "leader");
  ui::addChildAuto(layout, card, ui::newSpr("#common/headPowerTitle.png"), "powerIcon");
  ui::addChildAuto(layout, card,
                   ui::newLabelAtlas(std::max(player.combat_power, 0), "number/team_power.png", {14, 20}),
                   "power", anchored(0, 0.5f));
  ui::addChildAuto(layout, card, ui::newLabel(player.role_name, {.size = 22, .color = ui::color::yellow}),
                   "name");
  ui::addChildAuto(layout, card,
                   ui::newLabel(fmt::format("职业：{}", GameConstants::categoryName(player.category))),
                   "category", anchored(0, 0.5f));
  ui::addChildAuto(layout, card, ui::newLabel(fmt::format("等级：{}", player.level)), "level",
                   anchored(0, 0.5f));
}

}  // namespace

MyTeamView::MyTeamView() : TeamPage("MyteamView") {
  const auto fill = [this](Node& card, int index) {
    const p_team_role& member = social_.getTeamMemberList().at(index - 1);
    fillCard(layout_, card, member, member.is_leader);
    addSelectionFrame(card, cardMargin);
  };
  cards_ = addList({.dir = ui::Dir::HOR, .cell = cardSize, .fill = fill, .highlight = showSelection});
  cards_->setSelectItemHandler([this](int index) { touchMember(index); });
  count_ = ui::addChildAuto(layout_, *this, ui::newLabel(""), "memberCount", anchored(0, 0.5f));
  disband_ = ui::addChildAuto(layout_, *this, ui::newRed2Button("解散队伍"), "leftBtn");
  disband_->onClick([] { Dispatcher::dispatchEvent(EventType::REQUEST_TEAM_DISBAND); });
  leaveOrCreate_ = ui::addChildAuto(layout_, *this, ui::newBlueButton("创建队伍"), "rightBtn");
  leaveOrCreate_->onClick([this] {
    Dispatcher::dispatchEvent(social_.getTeamMemberList().empty() ? EventType::REQUEST_TEAM_CREATE
                                                                  : EventType::REQUEST_TEAM_LEAVE);
  });
  keep(social_.team_member_list.listen([this] { refresh(); }));
  refresh();
}

void MyTeamView::refresh() {
  const std::size_t members = social_.getTeamMemberList().size();
  cards_->flushView(members);
  ui::hintIfEmpty(*cards_, "还没有加入队伍");
  count_->setString(fmt::format("当前队员：{}/{}", members, teamLimit()));
  count_->setVisible(members > 0);
  leaveOrCreate_->setString(members > 0 ? "退出队伍" : "创建队伍");
  leaveOrCreate_->setGlow(members == 0);
  disband_->setVisible(social_.isTeamLeader());
}

void MyTeamView::touchMember(int index) {
  const p_team_role& member = social_.getTeamMemberList().at(index - 1);
  if (member.role_id != myRole.role_id)
    openPlayerActions({member.role_name, member.role_id, myRole.team_id, member.family_id});
}

NearByTeamView::NearByTeamView() : TeamPage("MyteamView") {
  const auto fill = [this](Node& card, int index) {
    const p_team_nearby& team = social_.getTeamNearbyList().at(index - 1);
    fillCard(layout_, card, team, true);
    ui::addChildAuto(layout_, card,
                     ui::newLabel(fmt::format("队员：{}/{}", team.cur_team_number, teamLimit())), "members",
                     anchored(0, 0.5f));
    addSelectionFrame(card, cardMargin);
  };
  const auto ask = [] { Dispatcher::dispatchEvent(EventType::REQUEST_TEAM_NEARBY_LIST); };
  cards_ = addList({.dir = ui::Dir::HOR, .cell = cardSize, .fill = fill, .highlight = showSelection});
  cards_->setSelectItemHandler([](int) {});  // the list keeps the choice until it is asked for
  ui::addChildAuto(layout_, *this, ui::newBlueButton("加入队伍"), "leftBtn")->onClick([this] { join(); });
  ui::addChildAuto(layout_, *this, ui::newBlueButton("刷新列表"), "rightBtn")->onClick(ask);
  keep(social_.team_nearby_list.listen([this] {
    cards_->flushView(social_.getTeamNearbyList().size());
    ui::hintIfEmpty(*cards_, "附近没有队伍");
  }));
  ask();
}

void NearByTeamView::join() {
  const int chosen = cards_->getCurrentIndex();
  if (chosen < 1 || chosen > cards_->count()) return ui::showTip("请先选中队伍");
  Dispatcher::dispatchEvent(EventType::REQUEST_TEAM_APPLY,
                            {TeamApply::apply, social_.getTeamNearbyList().at(chosen - 1).role_id});
}
