/*
 * Compares the look that follows from a player's saved equipment with the record of the live
 * actor, and passes on only the differences. Refresh gets the wanted look from Describe, sends
 * each changed item through Show, and reports changed view flags with MarkChanged. Describe reads
 * only saved data and the item table, so it needs no actor.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>Determines how a player's character looks.</summary>
public static class Appearance
{
    /// <summary>Updates how players see a character. Call it after changing its equipment or <c>equipView</c>.</summary>
    public static void Refresh(Player player)
    {
        if (!player.IsInZone)
            return;
        var actor = player.Actor;
        var record = actor.Record;
        var look = Describe(player.Character, actor.Id);
        // Shows changed equipment, even if the id is 0, which means the default clothes or weapon.
        if (look.equipLookId != record.equipLookId)
            Show(actor, SlotOf(look.equipLookId) == eEquipSlot.Costume ? eEquipSlot.Costume : eEquipSlot.Armor, look.equipLookId);
        // The new item decides the slot: a two-handed weapon goes out as WeaponTwo, while id 0 has
        // the slot None and so goes out as WeaponMain.
        if (look.weaponMainId != record.weaponMainId)
            Show(actor, SlotOf(look.weaponMainId) == eEquipSlot.WeaponTwo ? eEquipSlot.WeaponTwo : eEquipSlot.WeaponMain, look.weaponMainId);
        if (look.weaponSubId != record.weaponSubId)
            Show(actor, eEquipSlot.WeaponSub, look.weaponSubId);
        // Updates the timing of normal attacks, which depends on the weapon.
        actor.Ai.SetWeaponAttackInfo(actor.Ai.GetInitExtendWeapon());
        if (look.equipView == record.equipView)
            return;
        record.equipView = look.equipView;
        actor.MarkChanged(eDirtyFlag.EquipView);
    }

    internal static Character Describe(SavedCharacter character, int zId)
    {
        var info = character.Info;
        // A worn costume counts only while its flag in equipView is set. Otherwise 0 lets the
        // armor determine equipLookId.
        var costume = (info.equipView & (short)eEquipVisibilityFlag.Costume) == 0 ? 0 : WornItem(character, eEquipSlot.Costume);
        // A two-handed weapon takes precedence over WeaponMain and forces weaponSubId to 0, even
        // if a sub weapon is also in the list.
        var bothHands = WornItem(character, eEquipSlot.WeaponTwo);
        return new Character
        {
            zId = zId,
            charGuId = info.id,
            characterId = info.characterId,
            name = info.name,
            level = info.level,
            styleId = info.styleId,
            titleId = info.titleId,
            chao = info.chao,
            equipView = info.equipView,
            equipLookId = costume != 0 ? costume : WornItem(character, eEquipSlot.Armor),
            weaponMainId = bothHands != 0 ? bothHands : WornItem(character, eEquipSlot.WeaponMain),
            weaponSubId = bothHands != 0 ? 0 : WornItem(character, eEquipSlot.WeaponSub),
        };
    }

    static void Show(Actor actor, eEquipSlot slot, int itemId)
    {
        actor.Ai.SetEquipSlot(slot, itemId);
        actor.PendingUpdate.listCharacterEquip.Add(new CharacterEquip { equipType = slot, equipId = itemId });
    }

    /// <summary>
    /// Takes the first match in list order, or 0 if nothing is worn there. Items without a table
    /// row count as None, so they match no real slot.
    /// </summary>
    static int WornItem(SavedCharacter character, eEquipSlot slot) => character.Equipment.Find(item => SlotOf(item.itemId) == slot)?.itemId ?? 0;

    static eEquipSlot SlotOf(int itemId) => itemId != 0 && ServerTables.All.GetItemData(itemId) is { } row ? row.equipSlot : eEquipSlot.None;
}
