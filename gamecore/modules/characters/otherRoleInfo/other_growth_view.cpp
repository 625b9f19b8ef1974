// Another player's light wings, mount and strange fire: three pages that are built alike.
#include "gamecore/animation/animation_manager.h"
#include "gamecore/config/tables/mount.h"
#include "gamecore/config/tables/wing_vo.h"
#include "gamecore/config/tables/xfire_vo.h"
#include "gamecore/modules/characters/otherRoleInfo/other_role_page.h"
#include "gamecore/modules/characters/role/role_attr_node.h"

namespace {

// Holds what differs between the three pages. The pointer to member picks the level field out of
// the lookup record, so updateShow needs no branch for each kind.
struct GrowthSystem {
  const char* title;
  std::int32_t p_other_role_info::*level;
  const char* nameImage;     // with a gap for the level
  int (*itemOf)(int level);  // the item type that shows a level; the lookup holds only levels that have a row
  std::string_view effectEnd;  // after the item's picture name
  float scale = 1;
  float lift = 0;  // above the dais
};

class OtherGrowthView : public OtherRolePage {
 public:
  // The wings, the mount and the fire share one layout, hence the fixed name.
  OtherGrowthView(const OtherRoleRequest& request, GrowthSystem system)
      : OtherRolePage(request, system.title, "OtherGuangYiView"), system_(system) {}

 private:
  void updateShow(Node& content, const ShownCharacter& who) override {
    addNamedBackground(content);
    form_.in(content).add("attrPanel", make<RoleAttrView>(who));
    form_.in(content).add("stage", ui::newSpr("#common/stage.png"));
    const int level = who.other()->*system_.level;
    // Level 0 must leave here: the pictures are named by level, and itemOf may be asked only for a
    // level that has a row. The attributes and the stage are already in place by then.
    if (level == 0) {
      form_.in(content).add("notActivated", ui::newSpr("#guangyi/21.png"))->setScale(1.5f);
      return;
    }
    form_.in(content).add("nameImage", ui::newSpr(fillText(system_.nameImage, level)));
    // Level 3 gives "#guangyi/level_3.png".
    form_.in(content).add("levelImage", ui::newSpr(fmt::format("#guangyi/level_{}.png", level)));
    // If the item has no row, just the effect is left out; the name and the level still show.
    if (const ItemVoRow* item = gameconfig::itemVO[system_.itemOf(level)]) {
      // A picture name "abc" with the end "_1" plays the effect "abc_1".
      const std::string effect = fmt::format("{}{}", item->s5picName, system_.effectEnd);
      AnimationManager::showEffect(effect, effect, content, form_["effect"] + Vec2{0, system_.lift})
          ->setScale(system_.scale);
    }
  }

  GrowthSystem system_;
};

}  // namespace

Own<OtherRolePage> newOtherGuangYiView(const OtherRoleRequest& request) {
  // The lambda captures nothing, which is what lets it convert to the plain function pointer
  // itemOf.
  const auto item = [](int level) { return gameconfig::wingVO.at(level, 1).wing_equip_id; };
  // The fields are filled by position, so the scale of 1 has to be written out to reach the lift
  // of 70.
  return make<OtherGrowthView>(request, GrowthSystem{"光  翼", &p_other_role_info::wing_level,
                                                     "#guangyi/name_%d.png", item, "_1", 1, 70});
}

Own<OtherRolePage> newOtherMountView(const OtherRoleRequest& request) {
  const auto item = [](int level) { return gameconfig::mount.at(level, 1).mount_equip_id; };
  // Scale and lift keep their defaults of 1 and 0.
  return make<OtherGrowthView>(request, GrowthSystem{"坐 骑", &p_other_role_info::mount_level,
                                                     "#guangyi/mountName_%d.png", item, "_1"});
}

Own<OtherRolePage> newOtherXFireView(const OtherRoleRequest& request) {
  const auto item = [](int level) { return gameconfig::xfireVO.at(level, 1).xfire_equip_id; };
  // The effect is drawn at 2.5 times its size, with the default lift of 0.
  return make<OtherGrowthView>(request, GrowthSystem{"异 火", &p_other_role_info::xfire_level,
                                                     "#guangyi/xfirename_%d.png", item, "", 2.5f});
}
