/*
 * Describes one relation to another character, with its kind and state, and where and when that
 * character was last seen; SC_FriendList carries these in its friendList.
 */
namespace VYRShareLib;

/// <summary>An entry of the friend, hostile or block list.</summary>
[WireRecord(43)]
public partial class Friend
{
    /// <summary>
    /// This and status are plain ints, while SC_FriendList declares the same enums by type, so
    /// comparing the two needs a cast.
    /// </summary>
    [Wire(1)] public virtual int friendType { get; set; } // an eFriendType
    [Wire(2)] public virtual int status { get; set; } // an eFriendStatus
    [Wire(3)] public virtual string? targetName { get; set; }
    [Wire(4)] public virtual long targetCharGuId { get; set; }
    [Wire(5)] public virtual int characterId { get; set; }
    [Wire(6)] public virtual short level { get; set; }
    [Wire(7)] public virtual bool loggedIn { get; set; }
    [Wire(8)] public virtual int floor { get; set; }
    [Wire(9)] public virtual int zoneId { get; set; }
    [Wire(10)] public virtual DateTime lastLogout { get; set; }
}
