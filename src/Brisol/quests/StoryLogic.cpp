/*
 * Plays the prologue line by line and then hands over to the eUI_Create window. Opening it looks
 * up the story, cuts its text at '#' and brings the first line; the end of a line's slide calls
 * StartShow again for the next. The number of lines already made is the only counter, and once it
 * reaches the number of texts the button is shown.
 */
#include "Brisol/quests/StoryLogic.h"

#include "Brisol/tables/CstoryTable.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/IconAtlasLogic.h"
#include "Brisol/ui/UITypewriterEffect.h"
#include "Brisol/ui/eAllUIs.h"
#include "platform/Text.h"
#include "platform/draw/Texture.h"
#include "platform/ui/Tween.h"

namespace {
constexpr float kLineDistance = 50;
constexpr int kWritten = 24;  // characters a second: a line is whole before the next one comes
}  // namespace

void StoryLogic::InitData() {
    BindClick(GetUI()->GetButton_NextObject(), &StoryLogic::Button_NextOnButtonClick);
    if (Label* model = GetUI()->GetLabel_StoryInfoObject()) model->Owner()->SetActive(false);
}

void StoryLogic::SetVisible(bool bShow) {
    // Asked before the base call, so that showing a window that is already open doesn't start the
    // story again.
    const bool opens = bShow && !IsShow();
    LogicOf::SetVisible(bShow);
    if (opens && GetUI()) PrintContext();
}

void StoryLogic::Button_NextOnButtonClick(SceneObject*) {
    SetVisible(false);
    GameLogicManager::GetInstance()->SetUIVisable(eUI_Create, true);
}

void StoryLogic::PrintContext() {
    const CstoryPair* story = CstoryTable::Instance()->GetstoryPair(m_nCurShowStoryID);
    if (SceneObject* text = GetUI()->Getobj_textObject()) text->SetActive(story && story->m_bShowTextObj);
    // Without a story, or with its text switched off, the window closes at once as if the button
    // had been pressed.
    if (story && story->m_bShowTextObj)
        ShowPlot(story->m_strContext, story->m_strBgPic);
    else
        Button_NextOnButtonClick();
}

void StoryLogic::ShowPlot(const std::string& strText, const std::string& strPicture) {
    ClearText();
    for (const std::string_view line : Split(strText, '#')) m_lstShowPlot.emplace_back(line);
    ShowButton(false);
    UITexture* background = GetUI()->GetTexture_StoryBgObject();
    const IconAtlasLogic* pictures = IconAtlasLogic::GetInstance();
    if (background && pictures && !strPicture.empty())
        background->SetMainTexture(pictures->GetStoryTexture(strPicture));
    StartShow();
}

void StoryLogic::StartShow() {
    const std::size_t index = m_lstTextObj.size();
    SceneObject* area = GetUI()->Getobj_textObject();
    const Label* model = GetUI()->GetLabel_StoryInfoObject();
    if (index >= m_lstShowPlot.size() || !area || !model) {
        ShowButton(true);
        return;
    }
    SceneObject* line = SceneObject::AddChild(area, *model->Owner());
    line->SetActive(true);
    line->Get<Label>()->SetText(m_lstShowPlot[index]);
    line->Add<UITypewriterEffect>()->charsPerSecond = kWritten;
    // Must be in the list before the slide ends, as StartShow takes its next index from the list's
    // size.
    m_lstTextObj.push_back(line);
    auto* tween = line->GetOrAdd<TweenPosition>();
    // The line with index 2 stands 100 below the first. Both ends of the slide are shifted alike,
    // so its length stays the same.
    const Vec3 down(0, -kLineDistance * static_cast<float>(index), 0);
    tween->from += down;
    tween->to += down;
    tween->finished.push_back({this, &StoryLogic::StartShow});
    tween->PlayForward();
    tween->ResetToBeginning();
}

void StoryLogic::ClearText() {
    for (const Ref<SceneObject>& line : m_lstTextObj) SceneObject::Destroy(line);
    m_lstTextObj.clear();
    m_lstShowPlot.clear();
}

void StoryLogic::ShowButton(bool bShow) {
    if (Button* next = GetUI()->GetButton_NextObject()) next->Owner()->SetActive(bShow);
}
