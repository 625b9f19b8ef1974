/*
 * Lays out a character's name, figure, suit mark, seal and equipment slots, and keeps them up to
 * date. The name and marks come at once, the slots and figure a moment later, and store events are
 * followed just for the player's own characters. Slots report changes of their add icons to
 * slotChanged, which settles the visibility of the rare slots, the wear-all button and the
 * left-hand slots that are still waiting.
 */
#include "gamecore/modules/characters/role/window/role_figure_panel.h"

#include "gamecore/common/button_effects.h"
#include "gamecore/common/formats.h"
#include "gamecore/common/goods_tip.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/characters/role/role_figure.h"
#include "gamecore/modules/forge/compose/dragon_suit.h"
#include "gamecore/modules/growth/guanWei/guan_wei_events.h"
#include "gamecore/stores/role_events.h"
#include "gamecore/stores/role_model.h"
#include "gamecore/ui/ui.h"

using namespace EventType;
using Dispatcher::dispatchEvent;

namespace {

// Includes both slots of each pair, 107 with 108 and 109 with 110; wearing everything looks up the
// partner with at(), which throws if it is missing.
constexpr int showLoadposition[] = {101, 102, 103, 104, 105, 106, 107, 108, 109, 110, 111, 112, 113,
                                    114, 188, 189, 190, 191, 198, 199, 601, 602, 603, 604, 610};

/// Jewellery that few players own; its slots show once there is something for them.
bool isRare(int position) { return position >= 188 && position <= 191; }

}  // namespace

RoleFigurePanel::RoleFigurePanel(ShownCharacter who) : who_(std::move(who)) {
  // For the player's own characters the main role's name stands here, on a hero's page too.
  const std::string& name = who_.other() ? who_.name() : myRole.role_name;
  form_.add("nameBg", ui::new9Spr("#common/title_bg.png", {360, 36}));
  name_ = form_.centred("name", ui::newLabel(name, {.color = ui::color::green}));
  allLoadBtn_ = form_.add("allLoadBtn", ui::newRed2Button("一键穿戴"), At().z(3));
  allLoadBtn_->setVisibleEnable(false);
  allLoadBtn_->onClick([this] { wearAll(); });
  updateSuitMark();
  handlerEquipGuanYin();

  // The window comes up first; what takes longer follows.
  after(0.2f, [this] {
    // Until this has run equipItemList_ is empty, so whatever goes through the slots before then
    // finds nothing to do.
    initEquipItem();
    updateRoleAnimation();
    updateAllLoadBtnState();
  });
  if (!who_.other()) followStores();
}

void RoleFigurePanel::followStores() {
  // The new skin comes a moment after the new piece.
  const auto redress = [this] {
    after(1, [this] {
      updateRoleAnimation();
      updateSuitMark();
    });
  };
  listen(ROLE_EQUIP_CHANGED, redress);
  // This event names the character it concerns, so the figure is rebuilt only for the one shown;
  // the equipment event above redresses without that check.
  listen(ROLE_SKIN_CHANGED, [this, redress](int roleIndex) {
    if (roleIndex == who_.roleIndex()) redress();
  });
  listen(UPDATE_ROLE_GUANYIN_ID, [this] { handlerEquipGuanYin(); });
  // The main role has no revival countdown; what follows is for heroes.
  if (who_.roleIndex() == 1) return;
  keep(RoleModel::getInstance(who_.roleIndex()).heroCD.listen([this] { createHeroCD(); }));
  createHeroCD();
}

void RoleFigurePanel::initEquipItem() {
  for (const int position : showLoadposition) {
    // The furnace belongs to the main role, so a hero's list has no entries for positions 601 to
    // 610.
    if (isFurnaceSlot(position) && who_.roleIndex() != 1) continue;
    equipItemList_[position] =
        form_.add(fmt::format("equip{}", position),
                  newRoleEquipItem(who_, position, {.onAddIcon = [this] { slotChanged(); }}), At().z(2));
  }
  // Runs once over the complete list, so that the rare slots and the button are right even if no
  // slot has reported an icon.
  slotChanged();
}

void RoleFigurePanel::updateRoleAnimation() {
  ui::removeSelf(figure_);
  figure_ = form_.add("figure", newStagedRoleFigure(who_), At().z(1));
}

void RoleFigurePanel::updateSuitMark() {
  // The old mark goes first, because without a matching suit the function returns early and the
  // mark must be gone by then.
  ui::removeSelf(suitMark_);
  const int suitId = who_.other() ? DragonSuit::getAliveLongConfigIndex(who_.other()->equips)
                                  : DragonSuit::getAliveLongConfigIndex();
  const SuitVoRow* suit = gameconfig::suitVO[suitId];
  if (!suit) return;
  suitMark_ =
      ui::addChildEx(name_, ui::newSpr(fmt::format("icon/goods/{}.png", suit->iconId)), {0, 0.5f}, {-20, 0});
  suitMark_->setScale(0.5f);
}

/// The lookup does not say which seal another player wears.
void RoleFigurePanel::handlerEquipGuanYin() {
  ui::removeSelf(guanYinItem_);
  // Leaves no item if no seal is worn, after the old one has been removed.
  if (who_.other() || myRole.guanyin_id <= 0) return;
  const auto showTip = [this](const GoodsPtr& seal) {
    const auto toSeals = [] {
      constexpr int sealsTab = 2;
      // The role window is closed before the rank window opens on its seals tab.
      dispatchEvent(OPEN_CLOSE_ROLE_VIEW, {.tag = OpenClose::close});
      dispatchEvent(OPEN_CLOSE_GUANWEI_VIEW, {.index = sealsTab});
    };
    ui::showGoodsTip(*this, seal, {.place = GoodsPlace::inrole, .btns = {{"跳 转", toSeals}}});
  };
  guanYinItem_ = form_.add(
      "guanYinItem",
      newGoodsItem(myRole.guanyin_id, 0, {.clickEnable = true, .clickCallback = showTip, .scale = 0.925f}),
      At().z(2));
}

void RoleFigurePanel::createHeroCD() {
  ui::removeSelf(herocd_);
  // The stored value is the moment of revival in server time: with 1000 stored and a server time
  // of 990, ten seconds are left. A moment already past gives a negative number and no label.
  const std::int64_t seconds = RoleModel::getInstance(who_.roleIndex()).getHeroCD() - GameGlobal.serverTime;
  if (seconds < 0) return;
  const auto text = [](std::int64_t left) { return "复活倒计时：" + GameUtil::getBuffTimeFormat(left); };
  herocd_ =
      form_.add("herocd", ui::newLabel(text(seconds), {.size = 18, .color = ui::color::red, .stroke = true}),
                anchored(0.5f, 0.5f).z(3));
  // Counts down from its own copy instead of asking the server time again. From 10 the ticks show
  // 9 down to 0, and the eleventh removes the label. The timer hangs on the label, so a replaced
  // label takes its countdown along.
  herocd_->every(1, [label = herocd_, text, left = seconds]() mutable {
    --left < 0 ? label->removeFromParent() : label->setString(text(left));
  });
}

// --- Wearing everything at once ---

void RoleFigurePanel::slotChanged() {
  // A rare slot shows if something can be put in or something is worn there, so it disappears
  // again when neither holds.
  for (const auto& [position, slot] : equipItemList_)
    if (isRare(position)) slot->setVisible(slot->hasAddIcon() || who_.getModel(position)->id != 0);
  updateAllLoadBtnState();
  // Now that the right hand has its piece, the left one chooses among the others.
  std::erase_if(leftHand_, [this](int position) {
    // The partner's add icon going out is the sign that it is served. Returning true drops the
    // slot from the waiting set, so it is pressed once.
    const bool ready = !equipItemList_.at(position + 1)->hasAddIcon();
    if (ready) equipItemList_.at(position)->pressAddButton();
    return ready;
  });
}

void RoleFigurePanel::updateAllLoadBtnState() {
  // Offered for heroes only, and while at least one slot has something to put on.
  const bool offered = who_.roleIndex() != 1 && std::ranges::any_of(equipItemList_, [](auto& slot) {
                         return slot.second->hasAddIcon();
                       });
  allLoadBtn_->setVisibleEnable(offered);
  GameUtil::setRedEffOnBtn(*allLoadBtn_, offered);
}

void RoleFigurePanel::wearAll() {
  // Both slots of a pair would choose the same piece, so the left one waits until the right one has it.
  constexpr int leftRing = 107, leftBracelet = 109;
  // Forgets slots that still wait from an earlier press, so that they are judged afresh.
  leftHand_.clear();
  for (const auto& [position, slot] : equipItemList_) {
    if (!slot->hasAddIcon()) continue;
    // With icons on 107 and 108, 107 is put aside and 108 is pressed; slotChanged presses 107
    // later. If 108 has no icon there is nothing to wait for, and 107 is pressed at once.
    if ((position == leftRing || position == leftBracelet) && equipItemList_.at(position + 1)->hasAddIcon())
      leftHand_.insert(position);
    else
      slot->pressAddButton();
  }
}
