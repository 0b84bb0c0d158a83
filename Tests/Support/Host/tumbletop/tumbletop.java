package tumbletop;

import engine.Window;
import java.util.ArrayList;
import java.util.List;
import java.util.StringJoiner;

/** A host activity that records its calls. Tests reach it through JavaHost.h. */
public final class tumbletop {
    public static tumbletop m_Activity;

    private static final List<String> calls = new ArrayList<>();
    private static String answer;
    private static boolean throwing;

    private tumbletop() {}

    static void reset() {
        m_Activity = new tumbletop();
        calls.clear();
        answer = null;
        throwing = false;
    }

    static void setAnswer(String text) { answer = text; }
    static void setThrowing(boolean on) { throwing = on; }

    /** The oldest call, which is then forgotten; null when there is none. */
    static String takeCall() { return calls.isEmpty() ? null : calls.remove(0); }

    private static void note(String method, Object... arguments) {
        StringJoiner call = new StringJoiner(", ", method + "(", ")");
        for (Object argument : arguments) call.add(String.valueOf(argument));
        calls.add(call.toString());
        if (throwing) throw new IllegalStateException(method);
    }

    public static native int nativeSetState(int id, String text);

    public static native int nativeSetStateMessage(int id, int value, String text);

    public static native boolean nativeInitializeSelection();

    public static String GameType() {
        note("GameType");
        return answer;
    }

    public static String LoadFile(String name) {
        note("LoadFile", name);
        return answer;
    }

    // The first scene is built right after these, so they turn the window as every host does.

    public static void PortraitOrLandscape(boolean portrait) {
        note("PortraitOrLandscape", portrait);
        Window.turn(portrait);
    }

    public static void Portrait() {
        note("Portrait");
        Window.turn(true);
    }

    public static void Landscape() {
        note("Landscape");
        Window.turn(false);
    }

    public static void DashBoard() { note("DashBoard"); }
    public static void Achievement() { note("Achievement"); }
    public static void Leaderboard() { note("Leaderboard"); }
    public static void SetAchivement(int achievement, int value) { note("SetAchivement", achievement, value); }
    public static void SetLeaderboard(int leaderboard, int score) { note("SetLeaderboard", leaderboard, score); }
    public static void SetLeaderboards(int leaderboard, int score, int secondValue) {
        note("SetLeaderboards", leaderboard, score, secondValue);
    }

    public static void ChangeMultiTouch(boolean on) { note("ChangeMultiTouch", on); }

    public static void FlurryStart(String key) { note("FlurryStart", key); }
    public static void FlurryEnd() { note("FlurryEnd"); }

    public static void MakeAd(int placement, String unitId) { note("MakeAd", placement, unitId); }
    public static void ClearAd() { note("ClearAd"); }
    public static void ShowAd(int placement, String unitId) { note("ShowAd", placement, unitId); }
    public static void HideAd() { note("HideAd"); }

    public static void ShowTnkFactory(String title) { note("ShowTnkFactory", title); }
    public static void PointTnkFactory() { note("PointTnkFactory"); }
    public static void IsShowTnkFactory() { note("IsShowTnkFactory"); }
    public static void PurchaseTnkFactory(int points, String item) { note("PurchaseTnkFactory", points, item); }
    public static void AllPointTnkFactory() { note("AllPointTnkFactory"); }
    public static void AllInstallTnkFactory() { note("AllInstallTnkFactory"); }

    public static void ShowAdfresca() { note("ShowAdfresca"); }
    public static void HideAdfresca() { note("HideAdfresca"); }

    public static void SaveFile(String name, String content) { note("SaveFile", name, content); }
    public static void ShowDialog(String title, String message) { note("ShowDialog", title, message); }
    public static void ShowDialogEnd(String title, String message) { note("ShowDialogEnd", title, message); }

    public static void OpenPackageLink(String name) { note("OpenPackageLink", name); }
    public static void OpenPackageLinkOwn() { note("OpenPackageLinkOwn"); }
}
