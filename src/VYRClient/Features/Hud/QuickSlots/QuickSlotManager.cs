using VYRShareLib;

namespace VYRClient;

/// <summary>Stores the character's quick slots. An empty slot has no entry.</summary>
public partial class QuickSlotManager : iContents
{
    readonly Dictionary<int, QuickSlot> mapQuickSlot = [];

    public static QuickSlotManager instance => ContentsManager.Get<QuickSlotManager>(eContentsType.QuickSlot)!;

    /// <summary>Clears the slots of the previous character.</summary>
    public void Init() => mapQuickSlot.Clear();

    public override void OnSpawn(SC_ZoneMySpawn news, bool isFirst)
    {
        if (!isFirst)
            WidgetHudQuickSlot.CheckQuickSlotAutoUse();
    }

    public void ResetQuickSlot(List<QuickSlot> slots)
    {
        mapQuickSlot.Clear();
        foreach (var slot in slots)
            AddSlot(slot.slotIndex, slot);
    }

    public void AddSlot(int slotIndex, QuickSlot? slot)
    {
        if (slot is not null)
            mapQuickSlot[slotIndex] = slot;
    }

    public void RemoveSlot(int slotIndex) => mapQuickSlot.Remove(slotIndex);
    [PublicAPI] public Dictionary<int, QuickSlot> GetQuickSlotMap() => mapQuickSlot;
    public QuickSlot? GetQuickSlot(int slotIndex) => mapQuickSlot.GetValueOrDefault(slotIndex);

    /// <param name="isCheckOn">true to find only a slot that is switched on, false to find any slot</param>
    public QuickSlot? GetQuickSlot(eItemType itemType, bool isCheckOn) =>
        First((itemType, isCheckOn), static (slot, key) => (slot.isOn || !key.isCheckOn) && Holds(slot, key.itemType));

    public QuickSlot? GetQuickSlot_byItemId(int itemId) => First(itemId, static (slot, id) => slot.itemId == id);
    public QuickSlot? GetQuickSlot_byItem_mId(int item_mId) => First(item_mId, static (slot, id) => slot.mId == id);
    public List<QuickSlot> GetQuickSlot_byItemType(eItemType itemType) => [.. mapQuickSlot.Values.Where(slot => Holds(slot, itemType))];
    public bool IsInQuickSlot(int item_mId) => GetQuickSlot_byItem_mId(item_mId) is not null;

    static bool Holds(QuickSlot slot, eItemType itemType) => DataManager.Instance.loaderItem.FindItemData(slot.itemId)?.itemType == itemType;

    /// <param name="key">value to pass to <paramref name="fits"/>, which therefore needs no closure</param>
    QuickSlot? First<TKey>(TKey key, Func<QuickSlot, TKey, bool> fits)
    {
        foreach (var slot in mapQuickSlot.Values)
        {
            if (fits(slot, key))
                return slot;
        }
        return null;
    }
}
