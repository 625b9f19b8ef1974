/*
 * Builds a window over the stored applications: one button empties the store and raises the event
 * its list listens to, the other asks to add everyone listed.
 */
#include "gamecore/modules/social/social/friends/friend_apply_view.h"

#include "gamecore/modules/social/social/friends/friend_rows.h"

FriendApplyView::FriendApplyView()
    : BasePanel({.style = ui::PanelStyle::medium, .size = {420, 450}, .title = "好友"}) {
  const ui::Form form(*this, "FriendApplyView");
  form.add("desc", ui::newLabel("以下玩家添加你为好友", {.color = ui::color::orange2}));
  const auto list = form.add(
      "list", make<FriendCandidates>(&SocialModel::applyFriendList, EventType::RECEIVE_OTHER_APPLY_FRIEND,
                                     Size{390, 286}, "暂无好友申请"));
  form.add("refuseBtn", ui::newRed2Button("一键拒绝"))->onClick([] {
    // The list reads this same vector when it refreshes, so it is cleared before the event is
    // raised.
    SocialModel::getInstance().applyFriendList.clear();
    Dispatcher::dispatchEvent(EventType::RECEIVE_OTHER_APPLY_FRIEND);
  });
  form.add("addBtn", ui::newBlueButton("一键添加"))->onClick([list] { list->addAll(); });
}
