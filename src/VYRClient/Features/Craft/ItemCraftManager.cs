namespace VYRClient;

/// <summary>What the player makes.</summary>
public partial class ItemCraftManager : iContents
{
    public static ItemCraftManager Instance => ContentsManager.Get<ItemCraftManager>(eContentsType.Craft)!;

    public override void OnInstall() { }
    public override void OnUninstall() { }
}
