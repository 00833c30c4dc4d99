using VYRShareLib;

namespace LocalServer;

/// <summary>Bullets in a quick slot that is switched on go with each blow and skill, and hurt one race more.</summary>
static class Bullets
{
    /// <summary>What the loaded bullets add against a race; nothing when there are none.</summary>
    public static int DamageAgainst(Actor attacker, eStat race) =>
        Loaded(attacker) is { } bullets ? ServerTables.All.loaderItem.GetRaceEffectGroup(bullets.Row.raceEffectGroup)?.Find(row => row.statType == race)?.statValue ?? 0 : 0;

    /// <summary>The client hears of it by the item in the action, and takes as many off its own stack.</summary>
    /// <returns>The item that was fired, or 0.</returns>
    public static int Fire(Actor attacker)
    {
        if (Loaded(attacker) is not { } bullets)
            return 0;
        Goods.TakeFrom(attacker.Player!, bullets, Math.Min(bullets.count, PerShot(attacker)), tell: false);
        attacker.Player!.Save();
        return bullets.itemId;
    }

    static int PerShot(Actor attacker) => attacker.Ai.weaponMainId > 0 ? ServerTables.All.GetItemData(attacker.Ai.weaponMainId)?.useBulletCount ?? 0 : 0;

    static Item? Loaded(Actor attacker)
    {
        if (attacker.Player is not { } player || PerShot(attacker) == 0)
            return null;
        foreach (var slot in player.Character.QuickSlots)
        {
            if (slot.isOn && player.Backpack.Find(slot.mId) is { } stack && stack.Row.IsRaceDmgBullet())
                return stack;
        }
        return null;
    }
}
