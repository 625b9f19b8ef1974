/*
 * Holds the description of every struct from allStructs() against the code that reads and writes
 * it, against the message templates and against the numbering of the keys. BodyMaker turns a
 * description into a valid body, or makes noise, and lend() reads such bytes and passes the
 * finished value to a callback. The seeds are fixed, so a failing body comes again at the next
 * run. The last two tests need no bodies: they look at the keys and at the way between keys and
 * names.
 */
#include "gamecore/proto/catalogue.h"

#include <gtest/gtest.h>

#include <random>
#include <set>

#include "gamecore/proto/provisional/modules.h"
#include "gamecore/proto/tables.h"
#include "gamecore/util/clean_text.h"

namespace {

/// Bodies made from nothing but the description of the fields.
class BodyMaker {
 public:
  explicit BodyMaker(unsigned seed) : random_(seed) {}

  // Works together with one(): a field that is a record leads back here with the description of
  // that record. A struct without fields gives an empty body.
  std::string make(const StructInfo& type) {
    std::string body;
    for (const FieldInfo& field : type.fields) {
      std::size_t count = 1;
      // The count is drawn and written in one step: a list gets 0 to 3 elements behind a two-byte
      // count, while a single field keeps count 1 and has no prefix.
      if (field.isList) body += number(count = below(4), 2);
      for (std::size_t i = 0; i < count; ++i) body += one(field);
    }
    return body;
  }
  // About half of the bytes are 0 or 1. Two such bytes make a count of at most 257 (01 01), where
  // two free ones reach 65535 and would nearly always ask for more than the body holds.
  std::string noise(std::size_t size) {
    std::string body(size, '\0');
    // Small bytes too, so that some counts fit.
    for (char& byte : body) byte = static_cast<char>(below(2) ? below(256) : below(2));
    return body;
  }
  // The limit must not be 0, as the remainder would be undefined. The one caller that passes a
  // size that may be 0 checks for an empty body first.
  std::size_t below(std::size_t limit) { return random_() % limit; }

 private:
  // Writes the highest byte first and drops what does not fit into size bytes. For number(1001, 2)
  // the shifts are 8 and 0, which gives 03 E9.
  static std::string number(std::uint64_t value, int size) {
    std::string bytes;
    while (size--) bytes += static_cast<char>(value >> 8 * size);
    return bytes;
  }
  std::string one(const FieldInfo& field) {
    switch (field.type) {
      case FieldType::byte:
        return number(random_(), 1);
      case FieldType::boolean:
        // Just 0 or 1: a reader takes any other byte for true too, but it would be written back as
        // 1 and the bytes would differ.
        return number(below(2), 1);
      case FieldType::int16:
        return number(random_(), 2);
      case FieldType::int32:
        return number(random_(), 4);
      case FieldType::real:
        // Any pattern of bits may come out, NaN included, so the round trip has to be compared by
        // bytes and not by values.
        return number(random_(), 8);
      case FieldType::record:
        return make(field.record());
      case FieldType::text:
        break;
    }
    const std::string text = visibleName(noise(below(40)));  // some are names, which arrive visible
    // The length is taken after visibleName has run, so the prefix fits even when that changed the
    // size of the text.
    return number(text.size(), 2) + text;
  }
  std::mt19937_64 random_;
};

/// A template as the message that it describes looks when nothing is set.
MessageTable withEmptyLists(MessageTable table) {
  for (auto& [name, value] : table) {
    // Numbers, texts and booleans already stand at their defaults. A nested table with "repeated"
    // describes a list, which is an empty table while nothing is in it; one without it is a
    // record, whose own lists are emptied in turn.
    if (auto* inner = std::get_if<MessageTable>(&value)) {
      *inner = inner->contains("repeated") ? MessageTable() : withEmptyLists(*inner);
    }
  }
  return table;
}

}  // namespace

TEST(Catalogue, everyStructReadsAndWritesTheSameBytes) {
  BodyMaker maker(1);
  for (const StructInfo* type : allStructs()) {
    for (int i = 0; i < 5; ++i) {
      const std::string body = maker.make(*type);
      std::string again;
      // The value is written back inside the callback, while it is lent. If the callback were left
      // out, again would stay empty and differ from any body that has bytes.
      type->lend(body, [&](const void* value) { appendBody(again, *type, value); });
      ASSERT_EQ(body, again) << type->name;
    }
  }
}

TEST(Catalogue, everyStructRefusesABodyThatIsCut) {
  BodyMaker maker(2);
  for (const StructInfo* type : allStructs()) {
    const std::string body = maker.make(*type);
    // An empty body has nothing to cut off, and below(0) would divide by zero.
    for (int i = 0; i < 20 && !body.empty(); ++i) {
      // The new size lies between 0 and one less than the full size, so at least one byte is
      // missing.
      const std::string_view cut = std::string_view(body).substr(0, maker.below(body.size()));
      // Exactly its size on the heap, so that the address sanitizer sees a step beyond its end.
      const std::vector<char> exact(cut.begin(), cut.end());
      // A reader that handed over a half-filled value and threw afterwards would pass the check
      // for the error; this flag catches it.
      bool delivered = false;
      EXPECT_THROW(type->lend({exact.data(), exact.size()}, [&](const void*) { delivered = true; }),
                   ProtoError)
          << type->name << " cut at " << cut.size() << " of " << body.size();
      EXPECT_FALSE(delivered);
    }
  }
}

// Noise has two permitted ends, a value or a ProtoError. Another exception leaves the test and
// fails it.
TEST(Catalogue, noiseIsReadOrRefused) {
  BodyMaker maker(3);
  int read = 0, refused = 0;
  for (const StructInfo* type : allStructs()) {
    for (int i = 0; i < 20; ++i) {
      const std::string noise = maker.noise(maker.below(300));
      const std::vector<char> exact(noise.begin(), noise.end());
      try {
        type->lend({exact.data(), exact.size()}, [&](const void*) { ++read; });
      } catch (const ProtoError&) {
        ++refused;
      }
    }
  }
  // Both counts must be high, or the noise would be testing one of the two ends alone.
  EXPECT_GT(read, 1000);
  EXPECT_GT(refused, 1000);
}

TEST(Catalogue, everyMessageStartsAsItsTemplateSays) {
  for (const StructInfo* type : allStructs()) {
    // Structs with a default key are skipped: they are no messages of their own and have no
    // template to compare with.
    if (type->key == MessageKey()) continue;
    const auto members = ccprotoMember::messageTemplate(type->name);
    ASSERT_TRUE(members) << type->name;
    // Zero bytes read as zero numbers, false, empty texts and empty lists. A thousand are more
    // than the messages need, and the surplus behind a message is ignored.
    type->lend(std::string(1000, '\0'), [&](const void* empty) {
      EXPECT_EQ(ccproto::tableOf(*type, empty), withEmptyLists(*members)) << type->name;
    });
  }
}

TEST(Catalogue, messagesAreNumberedWithoutGaps) {
  std::map<int, std::set<int>> methods;
  std::map<std::string_view, MessageKey> keys;
  for (const StructInfo* type : allStructs()) {
    if (type->key == MessageKey() || provisional::holds(type->key)) continue;
    methods[type->key.module].insert(type->key.method);
    // Cuts "m_" from the front and "_tos" or "_toc" from the end: m_family_list_toc has 17
    // characters, and the 11 from position 2 on are family_list.
    const std::string_view base = type->name.substr(2, type->name.size() - 6);
    // try_emplace keeps the key that came first, so the second direction of a message is compared
    // with the first.
    EXPECT_EQ(keys.try_emplace(base, type->key).first->second, type->key) << "both directions of " << base;
  }
  constexpr int chat = 9;  // has numbers of its own
  std::size_t names = 0;
  for (const auto& [module, found] : methods) {
    names += found.size();
    if (module == chat) continue;
    // A set is sorted and free of duplicates, so the right first number, last number and size
    // leave no room for a gap. Three methods in module 2 would have to be 256, 257 and 258.
    EXPECT_EQ(*found.begin(), module * 128);
    EXPECT_EQ(*found.rbegin(), module * 128 + static_cast<int>(found.size()) - 1) << "module " << module;
  }
  EXPECT_EQ(names, keys.size()) << "no two names share a key";
}

TEST(Catalogue, keysAndNamesLeadToEachOther) {
  const MessageKey list = ccprotoName::key("family_list").value();
  // The number agrees with the numbering above: 2101253 is 32 * 65536 + 4101, and 4101 is 32 * 128
  // + 5.
  EXPECT_EQ(list.value(), 2101253u);
  EXPECT_EQ(ccprotoName::justForDebug(list), "m_family_list_toc");
  EXPECT_EQ(ccprotoName::sendjustForDebug(list), "m_family_list_tos");

  EXPECT_EQ(ccprotoName::key("role2_popups").value().value(), 4071170u);
  EXPECT_EQ(ccprotoName::key("copy_no_such_fb"), std::nullopt);

  // This message exists in one direction, so the name for sending comes back empty although the
  // key is known.
  const MessageKey push = ccprotoName::key("change_day").value();
  EXPECT_EQ(ccprotoName::justForDebug(push), "m_change_day_toc");
  EXPECT_EQ(ccprotoName::sendjustForDebug(push), "");
}
