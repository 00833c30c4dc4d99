namespace VYRClient;

/// <summary>The player's guild.</summary>
public partial class GuildManager : iContents
{
    public static GuildManager instance => ContentsManager.Get<GuildManager>(eContentsType.Guild)!;

    /// <summary>Forgets what belongs to another character.</summary>
    public void Init() { }

    public override void OnInstall() { }
    public override void OnUninstall() { }
}
