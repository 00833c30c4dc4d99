/*
 * Adds a kill's experience, sends the new total to the client, then lets Levels catch up before
 * the player is saved.
 */
using VYRShareLib;

namespace LocalServer;

static partial class Goods
{
    public static void GiveSpoils(Player player, Actor monster, long exp, List<ItemIdCountPair> loot) // TODO(Items): gold and items
    {
        var info = player.Character.Info;
        info.exp += exp;
        player.Send(new SC_ItemObtain { monsterzId = monster.Id, gainExp = exp, exp = info.exp, totalSP = info.totalSP });
        Levels.CatchUp(player);
        player.Save();
    }
}
