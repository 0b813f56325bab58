#pragma once
#include <memory>
#include <string>

#include "platform/ui/Widget.h"

class Atlas;
class Texture;

/// A picture of an atlas, found by name. Without atlas or with an empty or unknown name it draws nothing.
class Sprite : public Widget {
public:
    enum class Type {
        Simple,
        Sliced,  // the borders keep their size, the middle stretches
        Tiled,
        Filled,  // only the part up to `Fill` is drawn
    };
    enum class Flip { None, Horizontal, Vertical, Both };

    const std::shared_ptr<const Atlas>& GetAtlas() const;
    void SetAtlas(std::shared_ptr<const Atlas> atlas);
    /// An atlas that the application has registered under the name.
    void SetAtlasName(std::string name);
    const std::string& SpriteName() const { return m_name; }
    void SetSpriteName(std::string name);
    void SetFlip(Flip flip);
    void SetDrawCenter(bool draw);
    /// Takes the size of the picture in the atlas.
    void MakePixelPerfect();

    void Draw(WidgetPainter& painter) override;
    void Fields(FieldVisitor& v) override;

private:
    mutable std::shared_ptr<const Atlas> m_atlas;
    std::string m_atlasName;  // as the design names it; found when it is first needed
    std::string m_name;
    Type m_type = Type::Simple;
    Flip m_flip = Flip::None;
    bool m_drawCenter = true;
    float m_fill = 1;
};

/// A whole texture: a picture of its own or what a camera has drawn.
class UITexture : public Widget {
public:
    const std::shared_ptr<Texture>& MainTexture() const { return m_texture; }
    void SetMainTexture(std::shared_ptr<Texture> texture);
    /// A picture that the application has registered under the name.
    void SetTextureName(std::string name);
    void Draw(WidgetPainter& painter) override;
    void OnAwake() override;
    void Fields(FieldVisitor& v) override;

private:
    std::shared_ptr<Texture> m_texture;
    std::string m_name;
};

/// The region of a list in which models are shown.
class Viewport : public Widget {};
