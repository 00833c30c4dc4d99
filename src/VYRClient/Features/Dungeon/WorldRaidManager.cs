/*
 * Looks up the world raid content in ContentsManager, and does nothing when installed or
 * uninstalled.
 */
namespace VYRClient;

/// <summary>The raids on world bosses.</summary>
public partial class WorldRaidManager : iContents
{
    public static WorldRaidManager Instance => ContentsManager.Get<WorldRaidManager>(eContentsType.WorldRaid)!;

    public override void OnInstall() { }
    public override void OnUninstall() { }
}
