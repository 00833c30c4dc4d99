using VYRShareLib;

namespace LocalServer;

/// <summary>Handles the backpack: starting items, item locks, merging of stacks, extensions and quick slots.</summary>
static class Inventory
{
    public const int FirstBagSize = 100, PlacesPerStep = 20;
    const int LastStep = 7, QuickSlotCount = 12;

    public static void Register(GameServer server)
    {
        server.InZone<CS_ItemLock, SC_ItemLock>(Lock);
        server.InZone<CS_ItemCombine, SC_ItemCombine>(Combine);
        server.InZone<CS_BackpackExtend, SC_BackpackExtend>((player, _) => Extend(player));
        server.InZone<CS_QuickslotChange, SC_QuickslotChange>(ChangeQuickSlot);
        server.Selecting += (player, reply) => reply.quickSlotList = player.Character.QuickSlots;
        Goods.Register(server);
        Gear.Register(server);
        Supplies.Register(server);
        Selling.Register(server);
        Salvage.Register(server);
        Warehouse.Register(server);
        LostItems.Register(server);
        BrokenItems.Register(server);
        ItemExpiry.Register(server);
        UnknownItems.Register(server);
    }

    /// <summary>Puts the starting items of a character class into the backpack of a new character.</summary>
    public static void Provide(Player player, SavedCharacter character)
    {
        var backpack = new Bag(player, character.Backpack, eInventoryType.Backpack, character.Info.bagSize);
        foreach (var row in ServerTables.All.loaderProvideItem.GetProvideBackpackItemList() ?? [])
        {
            if (row.characterId == character.Info.characterId)
                backpack.Put(ItemStacks.Of(row.itemId, row.itemCount), gains: []);
        }
    }

    /// <summary>Returns an error unless the player is close to an NPC of the given type.</summary>
    public static eCommonResult CheckNpc(Player player, int npczId, eNPCType type)
    {
        if (player.Zone.Find(npczId) is not { Player: null } npc || npc.Ai.GetNpcType() != type)
            return eCommonResult.InvalidNpc;
        return player.Actor.Reaches(npc) ? eCommonResult.Success : eCommonResult.NPCUnavailableDistance;
    }

    public static SC_BackpackExtend AddPlaces(Player player, int places, bool isCash)
    {
        var info = player.Character.Info;
        info.bagSize += (short)places;
        player.Save();
        return new() { bagSize = info.bagSize, bagExtendStep = info.bagExtendStep, extendSize = (byte)places, isCash = isCash };
    }

    static SC_BackpackExtend Extend(Player player)
    {
        var info = player.Character.Info;
        if (info.bagExtendStep >= LastStep)
            return new() { result = eCommonResult.MaxBagExtendStep };
        var price = ServerTables.Constants.bagSpaceExtendValue * (info.bagExtendStep + 1L);
        var lack = Goods.Pay(player, eCurrencyType.Cash, price);
        if (lack != eCommonResult.Success)
            return new() { result = lack };
        info.bagExtendStep++;
        return AddPlaces(player, PlacesPerStep, isCash: true);
    }

    static SC_ItemLock Lock(Player player, CS_ItemLock request)
    {
        if (player.FindItem(request.item_mId) is not { } item)
            return new() { result = eCommonResult.InvalidItem };
        var canBeLocked = item.Row.IsLock();
        if (!canBeLocked)
            return new() { result = eCommonResult.CannotItemLock };
        item.itemLock = (byte)(item.IsLock() ? 0 : 1);
        player.Save();
        return new() { lockItem = item };
    }

    static SC_ItemCombine Combine(Player player, CS_ItemCombine request)
    {
        var reply = new SC_ItemCombine();
        var requestedIds = request.mapCombineItem.Values.SelectMany(ids => ids ?? []).ToHashSet();
        var kinds = player.Character.Backpack.Where(stack => requestedIds.Contains(stack.mId) && stack.IsMergeable(player.Server)).ToLookup(stack => stack.itemId);
        // Merges the stacks of each item, and fills stacks in quick slots first.
        foreach (var stacks in kinds)
            MergeStacks(player, [.. stacks.OrderByDescending(player.Character.IsInQuickSlot).ThenBy(stack => stack.mId)], reply);
        if (kinds.Count > 0)
            player.Save();
        return reply;
    }

    /// <summary>Merges stacks of the same item. A stack in a quick slot keeps at least one piece.</summary>
    /// <param name="stacks">the stacks to merge; those in quick slots must come first</param>
    static void MergeStacks(Player player, List<Item> stacks, SC_ItemCombine reply)
    {
        var left = stacks.Sum(stack => stack.count);
        var reserved = stacks.Count(player.Character.IsInQuickSlot);
        foreach (var stack in stacks)
        {
            // Releases the piece reserved for this stack. Later stacks in quick slots keep theirs, because they must not become empty.
            reserved = Math.Max(0, reserved - 1);
            // If a stack already exceeds MostInStack, its current count is its limit.
            var count = Math.Min(left - reserved, Math.Max(stack.count, stack.Row.MostInStack));
            left -= count;
            if (count == 0)
            {
                reply.deleteItem.Add(new TargetItem(stack));
                player.Backpack.Remove(stack, stack.count);
            }
            else if (count != stack.count)
            {
                stack.count = count;
                reply.resultCombineItem.Add(stack.mId, new TargetItem(stack));
            }
        }
    }

    static SC_QuickslotChange ChangeQuickSlot(Player player, CS_QuickslotChange request)
    {
        if (request.slotIndex is < 1 or > QuickSlotCount)
            return new() { result = eCommonResult.InvalidQuickSlotIndex };
        var slots = player.Character.QuickSlots;
        var slot = new QuickSlot { slotIndex = request.slotIndex };
        if (request.item_mId != 0)
        {
            // Reads the item id from the quick slot if the stack is used up.
            var itemId = player.FindItem(request.item_mId)?.itemId ?? slots.Find(old => old.mId == request.item_mId)?.itemId ?? 0;
            if (ServerTables.All.GetItemData(itemId) is not { } row)
                return new() { result = eCommonResult.InvalidItem };
            if (!row.IsQuickSlotUse())
                return new() { result = eCommonResult.NotQuickSlotUseItem };
            if (request.isItemOn && !row.IsQuickSlotAutoUse())
                return new() { result = eCommonResult.NotAutoUseItem };
            slot.mId = request.item_mId;
            slot.itemId = itemId;
            slot.isOn = request.isItemOn;
        }
        slots.RemoveAll(old => old.slotIndex == slot.slotIndex);
        if (slot.mId != 0)
            slots.Add(slot);
        player.Save();
        return new() { quickSlot = slot };
    }
}
