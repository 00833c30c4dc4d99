using VYRShareLib;

namespace LocalServer;

/// <summary>Bullets in an active quick slot, which add damage against one race.</summary>
static class Bullets
{
    /// <summary>Returns the damage that the loaded bullets add against a race, 0 without bullets.</summary>
    public static int DamageAgainst(Actor attacker, eStat race)
    {
        if (FindLoaded(attacker) is not { } bullets)
            return 0;
        var effects = ServerTables.All.loaderItem.GetRaceEffectGroup(bullets.Row.raceEffectGroup);
        return effects?.Find(row => row.statType == race)?.statValue ?? 0;
    }

    /// <summary>Removes the bullets of one shot without an inventory update, because clients remove them by themselves.</summary>
    /// <returns>the item id of the bullets, or 0 if there are none</returns>
    public static int Fire(Actor attacker)
    {
        if (attacker.Player is not { } player || FindLoaded(attacker) is not { } bullets)
            return 0;
        Goods.TakeFrom(player, bullets, Math.Min(bullets.count, CountPerShot(attacker)), notify: false);
        player.Save();
        return bullets.itemId;
    }

    static int CountPerShot(Actor attacker)
    {
        var weaponId = attacker.Ai.weaponMainId;
        return weaponId > 0 && ServerTables.All.GetItemData(weaponId) is { } weapon ? weapon.useBulletCount : 0;
    }

    static Item? FindLoaded(Actor attacker)
    {
        if (attacker.Player is not { } player || CountPerShot(attacker) == 0)
            return null;
        foreach (var slot in player.Character.QuickSlots)
        {
            if (slot.isOn && player.Backpack.Find(slot.mId) is { } stack && stack.Row.IsRaceDmgBullet())
                return stack;
        }
        return null;
    }
}
