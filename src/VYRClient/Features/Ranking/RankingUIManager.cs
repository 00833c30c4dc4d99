namespace VYRClient;

/// <summary>The rankings.</summary>
public partial class RankingUIManager : iContents
{
    public static RankingUIManager Instance => ContentsManager.Get<RankingUIManager>(eContentsType.Ranking)!;

    public override void OnInstall() { }
    public override void OnUninstall() { }
}
