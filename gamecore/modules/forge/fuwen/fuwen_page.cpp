// The rune page: the disc with the worn runes, and the set bonuses that they reach.
#include "gamecore/common/button_effects.h"
#include "gamecore/common/common_events.h"
#include "gamecore/common/goods_tip.h"
#include "gamecore/common/item_kinds.h"
#include "gamecore/common/link_view.h"
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/fuwen_etc.h"
#include "gamecore/modules/characters/role/role_attr_node.h"
#include "gamecore/modules/forge/forge_widgets.h"
#include "gamecore/modules/forge/fuwen/fuwen_events.h"
#include "gamecore/modules/forge/fuwen/fuwen_views.h"
#include "gamecore/modules/forge/fuwen_disc.h"
#include "gamecore/modules/skills/skill/skill_model.h"
#include "gamecore/stores/role_model.h"
#include "gamecore/stores/store_events.h"

using namespace ForgeWidgets;

namespace {

// Levels 2 and 3 have a colour of their own; every other value falls through to purple, so a new
// level needs a branch here.
Color colorOfSet(int level) {
  return level == 2 ? ui::color::orange : level == 3 ? ui::color::red : ui::color::purple;
}

// The row is dereferenced without a test, so pass only sets that getTaoAttr has a row for, as
// showSets does with the active ones.
Markup bonusLine(FuwenModel::Set bonus) {
  const FuwenTaozhuangRow& row = *FuwenModel::getTaoAttr(bonus);
  // One row gives one line: the first rate that isn't zero wins, in the order players, monsters,
  // rage. A row with both damage rates therefore shows just the one against players, and a row
  // without either shows the rage rate, even if that is 0.
  const auto [what, rate] =
      row.role_damage_rate != 0
          ? std::pair("绝招技能对玩家伤害增加", fmt::format("{}%", row.role_damage_rate))
      : row.monster_damage_rate != 0
          ? std::pair("绝招技能对怪物伤害增加", fmt::format("{}%", row.monster_damage_rate))
          : std::pair("怒气回复速度", fmt::format("+{}%", row.nuqi_recover_rate));
  return HtmlUtil::image("#common/tip_icon.png") +
         HtmlUtil::font(fmt::format("{}{}件套：", FuwenModel::suitName(bonus.level), bonus.count),
                        colorOfSet(bonus.level), 18) +
         HtmlUtil::font(what, ui::color::black2, 18) + HtmlUtil::font(rate, ui::color::green, 18);
}

// The constructor lays out what stays the same, and refresh() redraws what depends on the worn
// runes. Those parts live in the containers runes_ and sets_, which can be emptied without
// touching the disc, the titles or the buttons.
class FuwenView2 : public ui::BaseLayer {
 public:
  FuwenView2() : BaseLayer(ui::Touches::ignored, {1120, 560}) {
    using namespace EventType;
    ui::addChild(*this, make<BaseSquarePanel>("ui/heji/bg_1.png"), at(0, 0));
    ui::addChild(*this, make<BaseSquarePanel>(), at(560, 0));
    const auto disc = form_.add("disc", getBaGuaNode());
    // As large as the disc itself, because runePlaceOn measures from the middle of the node it is
    // given; with another size the runes would miss their wedges.
    runes_ = disc->addChild(ui::newNode(disc->getContentSize()), 2);
    power_ = form_.add("power", make<RolePowerPlate>(0));
    addRoundButton("attrBtn", "ui/fuwen/5.png", 1, "ui/fuwen/desc1.png", OPEN_CLOSE_FUWEN_ATTR_VIEW);
    addRoundButton("skillBtn", SkillModel::getIconById(SkillModel::getHejiSkillid(myRole.category)), 0.7f,
                   "ui/fuwen/desc2.png", OPEN_CLOSE_FUWEN_SKILL_VIEW);
    form_.add("helpBtn", ui::newWenHaoButton(201));

    form_.add("setTitle", ui::newBiaoTiFrame("当前符文套装", 360), byMiddle);
    form_.add("bonusTitle", ui::newBiaoTiFrame("绝招套装累计加成", 360), byMiddle);
    sets_ = addChild(ui::newNode());
    form_.add("moreLink",
              make<ui::LblBtnLineView>("更多套装预览", opening(OPEN_CLOSE_FUWEN_MORE_VIEW),
                                       ui::LineButtonOptions{.color = ui::color::green}),
              byMiddle);
    divideBtn_ = form_.add("divideBtn", ui::newBlueButton("分 解"));
    divideBtn_->onClick(opening(OPEN_CLOSE_FUWEN_DIVIDE_VIEW));
    exchangeBtn_ = form_.add("exchangeBtn", ui::newBlueButton("兑 换"));
    exchangeBtn_->onClick(opening(OPEN_CLOSE_FUWEN_EXCHANGE_VIEW));

    // The event also reports other equipment, which changes nothing on this page, so only pieces
    // for a rune position cause a redraw.
    listen(ROLE_EQUIP_LOADED, [this](const p_goods& piece) {
      if (itemKind::isFuwenEquip(piece.loadposition)) refresh();
    });
    keep(store().bag_equip_changed.listen([this] { refresh(); }));
    // A change of the notice alters a single button effect, so it doesn't go through refresh() and
    // the rune buttons stay as they are.
    keep(store().has_exchange_notice.watch(
        [this](bool now) { GameUtil::setLightEffOnBtn(*exchangeBtn_, now); }));
    // Has to come last: refresh() uses runes_, sets_, power_ and both lower buttons, which are all
    // set by now.
    refresh();
  }

 private:
  static FuwenModel& store() { return FuwenModel::getInstance(); }
  // The closure holds a reference to the event and no copy. The event must outlive the button, so
  // hand in one of the global events and never a local one.
  static std::function<void()> opening(WindowEvent& event) {
    return [&event] { Dispatcher::dispatchEvent(event); };
  }
  // An empty slot is recognised by id 0, not by a null pointer: the callers dereference the result
  // at once.
  static GoodsPtr wornAt(int slot) { return ShownCharacter().getModel(slot); }

  void addRoundButton(const char* key, const std::string& icon, float scale, const char* caption,
                      WindowEvent& event) {
    const auto button = form_.add(key, ui::newCustomButton({"#common/hejibj.png"}));
    ui::addChildEx(button, ui::newSpr(icon), {0.5f, 0.5f})->setScale(scale);
    ui::addChildEx(button, ui::newSpr(caption), {0.5f, 0}, {0, -6});
    button->onClick(opening(event));
  }

  // The set info is worked out once and shared, so the effect on the disc and the texts beside it
  // rest on the same state.
  void refresh() {
    const FuwenModel::TaoInfo info = store().getTaoInfo();
    showRunes(info.top.count == 8);
    showSets(info);
    std::int64_t power = 0;
    for (const GoodsPtr& rune : store().getAllEquips()) power += rune->itemConfig->combatPower;
    power_->setPower(power);
    GameUtil::setLightEffOnBtn(*divideBtn_, !store().getDividable().empty());
    GameUtil::setLightEffOnBtn(*exchangeBtn_, store().hasExchangeNotice());
  }

  void showRunes(bool isWholeSet) {
    runes_->removeAllChildren();
    // The wedge follows the order of allLoadposition, not the slot's number. It is raised before
    // use, so the first slot gets wedge 1 at -22.5 degrees, about 56 left of the middle and 135
    // above it, and the second gets its mirror image at +22.5.
    for (int wedge = 0; const int slot : FuwenModel::allLoadposition) {
      const GoodsPtr worn = wornAt(slot);
      const Vec2 place = runePlaceOn(*runes_, ++wedge);
      const auto button = ui::addChild(
          runes_,
          ui::newCustomButton({worn->id != 0 ? store().getIconPath(worn->typeid_) : "#common/jiahao3.png"}),
          at(place));
      // Only the plus of an empty slot gets a click area of its own, which begins 10 outside the
      // picture's corner; a worn rune keeps the button's default.
      if (worn->id == 0) button->setClickRect({-10, -10, 59, 51});
      // Only the slot is captured. What lies in it is looked up at the touch, so the button needs
      // no knowledge of the rune it was drawn with.
      button->onClick([this, slot] { touchSlot(slot); });
      button->redPoint().show(store().getBetterEquip(slot) != nullptr);
    }
    if (isWholeSet)
      AnimationManager::showEffect("fuwentaozhuang", "fuwentaozhuang", *runes_,
                                   ui::pointIn(*runes_, {0.5f, 0.5f}));
  }

  void showSets(const FuwenModel::TaoInfo& info) {
    sets_->removeAllChildren();
    form_.in(sets_).add(
        "topSet",
        ui::newLabel(fmt::format("{}({}/8)", store().suitName(info.top.level), info.top.count),
                     {.size = 22, .color = colorOfSet(info.top.level)}),
        byMiddle);
    // Sign i belongs to position i, so allDesc and allLoadposition must keep the same order. The
    // level has to be equal: with a top level of 2, runes of levels 2, 2 and 3 give two orange
    // signs and a grey one.
    for (std::size_t i = 0; i < FuwenModel::allDesc.size(); ++i) {
      const bool counts = store().levelOf(*wornAt(FuwenModel::allLoadposition[i])) == info.top.level;
      ui::addChild(sets_,
                   ui::newLabel(FuwenModel::allDesc[i],
                                {.size = 24, .color = counts ? ui::color::orange : ui::color::grey5}),
                   at(form_["signs"] + Vec2{56 * static_cast<float>(i), 0}).anchor(0.5f, 0.5f));
    }
    if (info.active.empty())
      form_.in(sets_).add("noBonus", ui::newLabel("当前套装未达成", {.color = ui::color::red}), byMiddle);
    // Starts from a copy of the layout's place and goes down 44 a line, so the third bonus stands
    // 88 below the first. Without active sets the loop does nothing and the red line above stands
    // alone.
    for (Vec2 place = form_["bonuses"]; const FuwenModel::Set bonus : info.active) {
      ui::addChild(sets_, ui::newHtmlLabel(bonusLine(bonus)), at(place).anchor(0, 0.5f));
      place.y -= 44;
    }
  }

  // The order of the cases matters: a better rune is offered first, whether the slot is empty or
  // not. Only then comes the tip of the worn rune, and an empty slot without a candidate leads to
  // the ways of getting one.
  void touchSlot(int slot) {
    const FuwenEtcRow* lowest = gameconfig::fuwen_etc[fmt::format("fuwen_{}", slot)];
    if (const GoodsPtr better = store().getBetterEquip(slot)) {
      // Captures copies, since the button in the tip is pressed after this function has returned.
      // It only asks for the change; the page redraws when ROLE_EQUIP_LOADED or bag_equip_changed
      // comes in.
      const auto wear = [better, slot] {
        Dispatcher::dispatchEvent(EventType::REQUEST_LOAD_EQUIP, {better, slot});
      };
      ui::showGoodsTip(*this, better, {.btns = {{"装 备", wear}}});
    } else if (const GoodsPtr worn = wornAt(slot); worn->id != 0) {
      ui::showGoodsTip(*this, worn->typeid_);
    } else if (lowest) {
      // The value is a list of numbers whose first is the item to look for, so a row must hold at
      // least one.
      ui::showNewGetWayView2(*this, {.itemId = static_cast<int>(gameconfig::numbers(lowest->value).at(0))});
    } else {
      ui::showTip("弹出获取途径");
    }
  }

  ui::Form form_{*this, "FuwenView"};
  Ref<> runes_, sets_;
  Ref<RolePowerPlate> power_;
  Ref<ui::Button> divideBtn_, exchangeBtn_;
};

}  // namespace

Own<Node> newFuwenPage() { return make<FuwenView2>(); }
