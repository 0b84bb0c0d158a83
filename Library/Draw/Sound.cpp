/*
 * Keeps sounds by position, plays them, and learns of their ends by asking once a step. A play
 * goes through `Loaded`, which reads the file if it isn't in memory, and on to the clip.
 * `ReleaseProcess` does the rest in a fixed order: it tells ends, unloads silent sounds, starts
 * delayed ones and replays those that are queued. Both schedules hold positions, so deleting a
 * sound has to correct them too. The static `CSound` passes its calls on to one shared manager.
 */
#include "Library/Draw/Sound.h"

#include <vector>

#include "Library/Base/Files/WholeFile.h"
#include "Library/Base/Time/Sweep.h"

void tagSoundBuffer::Clear() {
    m_clip.reset();
    m_started = false;
    m_stopCall = nullptr;
}

bool tagSoundBuffer::LoadBuffer(std::string const& path) {
    Clear();
    CWholeFile file;
    if (!file.Read(path.c_str())) return false;
    auto const bytes = file.TakeBytes(file.Left());
    if (bytes.empty()) return false;
    m_nSize = static_cast<int>(bytes.size());
    m_clip.emplace(std::vector(bytes.begin(), bytes.end()));
    return true;
}

bool tagSoundBuffer::PlaySound(bool loop, int count) {
    if (!m_clip) return false;
    m_nCount = count;
    // A play that fails clears the flag as well, so no end is told for it later.
    return m_started = m_clip->play(loop);
}

void tagSoundBuffer::StopSound() {
    // `m_started` stays set, so the next `TellStop` reports a stopped sound like one that ran out.
    if (m_clip) m_clip->stop();
}

void tagSoundBuffer::CallStopSound(StopCall call) {
    if (m_started) m_stopCall = call;
}

void tagSoundBuffer::TellStop() {
    if (!m_started || IsPlay()) return;
    m_started = false;
    // Last, as it may play the sound again or delete it.
    if (auto const call = std::exchange(m_stopCall, nullptr)) call(this, nullptr);
}

void CSoungMgr::FreeSoundMgr() {
    m_cDelayed.DelVector();
    m_cReplays.DelVector();
}

int CSoungMgr::AddSoundMgr(std::string const& path, bool defer) {
    int const index = TotalVector();
    return AddOverSoundMgr(index, path, defer) ? index : -1;
}

bool CSoungMgr::AddOverSoundMgr(int index, std::string const& path, bool defer) {
    tagSoundBuffer* sound = nullptr;
    if (!AddOverVector(index, &sound)) return false;
    ChangeID(index, path);
    // Takes the position out of the replays. `Clear` then drops the old call, so nobody is told of
    // the replaced sound. A delayed play stays, and will start the new one.
    StopSoundMgr(index);
    sound->Clear();
    sound->m_nIndex = index;
    return defer || sound->LoadBuffer(path);
}

void CSoungMgr::DelSoundMgr(int index) {
    if (!DelVector(index)) return;
    for (int i = index; i < TotalVector(); ++i) (*this)[i].second->m_nIndex = i;
    auto const forget = [index](auto& schedule, auto soundOf) {
        // Erased before the others move down, or the entry behind the deleted one would take its
        // position and go too. Deleting 2 turns the positions 1, 2, 4 into 1, 3.
        std::erase_if(schedule, [&](auto& entry) { return soundOf(entry) == index; });
        for (auto& entry : schedule) soundOf(entry) -= soundOf(entry) > index;
    };
    forget(m_cDelayed, [](auto& entry) -> int& { return entry.second; });
    forget(m_cReplays, [](int& sound) -> int& { return sound; });
}

void CSoungMgr::DelSoundMgr() {
    FreeSoundMgr();
    DelVector();
}

tagSoundBuffer* CSoungMgr::Loaded(int index) {
    if (!IsUsableArray(index)) return nullptr;
    auto const& [path, sound] = (*this)[index];
    return sound->IsBuffer() || sound->LoadBuffer(path) ? sound.get() : nullptr;
}

bool CSoungMgr::PlaySoundMgr(int index, bool loop, int count) {
    auto* const sound = Loaded(index);
    if (!sound || !sound->PlaySound(loop, count)) return false;
    if (count != -1) m_cReplays.AddVector(index);
    return true;
}

bool CSoungMgr::PlaySoundMgr(int index, StopCall call, bool loop, int count) {
    // An older call must not outlive a play that fails. The new one is set after the play, since
    // it is taken only while `m_started` is set.
    UnCallStopSound(index);
    bool const plays = PlaySoundMgr(index, loop, count);
    if (plays) CallStopSound(index, call);
    return plays;
}

void CSoungMgr::StopSoundMgr(int index) {
    if (tagSoundBuffer* sound = nullptr; GetSoundMgr(index, &sound)) sound->StopSound();
    std::erase(m_cReplays, index);
}

void CSoungMgr::StopSoundMgr() {
    for (int i = 0; i < TotalVector(); ++i) StopSoundMgr(i);
}

void CSoungMgr::CallStopSound(int index, StopCall call) {
    if (tagSoundBuffer* sound = nullptr; GetSoundMgr(index, &sound)) sound->CallStopSound(call);
}

void CSoungMgr::UnCallStopSound(int index) {
    if (tagSoundBuffer* sound = nullptr; GetSoundMgr(index, &sound)) sound->UnCallStopSound();
}

void CSoungMgr::ReleaseProcess(double dt, StopCall call) {
    // The count is read anew, since those who are told may add and delete sounds.
    for (int i = 0; i < TotalVector(); ++i) (*this)[i].second->TellStop();

    if (m_tRelease.IsUpdateToEnd(dt, /*loop=*/true)) {
        for (auto& [path, sound] : *this) {
            // This comes after the telling, since `Clear` drops the call. A sound that waits for
            // its replay may be unloaded here, and `Loaded` reads it again below.
            if (!sound->IsPlay()) sound->Clear();
        }
    }
    SweepEnded(m_cDelayed, true, [&](int i) {
        auto& [left, sound] = m_cDelayed[i];
        left -= dt;
        if (left > 0) return false;
        // The result isn't looked at, so a play that fails isn't tried again.
        PlaySoundMgr(sound, call, false, -1);
        return true;
    });
    SweepEnded(m_cReplays, true, [&](int i) {
        auto* const sound = Loaded(m_cReplays[i]);
        if (sound && sound->IsPlay()) return false;
        if (sound) sound->PlaySound(false, -1);
        return true;
    });
}

CSoungMgr CSound::m_cSoungMgr;

void CSound::SetRelease(bool on, double period) {
    m_bRelease = on;
    if (on) {
        m_cSoungMgr.m_tRelease.PlayFor(period);
    } else {
        m_cSoungMgr.m_tRelease.Stop();
    }
}

bool CSound::PlaySound(int index, bool loop, int count, bool hook) {
    if (!m_bSound) return true;
    return hook || m_bRelease ? m_cSoungMgr.PlaySoundMgr(index, CallStopSound, loop, count)
                              : m_cSoungMgr.PlaySoundMgr(index, loop, count);
}

void CSound::StopSound(int index, bool unhook) {
    m_cSoungMgr.StopSoundMgr(index);
    // This is still in time after the stop, which itself tells nobody.
    if (unhook) m_cSoungMgr.UnCallStopSound(index);
}
