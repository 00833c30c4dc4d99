/*
 * Handles the friend requests of clients and keeps the lists they change: Friends, a status per
 * character id, and the id sets Blocked and Enemies. Request, Reply and Delete check the current
 * state first and answer with a result code. Changes to a friendship go through Relate, which
 * writes mirrored statuses to both characters, saves both accounts and informs the other player if
 * present. Blocks and enemies change the player's own character alone. Clients get lists built by
 * List, either on request or pushed by TellFriends when a friendship changes or a friend comes or
 * goes.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>Friends, requests, blocks and enemies. A friendship is kept on both sides; of a block or an enmity the other learns nothing.</summary>
static class Friends
{
    /// <summary>
    /// MostRequests limits sent and received requests separately. The limit for blocks comes from
    /// the server tables instead.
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
        // Ids of players who came online but have not spawned since. It makes CatchUp run at the
        // first spawn and not at each later change of zone.
        var arriving = new HashSet<long>();
        server.WentOnline += player => arriving.Add(player.Id);
        server.WentOnline += TellWhoCares;
        server.WentOffline += TellWhoCares;
        server.World.Spawned += player =>
        {
            // Comes before the notice below, so requests from characters that are gone are not
            // counted in it.
            if (arriving.Remove(player.Id))
                CatchUp(player);
            player.Announce(eZoneContentsNotifyType.Friend, Count(player.Character, eFriendStatus.Requested));
        };
        Profiles.Register(server);
        FriendBots.Register(server);
    }

    /// <summary>A character of the player's server group, in play or not.</summary>
    internal static SavedCharacter? Find(Player player, long id) =>
        player.Server.Servers.Accounts.FindCharacter(id)?.Character is { } found && found.ServerGroupId == player.ServerGroupId ? found : null;

    /// <summary>
    /// Sent requests, received requests and friendships share one dictionary, so each limit has to
    /// count its own status.
    /// </summary>
    static int Count(SavedCharacter character, eFriendStatus status) => character.Friends.Values.Count(own => own == status);

    static SC_FriendList List(Player player, CS_FriendList request)
    {
        var own = player.Character;
        // Without a type the asked status is ignored, and friends, requests, blocks and enemies
        // come in one reply.
        var asksAll = request.friendType == eFriendType.None;
        var entries = own.Friends.Select(friend => (Id: friend.Key, Type: eFriendType.Friend, Status: friend.Value))
            .Where(entry => asksAll || Covers(request.friendStatus, entry.Status))
            .Concat(own.Blocked.Select(id => (Id: id, Type: eFriendType.Block, Status: eFriendStatus.None)))
            .Concat(own.Enemies.Select(id => (Id: id, Type: eFriendType.Hostile, Status: eFriendStatus.None)));
        var reply = new SC_FriendList { friendType = request.friendType, friendStatus = request.friendStatus };
        foreach (var (id, type, status) in entries)
        {
            // Covers has filtered friends by status only, so the type is tested here for all three
            // sources. Ids whose character cannot be found in the player's group are left out.
            if ((asksAll || type == request.friendType) && Find(player, id) is { } other)
                reply.friendList.Add(Describe(player.Server, other, type, status));
        }
        return reply;
    }

    /// <summary>Who asks for friends gets no requests, and who asks for one kind of request gets both.</summary>
    static bool Covers(eFriendStatus asked, eFriendStatus held) => asked == eFriendStatus.All || IsRequest(asked) == IsRequest(held);

    /// <summary>
    /// Request is the sender's side and Requested the receiver's. Covers treats them as one kind,
    /// so asking for either returns both, while asking for WeAreFriend returns neither.
    /// </summary>
    static bool IsRequest(eFriendStatus status) => status is eFriendStatus.Request or eFriendStatus.Requested;

    static SC_FriendRequest Request(Player player, CS_FriendRequest request)
    {
        var type = request.friendType;
        if (Find(player, request.targetCharGuId) is not { } other)
            return new() { result = eCommonResult.NoFriendEntity };
        // The player's own character is refused for all types before any list is touched.
        var result = other == player.Character ? eCommonResult.NotFriendToMe : type switch
        {
            eFriendType.Friend => Ask(player, other),
            eFriendType.Block => Note(player.Character.Blocked, other, ServerTables.Constants.maxBlackListCount),
            eFriendType.Hostile => Note(player.Character.Enemies, other, MostEnemies),
            _ => eCommonResult.InvalidFriendType,
        };
        if (result != eCommonResult.Success)
            return new() { result = result, friendType = type };
        // For a block or an enemy this is what stores the change, because Note alters only the set
        // in memory.
        player.Save();
        // A successful Ask leaves the player's side at Request, so that is the status shown to the
        // client.
        var status = type == eFriendType.Friend ? eFriendStatus.Request : eFriendStatus.None;
        return new() { friendType = type, target = Describe(player.Server, other, type, status), targetName = other.Info.name };
    }

    /// <summary>
    /// The limit is tested first, so a full list answers MaxFriendCount even for somebody who is
    /// already on it. Add returns false for a duplicate.
    /// </summary>
    static eCommonResult Note(HashSet<long> list, SavedCharacter other, int most) =>
        list.Count >= most ? eCommonResult.MaxFriendCount : list.Add(other.Info.id) ? eCommonResult.Success : eCommonResult.WeAreAlreadyFriends;

    /// <summary>
    /// Checks in order: a block by the other, an existing relation, the request limits of both, and
    /// room for a friendship. Nothing is written until all have passed.
    /// </summary>
    static eCommonResult Ask(Player player, SavedCharacter other)
    {
        // Gives the same answer as for a character that does not exist, so the asker does not
        // learn of the block.
        if (other.Blocked.Contains(player.Id))
            return eCommonResult.NoFriendEntity;
        // A stranger has no entry and gets the enum's default value, which falls through to the
        // limits below.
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
        Relate(player, other, eFriendStatus.Request, eFriendStatus.Requested);
        // If the other is offline, the request is already saved, and the notice at the next spawn
        // counts it.
        if (player.Server.FindPlayer(other.Info.id) is not { } asked)
            return eCommonResult.Success;
        asked.Announce(eZoneContentsNotifyType.Friend, 1);
        if (asked.IsInWorld)
            asked.Send(new SC_Chat { type = eChatType.ContentNotify, subType = eChatSubType.Friend, chat = $"{player.Id}|{player.Name}" });
        return eCommonResult.Success;
    }

    /// <summary>
    /// Pending requests take no room here. With 49 friends one more fits, with 50 it is refused.
    /// Ask and Reply both call this, because either list can fill up while a request waits.
    /// </summary>
    static eCommonResult CheckRoom(SavedCharacter own, SavedCharacter other) =>
        Count(own, eFriendStatus.WeAreFriend) >= MostFriends ? eCommonResult.MaxFriendCount
        : Count(other, eFriendStatus.WeAreFriend) >= MostFriends ? eCommonResult.TargetMaxFriendCount
        : eCommonResult.Success;

    static eCommonResult Reply(Player player, CS_FriendReply request)
    {
        // Only the side that was asked holds Requested, so a sender cannot accept the request in
        // the other's place.
        if (player.Character.Friends.GetValueOrDefault(request.targetCharGuId) != eFriendStatus.Requested)
            return eCommonResult.NoFriendRequest;
        if (Find(player, request.targetCharGuId) is not { } other)
            return eCommonResult.NoFriendEntity;
        // Returns before Relate, so the request stays open and can be accepted once there is room.
        // Declining needs no room.
        if (request.accept && CheckRoom(player.Character, other) is not eCommonResult.Success and var full)
            return full;
        var status = request.accept ? eFriendStatus.WeAreFriend : eFriendStatus.Deleted;
        // Both sides get the same status. Deleted makes Relate remove both entries, which is how a
        // request is declined.
        Relate(player, other, status, status);
        ReportFriends(player);
        // Relate informs the other player only, so the one who accepts gets the new list here.
        if (request.accept)
            TellFriends(player);
        if (player.Server.FindPlayer(other.Info.id) is { IsInWorld: true } asker)
            ReportFriends(asker);
        return eCommonResult.Success;
    }

    /// <summary>Only an open window asks after a notice, and the names over heads take their colour from the list.</summary>
    static void TellFriends(Player player) => player.Send(List(player, new CS_FriendList { friendType = eFriendType.Friend, friendStatus = eFriendStatus.All }));

    /// <summary>Clients know by the name whose words they leave out, and whom they mark.</summary>
    internal static void TellOfNewName(GameServer server, long id)
    {
        foreach (var other in server.Players.Where(other => other.IsInWorld))
        {
            // Sends the list only to players who hold the renamed character as friend, request,
            // block or enemy.
            if (other.Character is var own && (own.Blocked.Contains(id) || own.Enemies.Contains(id) || own.Friends.ContainsKey(id)))
                other.Send(List(other, new CS_FriendList { friendStatus = eFriendStatus.All }));
        }
    }

    /// <summary>Whoever comes or goes: only who is there can be invited.</summary>
    static void TellWhoCares(Player player)
    {
        foreach (var (id, status) in player.Character.Friends)
        {
            // Open requests are passed over. The friend must be in the world to be sent a list.
            if (status == eFriendStatus.WeAreFriend && player.Server.FindPlayer(id) is { IsInWorld: true } friend)
                TellFriends(friend);
        }
    }

    static void ReportFriends(Player player)
    {
        // Reports the total number of friends, not the increase, and nothing at zero.
        if (Count(player.Character, eFriendStatus.WeAreFriend) is > 0 and var friends)
            player.Server.PlayerEvents.Report(player, PlayerEventKind.HasFriends, 0, friends);
    }

    static eCommonResult Delete(Player player, CS_FriendDelete request)
    {
        var own = player.Character;
        var id = request.targetCharGuId;
        switch (request.friendType)
        {
            case eFriendType.Block or eFriendType.Hostile:
                // Remove returns false if the id was not listed, which becomes the refusal. The
                // other character is neither looked up nor told.
                if (!(request.friendType == eFriendType.Block ? own.Blocked : own.Enemies).Remove(id))
                    return eCommonResult.WeAreNotFriends;
                player.Save();
                return eCommonResult.Success;
            case eFriendType.Friend:
                // targetDelete chooses what is ended: true a friendship, false a request the
                // player has sent. The stored status must match, so a received request cannot be
                // removed here and has to be answered through Reply.
                if (own.Friends.GetValueOrDefault(id) != (request.targetDelete ? eFriendStatus.WeAreFriend : eFriendStatus.Request))
                    return request.targetDelete ? eCommonResult.WeAreNotFriends : eCommonResult.NoFriendRequest;
                if (Find(player, id) is not { } other)
                    return eCommonResult.NoFriendEntity;
                Relate(player, other, eFriendStatus.Deleted, eFriendStatus.Deleted);
                return eCommonResult.Success;
            default:
                return eCommonResult.InvalidFriendType;
        }
    }

    /// <summary>Writes both sides, and tells the other.</summary>
    static void Relate(Player player, SavedCharacter other, eFriendStatus own, eFriendStatus others)
    {
        // The two statuses are each seen from their own side: a new request stores Request with
        // the sender and Requested with the receiver.
        Write(player.Character, other.Info.id, own);
        Write(other, player.Id, others);
        player.Save();
        var accounts = player.Server.Servers.Accounts;
        // The other may be offline, so the account is saved through the store rather than through
        // a player. The lookup finds it because callers obtained the character from Find.
        accounts.Save(accounts.FindCharacter(other.Info.id)!.Value.Account);
        if (player.Server.FindPlayer(other.Info.id) is not { IsInWorld: true } present)
            return;
        // The status sent is the receiver's own side of the relation.
        present.Send(new SC_FriendNotify { friendStatus = others, newFriend_idx = player.Id });
        // A new request changes no friendship, and Ask sends its own notice for it. Acceptance and
        // removal do change the friend list, so it is sent again.
        if (others != eFriendStatus.Requested)
            TellFriends(present);

        static void Write(SavedCharacter character, long id, eFriendStatus status)
        {
            // Deleted is a command to drop the entry and is not stored as a status.
            if (status == eFriendStatus.Deleted)
                character.Friends.Remove(id);
            else
                character.Friends[id] = status;
        }
    }

    /// <summary>Characters that are gone hold no place in a list.</summary>
    static void CatchUp(Player player)
    {
        var own = player.Character;
        // ToList finishes the search before the loop removes ids from the same collections, which
        // would otherwise break the enumeration. An id may stand in several lists, and removing it
        // where it is missing does nothing.
        foreach (var id in own.Friends.Keys.Concat(own.Blocked).Concat(own.Enemies).Where(id => Find(player, id) is null).ToList())
        {
            own.Friends.Remove(id);
            own.Blocked.Remove(id);
            own.Enemies.Remove(id);
        }
        player.Server.AfterReply(() => ReportFriends(player));
    }

    /// <summary>
    /// Builds the entry as the viewing player sees it: type and status come from the viewer's
    /// lists, the rest from the other character. The online mark needs a connected player, not one
    /// who has already spawned.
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
