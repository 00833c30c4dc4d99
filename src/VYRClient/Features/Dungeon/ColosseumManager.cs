using Engine;

namespace VYRClient;

/// <summary>The fights in the colosseum.</summary>
public partial class ColosseumManager : iContents
{
    public static ColosseumManager instance => ContentsManager.Get<ColosseumManager>(eContentsType.Collosseum)!;

    public void OnZoneEnter() { }

    // TODO(Dungeon): "Colosseum_EnterPopupWarning2" once the state is past Ready
    public string GetExitMessageByPortal() => $"{Localization.Get("Colosseum_OffPopupDesc")}\n{Localization.Get("Colosseum_EnterPopupWarning")}";

    public override void OnInstall() { }
    public override void OnUninstall() { }

    public void RequestColosseumInfo(int npcZId) { } // TODO(Dungeon)
    public void RequestSoloInstanceDungeonInfo(int npcZId) { } // TODO(Dungeon)
}
