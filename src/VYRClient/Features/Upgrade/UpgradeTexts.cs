using VYRShareLib;

namespace VYRClient;

/// <summary>How the upgrade windows and their result popups write an item's reforging and level.</summary>
public static class UpgradeTexts
{
    /// <summary>A reforge option's stat and its value at that step; empty for an empty slot.</summary>
    public static string Option(int optionId, int step) => DataManager.Instance.GetReforgeGroupData(optionId) is { } row
        ? $"{CharacterUtil.GetStatName((eStat)row.statId)} {CharacterUtil.GetStatValue((eStat)row.statId, row.value + step * row.enchantValue)}"
        : "";

    public static string Level(ItemData? row) => row is null ? "" : $"[+{row.enchantNum}]";
}
