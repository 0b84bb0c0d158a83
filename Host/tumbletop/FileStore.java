package tumbletop;

import engine.Utility;
import java.io.IOException;
import java.nio.charset.StandardCharsets;
import java.nio.file.Files;
import java.nio.file.InvalidPathException;
import java.nio.file.Path;
import java.nio.file.StandardCopyOption;
import java.nio.file.StandardOpenOption;

/** Named text files, in a folder of their own under the application's. */
final class FileStore {
    private FileStore() {}

    /** Null when there is no such file. */
    static String load(String name) throws IOException {
        Path file = fileOf(name);
        return Files.exists(file) ? Files.readString(file) : null;
    }

    /** A save that fails leaves the old content. */
    static void save(String name, String content) throws IOException {
        Path file = fileOf(name);
        Path fresh = Files.createTempFile(Files.createDirectories(file.getParent()), ".", ".new");
        try {
            Files.writeString(fresh, content, StandardOpenOption.WRITE, StandardOpenOption.SYNC);
            Files.move(fresh, file, StandardCopyOption.ATOMIC_MOVE);
        } finally {
            Files.deleteIfExists(fresh);
        }
    }

    private static Path fileOf(String name) throws IOException {
        if (name.isEmpty() || name.equals(".") || name.equals("..") || name.contains("/") || name.contains("\\")) {
            throw new IOException("not a plain file name");
        }
        try {
            return Path.of(new String(Utility.writablePath(), StandardCharsets.UTF_8), "host", name);
        } catch (InvalidPathException e) {
            throw new IOException(e.getReason(), e);
        }
    }
}
