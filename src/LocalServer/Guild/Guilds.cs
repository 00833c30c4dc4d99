using VYRShareLib;

namespace LocalServer;

/// <summary>All guilds: who is in which, and what their members are told.</summary>
public sealed partial class Guilds
{
    const int HostileDays = 7;

    readonly GameServer _server;
    readonly Documents<SavedGuild> _guilds;

    public Guilds(GameServer server)
    {
        _server = server;
        _guilds = server.Servers.Store.Open("guild", GuildJson.Default.SavedGuild, guild => $"{guild.Id}");
        server.World.Creating += actor =>
        {
            if (actor.Player is { } player)
                CopyGuildToActor(player);
        };
        server.World.Spawned += ApplyGuildSkill;
        server.Introducing += FillCommunityInfo;
        server.Profiling += FillProfile;
        server.Chat.Audiences[eChatType.Guild] = player => Of(player) is { } guild ? Online(guild) : null;
        server.Chat.Audiences[eChatType.Alliance] = OnlineInAlliance;
        server.InZone<CS_GuildCommand, SC_GuildCommand>(HandleCommand);
    }

    /// <summary>A character is a member from now on, in play or not.</summary>
    public event Action<SavedGuild, long>? Joined;

    /// <summary>A character is a member no more. After the last one the guild is gone.</summary>
    public event Action<SavedGuild, long>? Left;

    static LoaderGuild Tables => ServerTables.All.loaderGuild;

    public IEnumerable<SavedGuild> On(int serverGroupId) => _guilds.All.Where(guild => guild.ServerGroupId == serverGroupId).Select(StartDayIfDue);

    public SavedGuild? Find(long guildId) => _guilds.Find($"{guildId}") is { } guild ? StartDayIfDue(guild) : null;

    /// <summary>By name, in upper or lower case.</summary>
    public SavedGuild? Find(int serverGroupId, string? name) =>
        On(serverGroupId).FirstOrDefault(guild => string.Equals(guild.Name, name, StringComparison.OrdinalIgnoreCase));

    public SavedGuild? Of(Player player) => Of(player.Id);

    /// <summary>The guild that a character is a member of, in play or not.</summary>
    public SavedGuild? Of(long charGuId) => Listing(charGuId) is { } guild && guild.Member(charGuId) is not null ? guild : null;

    /// <summary>The guild that has a character on its roll: as a member, an applicant or invited. There is at most one.</summary>
    public SavedGuild? Listing(long charGuId)
    {
        var guild = _guilds.All.FirstOrDefault(guild => guild.Entry(charGuId) is not null);
        return guild is null ? null : StartDayIfDue(guild);
    }

    /// <summary>The members who stand in a zone. The others learn all there is when they next do.</summary>
    public IEnumerable<Player> Online(SavedGuild guild) => guild.Members.Select(member => FindInPlay(member.charGuId)).OfType<Player>();

    /// <summary>The guild's allies, without itself.</summary>
    public IEnumerable<SavedGuild> Allies(SavedGuild guild) => guild.AllyIds.Select(Find).OfType<SavedGuild>();

    public void Save(SavedGuild guild) => _guilds.Save(guild);

    public void Tell(SavedGuild guild, IPacket message, Player? except = null)
    {
        foreach (var member in Online(guild).Where(member => member != except))
            member.Send(message);
    }

    /// <summary>Saves a change of the record or the relations, and lets the members' clients take it over quietly.</summary>
    public void Update(SavedGuild guild)
    {
        Save(guild);
        Tell(guild, new SC_GuildInfo { guild = Describe(guild), relationList = DescribeRelations(guild), update = true });
    }

    /// <summary>The record as clients get it, with its counts as they are now.</summary>
    public Guild Describe(SavedGuild guild)
    {
        Guild copy = new();
        guild.Record.CopyToGuild(copy);
        copy.memberCount = guild.Members.Count();
        copy.masterName = _server.Servers.Accounts.FindCharacter(copy.masterCharGuId)?.Character.Info.name ?? copy.masterName;
        copy.allianceCount = (short)guild.AllyIds.Count();
        copy.hostileCount = (short)(guild.Relations.Count - copy.allianceCount);
        copy.rank = RankOf(guild);
        return copy;
    }

    int RankOf(SavedGuild guild)
    {
        var points = guild.Record.contributePoint;
        if (points < ServerTables.All.loaderRanking.GetRankingData(eRankingType.GuildExp)!.registerMinScore)
            return 0;
        return 1 + _guilds.All.Count(other => other.ServerGroupId == guild.ServerGroupId && other.Record.contributePoint > points);
    }

    /// <summary>The whole roll, with what everyone is and does now.</summary>
    public List<GuildMember> DescribeRoster(SavedGuild guild) => guild.Roster.ConvertAll(entry =>
    {
        GuildMember copy = new();
        copy.Copy(entry);
        var player = _server.FindPlayer(entry.charGuId);
        copy.connected = player is not null;
        copy.zoneId = player is { IsInZone: true } ? player.Zone.Id : 0;
        if (_server.Servers.Accounts.FindCharacter(entry.charGuId) is { Character.Info: var info })
        {
            copy.charName = info.name;
            copy.characterId = info.characterId;
            copy.level = info.level;
            copy.lastLogout = info.lastLogout;
        }
        return copy;
    });

    public List<GuildRelation> DescribeRelations(SavedGuild guild) => guild.Relations.ConvertAll(Describe);

    /// <summary>With the other guild as it is now, or as it was when the relation began if it is gone.</summary>
    internal GuildRelation Describe(GuildRelation relation)
    {
        if (Find(relation.targetGuildId) is not { } found)
            return relation;
        var other = Describe(found);
        return new()
        {
            myGuildId = relation.myGuildId,
            relationType = relation.relationType,
            memo = relation.memo,
            regDate = relation.regDate,
            accumDistCash = relation.accumDistCash,
            accumDistGold = relation.accumDistGold,
            targetGuildId = other.id,
            targetGuildName = other.name,
            targetEmblemId = other.emblemId,
            targetGuildMaster = other.masterName,
            level = other.level,
            masterGuildId = other.masterGuildId,
        };
    }

    internal Player? FindInPlay(long charGuId) => _server.FindPlayer(charGuId) is { IsInZone: true, Actor.IsSpawned: true } player ? player : null;

    /// <summary>Brings name cards and the guild's favour in line with the guild, for all members in play.</summary>
    internal void RefreshMembers(SavedGuild guild)
    {
        foreach (var member in guild.Members)
            RefreshMembers(member.charGuId);
    }

    void RefreshMembers(long charGuId)
    {
        if (_server.FindPlayer(charGuId) is not { IsInZone: true } player)
            return;
        var manorBefore = player.Actor.Record.manorIdForTitle;
        CopyGuildToActor(player);
        player.Actor.Changed(eDirtyFlag.Guild);
        if (player.Actor.Record.manorIdForTitle != manorBefore)
            player.Actor.Changed(eDirtyFlag.ManorTitle);
        if (player.Actor.IsSpawned)
            ApplyGuildSkill(player);
    }

    IEnumerable<Player>? OnlineInAlliance(Player player) =>
        Of(player) is { } guild && guild.AllyIds.Any() ? Allies(guild).Prepend(guild).SelectMany(Online) : null;

    void CopyGuildToActor(Player player)
    {
        var guild = Of(player);
        var actor = player.Actor;
        actor.Ai.SetGuildId(guild?.Id ?? 0);
        actor.Ai.SetGuildName(guild?.Name ?? "");
        actor.Ai.SetGuildEmblemId((int)(guild?.Record.emblemId ?? 0));
        actor.Record.manorIdForTitle = guild?.Record.manorInfo?.manorId ?? 0;
        actor.AlliedGuilds = guild?.AllyIds.ToHashSet();
    }

    void ApplyGuildSkill(Player player) =>
        StatusEffects.KeepOnly(player.Actor, Of(player)?.Level.guildSkill ?? 0, Tables.GetGuildLevelDatas().Values.Select(level => level.guildSkill));

    void FillCommunityInfo(Player player, SC_Character_CommunityInfo info)
    {
        var community = GuildLists.CommunityOf(player);
        info.joinAskGuildName = community.reqJoinGuildName;
        info.invitedGuildName = community.invitedGuildName;
        info.guildSecessionDate = community.secessionDate;
        if (Of(player) is not { } guild)
            return;
        info.guild = Describe(guild);
        info.relationList = DescribeRelations(guild);
        info.isEnableAttend = GuildQuests.MayAttend(player, guild);
    }

    void FillProfile(Player viewer, SavedCharacter shown, SC_CommunityCharacterInfo reply)
    {
        if (Of(shown.Info.id) is not { } guild)
            return;
        var info = reply.charInfo;
        info.guildId = guild.Id;
        info.guildName = guild.Name;
        info.emblemId = guild.Record.emblemId;
        info.isApprovalMove = guild.Member(shown.Info.id)!.approvalMove == 0;
        reply.lastGuildMoveDateTime = GuildAffairs.NextVisit(viewer);
    }

    /// <summary>A guild turns its day and its week when it is next looked at.</summary>
    SavedGuild StartDayIfDue(SavedGuild guild)
    {
        var record = guild.Record;
        var today = _server.Schedule.Today;
        if (guild.Day == today)
            return guild;
        // Bots attend also on days when nobody is there to see it.
        var bots = guild.Members.Count(member => GuildBots.IsBot(_server, member.charGuId));
        var attendedYesterday = guild.Day.AddDays(1) >= today ? record.attendCount : 0;
        record.lastAttendCount = Math.Max(bots, attendedYesterday);
        record.attendCount = 0;
        guild.Day = today;
        guild.QuestProgress.Clear();
        // Hostile relations of a guild without real players expire: no player could end them.
        if (bots == guild.Members.Count())
            guild.Relations.RemoveAll(relation => relation.relationType == (short)eGuildRelationType.Hostile && relation.regDate.AddDays(HostileDays) < today);
        // Left by a clock that was ahead, these would count until then.
        foreach (var entry in guild.Roster.Where(entry => entry.lastAttendDate >= today.AddDays(1)))
            entry.lastAttendDate = default;
        if (record.manorInfo is { } owned && owned.takeDate > _server.Clock.LocalNow)
            owned.takeDate = _server.Clock.LocalNow;
        if (guild.Week != _server.Schedule.ThisWeek)
        {
            guild.Week = _server.Schedule.ThisWeek;
            record.weeklyRaid = ServerTables.Constants.guildRaidTicketCount;
            guild.Roster.ForEach(entry => entry.weekContribute = 0);
        }
        Save(guild);
        return guild;
    }
}
