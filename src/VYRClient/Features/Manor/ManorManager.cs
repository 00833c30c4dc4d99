using VYRShareLib;

namespace VYRClient;

/// <summary>The manor of the zone and who holds it.</summary>
public partial class ManorManager : iContents
{
    public static ManorManager instance => ContentsManager.Get<ManorManager>(eContentsType.Manor)!;

    /// <summary>The manor of the zone that is entered, or none.</summary>
    public Manor? currentManor { get; private set; }

    public void OnZoneEnter(int zoneId, Manor? manorInfo) => currentManor = manorInfo is { manorId: not 0 } ? manorInfo : null;

    public bool IsBattleEnterTimeCurrentZone() => false; // TODO(Manor)

    public override void OnInstall() { }
    public override void OnUninstall() { }

    public void OnZoneMySpawn(TimeLimitZone? timeLimit) { } // TODO(Manor)
    public bool isInManorBattle => false; // TODO(Manor)
    public void DoActionAfterReceivedMyGuildInfo(Action action, bool forceRefresh) => action(); // TODO(Manor)

    public enum TeamID { Blue, Red, None } // TODO(Manor)
    public TeamID manorGuardianOwnerTeamID = TeamID.None; // TODO(Manor)
    public Action<TeamID>? _onUpdateManorGuardianTeamIDEvent; // TODO(Manor)
    public void OnTalkToManorManagerNpc(int manorId, int npcZId) { } // TODO(Manor)
    public void OnTalkToManorTaxManagerNpc(int manorId, int npcZId) { } // TODO(Manor)

    public int currentManorID => currentManor?.manorId ?? 0; // TODO(Manor)
    public Dictionary<TeamID, BattleJoinGuildInfo>? GetBattleJoinGuildInfosOrNull(int manorId) => null; // TODO(Manor)
    public void OnSpawnManorGuardian(int charId, System.Numerics.Vector3 position) { } // TODO(Manor)
    public void OnDispawnManorGuardian(int charId) { } // TODO(Manor)
    public void OnDidOccupateManorGuardian() { } // TODO(Manor)
    public void OnRespawnInit() { } // TODO(Manor)
    public class BattleJoinGuildInfo { public int guildID, teamKillCount, teamDeathCount; public string? guildName; } // TODO(Manor)
    public TeamID GetMyTeamId() => TeamID.None; // TODO(Manor)
    public void OnDidChangeManorEntryID() { } // TODO(Manor)
    public void OnUpdateGuildMemberList() { } // TODO(Manor)
    public void OnDidRequestBattle(int manorEntryId) { } // TODO(Manor)
    public void OnDidCancelRequestBattle(int manorEntryId) { } // TODO(Manor)
    public bool isInManorZone => false; // TODO(Manor)
    public void ProcessGiveUpOwnedManor() { } // TODO(Manor)
    public bool TryGetMyEntryOrOwnManorID(out int manorID) => (manorID = 0) != 0; // TODO(Manor)
    public bool IsBattleEnterTime(int manorID) => false; // TODO(Manor)
    public bool TryGetMyEntryManor(out int manorID) => (manorID = 0) != 0; // TODO(Manor)
    public bool IsBattlePlaying(int manorID) => false; // TODO(Manor)
    public ManorData? FindManorData(int manorID) => null; // TODO(Manor)
    public record struct ManorGuardianSpawnInfo(int charID, System.Numerics.Vector3 pos); // TODO(Manor)
    public ManorGuardianSpawnInfo manorGuardianSpawnInfo => default; // TODO(Manor)
}
