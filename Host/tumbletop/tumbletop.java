package tumbletop;

import engine.Utility;
import engine.Window;
import java.io.IOException;
import java.net.URISyntaxException;
import java.nio.file.Path;

/**
 * The host activity on a desktop: it loads the library, runs it in a window, and serves its calls.
 *
 * <p>The library finds this class, its field and its services by their names, so those are fixed. It calls them on the
 * render thread.
 */
public final class tumbletop {
    public static tumbletop m_Activity;

    private static final String LOG_TAG = "Host";

    private final Options options;

    private tumbletop(Options options) { this.options = options; }

    /** See {@link Options} for the command line. */
    public static void main(String[] arguments) throws InterruptedException, URISyntaxException {
        try {
            m_Activity = new tumbletop(Options.read(arguments));
            System.load(besideJar(System.mapLibraryName("tumbletop")).toString());
        } catch (IllegalArgumentException | UnsatisfiedLinkError e) {
            System.err.println("Tumble Top can't start: " + e.getMessage());
            System.exit(2);
        }
        if (!new RenderThread(m_Activity.options).runToEnd()) System.exit(1);
    }

    /** A path seen from the folder in which the jar and the library lie. */
    static Path besideJar(String path) throws URISyntaxException {
        return Path.of(tumbletop.class.getProtectionDomain().getCodeSource().getLocation().toURI()).resolveSibling(path);
    }

    public static native int nativeSetState(int id, String text);

    public static native int nativeSetStateMessage(int id, int value, String text);

    public static native boolean nativeInitializeSelection();

    // The services that a desktop has.

    public static String GameType() { return m_Activity.options.settings(); }

    public static void ShowDialog(String title, String message) { Window.showDialog(title, message); }
    public static void ShowDialogEnd(String title, String message) { Window.showExitDialog(title, message); }

    public static void PortraitOrLandscape(boolean portrait) { Window.turn(portrait); }
    public static void Portrait() { Window.turn(true); }
    public static void Landscape() { Window.turn(false); }

    public static String LoadFile(String name) {
        try {
            return FileStore.load(name);
        } catch (IOException e) {
            failed("LoadFile " + name, e);
            return null;
        }
    }

    public static void SaveFile(String name, String content) {
        try {
            FileStore.save(name, content);
        } catch (IOException e) {
            failed("SaveFile " + name, e);
        }
    }

    public static void OpenPackageLink(String name) { openStorePage("OpenPackageLink", name); }
    public static void OpenPackageLinkOwn() { openStorePage("OpenPackageLinkOwn", tumbletop.class.getPackageName()); }

    private static void openStorePage(String service, String packageName) {
        String store = m_Activity.options.storeUrl();
        if (store == null) {
            absent(service);
            return;
        }
        try {
            if (!packageName.matches("\\w[\\w.]*")) throw new IOException("not a package name");
            new ProcessBuilder("xdg-open", store + packageName).inheritIO().start();
        } catch (IOException e) {
            failed(service, e);
        }
    }

    // The services that live on a phone alone. Their arguments stay out of the log: keys and unit ids are secrets.

    public static void DashBoard() { absent("DashBoard"); }
    public static void Achievement() { absent("Achievement"); }
    public static void Leaderboard() { absent("Leaderboard"); }
    public static void SetAchivement(int achievement, int value) { absent("SetAchivement"); }
    public static void SetLeaderboard(int leaderboard, int score) { absent("SetLeaderboard"); }
    public static void SetLeaderboards(int leaderboard, int score, int secondValue) { absent("SetLeaderboards"); }

    public static void ChangeMultiTouch(boolean on) { absent("ChangeMultiTouch"); }

    public static void FlurryStart(String key) { absent("FlurryStart"); }
    public static void FlurryEnd() { absent("FlurryEnd"); }

    public static void MakeAd(int placement, String unitId) { absent("MakeAd"); }
    public static void ClearAd() { absent("ClearAd"); }
    public static void ShowAd(int placement, String unitId) { absent("ShowAd"); }
    public static void HideAd() { absent("HideAd"); }

    public static void ShowTnkFactory(String title) { absent("ShowTnkFactory"); }
    public static void PointTnkFactory() { absent("PointTnkFactory"); }
    public static void IsShowTnkFactory() { absent("IsShowTnkFactory"); }
    public static void PurchaseTnkFactory(int points, String item) { absent("PurchaseTnkFactory"); }
    public static void AllPointTnkFactory() { absent("AllPointTnkFactory"); }
    public static void AllInstallTnkFactory() { absent("AllInstallTnkFactory"); }

    public static void ShowAdfresca() { absent("ShowAdfresca"); }
    public static void HideAdfresca() { absent("HideAdfresca"); }

    private static void absent(String service) {
        Utility.log(Utility.LOG_INFO, LOG_TAG, service.concat(": this host has no such service"));
    }

    private static void failed(String what, IOException reason) {
        Utility.log(Utility.LOG_ERROR, LOG_TAG, what + " failed: " + reason);
    }
}
