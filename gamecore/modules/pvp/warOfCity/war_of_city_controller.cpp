// The replies of castellan worship and of the city siege, and the overlay of the experience stay.
#include "gamecore/common/feature.h"
#include "gamecore/common/popups.h"
#include "gamecore/config/map_ids.h"
#include "gamecore/config/tables/shop2.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/dormant.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/helper.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/modules/commerce/shop/shop_events.h"
#include "gamecore/modules/instances/dungeon/dungeon_events.h"
#include "gamecore/modules/pvp/pvp_widgets.h"
#include "gamecore/modules/pvp/warOfCity/war_of_city_events.h"
#include "gamecore/modules/pvp/warOfCity/war_of_city_model.h"
#include "gamecore/proto/activity_worship.h"
#include "gamecore/proto/provisional/pvp.h"
#include "gamecore/proto/records/role.h"
#include "gamecore/scene/scene_events.h"
#include "gamecore/stores/my_role.h"

namespace {

/// Fills a bar in ten seconds, asks for the experience of that time, and waits for the reply.
class CastellanExpView : public ui::BaseLayer {
 public:
  // Builds the bar and starts the first round itself. Later rounds begin when the total in the
  // model is set, so the view needs no link to the controller.
  CastellanExpView() : BaseLayer(ui::Touches::ignored, {320, 66}) {
    const ui::Form form(*this, "CastellanExpView");
    form.picture("caption", "#warOfCity/getAward.png");
    total_ = form.add("total", ui::newLabelAtlas(0, "number/castellan.png", {15, 22}), anchored(0, 0.5f));
    form.picture("bar", "#common/progressBc.png");
    bar_ = form.centred("bar", ui::newProgress("#common/progressBc2.png"));
    // A child of the bar at its left edge, so restart can place it in the bar's own coordinates.
    head_ = ui::addChildEx(bar_, ui::newSpr("#common/progressBc3.png"), {0, 0.5f});
    keep(WarOfCityModel::getInstance().paoDianTotal.watch([this] { restart(); }));
    restart();
  }

 private:
  // Begins a round: shows the total, empties the bar and fills it over ten seconds. The request at
  // the end goes out once; the next round starts when the reply sets the total, so without a reply
  // the bar stays full.
  void restart() {
    // A negative total is shown as 0.
    total_->setString(std::to_string(std::max(WarOfCityModel::getInstance().paoDianTotal.get(), 0)));
    // Moves the head along with the fill: on a bar 200 wide, 50 percent puts it at 100.
    const auto show = [this](float percent) {
      bar_->setPercentage(percent);
      head_->setPositionX(bar_->getContentSize().width * percent / 100);
    };
    show(0);
    // Ends a round still running. Without this two fills would compete for the bar, and each would
    // send its own request.
    stopAllActions();
    runAction(action::sequence(action::progress(10, 0, 100, show),
                               action::call([] { ProtoManager::send(m_activity_worship_paodian_tos{}); })));
  }

  Ref<engine::AtlasLabel> total_;
  Ref<ui::ProgressBar> bar_;
  Ref<> head_;
};

// Takes the server's replies, stores them in WarOfCityModel and lets signals or dispatched events
// carry them to the windows. The one view it owns is the experience overlay, which it shows and
// removes as the stay begins and ends.
class WarOfCityController : public Feature {
  // The character a player is taken to on confirming the siege alert.
  static constexpr int statue = 10000218;

  // Worship is handled in any case; the siege replies are subscribed to just when Dormant::awake
  // is set at this moment.
  void init() override {
    listenToWorship();
    if (Dormant::awake) listenToSiege();
  }

  static WarOfCityModel& city() { return WarOfCityModel::getInstance(); }
  static void showExperience(int gained) {
    Dispatcher::dispatchEvent(EventType::EXP_ADD_ANI_EFF, {.num = static_cast<double>(gained)});
  }

  // --- Worship ---

  void listenToWorship() {
    on<m_activity_worship_get_toc>([](const auto& record) { city().setCastellanData(record); });
    on<m_activity_worship_star_toc>([](const auto& record) { city().setStarData(record); });
    on<m_activity_worship_vote_toc>([](const auto& vote) {
      // The reply does not say what the next vote pays at another star.
      if (vote.star != city().getCastellanData().star) ProtoManager::send(m_activity_worship_get_tos{});
      city().setUpdateVoteData(vote);
      ui::showTip(fmt::format("今日剩余投票次数{}", vote.remain_vote));
      showExperience(vote.exp);
    });
    on<m_activity_worship_siege_fetch_toc>([](const auto&) { ui::showTip("成功领取城主奖励"); });

    on<m_activity_worship_paodian_start_toc>([this](const auto& start) {
      // The total is set before the overlay is shown: a new overlay reads it in its constructor,
      // and one already on screen restarts through its watcher.
      city().paoDianTotal.setModel(start.total_exp, true);
      showOverlay();
    });
    // Answers the request at the end of a round. Setting the total starts the overlay's next
    // round, and the gain floats up separately.
    on<m_activity_worship_paodian_toc>([](const auto& tick) {
      city().paoDianTotal.setModel(tick.total_exp, true);
      showExperience(tick.get_exp);
    });
    on<m_activity_worship_paodian_cancle_toc>([this](const auto&) { ui::removeSelf(overlay_); });
    listen(EventType::OPEN_CLOSE_CASTELLANEXP_VIEW, [this](const OpenClose& how) {
      how.tag == OpenClose::open ? showOverlay() : ui::removeSelf(overlay_);
    });
    // A stay belongs to one map, so a map change ends the display without waiting for the server's
    // cancel.
    listen(EventType::CHANGED_MAP_A, [this] { ui::removeSelf(overlay_); });
    // Leaving the safe area of the fortress city removes the overlay; entering it does not bring
    // the overlay back.
    listen(EventType::NOTIFY_SAFE_AREA, [this](bool safe) {
      if (!safe && GameGlobal.map.mapId == MapId::fortressCity) ui::removeSelf(overlay_);
    });
  }

  // Called by both the start reply and the open event, so a second call while one is shown does
  // nothing. The test relies on overlay_ being empty again after removal.
  void showOverlay() {
    if (overlay_) return;
    // If no view could be made, overlay_ stays empty and a later call tries again.
    if (auto overlay = Pvp::makeWithSheet<CastellanExpView>("allPlist/warOfCity.plist")) {
      const Size screen = LayerManager::uiLayer->getContentSize();
      // Shifted from the centre by a sixth of the height: 120 on a screen 720 high.
      overlay_ = Pvp::showCentred(*LayerManager::uiLayer, std::move(overlay), {0, -screen.height / 6});
    }
  }

  // --- The siege ---

  void listenToSiege() {
    // Sign-ups go their own way, because one of their errors leads to a purchase offer.
    on<m_siege_operate_toc>(
        [](const auto& reply) { reply.type == WarOfCityModel::signUp ? signedUp(reply) : operated(reply); });
    // A failed reply leaves the earlier siegeInfo in place. The new one is stored before the
    // signal, so listeners find it in the model.
    on<m_siege_info_toc>([](const auto& info) {
      if (!Helper::errorHandler(info.err_code, info.reason)) return;
      city().siegeInfo = info;
      city().castellanChanged.emit();
    });
    // Forwarded as an event rather than stored, so it is lost when no window is listening; the
    // list window queries afresh when it opens.
    on<m_siege_query_toc>(
        [](const auto& reply) { Dispatcher::dispatchEvent(EventType::M_SIEGE_QUERY_TOC, reply); });
    on<m_siege_office_roles_toc>(
        [](const auto& reply) { Dispatcher::dispatchEvent(EventType::M_SIEGE_OFFICE_ROLES_TOC, reply); });
    on<m_siege_result_toc>(
        [](const auto& result) { ui::openWhenFree(EventType::OPEN_CLOSE_ZHAO_SHU_VIEW, {.data = result}); });
    on<m_worship_info_toc>([](const auto& record) { city().setWorshipData(record); });
    // Success passes without a message; a refusal shows the server's reason.
    on<m_worship_fetch_toc>([](const auto& reply) {
      if (!reply.succ) ui::showTip(reply.reason);
    });
  }

  static void signedUp(const m_siege_operate_toc& reply) {
    constexpr int lacksItem = 8, siegeToken = 2160001;
    // Tested ahead of the general error handler, so a missing token brings the reason and then an
    // offer to buy one. If the quick-buy table has no row for it, the reason is all the player
    // sees.
    if (reply.err_code == lacksItem) {
      NotifyOnScreen::add(reply.reason);
      if (const Shop2Row* offer = gameconfig::quickbuyshop2[siegeToken])
        Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_GOODS_BUY_VIEW, {.data = GoodsOffer{.data = *offer}});
    } else if (Helper::errorHandler(reply.err_code, reply.reason)) {
      NotifyOnScreen::add("报名成功!");
      // Follows a successful sign-up, when the list of families has changed.
      Dispatcher::dispatchEvent(EventType::REQUEST_SIEGE_QUERY);
    }
  }

  // Handles the operations other than signing up. A failed one ends at the error handler; a type
  // without a case passes silently.
  static void operated(const m_siege_operate_toc& reply) {
    enum { bestowed = 4, worshipped = 5, startsSoon = 7, starts = 8, forListeners = 10 };
    if (!Helper::errorHandler(reply.err_code, reply.reason)) return;
    switch (reply.type) {
      case bestowed:
        return NotifyOnScreen::add("消耗200元宝成功施恩");
      case worshipped:
        return NotifyOnScreen::add("膜拜成功");
      // Both notices lead to the same alert.
      case startsSoon:
      case starts:
        return announceSiege();
      case forListeners:
        return Dispatcher::dispatchEvent(EventType::M_SIEGE_OPERATE_TOC, reply);
    }
  }

  // Compares the castle's family with the player's own to choose the wording. The qualified name
  // takes family_id from the base p_role_base.
  static void announceSiege() {
    const bool attacks = city().siegeInfo && city().siegeInfo->king_family != myRole.p_role_base::family_id;
    // The side is worked out now and copied in, since the alert may have to wait until the screen
    // is free.
    const auto call = [attacks] {
      return ui::createAlertView({.desc = attacks ? "攻城战马上开始，你所在帮会是攻城方,请抓紧时间进入！"
                                                  : "攻城战马上开始，你所在帮会是守城方,请抓紧时间进入！",
                                  .btns = {{"确 定", [] { Pvp::goToNpc(statue); }}}});
    };
    ui::showWhenFree("siege", call, {.urgency = ui::Urgency::question});
  }

  // Empty while no overlay is shown.
  Ref<> overlay_;
};

const FeatureOf<WarOfCityController> warOfCityController{"warOfCity/WarOfCityController"};

}  // namespace
