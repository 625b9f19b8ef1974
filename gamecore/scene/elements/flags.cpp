/*
 * Shows a flag that families fight over: its body, its owner's name and sign, and a progress bar
 * above the player who is capturing it. The constructor's record and later ones take the same path
 * through updateData(), which init() calls once the label and sign that showOwner() fills exist. A
 * touch sends the capture request, after a walk if the player is too far off. The request changes
 * nothing in the view, which follows the records.
 */
#include "gamecore/scene/elements/flags.h"

#include "gamecore/animation/animation_manager.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/scene/combat/auto_fight.h"
#include "gamecore/scene/combat/journey.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/scene_events.h"
#include "gamecore/scene/scene_module.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/place.h"

namespace {

enum State { nobodys = 1, captured = 2, held = 3 };  // a capture may go on while it is `captured`
constexpr int tallFlag = 30000701;

std::string sign(std::string_view name) {
  return fmt::format("moduleImgs/crossServer/cross_gvg_{}.png", name);
}

}  // namespace

Flags::Flags(const p_map_flag& record) : Element(ElementsManager::TYPE_FLAG, record.id), flagInfo(record) {}

void Flags::init() {
  const auto label = [this](auto child, float y) {
    return ui::addChild(*this, std::move(child), at(0, y).anchor(0.5f, 0.5f).z(10));
  };
  // The tall flag has its name at 265 and its sign at 295, others at 200 and 230.
  const float above = flagInfo.typeid_ == tallFlag ? 65 : 0;
  belongName_ = label(ui::newLabel("", {.size = 20}), above + 200);
  ui::setStroke(*belongName_, {0, 0, 0});
  belongSign_ = label(make<Sprite>(), above + 230);
  onTouch({.began = [this](const Touch& touch) {
    if (!mc_ || !mc_->frameRect().contains(convertToNodeSpace(touch.location))) return false;
    touched();
    return true;
  }});
  updateData(flagInfo);
}

void Flags::onExit() {
  Element::onExit();
  // The bar is a child of the capturing player, not of the flag, so it wouldn't leave the map
  // along with it.
  ui::removeSelf(processView_);
}

void Flags::updateData(const p_map_flag& record) {
  flagInfo = record;
  row_ = gameconfig::cross_gvg_flag[record.typeid_];
  setPosition(gridToPixel(record.pos.tx, record.pos.ty));
  // The effect is replaced only when its picture changes, or each record would start the animation
  // over.
  if (row_ && !row_->pic.empty() && (!mc_ || mc_->fileName() != row_->pic)) {
    ui::removeSelf(mc_);
    mc_ = AnimationManager::showEffect(row_->pic, row_->pic, *this, {}, {.dir = 0});
  }
  showOwner();
  showCapture();
}

void Flags::showOwner() {
  const p_flag_owner& owner = flagInfo.owner;
  // In state 2 the owner's family_id decides: 0 means that a flag without an owner is being
  // captured, another value that its owner may lose it.
  const bool nobody = flagInfo.state == nobodys || (flagInfo.state == captured && owner.family_id == 0);
  if (nobody) {
    belongName_->setString("暂无所属行会");
    belongName_->setColor(ui::color::white);
    belongSign_->setImage(sign("wzl"));
  } else if (flagInfo.state == captured || flagInfo.state == held) {
    const bool ours = owner.family_id == myRole.family_id;
    belongName_->setString(fmt::format("所属行会：[{}]{}", owner.server_name, owner.family_name));
    belongName_->setColor(ours ? ui::color::green : ui::color::red);
    belongSign_->setImage(sign(ours ? "wfzl" : "dfzl"));
  } else {
    belongName_->setString("");
    belongSign_->setPicture(nullptr);
  }
}

void Flags::showCapture() {
  // Removed before the checks, so that each early return below leaves no outdated bar behind.
  ui::removeSelf(processView_);
  const auto left = static_cast<float>(flagInfo.finish_time - GameGlobal.serverTime);
  if (flagInfo.state != captured || left <= 0) return;
  const auto collector = static_cast<ElementId>(flagInfo.collector.role_id);
  Element* taker = collector ? ElementsManager::getElement(ElementsManager::TYPE_PLAYER, collector) : nullptr;
  if (!taker) return;
  const float whole = row_ ? static_cast<float>(row_->pick_time) : left;
  // With a pick_time of 10 and 4 left, the bar starts at 60 percent. If more is left than
  // pick_time, it starts at 0, as it does without a table row, where the whole equals what is
  // left.
  const float done = std::floor(std::max(whole - left, 0.0f) / whole * 100);
  processView_ = ui::addChild(*taker, make<CaptureBar>(left, done), at(0, 200).z(20));
  // Holds only the player's id, so it doesn't depend on the flag or the player object. A touch on
  // my own bar selects nothing.
  processView_->touched = [collector] {
    if (collector != DataGlobal.myId)
      Dispatcher::dispatchEvent(EventType::SELECT_ELEMENT_CHANGED, {ElementsManager::TYPE_PLAYER, collector});
  };
}

void Flags::touched() {
  // A flag of my own family, or one that somebody is already capturing, doesn't react.
  if (flagInfo.owner.family_id == myRole.family_id || flagInfo.collector.role_id != 0) return;
  // Copies the flag's id because it may run only at the end of a walk, when this object may be
  // gone.
  const auto take = [flag = flagInfo.id] {
    SceneModule::m_map_flag_touch_tos(flag);
    if (BattleModule::isAutoFight) Dispatcher::dispatchEvent(EventType::TO_AUTO_FIGHT, false);
  };
  const MyPlayer& player = ElementsManager::getMyPlayer();
  const int reach = row_ ? row_->range : 0;
  const int dx = player.lastCell.tx - flagInfo.pos.tx, dy = player.lastCell.ty - flagInfo.pos.ty;
  // Compares squares and excludes the edge: with a reach of 3, an offset of 2 and 2 gives 8
  // against 9 and takes at once, while 3 and 0 gives 9 and walks first. Without a table row the
  // reach is 0 and it always goes through walkTo().
  if (dx * dx + dy * dy < reach * reach) return take();
  SkillModule::walkTo({flagInfo.pos.tx, flagInfo.pos.ty},
                      {.distance = reach, .considerEnd = true, .eleType = eletype, .callBack = take});
}
