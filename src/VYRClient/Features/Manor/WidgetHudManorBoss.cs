/*
 * Accepts a character id and a number of seconds and does nothing with them.
 */
namespace VYRClient;

public static class WidgetHudManorBoss
{
    public static void Show(int charId, float seconds) { } // TODO(Manor)
}
