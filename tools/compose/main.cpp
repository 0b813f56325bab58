// Makes the sounds of the sample content: `compose content/sounds` writes them all.
#include "Instruments.h"
#include "Music.h"
#include "platform/Log.h"
#include "platform/Random.h"

namespace {

// In these tables the higher tones are weaker and die sooner. The longest decay decides how long
// Strike makes the sound: 7 * 0.022 s, about 0.15 s, for wood.
constexpr Partial kWood[] = {{1, 1, 0.022f}, {2.3f, 0.4f, 0.012f}, {4.1f, 0.15f, 0.006f}};
constexpr Partial kBell[] = {{1, 1, 0.5f}, {2, 0.35f, 0.35f}, {2.76f, 0.3f, 0.2f}, {5.4f, 0.12f, 0.1f}};
constexpr Partial kDrum[] = {{1, 1, 0.13f}, {1.6f, 0.45f, 0.06f}};
constexpr Partial kThud[] = {{1, 1, 0.05f}, {1.7f, 0.5f, 0.03f}};
constexpr Partial kIron[] = {{1, 1, 0.16f}, {1.48f, 0.7f, 0.12f}, {2.57f, 0.5f, 0.08f}, {3.9f, 0.3f, 0.05f}};

// The recording is a little longer than the 0.15 s of the wood, so nothing is cut off.
Recording Click() {
    Recording sound(0.2);
    sound.Add(0, Strike(740, kWood));
    return sound;
}

Recording Hover() {
    Recording sound(0.12);
    sound.Add(0, Strike(1180, kWood));
    return sound;
}

/// Paper that is folded or unfolded: many small rushes, thickest at `middle`.
Recording Paper(double middle, std::uint32_t seed) {
    // A fixed seed gives the same paper on each run; another one gives other folds.
    Random random(seed);
    Recording sound(0.45);
    for (int i = 0; i < 36; ++i) {
        // The mean of two draws falls more often near 0.15 than near 0 or 0.3. The latest rush
        // ends by 0.3 + 7 * 0.016 = 0.412 s, within the recording.
        const float at = (random.Float(0, 0.3f) + random.Float(0, 0.3f)) / 2;
        // A rush 0.1 s away from the middle has half the volume, and from 0.18 s on it stays at a
        // tenth.
        const float away = std::abs(at - static_cast<float>(middle));
        sound.Add(at, Rush(1500, random.Float(3500, 7000), random.Float(0.004f, 0.016f), random),
                  std::max(0.1f, 1 - 5 * away) * random.Float(0.3f, 1), random.Float(-0.4f, 0.4f));
    }
    return sound;
}

/// Bells one after another.
Recording Chime(std::initializer_list<float> pitches, double step) {
    // A bell would ring for 3.5 s. It is cut 1.6 s and one step after the last stroke, where its
    // longest tone is down to about 0.04 or less.
    Recording sound(1.6 + step * static_cast<double>(pitches.size()));
    double at = 0;
    for (float pitch : pitches) {
        // The first bell stands left, those after it right.
        sound.Add(at, Strike(pitch, kBell), 1, at == 0 ? -0.2f : 0.2f);
        at += step;
    }
    sound.Echo(1.2f, 0.3f);
    return sound;
}

Recording Drum() {
    Random random(3);
    Recording sound(0.8);
    // The drop lets the pitch begin at 82 * 1.7, about 139, and fall quickly, which makes the
    // blow.
    sound.Add(0, Strike(82, kDrum, 0.7f));
    sound.Add(0, Rush(60, 500, 0.02f, random), 0.8f);
    sound.Echo(0.5f, 0.15f);
    return sound;
}

Recording Fall() {
    Random random(4);
    Recording sound(0.8);
    // A heavy knock and a second one at half its strength; the rush is equally loud both times.
    for (double at : {0.0, 0.14}) {
        sound.Add(at, Strike(95, kThud, 0.5f), at == 0 ? 1 : 0.5f);
        sound.Add(at, Rush(150, 1800, 0.06f, random), 0.8f);
    }
    return sound;
}

Recording Iron() {
    Random random(5);
    Recording sound(0.9);
    sound.Add(0, Rush(900, 5000, 0.05f, random), 0.6f);
    // The rush comes first, and the ring follows while it dies away.
    sound.Add(0.07, Strike(1480, kIron), 0.7f);
    sound.Echo(0.7f, 0.2f);
    return sound;
}

/// Two steps on earth, to be repeated.
Recording Steps() {
    Random random(6);
    // The second step lies at exactly half the length, so the steps stay even when the loop
    // repeats. Its thud lasts until 0.68 s, and the last 0.02 s wrap to the beginning.
    Recording sound(0.66, true);
    for (double at : {0.0, 0.33}) {
        const float pan = at == 0 ? -0.15f : 0.15f;
        sound.Add(at, Strike(at == 0 ? 88 : 80, kThud, 0.4f), 0.6f, pan);
        sound.Add(at + 0.015, Rush(250, 2200, 0.022f, random), 1, pan);
    }
    return sound;
}

Recording Phrase(std::string_view notes, double step) {
    // Must hold the last note and its 3 s of ringing: the longer phrase, ten steps of 0.2 s,
    // starts its last note at 1.8 s and so needs 4.8 s.
    Recording sound(4.8);
    Strings{293.66f, step, 0.6f, 3}.Play(sound, notes);
    sound.Echo(1.8f, 0.4f);
    return sound;
}

}  // namespace

int main(int argc, char** argv) {
    if (argc != 2) {
        LogError("usage: compose <folder>");
        return 2;
    }
    const std::string folder = argv[1];
    // Gives back whether the file was written, after telling which one wasn't.
    const auto save = [&folder](const Recording& recording, const std::string& name, float loudest) {
        const std::string path = folder + "/mus_" + name + ".ogg";
        const bool saved = recording.Save(path, loudest);
        if (!saved) LogError("can't write " + path);
        return saved;
    };
    bool ok = save(Click(), "click", 0.3f);
    // With &= the call on the right is made even after a failure, so one bad file doesn't keep the
    // others from being written. The numbers set how loud the sounds are beside one another.
    ok &= save(Hover(), "hover", 0.08f);
    ok &= save(Paper(0.1, 1), "close", 0.2f);
    ok &= save(Paper(0.2, 2), "open", 0.2f);
    ok &= save(Drum(), "refuse", 0.4f);
    ok &= save(Fall(), "fall", 0.4f);
    ok &= save(Iron(), "equip", 0.2f);
    ok &= save(Steps(), "steps", 0.12f);
    ok &= save(Chime({1174.7f}, 0), "use", 0.2f);
    ok &= save(Chime({880, 1174.7f}, 0.11), "chime", 0.25f);
    ok &= save(Chime({587.3f, 740, 880, 1174.7f}, 0.11), "levelup", 0.3f);
    ok &= save(Phrase("1 2 3 5 6 1' 2' 3' - 5' - 1''", 0.12), "win", 0.35f);
    ok &= save(Phrase("3 - 2 - 1 - 6, - - 5,", 0.2), "lose", 0.3f);
    ok &= save(LoginMusic(), "login", 0.3f);
    ok &= save(MapMusic(), "map", 0.3f);
    ok &= save(FightMusic(), "fight", 0.35f);
    // 1 if at least one file failed; 2 is kept for a wrong call.
    return ok ? 0 : 1;
}
