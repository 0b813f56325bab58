#include <benchmark/benchmark.h>

#include "PellorEngine/ConfigPack.h"
#include "PellorEngine/Settings.h"
#include "PellorEngine/Table.h"
#include "Utilites/AESHelper.h"
#include "platform/Log.h"

namespace {
struct Row {
    std::int32_t m_nID = 0, m_n1 = 0, m_n2 = 0, m_n3 = 0, m_n4 = 0, m_n5 = 0, m_n6 = 0, m_n7 = 0;
    float m_f1 = 0, m_f2 = 0;
    bool m_b1 = false;
    std::string m_str1, m_str2, m_str3, m_str4, m_str5;
};

class BenchTable : public Table<BenchTable, Row> {
public:
    static constexpr TableInfo kInfo{1, "Bench"};
    static inline const Column<Row> kColumns[] = {&Row::m_nID, &Row::m_str1, &Row::m_n1,   &Row::m_n2,
                                                  &Row::m_n3,  &Row::m_str2, &Row::m_f1,   &Row::m_n4,
                                                  &Row::m_n5,  &Row::m_str3, &Row::m_str4, &Row::m_b1,
                                                  &Row::m_n6,  &Row::m_f2,   &Row::m_str5, &Row::m_n7};
};

constexpr int kTables = 108;
constexpr int kRows = 50000 / kTables;

std::string Text() {
    std::string text =
        "c0,c1,c2,c3,c4,c5,c6,c7,c8,c9,c10,c11,c12,c13,c14,c15\n"
        "c0,c1,c2,c3,c4,c5,c6,c7,c8,c9,c10,c11,c12,c13,c14,c15\n"
        "int,string,int,int,int,string,float,int,int,string,string,bool,int,float,string,int\n";
    for (int row = 1; row <= kRows; ++row)
        text += std::to_string(row) +
                ",青城剑法,7,120,-1,Icon_120,1.25,60053,0,2001*5|2002*10|2003*1,"
                "施展后对敌人造成伤害并附加流血状态,"
                "TRUE,300,0.5,,1\r\n";
    return text;
}

/// What reading the bytes costs that no parser can save.
void BareLoop(benchmark::State& state, std::string_view text) {
    for (auto _ : state) {
        std::size_t commas = 0;
        for (const char& c : text) {
            commas += c == ',';
            benchmark::DoNotOptimize(commas);
        }
    }
    state.SetBytesProcessed(static_cast<std::int64_t>(state.iterations() * text.size()));
}

void TablesLoad(benchmark::State& state) {
    const std::string text = Text();
    LogCapture log;
    for (auto _ : state)
        for (int i = 0; i < kTables; ++i) {
            BenchTable table;
            table.Load(AsBytes(text), "bench");
            benchmark::DoNotOptimize(table.Find(7));
        }
    state.SetBytesProcessed(static_cast<std::int64_t>(state.iterations() * kTables * text.size()));
}
BENCHMARK(TablesLoad)->Unit(benchmark::kMillisecond);

void TablesPackLoad(benchmark::State& state) {
    AESHelper::LoadKey(R"(<cipher key="0123456789abcdef0123456789abcdef" vector="0123456789abcdef"/>)");
    const std::string name = AESHelper::AESEncrypt("Bench"), text = AESHelper::AESEncrypt(Text());
    Bytes pack;
    Writer writer(pack);
    const auto field = [&writer](std::string_view bytes) {
        writer.Put(static_cast<std::int32_t>(bytes.size()));
        writer.PutBytes(AsBytes(bytes));
    };
    writer.Put(kTables);
    for (int i = 1; i <= kTables; ++i) {
        writer.Put(1000 + i);
        field(name);
        writer.Put(static_cast<std::int32_t>(text.size() + 4));
        field(text);
        CsvManager::GetInstance()->AddCSVCreate(1000 + i, TableOf<BenchTable>().create, "csv/Bench");
    }
    LogCapture log;
    for (auto _ : state) {
        CsvManager::GetInstance()->Destroy();
        ReadTablesPack(pack);
    }
    state.SetBytesProcessed(static_cast<std::int64_t>(state.iterations() * pack.size()));
}
BENCHMARK(TablesPackLoad)->Unit(benchmark::kMillisecond);

void TablesBareLoop(benchmark::State& state) {
    BareLoop(state, Text());
}
BENCHMARK(TablesBareLoop);

std::string Xml() {
    std::string text = "<root>";
    for (int i = 0; i < 2000; ++i)
        text += "<map id=\"" + std::to_string(i) +
                "\" level=\"20\" name=\"少林寺\"><point x=\"1.5\" y=\"2\"/></map>\n";
    return text + "</root>";
}

struct MapSettings : Settings<MapSettings> {
    static constexpr std::string_view kFile = "map.xml";
    std::int32_t m_nID = 0, m_nLevel = 0;
    std::string m_strName;
    float m_fX = 0, m_fY = 0;
    static inline const Section<MapSettings> kSections[] = {
        {"map",
         {{"id", &MapSettings::m_nID}, {"level", &MapSettings::m_nLevel}, {"name", &MapSettings::m_strName}}},
        {"map/point", {{"x", &MapSettings::m_fX}, {"y", &MapSettings::m_fY}}},
    };
};

void SettingsLoad(benchmark::State& state) {
    const std::string text = Xml();
    MapSettings settings;
    for (auto _ : state) settings.LoadXML(text);
    state.SetBytesProcessed(static_cast<std::int64_t>(state.iterations() * text.size()));
}
BENCHMARK(SettingsLoad);

void XmlParse(benchmark::State& state) {
    const std::string text = Xml();
    for (auto _ : state) {
        XmlDocument document;
        benchmark::DoNotOptimize(document.Parse(text));
    }
    state.SetBytesProcessed(static_cast<std::int64_t>(state.iterations() * text.size()));
}
BENCHMARK(XmlParse);

void XmlBareLoop(benchmark::State& state) {
    BareLoop(state, Xml());
}
BENCHMARK(XmlBareLoop);
}  // namespace
