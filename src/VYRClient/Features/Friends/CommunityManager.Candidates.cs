using Engine;
using VYRShareLib;

namespace VYRClient;

// Finds players to add as friends, blocked players or enemies: search results, players nearby and party members.
public partial class CommunityManager
{
    readonly List<CharacterDisplay> listRecommendFriends = [];
    List<CharSimpleInfo> currentSearchCharacters = [];

    public string currentSearchName { get; set; } = "";
    public int totalRow { get; private set; }
    public short totalPage { get; private set; }
    public short currentPage { get; set; }

    public void SendSearch(eFriendType type, string searchName, int wantPage) => ZonePacketHandler.SendFriendSearch(type, searchName, wantPage);

    public void AddSearchFriend(List<CharSimpleInfo> found, int pages, int rows)
    {
        currentSearchCharacters = found;
        totalPage = (short)pages;
        totalRow = rows;
    }

    [PublicAPI] public bool IsExistSearchFriend() => currentSearchCharacters.Count > 0;

    public List<CharSimpleInfo> GetSearchFriendList()
    {
        currentSearchCharacters.Sort(static (a, b) =>
        {
            if (a.level != b.level)
                return b.level.CompareTo(a.level);
            return string.Compare(a.name, b.name, StringComparison.InvariantCulture);
        });
        return currentSearchCharacters;
    }

    public void ClearSearch()
    {
        currentSearchCharacters.Clear();
        currentSearchName = "";
    }

    /// <summary>Returns nearby players to add to the friend, block or enemy list, or to invite to a party.</summary>
    /// <param name="limitCount">maximum number of players; -1 for all</param>
    /// <param name="party">true for players to invite to a party (all except friends), false for players to add to the list <paramref name="eType"/></param>
    /// <param name="eType">friend, block or enemy list, whose current players are left out; ignored if <paramref name="party"/> is true</param>
    public List<ZoneCharacterControl> GetAroundList(int limitCount, bool party, eFriendType eType)
    {
        var limit = limitCount == -1 ? int.MaxValue : limitCount;
        return [.. ZoneManager.Instance.ZCCList.Where(near => IsCandidate(near.GetCharacterAi())).Take(limit)];

        bool IsCandidate(CharacterAi ai)
        {
            var name = ai.GetName();
            if (!ai.IsUser() || ai.charGuId == 0 || string.IsNullOrEmpty(name) || name == ZonePlayer.Instance.PCName)
                return false;
            return party ? !IsFriendly(name) : !IsOnList(name);
        }

        bool IsOnList(string name) => eType switch
        {
            eFriendType.Block => IsBlackList(name),
            eFriendType.Hostile => IsHostile(name),
            eFriendType.Friend => IsAcquainted(name),
            _ => false,
        };
    }

    /// <summary>Adds the party's members to the recommended friends. Skips friends, and players with a pending friend request.</summary>
    public void AddCurrentToFriendFromParty()
    {
        foreach (var member in PartyManager.Instance.MyParty?.charDisplayList ?? [])
        {
            if (!PartyManager.Instance.IsMe(member.name) && !IsAcquainted(member.name))
                AddRecommendFriend(member);
        }
    }

    public void AddRecommendFriend(CharacterDisplay member)
    {
        if (!listRecommendFriends.Contains(member))
            listRecommendFriends.Add(member);
    }

    [PublicAPI] public CharacterDisplay[] GetRecommendFriendList() => [.. listRecommendFriends];

    [PublicAPI]
    public string GetRecommendString() => listRecommendFriends switch
    {
        [] => "",
        [var only] => only.name ?? "",
        [var first, ..] => Localization.Format("UIPostCount", first.name, listRecommendFriends.Count - 1),
    };

    [PublicAPI]
    public static PartyRecommandInfo GetPartyRecommandInfo(Friend friend) => new(friend.targetName, friend.targetCharGuId, friend.characterId, friend.level, infoType: 0);

    [PublicAPI]
    public List<PartyRecommandInfo> GetPartyRecommandInfoListInFriend()
    {
        var list = PartyManager.Instance.listRecommandInfoFriends;
        list.Clear();
        list.AddRange(GetOnlineFriendList().Where(friend => !PartyManager.Instance.IsMe(friend.targetName)).Select(GetPartyRecommandInfo));
        return list;
    }

    [PublicAPI]
    public void ShowNotifyMessage(string? status, string? charName)
    {
        if (status == nameof(eFriendStatus.Requested) && charName != ZonePlayer.Instance.PCName)
            Toast.Say("UIFriendMsgUserAccepted", charName);
    }

    bool IsAcquainted(string? name) => IsFriendly(name) || IsRequest(name) || IsRequested(name);
}
