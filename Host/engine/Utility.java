package engine;

/** The library's paths, its log, and the messages that a host sends to the application. */
public final class Utility {
    public static final int LOG_INFO = 4;
    public static final int LOG_ERROR = 6;

    private Utility() {}

    public static native void setPackageFolder(String folder);

    /** The application's own folder, as the bytes of its path. */
    public static native byte[] writablePath();

    public static native void log(int priority, String tag, String text);

    public static native int nativeSetState(int id, String text);

    public static native int nativeSetStateMessage(int id, int value, String text);
}
