/*
 * Carries structs to and from bytes through the read, size and write functions of a StructInfo,
 * and supplies the helpers for texts and scalar lists. Writing makes room for the whole body first
 * and then fills it in place, while reading checks what is left before it takes a text or a list.
 * When either fails, Follower walks the same bytes again along the field table, and the path where
 * it stops goes into the ProtoError.
 */
#include "gamecore/proto/codec.h"

#include "gamecore/proto/wire.h"
#include "gamecore/util/clean_text.h"

namespace wire {

// Returns the position after the text, or null when the body ends inside the length or the
// characters.
Bytes readText(Bytes at, Bytes end, std::string& text) {
  if (end - at < 2) return nullptr;
  const std::size_t length = load<std::uint16_t>(at);
  at += 2;
  if (static_cast<std::size_t>(end - at) < length) return nullptr;
  // Skipped only when old and new text are both empty; a zero length still clears a text left from
  // before.
  if (length || !text.empty()) text.assign(reinterpret_cast<const char*>(at), length);
  return at + length;
}

void makeVisible(std::string& name) {
  if (!isVisibleName(name)) name = visibleName(name);
}

template <class T>
Bytes readScalars(Bytes at, Bytes end, std::vector<T>& list) {
  if (end - at < 2) return nullptr;
  const std::size_t count = load<std::uint16_t>(at);
  at += 2;
  // Checked before the list is allocated, so a short body that claims 65535 elements costs no
  // memory. With a least size of 4, a count of 3 needs 12 bytes.
  if (static_cast<std::size_t>(end - at) < count * Shape<T>::least) return nullptr;
  list = std::vector<T>(count);
  for (T& element : list) {
    at = readField(at, end, element);
    // Elements of fixed size were all covered by the check above; only those of varying size can
    // still run out.
    if (!Shape<T>::fixed && !at) return nullptr;
  }
  return at;
}
// The template's body stands only in this file, so a list of another element type needs its own
// line here.
template Bytes readScalars(Bytes, Bytes, std::vector<std::uint8_t>&);
template Bytes readScalars(Bytes, Bytes, std::vector<std::int16_t>&);
template Bytes readScalars(Bytes, Bytes, std::vector<std::int32_t>&);
template Bytes readScalars(Bytes, Bytes, std::vector<double>&);
template Bytes readScalars(Bytes, Bytes, std::vector<std::string>&);

std::uint8_t* writeLength(std::uint8_t* out, std::size_t length) {
  // Without this the cast would wrap, and a length of 65536 would travel as 0. The position is
  // taken before the length is written, so it marks the end of the good bytes.
  if (length > 0xFFFF) throw TooLong{out, length};
  return store(out, static_cast<std::uint16_t>(length));
}

std::uint8_t* writeText(std::uint8_t* out, const std::string& text) {
  // Room is not checked here; the caller must have sized the output for the two-byte length and
  // the text.
  out = writeLength(out, text.size());
  std::memcpy(out, text.data(), text.size());
  return out + text.size();
}

}  // namespace wire

namespace {

/// Follows a body that ends early, or is written no further, to the field that it does not hold whole.
class Follower {
 public:
  Follower(wire::Bytes at, wire::Bytes end, std::string start)
      : at_(at), end_(end), path_(std::move(start)) {}

  /// False when the body ended, and `path` then names where.
  bool follow(const StructInfo& type) {
    // Each field's name replaces the one before it, and a failure returns with the path left at
    // the field that broke.
    const std::size_t start = path_.size();
    for (const FieldInfo& field : type.fields) {
      path_.resize(start);
      path_.append(1, '.').append(field.name);
      if (!(field.isList ? followList(field) : followOne(field))) return false;
    }
    path_.resize(start);
    return true;
  }
  const std::string& path() const { return path_; }

 private:
  bool followList(const FieldInfo& field) {
    const wire::Bytes count = at_;
    if (!skip(2)) return false;
    const std::size_t start = path_.size();
    // If a list counts two int32 elements but only 4 bytes follow, element 0 passes and the path
    // ends in "[1]".
    for (int i = 0; i < wire::load<std::uint16_t>(count); ++i) {
      path_.resize(start);
      path_ += fmt::format("[{}]", i);
      if (!followOne(field)) return false;
    }
    return true;
  }
  bool followOne(const FieldInfo& field) {
    switch (field.type) {
      case FieldType::byte:
      case FieldType::boolean:
        return skip(1);
      case FieldType::int16:
        return skip(2);
      case FieldType::int32:
        return skip(4);
      case FieldType::real:
        return skip(8);
      case FieldType::text:
        // The length lies in the two bytes just passed, hence the step back; it may be loaded only
        // once the first skip succeeds.
        return skip(2) && skip(wire::load<std::uint16_t>(at_ - 2));
      case FieldType::record:
        return follow(field.record());
    }
    return false;
  }
  bool skip(std::size_t size) {
    if (static_cast<std::size_t>(end_ - at_) < size) return false;
    at_ += size;
    return true;
  }

  // The end is that of the body when reading, and the place of the refused length when writing.
  wire::Bytes at_, end_;
  std::string path_;
};

std::string fieldAtEnd(wire::Bytes start, wire::Bytes end, const StructInfo& type) {
  Follower follower(start, end, std::string(type.name));
  follower.follow(type);
  return follower.path();
}

}  // namespace

void appendBody(std::string& out, const StructInfo& type, const void* value) {
  const std::size_t before = out.size();
  out.resize(before + type.size(value));
  // Taken after the resize, which may move the string's buffer.
  auto* start = reinterpret_cast<std::uint8_t*>(out.data()) + before;
  try {
    type.write(start, value);
  } catch (const wire::TooLong& problem) {
    // The path is found from the bytes already written, so this must come before they are dropped.
    // The string then has its earlier length again.
    const std::string field = fieldAtEnd(start, problem.at, type);
    out.resize(before);
    throw ProtoError(fmt::format("{}: a length of {} cannot travel, 65535 can", field, problem.length));
  }
}

void readBody(std::string_view body, const StructInfo& type, void* value) {
  if (!body.data()) body = "";  // a reader's null pointer says something else
  const auto* start = reinterpret_cast<wire::Bytes>(body.data());
  if (type.read(start, start + body.size(), value)) return;
  throw ProtoError(fmt::format("{}: the body ends early, after {} bytes",
                               fieldAtEnd(start, start + body.size(), type), body.size()));
}
