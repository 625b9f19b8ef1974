// Signing up for the battle of three against three, alone or as a team.
#include "gamecore/common/feature.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/characters/role/role_events.h"
#include "gamecore/modules/commerce/exchangeShop/exchange_shop.h"
#include "gamecore/modules/commerce/exchangeShop/exchange_shop_events.h"
#include "gamecore/modules/pvp/crossServer/cross_server_events.h"
#include "gamecore/modules/pvp/crossServer/cross_server_model.h"
#include "gamecore/modules/pvp/pvp_widgets.h"
#include "gamecore/modules/social/chat/chat_events.h"
#include "gamecore/modules/social/social/social_events.h"
#include "gamecore/proto/provisional/pvp.h"
#include "gamecore/proto/records/unsent.h"
#include "gamecore/proto/role_score.h"
#include "gamecore/stores/my_role.h"

namespace {

// Lets a player sign up for a match alone or with a team, and redraws the lower part of the window
// whenever that state changes. Buttons only send requests; the answers come back as events, and
// listenToServer turns them into a mode, a countdown and a refresh. The mode and the team live in
// the shared CrossServerModel, while matching_ and nextSignUpTime_ belong to this window. A lone
// player also needs a team on the server, so a single sign-up takes two steps: create a team of
// one, then report it ready once the creation is confirmed.
class CSThreeVsThreeView : public ui::BasePanel {
  using Model = CrossServerModel;
  using Mode = Model::SignUpMode;

 public:
  CSThreeVsThreeView() : BasePanel({.title = "跨服3V3"}) {
    // Set before anything is drawn, because refresh and the listeners branch on it. Removing the
    // window puts it back to closed.
    cross().signUpMode = Mode::team;
    ui::whenRemoved(*this, [] { cross().signUpMode = Mode::closed; });
    form_.box("modesBg", {160, 560});
    form_.box("teamBg", {952, 420});
    form_.box("bottomBg", {952, 132});
    modes_ = form_.add("modes",
                       ui::newTabBar({.labels = {"组队模式", "单人模式"},
                                      .dir = ui::Dir::VER,
                                      .button = {140, 60},
                                      .off = "#common/redBtn2.png",
                                      .on = "#common/redBtn3.png",
                                      .gap = 8}),
                       anchored(0, 1));
    // The first callback can veto a change of tab and the second carries it out. The tab number is
    // cast to a Mode, and showMode casts it back, so the order of the labels must follow the
    // values of the enum.
    modes_->setMaySelect([this](int) { return mayChangeMode(); });
    modes_->onButtonSelectChanged([this](int tab) { changeMode(static_cast<Mode>(tab)); });
    today_ = form_.richLine("today", "今天已挑战:");
    honor_ = form_.line("honor", "荣誉:", {.size = 18, .color = ui::color::green});
    streak_ = form_.line("streak", "连胜:00000", {.size = 18, .color = ui::color::green});
    countdown_ = form_.line("countdown", "进入战场倒计时:0秒", {.size = 18, .color = ui::color::red});
    form_.button("exchangeBtn", ui::newBlueButton("荣誉兑换"),
                 [] { Pvp::open(EventType::OPEN_CLOSE_EXCHANGE_SHOP_VIEW, {.index = 2}); });
    form_.button("helpBtn", ui::newWenHaoButton(), [this] { showRules(); });
    // Listeners first, then a first drawing from what the model already holds, then the requests
    // whose answers bring it up to date.
    listenToServer();
    refresh();
    ProtoManager::send(m_cross_4v4_team_info_tos{});
    ExchangeShopController::m_role_score_query_tos(Model::honorScore);
  }

  // While matching runs the window stays open and shows a question whose confirmation does
  // nothing; the player has to cancel the matching first.
  void onCloseClickedHandler() override {
    if (!matching_) return BasePanel::onCloseClickedHandler();
    ui::confirm(*this, "当前正在匹配中,不能退出，请取消匹配后再退出？", [] {});
  }

 private:
  static Model& cross() { return Model::getInstance(); }
  static bool isSingle() { return cross().signUpMode == Mode::single; }
  static void leaveTeam() { ProtoManager::send(m_cross_4v4_team_leave_tos{}); }
  static void signUp() { ProtoManager::send(m_cross_4v4_team_ready_tos{}); }

  // --- What the server says ---

  void listenToServer() {
    using namespace EventType;
    listen(M_CROSS_4V4_TEAM_INFO_TOC, [this] {
      today_->setString("今天已挑战:" +
                        Pvp::tinted(fmt::format("{}次", cross().teamInfo.today_times), {238, 238, 0}));
      streak_->setString(fmt::format("连胜:{}", cross().teamInfo.lianshen));
      // A team of one that the server still knows brings the window back in single mode. In any
      // other case team mode is shown.
      showMode(cross().hasTeam(Model::soloTeam) ? Mode::single : Mode::team);
    });
    listen(M_CROSS_4V4_TEAM_CREATE_TOC, [this] {
      // In single mode the new team is merely the first half of a sign-up begun in offerMatching,
      // so the second half is sent at once. In team mode the captain still has to gather members,
      // so a notice is enough.
      isSingle() ? signUp() : NotifyOnScreen::add("创建战队成功！");
      refresh();
    });
    listen(M_CROSS_4V4_TEAM_JOIN_TOC, [this] { showMode(Mode::team); });
    listen(M_CROSS_4V4_TEAM_READY_TOC, [this](int enterTime) { countDownTo(enterTime); });
    listen(M_CROSS_4V4_TEAM_CANCEL_TOC, [this] {
      // A team of one exists just for the matching, so it is given up together with it. A full
      // team stays together after a cancel.
      if (isSingle()) leaveTeam();
      cleanReady();
    });
    // Leaving, being removed and a missed game all end the matching in the same way, and none of
    // these events carries data.
    for (Event<>* event :
         {&M_CROSS_4V4_TEAM_LEAVE_TOC, &M_CROSS_4V4_TEAM_KICK_TOC, &M_CROSS_4V4_GAME_MISS_TOC})
      listen(*event, [this] { cleanReady(); });
    listen(M_ROLE_SCORE_QUERY_TOC, [this](ScoreTotal total) {
      // The event may report other kinds of score, which must not overwrite the honour label.
      if (total.type == Model::honorScore) honor_->setString(fmt::format("荣誉:{}", total.score));
    });
  }

  /// The player is matching until then.
  void countDownTo(std::int64_t enterTime) {
    // Both steps belong together: offerMatching picks its button by matching_, so a change without
    // a refresh would leave the wrong button on screen.
    const auto setMatching = [this](bool on) {
      matching_ = on;
      refresh();
    };
    // Must come before the countdown starts. If the time is already past and done runs at once,
    // the false it sets has to be the last word.
    setMatching(true);
    ui::countDownTo(*countdown_, enterTime,
                    {.before = "进入战场倒计时:",
                     .show = [](int left) { return fmt::format("{}秒", left); },
                     .done = [setMatching] { setMatching(false); }});
  }

  // Ends the matching by way of a countdown to 0, a time long past, and relies on done to clear
  // matching_. With nextSignUpTime_ at 0 the wait in offerMatching is lifted too, so the player
  // can sign up again immediately.
  void cleanReady() {
    nextSignUpTime_ = 0;
    countDownTo(0);
  }

  // --- The two modes ---

  bool mayChangeMode() const {
    // A full team is tested first, so its message is the one shown when both reasons apply.
    if (cross().hasTeam(Model::fullTeam))
      NotifyOnScreen::add("加入多人战队无法切换单人模式,请先退出多人战队！");
    else if (matching_)
      NotifyOnScreen::add("匹配中，无法进行模式切换！");
    else
      return true;
    return false;
  }

  void changeMode(Mode mode) {
    // A team of one doesn't fit the other mode, so it is left before the switch. The new mode is
    // shown without waiting for the server's answer.
    if (cross().hasTeam(Model::soloTeam)) leaveTeam();
    showMode(mode);
  }

  // Also used for changes that come from the server, which is why it moves the tab itself. The
  // mode is stored first, since refresh reads it.
  void showMode(Mode mode) {
    cross().signUpMode = mode;
    modes_->onSetButtonSelected(static_cast<int>(mode));
    refresh();
  }

  void refresh() {
    // What depends on the mode hangs under state_ and is built anew each time, while the labels
    // made in the constructor stay. Don't keep references to nodes created below, as the next
    // refresh replaces them.
    const ui::Form form = form_.renew(state_);
    if (isSingle()) {
      form.add("myFigure", Pvp::newFigure(myRole.category, myRole.sex, myRole.skin));
      return offerMatching(form);
    }
    for (std::size_t place = 0; place < 3; ++place) showMember(form, place);
    // Both branches fill the same two button places. With a full team they are leave and match,
    // the second coming from offerMatching; without one they are create and list.
    if (cross().hasTeam(Model::fullTeam)) {
      form.button("firstBtn", ui::newBlueButton("退出战队"),
                  [this] { ui::confirm(*this, "你确定退出战队吗？", leaveTeam); });
      return offerMatching(form);
    }
    form.button("firstBtn", ui::newBlueButton("创建战队"), [] {
      ProtoManager::send(m_cross_4v4_team_create_tos{Model::fullTeam, Model::lowestLevel});
    });
    form.button("secondBtn", ui::newBlueButton("战队列表"),
                [] { Pvp::open(EventType::OPEN_CLOSE_BATTLE_TEAM_LIST_VIEW); });
  }

  // Adds the one button that starts or cancels the matching, for a lone player and for a full team
  // alike.
  void offerMatching(const ui::Form& form) {
    if (matching_) {
      form.button("secondBtn", ui::newRed2Button("取消匹配"), [this] {
        ui::confirm(*this, "确定要取消匹配？", [] { ProtoManager::send(m_cross_4v4_team_cancel_tos{}); });
      });
      return;
    }
    form.button("secondBtn", ui::newYellowButton("开始匹配"), [this] {
      if (GameGlobal.serverTime < nextSignUpTime_) return;  // a second sign-up would be refused, and end both
      // A team_id of 0 means no team yet. The ready request then follows from the
      // M_CROSS_4V4_TEAM_CREATE_TOC listener; with a team it can be sent straight away.
      if (cross().myTeam().team_id != 0)
        signUp();
      else
        ProtoManager::send(m_cross_4v4_team_create_tos{Model::soloTeam});
      // Pressed at server time 100, this gives 103: presses at 101 and 102 are ignored, and one at
      // 103 passes. cleanReady can lift the wait earlier.
      nextSignUpTime_ = GameGlobal.serverTime + 3;
    });
  }

  // --- The team ---

  static bool isCaptain() { return cross().myTeam().owner_id == myRole.role_id; }

  // The card is drawn before any test, so three cards show even without a team. In a team of two,
  // places 0 and 1 show figures and place 2 offers an invitation.
  void showMember(const ui::Form& team, std::size_t place) {
    const auto cell = team.box(fmt::format("member{}", place + 1), {284, 372}, "#csThreeeVsThree/bj2.png");
    const ui::Form form = team.in(*cell);
    const auto& members = cross().myTeam().member_list;
    if (!cross().hasTeam(Model::fullTeam) || members.empty()) return;
    if (place >= members.size()) {
      form.picture("touch", "#csThreeeVsThree/yq.png");
      form.button("touch", ui::newCustomButton({}, {}, {.box = {200, 250}}), [] {
        if (isCaptain()) return Pvp::open(EventType::OPEN_CLOSE_INVITE_LIST_VIEW);
        NotifyOnScreen::add("你不是队长,无法邀请好友/公会成员加入战队！");
      });
      return;
    }
    const p_cross_4v4_member& member = members[place];
    form.add("figure", Pvp::newFigure(member.category, member.sex, member.skin, 0.82f));
    form.label("name", member.role_name, {.color = ui::color::yellow, .stroke = true});
    // The menu's entries are things to do with somebody else, so the player's own figure gets no
    // button.
    if (member.role_id == myRole.role_id) return;
    // The member is copied, since the shared list may be replaced before the press. The menu hangs
    // on the panel and not on the card, so the card's position is added: a card at (300, 100) with
    // the button at (20, 40) gives (320, 140).
    form.button("touch", ui::newCustomButton({}, {}, {.box = {200, 250}}),
                [this, member, corner = cell->getPosition() + form["touch"]] { showMenu(member, corner); });
  }

  // The entries must keep the order of the enum in actOn. Removal comes last, so leaving it out
  // for anyone but the captain doesn't shift the other numbers.
  void showMenu(const p_cross_4v4_member& member, Vec2 place) {
    std::vector<Text> entries = {"私聊", "查看", "加为好友", "发送邮件"};
    if (isCaptain()) entries.push_back("移除战队");
    // Takes away the menu of a figure touched earlier, so that one at most is open.
    ui::removeSelf(menu_);
    menu_ =
        ui::addChild(*this,
                     make<ui::DropDownMenu>(ui::MenuOptions{
                         .names = entries, .listener = [this, member](int entry) { actOn(member, entry); }}),
                     at(place).anchor(0, 0.5f).z(99));
  }

  void actOn(const p_cross_4v4_member& member, int entry) {
    using namespace EventType;
    // Entries are counted from 1, so the second one arrives as 2, which is lookUp.
    enum { whisper = 1, lookUp, befriend, mail, kick };
    switch (entry) {
      case whisper:
        return Dispatcher::dispatchEvent(
            OPEN_CLOSE_CHAT_VIEW,
            {.index = CHAT_CHANNEL::PRIVATE, .data = ChatOpening{member.role_name, member.role_id}});
      case lookUp:
        return Dispatcher::dispatchEvent(REQUEST_LOOKUP_PLAYER, member.role_id);
      case befriend:
        return Dispatcher::dispatchEvent(REQUEST_ADD_FRIEND, {FriendList::FRIEND, {member.role_id}});
      case mail:  // players can't write letters, so the mail box takes no addressee
        return Pvp::open(OPEN_CLOSE_MAIL_VIEW);
      case kick:
        ui::confirm(*this, fillText("确定将%s移除战队吗?", member.role_name),
                    [id = member.role_id] { ProtoManager::send(m_cross_4v4_team_kick_tos{id}); });
    }
  }

  void showRules() {
    form_.in(*Pvp::showPopup(*this, {640, 340}, "活动规则"))
        .scrollingText("rules",
                       "跨服3V3活动介绍：<br/>"
                       "1.开服7天后，每周三、周六20:00-21:00开启。<br/>"
                       "2.等级达到120级即可单人或组队报名。<br/>"
                       "3.每30秒开始一轮匹配，每场战斗持续5分钟。<br/>"
                       "4.击败对方全部成员，或时间结束时存活人数更多的一方获胜。<br/>"
                       "5.己方全部阵亡，或时间结束时存活人数更少则判负。<br/>"
                       "6.时间结束时双方存活人数相同为平局。<br/>"
                       "7.连胜3场、5场、10场后，每场可获得额外荣誉。<br/>"
                       "8.道具奖励通过邮件发放。"_markup,
                       {580, 256}, {.size = 19, .lineGap = 4});
  }

  ui::Form form_{*this, "CSThreeVsThreeView"};
  Ref<ui::TabBar> modes_;
  Ref<ui::HtmlLabel> today_;
  Ref<Label> honor_, streak_, countdown_;
  // state_ is the part that refresh rebuilds; menu_ is the last menu opened on a team member.
  Ref<> state_, menu_;
  bool matching_ = false;
  // Server time before which another sign-up is ignored; 0 means no wait.
  std::int64_t nextSignUpTime_ = 0;
};

struct ThreeVsThreeWindow : Feature {
  void init() override {
    // The sheet is the one that the card pictures in showMember are named after, with the same odd
    // spelling in both places.
    window<CSThreeVsThreeView>(EventType::OPEN_CLOSE_CROSS_SERVER_THREE_VS_THREE_VIEW,
                               {.sheets = {"allPlist/csThreeeVsThree.plist"}, .dormant = true});
  }
};
const FeatureOf<ThreeVsThreeWindow> threeVsThreeWindow{"crossServer"};

}  // namespace
