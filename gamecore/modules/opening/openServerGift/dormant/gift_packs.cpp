// Packs of a new server that can be bought once: tiers of them in a window, and the artifact pack on a page.
#include "gamecore/animation/animation_manager.h"
#include "gamecore/common/by_class.h"
#include "gamecore/common/feature.h"
#include "gamecore/common/game_names.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/config/tables/open_server_gift_vo.h"
#include "gamecore/config/tables/shop2.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/manager/helper.h"
#include "gamecore/modules/opening/openServerGift/dormant/rules_page.h"
#include "gamecore/modules/opening/openServerGift/open_server_gift_events.h"
#include "gamecore/proto/shop.h"
#include "gamecore/stores/role_model.h"
#include "gamecore/ui/long_text.h"
#include "gamecore/ui/side_tabs.h"

namespace {

// Sells packs chosen by the player's class through one shop. OpenServerGiftView makes a tab for
// each tier from 1 to 4 that has packs, and the tab's PackTier asks the server what is left. The
// reply handler stores the counts by tier in GiftPacksModel and emits `changed`, on which the list
// redraws its rows and buttons. ShengQiJiangLingView offers a single pack, normally of tier 5,
// without reading these counts. Both ways of buying end in buyPack().
constexpr int kPackShop = 4001, kArtifactTier = 5, kPackLevel = 45;

struct GiftPacksModel : BaseModel<GiftPacksModel> {
  /// `place` counts the packs of the tier from 0.
  bool isBought(int tier, std::size_t place) const {
    // Until the server has told a count, the pack passes as not bought. With left[2] = {1, 0},
    // place 1 is bought, while place 0, place 2 and the whole of an unknown tier 3 are not.
    const auto told = left.find(tier);
    return told != left.end() && place < told->second.size() && told->second[place] == 0;
  }

  // isBought() looks counts up by position, so an array must follow the row order of
  // openServerGiftVO2 for its tier.
  std::map<int, std::vector<std::uint8_t>> left;  // by tier: how many of each pack
  Signal<> changed;
};

// The goods id for the player's class is the key into shop2. The result can be null, and both
// callers test it before use.
const Shop2Row* offerOf(const OpenServerGiftVORow& pack) {
  return gameconfig::shop2[ofMyClass(pack.goodsId1, pack.goodsId2, pack.goodsId3)];
}

// The tier travels in `level`, the same field that PackTier fills when it asks for the counts.
// Tiers run from 1 to 5, so the narrowing cast loses nothing.
void buyPack(const Shop2Row& offer, int tier) {
  ProtoManager::send(m_shop_hook_shop_tos{.op_type = 1,
                                          .shop_id = kPackShop,
                                          .id = offer.goodsId,
                                          .num = 1,
                                          .level = static_cast<std::int16_t>(tier)});
}

class PackTier : public Opening::Laid<> {
 public:
  explicit PackTier(int tier) : Laid("OpenServerGiftView", Opening::kPage), tier_(tier) {
    form_.left("note", ui::newLabel("注:每种礼包限量领取1次", {.color = ui::color::green}));
    const auto list = form_.corner(
        "list",
        ui::newSimpleTableview({.view = {860, 504}, .cell = {860, 150}, .fill = [this](Node& row, int index) {
                                  fill(row, index - 1);
                                }}));
    // Subscribed before the request goes out, so the answer finds a listener. The signal does not
    // say which tier changed; the list redraws with the row count of its own tier.
    keep(GiftPacksModel::getInstance().changed.listen(
        [list, tier] { list->flushView(gameconfig::openServerGiftVO2[tier].size()); }));
    ProtoManager::send(m_shop_hook_shop_info_tos{.level = tier, .shop_id = kPackShop});
  }

 private:
  void fill(Node& row, int place) {
    const OpenServerGiftVORow& pack = *gameconfig::openServerGiftVO2[tier_][place];
    const Shop2Row* offer = offerOf(pack);
    ui::addBackground(row, "#common/itemBG.png", 2);
    ui::addChild(row, ui::newHtmlLabel(ui::cellMarkup(pack.desc)), at(20, 122).anchor(0, 0.5f));
    ui::addChild(row, ui::newSpr(fmt::format("#openServerGift/{}.png", pack.iconName)), at(70, 56));
    // Without a shop row there is neither content nor price to show, so the row ends with its
    // description and icon.
    if (!offer) return;

    auto rewards = newRewardRow(goodsOf(GameUtil::getGiftItem(offer->typeId)), {.step = 84});
    // Measured now because the next statement moves `rewards` away. Arrows appear when the goods
    // are wider than the 460 of the strip.
    const bool scrolls = rewards->getContentSize().width > 460;
    const auto strip =
        ui::addChild(row, ui::newScrollview(ui::Dir::HOR, std::move(rewards), {460, 80}), at(180, 16));
    if (scrolls)
      for (const auto& [image, x, by] : {std::tuple{"#openServerGift/left.png", 156.0f, -84.0f},
                                         {"#openServerGift/right.png", 664.0f, 84.0f}})
        ui::addChild(row, ui::newCustomButton({image}), at(x, 56))->onClick([strip, by = by] {
          // One click moves by 84, the step between two goods, so the strip shifts by one item:
          // from offset 84 the left arrow leads to 0 and the right one to 168.
          strip->scrollTo(strip->offset() + by);
        });
    // Image and grey state come from the same answer and are renewed when `changed` redraws the
    // rows.
    const bool bought = GiftPacksModel::getInstance().isBought(tier_, static_cast<std::size_t>(place));
    const auto button = ui::addChild(
        row,
        ui::newRed2Button(
            {}, {.nameImage = bought ? "#openServerGift/yilingqu.png" : "#openServerGift/kelingqu.png"}),
        at(776, 56));
    button->setGrey(bought);
    button->onClick([this, offer] {
      const auto* item = gameconfig::itemVO[offer->typeId];
      // The item's own name is preferred; the shop row's goodName stands in when the item table
      // has no record.
      ui::confirm(*this, fillText("是否花费%d元宝购买%s?", offer->price, item ? item->name : offer->goodName),
                  [this, offer] { buyPack(*offer, tier_); });
    });
  }

  int tier_;
};

class OpenServerGiftView : public ui::BasePanel {
 public:
  OpenServerGiftView() : BasePanel({.titleImg = "#openServerGift/kaifulibao.png"}) {
    std::vector<ui::SideTabs::Tab> tabs;
    // Tiers are listed from 4 down to 1 and those without packs are skipped. The last tab is
    // opened first, so with packs in tiers 4 and 2 the window starts on 2. The empty test is
    // needed because back() on an empty vector is undefined.
    for (const auto& [tier, face] :
         {std::pair{4, "haohuathhz"}, {3, "superlowprice"}, {2, "zhizuntehui"}, {1, "wangzhetehui"}})
      if (!gameconfig::openServerGiftVO2[tier].empty())
        tabs.push_back({.id = tier, .image = fmt::format("#openServerGift/{}.png", face)});
    addChild(make<ui::SideTabs>([](int tier) {
      return make<PackTier>(tier);
    }))->setTabs(tabs, tabs.empty() ? 0 : tabs.back().id);
  }
};

class ShengQiJiangLingView : public OpeningRulesPage {
 public:
  explicit ShengQiJiangLingView(const OpenClose& how)
      : OpeningRulesPage(how, "开服前三天，只需" + precious("2999") + "元宝，即可获得" +
                                  precious("价值15000元宝的") + "神器大礼包") {
    const bool running = showFirstThreeDays();
    const auto& packs = gameconfig::openServerGiftVO2[kArtifactTier];
    // If tier 5 has no rows, row 1 of openServerGiftVO takes its place. That lookup may give null
    // too, which leaves `offer` null.
    const OpenServerGiftVORow* pack = packs.empty() ? gameconfig::openServerGiftVO[1] : packs.front();
    const Shop2Row* offer = pack ? offerOf(*pack) : nullptr;

    const auto artifact = form_.centred("artifact", ui::newCustomButton({}, {}, {.box = {260, 260}}));
    artifact->onClick([] { Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_SHENG_QI_TIPS_VIEW); });
    if (const auto look = AnimationManager::showEffect("shenqi01", "shenqi01", *this, form_["artifact"]))
      look->setScale(0.65f);
    // The artifact, its effect and its tips still work without an offer; goods, price and button
    // are left out.
    if (!offer) return;
    auto goods = goodsOf(GameUtil::getGiftItem(offer->typeId));
    // At most two goods are shown. The minimum matters because resize() would also lengthen a
    // shorter list with empty entries: five goods become two, one stays one.
    goods.resize(std::min<std::size_t>(goods.size(), 2));
    form_.centred("packItems", newRewardRow(goods));
    form_.centred("price", ui::newHtmlLabel(HtmlUtil::image("#common/gold.png") + precious("2999") + "元宝"));
    const auto button = form_.centred("buyBtn", ui::newRed2Button("购 买"));
    button->setGrey(!running);
    button->onClick([offer] { buyPack(*offer, kArtifactTier); });
  }

 private:
  // Static for use in the base class's argument, before this object's own part exists.
  static Markup precious(const char* text) { return HtmlUtil::font(text, ui::goodsColor(4), 20); }
};

class ShengQiTipsView : public ui::BasePanel {
 public:
  ShengQiTipsView()
      : BasePanel({.style = ui::PanelStyle::small, .size = {420, 330}, .title = "神影-影魅极刃"}) {
    // The attribute values are fixed text, not read from a config table.
    const Markup text =
        "激活后获得神技-召唤影魅极刃<br/>"_markup +
        HtmlUtil::font("使用技能后获得以下属性", ui::color::yellow, 20) +
        HtmlUtil::font("<br/>攻击:+15400<br/>魔法:+15400<br/>道术:+15400<br/>武器攻击加成:5%"_markup,
                       ui::color::green, 20);
    ui::addChildEx(*this, ui::newHtmlLabel(text, {.lineGap = 14}), {0.5f, 0.44f}, {}, anchored(0.5f, 0.5f));
    ui::closeOnTouchOutside(*this);
  }
};

struct GiftPacksFeature : Feature {
  void init() override {
    if (!Dormant::awake) return;
    // Level 44 gets the notice and false, level 45 passes. The comma yields false after the notice
    // has been shown. The notice spells the level out, so it must change together with kPackLevel.
    const auto oldEnough = [](const OpenClose&) {
      return myRole.level >= kPackLevel || (NotifyOnScreen::add("等级不够,达到45级后才可以进入!"), false);
    };
    window<OpenServerGiftView>(EventType::OPEN_CLOSE_SERVER_Gift_VIEW,
                               {.sheets = {"allPlist/openServerGift.plist"}, .mayOpen = oldEnough});
    window<ShengQiJiangLingView>(EventType::OPEN_CLOSE_SHENG_QI_JIANG_LING_VIEW,
                                 {.sheets = {"allPlist/openServerGift.plist"}});
    window<ShengQiTipsView>(EventType::OPEN_CLOSE_SHENG_QI_TIPS_VIEW);
    on<m_shop_hook_shop_toc>([](const auto& reply) {
      // Groups outside 1 to 5 are dropped, so `left` holds known tiers alone.
      if (!Helper::errorHandler(reply.err_code) || reply.group < 1 || reply.group > kArtifactTier) return;
      GiftPacksModel::getInstance().left[reply.group] = reply.buy_num_array;
      // Emitted after the counts are stored, because the rows read them while redrawing.
      GiftPacksModel::getInstance().changed.emit();
    });
  }
};
const FeatureOf<GiftPacksFeature> giftPacks{"openServerGift"};

}  // namespace
