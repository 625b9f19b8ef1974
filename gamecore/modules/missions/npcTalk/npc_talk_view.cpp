/*
 * Builds a dialogue box along the bottom of a dimmed, window-sized layer and fills it from the
 * NPC's row. The layer claims each touch when it begins and, when it ends, dispatches the close
 * event instead of removing itself, so closing runs through the same event as opening.
 */
#include "gamecore/modules/missions/npcTalk/npc_talk_view.h"

#include "gamecore/config/tables/npc_base_vo.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/modules/instances/dailyFB/daily_fb_model.h"
#include "gamecore/modules/missions/npcTalk/npc_talk_events.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/desktop_keys.h"
#include "gamecore/ui/ui.h"

namespace {

/// The first "name" in an NPC's words stands for the player.
Markup wordsOf(const NpcBaseVoRow& npc) {
  // With the role Bob, "Hi name, name" becomes "Hi Bob, name". The role name is turned into markup
  // before it is put in, because the whole text is then taken as markup.
  std::string words(npc.content);
  if (const auto at = words.find("name"); at != words.npos)
    words.replace(at, 4, Markup(myRole.role_name).string());
  return HtmlUtil::font(Text(npc.name), "#FFD700", 24) + HtmlUtil::font(": ", "#FFD700", 24) +
         Markup::of(std::move(words));
}

}  // namespace

NpcTalkView::NpcTalkView(const OpenClose& how)
    : BaseLayer(ui::Touches::swallowed, LayerManager::windowLayer->getContentSize()) {
  const ui::Form form(*this, "MainUINpcTalkView");
  ui::addDimming(*this, 110);
  ui::closeOnEscape(*this);
  const float width = getContentSize().width;
  ui::addChild(*this, ui::new9Spr("other/rw_dhk.png", {width, 200}), at(0, 0).anchor(0, 0));
  const NpcBaseVoRow* npc = gameconfig::npcBaseVo[how.npcId];
  // Without a row the box stays empty, but the dimming and the ways to close it are already in
  // place.
  if (!npc) return;
  form.add("head", ui::newSpr(fmt::format("icon/head/halfhead/{}.png", npc->head)), anchored(0.5f, 0));
  if (!npc->content.empty() && npc->content != "0")
    form.add("talk", ui::newHtmlLabel(wordsOf(*npc), {.width = 846, .size = 24}), anchored(0, 1));
  if (npc->id == DailyFBModel::starNpc)
    form.left("tipsmsg", ui::newLabel("(今日经验任务次数已全部用完，请明日再来)", {.color = ui::color::red}));
}

void NpcTalkView::onTouchEnded(const Touch&) {
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_PLAIN_NPC_TALK_VIEW, {.tag = OpenClose::close});
}
