#pragma once
#include <cstdint>
#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

class XmlElement;

namespace ImitatorLib {

enum class strAnimParmParamType { Float = 1, Int = 3, Bool = 4, Trigger = 9, None = 10 };
enum class RedfineBlendTreeType {
    Simple,
    SimpleDirectional2D,
    FreeformDirectional2D,
    FreeformCartesian2D,
};
enum class RedfineTransitionConditionMode {
    If = 1,
    IfNot,
    Greater,
    Less,
    ExitTime,
    Equals,
    NotEqual,
};

/// Parameters and states are known to animators by the AnimatorId of their names.
struct strRunTimeAnimParm {
    std::int32_t m_iParamHashID = 0;
    strAnimParmParamType m_iParamType = strAnimParmParamType::None;
    bool m_bControllerByCruve = false;  // a movement drives it, and nobody else may
};

struct ConditionInfo {
    RedfineTransitionConditionMode m_ConditionMode{};
    std::string m_strConditionEvent;  // the parameter; empty where only the time counts
    std::int32_t m_strConditionEventHashID = 0;
    float m_fCondtionParamData = 0;  // what the parameter is compared with
    float m_fExitTime = 0;
};

/// A way into the state that lists it.
struct TransitonInfo {
    float m_fTransitionDuration = 0;
    float m_fTransitionOffset = 0;
    std::string m_strFromState;
    std::int32_t m_iFromStateHashID = 0;
    std::string m_strStateMachine;  // of the state that it comes from
    std::vector<ConditionInfo> m_Conditions;
    bool m_bHasSetTransCondtion = false;  // it has one
};

struct StateMotion {
    bool m_bBlendTree = false;
    RedfineBlendTreeType m_eBlendTreeType = RedfineBlendTreeType::Simple;
    std::string m_strControlParam0, m_strControlParam1;
    std::vector<std::string> m_strAnimClips;
};

struct StateInfo {
    std::string m_stateName;  // "stand", or "run|Move" within the state machine Move
    std::int32_t m_iNameHasID = 0;
    std::string m_strStateMachine;
    std::vector<TransitonInfo> m_stateTranstions;
    StateMotion m_stateMotion;
    bool m_bCanBePlayedForClient = false;  // something other than time can lead into it
    float m_fStateDurationTime = 0;        // seconds that its state machine plays
};

/// What the game must know of an animator's controller: its parameters, clips and states, as the artists'
/// tools describe them in an XML file.
class AnimatorControllerHelper {
public:
    static constexpr std::string_view g_strComboxParm = "bComBox";
    static constexpr std::string_view g_strComboxTriggerParm = "bCombTrigger";
    static constexpr std::string_view g_strAttackByState = "Base Layer.attackby";
    static constexpr std::string_view g_strStandState = "Base Layer.stand";

    /// False for no element and for a description with missing or unreadable values, of which nothing is
    /// kept. Parameters must stand before the states that name them.
    bool ParseAnimControl(XmlElement root);

    bool HasAnimatorParam(std::string_view name) const { return FindParam(name); }
    /// Null for an unknown one.
    const strRunTimeAnimParm* FindParam(std::string_view name) const;
    const StateInfo* FindState(std::string_view name) const;
    /// In the order of the file.
    const std::vector<StateInfo>& States() const { return m_StatesInfo; }
    /// Seconds: of the clip of that name, or for "run|Move" those that the state machine plays.
    float GetStateActionLength(std::string_view name) const;

private:
    bool ReadParams(XmlElement section);
    bool ReadClips(XmlElement section);
    bool ReadState(XmlElement element);
    bool ReadMotion(XmlElement element, StateMotion& motion) const;
    bool ReadTransition(XmlElement element, StateInfo& state) const;
    bool ReadCondition(XmlElement element, ConditionInfo& condition) const;

    std::map<std::string, strRunTimeAnimParm, std::less<>> m_DicAnimParam;
    std::map<std::string, float, std::less<>> m_DicClips;  // seconds
    std::vector<StateInfo> m_StatesInfo;
    std::map<std::string, std::size_t, std::less<>> m_places;  // of the states, by name
};

}  // namespace ImitatorLib
