#pragma once
#include <algorithm>
#include <cstdint>
#include <vector>

#include "platform/Object.h"

/// The pictures of one kind, found by the id of whom they show. The registry doesn't own them; one that is
/// destroyed is not found any more.
///     class GameHeroPhotoMgr : public PhotoRegistry<GameHeroPhotoMgr, PhotoFighter> {};
template <typename Registry, typename Photo>
class PhotoRegistry {
public:
    static Registry* GetInstance() {
        static auto* const Inst = new Registry;
        return Inst;
    }

    /// A picture shows one at a time: whom it showed before isn't found by it.
    void Add(std::int64_t id, Photo& photo) {
        RemovePhoto(&photo);
        m_lstPhoto.push_back({id, &photo});
    }
    void RemovePhoto(const Photo* photo) {
        std::erase_if(m_lstPhoto,
                      [photo](const Entry& entry) { return !entry.photo || entry.photo == photo; });
    }
    /// The first that was added; null for none.
    Photo* Get(std::int64_t id) const {
        const auto found = std::find_if(m_lstPhoto.begin(), m_lstPhoto.end(),
                                        [id](const Entry& entry) { return entry.id == id && entry.photo; });
        return found == m_lstPhoto.end() ? nullptr : found->photo.Get();
    }

private:
    struct Entry {
        std::int64_t id;
        Ref<Photo> photo;
    };
    std::vector<Entry> m_lstPhoto;
};
