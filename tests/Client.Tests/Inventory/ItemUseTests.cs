/*
 * Tries the usable items whose type the server handles, apart from the journeys, and requires that
 * each succeeds for at least one of four heroes. Use hands one hero a single item, asks the server
 * to use it and returns the result. Items that fail for all heroes are listed with the four
 * results.
 */
using LocalServer;
using VYRShareLib;

namespace ClientTests;

public sealed class ItemUseTests : ServerTest
{
    /// <summary>They lead away, and have tests of their own.</summary>
    static readonly eItemType[] Journeys = [eItemType.retreatStone, eItemType.zoneMoveScroll];

    [Fact]
    public void Whatever_is_used_up_works_for_somebody()
    {
        // Books teach only their own class.
        var heroes = Enumerable.Range(1, 4).Select(row => EnterZone($"Hero{row}", characterId: row, prepare: saved =>
        {
            saved.Info.level = 60;
            (saved.Info.sp, saved.Info.totalSP) = (50, 100);
            // Items that act on a pet need a registered one to succeed.
            saved.Pets.Add(new Pet { petId = 1 });
            saved.Info.registeredPetId = 1;
        })).ToList();
        var used = ServerTables.All.loaderItem._itemDataDict!.Values
            .Where(row => row.IsUseItem() && Servers.Game.ItemUses.Types.Contains(row.itemType) && !Journeys.Contains(row.itemType)).ToList();
        Assert.NotEmpty(used);
        Assert.Empty(used.Select(row => (row.itemId, Results: heroes.ConvertAll(hero => Use(hero, row.itemId)))).Where(use => !use.Results.Contains(eCommonResult.Success))
            .Select(use => $"{use.itemId}: {string.Join(", ", use.Results)}"));
    }

    eCommonResult Use(ScriptedClient hero, int itemId)
    {
        Servers.Run(() =>
        {
            // An hour between uses lets waiting times started by an earlier item run out.
            Servers.Game.Clock.Advance(TimeSpan.FromHours(1));
            hero.Player.Character.Info.chao = 1000;
            // The emptied backpack guarantees that the item given next is at index 0.
            hero.Player.Character.Backpack.Clear();
            Goods.Give(hero.Player, SC_ItemObtain.eObtainType.Shop, itemId, 1);
        });
        return hero.Ask<SC_ItemUse>(new CS_ItemUse { useItem_mId = hero.Player.Character.Backpack[0].mId, useItemCount = 1 }).result;
    }
}
