#pragma once

#include <string>

#include "Engine/JavaVM.h"
#include "Library/Base/Base.h"

/// What one call of a Java method needs. Valid on the thread that looked it up, until its native call returns.
struct tagJniMethodInfo {
    JNIEnv* env = nullptr;
    jclass classID = nullptr;
    jmethodID methodID = nullptr;
};

/// The bridge to the Java host. The host services call static methods of the host's activity class; messages from the
/// host come in through SendDStringMessage and go on to the bridge's delegate.
///
/// Classes are named by their JNI path. The bridge works only on threads that the virtual machine knows, and attaches
/// none. A failure costs one line in the platform log and never leaves a Java exception pending.
class CJni : public CBase {
public:
    /// The one bridge, made on first use.
    static CJni* pcJni();
    ~CJni() override;

    void InitJni() { ClearJni(); }
    void FreeJni() { DelObject(); }

    /// The host-call flag: since it was last cleared, the host was asked for a game-service screen, or to change the
    /// screen or the banner.
    bool IsJni() const { return m_bJni; }
    void ClearJni() { m_bJni = false; }

    void SetJavaVM(JavaVM* vm) { m_pJavaVM = vm; }
    /// Takes the virtual machine from an environment, keeps the environment, and goes on as CreateObject.
    bool SetJni(JNIEnv* env, char const* classPath, char const* fieldSignature);
    /// Fetches the activity object from the class's static field "m_Activity", with the environment that is kept.
    bool CreateObject(char const* classPath, char const* fieldSignature);
    bool CreateJni(char const* classPath, char const* fieldSignature) {
        return CreateObject(classPath, fieldSignature);
    }
    /// A static method, or null. Keeps the environment, and the class as the activity class.
    jmethodID getMethodID(char const* classPath, char const* name, char const* signature);
    /// Unregisters the native methods of the activity class, if one is kept, and lets go of it and its object.
    void DelObject();

    /// The environment of the calling thread.
    bool GetEnv(JNIEnv** env);
    /// A local reference, or null.
    jclass GetClassID(char const* classPath, JNIEnv* env = nullptr);
    /// These two leave `info` unchanged when they fail.
    bool GetStaticMethodInfo(tagJniMethodInfo& info, char const* classPath, char const* name, char const* signature);
    bool GetMethodInfo(tagJniMethodInfo& info, char const* classPath, char const* name, char const* signature);
    /// The string in modified UTF-8; "-" for null.
    std::string jstring2string(jstring text);

    // The host services. `host` is the path of the activity class; texts may be UTF-8 or CP949.

    /// The host's game-service screens.
    void Dashboard(char const* host);
    void Achievement(char const* host);
    void Leaderboard(char const* host);

    /// Reports to the game service.
    void SetAchivement(char const* host, int achievement, int value);
    void SetLeaderboard(char const* host, int leaderboard, int score);
    void SetLeaderboards(char const* host, int leaderboard, int score, int secondValue);

    /// A text file that the host keeps. Nothing happens for a null name or empty content; `content` stays as it was
    /// when the host has no such file.
    void LoadFile(char const* host, char const* name, std::string& content);
    void SaveFile(char const* host, char const* name, std::string const& content);

    /// A dialog with OK, and one with OK and Cancel whose OK ends the application. Both return at once.
    void ShowDialog(char const* host, std::string const& title, std::string const& message);
    void ShowDialogEnd(char const* host, std::string const& title, std::string const& message);

    /// The settings text. False, with `settings` as it was, when the host gave none.
    bool GameType(char const* host, std::string& settings);

    /// The screen.
    void PortraitOrLandscape(char const* host, bool portrait);
    void Portrait(char const* host);
    void Landscape(char const* host);
    void ChangeMultiTouch(char const* host, bool on);

    /// The analytics session. None starts with an empty key.
    void FlurryStart(char const* host, std::string const& key);
    void FlurryEnd(char const* host);

    /// The banner. Nothing happens for an empty unit id.
    void MakeAd(char const* host, int placement, std::string const& unitID);
    void ClearAd(char const* host);
    void ShowAd(char const* host, int placement, std::string const& unitID);
    void HideAd(char const* host);

    /// The store page of an application (nothing for an empty name), or of this one.
    void OpenPackageLink(char const* host, std::string const& package);
    void OpenPackageLinkOwn(char const* host);

    /// The offer wall. Its answers come later, as state messages.
    void ShowTnkFactory(char const* host, std::string const& title);
    void PointTnkFactory(char const* host);
    void IsShowTnkFactory(char const* host);
    void PurchaseTnkFactory(char const* host, int points, std::string const& item);
    void AllPointTnkFactory(char const* host);
    void AllInstallTnkFactory(char const* host);

    /// The in-app message service.
    void ShowAdfresca(char const* host);
    void HideAdfresca(char const* host);

    static JavaVM* m_pJavaVM;

private:
    CJni() { InitJni(); }

    jobject m_pActivity = nullptr;      ///< A global reference.
    jclass m_pActivityClass = nullptr;  ///< A global reference.
    JNIEnv* m_pEnv = nullptr;
    bool m_bJni;
};
