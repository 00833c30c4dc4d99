namespace VYRClient;

/// <summary>The siege of a castle.</summary>
public partial class SiegeManager : iContents
{
    public static SiegeManager instance => ContentsManager.Get<SiegeManager>(eContentsType.Siege)!;

    /// <summary>The player holds the crown over which the zone's siege is fought.</summary>
    /// <param name="showMessage">Then also tells the player that the crown cannot leave.</param>
    public bool IsBattleCrownOwner(bool showMessage) => false;

    public void OnZoneEnter() { }

    public override void OnInstall() { }
    public override void OnUninstall() { }
    public bool IsSiegeTimeCurrentZone => false; // TODO(Siege)
    public SiegeBattleInfo BattleInfo { get; } = new(); // TODO(Siege)
    public uint OwnerEffectUID { get; set; } // TODO(Siege)

    public void NotifyChangeAreaType(float delay) { } // TODO(Siege)
    public int MyEnterCastleID => -1; // TODO(Siege)
    public bool IsSiegeNeutralUser => false; // TODO(Siege)
    public eSiegeTimeState TimeState => eSiegeTimeState.Init; // TODO(Siege)
    public bool IsSiegeOwner(long charGuId) => false; // TODO(Siege)
    public eSiegeEmblemType GetSiegeGuildTeamType(long guildId) => eSiegeEmblemType.Nuetral; // TODO(Siege)
    public int GetTaxRate(int castleId) => 0; // TODO(Siege): the server charges what GameServer.Taxes.RateOn says
    public void ShowSiegManageUI() { } // TODO(Siege)
    public VYRShareLib.Guild MyOwnerGuildInfo { get; } = new(); // TODO(Siege)
    public List<GuildManager.GuildInfo> OwnerGuildRelations { get; } = []; // TODO(Siege)
    public bool IsSiegeOwnerGuild(long guildId) => false; // TODO(Siege)
    public void RefreshSiegeWindowUI() { } // TODO(Siege)
    public int GetCurrentCastleId() => 1; // TODO(Siege)
    public class SiegeInfo { public VYRShareLib.Position updatedCharacter = new(); } // TODO(Siege)
    public SiegeInfo? GetSiegeInfo(int castleId) => null; // TODO(Siege)
}
