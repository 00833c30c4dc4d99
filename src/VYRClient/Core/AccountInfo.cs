using System.Globalization;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The account's data from the servers: balances, characters and the selected character.</summary>
public partial class AccountInfo : SingletonComponentDontDestroy<AccountInfo>
{
    readonly Dictionary<long, UserCharacter> myCharacters = [];

    public UserInfo? userInfo;
    public int uid;

    /// <summary>The id of the selected character.</summary>
    public long charGuId;
    public short lastZoneId;

    /// <summary>The id of the character that last went from the lobby into a zone.</summary>
    public long lastEnteredCharGuId;

    /// <summary>Whether the account had no character at login, and its introduction video has not been played yet.</summary>
    public bool isFirstLogined;

    /// <summary>The positions of the guild's members, for the zone map.</summary>
    public List<CommunityMemberMapInfo> communityMemberMapInfo = [];
    public bool isNewReciveCommunityMemberMapInfo;

    /// <summary>The restriction of the account after a refund.</summary>
    public eRefundCashState refundState { get; set; }
    public DateTime lastLoginDateTime { get; private set; }
    public List<StatGrow> statGrowList { get; private set; } = [];

    public int MyCharacterCount => myCharacters.Count;

    public void Initialize()
    {
        userInfo = null;
        myCharacters.Clear();
        refundState = eRefundCashState.None;
    }

    public void AddMyCharacter(UserCharacter userCharacter) => myCharacters[userCharacter.id] = userCharacter;

    public bool RemoveCharacter(long charGuId) => myCharacters.Remove(charGuId);

    public bool StateChangeCharacter(long charGuId, eCharState state, DateTime deleteTime)
    {
        if (GetMyCharacter(charGuId) is not { } character)
            return false;
        character.state = (short)state;
        if (state is eCharState.ALive or eCharState.DeleteWait)
            character.deleteTime = state == eCharState.DeleteWait ? deleteTime : DateTime.MinValue;
        return true;
    }

    public bool RenameCharacter(long charId, string newName)
    {
        if (GetMyCharacter(charId) is not { } character)
            return false;
        character.name = newName;
        return true;
    }

    public void UpdateLastZoneId(long guid, int zoneId)
    {
        if (GetMyCharacter(guid) is { } character)
            character.lastZoneId = zoneId;
    }

    public UserCharacter? GetCurrentCharaceter() => GetMyCharacter(charGuId);

    public UserCharacter? GetMyCharacter(long charGuId) => myCharacters.GetValueOrDefault(charGuId);

    public List<UserCharacter> GetMyCharacterList() => GetMyCharacterList_CustomSort((a, b) => a.id.CompareTo(b.id));

    public List<UserCharacter> GetMyCharacterList_CustomSort(Comparison<UserCharacter> comparison)
    {
        var list = myCharacters.Values.ToList();
        list.Sort(comparison);
        return list;
    }

    public void SetStatGrowList(List<StatGrow> list) => statGrowList = list;

    public void ClearStatGrowList() => statGrowList.Clear();

    public StatGrow? GetStatGrow(int statId) => statGrowList.Find(grow => grow.statId == statId);

    /// <summary>Adds the bonuses of <see cref="statGrowList"/> to <paramref name="stat"/>.</summary>
    public void GetAddedStatbyStatGrow(ref Stat stat)
    {
        foreach (var grow in statGrowList)
        {
            var row = DataManager.Instance.loaderStatGrow?.GetStatGrowData(grow.statId);
            if (row is not null)
                stat.AddStatUnit(Stat.ConvertType(grow.statId), row.pointValue * grow.growLv);
        }
    }

    public void SetLastLoginDay(DateTime day) => lastLoginDateTime = day;

    public string GetLastLoginDayFormat() => lastLoginDateTime.Ticks == 0
        ? Localization.Get("UITitle_MsgFirstConnectingLoginServer")!
        : lastLoginDateTime.ToString("yyyy-MM-dd tt hh:mm", CultureInfo.CurrentCulture);
}
