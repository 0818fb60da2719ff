package morbrook.qyx.tienlen.dravenik;

import java.util.ArrayDeque;
import java.util.List;
import java.util.NoSuchElementException;
import java.util.Queue;
import java.util.concurrent.locks.LockSupport;

/**
 * Runs the game on a desktop, through the same entries that a phone uses. The engine opens the window and reads
 * its mouse and keyboard. app/main.cpp starts this class; so does plain java:
 *
 * <pre>java -cp CLASSES -Dgame.library=LIBRARY morbrook.qyx.tienlen.dravenik.DesktopHost OPTIONS</pre>
 */
public final class DesktopHost {
    private static final String USAGE =
            "Options: --assets FOLDER --data FOLDER [--size WIDTHxHEIGHT] [--seconds UNTIL_IT_CLOSES] [--trace]";
    private static final double NANOS_PER_SECOND = 1e9;
    private static final long FRAME_NANOS = (long) Math.ceil(NANOS_PER_SECOND / 60);

    private String assets;
    private String data;
    private int width = 1280;
    private int height = 720;
    private double seconds = Double.POSITIVE_INFINITY;
    private boolean isTracing;

    private DesktopHost() {}

    public static void main(String[] arguments) {
        System.exit(run(arguments));
    }

    /** Plays until the game quits, and gives back the exit status. */
    static int run(String[] arguments) {
        DesktopHost host = new DesktopHost();
        if (!host.read(new ArrayDeque<>(List.of(arguments)))) {
            System.err.println(USAGE);
            return 2;
        }
        if (!GameActivity.start(host.assets, host.data, host.width, host.height, host.isTracing)) return 1;
        host.runFrames();
        GameActivity.stop();
        return 0;
    }

    private boolean read(Queue<String> arguments) {
        try {
            while (!arguments.isEmpty()) {
                switch (arguments.remove()) {
                    case "--assets" -> assets = arguments.remove();
                    case "--data" -> data = arguments.remove();
                    case "--size" -> readSize(arguments.remove());
                    case "--seconds" -> seconds = Double.parseDouble(arguments.remove());
                    case "--trace" -> isTracing = true;
                    default -> {
                        return false;
                    }
                }
            }
        } catch (NoSuchElementException | NumberFormatException badValue) {
            return false;
        }
        return assets != null && data != null && width > 0 && height > 0;
    }

    private void readSize(String size) {
        int cross = Math.max(size.indexOf('x'), 0);
        width = Integer.parseInt(size.substring(0, cross));
        height = Integer.parseInt(size.substring(cross + 1));
    }

    /** At most 60 frames a second, whether or not the driver waits for the screen. A late frame isn't made up for. */
    private void runFrames() {
        long start = System.nanoTime();
        long last = start;
        long due = start;
        while ((last - start) / NANOS_PER_SECOND < seconds) {
            long now = System.nanoTime();
            GameActivity.step();
            if (!GameActivity.frame((float) ((now - last) / NANOS_PER_SECOND))) return;
            last = now;
            due = Math.max(due + FRAME_NANOS, System.nanoTime());
            while (System.nanoTime() < due) LockSupport.parkNanos(due - System.nanoTime());
        }
    }
}
