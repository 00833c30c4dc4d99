/*
 * Holds the place of the friends feature among the managers of ContentsManager, which creates it
 * on first access or on entering a zone. Its relation checks answer false for every character, and
 * its requests and notifications have no effect, so callers can use them unconditionally.
 */
using VYRShareLib;

namespace VYRClient;

/// <summary>The player's friends.</summary>
public partial class CommunityManager : iContents
{
    public static CommunityManager Instance => ContentsManager.Get<CommunityManager>(eContentsType.Community)!;

    public override void OnInstall() { }
    public override void OnUninstall() { }

    public void OnZoneMySpawn() { } // TODO(Friends)
    public void RefreshFriendUI(eFriendType type) { } // TODO(Friends)

    public bool IsHostile(long charGuId) => false; // TODO(Friends)
    public bool IsFriendly(string? name) => false; // TODO(Friends)
    public bool IsBlackList(string? name) => false; // TODO(Friends)
    public bool IsMaxBlackList() => false; // TODO(Friends)
    public void RequestFriend(eFriendType type, string friendName, long friendCharGuId) { } // TODO(Friends)
    public void DeleteFriendOnServer(eFriendType type, long idx, string friendName) { } // TODO(Friends)
}
