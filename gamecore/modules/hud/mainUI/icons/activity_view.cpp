/*
 * Lays out the icon rows from the configuration and folds them into the arrow and out again.
 * rebuildRow decides which icons exist, placeIcons where they stand, and setFolded is the one
 * place that changes isHide_. Folded icons are hidden but stay in rows_, so they still refresh and
 * keep their bubbles. While they are folded, the arrow shows a bubble on their behalf; setFolded
 * asks for it through QIPAO_TIPS_ACTIVITY, which this class hears itself.
 */
#include "gamecore/modules/hud/mainUI/icons/activity_view.h"

#include <algorithm>

#include "gamecore/animation/animation_manager.h"
#include "gamecore/common/device_memory.h"
#include "gamecore/common/guide.h"
#include "gamecore/common/map_kinds.h"
#include "gamecore/config/tables/activity.h"
#include "gamecore/config/tables/map_client_vo.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/hud/mainUI/icons/corner_buttons.h"
#include "gamecore/modules/hud/mainUI/main_screen.h"
#include "gamecore/modules/services/setting/setting_model.h"
#include "gamecore/util/replace.h"

namespace {

constexpr float foldSeconds = 0.2f, rowPitch = 91, iconWidth = 72;
// A tag of its own lets glide stop an earlier glide without ending other actions on the node.
constexpr int foldAction = 1;
// A running activity has the bubble 1000 plus its number, so activity 12 uses 1012.
constexpr int bossOnArrow = 35, bossOnIcon = 36, firstActivityBubble = 1000;  // rows of tuisong

QiPaoTips* bubbleOn(const Node& host) { return dynamic_cast<QiPaoTips*>(host.getChildByTag(QiPaoTips::tag)); }

/// By the name that the activity has in the hall.
Markup hasBegun(int activity) {
  const ActivityRow* row = gameconfig::activity[activity];
  return row ? markup("<font color='#0edb34'>{}</font>已开启，立即参与！", row->actName) : Markup();
}

/// Moves there and is shown or hidden on the way; without a time, at once.
void glide(Node& node, Vec2 to, float scale, bool shown, float seconds) {
  node.stopActionByTag(foldAction);
  // A node that appears must be visible before it moves, while one that leaves is hidden only on
  // arrival.
  if (shown || seconds == 0) node.setVisible(shown);
  if (seconds == 0) {
    node.setPosition(to);
    return node.setScale(scale);
  }
  node.runAction(
      action::sequence(action::parallel(action::moveTo(seconds, to), action::scaleTo(seconds, scale)),
                       shown ? action::show() : action::hide()),
      foldAction);
}

}  // namespace

// The arrow and the artifact's node are made before the first fold, because placing reads the
// arrow's position and setFolded moves both groups. foldByMap comes last, when everything it moves
// is there.
MainUIActivityView::MainUIActivityView(float screenWidth, const MainUIConfig& config)
    : config_(config), screenWidth_(screenWidth) {
  arrowBtn_ = form_.add("arrowBtn", make<FoldArrow>(), At().z(20));
  arrowBtn_->onClick([this] { setFolded(!isHide_); });
  ui::addChild(*this, make<MainUICornerButtons>(), At().z(10));
  shenqiIconBg_ = form_.centred("shenqiIconBg", ui::newNode({88, 88}));
  initShenQiNoticeIcon();
  const auto rebuildRows = [this] {
    for (int floor = 1; floor <= MainUIConfig::floors; ++floor) rebuildRow(floor);
  };
  rebuildRows();

  using namespace EventType;
  const auto refresh = [this](std::string_view key) {
    if (const auto icon = find(key)) icon->refresh();
  };
  listen(REQUEST_MODIFY_MAINUI_ICON, [this, refresh](const IconsChange& change) {
    // Without a key the set of icons in a row has changed; with one, only the look of that icon.
    change.key.empty() ? rebuildRow(change.floor) : refresh(change.key);
  });
  listen(REFRESH_MAINICON_RED_NOTICES, refresh);
  listen(ROLE_LEVEL_CHANGED, rebuildRows);
  listen(CHANGED_MAP_A, [this] { foldByMap(); });
  listen(SHOW_HIDE_REWARD_ICON, [this] { initShenQiNoticeIcon(); });
  listen(QIPAO_TIPS_ACTIVITY,
         [this](const std::optional<BossBubble>& boss) { boss ? showBossBubble(*boss) : showArrowBubble(); });
  listen(GUIDE_ONCLICK_MAINACTIVITY_BTN, [this](const IconGuide& guide) {
    // find and not getActivityBtnByKey, since the icon may still be folded away at this point.
    const auto icon = find(guide.key);
    if (!icon) return;
    setFolded(false);
    ui::newGuideTip(*icon, {.type = GuideSide::below});
  });
  foldByMap();
}

Ref<ActivityIcon> MainUIActivityView::getActivityBtnByKey(std::string_view key) const {
  return isHide_ ? nullptr : find(key);
}

Ref<ActivityIcon> MainUIActivityView::getBtnByFloorWeight(int floor, int weight) const {
  const RightTopIcon* icon = config_.getRightTopConfigByFloorWeight(floor, weight);
  return icon ? getActivityBtnByKey(icon->key) : nullptr;
}

// Finds folded icons too, which the public getters hold back because those lie hidden at the
// arrow.
Ref<ActivityIcon> MainUIActivityView::find(std::string_view key) const {
  for (const Row& row : rows_)
    for (const auto& icon : row)
      if (icon->config().key == key) return icon;
  return nullptr;
}

// --- The rows ---

void MainUIActivityView::rebuildRow(int floor) {
  // Floors count from 1, rows_ from 0.
  if (floor < 1 || floor > MainUIConfig::floors) return;
  Row now;
  for (const RightTopIcon* config : config_.getTopSystemOpenConfig(floor)) {
    // An icon that is already there is reused, with its countdown and any bubble on it. Only those
    // that the new list no longer names are removed below.
    Ref<ActivityIcon> icon = find(config->key);
    if (icon)
      icon->refresh();
    else  // An upper row lies in front, with its bubbles and guide arrows.
      icon = ui::addChild(*this, make<ActivityIcon>(*config), At().z(MainUIConfig::floors + 1 - floor));
    now.push_back(icon);
  }
  Row& row = rows_[floor - 1];
  for (const auto& icon : row)
    if (std::ranges::find(now, icon.get(), &Ref<ActivityIcon>::get) == now.end()) icon->removeFromParent();
  row = std::move(now);
  placeIcons(0);
}

void MainUIActivityView::placeIcons(float seconds) {
  // Each row starts at the right and grows to the left. An empty row still takes its height, so
  // the rows below it do not move up.
  Vec2 rowStart = form_["firstIcon"];
  for (const Row& row : rows_) {
    const float step = slotStep(row);
    Vec2 slot = rowStart;
    for (const auto& icon : row) {
      glide(*icon, isHide_ ? arrowBtn_->getPosition() : slot, 1, !isHide_, seconds);
      icon->enable(!isHide_);
      slot.x -= step;
    }
    rowStart.y -= rowPitch;
  }
}

/// A full row closes up rather than reach under the target's head (row 1) or the player's.
float MainUIActivityView::slotStep(const Row& row) const {
  constexpr float usual = 88;
  if (row.size() < 2) return usual;
  // From the first icon to the point where the row must end, which is measured from the left edge
  // of the screen. With 600 of room, 8 icons stand 600 / 7 = 85 apart, 5 icons the usual 88, and
  // 15 icons 72, the least allowed, even if they then reach too far. The row is recognised by its
  // address, so it must be the element of rows_ and not a copy.
  const float room =
      screenWidth_ + form_["firstIcon"].x - form_[&row == &rows_[0] ? "endOfRow1" : "endOfOtherRows"].x;
  return std::floor(std::clamp(room / static_cast<float>(row.size() - 1), iconWidth, usual));
}

void MainUIActivityView::setFolded(bool folded) {
  // Without a change nothing moves, but the arrow and its bubble are still brought up to date
  // below.
  if (std::exchange(isHide_, folded) != folded) {
    placeIcons(foldSeconds);
    glide(*shenqiIconBg_, folded ? arrowBtn_->getPosition() : form_["shenqiIconBg"], folded ? 0.2f : 1,
          !folded, foldSeconds);
  }
  // Reads isHide_ when the time is up, not the argument, so after two quick clicks the arrow shows
  // the last state.
  after(foldSeconds, [this] {
    arrowBtn_->setTurned(isHide_);
    Dispatcher::dispatchEvent(EventType::QIPAO_TIPS_ACTIVITY, std::nullopt);
  });
}

void MainUIActivityView::foldByMap() {
  const MapClientVoRow* map = gameconfig::mapClientVO[GameGlobal.map.mapId];
  setFolded((map && map->isHideActIcon) || GameUtil::isGuanQiaMap());
}

// --- The artifact ---

void MainUIActivityView::initShenQiNoticeIcon() {
  // Built anew each time. Without a button from the guest the node stays, but empty.
  shenqiIconBg_->removeAllChildren();
  auto [button, caption] = MainScreen::guests.artifactIcon();
  if (!button) return;
  ui::addChildEx(shenqiIconBg_, ui::newSpr("#mainui/icon_shenqi_fame.png"), {0.5f, 0.5f});
  AnimationManager::showEffect("god_icon_shenqi", "god_icon_shenqi", *shenqiIconBg_,
                               ui::pointIn(*shenqiIconBg_, {0.5f, 0.5f}));
  ui::addChildEx(shenqiIconBg_, std::move(button), {0.5f, 0.5f}, {}, anchored(0.5f, 0.5f));
  if (caption) ui::addChildEx(shenqiIconBg_, std::move(caption), {0.5f, 0}, {0, -8}, anchored(0.5f, 0.5f));
}

// --- Bubbles ---

/// It speaks for an icon that is folded away. A touch on it brings the icons back and presses that one.
void MainUIActivityView::showOnArrow(int id, const Markup& text, std::string_view icon) {
  // The touch handler keeps the icon's key as a view, so callers must pass text that lasts, such
  // as a literal.
  const auto bubble = ui::showQiPaoTips(*arrowBtn_, id, {.text = text});
  if (!bubble) return;
  bubble->onTouch(
      {.began = [bubble](const Touch& touch) { return bubble->containsWorldPoint(touch.location); },
       .ended =
           [this, icon](const Touch&) {
             // Unfolding comes first because it enables the icons at once, without waiting for the
             // glide, so the click below meets an enabled icon.
             setFolded(false);
             if (const auto unfolded = find(icon)) unfolded->click();
           }});
}

void MainUIActivityView::showBossBubble(const BossBubble& boss) {
  const auto icon = find("tiaozhanboss");
  if (!icon) return;
  // No bubble is wanted any more. On the arrow only the boss's own is removed; one for an activity
  // stays.
  if (boss.qiPaoId <= 0) {
    ui::removeSelf(bubbleOn(*icon));
    if (QiPaoTips* bubble = bubbleOn(*arrowBtn_); bubble && bubble->config().id == bossOnArrow)
      bubble->removeFromParent();
    return;
  }
  const TuisongRow* row = gameconfig::tuisong[bossOnArrow];
  if (boss.tipText.empty() || !row) return;
  // The name is escaped before it goes into the markup, so that its characters cannot be read as
  // tags.
  const Markup text = Markup::of(replaceAll(row->desc, "bossName", Markup::escaped(boss.tipText)));
  ui::showQiPaoTips(*icon, bossOnIcon, {.below = true, .text = text});
  if (isHide_) showOnArrow(bossOnArrow, text, "tiaozhanboss");
}

/// While the rows are folded, the arrow tells what they would: of a running activity, else of a boss.
void MainUIActivityView::showArrowBubble() {
  const bool wanted =
      isHide_ && SettingModel::getInstance().getSetting(SettingConstants::HUODONGTUISONG) != 0;
  const int activity = wanted ? MainScreen::guests.runningActivity() : 0;
  if (activity <= 0) {
    // This may take the boss's bubble as well; the end of the method puts it back if the icon
    // still has one.
    ui::removeSelf(bubbleOn(*arrowBtn_));
  } else if (const int id = firstActivityBubble + activity; !GameUtil::getQiPaoByKeys(id)) {
    showOnArrow(id, hasBegun(activity), "activity");
    // Remembered, so the same activity does not raise its bubble again at every fold.
    GameUtil::setQiPaoByKeys(id);
  }
  const auto bossIcon = find("tiaozhanboss");
  // The boss's text is copied from the bubble on its icon. It goes on the arrow only if that is
  // free or already shows the boss, so an activity has precedence.
  const QiPaoTips *boss = bossIcon ? bubbleOn(*bossIcon) : nullptr, *shown = bubbleOn(*arrowBtn_);
  if (isHide_ && boss && (!shown || shown->config().id == bossOnArrow))
    showOnArrow(bossOnArrow, boss->customShowText(), "tiaozhanboss");
}
