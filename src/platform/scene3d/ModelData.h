#pragma once
#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "platform/Math.h"
#include "platform/Reader.h"

class TriangleTree;

struct Box {
    Vec3 low{0}, high{0};
    Vec3 Center() const { return (low + high) * 0.5f; }
    Vec3 Size() const { return high - low; }
    /// The box around this one after the transform.
    Box Moved(const Mat4& transform) const;
};

struct ModelVertex {
    Vec3 position{0};
    Vec3 normal{0, 1, 0};
    std::uint32_t color = 0xffffffff;  // red in the lowest byte; alpha 0: not lit, as outlines are
    std::uint8_t joints[4] = {0, 0, 0, 0};
    std::uint8_t weights[4] = {255, 0, 0, 0};  // 255 in all; less lets what lies below a picture through
    Vec2 uv{0};                                // of the instance's picture; 0, 0 is its upper left corner
};

/// Where a node is, seen from its parent.
struct NodePose {
    Vec3 position{0};
    Quat rotation{1, 0, 0, 0};
    Vec3 scale{1};
};

/// A movement of a model's nodes.
struct Clip {
    struct Event {
        float time;  // seconds from its beginning
        std::string name;
    };
    /// What a node does; several tracks share their times.
    struct Track {
        enum class Kind : std::uint8_t { Position, Rotation, Scale };
        int node;
        Kind kind;
        std::size_t times, values;  // in `times` and `values`: the first value
    };
    std::string name;
    float length = 0;  // seconds
    float speed = 0;   // metres a second at which the feet don't slide; 0: it stays where it is
    std::vector<Event> events;
    std::vector<std::vector<float>> times;
    std::vector<Vec4> values;
    std::vector<Track> tracks;
};

/// Shapes, nodes and movements, as a model's file has them. All who show the model share it. One can also be
/// filled by hand: metres, y up, looking to +z; the corners of a triangle go clockwise seen from outside.
/// What was shown once doesn't change any more.
struct ModelData {
    struct Node {
        std::string name;
        int parent = -1;  // an earlier one
        NodePose rest;
    };
    /// Triangles that show and hide together.
    struct Part {
        std::string name;
        std::size_t firstIndex = 0, indexCount = 0;
    };
    /// A node that carries vertices. A model without joints is one stiff piece.
    struct Joint {
        int node;
        Mat4 fromModel;  // at rest
    };

    std::vector<ModelVertex> vertices;
    std::vector<std::uint32_t> indices;
    std::vector<Part> parts;
    std::vector<Node> nodes;
    std::vector<Joint> joints;
    std::vector<Clip> clips;
    /// The bundle with the movements, when the model has none of its own.
    std::string moves;
    Box bounds;             // at rest
    bool isGround = false;  // with what grows there: it hides nobody, so nobody shows through it

    int FindNode(std::string_view name) const;  // -1: none
    const Clip* FindClip(std::string_view name) const;
    /// Nodes to the model, for a pose that has an entry for each.
    void PlaceNodes(const std::vector<NodePose>& pose, std::vector<Mat4>& matrices) const;
    std::vector<NodePose> RestPose() const;
    /// Call it after vertices and indices were filled by hand: sets the bounds, and parts if there are none.
    void Finish();
    /// Around the vertices that each joint carries, before it moves them; worked out when it is first asked
    /// for.
    const std::vector<Box>& JointBounds() const;
    /// Around it where it stands, with its joints moved so, if it has any.
    Box MovedBounds(const Mat4& toWorld, std::span<const Mat4> moved) const;
    /// For rays; sorted when it is first asked for.
    const TriangleTree& Triangles() const;

    static constexpr std::size_t kMaxJoints = 60;

private:
    mutable std::shared_ptr<const TriangleTree> m_triangles;
    mutable std::vector<Box> m_jointBounds;
};

/// Reads a binary glTF file. None, and logged, when it is no sound model.
std::shared_ptr<const ModelData> ReadModel(ByteView file, std::string_view fileName);
