// In hang mode nobody walks to the drops: they appear where the monster died and fly to the player.
#include "gamecore/modules/idle/guajiSystem/drops_eff_module.h"

#include <cmath>

#include "engine/picture.h"
#include "gamecore/common/feature.h"
#include "gamecore/common/game_names.h"
#include "gamecore/common/judgements.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/modules/idle/guajiSystem/guaji_system.h"
#include "gamecore/modules/idle/guajiSystem/guaji_system_events.h"
#include "gamecore/modules/items/bag/bag_events.h"
#include "gamecore/scene/scene_events.h"
#include "gamecore/scene/scene_view.h"
#include "gamecore/ui/ui.h"

namespace {

// One showing of drops. The icons wait in their slots, fly once, and the node then removes itself.
class DropsShow : public Node {
 public:
  enum class Flight { together, bySpeed };

  explicit DropsShow(const std::vector<const ItemVoRow*>& items, Flight flight = Flight::together) {
    for (const ItemVoRow* item : items) {
      // Further items are left out; both callers pass the list best first, so the least valuable
      // are lost.
      if (icons_.size() == kSlots) break;
      addIcon(*item);
    }
    // The flight together takes 0.8 s, so it ends at 2 s, before the removal at 3 s.
    after(1.2f, [this, flight] { flight == Flight::together ? fly() : flyBySpeed(); });
    after(3, [this] {
      removeFromParent();
      Dispatcher::dispatchEvent(EventType::DROPS_PICK_EFF_PLAY_END);
    });
  }

 private:
  static constexpr std::size_t kSlots = 15;

  void addIcon(const ItemVoRow& item) {
    const std::string picture = fmt::format("icon/goods/{}.png", item.groundPicId);
    // The slot follows from the icons already stored, so the first item takes icon1 and the
    // fifteenth icon15.
    const auto icon = ui::addChild(*this, ui::newNode(), at(form_[fmt::format("icon{}", icons_.size() + 1)]));
    icon->addChild(ui::newSpr(engine::pictureExists(picture) ? picture : "#common/1.png"))->setScale(0.6f);
    ui::addChild(icon,
                 ui::newLabel(item.name, {.size = 14,
                                          .color = ui::goodsColor(GameUtil::getIndexByItemColor(item.color)),
                                          .stroke = true}),
                 at(0, -28).anchor(0.5f, 0.5f));
    icons_.push_back(icon);
  }

  void fly() {
    using namespace engine::action;
    // Icons move in this node's coordinates, hence the subtraction: a show at (300, 200) and a
    // player at (500, 200) give (200, 80). The place is read once, and the icons don't follow a
    // player who moves on.
    const Vec2 chest = ElementsManager::getMyPlayer().getPosition() + Vec2{0, 80} - getPosition();
    for (const Ref<>& icon : icons_) icon->runAction(sequence(easeIn(moveTo(0.8f, chest)), hide()));
  }

  /// To a point above the middle; the nearest arrive first.
  void flyBySpeed() {
    using namespace engine::action;
    // This flight is used with the show placed at the player, so the goal needs no conversion.
    constexpr Vec2 goal{0, 80};
    for (const Ref<>& icon : icons_) {
      const Vec2 way = goal - icon->getPosition();
      // 0.15 s for each 50 units: 200 units take 0.6 s. Beyond 600 units an icon would still be
      // flying when the show is removed.
      icon->runAction(sequence(easeIn(moveTo(std::hypot(way.x, way.y) / 50 * 0.15f, goal)), hide()));
    }
  }

  ui::Form form_{*this, "dropEffLayer"};
  std::vector<Ref<>> icons_;
};

// Ids without a row in itemVO are skipped. Equipment comes first, then the higher color, then the
// higher type id.
std::vector<const ItemVoRow*> bestFirst(const std::vector<p_goods>& picked) {
  std::vector<const ItemVoRow*> items;
  for (const p_goods& goods : picked)
    if (const ItemVoRow* item = gameconfig::itemVO[goods.typeid_]) items.push_back(item);
  std::ranges::sort(items, std::greater(), [](const ItemVoRow* item) {
    return std::tuple(GameUtil::isEquipByTypeId(item->typeid_), item->color, item->typeid_);
  });
  return items;
}

/// The death and the report of the drops come in either order.
class DropsEffModule : public Feature {
 public:
  void init() override {
    listen(EventType::DROPS_PICK_EFF, [this](const std::vector<p_goods>& picked) {
      // A single item gets no show, and an earlier report that still waits is kept.
      if (picked.size() < 2) return;
      items_ = bestFirst(picked);
      onPlayDropsEff();
    });
    listen(EventType::MONSTER_DEAD, [this](const MonsterDeath& death) {
      if (!death.place) return;
      // The show becomes a child of lowLayer, so the place is kept in that layer's coordinates. A
      // later death replaces it.
      place_ = SceneView::getInstance().lowLayer->convertToNodeSpace(*death.place);
      onPlayDropsEff();
    });
    // Half of a pair must not wait for its other half on another map.
    listen(EventType::CHANGED_MAP_A, [this] {
      ui::removeSelf(show_);
      items_.clear();
      place_.reset();
    });
  }

 private:
  // Both listeners call this, and only the call that completes the pair gets past the first check.
  void onPlayDropsEff() {
    if (items_.empty() || !place_) return;
    ElementsManager::getMyPlayer().clear_arrivedAction();
    GuaJiSystemController::guaji_point.reset();
    ui::removeSelf(show_);
    // Items and place are both used up here, so the next show needs a new report and a new death.
    show_ = ui::addChild(SceneView::getInstance().lowLayer, make<DropsShow>(std::exchange(items_, {})),
                         at(*place_));
    place_.reset();
  }

  std::vector<const ItemVoRow*> items_;
  std::optional<Vec2> place_;  // on the map
  Ref<> show_;
};
const FeatureOf<DropsEffModule> dropsEffect{"guajiSystem"};

}  // namespace

// Leaves the module's waiting pair alone, but its end sends DROPS_PICK_EFF_PLAY_END as well.
void playDropsPickEff(const std::vector<p_goods>& picked) {
  ui::addChild(SceneView::getInstance().lowLayer,
               make<DropsShow>(bestFirst(picked), DropsShow::Flight::bySpeed),
               at(ElementsManager::getMyPlayer().getPosition()));
}
