/*
 * Draws an item's cell and keeps it in step with its record. A change of the record arrives
 * through the subscription at goodsModelHandler, which compares it with the values last drawn and
 * then either rewrites the count or has createAndRemove() redraw everything. Each mark has its own
 * place in marks_, and the drawing helpers create, update or remove the node there, so drawing
 * twice never doubles a mark. What the owner asked for is kept apart from the record and applied
 * again by drawWanted().
 */
#include "gamecore/common/goods_item.h"

#include "gamecore/animation/animation_manager.h"
#include "gamecore/common/goods_tip.h"
#include "gamecore/common/item_kinds.h"
#include "gamecore/common/item_ports.h"
#include "gamecore/common/judgements.h"
#include "gamecore/config/tables/item_goodscolor.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/store_ports.h"
#include "gamecore/ui/sprite.h"

// A null record is replaced by a blank one here, and setModel() ignores null, so model_ can be
// read everywhere without a test.
GoodsItem::GoodsItem(GoodsPtr model, Options options)
    : model_(model ? std::move(model) : std::make_shared<GoodsModel>()), options_(std::move(options)) {
  setContentSize(options_.size);
  if (!options_.bgImgPath.empty()) {
    background_ = addChild(ui::newSpr(options_.bgImgPath));
    const Size drawn = background_->getContentSize();
    // Without a given size the cell takes that of its background. Otherwise the background is
    // stretched to the cell: one 80 wide is scaled by 0.75 in a cell 60 wide. An empty picture is
    // left unscaled, as its size would be a divisor of 0.
    if (options_.size == Size{}) setContentSize(drawn);
    if (drawn != Size{})
      background_->setScale(getContentSize().width / drawn.width, getContentSize().height / drawn.height);
    ui::alignCenter(*this, *background_);
  }
  setAnchorPoint({0.5f, 0.5f});
  setScale(options_.scale);
  // Lists below the cell hear of its touches too: a drag scrolls them, a tap may select the row.
  touch_ = &onTouch(
      {.began = [this](const Touch& at) { return containsWorldPoint(at.location); },
       .ended =
           [this](const Touch& touch) {
             // A finger that ends farther than 25 from its start has dragged, not tapped. A way of
             // 15 across and 20 down is exactly 25 and still counts as a tap.
             const Vec2 way = touch.location - touch.start;
             if (std::hypot(way.x, way.y) <= 25) clickedHandler();
           },
       .swallow = false,
       .enabled = options_.clickEnable,
       .meaning =
           [this](Vec2) { return engine::Meaning{fmt::format("{} {}", model_->typeid_, model_->id)}; }});
  // Only listens; the first drawing waits for init(), because virtual calls from a constructor
  // would not reach the overrides of a derived cell.
  follow();
}

void GoodsItem::setModel(GoodsPtr model) {
  if (!model) return;
  model_ = std::move(model);
  // Must run after model_ is replaced, or the cell would go on listening to the old record.
  follow();
  createAndRemove();
}

void GoodsItem::follow() {
  change_ = model_->changed.listen([this] {
    // The callback is copied before it runs, so it may set another one on this cell meanwhile.
    if (const auto work = onChange_) work(*this);
    // The handler gets a copy, since remember() overwrites seen_ while the handler may still be
    // comparing with it.
    goodsModelHandler(Seen(seen_));
  });
}

void GoodsItem::goodsModelHandler(const Seen& before) {
  // A count of 0 hides most marks, so crossing it either way needs a full redraw. From 3 to 2 only
  // the number is rewritten, and from 2 to 1 it disappears.
  const bool cameOrWent = (model_->num == 0) != (before.num == 0);
  if (model_->typeid_ != before.typeid_ || model_->exp != before.exp || cameOrWent) return createAndRemove();
  if (model_->num != before.num) setItemNum(model_->num > 1 ? std::optional(model_->num) : std::nullopt);
  // Needed only on this path; createAndRemove() remembers by itself.
  remember();
}

void GoodsItem::remember() {
  // The handler of this class does not compare id and current_endurance, but an overriding one
  // receives them too.
  seen_ = {model_->id, model_->typeid_, model_->current_endurance, model_->num, model_->exp};
}

void GoodsItem::simulateClick() {
  // Obeys the same switch as a real touch, so a cell that answers no taps ignores this as well.
  if (touch_->enabled) clickedHandler();
}

void GoodsItem::clickedHandler() {
  if (const auto work = options_.clickCallback) return work(model_);
  ui::showGoodsTip(ui::windowOf(*this), model_);
}

// --- Drawing ---

void GoodsItem::picture(Mark mark, const std::string& image, const At& place, float scale) {
  Ref<>& node = marks_[mark];
  // An empty path means that the mark is not due. The place in marks_ is cleared in the same step,
  // so no later call finds the removed node.
  if (image.empty()) return ui::removeSelf(std::exchange(node, nullptr));
  if (!node) node = addChild(make<Sprite>(), place.z());
  // The cast holds because a mark is always drawn by the same helper. One Mark must not be shared
  // between picture(), text() and effect().
  static_cast<Sprite&>(*node).setImage(image);
  node->setScale(scale);
  place.apply(*node);
}

void GoodsItem::text(Mark mark, const Text& words, int size, Color color, const At& place) {
  Ref<>& node = marks_[mark];
  if (words.empty()) return ui::removeSelf(std::exchange(node, nullptr));
  // An existing label gets new words only; size, colour and place stay as they were at its
  // creation.
  if (node) return static_cast<Label&>(*node).setString(words);
  node = ui::addChild(*this, ui::newLabel(words, {.size = size, .color = color, .stroke = true}), place);
}

void GoodsItem::effect(Mark mark, const std::string& name) {
  Ref<>& node = marks_[mark];
  // The same animation is left running, so that a redraw does not start it from the beginning.
  if (node && !name.empty() && static_cast<AnimationView&>(*node).fileName() == name) return;
  ui::removeSelf(std::exchange(node, nullptr));
  if (name.empty()) return;
  node = AnimationManager::showEffect(name, name, *this, ui::pointIn(*this, {0.5f, 0.5f}),
                                      {.z = 4, .blend = true});
  // Effects and pictures are measured for a cell 80 wide; one of 60 shows them at 0.75.
  node->setScale(getContentSize().width / 80);
}

void GoodsItem::createAndRemove() {
  // Comes first because an override may change here whether the count is shown, and setItemNum()
  // reads that option further down.
  isTouchEnable();
  const bool open = isOpen();
  const std::string image = getImgPath();
  const ItemVoRow& type = *model_->itemConfig;
  const Size size = getContentSize();
  const Vec2 middle = {size.width / 2, size.height / 2};

  // When the light is not due, the empty path also removes the one left by the previous record.
  const bool lit = model_->isEquipGoods() && type.colorlndex > 0;
  picture(light, lit ? fmt::format("#common/item_light_{}.png", type.colorlndex) : "", at(middle),
          size.width / 80);
  const bool heirloomed = type.kind == itemKind::chuanshiStone ||
                          (model_->isEquipGoods() && itemKind::isChuanshiEquip(type.kind));
  effect(heirloom, heirloomed ? "shenzhuang2" : "");
  picture(icon, image, at(middle).z(2), size.width / 80);
  // The icon may just have been created, so the owner's grey is put on it again.
  if (marks_[icon]) marks_[icon]->setGreyed(grey_);

  const bool shown = open && !image.empty();
  picture(
      star,
      shown && itemKind::isThunderEquip(type.kind) ? fmt::format("icon/goods/star{}.png", type.level) : "",
      at(0, size.height).anchor(0, 1).z(3));
  // A record without a count stands for its type alone.
  drawMarks(shown && model_->num != 0);
  drawWanted();
  remember();
}

// Has to be called with `shown` false too: the helpers then get empty paths and words, which is
// what clears the marks of an earlier drawing.
void GoodsItem::drawMarks(bool shown) {
  const auto [w, h] = getContentSize();
  const ItemVoRow& type = *model_->itemConfig;
  const auto when = [shown](bool wanted, const char* image) { return shown && wanted ? image : ""; };
  // The form is a parameter and no constant, hence fmt::runtime. With "+{}" a value of 7 gives
  // "+7", and 0 gives no text.
  const auto level = [shown](const char* form, int value) {
    return shown && value > 0 ? Text(fmt::format(fmt::runtime(form), value)) : Text();
  };

  picture(lock, when(isBound(), "#common/lock.png"), at(3, 3).anchor(0, 0).z(3));
  setItemNum(shown && model_->num > 1 ? std::optional(model_->num) : std::nullopt);
  drawBadge(shown && (type.kind == 801 || type.kind == 802));
  // The order of the tests spares the comparison with worn equipment when the marks are hidden or
  // the piece is itself worn.
  picture(up, when(shown && !isWorn() && isBetter(), "#common/dpsup.png"),
          at(w - 15, 5).anchor(0.5f, 0).z(3));
  text(strength, level("+{}", model_->reinforce_result), 18, ui::color::green,
       at(w - 4, h - 2).anchor(1, 1).z(3));
  text(timeLimit, when(model_->end_time > 0, "限时"), 16, ui::color::red,
       at(w / 2, 2).anchor(0.5f, 0).z(100));
  // addUpEff() uses the same place in marks_, so a redraw replaces the owner's mark by what this
  // condition says.
  picture(specialUp,
          when(shown && type.kind == itemKind::specialStone && model_->id > 0 &&
                   itemPorts.compareAllLoadStoneWithBag(*model_),
               "#common/dpsup.png"),
          at(w - 2, h - 2).anchor(1, 1).z(100));
  picture(redDot, when(options_.needRedPoint && type.red_in_bag == 1, "#common/reddot.png"),
          at(w - 2, h - 2).anchor(1, 1).z(100), 0.6f);

  // Slot levels belong to worn pieces only. For the rest 0 is passed, which level() turns into no
  // text.
  const bool worn = model_->isEquipGoods() && isWorn();
  text(zhuling, level("{}", worn ? itemPorts.getZhuLingLevel(*model_, options_.hero_index) : 0), 16,
       ui::color::blue, at(w - 3, h - 3).anchor(1, 1).z(100));
  text(slotStrength, level("+{}", worn ? itemPorts.getEquipStrongLevel(*model_, options_.hero_index) : 0), 16,
       ui::color::qianghua, at(3, h - 3).anchor(0, 1).z(100));

  // For these two kinds max_attack is the amount of exp at which they are full.
  const bool full = (type.kind == itemKind::julingzhu || type.kind == itemKind::neigongyu) &&
                    model_->exp == type.max_attack;
  effect(orb, shown && full ? fmt::format("goods_colour_{}", type.color) : "");
}

void GoodsItem::setItemNum(std::optional<double> num) {
  // Negative counts are written as 0 and fractions are cut off: 2.9 becomes 2.
  const Text words =
      num && options_.isShowNum ? Text(static_cast<std::int64_t>(std::max(*num, 0.0))) : Text();
  text(count, words, 20, ui::color::white, at(getContentSize().width - 5, 13).anchor(1, 0.5f).z(50));
  // Long numbers shrink to the cell less 10: in a cell 80 wide a label of 100 is scaled to 0.7.
  // Short ones are never enlarged.
  if (const Ref<> label = marks_[count])
    label->setScale(std::min(1.0f, (getContentSize().width - 10) / label->getContentSize().width));
}

void GoodsItem::drawBadge(bool shown) {
  // Built anew each time, because the width of the plate and the place of the digits depend on
  // whether the level has one digit or two.
  ui::removeSelf(std::exchange(marks_[badge], nullptr));
  if (!shown) return;
  const int level = model_->itemConfig->level;
  const float width = level >= 10 ? 35 : 28;
  const auto node =
      ui::addChild(*this, ui::new9Spr("#common/itemLevel_bg.png", {width, 28}), at(77, 77).anchor(1, 1).z(3));
  ui::addChild(node, ui::newSpr("#common/itemLevel.png"), at(width, 25).anchor(1, 1));
  ui::addChild(node, ui::newLabelAtlas(level, "number/itemLevel_number.png", {9, 12}),
               at(level >= 10 ? width / 2 + 1 : 11, 23).anchor(1, 1));
  marks_[badge] = node;
}

bool GoodsItem::isOpen() const {
  // An item is shown whole wherever it lies: in a cell of a card that has run out, or in another player's
  // bag.
  return model_->id != 0 || BagModel::getInstance().isBagItemOpen(model_->position);
}

bool GoodsItem::isBound() const {
  // An item that nobody owns yet is bound when its type comes bound.
  return model_->bind || (model_->id == 0 && model_->itemConfig->bind);
}

bool GoodsItem::isBetter() const {
  const int kind = model_->itemConfig->kind;
  // The branches differ in what they ask: types with limit 10 have a comparison of their own and
  // need limUpSpr, while fuwen pieces are compared whatever the option says.
  if (model_->itemConfig->category_limit == 10)
    return options_.limUpSpr && GameUtil::isHaveBestZhanshenEquip(*model_);
  if (itemKind::isFuwenEquip(kind)) return itemPorts.isBetterThenRole(*model_);
  // For shenzhuang the question whether it can be put on takes the place of the option; it must
  // still beat what is worn.
  const bool wanted =
      itemKind::isShenzhuang(kind) ? storePorts.canLoadEquip(model_->typeid_) : options_.limUpSpr;
  return wanted && GameUtil::isHaveBestEquip(*model_, options_.notLimLevel);
}

// --- What owners ask for ---

void GoodsItem::setGrey(bool on) {
  // Kept for later redraws of the icon. The background is made once, in the constructor, so
  // greying it here is enough.
  grey_ = on;
  if (marks_[icon]) marks_[icon]->setGreyed(on);
  if (background_) background_->setGreyed(on);
}

void GoodsItem::addSelectEff() {
  picture(frame, "#common/goodSelectbg.png", at(ui::pointIn(*this, {0.5f, 0.5f})).z(10086));
}

void GoodsItem::addUpEff() {
  picture(specialUp, "#common/dpsup.png", at(ui::pointIn(*this, {1, 1}, {-1, -1})).anchor(1, 1).z(10086));
}

void GoodsItem::showEff(bool isOnlyEquipmentEff) {
  // The optional has three states: empty for no light, false for a light on every kind, true for
  // the kinds listed in item_goodscolor.
  lights_ = isOnlyEquipmentEff;
  drawWanted();
}

void GoodsItem::removeEff() {
  lights_.reset();
  drawWanted();
}

void GoodsItem::showIconMask(bool on) {
  iconMask_ = on;
  drawWanted();
}

void GoodsItem::showCategoryLimit() {
  // Keeps a true that forceShowCategory() has set, so calling both in either order shows the
  // player's own class too.
  showsClass_ = showsClass_.value_or(false);
  drawWanted();
}

void GoodsItem::forceShowCategory() {
  showsClass_ = true;
  drawWanted();
}

std::string GoodsItem::getEffName() const {
  const int color = model_->itemConfig->color;
  // Five qualities share three lights: 2 is shown as 3 and 6 as 5, while the others between them
  // keep their own.
  if (color < 2 || color > 6) return {};
  return fmt::format("goods_colour_{}", std::clamp(color, 3, 5));
}

void GoodsItem::drawWanted() {
  const ItemVoRow& type = *model_->itemConfig;
  const Size size = getContentSize();
  effect(quality, lights_ && (!*lights_ || gameconfig::item_goodscolor[type.kind]) ? getEffName() : "");

  // An explicit showIconMask() decides, on or off. Without one, the mark needs a light of either
  // sort and the given word in the type's name.
  const bool marked = iconMask_.value_or(lights_ && type.name.find("主宰·") != type.name.npos);
  picture(corner, marked && type.jiaobiao > 0 ? fmt::format("#common/goodMark_{}.png", type.jiaobiao) : "",
          at(0, size.height).anchor(0, 1).z(10045));

  // The first entry only fills index 0, so that classes 1 to 3 index directly; `flagged` makes
  // sure of that range before the array is read.
  static constexpr const char* flags[] = {"", "#common/zsflag.png", "#common/fsflag.png",
                                          "#common/dsflag.png"};
  const int category = type.category_limit;
  const bool flagged = showsClass_ && (*showsClass_ || category != DataGlobal.myCategory) && category >= 1 &&
                       category <= 3 && model_->isEquipGoods() && model_->loadposition == 0;
  picture(classFlag, flagged ? flags[category] : "", at(size.width - 1, size.height - 1).anchor(1, 1).z(3));
}

// --- Making cells ---

Own<GoodsItem> newGoodsItem(GoodsPtr model, GoodsItem::Options options) {
  return make<GoodsItem>(std::move(model), std::move(options));
}

// With the default count of 0 the cell shows the type alone: picture and lights, but none of the
// marks of drawMarks().
Own<GoodsItem> newGoodsItem(int typeId, double num, GoodsItem::Options options) {
  return newGoodsItem(std::make_shared<GoodsModel>(typeId, num), std::move(options));
}
