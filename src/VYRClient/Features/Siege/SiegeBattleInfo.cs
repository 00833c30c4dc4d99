/*
 * Keeps the crown's holder and the guilds' sides, which SiegeManager fills and checks.
 */
using VYRShareLib;

namespace VYRClient;

public partial class SiegeBattleInfo
{
    public long CrownOwnerCharID { get; set; } // TODO(Siege)

    public eSiegeTeamType MyTeamType { get; set; } // TODO(Siege)
    /// <summary>
    /// Player's side by guild id; for a neutral player, SetTeamFactions puts the defenders here.
    /// </summary>
    public Dictionary<long, eSiegeTeamType> DicGuildFactions { get; } = []; // TODO(Siege)
    public List<long> LstAgainstGuilds { get; } = []; // TODO(Siege)
    public int CrownNpczId { get; set; } // TODO(Siege)
    public long CrownOwnerGuildID { get; set; } // TODO(Siege)
}
