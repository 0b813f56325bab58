/*
 * Connects the widgets that a window declares with the objects of its design. The slots declare
 * themselves while the binder is constructed, and waking up or Bind later fills them by name.
 */
#include "platform/ui/Binder.h"

#include "platform/World.h"

Binder::Binder(std::string root, bool localized, std::string_view tag)
    : m_root(std::move(root)),
      m_tag(tag.empty() ? "UI/" + m_root : std::string(tag)),
      m_localized(localized) {}

// Keeps the slot as a distance from the binder, which Put adds again. "Slot" with number 3 becomes
// "Slot3".
void Binder::Declare(const WidgetKind& kind, const char* name, const char* parent, const char* traits,
                     int number, const void* slot) noexcept {
    m_specs.push_back({number < 0 ? name : name + std::to_string(number), &kind, parent, traits,
                       static_cast<const char*>(slot) - reinterpret_cast<const char*>(this)});
}

void Binder::OnAwake() {
    std::unordered_map<std::string_view, SceneObject*> tagged;
    Owner()->Visit([&](SceneObject& object) {
        if (object.Tag() == m_tag) tagged.try_emplace(object.Name(), &object);
    });
    // The world is large, and nearly always all of them lie in the window itself.
    const auto isFound = [&tagged](const WidgetSpec& spec) { return tagged.contains(spec.name); };
    // Objects below the owner win, since try_emplace keeps the first of each name.
    if (!std::all_of(m_specs.begin(), m_specs.end(), isFound))
        for (SceneObject* object : World::Get().FindTagged(m_tag)) tagged.try_emplace(object->Name(), object);
    for (const WidgetSpec& spec : m_specs) {
        const auto found = tagged.find(spec.name);
        // Missing widgets are put as none.
        Put(spec, found == tagged.end() ? nullptr : found->second);
    }
}

void RowBinder::Bind() {
    for (const WidgetSpec& spec : Specs()) Put(spec, Owner()->Below(spec.name));
}
