// Opens and closes the pages of another player, one at a time.
#include "gamecore/common/feature.h"
#include "gamecore/modules/characters/otherRoleInfo/other_role_page.h"

namespace {

struct OtherPageKind {
  OtherRoleInfoConstant key;
  std::string_view sheet;
  Own<OtherRolePage> (*make)(const OtherRoleRequest&);
};
// ROLE has no entry, so asking for it here closes the open page and opens nothing. A new page
// needs one entry: its key, its sheet and its maker.
constexpr OtherPageKind otherPageKinds[] = {
    {OtherRoleInfoConstant::GUANG_YI, "allPlist/guangyi.plist", newOtherGuangYiView},
    {OtherRoleInfoConstant::MOUNT, "allPlist/guangyi.plist", newOtherMountView},
    {OtherRoleInfoConstant::XFIRE, "allPlist/guangyi.plist", newOtherXFireView},
    {OtherRoleInfoConstant::SHEN_ZHUANG, "allPlist/role.plist", newOtherShenZhuangView},
    {OtherRoleInfoConstant::CHUAN_SHI, "allPlist/chuanshi.plist", newOtherChuanShiView},
    {OtherRoleInfoConstant::THUNDER, "allPlist/thunder.plist", newOtherThunderView},
};

class OtherRoleInfoController : public Feature {
  void init() override {
    listen(EventType::OPEN_CLOSE_OTHER_ROLE_VIEW,
           [this](const OpenClose& how) { openCloseOtherRoleView(how); });
  }

  void openCloseOtherRoleView(const OpenClose& how) {
    // The present page goes first, whatever the request says, so each return below leaves none
    // open.
    PanelManager::popView(page_);
    const OtherRoleRequest* request = how.get<OtherRoleRequest>();
    if (how.tag != OpenClose::open || !request || !request->otherAttr) return;
    const auto* kind = std::ranges::find(otherPageKinds, request->panel, &OtherPageKind::key);
    if (kind == std::end(otherPageKinds)) return;

    // The attribute lists take their bars from the role window's sheet.
    std::array sheets = {ui::addPlist(kind->sheet), ui::addPlist("allPlist/role.plist")};
    // Both sheets must be loaded before the page is made, since its pictures come from them; if
    // either fails, no page is built.
    if (!sheets[0] || !sheets[1]) return;
    Own<OtherRolePage> page = kind->make(*request);
    // The page takes over the sheets, which would otherwise be released at the end of this
    // function while it still draws from them.
    page->keep(std::move(sheets));
    page_ = PanelManager::pushView(std::move(page));
  }

  Ref<StackView> page_;
};
const FeatureOf<OtherRoleInfoController> otherRoleInfoController{"otherRoleInfo"};

}  // namespace
