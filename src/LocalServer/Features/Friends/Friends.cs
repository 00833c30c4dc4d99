/*
 * Keeps the friend, block and enemy lists of characters and answers the requests that view or
 * change them. A friendship or request is stored in both characters, and SetStatus writes both
 * sides together. Blocks and enemies are stored only in the character that made them.
 * AskFriendship creates a pending pair, Reply turns it into a friendship or removes it, and Delete
 * ends a friendship or withdraws a request. Players in the world get a notice or a new list when a
 * change concerns them.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>Handles friends, friend requests, blocked characters and enemies.</summary>
static class Friends
{
    /// <summary>
    /// MostRequests limits sent and received requests separately, so a character can have 30 of
    /// each. The limit for blocked characters comes from the server tables instead.
    /// </summary>
    const int MostFriends = 50, MostRequests = 30, MostEnemies = 50;

    public static void Register(GameServer server)
    {
        server.InZone<CS_FriendList, SC_FriendList>(List);
        server.InZone<CS_FriendRequest, SC_FriendRequest>(Request);
        server.InZone<CS_FriendReply, SC_FriendReply>((player, request) =>
            new() { result = Reply(player, request), friendType = request.friendType, targetCharGuId = request.targetCharGuId, accept = request.accept });
        server.InZone<CS_FriendDelete, SC_FriendDelete>((player, request) =>
            new() { result = Delete(player, request), friendType = request.friendType, targetCharGuId = request.targetCharGuId, targetDelete = request.targetDelete });
        // Ids of players who have gone online, but have not spawned yet.
        var arriving = new HashSet<long>();
        server.WentOnline += player => arriving.Add(player.Id);
        server.WentOnline += RefreshFriends;
        server.WentOffline += RefreshFriends;
        server.World.Spawned += player =>
        {
            // Remove returns true only for the first spawn after going online, so later spawns
            // skip the clean-up and the friend report.
            var hasJustArrived = arriving.Remove(player.Id);
            if (hasJustArrived)
            {
                // Must run before the friend count is reported, so that deleted characters do not
                // count as friends.
                RemoveDeleted(player);
                server.AfterReply(() => ReportFriendCount(player));
            }
            // Runs at every spawn and tells the player how many received requests still wait for
            // an answer.
            player.Announce(eZoneContentsNotifyType.Friend, Count(player.Character, eFriendStatus.Requested));
        };
        Profiles.Register(server);
        FriendBots.Register(server);
    }

    /// <summary>Finds a character, online or not, of the player's server group.</summary>
    internal static SavedCharacter? Find(Player player, long id)
    {
        // A character of another server group is treated like one that does not exist, so callers
        // need only one test for null.
        var found = player.Server.Servers.Accounts.FindCharacter(id)?.Character;
        return found?.ServerGroupId == player.ServerGroupId ? found : null;
    }

    static int Count(SavedCharacter character, eFriendStatus status) => character.Friends.Values.Count(own => own == status);

    static SC_FriendList List(Player player, CS_FriendList request)
    {
        var own = player.Character;
        var asksAll = request.friendType == eFriendType.None;
        // Brings the three lists into one form. Blocked characters and enemies have no status of
        // their own and get None, so the status filter applies only to friends. A request for the
        // type None skips both filters.
        var entries = own.Friends.Select(friend => (Id: friend.Key, Type: eFriendType.Friend, Status: friend.Value))
            .Where(entry => asksAll || Covers(request.friendStatus, entry.Status))
            .Concat(own.Blocked.Select(id => (Id: id, Type: eFriendType.Block, Status: eFriendStatus.None)))
            .Concat(own.Enemies.Select(id => (Id: id, Type: eFriendType.Hostile, Status: eFriendStatus.None)));
        var reply = new SC_FriendList { friendType = request.friendType, friendStatus = request.friendStatus };
        foreach (var (id, type, status) in entries)
        {
            // Leaves out entries whose character can no longer be found.
            if ((asksAll || type == request.friendType) && Find(player, id) is { } other)
                reply.friendList.Add(Describe(player.Server, other, type, status));
        }
        return reply;
    }

    /// <summary>Whether a client that requests the status <paramref name="asked"/> also gets entries with the status <paramref name="held"/>.</summary>
    static bool Covers(eFriendStatus asked, eFriendStatus held) => asked == eFriendStatus.All || IsRequest(asked) == IsRequest(held);

    /// <summary>
    /// Sent and received requests form one group. Asking for either status returns both kinds, and
    /// asking for WeAreFriend returns only friends.
    /// </summary>
    static bool IsRequest(eFriendStatus status) => status is eFriendStatus.Request or eFriendStatus.Requested;

    static SC_FriendRequest Request(Player player, CS_FriendRequest request)
    {
        var type = request.friendType;
        if (Find(player, request.targetCharGuId) is not { } other)
            return new() { result = eCommonResult.NoFriendEntity };
        // Keeps a player from adding himself to one of his own lists.
        if (other == player.Character)
            return new() { result = eCommonResult.NotFriendToMe, friendType = type };
        var result = type switch
        {
            eFriendType.Friend => AskFriendship(player, other),
            eFriendType.Block => AddTo(player.Character.Blocked, other, ServerTables.Constants.maxBlackListCount),
            eFriendType.Hostile => AddTo(player.Character.Enemies, other, MostEnemies),
            _ => eCommonResult.InvalidFriendType,
        };
        if (result != eCommonResult.Success)
            return new() { result = result, friendType = type };
        // Needed for blocks and enemies, because AddTo only changes the set. For a friend request,
        // SetStatus has already saved both characters.
        player.Save();
        var status = type == eFriendType.Friend ? eFriendStatus.Request : eFriendStatus.None;
        return new() { friendType = type, target = Describe(player.Server, other, type, status), targetName = other.Info.name };
    }

    static eCommonResult AddTo(HashSet<long> list, SavedCharacter other, int most)
    {
        // Tests the limit before looking for a duplicate, so a full list answers MaxFriendCount
        // even for a character that is on it.
        if (list.Count >= most)
            return eCommonResult.MaxFriendCount;
        var isNew = list.Add(other.Info.id);
        return isNew ? eCommonResult.Success : eCommonResult.WeAreAlreadyFriends;
    }

    /// <summary>
    /// The first reason to refuse wins: a block, then an existing relation, then the request
    /// limits, then the friend limits. With 29 requests sent, one more is allowed; with 30, it is
    /// refused even if there is room for friends.
    /// </summary>
    static eCommonResult AskFriendship(Player player, SavedCharacter other)
    {
        // Gives the same answer as for an unknown character, so the reply does not reveal the
        // block.
        if (other.Blocked.Contains(player.Id))
            return eCommonResult.NoFriendEntity;
        // Request means that the player has sent a friend request, Requested that he has received one.
        var refusal = player.Character.Friends.GetValueOrDefault(other.Info.id) switch
        {
            eFriendStatus.WeAreFriend => eCommonResult.WeAreAlreadyFriends,
            eFriendStatus.Request => eCommonResult.AlreadyFriendRequest,
            eFriendStatus.Requested => eCommonResult.FriendRequested,
            _ when Count(player.Character, eFriendStatus.Request) >= MostRequests => eCommonResult.MaxFriendRequestCount,
            _ when Count(other, eFriendStatus.Requested) >= MostRequests => eCommonResult.TargetMaxFriendRequestCount,
            _ => CheckRoom(player.Character, other),
        };
        if (refusal != eCommonResult.Success)
            return refusal;
        // Stores the request from both points of view: as sent for the player and as received for
        // the other character.
        SetStatus(player, other, eFriendStatus.Request, eFriendStatus.Requested);
        // SetStatus has already sent the change of status. This adds the visible notices, for a
        // player in the world only; others see the count of requests when they spawn.
        if (player.Server.FindPlayer(other.Info.id) is { IsInWorld: true } asked)
        {
            asked.Announce(eZoneContentsNotifyType.Friend, count: 1);
            asked.Send(new SC_Chat { type = eChatType.ContentNotify, subType = eChatSubType.Friend, chat = $"{player.Id}|{player.Name}" });
        }
        return eCommonResult.Success;
    }

    /// <summary>
    /// Both characters need fewer than 50 friends. This is tested when a request is made and again
    /// when it is accepted, because either list may fill up in between.
    /// </summary>
    static eCommonResult CheckRoom(SavedCharacter own, SavedCharacter other) =>
        Count(own, eFriendStatus.WeAreFriend) >= MostFriends ? eCommonResult.MaxFriendCount
        : Count(other, eFriendStatus.WeAreFriend) >= MostFriends ? eCommonResult.TargetMaxFriendCount
        : eCommonResult.Success;

    static eCommonResult Reply(Player player, CS_FriendReply request)
    {
        // Only the receiver holds the status Requested, so the sender cannot accept his own
        // request.
        if (player.Character.Friends.GetValueOrDefault(request.targetCharGuId) != eFriendStatus.Requested)
            return eCommonResult.NoFriendRequest;
        if (Find(player, request.targetCharGuId) is not { } other)
            return eCommonResult.NoFriendEntity;
        // Only accepting needs room. If there is none, the request stays open and can be answered
        // later.
        var refusal = request.accept ? CheckRoom(player.Character, other) : eCommonResult.Success;
        if (refusal != eCommonResult.Success)
            return refusal;
        var status = request.accept ? eFriendStatus.WeAreFriend : eFriendStatus.Deleted;
        // Both sides get the same status. For a declined request this is Deleted, which removes
        // both entries.
        SetStatus(player, other, status, status);
        // Reports the friend count even if the player declined the request, which is harmless because quests keep the highest count.
        ReportFriendCount(player);
        // SetStatus sends a new list only to the other character, so the player who accepts gets
        // his own here.
        if (request.accept)
            SendFriendList(player);
        // The asker's friend count may have risen as well, so it is reported too.
        if (player.Server.FindPlayer(other.Info.id) is { IsInWorld: true } asker)
            ReportFriendCount(asker);
        return eCommonResult.Success;
    }

    /// <summary>Sends the friend list, by which clients colour the names above characters.</summary>
    static void SendFriendList(Player player) => player.Send(List(player, new CS_FriendList { friendType = eFriendType.Friend, friendStatus = eFriendStatus.All }));

    /// <summary>Resends the friend lists that contain a renamed character, because clients search these lists by name.</summary>
    internal static void TellOfNewName(GameServer server, long id)
    {
        foreach (var other in server.Players.Where(other => other.IsInWorld))
        {
            var own = other.Character;
            // Searches all three lists, because the renamed character may be a friend, a blocked
            // character or an enemy.
            var isListed = own.Blocked.Contains(id) || own.Enemies.Contains(id) || own.Friends.ContainsKey(id);
            if (isListed)
                other.Send(List(other, new CS_FriendList { friendStatus = eFriendStatus.All }));
        }
    }

    /// <summary>Updates the player's online status in the friend lists of his friends.</summary>
    static void RefreshFriends(Player player)
    {
        // Friendships are stored on both sides, so the player's own entries show whose lists
        // contain him. Pending requests are skipped. The lists are sent whole, and Describe fills
        // in who is online at that moment.
        foreach (var (id, status) in player.Character.Friends)
        {
            if (status == eFriendStatus.WeAreFriend && player.Server.FindPlayer(id) is { IsInWorld: true } friend)
                SendFriendList(friend);
        }
    }

    static void ReportFriendCount(Player player)
    {
        var count = Count(player.Character, eFriendStatus.WeAreFriend);
        // A count of 0 is not reported, such as after declining a first request.
        if (count > 0)
            player.Server.PlayerEvents.Report(player, PlayerEventKind.HasFriends, id: 0, count);
    }

    static eCommonResult Delete(Player player, CS_FriendDelete request)
    {
        var own = player.Character;
        var id = request.targetCharGuId;
        switch (request.friendType)
        {
            case eFriendType.Block or eFriendType.Hostile:
                // These lists are one-sided, so only the player's character is saved and nobody is
                // notified.
                var list = request.friendType == eFriendType.Block ? own.Blocked : own.Enemies;
                var wasListed = list.Remove(id);
                if (!wasListed)
                    return eCommonResult.WeAreNotFriends;
                player.Save();
                return eCommonResult.Success;
            // With targetDelete, the player ends a friendship. Without it, he withdraws his request.
            case eFriendType.Friend:
                var deletedStatus = request.targetDelete ? eFriendStatus.WeAreFriend : eFriendStatus.Request;
                // The stored status must match the kind of deletion. A received request therefore
                // cannot be removed here, only declined through Reply.
                if (own.Friends.GetValueOrDefault(id) != deletedStatus)
                    return request.targetDelete ? eCommonResult.WeAreNotFriends : eCommonResult.NoFriendRequest;
                if (Find(player, id) is not { } other)
                    return eCommonResult.NoFriendEntity;
                // Removes the entry on both sides, and the other player gets a notice and a new
                // list if he is in the world.
                SetStatus(player, other, eFriendStatus.Deleted, eFriendStatus.Deleted);
                return eCommonResult.Success;
            default:
                return eCommonResult.InvalidFriendType;
        }
    }

    /// <summary>Sets the friend status in the lists of both characters, and notifies the other player.</summary>
    /// <param name="own">the status in the player's list</param>
    /// <param name="others">the status in the other character's list</param>
    static void SetStatus(Player player, SavedCharacter other, eFriendStatus own, eFriendStatus others)
    {
        // Changes both characters before saving either, because a relation known to only one side
        // would block later requests or replies.
        Write(player.Character, other.Info.id, own);
        Write(other, player.Id, others);
        player.Save();
        var accounts = player.Server.Servers.Accounts;
        // Saving the player does not cover the other character's account, and that character may
        // be offline. The account exists, because callers got the character from Find.
        accounts.Save(accounts.FindCharacter(other.Info.id)!.Value.Account);
        if (player.Server.FindPlayer(other.Info.id) is not { IsInWorld: true } present)
            return;
        // Carries the status from the receiver's point of view, so the id is that of the player
        // who made the change.
        present.Send(new SC_FriendNotify { friendStatus = others, newFriend_idx = player.Id });
        // A new request does not change who is a friend, so the list is resent only when a request
        // is accepted or an entry is removed.
        if (others != eFriendStatus.Requested)
            SendFriendList(present);

        static void Write(SavedCharacter character, long id, eFriendStatus status)
        {
            // Deleted is not stored. A missing entry means that the two characters have no
            // relation, which lets them send a new request later.
            if (status == eFriendStatus.Deleted)
                character.Friends.Remove(id);
            else
                character.Friends[id] = status;
        }
    }

    /// <summary>Removes deleted characters from the player's lists.</summary>
    static void RemoveDeleted(Player player)
    {
        var own = player.Character;
        // Collects the ids into a list first, so that the loop does not remove entries from
        // collections that it is still reading. An id may be in several lists, and removing it
        // where it is missing does nothing.
        foreach (var id in own.Friends.Keys.Concat(own.Blocked).Concat(own.Enemies).Where(id => Find(player, id) is null).ToList())
        {
            own.Friends.Remove(id);
            own.Blocked.Remove(id);
            own.Enemies.Remove(id);
        }
    }

    /// <summary>
    /// Builds an entry from the saved character, so it also works for one that is offline. Only
    /// loggedIn depends on the running server, and it is true as soon as the player is found, even
    /// before he spawns.
    /// </summary>
    static Friend Describe(GameServer server, SavedCharacter character, eFriendType type, eFriendStatus status) => new()
    {
        friendType = (int)type,
        status = (int)status,
        targetName = character.Info.name,
        targetCharGuId = character.Info.id,
        characterId = character.Info.characterId,
        level = character.Info.level,
        loggedIn = server.FindPlayer(character.Info.id) is not null,
        lastLogout = character.Info.lastLogout,
    };
}
