/*
 * Lets the player search for others by name and add them as friends, one by one or all at once. A
 * search only sends the request; the list of candidates is built on SocialModel's results and the
 * success event.
 */
#include "gamecore/modules/social/social/friends/add_friend_view.h"

#include "gamecore/common/texts.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/social/social/friends/friend_rows.h"

AddFriendView::AddFriendView()
    : BasePanel({.style = ui::PanelStyle::medium, .size = {417, 433}, .title = "好友添加"}) {
  const ui::Form form(*this, "FriendView");
  setAnchorUsed(true);
  ui::addDimming(*this, 110);
  name_ = form.add("nameInput", ui::newEditBox({262, 42}, {.size = 18, .placeholder = "请输入玩家名字"}));
  name_->onEnded([this] { checkLength(); });
  form.add("findBtn", ui::newBlueButton("查 找", {.box = {112, 42}}))->onClick([this] { search(); });
  const auto results = form.add(
      "results", make<FriendCandidates>(&SocialModel::searchResults, EventType::SEARCH_FRIEND_SUCCESS,
                                        Size{386, 248}, "暂无查找结果"));
  // An empty list gets a tip instead of a request.
  form.add("addAllBtn", ui::newBlueButton("一键添加"))->onClick([results] {
    if (results->empty()) return ui::showTip("请先选择加为好友的玩家");
    results->addAll();
  });
}

void AddFriendView::checkLength() {
  constexpr int longestName = 22;
  // The length is what calStrTotalByte counts, not characters. A name of 22 stays; a longer one is
  // cleared entirely, not cut.
  if (GameUtil::calStrTotalByte(name_->getText()) <= longestName) return;
  ui::showTip("输入内容过长");
  name_->setText("");
}

void AddFriendView::search() {
  if (name_->getText().empty()) return ui::showTip("玩家名字不能为空");
  ProtoManager::send(m_friend_find_tos{name_->getText()});
}
