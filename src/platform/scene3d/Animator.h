#pragma once
#include <optional>
#include <string>
#include <string_view>

#include "platform/scene3d/Model.h"

/// Moves the model of its object by the clips of the model's file, or of the file that the model names as its
/// moves. Runs on game time.
class Animator : public Component {
public:
    enum class Wrap {
        Loop,
        Once,  // and then goes on with `idle`
        Hold,  // the last pose stays
    };
    static constexpr float kFade = 0.2f;  // seconds

    Animator() = default;
    Animator(const Animator& other);

    /// Goes over to another clip. One that loops goes on if it plays already; others begin again. False, and
    /// nothing changes, if the model has no such clip.
    bool Play(std::string_view clip, Wrap wrap = Wrap::Loop, float fade = kFade);
    /// Moves the nodes from that one on, while the others go on as they did. It ends with its clip, if that
    /// doesn't loop, and with the next Play of another one. False if the model lacks either.
    bool PlayUpper(std::string_view clip, Wrap wrap = Wrap::Once, std::string_view from = "Bip001 Spine1");
    /// The clip that plays now; empty before the first one.
    std::string_view Playing() const { return m_clip ? std::string_view(m_clip->name) : std::string_view(); }
    /// Whether a clip that does not loop has come to its last pose and stays there.
    bool Finished() const { return m_clip && m_wrap == Wrap::Hold && m_time >= m_clip->length; }
    /// Seconds since the clip began, or since it last began anew.
    float Time() const { return m_time; }
    void SetTime(float seconds);

    bool Has(std::string_view clip) const { return Find(clip) != nullptr; }
    /// Gives it a clip of another file as well, as long as the object shows this model. Nodes are the same if
    /// they are named alike.
    void Add(const ModelData& file, std::string_view clip);
    std::vector<std::string> Clips() const;
    /// In seconds at speed 1; 0 for an unknown clip.
    float Length(std::string_view clip) const;
    /// How many metres a second the figure goes in that clip without sliding, at speed 1 and with the
    /// object's own scale 1; 0 if it stays where it is.
    float WalkSpeed(std::string_view clip) const;

    float speed = 1;
    std::string idle = "stand";
    /// What the file has put at a moment of a clip: "FXStart", "HitPoint". Told once the pose is reached; the
    /// callback may destroy the object.
    Delegate<void(std::string_view event)> onEvent;
    /// A clip has begun, also the idle one after one that plays once.
    Delegate<void(std::string_view clip)> onPlay;

    void OnStart() override;
    void LateUpdate(const FrameTime& time) override;
    void Fields(FieldVisitor& v) override;

private:
    const Clip* Find(std::string_view clip) const;
    bool Connect() const;
    void Advance(float seconds);
    void Pose();
    void Sample(const Clip& clip, float at, std::vector<NodePose>& pose) const;
    void PoseUpper();

    mutable std::shared_ptr<const ModelData> m_model, m_moves;
    mutable std::vector<std::shared_ptr<const Clip>> m_added;  // for the nodes of the file with the moves
    mutable std::vector<int> m_nodes;      // of the model, by the node of the file with the moves; -1: none
    mutable const Clip* m_clip = nullptr;  // stays the same one when another model has it, too
    Wrap m_wrap = Wrap::Loop;
    float m_time = 0;
    int m_plays = 0;
    float m_fade = 0, m_faded = 0;         // seconds that it takes, and those that have passed
    std::vector<NodePose> m_pose, m_from;  // what is seen, and what the fade began with
    mutable const Clip* m_upper = nullptr;
    std::size_t m_upperNode = 0;
    bool m_upperLoops = false;
    float m_upperTime = 0;
};
