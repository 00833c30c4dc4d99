using VYRShareLib;

namespace VYRClient;

/// <summary>What lies under the quick keys.</summary>
public partial class QuickSlotManager : iContents
{
    public static QuickSlotManager instance => ContentsManager.Get<QuickSlotManager>(eContentsType.QuickSlot)!;

    /// <summary>Forgets what belongs to another character.</summary>
    public void Init() { }

    public override void OnInstall() { }
    public override void OnUninstall() { }

    public void ResetQuickSlot(List<QuickSlot> slots) => Slots = slots;

    public List<QuickSlot> Slots { get; private set; } = [];
}
