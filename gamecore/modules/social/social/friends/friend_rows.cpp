/*
 * Draws rows of players and runs a list of candidates straight from a vector in the SocialModel.
 * The member pointer given at construction picks the vector and nothing is copied: a refresh only
 * counts the players again, and a row looks up its player when it is filled. The button of a row
 * and addAll() end in the same request, which carries a list of role ids.
 */
#include "gamecore/modules/social/social/friends/friend_rows.h"

#include "gamecore/manager/constants.h"
#include "gamecore/modules/social/social/player_head.h"
#include "gamecore/ui/empty_hint.h"

void fillFriendRow(Node& cell, const p_friend_info& player, bool lit, float levelInset) {
  const ui::LabelOptions look{.size = 18, .color = lit ? ui::color::white : ui::color::grey3};
  ui::addBackground(cell, "#common/itemBG.png", 2);
  ui::addChildEx(cell, newPlayerHead(player.category, player.sex, 46), {0, 0.5f}, {32, 0})->setGreyed(!lit);
  const std::string name =
      fmt::format("{}({})", player.role_name, GameConstants::categoryName(player.category));
  constexpr float nameLeft = 62, levelWidth = 56;
  const auto label =
      ui::addChildEx(cell, ui::newLabel(name, look), {0, 0.5f}, {nameLeft, 0}, anchored(0, 0.5f));
  // What is left between the name's left edge and the level. In a cell 384 wide with an inset of
  // 88 that is 384 - 62 - 56 - 88 = 178, so a name 200 wide is scaled to 0.89.
  const float room = cell.getContentSize().width - nameLeft - levelWidth - levelInset;
  label->setScale(std::min(1.0f, room / label->getContentSize().width));
  ui::addChildEx(cell, ui::newLabel(fmt::format("{}级", player.level), look), {1, 0.5f}, {-levelInset, 0},
                 anchored(1, 0.5f));
}

FriendCandidates::FriendCandidates(SocialModel::Friends SocialModel::*list, Event<>& changed, Size size,
                                   Text hint)
    : Node(size), list_(list), hint_(std::move(hint)) {
  ui::addBackground(*this, "#common/middleBj.png");
  rows_ = ui::addChild(
      *this,
      ui::newSimpleTableview({.view = {size.width - 6, size.height - 6},
                              .cell = {size.width - 6, 60},
                              .fill = [this](Node& cell, int row) { fill(cell, players().at(row - 1)); }}),
      at(3, 3));
  for (Event<>* event : {&changed, &EventType::ADD_FRIEND_SUCCESS})
    keep(Dispatcher::addEventListener(*event, [this] { refresh(); }));
  // The store may hold players already, so the first count doesn't wait for an event.
  refresh();
}

void FriendCandidates::refresh() {
  rows_->flushView(players().size());
  ui::hintIfEmpty(*rows_, hint_);
}

void FriendCandidates::fill(Node& cell, const p_friend_info& player) {
  fillFriendRow(cell, player, true, 88);
  // The id is copied, because the reference points into the store's vector, which can change while
  // the row is shown.
  ui::addChildEx(cell, ui::newBlueButtonSmall("添 加", {.size = 18, .box = {72, 36}}), {1, 0.5f}, {-46, 0})
      ->onClick([roleId = player.role_id] { add({roleId}); });
}

void FriendCandidates::add(const std::vector<double>& roleIds) {
  Dispatcher::dispatchEvent(EventType::REQUEST_ADD_FRIEND, {FriendList::FRIEND, roleIds});
}

void FriendCandidates::addAll() {
  std::vector<double> roleIds;
  for (const p_friend_info& player : players()) roleIds.push_back(player.role_id);
  if (!roleIds.empty()) add(roleIds);
}
