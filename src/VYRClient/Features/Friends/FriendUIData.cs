/*
 * Carries what a card shows and what its buttons need, as a value copied from a server entry or
 * built from a few known fields.
 */
using VYRShareLib;

namespace VYRClient;

/// <summary>Data of a card in the community window.</summary>
public record struct FriendUIData(string name, long charGuId, int level, int characterId)
{
    public eFriendStatus status;
    public bool loggedIn;
    public int floor, zoneId;
    public DateTime lastLogout;
    public eFriendType type;

    [PublicAPI] public void Clear() => this = new("", 0, 0, 0);

    /// <summary>
    /// Takes a snapshot, so later changes to the Friend don't reach a card until the card is filled
    /// again.
    /// </summary>
    public static FriendUIData Copy(Friend friend) => new(friend.targetName ?? "", friend.targetCharGuId, friend.level, friend.characterId)
    {
        status = (eFriendStatus)friend.status,
        loggedIn = friend.loggedIn,
        floor = friend.floor,
        lastLogout = friend.lastLogout,
        type = (eFriendType)friend.friendType,
    };
}
