using VYRShareLib;

namespace VYRClient;

// Messages about teleports to other players and group dungeons, positions of guild members, and bought flights.
public partial class ZonePacketHandler
{
    const int FlightMusic = 70442;

    /// <summary>Requests a teleport to the killer named in a fight record.</summary>
    public static void SendRevenge(string? followCharName, int recordId) => NetworkManager.Instance.SendPacket(
        new CS_FollowMove { followUserName = followCharName, followType = eFollowType.PKRevenge, followId = recordId });

    public static void AskCommunityMemberPosition()
    {
        NetworkManager.Instance.SendPacket(new CS_Zone_CommunityMember_List());
        AccountInfo.Instance.isNewReciveCommunityMemberMapInfo = false;
    }

    /// <summary>Leaves the zone for the destination that the server has stored. After an error, shows a message instead.</summary>
    [Packet(15501, typeof(SC_FollowMove))]
    public void Proccess_SC_ZONE_FOLLOW_USER(IPacket packet)
    {
        var recv = (SC_FollowMove)packet;
        if (recv.result == eCommonResult.Success)
            ZoneUtil.SendZoneLeave(recv.followType == eFollowType.PKRevenge ? eZoneChangeType.PKRevengeMove : eZoneChangeType.None);
        else
            PacketMsgHandler.ShowMsg(recv);
    }

    [Packet(4062, typeof(SC_Zone_CommunityMember_List))]
    public void Process_SC_Zone_CommunityMember_List(IPacket packet)
    {
        var recv = (SC_Zone_CommunityMember_List)packet;
        if (recv.result == eCommonResult.Success)
            AccountInfo.Instance.communityMemberMapInfo = recv.memberList;
        // Lets the map update the guild members' markers, even after an error.
        AccountInfo.Instance.isNewReciveCommunityMemberMapInfo = true;
    }

    /// <summary>Plays music and unlocks an achievement for a bought flight. <see cref="SC_MovePath"/> starts the flight itself.</summary>
    [Packet(11019, typeof(SC_BuyFlightTicket))]
    public void Process_SC_FLIGHT_MOVE(IPacket packet)
    {
        if (!Succeeded(packet))
            return;
        // Reports the flight to the platform's analytics, which count it as entering the world.
        PlatformManager.Instance.EventTracking(ThirdPartySymbols._FUNNEL_06_EnterWorld);
        PlatformManager.Instance.OnAchievementClear(ThirdPartySymbols._ACHIEVEMENT_Wyvern);
        BGMManager.Instance.PlayBGM(FlightMusic, BGMPriority.Event, playForce: true);
    }
}
