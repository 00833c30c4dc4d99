/*
 * Opens the bag over the HUD of a dungeon, switches the language to Chinese while both are on
 * screen, and two seconds later requires HudLanguageTests.Left to be empty, once for each listed
 * kind.
 */
using VYRClient;

namespace ClientTests;

public sealed class DungeonLanguageTests : DungeonGame
{
    [Theory]
    [InlineData(Kind.Timed)]
    [InlineData(Kind.Rift)]
    [InlineData(Kind.Tower)]
    [InlineData(Kind.Lair)]
    [InlineData(Kind.Party)]
    [InlineData(Kind.GuildRaid)]
    [InlineData(Kind.WorldRaid)]
    [InlineData(Kind.Colosseum)]
    [InlineData(Kind.Solo)]
    public void The_HUD_of_a_dungeon_and_the_bag_adapt_to_a_new_language(Kind kind)
    {
        EnterVillage();
        GoInto(kind);
        Pass(6);
        UIManager.Open<PopupInventory>();
        Pass(1);
        WindowOption.SetLanguage("中文");
        Pass(2);
        Assert.Empty(HudLanguageTests.Left);
    }
}
