// Messages of the game server, against the same content in Protocol Buffers.
#include <fmt/format.h>

#include <chrono>
#include <cstdlib>
#include <limits>
#include <new>

#include "bench/figures.h"
#include "compared.pb.h"
#include "gamecore/proto/goods.h"
#include "gamecore/proto/map.h"
#include "gamecore/proto/system.h"
#include "gamecore/proto/tables.h"

namespace {
// The replaced operator new below raises this count, and Cost::measure reads it before and after
// its passes; the difference is what the passes allocated. The standard operator new[] calls the
// plain one, so arrays count as well.
std::size_t allocations = 0;
}
// Kept out of line: the compiler would take malloc and delete for a mismatch.
[[gnu::noinline]] void* operator new(std::size_t size) {
  ++allocations;
  // A replaced operator new may not return null, so a failed malloc has to end in std::bad_alloc.
  if (void* memory = std::malloc(size)) return memory;
  throw std::bad_alloc();
}
// The memory came from malloc above, so both forms of delete must hand it to free. The sized form
// has no use for the size.
[[gnu::noinline]] void operator delete(void* memory) noexcept { std::free(memory); }
[[gnu::noinline]] void operator delete(void* memory, std::size_t) noexcept { std::free(memory); }

namespace {

// Sixty equal players, sixty equal monsters and forty equal drops. The contents are fixed, so that
// every run measures the same bytes.
m_map_slice_enter_toc mapSlice() {
  const p_actor_buf buff{
      .buff_id = 10013, .buff_type = 13, .buff_lv = 3, .end_time = 1700000000, .caster_id = 4294967400};
  // The role id lies just above 2^32 = 4294967296 and does not fit into 32 bits, so a wide number
  // is part of what is measured.
  p_map_role player{.role_id = 4294967400,
                    .actor_type = 1,
                    .family_id = 4294967000,
                    .sex = 1,
                    .level = 120,
                    .category = 2,
                    .show_cloth = true,
                    .cur_title = 3012,
                    .hp = 98000,
                    .mp = 4000,
                    .max_hp = 120000,
                    .max_mp = 4000,
                    .move_speed = 240,
                    .grade = 4,
                    .super_vip_level = 5,
                    .suit_id = 7,
                    .neigong = 900,
                    .max_neigong = 900,
                    .role_name = "踏雪无痕",
                    .family_name = "逍遥阁",
                    .server_name = "S12",
                    .last_walk_path = {2, 2, 2, 3, 3, 4},
                    .shenqi_info = {1, 2},
                    .pos = {20, 40, 2},
                    .state_buffs = {buff, buff}};
  player.skin = {.skinid = 1001, .weapon = 31001, .clothes = 32001, .fashion_wing = 5, .light_code = {1, 2}};
  const p_map_monster monster{.monsterid = 7000,
                              .monster_type = 1,
                              .typeid_ = 10100101,
                              .state = 1,
                              .hp = 350000,
                              .max_hp = 400000,
                              .move_speed = 160,
                              .monster_name = "黑风寨喽啰",
                              .extra_args = {1, 0},
                              .pos = {30, 44, 6}};
  const p_map_dropthing drop{
      .id = 900, .num = 1, .goodstypeid = 20101001, .drop_role_id = 4294967400, .roles = {4294967400}};

  m_map_slice_enter_toc slice;
  slice.roles.assign(60, player);
  slice.monsters.assign(60, monster);
  slice.dropthings.assign(40, drop);
  return slice;
}

// Two hundred copies of one item, with the same id and position: the list only has to be long, not
// to make sense as a bag.
m_goods_inbag_list_toc fullBag() {
  const p_goods item{.id = 50000,
                     .type = 3,
                     .typeid_ = 30201001,
                     .roleid = 4294967400,
                     .bagid = 1,
                     .position = 17,
                     .num = 1,
                     .current_colour = 4,
                     .bind = true,
                     .reinforce_num = 7,
                     .level = 80,
                     .power = 12800,
                     .name = "玄铁重剑",
                     .stones = {401, 402, 403},
                     .use_pos = {1}};
  m_goods_inbag_list_toc bag{.bagid = 1};
  bag.goods.assign(200, item);
  return bag;
}

/// Fills a message of the other format with what one of ours holds.
void copy(const MessageTable& from, google::protobuf::Message& to) {
  using Field = google::protobuf::FieldDescriptor;
  // Reflection sets fields by their descriptor, so this one function serves all the compared
  // messages without naming their fields.
  const auto* access = to.GetReflection();
  for (const auto& [name, value] : from) {
    const Field* field = to.GetDescriptor()->FindFieldByName(name);
    if (!field) continue;  // left out there because it stays empty here
    // Writes one value: the whole of a single field, or one element of a list.
    const auto put = [&, field = field](const MessageValue& one) {
      const bool list = field->is_repeated();
      // Picks between the two member functions of Reflection: Add appends to a list, Set
      // overwrites a single field. The Int32 functions get a double too, which is converted in the
      // call.
      const auto set = [&](auto setOne, auto add, auto plain) {
        (access->*(list ? add : setOne))(&to, field, plain);
      };
      using Access = google::protobuf::Reflection;
      switch (field->cpp_type()) {
        case Field::CPPTYPE_INT32:
          return set(&Access::SetInt32, &Access::AddInt32, std::get<double>(one));
        case Field::CPPTYPE_DOUBLE:
          return set(&Access::SetDouble, &Access::AddDouble, std::get<double>(one));
        case Field::CPPTYPE_BOOL:
          return set(&Access::SetBool, &Access::AddBool, std::get<bool>(one));
        case Field::CPPTYPE_STRING:
          return set(&Access::SetString, &Access::AddString, std::get<std::string>(one));
        // Any other field type is taken for a nested message, and std::get throws if the value is
        // no table. AddMessage and MutableMessage both return a message that lives inside the
        // outer one, so the recursion fills it in place.
        default:
          copy(std::get<MessageTable>(one),
               list ? *access->AddMessage(&to, field) : *access->MutableMessage(&to, field));
      }
    };
    if (field->is_repeated()) {
      // A list is itself a table, keyed by place. Its elements are appended in the order in which
      // the table yields them; the place is not used.
      for (const auto& [place, one] : std::get<MessageTable>(value)) put(one);
    } else {
      put(value);
    }
  }
}

/// What one pass costs at its fastest: other work on the machine only ever adds to it.
struct Cost {
  // Starts at the largest number, so that the first measurement always replaces it.
  double nanoseconds = std::numeric_limits<double>::max();
  double allocations = 0;

  template <class Work>
  void measure(int passes, const Work& work) {
    // The member of the same name hides the global counter, hence the leading colons.
    const std::size_t before = ::allocations;
    const auto start = std::chrono::steady_clock::now();
    for (int i = 0; i < passes; ++i) work();
    const std::chrono::duration<double, std::nano> time = std::chrono::steady_clock::now() - start;
    // Only the time keeps its minimum. The allocations below are overwritten, so the last round
    // counts, and what only a first round allocates does not show.
    nanoseconds = std::min(nanoseconds, time.count() / passes);
    allocations = static_cast<double>(::allocations - before) / passes;
  }
};

/// Keeps the compiler from leaving out the work that made it.
template <class Value>
void use(const Value& value) {
  // The empty assembly takes the address of the value and claims to touch memory, so the compiler
  // must have the value complete there, although no instruction is added.
  asm volatile("" : : "r"(&value) : "memory");
}

template <class Theirs, class Ours>
void compare(std::string_view what, const Ours& message) {
  // Both sides get the same content: ours is encoded directly, theirs is filled from ours field by
  // field and then serialized by its own library. Each decoder later reads the bytes of its own
  // format.
  const std::string body = encode(message);
  Theirs other;
  copy(ccproto::tableOf(Wire<Ours>::info(), &message), other);
  const std::string otherBody = other.SerializeAsString();

  // Small messages get more passes, so that a round is long enough for the clock: a body of 100
  // bytes gives 2001 passes, one of 50,000 gives 5. The added 1 keeps it from being 0 for large
  // bodies; the body itself must not be empty, as its size is the divisor.
  const int passes = static_cast<int>(1 + 200'000 / body.size());
  Cost decoding, otherDecoding, encoding, otherEncoding;
  // The four kinds of work take turns, so that a slow spell of the machine hits all of them and
  // not just one side of a ratio.
  for (int turn = 0; turn < 200; ++turn) {
    decoding.measure(passes, [&] { use(decode<Ours>(body)); });
    otherDecoding.measure(passes, [&] {
      // A new message in each pass, since decode returns a new one as well; a reused message would
      // keep its memory and spare the other side allocations.
      Theirs read;
      read.ParseFromString(otherBody);
      use(read);
    });
    encoding.measure(passes, [&] { use(encode(message)); });
    otherEncoding.measure(passes, [&] { use(other.SerializeAsString()); });
  }
  // Their time divided by ours: 500 ns against 200 ns gives 2.5, which just meets the goal.
  figures::atLeast(fmt::format("decoding {}", what), otherDecoding.nanoseconds / decoding.nanoseconds, 2.5,
                   "times as fast");
  figures::withoutGoal("  for its texts and lists", decoding.allocations, "allocations");
  figures::atLeast(fmt::format("encoding {}", what), otherEncoding.nanoseconds / encoding.nanoseconds, 1.5,
                   "times as fast");
  // One allocation is the returned string itself, so the encoder may not let its buffer grow step
  // by step.
  figures::atMost("  for its bytes", encoding.allocations, 1, "allocations");
}

}  // namespace

// Theirs is named and Ours is deduced from the argument. The three messages range from many nested
// lists to two bare numbers, where the fixed cost of a call weighs most.
int main() {
  figures::heading("proto, against Protocol Buffers");
  compare<compared::m_map_slice_enter_toc>("a crowded map", mapSlice());
  compare<compared::m_goods_inbag_list_toc>("a bag of 200", fullBag());
  compare<compared::m_system_heartbeat_toc>(
      "a heartbeat", m_system_heartbeat_toc{.time = 1700000000, .server_time = 1700000000123});
}
