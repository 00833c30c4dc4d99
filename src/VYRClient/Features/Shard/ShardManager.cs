/*
 * Looks up the shard manager in ContentsManager on each access; installing and uninstalling do
 * nothing.
 */
namespace VYRClient;

/// <summary>The player's shards.</summary>
public partial class ShardManager : iContents
{
    public static ShardManager instance => ContentsManager.Get<ShardManager>(eContentsType.Shard)!;

    public override void OnInstall() { }
    public override void OnUninstall() { }
}
