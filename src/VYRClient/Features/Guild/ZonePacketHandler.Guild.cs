/*
 * Handles the guild packets that arrive from the server, and hands their data to GuildManager,
 * GuildRaidManager or ManorManager. Many handlers first call GuildSucceeded, which lets
 * GuildActionByError react to special errors and then reports whether the reply succeeded. The
 * replies with guild info, member list and quest list also run the callbacks that the Send methods
 * have stored, after the managers are updated. Process_SC_CHARACTER_COMMUNITYINFO sets the
 * player's guild and starts a chain: it requests the member list, whose callback requests the
 * quest list.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

public partial class ZonePacketHandler
{
    /// <summary>After certain errors, requests new guild data or closes the invitation popup. Never repeats the failed request.</summary>
    public static void GuildActionByError(eCommonResult result, IPacket? reply = null)
    {
        // Results without a case, Success among them, do nothing, so GuildSucceeded can call this
        // for any reply.
        switch (result)
        {
            case eCommonResult.AlreadyJoinedGuild:
                Toast.Say("UIGuildMsgErrorJoinApply1");
                // Asking for the member list again after a failed member list could repeat the
                // same error without end. A null reply passes the test, so the request is sent.
                if (reply is not SC_GuildMemberList)
                    SendGetGuildMemberList();
                break;
            // The guard covers both results. If the guild list itself failed, no case matches and
            // nothing is sent, which prevents a loop of failing requests.
            case eCommonResult.NoGuildWithName or eCommonResult.NoGuildJoined when reply is not SC_GuildList:
                SendGetGuildList(eGuildListSortType.None);
                break;
            case eCommonResult.GuildInvitedRequestTimeOut:
                PopupGuildAlarm.End();
                break;
        }
    }

    /// <summary>
    /// The attribute ties a packet id to a reply type, and the cast in the handler relies on that
    /// type. Change both together.
    /// </summary>
    [Packet(3901, typeof(SC_GuildCreate))]
    public void Process_SC_GUILD_CREATE(IPacket packet)
    {
        var recv = (SC_GuildCreate)packet;
        if (!GuildSucceeded(recv))
            return;
        GuildManager.instance.ProcessPacket_Create(recv);
        PlatformManager.Instance.OnAchievementClear(ThirdPartySymbols._ACHIEVEMENT_GuildCreate);
    }

    [Packet(3903, typeof(SC_GuildJoin))]
    public void Process_SC_GUILD_JOIN(IPacket packet)
    {
        var recv = (SC_GuildJoin)packet;
        // Reads the result directly instead of calling GuildSucceeded first, because some results
        // other than Success are normal outcomes here with their own handling.
        switch (recv.result)
        {
            case eCommonResult.Success:
                GuildManager.instance.ProcessPacket_JoinSuccess(recv);
                // Success also confirms a withdrawn application, which must not earn the
                // achievement for joining.
                if (!recv.cancelJoin)
                    PlatformManager.Instance.OnAchievementClear(ThirdPartySymbols._ACHIEVEMENT_GuildJoin);
                break;
            case eCommonResult.GuildAcceptPending: GuildManager.instance.ProcessPacket_JoinAcceptPending(recv); break;
            // Closes the popup of the expired invitation, without an error message.
            case eCommonResult.GuildInvitedRequestTimeOut: GuildActionByError(recv.result); break;
            case eCommonResult.InviteCancelGuild: GuildManager.instance.OnInvitationWithdrawn(); break;
            default: GuildSucceeded(recv); break; // shows the error
        }
    }

    [Packet(3905, typeof(SC_GuildInvited))]
    public void Process_SC_GUILD_INVITED(IPacket packet)
    {
        var recv = (SC_GuildInvited)packet;
        if (GuildSucceeded(recv))
            GuildManager.instance.ProcessPacket_GuildInvited(recv);
        else
            PopupGuildAlarm.End(); // closes the popup of an earlier invitation
    }

    [Packet(3906, typeof(SC_GuildAllinceReq))]
    public void Process_SC_GUILD_ALLIANCE_REQ(IPacket packet)
    {
        if (Succeeded(packet, out SC_GuildAllinceReq recv))
            GuildManager.instance.OnReceiveRequestAllianceGuild(new GuildManager.GuildInfo(recv.reqGuild));
    }

    /// <summary>Handles the rejection of an alliance. An accepted alliance arrives as SC_GuildRelationList.</summary>
    [Packet(3907, typeof(SC_GuildAllinceAck))]
    public void Process_SC_GUILD_ALLIANCE_ACK(IPacket packet)
    {
        // The pattern fails for a null relation and for any type but Reject, so other successful
        // replies change nothing here.
        if (Succeeded(packet, out SC_GuildAllinceAck recv) && recv.ackGuildRelation is { relationType: (short)eGuildRelationType.Reject } to)
            GuildManager.instance.OnRejectedMyAllianceRequest(to.targetGuildId, to.targetGuildName);
    }

    [Packet(3911, typeof(SC_GuildCommand))]
    public void Process_SC_GUILD_COMMAND(IPacket packet)
    {
        var recv = (SC_GuildCommand)packet;
        if (recv.result == eCommonResult.Success)
        {
            GuildManager.instance.ProcessPacket_Command(recv);
            return;
        }
        // This message needs the required level as an argument, so it is built here and does not
        // go through GuildSucceeded.
        if (recv.result == eCommonResult.NotEnoughGuildMasterLevel)
        {
            Toast.Say("UIGuildMsgManagerPromotedLevel", DataManager.Instance.GetGuildCreateLimitData().guildCreateLevel);
        }
        else
        {
            // SendRelation puts the target guild's id in arg2. Other commands use arg2
            // differently, such as for a raid's material, so the value is used only after the
            // check of the command.
            var targetGuildID = recv.arg2;
            if (recv.command == eGuildCommand.GuildRelationAllianceReq)
                GuildManager.instance.EndCooltimeForAllianceRequest(targetGuildID);
            GuildSucceeded(recv); // shows the error
        }
        // Reached after any error, while a success has already returned and leaves the popup
        // alone.
        PopupGuildAlarm.End();
    }

    [Packet(3913, typeof(SC_GuildList))]
    public void Process_SC_GUILD_LIST(IPacket packet)
    {
        var recv = (SC_GuildList)packet;
        if (GuildSucceeded(recv))
            GuildManager.instance.ProcessPacket_List(recv);
    }

    [Packet(3915, typeof(SC_GuildInfo))]
    public void Process_SC_GUILD_INFO(IPacket packet)
    {
        var recv = (SC_GuildInfo)packet;
        if (GuildSucceeded(recv))
            GuildManager.instance.ProcessPacket_Info(recv);
        // Runs after ProcessPacket_Info, so the callbacks find the new data in place. They get no
        // argument, and so are not told whether the request failed.
        TakeCallbacks(ref OnSC_GuildInfo)?.Invoke();
    }

    [Packet(3917, typeof(SC_GuildMemberList))]
    public void Process_SC_GUILD_MEMBER_LIST(IPacket packet)
    {
        var recv = (SC_GuildMemberList)packet;
        if (GuildSucceeded(recv))
            GuildManager.instance.ProcessPacket_MemberList(recv);
        else
            GuildManager.instance.OnMemberListRefused();
        // Runs after either branch, so ManorManager is told about a refused list as well.
        ManorManager.instance.OnUpdateGuildMemberList();
        // Passes the reply along, failed or not, so each callback has to check recv.result before
        // it uses the members, as OnFirstGuildMemberList does.
        TakeCallbacks(ref OnSC_GuildMemberList)?.Invoke(recv);
    }

    [Packet(3919, typeof(SC_GuildMemberPositionChange))]
    public void Process_SC_GUILD_MEMBER_POSITION_CHANGE(IPacket packet) => GuildManager.instance.ProcessPacket_PositionChange((SC_GuildMemberPositionChange)packet);

    [Packet(3921, typeof(SC_GuildWaitingList))]
    public void Process_SC_GUILD_WAITING_LIST(IPacket packet) { }

    [Packet(3923, typeof(SC_Guild_ManorScramble_Notify))]
    public void Process_SC_GUILD_MANORSCRAMBLE_NOTIFY(IPacket packet)
    {
        var recv = (SC_Guild_ManorScramble_Notify)packet;
        // Acts only on a successful application or cancellation; any other notice is ignored.
        if (recv is { commonResult: eCommonResult.Success, notifyType: eManorNotifyType.ScrambleApply })
            ManorManager.instance.OnDidRequestBattle(recv.manorEntryId);
        else if (recv is { commonResult: eCommonResult.Success, notifyType: eManorNotifyType.ScrambleCancel })
            ManorManager.instance.OnDidCancelRequestBattle(recv.manorEntryId);
    }

    [Packet(3925, typeof(SC_GuildSearch))]
    public void Process_SC_GUILD_SEARCH(IPacket packet)
    {
        var recv = (SC_GuildSearch)packet;
        if (GuildSucceeded(recv))
            GuildManager.instance.ProcessPacket_GuildSearch(recv);
    }

    [Packet(3926, typeof(SC_GuildLevelUp))]
    public void Process_SC_GUILD_LEVELUP(IPacket packet) => GuildManager.instance.ProcessPacket_GuildLevelUp((SC_GuildLevelUp)packet);

    [Packet(3927, typeof(SC_Guild_Raid_Info))]
    public void Process_SC_GUILD_RAID_INFO(IPacket packet)
    {
        var recv = (SC_Guild_Raid_Info)packet;
        var raids = GuildRaidManager.instance;
        switch (recv.cmd)
        {
            case eGuildCommand.GuildRaidOpen:
                // Passes recv.guild, because it contains the zone of the opened raid.
                raids.OnGuildRaidOpen(recv.guild);
                // Looks the raid up after OnGuildRaidOpen has handled the new state. If no raid is
                // found for the zone, the messages are skipped, but the opening has still been
                // processed.
                if (raids.GetGuildRaidInfo(recv.guild.raidZoneId) is not { } raid)
                    break;
                PopupHudMessageBox.ShowByCreate(Localization.Format("GuildRaidOpen", raid.raidMonsterName), Toast.Seconds, delayTime: 0);
                // The delay equals the display time of the first message, so this one appears when
                // the first one ends.
                PopupHudMessageBox.ShowByCreate(Localization.Format("GuildRaidBegin", raid.raidMonsterName), Toast.Seconds, delayTime: Toast.Seconds);
                break;
            case eGuildCommand.GuildRaidFail: raids.OnGuildRaidFail(recv.raidZoneId, recv.guild); break;
            case eGuildCommand.GuildRaidComplete: raids.OnGuildRaidComplete(recv.raidZoneId, recv.guild); break;
            case eGuildCommand.ResetGuildRaidEnter: raids.OnResetGuildRaid(recv.guild); break;
        }
    }

    [Packet(3929, typeof(SC_GuildRelationList))]
    public void Process_SC_GUILD_RELATION_LIST(IPacket packet)
    {
        var recv = (SC_GuildRelationList)packet;
        var guilds = GuildManager.instance;
        var changed = recv.guildRelation;
        var all = recv.relationList;
        // isNotify is true if a hostile guild has made the change.
        switch (recv.cmd, (eGuildRelationType)changed.relationType, recv.isNotify)
        {
            // Accepting and updating match on the command alone, a hostile declaration also needs
            // isNotify, and a removal needs all three values. For example, Remove with Hostile and
            // false is the own guild's change and passes the full list on, while true passes only
            // the other guild's name.
            case (eGuildCommand.GuildRelationAllianceAck, _, _): guilds.OnAddMyAllianceGuild(changed, all); break;
            case (eGuildCommand.GuildRelationHostile, _, true): guilds.OnMyGuildAddedByHostileFrom(changed.targetGuildName); break;
            case (eGuildCommand.GuildRelationHostile, _, false): guilds.OnAddMyHostileGuild(changed, all); break;
            case (eGuildCommand.GuildRelationUpdate, _, _): guilds.OnGuildRelationUpdate(all); break;
            case (eGuildCommand.GuildRelationRemove, eGuildRelationType.Hostile, true): guilds.OnMyGuildRemovedByHostileGuildFrom(changed.targetGuildName); break;
            case (eGuildCommand.GuildRelationRemove, eGuildRelationType.Hostile, false): guilds.OnRemoveMyHostileGuild(changed, all); break;
            case (eGuildCommand.GuildRelationRemove, eGuildRelationType.Alliance, false): guilds.OnRemoveMyAllianceGuild(changed, all); break;
        }
    }

    [Packet(3941, typeof(SC_GuildQuestList))]
    public void Process_SC_GUILD_QUEST_LIST(IPacket packet)
    {
        if (Succeeded(packet, out SC_GuildQuestList recv))
            GuildManager.instance.SetGuildQuestList(recv);
        // Stands outside the success check, so that callers waiting for the quest list are
        // released after an error too.
        TakeCallbacks(ref OnSC_GuildQuestList)?.Invoke();
    }

    [Packet(3943, typeof(SC_GuildQuestReward))]
    public void Process_SC_GUILD_QUEST_REWARD(IPacket packet)
    {
        if (Succeeded(packet, out SC_GuildQuestReward recv))
            GuildManager.instance.SetRewardGuildQuest(recv.questId);
    }

    [Packet(3945, typeof(SC_GuildQuestCompleted))]
    public void Process_SC_GUILD_QUEST_COMPLETED(IPacket packet)
    {
        var questId = ((SC_GuildQuestCompleted)packet).questId;
        GuildManager.instance.AddGuildMissionAlarm(questId);
        GuildManager.instance.SetGuildQuestComplite(questId);
    }

    [Packet(6017, typeof(SC_Character_CommunityInfo))]
    public void Process_SC_CHARACTER_COMMUNITYINFO(IPacket packet)
    {
        var recv = (SC_Character_CommunityInfo)packet;
        var guilds = GuildManager.instance;
        // An id below 1 means that the player has no guild; the guild object itself must still be
        // present, because its id is read.
        if (recv.guild.id < 1)
        {
            // Clears the stored guild, because the server reports that the player has no guild.
            if (guilds.IsJoinedGuild())
                guilds.LeaveGuild();
            // Must come before the message check below, which depends on this date.
            guilds.SetGuildSecessionDate(recv.guildSecessionDate);
            // Shows the notice here too, because OnZoneEntered can run before guildSecessionDate arrives.
            guilds.CheckAndShowGuildSecessionMessage_Chat();
        }
        else
        {
            // Init runs before the new guild is stored, and the raid and relation handlers run
            // after it, when MyGuild is already set.
            guilds.Init();
            guilds.MyGuild = recv.guild;
            guilds.SetEnableAttend(recv.isEnableAttend);
            GuildRaidManager.instance.OnCharacterCommunityInfo();
            guilds.OnCharacterCommuityInfo(recv.relationList);
            if (ZonePlayer.OwnCharacter != null)
            {
                // The quest list is not requested here but in the callback, once the member list
                // has arrived successfully.
                SendGetGuildMemberList(OnFirstGuildMemberList);
                VYRLog.Debug("guild Name is " + recv.guild.name);
            }
        }
        // Runs with or without a guild. A party id below 1 means no party, which is passed on as
        // null.
        UpdateMyParty(recv.party.partyId < 1 ? null : recv.party);
    }

    static void OnFirstGuildMemberList(SC_GuildMemberList recv)
    {
        // Callbacks run after failed replies as well, so the result is checked before the member
        // list is read. A failure also ends the chain, without a request for quests.
        if (recv.result != eCommonResult.Success)
            return;
        // Shows the guild button's badge if there are applicants or invited players.
        AnnounceManager.Instance.SubscribeAnnounce(eZoneContentsNotifyType.GuildApproval, recv.memberList.Count(member => member.IsWaitingMember()));
        Send_GuildQuestList();
    }

    /// <summary>Shows and handles the error of a reply. False if the reply has an error.</summary>
    static bool GuildSucceeded(IPacket reply)
    {
        // Passing the reply lets GuildActionByError see which request failed and avoid sending it
        // again. The cast requires a packet that implements IReply.
        GuildActionByError(((IReply)reply).Result, reply);
        return Succeeded(reply);
    }

    /// <summary>
    /// Empties the field before the caller invokes the delegates. A callback may send the same
    /// request with a new callback; if the field were cleared afterwards, that new callback would
    /// be lost. Returns null if nobody waits, hence the ?. at the calls.
    /// </summary>
    static T? TakeCallbacks<T>(ref T? slot) where T : Delegate
    {
        var waiting = slot;
        slot = null;
        return waiting;
    }
}
