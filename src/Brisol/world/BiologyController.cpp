/*
 * Connects a creature with the movement actions and the state machine of its model. An adapter
 * lets those actions read and move the creature without knowing its class. The helper that owns
 * the adapter sits at the figure's root and is prepared on first use. When a model arrives,
 * PrepareFsmData finds or adds the machine, prepares the helper anew and passes the animator's
 * clips on as events.
 */
#include "Brisol/world/BiologyController.h"

#include "Brisol/world/CPlayer.h"
#include "Brisol/world/Targets.h"
#include "ImitatorLib/StateMachine.h"
#include "PellorEngine/GlobleConfig.h"
#include "Utilites/DebugCustom.h"
#include "platform/AnimatorId.h"
#include "platform/scene3d/Model.h"

namespace {

class BiologyController : public CharacterController {
public:
    // Every answer tests the reference first: once it is empty, place and heading are zero,
    // nothing moves and nobody is around.
    explicit BiologyController(CBiology& creature) : m_creature(&creature) {}

    Vec2 Place() const override { return m_creature ? m_creature->GetPlace() : Vec2(0); }
    float Heading() const override { return m_creature ? m_creature->Walk().Heading() : 0; }
    bool IsLoose() const override { return m_creature && m_creature->IsInFreezeTime(); }
    bool Move(Vec2 way) override { return m_creature && m_creature->Walk().Move(way); }
    void Rise(float height, double seconds) override {
        // A push without a way over the ground, only upwards. One already under way is kept, or
        // the lift would cut it short.
        if (m_creature && !m_creature->Walk().IsPushed()) m_creature->Walk().Push(Vec2(0), seconds, height);
    }
    std::vector<CharacterController*> Around(float radius, std::uint32_t layers) override {
        std::vector<CharacterController*> others;
        if (!m_creature) return others;
        for (CBiology* other : GetNearestBiologys(*m_creature, {.fCircleRadius = radius})) {
            if (!other->IsMonster() && !other->IsBoss()) continue;
            // Asking for the helper also prepares it, so neighbours that never needed a controller
            // get one here.
            CharacterController* controller = GetBiologyObjectHelper(*other).Controller();
            const Model* model = other->GetFigure().GetModel();
            const int layer = model ? model->Owner()->Layer() : 0;
            // The shift binds before the &: for layer 3 a mask of 8 gives 1 and passes, a mask of
            // 4 gives 0. Who has no model counts as layer 0.
            if (controller->CanBeShoved() && (layers >> layer & 1) != 0) others.push_back(controller);
        }
        return others;
    }

private:
    Ref<CBiology> m_creature;
};

/// By what it is.
const char* FsmOf(const CBiology& creature) {
    // The cast to CPlayer below needs the main role test before it. Whoever fits no case gets
    // nullptr, and then only a machine that the model brings along is used.
    if (creature.IsBaseMonster()) return "MonsterAnimatorSync";
    if (creature.IsPet()) return "BiologyStateMachine";
    if (!creature.IsMainRole()) return nullptr;
    const SMsgZS_PropertyPublic& player = static_cast<const CPlayer&>(creature).PropertyPublic();
    const bool isNun =
        player.nOccupation == static_cast<int>(enumQvProfession::QvPro_ShaoLin) && player.nSex == 1;
    return isNun ? "FemaleTaoistRoleAnimatorSync" : "MainRoleAnimatorSync";
}

// The helper takes ownership of the new controller. Both parameter names come from the
// configuration and are turned into animator ids here.
void Prepare(BiologyObjectHelper& helper, CBiology& creature) {
    helper.PrepareGameNeedData(std::make_unique<BiologyController>(creature),
                               AnimatorId(GlobleConfig::g_strCameraShakeParamName),
                               AnimatorId(GlobleConfig::g_strTimeScaleParamName));
}

}  // namespace

BiologyObjectHelper& GetBiologyObjectHelper(CBiology& creature) {
    BiologyObjectHelper& helper =
        *BiologyObjectHelper::AddBilogyHelperObject(&creature.GetFigure().Root(), true);
    // A helper that already has a controller is returned as it is, so repeated calls keep the same
    // one.
    if (!helper.Controller()) Prepare(helper, creature);
    return helper;
}

void PrepareFsmData(CBiology& creature) {
    Figure& figure = creature.GetFigure();
    auto* machine = figure.Root().GetBelow<StateMachine>(true);
    const char* usual = FsmOf(creature);
    // A machine that came with the model has precedence; the usual one is only added where there
    // is none and an entity can carry it.
    if (!machine && usual && figure.GetEntity()) {
        machine = figure.GetEntity()->AddFSMComponent(usual, true);
        if (machine && GlobleConfig::m_bLogResource)
            DebugCustom::LogWarning(figure.Root().Name() + " created " + usual +
                                    " fsm component ,it should be added from resource");
    }
    if (!machine || !figure.GetAnimator()) return;
    // Prepared even if the helper has a controller already, since that one was set up before this
    // model came.
    Prepare(GetBiologyObjectHelper(creature), creature);
    figure.GetAnimator()->onPlay = {machine, [machine](std::string_view clip) { machine->SendEvent(clip); }};
}
