package morbrook.qyx.tienlen.dravenik;

import java.io.BufferedReader;
import java.io.IOException;
import java.io.InputStreamReader;
import java.nio.charset.StandardCharsets;

/**
 * Stands in for a phone in library_test.cpp: LibraryDriver ASSETS DATA WIDTH HEIGHT. Each line of its input is one
 * call into the library, and is followed by a frame and a line that tells whether the game still runs.
 */
public final class LibraryDriver {
    private static final float FRAME_SECONDS = 1 / 60f;

    private LibraryDriver() {}

    private static String[] options;

    public static void main(String[] arguments) throws IOException {
        options = arguments;
        start();
        BufferedReader input = new BufferedReader(new InputStreamReader(System.in, StandardCharsets.UTF_8));
        for (String line = input.readLine(); line != null; line = input.readLine()) {
            call(line.split(" "));
            GameActivity.step();
            System.err.println(GameActivity.frame(FRAME_SECONDS) ? "[running]" : "[ended]");
        }
        GameActivity.stop();
    }

    private static void start() {
        int width = Integer.parseInt(options[2]);
        int height = Integer.parseInt(options[3]);
        if (!GameActivity.start(options[0], options[1], width, height, true)) System.exit(1);
    }

    private static void call(String[] words) {
        switch (words[0]) {
            case "restart" -> {
                GameActivity.stop();
                start();
            }
            case "down" -> touch(GameActivity.TOUCH_DOWN, words);
            case "up" -> touch(GameActivity.TOUCH_UP, words);
            case "type" -> GameActivity.type(words[1]);
            case "backspace" -> GameActivity.key(GameActivity.KEY_BACKSPACE);
            case "background" -> GameActivity.toBackground();
            case "foreground" -> GameActivity.toForeground();
            case "frame" -> {}
            default -> throw new IllegalArgumentException(words[0]);
        }
    }

    private static void touch(int action, String[] words) {
        GameActivity.touch(action, Float.parseFloat(words[1]), Float.parseFloat(words[2]));
    }
}
