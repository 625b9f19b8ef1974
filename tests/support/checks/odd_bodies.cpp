/*
 * Writes the bytes of message bodies by walking the description of a message field by field. One
 * writer serves two ways: oddBody invents the values after an Oddity, while spoiledBody reads a
 * sound body alongside and replaces a few of its values. Both append to a single string, with
 * lengths and numbers high byte first. The random choices come from the caller's generator, so an
 * equal seed gives an equal body.
 */
#include "tests/support/checks/odd_bodies.h"

#include <bit>
#include <limits>

namespace {

using Values = Oddity::Values;
using Lists = Oddity::Lists;

// Mixed 1 and 2 differ in name alone, as do 3 and 4. ReplyCheck puts the name into its seed, and
// so gets different bodies from them.
constexpr Oddity kOddities[] = {
    {"zeros and empty lists", Values::zero, Lists::empty},
    {"zeros", Values::zero, Lists::single},
    {"ones and empty lists", Values::one, Lists::empty},
    {"ones and unequal lists", Values::one, Lists::unequal},
    {"ones and long lists", Values::one, Lists::longOnes},
    {"negative values", Values::negative, Lists::single},
    {"huge values", Values::huge, Lists::single},
    {"unknown values", Values::unknown, Lists::unequal},
    {"a refusal with unknown values", Values::unknown, Lists::single, true},
    {"mixed values, 1", Values::mixed, Lists::unequal},
    {"mixed values, 2", Values::mixed, Lists::unequal},
    {"mixed values, 3", Values::mixed, Lists::single},
    {"mixed values, 4", Values::mixed, Lists::single},
    {"a long word", Values::one, Lists::single, false, "W"},
    {"long lines", Values::one, Lists::single, false, "一二三，四五 "},
    {"many lines", Values::one, Lists::single, false, "一\n"},
    {"many links and colours", Values::one, Lists::single, false,
     "<font color='#ff0000'>一</font><a href='event:x'>二</a>"},
    {"many faces", Values::one, Lists::single, false, "$05"},
};

// A list counts once, whatever its length, which fits the single lists of the rows with long
// texts. The depth limit ends the count for a record type that contains itself.
std::size_t textsIn(const StructInfo& type, int depth = 0) {
  std::size_t count = 0;
  for (const FieldInfo& field : type.fields) {
    if (field.type == FieldType::text) ++count;
    if (field.type == FieldType::record && depth <= 3) count += textsIn(field.record(), depth + 1);
  }
  return count;
}

class BodyWriter {
 public:
  // Three texts get 20,000 bytes each. A single one gets 60,000, which still fits its two-byte
  // length. The max() avoids a division by zero for a message without texts.
  BodyWriter(const Oddity& oddity, std::mt19937& dice, std::size_t texts = 1)
      : oddity_(oddity), dice_(dice), textSize_(60'000 / std::max<std::size_t>(texts, 1)) {}

  void record(const StructInfo& type, int depth) {
    for (const FieldInfo& field : type.fields) {
      if (depth == 0 && writesOutcome(field)) continue;
      const std::size_t count = field.isList ? listLength(depth) : 1;
      if (field.isList) put(count, 2);
      for (std::size_t i = 0; i < count; ++i) value(field, depth);
    }
  }

  /// Copies a record from the front of `sound`, and spoils one value in `rarity`.
  void copy(const StructInfo& type, std::string_view& sound, std::size_t rarity) {
    for (const FieldInfo& field : type.fields) {
      if (!field.isList) {
        copyValue(field, sound, rarity);
        continue;
      }
      const std::size_t count = takeLength(sound);
      // About one list in `rarity` gets a new length: with 3 elements in `sound`, one from 0 to 5.
      const std::size_t wanted = dice_() % rarity ? count : dice_() % (count + 3);
      put(wanted, 2);
      // Elements beyond `wanted` are copied too, because that moves `sound` past them, and are
      // then cut off: with 3 elements and 1 wanted, `end` stays behind the first.
      std::size_t end = body.size();
      for (std::size_t i = 0; i < count; ++i) {
        copyValue(field, sound, rarity);
        if (i < wanted) end = body.size();
      }
      body.resize(end);
      for (std::size_t i = count; i < wanted; ++i) value(field, 2);
    }
  }

  std::string body;

 private:
  static std::size_t takeLength(std::string_view& sound) {
    const auto byte = [&](std::size_t at) { return std::size_t{static_cast<std::uint8_t>(sound.at(at))}; };
    const std::size_t length = byte(0) << 8 | byte(1);
    sound.remove_prefix(2);
    return length;
  }

  void copyValue(const FieldInfo& field, std::string_view& sound, std::size_t rarity) {
    if (field.type == FieldType::record) return copy(field.record(), sound, rarity);
    // Indexed by FieldType, so the sizes have to keep the order of that enum.
    constexpr std::size_t sizes[] = {1, 1, 2, 4, 8};
    // A text is measured on a copy, so that `sound` stays at the start of the value, with its two
    // length bytes.
    std::string_view ahead = sound;
    const std::size_t size =
        field.type == FieldType::text ? 2 + takeLength(ahead) : sizes[static_cast<int>(field.type)];
    if (dice_() % rarity)
      body += sound.substr(0, size);
    else
      value(field, 0);
    // Moves on whether the value was copied or replaced; otherwise the next field would be read
    // from the wrong place.
    sound.remove_prefix(size);
  }

  // Returns true when it has written the field itself, so the caller must not write it again.
  // Without a refusal, "succ" becomes 1 and "err_code" 0; with one, "succ" becomes 0 and an int32
  // "err_code" 987654.
  bool writesOutcome(const FieldInfo& field) {
    if (field.isList || field.type == FieldType::text || field.type == FieldType::record) return false;
    const bool succeeded = field.name == "succ" || field.name == "is_succ";
    const bool failed = field.name == "err_code" || field.name == "error_code" || field.name == "reason_code";
    if (!succeeded && !failed) return false;
    number(field.type, !oddity_.refusal ? (succeeded ? Values::one : Values::zero)
                       : succeeded      ? Values::zero
                                        : Values::unknown);
    return true;
  }

  std::size_t listLength(int depth) {
    if (depth > 3) return 0;
    switch (oddity_.lists) {
      case Lists::empty:
        return 0;
      case Lists::single:
        return 1;
      case Lists::longOnes:
        return depth == 0 ? 300 : 2;
      default:
        // The count runs on through the whole body, so neighbouring lists that belong together get
        // different lengths.
        return std::array<std::size_t, 4>{3, 1, 0, 7}[lists_++ % 4];
    }
  }

  void value(const FieldInfo& field, int depth) {
    // Half of the mixed values are plausible, so that the odd ones get past the first test of an id.
    Values values = oddity_.values;
    // The second throw chooses among the five kinds before `mixed`, so about 60% of the values
    // come out as one.
    if (values == Values::mixed) values = dice_() % 2 ? Values::one : static_cast<Values>(dice_() % 5);
    if (field.type == FieldType::record) return record(field.record(), depth + 1);
    field.type == FieldType::text ? text(values) : number(field.type, values);
  }

  void text(Values values) {
    const std::string texts[] = {"", "1", "-1|\xff\xe4#,", std::string(600, '9'), "%s%d{}<font color='"};
    std::string chosen = texts[static_cast<int>(values)];
    // Whole pieces are added while they fit, so a character of several bytes is never cut in two.
    if (const std::string_view piece = oddity_.manyTimes; !piece.empty())
      for (chosen.clear(); chosen.size() + piece.size() <= textSize_;) chosen += piece;
    put(chosen.size(), 2);
    body += chosen;
  }

  void number(FieldType type, Values values) {
    const auto of = [&](auto negative, auto huge, auto unknown) {
      return std::array<decltype(huge), 5>{0, 1, negative, huge, unknown}[static_cast<std::size_t>(values)];
    };
    switch (type) {
      case FieldType::boolean:
        return put(values != Values::zero, 1);
      case FieldType::byte:
        // 128 stands in for a negative number: it is the byte with just the sign bit set.
        return put(of(128, 255, 77), 1);
      case FieldType::int16:
        return put(of(-7, 32767, 9876), 2);
      case FieldType::int32:
        return put(of(-7, std::numeric_limits<std::int32_t>::max(), 987654), 4);
      default:
        return put(std::bit_cast<std::uint64_t>(of(-7.0, 1e15, 987654.0)), 8);
    }
  }

  // Writes the lowest `bytes` bytes, the highest of them first: 258 in two bytes is 01 02, and -7
  // is FF F9.
  void put(std::uint64_t bits, int bytes) {
    while (bytes-- > 0) body.push_back(static_cast<char>(bits >> (8 * bytes)));
  }

  const Oddity& oddity_;
  std::mt19937& dice_;
  std::size_t textSize_, lists_ = 0;
};

}  // namespace

std::span<const Oddity> allOddities() { return kOddities; }

std::string oddBody(const StructInfo& message, const Oddity& oddity, std::mt19937& dice) {
  BodyWriter writer(oddity, dice, textsIn(message));
  writer.record(message, 0);
  return std::move(writer.body);
}

std::string spoiledBody(const StructInfo& message, std::string_view sound, std::mt19937& dice) {
  const Oddity mixed{"", Values::mixed, Lists::single};
  BodyWriter writer(mixed, dice);
  // The rarity is at least 2, so the remainders taken with it are defined. It may grow with the
  // body: 80 bytes give 2 to 12, so that a long body isn't spoiled throughout.
  writer.copy(message, sound, 2 + dice() % (1 + sound.size() / 8));
  return std::move(writer.body);
}
