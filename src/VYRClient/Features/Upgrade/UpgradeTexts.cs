using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>How the upgrade windows and their result popups write an item's reforging and level.</summary>
public static class UpgradeTexts
{
    /// <summary>A reforge option's stat and its value at that step; empty for an empty slot.</summary>
    public static string Option(int optionId, int step) => DataManager.Instance.GetReforgeGroupData(optionId) is { } row
        ? $"{CharacterUtil.GetStatName((eStat)row.statId)} {CharacterUtil.GetStatValue((eStat)row.statId, row.value + step * row.enchantValue)}"
        : "";

    /// <param name="itemId">the item's new row, 0 when it broke</param>
    public static string Outcome(string name, int itemId) => itemId == 0
        ? Localization.Format("Upgrade_Broken", name) : Localization.Format("Upgrade_Outcome", ItemUtil.GetItemName(itemId).Trim());

    /// <summary>For whoever was called away from the window that would have shown it.</summary>
    public static void TellOutcome(string name, int itemId) => ChatManager.Instance.Announce(Outcome(name, itemId));

    /// <inheritdoc cref="TellOutcome"/>
    public static void TellReforging(Item item)
    {
        var options = string.Join(", ", item.GetReforgeList().Where(id => id != 0).Select(id => Option(id, item.reforgeEnchant)));
        ChatManager.Instance.Announce(Localization.Format("Upgrade_ReforgeOutcome", $"{ItemUtil.GetItemName(item).Trim()} ({options})"));
    }

    /// <inheritdoc cref="TellOutcome"/>
    public static void TellSkill(Item item) => ChatManager.Instance.Announce(Localization.Format(
        "Upgrade_SkillOutcome", ItemUtil.GetItemName(item).Trim(), ItemUtil.GetMythGradeItemTooltipMain(item.GetItemData()?.itemSkill ?? 0, item.mythOpt, true)));

    /// <summary>An attempt has ended before its request was sent.</summary>
    public static void TellCalledOff() => ChatManager.Instance.Announce(Localization.Get("Upgrade_CalledOff"));

    public static string Level(ItemData? row) => row is null ? "" : $"[+{row.enchantNum}]";
}
