using VYRShareLib;

namespace VYRClient;

// The guilds in a battle, and their teams.
public partial class SiegeManager
{
    public bool IsSiegeTimeCurrentZone => TimeInfo.IsBattleTime && IsInSiegeArea;

    public static bool IsInSiegeArea => ZonePlayer.IsInstall && ZonePlayer.Instance.PCAreaType == eZoneAreaType.SiegeWar;
    public bool IsSiegeNeutralUser => IsNeutral && IsSiegeTimeCurrentZone;
    public bool IsSiegeAttend => MyEnterCastleID > 0;
    public bool CanChangeFaction => GetAttendGuildDic(MyEnterCastleID) is not null;

    bool IsNeutral => BattleInfo.MyTeamType == eSiegeTeamType.NeutralTeam;

    public Dictionary<long, SiegeGuild>? GetAttendGuildDic(int castleId) => GetSiegeInfo(castleId)?.DicAttendSiegeGuilds;
    public List<SiegeGuild>? GetAttendGuildList(int castleId) => GetAttendGuildDic(castleId)?.Values.ToList();
    [PublicAPI] public bool IsAutoAttackable(long guildId) => BattleInfo.LstAgainstGuilds.Contains(guildId);
    [PublicAPI] public bool IsInattaquable(long guildId) => BattleInfo.LstFriendlyGuilds.Contains(guildId);
    public bool IsAttendSiegeGuild(long guildId) => _dicTodaySiege.Values.Any(siege => siege.DicAttendSiegeGuilds.ContainsKey(guildId));

    /// <summary>Sets the guilds that fight for a castle, and rebuilds the player's side and the enemies from them.</summary>
    public void SetEnterGuildList(int castleId, List<SiegeWarTeam> teams)
    {
        if (GetAttendGuildDic(castleId) is not { } guilds)
            return;
        BattleInfo.ClearFactions();
        guilds.Clear();
        foreach (var team in teams)
        {
            if (!TryAddGuild(team, team.masterGuild, team.masterGuildName))
                continue;
            foreach (var ally in team.allianceList ?? [])
                TryAddGuild(team, ally.Id, ally.Name);
        }

        bool TryAddGuild(SiegeWarTeam team, long id, string? name)
        {
            var guild = new SiegeGuild { guildID = id, masterGuildID = team.masterGuild, guildName = name, type = team.teamType, teamName = team.teamName };
            if (!guilds.TryAdd(id, guild))
                return false;
            SetTeamFactions(id, team.teamType, team.masterGuild);
            return true;
        }
    }

    /// <summary>Adds a guild to the player's side or to the enemies.</summary>
    public void SetTeamFactions(long guildId, eSiegeTeamType side, long masterGuildId)
    {
        if (IsNeutral && side is not (eSiegeTeamType.OffenseTeam or eSiegeTeamType.DefenseTeam))
            return;
        // Counts the defenders as the player's side if the player is neutral.
        var isOurs = IsNeutral ? side == eSiegeTeamType.DefenseTeam : masterGuildId == BattleInfo.MyMasterGuildID;
        var factions = isOurs ? BattleInfo.DicGuildFactions : BattleInfo.DicGuildEnemyFactions;
        factions.TryAdd(guildId, side);
    }

    /// <summary>Stores the player's team if <paramref name="teams"/> contains the player's guild.</summary>
    public void UpdateMyTeamSetting(int castleId, List<SiegeWarTeam> teams)
    {
        var mine = GetMyGuildID();
        foreach (var team in teams)
        {
            var isMyTeam = team.masterGuild == mine || team.allianceList?.Exists(ally => ally.Id == mine) == true;
            if (isMyTeam)
            {
                MyEnterCastleID = castleId;
                BattleInfo.MyTeamType = team.teamType;
                BattleInfo.MyMasterGuildID = team.masterGuild;
                return;
            }
            // Stops if an earlier call has found the player's team at another castle.
            if (MyEnterCastleID != 0)
                return;
        }
    }

    /// <summary>Divides the other guilds at the castle into friendly and hostile ones, by their team.</summary>
    public void UpdateBattleTeamSetting(int castleId)
    {
        // Keeps the lists of friendly and hostile guilds if the castle has no teams.
        if (GetAttendGuildDic(castleId) is not { Count: > 0 } guilds)
            return;
        BattleInfo.LstFriendlyGuilds.Clear();
        BattleInfo.LstAgainstGuilds.Clear();
        var myMaster = BattleInfo.MyMasterGuildID;
        if (myMaster <= 0)
            return;
        foreach (var guild in guilds.Values)
        {
            if (guild.masterGuildID <= 0 || guild.guildID == GetMyGuildID())
                continue;
            var list = guild.masterGuildID == myMaster ? BattleInfo.LstFriendlyGuilds : BattleInfo.LstAgainstGuilds;
            list.Add(guild.guildID);
        }
    }

    /// <param name="choice">for each guild id, true if the guild is on the player's side, false if it is an enemy</param>
    public void SetGuildFactions(int castleId, Dictionary<long, bool> choice)
    {
        if (GetAttendGuildDic(castleId) is not { } guilds || GetMyGuildID() < 1)
            return;
        BattleInfo.ClearFactions();
        foreach (var (id, isOurs) in choice)
        {
            if (!guilds.TryGetValue(id, out var guild))
                continue;
            var factions = isOurs ? BattleInfo.DicGuildFactions : BattleInfo.DicGuildEnemyFactions;
            factions[id] = guild.type;
        }
        BattleInfo.DicGuildFactions.TryAdd(GetMyGuildID(), BattleInfo.MyTeamType);
        RefreshSiegePopupUI();
        RefreshInfoChangedUserFlag(); // updates name labels, passable gates and the crown's effect
    }

    /// <summary>Sets which team attacks after the crown has changed hands. Discards the guild master's choice of friends and enemies.</summary>
    public void SetEnterGuildTeam(int castleId, eSiegeTeamType aSide, eSiegeTeamType bSide)
    {
        if (GetAttendGuildDic(castleId) is not { } guilds)
            return;
        BattleInfo.ClearFactions();
        foreach (var guild in guilds.Values)
        {
            if (guild.teamName is eSiegeWarfareTeamName.ATeam or eSiegeWarfareTeamName.BTeam)
            {
                guild.type = guild.teamName == eSiegeWarfareTeamName.ATeam ? aSide : bSide;
                if (guild.guildID == GetMyGuildID())
                    BattleInfo.MyTeamType = guild.type;
            }
            SetTeamFactions(guild.guildID, guild.type, guild.masterGuildID);
        }
    }

    /// <summary>Returns a guild's emblem, which shows its side and whether it attacks or defends.</summary>
    public eSiegeEmblemType GetSiegeGuildTeamType(long guildId)
    {
        if (BattleInfo.DicGuildFactions.TryGetValue(guildId, out var ownSide))
            return ConvertTeamType(ownSide, isMySide: true, IsNeutral);
        if (BattleInfo.DicGuildEnemyFactions.TryGetValue(guildId, out var enemySide))
            return ConvertTeamType(enemySide, isMySide: false, IsNeutral);
        return eSiegeEmblemType.Nuetral;
    }

    /// <summary>Returns the emblem of a team. "Write" in the enum's names means white.</summary>
    public static eSiegeEmblemType ConvertTeamType(eSiegeTeamType side, bool isMySide, bool isPlayerNeutral) => (side, isPlayerNeutral, isMySide) switch
    {
        (eSiegeTeamType.OffenseTeam, true, _) => eSiegeEmblemType.WriteAttack,
        (eSiegeTeamType.OffenseTeam, false, true) => eSiegeEmblemType.BlueAttack,
        (eSiegeTeamType.OffenseTeam, false, false) => eSiegeEmblemType.RedAttack,
        (eSiegeTeamType.DefenseTeam, true, _) => eSiegeEmblemType.WriteDefence,
        (eSiegeTeamType.DefenseTeam, false, true) => eSiegeEmblemType.BlueDefence,
        (eSiegeTeamType.DefenseTeam, false, false) => eSiegeEmblemType.RedDefence,
        (eSiegeTeamType.NeutralTeam, _, _) => eSiegeEmblemType.Nuetral,
        _ => eSiegeEmblemType.None,
    };
}
