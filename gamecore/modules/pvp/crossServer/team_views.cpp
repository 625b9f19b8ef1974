// The small windows around a 3v3 match: teams to join, players to invite, the result, and a hint bubble.
#include "gamecore/common/feature.h"
#include "gamecore/common/reward_strip.h"
#include "gamecore/common/wire_goods.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/manager/constants.h"
#include "gamecore/manager/dormant.h"
#include "gamecore/modules/family/family/family_model.h"
#include "gamecore/modules/pvp/crossServer/cross_server_events.h"
#include "gamecore/modules/pvp/crossServer/cross_server_model.h"
#include "gamecore/modules/pvp/pvp_widgets.h"
#include "gamecore/modules/social/social/social_events.h"
#include "gamecore/modules/social/social/social_model.h"
#include "gamecore/proto/friend.h"
#include "gamecore/proto/provisional/pvp.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/desktop_keys.h"
#include "gamecore/ui/empty_hint.h"

namespace {

// Shows the small windows around a match and sends the server what the player picks in them. The
// two list windows fill a vector of their own from a shared model, then give the table its row
// count, and each row's button sends a request with the id of that row. The result window is built
// from the server message that travels with its opening event, and its button leads back to the
// sign-up window. The hint is a bare layer pushed onto the panel manager, which removes itself.
Own<Node> newRowButton(const Text& caption, std::function<void()> work) {
  auto button = ui::newBlueButtonSmall(caption);
  button->onClick(std::move(work));
  return button;
}

class BattleTeamListView : public ui::BasePanel {
 public:
  BattleTeamListView()
      : BasePanel({.style = ui::PanelStyle::medium, .size = {620, 500}, .title = "战队列表"}) {
    // Rows are counted from 1 and the vector from 0, so row 1 shows teams_[0]. The lambda reads
    // teams_ through this at the time of drawing, so it sees the latest list.
    const auto fill = [this](ui::ColumnTable::Row& row, int index) {
      const p_cross_4v4_team_summary& team = teams_[index - 1];
      row.text(team.team_name)
          .text(fmt::format("{}/3", team.member_num))
          .text(team.team_status == 0 ? "正常" : "匹配战斗中");
      // The id is copied into the closure: row and teams_ may have changed by the time the button
      // is pressed, and a reference would then point at another team or at nothing.
      row.put(
          newRowButton("申 请", [id = team.team_id] { ProtoManager::send(m_cross_4v4_team_join_tos{id}); }));
    };
    const auto table =
        ui::Form(*this, "BattleTeamListView")
            .add("list", ui::newColumnTable(
                             {.size = {584, 424},
                              .columns = {{"战队名称", 100}, {"战队人数", 250}, {"状态", 370}, {"", 510}},
                              .fill = fill,
                              .rowHeight = 64}));
    listen(EventType::M_CROSS_4V4_TEAM_INFO_TOC, [this, table] {
      const auto& listed = CrossServerModel::getInstance().teamInfo.team_list;
      // The same message also brings the player's own state to the sign-up window. One that lists
      // no teams leaves the rows here as they were.
      if (listed.empty()) return;
      // The copy comes before setCount, because fill indexes teams_ with row numbers up to that
      // count.
      teams_ = listed;
      table->setCount(teams_.size());
    });
    // Sent last, once the listener above is in place, so that the answer finds a table to fill.
    ProtoManager::send(m_cross_4v4_team_info_tos{});
  }

 private:
  std::vector<p_cross_4v4_team_summary> teams_;
};

/// Friends and family members who are online and high enough.
class InviteListView : public ui::BasePanel {
 public:
  InviteListView() : BasePanel({.style = ui::PanelStyle::medium, .size = {600, 500}, .title = "邀请队友"}) {
    const ui::Form form(*this, "InviteListView");
    tabs_ = form.add(
        "tabs",
        ui::newTabBar(
            {.labels = {"好友", "帮会成员"}, .off = "#common/redBtn2.png", .on = "#common/redBtn3.png"}),
        anchored(0, 0));
    form.box("background", {564, 376});
    // The column order must match the order of the calls in the static fill below: name, level,
    // class, then the button. The index counts from 1 here too.
    table_ = form.add(
        "list", ui::newColumnTable({.size = {550, 360},
                                    .columns = {{"", 100}, {"", 240}, {"", 340}, {"", 476}},
                                    .fill = [this](auto& row, int index) { fill(row, players_[index - 1]); },
                                    .rowHeight = 65}));
    tabs_->onButtonSelectChanged([this](int tab) { select(tab); });
    listen(EventType::GET_FRIENDLIST_SUCCESS, [this] { refresh(); });
    // Comes after tabs_ and table_ are set, since refresh uses both. It also sends the first
    // request for the friend list.
    select(friends);
  }

 private:
  // Numbered from 1 to match the tab bar, so the order here must follow its labels: friends is 1,
  // family is 2.
  enum Tab { friends = 1, family };

  // The friend list is asked for anew at each visit to its tab. Meanwhile refresh shows what the
  // model already holds, and GET_FRIENDLIST_SUCCESS calls refresh again when newer data has come.
  void select(int tab) {
    if (tab == friends) Dispatcher::dispatchEvent(EventType::REQUEST_FRIEND_LIST);
    refresh();
  }

  // The members are those that the family feature holds: asking for them would open the family's window.
  void refresh() {
    players_.clear();
    // The tab is read from the bar and not passed in, because refresh also runs when a friend list
    // arrives. If the family tab is showing by then, its rows are rebuilt and not replaced by
    // friends.
    if (tabs_->getSelectedIndex() == friends) {
      players_ = SocialModel::getInstance().getFriendListByType(FriendList::FRIEND);
    } else if (const auto& mine = FamilyModel::getInstance().getFamilyData()) {
      // Members are turned into friend records, so that one filter and one row filler serve both
      // tabs. Without family data the list stays empty and the hint appears.
      for (const auto& member : mine->family_info.members)
        players_.push_back({.role_id = member.role_id,
                            .level = member.role_level,
                            .is_online = member.online,
                            .category = member.category,
                            .role_name = member.role_name});
    }
    // A player exactly at lowestLevel stays in the list. The test against the own role id matters
    // for the family tab, whose members can include the player.
    std::erase_if(players_, [](const p_friend_info& player) {
      return !player.is_online || player.level < CrossServerModel::lowestLevel ||
             player.role_id == myRole.role_id;
    });
    // Set after the filter, when the vector has its final size; a count taken earlier would let
    // fill read past the end.
    table_->setCount(players_.size());
    ui::hintIfEmpty(table_->list(), "暂无可邀请的玩家");
  }

  static void fill(ui::ColumnTable::Row& row, const p_friend_info& player) {
    row.text(player.role_name).text(player.level).text(GameConstants::categoryName(player.category));
    row.put(newRowButton("邀 请",
                         [id = player.role_id] { ProtoManager::send(m_cross_4v4_team_invite_tos{id}); }));
  }

  Ref<ui::TabBar> tabs_;
  Ref<ui::ColumnTable> table_;
  std::vector<p_friend_info> players_;
};

// The result of a match: a picture and a verdict for the outcome, then honour, experience and the
// first item won.
class CSTVTFinishView : public ui::BaseLayer {
 public:
  // The message is dereferenced without a test. The mayOpen condition in TeamWindows guarantees
  // it, so this view must be opened through that registration.
  explicit CSTVTFinishView(const OpenClose& how) : BaseLayer(ui::Touches::swallowed, {498, 580}) {
    const auto& end = *how.get<m_cross_4v4_game_end_toc>();
    const Outcome outcome = outcomeOf(end.result);
    const ui::Form form(*this, "CSTVTFinishView");
    ui::addDimming(*this);
    form.picture("background", "#hallOfFameFinish/bg.png");
    // A result outside 0 to 2 has no picture and an empty verdict, and the rewards are still
    // listed.
    if (outcome.picture) form.picture("outcome", outcome.picture);
    form.richLine("greeting", markup("尊敬的{}:", Pvp::tinted(myRole.role_name, ui::color::green, 20)), 20);
    form.richLine("verdict", markup("你在本次比赛中{},获得:", Pvp::tinted(outcome.text, outcome.color, 20)),
                  20);
    form.richLine("honor", "荣誉:" + Pvp::tinted(end.reward_score, ui::color::green, 20), 20);
    form.richLine("experience", "经验:" + Pvp::tinted(end.reward_exp, ui::color::green, 20), 20);
    form.line("itemCaption", "道具:", {});
    // The empty test must come first, as front() on an empty list is undefined. An item that the
    // table doesn't know gets the same plain picture as no item at all.
    if (!end.prop_list.empty() && gameconfig::itemVO[end.prop_list.front().prop_id])
      form.centred("item", newRewardRow({goodsFrom(end.prop_list.front())}));
    else
      form.picture("item", "#common/goodsBj2.png");
    form.button("okBtn", ui::newBlueButton("确 定"), [] {
      Pvp::close(EventType::OPEN_CLOSE_CS_CSTVTFINISH_VIEW);
      Pvp::open(EventType::OPEN_CLOSE_CROSS_SERVER_THREE_VS_THREE_VIEW);
    });
  }

 private:
  // The defaults are what an unknown result gets. The text is an empty string and not null,
  // because it is always put into the verdict; the picture may be null and is tested before use.
  struct Outcome {
    const char *text = "", *picture = nullptr;
    Color color = ui::color::green;
  };

  // 0 is a defeat, 1 a draw and 2 a victory. Defeat alone names a colour, so the other two keep
  // the green default.
  static Outcome outcomeOf(int result) {
    switch (result) {
      case 0:
        return {"棋差一招,不幸落败", "#hallOfFameFinish/failue.png", ui::color::red};
      case 1:
        return {"棋逢对手,平局而终", "#hallOfFameFinish/pj.png"};
      case 2:
        return {"实力卓越,战绩辉煌", "#hallOfFameFinish/sl.png"};
      default:
        return {};
    }
  }
};

/// A hint over the dimmed screen, which any touch takes away.
class GirlTipsView : public ui::BaseLayer {
 public:
  explicit GirlTipsView(const std::string& hint) : BaseLayer(ui::Touches::swallowed, {400, 160}) {
    ui::closeOnEscape(*this);
    ui::addDimming(*this, 100);
    ui::addBackground(*this, "#common/tipsPanel.png");
    // Long hints wrap at 325, which leaves 37.5 on either side of the centred text in the 400 wide
    // layer.
    ui::addChildEx(
        *this,
        ui::newHtmlLabel(HtmlUtil::font(HtmlUtil::createHtmlExpression(hint), "#ffffff", 28), {.width = 325}),
        {0.5f, 0.5f}, {}, anchored(0.5f, 0.5f));
  }

  // Claiming the touch here is what lets onTouchEnded follow, so the hint goes when the finger is
  // lifted and not when it lands.
  bool onTouchBegan(const Touch&) override { return true; }
  void onTouchEnded(const Touch&) override { removeFromParent(); }
};

struct TeamWindows : Feature {
  void init() override {
    using namespace EventType;
    window<BattleTeamListView>(OPEN_CLOSE_BATTLE_TEAM_LIST_VIEW, {.dormant = true});
    window<InviteListView>(OPEN_CLOSE_INVITE_LIST_VIEW, {.dormant = true});
    // mayOpen refuses an opening event that carries no match result, which the view's constructor
    // relies on.
    window<CSTVTFinishView>(
        OPEN_CLOSE_CS_CSTVTFINISH_VIEW,
        {.sheets = {"allPlist/hallOfFameFinish.plist"},
         .mayOpen = [](const OpenClose& how) { return how.get<m_cross_4v4_game_end_toc>() != nullptr; },
         .dormant = true});
    // Not registered as a window: a closing event is ignored, since the layer takes itself away,
    // and an opening event without a string shows nothing.
    listen(OPEN_CLOSE_GIRL_TIPS_VIEW, [](const OpenClose& how) {
      const auto* hint = how.get<std::string>();
      if (how.tag == OpenClose::open && hint && Dormant::mayUse())
        PanelManager::pushView(make<GirlTipsView>(*hint));
    });
  }
};
const FeatureOf<TeamWindows> crossTeamWindows{"crossServer"};

}  // namespace
