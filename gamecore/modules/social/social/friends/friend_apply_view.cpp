#include "gamecore/modules/social/social/friends/friend_apply_view.h"

#include "gamecore/modules/social/social/friends/friend_rows.h"

FriendApplyView::FriendApplyView()
    : BasePanel({.style = ui::PanelStyle::medium, .size = {420, 450}, .title = "好友"}) {
  const Layout layout{"FriendApplyView"};
  ui::addChildAuto(layout, *this, ui::newLabel("以下玩家添加你为好友", {.color = ui::color::orange2}),
                   "desc");
  const auto list =
      ui::addChildAuto(layout, *this,
                       make<FriendCandidates>(&SocialModel::applyFriendList,
                                              EventType::RECEIVE_OTHER_APPLY_FRIEND, Size{390, 286}),
                       "list");
  ui::addChildAuto(layout, *this, ui::newRed2Button("一键拒绝"), "refuseBtn")->onClick([list] {
    list->clear();
  });
  ui::addChildAuto(layout, *this, ui::newBlueButton("一键添加"), "addBtn")->onClick([list] {
    list->addAll();
  });
}
