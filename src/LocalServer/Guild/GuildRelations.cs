/*
 * Carries out the guild commands that make, change and end alliances and hostilities. On finds the
 * other guild for each command, and the handlers check the rules before they touch a relation. An
 * alliance takes two commands: Ask notes a deadline in _askedUntil, then Answer uses it up and
 * calls Ally. Relations lie in each guild's own list, an alliance as a record on both sides, while
 * masterGuildId names the leader. Ally, Leave and HandOverLead must finish with Settle, which
 * brings records and members into line.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>Alliances and hostilities. The guilds of an alliance are all allied with each other, and one of them leads; a hostility has one side.</summary>
public sealed class GuildRelations
{
    const int LongestMemo = 20;

    /// <summary>A little more than the client gives a master.</summary>
    const double AnswerSeconds = 25;

    readonly GameServer _server;
    /// <summary>
    /// Keyed by the asking guild, then the asked one. The value is the last moment, in
    /// Clock.Seconds, at which an answer counts. A restart drops the open questions.
    /// </summary>
    readonly Dictionary<(long From, long To), double> _askedUntil = [];

    public GuildRelations(GameServer server)
    {
        _server = server;
        On(eGuildCommand.GuildRelationAllianceReq, Ask);
        On(eGuildCommand.GuildRelationAllianceAck, Answer);
        On(eGuildCommand.GuildRelationHostile, DeclareHostile);
        On(eGuildCommand.GuildRelationUpdate, WriteMemo);
        On(eGuildCommand.GuildRelationRemove, (order, other) => order.Request.arg1 == (int)eGuildRelationType.Hostile ? MakePeace(order, other) : EndAlliance(order, other));
        On(eGuildCommand.GuildRelationMasterDelegate, HandOverLead);
    }

    Guilds Guilds => _server.Guilds;

    /// <summary>Takes a guild into the alliance that another one leads from now on. It checks nothing.</summary>
    public void Ally(SavedGuild leader, SavedGuild newcomer)
    {
        // Listed before the loop adds relations, so the newcomer is not paired with itself. With
        // leader A, ally B and newcomer C, the loop stores A-C, C-A, B-C and C-B.
        List<SavedGuild> others = [leader, .. Guilds.Allies(leader)];
        leader.Record.masterGuildId = newcomer.Record.masterGuildId = leader.Id;
        foreach (var other in others)
        {
            Tell(other, eGuildCommand.GuildRelationAllianceAck, Relate(other, newcomer, eGuildRelationType.Alliance));
            Tell(newcomer, eGuildCommand.GuildRelationAllianceAck, Relate(newcomer, other, eGuildRelationType.Alliance));
        }
        Settle([newcomer, .. others]);
    }

    /// <summary>Takes a guild out of its alliance. If it has led that, another one does. It checks nothing.</summary>
    internal void Leave(SavedGuild leaver)
    {
        List<SavedGuild> rest = [.. Guilds.Allies(leaver)];
        foreach (var guild in rest)
        {
            Unrelate(guild, leaver, eGuildRelationType.Alliance);
            Unrelate(leaver, guild, eGuildRelationType.Alliance);
            // The leaver's first ally inherits the lead. If only one guild remains, it names
            // itself here and Settle then resets it to 0.
            if (guild.Record.masterGuildId == leaver.Id)
                guild.Record.masterGuildId = rest[0].Id;
        }
        Settle([leaver, .. rest]);
    }

    /// <summary>
    /// 0 stands for no alliance, so a guild without allies counts as leading and may ask others to
    /// join.
    /// </summary>
    static bool Leads(SavedGuild guild) => guild.Record.masterGuildId == 0 || guild.Record.masterGuildId == guild.Id;

    static bool AreEnemies(SavedGuild one, SavedGuild other) =>
        (one.RelationTo(other.Id, eGuildRelationType.Hostile) ?? other.RelationTo(one.Id, eGuildRelationType.Hostile)) is not null;

    /// <summary>
    /// Handlers can rely on the guild named by arg2 to exist, to be in the same server group and
    /// not to be the sender's own.
    /// </summary>
    void On(eGuildCommand command, Func<GuildCommand, SavedGuild, eCommonResult> answer) => Guilds.OnCommand(command, rights => rights.guildRelation, order =>
        Guilds.Find(order.Request.arg2) is not { } other || other.ServerGroupId != order.Guild.ServerGroupId ? eCommonResult.NoGuildRelationInfo
        : other == order.Guild ? eCommonResult.CannotGuildRelationGuildToMe
        : answer(order, other));

    /// <summary>
    /// Runs when the question is asked and again when it is accepted, as either guild may have
    /// changed in between.
    /// </summary>
    internal eCommonResult CheckAlliance(SavedGuild leader, SavedGuild newcomer)
    {
        if (leader.AllyIds.Contains(newcomer.Id))
            return eCommonResult.AlreadyGuildRelationAlliance;
        if (!Leads(leader))
            return eCommonResult.NoCommandPermission;
        // AllyIds leaves out the guild itself, so a limit of 3 would allow an alliance of four
        // guilds.
        if (leader.AllyIds.Count() >= ServerTables.Constants.maxGuildAllianceCount)
            return eCommonResult.MaxGuildAllianceCount;
        if (newcomer.AllyIds.Any())
            return eCommonResult.TargetGuildHaveAlliance;
        return Guilds.Allies(leader).Prepend(leader).Any(guild => AreEnemies(guild, newcomer)) ? eCommonResult.TargetGuildHaveHostile : eCommonResult.Success;
    }

    eCommonResult Ask(GuildCommand order, SavedGuild other)
    {
        var refusal = CheckAlliance(order.Guild, other);
        if (refusal != eCommonResult.Success)
            return refusal;
        // Must come before the lookup, which accepts only a master who is spawned in a zone.
        _server.GuildBots.Wake(other.Record.masterCharGuId);
        if (Guilds.FindInPlay(other.Record.masterCharGuId) is not { } master)
            return eCommonResult.TargetGuildMasterDisconnectd;
        _askedUntil[(order.Guild.Id, other.Id)] = _server.Clock.Seconds + AnswerSeconds;
        master.Send(new SC_GuildAllinceReq { reqMasterName = order.Player.Name, reqGuild = GuildLists.ForStrangers(Guilds.Describe(order.Guild)) });
        return eCommonResult.Success;
    }

    eCommonResult Answer(GuildCommand order, SavedGuild asker)
    {
        // Remove runs first, so even a late answer uses the question up and a second one is
        // refused. An answer exactly at the deadline still counts.
        if (!_askedUntil.Remove((asker.Id, order.Guild.Id), out var until) || _server.Clock.Seconds > until)
            return eCommonResult.RequestedGuildRelationIncorrect;
        var wants = order.Request.arg1 == (int)eGuildRelationType.Alliance;
        // Saying no is a Success for the one who answers. If he accepts but the check fails, he
        // gets the reason, and the asker's master is sent the same Reject as for a no.
        var result = wants ? CheckAlliance(asker, order.Guild) : eCommonResult.Success;
        if (wants && result == eCommonResult.Success)
        {
            Ally(asker, order.Guild);
            return result;
        }
        var refusal = Guilds.Describe(new GuildRelation { myGuildId = asker.Id, targetGuildId = order.Guild.Id, relationType = (short)eGuildRelationType.Reject });
        Guilds.FindInPlay(asker.Record.masterCharGuId)?.Send(new SC_GuildAllinceAck { ackMasterName = order.Player.Name, ackGuildRelation = refusal });
        return result;
    }

    /// <summary>The leader may send any guild away; another guild can only go itself, by breaking with the leader.</summary>
    eCommonResult EndAlliance(GuildCommand order, SavedGuild other)
    {
        if (!order.Guild.AllyIds.Contains(other.Id))
            return eCommonResult.NoGuildRelationInfo;
        if (!Leads(order.Guild) && !Leads(other))
            return eCommonResult.CannotRemoveGuildRelation;
        // With A leading B and C, B goes whether A names B or B names A; B naming C was refused
        // above. A leader who wants to go must first hand over the lead.
        Leave(Leads(order.Guild) ? other : order.Guild);
        return eCommonResult.Success;
    }

    eCommonResult HandOverLead(GuildCommand order, SavedGuild heir)
    {
        if (!order.Guild.AllyIds.Contains(heir.Id))
            return eCommonResult.NoGuildRelationInfo;
        if (!Leads(order.Guild))
            return eCommonResult.NotAllowedChangeAllianceGuildMaster;
        List<SavedGuild> all = [order.Guild, .. Guilds.Allies(order.Guild)];
        all.ForEach(guild => guild.Record.masterGuildId = heir.Id);
        Settle(all);
        return eCommonResult.Success;
    }

    eCommonResult DeclareHostile(GuildCommand order, SavedGuild other)
    {
        var guild = order.Guild;
        if (guild.AllyIds.Contains(other.Id))
            return eCommonResult.AlreadyGuildRelationAlliance;
        if (guild.RelationTo(other.Id, eGuildRelationType.Hostile) is not null)
            return eCommonResult.AlreadyGuildRelationHostile;
        if (Guilds.Describe(guild).hostileCount >= ServerTables.Constants.maxGuildHostileCount)
            return eCommonResult.MaxGuildHostileCount;
        Tell(guild, eGuildCommand.GuildRelationHostile, Relate(guild, other, eGuildRelationType.Hostile));
        Warn(other, eGuildCommand.GuildRelationHostile, guild);
        return eCommonResult.Success;
    }

    eCommonResult WriteMemo(GuildCommand order, SavedGuild other)
    {
        if (order.Guild.RelationTo(other.Id, eGuildRelationType.Hostile) is not { } hostility)
            return eCommonResult.NoGuildRelationInfo;
        if (order.Request.args is { Length: > LongestMemo })
            return eCommonResult.InvalidArgument;
        hostility.memo = order.Request.args;
        Tell(order.Guild, eGuildCommand.GuildRelationUpdate, hostility);
        return eCommonResult.Success;
    }

    eCommonResult MakePeace(GuildCommand order, SavedGuild other)
    {
        if (order.Guild.RelationTo(other.Id, eGuildRelationType.Hostile) is null)
            return eCommonResult.NoGuildRelationInfo;
        // Ends only this guild's side; a hostility that the other guild declared stays in force.
        Unrelate(order.Guild, other, eGuildRelationType.Hostile);
        Warn(other, eGuildCommand.GuildRelationRemove, order.Guild);
        return eCommonResult.Success;
    }

    GuildRelation Relate(SavedGuild guild, SavedGuild other, eGuildRelationType type)
    {
        // Describe fills in the other guild's name, emblem and master, which later serve as the
        // fallback once that guild is gone. StartDayIfDue counts the days of a hostility from
        // regDate.
        guild.Relations.Add(Guilds.Describe(new GuildRelation { myGuildId = guild.Id, targetGuildId = other.Id, relationType = (short)type, regDate = _server.Clock.LocalNow }));
        return guild.Relations[^1];
    }

    void Unrelate(SavedGuild guild, SavedGuild other, eGuildRelationType type)
    {
        // The caller must know that the relation exists. MakePeace checks it, and Leave relies on
        // Ally having stored both sides.
        var relation = guild.RelationTo(other.Id, type)!;
        guild.Relations.Remove(relation);
        Tell(guild, eGuildCommand.GuildRelationRemove, relation);
    }

    /// <summary>
    /// Call it after Relations has changed, because it saves the guild and sends the whole list
    /// with the changed record.
    /// </summary>
    void Tell(SavedGuild guild, eGuildCommand what, GuildRelation changed, bool isOthersDoing = false)
    {
        Guilds.Save(guild);
        Guilds.Tell(guild, new SC_GuildRelationList { cmd = what, guildRelation = Guilds.Describe(changed), relationList = Guilds.DescribeRelations(guild), isNotify = isOthersDoing });
    }

    /// <summary>
    /// The record is made for the message only and does not enter the warned guild's Relations.
    /// </summary>
    void Warn(SavedGuild guild, eGuildCommand what, SavedGuild enemy) =>
        Tell(guild, what, new GuildRelation { myGuildId = guild.Id, targetGuildId = enemy.Id, relationType = (short)eGuildRelationType.Hostile }, isOthersDoing: true);

    /// <summary>Clients read the leader only from their guild's record.</summary>
    void Settle(List<SavedGuild> guilds)
    {
        foreach (var guild in guilds)
        {
            // Has to precede Update, which saves and sends the record. With an old leader's id
            // left in it, a lone guild would fail Leads.
            if (!guild.AllyIds.Any())
                guild.Record.masterGuildId = 0;
            Guilds.Update(guild);
            // Update informs the clients; this also renews AlliedGuilds on the members' actors.
            Guilds.RefreshMembers(guild);
        }
    }
}
