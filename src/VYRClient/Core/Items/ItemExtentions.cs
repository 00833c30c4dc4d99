using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Cooldowns and expiry times of owned items. Cooldowns use <see cref="Clock.RealTime"/>, expiry times the server's local time.</summary>
public static class ItemExtentions
{
    /// <summary>Seconds for which an item stays disabled after its cooldown has ended.</summary>
    const float UIMargin = 0.2f;
    const float RequestSeconds = 1;

    /// <summary>For each cooldown group, the end of the cooldown that began last.</summary>
    static readonly Dictionary<short, float> _delayGroupDic = [];

    static float Now => (float)Clock.RealTime;

    public static ItemData? GetItemData(this Item item) => item.itemData ??= DataManager.Instance.GetItemData(item.itemId);

    public static bool IsWearable(this ItemData row) => row.IsEquip() || row.IsShard() || row.IsRide();

    public static void ResetItemDelay() => _delayGroupDic.Clear();

    public static float GetCoolTime(this Item item) => item.GetItemData()?.GetUseDelay() ?? 0;
    public static void SetCoolTime(this Item item) => CoolFor(item, item.GetCoolTime());

    /// <summary>Starts a cooldown of <see cref="RequestSeconds"/>, against repeated use before the server replies.</summary>
    public static void SetClientDelayCoolTime(this Item item) => CoolFor(item, RequestSeconds);

    /// <summary>Returns the remaining seconds of the cooldown, below 0 after its end.</summary>
    public static float GetRemainCoolTime(this Item item) => item.coolTimeEnd - Now;

    /// <summary>Returns the remaining seconds of the item's cooldown. For healing potions, returns their group's cooldown if it is longer.</summary>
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

    /// <summary>Whether the item is a box with a delay before the next one can be opened.</summary>
    public static bool HasUseDelay(this Item item) =>
        item.itemData is { useDelay: not 0, itemType: eItemType.package or eItemType.gamble or eItemType.bonusPackage };

    [PublicAPI] public static bool hasExpiredPackageItem(this Item item) => item.HasUseDelay();

    public static void SetExpiredDate(this Item item) => item.expireDate = GameManager.Instance.GetServerLocalTime().AddMilliseconds(item.GetItemData()?.useDelay ?? 0);
    public static bool IsExpiredDateEnd(this Item item) => item.expireDate <= GameManager.Instance.GetServerLocalTime();

    /// <summary>Returns the time until the next box can be opened, negative after that.</summary>
    public static TimeSpan GetRemainUseDelay(this Item item) =>
        item.HasUseDelay() ? item.expireDate - GameManager.Instance.GetServerLocalTime() : TimeSpan.Zero;

    /// <summary>Converts <c>durationTime</c> from remaining seconds to an end time. Call once per server value.</summary>
    public static void SetDurationTime(this Item item) => item.durationTime += GameTime.GetRealtime();
    public static float GetRemainDurationTime(this Item item) => item.durationTime - GameTime.GetRealtime();

    static short GroupOf(Item item) => item.GetItemData()?.useDelayGroup ?? 0;

    /// <summary>Whether the item also waits for the cooldown of its group. Only healing potions do.</summary>
    static bool WaitsForGroup(Item item) => item.GetItemData() is { itemType: eItemType.HealingPotion, isDelayGroup: true };

    static void CoolFor(Item item, float seconds)
    {
        item.coolTimeEnd = Now + seconds;
        _delayGroupDic[GroupOf(item)] = item.coolTimeEnd;
    }
}
