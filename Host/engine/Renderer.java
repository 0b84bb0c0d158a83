package engine;

/**
 * The engine's entry points, the same on every host. All of them belong to the one render thread.
 *
 * <p>Places are pixels of the surface, counted from its top-left corner. On a desktop the window's own events take the
 * place of the calls for touches, keys and text.
 */
public final class Renderer {
    public static final int TOUCH_BEGAN = 0;
    public static final int TOUCH_MOVED = 1;
    public static final int TOUCH_ENDED = 2;
    public static final int TOUCH_CANCELLED = 3;

    public static final int KEY_BACK = 0;
    public static final int KEY_MENU = 1;

    private Renderer() {}

    /** There is a surface: the first call starts the application, later ones restore its pictures. */
    public static native void nativeInit(int width, int height);

    public static native void nativeFrame();

    /** Into the background: the application saves. */
    public static native void nativePause();

    public static native void nativeResume();

    /** Whether the application is over: the host is to end its process, since a new start in it would end at once. */
    public static native boolean nativeHasEnded();

    /** One event of one or more fingers; the arrays have one entry for each. */
    public static native void nativeTouches(int phase, int[] ids, float[] xs, float[] ys);

    public static native void nativeKey(int key);

    public static native void nativeTypeText(String text);

    public static native void nativeDeleteBackward();

    /** The screen keyboard is about to show or to hide in that rectangle. */
    public static native void nativeKeyboard(boolean coming, float left, float top, float width, float height);
}
