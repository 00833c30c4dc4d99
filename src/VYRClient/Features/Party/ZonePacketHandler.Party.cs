/*
 * Sends the client's party requests and passes the server's party packets on to PartyManager. The
 * Send methods only build and send packets; the Process methods, each tied to a packet id by its
 * attribute, change the local state afterwards. A sent invitation goes from SendPartyInvite
 * through SC_PartyInvite to SC_PartyInviteReplied or SC_PartyInviteCancel. A received one arrives
 * as SC_PartyInvited, is answered by SendPartyInviteReply, and SC_PartyResult then sets the party.
 * Later changes to members, leader or loot rule come with SC_PartyInfoChange, so commands do not
 * touch the local party themselves.
 */
using VYRShareLib;

namespace VYRClient;

public partial class ZonePacketHandler
{
    static PartyManager Parties => PartyManager.Instance;

    public static void SendPartyCreate() => NetworkManager.Instance.SendPacket(new CS_PartyCreate { type = ePartyRecruitType.UIPartyNormal, isPrivate = true });
    [PublicAPI] public static void SendPartyRequest(long partyId) => NetworkManager.Instance.SendPacket(new CS_PartyJoinRequest { partyId = partyId });
    public static void SendPartyLeave() => NetworkManager.Instance.SendPacket(new CS_PartyLeave());

    [PublicAPI]
    public static void SendPartyList(short page)
    {
        // Set when the request goes out. The reply handler stores only the totals and the list,
        // not the page number.
        Parties.currentPage = page;
        NetworkManager.Instance.SendPacket(new CS_PartyList { pageNum = page });
    }

    [PublicAPI]
    public static void SendPartyJoinReply(CharacterDisplay requester, bool accept) =>
        NetworkManager.Instance.SendPacket(new CS_PartyJoinReply { joinReqChar = requester, reply = accept ? ePartyReply.Yes : ePartyReply.No });

    public static void SendPartyInviteReply(string? inviterName, bool accept) =>
        NetworkManager.Instance.SendPacket(new CS_PartyInviteReply { inviterName = inviterName, reply = accept ? ePartyReply.Yes : ePartyReply.No });

    public static void SendPartyCommand(ePartyCommandType kind, string? name, ePartyItemDistribution rule) =>
        NetworkManager.Instance.SendPacket(new CS_PartyCommand { cmdType = kind, targetName = name, itemDistribution = rule });

    /// <summary>Invites a player. In a manor's battle, players can only invite members of their guild.</summary>
    public static void SendPartyInvite(string? displayName, string? name, long charGuId)
    {
        if (ZonePlayer.OwnCharacter is not { } hero)
            return;
        var ownName = hero.GetCustomName();
        // The first case that applies decides. Outside a manor's battle the invitation goes out
        // directly. During one, a character in view is judged at once by comparing guild ids; for
        // a character out of view, the guild's data has to be requested first, and
        // InviteAfterMemberList runs when it has arrived.
        if (Parties.IsPartyMember(charGuId))
            Toast.Say("UIPartyMsgTargetInParty");
        else if (DungeonManager.Instance.IsPartyDungeonOpen())
            Toast.Say("UIInstantParty_PartyError");
        else if (!ManorManager.instance.IsBattleEnterTimeCurrentZone())
            OnSendPartyInvite(charGuId, name, displayName, ownName);
        else if (ZoneManager.Instance.FindCharacterByGuId(charGuId) is { } seen)
            InviteGuildMember(isMember: seen.GetCharacterAi().guildId == hero.GetCharacterAi().guildId, displayName);
        else
            ManorManager.instance.DoActionAfterReceivedMyGuildInfo(InviteAfterMemberList, isUpdateMyGuildInfo: true);

        // Uses name instead of displayName, which is unknown for players out of view.
        void InviteAfterMemberList() => InviteGuildMember(isMember: GuildManager.instance.IsMyGuildMember(name), name);

        // Shared by the immediate and the delayed check. The id, name and inviter's name come from
        // the enclosing call, so the delayed invitation still carries the values from the time of
        // the click.
        void InviteGuildMember(bool isMember, string? shownName)
        {
            if (isMember)
                OnSendPartyInvite(charGuId, name, shownName, ownName);
            else
                Toast.Say("UI_Manor_Party_Error");
        }
    }

    /// <summary>
    /// Sends at once; the checks for party, dungeon and guild are made in SendPartyInvite.
    /// </summary>
    public static void OnSendPartyInvite(long charGuId, string? name, string? displayName, string? inviterDisplayName) => NetworkManager.Instance.SendPacket(
        new CS_PartyInvite { charGuId = charGuId, inviteeName = name, inviteeDisplayName = displayName, inviterDisplayName = inviterDisplayName });

    /// <summary>
    /// Null stands for having no party.
    /// </summary>
    public static void UpdateMyParty(Party? party) => Parties.MyParty = party;
    [PublicAPI] public static void RefreshPartyByReSpawn() => Parties.RefreshPartyUI();

    /// <summary>Handles the result of creating or joining a party.</summary>
    [Packet(8125, typeof(SC_PartyResult))]
    public void Process_SC_PARTY_RESULT(IPacket packet)
    {
        var recv = (SC_PartyResult)packet;
        // Shows no message for a timeout. For other errors, Succeeded shows one.
        if (recv.result == eCommonResult.PartyRequestTimeOut || !Succeeded(recv))
        {
            // Pre-invitations are sent only after a party has been created, which has not happened
            // here. A received invitation stays in inviterInfo on this path.
            Parties.ClearPreInvite();
            return;
        }
        // The invitation is settled, so its countdown must not go on. The HUD may not exist at
        // this moment.
        if (UIManager.Find<WidgetHudQuest>() is { } hud)
            hud.StopInvitationCoroutine();
        Parties.inviterInfo = null;
        if (recv is { reply: ePartyReply.No, type: ePartyJoinType.Join })
            Toast.Say("UIPartyMsgFailedtoJoin");
        if (recv.reply != ePartyReply.Yes)
            return;
        // Set before SendPrePartyInvite, so that the invitations go out with the new party in
        // place. A creation shows no message here; joining does.
        Parties.MyParty = recv.party;
        if (recv.type != ePartyJoinType.Create)
            Toast.Say("UIPartyJoinSuccessMe");
        else if (Parties.preInvite)
            Parties.SendPrePartyInvite();
    }

    [Packet(8103, typeof(SC_PartyList))]
    public void Process_SC_PARTY_LIST(IPacket packet)
    {
        var recv = (SC_PartyList)packet;
        // The totals are stored before UpdatePartyList, so whatever it runs already sees the new
        // values.
        Parties.totalPage = recv.totalPage;
        Parties.totalRow = recv.totalRow;
        Parties.UpdatePartyList(recv.partyList);
    }

    [Packet(8105, typeof(SC_PartyJoinRequest))]
    public void Process_SC_PARTY_JOIN_REQUEST(IPacket packet)
    {
        // A private party has its own message; other results go through the general message table
        // under the packet's name.
        var result = ((SC_PartyJoinRequest)packet).result;
        if (result == eCommonResult.IsPrivatePartyCannotJoin)
            Toast.Say("UIPartyUnabletoJoin");
        else
            // Shows nothing for Success, which has no message.
            PacketMsgHandler.ShowMsg(nameof(SC_PartyJoinRequest), result);
    }

    [Packet(8109, typeof(SC_PartyInvite))]
    public void Process_SC_PARTY_INVITE(IPacket packet)
    {
        if (Succeeded(packet, out SC_PartyInvite recv))
            Parties.SuccessInviteAlarm(recv.inviteeDisplayName, recv.inviteeName, recv.inviteeLevel, recv.inviteeLenaLevel, recv.inviteeCharId);
    }

    [Packet(8111, typeof(SC_PartyInvited))]
    public void Process_SC_PARTY_INVITED(IPacket packet)
    {
        var recv = (SC_PartyInvited)packet;
        // The arrival time comes from the server's clock as the game keeps it. The time limit of a
        // clInviter counts from its arrival time.
        var now = GameManager.Instance.GetServerLocalTime();
        Parties.SuccessInvitedAlarm(recv.inviterName, recv.inviterDisplayName, recv.inviterLevel, now, recv.partyDisplay.itemDistribution);
    }

    [Packet(8121, typeof(SC_PartyInfoChange))]
    public void Process_SC_PARTYINFO_CHANGE(IPacket packet)
    {
        var recv = (SC_PartyInfoChange)packet;
        var dungeons = DungeonManager.Instance;
        // Brings the local dungeon state in line with the packet, where zone id 0 means no open
        // dungeon. An id that is not open yet opens it, an id already open changes nothing, and 0
        // closes an open one. This comes before the party check, so it also happens for a player
        // without a party.
        if (recv.dungeonZoneId != 0 && !dungeons.IsPartyDungeonOpenByZoneID(recv.dungeonZoneId))
            dungeons.OnPartyDungeonOpenByZoneID(recv.dungeonZoneId);
        else if (recv.dungeonZoneId == 0 && dungeons.IsPartyDungeonOpen())
            dungeons.OnPartyDungeonClose();
        if (!Parties.IsParty)
            return;
        // The leave and leader cases need a name to find the member, and a join needs at least one
        // character. A packet without them matches no case and is ignored.
        var isNamed = !string.IsNullOrEmpty(recv.targetName);
        switch (recv.partyInfoType)
        {
            case ePartyInfoType.NewMemberJoined when recv.updatedCharacter.Count > 0: Parties.OnNewMemberJoin(recv.updatedCharacter); break;
            case ePartyInfoType.MemberKicked: Parties.OnMemberKicked(recv.targetName); break;
            case ePartyInfoType.MemberLeave when isNamed: Parties.OnMemberLeave(recv.targetName); break;
            case ePartyInfoType.MemberLevelUp: Parties.OnMemberLevelUp(recv.updatedCharacter); break;
            case ePartyInfoType.ChiefChanged when isNamed: Parties.OnChiefChange(recv.targetName); break;
            case ePartyInfoType.PartyTypeChanged: Parties.OnPartyDistributionChange(recv.itemDistribution, recv.IsPrivate); break;
            case ePartyInfoType.MemberZoneChange: Parties.OnPartyValueChange(ePartyValueType.ZoneId, recv.updatedCharacter); break;
            case ePartyInfoType.MemberHP: Parties.OnPartyValueChange(ePartyValueType.HP, recv.updatedCharacter); break;
        }
    }

    [Packet(8127, typeof(SC_PartyMemberHPUpdate))]
    public void Process_SC_PARTYMEMBER_HPUPDATE(IPacket packet) => Parties.OnPartyHPChange(((SC_PartyMemberHPUpdate)packet).updatedCharacter);

    /// <summary>Shows an error if the command has failed. After a success, <see cref="SC_PartyInfoChange"/> updates the party.</summary>
    [Packet(8123, typeof(SC_PartyCommand))]
    public void Process_SC_PARTY_COMMAND(IPacket packet) => Succeeded(packet);

    /// <summary>Shows an error if the player could not leave. After a success, <see cref="SC_PartyInfoChange"/> clears the player's party.</summary>
    [Packet(8119, typeof(SC_PartyLeave))]
    public void Process_SC_PARTY_LEAVE(IPacket packet) => Succeeded(packet);

    /// <summary>Removes a cancelled invitation, sent by the player's party or received by the player.</summary>
    [Packet(8113, typeof(SC_PartyInviteCancel))]
    public void Process_SC_PARTY_INVITE_CANCEL(IPacket packet)
    {
        // After a failure the local invitations stay as they are.
        if (!Succeeded(packet, out SC_PartyInviteCancel recv))
        {
            VYRLog.Warn($"SC_PARTY_INVITE_CANCEL {recv.result}");
            return;
        }
        // The same packet reaches both sides. In a party, a name other than the player's own means
        // an invitation the party sent, which leaves the list of invited players. Without a party,
        // or if the player is the one invited, it is the received invitation that ends.
        var wasSentByOwnParty = Parties.isMyParty && !Parties.IsMe(recv.inviteeName);
        if (wasSentByOwnParty)
            Parties.RemoveInviteInfo(recv.inviteeName);
        else
            Parties.inviterInfo = null;
        Toast.Say("UIPartyInvitationCanceled2");
        Parties.RefreshPartyUI();
    }

    [Packet(8117, typeof(SC_PartyInviteReplied))]
    public void Process_SC_PARTY_INVITE_REPLIED(IPacket packet)
    {
        var recv = (SC_PartyInviteReplied)packet;
        // Other reply values leave the invitation in place.
        if (recv.reply is not (ePartyReply.Yes or ePartyReply.No))
            return;
        // Removed before the refresh, because the party's cards are built from the list of invited
        // players.
        Parties.RemoveInviteInfo(recv.inviteeName);
        Parties.RefreshPartyUI();
        Toast.Say(recv.reply == ePartyReply.Yes ? "UIPartyJoinSuccessBody" : "UIPartyMsgTargetDeclined", recv.inviteeName);
    }
}
