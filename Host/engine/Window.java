package engine;

/** What a phone's system would do for the host: the window, its events and its dialogs. For the render thread only. */
public final class Window {
    private Window() {}

    /** Opens the window and the sound card. False, with the reason in the log, when there is no display. */
    public static native boolean open(String title, int width, int height);

    /** Gives the window a picture file of the package for its icon. */
    public static native void setIcon(String path);

    public static native void close();

    public static native int surfaceWidth();

    public static native int surfaceHeight();

    /** Turns window, surface and the engine's frame size before it returns, unless they lie that way already. */
    public static native void turn(boolean portrait);

    /** Delivers touches, keys, background and foreground to the engine. True when the surface is new. */
    public static native boolean pollEvents();

    /** Sleeps until the next frame is due. */
    public static native void waitForFrame();

    /** Shows a dialog with OK, and returns at once. */
    public static native void showDialog(String title, String message);

    /** The same with OK and Cancel; OK ends the application. */
    public static native void showExitDialog(String title, String message);
}
