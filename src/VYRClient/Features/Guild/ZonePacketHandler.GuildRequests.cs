/*
 * Builds the guild requests and sends them through NetworkManager without waiting for an answer.
 * Changes to alliances and hostile guilds go through SendRelation to SendGuildCommand, which packs
 * them into one general packet whose arguments mean different things for each command. Three
 * methods can store a callback in a static field before they send; the handler of the matching
 * reply takes it out and runs it.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

public partial class ZonePacketHandler
{
    // Callbacks for the next reply of the type in their name. They run once, even after an error.
    static Action? OnSC_GuildInfo, OnSC_GuildQuestList;
    /// <summary>
    /// Receives the reply itself, unlike the other two, so that a callback can check the result and
    /// read the members.
    /// </summary>
    static Action<SC_GuildMemberList>? OnSC_GuildMemberList;

    /// <summary>
    /// Drops the waiting callbacks without running them. Requests already sent are not cancelled,
    /// and their replies are still handled.
    /// </summary>
    public static void ForgetGuildCallbacks()
    {
        OnSC_GuildInfo = null;
        OnSC_GuildQuestList = null;
        OnSC_GuildMemberList = null;
    }

    public static void SendGuildCreate(string guildName, long emblemID) =>
        NetworkManager.Instance.SendPacket(new CS_GuildCreate { newGuildName = guildName, emblemId = emblemID });

    public static void SendGuildJoin(string? guildName, bool cancelJoin, bool isInvited) =>
        NetworkManager.Instance.SendPacket(new CS_GuildJoin { guildName = guildName, cancelJoin = cancelJoin, isInvited = isInvited });

    public static void SendGuildCommand(eGuildCommand command, string? targetCharName, long targetCharGuId, string? args = null, int arg1 = 0, long arg2 = 0) =>
        NetworkManager.Instance.SendPacket(new CS_GuildCommand
        {
            command = command, targetCharName = targetCharName, targetCharGuId = targetCharGuId, args = args, arg1 = arg1, arg2 = arg2,
        });

    public static void SendGetGuildList(eGuildListSortType sortType)
    {
        NetworkManager.Instance.SendPacket(new CS_GuildList { sortType = sortType });
        // Records when the list was requested, not when it arrived.
        GuildManager.instance.lastUpdatedTime = Clock.Time;
    }

    public static void SendGuildInfo(string? guildName, Action? callback = null)
    {
        // Stored before sending, so that the reply cannot come first. Callbacks add up: after two
        // calls in a row, the first reply runs both and the second finds none. A null callback
        // leaves the field as it is.
        OnSC_GuildInfo += callback;
        NetworkManager.Instance.SendPacket(new CS_GuildInfo { guildName = guildName });
    }

    public static void SendGetGuildMemberList(Action<SC_GuildMemberList>? callback = null)
    {
        OnSC_GuildMemberList += callback;
        NetworkManager.Instance.SendPacket(new CS_GuildMemberList());
    }

    public static void SendGuildSearch(string searchName, int pageNum, GuildManager.GuildSearchMode searchMode)
    {
        NetworkManager.Instance.SendPacket(new CS_GuildSearch { searchName = searchName, pageNum = (short)pageNum });
        // The mode is not part of the request, so it is kept in GuildManager. Another search
        // before the reply overwrites it.
        GuildManager.instance.guildSearchMode = searchMode;
    }

    public static void Send_GuildQuestList(Action? callback = null)
    {
        OnSC_GuildQuestList += callback;
        NetworkManager.Instance.SendPacket(new CS_GuildQuestList());
    }

    public static void Send_GuildQuestReward(int questId) => NetworkManager.Instance.SendPacket(new CS_GuildQuestReward { questId = questId });

    /// <summary>
    /// For this command arg1 carries the raid zone and arg2 the material.
    /// </summary>
    public static void SendGuildCommandGuildRaidOpen(int raidZoneID, int materialMID) =>
        SendGuildCommand(eGuildCommand.GuildRaidOpen, targetCharName: null, targetCharGuId: 0, args: "", arg1: raidZoneID, arg2: materialMID);

    public static void SendGuildCommandAllianceReq(long targetGuildID, string? targetGuildName) =>
        SendRelation(eGuildCommand.GuildRelationAllianceReq, targetGuildID, targetGuildName, eGuildRelationType.Alliance);

    /// <summary>
    /// Accepting and rejecting use the same command; only the relation type in arg1 tells them
    /// apart.
    /// </summary>
    public static void SendGuildCommandAllianceAsk(long targetGuildID, string? targetGuildName, bool isAccept) =>
        SendRelation(eGuildCommand.GuildRelationAllianceAck, targetGuildID, targetGuildName, isAccept ? eGuildRelationType.Alliance : eGuildRelationType.Reject);

    /// <summary>
    /// Shares its command with SendGuildCommandHostileRemove, so the type must match the relation
    /// that is to end.
    /// </summary>
    public static void SendGuildCommandAllianceRemove(long targetGuildID, string? targetGuildName) =>
        SendRelation(eGuildCommand.GuildRelationRemove, targetGuildID, targetGuildName, eGuildRelationType.Alliance);

    public static void SendGuildCommandHostileRemove(long targetGuildID, string? targetGuildName) =>
        SendRelation(eGuildCommand.GuildRelationRemove, targetGuildID, targetGuildName, eGuildRelationType.Hostile);

    public static void SendGuildCommandHostile(long targetGuildID, string? targetGuildName) =>
        SendRelation(eGuildCommand.GuildRelationHostile, targetGuildID, targetGuildName, eGuildRelationType.Hostile);

    /// <summary>
    /// The memo travels in the text argument, where the other relation commands put the guild's
    /// name.
    /// </summary>
    public static void SendGuildCommandUpdateHostileMemo(long targetGuildID, string memo) =>
        SendRelation(eGuildCommand.GuildRelationUpdate, targetGuildID, memo, eGuildRelationType.None);

    public static void SendGuildCommandRelationMasterDelegate(long targetGuildID, string? targetGuildName) =>
        SendRelation(eGuildCommand.GuildRelationMasterDelegate, targetGuildID, targetGuildName, eGuildRelationType.None);

    /// <summary>
    /// Fixes the layout of the relation commands: text in args, relation type in arg1, guild id in
    /// arg2. Ending hostility with guild 42 thus sends GuildRelationRemove with Hostile as arg1 and
    /// 42 as arg2. The character fields stay empty, because the target is a guild.
    /// </summary>
    static void SendRelation(eGuildCommand command, long targetGuildID, string? text, eGuildRelationType type) =>
        SendGuildCommand(command, targetCharName: null, targetCharGuId: 0, args: text, arg1: (int)type, arg2: targetGuildID);
}
