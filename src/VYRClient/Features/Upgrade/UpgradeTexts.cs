using VYRShareLib;

namespace VYRClient;

/// <summary>Formats reforge options and enchant levels for the upgrade windows and their result popups.</summary>
public static class UpgradeTexts
{
    /// <summary>Returns a reforge option's stat, and its value after <paramref name="step"/> enchants.</summary>
    public static string Option(int optionId, int step) => DataManager.Instance.GetReforgeGroupData(optionId) is { } row
        ? $"{CharacterUtil.GetStatName((eStat)row.statId)} {CharacterUtil.GetStatValue((eStat)row.statId, row.value + step * row.enchantValue)}"
        : "";

    public static string Level(ItemData? row) => row is null ? "" : $"[+{row.enchantNum}]";
}
