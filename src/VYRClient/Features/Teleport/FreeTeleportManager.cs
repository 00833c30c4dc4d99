namespace VYRClient;

/// <summary>The places that the player has saved.</summary>
public partial class FreeTeleportManager : iContents
{
    public static FreeTeleportManager Instance => ContentsManager.Get<FreeTeleportManager>(eContentsType.FreeTeleportManager)!;

    public override void OnInstall() { }
    public override void OnUninstall() { }
}
