namespace VYRClient;

/// <summary>What the cash shop sells.</summary>
public partial class BMShopManager : iContents
{
    public static BMShopManager instance => ContentsManager.Get<BMShopManager>(eContentsType.BMShop)!;

    public override void OnInstall() { }
    public override void OnUninstall() { }
}
