/*
 * Lists item messages with the bytes that BodiesTests expects in both directions. The hex text is
 * put together from shared pieces, because a new Item already writes three dates and turns up
 * inside other messages. Where such a piece is nested, the length byte before it is written by
 * hand and must match the piece.
 */
using VYRShareLib;

namespace VYRShareLibTests.Protocol.Bodies;

static class ItemBodies
{
    /// <summary>
    /// NoDate is what an unset date member encodes to. It starts with its own length, 04, but
    /// leaves out the field tag, which differs from member to member. NewItem is three such dates,
    /// each with a two-byte tag: 3 × 7 = 21 bytes, the 15 (hex) written before it in the
    /// SC_ItemLock and SC_MythItem_SkillChange rows.
    /// </summary>
    const string NoDate = "04 08 01 10 0F", NewItem = $"A2 01 {NoDate} AA 01 {NoDate} B2 01 {NoDate}";

    /// <summary>
    /// An unset number of 0 is left out, but a 0 inside a list or dictionary is written, as in 08
    /// 00 for craftIdList. For mapCombineItem, the key 1001 becomes E9 07 and each list item
    /// follows with its own tag 10; a null list leaves the key alone. Negative values such as
    /// EnchantFail or short.MinValue are sign-extended to 64 bits and take ten bytes.
    /// </summary>
    public static IEnumerable<TheoryDataRow<object, string>> All =>
    [
        new(new Item(), NewItem),
        new(new Item { equipSlot = -1 }, $"20 FF FF FF FF FF FF FF FF FF 01 {NewItem}"),
        new(new Item { mythOpt = new() }, $"{NewItem} DA 01 00"),
        new(Lost(), "08 05 10 01 18 E9 07 20 03"),
        new(new TargetItem { result = eCommonResult.EnchantFail, mythOpt = new(), restoration = true }, "80 01 E3 FE FF FF FF FF FF FF FF 01 8A 01 00 90 01 01"),
        new(new RuneWord(), $"32 {NoDate} 3A {NoDate}"),
        new(new BrokenItem { serial = 1, mythOpt = new() }, "20 01 3A 00"),

        new(new CS_ItemEquip { item_mId = 300, equipType = eEquipSlot.Ring_R }, "08 AC 02 10 11"),
        new(new SC_ItemEquip { item_mId = 300, equipType = eEquipSlot.Ring_R }, "10 AC 02 18 11"),
        new(new CS_EquipItem_Visibility { equipVisibility = (short)(eEquipVisibilityFlag.Helm | eEquipVisibilityFlag.Costume) }, "08 03"),
        new(new CS_EquipItem_Visibility { equipVisibility = short.MinValue }, "08 80 80 FE FF FF FF FF FF FF 01"),
        new(new CS_ItemMoveSlot { slotTo = eInventoryType.Warehouse, npczId = 300 }, "10 01 18 AC 02"),
        new(new CS_ItemUse { useItem_mId = 1001, useItemCount = 1, isAuto = true }, "08 E9 07 18 01 20 01"),
        new(new CS_ItemLock { item_mId = 5 }, "08 05"),
        new(new SC_ItemLock(), $"22 15 {NewItem}"),
        new(new CS_QuickslotChange { slotIndex = 3 }, "28 03"),
        new(new CS_QuickslotChange { slotIndex = 1, itemId = 500, item_mId = 77, isItemOn = true }, "08 F4 03 18 01 20 4D 28 01"),
        new(new SC_QuickslotChange(), "12 00"),
        new(new SC_QuickslotChange { quickSlot = { slotIndex = 4, itemId = 500, mId = 77, isOn = true } }, "12 09 08 04 10 F4 03 18 4D 20 01"),
        new(new SC_BackpackExtend { bagSize = 100, bagExtendStep = 2, extendSize = 10, isCash = true }, "10 64 18 02 20 0A 28 01"),
        new(new SC_ItemDelete { updateItems = { new(7, 2), new() } }, "0A 04 08 07 10 02 0A 00"),
        new(new SC_CurrencyUse { currencyType = eCurrencyType.Gold, value = 500 }, "08 01 10 F4 03"),
        new(new SC_CurrencyUse { currencyType = eCurrencyType.SoloEventDungeonFreeTicket }, "08 80 80 10"),
        new(new SC_ItemExpire(), "12 00"),

        new(new CS_ItemRestore { itemList = { Lost() }, currencyType = eCurrencyType.Gold, npczId = 7 }, "0A 09 08 05 10 01 18 E9 07 20 03 10 01 18 07"),
        new(new CS_ItemEnchant { enchantedItem_mId = 5, scrollItem_mId = 300 }, "08 05 10 AC 02"),
        new(new SC_ItemEnchant { result = eCommonResult.EnchantFail }, "08 E3 FE FF FF FF FF FF FF FF 01"),
        new(new CS_ItemCombine { mapCombineItem = { [1001] = [11, 12] } }, "0A 07 08 E9 07 10 0B 10 0C"),
        new(new CS_ItemCombine { mapCombineItem = { [1001] = null! } }, "0A 03 08 E9 07"),
        new(new SC_ItemDrop { result = eCommonResult.CharacterDie }, $"08 92 F1 FF FF FF FF FF FF FF 01 2A {NoDate}"),
        new(new CS_ItemCraftInfo { craftIdList = { 0 } }, "08 00"),
        new(new CS_ItemCraft { replaceGroupIndexList = { [0] = 0 } }, "1A 04 08 00 10 00"),
        new(new SC_ItemSalvage(), ""),
        new(new SC_MythItem_SkillChange { result = 7 }, $"08 07 12 15 {NewItem}"),
        new(new SC_ItemObtain { exp = 5 }, "30 05"),
        new(new SC_SyncRemainTime { itemDurationList = { [0] = 0 } }, "0A 07 08 00 15 00 00 00 00"),
    ];

    /// <summary>
    /// Builds a new object on each call. Its nine bytes appear on their own in one row and after 0A
    /// 09 in the CS_ItemRestore row, so a change here affects both.
    /// </summary>
    static TargetItem Lost() => new() { item_mId = 5, count = 1, itemId = 1001, slotType = eInventoryType.PKDropBag };
}
