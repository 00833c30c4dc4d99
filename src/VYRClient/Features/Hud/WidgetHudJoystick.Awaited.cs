/*
 * Offers no joystick: CreateJoystick returns null, so callers must handle null.
 */
using System.Numerics;

namespace VYRClient;

public partial class WidgetHudJoystick
{
    public Vector3 direction; // TODO(Hud)
    public static WidgetHudJoystick? CreateJoystick() => null; // TODO(Hud)
}
