namespace VYRClient;

/// <summary>The fights in the colosseum.</summary>
public partial class ColosseumManager : iContents
{
    public static ColosseumManager instance => ContentsManager.Get<ColosseumManager>(eContentsType.Collosseum)!;

    public void OnZoneEnter() { }

    public override void OnInstall() { }
    public override void OnUninstall() { }

    public void RequestColosseumInfo(int npcZId) { } // TODO(Dungeon)
    public void RequestSoloInstanceDungeonInfo(int npcZId) { } // TODO(Dungeon)
}
