using VYRShareLib;

namespace VYRClient;

/// <summary>The running siege battle: the crown's holder, and the guilds on each side.</summary>
public class SiegeBattleInfo
{
    public eSiegeTeamType MyTeamType { get; set; }
    public long MyMasterGuildID { get; set; } = -1;

    /// <summary>Character id of the crown's holder; 0 if no player holds it.</summary>
    public long CrownOwnerCharID { get; set; }

    public long CrownOwnerGuildID { get; set; }

    /// <summary>Id of the last guardian tower that the radar has marked as an NPC; 0 if none.</summary>
    public int CrownNpczId { get; set; }

    /// <summary>Guilds on the player's side; for neutral players, the defenders. The guild master can change the sides.</summary>
    public Dictionary<long, eSiegeTeamType> DicGuildFactions { get; } = [];
    public Dictionary<long, eSiegeTeamType> DicGuildEnemyFactions { get; } = [];
    public List<long> LstAgainstGuilds { get; } = [];

    /// <summary>Ids of the other guilds in the player's team.</summary>
    public List<long> LstFriendlyGuilds { get; } = [];

    public bool IsNotInitGuildFaction => DicGuildFactions.Count == 0 && DicGuildEnemyFactions.Count == 0;

    public void ClearFactions()
    {
        DicGuildFactions.Clear();
        DicGuildEnemyFactions.Clear();
    }

    public void Reset()
    {
        MyTeamType = eSiegeTeamType.None;
        MyMasterGuildID = -1;
        CrownNpczId = 0;
        CrownOwnerCharID = 0;
        CrownOwnerGuildID = 0;
        LstAgainstGuilds.Clear();
        LstFriendlyGuilds.Clear();
        ClearFactions();
    }
}
