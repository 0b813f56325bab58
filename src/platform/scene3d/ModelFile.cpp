/*
 * Turns a binary glTF file held in memory into a shared ModelData, or into null and a line in the
 * log. ReadModel lets tinygltf parse the bytes, then ModelReader takes nodes, clips and meshes
 * over in that order, since clips and meshes name nodes by the new numbers that the first step
 * hands out. What the file keeps in accessors is read through Numbers, which checks form and
 * bounds before a value is touched. A broken rule throws from Fail up to ReadModel, so a
 * half-built model doesn't get out. Positions, rotations, matrices and triangles are mirrored on
 * the way.
 */
#include <tiny_gltf.h>

#include <stdexcept>

#include "platform/Log.h"
#include "platform/scene3d/ModelData.h"

namespace {

using tinygltf::Value;
// The limits on vertices and indices hold for the whole model, not just for one mesh. kMaxVertices
// also bounds the times and values of a movement, and kMaxNodes bounds how deep AddNode can call
// itself.
constexpr std::size_t kMaxNodes = 1000, kMaxVertices = 1 << 20, kMaxIndices = 1 << 22;

// ReadModel catches this and puts the text behind the file's name, so it should read on from
// there: "can't read the model tree: it has too many nodes".
[[noreturn]] void Fail(const char* why) {
    throw std::runtime_error(why);
}

// tinygltf writes -1 for a reference that the file leaves out, so a missing reference fails here
// just like one past the end. Some callers drop the result and want the check alone, before they
// index a second list of the same length.
template <typename T>
const T& At(const std::vector<T>& list, int index) {
    if (index < 0 || static_cast<std::size_t>(index) >= list.size()) Fail("it refers to what isn't there");
    return list[static_cast<std::size_t>(index)];
}

/// A member of an object, or nothing.
const Value& MemberOf(const Value& value, const char* name) {
    // Static, because a reference to it is returned. It is neither string, number nor array, so
    // callers test the type and needn't ask first whether the member exists. A value that is no
    // object ends here too.
    static const Value s_none;
    return value.Has(name) ? value.Get(name) : s_none;
}

/// The numbers of an accessor, whatever their type in the file.
class Numbers {
public:
    // Reads `accessor` as elements of `width` components and refuses more than `most` of them. The
    // object keeps a pointer into the file's buffer, so the file has to outlive it.
    Numbers(const tinygltf::Model& file, int accessor, int width, std::size_t most) {
        const tinygltf::Accessor& from = At(file.accessors, accessor);
        const tinygltf::BufferView& view = At(file.bufferViews, from.bufferView);
        const tinygltf::Buffer& buffer = At(file.buffers, view.buffer);
        m_type = from.componentType;
        m_normalized = from.normalized;
        // An unknown component type has the size -1 in tinygltf; it becomes 0 here and is refused
        // below as an empty element.
        m_partSize = static_cast<std::size_t>(
            std::max(0, tinygltf::GetComponentSizeInBytes(static_cast<std::uint32_t>(m_type))));
        const std::size_t size = m_partSize * static_cast<std::size_t>(width);
        m_count = from.count;
        // A stride of 0 means that the elements follow each other without gaps.
        m_stride = view.byteStride ? view.byteStride : size;
        // The bounds on stride and count also keep the product below small: at most 2^22 elements
        // of 1024 bytes, which is 2^32.
        if (tinygltf::GetNumComponentsInType(static_cast<std::uint32_t>(from.type)) != width || size == 0 ||
            from.sparse.isSparse || m_stride < size || m_stride > 1024 || m_count > most)
            Fail("its numbers have an unexpected form");
        const std::size_t bytes = buffer.data.size();
        // Each comparison makes sure that the next subtraction can't go below zero. The last
        // element needs its size and not a full stride: with 100 bytes, offsets 40 and 4, stride
        // 16 and size 12, three elements end at 2 * 16 + 12 = 44 of the 56 bytes left and pass,
        // while four would need 60 and fail.
        if (view.byteOffset > bytes || from.byteOffset > bytes - view.byteOffset ||
            (m_count > 0 && (m_count - 1) * m_stride + size > bytes - view.byteOffset - from.byteOffset))
            Fail("its numbers lie outside of it");
        m_data = buffer.data.data() + view.byteOffset + from.byteOffset;
    }

    std::size_t Count() const { return m_count; }
    // Normalized integers are brought to 0 to 1: a byte of 51 gives 51 / 255 = 0.2. Infinite
    // values and NaN become 0, so they don't spread into positions or times.
    float Float(std::size_t index, std::size_t part) const {
        switch (m_type) {
            case TINYGLTF_COMPONENT_TYPE_FLOAT: {
                const float value = Get<float>(index, part);
                return std::isfinite(value) ? value : 0;
            }
            case TINYGLTF_COMPONENT_TYPE_UNSIGNED_SHORT:
                return Get<std::uint16_t>(index, part) / (m_normalized ? 65535.0f : 1.0f);
            case TINYGLTF_COMPONENT_TYPE_UNSIGNED_BYTE:
                return Get<std::uint8_t>(index, part) / (m_normalized ? 255.0f : 1.0f);
            default:
                return 0;
        }
    }
    // Goes by the size of a component alone, not by its type. The result isn't checked against
    // anything; Carry and AddIndices compare it with their own lists before they use it.
    std::uint32_t Whole(std::size_t index, std::size_t part = 0) const {
        switch (m_partSize) {
            case 1:
                return Get<std::uint8_t>(index, part);
            case 2:
                return Get<std::uint16_t>(index, part);
            default:
                return Get<std::uint32_t>(index, part);
        }
    }
    Vec3 Vector(std::size_t i) const { return {Float(i, 0), Float(i, 1), Float(i, 2)}; }
    Vec4 Four(std::size_t i) const { return {Float(i, 0), Float(i, 1), Float(i, 2), Float(i, 3)}; }

private:
    template <typename T>
    T Get(std::size_t index, std::size_t part) const {
        T value;
        // Copied rather than cast, because offsets and stride come from the file and needn't suit
        // the alignment of T. T has to be as wide as the stored component, or `part` would land in
        // the wrong place.
        std::memcpy(&value, m_data + index * m_stride + part * sizeof(T), sizeof(T));
        return value;
    }
    const std::uint8_t* m_data = nullptr;
    std::size_t m_count = 0, m_stride = 0, m_partSize = 0;
    int m_type = 0;
    bool m_normalized = false;
};

// Files are right-handed, the game is left-handed: x changes its sign.
Vec3 Mirrored(Vec3 v) {
    return {-v.x, v.y, v.z};
}
// A mirror in x keeps the part of the axis along x and turns the others round: 90 degrees about y
// become -90 degrees about y, while a turn about x stays as it is.
Quat Mirrored(Quat q) {
    return {q.w, q.x, -q.y, -q.z};
}
// The same as mirroring before and after the matrix: the first row and the first column change
// their signs. Their common element would change twice, so the loop starts at 1. The translation's
// x, m[3][0], is among those that change.
Mat4 Mirrored(Mat4 m) {
    for (int i = 1; i < 4; ++i) {
        m[i][0] = -m[i][0];
        m[0][i] = -m[0][i];
    }
    return m;
}

/// Vertices keep their colours as screens show them, so that dark ones have steps enough.
std::uint32_t PackedColor(Vec3 linear, bool lit) {
    // Red lies in the lowest byte. The highest is 255 for lit vertices and 0 for ink, which is how
    // the two are told apart later on. A linear 0.01 is stored as 31, where without the power it
    // would be 3.
    std::uint32_t packed = lit ? 0xff000000 : 0;
    for (int i = 0; i < 3; ++i)
        packed |= static_cast<std::uint32_t>(
                      std::lround(std::pow(std::clamp(linear[i], 0.0f, 1.0f), 1 / 2.2f) * 255))
                  << (8 * i);
    return packed;
}

// Serves for one Read(), as the model it fills is the one it returns. m_newIndex leads from the
// file's node numbers to the model's, and each node number from the file has to pass through it
// before it is stored.
class ModelReader {
public:
    explicit ModelReader(const tinygltf::Model& file) : m_file(file) {}

    std::shared_ptr<const ModelData> Read() {
        // Has to come first: it fills m_newIndex, which clips, skins and meshes look their nodes
        // up in.
        ReadNodes();
        for (const tinygltf::Animation& clip : m_file.animations) ReadClip(clip);
        // A skin or a movement needs joints; anything else is one stiff piece.
        m_stiff = m_file.skins.empty() && m_file.animations.empty();
        // Meshes come after this, because the vertices of a stiff model are moved by m_rest while
        // they are read.
        m_model->PlaceNodes(m_model->RestPose(), m_rest);
        // Skips nodes without a mesh and those that ReadNodes didn't reach. A mesh that two nodes
        // share is read once for each of them.
        for (std::size_t i = 0; i < m_file.nodes.size(); ++i)
            if (m_file.nodes[i].mesh >= 0 && m_newIndex[i] >= 0) ReadMesh(m_file.nodes[i], m_newIndex[i]);
        if (m_model->joints.size() > ModelData::kMaxJoints) Fail("it has too many joints");
        m_model->Finish();
        return m_model;
    }

private:
    void ReadNodes() {
        if (m_file.nodes.size() > kMaxNodes) Fail("it has too many nodes");
        // -1 marks a node that hasn't been reached. It stays for nodes that form a ring, as each
        // of them is a child and none is a root.
        m_newIndex.assign(m_file.nodes.size(), -1);
        std::vector<bool> isChild(m_file.nodes.size());
        for (const tinygltf::Node& node : m_file.nodes)
            for (const int child : node.children) {
                // Called for its check alone, since the next line indexes without one.
                At(m_file.nodes, child);
                isChild[static_cast<std::size_t>(child)] = true;
            }
        for (std::size_t i = 0; i < m_file.nodes.size(); ++i)
            if (!isChild[i]) AddNode(static_cast<int>(i), -1);
    }
    // Adds a node and then all below it, depth first, so that a parent has a lower number than its
    // children. A node met a second time has two parents or lies in a ring below a root; failing
    // here also ends the recursion.
    void AddNode(int index, int parent) {
        int& known = m_newIndex[static_cast<std::size_t>(index)];
        if (known >= 0) Fail("a node has two parents");
        known = static_cast<int>(m_model->nodes.size());
        const int self = known;
        const tinygltf::Node& from = At(m_file.nodes, index);
        ModelData::Node node{from.name, parent, {}};
        const auto number = [](const std::vector<double>& list, std::size_t i) {
            return static_cast<float>(list[i]);
        };
        // A part that the file leaves out is an empty list, and the node keeps its default for it.
        if (from.translation.size() == 3)
            node.rest.position = Mirrored(
                Vec3(number(from.translation, 0), number(from.translation, 1), number(from.translation, 2)));
        // The file has the order x, y, z, w, while Quat takes w first, hence index 3 at the front.
        if (from.rotation.size() == 4)
            node.rest.rotation = Mirrored(Quat(number(from.rotation, 3), number(from.rotation, 0),
                                               number(from.rotation, 1), number(from.rotation, 2)));
        // Lengths along the axes are the same in the mirror, so scale is taken over unchanged.
        if (from.scale.size() == 3)
            node.rest.scale = {number(from.scale, 0), number(from.scale, 1), number(from.scale, 2)};
        if (!from.matrix.empty()) Fail("a node has a matrix; export position, rotation and scale");
        // If several nodes name "moves", the last one in the new order wins.
        const Value& moves = MemberOf(from.extras, "moves");
        if (moves.IsString()) m_model->moves = moves.Get<std::string>();
        // Has to happen before the children are added: `known` was set to the position that this
        // push fills, and the children would take it otherwise.
        m_model->nodes.push_back(std::move(node));
        for (const int child : from.children) AddNode(child, self);
    }

    void ReadClip(const tinygltf::Animation& from) {
        Clip clip;
        clip.name = from.name;
        const Value& speed = MemberOf(from.extras, "speed");
        if (speed.IsNumber()) clip.speed = static_cast<float>(speed.GetNumberAsDouble());
        const Value& events = MemberOf(from.extras, "events");
        for (std::size_t i = 0; events.IsArray() && i < events.ArrayLen(); ++i) {
            const Value& event = events.Get(static_cast<int>(i));
            const Value &time = MemberOf(event, "time"), &name = MemberOf(event, "name");
            // An event that isn't even an object has neither member and is refused here as well.
            if (!time.IsNumber() || !name.IsString()) Fail("a movement's events lack time or name");
            clip.events.push_back({static_cast<float>(time.GetNumberAsDouble()), name.Get<std::string>()});
        }
        // Channels often share one list of times. Each accessor is read once per clip, and the
        // tracks refer to the list by its position in clip.times.
        std::map<int, std::size_t> timesOf;  // by accessor
        for (const tinygltf::AnimationChannel& channel : from.channels) {
            const tinygltf::AnimationSampler& sampler = At(from.samplers, channel.sampler);
            if (sampler.interpolation != "LINEAR") Fail("a movement isn't sampled in straight lines");
            using Kind = Clip::Track::Kind;
            // Scale is also what an unknown path falls to, and the line after sorts those out, for
            // instance "weights". Their sampler has been looked at by then, so even a skipped
            // channel must be LINEAR.
            const Kind kind = channel.target_path == "translation" ? Kind::Position
                              : channel.target_path == "rotation"  ? Kind::Rotation
                                                                   : Kind::Scale;
            if (kind == Kind::Scale && channel.target_path != "scale") continue;
            At(m_newIndex, channel.target_node);
            // The number stored is the size before the push, which is the place that the new list
            // gets.
            const auto [known, isNew] = timesOf.emplace(sampler.input, clip.times.size());
            if (isNew) clip.times.push_back(ReadTimes(sampler.input));
            const std::size_t count = clip.times[known->second].size();
            // back() needs a list that isn't empty, and ReadTimes refuses empty ones.
            clip.length = std::max(clip.length, clip.times[known->second].back());
            const int node = m_newIndex[static_cast<std::size_t>(channel.target_node)];
            // All values of a clip lie in one list, and a track remembers where its own begin:
            // after a first track of 10 keys the second starts at 10. So this has to come before
            // the values are added, and each track needs as many values as times.
            clip.tracks.push_back({node, kind, known->second, clip.values.size()});
            const Numbers values(m_file, sampler.output, kind == Kind::Rotation ? 4 : 3, kMaxVertices);
            if (values.Count() != count) Fail("a movement has more times than values");
            for (std::size_t i = 0; i < count; ++i) {
                if (kind == Kind::Rotation) {
                    const Vec4 q = values.Four(i);
                    // The signs are those of Mirrored(Quat), but the order is x, y, z, w.
                    clip.values.emplace_back(q.x, -q.y, -q.z, q.w);
                } else {
                    const Vec3 v = values.Vector(i);
                    // Positions and scales leave the fourth number 0.
                    clip.values.emplace_back(kind == Kind::Position ? Mirrored(v) : v, 0);
                }
            }
        }
        m_model->clips.push_back(std::move(clip));
    }
    std::vector<float> ReadTimes(int accessor) {
        const Numbers numbers(m_file, accessor, 1, kMaxVertices);
        std::vector<float> times;
        for (std::size_t i = 0; i < numbers.Count(); ++i) times.push_back(numbers.Float(i, 0));
        // Equal neighbours are allowed: 0, 0.5, 0.5 passes, while 0.5, 0.2 fails.
        if (times.empty() || times[0] < 0 || !std::is_sorted(times.begin(), times.end()))
            Fail("a movement's times are out of order");
        return times;
    }

    /// The number of a joint, which is added when it is new.
    std::uint8_t JointOf(int node, const Mat4& fromModel) {
        auto& joints = m_model->joints;
        // A joint is a node together with its matrix. Two skins that agree in both share one, and
        // a node that two skins bind differently gets two.
        const auto known = std::find_if(joints.begin(), joints.end(), [&](const ModelData::Joint& joint) {
            return joint.node == node && joint.fromModel == fromModel;
        });
        // Taken before the push, which may move the list and leave `known` dangling. For a new
        // joint it is the old size, the place where the joint goes.
        const auto index = static_cast<std::size_t>(known - joints.begin());
        if (known == joints.end()) joints.push_back({node, fromModel});
        if (index >= ModelData::kMaxJoints) Fail("it has too many joints");
        return static_cast<std::uint8_t>(index);
    }

    // Adds one part, a range of the index list that covers all pieces of the mesh. With a skin,
    // `joints` translates the skin's numbers for bones into the model's, so it must keep the
    // skin's order.
    void ReadMesh(const tinygltf::Node& from, int node) {
        const tinygltf::Mesh& mesh = At(m_file.meshes, from.mesh);
        std::vector<std::uint8_t> joints;  // of the model, by the skin's own number
        if (from.skin >= 0) {
            const tinygltf::Skin& skin = At(m_file.skins, from.skin);
            // A skin without matrices has -1 here and is refused.
            const Numbers inverse(m_file, skin.inverseBindMatrices, 16, kMaxNodes);
            if (inverse.Count() != skin.joints.size()) Fail("its skin doesn't fit its bones");
            for (std::size_t i = 0; i < skin.joints.size(); ++i) {
                Mat4 matrix;
                // The file stores columns one after the other: number 13 goes to column 3, row 1,
                // the y of the translation.
                for (std::size_t k = 0; k < 16; ++k)
                    matrix[static_cast<int>(k / 4)][static_cast<int>(k % 4)] = inverse.Float(i, k);
                At(m_newIndex, skin.joints[i]);
                joints.push_back(
                    JointOf(m_newIndex[static_cast<std::size_t>(skin.joints[i])], Mirrored(matrix)));
            }
        }
        const std::size_t first = m_model->indices.size();
        for (const tinygltf::Primitive& piece : mesh.primitives) ReadPiece(piece, node, joints);
        m_model->parts.push_back(
            {from.name.empty() ? mesh.name : from.name, first, m_model->indices.size() - first});
    }

    void ReadPiece(const tinygltf::Primitive& piece, int node, const std::vector<std::uint8_t>& joints) {
        if (piece.mode != TINYGLTF_MODE_TRIANGLES) return;
        const auto attribute = [&piece](const char* name) {
            const auto found = piece.attributes.find(name);
            return found == piece.attributes.end() ? -1 : found->second;
        };
        const auto numbers = [&](const char* name, int width) {
            return attribute(name) < 0
                       ? std::nullopt
                       : std::optional<Numbers>(std::in_place, m_file, attribute(name), width, kMaxVertices);
        };
        // Positions are the one attribute a shape can't lack: the -1 for a missing one fails in
        // Numbers.
        const Numbers positions(m_file, attribute("POSITION"), 3, kMaxVertices);
        const std::size_t count = positions.Count(), firstVertex = m_model->vertices.size();
        const auto normals = numbers("NORMAL", 3);
        // Weights mean something just together with the bones of a skin; without one they are left
        // unread.
        const auto weights = joints.empty() ? std::nullopt : numbers("WEIGHTS_0", 4);
        const auto carriers = joints.empty() ? std::nullopt : numbers("JOINTS_0", 4);
        const int colored = attribute("COLOR_0");
        // Colours come with three or four components, and Numbers wants to know which. The fourth
        // isn't used. The 0 isn't passed on, as `numbers` returns nothing for a missing attribute.
        const int colorParts = colored < 0                                                ? 0
                               : At(m_file.accessors, colored).type == TINYGLTF_TYPE_VEC4 ? 4
                                                                                          : 3;
        const auto colors = numbers("COLOR_0", colorParts);
        const std::optional<Numbers>* const all[] = {&normals, &weights, &carriers, &colors};
        for (const auto* list : all)
            if (*list && (*list)->Count() != count) Fail("a shape has attributes of different length");
        if (weights.has_value() != carriers.has_value() || firstVertex + count > kMaxVertices)
            Fail("a shape is incomplete or too large");

        // Outlines have the colour of their material. On all else the file's own says nothing: the program
        // that writes it puts its grey there.
        const tinygltf::Material* material =
            piece.material < 0 ? nullptr : &At(m_file.materials, piece.material);
        const bool isInk = material && material->name.starts_with("ink");
        Vec3 plain(1);
        if (material && material->pbrMetallicRoughness.baseColorFactor.size() >= 3)
            for (int i = 0; i < 3; ++i)
                plain[i] = static_cast<float>(
                    material->pbrMetallicRoughness.baseColorFactor[static_cast<std::size_t>(i)]);

        // m_rest is built from mirrored nodes, so below a position is mirrored first and placed
        // afterwards.
        const Mat4 place = m_stiff ? m_rest[static_cast<std::size_t>(node)] : Mat4(1);
        // Three cases: a stiff model has its vertices placed already and uses number 0; in a
        // skinned shape Carry writes the joints from the weights; any other shape hangs as a whole
        // on its own node, with the identity as its matrix.
        const std::uint8_t carrier = m_stiff || !joints.empty() ? std::uint8_t{0} : JointOf(node, Mat4(1));
        for (std::size_t i = 0; i < count; ++i) {
            ModelVertex vertex;
            vertex.position = Vec3(place * Vec4(Mirrored(positions.Vector(i)), 1));
            if (normals) vertex.normal = Mat3(place) * Mirrored(normals->Vector(i));
            vertex.color = PackedColor(colors && !isInk ? colors->Vector(i) : plain, !isInk);
            vertex.joints[0] = carrier;
            if (weights) Carry(vertex, *weights, *carriers, i, joints);
            m_model->vertices.push_back(vertex);
        }
        AddIndices(piece.indices, firstVertex, count);
    }

    // Makes four weights in bytes that add up to exactly 255. For 0.5, 0.25, 0.25 and 0, the last
    // three become 64, 64 and 0, and the first gets the remaining 127; rounded by itself it would
    // be 128 and the sum 256. Clamping to `left` keeps the rest from going below zero when the
    // file's weights exceed 1 in sum. Each of the four bones must exist, even one with weight 0.
    void Carry(ModelVertex& vertex, const Numbers& weights, const Numbers& carriers, std::size_t i,
               const std::vector<std::uint8_t>& joints) {
        int left = 255;
        for (std::size_t k = 4; k-- > 0;) {  // the first, which weighs most, takes what rounding leaves
            const std::uint32_t joint = carriers.Whole(i, k);
            if (joint >= joints.size()) Fail("a vertex hangs on a bone that isn't there");
            vertex.joints[k] = joints[joint];
            const int weight =
                k == 0 ? left
                       : std::clamp(
                             static_cast<int>(std::lround(std::clamp(weights.Float(i, k), 0.0f, 1.0f) * 255)),
                             0, left);
            vertex.weights[k] = static_cast<std::uint8_t>(weight);
            left -= weight;
        }
    }

    // A piece without an index list uses its vertices in their order, three to a triangle.
    void AddIndices(int accessor, std::size_t firstVertex, std::size_t vertexCount) {
        std::vector<std::uint32_t> indices;
        if (accessor < 0) {
            for (std::uint32_t i = 0; i < vertexCount; ++i) indices.push_back(i);
        } else {
            const Numbers numbers(m_file, accessor, 1, kMaxIndices);
            for (std::size_t i = 0; i < numbers.Count(); ++i) indices.push_back(numbers.Whole(i));
        }
        if (indices.size() + m_model->indices.size() > kMaxIndices) Fail("it has too many triangles");
        // One or two indices left over at the end make no triangle and are dropped: of 7, the
        // first 6 count.
        for (std::size_t i = 0; i + 2 < indices.size(); i += 3) {
            // A mirror reverses the sense in which corners run, so 0, 1, 2 is stored as 0, 2, 1
            // and the front stays the front.
            for (const std::size_t corner : {i, i + 2, i + 1}) {  // seen in the mirror
                // Compared before firstVertex is added, so that a corner can't reach into another
                // piece. With firstVertex 100, corner 5 becomes 105.
                if (indices[corner] >= vertexCount) Fail("a triangle has a corner that isn't there");
                m_model->indices.push_back(static_cast<std::uint32_t>(firstVertex) + indices[corner]);
            }
        }
    }

    const tinygltf::Model& m_file;
    const std::shared_ptr<ModelData> m_model = std::make_shared<ModelData>();
    std::vector<int> m_newIndex;  // of each node: parents come first here
    // By the new numbers of the nodes, like m_model->nodes.
    std::vector<Mat4> m_rest;
    bool m_stiff = false;
};

}  // namespace

// Fits each callback's signature by deduction and answers with an empty result: false, or an empty
// string. So a model that refers to another file finds nothing there.
template <typename Result, typename... Arguments>
static Result Refuse(Arguments...) {
    return Result();
}

// Expects the binary form of glTF. Whether tinygltf refuses the bytes or ModelReader throws, the
// reason ends up in `why`, is logged with `fileName`, and the caller gets null.
std::shared_ptr<const ModelData> ReadModel(ByteView bytes, std::string_view fileName) {
    tinygltf::TinyGLTF loader;
    // Models are whole: they have no pictures, and other files are not theirs to name.
    loader.SetImageLoader([](tinygltf::Image*, int, std::string*, std::string*, int, int,
                             const unsigned char*, int, void*) { return true; },
                          nullptr);
    loader.SetFsCallbacks({Refuse, Refuse, Refuse, Refuse, nullptr});
    std::string why, warning;
    try {
        tinygltf::Model file;
        if (loader.LoadBinaryFromMemory(&file, &why, &warning, bytes.data(),
                                        static_cast<unsigned>(bytes.size())))
            return ModelReader(file).Read();
    } catch (const std::exception& error) {
        why = error.what();
    }
    LogError("can't read the model " + std::string(fileName) + ": " + why);
    return nullptr;
}
