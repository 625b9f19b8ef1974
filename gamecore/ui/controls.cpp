/*
 * Two touch controls: a slider and an underlined text. The slider keeps its value as a float for a
 * smooth knob but reports whole numbers. Touches reach it through drag(), which sets the value and
 * calls back; setValue() alone calls nobody.
 */
#include "gamecore/ui/controls.h"

#include "engine/missing_picture.h"
#include "gamecore/ui/meaning.h"
#include "gamecore/ui/place.h"
#include "gamecore/ui/sprite.h"

namespace ui {

UIProgress::UIProgress(Options options) : options_(std::move(options)) {
  setAnchorPoint({0.5f, 0.5f});
  const auto track = addChild(newSpr(options_.bg1));
  bar_ = addChild(make<engine::ProgressSprite>(engine::pictureOrBox(options_.bg2),
                                               engine::ProgressSprite::Kind::fromLeft));
  knob_ = addChild(newSpr(options_.icon), 1);
  // The size must be known before the parts are centred and setValue() places the knob.
  const Size size = track->getContentSize();
  setContentSize({size.width, std::max(size.height, knob_->getContentSize().height)});
  alignCenter(*this, *track);
  alignCenter(*this, *bar_);
  setValue(options_.value);
  onTouch({.began =
               [this](const Touch& touch) {
                 // A finger need not hit the thin bar exactly.
                 const Vec2 own = convertToNodeSpace(touch.location);
                 // The touch area reaches 15 beyond both ends and 10 above and below.
                 const Size all = getContentSize();
                 if (!Rect{-15, -10, all.width + 30, all.height + 20}.contains(own)) return false;
                 drag(touch);
                 return true;
               },
           .moved = [this](const Touch& touch) { drag(touch); }});
}

void UIProgress::setValue(float value) {
  value_ = std::clamp(value, 0.0f, 100.0f);
  bar_->setPercentage(value_);
  // The bar may be narrower than the track: with 200 and 190 the inset is 5, and a value of 50
  // puts the knob at 5 + 95 = 100.
  const float inset = (getContentSize().width - bar_->getContentSize().width) / 2;
  knob_->setPosition(inset + bar_->getContentSize().width * value_ / 100, getContentSize().height / 2);
}

void UIProgress::drag(const Touch& touch) {
  const int before = value();
  // Positions beyond the ends are clamped by setValue(); the lower bound of 1 avoids a division by
  // zero.
  setValue(convertToNodeSpace(touch.location).x / std::max(1.0f, getContentSize().width) * 100);
  // Compares rounded values: from 40.2 to 40.4 the knob moves, but the callback is not called.
  if (value() != before) notify(options_.callback, value());
}

LblBtnLineView::LblBtnLineView(const Text& text, std::function<void()> work, LineButtonOptions options)
    : work_(std::move(work)) {
  setAnchorPoint({0.5f, 0.5f});
  const auto label = addChild(newLabel(text, {.size = options.fontSize, .color = options.color}));
  setContentSize(label->getContentSize());
  alignCenter(*this, *label);
  addChildEx(*this, drawLine({getContentSize().width, 1}, options.lineColor.value_or(options.color)),
             {0.5f, 0});
  onTouch({.began = [this](const Touch& touch) { return containsWorldPoint(touch.location); },
           .ended =
               [this](const Touch& touch) {
                 // A copy, because the work may remove this view and with it work_ while it still
                 // runs.
                 const auto chosen = work_;
                 if (chosen && containsWorldPoint(touch.location)) chosen();
               },
           .meaning = [this, words = text.string()](Vec2) { return meaningOf(*this, words); }});
}

}  // namespace ui
