/*
 * Measures, wraps and draws text with SDL_ttf in a font that can write Chinese. The font file is
 * searched once and stays in memory, because every face reads from those bytes. Measuring adds up
 * the cached advances of single characters. Drawing goes through printable() and then shared(),
 * which looks for an equal line in the cache before it renders one. Faces belong to the thread
 * that first asks for one, and a call from another thread throws.
 */
#include "engine/text.h"

#include <SDL2/SDL.h>
#include <SDL2/SDL_ttf.h>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <stdexcept>
#include <thread>

#include "engine/art/art.h"
#include "engine/files.h"
#include "engine/image_file.h"
#include "gamecore/log/log.h"
#include "gamecore/util/strings.h"

namespace engine {
namespace {
namespace fs = std::filesystem;

/// Empty when it can't be used.
std::string readFont(const fs::path& file) {
  // 100 << 20 is 104857600 bytes, which also keeps the size within the int that SDL takes below.
  constexpr std::uintmax_t most = 100 << 20;
  std::error_code absent;
  const auto size = fs::file_size(file, absent);
  if (absent || size > most) return {};
  std::string bytes(size, '\0');
  std::ifstream(file, std::ios::binary).read(bytes.data(), static_cast<std::streamsize>(size));
  TTF_Font* font = TTF_OpenFontRW(SDL_RWFromConstMem(bytes.data(), static_cast<int>(size)), 1, 18);
  const bool writesChinese = font && TTF_GlyphIsProvided32(font, U'中');
  // SDL_ttf reads from the buffer as long as the font is open, so it is closed before the bytes
  // are returned or dropped.
  if (font) TTF_CloseFont(font);
  if (!writesChinese) return {};
  Log::debug("text", "font {}", file.string());
  return bytes;
}

// The font of the game, or any that can write Chinese.
std::string findFont() {
  // The game's own folders are searched before the shared ones. The file with the exact name wins
  // at once; the others are only collected, and opened when no folder had a usable one.
  std::vector<fs::path> folders, others;
  for (const std::string& own : files::searchPaths()) folders.push_back(fs::path(own) / "fonts");
  for (const char* shared : {"/usr/share/fonts", "/usr/local/share/fonts", "/system/fonts"})
    folders.push_back(shared);
  for (const fs::path& folder : folders) {
    std::error_code failed;
    // With the error code, a folder that doesn't exist ends its loop quietly instead of throwing.
    for (fs::recursive_directory_iterator it(folder, fs::directory_options::skip_permission_denied, failed),
         end;
         !failed && it != end; it.increment(failed)) {
      const std::string name = it->path().filename().string();
      if (name == "wqy-microhei.ttc") {
        if (std::string bytes = readFont(it->path()); !bytes.empty()) return bytes;
      } else if (name.find("CJK") != std::string::npos || name.starts_with("wqy-")) {
        others.push_back(it->path());
      }
    }
  }
  for (const fs::path& other : others)
    if (std::string bytes = readFont(other); !bytes.empty()) return bytes;
  throw std::runtime_error("no Chinese font; install fonts-wqy-microhei");
}

struct Face {
  TTF_Font* font = nullptr;
  std::unordered_map<char32_t, int> advances;
};

// An outline needs a face of its own: changing it throws away the face's drawn characters.
Face& face(Font font, int outline = 0) {
  // Set by the first call, so whichever thread measures or draws first becomes the owner.
  static const auto owner = std::this_thread::get_id();
  if (std::this_thread::get_id() != owner) throw std::logic_error("text is for the main thread only");
  static auto& faces = *new std::map<std::pair<Font, int>, Face>;  // in use until the process ends
  // References into a map stay valid when more faces are added, so callers may hold on to theirs.
  // If opening fails, the entry keeps a null font and the next call tries again.
  Face& one = faces[{font, outline}];
  if (!one.font) {
    const std::string& bytes = fontBytes();
    one.font = TTF_OpenFontRW(SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size())), 1,
                              std::clamp(font.size, 6, 200));
    if (!one.font) throw std::runtime_error(TTF_GetError());
    // Widths are sums of single advances; with kerning, a drawn line would differ from its
    // measured width.
    TTF_SetFontKerning(one.font, 0);
    if (outline) TTF_SetFontOutline(one.font, outline);
  }
  return one;
}

/// A carriage return, a tab: the font would show a box.
bool isControl(char32_t character) { return character < 0x20 || (character >= 0x7f && character < 0xa0); }

// Each character is asked of the font once per face. Control characters take no width, which
// matches printable() leaving them out.
int advance(Face& face, char32_t character) {
  if (isControl(character)) return 0;
  const auto [known, fresh] = face.advances.try_emplace(character, 0);
  if (fresh) TTF_GlyphMetrics32(face.font, character, nullptr, nullptr, nullptr, nullptr, &known->second);
  return known->second;
}

bool isOneOf(char32_t character, std::u32string_view set) { return set.find(character) != set.npos; }

// Scripts without blanks between words.
bool isWide(char32_t c) {
  return (c >= 0x2e80 && c <= 0xd7ff) || (c >= 0xf900 && c <= 0xfaff) || (c >= 0xfe30 && c <= 0xfe4f) ||
         (c >= 0xff00 && c <= 0xffef) || c >= 0x20000;
}

// Every line a pixel broader; the font has no bold letters of its own.
void thicken(SDL_Surface& text) {
  for (int y = 0; y < text.h; ++y) {
    auto* row = reinterpret_cast<Uint32*>(static_cast<Uint8*>(text.pixels) + y * text.pitch);
    // From right to left, so that row[x - 1] still holds its old value. Alphas 0, 255, 0, 0 become
    // 0, 255, 255, 0; from left to right the 255 would run on to the end of the row.
    for (int x = text.w - 1; x > 0; --x) row[x] = std::max(row[x], row[x - 1]);  // white: only alpha differs
  }
}

// The key of the cache: whatever changes the look of a picture must be a field here, or two
// different lines would share one.
struct Drawn {
  std::string text;
  Font font;
  int outline = 0;
  std::uint32_t color = 0, outlineColor = 0;  // 0: an outline or a text alone, in white
  friend auto operator<=>(const Drawn&, const Drawn&) = default;
};

/// The pictures of the lines that are shown, and of those that were asked for last.
class Lines {
 public:
  const PictureRef* find(const Drawn& line) {
    const auto known = drawn_.find(line);
    if (known == drawn_.end()) return nullptr;
    known->second.lastAsked = ++asks_;
    return &known->second.picture;
  }

  void add(Drawn line, PictureRef picture) {
    // A few at a time, so that memory stays level under a stream of numbers that are each shown once.
    if (++added_ % tidyEvery == 0) forgetUnshown(spareLines);
    drawn_[std::move(line)] = {std::move(picture), ++asks_};
  }

  // A use count of 1 means that only the cache holds the picture. Of those, the ones asked for
  // last are kept: with 520 unshown and keep at 500, the 20 asked for longest ago go. nth_element
  // only parts the two groups, without sorting them. Erasing from a map leaves the other collected
  // iterators valid.
  void forgetUnshown(std::size_t keep) {
    std::vector<decltype(drawn_)::iterator> unshown;
    for (auto line = drawn_.begin(); line != drawn_.end(); ++line)
      if (line->second.picture.use_count() <= 1) unshown.push_back(line);
    if (unshown.size() <= keep) return;
    const auto stale = unshown.begin() + static_cast<std::ptrdiff_t>(keep);
    std::ranges::nth_element(unshown, stale, std::greater(),
                             [](auto line) { return line->second.lastAsked; });
    std::for_each(stale, unshown.end(), [this](auto line) { drawn_.erase(line); });
  }

  void forgetAll() { drawn_.clear(); }

 private:
  static constexpr std::size_t spareLines = 500, tidyEvery = 64;

  struct Kept {
    PictureRef picture;
    std::uint64_t lastAsked = 0;
  };
  std::map<Drawn, Kept> drawn_;
  std::uint64_t asks_ = 0, added_ = 0;
};

Lines& lines() {
  static Lines all;
  return all;
}

// The top byte is always ff, so even black is 0xff000000 and can't be mistaken for the 0 that
// means no colour in Drawn.
std::uint32_t packed(Color color) { return 0xff000000u | color.r << 16 | color.g << 8 | color.b; }

art::Surface render(const Drawn& line, int outline, std::uint32_t color) {
  const SDL_Color ink = {static_cast<Uint8>(color >> 16), static_cast<Uint8>(color >> 8),
                         static_cast<Uint8>(color), 255};
  art::Surface pixels(TTF_RenderUTF8_Blended(face(line.font, outline).font, line.text.c_str(), ink));
  if (pixels && line.font.bold) thicken(*pixels);
  return pixels;
}

// Without a colour, one white layer is drawn, either the text or its outline. With a colour and an
// outline, the text is laid over the outline's picture.
art::Surface render(const Drawn& line) {
  if (!line.color) return render(line, line.outline, 0xffffffff);
  art::Surface text = render(line, 0, line.color);
  if (!text || !line.outline) return text;
  art::Surface rimmed = render(line, line.outline, line.outlineColor);
  // The outlined picture is larger by the outline on every side, so with an outline of 2 the text
  // starts at (2, 2).
  SDL_Rect place = {line.outline, line.outline, text->w, text->h};
  // Twice, or the dark outline would shine through the thin strokes of small letters.
  for (int coat = 0; coat < 2; ++coat) SDL_BlitSurface(text.get(), nullptr, rimmed.get(), &place);
  return rimmed;
}

/// The characters that take a place, as many as a picture holds.
std::string printable(std::string_view text, Font font) {
  // Cut before rendering, so that the sum of the advances stays within largestSide.
  text = text.substr(0, fittingText(text, font, largestSide));
  std::string shown;
  shown.reserve(text.size());
  for (std::size_t at = 0; at < text.size();) {
    const std::size_t from = at;
    if (!isControl(nextCharacter(text, at))) shown += text.substr(from, at - from);
  }
  return shown;
}

/// Equal lines share a picture; null for a text without any width.
PictureRef shared(Drawn line) {
  if (line.text.empty()) return nullptr;
  if (const PictureRef* known = lines().find(line)) return *known;
  PictureRef made = pictureOf(render(line).get());
  // The line is the key for both lookup and rendering, so it is moved away only here, at the end.
  lines().add(std::move(line), made);
  return made;
}

}  // namespace

// TTF_Init has to come before findFont, which opens fonts to test them. If either fails, the
// exception leaves the static unset and the next call starts over.
const std::string& fontBytes() {
  static const std::string bytes = [] {
    if (TTF_Init() != 0) throw std::runtime_error(TTF_GetError());
    return findFont();
  }();
  return bytes;
}

// Needs at < text.size(). Moves on by at least one byte, so loops over broken UTF-8 still end; a
// byte that can't be decoded counts as one character with the byte's value.
char32_t nextCharacter(std::string_view text, std::size_t& at) {
  const auto [code, length] = readUtf8(text.substr(at));
  const char first = text[at];
  at += static_cast<std::size_t>(std::max(length, 1));
  return length ? code : static_cast<unsigned char>(first);
}

std::size_t characterCount(std::string_view text) {
  std::size_t count = 0;
  for (std::size_t at = 0; at < text.size(); ++count) nextCharacter(text, at);
  return count;
}

float textWidth(std::string_view text, Font font) {
  Face& used = face(font);
  int width = 0;
  for (std::size_t at = 0; at < text.size();) width += advance(used, nextCharacter(text, at));
  return static_cast<float>(width);
}

float lineHeight(Font font) { return static_cast<float>(TTF_FontHeight(face(font).font)); }

// Returns a length in bytes that never splits a character. With a width of 25 and advances of 10,
// the third character brings the rest to -5, so the offset before it is returned. A rest of
// exactly 0 still fits.
std::size_t fittingText(std::string_view text, Font font, float width) {
  Face& used = face(font);
  for (std::size_t at = 0; at < text.size();) {
    const std::size_t before = at;
    width -= static_cast<float>(advance(used, nextCharacter(text, at)));
    if (width < 0) return before;
  }
  return text.size();
}

// Closing marks and blanks may not start a line, and opening marks may not end one; both rules go
// before the rest. So a break falls after a blank, not before it, and 中文 may be parted but 中， may
// not.
bool mayBreak(char32_t before, char32_t after) {
  if (isOneOf(after, U" ,.;:!?)]}%，。、；：！？）】》」』”’…·～％")) return false;
  if (isOneOf(before, U"([{（【《「『“‘")) return false;
  return before == ' ' || isWide(before) || isWide(after);
}

// Needs from < text.size(). Takes at least one character, then goes on to the first place where a
// line may break: "ab cd" gives "ab " with its blank. A line feed is a piece of its own. The piece
// may exceed most by its last character, since the width is checked before adding.
Piece nextPiece(std::string_view text, std::size_t from, Font font, float most) {
  Face& used = face(font);
  Piece piece{from, 0};
  char32_t before = nextCharacter(text, piece.end);
  piece.width = static_cast<float>(advance(used, before));
  while (piece.end < text.size() && piece.width <= most) {
    std::size_t next = piece.end;
    const char32_t after = nextCharacter(text, next);
    if (after == '\n' || before == '\n' || mayBreak(before, after)) break;
    piece.width += static_cast<float>(advance(used, after));
    piece.end = next;
    before = after;
  }
  return piece;
}

// The lines are views into the caller's text, which must outlive them. A width of 0 or less breaks
// at line feeds only.
std::vector<std::string_view> wrapText(std::string_view text, Font font, float width) {
  Face& used = face(font);
  std::vector<std::string_view> lines;
  std::size_t start = 0, at = 0, lastBreak = 0;  // of the current line
  float wide = 0;
  char32_t before = 0;
  const auto endLine = [&](std::size_t end, std::size_t next) {
    lines.push_back(text.substr(start, end - start));
    start = at = lastBreak = next;
    wide = 0, before = 0;
  };
  while (at < text.size()) {
    std::size_t next = at;
    const char32_t character = nextCharacter(text, next);
    if (character == '\n') {
      endLine(at, next);
      continue;
    }
    if (at > start && mayBreak(before, character)) lastBreak = at;
    wide += static_cast<float>(advance(used, character));
    // Blanks may stand over the edge. A word longer than the line is cut.
    if (width > 0 && wide > width && character != ' ' && at > start) {
      const std::size_t end = lastBreak > start ? lastBreak : at;
      endLine(end, end);
      continue;
    }
    before = character;
    at = next;
  }
  // An empty text gives one empty line, and "a\n" gives "a" and an empty line after it.
  if (start < text.size() || text.empty() || text.back() == '\n') lines.push_back(text.substr(start));
  return lines;
}

PictureRef textPicture(std::string_view line, Font font, int outline) {
  return shared({printable(line, font), font, outline});
}

PictureRef inkedText(std::string_view line, Font font, Ink ink) {
  return shared({printable(line, font), font, ink.outline, packed(ink.color), packed(ink.outlineColor)});
}

// Without all, only pictures that nobody else holds go. With all, the cache also lets go of shown
// ones; these live on with their holders, but an equal line is drawn anew when next asked for.
void purgeText(bool all) {
  if (all)
    lines().forgetAll();
  else
    lines().forgetUnshown(0);
}

}  // namespace engine
