/*
 * Reworks the text cells of NPC rows once they are filled: written line breaks become real ones
 * and lists become vectors. The table for tools also gets its header from its constructor and can
 * take rows one at a time.
 */
#include "Brisol/tables/NpcTables.h"

#include <algorithm>

#include "PellorEngine/ListCell.h"

const std::string& CNpcTable::GetNpcName(std::int32_t nNpcID) const {
    // The result is a reference, so the empty name has to outlive the call.
    static const std::string s_none;
    const CNpcPair* row = Find(nNpcID);
    return row ? row->m_strNpcName : s_none;
}

void CNpcTable::LoadPair(CNpcPair& row) {
    ReplaceAll(row.m_strNpcName, "\\n", "\n");
    ReplaceAll(row.m_strDesc, "\\n", "\n");
}

void CNpcQieCuoTable::LoadPair(CNpcQieCuoPair& row) {
    if (!ListDistinct(row.m_strShowIDs, row.m_lstShowItemIDs)) LogBadCell(row.m_strShowIDs);
}

NPCCommonTable::NPCCommonTable() {
    using enum eTypes;
    // The three lists run parallel to kColumns, 14 entries each; a new column needs its place in
    // all four.
    m_csv.SetCNameENameType(
        {"NPCID", "NPC名字", "NPC等级", "NPC类型", "AI类型", "警戒距离[视野]", "功能ID", "采集所需道具ID",
         "采集时间(毫秒)", "死亡时间(秒)", "陷阱触发次数", "陷阱触发脚本", "随机概率（百分比）",
         "随机喊话（最多3条）"},
        {"NPCID", "Name", "Level", "type", "AI", "GuardDis", "FuncID", "CollectTool", "CollectTime",
         "DeadTime", "TrapTimes", "TrapTimesScript", "Randprobability", "Randompropaganda"},
        {TypeUint, TypeString, TypeInt, TypeInt, TypeInt, TypeInt, TypeInt, TypeInt, TypeInt, TypeInt,
         TypeInt, TypeString, TypeInt, TypeString});
}

bool NPCCommonTable::AddNPCCommonProp(std::uint32_t nNpcID, NPCCommonProperty data) {
    // The key is registered with the index that push_back fills next, so a duplicate is refused
    // before the rows change.
    if (!AddKey(static_cast<std::int32_t>(nNpcID), m_lst.size())) return false;
    // The argument overrides the ID in data, which keeps the row in step with its key.
    data.NPCID = nNpcID;
    m_lst.push_back(std::move(data));
    return true;
}

void NPCCommonTable::LoadPair(NPCCommonProperty& row) {
    for (std::string_view shout : ListParts(row.strRandompropaganda)) row.lstPropaganda.emplace_back(shout);
}

template TableEntry TableOf<CNpcTable>(std::uint32_t);
template TableEntry TableOf<CNpcQieCuoTable>(std::uint32_t);
