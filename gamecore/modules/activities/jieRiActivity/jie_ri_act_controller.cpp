/*
 * Shows the activities of a festival, either of class CELEBRATION or MERGE, and carries the
 * server's replies into JieRiActModel. The window asks for its list when it opens or is reopened;
 * the reply changes the model, whose update_act_list signal makes the window rebuild its tabs.
 * Details of single activities go into the model through addActInfo(). The icons of the main
 * screen read their red points from the same model.
 */
#include "gamecore/common/feature.h"
#include "gamecore/common/main_icons.h"
#include "gamecore/config/tables/jieri_client.h"
#include "gamecore/modules/activities/jieRiActivity/jie_ri_activity_events.h"
#include "gamecore/modules/activities/jieRiActivity/views/festival_page.h"

namespace {

using namespace JieRiActConstants;

JieRiActModel& festivals() { return JieRiActModel::getInstance(); }

/// The `type` of the window's event is the class.
int classOf(const OpenClose& how) { return how.type == MERGE ? MERGE : CELEBRATION; }

void requestFestival(int actClass) {
  ProtoManager::send(m_festival_activity_list_tos{static_cast<std::uint8_t>(actClass)});
}

class JieRiActView : public TimedEventWindow {
 public:
  explicit JieRiActView(const OpenClose& how) : TimedEventWindow("庆典活动"), actClass_(classOf(how)) {
    keep(festivals().update_act_list.listen([this] { updateActList(); }));
    requestFestival(actClass_);
    // Draws what an earlier reply has left in the model, without waiting for the new one.
    updateActList();
  }

  // Only asks for the list again; the reply redraws the tabs through update_act_list.
  void reopen(const OpenClose& how) { requestFestival(classOf(how)); }

 private:
  void updateActList() {
    const JieRiActModel::Festival& festival = festivals().festival(actClass_);
    // Red points can arrive before the list. Without this return the loop below would find them in
    // no list and drop them all.
    if (!festival.listed) return;
    if (!festival.name.empty()) setTitleLabel2(festival.name);
    // Walks over a copy, because removeRedPoint() erases from the set itself. The removal is
    // silent, since the signal would call this method again from within.
    for (const int type : std::set(festival.redPoints))
      if (!festival.actList.contains(type)) festivals().removeRedPoint(actClass_, type, true);
    std::vector<Tab> tabs;
    // The type serves as the tab's key, so the chosen page survives a new list that still has it.
    // An activity without a config row gets an empty name and is called by its place.
    for (const auto& [type, act] : festival.actList)
      tabs.push_back({type, act.row ? act.row->name : "", festival.redPoints.contains(type)});
    setTabs(std::move(tabs));
  }

  Own<TimedEventPage> newPage(int type) override { return ActNodeFactory::newInstance({actClass_, type}); }

  int actClass_;
};

void offersArrived(const m_discounts_shop_info_toc& reply) {
  const int type = reply.shop_type == 1 ? TIME_LIMIT_BUY : MYSTERIOUS_STORE;
  std::vector<p_shop> offers = reply.sale_list;
  // Stable, so offers with equal sort values keep the server's order: values 2, 1, 1 become 1, 1,
  // 2 with the two ones as they came.
  if (type == TIME_LIMIT_BUY) std::ranges::stable_sort(offers, {}, &p_shop::sort);
  // Set before addActInfo(), whose signal may make a page read it.
  if (type == MYSTERIOUS_STORE) festivals().mysterious_store_refresh_time = reply.refresh_time;
  festivals().addActInfo(reply.act_type, type, {.sale_list = std::move(offers)});
}

// Names the types whose red points are cleared at SYSTEM_ZERO_TIME; those of other types outlast
// it.
bool endsWithTheDay(int type) { return type == HAO_LI || type == HAO_LI_2 || type == MILLION_GOLD; }

// Copies each set for the same reason as updateActList(), but removes aloud, so an open window
// redraws its tabs.
void forgetRedPoints(bool (*areOver)(int type)) {
  for (const int actClass : {CELEBRATION, MERGE})
    for (const int type : std::set(festivals().festival(actClass).redPoints))
      if (areOver(type)) festivals().removeRedPoint(actClass, type);
}

struct JieRiActController : Feature {
  void init() override {
    window<JieRiActView>(EventType::OPEN_CLOSE_JIE_RI_ACTIVITY_VIEW,
                         {.sheets = {"allPlist/jieRiAll.plist", "allPlist/jieRiAll2.plist"}});

    on<m_festival_activity_list_toc>([](const auto& reply) { festivals().initActList(reply); });
    on<m_festival_activity_hints_toc>([](const auto& hints) {
      festivals().addRedPointInfo(hints.big_type, {hints.sub_type_list.begin(), hints.sub_type_list.end()});
    });
    listen(EventType::SYSTEM_ZERO_TIME, [] { forgetRedPoints(endsWithTheDay); });
    // The next login names all that still waits.
    listen(EventType::GAME_NET_DISCONNECT, [] { forgetRedPoints([](int) { return true; }); });
    on<m_festival_activity_info_toc>([](const auto& info) {
      festivals().addActInfo(info.big_type, info.sub_type, {info.ids, info.status, info.list});
    });
    // No class or type is read from this reply; it is filed under MERGE and SAND_BAKE.
    on<m_festival_activity_kingcity_toc>([](const auto& siege) {
      festivals().addActInfo(MERGE, SAND_BAKE, {.kingcity_info = siege.kingcity_info});
    });
    on<m_discounts_shop_info_toc>(offersArrived);
    on<m_festival_activity_silver_lottery_info_toc>(
        [](const auto& info) { festivals().millionGoldInfo.setModel(info); });
    on<m_festival_activity_silver_lottery_lotto_toc>([](const auto&) {});  // the outcome follows as above

    // The class is captured by value, because the icon asks for its notice long after the loop has
    // ended.
    for (const int actClass : {CELEBRATION, MERGE})
      hold(MainIcons::add(JieRiActModel::getMainUIKeyByActClass(actClass), {.isNotice = [actClass] {
                            return !festivals().festival(actClass).redPoints.empty();
                          }}));
    // This is the key that CELEBRATION already got in the loop; here it receives its picture,
    // whose path is empty until a list names one.
    hold(MainIcons::add("qingdianhuodong",
                        {.getIconPath = [] { return festivals().festival(CELEBRATION).iconPath; }}));
  }
};
const FeatureOf<JieRiActController> registered{"jieRiActivity"};

}  // namespace
