/*
 * Shows no progress bar: both Show methods return null and IsShowUI returns false, so callers must
 * check for null before they set a delegate. The setters neither keep nor call the actions passed
 * to them.
 */
using VYRShareLib;

namespace VYRClient;

public partial class WidgetHudProgress
{
    public static WidgetHudProgress? ShowUI(eUIProgressType type, int zId, int charId, bool motion, bool showEnterMsg, bool isBackground, float seconds) => null; // TODO(Hud)
    public static bool IsShowUI() => false; // TODO(Hud)
    public void SetEndProgressFunction(Action? action) { } // TODO(Hud)
    public void SetDeactiveProgressFunction(Action? action) { } // TODO(Hud)
    public static WidgetHudProgress? ShowCollectableCollectionUI(int zId, int charId) => null; // TODO(Hud)
    public static void HideCollectableCollectionUI() { } // TODO(Hud)
    public void SetCollectedDelegate(Action<int, int> collected) { } // TODO(Hud)
}

public enum eUIProgressType { None, EnterLatiumDungeon, CollectioninQuest, Collectable } // TODO(Hud)
