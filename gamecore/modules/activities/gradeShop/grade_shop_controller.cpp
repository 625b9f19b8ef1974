// Gift packs, one for each rebirth grade, that can be bought once: a page of the recharge window.
#include <set>

#include "gamecore/animation/animation_manager.h"
#include "gamecore/common/common_events.h"
#include "gamecore/common/feature.h"
#include "gamecore/common/heroes.h"
#include "gamecore/common/money.h"
#include "gamecore/config/tables/grade_shop.h"
#include "gamecore/modules/activities/activity_widgets.h"
#include "gamecore/modules/activities/gradeShop/grade_shop_events.h"
#include "gamecore/modules/hud/mainUI/main_screen_events.h"
#include "gamecore/proto/grade_shop.h"
#include "gamecore/ui/x_page_view.h"

namespace {

// Knows which packs are bought and judges the others by the player's grade, heroes and gold. The
// controller fills it from the replies; the view reads it whenever a page is drawn.
struct GradeShopModel : BaseModel<GradeShopModel> {
  static constexpr int rechargeTab = 6;

  bool isBuyGift(int id) const { return buyGiftIdList.contains(id); }

  /// The first pack that is not bought, else the last; counted from 1.
  int getDefaultShowIndex() const {
    // With three packs of which two are bought the loop stops at 3; with all three bought it runs
    // out and also gives 3. An empty table gives 0.
    int index = 0;
    for (const GradeShopRow* pack : gameconfig::gradeShopByGrade) {
      ++index;
      if (!isBuyGift(pack->id)) break;
    }
    return index;
  }

  /// Null: it may be bought. The ingots are the server's to count.
  const char* whyNotToBuy(const GradeShopRow& pack) const {
    // The order of the tests decides which single reason the player reads: a bought pack is called
    // bought even if another condition fails too.
    if (isBuyGift(pack.id)) return "该礼包已购买,不能重复购买";
    if (myRole.grade < pack.need_grade) return "未达到转生条件!";
    // Its clothes are made for the hero's sex, which is chosen when he is activated.
    if (pack.need_hero != 0 && !GameUtil::isOpenHero(pack.need_hero + 1)) return "请先激活英雄";
    return nullptr;
  }

  // Adds the price to whyNotToBuy(), so it is 1 only if some pack is both open to the player and
  // affordable.
  int isNotify() const {
    return std::ranges::any_of(gameconfig::grade_shop, [this](const GradeShopRow& pack) {
      return !whyNotToBuy(pack) && pack.cost_gold <= myRole.gold;
    });
  }

  void updateRedPoint() const {
    // The event does two jobs: it carries the notice for the recharge tab, and an open
    // GradeShopView redraws its pages on it. The model must therefore be changed before this is
    // called.
    Dispatcher::dispatchEvent(EventType::VIP_NOTIFY_RED_TIP, {rechargeTab, isNotify()});
  }

  // Replaced as a whole by the list reply and extended by each purchase.
  std::set<int> buyGiftIdList;
  Signal<> buy_success_gift;
};

GradeShopModel& gradePacks() { return GradeShopModel::getInstance(); }

// A carousel with one page for each pack, opened at the first pack still to be bought. It redraws
// on the red-point event and turns one page on after a purchase.
class GradeShopView : public ui::BaseLayer {
 public:
  GradeShopView() : BaseLayer(ui::Touches::ignored, {1120, 560}) {
    ui::addChildEx(*this, ui::newSpr("#gradeShop/bg.png"), {0.5f, 0.5f});
    // Pages count from 1, the list of packs from 0.
    const auto fill = [this](Node& page, int index) {
      createCell(page, *gameconfig::gradeShopByGrade[index - 1]);
    };
    const auto pages = ui::addChild(*this,
                                    ui::newXPageView({.pageSize = gameconfig::gradeShopByGrade.size(),
                                                      .size = getContentSize(),
                                                      .itemSize = {459, 552},
                                                      .fill = fill,
                                                      .defaultIndex = gradePacks().getDefaultShowIndex()}),
                                    at(0, 0).anchor(0, 0));
    keep(gradePacks().buy_success_gift.listen([pages] { pages->changePageToNext(); }));
    // Other tabs of the recharge window may use the same event, so only this tab's index leads to
    // a redraw.
    listen(EventType::VIP_NOTIFY_RED_TIP, [pages](VipRedTip tip) {
      if (tip.index == GradeShopModel::rechargeTab) pages->flushView();
    });
  }

 private:
  void createCell(Node& page, const GradeShopRow& pack) {
    const ui::Form form(page, "GradeShopPage");
    const bool bought = gradePacks().isBuyGift(pack.id);
    const auto& ofClass = pack.categoryReward;

    ui::addBackground(page, "#gradeShop/page.png");
    form.centred("title", ui::newSpr(fmt::format("#gradeShop/{}.png", pack.gifts_title)));
    form.add("grade", ui::newSpr("#gradeShop/grade_condition.png"), anchored(1, 0.5f));
    form.left("grade", ui::newLabelAtlas(pack.need_grade, "number/gradeShopNum.png", {18, 23}));
    AnimationManager::showEffect(pack.effect, pack.effect, page, form["effect"]);
    // Dragging the rewards must not turn the carousel.
    form.corner("still", make<ui::BaseLayer>(ui::Touches::swallowed, Size{459, 160}));
    form.centred(
        "rewards",
        make<ShowGoodsTableView>(ShowGoodsTableView::Options{
            .item_list = ActivityUi::classRewards(ofClass[1], ofClass[2], ofClass[3], pack.commonReward),
            .showNum = 4,
            .customJiaoBiao = pack.jiaobiao}));
    form.left("price", ui::newMoneyLabel(Money::gold, pack.cost_gold, {.color = ui::color::yellow}));

    const auto button = form.centred(
        "btn", ui::newYellowButton(fmt::format("转生{}级可购买", pack.need_grade), {.box = {190, 48}}));
    // A bought pack turns grey and loses its dot and glow. The click handler stays attached, and
    // buy() has a refusal for this case.
    button->setGreyEffect(bought);
    button->redPoint().show(!bought && myRole.gold >= pack.cost_gold);
    button->setGlow(!bought);
    // The reference leads to a row of the config table and not to a local copy, so those rows must
    // outlive the button.
    button->onClick([this, &pack] { buy(pack); });
  }

  void buy(const GradeShopRow& pack) {
    // Tested before the question, so the player is not asked to confirm a purchase that is already
    // ruled out.
    if (const char* refusal = gradePacks().whyNotToBuy(pack))
      return ui::showTip(refusal, {.color = ui::color::red});
    // Only the id is copied into the callback. Nothing is marked as bought here; that waits for
    // m_grade_shop_buy_toc.
    ui::confirm(
        *this, fmt::format("是否花费{}元宝购买{}转礼包？", pack.cost_gold, pack.need_grade),
        [id = pack.id] { ProtoManager::send(m_grade_shop_buy_tos{id}); }, "m_grade_shop_buy_tos",
        pack.cost_gold);
  }
};

struct GradeShopController : Feature {
  void init() override {
    window<GradeShopView>(EventType::OPEN_CLOSE_GRADE_SHOP_VIEW, {.sheets = {"allPlist/gradeShop.plist"}});
    const auto askWhatIsBought = [] { ProtoManager::send(m_grade_shop_list_tos{}); };
    onGameEnter(askWhatIsBought, 2);
    // Gold, grade and heroes are what isNotify() depends on besides the bought ids, so a change in
    // one of them has to refresh the red point.
    listen(EventType::ROLE_GOLD_CHANGED, [] { gradePacks().updateRedPoint(); });
    listen(EventType::ROLE_GRADE_CHANGED, [] { gradePacks().updateRedPoint(); });
    listen(EventType::ON_ADD_HERO, [] { gradePacks().updateRedPoint(); });

    on<m_grade_shop_list_toc>([](const auto& reply) {
      // Assigned and not merged, so ids from an earlier list do not linger.
      gradePacks().buyGiftIdList = {reply.buy_gift_list.begin(), reply.buy_gift_list.end()};
      gradePacks().updateRedPoint();
    });
    on<m_grade_shop_buy_toc>([](const auto& reply) {
      // An id without a row in the table is ignored: nothing is stored and the carousel does not
      // turn.
      if (!gameconfig::grade_shop[reply.gift_id]) return;
      // The order matters: the id goes in first, updateRedPoint() then redraws the pages with the
      // pack shown as bought, and only after that does the signal turn the carousel to the next
      // one.
      gradePacks().buyGiftIdList.insert(reply.gift_id);
      gradePacks().updateRedPoint();
      gradePacks().buy_success_gift.emit();
    });
  }
};
const FeatureOf<GradeShopController> registered{"gradeShop"};

}  // namespace
