namespace VYRShareLib;

/// <summary>The success rates of enchants, and the item grades that a scroll works on.</summary>
[TableRecord]
public partial class LoaderEnchantRate : BaseLoader
{
    const string FileName = "enchantRateData.json";
    const int Certain = 1_000_000, LeastRate = 10_000;

    [Index(0)] public virtual Dictionary<int, Dictionary<int, EnchantRateData>>? _enchantRateDict { get; set; } // by group and enchant level
    [Index(1)] public virtual Dictionary<int, HashSet<int>>? _enchantOptionDict { get; set; } // grades by scroll

    public override void Read(string dataFilePath)
    {
        VYRLog.Debug("Read " + FileName);
        var file = $"{dataFilePath}/GameData/{FileName}";
        _enchantRateDict = [];
        foreach (var row in GetDataObjects<EnchantRateData>(file, "EnchantRateData"))
        {
            if (!_enchantRateDict.TryGetValue(row.enchantRateGroup, out var rates))
            {
                rates = [];
                _enchantRateDict.Add(row.enchantRateGroup, rates);
            }
            if (!rates.TryAdd(row.enchantNum, row))
                AddErrorMessage(FileName, $"dulplication rateData groupId : {row.enchantRateGroup} enchantNum : {row.enchantNum}");
        }
        _enchantOptionDict = [];
        foreach (var row in GetDataObjects<EnchantOptionData>(file, "EnchantOptionData"))
        {
            if (!_enchantOptionDict.TryAdd(row.itemId, [.. row.enchantGrade ?? []]))
                AddErrorMessage(FileName, $"dulplication optionData itemId : {row.itemId}");
        }
    }

    public override void Check()
    {
        base.Check();
        foreach (var row in _enchantRateDict?.Values.SelectMany(rates => rates.Values) ?? [])
        {
            // One draw decides between enchantRate, enchantProtectRate, which may be 0, and failure. Any enchantIndestructibleRate is valid, because it is not used.
            if ((long)row.enchantRate + row.enchantProtectRate > Certain || row.enchantRate < LeastRate || row.enchantMinusRate < LeastRate)
                AddErrorMessage(FileName, $" Invalid enchantRate : {row.enchantRate} enchantProtectRate : {row.enchantProtectRate}"
                    + $" enchantIndestructibleRate : {row.enchantIndestructibleRate} enchantMinusRate : {row.enchantMinusRate}");
        }
        foreach (var scroll in _enchantOptionDict?.Keys ?? Enumerable.Empty<int>())
        {
            if (DataManager.Instance.GetItemData(scroll) == null)
                AddErrorMessage(FileName, $" Invalid itemId : {scroll}");
        }
    }

    public EnchantRateData? GetEnchantRateData(int enchantRateGroup, int enchantNum) =>
        _enchantRateDict?.GetValueOrDefault(enchantRateGroup)?.GetValueOrDefault(enchantNum);

    /// <summary>Whether a scroll works on a grade. Scrolls without a row work on every grade.</summary>
    public bool IsEnableEnchant(int scrollItemId, int enchantItemGrade) => _enchantOptionDict?.GetValueOrDefault(scrollItemId)?.Contains(enchantItemGrade) ?? true;
}
