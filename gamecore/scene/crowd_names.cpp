// In a crowd, names over heads would cover each other until none could be read. There a name gives way to a
// more important one, and its title and badges with it; the bars stay.
#include <algorithm>
#include <tuple>
#include <vector>

#include "gamecore/common/feature.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/scene/elements/monster.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/elements_manager.h"
#include "gamecore/scene/scene_view.h"

namespace {

class CrowdNames : public Feature {
 public:
  void init() override {
    hold(TimerManager::every(interval, [this] { arrange(); }));
  }

 private:
  static constexpr double interval = 0.3;   // seconds
  static constexpr std::size_t crowd = 15;  // figures on the screen

  enum class Importance { mine, selected, boss, player, other };
  struct Name {
    ElementHeadCharacterNode* plate;
    Rect place;  // on the screen
    // Of equals, one that is shown stays so, or names would flicker while people walk; then the nearest.
    std::tuple<Importance, bool, int, ElementId> rank;
  };

  void arrange() {
    MyPlayer* me = ElementsManager::justGetMyPlayer();
    if (!me) return;
    names_.clear();
    collect(*me, Importance::mine);
    for (Player& player : ElementsManager::getAll<Player>())
      collect(player, player.eletype == ElementsManager::TYPE_HERO ? Importance::other : Importance::player);
    for (Monster& monster : ElementsManager::getAll<Monster>()) {
      const bool boss = monster.mtype && monster.mtype->displayColor == Monster::bossColor;
      collect(monster, boss ? Importance::boss : Importance::other);
    }
    std::ranges::sort(names_, {}, &Name::rank);

    taken_.clear();
    for (const Name& name : names_) {
      const auto covers = [&](const Rect& other) { return other.intersects(name.place); };
      const bool shown = names_.size() < crowd || std::get<Importance>(name.rank) <= Importance::selected ||
                         std::ranges::none_of(taken_, covers);
      if (shown) taken_.push_back(name.place);
      name.plate->showNames(shown);
    }
  }

  void collect(Figure& figure, Importance importance) {
    ElementHeadCharacterNode& plate = *figure.headCharacterNode;
    const Rect place = placeOf(plate, SceneView::getInstance().getPosition() + figure.getPosition());
    if (!figure.isVisible() || !place.intersects(LayerManager::sceneLayer->getBoundingBox())) return;
    if (figure.isSelect()) importance = Importance::selected;
    const int distance = getGridDistance(ElementsManager::getMyPlayer().lastCell, figure.lastCell);
    names_.push_back({&plate, place, {importance, !plate.nameLabel->isVisible(), distance, figure.id}});
  }

  /// Of the name and the family's name above it.
  static Rect placeOf(const ElementHeadCharacterNode& plate, Vec2 feet) {
    const Rect name = plate.nameLabel->getBoundingBox(), family = plate.familyName->getBoundingBox();
    const float width = std::max(name.width, family.width);
    const float top = plate.familyName->getString().empty() ? name.top() : family.top();
    const Vec2 origin = feet + plate.getPosition();
    return {origin.x - width / 2, origin.y + name.y, width, top - name.y};
  }

  // Members, so that a pass allocates nothing.
  std::vector<Name> names_;
  std::vector<Rect> taken_;
};
const FeatureOf<CrowdNames> crowdNames{"scene"};

}  // namespace
