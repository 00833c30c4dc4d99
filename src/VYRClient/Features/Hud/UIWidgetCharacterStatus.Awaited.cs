/*
 * Accepts a damaged character and its health, and does nothing.
 */
namespace VYRClient;

public partial class UIWidgetCharacterStatus
{
    public static void SetHUDTargetHP(ZoneCharacterControl damaged, int hp) { } // TODO(Hud)
}
