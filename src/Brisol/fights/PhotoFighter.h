#pragma once
#include <span>
#include <string>

#include "Brisol/player/EquipLook.h"
#include "Brisol/world/Figure.h"

class CHero;
class ClipAnimation;
class ModelView;
class Sprite;
struct CClientSkillPair;
struct CMonsterPair;
struct FightInfo;

/// One of those who fight in the battle's window: a figure on its place, with health and four things that it
/// does: stand, attack, be hit and die. It does them on the battle's clock, and just as well without a model,
/// as a picture of its head.
class PhotoFighter : public Object {
public:
    /// Who it is.
    struct Person {
        std::int64_t uid = 0;
        std::int32_t tableId = 0;  // of the hero or monster table
        bool isHero = false;
        std::int32_t camp = 0;  // of heroes
        std::int32_t resId = 0;
        float scale = 1;
        std::string name{}, icon{};
        std::string bookName{};  // of the heavenly book
        std::uint8_t bookLevel = 0;
        std::int64_t maxHp = 1;
        std::vector<WornPiece> worn{};
        std::int32_t arc = 0;  // the effect of a blow with what is in the hand; 0 for none
    };
    static Person PersonOf(const CHero& hero);
    static Person PersonOf(const CMonsterPair& monster, std::int64_t uid);

    /// `place` is the widget on whose middle the figure stands, `row` the model of what hangs over its head.
    PhotoFighter(Person person, bool isPlayers, int slot, SceneObject& place, SceneObject* row);
    ~PhotoFighter();

    const Person& Who() const { return m_person; }
    /// The player's side, which looks away from the player.
    bool IsPlayers() const { return m_isPlayers; }
    int Slot() const { return m_slot; }
    SceneObject& Place() const { return *m_place; }
    /// Stands so many canvas units beside the place that the design has for it, and is so large.
    void TakePlace(Vec2 move, float size);
    /// Its health and statuses; none if the design lacks them.
    FightInfo* Row() const { return m_row.Get(); }
    /// Where its numbers rise.
    Vec3 NumberPlace() const;
    /// Its model has come, or won't.
    bool IsReady() const { return !m_figure.IsLoading(); }

    std::int64_t HP() const { return m_hp; }
    /// Falls at 0, and gets up above it.
    void SetHP(std::int64_t hp);

    /// Runs up to the target, if there is one, strikes, and goes back. Of the places beside the target it
    /// takes the one where `others` are hidden least. `onHit` comes when the blow strikes home, unless
    /// something else comes first; a blow that it was still at ends.
    void Strike(const PhotoFighter* target, const CClientSkillPair* skill,
                std::span<PhotoFighter* const> others, Delegate<void()> onHit);
    void BeHit(const CClientSkillPair* skill);
    /// It has run up: the blow begins.
    void Attack();
    /// So many seconds of the battle later.
    void Update(float seconds);

private:
    enum class Step { Stand, RunUp, Attack, GoBack, BeHit, Die };
    void OnLoaded();
    /// What the clip of its place asks for.
    void OnClip(const std::string& call);
    void OnEvent(std::string_view event);
    void GoTo(Step step);
    /// Seconds that it takes; 0 for a clip that the figure lacks.
    float Play(std::string_view clip, Animator::Wrap wrap);
    /// Again and again; the usual clip for a figure that lacks the first.
    void PlayOn(std::string_view clip, std::string_view usual);
    void MoveTo(Vec2 offset);
    Vec2 Home() const;
    /// Where it will be when somebody who sets out now has come to it.
    Vec2 Spot() const;
    /// Canvas units from its feet to above its head, where it has its own size.
    float Height() const;
    /// What its body hides of the picture when it stands there.
    Rect Covered(Vec2 spot) const;
    /// From who is struck there to where this one strikes from: where both and all others are seen best.
    Vec2 PlaceBeside(Vec2 there, std::span<PhotoFighter* const> others) const;
    /// Its handle; 0 for none.
    std::uint32_t ShowEffect(std::int32_t effectId);
    /// The figure, or the picture in its place.
    void ShowBody(float alpha);
    /// In front of everybody, or where its height on the screen puts it.
    void ComeForward(bool isInFront);
    void Face(Vec2 direction);
    void PlaceRow();

    Person m_person;
    bool m_isPlayers;
    int m_slot;
    std::int64_t m_hp;

    Ref<SceneObject> m_place;
    Ref<ClipAnimation> m_leap;  // of the place, while it runs up; designs may lack it
    Vec2 m_move{0};
    float m_size = 1;
    Ref<ModelView> m_view;
    Figure m_figure;
    Ref<Sprite> m_plain;  // in place of a model
    Ref<FightInfo> m_row;

    Step m_step = Step::Stand;
    float m_inStep = 0, m_length = 0;
    Vec2 m_offset{0}, m_from{0}, m_target{0};  // from its place, in canvas units
    Vec2 m_toTarget{0};                        // from where it strikes
    const CClientSkillPair* m_skill = nullptr;
    std::uint32_t m_nRollEffID = 0;  // while it runs up
    Delegate<void()> m_onHit;
};
