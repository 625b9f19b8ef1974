/*
 * Shows up to three characters as entries to tap, with buttons to enter, create, delete and go
 * back. select_role_id_ holds the selection by id, and arrange() brings positions and highlights
 * into line with it after each change. Entering and deleting send a request; an entry leaves the
 * screen only when the server's SYSTEM_DEL_ROLE reply reports success.
 */
#include "gamecore/modules/start/login/select_role_view.h"

#include "gamecore/common/by_class.h"
#include "gamecore/manager/constants.h"
#include "gamecore/manager/net_manager.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/start/backdrop.h"
#include "gamecore/modules/start/login/login_road.h"
#include "gamecore/ui/alert_view.h"
#include "gamecore/ui/button.h"
#include "gamecore/ui/desktop_keys.h"
#include "gamecore/ui/form.h"
#include "gamecore/ui/html_util.h"
#include "gamecore/ui/notices.h"
#include "gamecore/ui/place.h"
#include "gamecore/ui/sprite.h"

namespace {

// Limits both the entries shown and the creation of new ones. arrange() uses an entry's index in
// kSlots, so the limit must not exceed the number of heights there.
constexpr std::size_t kMostRoles = 3;
constexpr Color kText = {251, 238, 195};
constexpr float kSlots[] = {465, 363, 261};

ui::Form selectRoleForm(Node& parent) { return {parent, "SelectRoleView"}; }

Color colorOf(int category) {
  return ofClass(category, Color{234, 95, 8}, Color{4, 215, 255}, Color{14, 219, 52});
}

// Any category other than 1 and 2 gets the name of category 3, so an unexpected value still yields
// a class name.
std::string_view classOf(const p_role_info& role) {
  return GameConstants::categoryName(role.category == 1 || role.category == 2 ? role.category : 3);
}

}  // namespace

SelectRoleView::SelectRoleView(const RoleInfos& roles, std::function<void()> create)
    : BaseLayer(ui::Touches::heard, {1280, 720}) {
  coverDisplay(selectRoleForm(*this).add("background", ui::newSpr("#createRole/bg1.png")));
  for (const p_role_info& role : roles)
    if (role_nodes_.size() < kMostRoles) addEntry(role);
  addButtons(std::move(create));
  arrange();
  // A failed deletion, or a reply for an id that is not on show, changes nothing.
  listen(EventType::SYSTEM_DEL_ROLE, [this](const m_role_del_toc& reply) {
    const auto gone = find(reply.role_id);
    if (!reply.succ || gone == role_nodes_.end()) return;
    // The node goes first, because erasing the entry makes the iterator invalid.
    gone->node->removeFromParent();
    role_nodes_.erase(gone);
    // Back to 0, so that arrange() selects the first character left. If another one was selected,
    // it stays selected.
    if (select_role_id_ == reply.role_id) select_role_id_ = 0;
    arrange();
  });
}

// Builds the entry's picture and keeps it with a copy of the role. Position and highlight are left
// to arrange(), which must run after entries are added.
void SelectRoleView::addEntry(const p_role_info& role) {
  auto entry = ui::new9Spr("ui/bg3.png", {405, 97});
  const auto highlight =
      ui::addChildEx(*entry, ui::new9Spr("#createRole/chosen.png", {405, 97}), {0.5f, 0.5f});
  // The picture's number joins sex and category: sex 1 with category 2 gives 12.png.
  selectRoleForm(*entry)
      .add("head", ui::newSpr(fmt::format("#createRole/{}.png", role.sex * 10 + role.category)))
      ->setScale(0.88f);
  selectRoleForm(*entry).left("name", ui::newLabel(role.role_name, {.size = 20, .color = kText}));
  selectRoleForm(*entry).left("class",
                              ui::newLabel(classOf(role), {.size = 22, .color = colorOf(role.category)}));
  selectRoleForm(*entry).add("level",
                             ui::newLabel(fmt::format("LV.{}", role.level), {.size = 20, .color = kText}),
                             anchored(1, 0.5f));
  role_nodes_.push_back({role, ui::addChild(*this, std::move(entry)), highlight});
}

void SelectRoleView::addButtons(std::function<void()> create) {
  // Shared by the button and the Enter key. The id is 0 only while there are no characters, since
  // arrange() selects one otherwise, hence the request to create one first.
  const auto enter = [this] {
    if (select_role_id_ == 0) return ui::showTip("请先创建角色");
    askToLetIn(m_role_chose_tos{.roleid = select_role_id_});
  };
  selectRoleForm(*this)
      .add("enter", ui::newCustomButton({"#createRole/redbtn.png"}, "进入游戏", {.size = 22}))
      ->onClick(enter);
  ui::onEnterKey(*this, enter);
  selectRoleForm(*this)
      .add("create", ui::newCustomButton({"#createRole/bluebtn.png"}, "创建角色", {.size = 18}))
      ->onClick([this, create = std::move(create)] {
        // Counted at the click, not when the button is made, so a deletion makes room at once.
        role_nodes_.size() >= kMostRoles ? ui::showTip("当前创建角色已满") : create();
      });
  selectRoleForm(*this)
      .add("delete", ui::newCustomButton({"#createRole/bluebtn.png"}, "删除角色", {.size = 18}))
      ->onClick([this] {
        const auto chosen = find(select_role_id_);
        chosen == role_nodes_.end() ? ui::showTip("请选中一个角色") : askToDelete(chosen->role);
      });
  selectRoleForm(*this).add("back", ui::newCustomButton({"#common/arrow5.png"}))->onClick([] {
    // Reconnecting is stopped before the events that bring back the login view and close this one.
    NetManager::stopAutoReconnect();
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_LOGIN_VIEW);
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_CREATE_ROLE_VIEW, {.tag = OpenClose::close});
  });
}

// Moves the entries up to fill gaps and marks the selected one. If the first of three is deleted,
// the other two move from 363 and 261 to 465 and 363.
void SelectRoleView::arrange() {
  for (std::size_t i = 0; i < role_nodes_.size(); ++i) role_nodes_[i].node->setPosition(640, kSlots[i]);
  // Only a missing selection is filled in, so the player's own choice outlasts the deletion of
  // another character.
  if (select_role_id_ == 0 && !role_nodes_.empty()) select_role_id_ = role_nodes_.front().role.role_id;
  for (const Entry& entry : role_nodes_) entry.highlight->setVisible(entry.role.role_id == select_role_id_);
}

bool SelectRoleView::onTouchBegan(const Touch& touch) {
  for (const Entry& entry : role_nodes_) {
    if (!entry.node->containsWorldPoint(touch.location)) continue;
    select_role_id_ = entry.role.role_id;
    // This moves nodes but leaves role_nodes_ as it is, so the loop around it can go on.
    arrange();
  }
  return false;
}

/// The question names the character: while a slow server answers, the next one moves up and is selected.
void SelectRoleView::askToDelete(const p_role_info& role) {
  // Takes the id by value: the question stays open while entries may be erased, and a reference
  // into role_nodes_ would not survive that.
  const auto erase = [id = role.role_id] { askToLetIn(m_role_del_tos{.role_id = id}); };
  const Markup whom = HtmlUtil::font(role.role_name, ui::color::yellow, 20) +
                      fmt::format("  {}  LV.{}\n", classOf(role), role.level);
  // The first button has no action of its own; the second one sends the deletion.
  ui::createAlertView(
      *this, {.desc = whom + "删除人物数据将无法恢复！\n\n     确定删除该人物?", .btns = {{}, {{}, erase}}});
}

std::vector<SelectRoleView::Entry>::const_iterator SelectRoleView::find(double role_id) const {
  return std::ranges::find(role_nodes_, role_id, [](const Entry& entry) { return entry.role.role_id; });
}
