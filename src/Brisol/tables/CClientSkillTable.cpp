/*
 * Unpacks the text cells of a skill's row into attack steps, hit points, curves and lists, and
 * answers questions about them. LoadPair drives the reading: ReadFeedback makes one step of a cell
 * and calls ReadParam for each of its hit points, while EndsEarly reads curves. A cell that reads
 * badly is logged and the row is kept with what could be read. The lookups by step all go through
 * StepAt, which wraps the index.
 */
#include "Brisol/tables/CClientSkillTable.h"

#include <algorithm>

#include "PellorEngine/ListCell.h"

namespace {
/// "event/hit effect/clip/push*up*critical/translate/cast type"; what is missing at the end keeps its
/// default.
HitPointFeedbackParam ReadParam(std::string_view text) {
    const std::vector<std::string_view> fields = Split(text, '/');
    HitPointFeedbackParam param;
    // The first field is there because ReadFeedback passes on no empty text.
    param.m_strEventName = fields[0];
    param.m_iFeedbackHitEffectID = NumberAt<std::int32_t>(fields, 1);
    if (fields.size() > 2) param.m_strFeedbackActionName = fields[2];
    if (fields.size() > 3)
        if (const auto forces = ListValues<float, float, float>(fields[3]))
            std::tie(param.m_fForcePush, param.m_fForceUp, param.m_fCriticalForce) = *forces;
    param.m_fTranslate = NumberAt<float>(fields, 4);
    if (fields.size() > 5) param.m_iCastType = NumberAt<std::int32_t>(fields, 5);
    return param;
}

/// "clip:cast effect:event:params:move speed:time", the last two may be missing. False when more is.
bool ReadFeedback(std::string_view cell, std::vector<HitPointFeedback>& list) {
    if (cell.empty()) return true;
    const std::vector<std::string_view> fields = Split(cell, ':');
    // Checked before a step is added, so a cell that is too short leaves none behind. Steps are
    // numbered by the cells that yield one: if only cells 0 and 2 do, they become steps 0 and 1.
    if (fields.size() < 4) return false;
    HitPointFeedback& feedback = list.emplace_back();
    feedback.m_strClipName = fields[0];
    feedback.m_iCastEffectID = NumberAt<std::int32_t>(fields, 1);
    feedback.m_strPlayEffectEventName = fields[2];
    for (std::string_view param : ListParts(fields[3]))
        if (!param.empty()) feedback.m_ListFeedbackParam.push_back(ReadParam(param));
    // The defaults of these two are 0.2 and 1, not 0, so they are overwritten only when the field
    // is present.
    if (fields.size() > 4) feedback.m_fMoveSpeed = NumberAt<float>(fields, 4);
    if (fields.size() > 5) feedback.m_fTimeEffectCastToMove = NumberAt<float>(fields, 5);
    return true;
}

/// Reads "time/value|time/value" up to the first empty point, and tells whether there was one. A point that
/// reads otherwise is left out.
bool EndsEarly(std::string_view cell, SkillCurvePoints& curve, bool& good) {
    for (std::string_view point : Split(cell, '|')) {
        // "0/1||2/3" keeps the point (0, 1) and never reaches 2/3.
        if (point.empty()) return true;
        const auto values = ListValues<float, float>(point, '/');
        if (values) curve.push_back({std::get<0>(*values), std::get<1>(*values)});
        // Once false it stays false, so a caller can carry one flag through several curves.
        good = good && values;
    }
    return false;
}

/// The step at an index, which is brought within their count.
const HitPointFeedback* StepAt(const std::vector<HitPointFeedback>& steps, std::int32_t& index) {
    const auto count = static_cast<std::int32_t>(steps.size());
    // With 3 steps, index 3 wraps to 0 and 4 is refused. The test for no steps also keeps the
    // modulo below from dividing by zero. On refusal the caller's index is left as it was.
    if (count == 0 || index < 0 || index > count) return nullptr;
    index %= count;
    return &steps[static_cast<std::size_t>(index)];
}
}  // namespace

void HitPointFeedback::GetEventNameList(std::vector<std::string>& names) const {
    for (const HitPointFeedbackParam& param : m_ListFeedbackParam) names.push_back(param.m_strEventName);
}

float ValueAt(const SkillCurvePoints& curve, float time) {
    if (curve.empty()) return 0;
    // Finds the first point later than time, which needs points in ascending order of time.
    const auto next = std::find_if(curve.begin(), curve.end(),
                                   [time](const CurvePoint& point) { return point.m_fTime > time; });
    // Must come before std::prev, as the first point has none before it.
    if (next == curve.begin()) return next->m_fValue;
    const CurvePoint& before = *std::prev(next);
    if (next == curve.end()) return before.m_fValue;
    // For the points (0, 1) and (2, 3) at time 0.5 the share is 0.25 and the result 1.5. The
    // divisor is above 0, because before is not later than time and next is.
    const float share = (time - before.m_fTime) / (next->m_fTime - before.m_fTime);
    return before.m_fValue + (next->m_fValue - before.m_fValue) * share;
}

void CClientSkillTable::LoadPair(CClientSkillPair& row) {
    row.eCastCostType = static_cast<CastCostType>(row.m_ucostType);
    row.eAttackType = static_cast<SkillAttackType>(row.m_uattackType);
    row.eMiagcType = static_cast<eClientSkill_miagcType>(row.m_umiagcType);
    const auto check = [this](bool good, const std::string& cell) {
        if (!good) LogBadCell(cell);
    };
    check(ListNumbers(row.m_strmapLimit, row.hashMapLimit), row.m_strmapLimit);
    // A 0 names no map, so GetSkillLimit never finds map 0.
    std::erase(row.hashMapLimit, 0);
    check(ListNumbers(row.m_strhitTime, row.lstHitTime), row.m_strhitTime);
    // 1500 in the file becomes 1.5.
    for (float& time : row.lstHitTime) time /= 1000;
    check(ListNumbers(row.m_strattackBuff, row.lstAttackBuff), row.m_strattackBuff);
    const auto addMaterial = [&row](std::uint32_t item, std::int32_t count) {
        row.lstStudyMaterial.push_back({item, count});
    };
    check(ListEach<std::uint32_t, std::int32_t>(row.m_strstudyMat, addMaterial), row.m_strstudyMat);
    check(ListNumbers(row.m_strpreSkill, row.lstPreSkilll), row.m_strpreSkill);
    // The order of the cells is the order of the steps that the lookups count by.
    for (const std::string* cell :
         {&row.m_strHitPointFeedback0, &row.m_strHitPointFeedback1, &row.m_strHitPointFeedback2,
          &row.m_strHitPointFeedback3, &row.m_strHitPointFeedback4})
        check(ReadFeedback(*cell, row.m_listHitPointReAction), *cell);
    bool good = true;
    // EndsEarly has to run first, since it fills the curve that the second test looks at. An empty
    // point keeps the points before it but switches the curve off.
    row.m_bApplyCurve =
        !EndsEarly(row.m_strBodyScaleChange, row.m_BodyScaleEffect, good) && !row.m_BodyScaleEffect.empty();
    check(good, row.m_strBodyScaleChange);
    // Reset so that a fault in the body scale isn't logged against the next cell as well.
    good = true;
    for (std::string_view cell : ListParts(row.m_strEffectFlySpeedCurvePoint, ':')) {
        SkillCurvePoints curve;
        // A curve with an empty point is dropped and ends the list: "0/1:0/2||1/3:0/5" yields only
        // the first curve.
        if (EndsEarly(cell, curve, good)) break;
        row.m_listEffectCurvePoint.push_back(std::move(curve));
    }
    check(good, row.m_strEffectFlySpeedCurvePoint);
    if (!row.m_strFingerName.empty()) m_mapFinger[row.m_strFingerName].push_back(row.m_uid);
}

bool CClientSkillTable::GetSkillLimit(std::uint32_t uSkillID, std::uint32_t type) const {
    const CClientSkillPair* row = GetSkillInfo(uSkillID);
    // False both for an unknown skill and for one without limits, so it can't tell the two apart.
    return row && std::find(row->hashMapLimit.begin(), row->hashMapLimit.end(),
                            static_cast<std::int32_t>(type)) != row->hashMapLimit.end();
}

const std::vector<std::uint32_t>* CClientSkillTable::GetFingerSkill(const std::string& strFingerName) const {
    const auto found = m_mapFinger.find(strFingerName);
    return found == m_mapFinger.end() ? nullptr : &found->second;
}

const HitPointFeedback* CClientSkillPair::FXStartFeedBackRecord(std::string_view strFuncName,
                                                                std::int32_t& iIndex) const {
    // StepAt wraps iIndex even when the event then turns out not to match.
    const HitPointFeedback* step = StepAt(m_listHitPointReAction, iIndex);
    return step && step->m_strPlayEffectEventName == strFuncName ? step : nullptr;
}

bool CClientSkillPair::HasActionNameRecord(std::string_view strPlayEffectEvent, std::uint32_t& iCastEffectID,
                                           std::int32_t& iIndex) const {
    const HitPointFeedback* step = FXStartFeedBackRecord(strPlayEffectEvent, iIndex);
    // Left untouched when no step matches. An effect id of -1 arrives as 4294967295.
    if (step) iCastEffectID = static_cast<std::uint32_t>(step->m_iCastEffectID);
    return step;
}

const HitPointFeedbackParam* CClientSkillPair::HasHitPointFeedbackRecord(std::string_view strFuncName,
                                                                         std::int32_t iIndex) const {
    // iIndex is a copy here, so the wrapped value doesn't reach the caller. Of hit points with the
    // same event the first is found.
    if (const HitPointFeedback* step = StepAt(m_listHitPointReAction, iIndex))
        for (const HitPointFeedbackParam& param : step->m_ListFeedbackParam)
            if (param.m_strEventName == strFuncName) return &param;
    return nullptr;
}

template TableEntry TableOf<CClientSkillTable>(std::uint32_t);
