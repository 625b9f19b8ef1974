// Gifts for levels and days of logging in. Dormant: the client asks for them, but hears the answer only
// awake.
#include "gamecore/common/button_effects.h"
#include "gamecore/common/by_class.h"
#include "gamecore/common/feature.h"
#include "gamecore/common/popups.h"
#include "gamecore/config/tables/level_gift.h"
#include "gamecore/manager/constants.h"
#include "gamecore/manager/dormant.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/modules/activities/activity_widgets.h"
#include "gamecore/modules/activities/levelReward/level_reward_events.h"
#include "gamecore/modules/growth/zhanshen/zhanshen_events.h"
#include "gamecore/modules/hud/mainUI/main_screen.h"
#include "gamecore/modules/hud/mainUI/main_screen_events.h"
#include "gamecore/modules/opening/openServerAct/open_server_act_events.h"
#include "gamecore/modules/opening/openServerAct/open_server_act_model.h"
#include "gamecore/modules/opening/openServerGift/open_server_gift_model.h"
#include "gamecore/modules/welfare/onlineReward/online_reward_events.h"
#include "gamecore/proto/level_gift.h"

namespace {

constexpr std::string_view kGiftSheet = "allPlist/levelgift.plist";

struct LevelRewardModel : BaseModel<LevelRewardModel> {
  // Also called with an empty message to forget a gift that has been claimed; the event goes out
  // in both cases.
  void setGift(const m_level_gift_info_toc& state) {
    gift = state;
    Dispatcher::dispatchEvent(EventType::SHOW_HIDE_REWARD_ICON);
  }
  /// Null without a next gift.
  const LevelGiftRow* row() const { return gameconfig::level_gift[gift.gift_id]; }

  m_level_gift_info_toc gift;
};

LevelRewardModel& levelGifts() { return LevelRewardModel::getInstance(); }

void requestLevelGift() { ProtoManager::send(m_level_gift_info_tos{}); }

Own<Sprite> newGiftPicture(const LevelGiftRow& row) {
  return ui::newSpr(fmt::format("#levelgift/{}.png", ofMyClass(row.showimg_1, row.showimg_2, row.showimg_3)));
}

// The row's eventType names the window that goes with the gift. The first two open only while
// their event is on, the third without a condition, and any other type opens nothing.
void openWindowOf(const LevelGiftRow& row) {
  using namespace EventType;
  enum { sevenDays = 1, openingEvents, godOfWar };
  constexpr int levelRace = GameConstants::openServerType::ROLE;
  if (row.eventType == sevenDays && OpenServerGiftModel::getInstance().isShowSevenDayLogin())
    Dispatcher::dispatchEvent(OPEN_CLOSE_ONLINEREWARD_VIEW,
                              {.type = GameConstants::onlineRewardType::sevenDay});
  if (row.eventType == openingEvents && OpenServerActModel::getInstance().getInProcess(levelRace))
    Dispatcher::dispatchEvent(OPEN_CLOSE_OPEN_SERVER_ACT_VIEW, {.type = levelRace});
  if (row.eventType == godOfWar) Dispatcher::dispatchEvent(OPEN_CLOSE_ZHANSHEN_VIEW);
}

class LevelRewardView : public ui::BaseLayer {
 public:
  LevelRewardView() : BaseLayer(ui::Touches::swallowed, {365, 320}) {
    const ui::Form form(*this, "LevelRewardView");
    // The row is dereferenced without a check, so the window relies on the mayOpen condition in
    // its registration, which refuses to open it without a next gift.
    const LevelGiftRow& row = *levelGifts().row();
    const bool claimable = levelGifts().gift.status != 0;
    // A gift that cannot be claimed yet tells what it waits for: with fetch_level 3 it reads
    // 累计3天登录 if it counts days of logging in, else 3级可领取.
    const std::string state = claimable          ? "可领取"
                              : row.is_acc_login ? fmt::format("累计{}天登录", row.fetch_level)
                                                 : fmt::format("{}级可领取", row.fetch_level);

    ui::closeOnTouchOutside(*this);
    form.centred("bg", ui::new9Spr("#levelgift/bg.png", {365, 178}));
    form.centred("picture", newGiftPicture(row));
    form.centred("text",
                 ui::newLabel(row.text_1, {18, ui::color::green, 265, 50, Align::center, Align::center}));
    form.centred("state", ui::newLabel(state, {.size = 16,
                                               .color = claimable ? ui::color::green : ui::color::yellow}));
    const auto button = form.centred("btn", ui::newBlueButton("领取"));
    button->setGrey(!claimable);
    if (claimable) GameUtil::addLingQuEffToBtn(*button);
    // row is a reference into the configuration, so capturing it by reference stays valid after
    // the constructor has ended and after the model's gift has changed.
    button->onClick([&row] {
      openWindowOf(row);
      ProtoManager::send(m_level_gift_fetch_tos{row.id});
    });
  }

  void onCloseClickedHandler() override { ActivityUi::closeWindow(EventType::OPEN_CLOSE_LEVEL_REWARD_VIEW); }
};

/// The claimed gift flies to the button that it belongs to.
void showGoodsAnimation(int giftId) {
  enum { none, lowerRight, lowerLeft };
  const LevelGiftRow* row = gameconfig::level_gift[giftId];
  // The animation holds the sheet itself, because the window that also uses it is closed while the
  // picture is still flying.
  engine::SheetHold sheet = ui::addPlist(kGiftSheet);
  // No flight for an unknown gift, for one whose row asks for none, or when the sheet could not be
  // loaded.
  if (!row || row->show_effect == none || !sheet) return;

  // The target and the seconds that the flight takes. On a layer 1280 wide, lowerRight ends at x
  // 910; lowerLeft ends at 360 or 50, depending on whether the function view is open, and takes
  // longer on the way to 50.
  std::pair<Vec2, float> flight = {{}, 0};
  if (row->show_effect == lowerRight)
    flight = {{LayerManager::alertLayer->getContentSize().width - 370, 50}, 0.8f};
  if (row->show_effect == lowerLeft)
    flight = MainScreen::isFuncViewOpen() ? std::pair(Vec2{360, 50}, 0.8f) : std::pair(Vec2{50, 50}, 1.2f);
  const auto picture =
      ui::addChildEx(LayerManager::alertLayer, newGiftPicture(*row), {0.5f, 0.5f}, {}, At().z(1000));
  // The picture takes over the hold on the sheet, so its frame stays loaded until the last action
  // removes the picture.
  picture->keep(std::move(sheet));
  // The steps run in turn: a wait of 0.1 seconds, the flight, then the removal. Removing the
  // picture any earlier would cut the flight short.
  picture->runAction(action::sequence(action::delay(0.1f), action::moveTo(flight.second, flight.first),
                                      action::call([picture] { ui::removeSelf(picture); })));
}

struct LevelRewardController : Feature {
  void init() override {
    using namespace EventType;
    constexpr int giftsEndAtLevel = 80;
    // Registered before the check for Dormant::awake, so the request goes out in either state;
    // from level 80 on it is not sent on entering the game.
    onGameEnter([] {
      if (myRole.level < giftsEndAtLevel) requestLevelGift();
    });
    if (!Dormant::awake) return;

    window<LevelRewardView>(
        OPEN_CLOSE_LEVEL_REWARD_VIEW,
        {.sheets = {kGiftSheet}, .mayOpen = [](const OpenClose&) { return levelGifts().row() != nullptr; }});
    on<m_level_gift_info_toc>([](const auto& state) {
      // The gift is stored first because mayOpen and the constructor of the window read it from
      // the model. The window is closed before it may open again, since it is built for one gift
      // and does not update itself. It opens by itself only for status 1.
      levelGifts().setGift(state);
      ActivityUi::closeWindow(OPEN_CLOSE_LEVEL_REWARD_VIEW);
      if (state.status == 1) ui::openWhenFree(OPEN_CLOSE_LEVEL_REWARD_VIEW);
    });
    on<m_level_gift_fetch_toc>([](const auto& reply) {
      // Emptying the model keeps the claimed gift from being offered again while the next one is
      // fetched. The animation therefore takes its id from the reply, and the request at the end
      // brings the next gift.
      levelGifts().setGift({});
      showGoodsAnimation(reply.reward_id);
      ActivityUi::closeWindow(OPEN_CLOSE_LEVEL_REWARD_VIEW);
      requestLevelGift();
    });
  }
};
const FeatureOf<LevelRewardController> registered{"levelReward"};

}  // namespace
