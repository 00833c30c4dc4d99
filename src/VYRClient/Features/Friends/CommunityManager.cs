/*
 * Keeps a local copy of the server's friend, request, block and enemy lists and answers questions
 * about them from memory. Requests for a change go out as packets through ZonePacketHandler and
 * leave the lists as they are. The lists change when a reply arrives and its handler calls
 * UpdateCommunityList, AddFriend or DeleteFriendinDic, followed by a refresh of the open windows.
 * Spawning in a zone requests the lists again, and loading the lobby empties them. ListOf decides
 * which dictionary an entry belongs to, both for adding and for clearing.
 */
using VYRShareLib;

namespace VYRClient;

/// <summary>Stores the player's friends, friend requests, blocked players and enemies, by charGuId.</summary>
public partial class CommunityManager : iContents
{
    public static CommunityManager Instance => ContentsManager.Get<CommunityManager>(eContentsType.Community)!;

    public Dictionary<long, Friend> dicFriends { get; } = [];
    /// <summary>
    /// Holds requests in both directions. The entry's status tells them apart: Request was sent by
    /// the player, Requested was received.
    /// </summary>
    public Dictionary<long, Friend> dicFriendsRequest { get; } = [];
    public Dictionary<long, Friend> dicBlocks { get; } = [];
    public Dictionary<long, Friend> dicHostiles { get; } = [];

    /// <summary>Whether friends have changed on the server since the last read. Reading it clears the flag.</summary>
    public bool UpdateFlag
    {
        get
        {
            // Reads the flag before removing it, so one change on the server leads to one new
            // request. A second read in a row returns false until AddUpdateFlag is called again.
            var isUp = AnnounceManager.Instance.GetUpdateFlag(eZoneContentsNotifyType.Friend);
            AnnounceManager.Instance.RemoveUpdateFlag(eZoneContentsNotifyType.Friend);
            return isUp;
        }
    }

    public void SendFriendListInServer(eFriendType type, eFriendStatus status) => ZonePacketHandler.SendFriendList(type, status);
    /// <summary>
    /// Type None with status All asks for the lists of all types at once.
    /// </summary>
    public void OnZoneMySpawn() => SendFriendListInServer(eFriendType.None, eFriendStatus.All);

    /// <summary>
    /// Checks the request locally first and shows the reason if it is refused. Otherwise it only
    /// sends the packet; the new entry appears in a list when SC_FriendRequest reports success.
    /// </summary>
    public void RequestFriend(eFriendType type, string? friendName, long friendCharGuId)
    {
        var reason = ReasonNotToRequest(type, friendName, friendCharGuId);
        if (reason is not null)
            Toast.Say(reason);
        else
            ZonePacketHandler.SendFriendRequest(type, friendName, friendCharGuId);
    }

    public void ReplyFriend(eFriendType type, long friendIndex, bool reply) => ZonePacketHandler.SendFriendReply(type, friendIndex, reply);

    [PublicAPI]
    public void ReplyFriend(Friend friend, bool reply)
    {
        // Only a received request can be answered, so entries with another status are ignored
        // without a message.
        if ((eFriendStatus)friend.status == eFriendStatus.Requested)
            ReplyFriend(eFriendType.Friend, friend.targetCharGuId, reply);
    }

    public void AcceptReplyFriend(long charGuId) => ReplyFriend(eFriendType.Friend, charGuId, reply: true);
    public void DenyReplyFriend(long charGuId) => ReplyFriend(eFriendType.Friend, charGuId, reply: false);

    public void DeleteFriendOnServer(eFriendType type, long idx, string? friendName) => ZonePacketHandler.SendFriendDelete(type, idx, friendDelete: true, friendName);

    /// <summary>
    /// Uses the same packet as deleting a friend. friendDelete: false makes the reply remove the
    /// entry from dicFriendsRequest instead of dicFriends.
    /// </summary>
    public void CancelRequestFriendOnServer(long idx, string? friendName) =>
        ZonePacketHandler.SendFriendDelete(eFriendType.Friend, idx, friendDelete: false, friendName);

    /// <summary>Replaces the lists for this type and status with the server's entries. Type None replaces all lists.</summary>
    public void UpdateCommunityList(List<Friend> list, eFriendType type, eFriendStatus status)
    {
        // Clearing comes first, so that players who are missing from the server's answer disappear
        // from the local lists too.
        ClearFriendList(type, status);
        // Adds each entry to the list for its own friendType, because the parameter type can be None.
        foreach (var friend in list)
            AddFriend((eFriendType)friend.friendType, friend);
        // Reports the number of friends only if the answer contains nothing but friends. With
        // status All the list can also hold requests, which would inflate the count.
        if (status == eFriendStatus.WeAreFriend)
            PlatformManager.Instance.FriendTracking(list.Count);
        // Must come after the lists are filled, because the windows draw their cards from them.
        RefreshFriendUI(type);
    }

    public void ClearFriendList(eFriendType type, eFriendStatus status)
    {
        if (type == eFriendType.None)
        {
            InitContainers(); // None stands for all lists
        }
        else if (type == eFriendType.Friend && status == eFriendStatus.All)
        {
            // Friends and requests have separate dictionaries, and ListOf returns null for Friend
            // with All, so both are cleared here.
            dicFriends.Clear();
            dicFriendsRequest.Clear();
        }
        else
        {
            ListOf(type, status)?.Clear();
        }
    }

    public void AddFriend(eFriendType type, Friend friend)
    {
        // Entries that fit no list are dropped, such as type Friend with status None. The indexer
        // replaces an existing entry with the same charGuId, where Add would throw.
        if (ListOf(type, (eFriendStatus)friend.status) is { } list)
            list[friend.targetCharGuId] = friend;
    }

    /// <param name="delete">true if an entry of the list was deleted, false if a friend request was cancelled</param>
    public void DeleteFriendinDic(eFriendType type, long charGuId, bool delete)
    {
        // Picks the list and its message together. Combinations without a list, such as Block with
        // delete false, give null and change nothing.
        var (list, notice) = (type, delete) switch
        {
            (eFriendType.Block, true) => (dicBlocks, "UI_Community_ChatFilter_Delete_Notice"),
            (eFriendType.Hostile, true) => (dicHostiles, "UI_Community_Enemy_Delete_Notice"),
            (eFriendType.Friend, true) => (dicFriends, "UISocialFriendMsgRequestUnfriended"),
            (eFriendType.Friend, false) => (dicFriendsRequest, "UISocialFriendMsgRequestCanceled"),
            _ => (null, ""),
        };
        if (list is null)
            return;
        // The result of Remove is ignored, so the message also appears if the entry was already
        // gone.
        list.Remove(charGuId);
        Toast.Say(notice);
    }

    /// <summary>Removes a player from the friend requests. Does not remove friends.</summary>
    public void DeleteFriendinDic(long charGuId) => dicFriendsRequest.Remove(charGuId);

    /// <summary>Refreshes the community window, the party window and all name cards.</summary>
    public void RefreshFriendUI(eFriendType type)
    {
        // Only windows that are currently shown are refreshed. The community window may react by
        // requesting the lists again instead of drawing them, if the update flag is set.
        if (UIManager.Shown<PopupCommunity>() is { } community)
            community.RefreshUI(type);
        if (UIManager.Shown<PopupParty>() is { } party)
            party.RefreshCasebyCase(); // lists the players of its current tab again
        if (ZoneManager.IsInstall)
            ZoneManager.Instance.RefreshNamecardAllZCC();
    }

    public bool IsBlackList(string? name) => Find(dicBlocks, name) is not null;
    public bool IsBlackList(long charGuId) => dicBlocks.ContainsKey(charGuId);
    /// <summary>
    /// Already true when the count equals the configured maximum, so the check belongs before
    /// adding a player.
    /// </summary>
    public bool IsMaxBlackList() => dicBlocks.Count >= DataManager.Instance.GetConfigConstatant().maxBlackListCount;
    public bool IsHostile(string? name) => Find(dicHostiles, name) is not null;
    public bool IsHostile(long charGuId) => dicHostiles.ContainsKey(charGuId);
    public bool IsFriendly(string? name) => IsStatus(name, eFriendStatus.WeAreFriend);
    public bool IsRequest(string? name) => IsStatus(name, eFriendStatus.Request);
    public bool IsRequested(string? name) => IsStatus(name, eFriendStatus.Requested);

    public bool IsStatus(string? name, eFriendStatus status)
    {
        // Statuses other than WeAreFriend are looked up among the requests. If the name is not
        // found, the comparison with null gives false.
        var list = status == eFriendStatus.WeAreFriend ? dicFriends : dicFriendsRequest;
        return !string.IsNullOrEmpty(name) && Find(list, name)?.status == (int)status;
    }

    public eFriendStatus FriendStatus(long charGuId)
    {
        // Looks among the friends first, so WeAreFriend wins if a player is also in the requests.
        // Players in neither list get None, even if they are blocked or hostile.
        var friend = dicFriends.GetValueOrDefault(charGuId) ?? dicFriendsRequest.GetValueOrDefault(charGuId);
        return friend is null ? eFriendStatus.None : (eFriendStatus)friend.status;
    }

    /// <summary>
    /// Counts within the requests only, so Request and Requested are the useful arguments.
    /// </summary>
    public int GetCountFriendStatus(eFriendStatus status) => dicFriendsRequest.Values.Count(request => request.status == (int)status);
    /// <summary>
    /// Returns the live dictionary, not a copy. It changes with later server answers, so don't keep
    /// a loop over it running across an update.
    /// </summary>
    public Dictionary<long, Friend> GetFriendList() => dicFriends;
    [PublicAPI] public Friend[] GetOnlineFriendList() => [.. dicFriends.Values.Where(friend => friend.loggedIn)];
    public Friend? GetFriendData(string? name) => Find(dicFriends, name);

    /// <summary>Requests to block or unblock a player.</summary>
    /// <returns>false if the block list is full; true in all other cases, even if the request fails</returns>
    public bool ToggleBlock(string? name, long charGuId)
    {
        // Checks for an existing block before checking for a full list, so that a player can still
        // be unblocked when the list is full.
        if (Find(dicBlocks, name) is { } blocked)
        {
            // Uses the charGuId stored in the block list, not the one passed in, because the entry
            // was found by name.
            DeleteFriendOnServer(eFriendType.Block, blocked.targetCharGuId, name);
            return true;
        }
        if (IsMaxBlackList())
        {
            Toast.Say("UIChatFilterFull");
            return false;
        }
        RequestFriend(eFriendType.Block, name, charGuId);
        return true;
    }

    public void InitContainers()
    {
        dicFriends.Clear();
        dicFriendsRequest.Clear();
        dicBlocks.Clear();
        dicHostiles.Clear();
    }

    /// <summary>
    /// Requests the lists on every spawn, not only on the first one.
    /// </summary>
    public override void OnSpawn(SC_ZoneMySpawn news, bool isFirst) => OnZoneMySpawn();

    public override void OnSceneLoad(eSceneType sceneType, int zoneID)
    {
        // Other scenes keep the lists, so they stay usable while changing zones.
        if (sceneType == eSceneType.Lobby)
            InitContainers();
    }

    public override void OnSceneUnload(eSceneType sceneType, int zoneID)
    {
        // Search results, page numbers and recommendations are dropped with every scene, unlike
        // the lists above.
        listRecommendFriends.Clear();
        ClearSearch();
        currentPage = 0;
        totalPage = 0;
        totalRow = 0;
    }

    /// <summary>
    /// Goes through the entries one by one, because the dictionaries are keyed by charGuId. The
    /// match is exact, including upper and lower case. Prefer the charGuId overloads where the id
    /// is known.
    /// </summary>
    static Friend? Find(Dictionary<long, Friend> list, string? name)
    {
        foreach (var friend in list.Values)
        {
            if (friend.targetName == name)
                return friend;
        }
        return null;
    }

    /// <summary>
    /// Blocks and enemies have one list each, whatever the status. Friends are split by status, and
    /// null means that no single list fits, as for Friend with All.
    /// </summary>
    Dictionary<long, Friend>? ListOf(eFriendType type, eFriendStatus status) => (type, status) switch
    {
        (eFriendType.Block, _) => dicBlocks,
        (eFriendType.Hostile, _) => dicHostiles,
        (eFriendType.Friend, eFriendStatus.WeAreFriend) => dicFriends,
        (eFriendType.Friend, eFriendStatus.Request or eFriendStatus.Requested) => dicFriendsRequest,
        _ => null,
    };

    /// <summary>
    /// Returns the text key of the first rule that forbids the request, or null if it may be sent.
    /// The checks run in order, so a missing player is reported before anything else.
    /// </summary>
    string? ReasonNotToRequest(eFriendType type, string? name, long charGuId)
    {
        if (charGuId == 0 || string.IsNullOrEmpty(name))
            return "UIPartyMsgNoSearchUser";
        if (ZonePlayer.OwnRules?.charGuId == charGuId)
            return "UIFriendMsgNoSelfInvitation";
        if (SiegeManager.instance.TimeInfo.IsBattleTime)
            return "UI_Siege_anonymous_not_use";
        // Looks only at the list of the requested type, so a friend can still be blocked or marked
        // as an enemy. The status matters only for type Friend.
        return (type, FriendStatus(charGuId)) switch
        {
            (eFriendType.Block, _) when IsBlackList(charGuId) => "UI_Community_ChatFilter_Register_Fail_2",
            (eFriendType.Hostile, _) when IsHostile(charGuId) => "UI_Community_Enemy_Register_Fail_2",
            (eFriendType.Friend, eFriendStatus.WeAreFriend) => "UIFriendMsgAlreadyFriends",
            (eFriendType.Friend, eFriendStatus.Request) => "UIFriendMsgRequestSent",
            (eFriendType.Friend, eFriendStatus.Requested) => "UIFriendMsgRequetReceived",
            _ => null,
        };
    }
}
