// What the player is told after an item was used.
#include "gamecore/common/game_names.h"
#include "gamecore/common/item_kinds.h"
#include "gamecore/config/tables/item_use_limit_vo.h"
#include "gamecore/manager/game_music_manager.h"
#include "gamecore/modules/characters/role/role_events.h"
#include "gamecore/modules/collections/college/college.h"
#include "gamecore/modules/hud/mainUI/main_screen_events.h"
#include "gamecore/modules/items/bag/bag_handlers.h"
#include "gamecore/modules/items/bag/use/item_use_model.h"
#include "gamecore/ui/ui.h"
#include "gamecore/util/strings.h"

namespace BagController {
namespace {

constexpr int cultivationKind = 227, fashionStoneKind = 242, goldBarKind = 294;

/// The item's short label with its number multiplied: three of "经验10万" give "经验30万".
std::string gainOf(const ItemVoRow& row, std::int64_t used) {
  // Cultivation items take their amount from reserveField instead of the label: 500 used three
  // times gives "修为1500".
  if (row.kind == cultivationKind) return fmt::format("修为{}", row.reserveField * used);
  constexpr std::string_view digits = "0123456789";
  const std::string_view label = row.describe;
  const std::size_t from = label.find_first_of(digits);
  // A label without digits gets the number used put behind it: "宝箱" used twice gives "宝箱2".
  if (from == label.npos) return fmt::format("{}{}", label, used);
  // When the digits reach the end of the label the search gives npos, which min turns into the
  // label's size. Only the first run of digits is multiplied; later ones stay as they are.
  const std::size_t to = std::min(label.find_first_not_of(digits, from), label.size());
  return fmt::format("{}{}{}", label.substr(0, from), wholeNumber(label.substr(from, to - from)) * used,
                     label.substr(to));
}

void showDailyLimit(const ItemVoRow& row, const m_item_use_toc& reply) {
  const std::string_view name = row.kind == goldBarKind           ? "金条"
                                : row.kind == itemKind::julingzhu ? "聚灵珠"
                                                                  : row.name;
  // A rest of -1 means that there is no limit and is shown as a word. Any other value is shown as
  // the number of uses left today.
  ui::showTip(
      markup("<font color='#00ff00'>获得 </font><font color='#efcb7f'>{}</font> "
             "<font color='#fdeec3'>今日还可以使用{}</font><font color='#00ff00'>{}</font>"
             "<font color='#fdeec3'>次</font>",
             gainOf(row, reply.used_num), name, reply.rest == -1 ? Text("无限") : Text(reply.rest)));
}

void showItemUseTip(const ItemVoRow& row, const m_item_use_toc& reply) {
  // The limits table is asked with the kind and with the item type, and a row under either one
  // selects the tip with the daily count. Other items are reported through the tips of the main
  // screen.
  if (gameconfig::item_use_limitVO[row.kind] || gameconfig::item_use_limitVO[row.typeid_])
    showDailyLimit(row, reply);
  else
    Dispatcher::dispatchEvent(EventType::MAINUI_ADD_TIPS, {.kind = TipsConstant::ITEM,
                                                           .num = static_cast<double>(reply.used_num),
                                                           .id = row.typeid_,
                                                           .tag = TipsConstant::USE_ITEM});
  // Follows whichever tip was shown: a fashion stone also leads to the fashion view of the role
  // window, which takes the place of the bag.
  if (row.kind != fashionStoneKind) return;
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_ROLE_VIEW, {.data = RoleRequest{.isFashionView = true}});
  closeBag();
}

// Only a change of one step or none is announced; a value such as 2 shows nothing.
void showLuck(int change) {
  if (change == 1) ui::showTip("武器幸运+1", {.color = ui::color::green});
  if (change == -1) ui::showTip("武器幸运-1", {.color = ui::color::red});
  if (change == 0) ui::showTip("武器幸运没有变化", {.color = ui::color::green});
}

}  // namespace

// Closes the circle that useGoods and sendUseGoodsHandler began: the first left the wish for the
// flight effect by item type, the second the cell of the item. The entry in playsEffect is only
// read, so it holds until the next useGoods for that type changes it.
void itemUsed(const m_item_use_toc& reply) {
  if (!reply.succ) return NotifyOnScreen::add(reply.reason);
  const ItemUseModel& use = ItemUseModel::getInstance();
  if (use.playsEffect.contains(reply.type_id))
    playUseGoodsViewEffect(reply.type_id);
  else
    Dispatcher::dispatchEvent(EventType::BAG_USED_GOODS_SUCC, reply, use.lastPosition);

  // A type without a row loses only its sound and its tip; BAG_ITEM_USE_SUCC is still dispatched
  // for the listeners.
  const ItemVoRow* row = gameconfig::itemVO[reply.type_id];
  // useSound is text, and a value that reads as 0 means that the item has no sound.
  if (row && wholeNumber(row->useSound) != 0) GameMusicManager::playEffect2(row->useSound);
  Dispatcher::dispatchEvent(EventType::BAG_ITEM_USE_SUCC, reply);
  if (row) showItemUseTip(*row, reply);
}

void itemTookEffect(const m_item_effect_toc& effect) {
  constexpr int alsoOnTop = 103;
  enum { familyContribution = 288, donation = 295, innerPower = 297, furnace = 611, weaponLuck = 731 };
  // The value is the first entry of the list, and front() on an empty list would be undefined.
  if (effect.effects.empty()) return;
  const int value = effect.effects.front();
  // Tested before the type, so an effect with this change_way goes to the main screen's tips and
  // never reaches the switch.
  if (effect.change_way == alsoOnTop)
    return Dispatcher::dispatchEvent(EventType::MAINUI_ADD_TIPS, {.kind = TipsConstant::ITEM,
                                                                  .num = static_cast<double>(value),
                                                                  .id = effect.typeid_,
                                                                  .changeWay = alsoOnTop});
  const ui::TipOptions green = {.color = ui::color::green};
  // Types without a case end here without a message. Only the furnace case needs sub_type, which
  // selects the slot whose name is shown.
  switch (effect.type) {
    case weaponLuck:
      return showLuck(value);
    case furnace:
      return ui::showTip(fmt::format("获得{}碎片*{}", collegeSlotName(effect.sub_type), value));
    case donation:
      return ui::showTip(fmt::format("成功捐献{}元宝", value), green);
    case innerPower:
      return ui::showTip(fmt::format("获得内功经验{}", value), green);
    case familyContribution:
      return ui::showTip(fmt::format("获得帮贡{}", value), green);
  }
}

}  // namespace BagController
