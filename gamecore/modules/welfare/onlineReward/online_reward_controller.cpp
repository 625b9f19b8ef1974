// The reward hall: one window for everything that a player can collect each day.
#include "gamecore/common/feature.h"
#include "gamecore/common/main_icons.h"
#include "gamecore/modules/activities/activityPlay/activity_play_events.h"
#include "gamecore/modules/opening/openServerGift/open_server_gift_events.h"
#include "gamecore/modules/opening/openServerGift/open_server_gift_model.h"
#include "gamecore/modules/welfare/actCode/act_code_events.h"
#include "gamecore/modules/welfare/caishen/caishen_events.h"
#include "gamecore/modules/welfare/caishen/caishen_model.h"
#include "gamecore/modules/welfare/checkIn/check_in_events.h"
#include "gamecore/modules/welfare/hall_page.h"
#include "gamecore/modules/welfare/onlineLibao/online_libao_events.h"
#include "gamecore/modules/welfare/onlineReward/online_reward_events.h"
#include "gamecore/modules/welfare/onlineReward/online_reward_model.h"
#include "gamecore/proto/special_stone.h"
#include "gamecore/ui/ui.h"

namespace {

using namespace EventType;
namespace Tab = GameConstants::onlineRewardType;

// The counts behind the red marks are kept by tab type in the model of another feature, not in
// OnlineRewardModel.
OpenServerGiftModel& counters() { return OpenServerGiftModel::getInstance(); }

// Ties a tab type to its caption and to the window event whose page it shows. The event is held by
// reference, so an entry must name an event that lives as long as the program.
struct HallTab {
  int type;
  const char* name;
  WindowEvent& page;
};
// The order here is the order of the tabs on screen. Tabs are chosen by type and not by place, so
// entries can be moved without touching the callers that open the hall.
const HallTab kTabs[] = {
    {Tab::sevenDay, "七天登录", OPEN_CLOSE_7_DAY_LOGIN_VIEW},
    {Tab::checkIn, "每日签到", OPEN_CLOSE_CHECKIN_VIEW},
    {Tab::libao, "在线礼包", OPEN_CLOSE_ONLINELIBAO_VIEW},
    {Tab::actCode, "激活码兑换", OPEN_CLOSE_ACTCODE_VIEW},
    {Tab::meirimubiao, "每日目标", OPEN_CLOSE_ACTIVITY_PLAY_VIEW_NEW},
    {Tab::qidao, "每日祈祷", OPEN_CLOSE_CAISHEN_VIEW_NEW},
};

// The prayer tab asks its own model; the other tabs go by the counter of their type. Code that
// reads just the counters therefore has to ask for that tab separately, as the main icon does
// below.
bool hasSomething(int type) {
  return type == Tab::qidao ? CaishenModel::getInstance().isNotice()
                            : counters().getRewardNumByType(type) > 0;
}

// Builds its tabs once, in the constructor. Later changes of the counters redraw the red marks but
// don't add or remove a tab.
class OnlineRewardView : public ui::BasePanel {
 public:
  explicit OnlineRewardView(const OpenClose& how) : BasePanel({.title = "奖励大厅"}) {
    form_.corner("leftBg", ui::new9Spr("#common/panel0_2.png", {224, 560}));
    form_.corner("page", ui::new9Spr("#common/panel0_2.png", HallPage::kSize));

    ui::TabPages::Options options{.size = HallPage::kSize,
                                  .tabs = {.dir = ui::Dir::VER,
                                           .button = {200, 62},
                                           .size = 22,
                                           .off = "#common/longBtn4.png",
                                           .on = "#common/longBtn3.png",
                                           .gap = 6},
                                  .tabsOffset = {-26, -12}};
    for (const HallTab& tab : kTabs) {
      // A skipped tab moves the later ones up, so the place in kTabs can't serve as the tab
      // number.
      if (tab.type == Tab::sevenDay && !counters().isShowSevenDayLogin()) continue;
      // The callback may hold the entry by reference because kTabs is static and outlives the
      // window.
      options.pages.push_back(
          {tab.name, ui::pageOf(tab.page, {}, HallPage::kSize), [&tab] { return hasSomething(tab.type); }});
      // Tabs are numbered from 1, so the size just after the push is the number of this tab. The
      // online gift is tab 3 when the seven-day tab is shown and tab 2 when it isn't. If no shown
      // tab has the wanted type, the default selection stays.
      if (tab.type == how.type) options.selected = static_cast<int>(options.pages.size());
    }
    const auto pages = form_.corner("page", ui::newTabPages(std::move(options)));
    listen(REWARD_NUM_ATTR_CHANGE, [pages] { pages->updateRedPoints(); });
  }

 private:
  ui::Form form_{*this, "OnlineRewardView"};
};

// Shared by the game entry, the request event and the reply to a claim. The answer arrives
// separately, as m_online_reward_info_toc.
void requestOnlineRewards() { ProtoManager::send(m_online_reward_info_tos{}); }

// Links the events of the pages to the server. A claim makes a full round: event, fetch message,
// fetch reply, new info request, info reply, model, and from there the signal that redraws the
// page.
struct OnlineRewardController : Feature {
  void init() override {
    window<OnlineRewardView>(OPEN_CLOSE_ONLINEREWARD_VIEW,
                             {.sheets = {"allPlist/rewardSquare.plist", "allPlist/zyjz.plist"}});
    onGameEnter(requestOnlineRewards, 0.3);
    listen(REQUEST_ONLINEREWARD, requestOnlineRewards);
    listen(REQUEST_FETCH_ONLINE_REWARD, [](OnlineRewardClaim claim) {
      ProtoManager::send(m_online_reward_fetch_tos{claim.type, claim.reward_id});
    });

    // The order matters: the count is taken from the list that the model has just stored, and the
    // main icon is asked to update after the count is in place.
    on<m_online_reward_info_toc>([](const auto& reply) {
      OnlineRewardModel::getInstance().updateOnlineRewardData(reply);
      counters().setRewardNumByType(Tab::libao, OnlineRewardModel::getInstance().getRewardNum());
      Dispatcher::dispatchEvent(REQUEST_MODIFY_MAINUI_ICON, {.floor = 1});
    });
    // The content of the reply isn't used. The full state is requested again, so the model is
    // filled from one kind of message only.
    on<m_online_reward_fetch_toc>([](const auto&) { requestOnlineRewards(); });
    // A push without is_bling leaves the count as it is.
    on<m_supervip_agent_service_toc>([](const auto& push) {
      if (push.is_bling) counters().setRewardNumByType(Tab::vipKeFu, 1);
    });

    // The notice asks for the prayer tab by itself, since hasSomething() doesn't take that one
    // from the counters. The light depends on claimable online gifts alone.
    hold(MainIcons::add("jianglidating",
                        {.isNotice = [] { return counters().getRedNotice() > 0 || hasSomething(Tab::qidao); },
                         .lightonFunc = [] { return OnlineRewardModel::getInstance().getRewardNum() > 0; }}));
  }
};
const FeatureOf<OnlineRewardController> registered{"onlineReward"};

}  // namespace
