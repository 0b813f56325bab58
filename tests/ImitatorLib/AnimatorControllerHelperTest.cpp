/*
 * Feeds small XML descriptions to an AnimatorControllerHelper and checks what it keeps, what it
 * reports and what it refuses. The string constants and State supply the fragments, and Parse
 * wraps them in a root element and hands them over. A LogCapture stands beside the controller,
 * because repeats and unknown names show up in the log while the parse still succeeds.
 */
#include "ImitatorLib/AnimatorControllerHelper.h"

#include <gtest/gtest.h>

#include "platform/AnimatorId.h"
#include "platform/Log.h"
#include "platform/Xml.h"

using namespace ImitatorLib;

namespace {

// The document lives only for this call, so what the controller keeps has to outlast the XML
// nodes. ASSERT can't be used in a function that returns a value, hence EXPECT.
bool Parse(AnimatorControllerHelper& controller, const std::string& content) {
    XmlDocument document;
    EXPECT_TRUE(document.Parse("<AnimatorControls>" + content + "</AnimatorControls>")) << document.Error();
    return controller.ParseAnimControl(document.Root());
}

// iState comes again as Float but stays Int, and the lower-case int is read as None.
const std::string kParams =
    R"(<AnimatorParms><ControlParam Name="iState" Type="Int"/><ControlParam Name="bStun" Type="Bool"/>
       <ControlParam Name="iState" Type="Float"/><ControlParam Name="odd" Type="int"/></AnimatorParms>)";
// The first time given for a clip stays, so stand lasts 1.5 and not 9.
const std::string kClips =
    R"(<AnimClips><AnimParam ClipName="stand" ClipTime="1.5"/><AnimParam ClipName="stand" ClipTime="9"/>
       </AnimClips>)";

std::string State(const std::string& name, const std::string& machine, const std::string& condition) {
    return "<State StateName=\"" + name + "\" StateMachine=\"" + machine +
           R"(" PlaySubStateTime="2.5"><StateInfo bBlendTree="TRUE" BlendTreeType="1" ControlParam0="iState">
              <AnimClipNames><Clip ClipName="a"/><Clip ClipName="b"/></AnimClipNames></StateInfo>
              <StateTransitions><Way FromState="idle" InStateMachine="Base Layer" TransitionDuration="0.25">
              <Conditions>)" +
           condition + "</Conditions></Way></StateTransitions></State>";
}
const std::string kTimeOnly = R"(<C ConditionEvent="" ConditionData="0" ConditionMode="5" ExitTime="0.9"/>)";
const std::string kByState =
    R"(<C ConditionEvent="iState" ConditionData="3" ConditionMode="6" ExitTime="0"/>)";

TEST(AnimatorControllerHelperTest, ParametersClipsAndStates) {
    const LogCapture log;
    AnimatorControllerHelper controller;
    // Four states go in but two stay: the second run in Move is a repeat, and bare has neither
    // StateInfo nor transitions.
    ASSERT_TRUE(Parse(controller, kParams + kClips + "<States>" + State("stand", "Base Layer", kTimeOnly) +
                                      State("run", "Move", kTimeOnly + kByState) +
                                      State("run", "Move", kTimeOnly) +
                                      R"(<State StateName="bare" StateMachine="Base Layer"/></States>)"));
    EXPECT_EQ(controller.FindParam("iState")->m_iParamType, strAnimParmParamType::Int);
    EXPECT_EQ(controller.FindParam("odd")->m_iParamType, strAnimParmParamType::None);
    EXPECT_FALSE(controller.HasAnimatorParam("bComBox"));

    ASSERT_EQ(controller.States().size(), 2u);
    EXPECT_FALSE(controller.FindState("stand")->m_bCanBePlayedForClient);
    const StateInfo& run = controller.States()[1];
    // A state in Base Layer keeps its plain name, while one in another machine is found under both
    // names joined by a bar.
    EXPECT_EQ(run.m_stateName, "run|Move");
    EXPECT_TRUE(run.m_bCanBePlayedForClient);
    EXPECT_TRUE(run.m_stateMotion.m_bBlendTree);
    EXPECT_EQ(run.m_stateMotion.m_strAnimClips, (std::vector<std::string>{"a", "b"}));
    ASSERT_EQ(run.m_stateTranstions.size(), 1u);
    EXPECT_EQ(run.m_stateTranstions[0].m_fTransitionDuration, 0.25f);
    ASSERT_EQ(run.m_stateTranstions[0].m_Conditions.size(), 2u);
    EXPECT_EQ(run.m_stateTranstions[0].m_Conditions[1].m_strConditionEventHashID, AnimatorId("iState"));
    EXPECT_EQ(log.Count(LogLevel::Info, "run|Movealready existed in Move"), 1);

    // A clip named like the state gives the length, 1.5 here. Without one PlaySubStateTime counts,
    // so run|Move takes 2.5.
    EXPECT_EQ(controller.GetStateActionLength("stand"), 1.5f);
    EXPECT_EQ(controller.GetStateActionLength("run|Move"), 2.5f);
    EXPECT_EQ(controller.GetStateActionLength("walk|Move"), 0);
    // The lookup of walk|Move gave 0 without an error. This has to be counted before the lookup of
    // run adds its error to the same log.
    EXPECT_EQ(log.Count(LogLevel::Error, "state not found"), 0);
    EXPECT_EQ(controller.GetStateActionLength("run"), 0);
    EXPECT_EQ(log.Count(LogLevel::Error, "run state not found "), 1);
}

TEST(AnimatorControllerHelperTest, DescriptionsThatArentWhole) {
    const LogCapture log;
    AnimatorControllerHelper controller;
    EXPECT_FALSE(controller.ParseAnimControl({}));
    XmlDocument other;
    other.MakeRoot("Other");
    EXPECT_TRUE(controller.ParseAnimControl(other.Root()));

    // The empty parameter list comes first, so the full one at the end is reported as a repeat.
    // The condition on iState therefore finds no parameter, yet the parse succeeds.
    EXPECT_TRUE(Parse(controller, "<AnimatorParms/><States>" + State("hit", "Base Layer", kByState) +
                                      "</States>" + kParams));
    EXPECT_EQ(log.Count(LogLevel::Error, "already exist Name AnimatorParms"), 1);
    EXPECT_EQ(log.Count(LogLevel::Error, "iState didn't find the right condition param has id "), 1);

    // A time that is no number, a state without its machine and a condition without its other
    // attributes each make the whole parse fail, although the parameters before them are well
    // formed.
    for (const std::string& bad :
         {std::string(R"(<AnimClips><AnimParam ClipName="a" ClipTime="long"/></AnimClips>)"),
          std::string(R"(<States><State StateName="a"/></States>)"),
          "<States>" + State("a", "Base Layer", R"(<C ConditionEvent=""/>)") + "</States>"}) {
        AnimatorControllerHelper broken;
        EXPECT_FALSE(Parse(broken, kParams + bad)) << bad;
        EXPECT_FALSE(broken.HasAnimatorParam("iState"));  // nothing is half there
    }
}

}  // namespace
