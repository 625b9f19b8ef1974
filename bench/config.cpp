// Reading the game-data tables, against splitting the same files into cells and nothing more.
#include <benchmark/benchmark.h>
#include <malloc.h>

#include <chrono>
#include <cstring>
#include <fstream>
#include <functional>
#include <unordered_map>

#include "gamecore/config/tables/item_vo.h"
#include "gamecore/util/paths.h"

namespace {

using Tables = std::vector<const gameconfig::TableFile*>;

Tables all() { return {gameconfig::allTables().begin(), gameconfig::allTables().end()}; }

/// What the loading screen reads before play.
Tables loadingScreen() {
  constexpr std::string_view names[] = {"elementpos",  "guideVO",   "npcBaseVo", "buffVO",  "levelAttr",
                                        "mapClientVO", "errorCode", "titleVO",   "skillVO", "itemVO",
                                        "mission",     "levelVO",   "monsterVO"};
  Tables tables = all();
  std::erase_if(tables, [&](const auto* table) { return !std::ranges::count(names, table->name()); });
  return tables;
}

std::size_t splitIntoCells(const Tables& tables) {
  std::size_t cells = 0;
  for (const auto* table : tables) {
    std::ifstream stream(dataFolder() / "tables" / (std::string(table->name()) + ".tsv"),
                         std::ios::binary | std::ios::ate);
    std::vector<char> text(stream ? static_cast<std::size_t>(stream.tellg()) : 0);
    stream.seekg(0);
    stream.read(text.data(), text.size());
    for (const char* at = text.data(); at < text.data() + text.size(); ++cells) {
      const auto* tab = static_cast<const char*>(std::memchr(at, '\t', text.data() + text.size() - at));
      at = tab ? tab + 1 : text.data() + text.size();
    }
  }
  return cells;
}

double seconds(const std::function<void()>& work) {
  const auto start = std::chrono::steady_clock::now();
  work();
  return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
}

void readTables(benchmark::State& state, const Tables& tables) {
  double reading = 0, splitting = 0, bytes = 0;
  for (auto _ : state) {
    std::vector<gameconfig::TableContent> contents;
    const auto before = mallinfo2();
    reading += seconds([&] {
      for (const auto* table : tables) contents.push_back(table->read());
    });
    const auto after = mallinfo2();
    bytes = static_cast<double>(after.uordblks + after.hblkhd) - (before.uordblks + before.hblkhd);
    splitting += seconds([&] { benchmark::DoNotOptimize(splitIntoCells(tables)); });
  }
  state.counters["tables"] = tables.size();
  state.counters["ms"] = reading / state.iterations() * 1000;
  state.counters["MB"] = bytes / 1e6;
  state.counters["times the split"] = reading / splitting;
}

void findItem(benchmark::State& state) {
  std::unordered_map<int, const ItemVoRow*> bare;
  std::vector<int> ids;
  for (const ItemVoRow& item : gameconfig::itemVO) {
    bare[item.typeid_] = &item;
    ids.push_back(item.typeid_);
  }
  const auto findEach = [&](const auto& find) {
    return seconds([&] {
      for (std::size_t at = 0; at < ids.size(); ++at) {
        benchmark::DoNotOptimize(find(ids[at * 1009 % ids.size()]));
      }
    });
  };
  double table = 0, map = 0;
  for (auto _ : state) {
    table += findEach([](int id) { return gameconfig::itemVO[id]; });
    map += findEach([&](int id) { return bare.find(id)->second; });
  }
  state.counters["ns"] = table / state.iterations() / ids.size() * 1e9;
  state.counters["times unordered_map"] = table / map;
}

}  // namespace

int main(int count, char** arguments) {
  benchmark::RegisterBenchmark("all tables", [](auto& state) { readTables(state, all()); });
  benchmark::RegisterBenchmark("loading screen", [](auto& state) { readTables(state, loadingScreen()); });
  benchmark::RegisterBenchmark("an item by its id", findItem);
  benchmark::Initialize(&count, arguments);
  benchmark::RunSpecifiedBenchmarks();
}
