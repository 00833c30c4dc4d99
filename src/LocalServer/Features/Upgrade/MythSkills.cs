/*
 * Gives myth weapons a random skill with a trigger chance, kept in the item's mythOpt. Each hit
 * reported by Fight.Struck makes TrySkills roll for the attacker's worn items, and Change pays for
 * a new skill from Draw and stores it.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>Triggers the skills of myth weapons on hits, and replaces them for gems.</summary>
static class MythSkills
{
    public static void Register(GameServer server)
    {
        server.InZone<CS_MythItem_SkillChange, SC_MythItem_SkillChange>(Change);
        server.Fight.Struck += static (attacker, _, _) => TrySkills(attacker);
    }

    static void TrySkills(Actor attacker)
    {
        if (attacker.IsDead || attacker.Player is not { } player)
            return;
        foreach (var worn in player.Character.Equipment)
        {
            // Skips items without a skill, and skills that have no status effect to apply.
            if (worn.mythOpt is not { } skill || ServerTables.All.GetSkillUnitData(skill.skillId1) is not { statusEffectId: > 0 } unit)
                continue;
            // Rolls 0 to 99, so a value of 30 triggers on 0 to 29, or 30 percent. Items roll
            // separately, so one hit can trigger several.
            if (player.Server.Random.Next(100) < skill.skillValue1)
                StatusEffects.Apply(attacker, unit.statusEffectId);
        }
    }

    static SC_MythItem_SkillChange Change(Player player, CS_MythItem_SkillChange request)
    {
        if (player.FindItem(request.item_mId) is not { } weapon || weapon.Row.IsDurationTimeSet())
            return new() { result = (int)eCommonResult.InvalidItem };
        // Draws before the payment, so an item that cannot have a skill costs nothing.
        if (Draw(player.Server, weapon.Row) is not { } skill)
            return new() { result = (int)eCommonResult.InvalidItem };
        if (weapon.IsLock())
            return new() { result = (int)eCommonResult.LockedItem };
        // Paying is the last step that can fail, so a refusal leaves the old skill in place.
        var lack = Goods.Pay(player, eCurrencyType.Cash, ServerTables.Constants.mythSkillChangePrice);
        if (lack != eCommonResult.Success)
            return new() { result = (int)lack };
        Gear.Alter(player, () => weapon.mythOpt = skill);
        return new() { item = weapon };
    }

    /// <summary>Draws a myth weapon's skill and its trigger chance. Null for other items.</summary>
    public static ItemMythOpt? Draw(GameServer server, ItemData row)
    {
        if (!row.IsMythGradeWeapon())
            return null;
        if (ServerTables.All.loaderItem.GetRandomMythItemSkillData(row.itemSkill) is not { } skill)
            return null;
        if (ServerTables.All.loaderItem.GetRandomMythRandomValueData(row.itemSkill) is not { } range)
            return null;
        // Next excludes its upper bound, hence the + 1: a range of 5 to 10 can give 10.
        return new() { itemId = row.itemId, skillId1 = skill.Skillid, skillValue1 = server.Random.Next(range.MinValue, range.MaxValue + 1) };
    }
}
