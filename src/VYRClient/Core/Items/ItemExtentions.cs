using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>
/// The times of owned items. Cooldowns run on the real time since the start, the long delay of boxes on the server's date,
/// and the life of timed items on the game clock.
/// </summary>
public static class ItemExtentions
{
    /// <summary>Buttons wait a little longer than the server does.</summary>
    const float UIMargin = 0.2f;
    const float RequestSeconds = 1;

    /// <summary>When the cooldown that was last begun in each group ends.</summary>
    static readonly Dictionary<short, float> _delayGroupDic = [];

    static float Now => (float)Clock.RealTime;

    /// <summary>The item's row. A record that came from the server gets it now.</summary>
    public static ItemData? GetItemData(this Item item) => item.itemData ??= DataManager.Instance.GetItemData(item.itemId);

    /// <summary>Equipment, shards and mounts.</summary>
    public static bool IsWearable(this ItemData row) => row.IsEquip() || row.IsShard() || row.IsRide();

    public static void ResetItemDelay() => _delayGroupDic.Clear();

    public static float GetCoolTime(this Item item) => item.GetItemData()?.GetUseDelay() ?? 0;
    public static void SetCoolTime(this Item item) => CoolFor(item, item.GetCoolTime());

    /// <summary>Bridges the time until the server answers.</summary>
    public static void SetClientDelayCoolTime(this Item item) => CoolFor(item, RequestSeconds);

    /// <summary>Below 0 once it is over.</summary>
    public static float GetRemainCoolTime(this Item item) => item.coolTimeEnd - Now;

    /// <summary>The same, or the wait of a healing potion for its group where that is longer.</summary>
    public static float GetShownCoolTime(this Item item)
    {
        var ofItem = item.GetRemainCoolTime();
        if (!WaitsForGroup(item) || !_delayGroupDic.TryGetValue(GroupOf(item), out var end))
            return ofItem;
        return Math.Max(end - Now, ofItem);
    }

    public static bool IsCoolTimeEnd(this Item item) => item.GetRemainCoolTime() <= 0;

    public static bool IsCoolTimeEndForUI(this Item item)
    {
        var isGroupReady = !WaitsForGroup(item) || item.IsCoolTimeGroupEndForUI();
        return isGroupReady && item.GetRemainCoolTime() + UIMargin <= 0;
    }

    public static bool IsCoolTimeGroupEndForUI(this Item item) => !_delayGroupDic.TryGetValue(GroupOf(item), out var end) || end - Now + UIMargin <= 0;

    /// <summary>A box that can be opened only every so often.</summary>
    public static bool hasExpiredPackageItem(this Item item) =>
        item.itemData is { useDelay: not 0, itemType: eItemType.package or eItemType.gamble or eItemType.bonusPackage };

    public static void SetExpiredDate(this Item item) => item.expireDate = GameManager.Instance.GetServerLocalTime().AddMilliseconds(item.GetItemData()?.useDelay ?? 0);
    public static bool IsExpiredDateEnd(this Item item) => item.expireDate <= GameManager.Instance.GetServerLocalTime();

    /// <summary>How long a box must still wait; zero or less for all other items.</summary>
    public static TimeSpan GetRemainUseDelay(this Item item) =>
        item.hasExpiredPackageItem() ? item.expireDate - GameManager.Instance.GetServerLocalTime() : TimeSpan.Zero;

    /// <summary>Turns the seconds that the server has told into an end time: once for each time it tells them.</summary>
    public static void SetDurationTime(this Item item) => item.durationTime += GameTime.GetRealtime();
    public static float GetRemainDurationTime(this Item item) => item.durationTime - GameTime.GetRealtime();

    static short GroupOf(Item item) => item.GetItemData()?.useDelayGroup ?? 0;

    /// <summary>Only healing potions wait for their group.</summary>
    static bool WaitsForGroup(Item item) => item.GetItemData() is { itemType: eItemType.HealingPotion, isDelayGroup: true };

    static void CoolFor(Item item, float seconds)
    {
        item.coolTimeEnd = Now + seconds;
        _delayGroupDic[GroupOf(item)] = item.coolTimeEnd;
    }
}
