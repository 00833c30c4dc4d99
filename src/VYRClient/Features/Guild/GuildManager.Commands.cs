/*
 * Applies the server's guild messages to the stored guild and then to the windows. For a command
 * result, ProcessPacket_Command first updates or clears the guild, then lets NotifyWindow inform
 * an existing management window, and HandleCommand does the work that is needed with or without
 * it. The methods share myGuild, which can be null, so they check it or compare its id or name
 * before they rely on it.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

// Handles the results of guild commands, and updates the stored guild data.
public partial class GuildManager
{
    public void ProcessPacket_Command(SC_GuildCommand recv)
    {
        var window = UIManager.Find<WindowGuildManage>();
        // The result can concern a guild other than the player's, for example one that rejected an
        // application, so the stored guild is replaced only if the names match.
        if (IsJoinedGuild() && recv.guild.name == myGuild.name)
            MyGuild = recv.guild;
        // Clears the player's guild, because only the player who has left or dissolved it gets this reply.
        if (recv.command is eGuildCommand.Secession or eGuildCommand.Dissolution)
            LeaveGuild();
        if (window != null)
            NotifyWindow(window, recv);
        HandleCommand(recv); // all that does not need the window
        // Refreshes last, so that the window draws the state left by all the steps above.
        if (window != null)
            window.Refresh();
    }

    public void ProcessPacket_Info(SC_GuildInfo recv)
    {
        var guild = recv.guild;
        var siege = SiegeManager.instance;
        // Comparing names is enough, because guild names are unique.
        if (myGuild is not null && myGuild.name == guild.name)
            MyGuild = guild;
        if (siege.IsSiegeOwnerGuild(guild.id))
        {
            // Writes into the existing MyOwnerGuildInfo object instead of replacing it.
            guild.CopyToGuild(siege.MyOwnerGuildInfo);
            // The list is rebuilt from the message, so alliances that have ended drop out.
            // Relations of other types are filtered out.
            siege.OwnerGuildRelations.Clear();
            siege.OwnerGuildRelations.AddRange(recv.relationList.Where(to => to.relationType == (short)eGuildRelationType.Alliance).Select(to => new GuildInfo(to)));
        }
        // Without a guild the left side is null, which equals no id, so the relations are skipped.
        if (myGuild?.id == guild.id)
            UpdateGuildRelationship(recv.relationList);
        // Leaves the windows as they are if the message only updates the stored data.
        if (recv.update)
            return;
        if (UIManager.IsShown<WindowGuildJoin>())
            PopupGuildTooltip.ShowInfo(guild);
        if (UIManager.IsShown<WindowSiegeManage>())
            UIManager.Refresh<WindowSiegeManage>();
    }

    public void ProcessPacket_GuildLevelUp(SC_GuildLevelUp recv)
    {
        // Stored without comparing names or ids, so this relies on the message being about the
        // player's own guild.
        MyGuild = recv.guild;
        Toast.Say("UIGuildMsgLevelUp1", recv.guild.level);
        UIManager.Refresh<WindowGuildManage>();
    }

    /// <summary>
    /// Returns false and changes nothing if the player has no guild or the id is that of another
    /// one.
    /// </summary>
    public bool SetDeliverPoint(long guildID, long deliveryPoint)
    {
        if (myGuild?.id != guildID)
            return false;
        myGuild.deliveryPoint = deliveryPoint;
        return true;
    }

    /// <summary>
    /// Runs after the stored guild has been updated, so Notice and Introduce show the new texts.
    /// Secession and Dissolution take the name from the message, because LeaveGuild has already
    /// run. Commands without a case need nothing from the window.
    /// </summary>
    void NotifyWindow(WindowGuildManage window, SC_GuildCommand recv)
    {
        switch (recv.command)
        {
            case eGuildCommand.Notice when myGuild is not null: window.Notice(myGuild.notice); break;
            case eGuildCommand.Introduce when myGuild is not null: window.Introduce(myGuild.introduce); break;
            case eGuildCommand.Secession: window.Secession(recv.guild.name); break;
            case eGuildCommand.Dissolution: window.Dissolution(recv.guild.name); break;
            case eGuildCommand.RejectJoin: window.RejectJoin(recv.targetCharName); break;
            case eGuildCommand.AppointViceMaster or eGuildCommand.AppointManager or eGuildCommand.AppointMember:
                window.Appoint(recv.targetCharName, recv.command);
                break;
            case eGuildCommand.ManorReset: window.DidGiveUpOwnedManor(); break;
        }
    }

    void HandleCommand(SC_GuildCommand recv)
    {
        var target = recv.targetCharName;
        switch (recv.command)
        {
            case eGuildCommand.LevelUp: WindowGuildManage.LevelUp(recv.guild.level); break;
            // The player has no guild now, so this requests the guild list, whose reply refreshes
            // WindowGuildJoin.
            case eGuildCommand.Secession or eGuildCommand.Dissolution: ZonePacketHandler.SendGetGuildList(eGuildListSortType.None); break;
            case eGuildCommand.MasterDelegate: WindowGuildManage.MasterDelegate(target); break;
            case eGuildCommand.Invite: WindowGuildManage.Invite(target); break;
            // Removes the entry locally; this command does not request the member list below.
            case eGuildCommand.InviteCancel: RemoveJoinRequestedMember(target); break;
            case eGuildCommand.PermitJoin: WindowGuildManage.PermitJoin(target, recv.guild.name); break;
            // BanishMember removes members, but also players with a pending application or invitation.
            case eGuildCommand.BanishMember when joinRequestedMemberList.ContainsKey(target ?? ""): WindowGuildManage.InviteCancel(target); break;
            // Reached only if the target is not in joinRequestedMemberList, so the guarded case
            // must stay above this one.
            case eGuildCommand.BanishMember: WindowGuildManage.Banish(target); break;
            // If the popup does not exist, the case does not match and nothing happens.
            case eGuildCommand.ApprovalGuildMemberMove when UIManager.Find<PopupDetailInfoCharacter>() is { } profile:
                // arg1 is 0 if guild members may travel to the player, otherwise 1.
                profile.RefreshGuildMoveButtonState(approval: recv.arg1 == 0);
                break;
            case eGuildCommand.Attend: OnAttended(); break;
            case eGuildCommand.ManorReset: ManorManager.instance.OnDidGiveUpOwnedManor(); break;
            case eGuildCommand.GuildRelationAllianceReq: Toast.Say("UI_Guild_Relation_Alliance_postulat_message"); break;
            case eGuildCommand.GuildRelationMasterDelegate: Toast.Say("UI_Guild_Relation_Alliance_Master_Change"); break;
        }
        // These commands change ranks or move people between the member and waiting lists. Both
        // lists are rebuilt from the server's reply instead of being edited here.
        var affectsMemberLists = recv.command is eGuildCommand.MasterDelegate or eGuildCommand.PermitJoin or eGuildCommand.RejectJoin
            or eGuildCommand.AppointViceMaster or eGuildCommand.AppointManager or eGuildCommand.AppointMember or eGuildCommand.BanishMember;
        if (affectsMemberLists)
            ZonePacketHandler.SendGetGuildMemberList();
    }

    void OnAttended()
    {
        ZonePacketHandler.SendGetGuildMemberList();
        // ShowAttendReward is passed as a callback and not called directly, so it reads
        // lastAttendCount from the guild data stored when it runs.
        if (myGuild is not null)
            ZonePacketHandler.SendGuildInfo(myGuild.name, ShowAttendReward);
        Toast.Say("길드 출석이 완료되었습니다."); // this text is also the key of its translations
    }

    void ShowAttendReward()
    {
        // No popup appears if there is no reward row for this attendance count. Index pairs each
        // reward with its position, so three rewards get the keys 0, 1 and 2.
        if (myGuild is not null && DataManager.Instance.loaderGuild.GetGuildDailyAttendData(myGuild.lastAttendCount) is { } row)
            PopupMailResult.ShowUI(row.Rewards().Index().ToDictionary(), Localization.Get("guildDailyAttend_13")!);
    }
}
