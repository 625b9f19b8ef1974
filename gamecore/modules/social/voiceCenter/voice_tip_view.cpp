/*
 * Builds a short-lived text bubble from the inside out: the label is made and measured first, the
 * bubble is sized to it, and an arrow is set on the edge that faces the button.
 */
#include "gamecore/modules/social/voiceCenter/voice_tip_view.h"

#include "gamecore/manager/layer_manager.h"
#include "gamecore/ui/ui.h"

void showVoiceTip(VoiceTipStyle style, const Text& text, Color color) {
  struct Placing {
    Vec2 corner;                // the bubble's lower left, on the screen
    Vec2 arrowAt, arrowOffset;  // a point of the bubble
    float arrowTurn;            // from pointing down
  };
  // The rows stand in the order of VoiceTipStyle, whose value is the index, so a new style needs
  // its row at the same position. trackerSpeaker is 3: its arrow sits on the upper edge and is
  // turned by 180 degrees to point up.
  constexpr Placing placings[] = {{{20, 180}, {0, 0}, {26, -6}, 0},
                                  {{20, 180}, {1, 0}, {-34, -6}, 0},
                                  {{30, 420}, {0, 0}, {2, 0}, 45},
                                  {{30, 250}, {0, 1}, {16, 6}, 180}};
  const Placing& placing = placings[static_cast<int>(style)];

  auto label = ui::newLabel(text, {.size = 15, .color = color, .align = Align::center});
  // The label is measured before it is moved into the bubble. A text 120 wide gives a bubble of
  // 140, leaving 10 on either side.
  const auto bubble = ui::addChild(LayerManager::alertLayer,
                                   ui::newNode({label->getContentSize().width + 20, 50}), at(placing.corner));
  ui::addBackground(*bubble, "#common/tipsBg.png");
  ui::addChildEx(bubble, std::move(label), {0.5f, 0.5f});
  ui::addChildEx(bubble, ui::newSpr("#common/tipsArrow.png"), placing.arrowAt, placing.arrowOffset)
      ->setRotation(placing.arrowTurn);
  bubble->after(1, [bubble] { bubble->removeFromParent(); });
}
