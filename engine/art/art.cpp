/*
 * Turns a description into a finished picture. Its kind selects a painter from a fixed table, the
 * painter works on a brush of the described size, and the brush then paints the surface at the
 * asked zoom. Brush, name and description reach the painter together in a Job.
 */
#include "engine/art/art.h"

#include <SDL2/SDL.h>

#include "engine/art/emblems.h"
#include "engine/art/skin.h"
#include "gamecore/log/log.h"

namespace engine::art {
namespace {

// Searched from the top for an exact match. Coin and ingot share a painter; "empty" draws nothing
// but still goes on to the brush, while an unknown kind ends in an error.
constexpr std::pair<std::string_view, void (*)(Job&)> kinds[] = {
    {"panel", drawPanel},   {"box", drawBox},           {"strip", drawStrip},   {"line", drawLine},
    {"row", drawRow},       {"button", drawButton},     {"tab", drawTab},       {"check", drawCheck},
    {"dot", drawDot},       {"track", drawTrack},       {"bar", drawBar},       {"arrow", drawArrow},
    {"cross", drawCross},   {"cell", drawCell},         {"frame", drawFrame},   {"bubble", drawBubble},
    {"wheel", drawWheel},   {"icon", drawIcon},         {"sign", drawSign},     {"skill", drawSkill},
    {"item", drawItem},     {"coin", drawCoin},         {"ingot", drawCoin},    {"star", drawStar},
    {"lock", drawLock},     {"portrait", drawPortrait}, {"light", drawLight},   {"shadow", drawShadow},
    {"medal", drawMedal},   {"chest", drawChest},       {"face", drawFace},     {"words", drawWords},
    {"title", drawTitle},   {"stamp", drawStamp},       {"digits", drawDigits}, {"plate", drawPlate},
    {"figure", drawFigure}, {"glow", drawGlow},         {"scene", drawScene},   {"card", drawCard},
    {"emblem", drawEmblem}, {"socket", drawSocket},     {"glass", drawGlass},   {"chart", drawChart},
    {"stage", drawStage},   {"empty", [](Job&) {}},
};

}  // namespace

void FreeSurface::operator()(SDL_Surface* surface) const { SDL_FreeSurface(surface); }

// Callers must expect null: an unknown kind and a failed paint are both logged and end that way.
Surface draw(std::string_view name, const Description& what, float zoom) {
  Brush brush(what.size);
  Job job{brush, name, what};
  for (const auto& [kind, paint] : kinds) {
    if (kind != what.kind) continue;
    paint(job);
    Surface drawn = brush.paint(zoom);
    if (!drawn) Log::error("art", "{}: {}", name, SDL_GetError());
    return drawn;
  }
  Log::error("art", "{}: there is no kind {}", name, what.kind);
  return nullptr;
}

}  // namespace engine::art
