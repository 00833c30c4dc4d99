/*
 * Translates between community packets and CommunityManager. The Send methods fill a packet and
 * hand it to NetworkManager, and the Process methods, marked with a packet number and type, apply
 * the server's packets to the lists and then refresh the windows. Most failures end at Succeeded
 * without touching the lists. Where a packet doesn't carry the changed entries, the handler sets
 * the update flag instead, and the open community window requests the lists when it refreshes.
 */
using VYRShareLib;

namespace VYRClient;

public partial class ZonePacketHandler
{
    static CommunityManager Community => CommunityManager.Instance;

    public static void SendFriendList(eFriendType type, eFriendStatus status) =>
        NetworkManager.Instance.SendPacket(new CS_FriendList { friendType = type, friendStatus = status });

    public static void SendFriendSearch(eFriendType type, string searchName, int wantPage)
    {
        NetworkManager.Instance.SendPacket(new CS_FriendSearch { friendType = type, charName = searchName, pageNum = (short)wantPage });
        // Remembers the search when it is sent, so that Search can recognize a repeated name.
        // Process_SC_FRIEND_SEARCH undoes this if the search fails.
        Community.currentSearchName = searchName;
        Community.currentPage = (short)wantPage;
    }

    public static void SendFriendRequest(eFriendType type, string? charName, long charGuId) =>
        NetworkManager.Instance.SendPacket(new CS_FriendRequest { friendType = type, targetName = charName, targetCharGuId = charGuId });

    public static void SendFriendReply(eFriendType type, long friendIdx, bool accept) =>
        NetworkManager.Instance.SendPacket(new CS_FriendReply { friendType = type, targetCharGuId = friendIdx, accept = accept });

    /// <summary>
    /// One packet serves two purposes: friendDelete true removes an entry from a list, false
    /// cancels a friend request that was sent.
    /// </summary>
    public static void SendFriendDelete(eFriendType type, long friendIdx, bool friendDelete, string? friendName) =>
        NetworkManager.Instance.SendPacket(new CS_FriendDelete { friendType = type, targetCharGuId = friendIdx, targetName = friendName, targetDelete = friendDelete });

    public static void SendCommunityCharacterInfo(string? friendName, long friendCharGuId) =>
        NetworkManager.Instance.SendPacket(new CS_CommunityCharacterInfo { charName = friendName, charGuId = friendCharGuId });

    [Packet(8001, typeof(SC_FriendList))]
    public void Process_SC_FRIEND_LIST(IPacket packet)
    {
        var recv = (SC_FriendList)packet;
        // The type and status in the answer decide which lists are cleared before the entries are
        // added, so an answer for blocks leaves the friends alone.
        Community.UpdateCommunityList(recv.friendList, recv.friendType, recv.friendStatus);
    }

    [Packet(8003, typeof(SC_FriendRequest))]
    public void Process_SC_FRIEND_REQUEST(IPacket packet)
    {
        var recv = (SC_FriendRequest)packet;
        if (recv.result == eCommonResult.NoFriendEntity)
            Toast.Say("UISocialFriendTargetNotExist"); // in addition to the general message that Succeeded shows
        if (!Succeeded(recv))
            return;
        var notice = recv.friendType switch
        {
            eFriendType.Block => "UI_Community_ChatFilter_Register_Success",
            eFriendType.Hostile => "UI_Community_Enemy_Register_Success",
            eFriendType.Friend => "UISocialFriendRequestSent",
            _ => null,
        };
        if (notice is not null)
            Toast.Say(notice, recv.target.targetName);
        // Only now does the player enter a local list. For type Friend, the status of target
        // decides between friends and requests.
        Community.AddFriend(recv.friendType, recv.target);
        Community.RefreshFriendUI(recv.friendType);
        PlatformManager.Instance.OnAchievementClear(ThirdPartySymbols._ACHIEVEMENT_AddFriend); // for all types of lists, not only for friends
    }

    [Packet(8005, typeof(SC_FriendReply))]
    public void Process_SC_FRIEND_REPLY(IPacket packet)
    {
        var recv = (SC_FriendReply)packet;
        // The server doesn't know this request or player, so the local lists are outdated.
        // Requests them again before Succeeded ends the method.
        if (recv.result is eCommonResult.NoFriendEntity or eCommonResult.NoFriendRequest)
            SendFriendList(recv.friendType, eFriendStatus.All);
        if (!Succeeded(recv))
            return;
        Toast.Say(recv.accept ? "UISocialFriendMsgRequestAccepted" : "UISocialFriendMsgRequestRejected");
        Community.DeleteFriendinDic(recv.targetCharGuId); // removes the request, not the friend
        // Sets the flag that makes the community window request the lists again when it refreshes.
        AnnounceManager.Instance.AddUpdateFlag(eZoneContentsNotifyType.Friend);
        // Must follow AddUpdateFlag. An accepted player is not added to dicFriends here, but
        // arrives with the lists that the open window requests during this refresh.
        Community.RefreshFriendUI(recv.friendType);
    }

    [Packet(8007, typeof(SC_FriendDelete))]
    public void Process_SC_FRIEND_DELETE(IPacket packet)
    {
        if (!Succeeded(packet, out SC_FriendDelete recv))
            return;
        // targetDelete is true if a player was removed from the list, false if a friend request was cancelled.
        Community.DeleteFriendinDic(recv.friendType, recv.targetCharGuId, recv.targetDelete);
        // Needs no update flag, because the local removal above already brings the lists up to
        // date.
        Community.RefreshFriendUI(recv.friendType);
    }

    [Packet(8009, typeof(SC_FriendNotify))]
    public void Process_SC_FRIEND_NOTIFY(IPacket packet)
    {
        // Reads nothing from the packet and only notes that something has changed. If the window
        // is closed, the flag waits, and OnEnableUI clears it when it requests the friends.
        AnnounceManager.Instance.AddUpdateFlag(eZoneContentsNotifyType.Friend);
        Community.RefreshFriendUI(eFriendType.Friend);
    }

    [Packet(8011, typeof(SC_FriendSearch))]
    public void Process_SC_FRIEND_SEARCH(IPacket packet)
    {
        if (!Succeeded(packet, out SC_FriendSearch recv))
        {
            // Forgets the name set by SendFriendSearch. Otherwise, Search would reject another
            // attempt with the same name as a repetition.
            Community.currentSearchName = "";
            Community.currentPage = 0;
            return;
        }
        Community.AddSearchFriend(recv.charSimpleList, recv.totalPage, recv.totalRow);
        // The results must be stored first, because the search tab draws its cards from them. The
        // type doesn't affect which category is shown.
        Community.RefreshFriendUI(eFriendType.Friend);
        // Sets currentPage to 1 for a single page of results, because SendFriendSearch has set it to 0.
        if (recv.totalPage == 1)
            Community.currentPage = 1;
    }

    [Packet(8301, typeof(SC_CommunityCharacterInfo))]
    public void Process_SC_COMMUNITY_CHARACTER_INFO(IPacket packet)
    {
        // Opens the window only with data from a successful answer, and changes none of the lists.
        if (Succeeded(packet, out SC_CommunityCharacterInfo recv))
            PopupDetailInfoCharacter.Open(recv.charInfo, recv.lastGuildMoveDateTime);
    }
}
