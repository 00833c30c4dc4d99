namespace VYRClient;

/// <summary>The player's collection book.</summary>
public partial class CollectionManager : iContents
{
    public static CollectionManager instance => ContentsManager.Get<CollectionManager>(eContentsType.CollectionBook)!;

    public override void OnInstall() { }
    public override void OnUninstall() { }
}
