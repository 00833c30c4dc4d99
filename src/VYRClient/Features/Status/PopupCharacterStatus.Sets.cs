using Engine;
using VYRShareLib;

namespace VYRClient;

public partial class PopupCharacterStatus
{
    /// <summary>Visual effects over an equipment slot, one for each grade and level of an item set.</summary>
    sealed class SlotEffect(Transform parentSlotTr)
    {
        const int LevelsAGrade = 1000, MostOfSmallTemplate = 2;

        readonly Dictionary<int, SceneObject> allRefObjects = [];
        SceneObject? root;

        public void SetEffectGrade(eItemGrade grade, int level, bool isShow)
        {
            if (grade != eItemGrade.None && root == null)
                Build();
            foreach (var (key, effect) in allRefObjects)
                effect.SetActive(isShow && key == (int)grade * LevelsAGrade + level);
        }

        void Build()
        {
            // Counts the levels of the Hero set, because the sets of all grades have the same number.
            var levels = DataManager.Instance.loaderItem.GetSetGroupItemListByGroupId(InventoryManager.GetSetGroupID_ItemGrade(eItemGrade.Hero))?.Count ?? 0;
            root = UIManager.Instance.CreateUIObject(levels > MostOfSmallTemplate ? "Status/EquipSetEffect2" : "Status/EquipSetEffect", parentSlotTr)!;
            UIBase.CalculateDepth(parentSlotTr.Object, root);
            foreach (var grade in SetGrades)
            {
                for (var level = 1; level <= levels; level++)
                {
                    if (root.Transform.Find($"{grade}/Set_0{level}") is { } effect)
                        allRefObjects[(int)grade * LevelsAGrade + level] = effect.Object;
                }
            }
        }
    }

    public const string SetItemEffectKey_Shard = "set_effect_shard";

    const int FirstShardLevel = 3, LastShardLevel = 10;

    static readonly eItemGrade[] SetGrades = [eItemGrade.Rare, eItemGrade.Hero, eItemGrade.Legend, eItemGrade.Myth];
    static readonly string[] Elements = ["fire", "land", "wood", "water"];

    readonly Dictionary<eEquipSlot, SlotEffect> allSlotEffects = [];
    bool _bShowSlotEffect;

    /// <summary>Returns the parent for a slot's effects; null for mounts and shards.</summary>
    public Transform? GetSlotEffectParent(eEquipSlot slot)
    {
        if (slot is eEquipSlot.Ride or (>= eEquipSlot.FireShard and <= eEquipSlot.GrowShard))
            return null;
        return equipedItemSlots.TryGetValue(slot, out var view) ? GetUIEventObject($"obj_{view.Key}")!.Transform : null;
    }

    public void RefreshSetItemEffect()
    {
        var inventory = InventoryManager.instance;
        inventory.RefreshSetItemEffects();
        var reached = inventory.GetSetItemEffectLv(InventoryManager.GetSetGroupID_Shard());
        foreach (var element in Elements)
        {
            for (var level = FirstShardLevel; level <= LastShardLevel; level++)
                SetVisible($"{SetItemEffectKey_Shard}_{element}_{level}", level == reached);
        }
        // Hides the old effects first. Otherwise, ToogleSetItemEffect_Root would not show the new ones.
        OffSlotEffects();
        ToogleSetItemEffect_Root(arePagesMoving: false);
    }

    /// <summary>Hides the effects while the pages are moving, and shows them again when the pages have stopped.</summary>
    public void ToogleSetItemEffect_Root(bool arePagesMoving)
    {
        foreach (var element in Elements)
            SetVisible($"{SetItemEffectKey_Shard}_{element}_root", !arePagesMoving);
        if (arePagesMoving)
            OffSlotEffects(); // also clears _bShowSlotEffect
        else if (!_bShowSlotEffect)
        {
            Array.ForEach(SetGrades, CheckTurnOnSlotEffect);
            _bShowSlotEffect = true;
        }
    }

    /// <summary>Hides the effects over the slots until <see cref="ToogleSetItemEffect_Root"/> shows them again.</summary>
    void OffSlotEffects()
    {
        foreach (var effect in allSlotEffects.Values)
            effect.SetEffectGrade(eItemGrade.None, level: 0, isShow: false);
        _bShowSlotEffect = false;
    }

    /// <summary>Shows the visual effect of a grade's item set over the slots of its items.</summary>
    void CheckTurnOnSlotEffect(eItemGrade grade)
    {
        var group = InventoryManager.GetSetGroupID_ItemGrade(grade);
        var level = InventoryManager.instance.GetSetItemEffectLv(group);
        if (level < 1)
            return;
        // Slots of the equipped items that belong to the set.
        var countedSlots = new List<int>();
        InventoryManager.instance.GetSetItemEffectExtraInfo(group, countedSlots);
        // Uses the main weapon's slot for a two-handed weapon, because the window shows it there.
        foreach (var slot in countedSlots.Select(static slot => (eEquipSlot)slot == eEquipSlot.WeaponTwo ? eEquipSlot.WeaponMain : (eEquipSlot)slot))
        {
            if (GetSlotEffectParent(slot) is not { } parent)
                continue;
            var page = slot is eEquipSlot.Necklace or eEquipSlot.Ring_L or eEquipSlot.Ring_R or eEquipSlot.Earring_L or eEquipSlot.Acessory ? 2 : 1;
            allSlotEffects.TryAdd(slot, new SlotEffect(parent));
            allSlotEffects[slot].SetEffectGrade(grade, level, page == currentPage);
        }
    }
}
