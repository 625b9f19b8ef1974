/*
 * Asks whether to follow a summons, counts down the time it is valid for and starts the teleport
 * on a yes. The prompt then stays open until the transfer has succeeded. A refusal and an arrival
 * both end in finish(), which reports the call as answered before closing.
 */
#include "gamecore/modules/social/social/team/zhao_huan_coll_view.h"

#include "gamecore/common/formats.h"
#include "gamecore/common/game_names.h"
#include "gamecore/common/summons.h"
#include "gamecore/config/tables/map_server_vo.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/pvp/crossExpedition/cross_expedition_model.h"
#include "gamecore/scene/scene_events.h"
#include "gamecore/scene/scene_module.h"

ZhaoHuanCollView::ZhaoHuanCollView(const OpenClose& how)
    : BasePanel({.style = ui::PanelStyle::small, .size = {310, 226}, .title = "提 示"}) {
  const ui::Form form(*this, "ZhaoHuanCollView");
  ui::screenShotCreateBlurredSpr(*this);
  if (const auto* call = how.get<m_role2_call_toc>()) call_ = *call;
  using HtmlUtil::font;
  const Markup question = markup("{}在{}发起{}支援，是否立即前往？", font(call_.src_role_name, "#ff0000", 18),
                                 font(GameUtil::getMapName(call_.map_id), "#0edb34", 18),
                                 font(isTeamCall() ? "队伍" : "帮派", "#0edb34", 18));
  form.add("question", ui::newHtmlLabel(question, {.width = 260, .size = 18}));
  time_ = form.add("time", ui::newLabel("", {.size = 18, .color = ui::color::red}));
  form.add("yesBtn", ui::newBlueButton("是", {.box = {112, 42}}))->onClick([this] { go(); });
  form.add("noBtn", ui::newRed2Button("否", {.box = {112, 42}}))->onClick([this] { finish(); });
  showTime();
  // Running out of time closes the prompt without reporting the call as answered.
  every(1, [this] { secondsLeft() > 0 ? showTime() : onCloseClickedHandler(); });
  listen(EventType::MAP_TRANSFER_SUCC, [this] {
    if (going_) finish();
  });
}

// Measured against the server's clock: a timeout of 1000 at server time 940 leaves 60 seconds.
std::int64_t ZhaoHuanCollView::secondsLeft() const { return call_.timeout - GameGlobal.serverTime; }

void ZhaoHuanCollView::showTime() { time_->setString(GameUtil::secondFormatTime3(secondsLeft()) + "内有效"); }

void ZhaoHuanCollView::go() {
  constexpr int summoned = 7;  // the kind of teleport
  const MapServerVoRow* map = gameconfig::mapServerVO[call_.map_id];
  // A map without a row in the table is treated like an ordinary one and takes the second check.
  if (map && map->is_cross_map == 1) {
    if (!CrossExpeditionModel::isInYuanYangDaoRule()) return ui::showTip("请先前往远洋岛");
  } else if (!CrossExpeditionModel::canOpenFunction()) {
    return;
  }
  SceneModule::startTransfer(call_.map_id, call_.tx, call_.ty, summoned);
  // Set after the checks, so a yes that was turned down leaves the prompt waiting for another try.
  going_ = true;
}

void ZhaoHuanCollView::finish() {
  // Sent first, while the view and its call_ are sure to exist.
  Dispatcher::dispatchEvent(EventType::SUMMONS_ANSWERED, call_);
  onCloseClickedHandler();
}
