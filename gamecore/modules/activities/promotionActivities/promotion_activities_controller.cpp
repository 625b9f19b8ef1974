/*
 * Offers of a new server appear either in a window of their own with one tab for each, or as a
 * single page inside another window. Messages fill PromotionActivitiesModel, whose update_act_list
 * signal makes the open window rebuild its tabs. Red points are kept apart from the list of
 * offers, so those of offers that have ended are cleared whenever the list is replaced or drawn.
 */
#include "gamecore/common/feature.h"
#include "gamecore/common/main_icons.h"
#include "gamecore/modules/activities/promotionActivities/promotion_activities_events.h"
#include "gamecore/modules/activities/promotionActivities/views/offer_page.h"

namespace {

constexpr std::string_view kOffersSheet = "allPlist/newServerTeHui.plist";

PromotionActivitiesModel& offers() { return PromotionActivitiesModel::getInstance(); }

void requestOffers() { ProtoManager::send(m_new_server_tehui_list_tos{}); }

// Walks over a copy, since removeRedPoint erases from the set itself. The removal is quiet because
// updateActList calls this while it answers update_act_list: a loud one would emit the signal
// again from within.
void forgetEndedOffers() {
  for (const int type : std::set(offers().getRedPointList()))
    if (!offers().getActList().contains(type)) offers().removeRedPoint(type, true);
}

class PromotionActivitiesView : public TimedEventWindow {
 public:
  PromotionActivitiesView() : TimedEventWindow("新服特惠") {
    keep(offers().update_act_list.listen([this] { updateActList(); }));
    requestOffers();
    // Shows what the model already holds; the reply to the request draws the tabs again.
    updateActList();
  }

  void reopen(const OpenClose&) { requestOffers(); }

 private:
  void updateActList() {
    forgetEndedOffers();
    std::vector<Tab> tabs;
    for (const auto& [type, offer] : offers().getActList())
      tabs.push_back({type, offer.name(), offers().getRedPointByActType(type)});
    setTabs(std::move(tabs));
  }

  Own<TimedEventPage> newPage(int type) override { return PromotionActNodeFactory::newInstance(type); }
};

// Does nothing on closing or without a parent. The page takes over the hold on the sheet, so the
// pictures last as long as the page does.
void hostOfferPage(const OpenClose& how) {
  if (how.tag == OpenClose::close || !how.parent) return;
  engine::SheetHold sheet = ui::addPlist(kOffersSheet);
  if (!sheet) return;
  if (auto page = PromotionActNodeFactory::newInstance(how.type))
    ui::addChild(*how.parent, std::move(page))->keep(std::move(sheet));
}

struct PromotionActivitiesController : Feature {
  void init() override {
    window<PromotionActivitiesView>(EventType::OPEN_CLOSE_PROMOTION_ACTIVITY_VIEW,
                                    {.sheets = {kOffersSheet}});
    listen(EventType::SHOW_PROMOTION_PAGE, hostOfferPage);
    // The window of the opening events lists the offers without asking for them.
    onGameEnter(requestOffers);

    on<m_new_server_tehui_list_toc>([](const auto& reply) {
      offers().initActList(reply.activity_list);
      // An open window has done this already through the signal; the call here covers the case in
      // which none is open.
      forgetEndedOffers();
    });
    on<m_new_server_tehui_info_toc>([](const auto& reply) { offers().addActInfo(reply); });
    on<m_new_server_tehui_hints_toc>([](const auto& hint) { offers().addRedPointInfo(hint.type); });
    // The next login names all that still waits.
    listen(EventType::GAME_NET_DISCONNECT, [] {
      for (const int type : std::set(offers().getRedPointList())) offers().removeRedPoint(type);
    });

    // Both icons share one notice, which is on as soon as a single offer has a red point.
    for (const char* icon : {"xinfutehui", "kaifuhuodong"})
      hold(MainIcons::add(icon, {.isNotice = [] { return offers().isNotify() > 0; }}));
  }
};
const FeatureOf<PromotionActivitiesController> registered{"promotionActivities"};

}  // namespace
