/*
 * Turns the XML description of an animator controller into lookup tables. ParseAnimControl walks
 * the sections once, in file order: ReadParams and ReadClips fill maps, ReadState builds a state
 * with ReadMotion and ReadTransition, and ReadCondition resolves parameter names against the map
 * filled so far. A false from a reader travels up to ParseAnimControl, which then empties the
 * whole object. States lie in a vector, and m_places leads from a name to an index in it.
 */
#include "ImitatorLib/AnimatorControllerHelper.h"

#include <algorithm>

#include "ImitatorLib/ImitatorHelper.h"
#include "platform/AnimatorId.h"
#include "platform/Numbers.h"
#include "platform/Xml.h"

namespace ImitatorLib {

namespace {

// States of this machine keep their bare name; those of others get the machine's name appended.
constexpr std::string_view kTopLevel = "Base Layer";

bool HasChildren(XmlElement element) {
    return element.begin() != element.end();
}

// An attribute that is there but empty counts as read; only a missing one fails.
bool Read(XmlElement element, std::string_view name, std::string& value) {
    const auto text = element.Attribute(name);
    if (text) value = *text;
    return text.has_value();
}
bool Read(XmlElement element, std::string_view name, float& value) {
    const auto number = ParseNumber<float>(element.Attribute(name).value_or(""));
    if (number) value = *number;
    // A number that parses but is infinite or NaN counts as unreadable.
    return number && std::isfinite(*number);
}
template <typename Enum>
requires std::is_enum_v<Enum>
bool Read(XmlElement element, std::string_view name, Enum& value) {
    const auto number = ParseNumber<std::int32_t>(element.Attribute(name).value_or(""));
    if (number) value = static_cast<Enum>(*number);
    return number.has_value();
}
/// It may be missing, but not unreadable.
template <typename T>
bool ReadOptional(XmlElement element, std::string_view name, T& value) {
    return !element.Attribute(name) || Read(element, name, value);
}

strAnimParmParamType CheckTypeByString(std::string_view text) {
    using enum strAnimParmParamType;
    if (text == "Float") return Float;
    if (text == "Int") return Int;
    if (text == "Bool") return Bool;
    if (text == "Trigger") return Trigger;
    // A missing Type attribute ends here too. The parameter is still stored, with the type None,
    // and parsing goes on.
    ImitatorHelper::LogError("not found right run time param type " + std::string(text));
    return None;
}

// Gives a pointer into the map, or null. The maps compare with std::less<>, so a string_view is
// looked up without building a string.
template <typename Map>
auto FindIn(const Map& map, std::string_view name) {
    const auto found = map.find(name);
    return found == map.end() ? nullptr : &found->second;
}

}  // namespace

bool AnimatorControllerHelper::ParseAnimControl(XmlElement root) {
    if (!root) return false;
    // Another kind of document is no failure: nothing is read, and what the object holds stays.
    if (root.Name() != "AnimatorControls") return true;
    bool good = true;
    for (const XmlElement section : root) {
        const std::string_view tag = section.Name();
        if (tag == "AnimatorParms" && HasChildren(section)) {
            // The && skips the remaining readers once one has failed.
            good = good && ReadParams(section);
        } else if (tag == "AnimClips" && HasChildren(section)) {
            good = good && ReadClips(section);
        } else if (tag == "States" && HasChildren(section)) {
            for (const XmlElement state : section)
                if (state.Name() == "State") good = good && ReadState(state);
        } else {
            ImitatorHelper::LogError("already exist Name " + std::string(tag));
        }
    }
    // Also drops what an earlier successful call had read, and with it the targets of pointers
    // that FindParam and FindState gave out.
    if (!good) *this = {};
    return good;
}

bool AnimatorControllerHelper::ReadParams(XmlElement section) {
    for (const XmlElement element : section) {
        if (element.Name() != "ControlParam") continue;
        std::string name;
        if (!Read(element, "Name", name)) return false;
        const auto type = CheckTypeByString(element.Attribute("Type").value_or(""));
        // A repeated name keeps its first entry, as try_emplace leaves an existing one alone.
        m_DicAnimParam.try_emplace(name, strRunTimeAnimParm{AnimatorId(name), type});
    }
    return true;
}

bool AnimatorControllerHelper::ReadClips(XmlElement section) {
    for (const XmlElement element : section) {
        if (element.Name() != "AnimParam") continue;
        std::string name;
        float seconds = 0;
        if (!Read(element, "ClipName", name) || !Read(element, "ClipTime", seconds)) return false;
        m_DicClips.try_emplace(std::move(name), seconds);
    }
    return true;
}

bool AnimatorControllerHelper::ReadState(XmlElement element) {
    StateInfo state;
    if (!Read(element, "StateName", state.m_stateName) ||
        !Read(element, "StateMachine", state.m_strStateMachine) ||
        !ReadOptional(element, "PlaySubStateTime", state.m_fStateDurationTime))
        return false;
    // "run" in the machine "Move" becomes "run|Move", while "stand" in "Base Layer" stays "stand".
    // This must come before the id is computed, which is that of the full name, and FindState
    // expects the same form.
    if (state.m_strStateMachine != kTopLevel) state.m_stateName += "|" + state.m_strStateMachine;
    state.m_iNameHasID = AnimatorId(state.m_stateName);

    bool hasMotion = false;
    for (const XmlElement child : element) {
        if (!HasChildren(child)) continue;
        if (child.Name() == "StateInfo") {
            if (std::exchange(hasMotion, true)) {  // the first one counts
                ImitatorHelper::Log(state.m_stateName + "already existed in " + state.m_strStateMachine);
                continue;
            }
            if (!ReadMotion(child, state.m_stateMotion)) return false;
        } else if (child.Name() == "StateTransitions") {
            // Each child is read as a transition, whatever its element name, so a stray one
            // without FromState fails the whole parse.
            for (const XmlElement transition : child)
                if (!ReadTransition(transition, state)) return false;
        }
    }
    // A state without a filled StateInfo element is left out silently, though its transitions have
    // been read and can still fail the parse.
    if (!hasMotion) return true;
    // The index is the vector's size before the push below, so the two steps belong together. An
    // index stays right when the vector grows and moves its elements, where a pointer would not.
    // For a repeated name the first state stays.
    if (!m_places.try_emplace(state.m_stateName, m_StatesInfo.size()).second) {
        ImitatorHelper::Log(state.m_stateName + "already existed in " + state.m_strStateMachine);
        return true;
    }
    m_StatesInfo.push_back(std::move(state));
    return true;
}

bool AnimatorControllerHelper::ReadMotion(XmlElement element, StateMotion& motion) const {
    const auto isTree = ParseBool(element.Attribute("bBlendTree").value_or(""));
    // Both attributes are required, also where bBlendTree is false.
    if (!isTree || !Read(element, "BlendTreeType", motion.m_eBlendTreeType)) return false;
    motion.m_bBlendTree = *isTree;
    // The result can be ignored: a string is either missing, which is allowed, or readable.
    ReadOptional(element, "ControlParam0", motion.m_strControlParam0);
    ReadOptional(element, "ControlParam1", motion.m_strControlParam1);
    for (const XmlElement names : element) {
        if (names.Name() != "AnimClipNames") continue;
        for (const XmlElement clip : names)
            if (!Read(clip, "ClipName", motion.m_strAnimClips.emplace_back())) return false;
    }
    return true;
}

bool AnimatorControllerHelper::ReadTransition(XmlElement element, StateInfo& state) const {
    // The reference holds only until the list grows again, so nothing below may add another
    // transition to this state.
    TransitonInfo& way = state.m_stateTranstions.emplace_back();
    if (!Read(element, "FromState", way.m_strFromState) ||
        !ReadOptional(element, "TransitionDuration", way.m_fTransitionDuration) ||
        !ReadOptional(element, "TransitionOffset", way.m_fTransitionOffset))
        return false;
    way.m_iFromStateHashID = AnimatorId(way.m_strFromState);
    ReadOptional(element, "InStateMachine", way.m_strStateMachine);
    for (const XmlElement group : element)
        for (const XmlElement condition : group) {
            ConditionInfo& info = way.m_Conditions.emplace_back();
            if (!ReadCondition(condition, info)) return false;
            way.m_bHasSetTransCondtion = true;
            // One condition of another mode is enough. A state reached only through ExitTime
            // conditions keeps false; a single Trigger or comparison on any of its transitions
            // sets it for good.
            if (info.m_ConditionMode != RedfineTransitionConditionMode::ExitTime)
                state.m_bCanBePlayedForClient = true;
        }
    return true;
}

bool AnimatorControllerHelper::ReadCondition(XmlElement element, ConditionInfo& condition) const {
    if (!Read(element, "ConditionMode", condition.m_ConditionMode) ||
        !Read(element, "ConditionEvent", condition.m_strConditionEvent) ||
        !Read(element, "ConditionData", condition.m_fCondtionParamData) ||
        !Read(element, "ExitTime", condition.m_fExitTime))
        return false;
    if (condition.m_strConditionEvent.empty()) return true;
    // The lookup happens at once, so a parameter from a later section isn't found. That is logged,
    // the id stays 0, and the parse still succeeds.
    if (const strRunTimeAnimParm* param = FindParam(condition.m_strConditionEvent))
        condition.m_strConditionEventHashID = param->m_iParamHashID;
    else
        ImitatorHelper::LogError(condition.m_strConditionEvent +
                                 " didn't find the right condition param has id ");
    return true;
}

const strRunTimeAnimParm* AnimatorControllerHelper::FindParam(std::string_view name) const {
    return FindIn(m_DicAnimParam, name);
}

const StateInfo* AnimatorControllerHelper::FindState(std::string_view name) const {
    const std::size_t* place = FindIn(m_places, name);
    return place ? &m_StatesInfo[*place] : nullptr;
}

float AnimatorControllerHelper::GetStateActionLength(std::string_view name) const {
    // Exactly one bar marks a state: "run|Move" gives that state's PlaySubStateTime, and 0 without
    // a log entry if the state is unknown. Names with no bar or several are looked up as clips,
    // where an unknown one is logged.
    if (std::count(name.begin(), name.end(), '|') == 1) {
        const StateInfo* state = FindState(name);
        return state ? state->m_fStateDurationTime : 0;
    }
    if (const float* seconds = FindIn(m_DicClips, name)) return *seconds;
    ImitatorHelper::LogError(std::string(name) + " state not found ");
    return 0;
}

}  // namespace ImitatorLib
