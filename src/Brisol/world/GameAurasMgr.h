#pragma once
#include <cstdint>
#include <map>
#include <set>
#include <utility>

#include "Brisol/combat/CFightAuras.h"
#include "Brisol/world/CBiology.h"
#include "PellorEngine/Singleton.h"

/// The auras that creatures of the scene radiate. Their friends are under one while they are near: it
/// changes their attributes, and both show the effects that the aura table names.
class GameAurasMgr : public Singleton {
public:
    static GameAurasMgr* GetInstance();

    /// A higher level takes the place of a lower one; else one that it has already goes on. False for an
    /// unknown aura.
    bool AddElement(CBiology& owner, std::uint16_t shAurasId, std::uint16_t shAurasLevel = 1);
    /// False when it has no such aura.
    bool DelElement(const CBiology& owner, std::uint16_t shAurasId);
    bool InTargets(const CBiology& owner, std::uint16_t shAurasId, const CBiology& target) const;
    /// Somebody has moved, and may have come near: it feels that at once.
    void CheckTargetsByMove(CBiology& creature);

    /// Looks once a second who has come and who has gone. An aura ends with its owner.
    void SingletonAfterUpdate(const FrameTime& time) override;

private:
    struct AurasElement {
        Ref<CBiology> owner;
        CFightAuras::CAuras3 auras;
        std::int32_t targetEffect = 0;
        std::uint32_t effect = 0;
        std::set<std::int64_t> targets = {};  // by id
    };
    GameAurasMgr() : Singleton(true) {}
    static AurasElement Make(CBiology& owner, std::uint16_t shAurasId, std::uint16_t shAurasLevel);
    static void AddTarget(AurasElement& element, CBiology& target);
    void Check(AurasElement& element);
    void End(AurasElement& element);
    /// Somebody is no longer near the owner of one.
    void Leave(std::int64_t target, const AurasElement& element) const;

    std::map<std::pair<std::int64_t, std::uint16_t>, AurasElement> m_mapAuras;  // by owner and aura
    double m_fUpdateCheckTime = 0;                                              // seconds since the last look
};
