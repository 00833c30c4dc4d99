/*
 * Holds the client's view of the player's guild: the guild, its members, the applicants, the
 * player's own entry with its rights, and the lists of other guilds. Members are stored by
 * character name, and SetMemberMe must run after the list is filled, because it looks the player
 * up there. The rights checks of the same class read these fields directly. Init drops the guild
 * and search state, LeaveGuild does so and also tells the other managers and the player's
 * character, and OnSceneLoad clears relation and quest data in the lobby.
 */
using System.Diagnostics.CodeAnalysis;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The player's guild, its members and applicants, and lists of other guilds.</summary>
public partial class GuildManager : iContents
{
    public enum GuildSearchMode { DefaultSearch, RelationSearch }

    readonly DelayActionsProcess _delayActionProcess = new();
    /// <summary>
    /// Both are keyed by charName, with "" for a missing name, so adding a member with a known name
    /// replaces the earlier entry.
    /// </summary>
    readonly Dictionary<string, GuildMember> myGuildMemberList = [], joinRequestedMemberList = [];
    Guild? myGuild;
    GuildMember? member_me;
    GuildMemberData? myMemberData;
    /// <summary>
    /// Actions waiting for the next member list. Several can be combined in this one delegate.
    /// </summary>
    Action? _onGuildMemberListInstantAction;
    int myOldRank;

    /// <summary>
    /// SweepCooltimes gets a term of one second. The time only advances while OnUpdate passes
    /// Clock.Delta to the process.
    /// </summary>
    public GuildManager() => _delayActionProcess.AddGeneralDelayAction(SweepCooltimes, secondTermOfAction: 1);

    public static GuildManager instance => ContentsManager.Get<GuildManager>(eContentsType.Guild)!;

    /// <summary>The player's guild, or null. Setting it also updates the guild raids and the manor popup.</summary>
    public Guild? MyGuild
    {
        get => myGuild;
        set
        {
            // Stored before the two managers are told, so that whatever they read through this
            // class is already the new guild.
            myGuild = value;
            if (value is not null)
            {
                // Changes the passed guild object itself, not a copy.
                value.notice = TextParser.PreventColorMessage(value.notice);
                value.introduce = TextParser.PreventColorMessage(value.introduce);
                // Looked up only here, so writing to the guild's level later does not bring
                // levelData up to date.
                value.levelData = DataManager.Instance.GetGuildLevelData(value.level);
            }
            // Both calls also run when the guild becomes null, so that the managers can react to
            // its loss.
            ManorManager.instance.OnDidChangeManorEntryID();
            GuildRaidManager.instance.OnSetMyGuild();
        }
    }

    /// <summary>The player's data as a guild member. Applicants have at most a memberRank.</summary>
    public GuildMember? Member_Me => member_me;
    public GuildMemberData? MyMemberData => myMemberData;
    public Dictionary<string, GuildMember> MyGuildMemberList => myGuildMemberList;
    /// <summary>Applicants and invited players. The key is the character's name.</summary>
    public Dictionary<string, GuildMember> JoinRequestedMemberList => joinRequestedMemberList;
    /// <summary>Guild of the player's application or invitation. May stay set after the player joins.</summary>
    public Guild? JoinRequestGuild { get; set; }
    public List<GuildSimple> RecommendGuildList { get; set; } = [];
    public List<GuildSimple> SearchGuildList { get; set; } = [];
    public CommunityInfo? communityInfo { get; private set; }
    public GuildSearchMode guildSearchMode { get; set; }
    public short searchCurrentPage { get; set; }
    public short searchTotalPage { get; private set; }
    public bool isEnableAttend { get; set; }
    public float lastUpdatedTime { get; set; }

    /// <summary>
    /// Without a guild, nothing is sent.
    /// </summary>
    public static void RequestUpdateGuildMemberList()
    {
        if (instance.myGuild is not null)
            ZonePacketHandler.SendGetGuildMemberList();
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        _delayActionProcess.Update(Clock.Delta);
    }

    public override void OnSceneLoad(eSceneType sceneType, int zoneID)
    {
        base.OnSceneLoad(sceneType, zoneID);
        // Moving between other scenes keeps the data below. The guild and its members are not
        // cleared here even for the lobby; Init does that.
        if (sceneType != eSceneType.Lobby)
            return;
        _allianceRequestCooltimeDic.Clear();
        ClearAllianceGuildInfos();
        ClearHostileGuildInfos();
        ClearGuilDQuestList();
        canJoinDateAfterGuildSecession = DateTime.MinValue;
        ZonePacketHandler.ForgetGuildCallbacks();
    }

    /// <summary>Clears the player's guild and applications, and the search results.</summary>
    public void Init()
    {
        MyGuild = null;
        member_me = null;
        myMemberData = null;
        JoinRequestGuild = null;
        communityInfo = null;
        // Otherwise an action that waited for the old member list would run with a later one.
        _onGuildMemberListInstantAction = null;
        ClearMyGuildMember();
        ClearJoinRequestedMemberList();
        // Empties the search results only; RecommendGuildList stays as it is.
        ResetSearchList();
        lastUpdatedTime = 0;
    }

    public void LeaveGuild()
    {
        // Cleared first, so that the relationship update and the name cards below already see a
        // player without a guild.
        MyGuild = null;
        UpdateGuildRelationship(null);
        // The player's character may not exist at this moment; the rest of the cleanup must run
        // all the same.
        if (ZonePlayer.OwnCharacter is { } own)
        {
            own.EquipGuild(guildId: 0, emblemId: 0, guildName: "", refresh: true);
            ZoneManager.Instance.RefreshNamecardAllZCC();
        }
        // Sets MyGuild to null again, so the setter tells the manor and raid managers a second
        // time. Init does not clear the quests, hence the separate call after it.
        Init();
        ClearGuilDQuestList();
        AnnounceManager.Instance.RemoveAnnounce(eZoneContentsNotifyType.Guild);
        AnnounceManager.Instance.RemoveAnnounce(eZoneContentsNotifyType.GuildApproval);
        GuildRaidManager.instance.OnLeaveGuild();
    }

    /// <summary>
    /// Call this after the member list or the player's rank has changed. The rights row is looked
    /// up only here, so until then the rights checks use the row of the old rank. If the player is
    /// not in the list, both fields become null and those checks refuse.
    /// </summary>
    public void SetMemberMe()
    {
        member_me = myGuildMemberList.GetValueOrDefault(ZonePlayer.Instance.PCName);
        myMemberData = member_me is null ? null : DataManager.Instance.GetGuildMemberData(member_me.memberRank);
    }

    public void ClearMyGuildMember() => myGuildMemberList.Clear();
    public void AddMyGuildMember(GuildMember member) => myGuildMemberList[member.charName ?? ""] = member;
    [PublicAPI] public void RemoveMyGuildMember(GuildMember member) => myGuildMemberList.Remove(member.charName ?? "");
    public bool IsMyGuildMember(string? charName) => myGuildMemberList.Values.Any(member => member.charName == charName);
    public int GetMemberCount(int position) => myGuildMemberList.Values.Count(member => member.memberRank == position);
    public bool IsHaveGuildMemberList() => myGuildMemberList.Count > 0;

    public void ClearJoinRequestedMemberList() => joinRequestedMemberList.Clear();
    public void AddJoinRequestedGuildMember(GuildMember member) => joinRequestedMemberList[member.charName ?? ""] = member;
    public void RemoveJoinRequestedMember(string? memberName) => joinRequestedMemberList.Remove(memberName ?? "");
    [PublicAPI] public void RemoveJoinRequestedMember(GuildMember member) => RemoveJoinRequestedMember(member.charName);

    public void SetGuildMemberLoggin(string? name, bool isloggin)
    {
        // An unknown name or an unchanged state returns early, which saves a redraw of the window.
        if (!myGuildMemberList.TryGetValue(name ?? "", out var member) || member.connected == isloggin)
            return;
        member.connected = isloggin;
        UIManager.Refresh<WindowGuildManage>();
    }

    [PublicAPI] public PartyRecommandInfo GetPartyRecommandInfo(GuildMember member) => new(member.charName, member.charGuId, member.characterId, member.level, infoType: 1);

    public bool IsReceiveGuildInfo() => IsJoinedGuild();
    /// <summary>
    /// A guild object without a name counts as no guild, so myGuild can be set while this returns
    /// false. After true, the attribute lets callers use myGuild without a null check.
    /// </summary>
    [MemberNotNullWhen(true, nameof(myGuild), nameof(MyGuild))]
    public bool IsJoinedGuild() => HasName(myGuild);
    public bool IsJoinRequest() => HasName(JoinRequestGuild);
    public bool IsJoinRequestGuild(string? guildName) => JoinRequestGuild is not null && JoinRequestGuild.name == guildName;
    /// <summary>
    /// Compares with the name in communityInfo, whereas IsJoinRequestGuild compares with
    /// JoinRequestGuild. The empty check keeps a blank name from matching a blank entry.
    /// </summary>
    public bool IsHaveJoinRequestGuild(string? guildname) => !string.IsNullOrEmpty(guildname) && communityInfo?.reqJoinGuildName == guildname;
    public bool IsHaveInvitedGuild(string? guildname) => !string.IsNullOrEmpty(guildname) && communityInfo?.invitedGuildName == guildname;

    public void ResetSearchList()
    {
        searchCurrentPage = 0;
        searchTotalPage = 0;
        SearchGuildList.Clear();
    }

    /// <summary>
    /// Returns the rank in member_me, not the field myOldRank, and 0 without a member entry. To
    /// learn the rank before a change, call it before SetMemberMe replaces the entry.
    /// </summary>
    public int GetMyOldRank() => member_me?.memberRank ?? 0;
    /// <summary>Whether a position is that of a member, not of an applicant.</summary>
    public bool IsGuildIn(int position) => position is >= (int)eGuildMemberPosition.Master and <= (int)eGuildMemberPosition.Member;

    /// <summary>
    /// Going from WaitingJoin or None to Member counts as new; a Manager who is moved down to
    /// Member does not.
    /// </summary>
    public bool IsNewMember(int oldPos, int newPos)
    {
        var wasOutside = oldPos is (int)eGuildMemberPosition.WaitingJoin or (int)eGuildMemberPosition.None;
        return wasOutside && newPos == (int)eGuildMemberPosition.Member;
    }

    /// <summary>Requests the member list, and runs the action when the list arrives.</summary>
    public void RequestGuildMemberList(Action onGuildMemberListInstantAction)
    {
        ZonePacketHandler.SendGetGuildMemberList();
        // Added to the waiting actions, not put in their place, so two requests before one reply
        // keep both actions.
        _onGuildMemberListInstantAction += onGuildMemberListInstantAction;
    }

    public void OnGuildRaidInfo(Guild guild)
    {
        // Raid data can arrive when there is no guild to hold it, for example after leaving.
        if (myGuild is null)
            return;
        // Copies the raid fields only, so the cleaned texts and levelData stay. The MyGuild setter
        // is not involved, so the managers are not told.
        myGuild.weeklyRaid = guild.weeklyRaid;
        myGuild.guildRaidDate = guild.guildRaidDate;
        myGuild.raidOpenDate = guild.raidOpenDate;
        myGuild.raidZoneId = guild.raidZoneId;
        myGuild.raidZoneKey = guild.raidZoneKey;
        myGuild.raidServerId = guild.raidServerId;
    }

    static bool HasName([NotNullWhen(true)] Guild? guild) => !string.IsNullOrEmpty(guild?.name);
}
