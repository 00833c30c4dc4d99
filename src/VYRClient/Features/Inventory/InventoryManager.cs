namespace VYRClient;

/// <summary>What the player carries, wears and has stored.</summary>
public partial class InventoryManager : iContents
{
    public static InventoryManager instance => ContentsManager.Get<InventoryManager>(eContentsType.Inventory)!;

    /// <summary>Forgets what belongs to another character.</summary>
    public void Init() { }

    public override void OnInstall() { }
    public override void OnUninstall() { }
}
