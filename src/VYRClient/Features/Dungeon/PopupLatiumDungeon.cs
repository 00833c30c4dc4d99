/*
 * Holds empty bodies for the popup's entry points and event handlers: calls to them have no
 * effect, and IsShowUI answers false whatever was opened before.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

public partial class PopupLatiumDungeon : UIPopup1
{
    public static void EnterDungeonAfterProgressEnd() { } // TODO(Dungeon)
    public static void DeactiveProgressing() { } // TODO(Dungeon)
    public override void Refresh() { } // TODO(Dungeon)
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { } // TODO(Dungeon)
    protected override void OnInit() { } // TODO(Dungeon)

    public static bool IsShowUI() => false; // TODO(Dungeon)
    public static void Open(int npcZId, int[]? enterZoneIds) { } // TODO(Dungeon)
}
