using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

// Automatically uses the items of slots that are switched on, for example healing potions at low HP.
public partial class WidgetHudQuickSlot
{
    const float PotionInterval = 0.5f;

    /// <summary>Status effect categories in which one active effect prevents the automatic use of all items of that category.</summary>
    const int RenaCategory = 30000, SingleCategory = 600;

    readonly HashSet<int> _usedEffects = [], _usedCategories = [];
    Coroutine? coAutoPotion;

    /// <summary>Despite its name, the earliest time for the next automatic potion, in seconds of <see cref="GameTime.GetRealtime"/>.</summary>
    float lastTryPostionTime;

    /// <summary>The player's character; null while it is dead or cannot use items.</summary>
    CharacterAi? User
    {
        get
        {
            if (zccRef.Get() is not { } own || own.GetCharacterAi().IsDead())
                return null;
            var canUseItems = ZonePlayer.IsInstall && ZonePlayer.Instance.CanSendUseItem();
            return canUseItems ? own.GetCharacterAi() : null;
        }
    }

    /// <summary>Uses items that are ready for automatic use, and starts <see cref="CoAutoPotion"/>. Does nothing during a trade.</summary>
    public static void CheckQuickSlotAutoUse()
    {
        if (UIManager.Find<WidgetHudQuickSlot>() is not { } bar || UIManager.IsShown<PopupTrade>())
            return;
        bar.CheckAutoUseItems();
        bar.CheckAutoUseBuffItems();
        bar.CheckAutoPotion();
    }

    public static int GetStatusEffectId(int skillId) => skillId > 0 && DataManager.Instance.GetSkillUnitData(skillId) is { } skill ? skill.statusEffectId : 0;

    public static int GetCategory_BySkillId(int skillId)
    {
        var effectId = GetStatusEffectId(skillId);
        if (effectId == 0)
            return 0;
        return DataManager.Instance.GetStatusEffect(effectId)?.category ?? 0;
    }

    /// <summary>Whether to skip a buff item in a town or base camp, because the settings forbid its automatic use there.</summary>
    public static bool SkipCheckAutoBuffInTown(eItemType itemType)
    {
        if (itemType != eItemType.buff || GameConfig.Account is { clientSave.useAutoBuffInTown: true })
            return false;
        return ZonePlayer.Instance.PCAreaType is eZoneAreaType.Town or eZoneAreaType.Basecamp;
    }

    public Item? GetAutoUseItem(eItemType itemType) => FirstAutoSlot(itemType) is { } card ? card.GetItem() : null;

    /// <summary>Whether automatic potions are allowed again after the delay of <see cref="SetHealingPotionTryTime"/>.</summary>
    public bool IsAutoPotionDelay() => lastTryPostionTime < GameTime.GetRealtime();

    /// <summary>Delays the next automatic potion after a click on a non-automatic potion.</summary>
    public void SetHealingPotionTryTime(Item item)
    {
        if (item.itemData is { isAutoUse: not 1 })
            lastTryPostionTime = GameTime.GetRealtime() + PotionInterval;
    }

    public void CheckAutoPotion()
    {
        if (coAutoPotion is null && Object.ActiveInHierarchy)
            coAutoPotion = StartCoroutine(CoAutoPotion());
    }

    public void StopAutoPotion() => HudUtil.Stop(ref coAutoPotion);

    /// <summary>Uses the first automatic slot with an item of this type, unless the item is cooling down.</summary>
    public void AutoUseItem_ByItemType(eItemType itemType)
    {
        if (User is not null && FirstAutoSlot(itemType) is { } card)
            UseWhenReady(card);
    }

    /// <summary>Uses the first automatic slot whose item gives this status effect, unless the item is cooling down.</summary>
    [PublicAPI]
    public void AutoUseItem_ByStatusEffectId(int statusEffectId)
    {
        if (User is null || statusEffectId == 0)
            return;
        if (quickSlotList.Find(card => card.AutoRow is { } row && EffectOf(row) == statusEffectId) is { } card)
            UseWhenReady(card);

        int EffectOf(ItemData row)
        {
            if (row.itemType != eItemType.petSummonStone)
                return GetStatusEffectId(row.itemSkill);
            // Does not use a summon stone again while its effect is active.
            if (IsAppliedStatusEffect_BySkillId(row.itemSkill))
                return 0;
            return EffectOfRegisteredPet() ?? 0;
        }
    }

    /// <summary>Automatically uses ready items without a skill. Skips healing potions and bullets. Leaves summon stones to <see cref="CheckAutoUseBuffItems"/>.</summary>
    /// <param name="itemId">item to use, or 0 for all items</param>
    public void CheckAutoUseItems(int itemId = 0)
    {
        if (User is null)
            return;
        foreach (var card in quickSlotList)
        {
            if (RowIfReady(card, itemId) is { itemSkill: 0, itemType: not eItemType.petSummonStone })
                UseAndStartCoolTime(card);
        }
    }

    /// <summary>Automatically uses buff items and summon stones whose effects are missing.</summary>
    /// <param name="itemId">item to use, or 0 for all items</param>
    public void CheckAutoUseBuffItems(int itemId = 0)
    {
        if (User is null)
            return;
        _usedEffects.Clear();
        _usedCategories.Clear();
        foreach (var card in quickSlotList)
        {
            if (RowIfReady(card, itemId) is not { } row || SkipCheckAutoBuffInTown(row.itemType) || !IsEffectMissing(row))
                continue;
            var effect = GetStatusEffectId(row.itemSkill);
            var category = GetCategory_BySkillId(row.itemSkill);
            // Skips the item if this loop has already used another one with the same effect or category.
            if (_usedEffects.Contains(effect) || _usedCategories.Contains(category))
                continue;
            if (effect != 0)
                _usedEffects.Add(effect);
            if (category != 0)
                _usedCategories.Add(category);
            UseAndStartCoolTime(card);
        }
    }

    /// <summary>Whether the item has an effect, and no active effect prevents its use.</summary>
    bool IsEffectMissing(ItemData row)
    {
        if (IsAppliedStatusEffect_BySkillId(row.itemSkill))
            return false;
        if (row.itemType != eItemType.petSummonStone)
            return row.itemSkill != 0;
        return EffectOfRegisteredPet() is { } summon && !IsAppliedStatusEffect(summon);
    }

    public bool IsAppliedStatusEffect_BySkillId(int skillId)
    {
        var effectId = GetStatusEffectId(skillId);
        return effectId != 0 && IsAppliedStatusEffect(effectId);
    }

    /// <summary>Whether the player already has this status effect, or another one that prevents its automatic use.</summary>
    public bool IsAppliedStatusEffect(int statusEffectId)
    {
        if (zccRef.Get() is not { } own)
            return false;
        var row = DataManager.Instance.GetStatusEffect(statusEffectId);
        foreach (var effect in own.GetCharacterAi().MakeCharStatusEffectList())
        {
            if (effect.statusEffectId == statusEffectId)
                return true;
            if (row is null || effect.GetCategoryId() != row.category)
                continue;
            var allowsOnlyOneEffect = row.category is RenaCategory or SingleCategory;
            if (allowsOnlyOneEffect || effect.GetCategoryLevel() >= row.level)
                return true;
        }
        return false;
    }

    static int? EffectOfRegisteredPet()
    {
        var character = AccountInfo.Instance.GetCurrentCharaceter();
        if (character is null || character.registeredPetId == 0)
            return null;
        return DataManager.Instance.GetPetData(character.registeredPetId)?.summonStatusEffect;
    }

    /// <summary>Returns the item's table row if the item is ready for automatic use. Null for healing potions and bullets.</summary>
    /// <param name="itemId">required item, or 0 for any item</param>
    static ItemData? RowIfReady(CardHudQuickSlot card, int itemId)
    {
        if (card.GetItem() is not { } item || card.AutoRow is not { } row || (itemId != 0 && row.itemId != itemId))
            return null;
        if (row.IsHealingPotion() || row.IsRaceDmgBullet())
            return null;
        return item.IsCoolTimeEndForUI() ? row : null;
    }

    static void UseWhenReady(CardHudQuickSlot card)
    {
        if (card.GetItem() is { } item && item.IsCoolTimeEndForUI())
            card.UseItem(isAutoUse: false);
    }

    static void UseAndStartCoolTime(CardHudQuickSlot card)
    {
        var item = card.GetItem()!;
        var hasStatusEffect = GetStatusEffectId(item.itemData!.itemSkill) > 0;
        card.UseItem(isAutoUse: hasStatusEffect);
        item.SetClientDelayCoolTime();
    }

    void OnCoolTimeEnd(int itemId) => CheckAutoUseItems(itemId);

    CardHudQuickSlot? FirstAutoSlot(eItemType itemType)
    {
        foreach (var card in quickSlotList)
        {
            if (card.AutoRow?.itemType == itemType)
                return card;
        }
        return null;
    }

    IEnumerator CoAutoPotion()
    {
        while (true)
        {
            yield return Waiters.Seconds(PotionInterval);
            if (zccRef.Get() is not { } own)
                continue;
            var isDelayOver = IsAutoPotionDelay(); // true after the delay, despite its name
            if (isDelayOver && own.GetHPRate() < GameConfig.Account?.clientSave.autoPotionHP)
                AutoUseItem_ByItemType(eItemType.HealingPotion);
            CheckQuickSlotAutoUse();
        }
    }
}
