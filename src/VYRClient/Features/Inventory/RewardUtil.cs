using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Applies money, experience, points and skills that the server has granted or deducted.</summary>
public static partial class RewardUtil
{
    static UserCharacter Character => AccountInfo.Instance.GetCurrentCharaceter()!;
    static UserInfo User => AccountInfo.Instance.userInfo!;
    static int GoldItemId => DataManager.Instance.GetConfigConstatant().goldItemId;

    /// <param name="dropExceptRadius">distance from <paramref name="position"/> at which the coins lie</param>
    /// <param name="isUseEffect">whether to show gained gold as coins, and to raise the item event <see cref="eItemTrigger.Get"/></param>
    public static void AddGold(long addedGold, Vector3 position, float dropExceptRadius, bool isUseEffect, bool updateUI)
    {
        Character.gold += addedGold;
        if (addedGold > 0 && isUseEffect)
        {
            if (ZonePlayer.OwnCharacter != null)
                ZoneManager.Instance.PlayEffectLootGold(ZonePlayer.OwnCharacter, position, dropExceptRadius, addedGold);
            EventManager.ItemEvent(eItemTrigger.Get, GoldItemId, addedGold);
        }
        if (updateUI)
            RefreshMoney();
    }

    [PublicAPI] public static void SubGold(long gold) => Spend(eCurrencyType.Gold, gold);

    public static void AddCash(long addedCash, bool updateUI)
    {
        User.AddFreeCash(addedCash);
        if (updateUI)
            RefreshMoney();
    }

    [PublicAPI] public static void SubCash(long cash) => Spend(eCurrencyType.Cash, cash);

    public static void AddMileage(long addedMileage, bool updateUI)
    {
        User.mileage += addedMileage;
        if (updateUI)
            UIManager.Refresh<PopupTopbar>();
    }

    [PublicAPI] public static void SubMileage(long mileage) => Spend(eCurrencyType.Mileage, mileage);

    /// <param name="exp">the character's new total experience</param>
    public static void AddExp(long addedExp, long exp)
    {
        if (ZonePlayer.OwnCharacter != null && addedExp != 0)
            ZonePlayer.Instance.AddExp(addedExp, exp);
    }

    [PublicAPI] public static void SubSP(long SP) => Spend(eCurrencyType.SP, SP);

    public static void AddGP(int addGP)
    {
        Character.gp += addGP;
        Character.totalGP += addGP;
    }

    [PublicAPI] public static void SubGP(int subGP) => Spend(eCurrencyType.GrowPoint, subGP);

    /// <summary>Deducts an amount that the server reports as spent.</summary>
    public static void Spend(eCurrencyType type, long value)
    {
        if (Currency.Of(type) is not { } currency)
        {
            Log.Error($"The server reports {value} of {type} as spent, which has no balance.");
            return;
        }
        currency.Add(Wallet.Balances, -value);
        if (type == eCurrencyType.Gold)
            EventManager.ItemEvent(eItemTrigger.Use, GoldItemId, value);
        if (type == eCurrencyType.SP)
            SkillManager.instance.OnChangeSkillPoint();
        switch (type)
        {
            case eCurrencyType.Gold or eCurrencyType.Cash:
                RefreshMoney();
                break;
            case eCurrencyType.Mileage:
                UIManager.Refresh<PopupTopbar>();
                break;
            case eCurrencyType.GrowPoint:
                UIManager.Refresh<PopupCharacterStatus>();
                UIManager.Refresh<PopupCharacterStatusUp>();
                break;
        }
    }

    public static void AddLevelUpSkill(List<SkillLevelUp>? skills) => skills?.ForEach(skill => SkillManager.instance.SkillLevelUP(skill.skillId, (short)skill.skillLvl));

    public static void LevelUpSkill(Skill? skill)
    {
        if (skill is not null)
            SkillManager.instance.SkillLevelUP(skill.skillId, skill.skillLevel);
    }

    public static void EffectPlayDropItemToPlayer(ZoneCharacterControl? dropper, List<Item>? dropItems) =>
        EffectPlayDropItemToPlayer(dropper, dropItems, ZonePlayer.OwnCharacter);

    /// <summary>Plays the effect of dropped items, but not before the dropper's death.</summary>
    public static void EffectPlayDropItemToPlayer(ZoneCharacterControl? dropper, List<Item>? dropItems, ZoneCharacterControl? obtainer)
    {
        if (dropItems is not { Count: > 0 } || dropper == null || obtainer == null)
            return;
        var rules = dropper.GetCharacterAi();
        if (rules.IsDead())
            ZoneManager.Instance.PlayEffectLootItem(obtainer, dropper.Transform.Position, rules.Radius, dropItems);
        else
            dropper.SetDropItemEffect(rules.zId, dropItems);
    }

    /// <summary>Calculates the gained items from the stacks' new counts. Must run before the backpack is updated.</summary>
    public static void GetNewItem(List<Item>? resultItems, out List<Item> newItems)
    {
        newItems = [];
        foreach (var item in resultItems ?? [])
        {
            var gained = item.Clone();
            if (InventoryManager.instance.GetItem(item.mId, out var held))
                gained.count -= held.count;
            AddNewItem(ref newItems, gained);
        }
    }

    /// <summary>Adds an item to a list. Stackable items with the same id are merged into one entry.</summary>
    public static void AddNewItem(ref List<Item> newItems, Item newItem)
    {
        var same = newItems.Find(item => item.GetItemData()?.stackType == eItemStackType.Stackable && item.itemId == newItem.itemId);
        if (same is not null)
            same.count += newItem.count;
        else
            newItems.Add(newItem);
    }

    /// <summary>Keeps only the entry with the highest count for each item stack (<c>mId</c>).</summary>
    [PublicAPI]
    public static void GetVerifiedItems(List<Item>? rewardItems, out List<Item> verifiedItems) =>
        verifiedItems = [.. (rewardItems ?? []).GroupBy(item => item.mId, (_, same) => same.MaxBy(item => item.count)!)];

    static void RefreshMoney()
    {
        UIManager.Refresh<PopupTopbar>();
        UIManager.Refresh<WidgetHudCharacterStatus>();
    }
}
