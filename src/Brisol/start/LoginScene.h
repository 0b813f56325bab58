#pragma once
#include <map>
#include <memory>
#include <optional>
#include <vector>

#include "Brisol/state/GameData.h"
#include "PellorEngine/sound/SoundManager.h"
#include "platform/Component.h"
#include "platform/Math.h"

class Figure;
class Model;

/// The place behind login, selection and creation: a painted land, things that stand before it, and the
/// character. It is there in those states alone.
class LoginScene : public Component {
public:
    LoginScene();
    LoginScene(const LoginScene&) = delete;
    ~LoginScene() override;

    /// The character of that profession and sex stands there; none for a profession below 0. Who was there
    /// once is kept.
    void CreatePlayerShow(std::int32_t nProfession, std::int32_t nSex);

    void OnAwake() override;
    void LateUpdate(const FrameTime& time) override;
    void Fields(FieldVisitor& v) override;

private:
    struct Thing {
        std::int32_t resId = 0;
        Vec3 position{0};
        float turn = 0, scale = 1;
        void Fields(FieldVisitor& v);
    };
    using Person = std::pair<std::int32_t, std::int32_t>;  // profession and sex

    void Open();
    void Close();
    void LightUp();
    void SetUp();
    void TakeLightMaps(const GameData::LightMapSet& maps) { m_lightMaps = maps; }
    void Light() const;
    /// The painting fills the screen behind everything.
    void SpreadLand() const;

    std::string m_land;  // the picture's name
    Color m_landSkin;    // dyes it in the second presentation
    float m_landFar = 200;
    std::int32_t m_music = 0;  // its resource
    std::uint32_t m_musicPlaying = kNoSound;
    std::vector<Thing> m_things;
    Vec3 m_playerPlace{0, -1, 22.5f};
    float m_playerTurn = 180;

    bool m_isOpen = false;
    Ref<Model> m_painting;
    struct MainLight {
        Quat rotation;
        Color color;
        float intensity;
        Color ambient;
    };
    std::optional<MainLight> m_light;  // as the root scene has it
    GameData::LightMapSet m_lightMaps;
    std::vector<std::unique_ptr<Figure>> m_lstThings;
    std::map<Person, std::unique_ptr<Figure>> m_PlayerShowList;
    Figure* m_PlayerShow = nullptr;
};
