namespace VYRClient;

/// <summary>The alliance of the player's guild.</summary>
public partial class AllianceManager : iContents
{
    public static AllianceManager instance => ContentsManager.Get<AllianceManager>(eContentsType.Alliance)!;

    /// <summary>Forgets what belongs to another character.</summary>
    public void Init() { }

    public override void OnInstall() { }
    public override void OnUninstall() { }
}
