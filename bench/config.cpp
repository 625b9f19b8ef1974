// Reading the game-data tables, against splitting the same files into cells and nothing more.
#include <fmt/format.h>
#include <malloc.h>

#include <algorithm>
#include <cstring>
#include <fstream>
#include <unordered_map>

#include "bench/figures.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/util/paths.h"

namespace {

using Tables = std::vector<const gameconfig::TableFile*>;

// A fresh vector for each caller, so that loadingScreen() can erase from its own.
Tables all() { return {gameconfig::allTables().begin(), gameconfig::allTables().end()}; }

/// What the loading screen reads before play.
Tables loadingScreen() {
  constexpr std::string_view names[] = {"elementpos",  "guideVO",   "npcBaseVo", "buffVO",  "levelAttr",
                                        "mapClientVO", "errorCode", "titleVO",   "skillVO", "itemVO",
                                        "mission",     "levelVO",   "monsterVO"};
  Tables tables = all();
  // What is left keeps the order of allTables(), not that of `names`. A name without a table is
  // passed over in silence.
  std::erase_if(tables, [&](const auto* table) { return !std::ranges::count(names, table->name()); });
  return tables;
}

// Only a tab or the end of the file ends a cell, so "a\tb\nc\td\n" counts 3: "a", "b\nc" and
// "d\n".
std::size_t splitIntoCells(const Tables& tables) {
  std::size_t cells = 0;
  for (const auto* table : tables) {
    // Opened at its end, so that tellg() gives the size. A file that does not open adds no cells.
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

volatile std::size_t result;  // keeps the compiler from leaving work out

// Bytes in use from the allocator's arenas plus those mapped directly, where large blocks go;
// without the second, big tables would be missed.
double heapMegabytes() {
  const auto heap = mallinfo2();
  return static_cast<double>(heap.uordblks + heap.hblkhd) / 1e6;
}

void measureReading(std::string_view what, const Tables& tables) {
  // Outlives `read`, so the tables are still held when their memory is measured. `forget` then
  // drops them, and each run starts without the last one's.
  std::vector<gameconfig::TableContent> contents;
  const auto read = [&] {
    for (const auto* table : tables) contents.push_back(table->read());
  };
  const auto forget = [&] { contents.clear(); };
  figures::withoutGoal(fmt::format("reading {}, {} tables", what, tables.size()),
                       figures::medianOf(figures::threadMilliseconds, read, forget), "ms");
  figures::withoutGoal("their memory", figures::medianOf(heapMegabytes, read, forget), "MB");
  // Here `forget` is part of the timed work, because splitIntoCells() also frees its buffers
  // before it returns.
  figures::atMost("against splitting them into cells",
                  figures::ratioOf([&] { read(), forget(); }, [&] { result = splitIntoCells(tables); }), 4,
                  "times");
}

void measureLookup() {
  std::unordered_map<int, const ItemVoRow*> bare;
  std::vector<int> ids;
  for (const ItemVoRow& item : gameconfig::itemVO) {
    // The ids come from these same rows, so the unchecked find() below always meets an entry.
    bare[item.typeid_] = &item;
    ids.push_back(item.typeid_);
  }
  // Stepping by 1009 scatters the lookups instead of following the table: 5 ids are asked in the
  // order 0, 4, 3, 2, 1. As 1009 is prime, each id comes once a round unless their number is a
  // multiple of it. Both sides pay for the same walk.
  const auto findEach = [&ids](auto find) {
    return [&ids, find] {
      for (int round = 0; round < 20; ++round)
        for (std::size_t at = 0; at < ids.size(); ++at) result = find(ids[at * 1009 % ids.size()]) != nullptr;
    };
  };
  figures::atMost("an item by its id, against an unordered_map",
                  figures::ratioOf(findEach([](int id) { return gameconfig::itemVO[id]; }),
                                   findEach([&](int id) { return bare.find(id)->second; })),
                  1.5, "times");
}

}  // namespace

int main() {
  figures::heading("config");
  measureReading("all", all());
  measureReading("what the loading screen reads", loadingScreen());
  measureLookup();
}
