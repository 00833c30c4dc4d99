/*
 * Lets guilds apply for one manor at a time and collect points by delivering its goods, then picks
 * the teams for the battle from the ranking. The whole state of an application is two fields of
 * the guild's record, manorEntryId and deliveryPoint, which SetApplication writes together. Apply,
 * Withdraw and Deliver work only while ApplicationPhase is running. TeamsOf reads the ranking
 * afterwards, so DropApplications may run only once the teams are no longer needed.
 */
using VYRShareLib;

namespace LocalServer;

// Guilds deliver goods to compete for a place in a manor's battle.
public sealed partial class Manors
{
    /// <summary>
    /// Describe sends this as battleState while IsBlind is true.
    /// </summary>
    const short BlindState = 2;
    const int RankedGuilds = 2;
    /// <summary>
    /// Without an application phase, the remaining time in IsBlind is null and the comparison gives
    /// false.
    /// </summary>
    static readonly TimeSpan BlindTime = TimeSpan.FromMinutes(10);

    /// <summary>Whether the application phase ends within <see cref="BlindTime"/>. Clients then hide the points of all guilds.</summary>
    public bool IsBlind => ApplicationPhase?.End - _server.Clock.LocalNow <= BlindTime;

    /// <summary>Returns the guilds that applied for a manor, most points first.</summary>
    public List<SavedGuild> Applicants(SavedManor manor) =>
        [.. Guilds.On(manor.ServerGroupId).Where(guild => guild.Record.manorEntryId == manor.Id)
            .OrderByDescending(guild => guild.Record.deliveryPoint).ThenBy(guild => guild.Id)];

    /// <summary>Sets a guild's application without any checks. A <paramref name="manorId"/> of 0 removes it.</summary>
    public void SetApplication(SavedGuild guild, int manorId, long points = 0)
    {
        // Callers that omit the points reset them: Apply starts a guild at 0, and a removal erases
        // its score. Deliver passes the current manor again to keep the application.
        guild.Record.manorEntryId = manorId;
        guild.Record.deliveryPoint = points;
        Guilds.Update(guild);
    }

    void RegisterApplications()
    {
        _server.InZone<CS_Manor_Info, SC_Manor_Info>(Show);
        // Guild members deliver materials to a manor by using the items.
        _server.ItemUses.On(eItemType.materialItem, Deliver, allowsMany: true);
        Guilds.OnCommand(eGuildCommand.ManorScramble_Apply, rights => rights.manorApply, Apply);
        Guilds.OnCommand(eGuildCommand.ManorScramble_Cancel, rights => rights.manorCancel, Withdraw);
        Guilds.OnCommand(eGuildCommand.ManorReset, rights => rights.manorCancel, GiveUp);
        Guilds.Objections.Add(CheckDissolution);
    }

    /// <summary>
    /// An owner can't dissolve its guild at any time. An applicant is held back only during
    /// preparation and battle, when the teams are fixed, and may still dissolve during the
    /// application phase.
    /// </summary>
    eCommonResult CheckDissolution(GuildCommand order)
    {
        if (order.Request.command != eGuildCommand.Dissolution)
            return eCommonResult.Success;
        if (HeldBy(order.Guild) is not null)
            return eCommonResult.CannotManorOwnerGuildDissolution;
        var isCompeting = order.Guild.Record.manorEntryId != 0 && IsContested;
        return isCompeting ? eCommonResult.PreparingfortheManorScramble : eCommonResult.Success;
    }

    SC_Manor_Info Show(Player player, CS_Manor_Info request)
    {
        if (Find(player.ServerGroupId, request.manorId) is not { } manor)
            return new() { result = eCommonResult.InvalidManorData, manorInfo = { manorId = request.manorId } };
        var applicants = Applicants(manor);
        var own = Guilds.Of(player);
        // A guild that didn't apply here gets an empty entry as myDelivery. During preparation no
        // battle exists yet, so the teams are worked out from the ranking; once there is a battle,
        // its own teams are used.
        return new()
        {
            // Lets the client open the manor's popup.
            isRequest = true,
            manorInfo = Describe(manor),
            manorEntryList = [.. applicants.Take(RankedGuilds).Select(EntryOf)],
            myDelivery = own?.Record.manorEntryId == manor.Id ? EntryOf(own) : new(),
            manorScrambleGuild = IsContested ? (manor.Battle?.Teams ?? TeamsOf(manor)).ConvertAll(team => team.Describe(Guilds, manor)) : [],
        };

        ManorEntry EntryOf(SavedGuild guild) => new()
        {
            manorId = manor.Id, zoneId = manor.Row.zoneId, guildId = guild.Id, guildName = guild.Name, emblemId = (int)guild.Record.emblemId,
            deliveryPoint = guild.Record.deliveryPoint,
        };
    }

    /// <summary>Returns up to two teams: the owner, if any, and the best applicants.</summary>
    List<ManorTeam> TeamsOf(SavedManor manor)
    {
        // Guilds that applied but delivered nothing can't become a team.
        var best = Applicants(manor).FindAll(guild => guild.Record.deliveryPoint > 0);
        List<ManorTeam> teams = [];
        // The owner defends as blue and pushes the second applicant out. With applicants A at 35
        // points and B at 20, an unowned manor gets A as red and B as blue, while an owned one
        // gets A against the owner. A lone applicant without an owner makes a single red team, and
        // OpenGates starts no battle if the list is empty.
        var blue = OwnerOf(manor) ?? best.ElementAtOrDefault(1);
        if (blue is not null)
            teams.Add(new ManorTeam(blue, IsRed: false));
        if (best.Count > 0)
            teams.Add(new ManorTeam(best[0], IsRed: true));
        return teams;
    }

    eCommonResult Apply(GuildCommand order)
    {
        var guild = order.Guild;
        if (Find(guild.ServerGroupId, order.Request.arg1) is not { } manor)
            return eCommonResult.InvalidManorData;
        if (guild.Record.level < manor.Row.guildLevel)
            return eCommonResult.NotEnouthGuildLevel;
        if (ApplicationPhase is null)
            return eCommonResult.NotManorEntryEvent;
        // Holding any manor of the server group bars the guild, not only holding the requested
        // one.
        if (HeldBy(guild) is not null)
            return eCommonResult.ManorOwnerTheCanNotApplyOrCancle;
        // A guild has room for one application, so it must withdraw before it can apply for
        // another manor.
        if (guild.Record.manorEntryId != 0)
            return eCommonResult.AlreadyManorScrambleProcess;
        SetApplication(guild, manor.Id);
        return Confirm(guild, eManorNotifyType.ScrambleApply, manor.Id);
    }

    /// <summary>Withdraws the guild's application. The delivered goods are lost.</summary>
    eCommonResult Withdraw(GuildCommand order)
    {
        var guild = order.Guild;
        var manorId = order.Request.arg1;
        if (ApplicationPhase is null)
            return eCommonResult.NotManorEntryEvent;
        if (HeldBy(guild) is not null)
            return eCommonResult.ManorOwnerTheCanNotApplyOrCancle;
        // A guild without an application has manorEntryId 0, so a request for manor 0 would match
        // it if 0 weren't refused first.
        if (manorId == 0 || guild.Record.manorEntryId != manorId)
            return eCommonResult.NotManorEntryId;
        SetApplication(guild, manorId: 0);
        return Confirm(guild, eManorNotifyType.ScrambleCancel, manorId);
    }

    /// <summary>
    /// Takes the manor's id as an argument because Withdraw has already set the guild's
    /// manorEntryId to 0. The notice is queued with AfterReply so that it follows the reply to the
    /// command.
    /// </summary>
    eCommonResult Confirm(SavedGuild guild, eManorNotifyType what, int manorId)
    {
        _server.AfterReply(() => Guilds.Tell(guild, new SC_Guild_ManorScramble_Notify { notifyType = what, manorEntryId = manorId }));
        return eCommonResult.Success;
    }

    eCommonResult GiveUp(GuildCommand order)
    {
        // The manorCancel right is not enough here; the player must also be the guild's master.
        // The manor is the one the guild holds, whatever the request names.
        if (HeldBy(order.Guild) is not { } manor || order.Guild.Record.masterCharGuId != order.Player.Id)
            return eCommonResult.NoGuildOwnerManor;
        if (IsContested)
            return eCommonResult.CannotGiveUpManorScrambleEvent;
        // Grant resets the rate and the shares but leaves the collected gold in the manor for the
        // next owner.
        Grant(manor, guild: null);
        return eCommonResult.Success;
    }

    /// <summary>Delivers items to the manor for which the player's guild applies, for one point each.</summary>
    eCommonResult Deliver(ItemUse use)
    {
        // Separates materials that no manor of the server group wants, which get a general error,
        // from manor goods that this player can't deliver now.
        if (!On(use.Player.ServerGroupId).Any(manor => manor.Row.itemId == use.Row.itemId))
            return eCommonResult.FailedItemUse;
        if (ApplicationPhase is null || Guilds.Of(use.Player) is not { } guild || guild.RightsOf(use.Player).manorDelivery == 0)
            return eCommonResult.InvalidManorEntryItem;
        // If no manor is found for the guild's application, this is null and matches no item, so
        // the delivery is refused.
        var wantedItemId = Find(guild.ServerGroupId, guild.Record.manorEntryId)?.Row.itemId;
        if (wantedItemId != use.Row.itemId)
            return eCommonResult.InvalidManorEntryItem;
        // Adds to the points already there: 5 items raise 20 points to 25.
        return use.Accept(() => SetApplication(guild, guild.Record.manorEntryId, guild.Record.deliveryPoint + use.Count));
    }

    /// <summary>
    /// Applicants returns a new list, so clearing manorEntryId during the loop doesn't disturb it.
    /// </summary>
    void DropApplications(SavedManor manor) => Applicants(manor).ForEach(guild => SetApplication(guild, manorId: 0));
}
