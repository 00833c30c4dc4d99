namespace VYRClient;

/// <summary>What the merchants of the zones sell.</summary>
public partial class ShopManager : iContents
{
    public static ShopManager Instance => ContentsManager.Get<ShopManager>(eContentsType.Shop)!;

    public override void OnInstall() { }
    public override void OnUninstall() { }

    public void ClearData() { } // TODO(Shop)
}
