// The host services of CJni: each calls one static method of the activity class.

#include <jni.h>

#include <initializer_list>
#include <variant>
#include <vector>

#include "Library/Base/Files/ErrorLog.h"
#include "Library/Base/Java/JavaText.h"
#include "Library/Base/Java/Jni.h"

namespace {

using Argument = std::variant<int, bool, std::string>;
using Arguments = std::initializer_list<Argument>;

constexpr char const* kJavaString = "Ljava/lang/String;";

// Builds the JNI descriptor for the lookup from the alternative that each argument holds: {7, "a"}
// with the result "V" gives "(ILjava/lang/String;)V". Changing the C++ type of an argument
// therefore asks for a different Java overload.
std::string Signature(Arguments arguments, char const* result) {
    // An alternative added to Argument needs an entry at the same position here and its own branch
    // in ToJava, whose last case takes whatever is left for a string.
    constexpr char const* types[] = {"I", "Z", kJavaString};  // In the order of Argument.
    std::string signature = "(";
    for (auto const& argument : arguments) signature += types[argument.index()];
    return signature + ')' + result;
}

/// One call of a static method. Its local references go with it.
class HostCall {
public:
    HostCall(CJni& bridge, char const* host, char const* method, Arguments arguments, char const* result)
        : m_method(method) {
        // When the lookup fails, both vectors stay empty, so no strings are made and the
        // destructor makes no JNI call. IsFound relies on methodID being null in that case.
        if (!bridge.GetStaticMethodInfo(m_info, host, method, Signature(arguments, result).c_str())) return;
        // The class is a local reference too. On a thread that stays in native code for long, such
        // references would pile up if they were not deleted by hand.
        m_references.push_back(m_info.classID);
        for (auto const& argument : arguments) m_values.push_back(ToJava(argument));
    }
    ~HostCall() {
        for (jobject reference : m_references) m_info.env->DeleteLocalRef(reference);
    }
    // A copy would delete the same local references a second time.
    HostCall(HostCall const&) = delete;
    HostCall& operator=(HostCall const&) = delete;

    bool IsFound() const { return m_info.methodID != nullptr; }

    void Run() {
        // The form with a jvalue array serves any number of arguments. Nothing checks the values
        // against the signature; they agree because both are built from the same list in the same
        // order.
        m_info.env->CallStaticVoidMethodA(m_info.classID, m_info.methodID, m_values.data());
        ClearException();
    }

    /// Null when the method throws.
    jstring RunForText() {
        // The result means nothing after a throw, so the exception is checked before the text is
        // registered. The returned reference stays valid only as long as this HostCall.
        jobject text = m_info.env->CallStaticObjectMethodA(m_info.classID, m_info.methodID, m_values.data());
        return ClearException() ? nullptr : static_cast<jstring>(m_references.emplace_back(text));
    }

private:
    // Fills the union member that Signature announced for the same argument: i for "I", z for "Z",
    // l for a string. A new string is also registered for deletion.
    jvalue ToJava(Argument const& argument) {
        if (auto const* number = std::get_if<int>(&argument)) return {.i = *number};
        if (auto const* flag = std::get_if<bool>(&argument)) return {.z = *flag};
        jstring text = m_info.env->NewStringUTF(ToJavaText(std::get<std::string>(argument)).c_str());
        // When NewStringUTF fails it returns null and leaves an exception pending, which has to go
        // before the next JNI call. The host method then gets null for this argument.
        ClearException();
        return {.l = m_references.emplace_back(text)};
    }

    // Most JNI calls are not allowed while an exception is pending, so this follows both the
    // making of a string and the call itself. The description must come before the clearing, which
    // discards the exception.
    bool ClearException() {
        if (!m_info.env->ExceptionCheck()) return false;
        m_info.env->ExceptionDescribe();  // With its type, text and lines.
        m_info.env->ExceptionClear();
        ErrorLog::Write_Platform("Exception in host method %s", m_method);
        return true;
    }

    // Only the pointer is kept, for the log, so the name must outlive the call; the callers here
    // pass literals.
    char const* m_method;
    tagJniMethodInfo m_info;
    std::vector<jvalue> m_values;
    std::vector<jobject> m_references;
};

/// Calls a method without a result. True when the call was made, even if it threw.
bool Tell(CJni& bridge, char const* host, char const* method, Arguments arguments = {}) {
    HostCall call(bridge, host, method, arguments, "V");
    if (call.IsFound()) call.Run();
    return call.IsFound();
}

/// Calls a method that returns a text. True when it gave one; else `answer` stays as it was.
bool Ask(CJni& bridge, char const* host, char const* method, Arguments arguments, std::string& answer) {
    HostCall call(bridge, host, method, arguments, kJavaString);
    jstring text = call.IsFound() ? call.RunForText() : nullptr;
    // The text is copied out while `call` still exists, because its destructor deletes the
    // reference.
    if (text) answer = bridge.jstring2string(text);
    return text != nullptr;
}

}  // namespace

// With |= the flag can only be gained: a method that is not found leaves an earlier true in place.
// The services that do not touch m_bJni drop the result of Tell.
void CJni::Dashboard(char const* host) { m_bJni |= Tell(*this, host, "DashBoard"); }

void CJni::Achievement(char const* host) { m_bJni |= Tell(*this, host, "Achievement"); }

void CJni::Leaderboard(char const* host) { m_bJni |= Tell(*this, host, "Leaderboard"); }

// The quoted name is looked up at run time, so it must match the Java method letter for letter,
// and a changed spelling shows up only as a method that is not found.
void CJni::SetAchivement(char const* host, int achievement, int value) {
    Tell(*this, host, "SetAchivement", {achievement, value});
}

void CJni::SetLeaderboard(char const* host, int leaderboard, int score) {
    Tell(*this, host, "SetLeaderboard", {leaderboard, score});
}

void CJni::SetLeaderboards(char const* host, int leaderboard, int score, int secondValue) {
    Tell(*this, host, "SetLeaderboards", {leaderboard, score, secondValue});
}

// The pointer becomes the string alternative, since std::variant refuses the narrowing from
// pointer to bool. A std::string cannot be made from null, hence the check.
void CJni::LoadFile(char const* host, char const* name, std::string& content) {
    if (name) Ask(*this, host, "LoadFile", {name}, content);
}

// Empty content makes no call at all, rather than a call with an empty text.
void CJni::SaveFile(char const* host, char const* name, std::string const& content) {
    if (name && !content.empty()) Tell(*this, host, "SaveFile", {name, content});
}

void CJni::ShowDialog(char const* host, std::string const& title, std::string const& message) {
    Tell(*this, host, "ShowDialog", {title, message});
}

void CJni::ShowDialogEnd(char const* host, std::string const& title, std::string const& message) {
    Tell(*this, host, "ShowDialogEnd", {title, message});
}

// False covers a method that is not found, one that throws and one that returns null; `settings`
// keeps its old value in all three cases.
bool CJni::GameType(char const* host, std::string& settings) { return Ask(*this, host, "GameType", {}, settings); }

void CJni::PortraitOrLandscape(char const* host, bool portrait) {
    m_bJni |= Tell(*this, host, "PortraitOrLandscape", {portrait});
}

void CJni::Portrait(char const* host) { m_bJni |= Tell(*this, host, "Portrait"); }

void CJni::Landscape(char const* host) { m_bJni |= Tell(*this, host, "Landscape"); }

void CJni::ChangeMultiTouch(char const* host, bool on) { m_bJni |= Tell(*this, host, "ChangeMultiTouch", {on}); }

void CJni::FlurryStart(char const* host, std::string const& key) {
    if (!key.empty()) Tell(*this, host, "FlurryStart", {key});
}

void CJni::FlurryEnd(char const* host) { Tell(*this, host, "FlurryEnd"); }

// An empty unitID skips the call and leaves m_bJni as it was; ShowAd does the same.
void CJni::MakeAd(char const* host, int placement, std::string const& unitID) {
    if (!unitID.empty()) m_bJni |= Tell(*this, host, "MakeAd", {placement, unitID});
}

void CJni::ClearAd(char const* host) { m_bJni |= Tell(*this, host, "ClearAd"); }

void CJni::ShowAd(char const* host, int placement, std::string const& unitID) {
    if (!unitID.empty()) m_bJni |= Tell(*this, host, "ShowAd", {placement, unitID});
}

void CJni::HideAd(char const* host) { m_bJni |= Tell(*this, host, "HideAd"); }

void CJni::OpenPackageLink(char const* host, std::string const& package) {
    if (!package.empty()) Tell(*this, host, "OpenPackageLink", {package});
}

void CJni::OpenPackageLinkOwn(char const* host) { Tell(*this, host, "OpenPackageLinkOwn"); }

void CJni::ShowTnkFactory(char const* host, std::string const& title) { Tell(*this, host, "ShowTnkFactory", {title}); }

void CJni::PointTnkFactory(char const* host) { Tell(*this, host, "PointTnkFactory"); }

void CJni::IsShowTnkFactory(char const* host) { Tell(*this, host, "IsShowTnkFactory"); }

// The number comes before the text in the signature, so swapping the arguments would look for
// another method. An empty item is still sent.
void CJni::PurchaseTnkFactory(char const* host, int points, std::string const& item) {
    Tell(*this, host, "PurchaseTnkFactory", {points, item});
}

void CJni::AllPointTnkFactory(char const* host) { Tell(*this, host, "AllPointTnkFactory"); }

void CJni::AllInstallTnkFactory(char const* host) { Tell(*this, host, "AllInstallTnkFactory"); }

void CJni::ShowAdfresca(char const* host) { Tell(*this, host, "ShowAdfresca"); }

void CJni::HideAdfresca(char const* host) { Tell(*this, host, "HideAdfresca"); }
