#include "tests/support/checks/odd_bodies.h"

#include <bit>
#include <limits>

namespace {

using Values = Oddity::Values;
using Lists = Oddity::Lists;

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
};

class BodyWriter {
 public:
  BodyWriter(const Oddity& oddity, std::mt19937& dice) : oddity_(oddity), dice_(dice) {}

  void record(const StructInfo& type, int depth) {
    for (const FieldInfo& field : type.fields) {
      if (depth == 0 && writesOutcome(field)) continue;
      const std::size_t count = field.isList ? listLength(depth) : 1;
      if (field.isList) put(count, 2);
      for (std::size_t i = 0; i < count; ++i) value(field, depth);
    }
  }

  std::string body;

 private:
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
        return std::array<std::size_t, 4>{3, 1, 0, 7}[lists_++ % 4];
    }
  }

  void value(const FieldInfo& field, int depth) {
    // Half of the mixed values are plausible, so that the odd ones get past the first test of an id.
    Values values = oddity_.values;
    if (values == Values::mixed) values = dice_() % 2 ? Values::one : static_cast<Values>(dice_() % 5);
    if (field.type == FieldType::record) return record(field.record(), depth + 1);
    field.type == FieldType::text ? text(values) : number(field.type, values);
  }

  void text(Values values) {
    const std::string texts[] = {"", "1", "-1|\xff\xe4#,", std::string(600, '9'), "%s%d{}<font color='"};
    const std::string& chosen = texts[static_cast<int>(values)];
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
        return put(of(128, 255, 77), 1);
      case FieldType::int16:
        return put(of(-7, 32767, 9876), 2);
      case FieldType::int32:
        return put(of(-7, std::numeric_limits<std::int32_t>::max(), 987654), 4);
      default:
        return put(std::bit_cast<std::uint64_t>(of(-7.0, 1e15, 987654.0)), 8);
    }
  }

  void put(std::uint64_t bits, int bytes) {
    while (bytes-- > 0) body.push_back(static_cast<char>(bits >> (8 * bytes)));
  }

  const Oddity& oddity_;
  std::mt19937& dice_;
  std::size_t lists_ = 0;
};

}  // namespace

std::span<const Oddity> allOddities() { return kOddities; }

std::string oddBody(const StructInfo& message, const Oddity& oddity, std::mt19937& dice) {
  BodyWriter writer(oddity, dice);
  writer.record(message, 0);
  return std::move(writer.body);
}
