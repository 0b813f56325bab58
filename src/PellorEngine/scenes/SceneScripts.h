#pragma once
#include "platform/Component.h"
#include "platform/Math.h"

// Small effects that scene files name.

/// Turns its object to the main camera: upright, or also up and down.
class MyBillBoard : public Component {
public:
    void LateUpdate(const FrameTime& time) override;
    void Fields(FieldVisitor& v) override;

private:
    bool m_isLookAtCamera = false;
};

/// Turns its object about its own upright axis, as wheels and signs turn.
class Rotator : public Component {
public:
    void Update(const FrameTime& time) override;
    void Fields(FieldVisitor& v) override { v("rotateSpeed", m_rotateSpeed); }

private:
    float m_rotateSpeed = 0;  // degrees a second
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

/// Moves the picture of its object's model. Either it plays the pictures that stand there in rows and
/// columns, from the lowest row up, or the whole of it flows by, as water does. Without `loop` it does so
/// once.
class UVAnimCtrl : public Component {
public:
    void OnStart() override;
    void Update(const FrameTime& time) override;
    void Fields(FieldVisitor& v) override;

private:
    void Scroll(float frames);
    void PlaySheet(float seconds);
    void Show(Vec2 offset);

    bool m_loop = true;
    float m_scrollSpeed = 5;  // pictures a second
    int m_countX = 4, m_countY = 4;
    bool m_isOffset = false;      // it flows
    Vec2 m_step{0}, m_offset{0};  // parts of the picture, right and up; a step every 60th second
    int m_row = 0;
    float m_time = 0;  // seconds in this row
};

/// Lets the camera of its object draw each picture over those before.
class AutoClearRT : public Component {
public:
    void OnEnable() override;
    void Fields(FieldVisitor& v) override { v("NoClearAfterStart", m_noClearAfterStart); }

private:
    void OnRendered();
    bool m_noClearAfterStart = false;  // each picture begins anew all the same
};
