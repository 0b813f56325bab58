#pragma once
#include "platform/Component.h"
#include "platform/Math.h"

class Model;
struct ModelData;

// Small effects that scene files name.

/// Turns its object to the main camera: upright, or also up and down.
class MyBillBoard : public Component {
public:
    void LateUpdate(const FrameTime& time) override;
    void Fields(FieldVisitor& v) override;

private:
    bool m_isLookAtCamera = false;
};

/// Shows its object only after so many seconds.
class Delay : public Component {
public:
    void Update(const FrameTime& time) override;
    void Fields(FieldVisitor& v) override;

private:
    void Show();
    bool m_hasBegun = false;
    float m_delayTime = 1;
};

/// Plays the pictures that stand in rows and columns in the one of its object's model, from the lowest row
/// up.
class UVAnimCtrl : public Component {
public:
    void OnStart() override;
    void Update(const FrameTime& time) override;
    void Fields(FieldVisitor& v) override;

private:
    void Show(int column, int row);

    bool m_loop = true;
    float m_scrollSpeed = 5;  // pictures a second
    int m_countX = 4, m_countY = 4;
    int m_column = 0, m_row = 0;
    float m_time = 0;  // seconds in this row
    std::shared_ptr<const ModelData> m_model;
};
