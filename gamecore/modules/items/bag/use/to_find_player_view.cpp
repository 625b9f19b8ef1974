/*
 * Asks for the name of a player to trace and shows where that player was found. trace sends the
 * name along with the item's id and closes the dialog without waiting. The reply goes to
 * BagController::playerTraced, which needs no dialog: it shows the place in an alert whose button
 * starts the walk, and adds a chat message with a link to the same spot.
 */
#include "gamecore/modules/items/bag/use/to_find_player_view.h"

#include "gamecore/common/game_names.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/items/bag/bag_handlers.h"
#include "gamecore/modules/social/chat/chat_model.h"
#include "gamecore/scene/combat/journey.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/ui.h"
#include "gamecore/util/strings.h"

ToFindPlayerView::ToFindPlayerView(const OpenClose& how)
    : BasePanel({.style = ui::PanelStyle::small, .size = {501, 251}}), goodsId_(how.type) {
  ui::addDimming(*this);
  form_.add("desc",
            ui::newLabel("请输入要追踪的玩家名字",
                         {.size = 24, .color = ui::color::white, .width = 450, .align = Align::center}));
  const auto input = form_.add("input", ui::newEditBox({340, 44}, {.maxLength = 32}));
  form_.add("cancelBtn", ui::newBlueButton("取 消"))->onClick([this] { onCloseClickedHandler(); });
  form_.add("sureBtn", ui::newBlueButton("确 定"))->onClick([this, input] { trace(trim(input->getText())); });
}

void ToFindPlayerView::trace(std::string_view name) {
  if (name.empty()) return NotifyOnScreen::add("玩家名不能为空");
  if (name == myRole.role_name) return NotifyOnScreen::add("不能追踪自己");
  // Sent before the panel closes, since name is only a view of the text, while the message gets a
  // string of its own.
  ProtoManager::send(m_item_trace_tos{.goods_id = goodsId_, .target_name = std::string(name)});
  onCloseClickedHandler();
}

void BagController::playerTraced(const m_item_trace_toc& reply) {
  // A failed trace ends here without a message.
  if (!reply.succ) return;
  const int mapId = reply.target_mapid, x = reply.target_tx, y = reply.target_ty;
  const std::string place = fmt::format("{},{},{}", GameUtil::getMapName(mapId), x, y);

  // The newest result takes the place of the one before, whose link stays in the chat.
  static Ref<> shown;
  // shown is static and so survives between replies; it is still empty at the first one.
  ui::removeSelf(shown);
  shown = ui::createAlertView({.desc = markup("玩家【{}】当前坐标:【{}】点击确定或系统消息的坐标即可寻路前往",
                                              reply.target_name, place),
                               .btns = {{.work =
                                             [=] {
                                               // Runs after this function has returned, so the map
                                               // and the coordinates are captured by value.
                                               SkillModule::mapMove({.mapId = mapId, .to = {x, y}});
                                             }}},
                               .size = {420, 246}});

  using HtmlUtil::font;
  // The visible text has the map's name, the link its id: map 1001 at 20, 35 gives
  // "findway_1001_20_35".
  const Markup link = HtmlUtil::link(font("[" + place + "]", "#ff7e00", 21),
                                     fmt::format("findway_{}_{}_{}", mapId, x, y), {.underline = true});
  ChatModel::getInstance().addSystemMessageManual(font("【系】", "#F40600", 21) +
                                                  font(reply.target_name, "#0d79ff", 18) +
                                                  font("目前所在位置:", "#ffffff", 21) + link);
}
