using Engine;

namespace VYRClient;

/// <summary>F2 toggles the cheat list, F3 steps through the debug texts, F4 toggles the debug shapes.</summary>
public sealed class DevKeys : Component, IEachFrame
{
    public void EachFrame()
    {
        if (Input.WentDown(Key.F2) && ZonePlayer.OwnCharacter != null)
            HudUtil.Toggle<WidgetCheat>();
        if (Input.WentDown(Key.F3))
        {
            var next = (int)GameManager.Instance.debugCommand + 1;
            GameManager.Instance.debugCommand = (GameManager.DebugCommand)(next % Enum.GetValues<GameManager.DebugCommand>().Length);
        }
        if (Input.WentDown(Key.F4))
            DebugShapes.IsOn = !DebugShapes.IsOn;
    }
}
