/*
 * Keeps one icon for each type of push in the model's list and lines them up in the list's order.
 * updateView() compares the icons it has with the list, removes the outdated ones, creates the
 * missing ones and moves the rest. A click goes back to the model's list for the callback, so the
 * icons hold nothing but their type.
 */
#include "gamecore/modules/hud/mainUI/foot/push_view.h"

#include "gamecore/modules/hud/mainUI/main_screen_events.h"
#include "gamecore/modules/hud/mainUI/main_ui_model.h"
#include "gamecore/ui/ui.h"

namespace {

constexpr float pushSlot = 64;

/// "" for a type without an icon.
std::string_view pushPicture(int type) {
  using namespace PushType;
  switch (type) {
    case mail:
      return "#common/push_letter.png";
    case bagSpace:
      return "#common/push_beibaobuzu.png";
    case friendRequest:
      return "#common/push_tianjiahaoyou.png";
    case team:
      return "#common/push_team.png";
    case trade:
      return "#common/push_jiaoyi.png";
    case impeachment:
      return "#common/push_tanhe.png";
    case privateChat:
      return "#common/push_chat.png";
    case teamSummons:
      return "#common/push_teamZhaoHuan.png";
    case familySummons:
      return "#common/push_familyZhaoHuan.png";
    case fullOrb:
      return "#common/push_julingzhu.png";
    case miningReward:
      return "#common/push_mine.png";
    case innerPowerJade1:
      return "#common/push_merge_neigongyu.png";
    case innerPowerJade2:
      return "#common/push_merge_neigongyu2.png";
  }
  // The types to do with families share one picture; a type that is none of these gets no icon.
  const bool ofFamily = type == familyMerge || type == familyInvitation || type == familyApplication ||
                        (type >= furtherMergeFirst && type <= furtherMergeLast);
  return ofFamily ? "#common/push_merge_family.png" : "";
}

void runPush(int type) {
  const auto& pushes = MainUIModel::getInstance().getPushList();
  // Looked up at the time of the click, because the list may have changed since the icon was made.
  // If the entry is gone, nothing happens.
  if (const auto push = std::ranges::find(pushes, type, &PushEntry::type); push != pushes.end())
    notify(push->callback);
}

}  // namespace

MainUIPushView::MainUIPushView() : BaseLayer(ui::Touches::ignored, {4 * pushSlot, pushSlot}) {
  updateView();
  listen(EventType::UPDATE_MAINUI_PUSH_VIEW, [this] { updateView(); });
  listen(EventType::SHOW_HIDE_MAINUI_PUSH_VIEW_VISIBLE, [this](bool isShow) { setVisible(isShow); });
}

void MainUIPushView::updateView() {
  const MainUIModel& model = MainUIModel::getInstance();
  // Removes the node together with its entry in the map, so that a push of this type arriving
  // later gets a new icon.
  std::erase_if(iconsByType_, [&](const auto& entry) {
    if (model.hasPush(entry.first)) return false;
    ui::removeSelf(entry.second);
    return true;
  });
  // Places are 64 apart and start at 32, so the third push stands at 160.
  Vec2 place{pushSlot / 2, pushSlot};
  for (const PushEntry& push : model.getPushList()) {
    if (const std::string_view picture = pushPicture(push.type); !picture.empty()) {
      Ref<>& slot = iconsByType_[push.type];
      // An icon that exists is just moved, and its animation runs on undisturbed.
      if (!slot) slot = createIcon(push.type, picture);
      slot->setPosition(place);
    }
    place.x += pushSlot;  // one without an icon keeps its place too
  }
}

Ref<> MainUIPushView::createIcon(int type, std::string_view picture) {
  constexpr float seconds = 1.5f, bob = 10;
  // Two nodes, since both need a position: updateView() places the slot, while the actions move
  // the icon inside it.
  const Ref<> slot = ui::addChild(*this, ui::newNode());
  const auto icon = ui::addChild(slot, ui::newCustomButton({std::string(picture)}), at(3 * pushSlot, 0));
  icon->onClick([type] { runPush(type); });
  // Slides in from three places (192) to the right, going a little too far and back, then bobs up
  // and down by 10 without end.
  icon->runAction(action::sequence(action::easeBackOut(action::moveTo(seconds, {})),
                                   action::forever(action::sequence(action::moveBy(seconds, {0, bob}),
                                                                    action::moveBy(seconds, {0, -bob})))));
  if (type == PushType::mail) ui::addChildEx(icon, ui::newRedPoint(), {1, 1}, {-9, -9})->setScale(0.7f);
  return slot;
}
