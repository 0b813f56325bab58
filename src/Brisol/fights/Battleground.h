#pragma once
#include <string>
#include <vector>

#include "PellorEngine/resources/Resource.h"
#include "platform/ui/Binder.h"

/// The picture behind a battle: the place where it is. The window's design says which one belongs where:
///     <Battleground><places at="411 arena" picture="tex_fight_bamboo"/></Battleground>
class Battleground : public RowBinder {
public:
    /// The number of a scene, or a word for what is none; the first picture for all others. It comes some
    /// frames later, and goes with the window.
    void Show(std::string_view at);
    void OnDisable() override;
    void Fields(FieldVisitor& v) override;

private:
    struct Place {
        std::string at;  // several with blanks between them
        std::string picture;
        void Fields(FieldVisitor& v);
    };
    void OnLoaded(const ResourcePtr& resource);

    std::vector<Place> m_places;
    ResourcePtr m_resource;
};
