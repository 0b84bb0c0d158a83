#pragma once

// The handles of <jni.h>, for headers that only pass them on.
struct JavaVM_;
struct JNIEnv_;
class _jobject;
class _jclass;
class _jstring;
struct _jmethodID;
using JavaVM = JavaVM_;
using JNIEnv = JNIEnv_;
using jobject = _jobject*;
using jclass = _jclass*;
using jstring = _jstring*;
using jmethodID = _jmethodID*;

/// The virtual machine that hosts the library.
namespace engine {

/// Handed over at library load. Null until then.
void setJavaVM(JavaVM* vm);
JavaVM* javaVM();

}  // namespace engine
