#pragma once
#include <cstdint>
#include <map>
#include <utility>

#include "Brisol/world/CBiology.h"

struct CAurasPair;

/// The auras that creatures of the scene radiate. Their friends are under one while they are near: it
/// changes their attributes, and both show the effects that the aura table names.
class GameAurasMgr {
public:
    static GameAurasMgr* GetInstance();

    /// One that it has already goes on. False for an unknown aura.
    bool AddElement(CBiology& owner, std::uint16_t shAurasId);
    /// False when it has no such aura.
    bool DelElement(const CBiology& owner, std::uint16_t shAurasId);
    bool InTargets(const CBiology& owner, std::uint16_t shAurasId, const CBiology& target) const;

    /// Looks once a second who has come and who has gone. An aura ends with its owner.
    void Update(const FrameTime& time);

private:
    struct Element {
        Ref<CBiology> owner;
        const CAurasPair* row;
        std::uint32_t effect = 0;
        std::map<std::int64_t, std::uint32_t> targets = {};  // by id, with what is seen on each
    };
    void Check(Element& element);
    void End(Element& element);
    /// Somebody is no longer near the owner of one.
    void Leave(std::int64_t target, const Element& element, std::uint32_t effect) const;

    std::map<std::pair<std::int64_t, std::uint16_t>, Element> m_mapAuras;  // by owner and aura
    double m_untilCheck = 0;
};
