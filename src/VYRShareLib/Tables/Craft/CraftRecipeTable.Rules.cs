/*
 * Turns the raw slot columns of a recipe into material lists and answers what a number of crafts
 * costs. InitRecipe builds the lists from GetSlots and has to run before CheckRecipeEquipItem and
 * GetRecipeList, which see no materials while listRecipe is null. LoaderCraftRecipe.ConnectCommon
 * makes both preparing calls for its recipes. Equipment, replacements and currencies are looked up
 * through DataManager.Instance, so its tables must be loaded by then.
 */
namespace VYRShareLib;

public partial class CraftRecipeTable
{
    /// <summary>Returns the six material slots.</summary>
    internal (int Item, int Count, int ReplaceGroup)[] GetSlots() =>
    [
        (recipeId1, recipeValue1, recipeReplaceGroup1), (recipeId2, recipeValue2, recipeReplaceGroup2), (recipeId3, recipeValue3, recipeReplaceGroup3),
        (recipeId4, recipeValue4, recipeReplaceGroup4), (recipeId5, recipeValue5, recipeReplaceGroup5), (recipeId6, recipeValue6, recipeReplaceGroup6),
    ];

    public void InitRecipe()
    {
        // Both lists are built anew, so a repeated call adds no duplicates.
        var slots = GetSlots();
        // A slot needs an item and a count above 0: item 501 with count 0 is dropped.
        listRecipe = [.. slots.Where(slot => slot is { Item: > 0, Count: > 0 }).Select(slot => new ItemIdCountPair(slot.Item, slot.Count))];
        listRecipeReplaceGroup = [.. slots.Select(slot => slot.ReplaceGroup)];
    }

    /// <summary>
    /// An item without a row in the item table counts as no equipment.
    /// </summary>
    public void CheckRecipeEquipItem() =>
        isContainEquip = listRecipe?.Exists(material => DataManager.Instance.GetItemData(material.itemId)?.IsEquip() == true) == true;

    public bool IsInCategory(int type, int subType) => this.type == type && this.subType == subType;

    /// <summary>Returns the next time at which the number of crafts of a limited recipe is reset. False if it is never reset.</summary>
    /// <param name="now">the server's time</param>
    public bool GetNextResetDateTime(DateTime now, out DateTime next)
    {
        // MinValue marks a reset type without a period, which makes the method return false. The
        // day of the week matters for the weekly reset alone.
        next = craftLimitReset switch
        {
            eResetType.DailyReset => ETCUtils.GetNextDailyResetTime(now, ETCUtils.DefaultResetTimeHour),
            eResetType.WeeklyReset => ETCUtils.GetNextWeeklyResetTime(now, (int)craftLimitResetDayOfWeek, ETCUtils.DefaultResetTimeHour),
            eResetType.MonthlyReset => ETCUtils.GetNextMonthlyResetTime(now, ETCUtils.DefaultResetTimeHour),
            _ => DateTime.MinValue,
        };
        return next != DateTime.MinValue;
    }

    /// <summary>Returns the materials for a number of crafts. Empty if a chosen replacement is not allowed.</summary>
    /// <param name="replaceGroupIndexList">itemIds of the chosen replacements by the material's index in <see cref="listRecipe"/></param>
    public List<ItemIdCountPair> GetRecipeList(int craftCount, Dictionary<int, int>? replaceGroupIndexList)
    {
        var result = new List<ItemIdCountPair>();
        for (var i = 0; i < listRecipe?.Count; i++)
        {
            var itemId = listRecipe[i].itemId;
            var count = listRecipe[i].count;
            // A choice is ignored, and the normal material kept, if the slot's replacement group
            // has no rows.
            if (replaceGroupIndexList != null && replaceGroupIndexList.TryGetValue(i, out var chosen)
                && DataManager.Instance.GetCraftRecipeReplaceGroup(listRecipeReplaceGroup![i]) is { } group)
            {
                if (!group.TryGetValue(chosen, out var row))
                    return [];
                // The row's count is used instead of the recipe's: with 3 normal or 2 replacement
                // items per craft, 5 crafts take 15 or 10.
                itemId = row.itemId;
                count = row.itemCount;
            }
            if (itemId > 0 && count > 0)
                result.Add(new ItemIdCountPair(itemId, craftCount * count));
        }
        return result;
    }

    public void GetNeedMoney(int craftCount, out eCurrencyType currency, out long needMoney)
    {
        var constants = DataManager.Instance.GetConfigConstatant();
        // The cast comes before the multiplication, because a price of 2,000,000 for 2,000 crafts
        // is 4,000,000,000, more than an int can hold.
        needMoney = (long)moneyValue * craftCount;
        // Any other item yields None, although needMoney is still set.
        if (moneyType == constants.goldItemId)
            currency = eCurrencyType.Gold;
        else
            currency = moneyType == constants.cashItemId ? eCurrencyType.Cash : eCurrencyType.None;
    }
}
