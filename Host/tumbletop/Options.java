package tumbletop;

import java.net.URISyntaxException;
import java.nio.file.Files;
import java.nio.file.Path;
import java.util.regex.Matcher;
import java.util.regex.Pattern;

/**
 * How the host was started: {@code java [-Dtumbletop.NAME=VALUE ...] -jar tumbletop.jar [settings]}.
 *
 * @param settings the settings text for the library
 * @param width of the surface; {@code tumbletop.size}, as in "960x640"
 * @param height of the surface
 * @param packageFolder {@code tumbletop.package}: the folder of pictures and sounds
 * @param frames {@code tumbletop.frames}: the host ends after so many
 * @param storeUrl {@code tumbletop.store}: the address of a store page up to the package name, or null without a store
 */
record Options(String settings, int width, int height, String packageFolder, long frames, String storeUrl) {
    private static final String DEFAULT_SETTINGS = "gametype=15|language=0|equipmenttype=0|testtype=0";
    private static final String SETTING = "(gametype|language|equipmenttype|testtype)=\\d{1,9}";

    /** Throws an IllegalArgumentException that tells the user what is wrong. */
    static Options read(String[] arguments) throws URISyntaxException {
        String settings = arguments.length == 0 || arguments[0].isEmpty() ? DEFAULT_SETTINGS : arguments[0];
        if (arguments.length > 1 || !settings.matches(SETTING + "(\\|" + SETTING + ")*")) {
            throw new IllegalArgumentException("give the settings as one text, as in '" + DEFAULT_SETTINGS + "'");
        }
        Matcher size = property("tumbletop.size", "960x640", "([1-9]\\d{0,3})x([1-9]\\d{0,3})", "WIDTHxHEIGHT");
        String frames = property("tumbletop.frames", "", "\\d{0,18}", "a number").group();
        return new Options(
                settings,
                Integer.parseInt(size.group(1)),
                Integer.parseInt(size.group(2)),
                findPackage(),
                frames.isEmpty() ? Long.MAX_VALUE : Long.parseLong(frames),
                System.getProperty("tumbletop.store"));
    }

    /** Unless one is given, the project's: the program starts in its root, or its jar lies in its build/release. */
    private static String findPackage() throws URISyntaxException {
        String given = System.getProperty("tumbletop.package");
        Path folder = Path.of(given != null ? given : "Resources");
        if (given == null && !Files.isDirectory(folder)) folder = tumbletop.besideJar("../../Resources");
        if (!Files.isDirectory(folder)) {
            throw new IllegalArgumentException("its pictures and sounds are missing: there is no folder " + folder);
        }
        return folder.toString();
    }

    private static Matcher property(String name, String preset, String form, String formInWords) {
        Matcher value = Pattern.compile(form).matcher(System.getProperty(name, preset));
        if (!value.matches()) throw new IllegalArgumentException(name + " must be " + formInWords);
        return value;
    }
}
