#pragma once
#include "Brisol/world/FadingThing.h"

/// Things that the server counts among its monsters, though they fight nobody. They look like a row of the
/// monster table. Of them only carts can be struck.
class CMonsterThing : public FadingThing {
public:
    CMonsterThing(std::int64_t uid, tEntity_Class childKind, std::int32_t nMonsterID, bool hasName);

    void Configure() override;
    void SetCharInfo(const MsgAckCharInfo&) override {}
    /// Used up, most of them are gone at once.
    void OnFallen() override;
    ColorConfigure GetTextColor() const override;

private:
    std::int32_t m_nMonsterID;
    bool m_hasName;
};

/// What it does to whom is the server's business. Nothing is written over it.
class CTrap : public CMonsterThing {
public:
    CTrap(std::int64_t uid, std::int32_t nMonsterID)
        : CMonsterThing(uid, tEntity_Class::tEntity_Class_Trap, nMonsterID, false) {}
};

/// A treasure box, which the server opens for who comes to it.
class CBox : public CMonsterThing {
public:
    CBox(std::int64_t uid, std::int32_t nMonsterID)
        : CMonsterThing(uid, tEntity_Class::tEntity_Class_Box, nMonsterID, true) {}
    void OnFallen() override { FadingThing::OnFallen(); }
};

/// While it stands there, one walks round it.
class CBlockItem : public CMonsterThing {
public:
    CBlockItem(std::int64_t uid, std::int32_t nMonsterID)
        : CMonsterThing(uid, tEntity_Class::tEntity_Class_BlockItem, nMonsterID, false) {}
    ~CBlockItem() override { Block(false); }
    void Configure() override;
    void OnModelLoaded() override;
    void OnFallen() override;

private:
    void Block(bool bBlocked);
    void Cover(Vec2 low, Vec2 high);

    Vec2 m_low{0}, m_high{0};
    bool m_bBlocked = false;
};

/// An escort's cart. The server leads it.
class CTruck : public CMonsterThing {
public:
    CTruck(std::int64_t uid, std::int32_t nMonsterID)
        : CMonsterThing(uid, tEntity_Class::tEntity_Class_Truck, nMonsterID, true) {}
    /// Less than half of its life is left.
    bool IsBless() { return 2 * GetWounds().GetHp() < GetWounds().GetMaxHp() + 1; }
};
