/*
 * Takes a new role name from the player and applies it once the server agrees. checkInput cleans
 * the name both when editing ends and when the confirm button is clicked, and submit keeps it in
 * RenameModel after sending. answered takes it out there, so it needs no open dialog; it writes
 * the name into the stores and dispatches ROLE_NAME_CHANGED, on which an open dialog swaps its
 * fields for the success message.
 */
#include "gamecore/modules/items/bag/use/change_name_view.h"

#include "gamecore/common/formats.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/manager/word_filter.h"
#include "gamecore/modules/items/bag/bag_events.h"
#include "gamecore/stores/hero_list.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/ui.h"
#include "gamecore/util/replace.h"

ChangeNameView::ChangeNameView() : BasePanel({.style = ui::PanelStyle::small, .title = "角色改名"}) {
  ui::addDimming(*this);
  fields_ = addChild(ui::newNode());
  input_ = form_.in(fields_).add("input", ui::newEditBox({320, 44}, {.placeholder = "请输入更改后的角色名"}));
  form_.in(fields_).add("cooldownTitle", ui::newLabel("改名冷却CD:"), anchored(1, 0.5f));
  cooldown_ = form_.in(fields_).left("cooldown", ui::newLabel(""));
  form_.in(fields_).add("cancelBtn", ui::newBlueButton("取 消"))->onClick([this] {
    onCloseClickedHandler();
  });
  form_.in(fields_).add("sureBtn", ui::newBlueButton("确 定"))->onClick([this] { submit(); });

  input_->onEnded([this] { checkInput(); });
  showCooldown();
  // The timer, the watch and the listener hang on fields_ because showCooldown writes to a label
  // inside it, and showSuccess removes fields_.
  fields_->every(0.25f, [this] { showCooldown(); });
  fields_->keep(RenameModel::getInstance().allowedAt.watch([this](std::int64_t time) {
    allowedAt_ = time;
    showCooldown();
  }));
  fields_->keep(EventType::ROLE_NAME_CHANGED.listen([this] { showSuccess(); }));
  ProtoManager::send(m_role2_rename_time_tos{});
}

void ChangeNameView::answered(const m_role2_rename_toc& reply) {
  // Taken out before the reply is examined, so a refused name can't be applied by a later answer.
  const std::string name = std::exchange(RenameModel::getInstance().requested, {});
  if (!reply.succ) return NotifyOnScreen::add(reply.reason);
  if (name.empty()) return;
  // Heroes are called after the main role, and no message tells of their new names.
  for (auto& [seq, hero] : HeroList::getInstance().hero_list)
    hero.base.hero_name = replaceAll(hero.base.hero_name, myRole.role_name, name);
  // Must follow the loop, which searches the hero names for the old role name. Both bases carry a
  // role_name, so both are written.
  mainRole.p_role_base::role_name = mainRole.p_role_attr::role_name = name;
  Dispatcher::dispatchEvent(EventType::ROLE_NAME_CHANGED);
}

void ChangeNameView::showCooldown() {
  // Allowed at 1000 with a server time of 940 leaves 60, shown in red. Zero or less, as with the
  // initial 0, reads as no cooldown.
  const std::int64_t left = allowedAt_ - GameGlobal.serverTime;
  cooldown_->setString(left > 0 ? GameUtil::getFormatTimes2(left) : "无");
  cooldown_->setColor(left > 0 ? ui::color::red : ui::color::white);
}

bool ChangeNameView::checkInput() {
  // Counted in bytes, not letters: six Chinese characters of three UTF-8 bytes each fill it.
  constexpr std::size_t mostBytes = 18;
  // Trimmed again after filtering, since a removed character may have stood outside a blank.
  const auto [hadUnshowable, showable] = filterNotShowLetter(trim(input_->getText()));
  const std::string name(trim(showable));
  const char* refusal = WordFilterManager::isNameBanned(name)     ? "角色名字包含敏感字符"
                        : name.find_first_of("<>\"") != name.npos ? "角色名字包含特殊字符"
                        : name.size() > mostBytes ? "名字长度超过显示，请重新输入"
                                                  : nullptr;
  // Written back because submit reads the input again and sends what it finds there.
  input_->setText(refusal ? "" : name);
  if (refusal)
    ui::showTip(refusal);
  else if (hadUnshowable)
    ui::showTip("已过滤名字中的不可显示字符");
  return !refusal;
}

void ChangeNameView::submit() {
  if (!checkInput()) return;
  const std::string& name = input_->getText();
  // checkInput has no message for an empty name, so it is caught here.
  if (name.empty()) return NotifyOnScreen::add("名字不能为空.");
  Log::debug("bag", "renaming to {}", name);
  // Remembered only if send reports success; answered changes nothing when no name is waiting.
  if (ProtoManager::send(m_role2_rename_tos{.new_name = name})) RenameModel::getInstance().requested = name;
}

void ChangeNameView::showSuccess() {
  ui::removeSelf(fields_);
  form_.add("success", ui::newLabel("恭喜您成功更改角色名，换个新角色名，心情都是美美哒！", {.width = 257}));
  form_.add("doneBtn", ui::newBlueButton("确 定"))->onClick([this] { onCloseClickedHandler(); });
}
