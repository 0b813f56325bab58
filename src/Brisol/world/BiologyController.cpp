#include "Brisol/world/BiologyController.h"

#include "Brisol/world/CBiology.h"
#include "Brisol/world/Targets.h"
#include "ImitatorLib/StateMachine.h"

namespace {

class BiologyController : public CharacterController {
public:
    explicit BiologyController(CBiology& creature) : m_creature(&creature) {}

    Vec2 Place() const override { return m_creature ? m_creature->GetPlace() : Vec2(0); }
    float Heading() const override { return m_creature ? m_creature->Walk().Heading() : 0; }
    bool Move(Vec2 way) override { return m_creature && m_creature->Walk().Move(way); }
    std::vector<CharacterController*> Around(float radius) override {
        std::vector<CharacterController*> others;
        if (!m_creature) return others;
        for (CBiology* other : GetNearestBiologys(*m_creature, {.fCircleRadius = radius}))
            if (other->IsMonster() || other->IsBoss())
                others.push_back(GetBiologyObjectHelper(*other).Controller());
        return others;
    }

private:
    Ref<CBiology> m_creature;
};

/// By what it is. Most content leaves it out.
const char* FsmOf(const CBiology& creature) {
    return creature.IsBaseMonster() ? "MonsterAnimatorSync"
           : creature.IsPet()       ? "BiologyStateMachine"
           : creature.IsMainRole()  ? "MainRoleAnimatorSync"
                                    : nullptr;
}

}  // namespace

BiologyObjectHelper& GetBiologyObjectHelper(CBiology& creature) {
    BiologyObjectHelper& helper =
        *BiologyObjectHelper::AddBilogyHelperObject(&creature.GetFigure().Root(), true);
    if (!helper.Controller()) helper.PrepareGameNeedData(std::make_unique<BiologyController>(creature));
    return helper;
}

void PrepareFsmData(CBiology& creature) {
    Figure& figure = creature.GetFigure();
    auto* machine = figure.Root().GetBelow<StateMachine>(true);
    const char* usual = FsmOf(creature);
    if (!machine && usual && figure.GetEntity()) machine = figure.GetEntity()->AddFSMComponent(usual, true);
    if (!machine || !figure.GetAnimator()) return;
    GetBiologyObjectHelper(creature).PrepareGameNeedData(std::make_unique<BiologyController>(creature));
    figure.GetAnimator()->onPlay = {machine, [machine](std::string_view clip) { machine->SendEvent(clip); }};
}
