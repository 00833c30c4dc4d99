using VYRShareLib;

namespace LocalServer;

/// <summary>Equips items, and keeps the character's stats and appearance up to date.</summary>
public static class Gear
{
    public static bool IsWorn(Player player, Item item) => player.Character.Equipment.Contains(item);
    public static Item? WornIn(Player player, eEquipSlot slot) => player.Character.Equipment.Find(item => item.equipSlot == (short)slot);

    /// <summary>Runs <paramref name="change"/>, which may equip, remove or enchant items, and then updates the character's stats and appearance.</summary>
    public static void Alter(Player player, Action change)
    {
        var before = EquipRules.GetWornStat(player.Character.Equipment);
        change();
        player.Save();
        if (!player.IsInZone)
            return;
        var difference = EquipRules.GetWornStat(player.Character.Equipment);
        difference.SubStat(before);
        player.Actor.Ai.AddStat(difference);
        Appearance.Refresh(player);
        SetEffects.Refresh(player);
    }

    /// <summary>Equips an item of the backpack without checking class or level, and notifies the client.</summary>
    public static void Wear(Player player, Item item, eEquipSlot slot)
    {
        Alter(player, () =>
        {
            foreach (var occupied in (eEquipSlot[])[slot, .. EquipRules.DisplacedBy(item.Row.equipSlot)])
                Stow(player, WornIn(player, occupied));
            player.Character.Backpack.Remove(item);
            player.Character.Equipment.Add(item);
            item.slotType = (byte)eInventoryType.Equip;
            item.equipSlot = (short)slot;
        });
        player.SendInventoryUpdate(new SC_ItemEquip { item_mId = item.mId, equipType = slot });
        player.Server.PlayerEvents.Report(player, PlayerEventKind.Equipped, item.itemId);
    }

    /// <summary>Moves an equipped item to the backpack, even if the backpack is full. Does not send <see cref="SC_ItemEquip"/>.</summary>
    internal static void TakeOff(Player player, Item item) => Alter(player, () => Stow(player, item));

    internal static void Register(GameServer server)
    {
        server.InZone<CS_ItemEquip>(Equip);
        server.On<CS_EquipItem_Visibility>(ShowOrHide);
        server.World.Spawned += SetEffects.Refresh;
        server.World.Creating += actor =>
        {
            if (actor.Player is { } player)
                actor.Ai.AddStat(EquipRules.GetWornStat(player.Character.Equipment));
        };
    }

    /// <summary>Equips an item. If the request names no item, empties the slot.</summary>
    static void Equip(Player player, CS_ItemEquip request)
    {
        var slot = request.equipType;
        if (request.item_mId == 0)
        {
            player.Send(new SC_ItemEquip { result = EmptySlot(player, slot), equipType = slot });
            return;
        }
        var item = player.FindItem(request.item_mId);
        var result = player.Actor.IsDead ? eCommonResult.AlreadyDead : Check(player, item, slot);
        // Equips the item or sends the error. Wear sends the reply for an equipped item.
        if (result == eCommonResult.Success)
            Wear(player, item!, SlotFor(player, item!, slot));
        else
            player.Send(new SC_ItemEquip { result = result, equipType = slot });
    }

    static eCommonResult EmptySlot(Player player, eEquipSlot slot)
    {
        if (player.Actor.IsDead)
            return eCommonResult.AlreadyDead;
        if (WornIn(player, slot) is not { } item)
            return eCommonResult.InvalidEquipSlot;
        TakeOff(player, item);
        return eCommonResult.Success;
    }

    static eCommonResult Check(Player player, Item? item, eEquipSlot slot)
    {
        if (item?.Row is not { } row)
            return eCommonResult.InvalidItem;
        if (IsWorn(player, item))
            return eCommonResult.EquipItem;
        if (!FitsSlot(row, slot))
            return eCommonResult.InvalidEquipSlot;
        if (!row.SuitsClass((eEquipClassType)player.Actor.Row.GetEquipClassType()))
            return eCommonResult.InvalidEquipClassType;
        return player.Character.Info.level < row.itemLevel ? eCommonResult.LevelIsLowToUseTheItem : eCommonResult.Success;
    }

    static bool FitsSlot(ItemData row, eEquipSlot slot)
    {
        var isRingSlot = slot is eEquipSlot.Ring_L or eEquipSlot.Ring_R;
        var fits = slot == row.equipSlot || (isRingSlot && row.itemType == eItemType.ring);
        return fits && row.IsEquip();
    }

    /// <summary>Returns the requested slot. A ring may go to the other ring slot instead.</summary>
    static eEquipSlot SlotFor(Player player, Item item, eEquipSlot requested)
    {
        if (item.Row.itemType != eItemType.ring || WornIn(player, requested) is null)
            return requested;
        if (WornIn(player, eEquipSlot.Ring_L) is not { } left)
            return eEquipSlot.Ring_L;
        if (WornIn(player, eEquipSlot.Ring_R) is not { } right)
            return eEquipSlot.Ring_R;
        return EquipRules.IsRightRingWeaker(left, right) ? eEquipSlot.Ring_R : eEquipSlot.Ring_L;
    }

    static void ShowOrHide(Player player, CS_EquipItem_Visibility request)
    {
        if (player.Session!.Character is not { } character)
            return;
        character.Info.equipView = (short)(request.equipVisibility & (short)(eEquipVisibilityFlag.Helm | eEquipVisibilityFlag.Costume));
        Appearance.Refresh(player);
        player.Save();
    }

    /// <summary>Moves an item from the equipment to the backpack. Does nothing for null.</summary>
    static void Stow(Player player, Item? item)
    {
        if (item is null)
            return;
        player.Character.Equipment.Remove(item);
        player.Character.Backpack.Add(item);
        item.slotType = (byte)eInventoryType.Backpack;
        item.equipSlot = 0;
    }
}
