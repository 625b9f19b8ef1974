// The square icon of an item with its marks: bound, how many, strengthened, better than what is worn. A tap
// opens the item's tip. Bag, rewards, shops and chat all show items with it.
//
//   form.add("reward1", newGoodsItem(goods, {.clickEnable = true, .isShowNum = true}));
//
// The cell follows its record: a new type or another count is shown at once. For changes of anything else its
// owner calls createAndRemove().
#pragma once
#include <array>

#include "gamecore/stores/goods_model.h"
#include "gamecore/ui/label.h"
#include "gamecore/ui/place.h"

class GoodsItem : public Node {
 public:
  struct Options {
    bool clickEnable = false;  // answers taps
    bool isShowNum = false;
    std::function<void(const GoodsPtr&)> clickCallback = {};  // in place of the tip
    std::string bgImgPath = "ui/goodsBj.png";                 // empty: none, and the cell has the given size
    Size size = {};                                           // absent: the background's
    float scale = 1;
    bool limUpSpr = false;      // an arrow marks what is better than the worn piece
    bool notLimLevel = false;   // also when the player's level is too low for it
    bool needRedPoint = false;  // on items that want to be used
    int hero_index = 1;         // whose slots worn pieces sit in
  };

  GoodsItem(GoodsPtr model, Options options);
  /// Final, so that no kind of cell hides it; those have onCreated().
  virtual void init() final {
    createAndRemove();
    onCreated();
  }

  /// Shows another record. Null: nothing changes.
  void setModel(GoodsPtr model);
  const GoodsPtr& getModel() const { return model_; }
  /// Draws everything anew from the record.
  void createAndRemove();

  /// What a tap does, if the cell answers taps.
  void simulateClick();
  void setClickCallback(std::function<void(const GoodsPtr&)> work) {
    options_.clickCallback = std::move(work);
  }
  /// A cell that answers no taps isn't there for the finger.
  void setClickEnable(bool on) { touch_->enabled = on; }
  /// Called before the cell follows a change of its record.
  void setGoodsModelHandlerCallBack(std::function<void(GoodsItem&)> work) { onChange_ = std::move(work); }

  void setGrey(bool on);
  /// Writes any count, 0 and 1 too, until the record changes; nothing: no count.
  void setItemNum(std::optional<double> num);
  void addSelectEff();
  void removeSelectEff() { ui::removeSelf(marks_[frame]); }
  /// Marks the item as an improvement, until it is drawn anew.
  void addUpEff();
  void removeUpEff() { ui::removeSelf(marks_[specialUp]); }

  /// A light by quality. With `isOnlyEquipmentEff` only on the kinds that the game data names.
  void showEff(bool isOnlyEquipmentEff = false);
  void removeEff();
  std::string getEffName() const;  // "" for a quality without a light
  /// The word in the corner that some item types have.
  void showIconMask(bool on);
  /// A flag with the class that an equipment is for, when it is not the player's own.
  void showCategoryLimit();
  void forceShowCategory();  // also for the player's own class

 protected:
  /// The cell has been drawn for the first time.
  virtual void onCreated() {}

  // --- What kinds of cells answer in their own way; asked in every rebuild ---
  /// Sets by the state of the cell whether it answers taps and shows its count.
  virtual void isTouchEnable() {}
  virtual std::string getImgPath() const { return model_->getImgPath(); }
  /// A cell that is not open yet shows its picture without any mark.
  virtual bool isOpen() const;
  /// Whether the green arrow is due.
  virtual bool isBetter() const;
  virtual void clickedHandler();

  struct Seen {
    int id = 0, typeid_ = 0, current_endurance = 0;
    double num = 0, exp = 0;
  };
  /// The record has changed from what it was when it was last drawn.
  virtual void goodsModelHandler(const Seen& before);

  Options& options() { return options_; }

 private:
  enum Mark {
    light,
    heirloom,
    icon,
    star,
    lock,
    count,
    badge,
    up,
    strength,
    timeLimit,
    specialUp,
    redDot,
    zhuling,
    slotStrength,
    orb,
    frame,
    quality,
    corner,
    classFlag,
    marks
  };
  void picture(Mark, const std::string& image, const At& place = {}, float scale = 1);
  void text(Mark, const Text& words, int size, Color color, const At& place);
  void effect(Mark, const std::string& name);
  void drawMarks(bool shown);
  void drawBadge(bool shown);
  void drawWanted();
  bool isBound() const;
  bool isWorn() const { return model_->id != 0 && model_->bagid == 0; }
  void follow();
  void remember();

  GoodsPtr model_;
  Options options_;
  engine::TouchListener* touch_;
  Ref<Sprite> background_;
  std::array<Ref<>, marks> marks_;
  Seen seen_;
  Subscription change_;
  std::function<void(GoodsItem&)> onChange_;

  // What owners asked for beyond the record; it holds for every record that the cell shows.
  bool grey_ = false;
  std::optional<bool> lights_;      // by quality; true: only on the kinds that the game data names
  std::optional<bool> iconMask_;    // else the light decides
  std::optional<bool> showsClass_;  // true: also the player's own
};

Own<GoodsItem> newGoodsItem(GoodsPtr model, GoodsItem::Options options = {});
/// For an item that nobody owns yet: a reward, an offer.
Own<GoodsItem> newGoodsItem(int typeId, double num = 0, GoodsItem::Options options = {});
