// The messages that games and host send to the hub.

#include <utility>

#include "App/Hub/Selection.h"
#include "Library/Base/Files/ErrorLog.h"
#include "Library/Base/Java/Jni.h"
#include "Library/Base/Texts/LogText.h"
#include "Library/Base/Texts/VParser.h"

namespace {

// Receives numeric and text messages, acts on those meant for the hub and passes them to its
// delegate. Numeric ones change the speed or manage timers after the delegate has had them. Text
// ones count only when they come from the Java bridge: a banner message can make the banner
// pending again, and an offer wall message can add play points before the delegate hears of it.
constexpr double kSpeedLimit = 10;

bool IsBridge(unsigned sender) { return CJni::pcJni()->IsBaseID(sender); }

void LogStringMessage(unsigned sender, int code, int value, std::string const& text) {
    ErrorLog::Write_Platform("JNI StringMessage IsBaseID %s | %d = %d[%s]", BoolText(IsBridge(sender)), code, value,
                             text.c_str());
}

void TakeTimerRequest(CSelection& hub, int value, tagHyperUInt payload) {
    unsigned const id = payload.GetInt(0);
    if (value == TIMERREQUEST_REMOVEALL) {
        hub.RemoveTimer();
    } else if (value == TIMERREQUEST_REMOVE) {
        hub.RemoveTimer(id);
    } else {
        // Any other value becomes the timer's own value, and the payload's second number is its
        // delay in milliseconds: 1500 gives 1.5 seconds.
        hub.SetTimer(id, value, payload.GetInt(1) / 1000.0);
    }
}

/// Of a list "3,7"; 0 for an empty one.
int LastNumber(std::string const& list) {
    CVParser numbers;
    return numbers.GetInt(numbers.MakeStringToTable(list, ",") - 1);
}

}  // namespace

int CSelection::BaseMessage(unsigned receiver, unsigned sender, unsigned code, int value, tagHyperUInt payload) {
    if (!IsBaseID(receiver)) return 0;
    SendDBaseMessage(sender, code, value, payload);
    switch (code) {
        case SELECTIONMESSAGE_SPEEDUP:
        case SELECTIONMESSAGE_SPEEDDOWN: {
            bool const down = code == SELECTIONMESSAGE_SPEEDDOWN;
            // A game may start again without having stopped, and stop without having started. It must not get slower
            // or faster each time.
            bool const isGame = m_pPlay && m_pPlay->IsBaseID(sender);
            // The exchange runs only for the play's own messages. Its second slow-down in a row
            // finds m_bSlowed already true and changes nothing; other senders change the speed
            // every time.
            if (isGame && std::exchange(m_bSlowed, down) == down) break;
            ChangeSpeed(down ? -m_dSpeedInc : m_dSpeedInc);
            break;
        }
        case PLAYMESSAGE_TIMER: TakeTimerRequest(*this, value, payload); break;
    }
    return 0;
}

void CSelection::ChangeSpeed(double change) {
    m_dSpeed += change;
    // Leaving the range goes back to normal speed instead of stopping at the limit: 9.5 plus 0.5
    // gives 1, not 10.
    if (m_dSpeed <= 0 || m_dSpeed >= kSpeedLimit) m_dSpeed = 1;
}

void CSelection::DropDelegate(CBase const* scene) {
    // A scene that ends late must not remove the delegate that has since taken its place.
    if (GetDBaseIDPtr() == scene) SetDBaseIDPtr(nullptr);
}

int CSelection::StringMessage(unsigned receiver, unsigned sender, int code, int value, std::string text) {
    if (!IsBaseID(receiver)) return 0;
    LogStringMessage(sender, code, value, text);
    return StringMessageAd(receiver, sender, code, value, std::move(text));
}

int CSelection::StringMessageAd(unsigned, unsigned sender, int type, int state, std::string text) {
    LogStringMessage(sender, type, state, text);
    // Such a message can be worth play points.
    if (!IsBridge(sender) || state & AD_STATE_STATUS) return 0;

    // The banner bit is tested first, so a type that carries it never reaches the offer wall
    // branch, whatever its other bits.
    if (type & AD_TYPE_BANNER) {
        if (state & AD_STATE_RESHOW && !(state & AD_STATE_VALUE)) PauseAd();
    } else if (!(type & AD_TYPE_SECOND) && type & AD_TYPE_TNKFACTORY && state & AD_STATE_VALUE) {
        // Must come before the next line, which moves the text away.
        TakeOfferWallValue(text);
        SendDStringMessage(type, state, std::move(text));
    }
    return 0;
}

/// "point" tells the player's balance, which the hub then asks for; "allpoint" hands it over.
void CSelection::TakeOfferWallValue(std::string const& text) {
    CVParser items;
    items.MakeStringToTable(text, "=");
    std::string const key = items.GetString(0, "point");
    if (key != "point" && key != "purchase" && key != "allpoint" && key != "install") return;

    std::string const values = items.GetString(1, "0");
    // For "allpoint=3,7" the amount is 7, the last number of the list.
    int const amount = LastNumber(values);
    ErrorLog::Write_Error(ErrorLog::kGeneralFile, "AD_TYPE_TNKFACTORY %s %s = %d", key.c_str(), values.c_str(), amount);
    if (amount <= 0) return;

    auto const logAction = [&](char const* action) {
        ErrorLog::Write_Error(ErrorLog::kGeneralFile, "AD_TYPE_TNKFACTORY %s = %s(%d)", action, values.c_str(), amount);
    };
    if (key == "point") {
        // Nothing is added for "point": the answer to this request brings the points as
        // "allpoint", and adding them here too would count them twice. "purchase" and "install"
        // are only logged.
        AllPointTnkFactory();
        logAction("AllPointTnkFactory");
    } else if (key == "allpoint") {
        AddPlayPoints(amount);
        if (m_bPause) SavePlay({});  // The application may end in the background.
        logAction("AddPlayPoints");
    }
}
