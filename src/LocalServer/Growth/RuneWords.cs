using VYRShareLib;

namespace LocalServer;

/// <summary>Two words, drawn by chance from the rubbing of a tablet, give a power that lasts until the next are read.</summary>
static class RuneWords
{
    public static void Register(GameServer server) =>
        server.ItemUses.On(eItemType.AncientTabletStudyStone, static use => use.Then(() => Read(use.Player.Actor)));

    static void Read(Actor reader)
    {
        var table = ServerTables.All.loaderRuneWord;
        var drawn = table.GetRuneWordData(table.GetRandomRuneWord(eRuneWordType.Prefix)!.ID, table.GetRandomRuneWord(eRuneWordType.Body)!.ID)!;
        StatusEffects.KeepOnly(reader, drawn.skillStatusEffectId, table._runeWordDataDic!.Values.Select(static word => word.skillStatusEffectId));
    }
}
