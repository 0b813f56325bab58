/*
 * Keeps one list, s_waits, of requests under way, in the order in which they began. Begin adds an
 * entry and turns the button off. Answered and End only mark entries, and the next Update removes
 * them and turns the buttons on again. Update also times the silence and drops free requests,
 * while those that cost something stay until they are marked or EnteredWorld releases them.
 */
#include "Brisol/player/AskServer.h"

#include <vector>

#include "Brisol/player/RequestAnswers.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Utilites/DebugCustom.h"
#include "Utilites/net/MsgMgrInstance.h"
#include "platform/SceneObject.h"
#include "platform/ui/Controls.h"

namespace {

constexpr eString_client_EnumType kPatience{1555}, kSilence{1556}, kSilenceCosts{1557};

constexpr double kLongest = 5;

struct Wait {
    const RequestAnswers* how;
    Ref<Button> button;
    double waited = 0;
    bool told = false;
    bool answered = false;

    // False without a button too, which can happen only for a request that costs something.
    bool IsOpen() const { return button && button->Owner()->ActiveInHierarchy(); }
};
std::vector<Wait> s_waits;

/// Whether a second one could be paid twice.
bool Costs(const Wait& wait) {
    return wait.how->cost == RequestCost::Each;
}

void Release(const Wait& wait) {
    if (wait.button) wait.button->SetEnabled(true);
    UIUpdate::NeedUpdateUI();
}

template <typename Test>
void ReleaseIf(Test isOver) {
    for (std::size_t i = 0; i < s_waits.size();) {
        if (!isOver(s_waits[i])) {
            ++i;
            continue;
        }
        // Copied and erased before Release, so the list is already in order when the button and
        // the windows are called. The index stays, because the next entry has moved into this
        // place.
        const Wait wait = s_waits[i];
        s_waits.erase(s_waits.begin() + static_cast<std::ptrdiff_t>(i));
        Release(wait);
    }
}

}  // namespace

bool AskedServer::Refuses(int request, const Component* button) {
    const SceneObject* object = button ? button->Owner() : nullptr;
    for (const Wait& wait : s_waits) {
        if (wait.how->request != request || wait.answered) continue;
        // What costs something blocks its type from any button. A free request blocks only the
        // same object, so two buttons may ask the same thing at once.
        if (!Costs(wait) && (!object || !wait.button || wait.button->Owner() != object)) continue;
        // Update drops a free wait in the same pass that sets told, so a wait still here with told
        // set is one that costs.
        MessageTipsLogic::Tip(wait.told ? kSilenceCosts : kPatience);
        return true;
    }
    return false;
}

void AskedServer::Begin(int request, Component* button) {
    const RequestAnswers* how = FindRequestAnswers(request);
    // Without a row nothing is recorded, and the button stays on.
    if (!how) return DebugCustom::LogError(std::to_string(request) + " has no row in RequestAnswers.cpp");
    Button* pressed = button ? button->Owner()->Get<Button>() : nullptr;
    // A free request without a button has nothing to turn off. One that costs is recorded even so,
    // because Refuses needs the entry.
    if (!pressed && how->cost != RequestCost::Each) return;
    s_waits.push_back({how, pressed});
    if (pressed) pressed->SetEnabled(false);
    UIUpdate::ShowWait(true);
}

void AskedServer::Answered(int type) {
    // The server answers in the order in which it was asked.
    const auto found = std::ranges::find_if(s_waits, [type](const Wait& wait) {
        // One type may answer several requests; the oldest open one gets it.
        return !wait.answered && std::ranges::find(wait.how->answers, type) != wait.how->answers.end();
    });
    if (found != s_waits.end()) End(found->how->request);
}

void AskedServer::End(int request) {
    bool isOver = false;  // of free requests, several may be on their way
    for (Wait& wait : s_waits) {
        // An answer closes the oldest free wait of its type, but all of those that cost. With two
        // free ones open, the second stays for the next answer.
        if (wait.answered || wait.how->request != request || (isOver && !Costs(wait))) continue;
        wait.answered = isOver = true;
    }
}

void AskedServer::EnteredWorld() {
    // What still waits for the connection goes out now.
    ReleaseIf([](const Wait& wait) { return !MsgMgrInstance::GetInstance()->Holds(wait.how->request); });
}

void AskedServer::Update(double seconds) {
    // Not at once: until the windows are drawn anew, a finger would press what was there before.
    ReleaseIf([](const Wait& wait) { return wait.answered; });
    for (Wait& wait : s_waits) {
        wait.waited += seconds;
        // told makes this happen once for each wait. At 4.9 seconds, a frame of 0.2 gives 5.1 and
        // triggers it.
        if (wait.waited < kLongest || wait.told) continue;
        wait.told = true;
        UIUpdate::ShowWait(false);
        // What costs something is reported even if its window was closed, since it stays locked.
        if (Costs(wait) || wait.IsOpen()) MessageTipsLogic::Tip(Costs(wait) ? kSilenceCosts : kSilence);
    }
    // For what is free, nobody waits in a window that was closed.
    const std::size_t before = s_waits.size();
    ReleaseIf([](const Wait& wait) { return !Costs(wait) && (wait.told || !wait.IsOpen()); });
    // The sign stays while a younger wait is still within its time. all_of is true for an empty
    // list, so dropping the last wait hides it as well.
    if (s_waits.size() < before && std::ranges::all_of(s_waits, &Wait::told)) UIUpdate::ShowWait(false);
}

void AskedServer::KeepOff() {
    // Drawing the windows may have turned a waiting button on again, so this has to run after it.
    for (const Wait& wait : s_waits)
        if (wait.button && wait.button->Enabled()) wait.button->SetEnabled(false);
}
