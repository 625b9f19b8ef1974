// Another player's myth equipment.
#include "gamecore/modules/characters/otherRoleInfo/other_role_page.h"
#include "gamecore/modules/characters/role/role_attr_node.h"
#include "gamecore/modules/characters/role/role_figure.h"
#include "gamecore/modules/forge/shenzhuang/shenzhuang.h"

namespace {

// Keeps no state of its own: each call of updateShow fills a fresh content node, so a change of
// tab has nothing to reset.
class OtherShenZhuangView : public OtherRolePage {
 public:
  explicit OtherShenZhuangView(const OtherRoleRequest& request)
      : OtherRolePage(request, "神 装", "OtherShenZhuangView") {}

 private:
  void updateShow(Node& content, const ShownCharacter& who) override {
    addNamedBackground(content);
    // addSlot numbers the slots by their order in this list, so a new order would move the pieces
    // on the page.
    for (const int position : ShenzhuangSlots::loadpositionList)
      addSlot(content, who, ShenzhuangSlots::loadpositionList, position);
    form_.in(content).add("figure", newStagedRoleFigure(who));
    form_.in(content).add("attrPanel", make<RoleAttrView>(who));
  }
};

}  // namespace

Own<OtherRolePage> newOtherShenZhuangView(const OtherRoleRequest& request) {
  return make<OtherShenZhuangView>(request);
}
