package tumbletop;

import engine.Renderer;
import engine.Utility;
import engine.Window;

/** The one thread on which the library runs, from the opening of the window to its closing. */
final class RenderThread extends Thread {
    /** Graphics drivers count on a native thread's stack, which is larger than a Java thread's. */
    private static final long STACK_BYTES = 16 << 20;

    private static final long SAVE_WAIT_MILLIS = 5000;

    private final Options options;
    private volatile boolean stopRequested;
    private volatile boolean endedWell;

    RenderThread(Options options) {
        super(null, null, "Render", STACK_BYTES);
        this.options = options;
    }

    /** Runs the application to its end. False when it had no window, or failed. */
    boolean runToEnd() throws InterruptedException {
        Runtime.getRuntime().addShutdownHook(new Thread(this::stopAndWait));
        start();
        join();
        return endedWell;
    }

    @Override
    public void run() {
        Utility.setPackageFolder(options.packageFolder());
        if (!Window.open("Tumble Top", options.width(), options.height())) return;
        Window.setIcon("block/icon.png");

        announceSurface();
        // One native call a frame: its return frees the local references that the library made.
        for (long frame = 0; frame < options.frames() && !stopRequested && !Renderer.nativeHasEnded(); frame++) {
            if (Window.pollEvents()) announceSurface();
            Renderer.nativeFrame();
            Window.waitForFrame();
        }
        Renderer.nativePause(); // However it ends, the application saves.
        Window.close();
        endedWell = true;
    }

    private static void announceSurface() {
        Renderer.nativeInit(Window.surfaceWidth(), Window.surfaceHeight());
    }

    /** On Ctrl-C or a logout the game still saves, and no frame runs while the library's objects are destroyed. */
    private void stopAndWait() {
        stopRequested = true;
        try {
            join(SAVE_WAIT_MILLIS);
        } catch (InterruptedException e) {
            currentThread().interrupt();
        }
    }
}
