#pragma once
#include <cstdint>
#include <string>

class SceneObject;
class WQ_Hero_TianShuLogic;

/// The slots of a heavenly book for its moves.
enum enumZhaoShiPos : std::int32_t { enumZS_Pos1, enumZS_Pos2, enumZS_Pos3, enumZS_Pos4 };

/// What the moves of heavenly books have in common.
struct TianShuData {
    /// Whether a move raises a rate or an attribute.
    static const std::string& GetSkillTypeDesc(std::int32_t nType);
};

/// The panels of the heavenly book that tell of its moves: one move, all that there are, and what the book
/// gives as a whole.
class TianShuMovePanels {
public:
    explicit TianShuMovePanels(WQ_Hero_TianShuLogic& window) : m_window(window) {}

    void InitData();
    void Close();
    /// A move as a book of some level has it. `next`: also what comes after that.
    void ShowSkillInfo(std::int32_t moveId, std::int32_t bookLevel, bool next);

private:
    void ShowAllSkill(SceneObject*);
    void Panel_TianShuInfo(SceneObject*);
    void TianShuSkillOnButtonClick(SceneObject* row);
    /// Empty for a slot without a move.
    static std::string GetTSInfo_ZS(std::int32_t bookLevel, std::int32_t moveId);

    WQ_Hero_TianShuLogic& m_window;
};
