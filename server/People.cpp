#include "server/People.h"

#include "Brisol/player/LogicCommon.h"
#include "server/Game.h"
#include "server/Heroes.h"

namespace {

// Every third is a woman, as is the hero who leads her squad.
constexpr const char* kNames[kPeople] = {
    "阿福",   "牛大力", "孙二娘",   "小石头", "赵铁柱", "何采莲", "钱多多", "陆平",   "丁小满",   "周不言",
    "方有余", "白露",   "秦三",     "许仲谋", "罗飞燕", "江云开", "沈小舟", "温如玉", "铁臂罗汉", "段长河",
    "杜若",   "谢无忧", "雷万钧",   "燕双飞", "韩青",   "云中鹤", "穆雪",   "苏木",   "莫问",     "叶知秋",
    "楚天阔", "顾长风", "风四娘子", "金不换", "卓不群", "慕容晓", "独孤远", "上官冷", "南宫月",   "无名老人"};
constexpr const char* kServer = "3.";

/// The last fourteen are masters: the steps between them are higher.
double LevelOf(int number) {
    constexpr int kLowest = 5, kMasters = 26;  // a level below that of the first
    return kLowest + 1.5 * number + 2 * std::max(number - kMasters, 0);
}

}  // namespace

std::string PersonName(int number) {
    return std::string(kServer) + kNames[number - 1];
}
std::string NameInContests(const Player& player) {
    return kServer + player.Name();
}

Person MakePerson(Player& player, int number) {
    constexpr int kHeroes = 10;
    // A character without a bag, a record or anything else that would make its heroes stronger.
    Player nobody(player.game, static_cast<std::uint32_t>(PersonId(number)));
    Person person{PersonId(number), PersonName(number), static_cast<int>(LevelOf(number))};
    const int companions = std::min((number + 5) / 10, 4);
    for (int i = 0; i <= companions; ++i) {
        TOVUHeroInfo& hero = person.squad[static_cast<std::size_t>(i)];
        hero = MakeHero(nobody, 2 + (number * 3 + i) % (kHeroes - 1), person.level);
        hero.ustBaseAttrAddPoint[0] = std::exchange(hero.ustAssignPoint, std::uint16_t{0});  // into strength
        UpdateFightData(nobody, hero);
    }
    person.power = PowerOf(nobody, person.squad);
    return person;
}

int PersonOfLevel(int level) {
    int number = 1;
    while (number < kPeople && LevelOf(number + 1) <= level) ++number;
    return number;
}

std::array<TOVUHeroInfo, 5> SquadRecords(Player& player) {
    std::array<TOVUHeroInfo, 5> squad;
    for (std::size_t i = 0; i < squad.size(); ++i)
        if (const TOVUHeroInfo* hero = player.FindHero(player.squad[i])) squad[i] = *hero;
    return squad;
}

std::int64_t PowerOf(Player& player, const std::array<TOVUHeroInfo, 5>& squad) {
    constexpr int kAttributes = 15;
    std::int64_t power = 0;
    for (const TOVUHeroInfo& hero : squad)
        for (int type = 1; hero.nOnlyHeroID != 0 && type <= kAttributes; ++type)
            power += static_cast<std::int64_t>(LogicCommon::GetFightByType(type, 100)) *
                     FightAttribute(player, hero, type) / 100;
    return power;
}
