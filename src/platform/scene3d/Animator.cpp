/*
 * Turns clips into node poses and gives them to the object's Model. LateUpdate first lets Connect
 * follow a change of model, then Advance moves the clock, calls Pose and reports the events that
 * were passed. Pose starts from the rest pose, samples the main clip, lays the upper clip over it
 * and blends the result with the pose the fade began with. m_clip and m_upper point into the files
 * and added clips held here, so they are valid only as long as those are.
 */
#include "platform/scene3d/Animator.h"

#include "platform/Log.h"
#include "platform/Random.h"
#include "platform/SceneObject.h"

namespace {
NodePose Mix(const NodePose& a, const NodePose& b, float part) {
    // A quaternion and its negative are the same turn; flipping one makes the blend go the shorter
    // way round.
    const Quat near = glm::dot(a.rotation, b.rotation) < 0 ? -a.rotation : a.rotation;
    return {glm::mix(a.position, b.position, part), glm::normalize(near * (1 - part) + b.rotation * part),
            glm::mix(a.scale, b.scale, part)};
}
}  // namespace

// Takes over only the settings. The copy finds model and clips for its own object and has no
// listeners.
Animator::Animator(const Animator& other) : Component(other), speed(other.speed), idle(other.idle) {}

bool Animator::Connect() const {
    const Model* model = Owner()->Get<Model>();
    const std::shared_ptr<const ModelData> data = model ? model->Data() : nullptr;
    const bool isNew = data != m_model;
    // Quick when nothing has changed. While the file with the moves is missing, each call looks
    // for it again, but only the first one logs.
    if (!isNew && (m_moves || !data)) return m_moves != nullptr;
    // Keeps the old file alive until the name of m_clip, which may lie in it, has been read below.
    const std::shared_ptr<const ModelData> before = m_moves;  // has the clip
    m_model = data;
    m_moves = data;
    if (data && data->clips.empty() && !data->moves.empty()) {
        const AssetPtr asset = FindAsset(data->moves);
        m_moves = asset ? asset->Model() : nullptr;
        if (!m_moves && isNew) LogError("the moves aren't there yet: " + data->moves);
    }
    m_nodes.clear();
    if (m_moves)
        for (const ModelData::Node& node : m_moves->nodes) m_nodes.push_back(m_model->FindNode(node.name));
    // The clip of the same name goes on at the time reached. Without one, LateUpdate begins the
    // idle clip.
    if (m_clip) m_clip = m_moves ? m_moves->FindClip(m_clip->name) : nullptr;
    m_upper = nullptr;
    m_added.clear();
    return m_moves != nullptr;
}

const Clip* Animator::Find(std::string_view clip) const {
    if (!Connect()) return nullptr;
    for (const auto& added : m_added)
        if (added->name == clip) return added.get();
    return m_moves->FindClip(clip);
}

void Animator::Add(const ModelData& file, std::string_view clip) {
    const Clip* found = file.FindClip(clip);
    if (!found || !Connect() || Has(clip)) return;
    auto added = std::make_shared<Clip>(*found);
    // Tracks count nodes by their own file. They are renumbered by name for the file with the
    // moves, and those without a counterpart are dropped.
    for (Clip::Track& track : added->tracks)
        track.node = m_moves->FindNode(file.nodes[static_cast<std::size_t>(track.node)].name);
    std::erase_if(added->tracks, [](const Clip::Track& track) { return track.node < 0; });
    m_added.push_back(std::move(added));
}

std::vector<std::string> Animator::Clips() const {
    std::vector<std::string> names;
    if (!Connect()) return names;
    for (const Clip& clip : m_moves->clips) names.push_back(clip.name);
    for (const auto& added : m_added) names.push_back(added->name);
    return names;
}

float Animator::Length(std::string_view clip) const {
    const Clip* found = Find(clip);
    return found ? found->length : 0;
}

float Animator::WalkSpeed(std::string_view clip) const {
    const Clip* found = Find(clip);
    if (!found) return 0;
    // Tall figures take longer steps: what scales them stands above their bones.
    const int root = m_model->FindNode("Root_node");
    // A clip speed of 1.5 under a node with a rest scale of 1.2 gives 1.8.
    const int above = root < 0 ? -1 : m_model->nodes[static_cast<std::size_t>(root)].parent;
    return found->speed * (above < 0 ? 1 : m_model->nodes[static_cast<std::size_t>(above)].rest.scale.y);
}

bool Animator::Play(std::string_view name, Wrap wrap, float fade) {
    const Clip* clip = Find(name);
    if (!clip) return false;
    if (clip == m_clip && wrap == Wrap::Loop && m_wrap == Wrap::Loop) return true;
    // Without a pose that fits the present model there is nothing to fade from.
    m_fade = m_pose.size() == m_model->nodes.size() ? fade : 0;
    m_faded = 0;
    // This is what was last shown, so a clip that begins during another fade goes on from the
    // blend without a jump.
    m_from = m_pose;
    m_upper = nullptr;
    m_clip = clip;
    m_wrap = wrap;
    m_time = 0;
    // Tells Advance that a callback has begun a clip, even if it is the same one again.
    ++m_plays;
    if (m_fade <= 0) Pose();
    onPlay(clip->name);
    return true;
}

bool Animator::PlayUpper(std::string_view name, Wrap wrap, std::string_view from) {
    const Clip* clip = Find(name);
    const int node = clip ? m_model->FindNode(from) : -1;
    if (node < 0) return false;
    m_upper = clip;
    m_upperNode = static_cast<std::size_t>(node);
    m_upperLoops = wrap == Wrap::Loop;
    m_upperTime = 0;
    return true;
}

void Animator::SetTime(float seconds) {
    m_time = m_clip ? std::clamp(seconds, 0.0f, m_clip->length) : 0;
    if (m_clip) Pose();
}

void Animator::OnStart() {
    if (m_clip || !Play(idle, Wrap::Loop, 0)) return;
    SetTime(Random::Shared().Float(0, m_clip->length));  // a row of people doesn't breathe as one
}

void Animator::LateUpdate(const FrameTime& time) {
    Connect();
    if (!m_clip) Play(idle, Wrap::Loop, 0);
    if (m_clip) Advance(static_cast<float>(time.delta) * speed);
}

void Animator::Advance(float seconds) {
    const Clip* const clip = m_clip;
    const int play = m_plays;
    const float from = m_time;
    const float to = from + seconds;
    m_faded += seconds;
    m_upperTime += seconds;
    const bool loops = m_wrap == Wrap::Loop && clip->length > 0;
    const bool ends = !loops && to >= clip->length;
    m_time = loops ? std::fmod(to, clip->length) : std::min(to, clip->length);
    Pose();

    // A callback may destroy this object or change its model: the reference notices the first, and
    // the held copies keep the clip's events alive for the loop.
    const Ref<Animator> self = this;
    const std::pair held(m_moves, m_added);  // the callback may end all else
    const auto passes = [&](float at) {
        // From the old time up to, but not including, the new one, so an event on the border is
        // told once; at the end of a clip its last moment counts, too. A looping clip of 1 s that
        // goes from 0.9 to 1.2 passes events at 0.95 and, by the line below, at 0.1.
        if (from <= at && (at < to || ends)) return true;
        return loops && at + clip->length < to;
    };
    // A held clip would otherwise tell an event at its very end again in every frame.
    const bool stays = ends && from >= clip->length;  // in the last pose
    if (seconds > 0 && !stays)
        for (const Clip::Event& event : clip->events)
            if (passes(event.time)) {
                onEvent(event.name);
                if (!self || m_plays != play) return;
            }
    if (ends && m_plays == play && m_wrap == Wrap::Once) Play(idle);
}

// Writes only the nodes that have a track; the others keep what the caller put into `pose`.
void Animator::Sample(const Clip& clip, float at, std::vector<NodePose>& pose) const {
    struct Moment {
        std::size_t key;
        float part;  // of the way to the next
    };
    // Tracks refer to lists of times by index, so the key is searched once for each list, not for
    // each track.
    std::vector<Moment> moments(clip.times.size());
    for (std::size_t i = 0; i < moments.size(); ++i) {
        const std::vector<float>& times = clip.times[i];
        // The first key after `at`. With keys at 0, 0.5 and 1, a time of 0.6 gives key 1 and part
        // 0.2. Before the first key and after the last, that key's value holds.
        const auto next = std::upper_bound(times.begin(), times.end(), at);
        if (next == times.begin())
            moments[i] = {0, 0};
        else if (next == times.end())
            moments[i] = {times.size() - 1, 0};
        else
            moments[i] = {static_cast<std::size_t>(next - times.begin()) - 1,
                          (at - next[-1]) / (next[0] - next[-1])};
    }
    for (const Clip::Track& track : clip.tracks) {
        const int node = m_nodes[static_cast<std::size_t>(track.node)];
        if (node < 0) continue;
        const Moment moment = moments[track.times];
        Vec4 value = clip.values[track.values + moment.key];
        if (moment.part > 0) {
            Vec4 next = clip.values[track.values + moment.key + 1];
            if (track.kind == Clip::Track::Kind::Rotation && glm::dot(value, next) < 0) next = -next;
            value += (next - value) * moment.part;
        }
        NodePose& place = pose[static_cast<std::size_t>(node)];
        // The values are stored as x, y, z, w, while the constructor takes w first.
        if (track.kind == Clip::Track::Kind::Rotation)
            place.rotation = glm::normalize(Quat(value.w, value.x, value.y, value.z));
        else
            (track.kind == Clip::Track::Kind::Position ? place.position : place.scale) = Vec3(value);
    }
}

// It comes and goes as softly as other movements.
void Animator::PoseUpper() {
    const float length = m_upper->length;
    if (!m_upperLoops && m_upperTime >= length) {
        m_upper = nullptr;
        return;
    }
    const float left = m_upperLoops ? kFade : length - m_upperTime;
    // Rises over the first 0.2 s and falls over the last. In a clip of 1 s, 0.9 s leaves 0.1 s and
    // gives 0.5. A looping one only rises.
    const float part = std::clamp(std::min(m_upperTime, left) / kFade, 0.0f, 1.0f);
    std::vector<NodePose> pose = m_model->RestPose();
    Sample(*m_upper, m_upperLoops && length > 0 ? std::fmod(m_upperTime, length) : m_upperTime, pose);
    std::vector<bool> moves(pose.size());
    // One pass marks the whole branch, because it relies on parents standing before their children
    // in the list.
    for (std::size_t i = m_upperNode; i < pose.size(); ++i) {
        const int parent = m_model->nodes[i].parent;
        moves[i] = i == m_upperNode || (parent >= 0 && moves[static_cast<std::size_t>(parent)]);
        if (moves[i]) m_pose[i] = Mix(m_pose[i], pose[i], part);
    }
}

void Animator::Pose() {
    Model* model = Owner()->Get<Model>();
    // If the model has changed since the last Connect, the nodes known here don't fit it.
    if (!model || model->Data() != m_model) return;
    m_pose = m_model->RestPose();
    Sample(*m_clip, m_time, m_pose);
    if (m_upper) PoseUpper();
    if (m_faded < m_fade && m_from.size() == m_pose.size()) {
        // Starts and ends gently: a quarter of the time gives about 0.16, half of it 0.5.
        const float part = m_faded / m_fade, soft = part * part * (3 - 2 * part);
        for (std::size_t i = 0; i < m_pose.size(); ++i) m_pose[i] = Mix(m_from[i], m_pose[i], soft);
    }
    model->SetPose(m_pose);
}

void Animator::Fields(FieldVisitor& v) {
    v("speed", speed);
    v("idle", idle);
}
