package morbrook.qyx.tienlen.dravenik;

import java.io.IOException;
import java.net.NetworkInterface;
import java.net.SocketException;
import java.nio.charset.StandardCharsets;
import java.nio.file.Files;
import java.nio.file.Path;
import java.util.ArrayDeque;
import java.util.ArrayList;
import java.util.Collections;
import java.util.HashMap;
import java.util.List;
import java.util.Locale;
import java.util.Map;
import java.util.Queue;
import java.util.UUID;
import java.util.concurrent.ConcurrentLinkedQueue;
import java.util.regex.Matcher;
import java.util.regex.Pattern;

/** The app's activity on a desktop: it answers what a desktop knows, and logs what it can't do. */
public final class GameActivity {
    static {
        String library = System.getProperty("game.library", "");
        if (!library.isEmpty()) System.load(library);
    }

    // The library's entries. The thread that calls start is the game's main thread, and makes all other calls.

    static final int TOUCH_DOWN = 0, TOUCH_MOVE = 1, TOUCH_UP = 2, TOUCH_CANCEL = 3;
    static final int KEY_BACK = 0, KEY_ENTER = 1, KEY_BACKSPACE = 2;

    /** Once in a process. The size is the screen's, in pixels. False if the game can't run. */
    static native boolean start(String assets, String writableFolder, int width, int height, boolean isTracing);

    /** Steps and draws one frame, so many seconds after the last. False once the game has quit. */
    static native boolean frame(float seconds);

    static native void stop();

    /** In pixels from the upper left corner. Touches, keys and text wait for the next frame. */
    static native void touch(int action, float x, float y);

    static native void key(int key);

    static native void type(String text);

    static native void toBackground();

    static native void toForeground();

    /** Tells the game something. */
    static native void androidCallC(int code, String text);

    private record Said(int code, String text) {}

    private static final int CALLS_KEPT = 10_000;

    private static final ArrayDeque<String[]> calls = new ArrayDeque<>();
    private static final Map<Integer, Queue<Said>> scripted = new HashMap<>();
    private static final Queue<Runnable> forMainThread = new ConcurrentLinkedQueue<>();

    /** The requests by their numbers. */
    private static void serve(int function, List<String> params) {
        switch (function) {
            case 1 -> androidCallC(1, deviceId());
            case 9 -> androidCallC(5, hasNetwork() ? "1" : "0");
            case 11 -> androidCallC(15, System.getProperty("os.version"));
            case 16 -> androidCallC(16, GameActivity.class.getPackageName());
            case 201 -> androidCallC(17, "1.00");
            case 6636 -> androidCallC(6636, Locale.getDefault().getLanguage() + ";"
                    + System.getProperty("os.arch") + ";" + System.getProperty("os.name"));
            case 6957 -> {
                openPage(params.get(0));
                // The page has a window of its own, so the game needs no closing of it: it goes on at once.
                forMainThread.add(() -> androidCallC(6957, ""));
            }
            case 401 -> refuseToShare(401);
            case 402 -> sharePicture();
            case 502 -> refuseToShare(403);
            case 8 -> buy(params.get(0));
            case 2, 3, 21, 105, 108, 124, 222, 567, 10305, 140317 -> {}
            case 69 -> missing("telephone");
            case 109 -> missing("rewarded video");
            case 131, 202, 500, 501, 4020, 6955, 29692, 1432017 -> missing("social network");
            case 600, 601, 602 -> missing("voice recorder");
            case 678, 1000 -> missing("notification");
            case 6954 -> missing("number check");
            case 6956 -> missing("picture chooser");
            default -> log("unknown request " + function);
        }
    }

    private static void missing(String what) {
        log("a desktop has no " + what);
    }

    private static void refuseToShare(int answerCode) {
        log("nothing can be shared");
        forMainThread.add(() -> androidCallC(answerCode, "-1"));
    }

    /** Beside the practice servers it stands in for the social network. They tell that nothing was posted. */
    private static void sharePicture() {
        if (!isPractice()) {
            refuseToShare(403);
            return;
        }
        forMainThread.add(() -> androidCallC(403, "1"));
    }

    /** Stands in for the store, with a proof of payment that only the practice servers accept. */
    private static void buy(String product) {
        if (!isPractice() || !product.matches("[\\w.]+")) {
            log("a desktop has no store");
            return;
        }
        String proof = "{\"signedData\":\"{\\\"productId\\\":\\\"%s\\\"}\",\"signature\":\"practice-%s\"}"
                .formatted(product, UUID.randomUUID());
        forMainThread.add(() -> androidCallC(66, proof));
    }

    private GameActivity() {}

    // What the game calls.

    static void callOut(String json) {
        record("callOut", json);
        Matcher name = FUNCTION.matcher(json);
        if (!name.find()) return;
        int function = Integer.parseInt(name.group(1));
        Queue<Said> script = scripted.get(function);
        if (script != null) {
            Said next = script.size() > 1 ? script.remove() : script.peek();
            if (next.code >= 0) androidCallC(next.code, next.text);
            return;
        }
        serve(function, params(json, name.end()));
    }

    static void showInformDialog(String title, String text) {
        record("showInformDialog", title, text);
        log(title + ": " + text);
    }

    static void openVideo(String text) {
        record("openVideo", text);
    }

    static void closeVideo(String text) {
        record("closeVideo", text);
    }

    // What the host calls.

    static void step() {
        for (int count = forMainThread.size(); count > 0; --count) forMainThread.remove().run();
    }

    static String[][] calls() {
        return calls.toArray(new String[0][]);
    }

    static void forgetCalls() {
        calls.clear();
    }

    static void answer(int function, int code, String text) {
        scripted.computeIfAbsent(function, any -> new ArrayDeque<>()).add(new Said(code, text));
    }

    static String text(byte[] utf8) {
        return new String(utf8, StandardCharsets.UTF_8);
    }

    // What the device knows.

    private static String deviceId() {
        String machine = System.getProperty("user.name");
        try {
            machine += Files.readString(Path.of("/etc/machine-id"));
        } catch (IOException none) {
            // The user's name must do.
        }
        return UUID.nameUUIDFromBytes(machine.getBytes(StandardCharsets.UTF_8)).toString().replace("-", "");
    }

    /** Tests and ./run have their servers on this machine. */
    private static boolean isPractice() {
        return Boolean.getBoolean("game.practice") || System.getenv("PRACTICE_TABLES") != null;
    }

    private static boolean hasNetwork() {
        if (isPractice()) return true;
        try {
            for (NetworkInterface each : Collections.list(NetworkInterface.getNetworkInterfaces())) {
                if (each.isUp() && !each.isLoopback()) return true;
            }
        } catch (SocketException none) {
            return false;
        }
        return false;
    }

    private static void openPage(String address) {
        if (!address.matches("https?://.*")) return;
        try {
            new ProcessBuilder("xdg-open", address).inheritIO().start();
        } catch (IOException none) {
            log("no browser for a web page");
        }
    }

    // The game's requests are {"functionName":108,"params":["1"]}, without spaces.

    private static final Pattern FUNCTION = Pattern.compile("^\\{\"functionName\":(\\d{1,9}),\"params\":\\[");
    private static final Pattern TEXT = Pattern.compile("\"((?:[^\"\\\\]|\\\\.)*+)\"");
    private static final Pattern ESCAPE = Pattern.compile("\\\\(?:u([0-9a-fA-F]{4})|(.))");

    private static List<String> params(String json, int from) {
        List<String> params = new ArrayList<>();
        Matcher text = TEXT.matcher(json).region(from, json.length());
        while (text.find()) params.add(ESCAPE.matcher(text.group(1)).replaceAll(GameActivity::unescape));
        return params;
    }

    private static String unescape(java.util.regex.MatchResult escape) {
        String hex = escape.group(1);
        int control = hex == null ? "bfnrt".indexOf(escape.group(2)) : -1;
        String plain = hex != null ? String.valueOf((char) Integer.parseInt(hex, 16))
                : control >= 0 ? String.valueOf("\b\f\n\r\t".charAt(control)) : escape.group(2);
        return Matcher.quoteReplacement(plain);
    }

    private static void record(String... call) {
        if (calls.size() == CALLS_KEPT) calls.removeFirst();
        calls.add(call);
    }

    private static void log(String line) {
        System.err.println("Activity: " + line);
    }
}
