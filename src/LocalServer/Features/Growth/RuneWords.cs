using VYRShareLib;

namespace LocalServer;

/// <summary>Handles an item that gives the player the effect of two random rune words.</summary>
static class RuneWords
{
    public static void Register(GameServer server) =>
        server.ItemUses.On(eItemType.AncientTabletStudyStone, static use => use.Accept(() => Read(use)));

    static void Read(ItemUse use)
    {
        var table = ServerTables.All.loaderRuneWord;
        var prefix = table.GetRandomRuneWord(eRuneWordType.Prefix)!;
        var body = table.GetRandomRuneWord(eRuneWordType.Body)!;
        var drawn = table.GetRuneWordData(prefix.ID, body.ID)!;
        StatusEffects.ApplyOnly(use.Player.Actor, drawn.skillStatusEffectId, table._runeWordDataDic!.Values.Select(static word => word.skillStatusEffectId));
        // Shows the effect's description in the chat, because open windows hide the effect's icon.
        var power = ServerTables.All.GetStatusEffect(drawn.skillStatusEffectId)!;
        foreach (var text in (string?[])[power.desc, power.effectDesc])
            use.Player.Send(new SC_ContentsMessage { msgByItem = $"{text}|{use.Player.Name}|{use.Row.itemId}" });
    }
}
