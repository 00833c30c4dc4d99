namespace VYRClient;

/// <summary>The alliance of the player's guild.</summary>
public partial class AllianceManager : iContents
{
    public static AllianceManager instance => ContentsManager.Get<AllianceManager>(eContentsType.Alliance)!;

    public int teamNumber => 0; // TODO(Guild)

    /// <summary>Forgets what belongs to another character.</summary>
    public void Init() { }

    public override void OnInstall() { }
    public override void OnUninstall() { }
}
