// Messages of the game server, against the same content in Protocol Buffers.
#include <benchmark/benchmark.h>

#include <chrono>
#include <cstdlib>
#include <cstring>
#include <new>

#include "compared.pb.h"
#include "gamecore/proto/catalogue.h"
#include "gamecore/proto/goods.h"
#include "gamecore/proto/map.h"
#include "gamecore/proto/system.h"

namespace {
std::size_t allocations = 0;
}
// Kept out of line: the compiler would take malloc and delete for a mismatch.
[[gnu::noinline]] void* operator new(std::size_t size) {
  ++allocations;
  if (void* memory = std::malloc(size)) return memory;
  throw std::bad_alloc();
}
[[gnu::noinline]] void operator delete(void* memory) noexcept { std::free(memory); }
[[gnu::noinline]] void operator delete(void* memory, std::size_t) noexcept { std::free(memory); }

namespace {

m_map_slice_enter_toc mapSlice() {
  const p_actor_buf buff{
      .buff_id = 10013, .buff_type = 13, .buff_lv = 3, .end_time = 1700000000, .caster_id = 4294967400};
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

/// Fills a message of the other format with what the body of ours holds.
class Copier {
 public:
  explicit Copier(std::string_view body) : at_(body.data()) {}

  void copy(const StructInfo& type, google::protobuf::Message& to) {
    for (const FieldInfo& field : type.fields) {
      const auto* target = to.GetDescriptor()->FindFieldByName(std::string(field.name));
      const int count = field.isList ? number<std::uint16_t>() : 1;
      for (int i = 0; i < count; ++i) copyOne(field, target, to);
    }
  }

 private:
  template <class T>
  T number() {
    std::uint64_t bits = 0;
    for (std::size_t i = 0; i < sizeof(T); ++i) bits = bits << 8 | static_cast<std::uint8_t>(*at_++);
    T value;
    std::memcpy(&value, &bits, sizeof(T));
    return value;
  }
  void copyOne(const FieldInfo& field, const google::protobuf::FieldDescriptor* target,
               google::protobuf::Message& to) {
    const auto* access = to.GetReflection();
    const auto put = [&](auto set, auto add, auto value) {
      field.isList ? (access->*add)(&to, target, value) : (access->*set)(&to, target, value);
    };
    using Access = google::protobuf::Reflection;
    switch (field.type) {
      case FieldType::byte:
        return put(&Access::SetInt32, &Access::AddInt32, number<std::uint8_t>());
      case FieldType::boolean:
        return put(&Access::SetBool, &Access::AddBool, number<std::uint8_t>() != 0);
      case FieldType::int16:
        return put(&Access::SetInt32, &Access::AddInt32, number<std::int16_t>());
      case FieldType::int32:
        return put(&Access::SetInt32, &Access::AddInt32, number<std::int32_t>());
      case FieldType::real:
        return put(&Access::SetDouble, &Access::AddDouble, number<double>());
      case FieldType::text: {
        const std::size_t length = number<std::uint16_t>();
        put(&Access::SetString, &Access::AddString, std::string(at_, length));
        at_ += length;
        return;
      }
      case FieldType::record:
        return copy(field.record(),
                    field.isList ? *access->AddMessage(&to, target) : *access->MutableMessage(&to, target));
    }
  }
  const char* at_;
};

/// Nanoseconds and allocations of one pass, in a loop long enough for the clock.
struct Cost {
  double time = 0, allocations = 0;
};
template <class Work>
void measure(Cost& cost, int passes, const Work& work) {
  const std::size_t before = allocations;
  const auto start = std::chrono::steady_clock::now();
  for (int i = 0; i < passes; ++i) work();
  cost.time +=
      std::chrono::duration<double, std::nano>(std::chrono::steady_clock::now() - start).count() / passes;
  cost.allocations += static_cast<double>(allocations - before) / passes;
}

template <class Ours, class Theirs>
void compare(benchmark::State& state, const Ours& message) {
  const std::string body = encode(message);
  Theirs other;
  Copier(body).copy(Wire<Ours>::info(), other);
  const std::string otherBody = other.SerializeAsString();

  const int passes = static_cast<int>(1 + 200'000 / body.size());
  Cost decoding, otherDecoding, encoding, otherEncoding;
  for (auto _ : state) {
    measure(decoding, passes, [&] { benchmark::DoNotOptimize(decode<Ours>(body)); });
    measure(otherDecoding, passes, [&] {
      Theirs read;
      read.ParseFromString(otherBody);
      benchmark::DoNotOptimize(read);
    });
    measure(encoding, passes, [&] { benchmark::DoNotOptimize(encode(message)); });
    measure(otherEncoding, passes, [&] { benchmark::DoNotOptimize(other.SerializeAsString()); });
  }
  const auto average = [](double sum) { return benchmark::Counter(sum, benchmark::Counter::kAvgIterations); };
  state.counters["decode_ns"] = average(decoding.time);
  state.counters["decode_times_as_fast"] = otherDecoding.time / decoding.time;
  state.counters["decode_allocations"] = average(decoding.allocations);
  state.counters["encode_ns"] = average(encoding.time);
  state.counters["encode_times_as_fast"] = otherEncoding.time / encoding.time;
  state.counters["encode_allocations"] = average(encoding.allocations);
}

void crowdedMap(benchmark::State& state) {
  compare<m_map_slice_enter_toc, compared::m_map_slice_enter_toc>(state, mapSlice());
}
void bagOf200(benchmark::State& state) {
  compare<m_goods_inbag_list_toc, compared::m_goods_inbag_list_toc>(state, fullBag());
}
void heartbeat(benchmark::State& state) {
  compare<m_system_heartbeat_toc, compared::m_system_heartbeat_toc>(
      state, {.time = 1700000000, .server_time = 1700000000123});
}
BENCHMARK(crowdedMap);
BENCHMARK(bagOf200);
BENCHMARK(heartbeat);

}  // namespace

BENCHMARK_MAIN();
