namespace VYRClient;

/// <summary>The wishes that an event grants.</summary>
public partial class WishManager : iContents
{
    public static WishManager instance => ContentsManager.Get<WishManager>(eContentsType.Wish)!;

    public override void OnInstall() { }
    public override void OnUninstall() { }
}
