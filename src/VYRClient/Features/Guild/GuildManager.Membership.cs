using Engine;
using VYRShareLib;

namespace VYRClient;

// Handles the server's messages about creating, joining and leaving guilds.
public partial class GuildManager
{
    static UIManager UI => UIManager.Instance;

    public void ProcessPacket_Create(SC_GuildCreate recv)
    {
        MyGuild = recv.guild;
        ClearMyGuildMember();
        ClearJoinRequestedMemberList();
        recv.memberList.ForEach(AddMyGuildMember);
        SetMemberMe();
        ZonePacketHandler.Send_GuildQuestList(() =>
        {
            // Opens the window before the toast, because opening the window hides earlier toasts.
            UIManager.Open<WindowGuildManage>();
            Toast.Say("UIGuildMsgOrganized", recv.guild.name);
        });
    }

    public void ProcessPacket_JoinSuccess(SC_GuildJoin recv)
    {
        // cancelJoin is true if the player has withdrawn an application or refused an invitation.
        if (recv.cancelJoin)
        {
            EndWaiting(recv.guildName);
            return;
        }
        PopupGuildAlarm.End();
        MyGuild = recv.guild;
        JoinRequestGuild = null;
        communityInfo = null;
        GuildRaidManager.instance.OnJoinToGuild();
        SetMembers(recv.memberList, isWaiting: static member => member.memberRank == (int)eGuildMemberPosition.WaitingJoin);
        UpdateGuildRelationship(recv.relationList);
        Toast.Say("UIGuildMsgApproved", recv.guild.name);
        PopupTopbar.Close<WindowGuildManage>();
        PopupTopbar.Close<WindowGuildJoin>();
        PopupTopbar.Close<WindowGuildCreate>();
        // Refreshes WindowGuildManage, which is still open if it does not have the top bar.
        UIManager.Refresh<WindowGuildManage>();
    }

    /// <summary>Stores the player's application, which waits for the guild's approval.</summary>
    public void ProcessPacket_JoinAcceptPending(SC_GuildJoin recv)
    {
        PopupGuildAlarm.End();
        StartWaiting(recv.guild, eGuildMemberPosition.WaitingJoin);
        // cancelJoin is true if the player has withdrawn an application or declined an invitation.
        if (!recv.cancelJoin)
            Toast.Say("UIGuildMsgEnrolled", recv.guildName);
        ZonePacketHandler.SendGetGuildList(eGuildListSortType.None);
    }

    public void ProcessPacket_GuildInvited(SC_GuildInvited recv)
    {
        StartWaiting(recv.guild, eGuildMemberPosition.Invited);
        // Stores the inviting guild's name for the buttons of the waiting tab.
        communityInfo ??= new();
        communityInfo.invitedGuildName = recv.guild.name;
        UIManager.Refresh<WindowGuildJoin>();
        var text = Localization.Format("UIGuildMsgGuildInvitedCheckUI", recv.guild.name);
        ChatManager.Instance.Announce(text);
        if (UIManager.Open<PopupGuildAlarm>() is { } alarm)
            alarm.SetGuildAlarm(recv.guild);
    }

    public void ProcessPacket_List(SC_GuildList recv)
    {
        RecommendGuildList = recv.recommendList;
        communityInfo = recv.communityInfo;
        JoinRequestGuild ??= new();
        // guildInfo is empty if the player has no application or invitation.
        recv.guildInfo.CopyToGuild(JoinRequestGuild);
        UIManager.Refresh<WindowGuildJoin>();
    }

    [PublicAPI] public void ProcessPacket_WaitingGuildList(SC_GuildWaitingList recv) => UIManager.Refresh<WindowGuildJoin>();

    public void ProcessPacket_GuildSearch(SC_GuildSearch recv)
    {
        if (guildSearchMode == GuildSearchMode.DefaultSearch)
        {
            SearchGuildList = recv.guildList;
            searchTotalPage = recv.totalPage;
            if (UIManager.Find<WindowGuildJoin>() is { } join)
                join.OnFound();
        }
        else if (guildSearchMode == GuildSearchMode.RelationSearch && UIManager.Shown<WindowGuildManage>() is { } window)
        {
            window.OnGuildRelationSearch(recv.totalPage, recv.guildList);
        }
    }

    public void ProcessPacket_MemberList(SC_GuildMemberList recv)
    {
        MyGuild = recv.guild;
        SetMembers(recv.memberList, isWaiting: static member => member.IsWaitingMember());
        UpdateGuildRelationship(recv.relationList);
        PopupTopbar.Close<WindowGuildJoin>();
        PopupTopbar.Close<WindowGuildCreate>();
        UIManager.Refresh<WindowGuildManage>();
        RefreshPartyPopup();
        var followUp = _onGuildMemberListInstantAction;
        _onGuildMemberListInstantAction = null;
        followUp?.Invoke();
        SiegeManager.instance.RefreshSiegeWindowUI();
    }

    public void OnMemberListRefused()
    {
        _onGuildMemberListInstantAction = null;
        RefreshPartyPopup();
    }

    public void ProcessPacket_PositionChange(SC_GuildMemberPositionChange recv)
    {
        var ownName = ZonePlayer.Instance.PCName;
        if (recv.targetName != ownName)
        {
            ZonePacketHandler.SendGetGuildMemberList();
            return;
        }
        // Ignores Deleted for the guild's master, because it only ends an application or invitation.
        if (recv.position == eGuildMemberPosition.Deleted && ownName == recv.guild.masterName)
            return;
        myOldRank = GetMyOldRank();
        member_me?.memberRank = (int)recv.position;
        var isMember = IsGuildIn((int)recv.position);
        if (isMember)
        {
            GuildJoin(myOldRank, (int)recv.position, recv.guild.name);
            ZonePacketHandler.SendGetGuildMemberList();
        }
        else
        {
            GuildOut(recv.cmd, recv.position, recv.guild.name);
        }
        SetPlayerNameCard();
        ZonePacketHandler.Send_CS_CASTLE_INFO(bForce: true);
    }

    /// <summary>Shows a toast when the player joins a guild or changes position. After a change, also requests the member list.</summary>
    public void GuildJoin(int myOldRank, int myNewRank, string? guildName)
    {
        if (IsNewMember(myOldRank, myNewRank))
        {
            Toast.Say("UIGuildMsgApproved", guildName);
            return;
        }
        ZonePacketHandler.SendGetGuildMemberList();
        Toast.Say("UIGuildMsgPromoted",
            GuildUtil.GetGuildMemberPositionName((eGuildMemberPosition)myOldRank), GuildUtil.GetGuildMemberPositionName((eGuildMemberPosition)myNewRank));
    }

    /// <summary>Clears the player's guild, application or invitation on the client, and shows why it ended.</summary>
    public void GuildOut(eGuildCommand cmd, eGuildMemberPosition position, string? guildName)
    {
        switch (position, cmd)
        {
            case (eGuildMemberPosition.Banished, _):
                LeaveWithToast("UiGuildMsgDeport");
                return;
            case (eGuildMemberPosition.Secession, _):
                LeaveWithToast(cmd == eGuildCommand.Dissolution ? "UIGuildMsgDismentled" : "UIGuildMsgQuitted");
                return;
            case (eGuildMemberPosition.Rejected, _):
                Toast.Say("UIGuildMsgRejected", guildName);
                ZonePacketHandler.SendGetGuildList(eGuildListSortType.None);
                break;
            case (eGuildMemberPosition.Deleted, eGuildCommand.InviteCancel):
                Toast.Say("UIGuildMsgInvitationCancel1", guildName);
                JoinRequestGuild = null;
                OnInvitationWithdrawn();
                break;
            case (eGuildMemberPosition.Deleted, eGuildCommand.RejectJoin):
                Toast.Say("UIGuildMsgRejected", guildName);
                JoinRequestGuild = null;
                communityInfo?.reqJoinGuildName = "";
                ClearSelectCard();
                break;
        }
        // Clears the player's application or invitation, which LeaveGuild does even without a guild.
        LeaveGuild();
    }

    public void OnInvitationWithdrawn()
    {
        PopupGuildAlarm.End();
        communityInfo?.invitedGuildName = "";
        ClearSelectCard();
    }

    public void OnCharacterCommuityInfo(List<GuildRelation> relationList) => UpdateGuildRelationship(relationList);
    public void SetEnableAttend(bool enable) => isEnableAttend = enable;

    static void RefreshPartyPopup()
    {
        if (UIManager.Shown<PopupParty>() is { } popup)
            popup.RefreshCasebyCase();
    }

    static void ClearSelectCard()
    {
        if (UIManager.Find<WindowGuildJoin>() is not { } join)
            return;
        join.SelectedGuildCard = null;
        join.Refresh();
    }

    /// <summary>Deletes the client's data about the player's former guild, and shows a toast.</summary>
    void LeaveWithToast(string key)
    {
        Toast.Say(key, myGuild?.name ?? "");
        PopupTopbar.Close<WindowGuildManage>();
        LeaveGuild();
        // Marks the notices about the wait for a new guild as shown, so that they do not follow this toast.
        AddShowMarkToGameConfig_Chat();
        AddShowMarkToGameConfig_Toast();
    }

    void StartWaiting(Guild guild, eGuildMemberPosition position)
    {
        JoinRequestGuild = guild;
        member_me ??= new();
        member_me.memberRank = (int)position;
    }

    void EndWaiting(string? guildName)
    {
        if (member_me?.IsWaitingMember() == true)
        {
            var wasInvited = member_me.memberRank == (int)eGuildMemberPosition.Invited;
            Toast.Say(wasInvited ? "UIGuildMsgInvitationFail" : "UIGuildMsgEnrollCancel", guildName);
        }
        myOldRank = 0;
        JoinRequestGuild = null;
        member_me?.memberRank = 0;
        UIManager.Refresh<WindowGuildJoin>();
    }

    void SetMembers(List<GuildMember> members, Predicate<GuildMember> isWaiting)
    {
        ClearMyGuildMember();
        ClearJoinRequestedMemberList();
        foreach (var member in members)
        {
            if (IsGuildIn(member.memberRank))
                AddMyGuildMember(member);
            else if (isWaiting(member))
                AddJoinRequestedGuildMember(member);
        }
        SetMemberMe();
    }
}
