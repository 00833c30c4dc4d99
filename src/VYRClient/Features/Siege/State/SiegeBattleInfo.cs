using VYRShareLib;

namespace VYRClient;

/// <summary>The player's view of the running battle. The two maps colour names and follow the guild master's choice; the two lists come from the teams alone.</summary>
public class SiegeBattleInfo
{
    public eSiegeTeamType MyTeamType { get; set; }
    public long MyMasterGuildID { get; set; } = -1;

    /// <summary>0 while no character holds the crown.</summary>
    public long CrownOwnerCharID { get; set; }

    public long CrownOwnerGuildID { get; set; }

    /// <summary>The guardian tower, once the radar has seen it.</summary>
    public int CrownNpczId { get; set; }

    public Dictionary<long, eSiegeTeamType> DicGuildFactions { get; } = [];
    public Dictionary<long, eSiegeTeamType> DicGuildEnemyFactions { get; } = [];
    public List<long> LstAgainstGuilds { get; } = [];

    /// <summary>Without the own guild.</summary>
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
