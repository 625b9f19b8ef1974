/*
 * Shows three lists of players that fold under headers. The constructor asks for the lists, and
 * createMenu() builds the menu, all folded, whenever an answer arrives. A click on a header
 * changes openList_, after which unfold() slides the headers and replaces the table; refresh()
 * only brings counts, ranks and the number of rows up to date. Header positions counted from 1
 * double as list numbers throughout, and a click on a row opens the actions that belong to the
 * open list.
 */
#include "gamecore/modules/social/social/friends/friend_view.h"

#include "gamecore/manager/constants.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/social/social/friends/add_friend_view.h"
#include "gamecore/modules/social/social/friends/friend_rows.h"
#include "gamecore/modules/social/social/menus/player_actions.h"
#include "gamecore/modules/social/social/player_head.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/stores/role_events.h"

namespace {

constexpr float headerStep = 39;
constexpr Size listArea{400, 295};
// Room for three headers and one open list, since no two are open together: 295 + 3 * 39 = 412.
constexpr Size menuSize{listArea.width, listArea.height + 3 * headerStep};

/// Of the middle of a header, while the lists above it are folded.
Vec2 headerPlace(int list) {
  // Lists count from 1, and the half step leads to the middle of a header: 392.5, 353.5 and 314.5
  // for lists 1, 2 and 3.
  return {menuSize.width / 2, menuSize.height - headerStep * (static_cast<float>(list) - 0.5f)};
}

// Both lists are template arguments, so each instance is a plain function that fits the Work
// pointer of an entry.
template <int from, int to>
void moveBetweenLists(const PlayerMenuSubject& other) {
  PlayerAction::addTo<to>(other);
  // The request names only the list to add to, so the store is told separately which list the
  // player comes from.
  SocialModel::getInstance().listMoves.push_back({other.role_id, from, to});
}

std::vector<PlayerActionPanel::Entry> actionsOfList(int list) {
  using namespace PlayerAction;
  using namespace FriendList;
  if (list == FRIEND)
    return {{"查看信息", lookUp},
            {"私聊", whisper},
            {"交易", trade},
            {"删除好友", removeFrom<FRIEND>},
            {"邀请入队", inviteToTeam},
            {"拉入黑名单", moveBetweenLists<FRIEND, BLACK>}};
  if (list == ENEMY)
    return {{"查看信息", lookUp},
            {"私聊", whisper},
            {"交易", trade},
            {"添加好友", moveBetweenLists<ENEMY, FRIEND>},
            {"拉入黑名单", moveBetweenLists<ENEMY, BLACK>},
            {"删除仇人", removeFrom<ENEMY>}};
  // What remains is the blacklist, which offers neither trade nor a team invitation.
  return {{"查看信息", lookUp},
          {"私聊", whisper},
          {"添加好友", moveBetweenLists<BLACK, FRIEND>},
          {"取消黑名单", removeFrom<BLACK>}};
}

}  // namespace

FriendView::FriendView()
    : BasePanel({.style = ui::PanelStyle::medium, .size = {440, 640}, .title = "好 友"}) {
  addOwnCard();
  form_.corner("menuBg", ui::new9Spr("#common/middleBj.png", {menuSize.width + 8, menuSize.height + 8}));
  form_.add("addBtn", ui::newBlueButton("添加好友"))->onClick([this] {
    ui::addChildEx(*this, make<AddFriendView>(), {0.5f, 0.5f}, {}, anchored(0.5f, 0.5f).z(60));
  });

  // The listeners are in place before the request goes out, so its answer can't be missed. A
  // refresh() before the menu exists finds no headers and no table, and changes nothing.
  listen(EventType::GET_FRIENDLIST_SUCCESS, [this] { createMenu(); });
  listen(EventType::ADD_FRIEND_SUCCESS, [this] { refresh(); });
  listen(EventType::DELETE_FRIEND_SUCCESS, [this] { refresh(); });
  Dispatcher::dispatchEvent(EventType::REQUEST_FRIEND_LIST);
}

void FriendView::addOwnCard() {
  const auto line = [this](std::string_view key, const std::string& text) {
    return form_.left(key, ui::newLabel(text, {.size = 18}));
  };
  form_.add("head", newPlayerHead(myRole.category, myRole.sex, 80));
  line("name", "名字：" + myRole.role_name);
  line("category", fmt::format("职业：{}", GameConstants::categoryName(myRole.category)));
  const auto level = line("level", fmt::format("等级：{}", myRole.level));
  listen(EventType::ROLE_LEVEL_CHANGED, [level] { level->setString(fmt::format("等级：{}", myRole.level)); });
}

void FriendView::createMenu() {
  ui::removeSelf(menu_);
  // A header's position stands for its list, so the old ones must go before three new ones are
  // pushed.
  headers_.clear();
  openList_ = 0;
  menu_ = form_.add("menu", ui::newNode(menuSize));
  // The order must follow the list numbers, because unfold() and refresh() number the headers from
  // 1 as they loop.
  addHeader(FriendList::FRIEND, "我的好友");
  addHeader(FriendList::ENEMY, "我的仇人");
  addHeader(FriendList::BLACK, "黑名单");
  refresh();
}

void FriendView::addHeader(int list, std::string_view title) {
  // Headers lie above the table, which appears at once while they still take 0.1 seconds to slide
  // out of its way.
  const auto button = ui::addChild(
      menu_, ui::newCustomButton({"#common/longBtn2.png"}, {}, {.box = {menuSize.width, headerStep - 1}}),
      at(headerPlace(list)).z(1));
  button->onClick([this, list] { toggle(list); });
  const auto label = [&](std::string_view key, std::string_view text, Color color) {
    return form_.in(button).add(key, ui::newLabel(text, {.size = 18, .color = color}),
                                anchored(0, 0.5f).z(1));
  };
  label("headerTitle", title, ui::color::white2);
  headers_.push_back({button, form_.in(button).add("headerArrow", ui::newSpr("#friend/arrow.png")),
                      label("headerCount", "", ui::color::green),
                      label("headerRank", "", ui::color::orange2)});
  headers_.back().arrow->setRotation(-90);
}

void FriendView::toggle(int list) {
  // exchange() stores the new time and yields that of the click before, so a second click is
  // dropped while the server time stands still: after a click at 100, another at 100 does nothing
  // and one at 101 counts.
  if (std::exchange(lastToggled_, GameGlobal.serverTime) == GameGlobal.serverTime) return;
  // A click on the open header folds it again.
  openList_ = openList_ == list ? 0 : list;
  unfold();
}

void FriendView::unfold() {
  for (int list = 1; const Header& header : headers_) {
    // Only headers after the open one give way. With list 1 open, headers 2 and 3 go from 353.5
    // and 314.5 down to 58.5 and 19.5.
    const float drop = openList_ != 0 && list > openList_ ? listArea.height : 0;
    header.button->runAction(action::moveTo(0.1f, headerPlace(list) - Vec2{0, drop}));
    header.arrow->setRotation(list == openList_ ? 0 : -90);
    ++list;
  }
  ui::removeSelf(rows_);
  if (openList_ == 0) return;
  const SocialModel::Friends& players = SocialModel::getInstance().getFriendListByType(openList_);
  // This function and the select handler outlive the call and keep the reference, so the list
  // object must stay in place as long as the table is used.
  const auto fill = [&players](Node& cell, int row) {
    const p_friend_info& player = players.at(row - 1);
    fillFriendRow(cell, player, player.is_online, 18);
  };
  // The table fills the gap under its header. For list 1 its y is 392.5 - 19.5 - 295 = 78, where
  // the step of header 2 begins: 58.5 + 19.5.
  rows_ = ui::addChild(
      menu_,
      ui::newSimpleTableview(
          {.count = players.size(), .view = listArea, .cell = {listArea.width, 59}, .fill = fill}),
      at(0, headerPlace(openList_).y - headerStep / 2 - listArea.height));
  rows_->setSelectItemHandler([this, &players](int row) { createFunView(players.at(row - 1)); });
}

void FriendView::refresh() {
  const SocialModel& social = SocialModel::getInstance();
  for (int list = 1; const Header& header : headers_) {
    const auto [online, total] = social.getFriendListNum(list);
    header.count->setString(fmt::format("[{}/{}]", online, total));
    // The blacklist shows no rank; its label keeps the empty text from addHeader().
    if (list != FriendList::BLACK)
      header.rank->setString(fmt::format("(等级排行:{})", social.getMyLevelRankInList(list)));
    ++list;
  }
  // While all lists are folded there is no table, and openList_ is 0, which names no list.
  if (rows_) rows_->flushView(social.getFriendListByType(openList_).size());
}

void FriendView::createFunView(const p_friend_info& player) {
  // The panel isn't modal, so a touch on another row can come while it is open; the new panel
  // takes its place.
  ui::removeSelf(funView_);
  funView_ =
      form_.add("funView",
                make<PlayerActionPanel>(PlayerMenuSubject{player.role_name, player.role_id},
                                        actionsOfList(openList_), PlayerActionPanel::Look{.modal = false}),
                At().z(55));
}
