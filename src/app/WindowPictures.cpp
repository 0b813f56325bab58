/*
 * Takes a picture of each window in AllWindows, for looking them over without playing.
 * SaveWindowPictures opens them one after another, has FillWithSamples put in rows and texts,
 * draws a frame and saves the result; AddToSheet adds a small copy to a common sheet. Windows
 * stand on the sheet in the order of AllWindows. The samples are put into the live windows and
 * aren't taken out again here.
 */
#include "app/WindowPictures.h"

#include <filesystem>

#include "Brisol/ui/AllUIDefines.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/Logic.h"
#include "Brisol/ui/WidgetTraits.h"
#include "Brisol/ui/WindowDefine.h"
#include "platform/Application.h"
#include "platform/draw/Image.h"
#include "platform/ui/Binder.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"

namespace {

constexpr int kSampleRows = 6;
// A quarter in each direction, so 16 pixels become one.
constexpr int kSheetColumns = 15, kThumbnailScale = 4;

/// What a label might show, guessed from its name.
std::string SampleText(std::string_view name) {
    // The first part that is found wins, so the order matters: "LevelName" gets a name, not a
    // level. Capitals count, which is why both Lv and lv are here.
    constexpr std::pair<std::string_view, std::string_view> kSamples[] = {
        {"Desc", "清风拂过竹林，江湖又起波澜。"},
        {"Message", "确定要这样做吗？"},
        {"Content", "江湖路远，且行且珍惜。"},
        {"Name", "林清风"},
        {"Time", "12:30"},
        {"Title", "标题"},
        {"Lv", "12"},
        {"Level", "12"},
        {"lv", "12"},
        {"Price", "680"},
        {"Money", "12800"},
        {"Num", "128"},
        {"Cost", "300"},
        {"Count", "3"},
        {"cnt", "3"},
        {"Rate", "45%"}};
    for (const auto& [part, text] : kSamples)
        if (name.find(part) != std::string_view::npos) return std::string(text);
    return "示例";
}

/// Gives lists a few rows and empty labels a text, as the window will look in use.
void FillWithSamples(SceneObject& window, const Binder& binder) {
    // The last list met so far. A template that names no grid of its own goes there, so the order
    // of the specs matters.
    SceneObject* list = nullptr;
    const auto find = [&window](const std::string& name) { return window.Below(name); };
    for (const WidgetSpec& spec : binder.Specs()) {
        const WidgetTraits traits(spec.traits);
        if (spec.kind->name == "Grid" || spec.kind->name == "UITable") list = find(spec.name);
        // A grid called "-" means that the template gets no rows.
        if (!traits.isTemplate || traits.grid == "-") continue;
        SceneObject* target = traits.grid.empty() ? list : find(traits.grid);
        SceneObject* model = find(spec.name);
        if (!target || !model) continue;
        // Each copy is switched on by itself, whatever the state of its model. The lists are
        // arranged after the last row is in.
        for (int i = 0; i < kSampleRows; ++i) SceneObject::AddChild(target, *model)->SetActive(true);
        if (Grid* grid = target->Get<Grid>()) grid->Reposition();
        if (UITable* table = target->Get<UITable>()) table->Reposition();
    }
    // Comes after the rows, so that the labels in the copies get a text as well. Names with base_
    // in front stay empty.
    for (Label* label : window.AllBelow<Label>())
        if (label->Text().empty() && !label->Owner()->Name().starts_with("base_"))
            label->SetText(SampleText(label->Owner()->Name()));
    // Last, when the content has its rows and texts.
    for (ScrollView* view : window.AllBelow<ScrollView>()) view->ResetPosition();
}

void AddToSheet(Image& sheet, const Image& picture, int index) {
    const int width = picture.width / kThumbnailScale, height = picture.height / kThumbnailScale;
    // For pictures of 720 by 1280 a small one is 180 by 320. Index 16 is then in column 1 of row
    // 1, at left 196 and top 336, with 8 pixels between neighbours.
    const int left = index % kSheetColumns * (width + 8) + 8, top = index / kSheetColumns * (height + 8) + 8;
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width; ++x) {
            // The fourth channel isn't touched and keeps the 255 that the sheet was filled with.
            for (int channel = 0; channel < 3; ++channel) {
                int sum = 0;
                // Walks through a block of 4 by 4: the remainder is the column, the quotient the
                // row.
                for (int i = 0; i < kThumbnailScale * kThumbnailScale; ++i)
                    sum += picture.At(x * kThumbnailScale + i % kThumbnailScale,
                                      y * kThumbnailScale + i / kThumbnailScale)[channel];
                sheet.pixels[static_cast<std::size_t>(((top + y) * sheet.width + left + x) * 4 + channel)] =
                    static_cast<std::uint8_t>(sum / (kThumbnailScale * kThumbnailScale));
            }
        }
    }
}

}  // namespace

bool SaveWindowPictures(Application& application, const std::string& folder) {
    std::error_code error;
    std::filesystem::create_directories(folder, error);
    const auto windows = AllWindows();
    // Rounded up: 31 windows need 3 rows.
    const int rows = (static_cast<int>(windows.size()) + kSheetColumns - 1) / kSheetColumns;
    Image sheet;
    bool ok = true;
    int index = 0;
    for (const WindowDefine& window : windows) {
        AllUIDefines& registry = *GameLogicManager::GetInstance()->UILogic();
        // What the window before has left open would otherwise be in this picture too.
        registry.CloseAllUI();
        Logic* logic = registry.GetLogic(window.type);
        logic->SetVisible(true);
        for (const WindowDefine& other : windows)  // boxes that it has opened over itself
            if (Logic* box = registry.GetLogic(other.type); box != logic && box->IsShow())
                box->SetVisible(false);
        if (SceneObject* root = logic->GetRoot()) {
            root->SetActive(true);  // some don't open without a player
            if (const Binder* binder = root->Get<Binder>()) FillWithSamples(*root, *binder);
        }
        // One frame, so that the window is drawn with its samples before the picture is taken.
        application.Frame(0.02);
        if (SceneObject* root = logic->GetRoot()) {  // some close, or their only part, with nothing to tell
            root->SetActive(true);
            if (root->ChildCount() == 1) root->Child(0)->SetActive(true);
        }
        const Image picture = application.Picture();
        // The first picture sets the size of the sheet, so the others must be as large. At 720
        // pixels the width is 15 times 188 and 8 more, 2828. It starts white and opaque.
        if (sheet.pixels.empty()) {
            sheet.width = kSheetColumns * (picture.width / kThumbnailScale + 8) + 8;
            sheet.height = rows * (picture.height / kThumbnailScale + 8) + 8;
            sheet.pixels.assign(static_cast<std::size_t>(sheet.width * sheet.height) * 4, 255);
        }
        AddToSheet(sheet, picture, index++);
        // A picture that can't be saved is remembered, but the others are still made.
        ok &= SavePng(picture,
                      folder + "/" + std::to_string(window.type) + "_" + std::string(window.root) + ".png");
    }
    // The sheet is saved first in this expression, so it is written even if a picture has failed.
    return SavePng(sheet, folder + "/sheet.png") && ok;
}
