// The ways to the island, back home and around it.
#include "engine/canvas.h"
#include "gamecore/common/button_effects.h"
#include "gamecore/common/feature.h"
#include "gamecore/common/travel.h"
#include "gamecore/config/tables/map_transfer_consume.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/modules/pvp/crossExpedition/cross_expedition_events.h"
#include "gamecore/modules/pvp/crossExpedition/cross_expedition_model.h"
#include "gamecore/modules/pvp/crossExpedition/island_views.h"
#include "gamecore/modules/pvp/pvp_widgets.h"
#include "gamecore/proto/cross_server.h"
#include "gamecore/scene/scene_module.h"
#include "gamecore/stores/my_role.h"

namespace {

/// Covers the screen for a moment before the request leaves. Removed earlier, it sends nothing.
class AniOfEnterQuitCross : public ui::BaseLayer {
 public:
  // Swallows touches while it is up, so what lies beneath can't be pressed during the wait. The
  // constructor sends nothing; tick() does that at the end.
  explicit AniOfEnterQuitCross(Island::Voyage voyage)
      : BaseLayer(ui::Touches::swallowed, engine::canvas::size()), voyage_(voyage) {
    ui::addDimming(*this, 120);
    wheel_ = ui::addChildEx(*this, ui::newSpr("#yuanyangdao/2.png"), {0.5f, 0.5f}, {0, 50});
    ui::addChildEx(*this, ui::newSpr("#yuanyangdao/1.png"), {0.5f, 0.5f}, {0, 50});
    // Anchored at its left edge, so the words stay put while the dots grow to the right.
    label_ = ui::addChildEx(*this, ui::newLabel(words(1), {.stroke = true}), {0.5f, 0.5f}, {-80, -34},
                            anchored(0, 0.5f));
    every(0.1f, [this] { tick(); });
    listen(EventType::CHANGED_MAP_A, [this] { removeFromParent(); });
  }

 private:
  std::string words(int dots) const {
    return (voyage_ == Island::Voyage::home ? "正在前往东城" : "正在前往远洋岛") + std::string(dots, '.');
  }

  // Runs ten times a second and sends on the fifteenth run, about 1.5 seconds after the start. The
  // count before the step picks the dots: 0 to 4 give one, 5 to 9 two, 10 to 14 three. The count
  // after it turns the wheel by 6 degrees a tick, so it stands at 90 when the request leaves.
  void tick() {
    constexpr int lastTick = 15, ticksPerDot = 5;
    label_->setString(words(ticks_++ / ticksPerDot + 1));
    wheel_->setRotation(6.f * ticks_);
    if (ticks_ < lastTick) return;
    if (voyage_ == Island::Voyage::home)
      ProtoManager::send(m_cross_server_quit_tos{CrossExpeditionModel::landingMap});
    else
      ProtoManager::send(m_cross_server_enter_tos{CrossExpeditionModel::landingMap});
    // Needed right after sending: ticks_ stays at or above lastTick, so another tick would send
    // the request again.
    removeFromParent();
  }

  Island::Voyage voyage_;
  int ticks_ = 0;
  Ref<> wheel_;
  Ref<Label> label_;
};

/// The island's page of the expedition window.
class YuanYangDaoView : public ui::BaseLayer {
 public:
  YuanYangDaoView() : BaseLayer(ui::Touches::ignored, {930, 512}) {
    const ui::Form form(*this, "YuanYangDaoView");
    form.box("frame", {930, 510});
    form.picture("picture", "#yuanyangdao/bg.png");
    form.label("helpText", "玩法说明", {.stroke = true});
    form.centred("helpBtn", ui::newWenHaoButton(186));

    const auto& island = CrossExpeditionModel::getInstance();
    // While the server's time is still before getDownTime(), a red tip takes the button's place in
    // the form and the constructor ends, so the page offers no voyage.
    if (island.getDownTime() > GameGlobal.serverTime) {
      form.label("sail", island.getBtnTip(), {.color = ui::color::red, .stroke = true});
      return;
    }
    // Chosen once, when the page is built; sail() asks again at the click.
    const Text caption = CrossExpeditionModel::isInYuanYangDaoRule() ? "返回到船夫" : "前往远洋岛";
    GameUtil::addRedEffToBtn(*form.button("sail", ui::newYellowButton(caption), sail));
  }

 private:
  // The window closes first in both cases. Off the island the cover starts the voyage; on it the
  // player is carried to the ferryman instead. The delayed function captures nothing, so it does
  // not depend on this page still existing.
  static void sail() {
    Pvp::close(EventType::OPEN_CLOSE_CROSS_EXPEDITION_VIEW);
    if (!CrossExpeditionModel::isInYuanYangDaoRule())
      return Island::playAniOfEnterQuitCross(Island::Voyage::toIsland);
    TimerManager::addTimeOut([] { GameUtil::carryToNpcAndOpen(CrossExpeditionModel::ferryman); }, 0.2);
  }
};

class CrossExpeditionView : public ui::BasePanel {
 public:
  CrossExpeditionView()
      : BasePanel({.style = ui::PanelStyle::medium, .size = {970, 628}, .title = "跨服远征"}) {
    ui::addDimming(*this);
    // The page size equals the one YuanYangDaoView gives itself, so the two have to change
    // together.
    ui::Form(*this, "CrossExpeditionView")
        .add("pages", ui::newTabPages({.pages = {{"远洋岛", [] { return make<YuanYangDaoView>(); }}},
                                       .size = {930, 512},
                                       .tabs = {.button = {117, 37}}}));
  }
};

/// The ferryman.
class ChuanFuView : public Pvp::NpcDialog {
 public:
  ChuanFuView() : NpcDialog("东城船夫") {
    const ui::Form form(*this, "ChuanFuView");
    say("　　远洋岛是一片神秘的海域，这里藏着数不清的秘密和宝藏。");
    form.paragraph(
        "sights",
        "充满挑战的灵兽圣殿<br/>可重铸装备的神秘老人<br/>可修行内功的圣火<br/>休闲的垂钓之地<br/>皇族船队遗留的巨额宝藏"_markup,
        {.size = 20, .color = ui::color::green, .lineGap = 16});
    form.label("question", "你确定要离开这个神秘之地？", {.color = ui::color::red});
    form.button("sailBtn", ui::newBlueButton("返回东城", {.size = 18}), [this] {
      onCloseClickedHandler();
      Island::playAniOfEnterQuitCross(Island::Voyage::home);
    });
  }
};

/// The native, who takes the player to some place of the island. The server picks it and takes the fee.
class YuanYangTuZhuView : public Pvp::NpcDialog {
 public:
  YuanYangTuZhuView() : NpcDialog("远洋土著") {
    const ui::Form form(*this, "YuanYangTuZhuView");
    say("　　这座岛上到处都是危险。给我一点小费，我可以把你送到岛上的随机区域。");
    // Without a row for the island there is neither a fee nor a target, so the dialog stops after
    // its speech and has no button.
    const auto* trip = gameconfig::mapTransferConsume[CrossExpeditionModel::islandMap];
    if (!trip) return;
    // Cost types 1 and 2 are shown as 绑元 and others as 元宝: a costNum of 10 reads "10绑元" for type 2
    // and "10元宝" for type 3.
    const bool bound = trip->costType == 1 || trip->costType == 2;
    form.line("heading", "说明：", {.color = ui::color::orange});
    form.richLine(
        "fee", Pvp::tinted("每次使用需要消耗", ui::color::grey) +
                   Pvp::tinted(fmt::format("{}{}", trip->costNum, bound ? "绑元" : "元宝"), ui::color::red));
    form.button("goBtn", ui::newBlueButton("传 送", {.size = 18}), [this, trip] {
      onCloseClickedHandler();
      SceneModule::startTransfer(trip->map_id, 0, 0, trip->transferType);
    });
  }
};

struct IslandTravelWindows : Feature {
  void init() override {
    window<CrossExpeditionView>(EventType::OPEN_CLOSE_CROSS_EXPEDITION_VIEW,
                                {.sheets = {Island::sheet}, .dormant = true});
    window<ChuanFuView>(EventType::OPEN_CLOSE_CHUANFU_VIEW);
    window<YuanYangTuZhuView>(EventType::OPEN_CLOSE_YUANYANG_TUZHU_VIEW);
  }
};
const FeatureOf<IslandTravelWindows> islandTravelWindows{"crossExpedition"};

}  // namespace

// The grade holds back the way out alone: grade 4 gets a tip, grade 5 the cover, and the way home
// is not checked. The cover sends the request, so without a cover there is no voyage.
void Island::playAniOfEnterQuitCross(Voyage voyage) {
  constexpr int lowestGrade = 5;
  if (voyage == Voyage::toIsland && myRole.grade < lowestGrade) return ui::showTip("进入跨服转生等级需达5转");
  if (auto cover = Pvp::makeWithSheet<AniOfEnterQuitCross>(sheet, voyage))
    ui::addChild(*LayerManager::topLayer, std::move(cover));
}
