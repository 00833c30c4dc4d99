namespace VYRClient;

/// <summary>The auction house.</summary>
public partial class AuctionManager : iContents
{
    public static AuctionManager instance => ContentsManager.Get<AuctionManager>(eContentsType.Auction)!;

    public override void OnInstall() { }
    public override void OnUninstall() { }
    public static int AUCTION_LIMIT_LEVEL => 0; // TODO(Auction)
}
