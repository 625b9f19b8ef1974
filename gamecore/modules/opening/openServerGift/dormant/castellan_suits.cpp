// The castellan may take one piece of a suit each day. Also the preview of a class skill.
#include "gamecore/animation/animation_manager.h"
#include "gamecore/animation/animations.h"
#include "gamecore/common/by_class.h"
#include "gamecore/common/feature.h"
#include "gamecore/common/figures.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/config/tables/merge_server_gift_vo.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/helper.h"
#include "gamecore/modules/opening/openServerGift/dormant/rules_page.h"
#include "gamecore/modules/opening/openServerGift/open_server_gift_events.h"
#include "gamecore/modules/opening/openServerGift/open_server_gift_model.h"
#include "gamecore/proto/provisional/opening.h"
#include "gamecore/scene/effects/words.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/elements_manager.h"
#include "gamecore/stores/role_model.h"

namespace {

// Offers the castellan suits of equipment, one for each of three classes, and plays a class skill
// as a repeating preview on a page of its own. A card on WangChengView dispatches an event with
// suit and type, TaoZhuangView lists the pieces that fit, and a confirmed claim goes to the
// server. The claim flag sits in the singleton model, so it outlasts the windows: take() reads it,
// a successful reply can clear it and SYSTEM_ZERO_TIME sets it again. The two numbers are keys
// into mergeServerGiftVO_type; an opening type of 1 selects 3, other types select 13.
constexpr int kSuitsOfNewServer = 13, kSuitsOfMergedServer = 3;

struct CastellanSuitModel : BaseModel<CastellanSuitModel> {
  bool canFetchKingReward = true;
};

// `merged` serves as the row index and `category` counts from 1, so callers must keep it within 1
// to 3. For example (true, 2) reads names[1][1], the merged server's suit for the second class.
const char* suitName(bool merged, int category) {
  constexpr const char* names[2][3] = {{"侠客战神套装", "幻术师圣魔套装", "魔剑士真魂套装"},
                                       {"侠客裂天套装", "幻术师炎天套装", "魔剑士魂天套装"}};
  return names[merged][category - 1];
}

class WangChengView : public OpeningRulesPage {
 public:
  explicit WangChengView(const OpenClose& how)
      : OpeningRulesPage(how, "活动期间,占领帮会" + green("会长") + "每天可以界面中选择" + green("一件装备") +
                                  "作为城主奖励") {
    const bool merged = how.type == 1;
    for (int category = 1; category <= 3; ++category) {
      const auto card = form_.centred(fmt::format("suit{}", category),
                                      ui::newSpr(fmt::format("#openServerGift/suit{}.png", category)));
      ui::addChildEx(card, ui::newRed3Button(suitName(merged, category), {.box = {200, 52}}), {0.5f, 0},
                     {0, 50})
          ->onClick([category, type = how.type] {
            // Both values are copied into the handler, because `how` is a reference that need not
            // outlive the constructor.
            Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_TAO_ZHUANG_VIEW,
                                      {.index = category, .type = type});
          });
    }
    if (merged) {
      // Ten days are 864000 seconds, so an openedTime of 1000000 ends at 1864000. At exactly that
      // second the period is still shown, as the comparison is strict.
      const std::int64_t end = GameGlobal.openedTime + 10 * 86400;
      GameGlobal.serverTime > end ? period_->setString("活动时间：已结束")
                                  : showPeriod(GameGlobal.openedTime, end);
      timeLeft_->setVisible(false);
      return;
    }
    // The end time may arrive before or after the page opens, hence both the listener and the
    // direct call.
    keep(OpenServerGiftModel::getInstance().sevenDayChanged.listen([this] { showTimes(); }));
    showTimes();
  }

 private:
  // Static because the constructor calls it while building the base class's argument, before this
  // object's own part exists.
  static Markup green(const char* text) { return HtmlUtil::font(text, ui::color::green, 20); }

  /// The server tells the end with the seven-day login.
  void showTimes() {
    const std::int64_t end = OpenServerGiftModel::getInstance().get7DayServerData().reserve_field2;
    // Zero means the end is not known yet; the times stay as they are until sevenDayChanged calls
    // again.
    if (end == 0) return;
    showPeriod(GameGlobal.openedTime, end);
    showTimeLeft(0, end, {}, [this] { onCloseClickedHandler(); });
  }
};

class TaoZhuangView : public ui::BasePanel {
 public:
  // The index is clamped twice because the title goes to the base class before category_ is
  // initialised. An index of 0 becomes 1 and 7 becomes 3, which keeps suitName() and `onlyFor`
  // within their arrays.
  explicit TaoZhuangView(const OpenClose& how)
      : BasePanel({.style = ui::PanelStyle::medium,
                   .size = {520, 500},
                   .title = suitName(how.type == 1, std::clamp(how.index, 1, 3))}),
        category_(std::clamp(how.index, 1, 3)) {
    for (const auto* row :
         gameconfig::mergeServerGiftVO_type[how.type == 1 ? kSuitsOfMergedServer : kSuitsOfNewServer]) {
      const int typeId = ofMyClass(row->goodsId1, row->goodsId2, row->goodsId3);
      // A row is left out when the chosen goods have no item record or their category_limit
      // differs from the suit on show.
      if (const auto* item = gameconfig::itemVO[typeId]; item && item->category_limit == category_)
        pieces_.push_back({typeId, row->giftId, item->name});
    }
    ui::addDimming(*this);
    ui::addChild(
        *this,
        ui::newSimpleTableview({.count = pieces_.size(),
                                .view = {480, 424},
                                .cell = {480, 98},
                                .fill = [this](Node& row, int index) { fill(row, pieces_[index - 1]); }}),
        at(20, 20));
  }

 private:
  struct Piece {
    int typeId, giftId;
    std::string_view name;
  };

  void fill(Node& row, const Piece& piece) {
    ui::addBackground(row, "#common/itemBG.png", 2);
    ui::addChild(row, newGoodsItem(piece.typeId, 1, RewardRowOptions().cell), at(56, 49).anchor(0.5f, 0.5f));
    ui::addChild(row, ui::newLabel(piece.name, {.color = ui::color::orange4}), at(112, 49).anchor(0, 0.5f));
    ui::addChild(row, ui::newBlueButton("领 取"), at(400, 49))->onClick([this, &piece] { take(piece); });
  }

  // The checks go from castellan to class to the day's flag, and the first that fails gives its
  // notice and ends the claim. The flag is not touched here, so declining the question leaves the
  // day's piece open.
  void take(const Piece& piece) {
    constexpr const char* onlyFor[] = {"只有侠客才可以领取!", "只有幻术师才可以领取!",
                                       "只有魔剑士才可以领取!"};
    const Player* me = ElementsManager::justGetMyPlayer();
    if (!me || !me->mdata.is_king) return NotifyOnScreen::add("非王城城主不能领取!");
    if (category_ != myRole.category) return NotifyOnScreen::add(onlyFor[category_ - 1]);
    if (!CastellanSuitModel::getInstance().canFetchKingReward) return NotifyOnScreen::add("你今天已领取!");
    ui::confirm(*this, fillMarkup("你是否领取%s作为城主奖励?<br/>注:每天只能领取一件。", piece.name),
                [id = piece.giftId] {
                  ProtoManager::send(m_merge_shop_buy_tos{id, 1});
                });
  }

  int category_;
  // Filled before the table takes its count and not changed afterwards: the row handlers hold
  // references to the elements, which a reallocation would invalidate.
  std::vector<Piece> pieces_;
};

class SkillShowView : public HallPage {
 public:
  explicit SkillShowView(const OpenClose& how) : HallPage(how), mastered_(how.type > 1) {
    ui::addChildEx(*this, ui::newSpr("#openServerGift/stage.png"), {0.5f, 0.5f});
    // Both long ids follow the class: category 1 gives 1011009 and 1021009, category 3 gives
    // 1013009 and 1023009.
    figure_ = ui::addChild(*this,
                           ui::createPlayerManager(category_, category_ == 1 ? 1 : 2,
                                                   1010009 + 1000 * category_, 1020009 + 1000 * category_),
                           at(320, 150));
    figure_->setScale(1.5f);
    cast();
    every(3.3f, [this] { cast(); });
  }

 private:
  // The figure moves at once and the effect follows 0.3 seconds later. With casts 3.3 seconds
  // apart, an effect has 3 seconds before the next movement.
  void cast() {
    figure_->forcePlay(category_ == 1 ? AnimationManager::ACTION_ATTACK : AnimationManager::ACTION_MAGIC, 2,
                       {.loop = false});
    after(0.3f, [this] { showSkill(); });
  }

  // mastered_ picks the row and the class the column: a mastered category 2 plays
  // lei_dian_shu_aoyi together with the word effect 1201.
  void showSkill() {
    constexpr const char* effects[2][3] = {{"liehuojianfa", "fentianhuo", "zhongjijineng"},
                                           {"qingmujianjueaoyi_2", "lei_dian_shu_aoyi", "nongyanjueaoyi"}};
    const char* effect = effects[mastered_][category_ - 1];
    const auto play = [&](const char* action) {
      AnimationManager::showEffect(effect, action, *this, {520, 190}, {.loop = false, .dir = 2});
    };
    if (mastered_)
      AnimationManager::showSkillWordEffect(std::to_string(1001 + 100 * category_), *this, {320, 360});
    // Elsewhere the effect's name is also its action; the mastered third class is put together
    // from three actions of one effect.
    if (!mastered_ || category_ != 3) return play(effect);
    for (const char* action :
         {"nongyanjueaoyi_mubiao", "nongyanjueaoyi_ziji_xia", "nongyanjueaoyi_ziji_shang"})
      play(action);
  }

  // Clamped because it serves as an array index and as part of the figure's ids.
  const int category_ = std::clamp<int>(myRole.category, 1, 3);
  const bool mastered_;
  Ref<Animations> figure_;
};

struct CastellanSuitsFeature : Feature {
  void init() override {
    // While dormant, neither the windows nor the two handlers below are registered.
    if (!Dormant::awake) return;
    const WindowOptions sheet{.sheets = {"allPlist/openServerGift.plist"}};
    window<WangChengView>(EventType::OPEN_CLOSE_WANG_CHENG_VIEW, sheet);
    window<TaoZhuangView>(EventType::OPEN_CLOSE_TAO_ZHUANG_VIEW, sheet);
    window<SkillShowView>(EventType::OPEN_CLOSE_SKILL_SHOW_VIEW, sheet);
    listen(EventType::SYSTEM_ZERO_TIME, [] { CastellanSuitModel::getInstance().canFetchKingReward = true; });
    on<m_merge_shop_buy_toc>([](const auto& reply) {
      // A refused claim returns before the flag can be cleared, so the player may try again the
      // same day.
      if (!Helper::errorHandler(reply.err_code)) return;
      NotifyOnScreen::add("领取奖励成功！");
      if (std::ranges::count(gameconfig::mergeServerGiftVO_type[kSuitsOfNewServer], reply.gift_id,
                             &MergeServerGiftVORow::giftId) > 0)
        CastellanSuitModel::getInstance().canFetchKingReward = false;
    });
  }
};
const FeatureOf<CastellanSuitsFeature> castellanSuits{"openServerGift"};

}  // namespace
