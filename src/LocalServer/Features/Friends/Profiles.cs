/*
 * Answers two requests about the characters of the player's server group from the saved accounts,
 * not just from the players online. Search matches a part of the name and returns short rows,
 * while Show resolves one character and returns a fuller record. Show then raises the server's
 * profiling event, whose handlers extend the same reply object before it is returned.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>Searches characters by name and shows their profiles, whether they are online or not.</summary>
static class Profiles
{
    const int PageSize = 20;

    public static void Register(GameServer server)
    {
        server.InZone<CS_FriendSearch, SC_FriendSearch>(Search);
        server.InZone<CS_CommunityCharacterInfo, SC_CommunityCharacterInfo>(Show);
    }

    /// <summary>
    /// Compares the status, because Friends also holds open requests, so an entry alone proves no
    /// friendship.
    /// </summary>
    static bool AreFriends(Player player, SavedCharacter other) => player.Character.Friends.GetValueOrDefault(other.Info.id) == eFriendStatus.WeAreFriend;

    /// <summary>Finds characters by a part of their name, shortest names first.</summary>
    static SC_FriendSearch Search(Player player, CS_FriendSearch request)
    {
        if (string.IsNullOrEmpty(request.charName))
            return new() { result = eCommonResult.NoFriendEntity };
        // Sorting by length puts an exact match first: "ann" lists Ann before Annabel. The id
        // breaks ties, so equal lengths keep a fixed order.
        var found =
            from account in player.Server.Servers.Accounts.All
            from other in account.CharactersOn(player.ServerGroupId)
            let info = other.Info
            where other != player.Character && info.name!.Contains(request.charName, StringComparison.OrdinalIgnoreCase)
            orderby info.name!.Length, info.id
            select new CharSimpleInfo
            {
                name = info.name, id = info.id, characterId = info.characterId, level = info.level, titleId = info.titleId,
                loggedIn = player.Server.FindPlayer(info.id) is not null, isFriend = AreFriends(player, other),
            };
        // Only one page exists: with 35 matches the reply has 20 rows, and totalRow is 20 too.
        var page = found.Take(PageSize).ToList();
        return new() { friendType = request.friendType, charSimpleList = page, totalPage = 1, totalRow = page.Count };
    }

    static SC_CommunityCharacterInfo Show(Player player, CS_CommunityCharacterInfo request)
    {
        // Falls back to the name only if the id finds nobody.
        var shown = Friends.Find(player, request.charGuId) ?? player.Server.Servers.Accounts.FindCharacter(player.ServerGroupId, request.charName)?.Character;
        if (shown?.Info is not { } info)
            return new() { result = eCommonResult.NotFoundFriendInfo };
        var reply = new SC_CommunityCharacterInfo
        {
            charInfo = new()
            {
                name = info.name, id = info.id, characterId = info.characterId, level = info.level, titleId = info.titleId, lastZoneId = info.lastZoneId,
                loggedIn = player.Server.FindPlayer(info.id) is not null, lastLogout = info.lastLogout, isFriend = AreFriends(player, shown),
            },
        };
        player.Server.OnProfiling(player, shown, reply);
        return reply;
    }
}
