/*
 * Lets callers ask about a spawn boss, but sends no request.
 */
namespace VYRClient;

public partial class WidgetMenu
{
    public static void RequestToServerHasSpawnBoss() { } // TODO(Hud)
}
