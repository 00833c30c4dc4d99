/*
 * Lets guilds form, lead and leave alliances, and declare or end hostilities. The constructor
 * registers the commands through On, which finds the other guild before a handler runs. An
 * alliance is stored as a relation in both directions between each pair of its guilds, and
 * masterGuildId names the leader, with 0 for a guild without allies. Changes of alliance end in
 * UpdateGuilds, which restores that 0. Offers wait in _askedUntil until they are answered.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>Handles alliances and hostilities between guilds. A hostility is stored only on the guild that declared it.</summary>
public sealed class GuildRelations
{
    const int LongestMemo = 20;

    /// <summary>Seconds to answer an alliance offer: slightly longer than the client's popup stays open.</summary>
    const double AnswerSeconds = 25;

    readonly GameServer _server;
    /// <summary>
    /// Deadlines of open offers, in Clock.Seconds, by the asking and the asked guild. The direction
    /// matters: offers from A to B and from B to A are separate. Asking again replaces the
    /// deadline. The offers are held in memory and aren't saved.
    /// </summary>
    readonly Dictionary<(long From, long To), double> _askedUntil = [];

    /// <summary>
    /// The server's Guilds must be usable before this runs, because On registers the commands
    /// there.
    /// </summary>
    public GuildRelations(GameServer server)
    {
        _server = server;
        On(eGuildCommand.GuildRelationAllianceReq, OfferAlliance);
        On(eGuildCommand.GuildRelationAllianceAck, AnswerOffer);
        On(eGuildCommand.GuildRelationHostile, DeclareHostile);
        On(eGuildCommand.GuildRelationUpdate, WriteMemo);
        // One command ends both kinds of relation. Any arg1 other than Hostile is taken as an
        // alliance.
        On(eGuildCommand.GuildRelationRemove, (order, other) =>
            order.Request.arg1 == (int)eGuildRelationType.Hostile ? EndHostility(order, other) : EndAlliance(order, other));
        On(eGuildCommand.GuildRelationMasterDelegate, HandOverLead);
    }

    Guilds Guilds => _server.Guilds;

    /// <summary>Adds <paramref name="newcomer"/> to the alliance of <paramref name="leader"/>, without any checks.</summary>
    public void Ally(SavedGuild leader, SavedGuild newcomer)
    {
        // Listed before any relation is added: read later, the allies would include the newcomer,
        // which would then be allied with itself. If A leads B and C joins, the loop stores A-C,
        // C-A, B-C and C-B.
        List<SavedGuild> others = [leader, .. Guilds.Allies(leader)];
        // Needed for a first alliance, when the leader's value is still 0.
        leader.Record.masterGuildId = leader.Id;
        newcomer.Record.masterGuildId = leader.Id;
        foreach (var other in others)
        {
            AddRelation(other, newcomer, eGuildRelationType.Alliance, eGuildCommand.GuildRelationAllianceAck);
            AddRelation(newcomer, other, eGuildRelationType.Alliance, eGuildCommand.GuildRelationAllianceAck);
        }
        UpdateGuilds([newcomer, .. others]);
    }

    /// <summary>Removes a guild from its alliance, which gets a new leader if necessary.</summary>
    internal void Leave(SavedGuild leaver)
    {
        // A copy, because the loop removes the very relations that define the allies.
        List<SavedGuild> rest = [.. Guilds.Allies(leaver)];
        foreach (var guild in rest)
        {
            RemoveRelation(guild, leaver, eGuildRelationType.Alliance);
            RemoveRelation(leaver, guild, eGuildRelationType.Alliance);
            // If the leader leaves, the first remaining guild takes over. When A leaves B and C,
            // both then name B. When A leaves B alone, B names itself until UpdateGuilds sets it
            // to 0.
            if (guild.Record.masterGuildId == leaver.Id)
                guild.Record.masterGuildId = rest[0].Id;
        }
        // Updates the guilds, and resets masterGuildId of each guild that has no allies left.
        UpdateGuilds([leaver, .. rest]);
    }

    /// <summary>
    /// A guild without an alliance counts as its own leader, which lets it start one.
    /// </summary>
    static bool Leads(SavedGuild guild) => guild.Record.masterGuildId == 0 || guild.Record.masterGuildId == guild.Id;

    /// <summary>
    /// Asks both guilds, because a hostility is stored on one side.
    /// </summary>
    static bool AreEnemies(SavedGuild one, SavedGuild other) =>
        one.RelationTo(other.Id, eGuildRelationType.Hostile) is not null || other.RelationTo(one.Id, eGuildRelationType.Hostile) is not null;

    /// <summary>
    /// Registers a command that concerns another guild, whose id is in arg2. Before the handler
    /// runs, the other guild must exist, be in the same server group and not be the sender's own.
    /// All these commands need the guildRelation right.
    /// </summary>
    void On(eGuildCommand command, Func<GuildCommand, SavedGuild, eCommonResult> answer) => Guilds.OnCommand(command, rights => rights.guildRelation, order =>
    {
        var other = Guilds.Find(order.Request.arg2);
        if (other is null || other.ServerGroupId != order.Guild.ServerGroupId)
            return eCommonResult.NoGuildRelationInfo;
        if (other == order.Guild)
            return eCommonResult.CannotGuildRelationGuildToMe;
        return answer(order, other);
    });

    /// <summary>
    /// Checks whether the newcomer may join the leader's alliance. It runs for the offer and again
    /// for the acceptance, because either guild may have changed in between.
    /// </summary>
    internal eCommonResult CheckAlliance(SavedGuild leader, SavedGuild newcomer)
    {
        if (leader.AllyIds.Contains(newcomer.Id))
            return eCommonResult.AlreadyGuildRelationAlliance;
        if (!Leads(leader))
            return eCommonResult.NoCommandPermission;
        // Counts the allies without the leader itself, so a limit of 3 allows an alliance of 4
        // guilds.
        if (leader.AllyIds.Count() >= ServerTables.Constants.maxGuildAllianceCount)
            return eCommonResult.MaxGuildAllianceCount;
        // A guild that has allies must leave them first, so two alliances can't merge.
        if (newcomer.AllyIds.Any())
            return eCommonResult.TargetGuildHaveAlliance;
        // A hostility with any one guild of the alliance, declared by either side, is enough to
        // refuse.
        var hasEnemy = Guilds.Allies(leader).Prepend(leader).Any(guild => AreEnemies(guild, newcomer));
        return hasEnemy ? eCommonResult.TargetGuildHaveHostile : eCommonResult.Success;
    }

    eCommonResult OfferAlliance(GuildCommand order, SavedGuild other)
    {
        var refusal = CheckAlliance(order.Guild, other);
        if (refusal != eCommonResult.Success)
            return refusal;
        // Signs in the other guild's master if it is a bot, so that it gets the offer.
        _server.GuildBots.Wake(other.Record.masterCharGuId);
        if (Guilds.FindInPlay(other.Record.masterCharGuId) is not { } master)
            return eCommonResult.TargetGuildMasterDisconnectd;
        // An offer made at second 100 can be answered up to and including second 125.
        _askedUntil[(order.Guild.Id, other.Id)] = _server.Clock.Seconds + AnswerSeconds;
        master.Send(new SC_GuildAllinceReq { reqMasterName = order.Player.Name, reqGuild = GuildLists.ForStrangers(Guilds.Describe(order.Guild)) });
        return eCommonResult.Success;
    }

    /// <summary>
    /// The roles are reversed here: order.Guild is the guild that was asked, and asker made the
    /// offer. The key and CheckAlliance therefore take asker first.
    /// </summary>
    eCommonResult AnswerOffer(GuildCommand order, SavedGuild asker)
    {
        // Removes the offer whatever the answer, so it can be answered once. A late answer uses it
        // up too.
        var wasAsked = _askedUntil.Remove((asker.Id, order.Guild.Id), out var until);
        if (!wasAsked || _server.Clock.Seconds > until)
            return eCommonResult.RequestedGuildRelationIncorrect;
        // Any arg1 other than Alliance declines. Declining returns Success to the one who answers.
        var accepts = order.Request.arg1 == (int)eGuildRelationType.Alliance;
        var result = accepts ? CheckAlliance(asker, order.Guild) : eCommonResult.Success;
        if (accepts && result == eCommonResult.Success)
        {
            Ally(asker, order.Guild);
            return result;
        }
        // Notifies the asking guild's master that the offer was declined, or that the alliance is no longer possible.
        var rejection = Guilds.Describe(new GuildRelation { myGuildId = asker.Id, targetGuildId = order.Guild.Id, relationType = (short)eGuildRelationType.Reject });
        Guilds.FindInPlay(asker.Record.masterCharGuId)?.Send(new SC_GuildAllinceAck { ackMasterName = order.Player.Name, ackGuildRelation = rejection });
        return result;
    }

    /// <summary>The alliance's leader can remove any guild. Other guilds can only leave.</summary>
    eCommonResult EndAlliance(GuildCommand order, SavedGuild other)
    {
        if (!order.Guild.AllyIds.Contains(other.Id))
            return eCommonResult.NoGuildRelationInfo;
        // Among allies just one guild leads. If A leads B and C, then A can remove B, and B can
        // leave through A, but B can't end its relation with C.
        if (!Leads(order.Guild) && !Leads(other))
            return eCommonResult.CannotRemoveGuildRelation;
        Leave(Leads(order.Guild) ? other : order.Guild);
        return eCommonResult.Success;
    }

    /// <summary>
    /// Changes the leader and leaves the relations as they are. The heir is one of the allies, so
    /// the loop reaches it as well, and all guilds name the same leader afterwards.
    /// </summary>
    eCommonResult HandOverLead(GuildCommand order, SavedGuild heir)
    {
        if (!order.Guild.AllyIds.Contains(heir.Id))
            return eCommonResult.NoGuildRelationInfo;
        if (!Leads(order.Guild))
            return eCommonResult.NotAllowedChangeAllianceGuildMaster;
        List<SavedGuild> all = [order.Guild, .. Guilds.Allies(order.Guild)];
        foreach (var guild in all)
            guild.Record.masterGuildId = heir.Id;
        UpdateGuilds(all);
        return eCommonResult.Success;
    }

    /// <summary>
    /// Works even if the other guild has already declared its own hostility, because the two are
    /// stored separately. Allies must end their alliance first.
    /// </summary>
    eCommonResult DeclareHostile(GuildCommand order, SavedGuild other)
    {
        var guild = order.Guild;
        if (guild.AllyIds.Contains(other.Id))
            return eCommonResult.AlreadyGuildRelationAlliance;
        if (guild.RelationTo(other.Id, eGuildRelationType.Hostile) is not null)
            return eCommonResult.AlreadyGuildRelationHostile;
        if (Guilds.Describe(guild).hostileCount >= ServerTables.Constants.maxGuildHostileCount)
            return eCommonResult.MaxGuildHostileCount;
        AddRelation(guild, other, eGuildRelationType.Hostile, eGuildCommand.GuildRelationHostile);
        NotifyTarget(other, eGuildCommand.GuildRelationHostile, guild);
        return eCommonResult.Success;
    }

    eCommonResult WriteMemo(GuildCommand order, SavedGuild other)
    {
        // Just the guild that declared the hostility has this relation, so the target can't write
        // a memo on it.
        if (order.Guild.RelationTo(other.Id, eGuildRelationType.Hostile) is not { } hostility)
            return eCommonResult.NoGuildRelationInfo;
        // A null memo passes this check and clears the old one.
        if (order.Request.args is { Length: > LongestMemo })
            return eCommonResult.InvalidArgument;
        hostility.memo = order.Request.args;
        SaveAndSend(order.Guild, eGuildCommand.GuildRelationUpdate, hostility);
        return eCommonResult.Success;
    }

    /// <summary>
    /// Ends the guild's own declaration. If the other guild has declared one too, that stays, and
    /// the two still can't become allies.
    /// </summary>
    eCommonResult EndHostility(GuildCommand order, SavedGuild other)
    {
        if (order.Guild.RelationTo(other.Id, eGuildRelationType.Hostile) is null)
            return eCommonResult.NoGuildRelationInfo;
        RemoveRelation(order.Guild, other, eGuildRelationType.Hostile);
        NotifyTarget(other, eGuildCommand.GuildRelationRemove, order.Guild);
        return eCommonResult.Success;
    }

    /// <summary>
    /// Stores one direction only. Ally calls it twice for each pair.
    /// </summary>
    void AddRelation(SavedGuild guild, SavedGuild other, eGuildRelationType type, eGuildCommand why)
    {
        var relation = Guilds.Describe(new GuildRelation
        {
            myGuildId = guild.Id, targetGuildId = other.Id, relationType = (short)type, regDate = _server.Clock.LocalNow,
        });
        guild.Relations.Add(relation);
        SaveAndSend(guild, why, relation);
    }

    /// <summary>
    /// The relation must exist: EndHostility checks this first, and Leave relies on Ally having
    /// stored both directions.
    /// </summary>
    void RemoveRelation(SavedGuild guild, SavedGuild other, eGuildRelationType type)
    {
        var relation = guild.RelationTo(other.Id, type)!;
        guild.Relations.Remove(relation);
        SaveAndSend(guild, eGuildCommand.GuildRelationRemove, relation);
    }

    /// <summary>
    /// Sends the changed relation together with the guild's full list, because the change may not
    /// be in that list: it may have been removed, or belong to the other guild.
    /// </summary>
    void SaveAndSend(SavedGuild guild, eGuildCommand what, GuildRelation changed, bool isOthersDoing = false)
    {
        Guilds.Save(guild);
        Guilds.Tell(guild, new SC_GuildRelationList
        {
            cmd = what, guildRelation = Guilds.Describe(changed), relationList = Guilds.DescribeRelations(guild), isNotify = isOthersDoing,
        });
    }

    /// <summary>
    /// Tells the target's members about a hostility that the other guild declared or ended. The
    /// relation is written from the target's side and is sent without being stored, so it uses up
    /// none of the target's own hostilities.
    /// </summary>
    void NotifyTarget(SavedGuild guild, eGuildCommand what, SavedGuild enemy)
    {
        var relation = new GuildRelation { myGuildId = guild.Id, targetGuildId = enemy.Id, relationType = (short)eGuildRelationType.Hostile };
        SaveAndSend(guild, what, relation, isOthersDoing: true);
    }

    /// <summary>Saves the guilds, and sends their changes to the members.</summary>
    void UpdateGuilds(List<SavedGuild> guilds)
    {
        // Call this after the relations have changed, because it judges by the allies that are
        // left whether a guild still needs a leader.
        foreach (var guild in guilds)
        {
            if (!guild.AllyIds.Any())
                guild.Record.masterGuildId = 0;
            Guilds.Update(guild);
            Guilds.RefreshMembers(guild);
        }
    }
}
