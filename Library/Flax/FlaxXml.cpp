#include <cmath>
#include <optional>
#include <string>
#include <utility>

#include "Library/Base/Files/Xml.h"
#include "Library/Flax/FlaxMgr.h"
#include "Library/Flax/FlaxMgrs.h"

namespace {

constexpr int kMostFrames = 1 << 16;

/// Reads motion XML into a copy of an animation's live key and area, so that a damaged file leaves the animation alone.
class MotionReader {
public:
    explicit MotionReader(CFlax const& flax) : live(*flax.GetFlaxPtr()) { placed.SetRect(*flax.GetRect()); }

    /// False when the file can't be opened, is damaged, or holds a number that is none.
    bool Open(std::string const& path) {
        if (m_xml.LoadFile(path) != CXml::kDone || m_xml.ErrorID() != 0) return false;
        m_xml.MoveToRoot();
        m_xml.Attribute("duration", duration);
        return true;
    }

    /// `onSource()` comes after the description of the symbol. `onKeyFrame(index)` gives the key into which that key
    /// frame is to be read, and `onKey(key, index)` comes after that. Each may stop the reading: by false or null.
    template <class OnSource, class OnKeyFrame, class OnKey>
    bool Read(OnSource onSource, OnKeyFrame onKeyFrame, OnKey onKey) {
        std::string name;
        for (int more = m_xml.MoveToChild(); more == CXml::kDone; more = m_xml.MoveToNextSibling()) {
            m_xml.Current(name);
            if (name == "source" && m_xml.MoveToChild("Source") == CXml::kDone) {
                if (!ReadSource() || !onSource()) return false;
                m_xml.MoveToParent();
            } else if (name == "Keyframe") {
                int index = 0;
                m_xml.Attribute("index", index);
                tagFlax* const key = onKeyFrame(index);
                if (!key) return false;
                ReadKeyFrame(*key);
                key->SetReserved(index);
                onKey(*key, index);
                running.SettFlax(key);
            }
        }
        return m_isSound;
    }

    int duration = 0;  ///< In frames.
    double secondsPerFrame = 0;
    tagFlax live;
    CFRect placed;
    tagFlax running;  ///< What the next key frame repeats where it is silent.

private:
    float Number(char const* name, float preset) {
        float value = preset;
        m_xml.Attribute(name, value, preset);
        m_isSound = m_isSound && std::isfinite(value);
        return value;
    }
    CFPoint Numbers(char const* x, char const* y, CFPoint preset) {
        float const first = Number(x, preset.x);
        return {first, Number(y, preset.y)};
    }
    /// Reads in the first `inner` of the first `outer`, if there is one.
    template <class ReadInside>
    void In(char const* outer, char const* inner, ReadInside read) {
        if (m_xml.MoveToChild(outer) != CXml::kDone) return;
        if (m_xml.MoveToChild(inner) == CXml::kDone) {
            read();
            m_xml.MoveToParent();
        }
        m_xml.MoveToParent();
    }

    void ReadShape(tagFlax& key, tagFlax const& preset) {
        key.SetScale(Numbers("scaleX", "scaleY", preset.m_ptScale));
        key.SetSkew(Numbers("skewX", "skewY", preset.m_ptSkew));
        key.SetRotate(Number("rotation", preset.m_fRotate));
    }

    void ReadKeyFrame(tagFlax& key) {
        key.SetPos(Numbers("x", "y", running.m_ptPos));
        ReadShape(key, running);
    }

    bool ReadSource() {
        int frameRate = 0;
        m_xml.Attribute("frameRate", frameRate);
        if (frameRate < 1) return false;
        secondsPerFrame = 60.0 / frameRate / 60.0;

        CFPoint const pos = Numbers("x", "y", {});
        ReadShape(live, tagFlax());
        In("dimensions", "geom:Rectangle", [&] {
            CFPoint const corner = Numbers("left", "top", {});
            CFRect const box(corner, Numbers("width", "height", {}));
            placed.AnchorArea(pos, live.m_ptAnchor, box.Size());
        });
        running.SettFlax(&live);
        // After the placing: the anchor read here is for those to come.
        In("transformationPoint", "geom:Point", [&] { live.SetAnchor(Numbers("x", "y", {0.5f, 0.5f})); });
        return true;
    }

    CXml m_xml;
    bool m_isSound = true;
};

}  // namespace

bool CFlaxMgr::LoadFlashXml(std::string const& path) {
    MotionReader reader(*this);
    CPVFlax keys;
    double before = 0;
    auto const append = [&](int index) {
        tagFlax* key = nullptr;
        double const time = index * reader.secondsPerFrame;
        keys.AddPVFlax(time - std::exchange(before, time), &key);
        return key;
    };
    if (!reader.Open(path) || !reader.Read([] { return true; }, append, [](tagFlax&, int) {})) return false;
    TakeOver(reader.live, reader.placed, std::move(keys));
    return true;
}

bool CFlaxMgr::LoadFlashXml_Frame(std::string const& path) {
    constexpr int kNoKeyFrame = -1;
    MotionReader reader(*this);
    if (!reader.Open(path) || reader.duration < 1 || reader.duration > kMostFrames) return false;

    CPVFlax keys = *this;
    std::optional<double> length;
    // A sound file writes each frame at most twice. One that repeats its source, or whose key frames go back and forth,
    // writes them again each time, which could take minutes.
    constexpr int kMostWritten = 2 * kMostFrames;
    int written = 0;
    auto const fill = [&] {
        written += reader.duration;
        if (written > kMostWritten) return false;
        keys.CreatePVFlax(reader.duration, reader.secondsPerFrame);
        length = reader.duration * reader.secondsPerFrame;
        for (auto& [time, key] : keys) {
            key.SettFlax(&reader.live);
            key.SetReserved(kNoKeyFrame);
        }
        return true;
    };
    auto const keyAt = [&](int index) {
        tagFlax* key = nullptr;
        keys.GetPVFlaxPtr(index, &key);
        return key;
    };
    int before = 0;
    auto const keyFrameAt = [&](int index) { return written > kMostWritten ? nullptr : keyAt(index); };
    auto const blendUpTo = [&](tagFlax const& key, int index) {
        for (int i = before + 1; i < index; ++i) {
            float const rate = 1 - static_cast<float>(index - i) / static_cast<float>(index - before);
            keyAt(i)->SetLerp(&reader.running, &key, rate);
            keyAt(i)->SetReserved(i);
            ++written;
        }
        before = index;
    };
    if (!reader.Read(fill, keyFrameAt, blendUpTo)) return false;
    TakeOver(reader.live, reader.placed, std::move(keys));
    if (length) SetProcess(*length);
    return true;
}

bool CFlaxMgrs::LoadFlashXmls(std::string const& path) {
    CFlaxMgr* flax = nullptr;
    return AddFlaxMgrsID(&flax) >= 0 && flax->LoadFlashXml(path);
}
