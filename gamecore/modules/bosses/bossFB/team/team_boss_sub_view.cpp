/*
 * Runs one window with two faces, the list of an instance's teams and the waiting room of the
 * player's own team. Each TEAM_BOSS_TEAMS message goes through hear(), which stores the data and
 * then builds a face or refreshes its table. The tables read shownTeams_ and ownTeam_ while they
 * fill a cell, so data must be stored before a table is built or flushed. Joining, readying,
 * kicking and leaving only dispatch requests, and the rows change with the next message.
 */
#include "gamecore/common/figures.h"
#include "gamecore/config/tables/grade_vo.h"
#include "gamecore/modules/bosses/bossFB/team/team_boss_model.h"
#include "gamecore/modules/bosses/bossFB/team/team_boss_view.h"
#include "gamecore/modules/instances/dungeon/instance_costs.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/value_line.h"

TeamBossSubView::TeamBossSubView(int fbId, int joinTeamId)
    : BasePanel({.style = ui::PanelStyle::medium, .size = {880, 530}}), joinTeamId_(joinTeamId) {
  keep(ui::addPlist("allPlist/teamBossSub.plist"));
  ui::addDimming(*this);
  // Sets the instance and the title only. The content is built when the first message tells hear()
  // which face is wanted.
  showInstance(fbId);
  listen(EventType::TEAM_BOSS_TEAMS, [this](const m_team_boss_info_toc& info) { hear(info); });
  listen(EventType::TEAM_BOSS_KICKED, [this] { onCloseClickedHandler(); });
}

// The type picks the path: an own team builds the room, a list fills the table, and other types
// count as a change of one member, heeded only while ownTeam_ is set. A list resets ownTeam_, so
// member changes that come after it are ignored.
void TeamBossSubView::hear(const m_team_boss_info_toc& info) {
  if (info.type == TeamBossInfo::ownTeam) {
    showInstance(info.fb_id);
    ownTeam_ = info.team_info[0];
    buildRoom();
  } else if (info.type == TeamBossInfo::teamList) {
    // Must be worked out before showInstance() replaces instance_. A standing list of the same
    // instance is only refilled, which keeps the player's filter; another instance has other
    // conditions and rewards and needs a rebuild.
    const bool built = teamList_ && instance_->fbID == info.fb_id;
    showInstance(info.fb_id);
    ownTeam_.reset();
    teams_ = info.team_info;
    built ? showTeams() : buildList();
    // The exchange leaves 0 behind, so a linked team is tried with the first list only. Later
    // lists search for 0, and the test of the id below keeps that from joining anything.
    const auto wanted = std::ranges::find(teams_, std::exchange(joinTeamId_, 0), &p_team_info::team_id);
    if (wanted != teams_.end() && wanted->team_id != 0) join(*wanted);
  } else if (ownTeam_) {
    changeMember(info.type, info.team_info[0].roles[0]);
  }
}

// Takes a change only if it fits the stored members: a change or a leave needs a listed id, a join
// an unlisted one. A join heard twice therefore adds one row, and a misfit returns without a
// redraw.
void TeamBossSubView::changeMember(int change, const p_team_role_info& member) {
  auto& members = ownTeam_->roles;
  const auto known = std::ranges::find(members, member.role_id, &p_team_role_info::role_id);
  const bool listed = known != members.end();
  if (change == TeamBossInfo::memberChanged && listed)
    *known = member;
  else if (change == TeamBossInfo::memberLeft && listed)
    members.erase(known);
  else if (change == TeamBossInfo::memberJoined && !listed)
    members.push_back(member);
  else
    return;
  showMembers();
}

void TeamBossSubView::showInstance(int fbId) {
  instance_ = gameconfig::teamBoss[fbId];
  setTitleLabel(fmt::format("#teamBossSub/sub{}.png", fbId));
}

// --- The list of teams ---

void TeamBossSubView::buildList() {
  // The list and the room share content_, so renewing it replaces whichever was shown.
  const ui::Form form = form_.renew(content_);
  const TeamBossRow& row = *instance_;
  // A grade above 0 with a row of its own is shown in place of the level; otherwise the level is
  // shown.
  if (const auto* grade = gameconfig::gradeVO[row.grade]; grade && row.grade > 0)
    form.left("needs",
              ui::newValueLine("需要转生：", grade->name, ui::greenOrRed(myRole.grade >= row.grade), 20));
  else
    form.left("needs", ui::newValueLine("需要等级：", fmt::format("{}级", row.level),
                                        ui::greenOrRed(myRole.level >= row.level), 20));
  // The cell's separator becomes a dash, so "3|5" reads as "3-5".
  std::string size(row.roleNum);
  std::ranges::replace(size, '|', '-');
  form.left("size", ui::newValueLine("推荐人数：", size, ui::color::green, 20));
  const auto ticket = Instances::EntryCost::of(row.ticket);
  form.left("ticket", ui::newValueLine("副本卷轴：",
                                       ticket.item ? fmt::format("{}/{}", ticket.held(), ticket.num) : "无限",
                                       ui::greenOrRed(ticket.isMet()), 20));
  form.left("rewardCaption", ui::newLabel("通关奖励："));
  if (const auto rewards = BossWidgets::dropsOf(row.item); !rewards.empty())
    form.left("reward", newRewardRow({rewards[0]}));

  form.centred("listBg", ui::new9Spr("#common/middleBj.png", {832, 254}));
  form.centred("listTitle", ui::newSpr("#teamBossSub/dwxx.png"));
  noTeams_ = form.centred("listBg", ui::newLabel("当前没有队伍", {.size = 22, .color = ui::color::red}));
  // Cells count from 1, so cell 1 shows shownTeams_[0]. No count is given here, because
  // showTeams() sets it at the end of buildList().
  teamList_ = form.centred(
      "listBg",
      ui::newSimpleTableview({.view = {810, 240}, .cell = {810, 60}, .fill = [this](Node& cell, int i) {
                                fillTeam(cell, shownTeams_.at(i - 1));
                              }}));
  // The new checkbox starts unticked, so the flag must follow, or a rebuilt list would be filtered
  // under an empty box.
  onlyJoinable_ = false;
  form.left("onlyJoinable", ui::newCheckBoxButton("只显示可加入队伍"))->onClick([this](bool on) {
    onlyJoinable_ = on;
    showTeams();
  });
  showTeams();
}

// Filters a copy, so that teams_ stays whole and unticking the box needs no new request.
void TeamBossSubView::showTeams() {
  shownTeams_ = teams_;
  std::erase_if(shownTeams_, [this](const p_team_info& team) {
    // Hides full teams, such as 5/5, and those that ask for more power than the player has. With
    // 5000 asked for, a player of 5000 still sees the team and one of 4999 does not.
    return onlyJoinable_ && (team.curr_num >= team.need_num || team.power > myRole.combat_power);
  });
  noTeams_->setVisible(shownTeams_.empty());
  teamList_->flushView(shownTeams_.size());
}

void TeamBossSubView::fillTeam(Node& cell, const p_team_info& team) {
  const ui::Form form = form_.in(cell);
  form.left("leaderName", ui::newLabel(team.leader_name, {.color = ui::color::white2}));
  form.left("members", ui::newValueLine("队伍人数：", fmt::format("{}/{}", team.curr_num, team.need_num),
                                        ui::greenOrRed(team.curr_num < team.need_num)));
  form.left("power",
            ui::newValueLine("战斗需求：", team.power, ui::greenOrRed(myRole.combat_power >= team.power)));
  if (!team.password.empty()) form.centred("locked", ui::newSpr("#common/lock.png"));
  // The handler holds its own copy of the team, because the next message may replace the lists
  // behind the reference.
  form.centred("joinBtn", ui::newBlueButtonSmall("加 入"))->onClick([this, team] { join(team); });
  form.centred("teamLine", ui::new9Spr("#common/splitline.png", {800, 4}));
}

void TeamBossSubView::join(const p_team_info& team) {
  // Converting a double outside the range of int is undefined, hence the clamp first: 3000000000
  // becomes 2147483647.
  const int teamId = static_cast<int>(std::clamp<double>(team.team_id, 0, INT32_MAX));
  // An earlier password popup may belong to another team, so it goes before either way of joining.
  ui::removeSelf(passwordPopup_);
  if (team.password.empty())
    Dispatcher::dispatchEvent(EventType::REQUEST_TEAM_BOSS_JOIN, {.team_id = teamId});
  else
    passwordPopup_ = showTeamBossInputView(*this, *instance_, teamId);
}

// --- The waiting room ---

void TeamBossSubView::buildRoom() {
  constexpr int slots = 5;
  const ui::Form form = form_.renew(content_);
  // Slots count from 1. With two members, slots 1 and 2 show roles[0] and roles[1], and slots 3 to
  // 5 show the waiting sign.
  const auto fill = [this](Node& cell, int slot) {
    ui::addBackground(cell, "#teamBossSub/bg.png", 3);
    if (slot <= std::ssize(ownTeam_->roles)) return fillMember(cell, ownTeam_->roles[slot - 1]);
    ui::addChildEx(cell, ui::newSpr("#teamBossSub/ddjr.png"), {0.5f, 0.5f});
  };
  // The view is three cells wide, 3 × 254 = 762, so the five slots scroll sideways.
  memberList_ = form.centred(
      "memberList",
      ui::newSimpleTableview(
          {.dir = ui::Dir::HOR, .count = slots, .view = {762, 368}, .cell = {254, 368}, .fill = fill}));
  form.centred("leftArrow", ui::newSpr("#common/arrow_left.png"));
  form.centred("rightArrow", ui::newSpr("#common/arrow_right.png"));
  form.centred("leaveBtn", ui::newBlueButton("退出队伍"))->onClick([this] { operate(TeamBossOp::leave); });

  // A plain member gets the ready button, which showMembers() gives its caption and handler. The
  // leader gets the start and invite buttons instead.
  if (ownTeam_->leader_id != myRole.role_id) {
    readyBtn_ = form.centred("beginBtn", ui::newBlueButton());
    return showMembers();
  }
  form.centred("beginBtn", ui::newBlueButton("开始挑战"))->onClick([this] { operate(TeamBossOp::start); });
  TeamBossModel& model = TeamBossModel::getInstance();
  const auto invite = form.centred("inviteBtn", ui::newBlueButton("寻求队友"));
  invite->setGrey(model.inviteLocked);
  // The watch is handed to the button and not to the window, since each rebuild of the room makes
  // a new button.
  invite->keep(model.inviteLocked.watch([invite](bool locked) { invite->setGrey(locked); }));
  invite->onClick([this, &model] {
    model.lockTeamBossInviteState();
    operate(TeamBossOp::seek);
  });
}

void TeamBossSubView::showMembers() {
  memberList_->flushView();
  if (!readyBtn_) return;
  // Readiness is read from the stored members and not from the click. A player who is missing
  // among them counts as not ready.
  const bool ready = std::ranges::any_of(ownTeam_->roles, [](const p_team_role_info& member) {
    return member.role_id == myRole.role_id && member.ready;
  });
  readyBtn_->setString(ready ? "取消准备" : "准 备");
  // The handler is set together with the caption, so both follow the same state.
  readyBtn_->onClick([this, ready] { operate(ready ? TeamBossOp::unready : TeamBossOp::ready); });
}

void TeamBossSubView::fillMember(Node& cell, const p_team_role_info& member) {
  const ui::Form form = form_.in(cell);
  const p_skin& skin = member.skin;
  // The tens of `head` give the category and the units the sex: 21 gives 2 and 1. Values out of
  // range are clamped, so 57 gives 3 and 2.
  const int category = std::clamp(member.head / 10, 1, 3), sex = std::clamp(member.head % 10, 1, 2);
  form.add("figure",
           ui::createPlayerManager(category, sex, skin.weapon, skin.fashion ? skin.fashion : skin.clothes, 0,
                                   skin.stamp),
           At());
  form.centred("memberName", ui::newLabel(member.role_name, {.color = ui::color::white2}));
  form.centred("memberLevel",
               ui::newLabel(fmt::format("Lv.{}", member.level), {.size = 18, .color = ui::color::red}));
  const auto power = form.centred("memberPower", make<ui::AutoCenterPanel>(4));
  power->addNode(ui::newSpr("#teamBossSub/zdl.png"));
  power->addNode(ui::newLabelAtlas(std::max(member.power, 0), "number/teamBossSubNum.png", {12, 19}));

  // The leader's cell ends here, without a ready mark or a kick button, so leaders cannot kick
  // themselves.
  if (member.role_id == ownTeam_->leader_id) {
    form.centred("mark", ui::newSpr("#teamBossSub/leader.png"));
    return;
  }
  if (member.ready) form.centred("mark", ui::newSpr("#teamBossSub/ready.png"));
  if (ownTeam_->leader_id == myRole.role_id)
    form.centred("kickBtn", ui::newRedSmallButton("踢出队伍"))->onClick([id = member.role_id] {
      Dispatcher::dispatchEvent(EventType::REQUEST_TEAM_BOSS_KICK, {id});
    });
}

void TeamBossSubView::operate(int op) const {
  Dispatcher::dispatchEvent(EventType::REQUEST_TEAM_BOSS_OP, {op, instance_->fbID, myRole.role_id});
}
