/*
 * Draws an NPC with its name and mission sign, and sends my player to talk to it when touched. The
 * shadow, the head plate and the touch handler are made once in init; updateData then replaces
 * what depends on the record and ends with the sign. The handler reads the current animation and
 * record, so it needs no renewal.
 */
#include "gamecore/scene/elements/npc.h"

#include "gamecore/animation/animation_manager.h"
#include "gamecore/config/tables/npc_base_vo.h"
#include "gamecore/scene/combat/journey.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/scene_ports.h"
#include "gamecore/scene/scene_view.h"
#include "gamecore/ui/place.h"

namespace {
constexpr int talkingDistance = 2;
}

// The element goes by realid where there is one, while ndata.id still names the table row and the
// partner in talk; the two can differ.
Npc::Npc(const MapElement& record)
    : Element(ElementsManager::TYPE_NPC, record.realid ? record.realid : record.id), ndata(record) {}

void Npc::init() {
  ui::addChild(*this, make<Sprite>("#common/shadow.png"));
  headCharacterNode_ =
      ui::addChild(*this, make<ElementHeadCharacterNode>(HeadPlateOptions{.noHp = true}), at(0, 125).z(10));
  onTouch({.began = [this](const Touch& touch) {
    // The frame is in the NPC's own coordinates, hence the conversion. Without an animation there
    // is nothing to hit.
    if (!mc_ || !mc_->frameRect().contains(convertToNodeSpace(touch.location))) return false;
    // The callback keeps the id and not the NPC, which may have left the map when my player
    // arrives.
    SkillModule::walkTo(gridPosition(), {.distance = talkingDistance,
                                         .eleType = eletype,
                                         .callBack = [npc = ndata.id] { scenePorts.talkToNpc(npc); }});
    return true;
  }});
  updateData(ndata);
}

void Npc::updateData(const MapElement& record) {
  ndata = record;
  setPosition(gridToPixel(record.tx, record.ty));
  const NpcBaseVoRow* row = gameconfig::npcBaseVo[record.id];
  ui::removeSelf(mc_);
  // An id that the table doesn't know leaves no animation, and so nothing to touch.
  if (!row) return;
  mc_ = ui::addChild(*this, AnimationManager::getAnimation(AnimationManager::TYPE_NPC, row->skin), At().z(5));
  mc_->startPlay(row->skin);
  headCharacterNode_->updateNPCHeadCharacter(row->name);
  checkNpcSign();
}

void Npc::checkNpcSign() {
  ui::removeSelf(sign_);
  const ScenePorts::NpcSign sign = scenePorts.npcSign(ndata.id);
  if (sign == ScenePorts::NpcSign::none) return;
  // Work to be had and work that is done shine; work that goes on waits in grey.
  const bool offers = sign == ScenePorts::NpcSign::offers;
  auto mark = ui::newLabel(
      offers ? "!" : "?",
      {.size = 44, .color = sign == ScenePorts::NpcSign::waits ? ui::color::grey : ui::color::yellow});
  ui::setStroke(*mark, ui::color::black3, 2);
  sign_ = ui::addChild(*this, std::move(mark), at(0, 165).anchor(0.5f, 0.5f).z(10));
  // Up 8 and down 8 brings the mark back to its height every 1.2 seconds, so it doesn't drift.
  sign_->runAction(
      action::forever(action::sequence(action::moveBy(0.6f, {0, 8}), action::moveBy(0.6f, {0, -8}))));
}

Node& Npc::layer() const { return *SceneView::getInstance().highLayer; }
