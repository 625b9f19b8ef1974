// What a person reads. A Text is shown as it stands, whoever wrote it. A Markup may hold colours, pictures
// and links; a Text that becomes part of a Markup is escaped, so that a player's name can't bring any.
#pragma once
#include <fmt/format.h>

#include <concepts>
#include <string>
#include <string_view>

class Text {
 public:
  Text() = default;
  Text(const char* text) : text_(text) {}
  Text(std::string_view text) : text_(text) {}
  Text(std::string text) : text_(std::move(text)) {}
  template <std::integral Number>
  requires(!std::same_as<Number, bool> && !std::same_as<Number, char>) Text(Number number)
      : text_(std::to_string(number)) {}
  Text(double number);

  const std::string& string() const { return text_; }
  bool empty() const { return text_.empty(); }

 private:
  std::string text_;
};

class Markup {
 public:
  Markup() = default;
  template <class Plain>
  requires std::constructible_from<Text, Plain> Markup(Plain&& plain)
      : markup_(escaped(Text(std::forward<Plain>(plain)).string())) {}

  /// Markup as it stands: written in the code, in a game-data text, or sent by the server as such.
  static Markup of(std::string markup) {
    Markup made;
    made.markup_ = std::move(markup);
    return made;
  }

  const std::string& string() const { return markup_; }
  bool empty() const { return markup_.empty(); }

  Markup& operator+=(const Markup& more) {
    markup_ += more.markup_;
    return *this;
  }
  friend Markup operator+(Markup first, const Markup& second) { return first += second; }
  friend bool operator==(const Markup&, const Markup&) = default;

  /// Plain text as markup shows it, also within the quotes of an attribute.
  static std::string escaped(std::string_view plain);

 private:
  std::string markup_;
};

/// "<br/>"_markup: a piece of markup in the code.
inline Markup operator""_markup(const char* text, std::size_t length) {
  return Markup::of(std::string(text, length));
}

/// Markup with gaps for texts, which are escaped: markup("<u>{}</u> 击败了 {}", name, boss).
template <class Shown>
using MarkupGap = std::string_view;
template <class... Shown>
Markup markup(fmt::format_string<MarkupGap<Shown>...> frame, const Shown&... shown) {
  return Markup::of(fmt::format(frame, std::string_view(Markup(shown).string())...));
}
