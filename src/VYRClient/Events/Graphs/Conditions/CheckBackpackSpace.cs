using Engine;

namespace VYRClient;

/// <summary>Whether the backpack has a free place. The player is told once that the scene waits for one.</summary>
public class CheckBackpackSpace : ConditionTask
{
    const float ReadingSeconds = 5;

    bool _hasTold;

    protected override bool OnCheck()
    {
        bool hasSpace = InventoryManager.instance.IsEnoughBackPackSpace();
        if (!hasSpace && !_hasTold)
        {
            // The window that the talk has opened can be left meanwhile.
            UIManager.Instance.LockStackWhenOpenDialogAfterNPCInteraction(false);
            PopupHudMessageBox.Show(Localization.Get("Lesson_NeedsSpace"), ReadingSeconds, 0);
            _hasTold = true;
        }
        return hasSpace;
    }
}
