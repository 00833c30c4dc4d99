/*
 * Carries out the orders that guild members give about their guild, and the teleport to a fellow
 * member. Register ties each command to the guild right it needs and to a handler, which makes its
 * own checks, applies the change and returns a result code. Simple record fields are changed
 * through order.Change, while ranks and membership go through Guilds. Visit is registered with
 * Travel instead, so it looks up the guild and the rights itself.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>Handles guild commands, such as changing ranks, and teleports to other members.</summary>
static class GuildAffairs
{
    /// <summary>
    /// Counted in UTF-16 units, as string.Length does. A text of exactly 200 is accepted.
    /// </summary>
    const int LongestText = 200;

    public static void Register(GameServer server)
    {
        var guilds = server.Guilds;
        guilds.OnCommand(eGuildCommand.Notice, rights => rights.useNotice, order => Write(order, (guild, text) => guild.notice = text));
        guilds.OnCommand(eGuildCommand.Introduce, rights => rights.useNotice, order => Write(order, (guild, text) => guild.introduce = text));
        // The exclusive or flips only the OpenToAll bits, so sending the command twice restores
        // the earlier setting.
        guilds.OnCommand(eGuildCommand.ToggleAutoJoin, rights => rights.autoGuildPermit, order => order.Change(guild => guild.joinAcceptType ^= GuildJoining.OpenToAll));
        guilds.OnCommand(eGuildCommand.EmblemChoice, rights => rights.emblemChoice, ChooseEmblem);
        guilds.OnCommand(eGuildCommand.Secession, rights => rights.guildSecession, Leave);
        guilds.OnCommand(eGuildCommand.Dissolution, rights => rights.guildDissolution, Dissolve);
        guilds.OnCommand(eGuildCommand.MasterDelegate, rights => rights.masterDelegate, HandOver);
        guilds.OnCommand(eGuildCommand.AppointViceMaster, rights => rights.subMasterChoice, order => Appoint(order, eGuildMemberPosition.ViceMaster));
        guilds.OnCommand(eGuildCommand.AppointManager, rights => rights.managerChoice, order => Appoint(order, eGuildMemberPosition.Manager));
        guilds.OnCommand(eGuildCommand.AppointMember, rights => rights.memberChoice, order => Appoint(order, eGuildMemberPosition.Member));
        guilds.OnCommand(eGuildCommand.BanishMember, rights => rights.memberDeportation, Banish);
        // Names no guild right, because the handler changes only the sender's own entry.
        guilds.OnCommand(eGuildCommand.ApprovalGuildMemberMove, right: null, AllowVisits);
        guilds.OnCommand(eGuildCommand.GuildRaidOpen, rights => rights.guildRaidOpen, guilds.OpenRaid);
        server.Travel.OnFollow(eFollowType.GuildMemberMove, Visit);
    }

    /// <summary>
    /// Shared by the notice and the introduction; setText decides which field is written. Missing
    /// args count as an empty text, which clears the field.
    /// </summary>
    static eCommonResult Write(GuildCommand order, Action<Guild, string> setText)
    {
        var text = order.Request.args ?? "";
        return text.Length > LongestText ? eCommonResult.InvalidArgument : order.Change(guild => setText(guild, text));
    }

    /// <summary>
    /// Takes the emblem id from arg1 and refuses one that the guild's level has not unlocked. The
    /// members are refreshed after the change, so that the refresh works with the new emblem.
    /// </summary>
    static eCommonResult ChooseEmblem(GuildCommand order)
    {
        if (!GuildJoining.IsUnlocked(order.Request.arg1, order.Guild.Record.level))
            return eCommonResult.NotEnouthGuildLevel;
        var result = order.Change(guild => guild.emblemId = order.Request.arg1);
        order.Guilds.RefreshMembers(order.Guild);
        return result;
    }

    /// <summary>
    /// Makes no check of its own: who may leave is decided by the guildSecession right given in
    /// Register.
    /// </summary>
    static eCommonResult Leave(GuildCommand order)
    {
        order.Guilds.RemoveMember(order.Guild, order.Member, eGuildMemberPosition.Secession, eGuildCommand.Secession, except: order.Player);
        return eCommonResult.Success;
    }

    static eCommonResult Dissolve(GuildCommand order)
    {
        // Members leaves out waiting applicants, who are on the roster only, so they do not
        // prevent a dissolution. The sender may be the one member left.
        if (order.Guild.Members.Count() > 1)
            return eCommonResult.GuildHasMember;
        if (order.Guild.AllyIds.Any())
            return eCommonResult.CannotGuildRelationGuildDissolution;
        // Gives up the guild's castle. This adds the castle's tax to castleTaxGold and castleTaxCash.
        order.Player.Server.Castles.Leave(order.Guild);
        var record = order.Guild.Record;
        // Must be read after Castles.Leave, or the tax added there would be missing from the mail.
        // The mail goes out before the guild is dissolved, and only if there is gold or cash to
        // pay.
        if (record.castleTaxGold > 0 || record.castleTaxCash > 0)
            MailSender.Send(order.Player.Server, order.Player.Id, eMailSubType.TaxDistribute, SiegeMail.Money(record.castleTaxGold, record.castleTaxCash));
        order.Guilds.Dissolve(order.Guild, order.Player);
        return eCommonResult.Success;
    }

    /// <summary>
    /// The heir must be a vice master already, with a character of at least the level needed to
    /// found a guild.
    /// </summary>
    static eCommonResult HandOver(GuildCommand order)
    {
        if (order.Target is not { } target || CharacterOf(order) is not { } heir)
            return eCommonResult.InvalidTargetGuildMember;
        if (target.memberRank != (int)eGuildMemberPosition.ViceMaster)
            return eCommonResult.InvalidTargetGuildMemberPosition;
        if (heir.Info.level < ServerTables.All.GetGuildCreateLimitData().guildCreateLevel)
            return eCommonResult.NotEnoughGuildMasterLevel;
        // The old master takes the rank that the heir gives up, so the number of vice masters
        // stays the same and needs no check against the limit.
        order.Member.memberRank = (int)eGuildMemberPosition.ViceMaster;
        // Makes the heir the guild master. Enrol also changes the rank of existing members.
        order.Guilds.Enrol(order.Guild, heir, eGuildMemberPosition.Master, eGuildCommand.MasterDelegate, except: order.Player);
        return eCommonResult.Success;
    }

    /// <summary>
    /// Serves three commands. Register has checked the right to give the new rank; this method
    /// checks whether the sender may move someone out of the present one.
    /// </summary>
    static eCommonResult Appoint(GuildCommand order, eGuildMemberPosition position)
    {
        if (order.Target is not { } target || CharacterOf(order) is not { } character)
            return eCommonResult.InvalidTargetGuildMember;
        var before = (eGuildMemberPosition)target.memberRank;
        // Counted before the change. The target is not among the holders, since someone who
        // already has the rank is refused below. With a limit of 2, one holder leaves room and two
        // do not.
        var holders = order.Guild.Roster.Count(entry => entry.memberRank == (int)position);
        // The master is refused whatever the sender's rights, so the master's rank changes hands
        // only through HandOver.
        if (before == eGuildMemberPosition.Master || !order.Rights.MayMove(before))
            return eCommonResult.NoCommandPermission;
        if (before == position)
            return eCommonResult.InvalidTargetGuildMemberPosition;
        if (position == eGuildMemberPosition.ViceMaster && holders >= ServerTables.Constants.maxGuildViceMasterCount)
            return eCommonResult.CannotBeGuildViceMasterAnyMore;
        if (position == eGuildMemberPosition.Manager && holders >= ServerTables.Constants.maxGuildManagerCount)
            return eCommonResult.CannotBeGuildManagerAnyMore;
        order.Guilds.Enrol(order.Guild, character, position, order.Request.command, except: order.Player);
        return eCommonResult.Success;
    }

    /// <summary>
    /// Also turns down applicants, for whom no rank is checked. It works on the roster entry alone
    /// and, unlike Appoint, does not need the target's character.
    /// </summary>
    static eCommonResult Banish(GuildCommand order)
    {
        if (order.Target is not { } target)
            return eCommonResult.InvalidTargetGuildMember;
        if (target.IsWaitingMember())
            order.Guilds.TurnAway(order.Guild, target, by: order.Player);
        else if (order.Rights.MayBanish((eGuildMemberPosition)target.memberRank))
            order.Guilds.RemoveMember(order.Guild, target, eGuildMemberPosition.Banished, eGuildCommand.BanishMember, except: order.Player);
        else
            return eCommonResult.NoCommandPermission;
        return eCommonResult.Success;
    }

    /// <summary>Sets whether other members may teleport to the sender. An <c>arg1</c> of 0 allows it.</summary>
    static eCommonResult AllowVisits(GuildCommand order)
    {
        // Stores 0 or 1 whatever the client sends, so 7 becomes 1. Visit reads 0 as permission.
        // The entry is changed directly, which is why Save follows.
        order.Member.approvalMove = (byte)(order.Request.arg1 == 0 ? 0 : 1);
        order.Guilds.Save(order.Guild);
        return eCommonResult.Success;
    }

    /// <summary>
    /// Checks everything that can refuse the visit before taking the gold, so a refused visit costs
    /// nothing and starts no cooldown.
    /// </summary>
    static eCommonResult Visit(Player player, CS_FollowMove request)
    {
        var server = player.Server;
        var constants = ServerTables.Constants;
        if (server.Guilds.Of(player) is not { } guild)
            return eCommonResult.NotGuildMember;
        if (guild.RightsOf(player).guildMemberMove != 1)
            return eCommonResult.NoCommandPermission;
        var host = server.FindPlayer(player.ServerGroupId, request.followUserName);
        // The host must be in a zone, be someone other than the sender and belong to the same
        // guild. All other cases give the same answer.
        if (host is not { IsInZone: true } || host == player || guild.Member(host.Id) is not { } member)
            return eCommonResult.NotFoundGuildMemberInfo;
        var allowsVisits = member.approvalMove == 0;
        if (!allowsVisits)
            return eCommonResult.GuildMemberMoveRefuse;
        if (server.Clock.LocalNow < NextVisit(player))
            return eCommonResult.GuildMemberMoveIsCoolTime;
        if (!CanBeVisited(host.Zone))
            return eCommonResult.CanNotGuildMemberMove;
        var refusal = Travel.Check(player, host.Zone.Id);
        if (refusal != eCommonResult.Success)
            return refusal;
        // Depends on the levels of both players: at a cost of 10, a level 30 visiting a level 20
        // pays 500. The cast comes first so that the product is calculated as a long.
        var fare = (long)constants.GuildTeleportCost * (player.Character.Info.level + host.Character.Info.level);
        var payment = Goods.Pay(player, eCurrencyType.Gold, fare);
        if (payment != eCommonResult.Success)
            return payment;
        // Set only once the fare is paid, and counted from now.
        player.Character.NextGuildMove = server.Clock.LocalNow.AddSeconds(constants.GuildTeleportCoolTime);
        Travel.SetDestination(player, Place.Of(host.Actor) with { Scatter = 2 });
        return eCommonResult.Success;
    }

    /// <summary>
    /// Admits only shared zones in the Common mode that are not dungeons and where pkItemPlunder is
    /// off.
    /// </summary>
    static bool CanBeVisited(Zone zone) =>
        !zone.IsInstanced && !zone.Row.IsDungeon() && zone.Row.zoneMode == ZoneSettingData.eZoneMode.Common && !zone.Row.pkItemPlunder;

    /// <summary>
    /// Visit refuses while the current time is before this one, so a visit at exactly this time is
    /// allowed. The saved time goes through CheckSavedTime, together with the full cooldown, rather
    /// than being used as it is.
    /// </summary>
    public static DateTime NextVisit(Player player) =>
        player.Server.Clock.CheckSavedTime(player.Character.NextGuildMove, TimeSpan.FromSeconds(ServerTables.Constants.GuildTeleportCoolTime));

    /// <summary>
    /// Searches the saved accounts, not the players online, so that absent members can be promoted
    /// too. Null for a missing target, a waiting applicant or a character that is not found; the
    /// callers answer all three with InvalidTargetGuildMember.
    /// </summary>
    static SavedCharacter? CharacterOf(GuildCommand order)
    {
        if (order.Target is not { } target || target.IsWaitingMember())
            return null;
        return order.Player.Servers.Accounts.FindCharacter(target.charGuId)?.Character;
    }
}
