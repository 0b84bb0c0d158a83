/*
 * Looks up Java classes and methods through JNI and holds global references to the activity's
 * class and object. The virtual machine must be set first, by SetJni or SetJavaVM, because
 * ThreadEnv gets the environment of the calling thread from it. Class, method and field lookups
 * pass through Cleared, and references that must outlive the native call pass through Keep.
 * FindMethod serves static and instance methods alike and hands its class reference on to the
 * caller.
 */
#include "Library/Base/Java/Jni.h"

#include <jni.h>

#include "Engine/HostClasses.h"
#include "Library/Base/Files/ErrorLog.h"

namespace {

/// Null on a thread that the virtual machine doesn't know.
JNIEnv* ThreadEnv() {
    void* env = nullptr;
    bool const known = CJni::m_pJavaVM && CJni::m_pJavaVM->GetEnv(&env, JNI_VERSION_1_4) == JNI_OK;
    return known ? static_cast<JNIEnv*>(env) : nullptr;
}

/// The result of a lookup. A failed one leaves an exception pending, which would end the application at the next call.
template <class Handle>
Handle Cleared(JNIEnv* env, Handle found) {
    env->ExceptionClear();
    return found;
}

/// Turns a local reference, or null, into the global one that `kept` holds.
template <class Reference>
void Keep(JNIEnv* env, Reference& kept, jobject local) {
    env->DeleteGlobalRef(kept);
    kept = static_cast<Reference>(env->NewGlobalRef(local));
    env->DeleteLocalRef(local);
}

// Which JNI lookup to use, and the words for it in the log.
struct MethodKind {
    jmethodID (JNIEnv::*find)(jclass, char const*, char const*);
    char const* name;
};

bool FindMethod(CJni& bridge, MethodKind kind, tagJniMethodInfo& info, char const* classPath, char const* name,
                char const* signature) {
    JNIEnv* env = nullptr;
    if (!bridge.GetEnv(&env)) return false;
    jclass classID = bridge.GetClassID(classPath, env);
    if (!classID) return false;

    jmethodID methodID = Cleared(env, (env->*kind.find)(classID, name, signature));
    if (!methodID) {
        ErrorLog::Write_Platform("Failed to find %s id of %s", kind.name, name);
        // Only a failure releases the class here; on success the local reference goes out in
        // `info` and is the caller's to delete.
        env->DeleteLocalRef(classID);
        return false;
    }
    info = {env, classID, methodID};
    return true;
}

}  // namespace

// Shared by all threads, unlike an environment, which belongs to one thread.
JavaVM* CJni::m_pJavaVM = nullptr;

CJni* CJni::pcJni() {
    // Destroyed at process exit, which runs DelObject through the destructor.
    static CJni bridge;
    return &bridge;
}

CJni::~CJni() { FreeJni(); }

bool CJni::SetJni(JNIEnv* env, char const* classPath, char const* fieldSignature) {
    if (!env) return false;
    int const code = env->GetJavaVM(&m_pJavaVM);
    if (!m_pJavaVM) {
        ErrorLog::Write_Platform("Error GetJavaVM %d", code);
        return false;
    }
    m_pEnv = ThreadEnv();
    return CreateObject(classPath, fieldSignature);
}

// Has to run on the thread that m_pEnv belongs to. The class is replaced before the field is
// looked up, so when the field is missing the new class stays kept and m_pActivity is still the
// earlier one.
bool CJni::CreateObject(char const* classPath, char const* fieldSignature) {
    if (!m_pEnv) return false;

    Keep(m_pEnv, m_pActivityClass, Cleared(m_pEnv, m_pEnv->FindClass(classPath)));
    if (!m_pActivityClass) {
        ErrorLog::Write_Platform("Error FindClass %s", classPath);
        return false;
    }
    jfieldID field = Cleared(m_pEnv, m_pEnv->GetStaticFieldID(m_pActivityClass, "m_Activity", fieldSignature));
    if (!field) {
        ErrorLog::Write_Platform("Error Unable to get activity field m_Activity %s, %d", fieldSignature, 0);
        return false;
    }
    // Null if the host hasn't filled the field yet; the call then fails, and a later one can
    // succeed.
    Keep(m_pEnv, m_pActivity, m_pEnv->GetStaticObjectField(m_pActivityClass, field));
    if (!m_pActivity) ErrorLog::Write_Platform("Error Unable to get activity object m_Activity");
    return m_pActivity != nullptr;
}

// The class found here replaces the activity class, so a later DelObject unregisters the natives
// of this one. The global reference also keeps the class loaded, without which the method id would
// lose its validity.
jmethodID CJni::getMethodID(char const* classPath, char const* name, char const* signature) {
    if (!GetEnv(&m_pEnv)) return nullptr;
    Keep(m_pEnv, m_pActivityClass, GetClassID(classPath, m_pEnv));
    if (!m_pActivityClass) return nullptr;

    jmethodID methodID = Cleared(m_pEnv, m_pEnv->GetStaticMethodID(m_pActivityClass, name, signature));
    if (!methodID) ErrorLog::Write_Platform("get method id of %s error", name);
    return methodID;
}

// A second call returns at once, since the first leaves no class behind.
void CJni::DelObject() {
    if (!m_pEnv || !m_pActivityClass) return;
    // Not the environment that is kept: this also runs at process exit, on any thread, with the machine perhaps gone.
    JNIEnv* env = ThreadEnv();
    if (!env) return;

    // Must come before the class reference is let go, as it needs the class.
    env->UnregisterNatives(m_pActivityClass);
    Keep(env, m_pActivityClass, nullptr);
    Keep(env, m_pActivity, nullptr);
}

// Writes to `env` only on success, so getMethodID keeps its earlier environment when this fails.
bool CJni::GetEnv(JNIEnv** env) {
    void* current = ThreadEnv();
    if (!current) {
        ErrorLog::Write_Platform("Failed to get the environment using GetEnv()");
        return false;
    }
    // The thread is known at this point, so attaching changes nothing and just gives its
    // environment again.
    if (m_pJavaVM->AttachCurrentThread(&current, nullptr) < 0) {
        ErrorLog::Write_Platform("Failed to get the environment using AttachCurrentThread()");
        return false;
    }
    *env = static_cast<JNIEnv*>(current);
    return true;
}

// The caller owns the local reference and should delete it, or pass it to Keep, when many lookups
// happen within one native call.
jclass CJni::GetClassID(char const* classPath, JNIEnv* env) {
    if (!env && !GetEnv(&env)) return nullptr;
    jclass classID = Cleared(env, env->FindClass(classPath));
    if (!classID) ErrorLog::Write_Platform("Failed to find class of %s", classPath);
    return classID;
}

bool CJni::GetStaticMethodInfo(tagJniMethodInfo& info, char const* classPath, char const* name, char const* signature) {
    return FindMethod(*this, {&JNIEnv::GetStaticMethodID, "static method"}, info, classPath, name, signature);
}

bool CJni::GetMethodInfo(tagJniMethodInfo& info, char const* classPath, char const* name, char const* signature) {
    return FindMethod(*this, {&JNIEnv::GetMethodID, "method"}, info, classPath, name, signature);
}

// A null string and a missing environment can be told apart: the first gives "-", the second an
// empty text.
std::string CJni::jstring2string(jstring text) {
    if (!text) return "-";
    JNIEnv* env = nullptr;
    if (!GetEnv(&env)) {
        ErrorLog::Write_Platform("Jnijstring2string");
        return {};
    }
    return engine::fromJavaString(env, text);
}
