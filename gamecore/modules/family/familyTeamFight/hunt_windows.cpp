/*
 * Builds the two dialogs that come before the fight. The first asks the server for the mission, or
 * sends a player without a team to create or join one. The second shows the packet it was opened
 * with: the grades, the rewards for the player's own grade and the conditions that each member
 * meets. Their buttons only send requests or events, and neither dialog waits for an answer.
 */
#include "gamecore/common/reward_strip.h"
#include "gamecore/common/wire_goods.h"
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/family_killevil.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/family/familyTeamFight/hunt_views.h"
#include "gamecore/modules/social/social/social_events.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/long_text.h"

FamilyTeamManagerView::FamilyTeamManagerView() : Dialog("FamilyTeamManagerView", "", {680, 520}) {
  setTitleLabel("#familyTeamFight/title.png");
  form_.picture("picture", "#familyTeamFight/bg.png");
  form_.picture("conditionCaption", "#familyTeamFight/managerLabel.png");
  form_.line("grade", "1转", {.color = ui::color::green});
  form_.paragraph("rules", ui::helpText(139), {.width = 590, .size = 20});
  form_.button("startBtn", ui::newRed2Button("开始诛魔"), [this] {
    if (myRole.team_id > 0) return void(ProtoManager::send(m_family_zhumo_mission_tos{}));
    // Neither choice takes the mission afterwards; the player presses the start button again once
    // in a team.
    ui::createAlertView(
        *this, {.desc = "您当前没有队伍，是否创建队伍或者加入队伍？",
                .btns = {{"创建队伍", [] { Dispatcher::dispatchEvent(EventType::REQUEST_TEAM_CREATE); }},
                         {"加入队伍", [] {
                            Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_TEAM_VIEW,
                                                      {.index = TeamTab::requests});
                          }}}});
  });
}

FamilyTeamEntryView::FamilyTeamEntryView(const OpenClose& how)
    : Dialog("FamilyTeamEntryView", "", {680, 600}) {
  // Copied into the member because the table's fill function reads it after the constructor's
  // argument is gone. Opened without a packet, the dialog keeps the default panel.
  if (const auto* panel = how.get<m_family_zhumo_panel_toc>()) panel_ = *panel;
  setTitleLabel("#familyTeamFight/title.png");
  form_.picture("picture", "#familyTeamFight/bg.png");
  form_.picture("conditionCaption", "#familyTeamFight/entryLabel.png");
  form_.line("grades", fmt::format("{}-{}转", panel_.grade_min, panel_.grade_max),
             {.color = ui::color::green});
  form_.picture("rewardCaption", "#familyTeamFight/fbinfo.png");
  std::vector<GoodsPtr> showcase;
  // Both ends of a row's range count, so a row from 2 to 4 serves grades 2, 3 and 4. The first
  // matching row wins, and without one the reward row stays empty.
  const auto band = std::ranges::find_if(gameconfig::family_killevil, [](const FamilyKillevilRow& row) {
    return row.grade_min <= myRole.grade && myRole.grade <= row.grade_max;
  });
  if (band != gameconfig::family_killevil.end())
    for (const std::int64_t item : gameconfig::numbers(band->itemshow))
      showcase.push_back(goodsFrom(static_cast<int>(item), 1));
  form_.add("rewards", newRewardRow(showcase, {.step = 82, .width = 290}), anchored(0, 0));

  const auto fill = [this](ui::ColumnTable::Row& row, int index) {
    // Row numbers start at 1. The count set below is the size of this same list, which keeps the
    // index within it.
    const p_zhumo_member& member = panel_.member_info[index - 1];
    row.text(member.name, ui::color::white);
    // The flags must stay in the order of the columns: distance, grade, number of runs. Swapping
    // two would put a result under the wrong heading without any error.
    for (const bool met : {member.is_distance, member.is_grade, member.is_num})
      row.text(met ? "满足" : "不满足", met ? ui::color::green : ui::color::red);
  };
  form_
      .add("members",
           ui::newColumnTable({.size = {600, 200},
                               .columns = {{"队员", 105}, {"距离", 275}, {"转生", 405}, {"次数", 535}},
                               .fill = fill,
                               .rowHeight = 39,
                               .fontSize = 20,
                               .skin = ui::ColumnTable::faint}))
      ->setCount(panel_.member_info.size());
  form_.button("gatherBtn", ui::newBlueButton("集合队友"),
               [] { ProtoManager::send(m_family_zhumo_gather_tos{}); });
  form_.button("enterBtn", ui::newRed2Button("进入副本"),
               [] { ProtoManager::send(m_family_zhumo_enter_tos{}); });
}
