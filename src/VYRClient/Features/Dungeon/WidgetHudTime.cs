/*
 * A HUD widget whose methods have empty bodies, so calling them changes nothing on screen. Its one
 * field is an optional colour that derived classes can reach, and OnTime is the hook they can
 * override.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

public partial class WidgetHudTime : UIVYRWidget
{
    public void StartGuildRaid(int remainTimeSec, string title, string monsterName, string? timeDesc = null) { } // TODO(Dungeon)
    public override void Refresh() { } // TODO(Dungeon)
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { } // TODO(Dungeon)
    protected override void OnInit() { } // TODO(Dungeon)
    protected Color? colorTheme; // TODO(Dungeon)
    public void CheckOverallPosition() { } // TODO(Dungeon)
    public void ResetShift() { } // TODO(Dungeon)
    protected virtual void OnTime(int totalTimeSec) { } // TODO(Dungeon)
}
